/*
 * Two groups of weighted rewards. The weights of each group add up to 100, so 60 reads as 60
 * percent.
 */
import { table } from '../schema/table';

export default table('inertial_click_reward_pool', [
  { id: 1, group: 1, weight: 60, itemId: 2, amount: 50 },
  { id: 2, group: 1, weight: 30, itemId: 2, amount: 120 },
  { id: 3, group: 1, weight: 10, itemId: 12, amount: 1 },
  { id: 4, group: 2, weight: 50, itemId: 1042, amount: 1 },
  { id: 5, group: 2, weight: 50, itemId: 6011, amount: 3 },
]);
