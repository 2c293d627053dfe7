import type { SceneNode } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { TouchTracking } from '../../../../zbframework/utils/TouchTracking';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrRecord } from '../../../manager/mgrRecord';

/**
 * Screens that tell something: talks, calls, narrations, memories and the cards of those whom one meets. Whoever closes
 * the page in the middle finds it ahead of them again, with all that it has cost. Nothing may lie over them.
 */
export class TalkDialog extends DialogBase {
  private tapped: (() => void) | null = null;

  static isTelling(): boolean {
    return Object.values(DialogBase.CUR_VIEWS).some((view) => view instanceof TalkDialog && view.isValid);
  }

  override onLoad(): void {
    let lasts = () => true;
    // a call follows its ringing at once, and both are one
    this.onPreDestroy(() => {
      lasts = mgrRecord.thisStep();
    });
    mgrRecord.hold(() => lasts());
    super.onLoad();
  }

  /** what a tap does wherever it falls: on the paper or phone that shows the words, or beside it */
  protected onTapAnywhere(paper: SceneNode, tapped: () => void): void {
    this.tapped = tapped;
    new TouchTracking(paper, (touch) => this.onTouchLayerShadow(touch));
  }

  override onTouchLayerShadow(touch: SceneTouch): void {
    if (touch.isClick() && this.acceptsTouches()) this.tapped?.();
  }
}
