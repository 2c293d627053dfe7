/*
 * Generates four faces, whose attachment names end in their id.
 */
import { table } from '../schema/table';

export default table(
  'role_face_db',
  [1, 2, 3, 4].map((id) => ({ id, attachment: `wuguan${id}` })),
);
