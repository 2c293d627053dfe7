import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { mgrGame } from './mgrGame';
import { mgrNpc } from './mgrNpc';

/** somebody hides whoever stands so near behind them */
const HIDDEN = { aside: 44, behind: 70 };
/** from the nearest place where one can walk */
const LEANING = 20;
const STEP = 20;
const FARTHEST = 400;
const DIRECTIONS = 16;

/**
 * Where the figure can be seen and walk on, as near as possible to where it was: since then somebody may have come to
 * stand before it, or the room has been furnished anew.
 */
export function openPlace(place: Vec2): Vec2 {
  const area = mgrGame.getCurInArea(place);
  const people = standing();
  const isFree = (at: Vec2) => mgrGame.findPolygon(at)?.bObstacle === false && mgrGame.getCurInArea(at) === area;
  const isHidden = (at: Vec2) =>
    people.some(({ x, y }) => Math.abs(at.x - x) < HIDDEN.aside && at.y >= y && at.y - y < HIDDEN.behind);
  // one may lean on a wall
  if (!isHidden(place) && (isFree(place) || around(place, LEANING).some(isFree))) return place;
  for (let far = STEP; far <= FARTHEST; far += STEP) {
    const found = around(place, far).find((at) => isFree(at) && !isHidden(at));
    if (found) return found;
  }
  return place;
}

const around = ({ x, y }: Vec2, far: number): Vec2[] =>
  Array.from({ length: DIRECTIONS }, (_, i) => {
    const angle = (2 * Math.PI * i) / DIRECTIONS;
    return { x: x + far * Math.cos(angle), y: y + far * Math.sin(angle) };
  });

/** where everybody is at this hour */
function standing(): Vec2[] {
  return Object.values(cfg.get_plot_npc_db_map()).flatMap(({ id, npcTag }) => {
    // some are only known from the phone
    if (!npcTag) return [];
    const point = mgrNpc.getNpcTaskPos(id);
    return (point ? mgrGame.getPathPointData(point) : mgrGame.getNpcPos(npcTag)) ?? [];
  });
}
