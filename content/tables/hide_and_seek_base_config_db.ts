/*
 * A single row of settings, with gameDuration 150 and favority 6.
 */
import { table } from '../schema/table';

export default table('hide_and_seek_base_config_db', [{ id: 1, gameDuration: 150, favority: 6 }]);
