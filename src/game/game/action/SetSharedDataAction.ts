import { BTAction, BTResult } from '../_BT';
import { Actor } from '../framework/Actor';

/** Holds a value on the blackboard that all actors share. */
export class SetSharedDataAction extends BTAction {
  constructor(
    private readonly key: string,
    private readonly value: unknown,
  ) {
    super();
  }
  override execute(): BTResult {
    Actor.sharedDataBase?.setData(this.key, this.value);
    return BTResult.Running;
  }
  override exit(): void {
    Actor.sharedDataBase?.setData(this.key, null);
  }
}
