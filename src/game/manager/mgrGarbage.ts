/** Something that lies in the street. */
export interface GarbageInfo {
  uuid: number;
  x: number;
  y: number;
  itemId: number;
  amount: number;
}

/** Things to pick up from the street. None lie there yet. */
export class mgrGarbage {
  static onLoad(): void {}
  /** by their number */
  static garbages: Record<number, GarbageInfo> = {};

  static clearOverdue(): void {}
  static clearTemp(): void {}
  /** returns its number */
  static addGarbage(
    _x: number,
    _y: number,
    _itemId: number,
    _amount: number,
    _qualityGuaranteeHour = -1,
    _disappearDayIndex = 0,
    _bTemp = false,
  ): number | undefined {
    return undefined;
  }
  static collect(_uuid: number): void {}
  static getGarbageInfo(uuid: number): GarbageInfo | undefined {
    return this.garbages[uuid];
  }
  /** how many lie there */
  static getGarbageAmount(): number {
    return Object.keys(this.garbages).length;
  }
}
