/*
 * Keeps its place in `_activeChild` and `_activeIndex` between ticks. Evaluation asks the current
 * child alone, or the first one when idle, so a later child's precondition matters when its turn
 * comes. If it fails then, the sequence goes idle and begins again from the first.
 */
import { BTNode, BTResult } from './BTNode';

/** Runs its children one after the other, at most one step further per tick. */
export class BTSequence extends BTNode {
  private _activeChild: BTNode | null = null;
  private _activeIndex = -1;

  override doEvaluate(): boolean {
    if (!this._activeChild) return this.children.length > 0 && this.children[0].evaluate();
    if (this._activeChild.evaluate()) return true;
    this._activeChild.clear();
    this.goIdle();
    return false;
  }

  override tick(dt: number): BTResult {
    if (!this._activeChild) {
      this._activeIndex = 0;
      this._activeChild = this.children[0];
    }
    if (this._activeChild.tick(dt) === BTResult.Running) return BTResult.Running;
    this._activeChild.clear();
    this._activeIndex++;
    if (this._activeIndex >= this.children.length) {
      this.goIdle();
      return BTResult.Ended;
    }
    this._activeChild = this.children[this._activeIndex];
    // Still Running although a child has ended, because the next one has to be evaluated before
    // its first tick.
    return BTResult.Running;
  }

  override clear(): void {
    this.goIdle();
    for (const child of this.children) child.clear();
  }

  private goIdle(): void {
    this._activeChild = null;
    this._activeIndex = -1;
  }
}
