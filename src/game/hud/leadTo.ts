import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { type Goal, meetingPoint } from '../manager/meetingPoint';
import { mgrGame } from '../manager/mgrGame';
import { walkTo } from '../manager/walkTo';

/** who is so near and shows a title can be talked to */
const NEAR = 160;
const THERE = 60;

/**
 * Sends the figure to somebody or something, wherever that is at this hour. Whoever is there already begins what they
 * came for.
 */
export function leadTo(to: string | Goal): void {
  const goal = typeof to === 'string' ? meetingPoint(to) : to;
  const { x, y } = mgrGame.getRolePos();
  const distance = Math.hypot(x - goal.x, y - goal.y);
  if (distance < NEAR && live.world?.tapTitleOf(goal)) return;
  if (distance < THERE) mgrTip.showMsgTip('就在你身边！');
  else walkTo(goal);
}
