/** The item shop. It has nothing to offer yet. */
export class mgrShop {
  static canSupplyItem(_itemId: number): boolean {
    return false;
  }
}
