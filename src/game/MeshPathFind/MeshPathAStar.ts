/*
 * Turns a stored mesh into linked objects and finds ways across it in two stages. `findPath` runs
 * an A* search from polygon to polygon, measuring between their centres, and returns the chain of
 * polygons. `smoothPath` then collects the edges between them as portals and pulls a funnel
 * through these, which yields the points where the way turns. The search keeps its notes on the
 * polygons themselves, and the funnel may reverse shared edges in place, so both change the mesh
 * they work on and a search must end before the next begins.
 */
import { host } from '../../engine';
import { keepToPortals, type WayPoint } from './keepToPortals';
import { MeshEdge, type MeshPoint } from './MeshEdge';
import { MeshPolygon } from './MeshPolygon';
import { MeshTriangle } from './MeshTriangle';

/** The stored mesh: lists that point at each other by index, −1 for none. */
export interface MeshData {
  allPointDatas: MeshPoint[];
  allEdgeDatas: { START: number; END: number; LEFT_TRI: number; RIGHT_TRI: number }[];
  allTriangleDatas: {
    pointA: number;
    pointB: number;
    pointC: number;
    edge1: number;
    edge2: number;
    edge3: number;
    bObstacle: boolean;
    centerOfGravity: MeshPoint;
  }[];
  allPolygonDatas?: {
    triangles: number[];
    points: number[];
    neighbours: number[];
    edges: number[];
    bObstacle: boolean;
    centerOfGravity: MeshPoint;
  }[];
}

export interface Mesh {
  allPoints: MeshPoint[];
  allEdges: MeshEdge[];
  allTriangles: MeshTriangle[];
  allPolygons: MeshPolygon[];
}

/**
 * About 1.1e-16. Cross products this close to zero count as neither left nor right.
 */
const EPSILON = 1 / (2 ** 53 - 1);
/** how far corners keep away from the obstacles' corners */
const MIN_INSET = 25;
const MAX_INSET = 50;

/**
 * Positive when v points to the left of u, counter-clockwise: (1, 0) and (0, 1) give 1.
 */
const cross = (u: MeshPoint, v: MeshPoint) => u.x * v.y - v.x * u.y;
const minus = (a: MeshPoint, b: MeshPoint): MeshPoint => ({ x: a.x - b.x, y: a.y - b.y });
/**
 * Half the length, kept between 25 and 50: 40 gives 25, 80 gives 40, 300 gives 50.
 */
const insetOf = (length: number) => Math.max(MIN_INSET, Math.min(MAX_INSET, length / 2));

function distance(a: MeshPoint, b: MeshPoint): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

/** A point moved towards another by the inset that fits their distance; a portal too narrow for it has its middle. */
function inset(from: MeshPoint, towards: MeshPoint, portalEnd = towards): MeshPoint {
  const w = minus(towards, from);
  const length = Math.hypot(w.x, w.y);
  // Two equal points give no direction, and the share below would divide by zero.
  if (length === 0) return { x: from.x, y: from.y };
  const room = distance(from, portalEnd);
  const step = insetOf(length);
  // With only 10 of room, a step of 25 becomes 5, the middle. When `portalEnd` lies beyond
  // `towards`, the step may pass `towards`: at a distance of 20 with 100 of room, 25 is kept.
  const share = (step > room ? room / 2 : step) / length;
  return { x: from.x + w.x * share, y: from.y + w.y * share };
}

/** where a ray from the apex meets the line of an edge; parallel lines never meet, then the ray's own end counts */
function meet(apex: MeshPoint, leg: MeshPoint, edge: MeshEdge, legEnd: MeshPoint): MeshPoint {
  const along = minus(edge.END, edge.START);
  const d = cross(leg, along);
  if (Math.abs(d) <= EPSILON) return legEnd;
  // t counts lengths of the leg. From 0, 0 along (1, 1) to an edge from 10, 0 to 10, 20, d is 20
  // and t is 200 / 20 = 10, so they meet at 10, 10.
  const t = cross(minus(edge.START, apex), along) / d;
  return { x: apex.x + leg.x * t, y: apex.y + leg.y * t };
}

/** the nearest point of a portal, for a corner on its line */
function onPortal({ x, y }: MeshPoint, { START, END }: MeshEdge): MeshPoint {
  const along = minus(END, START);
  const length = along.x * along.x + along.y * along.y;
  if (length === 0) return { x: START.x, y: START.y };
  // The share along the edge is held between 0 and 1, so a point beyond an end is moved to that
  // end.
  const share = Math.max(0, Math.min(1, ((x - START.x) * along.x + (y - START.y) * along.y) / length));
  return { x: START.x + along.x * share, y: START.y + along.y * share };
}

/** The funnel that is pulled through the portals between the polygons of a path. */
class Funnel {
  /**
   * Each point is kept with the index of its portal: −1 for the start, the number of portals for
   * the goal.
   */
  private readonly way: WayPoint[];
  private apex: MeshPoint;
  private left: MeshPoint = { x: 0, y: 0 };
  private right: MeshPoint = { x: 0, y: 0 };
  /**
   * The portals that gave the two legs. After a corner the scan goes back to the one behind that
   * leg's portal, not to where it had got.
   */
  private leftIndex = 0;
  private rightIndex = 0;
  private portal = 0;

  constructor(
    from: MeshPoint,
    private readonly to: MeshPoint,
    private readonly polygons: MeshPolygon[],
    private readonly portals: MeshEdge[],
  ) {
    this.apex = { x: from.x, y: from.y };
    this.way = [{ point: { x: from.x, y: from.y }, portal: -1 }];
  }

  run(): MeshPoint[] {
    // Needs at least one portal; `smoothPath` answers itself when there is none.
    this.open(0);
    // each corner opens the funnel further on, so that this many rounds always suffice
    for (let rounds = this.portals.length * (this.portals.length + 2); rounds > 0; rounds--) {
      if (this.portal >= this.portals.length) {
        if (this.finish()) break;
        continue;
      }
      const edge = this.turned(this.portal);
      const left = minus(edge.END, this.apex);
      const right = minus(edge.START, this.apex);
      // The portal lies wholly to the right of the funnel, so the way must turn at the right leg's
      // corner before it can go on.
      if (MeshPathAStar.isRight(this.right, left)) {
        const next = this.rightIndex + 1;
        this.placeCorner(false);
        if (!this.openAfter(next)) break;
      } else if (MeshPathAStar.isLeft(this.left, right)) {
        const next = this.leftIndex + 1;
        this.placeCorner(true);
        if (!this.openAfter(next)) break;
      } else {
        // A leg moves only inwards. If the new end lies outside the funnel, the old leg and its
        // index stay, as they are still the tighter limit.
        if (MeshPathAStar.isRight(this.left, left)) {
          this.left = left;
          this.leftIndex = this.portal;
        }
        if (MeshPathAStar.isLeft(this.right, right)) {
          this.right = right;
          this.rightIndex = this.portal;
        }
        this.portal++;
      }
    }
    // The goal is passed on as the same object, not as a copy.
    this.way.push({ point: this.to, portal: this.portals.length });
    return keepToPortals(this.way, this.portals, inset);
  }

  /** the portal, its END on the left hand of someone who walks on */
  private turned(index: number): MeshEdge {
    const edge = this.portals[index];
    // Relies on portal i lying between polygons i and i + 1. The boundary runs counter-clockwise,
    // so someone leaving the polygon has START on the right and END on the left. The edge is
    // shared and may have been turned by a way in the other direction, so the funnel fetches its
    // portals through this method.
    if (!this.polygons[index].isOrdered(edge.START, edge.END)) edge.reverse();
    return edge;
  }

  private open(index: number): void {
    const edge = this.turned(index);
    this.left = minus(edge.END, this.apex);
    this.right = minus(edge.START, this.apex);
    this.leftIndex = index;
    this.rightIndex = index;
    this.portal = index;
  }

  /** false when no portal is left: the rest of the way is the last stretch */
  private openAfter(index: number): boolean {
    if (index >= this.portals.length) {
      this.lastPortalTest(this.left, this.right);
      return false;
    }
    this.open(index);
    return true;
  }

  /**
   * Adds a turn near the end of the tighter leg and makes it the new apex. Both legs are extended
   * to the line of that leg's portal, as they may come from different portals, and the corner is
   * moved from its own side towards the other. From 100, 10 with a left end at 200, 200 and the
   * right leg (300, 190), the line x = 200 is met at 200 and 73.3; the inset is 50, so the turn
   * lies at 200, 150.
   */
  private placeCorner(onLeft: boolean): void {
    const portal = onLeft ? this.leftIndex : this.rightIndex;
    const edge = this.turned(portal);
    const leftEnd = { x: this.apex.x + this.left.x, y: this.apex.y + this.left.y };
    const rightEnd = { x: this.apex.x + this.right.x, y: this.apex.y + this.right.y };
    const onLineLeft = meet(this.apex, this.left, edge, leftEnd);
    const onLineRight = meet(this.apex, this.right, edge, rightEnd);
    this.apex = onPortal(
      onLeft ? inset(onLineLeft, onLineRight, edge.START) : inset(onLineRight, onLineLeft, edge.END),
      edge,
    );
    // The legs still start from the old apex until `open` sets them anew.
    this.way.push({ point: this.apex, portal });
  }

  /** The goal against the funnel; true when the way is complete. */
  private finish(): boolean {
    const goal = minus(this.to, this.apex);
    const { left, right } = this;
    const onRight = MeshPathAStar.isRight(right, goal);
    // A goal between the legs, or on one of them, is in straight view of the apex.
    if (!onRight && !MeshPathAStar.isLeft(left, goal)) return true;
    const next = (onRight ? this.rightIndex : this.leftIndex) + 1;
    this.placeCorner(!onRight);
    if (next < this.portals.length) {
      this.open(next);
      return false;
    }
    this.lastPortalTest(left, right);
    return true;
  }

  /**
   * Adds at most one more turn, on the last portal, when the goal lies outside the legs given; it
   * is inset from the end on the side where the goal lies.
   */
  private lastPortalTest(left: MeshPoint, right: MeshPoint): void {
    const w = minus(this.to, this.apex);
    const portal = this.portals.length - 1;
    const edge = this.turned(portal);
    if (MeshPathAStar.isRight(right, w)) this.way.push({ point: inset(edge.START, edge.END), portal });
    else if (MeshPathAStar.isLeft(left, w)) this.way.push({ point: inset(edge.END, edge.START), portal });
  }
}

/** Finds ways over the navigation mesh: polygons first, then the few points at which the way turns. */
export class MeshPathAStar {
  /**
   * Goes up with each search. A polygon with another stamp counts as not yet reached, so old notes
   * need no clearing.
   */
  private static stamp = 0;

  static reBuild(data: MeshData): Mesh {
    const allPoints = data.allPointDatas.map(({ x, y }) => ({ x, y }));
    // Made with the constructor, not `createEdge`, so a loaded mesh does not enter the static
    // registry.
    const allEdges = data.allEdgeDatas.map((entry) => new MeshEdge(allPoints[entry.START], allPoints[entry.END]));
    const edgeAt = (index: number) => (index < 0 ? null : allEdges[index]);
    const allTriangles = data.allTriangleDatas.map(
      (entry) =>
        new MeshTriangle(
          allPoints[entry.pointA],
          allPoints[entry.pointB],
          allPoints[entry.pointC],
          edgeAt(entry.edge1),
          edgeAt(entry.edge2),
          edgeAt(entry.edge3),
          entry.bObstacle,
          entry.centerOfGravity,
        ),
    );
    // Edges and triangles point at each other, so this half of the links has to wait until the
    // triangles exist.
    data.allEdgeDatas.forEach((entry, i) => {
      allEdges[i].LEFT_TRI = entry.LEFT_TRI < 0 ? null : allTriangles[entry.LEFT_TRI];
      allEdges[i].RIGHT_TRI = entry.RIGHT_TRI < 0 ? null : allTriangles[entry.RIGHT_TRI];
    });
    const stored = data.allPolygonDatas ?? [];
    // The polygons are made empty first, because a neighbour's index may point further down the
    // list.
    const allPolygons = stored.map(() => new MeshPolygon());
    stored.forEach((entry, i) => {
      const polygon = allPolygons[i];
      polygon.triangles = entry.triangles.map((index) => allTriangles[index]);
      polygon.points = entry.points.map((index) => allPoints[index]);
      polygon.neighbours = entry.neighbours.map((index) => allPolygons[index]);
      polygon.edges = entry.edges.map((index) => allEdges[index]);
      polygon.bObstacle = entry.bObstacle;
      polygon.centerOfGravity = { x: entry.centerOfGravity.x, y: entry.centerOfGravity.y };
    });
    return { allPoints, allEdges, allTriangles, allPolygons };
  }

  /**
   * Only the goal and the neighbours are tested for being obstacles, so a search may start on one.
   * The path includes both ends and is empty when nothing is found.
   */
  static findPath(startPolygon: MeshPolygon, endPolygon: MeshPolygon): { bFind: boolean; path: MeshPolygon[] } {
    const began = host.uptime();
    const stamp = ++MeshPathAStar.stamp;
    const goal = endPolygon.centerOfGravity;
    const open = [startPolygon];
    startPolygon.G = 0;
    startPolygon.H = distance(goal, startPolygon.centerOfGravity);
    startPolygon.parent = null;
    startPolygon.searchStamp = stamp;
    startPolygon.closed = false;
    if (endPolygon.bObstacle) {
      host.error('终点在障碍物上!');
      return { bFind: false, path: [] };
    }
    let found = false;
    while (open.length) {
      let best = 0;
      // The strict comparison keeps the earlier entry among equals, which makes the result
      // repeatable.
      for (let i = 1; i < open.length; i++) if (open[i].F < open[best].F) best = i;
      const current = open[best];
      // Tested when the goal is taken out, not when it is first reached, since a cheaper way to it
      // may turn up while it is still open.
      if (current === endPolygon) {
        found = true;
        break;
      }
      open.splice(best, 1);
      current.closed = true;
      for (const neighbour of current.neighbours) MeshPathAStar.reach(neighbour, current, open, stamp, goal);
    }
    const spent = (host.uptime() - began) * 1000;
    if (spent > 1) host.error(`寻路耗时: ${spent}`);
    return { bFind: found, path: found ? MeshPathAStar.chain(startPolygon, endPolygon) : [] };
  }

  static smoothPath(from: MeshPoint, to: MeshPoint, polygons: MeshPolygon[]): MeshPoint[] {
    const portals: MeshEdge[] = [];
    for (let i = 0; i + 1 < polygons.length; i++) {
      const edge = MeshPathAStar.getLinkEdge(polygons[i], polygons[i + 1]);
      if (edge) portals.push(edge);
    }
    // Within one polygon the straight line is the way, because polygons are convex.
    if (!portals.length) return [{ x: from.x, y: from.y }, to];
    return new Funnel(from, to, polygons, portals).run();
  }

  static getLinkEdge(a: MeshPolygon, b: MeshPolygon): MeshEdge | null {
    // Edges are compared as objects, so both polygons must have got theirs from the same registry
    // or the same stored mesh.
    return a.edges.find((edge) => b.edges.includes(edge)) ?? null;
  }

  static isLeft(u: MeshPoint, v: MeshPoint): boolean {
    return cross(u, v) > EPSILON;
  }

  static isRight(u: MeshPoint, v: MeshPoint): boolean {
    return cross(u, v) < -EPSILON;
  }

  private static reach(
    neighbour: MeshPolygon | null,
    from: MeshPolygon,
    open: MeshPolygon[],
    stamp: number,
    goal: MeshPoint,
  ): void {
    if (!neighbour || neighbour.bObstacle) return;
    const known = neighbour.searchStamp === stamp;
    if (known && neighbour.closed) return;
    // The cost is the distance between centres. H is the straight line to the goal's centre and
    // never exceeds such a sum, so a closed polygon need not be opened again.
    const G = from.G + distance(from.centerOfGravity, neighbour.centerOfGravity);
    if (known) {
      if (G >= neighbour.G) return;
      // Taken out and pushed again, so a polygon with a better cost moves to the end and loses
      // ties against those before it.
      open.splice(open.indexOf(neighbour), 1);
    } else {
      neighbour.searchStamp = stamp;
      neighbour.closed = false;
      neighbour.H = distance(goal, neighbour.centerOfGravity);
    }
    neighbour.G = G;
    neighbour.parent = from;
    open.push(neighbour);
  }

  private static chain(start: MeshPolygon, end: MeshPolygon): MeshPolygon[] {
    const path: MeshPolygon[] = [];
    for (let polygon: MeshPolygon | null = end; polygon; polygon = polygon.parent) {
      path.push(polygon);
      if (polygon === start) break;
    }
    return path.reverse();
  }
}
