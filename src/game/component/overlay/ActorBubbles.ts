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
import { Tools } from '../../../zbframework/utils/Tools';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import { ActorOverlay, type Shown } from './ActorOverlay';
import { besidePanels } from './besidePanels';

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
/** between a bubble and the edge of the view, or the next bubble */
const MARGIN = 6;
/** the tail keeps off the round corners of the box */
const CORNER = 26;
/** how far down a bubble may come over its speaker's face */
const DOWN = 40;

type Size = Pick<Rect, 'width' | 'height'>;

interface Bubble extends Size {
  root: LogicNode;
  /** box and words, which slide over the tail: it points at who speaks */
  sliding: LogicNode[];
}

interface ShownBubble extends Shown<Bubble> {
  life: Action;
  /** where it began to be said: of two bubbles the lower one keeps its place */
  height: number;
  bLove: boolean;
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
    super(tree, template, (root) => ({ root, width: 0, height: 0, sliding: [] }));
  }

  override place(panels: () => readonly Rect[] = () => []): void {
    super.place();
    if (!this.shown.size) return;
    const present = panels();
    const others: Rect[] = [];
    for (const bubble of [...this.shown.values()].reverse().sort((a, b) => a.height - b.height)) {
      const { root, sliding } = bubble.element;
      if (this.isKept(bubble)) root.x = this.within(root.x, CORNER * this.size);
      const box = this.findRoom(bubble, present, others);
      others.push(box);
      const wanted = { x: box.x - root.x, y: box.y - root.y };
      const moved = bubble.moved ?? wanted;
      bubble.moved = { x: towards(moved.x, wanted.x), y: towards(moved.y, wanted.y) };
      root.y += bubble.moved.y;
      for (const part of sliding) part.x = bubble.moved.x / this.size;
    }
  }

  /** who speaks at the side of the screen is heard to the end, and who walks with the player wherever she is */
  private isKept({ bLove, parent }: ShownBubble): boolean {
    const { x, width } = this.view;
    return bLove || (parent.x > x && parent.x < x + width);
  }

  private within(x: number, room: number): number {
    const { view } = this;
    return Tools.clamp(x, view.x + room + MARGIN, view.x + view.width - room - MARGIN);
  }

  /** where it covers no plate and no other bubble, lies under no panel if possible, and still belongs to its speaker */
  private findRoom(bubble: ShownBubble, panels: readonly Rect[], others: readonly Rect[]): Rect {
    const { size, view } = this;
    const { root, width, height } = bubble.element;
    const box = { x: root.x, y: root.y, width: width * size, height: height * size + TAIL };
    const inView = (x: number) => (this.isKept(bubble) ? this.within(x, box.width / 2) : x);
    box.x = inView(box.x);
    box.y += this.clearance(box);
    for (const other of [...others].sort((a, b) => a.y - b.y)) {
      if (overlap(box, other)) box.y = other.y + other.height + MARGIN;
    }
    const top = view.y + view.height - box.height - MARGIN;
    if (this.isKept(bubble) && bubble.parent.y < view.y + view.height) box.y = Math.min(box.y, top);
    const reach = Math.max(0, box.width / 2 - CORNER * size);
    return besidePanels(box, panels, (place) => {
      const x = Tools.clamp(inView(place.x), root.x - reach, root.x + reach);
      const near = { ...place, x, y: Math.max(place.y, root.y - DOWN) };
      return this.clearance(near) || others.some((other) => overlap(near, other)) ? null : near;
    });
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
    const height = actor.y + offsetY;
    this.shown.set(actor.uuid, {
      element,
      parent: actor,
      offsetX,
      offsetY,
      life,
      height,
      bLove: kind.startsWith('love'),
    });
  }

  override hide(actor: Actor): void {
    const record = this.shown.get(actor.uuid);
    // the next who gets this bubble must not shrink with it
    if (record) this.tree.realNode.stopAction(record.life);
    super.hide(actor);
  }
}

/** both are measured from the middle of their lower edge */
const overlap = (a: Rect, b: Rect) =>
  Math.abs(a.x - b.x) < (a.width + b.width) / 2 && a.y < b.y + b.height && b.y < a.y + a.height;

const towards = (from: number, to: number) => from + Math.max(-GLIDE, Math.min(GLIDE, to - from));

function dress(bubble: Bubble, kind: string, text: string): void {
  const look = KINDS[kind];
  const { root } = bubble;
  const box = root.getChildByName(look.bg)?.getChildByName('box');
  for (const child of root.children) {
    const label = child.getComponent(Label);
    if (!label) child.active = child.name === look.bg;
    else if (child.name === look.label) {
      label.text = text;
      bubble.width = label.node.width + PADDING_X;
      bubble.height = label.node.height + PADDING_Y;
      box?.realNode.setSize(bubble.width, bubble.height);
      bubble.sliding = box ? [box, child] : [child];
    } else label.text = '';
  }
}
