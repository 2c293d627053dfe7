import { cfg } from '../../cfg';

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
  static addFavorability(_npcId: number, _amount: number): void {}
}
