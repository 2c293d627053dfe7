import { DOORS } from '../city/doors';
import { table } from '../schema/table';

/**
 * Takes only these four fields from each door.
 */
export default table(
  'currency_loading_db',
  DOORS.map(({ id, name, pathPoint, words }) => ({ id, name, pathPoint, words })),
);
