/*
 * Fills one row of a price board with a fish's icon, name and rounded price for today, plus an
 * arrow for the way the price has gone; wayOf makes that comparison and fillData draws its result.
 */
import { cfg } from '../../../../cfg';
import { Label, Sprite } from '../../../../engine';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrFishing } from '../../../manager/mgrFishing';

const Screen = withNodes(ViewBase, 'node/vSuperMarketQuatationsItem', {
  CC_spriteIcon: Sprite,
  CC_spriteWay: Sprite,
  CC_labelName: Label,
  CC_labelPrice: Label,
});

/** −1, 0 or 1: how a price has gone since yesterday, as the board shows it */
export function wayOf(lastPrice: number, todayPrice: number): number {
  // Both prices are rounded first so that the arrow agrees with the whole numbers on show: 12.6 to
  // 13.4 gives 0, as both read 13, while 12.4 to 12.6 gives 1.
  return Math.sign(Math.round(todayPrice) - Math.round(lastPrice));
}

/** What a kind of fish fetches today. */
export class vSuperMarketQuatationsItem extends Screen {
  static {
    this.requireResourceLoaded('fillData');
  }

  fillData(shopId: number, fishId: number): void {
    const fish = cfg.get_fish_db(fishId);
    const quote = mgrFishing.getPurchaseFishInfo(shopId, fishId);
    // With either record absent the row keeps what it showed before.
    if (!fish || !quote) return;
    this.spriteIcon.loadSpriteFrameAdaptDouble(fish.icon);
    this.labelName.text = fish.name;
    this.labelPrice.text = `${Math.round(quote.todayPrice)}块/kg`;
    const way = wayOf(quote.lastPrice, quote.todayPrice);
    this.spriteWay.node.active = way !== 0;
    // For 0 this picks the down picture, which stays unseen because the node was switched off just
    // above.
    this.spriteWay.frame = `2d/ui/shop/${way > 0 ? 'up' : 'down'}-round`;
  }
}
