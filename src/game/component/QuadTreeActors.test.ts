/*
 * Checks where the tree puts actors and which of them each kind of pass updates, shows or drops.
 * `put` makes a `Drifter` that records the time steps it is given, and inserts it into a tree over
 * `MAP`; `show` runs the pass for actors in view and returns the states it filled in. Times are
 * absolute, so an actor's step is the time since its last update. `placeOf` reads the tree's nodes
 * directly to tell where an actor ended up.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { Rect } from '../../engine';
import { Actor } from '../game/framework/Actor';
import { openTestWorld, type TestWorld } from '../test/openTestWorld';
import { GameController } from './GameController';
import { QuadTreeActors, type VisibleStates } from './QuadTreeActors';

/**
 * The centre is 0, 0, so the first split has its borders on the two axes.
 */
const MAP: Rect = { x: -1600, y: -1600, width: 3200, height: 3200 };

/** drifts to the right by its speed */
class Drifter extends Actor {
  speed = 0;
  steps: number[] = [];
  slow = 0;
  override update(dt: number): void {
    this.steps.push(dt);
    if (this.speed) this.x += this.speed * dt;
  }
  override updateLazy(): void {
    this.slow++;
  }
}

/** where an actor lies: the way down by the numbers of the children, null when it is in no node */
function placeOf(tree: QuadTreeActors, actor: Actor, way = ''): string | null {
  if (tree.objects.includes(actor)) return way;
  for (const [i, child] of (tree.children ?? []).entries()) {
    const found = placeOf(child, actor, `${way}${i}`);
    // The top node's way is an empty string, which is falsy, so the result must be compared with
    // null.
    if (found !== null) return found;
  }
  return null;
}

describe('the tree of actors', () => {
  let world: TestWorld;
  let tree: QuadTreeActors;
  let gone: string[];
  // Bits 0 to 19 set, one for each of the 20 slices; an actor's slice is its `uuid` modulo 20.
  const every = (1 << 20) - 1;

  beforeEach(() => {
    world = openTestWorld();
    gone = [];
    (GameController.ins as unknown as object as { removeActor: (actor: Actor) => void }).removeActor = ({ name }) =>
      gone.push(name);
    tree = new QuadTreeActors(null, MAP);
  });

  function put(x: number, y: number, fields: Partial<Drifter> = {}): Drifter {
    // The fields go in before `insert`, because `bGlobalUpdate` decides whether the actor may
    // leave the top node.
    const actor = Object.assign(Drifter.make(`${x},${y}`, 0, world.node), fields);
    actor.position = { x, y };
    actor.active = false;
    void actor.runTimeRect;
    tree.insert(actor);
    return actor;
  }

  const show = (rect: Rect, time: number, slices = every, states: VisibleStates = new Map()) => {
    tree.tryUpdateDynamic(rect, time, slices, 20, states);
    return states;
  };

  it('splits at the fifth actor and keeps those on a border, outside and everywhere at the top', () => {
    const four = [put(800, 800), put(-800, 800), put(-800, -800), put(800, -800)];
    expect(tree.bLeaf).toBe(true);
    // The fifth actor makes the leaf split. The first four go down, but this one lies across x =
    // 0, so no child encloses it.
    const border = put(0, 300);
    const outside = put(-7000, 0);
    const global = put(800, 810, { bGlobalUpdate: true });
    expect(four.map((actor) => placeOf(tree, actor))).toEqual(['0', '1', '2', '3']);
    expect([border, outside, global].map((actor) => placeOf(tree, actor))).toEqual(['', '', '']);
  });

  it('brings a crowd in one spot down to the smallest node that holds it', () => {
    // Each fifth arrival splits the next node down, until no child encloses the actors' area; that
    // node is then no longer a leaf and splits no more. Three levels down, a node is 400 wide.
    const crowd = Array.from({ length: 5 }, () => put(1500, 1500));
    const places = crowd.map((actor) => placeOf(tree, actor));
    expect(new Set(places).size).toBe(1);
    expect(places[0]?.length).toBeGreaterThan(2);
  });

  it('updates those in view in every frame, and their slow work in their slice', () => {
    const near = put(100, 100);
    const far = put(1500, -1500);
    const view: Rect = { x: 0, y: 0, width: 300, height: 300 };
    const slice = 1 << (near.uuid % 20);
    expect([...show(view, 1, slice).keys()]).toEqual([near.uuid]);
    // Every slice but its own: the actor still gets its step of 0.5, but no slow work.
    show(view, 1.5, every & ~slice);
    // the same moment comes once
    show(view, 1.5);
    expect([near.steps, near.slow, near.active]).toEqual([[1, 0.5], 1, true]);
    expect([far.steps, far.active]).toEqual([[], false]);
  });

  it('updates those around the view in their slice only, and global ones wherever they are', () => {
    const near = put(100, 100);
    const far = put(1500, -1500);
    const global = put(-50000, 0, { bGlobalUpdate: true });
    const shown = put(120, 120);
    // The lazy pass skips active actors, which are left to the pass for those in view.
    shown.active = true;
    const around: Rect = { x: -500, y: -500, width: 1000, height: 1000 };
    tree.tryUpdateLazy(around, 1, every & ~(1 << (near.uuid % 20)), 20);
    expect([near.steps, global.steps]).toEqual([[], [1]]);
    tree.tryUpdateLazy(around, 4, every, 20);
    // all the missed time comes at once
    expect([near.steps, near.slow, global.steps, far.steps, shown.steps]).toEqual([[4], 1, [1, 3], [], []]);
  });

  it('finds walkers again wherever they have gone', () => {
    // These crowd the upper left so that the tree splits; the walker then has to change nodes on
    // its way from the lower left to the lower right.
    for (let i = 0; i < 8; i++) put(-1500 + i * 150, 1000);
    const walker = put(-1500, -1500, { speed: 100 });
    for (let time = 1; time <= 30; time++) {
      const { x, y } = walker;
      // The search box is only 10 wide while the walker moves 100 a step, so it is found only if
      // its place was renewed after the last update.
      const found = show({ x: x - 5, y: y - 5, width: 10, height: 10 }, time);
      expect([...found.keys()], `at ${x}`).toEqual([walker.uuid]);
    }
    expect(walker.x).toBe(1500);
    expect(walker.steps).toHaveLength(30);
  });

  it('shows things that stand still without updating them, and sorts them when asked to', () => {
    const [near, far] = [put(100, 100), put(1500, -1500)];
    const view: Rect = { x: 0, y: 0, width: 300, height: 300 };
    const states: VisibleStates = new Map();
    // Taken before the first pass, to show that only the second one sorts.
    const order = near.zIndex;
    tree.tryUpdateStaticClean(view, states);
    expect([[...states.keys()], near.active, far.active, near.zIndex]).toEqual([[near.uuid], true, false, order]);
    tree.tryUpdateStaticZIndex(view, states);
    expect([near.zIndex === order, near.steps]).toEqual([false, []]);
  });

  it('drops those who are gone', () => {
    const actor = put(100, 100);
    const other = put(110, 100);
    actor.destory();
    // A destroyed actor stays in the tree until a pass comes upon it. The walk runs from last to
    // first, so removing it does not make the pass skip its neighbour.
    show({ x: 0, y: 0, width: 300, height: 300 }, 1);
    expect([gone, placeOf(tree, actor), other.steps]).toEqual([['100,100'], null, [1]]);
  });
});
