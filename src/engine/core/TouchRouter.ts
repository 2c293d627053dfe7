import { host } from '../host';
import type { SceneNode } from './SceneNode';
import { SceneTouch, type TouchPhase } from './TouchEvent';
import type { Vec2 } from './Vec2';

const TYPES: TouchPhase[] = ['touchstart', 'touchmove', 'touchend', 'touchcancel'];
/** Whoever touches something as small as this means it, although a button beside it reaches so far. */
const SMALL = 130;
/** seconds within which a finger that comes down again at the same place is still tapping what was there */
const HASTE = 0.8;
/** the same where there was a tap elsewhere meanwhile: one thumb is not there and back sooner, so they were two */
const BACK = 0.65;
/** pictures that somebody who pauses has to have seen: while the device hangs there are none */
const FEW_PICTURES = 3;
/** seconds of pictures before which nobody has seen what has come up */
const GLANCE = 0.38;
/** how far a finger strays that goes on tapping one place: not as far as the next of several answers */
const STRAY = 55;
/** how far it slips at most; from here on it has gone on to something else */
const SLIP = 130;
/** taps of which a place is the average: a finger may wander slowly */
const MEMORY = 8;

/** Where a finger taps, on the average. */
interface Place extends Vec2 {
  taps: number;
  /** of the latest tap there or nearby */
  time: number;
  /** a thing lay there, and not paper or ground */
  bThing: boolean;
}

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

/** and no joystick, paper or ground, where a thumb lies that goes on tapping elsewhere */
const isThing = (node: SceneNode | null) =>
  !!node && (node.seenAfter > 0 || Math.min(node.width, node.height) <= SMALL);

/** Finds who gets a touch and keeps each finger with the nodes that took its start. */
export class TouchRouter {
  private hovered: SceneNode | null = null;
  private followed = new Map<number, Followed>();
  /** where the fingers go on tapping: one thing, and paper or ground */
  private places: Place[] = [];
  /** those at which something changed: whoever goes on tapping there may still mean what has gone */
  private stale: Place[] = [];
  /** time of the latest tap */
  private tapped = -Infinity;
  /** when something else lay under the fingers, and when that was something new */
  private changed = { time: -Infinity, picture: -Infinity };
  private cameUp = -Infinity;

  constructor(private readonly root: SceneNode) {}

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
    const place = this.placeOf(x, y, time, target);
    do {
      if (!target) break;
      touch.passed = false;
      if (this.isTooSoon(target, place)) touch.spent = true;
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
  changeTarget(): void {
    this.uncover();
    this.cameUp = this.now.time;
  }

  /** Something has gone, and what lay below can be tapped again: only a finger that still taps what has gone waits. */
  uncover(): void {
    this.changed = this.now;
    this.stale = this.places;
  }

  private get now(): { time: number; picture: number } {
    const { time = 0, frameCount: picture = 0 } = this.root.stage ?? {};
    return { time, picture };
  }

  /** Whoever pauses, or goes on to another thing, means what is there now. Paper or ground may be the other thumb's. */
  private placeOf(x: number, y: number, time: number, target: SceneNode | null): Place {
    const gap = (place: Place) => Math.hypot(x - place.x, y - place.y);
    const goesOn = (place: Place) => time - place.time < (place.time === this.tapped ? HASTE : BACK);
    if (this.now.picture - this.changed.picture >= FEW_PICTURES) {
      this.places = this.places.filter(goesOn);
      this.stale = this.stale.filter(goesOn);
    }
    const known = [...this.stale, ...this.places].find((place) => gap(place) <= STRAY);
    const bThing = isThing(target);
    // one that goes on at its own place says nothing about the other thumb
    const leaves = (one: Place) => bThing && !known && one.bThing;
    this.stale = this.stale.filter((one) => !leaves(one) || gap(one) <= SLIP);
    const place = known ?? { x, y, taps: 0, time, bThing };
    place.taps = Math.min(place.taps + 1, MEMORY);
    place.x += (x - place.x) / place.taps;
    place.y += (y - place.y) / place.taps;
    place.time = time;
    for (const one of this.stale) if (gap(one) <= SLIP) one.time = time;
    this.places = [...this.places.filter((one) => one !== place && !leaves(one)), place];
    this.tapped = time;
    return place;
  }

  private isTooSoon({ seenAfter }: SceneNode, place: Place): boolean {
    const { time } = this.now;
    const bStale = this.stale.includes(place);
    return (bStale && time - this.changed.time < seenAfter) || (seenAfter > 0 && time - this.cameUp < GLANCE);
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

  /** the topmost node under the point for which the test holds */
  nodeAt(x: number, y: number, test: (node: SceneNode) => boolean): SceneNode | null {
    return this.search(this.root, { x, y }, test);
  }

  private targetAt({ location, button }: SceneTouch, skip: Set<SceneNode>): SceneNode | null {
    const beside: Beside = { node: null, gap: Infinity };
    const hit = this.search(this.root, location, (node) => !skip.has(node) && listens(node, button), beside);
    const small = hit && Math.min(hit.width, hit.height) <= SMALL;
    return small ? hit : (beside.node ?? hit);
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
