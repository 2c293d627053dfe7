import {
  type Action,
  call,
  delay,
  host,
  Label,
  type Rect,
  type Spec,
  sequence,
  tween,
  type Vec2,
} from '../../../engine';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import { ActorOverlay, type Shown } from './ActorOverlay';
import { besidePanels, type Panels } from './besidePanels';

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
/** a bubble makes room for panels, and for the plates that the player may want to tap, a few pixels a frame */
const GLIDE = 5;
const PADDING_X = 36;
const PADDING_Y = 26;
/** height of the tail below the box */
const TAIL = 10;
/** between a bubble and the edge of the view */
const MARGIN = 6;

type Size = Pick<Rect, 'width' | 'height'>;

interface Bubble extends Size {
  root: LogicNode;
}

interface ShownBubble extends Shown<Bubble> {
  life: Action;
  /** how far it has moved to make room, once it has been placed */
  moved?: Vec2;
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

  override place(panels: () => Panels = () => ({ boxes: [], middle: 0 })): void {
    super.place();
    if (!this.shown.size) return;
    const present = panels();
    for (const bubble of this.shown.values()) {
      const { root } = bubble.element;
      this.keepInView(bubble);
      const wanted = this.makeRoom(bubble, present);
      const moved = bubble.moved ?? wanted;
      bubble.moved = { x: towards(moved.x, wanted.x), y: towards(moved.y, wanted.y) };
      root.x += bubble.moved.x;
      root.y += bubble.moved.y;
    }
  }

  /** who speaks at the side of the screen is heard to the end */
  private keepInView({ element: { root, width, height }, parent }: ShownBubble): void {
    if (!this.isInView(parent)) return;
    const { view, size } = this;
    const room = (width / 2) * size + MARGIN;
    root.x = Math.max(view.x + room, Math.min(view.x + view.width - room, root.x));
    const top = view.y + view.height - height * size - TAIL - MARGIN;
    if (parent.y < view.y + view.height) root.y = Math.min(root.y, top);
  }

  private isInView({ x }: Vec2): boolean {
    return x > this.view.x && x < this.view.x + this.view.width;
  }

  /** how far it has to move so that it covers no plate and lies under no panel */
  private makeRoom({ element, parent }: ShownBubble, panels: Panels): Vec2 {
    const { root } = element;
    const clear = (box: Rect) => (this.isInView(parent) ? besidePanels(box, panels) : box);
    const box = clear({ x: root.x, y: root.y, width: element.width * this.size, height: element.height * this.size });
    const { x, y } = clear({ ...box, y: box.y + this.clearance(box) });
    return { x: x - root.x, y: y - root.y };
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
    });
  }

  override hide(actor: Actor): void {
    const record = this.shown.get(actor.uuid);
    // the next who gets this bubble must not shrink with it
    if (record) this.tree.realNode.stopAction(record.life);
    super.hide(actor);
  }
}

const towards = (from: number, to: number) => from + Math.max(-GLIDE, Math.min(GLIDE, to - from));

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

/** Makes the background's box as large as the text. Returns how large that is. */
function writeInto(label: Label, text: string, bg: LogicNode | null): Size {
  label.text = text;
  const width = label.node.width + PADDING_X;
  const height = label.node.height + PADDING_Y;
  bg?.getChildByName('box')?.realNode.setSize(width, height);
  return { width, height };
}
