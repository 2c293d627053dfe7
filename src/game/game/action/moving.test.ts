/*
 * Drives the two moving actions through a whole actor: `move2Pos` gives the order, `update` ticks
 * the tree, and the tests read position and blackboard. The path finder is replaced by one that
 * counts its calls and leads straight to the target or round `corner`. At a speed of 100, a tick
 * of 0.1 is worth 10 pixels.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import type { Vec2 } from '../../../engine';
import { mgrGame } from '../../manager/mgrGame';
import { openTestWorld } from '../../test/openTestWorld';
import { BTPrioritySelector } from '../_BT';
import { Actor } from '../framework/Actor';
import { MoveWithStraight } from './MoveWithStraight';
import { PathFindingAction } from './PathFindingAction';

class Walker extends Actor {
  bFast = false;
  faced = 0;
  override createAITree(): void {
    // The name decides whether the walker hurries to far targets.
    this.root = new BTPrioritySelector().addChild(new PathFindingAction(this, this.name === 'hurried'));
  }
  override get moveSpeed(): number {
    return 100;
  }
  override playMoveAnim(): void {}
  override forward(dx: number): void {
    this.faced = Math.sign(dx);
  }
}

let corner: Vec2 | null;
let plans = 0;
let walker: Walker;
beforeEach(() => {
  const { node } = openTestWorld();
  corner = null;
  plans = 0;
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => {
    plans++;
    return corner ? [{ ...from }, corner, to] : [{ ...from }, to];
  });
  walker = Walker.make('walker', 0, node);
});

it('walks on round a corner with the time that is left, and tells when it has arrived', () => {
  const arrived = vi.fn();
  corner = { x: 20, y: 0 };
  // Of the 50 pixels in the first tick 20 go to the corner and 30 down the second leg.
  walker.move2Pos({ x: 20, y: -50 }, arrived);
  walker.update(0.5);
  expect(walker.position).toEqual({ x: 20, y: -30 });
  walker.update(0.2);
  // exactly on the point: the next step finds nothing left to walk
  expect([walker.y, arrived.mock.calls.length]).toEqual([-50, 0]);
  walker.update(0.1);
  expect(arrived).toHaveBeenCalledOnce();
  expect(walker.database.getData('target')).toBeNull();
});

it('can be sent on by whoever hears that it has arrived', () => {
  // The new order survives because PathFindingAction forgets the old one before it calls back. The
  // time left in that tick is lost, so the second tick covers 20 of the 30 pixels.
  walker.move2Pos({ x: 10, y: 0 }, () => walker.move2Pos({ x: 10, y: 30 }));
  walker.update(0.2);
  walker.update(0.2);
  expect(walker.position).toEqual({ x: 10, y: 20 });
});

it('plans again only when the target has moved by more than a pixel', () => {
  const target = { x: 500, y: 0 };
  walker.move2Pos(target);
  walker.update(0.1);
  // The way was planned for 500: a shift of exactly 1 is tolerated, while 501.5 is off by 1.5 and
  // costs a second plan.
  target.x = 501;
  walker.update(0.1);
  expect(plans).toBe(1);
  target.x = 501.5;
  walker.update(0.1);
  expect([plans, walker.x, walker.faced]).toEqual([2, 30, 1]);
});

it('finds another way when it is carried off', () => {
  walker.move2Pos({ x: 500, y: 0 });
  walker.update(0.1);
  // a push is no reason
  walker.x += 5;
  walker.update(0.1);
  expect(plans).toBe(1);
  // Measured from the end of the last step: being 5 pixels off passes, more than 100 calls for a
  // new plan.
  walker.position = { x: -900, y: 700 };
  walker.update(0.1);
  expect(plans).toBe(2);
});

// An empty path ends the action before it can arrive, and its exit clears the order without
// calling back.
it('gives up without a word when there is no way', () => {
  const arrived = vi.fn();
  vi.spyOn(mgrGame, 'findPath').mockReturnValue([]);
  walker.move2Pos({ x: 50, y: 0 }, arrived);
  walker.update(1);
  walker.update(1);
  expect([walker.x, arrived.mock.calls.length, walker.database.getData('target')]).toEqual([0, 0, null]);
});

// The factor is 1 up to and including 500 and 2 * distance / 500 beyond: 600 gives 2.4 and so 24
// pixels, 1000 gives 4 and so 40.
it.each([
  [500, 10],
  [600, 24],
  [1000, 40],
])('hurries when the target is far: %i pixels away it goes %i in a tenth of a second', (distance, step) => {
  const hurried = Walker.make('hurried', 0, walker.parent);
  hurried.move2Pos({ x: distance, y: 0 });
  hurried.update(0.1);
  expect(hurried.x).toBeCloseTo(step);
});

it('drives straight on until it stands on the target', () => {
  walker.root = new BTPrioritySelector().addChild(new MoveWithStraight(walker));
  // The new root has to be activated before it can reach the blackboard.
  walker.initDatabase();
  walker.move2Pos({ x: 30, y: 40 });
  walker.update(0.3);
  // The target is 50 away and the step is 30, so three fifths of the way are done. The remaining
  // 20 are less than a step, and the next tick lands exactly on it.
  expect([walker.x, walker.y].map(Math.round)).toEqual([18, 24]);
  walker.update(0.3);
  expect([walker.position, walker.database.getData('target')]).toEqual([{ x: 30, y: 40 }, null]);
  walker.update(0.3);
  expect(walker.position).toEqual({ x: 30, y: 40 });
});
