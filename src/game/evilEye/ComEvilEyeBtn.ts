/*
 * Runs the evil eye button from the tap to the start of its use. A tap goes through startEvilEye,
 * which either opens the eye at once or asks for a video; the video's success message then leads
 * to the same opening. The use itself begins only when the opening animation is over, and bOwed
 * covers the time between for a use paid by video. What is shown is read afresh from mgrEvilEye on
 * every updateEvilEyeInfo, so apart from the opening and bOwed no state is kept here.
 */
import { animate, Component, call, delay, ease, Label, parallel, type SceneNode, sequence } from '../../engine';
import { ScleableButton } from '../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { mgrAd } from '../manager/host/mgrAd';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrEvilEye } from '../manager/mgrEvilEye';
import { mgrGuide } from '../manager/mgrGuide';

/**
 * The same id asks for the video, recognises its success, checks whether one can be had and
 * reports that it was offered.
 */
const VIDEO = 'video_free_evil_eye';
/** seconds in which the eye opens */
const OPENING = 1.3;
/** seconds */
const HOUR = 3600;

interface AdSuccess {
  adEventId: string;
  userData?: { userId?: number };
}

/** The button of the evil eye, the same in the city and in every shop. Its nodes are set by the template. */
export class ComEvilEyeBtn extends Component {
  /**
   * updateEvilEyeInfo shows either this button or adEvil, never both. Nodes left null are skipped.
   */
  normalEvil: SceneNode | null = null;
  adEvil: SceneNode | null = null;
  labelEvilEyeRecoverTime: SceneNode | null = null;
  labelEvilEyeCount: SceneNode | null = null;
  /**
   * Its active flag is also the lock that keeps a second tap from starting another opening.
   */
  nodeEvilEyeAnim: SceneNode | null = null;
  /** the banner while the eye is open */
  nodeUsingEvilEye: SceneNode | null = null;
  labelEvilEyeRestTime: SceneNode | null = null;
  nodeEvilEyeRestTimeBg: SceneNode | null = null;
  /** a video answers only the button that asked for it */
  userId = 0;
  /** a video has been watched for a use that has not begun */
  private bOwed = false;

  override onLoad(): void {
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onAdSuccess });
    this.onTap(this.normalEvil, () => {
      mgrGuide.trySendMsg('vLotterySelectDialog.buttonAdEvilEye.click');
      this.startEvilEye(false);
    });
    this.onTap(this.adEvil, () => this.startEvilEye(true));
    this.updateEvilEyeInfo();
  }

  /** whoever closes the shop while the eye opens keeps what a video has paid for */
  override onDestroy(): void {
    // The delayed start clears bOwed before it begins the use, so closing after that doesn't begin
    // a second one.
    if (this.bOwed) mgrEvilEye.startUseEvilEye(true);
  }

  private onTap(button: SceneNode | null, tapped: () => void): void {
    if (button) button.seenAfter = SEEN_AFTER.cost;
    button?.getComponent(ScleableButton)?.registerOnTouchCallback((touch) => {
      if (touch.isClick()) tapped();
    });
  }

  startEvilEye(bAdvert: boolean): void {
    // This has to be asked apart from isUsingEvilEye, because the use is started only after the
    // opening.
    if (this.nodeEvilEyeAnim?.active) return;
    if (mgrEvilEye.isUsingEvilEye()) mgrTip.showMsgTip('恶魔之眼正在使用中！');
    else if (bAdvert) mgrAd.triggerAdEvent(VIDEO, { userId: this.userId }, true);
    else if (mgrEvilEye.isCanUseEvilEye()) this.open(false);
  }

  private onAdSuccess({ adEventId, userData }: AdSuccess): void {
    // A message without userData gives undefined here, which doesn't match even the default userId
    // of 0.
    if (adEventId === VIDEO && userData?.userId === this.userId) this.open(true);
  }

  private open(bFree: boolean): void {
    this.bOwed = bFree;
    this.playOpening();
    Timer.callLater(
      OPENING,
      () => {
        // The animation lasts 0.25 + 0.8 + 0.2 = 1.25 seconds, just under OPENING, so the eye has
        // faded before it is switched off. Switching it off also lets taps through again.
        if (this.nodeEvilEyeAnim) this.nodeEvilEyeAnim.active = false;
        this.bOwed = false;
        mgrEvilEye.startUseEvilEye(bFree);
        this.updateEvilEyeInfo();
      },
      this.node,
    );
  }

  /** the lids part, the pupil narrows, and a violet ring runs outward */
  private playOpening(): void {
    const eye = this.nodeEvilEyeAnim;
    if (!eye) return;
    mgrSound.play(SOUND.open);
    eye.active = true;
    // The same nodes play every time and the last run left them faded and enlarged, so each
    // starting value is set anew.
    eye.opacity = 255;
    eye.scale = 0.5;
    eye.run(
      sequence(animate(0.25, { scale: 0.8 }, ease.backOut), delay(0.8), animate(0.2, { scale: 1.1, opacity: 0 })),
    );
    const [ring, ball, shut] = ['ring', 'ball', 'shut'].map((name) => eye.getChildByName(name));
    const pupil = ball?.getChildByName('pupil');
    if (ring) {
      ring.scale = 0.4;
      ring.opacity = 0;
      ring.run(
        sequence(delay(0.4), animate(0.1, { opacity: 255 }), animate(0.7, { scale: 5, opacity: 0 }, ease.quadOut)),
      );
    }
    if (ball) {
      // The ball starts as a slit of a twentieth of its height and is fully open after 0.65
      // seconds; the pupil begins to narrow at 0.5, while the ball is still opening.
      ball.scaleY = 0.05;
      ball.run(sequence(delay(0.2), animate(0.45, { scaleY: 1 }, ease.backOut)));
    }
    if (shut) {
      shut.opacity = 255;
      shut.run(
        sequence(
          delay(0.2),
          parallel(animate(0.12, { opacity: 0 })),
          call(() => {}),
        ),
      );
    }
    if (pupil) {
      pupil.scaleX = 2;
      pupil.run(sequence(delay(0.5), animate(0.3, { scaleX: 1 }, ease.sineOut)));
    }
  }

  /** Shows how things stand; the screens call it again and again. Whoever hasn't found the eye sees no button. */
  updateEvilEyeInfo(): void {
    const bUsing = mgrEvilEye.isUsingEvilEye();
    show(this.nodeUsingEvilEye, bUsing);
    write(this.labelEvilEyeRestTime, String(mgrEvilEye.getRestEvilEyeUsingTime()));
    // Hiding the parent takes away whatever lies under it, whatever the flags set on the buttons
    // below.
    show(this.normalEvil?.parent, mgrEvilEye.isFound() && !bUsing);

    const rest = mgrEvilEye.getRestUseCount();
    const most = mgrEvilEye.getMaxUseCount();
    write(this.labelEvilEyeCount, `${rest} / ${most}`);
    // With no uses left and no video to be had, the normal button stays and shows the count at 0.
    const bAdvert = rest <= 0 && mgrAd.preCheckCanTriggerAdEvent(VIDEO);
    // Must come before adEvil is shown: its old state tells whether the offer is new, and so
    // repeated calls while it stays visible aren't reported again.
    if (bAdvert && !this.adEvil?.active) mgrSdk.statisVideoPointEvent(VIDEO, 1);
    show(this.adEvil, bAdvert);
    show(this.normalEvil, !bAdvert);

    // With all uses available there is nothing to recover, so the time and its background are
    // hidden.
    const bTired = rest < most;
    show(this.labelEvilEyeRecoverTime, bTired);
    show(this.nodeEvilEyeRestTimeBg, bTired);
    const wait = mgrEvilEye.getRecoverTime();
    // A wait of 3599 is written in minutes and seconds; from 3600 on the hours are added.
    if (bTired) write(this.labelEvilEyeRecoverTime, Tools.formatTime(wait, wait < HOUR ? '%M:%S' : '%H:%M:%S'));
  }
}

function show(node: SceneNode | null | undefined, bShown: boolean): void {
  if (node) node.active = bShown;
}

function write(node: SceneNode | null, text: string): void {
  const label = node?.getComponent(Label);
  if (label) label.text = text;
}
