/*
 * Shows an incoming call that rings until the player pushes a knob up its groove. Loading fills in
 * the caller, slides the phone in, starts the ringing and passes touches of the knob to
 * onTouchKnob. Taking hold silences the phone, dragging moves the knob, and letting go either
 * answers or lets it fall back and ring again. ring and silence belong together through one action
 * tag, and bClosing shuts out further touches once the call is answered.
 */
import {
  type Action,
  animate,
  call,
  delay,
  ease,
  fadeTo,
  Label,
  moveTo,
  repeatForever,
  rotateTo,
  SceneNode,
  Sprite,
  scaleTo,
  sequence,
} from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { TouchTracking } from '../../../../zbframework/utils/TouchTracking';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { isNight } from '../../../manager/gameCalendar';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { type CallContext, callerOf } from './caller';
import { TalkDialog } from './TalkDialog';

/** how far the knob goes, and from where on it answers */
const WAY = 200;
/**
 * Letting go at exactly 150 is not enough; the knob must be beyond it.
 */
const ANSWERED = 150;
const HIDDEN = -700;
/** two rings make one sound */
const RING_TIME = 0.9;
const PAUSE = 0.7;
const TILT = 2.2;
/** how large a face fills the coin, whatever picture there is of it */
const FACE_WIDTH = 212;
const FACE_HEIGHT = 266;

const Screen = withNodes(TalkDialog, 'dialog/vMobileDialog', {
  CC_nodePhone: SceneNode,
  CC_spriteBody: Sprite,
  CC_spriteCaller: Sprite,
  CC_labelName: Label,
  CC_nodeMilk: SceneNode,
  CC_nodeDebt: SceneNode,
  CC_labelDebt: Label,
  CC_nodeRing1: SceneNode,
  CC_nodeRing2: SceneNode,
  CC_nodeBuzz: SceneNode,
  CC_nodeGroove: SceneNode,
  CC_nodeFilling: SceneNode,
  CC_nodeGoal: SceneNode,
  CC_nodeArrows: SceneNode,
  CC_nodeKnob: SceneNode,
});

/** The phone rings until its knob has been pushed up. Nobody can decline a call. */
export class vMobileDialog extends Screen {
  declare context: ViewContext & CallContext;
  override bImmediately = true;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // This setting is asked first, so the hour matters only without it. At night the frame of the
    // template stays.
    if (mgrSdk.getCopNumberValueByKey('b_xiaomi') === 1) this.spriteBody.frame = '2d/ui/mobile/bgMi';
    else if (!isNight(mgrGameTimer.getHour())) this.spriteBody.frame = '2d/ui/mobile/bgDay';
    this.showCaller();
    // The resting place has to be read before the phone is moved out of sight, as the slide ends
    // there.
    const { x, y } = this.nodePhone;
    this.nodePhone.y = HIDDEN;
    this.nodePhone.run(moveTo(0.3, x, y, ease.backOut));
    this.blinkArrows();
    // Paired with endSpeaking in onDestroy.
    mgrSound.speak(this);
    this.ring();
    new TouchTracking(this.nodeKnob, (touch) => this.onTouchKnob(touch));
  }

  override onDestroy(): void {
    mgrSound.endSpeaking(this);
    // The dialog may also go while it is still ringing, without a touch that would have silenced
    // it.
    mgrSound.stop(SOUND.ring);
    super.onDestroy();
  }

  private showCaller(): void {
    const { name, picture, matter } = callerOf(this.context);
    this.labelName.text = name;
    this.spriteCaller.frame = picture;
    // Heads are square, 212 by 212. Other pictures are 212 by 266 and are moved by (212 - 266) / 2
    // = -27, half the difference in height.
    const bHead = picture.includes('/head/');
    this.spriteCaller.node.setSize(FACE_WIDTH, bHead ? FACE_WIDTH : FACE_HEIGHT);
    this.spriteCaller.node.y = bHead ? 0 : (FACE_WIDTH - FACE_HEIGHT) / 2;
    // only the creditor wants money, and he never calls without his milk
    this.nodeMilk.active = this.nodeDebt.active = matter !== '';
    this.labelDebt.text = matter;
  }

  // ---- looks

  private ring(): void {
    // Nine swings of 0.1 s to alternate sides fill RING_TIME. With the 0.7 s pause one ring takes
    // 1.6 s, so the sound starts anew every 3.2 s, after two rings.
    const shake: Action[] = [];
    for (let i = 0; i < 9; i++) shake.push(rotateTo(RING_TIME / 9, i % 2 ? -TILT : TILT));
    const buzz = (opacity: number) => call(() => this.nodeBuzz.run(fadeTo(0.1, opacity)));
    const once = [buzz(255), ...shake, buzz(0), rotateTo(0.1, TILT), delay(PAUSE - 0.1)];
    const sound = call(() => mgrSound.play(SOUND.ring));
    // Carries a tag so that silence can stop the ringing alone; the slide of the same node runs
    // without one.
    this.nodePhone.run(repeatForever(sequence(sound, ...once, ...once)), DialogBase.ACTION_TAG_OPEN);
    for (const node of [this.nodeRing1, this.nodeRing2]) {
      const { scale, opacity } = node;
      const grow = animate(1.2, { scale: scale * 1.25, opacity: 0 });
      node.run(repeatForever(sequence(animate(0, { scale, opacity }), grow)));
    }
  }

  private silence(): void {
    mgrSound.stop(SOUND.ring);
    this.nodePhone.stopActions(DialogBase.ACTION_TAG_OPEN);
    this.nodePhone.run(rotateTo(0.1, 0));
    this.nodeBuzz.opacity = 0;
  }

  private blinkArrows(): void {
    const { nodeArrows } = this;
    // Arrow i waits 0.25 * i seconds once, outside the loop, so the light keeps running from one
    // arrow to the next.
    nodeArrows.children.forEach((arrow, i) => {
      const blink = sequence(fadeTo(0.25, 255), fadeTo(0, 50), delay(1));
      arrow.run(
        sequence(
          delay(0.25 * i),
          call(() => arrow.run(repeatForever(blink))),
        ),
      );
    });
    const { x, y } = nodeArrows;
    // Takes 0.75 + 0.5 = 1.25 s, as long as one blink of an arrow, so both stay in step. The way
    // back down happens while invisible.
    const rise = [moveTo(0.75, x, y + 30), fadeTo(0, 0), moveTo(0, x, y), delay(0.5), fadeTo(0, 255)];
    nodeArrows.run(repeatForever(sequence(...rise)));
  }

  private hold(bHeld: boolean): void {
    this.nodeArrows.active = !bHeld;
    this.nodeFilling.opacity = bHeld ? 110 : 0;
    this.nodeGoal.scale = bHeld ? 1.12 : 1;
  }

  // ---- the knob

  private onTouchKnob(touch: SceneTouch): void {
    if (this.bClosing) return;
    const { nodeKnob } = this;
    if (touch.bBegin) {
      // Otherwise a knob still sliding back would pull against the finger.
      nodeKnob.stopActions();
      this.silence();
      this.hold(true);
    } else if (touch.bMove) {
      const { y } = this.nodeGroove.screenToLocal(touch.location.x, touch.location.y);
      // A finger at 230 leaves the knob at 200 and the filling at 308; one at -20 gives 0 and 108.
      nodeKnob.y = Math.max(0, Math.min(WAY, y));
      this.nodeFilling.height = 108 + nodeKnob.y;
    } else if (nodeKnob.y > ANSWERED) this.answer();
    else {
      this.hold(false);
      this.ring();
      nodeKnob.run(moveTo(0.3, nodeKnob.x, 0));
    }
  }

  /** the knob clicks into its place first */
  private answer(): void {
    // Set before the short click animation, so touches during it can't start the ringing again or
    // answer twice.
    this.bClosing = true;
    mgrSound.play(SOUND.ok);
    this.nodeKnob.run(
      sequence(
        scaleTo(0, 1.06),
        moveTo(0.08, this.nodeKnob.x, WAY),
        call(() => this.closeDialog(true)),
      ),
    );
  }
}
