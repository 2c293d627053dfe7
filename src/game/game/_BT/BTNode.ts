import type { BTPrecondition } from './BTPrecondition';
import type { Database } from './Database';

export enum BTResult {
  Ended = 1,
  Running = 2,
}

export type BTList = (BTNode | BTList)[];

/**
 * A node passes or fails its evaluation; only one that passed is ticked. There is no failure result. Evaluating and
 * ticking allocate nothing: hundreds of actors do it every frame.
 */
export class BTNode {
  database!: Database;
  children: BTNode[] = [];
  activated = false;

  constructor(public precondition: BTPrecondition | null = null) {}

  dispose(): void {}

  /** Once only: children added later never run. */
  activate(database: Database): void {
    if (this.activated) return;
    this.database = database;
    if (this.precondition) this.precondition.database = database;
    for (const child of this.children) child.activate(database);
    this.activated = true;
  }

  evaluate(): boolean {
    return this.activated && (!this.precondition || this.precondition.check()) && this.doEvaluate();
  }

  doEvaluate(): boolean {
    return true;
  }

  tick(_dt: number): BTResult {
    return BTResult.Ended;
  }

  clear(): void {}

  addChild(node: BTNode): this {
    this.children.push(node);
    return this;
  }

  removeChild(node: BTNode): this {
    const index = this.children.indexOf(node);
    if (index >= 0) this.children.splice(index, 1);
    return this;
  }

  /** A list behind a node holds that node's children: [A, [B, C], D]. */
  setTree(list: BTList): void {
    for (let i = 0; i < list.length; i++) {
      const node = list[i] as BTNode;
      const next = list[i + 1];
      this.addChild(node);
      if (Array.isArray(next)) {
        node.setTree(next);
        i++;
      }
    }
  }
}
