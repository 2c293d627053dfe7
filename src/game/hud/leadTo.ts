import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { type Goal, isNearby, meetingPoint } from '../manager/meetingPoint';
import { mgrGame } from '../manager/mgrGame';
import { walkTo } from '../manager/walkTo';

const THERE = 60;

/**
 * Sends the figure to somebody or something, wherever that is at this hour. Whoever is there already begins what they
 * came for.
 */
export function leadTo(to: string | Goal): void {
  const goal = typeof to === 'string' ? meetingPoint(to) : to;
  if (isNearby(goal) && live.world?.tapTitleOf(goal)) return;
  const { x, y } = mgrGame.getRolePos();
  if (Math.hypot(x - goal.x, y - goal.y) < THERE) mgrTip.showMsgTip('就在你身边！');
  else walkTo(goal);
}
