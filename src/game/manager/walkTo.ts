import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../MESSAGE';
import type { Goal } from './meetingPoint';
import { mgrGame } from './mgrGame';

/** where the figure is to go */
export interface Order extends Vec2 {
  /** what that is for: a place behind a door, or somebody who may not stay where they are */
  goal?: Vec2 | Goal;
}

/** Sends the figure to a path point or another place; on the other side of a door, through the door. */
export function walkTo(to: string | Vec2 | Goal): void {
  const goal = typeof to === 'string' ? mgrGame.getPathPointData(to) : to;
  const { x, y } = mgrGame.getRealTargetPos(mgrGame.getRolePos(), goal);
  const order: Order = { x, y };
  if (x !== goal.x || y !== goal.y || 'who' in goal) order.goal = goal;
  MsgHandler.sendMsg(MESSAGE.MSG_MOVE_TO_POS, order);
}
