import type { Vec2 } from '../../engine';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { meetingPoint } from '../manager/meetingPoint';
import { mgrGame } from '../manager/mgrGame';
import { walkTo } from '../manager/walkTo';

/** who is so near and shows a title can be talked to */
const NEAR = 160;
const THERE = 60;

/**
 * Sends the figure to a place; when it is somebody's, to where they are at this hour. Whoever is there already begins
 * what they came for.
 */
export function leadTo(to: string | Vec2): void {
  const place = typeof to === 'string' ? meetingPoint(to) : to;
  const { x, y } = mgrGame.getRolePos();
  const distance = Math.hypot(x - place.x, y - place.y);
  if (distance < NEAR && live.world?.tapTitleAt(place)) return;
  if (distance < THERE) mgrTip.showMsgTip('就在你身边！');
  else walkTo(place);
}
