/*
 * Shows what a found box contained. On loading it calls openFoundBox once: a find goes to
 * fillData, which sets icon and amount, starts the celebration and hands the button to showResult,
 * while no find closes the dialog.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, Label, repeatForever, SceneNode, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { openFoundBox } from '../../../manager/foundBox';
import { dropLetters, throwPaper } from '../../cheer';
import { showResult } from '../../ResultShow';

const LIGHT_SPEED = -72;
/** seconds until the find has risen */
const SHOW = 0.8;

const Screen = withNodes(DialogBase, 'dialog/vInertialRewardDialog', {
  CC_LB_buttonSure: ScleableButton,
  CC_labelAmount: Label,
  CC_spriteIcon: Sprite,
  CC_spriteLight: Sprite,
  CC_spriteBox: Sprite,
  CC_nodeFind: SceneNode,
  CC_nodeWord: SceneNode,
});

/** What was in the box. It is the player's before they see it. */
export class vInertialRewardDialog extends Screen {
  override bFullScreen = true;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonSure, () => this.closeDialog());
    CustomTween.rotateForever(this.spriteLight.node, LIGHT_SPEED);
    const find = openFoundBox();
    if (find) this.fillData(find);
    else this.closeDialog(true);
  }

  fillData({ itemId, amount }: { itemId: number; amount: number }): void {
    this.spriteIcon.loadSpriteFrameAndKeepSize(cfg.get_item_template_db(itemId)?.icon ?? '');
    this.labelAmount.text = String(amount);
    // Only gold changes the box picture; with other items the box keeps the one it has.
    if (itemId === Const.ITEM_ID_GOLD) this.spriteBox.frame = '2d/ui/hammer/openCoins';
    this.celebrate();
    showResult(this, SHOW, this.buttonSure);
  }

  private celebrate(): void {
    dropLetters(this.nodeWord);
    throwPaper(this.nodeFind);
    const { nodeFind } = this;
    // The resting height has to be read before the node is lowered, since both the rise and the
    // sway aim at it.
    const { y } = nodeFind;
    nodeFind.y = y - 260;
    nodeFind.scale = 0.3;
    const sway = (by: number) => animate(1, { y: y + by }, ease.sineInOut);
    // The find climbs 260 in 0.45 s, then swings between 6 above and 6 below its resting height,
    // one second each way.
    nodeFind.run(sequence(animate(0.45, { y, scale: 1 }, ease.backOut), repeatForever(sequence(sway(6), sway(-6)))));
  }
}
