import type { Actor } from '../framework/Actor';
import { DelayAction } from './DelayAction';

/** Waits for as many seconds as stand under a key of the actor's blackboard. */
export class DelayActionWithKey extends DelayAction {
  constructor(
    private readonly actor: Actor,
    private readonly key: string,
  ) {
    super();
  }
  protected override drawDuration(): number {
    return this.actor.database.getData<number>(this.key) || 0;
  }
}
