/*
 * Holds a single row that carries nothing but its id.
 */
import { table } from '../schema/table';

export default table('game_base_config_db', [{ id: 1 }]);
