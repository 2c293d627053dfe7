/*
 * A single row of settings for checking packages, with pay and fine.
 */
import { table } from '../schema/table';

export default table('package_check_base_config_db', [
  { id: 1, originPackageNum: [18, 24], canWorkTime: [6, 20], perPackagePrice: 15, wrongFine: 3 },
]);
