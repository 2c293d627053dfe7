import { table } from '../schema/table';

/** Little tunes, each a piece of the city's songs. */
const tunes: [type: 1 | 2, notes: number[]][] = [
  [1, [1, 3, 4, 3]],
  [1, [5, 4, 3, 1]],
  [1, [3, 4, 5, 6, 5]],
  [1, [7, 6, 5, 4, 5]],
  [1, [1, 3, 4, 6, 4, 3]],
  [2, [3, 5, 4, 3]],
  [2, [6, 5, 4, 5, 6]],
  [2, [1, 4, 3, 5, 4]],
  [2, [7, 6, 7, 5, 6, 4]],
];

export default table(
  'chorus_stage_db',
  tunes.map(([type, notes], index) => ({
    id: index + 1,
    type,
    countDown: notes.length * 2 + 4,
    notes,
    sucNum: notes.length - 1,
  })),
);
