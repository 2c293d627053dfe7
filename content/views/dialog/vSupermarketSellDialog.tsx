/*
 * Gives SellScreen the look and names of the supermarket's buying-back counter.
 */
import { SellScreen } from '../kit';

export default (
  <SellScreen look="green" title="回收柜台" icon="2d/ui/shop/icon-balance" owner="npc_03" rest="cushion" tray="wood" />
);
