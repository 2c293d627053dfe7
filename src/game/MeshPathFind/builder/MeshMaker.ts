import { MeshEdge, type MeshPoint } from '../MeshEdge';
import type { MeshPolygon } from '../MeshPolygon';
import { toConvexPolygons } from './convexPolygons';
import { DelaunayTriangulation } from './DelaunayTriangulation';

/** distance of the points along the border of the map */
const STEP = 2000;
/** How far the first two triangles reach beyond the map, in map sizes: nearer, ground at the border would be lost. */
const MARGIN = 50;

export interface MeshSource {
  /** the map, its middle at the origin */
  width: number;
  height: number;
  /** outlines of what nobody can walk through */
  rings: readonly (readonly MeshPoint[])[];
}

/** Points along the border, clockwise from the upper left corner. Corners come twice. */
export function borderPoints(width: number, height: number): MeshPoint[] {
  const right = width / 2;
  const top = height / 2;
  const columns = Array.from({ length: Math.floor(width / STEP) + 1 }, (_, i) => STEP * i - right);
  const rows = Array.from({ length: Math.floor(height / STEP) + 1 }, (_, j) => STEP * j - top);
  return [
    ...columns.map((x) => ({ x, y: top })),
    { x: right, y: top },
    ...[...rows].reverse().map((y) => ({ x: right, y })),
    ...[...columns].reverse().map((x) => ({ x, y: -top })),
    ...rows.map((y) => ({ x: -right, y })),
  ];
}

/** Drops points that lie within 1 of an earlier one on both axes, dropped or not. */
export function dropNearPoints(points: readonly MeshPoint[]): MeshPoint[] {
  const isNear = (a: MeshPoint, b: MeshPoint) => Math.abs(a.x - b.x) <= 1 && Math.abs(a.y - b.y) <= 1;
  return points.filter((point, i) => {
    for (let k = 0; k < i; k++) if (isNear(points[k], point)) return false;
    return true;
  });
}

interface ColliderEdge {
  edge: MeshEdge;
  /** extra points on it, which cut it into equal parts */
  splits: number;
}

/**
 * Makes the navigation mesh of a map. Each pass lays the net anew and gives one more point to the first collider edge
 * that the net still crosses, until it crosses none.
 */
export class MeshMaker {
  readonly delaunay = new DelaunayTriangulation();
  /** the points of the next pass */
  working: MeshPoint[];
  passes = 0;
  private readonly points: MeshPoint[];
  private readonly rings: MeshEdge[][];
  private readonly edges: ColliderEdge[];

  constructor(readonly source: MeshSource) {
    const { width, height, rings } = source;
    this.points = dropNearPoints([...borderPoints(width, height), ...rings.flat()]);
    this.working = this.points;
    this.rings = rings.map((ring) => ring.map((point, i) => new MeshEdge(point, ring[(i + 1) % ring.length])));
    this.edges = this.rings.flat().map((edge) => ({ edge, splits: 0 }));
  }

  /** one pass; true when the net keeps to every collider */
  pass(): boolean {
    const { width, height } = this.source;
    const reach = Math.max(width, height) * MARGIN;
    const box = { xMin: -reach, yMin: -reach, xMax: reach, yMax: reach };
    const flat = this.edges.map(({ edge }) => edge);
    const crossed = this.delaunay.triangulateBowyerWaston(this.working, box, flat);
    if (crossed) this.edges[flat.indexOf(crossed)].splits++;
    this.working = [...this.points, ...this.edges.flatMap(splitPoints)];
    this.delaunay.generateRelation();
    this.delaunay.generateObstacle(this.rings);
    this.passes++;
    return !crossed;
  }

  /** the finished ground, walkable polygons first */
  polygons(): MeshPolygon[] {
    const { width, height } = this.source;
    return toConvexPolygons(this.delaunay.triangles, width, height);
  }
}

function splitPoints({ edge, splits }: ColliderEdge): MeshPoint[] {
  const { START, END } = edge;
  return Array.from({ length: splits }, (_, i) => {
    const share = (i + 1) / (splits + 1);
    return { x: START.x + (END.x - START.x) * share, y: START.y + (END.y - START.y) * share };
  });
}

/** All passes at once. Outlines that cross each other would never come to an end: they are refused. */
export function makeMesh(source: MeshSource, mostPasses = 2000): MeshPolygon[] {
  const maker = new MeshMaker(source);
  while (!maker.pass())
    if (maker.passes >= mostPasses) throw new Error('the navigation mesh never settles: do two obstacles cross?');
  return maker.polygons();
}
