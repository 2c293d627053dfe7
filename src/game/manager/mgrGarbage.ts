/** Things to pick up from the street. None lie there yet. */
export class mgrGarbage {
  static clearOverdue(): void {}
  static clearTemp(): void {}
}
