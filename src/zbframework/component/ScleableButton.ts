import { animate, Component, ease } from '../../engine';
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
  private tracking: TouchTracking | null = null;
  private restScaleX = 1;
  private restScaleY = 1;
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
    if (touch.bBegin) {
      ScleableButton.soundPlayHandler?.();
      if (this.isAction) this.showPressed();
    } else if (!touch.bMove && this.pressed) this.showReleased(false);
    this.triggerOnTouchCallback(touch);
  }

  private showPressed(): void {
    const { node } = this;
    if (!this.pressed && !node._actions.some((action) => action.tag === PRESS_TAG)) {
      this.restScaleX = node.scaleX;
      this.restScaleY = node.scaleY;
    }
    this.pressed = true;
    this.move(PRESSED, 0.06, ease.linear);
  }

  private showReleased(atOnce: boolean): void {
    this.pressed = false;
    if (atOnce) {
      this.node.stopActions(PRESS_TAG);
      this.node.scaleX = this.restScaleX;
      this.node.scaleY = this.restScaleY;
    } else this.move(1, 0.14, ease.backOut);
  }

  private move(factor: number, seconds: number, easing: (t: number) => number): void {
    this.node.stopActions(PRESS_TAG);
    this.node.run(
      animate(seconds, { scaleX: this.restScaleX * factor, scaleY: this.restScaleY * factor }, easing),
      PRESS_TAG,
    );
  }
}
