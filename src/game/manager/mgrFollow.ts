/** Walks together. Nobody goes for one yet. */
export class mgrFollow {
  static isInFollow(): boolean {
    return false;
  }
}
