/*
 * Gives running a play ratio of 0.5 and walking 1.
 */
import { table } from '../schema/table';

export default table('role_move_anim_db', [
  { id: 'run', playRatioEverHundred: 0.5 },
  { id: 'walk', playRatioEverHundred: 1 },
]);
