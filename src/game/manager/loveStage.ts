import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';

/** what one of the lovers thinks and does at a stage of the acquaintance */
export function loveStage(npcId: number, stage: number | undefined): Tables['love_npc_stage_db'] | undefined {
  return Object.values(cfg.get_love_npc_stage_db_map()).find((row) => row.npcId === npcId && row.stage === stage);
}
