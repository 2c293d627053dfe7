/*
 * Gathers the path point ids and the residents' tags; the Set drops ids that occur in more than
 * one list.
 */
import { RESIDENTS } from '../cast';
import { PATH_POINT_IDS, ROUND_POINT_IDS } from '../schema/ids';
import { table } from '../schema/table';

export default table(
  'path_point_db',
  [...new Set([...PATH_POINT_IDS, ...ROUND_POINT_IDS, ...RESIDENTS.map(({ tag }) => tag)])].map((id) => ({
    id,
    desc: '',
  })),
);
