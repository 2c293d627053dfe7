import { table } from '../schema/table';

/** The old tree in the park. */
export default table('tree_db', [
  {
    id: 1,
    dropItems: [
      [1, 30],
      [2, 20],
      [3, 12],
      [4, 8],
      [5, 10],
      [6, 6],
      [7, 5],
      [8, 6],
      [9, 4],
    ],
  },
]);
