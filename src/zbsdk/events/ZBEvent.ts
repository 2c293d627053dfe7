/** One dispatched command on its way past its listeners. */
export class ZBEvent {
  /** a plain field: a listener may take its own stop back before it returns */
  bPropagationStoped = false;
  returnValue: any = null;

  constructor(
    readonly type: string,
    readonly data: any,
  ) {}

  stopImmediatePropagation(): void {
    this.bPropagationStoped = true;
  }

  isPropagationStoped(): boolean {
    return this.bPropagationStoped;
  }

  /** Leaves an answer, and ends the walk unless later listeners shall add to it. Null is no answer. */
  setReturnValue(value: any, bKeepPropagating = false): void {
    if (value === null || value === undefined) return;
    this.returnValue = value;
    if (!bKeepPropagating) this.stopImmediatePropagation();
  }

  /** Answers together with the other listeners: their lists become one. */
  addToList(entries: unknown[]): void {
    this.setReturnValue([...(this.returnValue ?? []), ...entries], true);
  }

  getReturnValue(): any {
    return this.returnValue;
  }
}
