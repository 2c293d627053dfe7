/*
 * Holds the one settings row for quarrels, with a countdown of 120.
 */
import { table } from '../schema/table';

export default table('quarrel_base_config_db', [{ id: 1, countDownDuration: 120 }]);
