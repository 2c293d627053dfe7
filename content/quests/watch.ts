import type { BaseTaskRow, TaskSymbol } from '../schema';

/** A base task: counts one kind of report, until the number is right. */
export function watch(
  id: number,
  exeMsg: string,
  symbol: TaskSymbol,
  exeValue: number,
  more: Partial<BaseTaskRow> = {},
): BaseTaskRow {
  return {
    id,
    exeMsg,
    param: '',
    symbol,
    exeValue,
    bDefaultUnlcok: false,
    addCoin: 0,
    itemStatisId: 0,
    desc: '',
    ...more,
  };
}
