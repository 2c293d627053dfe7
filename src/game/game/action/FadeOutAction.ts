/*
 * Lowers the actor's opacity tick by tick from its present value and ends once it reads 0 or less.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Lets its actor fade away. */
export class FadeOutAction extends BTAction {
  constructor(
    private readonly actor: Actor,
    private readonly duration = 0.5,
  ) {
    super();
  }
  override execute(dt: number): BTResult {
    const { actor, duration } = this;
    // The rate is that of a full fade: over 0.5 seconds a tick of 0.1 takes away 51. A duration of
    // 0 clears it in one tick.
    actor.opacity = duration > 0 ? actor.opacity - (255 / duration) * dt : 0;
    return actor.opacity > 0 ? BTResult.Running : BTResult.Ended;
  }
}
