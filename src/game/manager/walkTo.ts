import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../MESSAGE';
import { mgrGame } from './mgrGame';

/** Sends the figure to a path point or another place; on the other side of a door, to the door. */
export function walkTo(to: string | Vec2): void {
  const place = typeof to === 'string' ? mgrGame.getPathPointData(to) : to;
  MsgHandler.sendMsg(MESSAGE.MSG_MOVE_TO_POS, mgrGame.getRealTargetPos(mgrGame.getRolePos(), place));
}
