/*
 * Lists expired goods in a grid of bag cells that get no click handlers, with one button to close.
 * The lots of each item in the context are summed into one entry, and the entries are handed to
 * the grid once, as the dialog loads.
 */
import { SceneNode } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { ItemLot } from '../../../manager/itemLots';
import type { BagEntry } from '../../../manager/mgrBag';
import { vBagItem } from '../../node/bag/vBagItem';

const Screen = withNodes(DialogBase, 'dialog/vGoodsOverdueDialog', {
  CC_nodeItems: SceneNode,
  CC_buttonSure: ScleableButton,
});

/** What was thrown away this morning because it was past its day. */
export class vGoodsOverdueDialog extends Screen {
  declare context: ViewContext & { overdueItems: Record<string, ItemLot[]> };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonSure, () => this.closeDialog());
    const { overdueItems } = this.context;
    // Object keys are strings, hence Number. Lots of 2 and 3 pieces of one item become a single
    // cell with 5, whatever their ages.
    const entries = Object.keys(overdueItems).map((itemId) => ({
      itemId: Number(itemId),
      amount: overdueItems[itemId].reduce((sum, lot) => sum + lot.amount, 0),
    }));
    fillWithViews(this.nodeItems, {
      layouter: new ReuseLayouterVGrid().setCellSize(94, 94).setCols(4).setGap(12, 12).setPending(6),
      create: () => new vBagItem(),
      // No item is chosen, and every cell counts as enabled.
      show: (cell, entry: Partial<BagEntry>) => cell.fillData(entry, 0, true),
    }).setDatas(entries);
  }
}
