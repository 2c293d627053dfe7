/*
 * Generates three task types, each with the background of its number.
 */
import { table } from '../schema/table';

export default table(
  'task_type_db',
  [1, 2, 3].map((id) => ({ id, taskBg: `2d/ui/task/bg${id}` })),
);
