/*
 * Measures how far a straight way runs through obstacles and how long the shortest free way is, as
 * a yardstick for path finding. The constructor sorts obstacles into a grid and gathers the
 * corners at which a way can bend. blocked() looks up the grid cells along a way and has inside()
 * clip the way against the obstacles there. shortest() searches from corner to corner, with
 * blocked() deciding which see each other.
 */
import type { MeshPoint } from '../../src/game/MeshPathFind/MeshEdge';
import type { MeshPolygon } from '../../src/game/MeshPathFind/MeshPolygon';

const CELL = 100;
/** walking along a wall is no crossing */
const GRAZE = 0.05;

const distance = (a: MeshPoint, b: MeshPoint) => Math.hypot(a.x - b.x, a.y - b.y);

interface Corner extends MeshPoint {
  /**
   * Null until first asked for, then kept for good. far and open belong to a single search and are
   * reset by the next one.
   */
  seen: { corner: Corner; far: number }[] | null;
  far: number;
  open: boolean;
}

/** Judges ways over a navigation mesh by slow and certain means. */
export class Ground {
  private readonly cells = new Map<string, MeshPolygon[]>();
  private readonly corners: Corner[];

  constructor(polygons: readonly MeshPolygon[]) {
    // Points are compared as objects, not by coordinates, so neighbouring polygons must share
    // theirs. An obstacle's corner that no walkable polygon uses is left out.
    const walkable = new Set(polygons.filter(({ bObstacle }) => !bObstacle).flatMap(({ points }) => points));
    const corners = new Set<MeshPoint>();
    for (const polygon of polygons) {
      if (!polygon.bObstacle) continue;
      const { x, y, width, height } = polygon.getRect();
      // An obstacle is entered in each cell its bounding box touches: x 150 and width 100 give
      // columns 1 and 2.
      for (let column = Math.floor(x / CELL); column <= (x + width) / CELL; column++) {
        for (let row = Math.floor(y / CELL); row <= (y + height) / CELL; row++) {
          const key = `${column} ${row}`;
          const cell = this.cells.get(key) ?? [];
          this.cells.set(key, cell);
          cell.push(polygon);
        }
      }
      for (const point of polygon.points) if (walkable.has(point)) corners.add(point);
    }
    this.corners = [...corners].map(({ x, y }) => ({ x, y, seen: null, far: 0, open: false }));
  }

  /** length of the part of a straight way that lies inside obstacles, where it is longest in one */
  blocked(from: MeshPoint, to: MeshPoint): number {
    const length = distance(from, to);
    // Samples lie at most a quarter of a cell apart: a length of 250 gives 10 steps of 25. At
    // least one step is taken, since a length of 0 would otherwise divide by zero.
    const steps = Math.max(1, Math.ceil((length / CELL) * 4));
    let worst = 0;
    let last = '';
    for (let i = 0; i <= steps; i++) {
      const share = i / steps;
      const column = Math.floor((from.x + (to.x - from.x) * share) / CELL);
      const row = Math.floor((from.y + (to.y - from.y) * share) / CELL);
      const key = `${column} ${row}`;
      if (key === last) continue;
      last = key;
      // The whole way is measured against the polygon, not the part in this cell, so meeting it
      // again in another cell doesn't change the maximum.
      for (const polygon of this.cells.get(key) ?? []) worst = Math.max(worst, inside(polygon, from, to) * length);
    }
    return worst;
  }

  /** length of the shortest way there is; infinite without one */
  shortest(from: MeshPoint, to: MeshPoint): number {
    if (this.blocked(from, to) === 0) return distance(from, to);
    const { corners } = this;
    for (const corner of corners) {
      corner.far = this.blocked(from, corner) === 0 ? distance(from, corner) : Infinity;
      corner.open = true;
    }
    let best = Infinity;
    for (;;) {
      let next: Corner | null = null;
      // Takes the nearest open corner. Unreachable ones stay at Infinity and are not picked, so
      // the search ends when nothing else is left.
      for (const corner of corners) if (corner.open && corner.far < (next?.far ?? Infinity)) next = corner;
      // Later corners are at least as far away, so none can beat best. With best at 70, a corner
      // at 75 ends the search.
      if (!next || next.far >= best) return best;
      next.open = false;
      const rest = distance(next, to);
      // The cheap comparison comes first and spares the slow blocked() where the way would be no
      // shorter.
      if (next.far + rest < best && this.blocked(next, to) === 0) best = next.far + rest;
      for (const { corner, far } of this.seenFrom(next)) corner.far = Math.min(corner.far, next.far + far);
    }
  }

  private seenFrom(corner: Corner): { corner: Corner; far: number }[] {
    corner.seen ??= this.corners
      .filter((other) => other !== corner && this.blocked(corner, other) === 0)
      .map((other) => ({ corner: other, far: distance(corner, other) }));
    return corner.seen;
  }
}

/** share of the way from a to b that lies in the polygon */
function inside({ points }: MeshPolygon, a: MeshPoint, b: MeshPoint): number {
  // Expects a convex polygon whose points run so that its inside lies left of each edge. enter and
  // leave start as the whole way and are narrowed edge by edge.
  let enter = 0;
  let leave = 1;
  for (let i = 0; i < points.length; i++) {
    const from = points[i];
    const to = points[(i + 1) % points.length];
    const ex = to.x - from.x;
    const ey = to.y - from.y;
    // Scaled by the edge's length because the products below are too. A point thus counts as
    // inside an edge when it lies at least GRAZE beyond it, and a way along a wall gives exactly
    // 0.
    const margin = GRAZE * Math.hypot(ex, ey);
    const atA = ex * (a.y - from.y) - ey * (a.x - from.x) - margin;
    const atB = ex * (b.y - from.y) - ey * (b.x - from.x) - margin;
    if (atA < 0 && atB < 0) return 0;
    // The values change evenly along the way, so their ratio gives the crossing: -10 at a and 30
    // at b enter at 0.25, while 30 and -10 leave at 0.75.
    if (atA < 0) enter = Math.max(enter, atA / (atA - atB));
    else if (atB < 0) leave = Math.min(leave, atA / (atA - atB));
    if (enter >= leave) return 0;
  }
  return leave - enter;
}
