import { Manager } from '../../zbframework/manager/Manager';

/** The item shop. It has nothing to offer yet. */
export class mgrShop extends Manager {
  static canSupplyItem(_itemId: number): boolean {
    return false;
  }
}
