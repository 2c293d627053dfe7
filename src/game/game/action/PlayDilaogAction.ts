/*
 * Opens a bubble on entering and keeps running until the bubble's callback sets the flag that
 * `execute` polls.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Lets its actor say something. */
export class PlayDilaogAction extends BTAction {
  private bPlayEnded = false;

  constructor(
    private readonly actor: Actor,
    private readonly desc: string,
  ) {
    super();
  }
  override enter(): void {
    // Cleared before the bubble opens, so that an earlier run does not end this one.
    this.bPlayEnded = false;
    this.actor.playBubble(this.desc, 'normal', 2, () => {
      this.bPlayEnded = true;
    });
  }
  override execute(): BTResult {
    return this.bPlayEnded ? BTResult.Ended : BTResult.Running;
  }
}
