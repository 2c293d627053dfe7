/*
 * Asks for the idle animation at every tick and never ends by itself; the tree has to leave it.
 */
import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Stands about. */
export class PlayIdleAction extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }
  override execute(dt: number): BTResult {
    this.actor.playIdleAnim(dt);
    return BTResult.Running;
  }
}
