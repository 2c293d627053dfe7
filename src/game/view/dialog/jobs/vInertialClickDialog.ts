/*
 * Runs a hammering game: taps fill a progress bar while a timer drains it, and a blow that brings
 * the bar up to a drawn mark opens the box. Each blow goes through doHammer, which raises the bar,
 * starts the swing, redraws the cracks and then judges the end. Between blows drain lowers the
 * same bar and redraws the same cracks. bOver stops both sides, and openBox then swaps the
 * pictures, closes this dialog and opens the reward dialog.
 */
import {
  animate,
  call,
  delay,
  ease,
  host,
  Label,
  ProgressBar,
  parallel,
  rotateTo,
  SceneNode,
  Sprite,
  scaleTo,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrCop } from '../../../manager/host/mgrCop';
import { dropLetters } from '../../cheer';

const DEFAULT_SPEED = 0.1;
/**
 * Taken off once per TICK, so 0.36 of the bar drains away in a second. At DEFAULT_SPEED a player
 * needs about four blows a second to gain on it.
 */
const DRAIN = 0.012;
const TICK = 1 / 30;
const LIGHT_SPEED = -72;
const BANG_EVERY = 4;
/** seconds without a blow after which the count fades */
const PAUSE = 0.6;
const SPLINTERS = 5;
const SOUND_BLOW = 233;
const SOUND_BOX = 140;
/** how full the bar is when the box gets its next crack */
const CRACKS_AT = [0.3, 0.55, 0.8];

const Screen = withNodes(DialogBase, 'dialog/vInertialClickDialog', {
  CC_LB_buttonOpen: ScleableButton,
  CC_buttonClose: ScleableButton,
  CC_nodeBefore: SceneNode,
  CC_nodeAfter: SceneNode,
  CC_progressBarBox: ProgressBar,
  CC_spriteHammer: Sprite,
  CC_spriteLight: Sprite,
  CC_nodeBurst: SceneNode,
  CC_nodeBang: SceneNode,
  CC_LB_nodeBar: SceneNode,
  CC_LB_nodeCombo: SceneNode,
  CC_LB_nodeHint: SceneNode,
  CC_labelCombo: Label,
});

/** A found box that opens to whoever hammers faster than it forgets. */
export class vInertialClickDialog extends Screen {
  override bFullScreen = true;
  /** what one blow adds to the bar */
  speed = DEFAULT_SPEED;
  bOver = false;
  open = true;
  private combo = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.buildUi();
  }

  buildUi(): void {
    // with nothing a blow the player could neither win nor leave
    const speed = mgrCop.getNumberValue('click_speed');
    this.speed = speed > 0 ? speed : DEFAULT_SPEED;
    this.nodeAfter.active = false;
    this.nodeBefore.active = true;
    CustomTween.rotateForever(this.spriteLight.node, LIGHT_SPEED);
    Timer.callLoop(TICK, () => this.drain(), this);
  }

  onTouchButtonOpen(touch: { bBegin: boolean; bMove: boolean; isClick(): boolean }): void {
    // Moves are skipped because bBegin alone decides the face; a finger sliding on the button
    // leaves the face as it is.
    if (!touch.bMove) this.showFace(touch.bBegin);
    if (touch.isClick() && !this.bOver) this.doHammer();
  }

  private showFace(isDown: boolean): void {
    const face = this.buttonOpen.node.getComponentInChildren(Sprite);
    if (face) face.frame = `2d/ui/hammer/${isDown ? 'buttonDown' : 'button'}`;
  }

  private drain(): void {
    // An empty bar is left alone, and nothing drains while pictures are awaited, so the waiting
    // costs the player no progress.
    if (this.bOver || this.bAwaitsPictures || this.progressBarBox.progress <= 0) return;
    this.progressBarBox.progress -= DRAIN;
    this.showCracks();
  }

  doHammer(): void {
    // Hidden from the first blow on, and nothing in this class brings it back.
    this.buttonClose.node.active = false;
    this.progressBarBox.progress += this.speed;
    this.swing();
    this.showCracks();
    this.judgeOver();
  }

  judgeOver(): void {
    // The mark is drawn anew for each blow, between 0.85 and 1. A bar at 0.9 passes when 88 is
    // drawn and fails when 95 is.
    if (this.progressBarBox.progress < Tools.random(85, 100) / 100) return;
    this.bOver = true;
    this.buttonOpen.node.active = false;
    this.openBox();
  }

  openBox(): void {
    // The flag keeps a second call from opening another reward dialog.
    if (!this.open) return;
    this.open = false;
    this.nodeAfter.active = true;
    this.nodeBefore.active = false;
    mgrSound.play(SOUND_BOX);
    this.closeDialog();
    mgrDirector.openDialog('vInertialRewardDialog');
  }

  // ---- what a blow looks like

  private swing(): void {
    const { node } = this.spriteHammer;
    // Stopping the last swing also drops its call to land if that hasn't come yet. When two blows
    // are less than 0.1 s apart, both count for the bar and the combo, but the earlier one makes
    // no sound, burst or splinters.
    node.stopActions();
    node.angle = 0;
    const back = call(() => {
      node.angle = 0;
    });
    node.run(
      sequence(
        rotateTo(0.1, 20),
        call(() => this.land()),
        delay(0.05),
        back,
      ),
    );
    this.combo++;
    this.labelCombo.text = `×${this.combo}`;
    // Each blow restarts the countdown. The combo falls back to 0 after 0.1 s of shrinking plus
    // PAUSE, so 0.7 s without a blow ends it.
    this.nodeCombo.stopActions();
    this.nodeCombo.opacity = 255;
    this.nodeCombo.scale = 1.2;
    const forget = call(() => {
      this.combo = 0;
    });
    this.nodeCombo.run(sequence(scaleTo(0.1, 1), delay(PAUSE), forget, animate(0.3, { opacity: 0 })));
  }

  private land(): void {
    // The second argument is the fullness of the bar in whole tenths, such as 4 at 0.47.
    mgrSound.play(SOUND_BLOW, Math.floor(this.progressBarBox.progress * 10));
    this.nodeBefore.stopActions();
    this.nodeBefore.run(sequence(scaleTo(0.03, 1.05, 0.95), scaleTo(0.12, 1, 1, ease.backOut)));
    this.nodeBurst.stopActions();
    this.nodeBurst.active = true;
    this.nodeBurst.scale = 0.7;
    this.nodeBurst.run(sequence(scaleTo(0.06, 1), delay(0.05), scaleTo(0.05, 0)));
    for (let i = 0; i < SPLINTERS; i++) this.throwSplinter();
    // Any remainder ends the method here, so the letters drop when the combo stands at 4, 8, 12
    // and so on.
    if (this.combo % BANG_EVERY) return;
    dropLetters(this.nodeBang);
    this.nodeBang.stopActions();
    this.nodeBang.opacity = 255;
    this.nodeBang.run(sequence(delay(0.4), animate(0.2, { opacity: 0 })));
  }

  private throwSplinter(): void {
    const splinter = new SceneNode('splinter');
    splinter.setSize(48, 20);
    splinter.addComponent(Sprite, { frame: '2d/ui/hammer/splinter' });
    splinter.position = this.nodeBurst.position;
    // Splinters hang beside the burst and not inside it, because the burst shrinks to scale 0
    // within 0.16 s and would take them along.
    this.nodeBurst.parent?.addChild(splinter);
    const way = host.random() * Math.PI;
    const x = splinter.x + Math.cos(way) * (120 + host.random() * 90);
    const y = splinter.y + Math.sin(way) * (60 + host.random() * 90);
    // x runs evenly while y slows down, which bends the path into an arc. The direction lies
    // between 0 and π, so no splinter starts downwards; the fall of 90 comes in the next step.
    const flight = parallel(animate(0.35, { x, angle: host.random() * 500 - 250 }), animate(0.35, { y }, ease.quadOut));
    splinter.run(
      sequence(
        flight,
        animate(0.2, { y: y - 90, opacity: 0 }, ease.quadIn),
        call(() => splinter.destroy()),
      ),
    );
  }

  private showCracks(): void {
    const { progress } = this.progressBarBox;
    this.nodeBefore.getChildByName('cracks')?.children.forEach((crack, i) => {
      // Each crack fades in over the tenth of the bar before its mark. The first, marked 0.3, is
      // invisible at 0.2, half visible at 0.25 (0.05 × 2550 = 127.5) and full from 0.3 on. Cracks
      // are matched to CRACKS_AT by their order among the children.
      crack.opacity = Math.max(0, Math.min(255, (progress - CRACKS_AT[i] + 0.1) * 2550));
    });
  }
}
