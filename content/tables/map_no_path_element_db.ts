/*
 * The table has to exist, but it has no rows.
 */
import { table } from '../schema/table';

export default table('map_no_path_element_db', []);
