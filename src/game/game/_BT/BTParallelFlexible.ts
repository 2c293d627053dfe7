/*
 * Evaluates its children one by one, notes in `_activeList` which of them passed, and ticks just
 * those. It passes as long as one child does, and a child left out is not cleared, so it keeps its
 * state.
 */
import { BTNode, BTResult } from './BTNode';

/** Runs every child that passes; one that doesn't only pauses and goes on later where it was. */
export class BTParallelFlexible extends BTNode {
  private readonly _activeList: boolean[] = [];

  override doEvaluate(): boolean {
    let any = false;
    for (let i = 0; i < this.children.length; i++) {
      const passes = this.children[i].evaluate();
      this._activeList[i] = passes;
      if (passes) any = true;
    }
    return any;
  }

  override tick(dt: number): BTResult {
    let running = false;
    for (let i = 0; i < this.children.length; i++) {
      // Results are not kept between ticks. An action that ends while a sibling runs on is entered
      // again at the next update if it still passes.
      if (this._activeList[i] && this.children[i].tick(dt) === BTResult.Running) running = true;
    }
    return running ? BTResult.Running : BTResult.Ended;
  }

  override clear(): void {
    for (const child of this.children) child.clear();
  }

  override addChild(node: BTNode): this {
    this._activeList.push(false);
    return super.addChild(node);
  }

  override removeChild(node: BTNode): this {
    const index = this.children.indexOf(node);
    if (index >= 0) this._activeList.splice(index, 1);
    return super.removeChild(node);
  }
}
