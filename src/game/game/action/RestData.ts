/*
 * Stores a fixed value under a fixed key on entering and ends at once; the value stays after the
 * action is left. The same object is written at every run, not a copy.
 */
import { BTAction, type BTPrecondition, BTResult } from '../_BT';

/** Writes a value on the blackboard. */
export class RestData extends BTAction {
  constructor(
    private readonly dataToReset: string,
    private readonly defaultData: unknown,
    precondition: BTPrecondition | null = null,
  ) {
    super();
    this.precondition = precondition;
  }
  override enter(): void {
    this.database.setData(this.dataToReset, this.defaultData);
  }
  override execute(): BTResult {
    return BTResult.Ended;
  }
}
