import type { Spec } from '../../../engine';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import { OverlayPool } from './OverlayPool';

export interface Shown<E> {
  element: E;
  parent: Actor;
  offsetX: number;
  offsetY: number;
}

/** One kind of thing that is drawn over actors and goes along with them, at most one for each. */
export class ActorOverlay<E extends { root: LogicNode }, S extends Shown<E> = Shown<E>> {
  /** by creation number */
  protected readonly shown = new Map<number, S>();
  protected readonly pool: OverlayPool<E>;

  constructor(tree: LogicNode, template: Spec | null, bind: (root: LogicNode) => E) {
    this.pool = new OverlayPool(tree, template, bind);
  }

  /** makes one beforehand, so that showing it costs nothing */
  prepare(): void {
    this.pool.prepare();
  }

  hide(actor: Actor): void {
    const record = this.shown.get(actor.uuid);
    if (!record) return;
    this.shown.delete(actor.uuid);
    this.pool.put(record.element);
  }

  get isEmpty(): boolean {
    return this.shown.size === 0;
  }

  isShown(actor: Actor): boolean {
    return this.shown.has(actor.uuid);
  }

  hideAll(): void {
    for (const { parent } of [...this.shown.values()]) this.hide(parent);
  }

  place(): void {
    for (const { element, parent, offsetX, offsetY } of this.shown.values()) {
      if (parent.destroyed) this.hide(parent);
      element.root.x = parent.x + offsetX;
      element.root.y = parent.y + offsetY;
    }
  }
}
