/*
 * Moves the actor towards the blackboard's `target`, read anew at each tick, and ends when it gets
 * there or no target is set. Leaving the action clears the order, and `pathFindCallback` is
 * dropped without being called.
 */
import type { Vec2 } from '../../../engine';
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Drives straight to the target, through everything. */
export class MoveWithStraight extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }

  override execute(dt: number): BTResult {
    const { actor } = this;
    const target = this.database.getData<Vec2>('target');
    if (!target) return BTResult.Ended;
    actor.playMoveAnim(dt);
    const step = actor.moveSpeed * dt;
    const { x, y } = actor;
    const distance = Math.hypot(target.x - x, target.y - y);
    // The test for 0 prevents a division by zero when the step is 0 too. A distance equal to the
    // step is walked normally, and the next tick ends the action.
    if (distance === 0 || distance < step) {
      actor.position = target;
      return BTResult.Ended;
    }
    actor.x = x + ((target.x - x) / distance) * step;
    actor.y = y + ((target.y - y) / distance) * step;
    actor.forward(actor.x - x);
    return BTResult.Running;
  }

  override exit(): void {
    this.database.setData('pathFindCallback', null);
    this.database.setData('target', null);
  }
}
