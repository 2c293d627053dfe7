import { BTAction, BTResult } from '../_BT';
import type { Actor } from '../framework/Actor';

/** Takes its actor out of the city for good. */
export class DestorySelfAction extends BTAction {
  constructor(private readonly actor: Actor) {
    super();
  }
  override enter(): void {
    this.actor.destory();
  }
  override execute(): BTResult {
    return BTResult.Ended;
  }
}
