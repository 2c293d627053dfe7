import { cfg } from '../../cfg';
import { mgrNpc } from '../manager/mgrNpc';
import { walkTo } from '../manager/walkTo';

/** Sends the figure to a place of a task; when it is somebody's, to where they are at this hour. */
export function leadTo(pathPoint: string): void {
  const person = Object.values(cfg.get_plot_npc_db_map()).find(({ npcTag }) => npcTag === pathPoint);
  walkTo((person && mgrNpc.getNpcTaskPos(person.id)) ?? pathPoint);
}
