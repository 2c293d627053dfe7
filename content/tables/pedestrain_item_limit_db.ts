/*
 * Covers every item that the walkers' lists in pedestrain_db can drop; a new item there belongs
 * here too.
 */
import { table } from '../schema/table';

export default table('pedestrain_item_limit_db', [
  { id: 101, limitNum: 6 },
  { id: 102, limitNum: 6 },
  { id: 103, limitNum: 4 },
  { id: 104, limitNum: 6 },
  { id: 113, limitNum: 1 },
  { id: 117, limitNum: 1 },
  { id: 118, limitNum: 1 },
  { id: 2100, limitNum: 1 },
  { id: 2101, limitNum: 1 },
  { id: 2102, limitNum: 1 },
]);
