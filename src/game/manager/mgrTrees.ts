/** Trees to shake. They bear nothing yet. */
export class mgrTrees {
  static generateDailyTreeInfos(): void {}
}
