import { table } from '../schema/table';

/**
 * Both values are negative, one a share, the other an amount.
 */
export default table('fish_bait_db', [
  { id: 6011, buffType: 'PERCENT', buffParam: -0.5 },
  { id: 6012, buffType: 'ADD', buffParam: -2 },
]);
