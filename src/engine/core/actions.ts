import { host } from '../host';
import { type Easing, ease } from './easing';
import type { SceneNode } from './SceneNode';
import type { Vec2 } from './Vec2';

/**
 * Something that takes time on a node. `begin` reads the starting values, `advance` gets the seconds since then and
 * says what is left over once the action is done, a negative number while it still runs.
 */
export abstract class Action {
  tag = 0;
  target!: SceneNode;

  begin(target: SceneNode): void {
    this.target = target;
  }
  abstract step(dt: number): number;
  /** the same action once more, for repeating */
  abstract copy(): Action;
}

/** An action of a fixed length; `apply` gets the eased share from 0 to 1. */
class Span extends Action {
  private elapsed = 0;
  private apply: ((share: number) => void) | null = null;

  constructor(
    private readonly duration: number,
    private readonly open: (target: SceneNode) => (share: number) => void,
    private readonly easing: Easing,
  ) {
    super();
  }

  override begin(target: SceneNode): void {
    super.begin(target);
    this.elapsed = 0;
    this.apply = this.open(target);
  }

  step(dt: number): number {
    this.elapsed += dt;
    const done = this.elapsed >= this.duration;
    this.apply?.(done ? this.easing(1) : this.easing(this.elapsed / this.duration));
    return done ? this.elapsed - this.duration : -1;
  }

  copy(): Action {
    return new Span(this.duration, this.open, this.easing);
  }
}

class Call extends Action {
  constructor(private readonly callback: (node: SceneNode) => void) {
    super();
  }
  step(dt: number): number {
    this.callback(this.target);
    return dt;
  }
  copy(): Action {
    return new Call(this.callback);
  }
}

class Sequence extends Action {
  private index = 0;
  private current: Action | null = null;

  constructor(private readonly parts: Action[]) {
    super();
  }

  override begin(target: SceneNode): void {
    super.begin(target);
    this.index = 0;
    this.current = null;
  }

  step(dt: number): number {
    let rest = dt;
    while (this.index < this.parts.length) {
      if (!this.current) {
        this.current = this.parts[this.index].copy();
        this.current.begin(this.target);
      }
      rest = this.current.step(rest);
      if (rest < 0) return -1;
      this.current = null;
      this.index++;
    }
    return rest;
  }

  copy(): Action {
    return new Sequence(this.parts);
  }
}

class Parallel extends Action {
  private running: (Action | null)[] = [];

  constructor(private readonly parts: Action[]) {
    super();
  }

  override begin(target: SceneNode): void {
    super.begin(target);
    this.running = this.parts.map((part) => {
      const copy = part.copy();
      copy.begin(target);
      return copy;
    });
  }

  step(dt: number): number {
    let rest = dt;
    let busy = false;
    for (let i = 0; i < this.running.length; i++) {
      const action = this.running[i];
      if (!action) continue;
      const left = action.step(dt);
      if (left < 0) busy = true;
      else {
        this.running[i] = null;
        rest = Math.min(rest, left);
      }
    }
    return busy ? -1 : rest;
  }

  copy(): Action {
    return new Parallel(this.parts);
  }
}

class Repeat extends Action {
  private current: Action | null = null;
  private done = 0;

  constructor(
    private readonly part: Action,
    private readonly times: number,
  ) {
    super();
  }

  override begin(target: SceneNode): void {
    super.begin(target);
    this.current = null;
    this.done = 0;
  }

  step(dt: number): number {
    let rest = dt;
    while (this.done < this.times) {
      const before = rest;
      if (!this.current) {
        this.current = this.part.copy();
        this.current.begin(this.target);
      }
      rest = this.current.step(rest);
      if (rest < 0) return -1;
      this.current = null;
      this.done++;
      // what takes no time goes once a frame: else the frame would never end
      if (this.times === Infinity && (rest === 0 || rest === before)) return -1;
    }
    return rest;
  }

  copy(): Action {
    return new Repeat(this.part, this.times);
  }
}

const span = (duration: number, easing: Easing, open: (target: SceneNode) => (share: number) => void) =>
  new Span(duration, open, easing);

const mix = (from: number, to: number, share: number) => from + (to - from) * share;

/** the numeric properties of a node that can be tweened */
export type NodeValues = Partial<
  Record<'x' | 'y' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity' | 'width' | 'height', number>
>;

/** tweens numeric properties of any object; `to` is read when the action begins */
export function tween<T extends object>(
  target: T,
  duration: number,
  to: Partial<Record<keyof T, number>>,
  easing: Easing = ease.linear,
): Action {
  return span(duration, easing, () => {
    const values = target as Record<keyof T, number>;
    const keys = Object.keys(to) as (keyof T)[];
    const from = keys.map((key) => values[key]);
    return (share) => {
      keys.forEach((key, i) => {
        values[key] = mix(from[i], to[key] as number, share);
      });
    };
  });
}

/** tweens properties of the node that runs the action */
export function animate(duration: number, to: NodeValues, easing: Easing = ease.linear): Action {
  return span(duration, easing, (node) => {
    const keys = Object.keys(to) as (keyof NodeValues)[];
    const from = keys.map((key) => node[key]);
    return (share) => {
      keys.forEach((key, i) => {
        node[key] = mix(from[i], to[key] as number, share);
      });
    };
  });
}

export const moveTo = (duration: number, x: number, y: number, easing?: Easing) => animate(duration, { x, y }, easing);
export const scaleTo = (duration: number, x: number, y = x, easing?: Easing) =>
  animate(duration, { scaleX: x, scaleY: y }, easing);
export const fadeTo = (duration: number, opacity: number, easing?: Easing) => animate(duration, { opacity }, easing);
export const rotateTo = (duration: number, angle: number, easing?: Easing) => animate(duration, { angle }, easing);

export function moveBy(duration: number, dx: number, dy: number, easing: Easing = ease.linear): Action {
  return span(duration, easing, (node) => {
    let done = 0;
    // adds its own share only, so that two movements go together
    return (share) => {
      node.setPosition(node.x + dx * (share - done), node.y + dy * (share - done));
      done = share;
    };
  });
}

export function rotateBy(duration: number, angle: number, easing: Easing = ease.linear): Action {
  return span(duration, easing, (node) => {
    let done = 0;
    return (share) => {
      node.angle += angle * (share - done);
      done = share;
    };
  });
}

/** flies to a point in `jumps` arcs of the given height */
export function jumpTo(duration: number, to: Vec2, height: number, jumps = 1): Action {
  return span(duration, ease.linear, (node) => {
    const { x, y } = node;
    return (share) => {
      const phase = (share * jumps) % 1;
      const lift = share >= 1 ? 0 : height * 4 * phase * (1 - phase);
      node.setPosition(mix(x, to.x, share), mix(y, to.y, share) + lift);
    };
  });
}

export const delay = (duration: number): Action => span(duration, ease.linear, () => () => {});
export const call = (callback: (node: SceneNode) => void): Action => new Call(callback);
export const sequence = (...parts: Action[]): Action => new Sequence(parts);
export const parallel = (...parts: Action[]): Action => new Parallel(parts);
export const repeat = (times: number, part: Action): Action => new Repeat(part, times);
export const repeatForever = (part: Action): Action => new Repeat(part, Infinity);

/** Steps the actions of all nodes in the active tree; the others wait. */
export class ActionRunner {
  private readonly busy = new Set<SceneNode>();

  add(node: SceneNode): void {
    this.busy.add(node);
  }

  /** how many nodes have running actions */
  get busyNodes(): number {
    return this.busy.size;
  }

  /** with a node, only what is in its tree moves on: it runs ahead of the clock */
  step(dt: number, within?: SceneNode): void {
    // actions that begin meanwhile wait for the next frame: two nodes may wake each other again and again
    for (const node of [...this.busy]) {
      if (within && !isWithin(node, within)) continue;
      if (node.activeInTree) for (const action of node._actions.slice()) this.stepOne(node, action, dt);
      if (!node.activeInTree || !node._actions.length) this.busy.delete(node);
    }
  }

  private stepOne(node: SceneNode, action: Action, dt: number): void {
    // an earlier action may have stopped this one
    if (!node._actions.includes(action)) return;
    let rest = 0;
    try {
      rest = action.step(dt);
    } catch (error) {
      host.error(`an action of "${node.name}" failed:`, error);
      node.tellFault();
    }
    if (rest >= 0) node.stopAction(action);
  }
}

function isWithin(node: SceneNode, root: SceneNode): boolean {
  let one: SceneNode | null = node;
  while (one && one !== root) one = one.parent;
  return one === root;
}
