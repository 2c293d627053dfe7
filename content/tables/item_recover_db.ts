/*
 * Sets how items come back, by a shared daily pattern or after a number of days.
 */
import { table } from '../schema/table';

/**
 * recoverAmount equals maxAmount here, so whoever overrides one has to override both, as item 13
 * does.
 */
const daily = {
  mode: 2 as const,
  maxAmount: 3,
  maxAmountRefItemId: 0,
  recoverTime: 0,
  recoverAmount: 3,
  recoverCopValue: '',
};

/** comes back after so many days */
const oneAfter = (id: number, days: number) => ({
  id,
  mode: 1 as const,
  maxAmount: 1,
  maxAmountRefItemId: 0,
  recoverTime: days * 86400,
  recoverAmount: 1,
  recoverCopValue: '',
});

/**
 * Times are in seconds: seven days make 604800.
 */
export default table('item_recover_db', [
  { id: 4, mode: 1, maxAmount: 100, maxAmountRefItemId: 5, recoverTime: 300, recoverAmount: 1, recoverCopValue: '' },
  { id: 9, ...daily },
  { id: 10, ...daily },
  { id: 13, ...daily, maxAmount: 6, recoverAmount: 6 },
  oneAfter(14, 7),
  oneAfter(15, 30),
  oneAfter(16, 7),
]);
