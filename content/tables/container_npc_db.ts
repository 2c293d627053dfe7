import type { SpineId } from '../schema';
import { table } from '../schema/table';

/**
 * The numbers after each npc are ids from container_add_word_db, so they must stay between 1 and
 * 8.
 */
const bidders: [npcId: SpineId, ...addWordIds: number[]][] = [
  ['npc_31', 1, 6],
  ['npc_32', 2, 8],
  ['npc_36', 4, 1],
  ['npc_37', 3, 7],
  ['npc_14', 5, 2],
  ['npc_12', 6, 4],
];

export default table(
  'container_npc_db',
  bidders.map(([npcId, ...addWordIds], index) => ({ id: index + 1, npcId, addWordIds })),
);
