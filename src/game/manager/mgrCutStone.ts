/** The stones on offer. The stall has none yet. */
export class mgrCutStone {
  /** brings new stones every day */
  static updateStoneInfo(): void {}
}
