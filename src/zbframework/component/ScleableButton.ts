import { animate, Component, ease } from '../../engine';
import { restingScale } from '../utils/restingScale';
import { TouchTracking } from '../utils/TouchTracking';
import type { SceneTouch } from './EventTouchEx';

const PRESS_TAG = 7301;
const PRESSED = 0.96;

/** Makes a node a button: it gives way under the finger, clicks, and tells its view of every phase of the touch. */
export class ScleableButton extends Component {
  /** the click of all buttons */
  static soundPlayHandler: (() => void) | null = null;

  fOnTouchCallback: ((touch: SceneTouch) => void) | null = null;
  /** whether the button gives way when it is pressed */
  isAction = true;
  /** clicks, unless what it does has a sound of its own */
  bClicks = true;
  private tracking: TouchTracking | null = null;
  private pressed = false;

  static setSoundPlayHandler(handler: (() => void) | null): void {
    ScleableButton.soundPlayHandler = handler;
  }

  override onEnable(): void {
    this.tracking = new TouchTracking(this.node, (touch) => this.onTouch(touch));
  }

  /** a button that is switched off takes no touches */
  override onDisable(): void {
    this.tracking?.end();
    // hidden under the finger: it must not come back small
    if (this.pressed) this.showReleased(true);
  }

  override copyFrom(source: ScleableButton): void {
    this.isAction = source.isAction;
    this.bClicks = source.bClicks;
    this.enabled = source.enabled;
  }

  registerOnTouchCallback(callback: (touch: SceneTouch) => void): void {
    this.fOnTouchCallback = callback;
  }

  triggerOnTouchCallback(touch: SceneTouch): void {
    this.fOnTouchCallback?.(touch);
  }

  setActionEnable(flag: boolean): void {
    this.isAction = flag;
  }

  private onTouch(touch: SceneTouch): void {
    if (touch.bBegin && !touch.spent) {
      if (this.bClicks) ScleableButton.soundPlayHandler?.();
      if (this.isAction) this.showPressed();
    } else if (!touch.bMove && this.pressed) this.showReleased(false);
    this.triggerOnTouchCallback(touch);
  }

  private showPressed(): void {
    this.pressed = true;
    this.move(PRESSED, 0.06, ease.linear);
  }

  private showReleased(atOnce: boolean): void {
    this.pressed = false;
    if (atOnce) {
      const { x, y } = restingScale(this.node);
      this.node.stopActions(PRESS_TAG);
      this.node.scaleX = x;
      this.node.scaleY = y;
    } else this.move(1, 0.14, ease.backOut);
  }

  private move(factor: number, seconds: number, easing: (t: number) => number): void {
    const { x, y } = restingScale(this.node);
    this.node.stopActions(PRESS_TAG);
    this.node.run(animate(seconds, { scaleX: x * factor, scaleY: y * factor }, easing), PRESS_TAG);
  }
}
