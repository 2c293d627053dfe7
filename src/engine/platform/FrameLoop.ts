import type { Stage } from '../core/Stage';
import { host } from '../host';

/** the longest step after the page was hidden or the device was busy */
const LONGEST_STEP = 0.25;

/**
 * Runs the scene with the screen's refresh. While the page is hidden nothing moves; the scene's root hears "hidden"
 * and "shown" once for every real change.
 */
export class FrameLoop {
  private last = 0;
  private complaint = '';
  private hidden = document.hidden;

  constructor(
    private readonly stage: Stage,
    private readonly draw: (dt: number) => void,
  ) {
    document.addEventListener('visibilitychange', () => this.visibility(document.hidden));
    // some phones tell only of one of the two
    window.addEventListener('pagehide', () => this.visibility(true));
    window.addEventListener('pageshow', () => this.visibility(document.hidden));
  }

  start(): void {
    this.last = performance.now();
    const step = (time: number) => {
      requestAnimationFrame(step);
      const dt = Math.min(LONGEST_STEP, Math.max(0, (time - this.last) / 1000));
      this.last = time;
      this.frame(dt);
    };
    requestAnimationFrame(step);
  }

  private frame(dt: number): void {
    try {
      this.stage.frame(dt);
      this.draw(dt);
    } catch (error) {
      // a fault that stays would fill the console
      if (String(error) !== this.complaint) host.error('a frame failed:', error);
      this.complaint = String(error);
    }
  }

  private visibility(hidden: boolean): void {
    if (this.hidden === hidden) return;
    this.hidden = hidden;
    if (hidden) this.stage.touches.cancelAll();
    this.stage.root.emit(hidden ? 'hidden' : 'shown');
  }
}
