/*
 * Shows a thing from the bag with its amount, or an empty place. `fillData` decides which by
 * looking the id up, and keeps 0 for an empty place, on which the tap handler does nothing.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBag } from '../../../manager/mgrBag';
import { slotFrame } from '../bag/vBagItem';

const Screen = withNodes(ViewBase, 'node/vSupermarketSellItem', {
  CC_buttonItem: ScleableButton,
  CC_spritePlace: Sprite,
  CC_spriteIcon: Sprite,
  CC_labelAmount: Label,
  CC_nodeSelect: SceneNode,
});

/** A thing that can be sold here; 0 for an empty place. */
export class vSupermarketSellItem extends Screen {
  declare context: ViewContext & { fOnClick: (itemId: number, cell: vSupermarketSellItem) => void };
  private itemId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonItem, () => {
      if (this.itemId) this.context.fOnClick(this.itemId, this);
    });
  }

  fillData(itemId: number, selectedItemId: number): void {
    const item = cfg.get_item_template_db(itemId);
    // An id without a template is treated like 0, so what can't be drawn can't be tapped either.
    this.itemId = item ? itemId : 0;
    // 0 stands for no selection. Without the first test an empty place would light up whenever
    // nothing is selected, since 0 equals 0.
    this.nodeSelect.active = selectedItemId !== 0 && selectedItemId === itemId;
    this.spritePlace.frame = item ? slotFrame(item) : '2d/ui/shop/place';
    this.spritePlace.mode = item ? 'simple' : 'sliced';
    this.spriteIcon.node.active = this.labelAmount.node.active = Boolean(item);
    // Icon and amount keep their old content here, which is hidden by the line above.
    if (!item) return;
    if (item.icon) this.spriteIcon.loadSpriteFrameAdaptDouble(item.icon);
    this.labelAmount.text = `x${mgrBag.getItemAmount(itemId)}`;
  }
}
