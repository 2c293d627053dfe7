/*
 * Adds up the time of the ticks until it reaches a duration fixed on entering. Subclasses choose
 * another duration by overriding `drawDuration`; the counting stays here.
 */
import { Tools } from '../../../zbframework/utils/Tools';
import { BTAction, BTResult } from '../_BT';

/** Waits for some seconds between `minimum` and `maximum`, drawn anew at every start. */
export class DelayAction extends BTAction {
  private readonly maximum: number;
  protected duration = 0;
  private elapsed = 0;

  constructor(
    private readonly minimum = 0.5,
    maximum = 0.5,
  ) {
    super();
    // Keeps the range in order when just a minimum is given: for a minimum of 2 the default
    // maximum of 0.5 is raised to 2.
    this.maximum = Math.max(minimum, maximum);
  }
  override enter(): void {
    this.elapsed = 0;
    this.duration = this.drawDuration();
  }
  protected drawDuration(): number {
    return Tools.randomFloat(this.minimum, this.maximum);
  }
  override execute(dt: number): BTResult {
    this.elapsed += dt;
    return this.elapsed < this.duration ? BTResult.Running : BTResult.Ended;
  }
}
