/*
 * Turns each price step into a row, with the hit count written beside every weight and prize.
 */
import { table } from '../schema/table';

/** Price of a draw, then chances and prizes for 0 to 5 hits. */
const steps: [cost: number, weights: number[], prizes: number[]][] = [
  [0, [1, 5, 10, 50, 30, 1], [0, 1, 100, 1000, 5000, 20000]],
  [1000, [1, 1, 70, 20, 5, 1], [0, 5, 500, 5000, 15000, 50000]],
  [10000, [1, 1, 3, 80, 10, 1], [0, 10, 1000, 10000, 50000, 200000]],
  [100000, [0, 1, 40, 100, 5, 1], [0, 100, 10000, 100000, 500000, 2000000]],
  [1000000, [0, 1, 30, 100, 5, 1], [0, 1000, 100000, 1000000, 5000000, 10000000]],
  [10000000, [0, 1, 30, 100, 5, 1], [0, 10000, 1000000, 10000000, 50000000, 100000000]],
];

/**
 * The position in steps is the id, starting at 0, so the order matters. Row 1 costs 1000, and its
 * two hits become [2, 70] in weightInfo and [2, 500] in bonus.
 */
export default table(
  'lottery4_reward_weight_db',
  steps.map(([multipleCost, weights, prizes], id) => ({
    id,
    multipleCost,
    weightInfo: weights.map((weight, hits) => [hits, weight]),
    bonus: prizes.map((prize, hits) => [hits, prize]),
  })),
);
