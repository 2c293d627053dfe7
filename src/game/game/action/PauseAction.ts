import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Waits until something stands under a key of the actor's blackboard; without a key for ever. */
export class PauseAction extends BTAction {
  constructor(
    private readonly actor: Actor,
    private readonly key?: string,
  ) {
    super();
  }
  override execute(): BTResult {
    return this.key && this.actor.database.getData(this.key) ? BTResult.Ended : BTResult.Running;
  }
}
