/** Small events that surprise. There are none yet. */
export class mgrSpecialEvent {
  static onLoad(): void {}
}
