/** Things to pick up from the street. None lie there yet. */
export class mgrGarbage {
  static clearOverdue(): void {}
  static clearTemp(): void {}
  /** how many lie there */
  static getGarbageAmount(): number {
    return 0;
  }
}
