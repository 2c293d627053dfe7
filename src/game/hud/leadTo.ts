import { mgrNpc } from '../manager/mgrNpc';
import { walkTo } from '../manager/walkTo';

/** Sends the figure to a place of a task; when it is somebody's, to where they are at this hour. */
export function leadTo(pathPoint: string): void {
  const npcId = mgrNpc.getNpcIdByNpcTag(pathPoint);
  walkTo((npcId && mgrNpc.getNpcTaskPos(npcId)) || pathPoint);
}
