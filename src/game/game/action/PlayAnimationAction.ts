import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Plays an animation: once, or for as long as it may. */
export class PlayAnimationAction extends BTAction {
  private state = BTResult.Running;
  private readonly onEnd: (() => void) | null;

  constructor(
    private readonly actor: Actor,
    private readonly animation: string,
    private readonly bLoop = true,
  ) {
    super();
    this.onEnd = bLoop
      ? null
      : () => {
          this.state = BTResult.Ended;
        };
  }
  override enter(): void {
    this.state = BTResult.Running;
  }
  override execute(dt: number): BTResult {
    // asking again after the end would begin it anew
    if (this.state === BTResult.Running) this.actor.playAnim(this.animation, dt, this.bLoop, this.onEnd);
    return this.state;
  }
}
