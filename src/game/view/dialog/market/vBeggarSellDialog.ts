/*
 * Turns the selling dialog it extends into one for another buyer: the overrides swap the price
 * table, the words spoken, the layout and the list of items, while the rest stays with the parent
 * class.
 */
import { mgrSuperMarket } from '../../../manager/mgrSuperMarket';
import { vSupermarketSellDialog } from './vSupermarketSellDialog';

/** Somebody who sits by the road buys what others throw away. */
export class vBeggarSellDialog extends vSupermarketSellDialog {
  protected override readonly buyer = 'beggar_sell_db';
  protected override readonly greeting = '瓶子、纸杯，我都收。';
  protected override readonly reactions: [number, string, string][] = [
    [2, 'happy', '好东西！这年头谁还扔这个。'],
    [0, 'talk', '给我吧，总有用处。'],
  ];

  override _getResourceName(): string {
    return 'dialog/vBeggarSellDialog';
  }

  protected override getSellItemIds(): number[] {
    return mgrSuperMarket.getBeggarSellItemIds();
  }
}
