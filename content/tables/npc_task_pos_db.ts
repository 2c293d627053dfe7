/*
 * Flattens the day plans of the residents into numbered rows; a resident without a plan adds none.
 */
import { RESIDENTS } from '../cast';
import { table } from '../schema/table';

const days = RESIDENTS.flatMap(({ id, day = [] }) =>
  day.map(([condition, pathPoint]) => ({ npcId: id, condition, pathPoint })),
);

export default table(
  'npc_task_pos_db',
  days.map((row, index) => ({ id: index + 1, ...row })),
);
