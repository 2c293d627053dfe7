/*
 * Shows the outcome of a sung turn, with a celebration and the earned amount after a success or a
 * losing sound after a failure. Outcome, amount and the three ways onward come in through the
 * context, so this dialog decides nothing about the game itself. Each button leads to one of those
 * callbacks, and a further song or try is offered just while mgrChorus wants one.
 */
import { animate, delay, ease, Label, SceneNode, Skeleton, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrChorus } from '../../../manager/mgrChorus';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { countUp, dropLetters, throwPaper } from '../../cheer';
import { later, showResult } from '../../ResultShow';

const SOUND_APPLAUSE = 240;
/** do mi sol do */
const CHORD = [351, 353, 354, 356];
/** seconds until the buttons are there */
const WON_SHOW = 1.2;
const LOST_SHOW = 0.3;

const Screen = withNodes(DialogBase, 'dialog/vChorusResultDialog', {
  CC_nodeSuc: SceneNode,
  CC_nodeRoleSuc: SceneNode,
  CC_nodeWord: SceneNode,
  CC_nodeFail: SceneNode,
  CC_nodeLabels: SceneNode,
  CC_labelMoney: Label,
  CC_nodeBtns: SceneNode,
  CC_buttonGoOn: ScleableButton,
  CC_buttonReStart: ScleableButton,
  CC_buttonSure: ScleableButton,
});

/** How the song went: applause and wages, or another try. */
export class vChorusResultDialog extends Screen {
  declare context: ViewContext & {
    bSuc: boolean;
    rewardScore: number;
    cbGoOn: () => void;
    cbReStart: () => void;
    cbClose: () => void;
  };
  override bFullScreen = true;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { context } = this;
    const { bSuc, rewardScore } = context;
    const bMore = mgrChorus.isSongWanted();
    this.nodeSuc.active = bSuc;
    // A success that earned nothing is cheered without showing an amount.
    this.nodeLabels.active = bSuc && rewardScore > 0;
    this.nodeFail.active = !bSuc;
    this.buttonGoOn.node.active = bMore && bSuc;
    this.buttonReStart.node.active = bMore && !bSuc;
    // With no further song wanted, both other buttons are hidden and this one moves to the middle.
    if (!bMore) this.buttonSure.node.x = 0;
    this.onTap(this.buttonGoOn, () => this.leaveWith(context.cbGoOn));
    this.onTap(this.buttonReStart, () => this.leaveWith(context.cbReStart));
    this.onTap(this.buttonSure, () => {
      // Handed over to run with the closing of this dialog, not called at the tap, because it
      // closes the game as well.
      context.fOnDialogClose = context.cbClose;
      this.closeDialog();
    });
    const skeleton = this.nodeRoleSuc.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    if (bSuc) this.cheer();
    else mgrSound.play(SOUND.lose);
    showResult(this, bSuc ? WON_SHOW : LOST_SHOW, this.buttonSure, this.buttonGoOn, this.buttonReStart);
  }

  private leaveWith(callback: () => void): void {
    // A second tap during the closing would otherwise start the next round twice.
    if (this.bClosing) return;
    callback();
    this.closeDialog(true);
  }

  private cheer(): void {
    // The four notes start at the same moment and sound as one chord.
    for (const note of CHORD) mgrSound.play(note);
    later(this, 0.8, () => mgrSound.play(SOUND_APPLAUSE));
    dropLetters(this.nodeWord);
    throwPaper(this.nodeWord);
    countUp(this.labelMoney, this.context.rewardScore);
    // The figure dips to 0.86 of its height and rises again. With the delay of 0.5 this ends at
    // 1.2 seconds, just when the happy animation begins.
    const bow = sequence(animate(0.4, { scaleY: 0.86 }, ease.sineInOut), animate(0.3, { scaleY: 1 }, ease.sineInOut));
    this.nodeRoleSuc.run(sequence(delay(0.5), bow));
    later(this, 1.2, () => this.nodeRoleSuc.getComponentInChildren(Skeleton)?.play('happy', true));
    // the choir throws itself up in a wave
    this.nodeSuc.getChildByName('choir')?.children.forEach((singer, i) => {
      // Each singer's own height is remembered, so both leaps end where they began.
      const { y } = singer;
      const jump = sequence(animate(0.18, { y: y + 16 }, ease.quadOut), animate(0.18, { y }, ease.quadIn));
      // Singer i starts 0.05 × i seconds late, the fifth at 0.2, which makes the wave. The second
      // leap is a copy, so the two don't share one action.
      singer.run(sequence(delay(0.05 * i), jump, jump.copy()));
    });
  }
}
