/** Trees to shake. They bear nothing yet. */
export class mgrTrees {
  static onLoad(): void {}
  static generateDailyTreeInfos(): void {}
}
