import { host } from '../host';
import { isSmall, QuickFingers } from './QuickFingers';
import type { SceneNode } from './SceneNode';
import type { Stage } from './Stage';
import { SceneTouch, type TouchPhase } from './TouchEvent';
import type { Vec2 } from './Vec2';

const TYPES: TouchPhase[] = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];

interface Beside {
  node: SceneNode | null;
  gap: number;
}

interface Receiver {
  node: SceneNode;
  capture: boolean;
  /** index of the target through which it heard of the touch */
  way: number;
}

interface Followed {
  touch: SceneTouch;
  /** more than one when the first let the touch pass on */
  targets: SceneNode[];
  receivers: Receiver[];
}

/** A node component that hides what lies outside its shape, from touches too. */
export interface TouchMask {
  letsThrough(x: number, y: number): boolean;
}

/** the other buttons of a mouse press nothing, except for whoever asks for them */
function listens(node: SceneNode, button = 0): boolean {
  if (button !== 0 && !node.anyButton) return false;
  for (const type of TYPES) if (node.hasListener(type)) return true;
  return false;
}

/** Finds who gets a touch and keeps each finger with the nodes that took its start. */
export class TouchRouter {
  private hovered: SceneNode | null = null;
  private followed = new Map<number, Followed>();
  private readonly quickFingers: QuickFingers;

  constructor(private readonly stage: Stage) {
    this.quickFingers = new QuickFingers(stage);
  }

  get touching(): boolean {
    return this.followed.size > 0;
  }

  /** `time` in seconds, by any clock that goes on while no picture is drawn */
  start(id: number, x: number, y: number, button = 0, time = host.uptime()): SceneTouch {
    this.cancel(id);
    const touch = new SceneTouch(id, x, y);
    touch.button = button;
    const entry: Followed = { touch, targets: [], receivers: [] };
    this.followed.set(id, entry);
    const skip = new Set<SceneNode>();
    let target = this.targetAt(touch, skip);
    const place = this.quickFingers.tap(touch.location, time, target);
    do {
      if (!target) break;
      touch.passed = false;
      if (this.quickFingers.seenFor(place) < target.seenAfter) touch.spent = true;
      skip.add(target);
      entry.targets.push(target);
      touch.target ??= target;
      this.deliverStart(entry, target);
      target = touch.passed ? this.targetAt(touch, skip) : null;
    } while (this.followed.get(id) === entry);
    return touch;
  }

  move(id: number, x: number, y: number): void {
    const entry = this.followed.get(id);
    if (!entry) return;
    moveTouch(entry.touch, x, y);
    this.replay(entry, entry.receivers, () => 'touchmove');
  }

  end(id: number, x: number, y: number): void {
    const entry = this.followed.get(id);
    if (!entry) return;
    this.followed.delete(id);
    moveTouch(entry.touch, x, y);
    const types = entry.targets.map((target) => {
      const p = entry.touch.locationIn(target);
      return target.activeInTree && target.touchGap(p.x, p.y) < Infinity ? 'touchend' : 'touchcancel';
    });
    this.replay(entry, entry.receivers, (way) => types[way]);
  }

  /** Gives the touch to one node alone; everyone else who follows it hears that it was cancelled. */
  claim(touch: SceneTouch, owner: SceneNode): void {
    const entry = this.followed.get(touch.id);
    if (!entry || entry.touch !== touch) return;
    const lost = entry.receivers.filter((receiver) => receiver.node !== owner);
    if (!lost.length) return;
    entry.receivers = entry.receivers.filter((receiver) => receiver.node === owner);
    entry.targets = entry.targets.map(() => owner);
    this.cancelFor(entry, lost);
  }

  /** the mouse wheel, in pixels: "wheel" goes to the topmost node under the pointer that listens to it */
  wheel(x: number, y: number, deltaX: number, deltaY: number): void {
    this.nodeAt(x, y, (node) => node.hasListener('wheel'))?.emit('wheel', { x, y, deltaX, deltaY });
  }

  /** the mouse moved without a button: "mouseenter" and "mouseleave" */
  hover(x: number, y: number): void {
    const node = this.nodeAt(x, y, (candidate) => candidate.hasListener('mouseenter'));
    if (node === this.hovered) return;
    this.hovered?.emit('mouseleave', this.hovered);
    this.hovered = node;
    node?.emit('mouseenter', node);
  }

  /** takes the touch away from everyone who follows it */
  cancel(id: number): void {
    const entry = this.followed.get(id);
    if (!entry) return;
    this.followed.delete(id);
    this.cancelFor(entry, entry.receivers);
  }

  /** The fingers that are down tap nothing any more. What they drag or steer goes on. */
  spendAll(): void {
    for (const { touch } of this.followed.values()) touch.spent = true;
  }

  /** Something new has come up. What it costs says how long a finger waits that goes on tapping there. */
  cover(): void {
    this.quickFingers.cover();
  }

  /** Something has gone, and what lay below can be tapped again: only a finger that still taps what has gone waits. */
  uncover(): void {
    this.quickFingers.uncover();
  }

  cancelAll(): void {
    for (const id of [...this.followed.keys()]) this.cancel(id);
  }

  /** a node was hidden or destroyed: it loses its touches, those around it keep them */
  nodeLeft(node: SceneNode): void {
    for (const entry of [...this.followed.values()]) {
      const lost = entry.receivers.filter((receiver) => receiver.node === node);
      if (!lost.length) continue;
      entry.receivers = entry.receivers.filter((receiver) => receiver.node !== node);
      this.cancelFor(entry, lost);
    }
  }

  /** A node that was hidden is there again: the fingers that came down on it, and have stayed down, move on it. */
  nodeBack(node: SceneNode): void {
    for (const entry of [...this.followed.values()]) {
      const way = entry.targets.indexOf(node);
      if (way < 0 || entry.receivers.some((receiver) => receiver.node === node)) continue;
      const regained: Receiver[] = [{ node, capture: false, way }];
      entry.receivers = [...regained, ...entry.receivers];
      this.replay(entry, regained, () => 'touchmove');
    }
  }

  /** the topmost node under the point for which the test holds */
  nodeAt(x: number, y: number, test: (node: SceneNode) => boolean): SceneNode | null {
    return this.search(this.stage.root, { x, y }, test);
  }

  private targetAt({ location, button }: SceneTouch, skip: Set<SceneNode>): SceneNode | null {
    const beside: Beside = { node: null, gap: Infinity };
    const hit = this.search(this.stage.root, location, (node) => !skip.has(node) && listens(node, button), beside);
    // whoever touches something small means it, although a button beside it reaches so far
    return hit && isSmall(hit) ? hit : (beside.node ?? hit);
  }

  /** `beside` takes the nearest of those in front of the found one that reach beyond their own box */
  private search(
    node: SceneNode,
    parentPoint: Vec2,
    test: (node: SceneNode) => boolean,
    beside?: Beside,
  ): SceneNode | null {
    // in a node without extent every point is the same one
    if (!node.active || node.scaleX === 0 || node.scaleY === 0) return null;
    const own = node.enter({ x: parentPoint.x, y: parentPoint.y });
    for (const component of node.components) {
      const mask = component as unknown as Partial<TouchMask>;
      if (mask.letsThrough && component.enabled && !mask.letsThrough(own.x, own.y)) return null;
    }
    if (node.childCount) {
      const inner = node.lens ? node.throughLens({ x: own.x, y: own.y }) : own;
      const children = node.children;
      for (let i = children.length - 1; i >= 0; i--) {
        const found = this.search(children[i], inner, test, beside);
        if (found) return found;
      }
    }
    if (!test(node)) return null;
    if (node.acceptsTouch(own.x, own.y)) return node;
    const gap = beside && node.leastTouch ? node.touchGap(own.x, own.y) : Infinity;
    if (beside && gap < beside.gap) Object.assign(beside, { node, gap });
    return null;
  }

  /** capture listeners from the root down, the target, then its ancestors; remembers who heard it */
  private deliverStart(entry: Followed, target: SceneNode): void {
    const { touch } = entry;
    const way = entry.targets.length - 1;
    touch.type = 'touchstart';
    touch.stopped = false;
    const path: SceneNode[] = [];
    for (let node = target.parent; node; node = node.parent) path.push(node);
    const order: Receiver[] = [];
    for (let i = path.length - 1; i >= 0; i--) order.push({ node: path[i], capture: true, way });
    order.push({ node: target, capture: true, way }, { node: target, capture: false, way });
    for (const node of path) order.push({ node, capture: false, way });
    for (const receiver of order) {
      const { node, capture } = receiver;
      if (!TYPES.some((type) => node.hasListener(type, capture))) continue;
      if (!node.isValid) continue;
      if (!entry.receivers.some((known) => known.node === node && known.capture === capture)) {
        entry.receivers = [...entry.receivers, receiver];
        touch.currentTarget = node;
        node.deliver('touchstart', capture, [touch]);
      }
      if (touch.stopped) break;
    }
  }

  private cancelFor(entry: Followed, receivers: Receiver[]): void {
    const { type, stopped, currentTarget } = entry.touch;
    this.replay(entry, receivers, () => 'touchcancel', true);
    // a listener may be in the middle of another phase
    Object.assign(entry.touch, { type, stopped, currentTarget });
  }

  /** `stopPropagation` ends one way; those who heard of the touch because it was passed on hear the rest too */
  private replay(entry: Followed, receivers: Receiver[], typeOf: (way: number) => TouchPhase, last = false): void {
    const { touch } = entry;
    let stopped = -1;
    for (const receiver of receivers) {
      const { node, capture, way } = receiver;
      if (way === stopped) continue;
      // somebody may have claimed the touch, or left, during this phase
      if (!last && entry.receivers !== receivers && !entry.receivers.includes(receiver)) continue;
      touch.type = typeOf(way);
      touch.stopped = false;
      touch.currentTarget = node;
      node.deliver(touch.type, capture, [touch]);
      if (touch.stopped) stopped = way;
    }
  }
}

function moveTouch(touch: SceneTouch, x: number, y: number): void {
  touch.previousLocation = touch.location;
  touch.location = { x, y };
}
