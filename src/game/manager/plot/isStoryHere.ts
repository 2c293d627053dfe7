import { isNearby } from '../meetingPoint';
import { mgrNpc } from '../mgrNpc';
import { mgrPlot } from './mgrPlot';
import { whereTo } from './whereTo';

/** Somebody beside the player has to go on with the main story. */
export function isStoryHere(): boolean {
  return mgrPlot.getAllNeedShowTaskIds().some(({ curTaskId }) => {
    const goal = mgrPlot.isMainLine(curTaskId) ? whereTo(curTaskId) : undefined;
    return !!goal && !!mgrNpc.getNpcIdByNpcTag(goal.who) && isNearby(goal);
  });
}
