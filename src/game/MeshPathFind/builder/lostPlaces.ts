import type { MeshPoint } from '../MeshEdge';
import type { MeshPolygon } from '../MeshPolygon';
import { type MapLayer, type MapSource, type Solid, solidsOf } from './mapData';
import { GRID } from './outlines';

/** A person or a path point where nobody can go. */
export interface LostPlace extends MeshPoint {
  layer: MapLayer;
  name: string;
  /** what stands there; without it no way leads there */
  under?: Solid;
}

const START = 'role';

/** Who and what can't be reached. Without the finished ground only what stands inside something else is found. */
export function lostPlaces(
  source: MapSource,
  isNoPath: (layer: string, name: string) => boolean,
  ground?: readonly MeshPolygon[],
): LostPlace[] {
  const solids = solidsOf(source, isNoPath);
  const isReached = ground && reach(source, ground);
  const layers: MapLayer[] = ['pathPoints', 'npc'];
  return layers.flatMap((layer) =>
    source[layer].flatMap(({ name, x, y }): LostPlace[] => {
      const under = solids.find(({ ring }) => isCovered({ x, y }, ring));
      if (isReached ? isReached({ x, y }) : !under) return [];
      return [{ layer, name, x, y, ...(under ? { under } : {}) }];
    }),
  );
}

/** Streets are walked from where a life begins. Rooms have doors: any free ground there will do. */
function reach({ npc, map }: MapSource, ground: readonly MeshPolygon[]): (point: MeshPoint) => boolean {
  const free = ground.filter(({ bObstacle }) => !bObstacle);
  const at = (point: MeshPoint) => free.find((polygon) => polygon.containsPoint(point));
  const start = npc.find(({ name }) => name === START);
  const walked = new Set<MeshPolygon | undefined>(start && [at(start)]);
  // a set grows while it is walked through
  for (const polygon of walked) for (const next of polygon?.neighbours ?? []) if (!next.bObstacle) walked.add(next);
  return (point) => {
    const polygon = at(point);
    return !!polygon && (point.x < -map.width / 2 || walked.has(polygon));
  };
}

/** the net rounds outlines to its grid: whoever touches one still stands outside */
const isCovered = ({ x, y }: MeshPoint, ring: readonly MeshPoint[]) =>
  [-GRID, GRID].every((d) => isWithin({ x: x + d, y }, ring) && isWithin({ x, y: y + d }, ring));

function isWithin({ x, y }: MeshPoint, ring: readonly MeshPoint[]): boolean {
  let bWithin = false;
  ring.forEach((a, i) => {
    const b = ring[(i + 1) % ring.length];
    if (a.y > y !== b.y > y && x < a.x + ((b.x - a.x) * (y - a.y)) / (b.y - a.y)) bWithin = !bWithin;
  });
  return bWithin;
}
