/*
 * Offers a revival for a video and counts down while the player decides. The dialog ends through
 * decline() or onAdSuccess(), each of which stops the timer, closes the dialog and then calls its
 * own callback from the context. During a video or a prompt the timer goes on ticking but
 * onSecond() ignores the ticks, so the offer cannot run out meanwhile.
 */
import { Label } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { Timer } from '../../../../zbframework/utils/Timer';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';

const AD_EVENT = 'video_reborn';
const SECONDS = 5;

interface RebornContext extends ViewContext {
  sureCallback?: () => void;
  cancleCallback?: () => void;
}

const Screen = withNodes(DialogBase, 'dialog/vRebornDialog', {
  CC_buttonClose: ScleableButton,
  CC_buttonSure: ScleableButton,
  CC_labelTime: Label,
});

/** Offers to go on for a video; without an answer the offer ends after five seconds. */
export class vRebornDialog extends Screen {
  declare context: RebornContext;
  myTimer!: Timer;
  private secondsLeft = SECONDS;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrSdk.statisVideoPointEvent(AD_EVENT, 1);
    this.labelTime.text = String(SECONDS);
    this.myTimer = Timer.callLoop(1, () => this.onSecond(), this);
    this.onTap(this.buttonSure, () => this.watch());
    this.onTap(this.buttonClose, () => this.decline());
    MsgHandler.registerListeners(this, {
      MSG_AD_EVENT_SUCCESSD: this.onAdSuccess,
      MSG_AD_EVENT_FAILED: this.onAdFailed,
    });
  }

  private watch(): void {
    // a second tap asks for nothing
    if (!this.isWatching()) mgrAd.triggerAdEvent(AD_EVENT, undefined, true);
  }

  /** A video plays, or a ticket may replace it. Whoever is told to wait for the next video hears of no outcome. */
  private isWatching(): boolean {
    // Any open vPromptDialog counts, whoever opened it; the countdown goes on by itself once it is
    // gone.
    return mgrAd.bInVideo || !!DialogBase.CUR_VIEWS.vPromptDialog;
  }

  private onSecond(): void {
    if (this.isWatching()) return;
    this.secondsLeft--;
    this.labelTime.text = String(this.secondsLeft);
    // Starting from 5, the fifth counted tick brings 0 and declines for the player.
    if (this.secondsLeft <= 0) this.decline();
  }

  private decline(): void {
    this.myTimer.stop();
    this.closeDialog();
    // The callback comes after the closing has been started, and it may be absent.
    this.context.cancleCallback?.();
  }

  private onAdSuccess({ adEventId }: { adEventId: string }): void {
    // Successes of other adverts are ignored, and so is one that arrives after the offer has been
    // declined and is closing.
    if (adEventId !== AD_EVENT || this.bClosing) return;
    this.myTimer.stop();
    this.closeDialog();
    this.context.sureCallback?.();
  }

  private onAdFailed({ adEventId }: { adEventId: string }): void {
    // The seconds left are not reset, so a failed video does not bring a fresh five seconds.
    if (adEventId === AD_EVENT && !this.bClosing) this.myTimer.start();
  }
}
