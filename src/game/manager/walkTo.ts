import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../MESSAGE';
import { mgrGame } from './mgrGame';

/** where the figure is to go; behind a door the way goes on to `beyond` */
export interface Order extends Vec2 {
  beyond?: Vec2;
}

/** Sends the figure to a path point or another place; on the other side of a door, through the door. */
export function walkTo(to: string | Vec2): void {
  const place = typeof to === 'string' ? mgrGame.getPathPointData(to) : to;
  const { x, y } = mgrGame.getRealTargetPos(mgrGame.getRolePos(), place);
  const order: Order = { x, y };
  if (x !== place.x || y !== place.y) order.beyond = { x: place.x, y: place.y };
  MsgHandler.sendMsg(MESSAGE.MSG_MOVE_TO_POS, order);
}
