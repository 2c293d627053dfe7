/*
 * Gives the mesh its triangles and the side test on which its geometry rests. A new triangle takes
 * its edges from the shared registry, so triangles with two common point objects hold the same
 * edge. `generateRelation` then enters each triangle on its edges, and only after it has run for
 * all of them can `getAllAdjoinTriangle` read the neighbours from there. Triangles from a stored
 * mesh skip the registry and take the edges they are given.
 */
import { MeshCircle } from './MeshCircle';
import { MeshEdge, type MeshPoint } from './MeshEdge';

/** whether p lies left of the line from a to b, or on it */
export function isLeftOrOn(a: MeshPoint, b: MeshPoint, p: MeshPoint): boolean {
  return (b.x - a.x) * (p.y - a.y) - (p.x - a.x) * (b.y - a.y) >= 0;
}

/** The circle through three points; points on one line have none, then it is empty. */
export function outsideCircle(a: MeshPoint, b: MeshPoint, c: MeshPoint): MeshCircle {
  // Works relative to a, which keeps the formula short. For 0, 0, then 4, 0 and 0, 2, d is 16, x
  // is 32 / 16 = 2 and y is 16 / 16 = 1, so the radius is the square root of 5.
  const bx = b.x - a.x;
  const by = b.y - a.y;
  const cx = c.x - a.x;
  const cy = c.y - a.y;
  const d = 2 * (bx * cy - by * cx);
  if (d === 0) return new MeshCircle({ x: a.x, y: a.y }, 0);
  const b2 = bx * bx + by * by;
  const c2 = cx * cx + cy * cy;
  const x = (cy * b2 - by * c2) / d;
  const y = (bx * c2 - cx * b2) / d;
  return new MeshCircle({ x: a.x + x, y: a.y + y }, Math.hypot(x, y));
}

/** A triangle of the mesh, corners counter-clockwise. */
export class MeshTriangle {
  private static lastUuid = 0;

  readonly UUID = ++MeshTriangle.lastUuid;
  readonly pointA: MeshPoint;
  readonly pointB: MeshPoint;
  readonly pointC: MeshPoint;
  readonly edge1: MeshEdge | null;
  readonly edge2: MeshEdge | null;
  readonly edge3: MeshEdge | null;
  bObstacle = false;
  centerOfGravity: MeshPoint;
  /** signed area; stored triangles come without */
  arena = 0;
  neighbours: MeshTriangle[] = [];

  constructor(
    a: MeshPoint,
    b: MeshPoint,
    c: MeshPoint,
    edge1?: MeshEdge | null,
    edge2?: MeshEdge | null,
    edge3?: MeshEdge | null,
    bObstacle?: boolean,
    centerOfGravity?: MeshPoint,
  ) {
    this.pointA = a;
    this.pointB = b;
    this.pointC = c;
    // A given centre marks a stored triangle, whatever the other arguments are.
    if (centerOfGravity) {
      this.edge1 = edge1 ?? null;
      this.edge2 = edge2 ?? null;
      this.edge3 = edge3 ?? null;
      this.bObstacle = bObstacle === true;
      this.centerOfGravity = { x: centerOfGravity.x, y: centerOfGravity.y };
      return;
    }
    this.edge1 = MeshEdge.createEdge(a, b);
    this.edge2 = MeshEdge.createEdge(b, c);
    this.edge3 = MeshEdge.createEdge(c, a);
    this.centerOfGravity = { x: (a.x + b.x + c.x) / 3, y: (a.y + b.y + c.y) / 3 };
    // Positive for counter-clockwise corners: 0, 0, then 4, 0 and 0, 2 give 4. Clockwise ones give
    // a negative area.
    this.arena = ((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
  }

  getOutsideCircle(): MeshCircle {
    return outsideCircle(this.pointA, this.pointB, this.pointC);
  }

  isHavePoint(p: MeshPoint): boolean {
    return p === this.pointA || p === this.pointB || p === this.pointC;
  }

  isLeft(a: MeshPoint, b: MeshPoint, p: MeshPoint): boolean {
    return isLeftOrOn(a, b, p);
  }

  containsPoint(p: MeshPoint): boolean {
    const { pointA: a, pointB: b, pointC: c } = this;
    // Borders count as inside, so a point on a common side lies in both triangles.
    return isLeftOrOn(a, b, p) && isLeftOrOn(b, c, p) && isLeftOrOn(c, a, p);
  }

  /** tells the edges on which side of them this triangle lies */
  generateRelation(): void {
    // Each edge is tested against the corner that is not on it, as the triangle lies on that side.
    this.takeSide(this.edge1, this.pointC);
    this.takeSide(this.edge2, this.pointA);
    this.takeSide(this.edge3, this.pointB);
  }

  getAllAdjoinTriangle(): MeshTriangle[] {
    // The list is kept once it has entries, so later changes to the edges do not show; an empty
    // one is worked out again.
    if (this.neighbours.length) return this.neighbours;
    for (const edge of [this.edge1, this.edge2, this.edge3]) {
      for (const other of [edge?.LEFT_TRI, edge?.RIGHT_TRI]) if (other && other !== this) this.neighbours.push(other);
    }
    return this.neighbours;
  }

  private takeSide(edge: MeshEdge | null, corner: MeshPoint): void {
    if (!edge) return;
    // Left and right follow the edge's current direction; `MeshEdge.reverse` swaps both entries
    // with it.
    if (isLeftOrOn(edge.START, edge.END, corner)) edge.LEFT_TRI = this;
    else edge.RIGHT_TRI = this;
  }
}
