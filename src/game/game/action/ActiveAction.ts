/*
 * Sets the actor's `active` flag on entering; `execute` has nothing to wait for and ends at once.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Switches its actor on. */
export class ActiveAction extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }
  override enter(): void {
    this.actor.active = true;
  }
  override execute(): BTResult {
    return BTResult.Ended;
  }
}
