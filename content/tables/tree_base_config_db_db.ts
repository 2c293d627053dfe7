/*
 * Holds the one row of number settings for the trees.
 */
import { table } from '../schema/table';

export default table('tree_base_config_db_db', [
  { id: 1, mushroomNum: [0, 2], dailyDropCount: 6, baseRatio: 0.3, addRatio: 0.2 },
]);
