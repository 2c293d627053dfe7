import type { Vec2 } from '../../engine';
import { mgrGame } from './mgrGame';
import { mgrNpc } from './mgrNpc';

/** Somebody or something that one is led to, by the name on the map, and where one stands to begin with them. */
export interface Goal extends Vec2 {
  who: string;
}

const NEAR = 160;
/** how far one sees on the narrowest screen */
const SIGHT = 260;
/** sides from which one can talk to somebody without hiding behind them, the best first */
const SIDES = [
  [66, -14],
  [-66, -14],
  [0, -60],
];

/** the ways to the piers have names of their own */
const AT_THE_END: Record<string, string> = {
  pierUpper: 'FishingPosUpper',
  pierMiddle: 'FishingPosMiddle',
  pierDown: 'FishingPosDown',
};

/** Whom a path point means, and where; of somebody who is elsewhere at this hour, the place beside them. */
export function meetingPoint(pathPoint: string): Goal {
  const npcId = mgrNpc.getNpcIdByNpcTag(pathPoint);
  const away = npcId && mgrNpc.getNpcTaskPos(npcId);
  const { x, y } = away ? beside(mgrGame.getPathPointData(away)) : mgrGame.getPathPointData(pathPoint);
  return { x, y, who: AT_THE_END[pathPoint] ?? pathPoint };
}

/** the same goal, where it is by now */
export function whereNow(goal: Vec2 | Goal): Vec2 | Goal {
  return 'who' in goal && mgrNpc.getNpcIdByNpcTag(goal.who) ? meetingPoint(goal.who) : goal;
}

/** whether the figure is so near that it could talk to somebody there */
export const isNearby = (place: Vec2): boolean => wayTo(place) < NEAR;

/** whether the figure is in one of these areas, or sees one of these people and things */
export function isAt(places: readonly string[]): boolean {
  const area = mgrGame.getCurInArea(mgrGame.getRolePos())?.name;
  return places.some((place) => (mgrGame.getAreaConfig(place) ? place === area : wayTo(meetingPoint(place)) < SIGHT));
}

function wayTo(place: Vec2): number {
  const { x, y } = mgrGame.getRolePos();
  return Math.hypot(x - place.x, y - place.y);
}

function beside(place: Vec2): Vec2 {
  const sides = SIDES.map(([x, y]) => ({ x: place.x + x, y: place.y + y }));
  return sides.find((side) => mgrGame.findPolygon(side)?.bObstacle === false) ?? place;
}
