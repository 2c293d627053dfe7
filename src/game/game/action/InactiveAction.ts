/*
 * Clears the actor's `active` flag on entering; `execute` has nothing to wait for and ends at
 * once.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Switches its actor off. */
export class InactiveAction extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }
  override enter(): void {
    this.actor.active = false;
  }
  override execute(): BTResult {
    return BTResult.Ended;
  }
}
