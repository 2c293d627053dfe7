/** The container auction. It has not opened yet. */
export class mgrContainerAuction {
  static onLoad(): void {}
  /** on a new day the containers may be exchanged again */
  static refreshCount(): void {}
}
