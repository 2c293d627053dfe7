import { table } from '../schema/table';

/**
 * A single row: 8 for tunes of type 1, 12 for type 2.
 */
export default table('chorus_config_db', [{ id: 1, type1Score: 8, type2Score: 12 }]);
