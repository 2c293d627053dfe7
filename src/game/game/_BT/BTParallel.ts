/*
 * Ticks its children side by side and keeps the last result of each in `_results`, index for index
 * with `children`. A child that has ended rests until the whole round is over and the results are
 * reset.
 */
import { BTNode, BTResult } from './BTNode';
import type { BTPrecondition } from './BTPrecondition';

export enum ParallelFunction {
  And = 1,
  Or = 2,
}

/** Runs all children together until all (And) or one (Or) have ended. */
export class BTParallel extends BTNode {
  private readonly _results: BTResult[] = [];

  constructor(
    private readonly _func: ParallelFunction,
    precondition: BTPrecondition | null = null,
  ) {
    super(precondition);
  }

  override doEvaluate(): boolean {
    // One child that fails stops the whole group, even if that child has already ended in this
    // round.
    for (const child of this.children) if (!child.evaluate()) return false;
    return this.children.length > 0;
  }

  override tick(dt: number): BTResult {
    let ended = 0;
    for (let i = 0; i < this.children.length; i++) {
      if (this._results[i] === BTResult.Running) this._results[i] = this.children[i].tick(dt);
      if (this._results[i] === BTResult.Running) continue;
      if (this._func === ParallelFunction.Or) {
        // Siblings may still be running here, and later ones get no tick in this update. Their
        // `exit` comes from the parent, which clears a child that has ended.
        this.resetResults();
        return BTResult.Ended;
      }
      ended++;
    }
    if (ended < this.children.length) return BTResult.Running;
    this.resetResults();
    return BTResult.Ended;
  }

  override clear(): void {
    this.resetResults();
    for (const child of this.children) child.clear();
  }

  override addChild(node: BTNode): this {
    // The slot has to start as Running: `tick` would take an empty one for a child that has ended.
    this._results.push(BTResult.Running);
    return super.addChild(node);
  }

  override removeChild(node: BTNode): this {
    const index = this.children.indexOf(node);
    if (index >= 0) this._results.splice(index, 1);
    return super.removeChild(node);
  }

  private resetResults(): void {
    this._results.fill(BTResult.Running);
  }
}
