/*
 * Shows a number in one of three looks, plain, selected or hit, and reports taps through
 * `fOnClick`. `fillData` may be called again with another number; the tap handler reads `num` when
 * the tap comes, so it reports the latest one.
 */
import { Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { writePart } from '../../parts';

const Screen = withNodes(ViewBase, 'node/vLotteryBallItem', {
  CC_buttonItem: ScleableButton,
  CC_labelNum: Label,
  CC_nodeSelect: SceneNode,
  CC_nodeHit: SceneNode,
});

/** One of the thirty numbers of the ball draw. */
export class vLotteryBallItem extends Screen {
  declare context: ViewContext & { fOnClick: (num: number) => void };
  private num = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonItem, () => this.context.fOnClick(this.num));
  }

  fillData(num: number, bSelected: boolean, bHit: boolean): void {
    this.num = num;
    this.labelNum.text = String(num);
    writePart(this.nodeSelect, 'labelSelected', String(num));
    writePart(this.nodeHit, 'labelHit', String(num));
    // A hit outranks a selection: a number that is both shows just the hit mark.
    this.nodeSelect.active = bSelected && !bHit;
    this.nodeHit.active = bHit;
  }
}
