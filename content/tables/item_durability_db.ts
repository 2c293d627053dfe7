/*
 * Gives three items their durability, from 300 down to 30.
 */
import { table } from '../schema/table';

export default table('item_durability_db', [
  { id: 6001, durability: 300 },
  { id: 6002, durability: 120 },
  { id: 6003, durability: 30 },
]);
