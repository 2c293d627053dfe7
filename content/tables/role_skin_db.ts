/*
 * Numbers the three skins that a figure can wear by name.
 */
import { table } from '../schema/table';

export default table('role_skin_db', [
  { id: 1, skinName: 'normal' },
  { id: 2, skinName: 'normal2' },
  { id: 3, skinName: 'normal3' },
]);
