/*
 * Makes one row for each animation id, which also serves as name and prefab file name.
 */
import { ANIM_NODE_IDS } from '../schema/ids';
import { table } from '../schema/table';

export default table(
  'anim_node_db',
  ANIM_NODE_IDS.map((id) => ({
    id,
    name: id,
    prefabFileName: `2d/anim_node/${id}`,
    clipName: '',
    scaleX: 1,
    scaleY: 1,
    _bDebugLoop: true,
  })),
);
