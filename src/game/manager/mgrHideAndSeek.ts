/** Hide-and-seek. Nobody plays it yet. */
export class mgrHideAndSeek {
  static isInHideGame(): boolean {
    return false;
  }
}
