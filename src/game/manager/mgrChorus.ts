/** The choir. It does not sing yet. */
export class mgrChorus {
  static onLoad(): void {}
}
