import type { Vec2 } from '../../engine';
import { mgrGame } from './mgrGame';
import { mgrNpc } from './mgrNpc';

/** sides from which one can talk to somebody without hiding behind them, the best first */
const SIDES = [
  [66, -14],
  [-66, -14],
  [0, -60],
];

/** The place that a path point means: of somebody who is elsewhere at this hour, the one beside them. */
export function meetingPoint(pathPoint: string): Vec2 {
  const npcId = mgrNpc.getNpcIdByNpcTag(pathPoint);
  const away = npcId && mgrNpc.getNpcTaskPos(npcId);
  return away ? beside(mgrGame.getPathPointData(away)) : mgrGame.getPathPointData(pathPoint);
}

function beside(place: Vec2): Vec2 {
  const sides = SIDES.map(([x, y]) => ({ x: place.x + x, y: place.y + y }));
  return sides.find((side) => mgrGame.findPolygon(side)?.bObstacle === false) ?? place;
}
