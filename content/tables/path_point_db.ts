import { PATH_POINT_IDS, ROUND_POINT_IDS } from '../schema/ids';
import { table } from '../schema/table';

export default table(
  'path_point_db',
  [...PATH_POINT_IDS, ...ROUND_POINT_IDS].map((id) => ({ id, desc: '' })),
);
