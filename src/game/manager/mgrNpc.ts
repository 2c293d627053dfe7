import { cfg } from '../../cfg';
import { Condition } from './Condition';

/** What the story characters think of the player. Nobody knows anybody yet. */
export class mgrNpc {
  static onLoad(): void {}
  static getNpcIdByNpcTag(npcTag: string): number | undefined {
    return Object.values(cfg.get_plot_npc_db_map()).find((row) => row.npcTag === npcTag)?.id;
  }
  /** the path point at which a task needs the character now */
  static getNpcTaskPos(npcId: number): string | undefined {
    return Object.values(cfg.get_npc_task_pos_db_map()).find(
      (row) => row.npcId === npcId && Condition.tryAnalysisCondition(row.condition),
    )?.pathPoint;
  }
  static addFavorability(_npcId: number, _amount: number): void {}
  static getFavorability(_npcId: number): number {
    return 0;
  }
}
