/*
 * Flattens the catch lists of three pools into rows of pool, fish and weight. One fish may stand
 * in several pools with a different weight in each, so a row needs an id of its own.
 */
import type { FishPoolRow } from '../schema';
import { table } from '../schema/table';

/** What bites in the upper, middle and lower water: fish and weight. */
const pools: Record<number, [fishId: number, weight: number][]> = {
  1: [
    [6101, 40],
    [6102, 20],
    [6103, 18],
    [6104, 22],
    [6107, 5],
    [6112, 0.3],
    [104, 8],
    [3006, 12],
  ],
  2: [
    [6101, 30],
    [6102, 18],
    [6106, 18],
    [6108, 10],
    [6109, 14],
    [6113, 8],
    [6115, 12],
    [104, 6],
    [114, 6],
  ],
  3: [
    [6101, 10],
    [6105, 8],
    [6106, 16],
    [6108, 12],
    [6110, 16],
    [6111, 7],
    [6114, 2],
    [6115, 12],
    [114, 6],
    [115, 4],
  ],
};

const rows: FishPoolRow[] = [];
// Object.entries gives the keys as text, hence Number(poolId). The id is read before the push and
// runs on across pools: 1 to 8, 9 to 17, 18 to 27.
for (const [poolId, fishes] of Object.entries(pools))
  for (const [fishId, weight] of fishes) rows.push({ id: rows.length + 1, poolId: Number(poolId), fishId, weight });

export default table('fish_random_pool_db', rows);
