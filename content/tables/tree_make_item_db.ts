/*
 * Makes item 5022 from two of 5019 and one of 5021.
 */
import { table } from '../schema/table';

export default table('tree_make_item_db', [
  {
    id: 5022,
    partItems: [
      [5019, 2],
      [5021, 1],
    ],
    beMakeUnit: '朵',
    unit: '锅',
  },
]);
