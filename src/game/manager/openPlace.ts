import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { mgrGame } from './mgrGame';
import { mgrNpc } from './mgrNpc';

/** somebody hides whoever stands so near behind them */
const HIDDEN = { aside: 44, behind: 70 };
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
  const isOpen = (at: Vec2) =>
    mgrGame.findPolygon(at)?.bObstacle === false &&
    mgrGame.getCurInArea(at) === area &&
    !people.some(({ x, y }) => Math.abs(at.x - x) < HIDDEN.aside && at.y >= y && at.y - y < HIDDEN.behind);
  if (isOpen(place)) return place;
  for (let far = STEP; far <= FARTHEST; far += STEP) {
    for (let i = 0; i < DIRECTIONS; i++) {
      const angle = (2 * Math.PI * i) / DIRECTIONS;
      const at = { x: place.x + far * Math.cos(angle), y: place.y + far * Math.sin(angle) };
      if (isOpen(at)) return at;
    }
  }
  return place;
}

/** where everybody is at this hour */
function standing(): Vec2[] {
  return Object.values(cfg.get_plot_npc_db_map()).flatMap(({ id, npcTag }) => {
    const point = mgrNpc.getNpcTaskPos(id);
    return (point ? mgrGame.getPathPointData(point) : mgrGame.getNpcPos(npcTag)) ?? [];
  });
}
