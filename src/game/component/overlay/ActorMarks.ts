/*
 * Keeps at most one mark for each actor, drawn from the shared pool; placing, hiding and returning
 * marks is inherited from the base class.
 */
import type { Spec } from '../../../engine';
import type { LogicNode } from '../../game/_logicNodeTree/LogicNode';
import type { Actor } from '../../game/framework/Actor';
import { ActorOverlay } from './ActorOverlay';

/** The question marks over those for whom a task waits. */
export class ActorMarks extends ActorOverlay<{ root: LogicNode }> {
  constructor(tree: LogicNode, template: Spec | null) {
    super(tree, template, (root) => ({ root }));
  }

  show(actor: Actor, offsetX: number, offsetY: number): void {
    // A repeated call changes nothing, so new offsets take effect only after the mark has been
    // hidden.
    if (this.shown.has(actor.uuid)) return;
    const element = this.pool.take();
    element.root.layer = 0;
    this.shown.set(actor.uuid, { element, parent: actor, offsetX, offsetY });
  }
}
