/*
 * Lists the fish that one stall buys, with a cell for each, on a board that swings in from above.
 * The shop id from the context picks the ids and is passed on to the cells, which get nothing else
 * but the fish id. The list is filled once, on opening.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, SceneNode, sequence } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { vSuperMarketQuatationsItem } from '../../node/fish/vSuperMarketQuatationsItem';

const Screen = withNodes(DialogBase, 'dialog/vSeaFoodSupermarketQuotationsDialog', {
  CC_nodeBoard: SceneNode,
  CC_nodeList: SceneNode,
  CC_buttonBack: ScleableButton,
});

/** The large price board of a fish stall. */
export class vSeaFoodSupermarketQuotationsDialog extends Screen {
  declare context: ViewContext & { shopId: number };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { shopId } = this.context;
    const wanted = cfg.get_sea_food_market(shopId)?.willBuyFishIds ?? [];
    // Starting from the fish table keeps its order and drops wanted ids that have no row there. An
    // unknown shop leaves the board empty.
    const ids = Object.values(cfg.get_fish_db_map())
      .map(({ id }) => id)
      .filter((id) => wanted.includes(id));
    fillWithViews(this.nodeList, {
      layouter: new ReuseLayouterVGrid().setCellSize(150, 112).setCols(4).setGap(4, 14).setPending(8),
      create: () => new vSuperMarketQuatationsItem(),
      show: (cell, fishId: number) => cell.fillData(shopId, fishId),
    }).setDatas(ids);
    this.onTap(this.buttonBack, () => this.closeDialog());
    this.swingDown();
  }

  private swingDown(): void {
    const { nodeBoard } = this;
    // The resting height has to be read before the board is lifted, as the drop ends there.
    const { y } = nodeBoard;
    nodeBoard.y = y + 260;
    nodeBoard.angle = -6;
    nodeBoard.run(animate(0.3, { y }, ease.sineOut));
    // Runs beside the drop: past the upright to 3 degrees as the board arrives, then 0.2 seconds
    // to settle.
    nodeBoard.run(sequence(animate(0.3, { angle: 3 }, ease.sineInOut), animate(0.2, { angle: 0 }, ease.sineInOut)));
  }
}
