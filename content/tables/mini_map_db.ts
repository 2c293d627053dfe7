/*
 * One row without a condition names the left and right map pictures.
 */
import { table } from '../schema/table';

export default table('mini_map_db', [
  { id: 1, Condition: '', mapUrlLeft: '2d/ui/smallDialog/bg1', mapUrlRight: '2d/ui/smallDialog/bg2' },
]);
