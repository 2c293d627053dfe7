import { SceneNode } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { BindingConfig, ViewContext } from '../../../../zbframework/view/ViewBase';
import type { ItemLot } from '../../../manager/itemLots';
import type { vBagItem } from '../../node/bag/vBagItem';

/** What was thrown away this morning because it was past its day. */
export class vGoodsOverdueDialog extends DialogBase {
  declare context: ViewContext & { overdueItems: Record<string, ItemLot[]> };
  nodeItems!: SceneNode;

  override _getResourceName(): string {
    return 'dialog/vGoodsOverdueDialog';
  }
  override _getResourceBindingConfig(): BindingConfig {
    return { CC_nodeItems: [SceneNode], CC_buttonSure: [ScleableButton, 'onTouchButtonSure'] };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { overdueItems } = this.context;
    const entries = Object.keys(overdueItems).map((itemId) => ({
      itemId: Number(itemId),
      amount: overdueItems[itemId].reduce((sum, lot) => sum + lot.amount, 0),
    }));
    const list = new ReuseList();
    this.nodeItems.addChild(list);
    list.setSize(this.nodeItems.width, this.nodeItems.height);
    list
      .setLayouter(new ReuseLayouterVGrid().setCellSize(94, 94).setCols(4).setGap(12, 12).setPending(6))
      .setCreator((cell) => {
        cell.item = mgrDirector.createView('vBagItem');
        cell.addChild(cell.item);
      })
      .setSetter((cell, entry) => (cell.item as vBagItem).fillData(entry, 0, true))
      .setDatas(entries);
  }

  onTouchButtonSure(touch: SceneTouch): void {
    if (touch.isClick()) this.closeDialog();
  }
}
