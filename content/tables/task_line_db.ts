import { table } from '../schema/table';

/** Main line, romance, side line. */
export default table('task_line_db', [
  { id: 1, taskType: 1 },
  { id: 2, taskType: 2 },
  { id: 3, taskType: 3 },
]);
