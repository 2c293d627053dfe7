/** Trees to shake. They bear nothing yet. */
export class mgrTrees {
  static onLoad(): void {}
  static generateDailyTreeInfos(): void {}
  /** notes what a character has been given */
  static giftNpc(_npcId: number, _itemId: number, _amount: number): void {}
}
