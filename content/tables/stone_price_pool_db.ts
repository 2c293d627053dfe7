/*
 * Sorts stones into four money bands that adjoin at whole numbers, dearer stones in higher bands.
 * In the first, stone 501 has 8 of 10 parts of the weight.
 */
import { table } from '../schema/table';

export default table('stone_price_pool_db', [
  {
    id: 1,
    moneyRange: [0, 2000],
    weights: [
      [501, 8],
      [502, 2],
    ],
  },
  {
    id: 2,
    moneyRange: [2001, 10000],
    weights: [
      [501, 4],
      [502, 5],
      [503, 3],
    ],
  },
  {
    id: 3,
    moneyRange: [10001, 1000000],
    weights: [
      [502, 3],
      [503, 5],
      [504, 3],
    ],
  },
  {
    id: 4,
    moneyRange: [1000001, 1e25],
    weights: [
      [503, 2],
      [504, 5],
      [505, 5],
    ],
  },
]);
