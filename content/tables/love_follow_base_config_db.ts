/*
 * A single row of settings that sets favority to 5.
 */
import { table } from '../schema/table';

export default table('love_follow_base_config_db', [{ id: 1, favority: 5 }]);
