import { Manager } from '../../zbframework/manager/Manager';
import { getShopIdByPayId } from './shopGoods';

/** The item shop. It has nothing to offer yet. */
export class mgrShop extends Manager {
  /** goods that a payment code buys */
  static getShopIdByPayId = getShopIdByPayId;

  static canSupplyItem(_itemId: number): boolean {
    return false;
  }
}
