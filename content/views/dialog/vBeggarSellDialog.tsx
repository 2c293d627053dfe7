/*
 * Configures the shared SellScreen for selling to npc_13.
 */
import { SellScreen } from '../kit';

export default (
  <SellScreen look="brown" title="老七收旧货" icon="2d/ui/shop/icon-bowl" owner="npc_13" rest="bowl" tray="card" />
);
