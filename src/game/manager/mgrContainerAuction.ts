/** The container auction. It has not opened yet. */
export class mgrContainerAuction {
  /** on a new day the containers may be exchanged again */
  static refreshCount(): void {}
}
