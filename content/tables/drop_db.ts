/*
 * Lists what may be dropped, each row holding weighted cells of item, least and greatest amount.
 */
import type { DropCell, DropRow } from '../schema';
import { table } from '../schema/table';

const cell = (itemId: number, least: number, greatest: number, weight: number, condition = ''): DropCell => [
  itemId,
  least,
  greatest,
  weight,
  condition,
];

/**
 * Several rows may share a dropId, as rows 1 and 2 do, while id is the row's own.
 */
function drop(
  id: number,
  dropId: number,
  noneRepeatMode: DropRow['noneRepeatMode'],
  dropAmount: number,
  cells: DropCell[],
  more: Partial<DropRow> = {},
): DropRow {
  // Cells turn into numbered fields, dropItem0, dropItem1 and so on, in the order given. Since
  // more is spread last, it replaces defaults: row 2 gets a probability of 30 instead of 100.
  const items = Object.fromEntries(cells.map((one, index) => [`dropItem${index}`, one]));
  return { id, dropId, condition: '', dropProbability: 100, noneRepeatMode, dropAmount, ...items, ...more };
}

export default table('drop_db', [
  // a present from the neighbours
  drop(1, 1, 'N', 1, [cell(1001, 1, 3, 30), cell(1004, 1, 2, 30), cell(1022, 1, 5, 25), cell(1048, 1, 3, 15)]),
  drop(2, 1, 'N', 1, [cell(2, 10, 40, 100)], { dropProbability: 30 }),
  // things that nobody needs twice
  drop(3, 2, 'G', 1, [cell(109, 1, 1, 40), cell(9601, 1, 1, 30), cell(9602, 1, 1, 20), cell(9508, 1, 1, 10)]),
  // each face once
  drop(
    4,
    3,
    'L',
    1,
    [9701, 9702, 9703, 9704].map((id) => cell(id, 1, 1, 25)),
  ),
  // what the river leaves behind after rain
  drop(5, 4, 'N', 2, [cell(104, 1, 3, 50), cell(1136, 1, 1, 20), cell(3006, 1, 1, 10, 'isRain==1')]),
]);
