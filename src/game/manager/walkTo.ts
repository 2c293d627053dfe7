import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../MESSAGE';
import { mgrGame } from './mgrGame';

/** Sends the figure to a path point; on the other side of a door, to the door. */
export function walkTo(pathPoint: string): void {
  const to = mgrGame.getRealTargetPos(mgrGame.getRolePos(), mgrGame.getPathPointData(pathPoint));
  MsgHandler.sendMsg(MESSAGE.MSG_MOVE_TO_POS, to);
}
