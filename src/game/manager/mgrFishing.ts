/** Fish, their prices and the places where they bite. There are none yet. */
export class mgrFishing {
  static onLoad(): void {}
}
