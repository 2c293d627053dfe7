import { table } from '../schema/table';
import boxes from './container_blind_box_db';

const inside = Object.values(boxes).flatMap(({ itemWeight, rareItemWeight }) => [...itemWeight, ...rareItemWeight]);
const ids = [...new Set(inside.map(([itemId]) => itemId))].sort((one, other) => one - other);

const PAIRS_END = 3020;
/** antiques that pass for a bowl, a watch or a box */
const ALIKE: Record<number, number> = { 3051: 3011, 3052: 3017, 3054: 3053, 3055: 3017, 3056: 3007 };

/** Treasure and trinket stand beside each other in the numbers, and in the dark nobody tells them apart. */
const outlineOf = (id: number) => ALIKE[id] ?? (id <= PAIRS_END && id % 2 === 0 ? id - 1 : id);

export default table(
  'container_item_shadow_db',
  ids.map((id) => ({ id, shadow: `2d/ui/container/shadow${outlineOf(id)}` })),
);
