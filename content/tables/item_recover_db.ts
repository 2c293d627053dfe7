import { table } from '../schema/table';

const daily = {
  mode: 2 as const,
  maxAmount: 3,
  maxAmountRefItemId: 0,
  recoverTime: 0,
  recoverAmount: 3,
  recoverCopValue: '',
};

export default table('item_recover_db', [
  { id: 4, mode: 1, maxAmount: 100, maxAmountRefItemId: 5, recoverTime: 300, recoverAmount: 1, recoverCopValue: '' },
  { id: 9, ...daily },
  { id: 10, ...daily },
  { id: 13, ...daily, maxAmount: 6, recoverAmount: 6 },
  {
    id: 14,
    mode: 1,
    maxAmount: 1,
    maxAmountRefItemId: 0,
    recoverTime: 3 * 86400,
    recoverAmount: 1,
    recoverCopValue: '',
  },
]);
