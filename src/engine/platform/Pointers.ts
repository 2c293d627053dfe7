import type { Stage } from '../core/Stage';

const CAPTION = 15;

/** Fingers and the mouse on the canvas become touches of the scene. */
export class Pointers {
  constructor(
    private readonly stage: Stage,
    private readonly canvas: HTMLCanvasElement,
  ) {
    canvas.addEventListener('pointerdown', (event) => this.down(event));
    canvas.addEventListener('pointermove', (event) => this.move(event));
    canvas.addEventListener('pointerup', (event) => this.up(event));
    canvas.addEventListener('pointercancel', (event) => stage.touches.cancel(event.pointerId));
    // the mouse has left whatever it was over
    canvas.addEventListener('pointerleave', () => stage.touches.hover(-1, -1));
    canvas.addEventListener('wheel', (event) => this.wheel(event), { passive: false });
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    // iOS still scrolls and zooms the page through touch events
    canvas.addEventListener('touchstart', (event) => event.preventDefault(), { passive: false });
    window.addEventListener('blur', () => stage.touches.cancelAll());
  }

  /** page pixels to design units, y up */
  private place(event: MouseEvent): { x: number; y: number } {
    const box = this.canvas.getBoundingClientRect();
    return {
      x: ((event.clientX - box.left) / box.width) * this.stage.width,
      y: (1 - (event.clientY - box.top) / box.height) * this.stage.height,
    };
  }

  private down(event: PointerEvent): void {
    event.preventDefault();
    const { x, y } = this.place(event);
    try {
      // keeps the moves coming when the finger leaves the canvas
      this.canvas.setPointerCapture(event.pointerId);
    } catch {
      // the finger has gone already
    }
    // a slow device hears of it late
    this.stage.touches.start(event.pointerId, x, y, event.button, event.timeStamp / 1000);
  }

  private move(event: PointerEvent): void {
    const { x, y } = this.place(event);
    if (event.pointerType === 'mouse' && event.buttons === 0) this.stage.touches.hover(x, y);
    else this.stage.touches.move(event.pointerId, x, y);
  }

  private up(event: PointerEvent): void {
    const { x, y } = this.place(event);
    this.stage.touches.end(event.pointerId, x, y);
  }

  private wheel(event: WheelEvent): void {
    event.preventDefault();
    const { x, y } = this.place(event);
    const unit = event.deltaMode === WheelEvent.DOM_DELTA_LINE ? CAPTION : 1;
    this.stage.touches.wheel(x, y, event.deltaX * unit, event.deltaY * unit);
  }
}
