/*
 * Moves a number evenly over a duration, handing each value to a callback as `step` adds up the
 * time.
 */
import { Action } from '../../engine';

/** Counts from one number to another and tells each value on the way. */
export class ActionFloat extends Action {
  private elapsed = 0;

  constructor(
    private readonly duration: number,
    private readonly from: number,
    private readonly to: number,
    private readonly callback: (value: number) => void,
  ) {
    super();
  }

  /**
   * Gives -1 while running, then the time left over. From 10 to 20 in 2 seconds: a step of 1.5
   * tells 17.5 and gives -1; another of 1 tells exactly 20 and gives 0.5.
   */
  step(dt: number): number {
    this.elapsed += dt;
    const share = Math.min(1, this.elapsed / this.duration);
    this.callback(this.from + (this.to - this.from) * share);
    return share < 1 ? -1 : this.elapsed - this.duration;
  }

  /**
   * The copy starts from the beginning, however far this one has come, and calls the same
   * callback.
   */
  copy(): Action {
    return new ActionFloat(this.duration, this.from, this.to, this.callback);
  }
}

export const actionFloat = (...args: ConstructorParameters<typeof ActionFloat>) => new ActionFloat(...args);
