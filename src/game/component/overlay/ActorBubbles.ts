import { type Action, call, delay, host, Label, type Rect, type Spec, sequence, tween } from '../../../engine';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import { ActorOverlay, type Shown } from './ActorOverlay';

/** kind → its background and text in the template, and the layer that it lies in */
const KINDS: Record<string, { bg: string; label: string; layer: number }> = {
  normal: { bg: 'bg1', label: 'labelTip1', layer: 1 },
  pink: { bg: 'bg2', label: 'labelTip1', layer: 1 },
  // each of the four companions has her own
  love1: { bg: 'dialogueBgLove101', label: 'labelTip2', layer: 2 },
  love2: { bg: 'dialogueBgLove102', label: 'labelTip2', layer: 2 },
  love3: { bg: 'dialogueBgLove103', label: 'labelTip2', layer: 2 },
  love4: { bg: 'dialogueBgLove104', label: 'labelTip2', layer: 2 },
  love101: { bg: 'dialogueBgLove101', label: 'labelTip2', layer: 2 },
  love102: { bg: 'dialogueBgLove102', label: 'labelTip2', layer: 2 },
  love103: { bg: 'dialogueBgLove103', label: 'labelTip2', layer: 2 },
};
/** a bubble lies whole before the one that came before it; the layers of the next kind begin at 1 */
const STACK = [0, 0.33, 0.66];
const SMALL = 0.1;
const GROWTH = 0.15;
/** a bubble makes room for the plates that the player may want to tap, a few pixels a frame */
const LIFT = 5;
/** longer texts are broken into lines */
const WIDEST = 222;
const PADDING_X = 36;
const PADDING_Y = 26;
/** between a bubble and the edge of the view */
const MARGIN = 6;

type Size = Pick<Rect, 'width' | 'height'>;

interface Bubble extends Size {
  root: LogicNode;
}

interface ShownBubble extends Shown<Bubble> {
  life: Action;
  lift: number;
}

/** What actors say aloud. A bubble grows, stays for a while and shrinks away. */
export class ActorBubbles extends ActorOverlay<Bubble, ShownBubble> {
  /** as much larger as the camera is farther away, so that one can read them */
  size = 1;
  private count = 0;

  constructor(
    private readonly tree: LogicNode,
    template: Spec | null,
    /** how far a box has to rise to cover no plate */
    private readonly clearance: (box: Rect) => number,
    private readonly view: Rect,
  ) {
    super(tree, template, (root) => ({ root, width: 0, height: 0 }));
  }

  override place(): void {
    super.place();
    for (const bubble of this.shown.values()) {
      this.keepInView(bubble);
      const missing = this.clearance(boxOf(bubble.element)) - bubble.lift;
      bubble.lift += Math.sign(missing) * Math.min(LIFT, Math.abs(missing));
      bubble.element.root.y += bubble.lift;
    }
  }

  /** who speaks at the side of the screen is heard to the end */
  private keepInView({ element: { root, width }, parent }: ShownBubble): void {
    const room = (width / 2) * this.size + MARGIN;
    const left = this.view.x;
    const right = left + this.view.width;
    if (parent.x > left && parent.x < right) root.x = Math.max(left + room, Math.min(right - room, root.x));
  }

  show(
    actor: Actor,
    text: string,
    kind: string,
    duration: number,
    offsetX: number,
    offsetY: number,
    refresh: boolean,
  ): void {
    if (!Object.hasOwn(KINDS, kind)) {
      host.error(`错误的气泡类型:${kind}`);
      return;
    }
    const known = this.shown.get(actor.uuid);
    if (known) {
      if (refresh) dress(known.element, kind, text);
      return;
    }
    const element = this.pool.take();
    const { root } = element;
    root.layer = KINDS[kind].layer + STACK[this.count++ % STACK.length];
    root.scale = SMALL;
    root.x = actor.x + offsetX;
    root.y = actor.y + offsetY;
    dress(element, kind, text);
    const life = this.tree.realNode.run(
      sequence(
        tween(root, GROWTH, { scale: this.size }),
        delay(Math.max(1.5, duration - 0.5)),
        tween(root, GROWTH, { scale: SMALL }),
        call(() => this.hide(actor)),
      ),
    );
    this.shown.set(actor.uuid, {
      element,
      parent: actor,
      offsetX,
      offsetY,
      life,
      lift: this.clearance(boxOf(element)),
    });
  }

  override hide(actor: Actor): void {
    const record = this.shown.get(actor.uuid);
    // the next who gets this bubble must not shrink with it
    if (record) this.tree.realNode.stopAction(record.life);
    super.hide(actor);
  }
}

const boxOf = ({ root: { x, y }, width, height }: Bubble): Rect => ({ x, y, width, height });

function dress(bubble: Bubble, kind: string, text: string): void {
  const look = KINDS[kind];
  const { root } = bubble;
  for (const child of root.children) {
    const label = child.getComponent(Label);
    if (!label) child.active = child.name === look.bg;
    else if (child.name === look.label) Object.assign(bubble, writeInto(label, text, root.getChildByName(look.bg)));
    else label.text = '';
  }
}

/** Breaks long texts and makes the background's box as large as the text. Returns how large that is. */
function writeInto(label: Label, text: string, bg: LogicNode | null): Size {
  label.overflow = 'none';
  label.text = text;
  if (label.node.width > WIDEST) {
    label.overflow = 'wrap';
    label.node.width = WIDEST;
  }
  const width = (label.overflow === 'none' ? label.node.width : label.textWidth) + PADDING_X;
  const height = label.node.height + PADDING_Y;
  bg?.getChildByName('box')?.realNode.setSize(width, height);
  return { width, height };
}
