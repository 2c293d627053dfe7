/*
 * Raises the actor's opacity tick by tick from whatever it is at the start, so a half visible
 * actor is done sooner.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Brings its actor to full opacity. */
export class FadeInAction extends BTAction {
  constructor(
    private readonly actor: Actor,
    private readonly duration = 0.5,
  ) {
    super();
  }
  override execute(dt: number): BTResult {
    const { actor, duration } = this;
    // With 0.5 seconds the rate is 510 a second, so a tick of 0.1 adds 51; a duration of 0 skips
    // the division and goes straight to 255.
    actor.opacity = duration > 0 ? actor.opacity + (255 / duration) * dt : 255;
    return actor.opacity < 255 ? BTResult.Running : BTResult.Ended;
  }
}
