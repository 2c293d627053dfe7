import type { MeshEdge, MeshPoint } from './MeshEdge';

/** a point of a way, and the portal on which it lies */
export interface WayPoint {
  point: MeshPoint;
  portal: number;
}

type Inset = (from: MeshPoint, towards: MeshPoint) => MeshPoint;

/**
 * Corners keep away from walls, so that a stretch between two of them may miss a narrow portal that lies in between and
 * cut through the wall beside it. Such a portal gets a point of its own.
 */
export function keepToPortals(way: readonly WayPoint[], portals: readonly MeshEdge[], inset: Inset): MeshPoint[] {
  const points = [way[0].point];
  for (let i = 1; i < way.length; i++) {
    join(way[i - 1], way[i], portals, inset, points);
    points.push(way[i].point);
  }
  return points;
}

function join(from: WayPoint, to: WayPoint, portals: readonly MeshEdge[], inset: Inset, points: MeshPoint[]): void {
  let missed = -1;
  let worst = 0;
  for (let k = from.portal + 1; k < to.portal; k++) {
    const { START, END } = portals[k];
    if (passes(from.point, to.point, START, END)) continue;
    const miss = Math.min(distance(START, from.point, to.point), distance(END, from.point, to.point));
    if (missed >= 0 && miss <= worst) continue;
    missed = k;
    worst = miss;
  }
  if (missed < 0) return;
  const { START, END } = portals[missed];
  const bStart = distance(START, from.point, to.point) < distance(END, from.point, to.point);
  const between = { point: bStart ? inset(START, END) : inset(END, START), portal: missed };
  join(from, between, portals, inset, points);
  points.push(between.point);
  join(between, to, portals, inset, points);
}

const side = (a: MeshPoint, b: MeshPoint, p: MeshPoint) => (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x);

/** whether a stretch goes through a portal; touching its ends counts */
function passes(a: MeshPoint, b: MeshPoint, start: MeshPoint, end: MeshPoint): boolean {
  return side(a, b, start) * side(a, b, end) <= 0 && side(start, end, a) * side(start, end, b) <= 0;
}

/** from a point to a stretch */
function distance(p: MeshPoint, a: MeshPoint, b: MeshPoint): number {
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  const length = dx * dx + dy * dy;
  const share = length ? Math.max(0, Math.min(1, ((p.x - a.x) * dx + (p.y - a.y) * dy) / length)) : 0;
  return Math.hypot(p.x - a.x - dx * share, p.y - a.y - dy * share);
}
