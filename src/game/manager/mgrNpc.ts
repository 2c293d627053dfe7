import { cfg } from '../../cfg';
import { Condition } from './Condition';

/** What the story characters think of the player. Nobody knows anybody yet. */
export class mgrNpc {
  static getNpcIdByNpcTag(npcTag: string): number | undefined {
    let found: number | undefined;
    cfg.forDb_plot_npc_db((_id, row) => {
      if (row.npcTag === npcTag) found = row.id;
      return found !== undefined;
    });
    return found;
  }
  /** the path point at which a task needs the character now */
  static getNpcTaskPos(npcId: number): string | undefined {
    let found: string | undefined;
    cfg.forDb_npc_task_pos_db((_id, row) => {
      if (row.npcId === npcId && Condition.tryAnalysisCondition(row.condition)) found = row.pathPoint;
      return found !== undefined;
    });
    return found;
  }
  static addFavorability(_npcId: number, _amount: number): void {}
  static getFavorability(_npcId: number): number {
    return 0;
  }
}
