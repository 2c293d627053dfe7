/** The supermarket. It has nothing on its shelves yet. */
export class mgrSuperMarket {
  static onLoad(): void {}
}
