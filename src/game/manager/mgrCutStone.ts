/** The stones on offer. The stall has none yet. */
export class mgrCutStone {
  static onLoad(): void {}
  /** brings new stones every day */
  static updateStoneInfo(): void {}
}
