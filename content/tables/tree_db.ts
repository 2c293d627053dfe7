/*
 * Gives each fruit tree of the streets a row with the same drops.
 */
import { FRUIT_TREES } from '../city/streets';
import type { TreeRow } from '../schema';
import { table } from '../schema/table';

const dropItems: TreeRow['dropItems'] = [
  [1, 30],
  [2, 20],
  [3, 12],
  [4, 8],
  [5, 10],
  [6, 6],
  [7, 5],
  [8, 6],
  [9, 4],
  [10, 3],
  [11, 4],
];

/**
 * Ids follow the order of FRUIT_TREES, and all rows share one dropItems array.
 */
export default table(
  'tree_db',
  FRUIT_TREES.map((_, i) => ({ id: i + 1, dropItems })),
);
