/** frames that are looked at together */
const SAMPLE = 180;
const SLOW = 1 / 45;
const STEP = 0.75;

/**
 * Draws fewer pixels where a device can't keep up. A step that makes nothing faster is taken back: then something else
 * is slow, or the device saves its battery.
 */
export class Sharpness {
  /** share of the pixels that the screen could show, in each direction */
  share = 1;
  private frames = 0;
  private seconds = 0;
  private before = 0;
  private settled = false;

  constructor(
    private readonly smallest: () => number,
    private readonly changed: () => void,
  ) {}

  /** `dt` seconds have passed since the last drawn frame */
  frame(dt: number): void {
    // a single long frame is a screen being made, not the drawing
    if (this.settled || dt > 0.1) return;
    this.seconds += dt;
    if (++this.frames < SAMPLE) return;
    const average = this.seconds / this.frames;
    this.frames = 0;
    this.seconds = 0;
    if (this.before && average > this.before * 0.9) {
      this.settled = true;
      this.setShare(this.share / STEP);
    } else if (average > SLOW && this.share > this.smallest()) {
      this.before = average;
      this.setShare(Math.max(this.smallest(), this.share * STEP));
    } else this.before = 0;
  }

  private setShare(share: number): void {
    this.share = Math.min(1, share);
    this.changed();
  }
}
