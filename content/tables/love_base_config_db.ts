/*
 * A single row of settings that sets loveEventCd to 1.
 */
import { table } from '../schema/table';

export default table('love_base_config_db', [{ id: 1, loveEventCd: 1 }]);
