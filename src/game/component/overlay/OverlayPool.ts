import { instantiate, type Spec } from '../../../engine';
import { LogicNode } from '../../game/_logicNodeTree/LogicNode';

/** Copies of one template in the overlay tree. They are hidden and shown again, first in, first out, never destroyed. */
export class OverlayPool<T extends { root: LogicNode }> {
  private readonly idle: T[] = [];

  constructor(
    private readonly tree: LogicNode,
    private readonly template: Spec | null,
    /** finds the parts of a new copy */
    private readonly bind: (root: LogicNode) => T,
  ) {}

  get size(): number {
    return this.idle.length;
  }

  /** makes one more, ready to be shown */
  prepare(): void {
    this.put(this.make());
  }

  take(): T {
    const element = this.idle.shift() ?? this.make();
    element.root.active = true;
    return element;
  }

  put(element: T): void {
    element.root.active = false;
    this.idle.push(element);
  }

  private make(): T {
    return this.bind(addCopy(this.tree, this.template));
  }
}

/** Lays a copy of a template into the overlay tree. */
export function addCopy(tree: LogicNode, template: Spec | null): LogicNode {
  return new LogicNode(instantiate(template ?? { type: 'node', props: {}, children: [] }), tree.realNode, tree);
}
