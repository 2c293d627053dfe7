/*
 * Chooses a child during evaluation and leaves it in `_activeChild` for the `tick` that follows,
 * so a tick without a passed evaluation has nothing to run.
 */
import { BTNode, BTResult } from './BTNode';

/** Runs the first child that passes; an earlier one takes over as soon as it may. */
export class BTPrioritySelector extends BTNode {
  private _activeChild: BTNode | null = null;

  override doEvaluate(): boolean {
    for (const child of this.children) {
      if (!child.evaluate()) continue;
      // Clearing here, before any tick, lets the old child exit before the new one enters.
      if (this._activeChild && this._activeChild !== child) this._activeChild.clear();
      this._activeChild = child;
      return true;
    }
    this.clear();
    return false;
  }

  override tick(dt: number): BTResult {
    const child = this._activeChild;
    if (!child) return BTResult.Ended;
    const result = child.tick(dt);
    if (result !== BTResult.Running) {
      // An ended `Or` parallel may still hold running children; this makes them exit.
      child.clear();
      this._activeChild = null;
    }
    return result;
  }

  override clear(): void {
    this._activeChild?.clear();
    this._activeChild = null;
  }
}
