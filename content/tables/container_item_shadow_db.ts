import { table } from '../schema/table';
import boxes from './container_blind_box_db';

const inside = Object.values(boxes).flatMap(({ itemWeight, rareItemWeight }) => [...itemWeight, ...rareItemWeight]);
const ids = [...new Set(inside.map(([itemId]) => itemId))].sort((one, other) => one - other);

export default table(
  'container_item_shadow_db',
  ids.map((id) => ({ id, shadow: `2d/ui/container/shadow${id}` })),
);
