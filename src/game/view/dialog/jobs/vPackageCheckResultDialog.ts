/*
 * Turns the wages and the fine handed over in the context into a pay slip. It works the numbers of
 * right and wrong parcels back out of the sums, fills the labels, and has print slide the slip
 * down, count up the total and, after a good shift, call stamp.
 */
import { animate, call, delay, ease, Label, SceneNode, Skeleton, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrPackageCheck } from '../../../manager/mgrPackageCheck';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { countUp, throwPaper } from '../../cheer';
import { showResult } from '../../ResultShow';

const SOUND_SCAN = 235;
const SOUND_STAMP = 233;
/** the slip comes out like that of a till */
const JERKS = 5;
const PRINT_TIME = 0.9;
const SLIP = 470;
/** seconds until the sum has been counted */
const SHOW = 1.6;
/** so few mistakes, and enough work to make some, earn the stamp */
const SHARP_EYES = 2;
const ENOUGH = 10;

const Screen = withNodes(DialogBase, 'dialog/vPackageCheckResultDialog', {
  CC_LB_buttonOk: ScleableButton,
  CC_labelFinalWages: Label,
  CC_labelFine: Label,
  CC_labelMistakes: Label,
  CC_labelRight: Label,
  CC_labelWages: Label,
  CC_nodeRole: SceneNode,
  CC_nodeSlip: SceneNode,
  CC_nodeStamp: SceneNode,
  CC_spriteMonitor: Sprite,
});

/** The pay slip of a shift. All of it has been paid already. */
export class vPackageCheckResultDialog extends Screen {
  declare context: ViewContext & { fine: number; wages: number };
  override bFullScreen = true;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonOk, () => this.closeDialog());
    const skeleton = this.nodeRole.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    const { fine, wages } = this.context;
    const { perPackagePrice = 1, wrongFine = 1 } = mgrPackageCheck.baseConfig ?? {};
    // The counts are divided out of the sums, so the prices must be the ones the shift was settled
    // with: wages of 60 at 5 a parcel give 12. Without a config the price counts as 1, which keeps
    // the division defined.
    const rights = wages / perPackagePrice;
    const mistakes = fine / wrongFine;
    this.labelWages.text = String(wages);
    this.labelFine.text = String(fine);
    this.labelRight.text = `${rights} 件 × ${perPackagePrice}`;
    this.labelMistakes.text = `${mistakes} 件 × ${wrongFine}`;
    if (wages < fine) this.spriteMonitor.frame = '2d/ui/parcels/unhappy';
    // Twelve right and two wrong earn the stamp; twelve right and three wrong don't, nor do nine
    // without a mistake.
    this.print(wages - fine, rights >= ENOUGH && mistakes <= SHARP_EYES);
    showResult(this, SHOW, this.buttonOk);
  }

  private print(sum: number, isSharp: boolean): void {
    const { nodeSlip, nodeStamp, labelFinalWages } = this;
    const { y } = nodeSlip;
    nodeStamp.active = false;
    labelFinalWages.text = '';
    if (sum < 0) labelFinalWages.node.color = 0xff8a7c;
    nodeSlip.y = y + SLIP;
    // Jerk by jerk the slip stands 376, 282, 188, 94 and 0 above its resting place. Each one moves
    // for 0.12 s and rests for 0.06 s, 0.9 s in all, which leaves 0.7 s of SHOW for counting the
    // sum.
    const jerk = (i: number) =>
      sequence(
        call(() => mgrSound.play(SOUND_SCAN)),
        animate(0.12, { y: y + (SLIP * (JERKS - i)) / JERKS }, ease.quadOut),
        delay(PRINT_TIME / JERKS - 0.12),
      );
    const total = call(() => {
      countUp(labelFinalWages, sum);
      if (isSharp) this.stamp();
    });
    nodeSlip.run(sequence(...Array.from({ length: JERKS }, (_, i) => jerk(i + 1)), total));
  }

  private stamp(): void {
    const { nodeStamp } = this;
    nodeStamp.active = true;
    nodeStamp.scale = 2.4;
    // The sound waits 0.14 s until the stamp has shrunk to its size, while the cheering below
    // starts at once.
    nodeStamp.run(
      sequence(
        animate(0.14, { scale: 1 }, ease.quadIn),
        call(() => mgrSound.play(SOUND_STAMP)),
      ),
    );
    for (const figure of this.getComponentsInChildren(Skeleton)) figure.play('happy', true);
    throwPaper(this.spriteMonitor.node);
    mgrSound.play(SOUND.coins);
  }
}
