/*
 * Joins triangles into one boundary ring and holds what the path search needs to know about the
 * result. Triangles are added one by one, each through a side it shares with the ring; `autoCalc`
 * then derives the centre and the edges, and `addNeighbour` links polygons that have an edge in
 * common, so the calls belong in that order. Points and edges are compared as objects, never by
 * their coordinates.
 */
import { MeshEdge, type MeshPoint } from './MeshEdge';
import { isLeftOrOn, type MeshTriangle } from './MeshTriangle';

/** A convex piece of ground, made of triangles; the search walks from polygon to polygon. */
export class MeshPolygon {
  private static lastUuid = 0;

  readonly UUID = ++MeshPolygon.lastUuid;
  triangles: MeshTriangle[] = [];
  /** boundary, counter-clockwise */
  points: MeshPoint[] = [];
  /** edge i joins point i to point i + 1 */
  edges: MeshEdge[] = [];
  neighbours: MeshPolygon[] = [];
  bObstacle = false;
  centerOfGravity: MeshPoint = { x: 0, y: 0 };
  rect = { x: 0, y: 0, width: 0, height: 0 };

  /** the path search's notes */
  G = 0;
  H = 0;
  parent: MeshPolygon | null = null;
  /** the search that last reached this polygon, and whether it is done with it */
  searchStamp = 0;
  closed = false;

  constructor(triangles: MeshTriangle[] = []) {
    for (const triangle of triangles) this.addNewTriangle(triangle);
  }

  get F(): number {
    return this.G + this.H;
  }

  addNewTriangle(triangle: MeshTriangle): void {
    // The first triangle becomes the ring. Each later one runs along the common side in the
    // opposite direction, so its third corner goes between the two ends. A triangle without a
    // common side is still listed, but leaves the ring as it is.
    const { pointA: a, pointB: b, pointC: c } = triangle;
    this.triangles.push(triangle);
    if (!this.points.length) {
      this.points = [a, b, c];
      return;
    }
    const { points } = this;
    for (let i = 0; i < points.length; i++) {
      const from = points[i];
      const to = points[(i + 1) % points.length];
      const between = from === b && to === a ? c : from === c && to === b ? a : from === a && to === c ? b : null;
      if (between) {
        points.splice(i + 1, 0, between);
        return;
      }
    }
  }

  removeTriangle(triangle: MeshTriangle): void {
    const index = this.triangles.indexOf(triangle);
    if (index >= 0) this.triangles.splice(index, 1);
    this.rebuild();
  }

  /**
   * Adds the triangles again in their old order. Centre and edges are not renewed; that takes
   * another `autoCalc`.
   */
  rebuild(): void {
    const { triangles } = this;
    this.triangles = [];
    this.points = [];
    for (const triangle of triangles) this.addNewTriangle(triangle);
  }

  isConvex(): boolean {
    const { points } = this;
    return points.every((from, i) => {
      const to = points[(i + 1) % points.length];
      // A corner in line with a side is allowed, so the ring may have straight angles.
      return points.every((p) => p === from || p === to || isLeftOrOn(from, to, p));
    });
  }

  isLeft(a: MeshPoint, b: MeshPoint, p: MeshPoint): boolean {
    return isLeftOrOn(a, b, p);
  }

  containsPoint(p: MeshPoint): boolean {
    const { points } = this;
    for (let i = 0; i < points.length; i++) {
      if (!isLeftOrOn(points[i], points[i + 1 === points.length ? 0 : i + 1], p)) return false;
    }
    // Without points the loop tests nothing, and an empty polygon would contain everything.
    return points.length > 0;
  }

  /** centre and edges, once all triangles are there */
  autoCalc(): void {
    let area = 0;
    let x = 0;
    let y = 0;
    for (const triangle of this.triangles) {
      area += triangle.arena;
      x += triangle.centerOfGravity.x * triangle.arena;
      y += triangle.centerOfGravity.y * triangle.arena;
    }
    // Centres are weighted by area: areas 1 and 3 with centres at x 0 and 4 give 3. With no area
    // in total, as with stored triangles, the first point stands in.
    this.centerOfGravity = area === 0 ? { ...this.points[0] } : { x: x / area, y: y / area };
    this.edges = this.points.map((point, i) => MeshEdge.createEdge(point, this.points[(i + 1) % this.points.length]));
  }

  addNeighbour(other: MeshPolygon): void {
    // Links one way only; the other polygon needs a call of its own.
    if (this.neighbours.includes(other)) return;
    if (this.edges.some((edge) => other.edges.includes(edge))) this.neighbours.push(other);
  }

  /** whether b directly follows a on the boundary */
  isOrdered(a: MeshPoint, b: MeshPoint): boolean {
    const index = this.points.indexOf(a);
    // The remainder closes the ring, so the first point follows the last.
    return index >= 0 && this.points[(index + 1) % this.points.length] === b;
  }

  /**
   * Returns the polygon's own `rect`, which the next call overwrites; copy it to keep it.
   */
  getRect(): { x: number; y: number; width: number; height: number } {
    const xs = this.points.map((point) => point.x);
    const ys = this.points.map((point) => point.y);
    const { rect } = this;
    rect.x = Math.min(...xs);
    rect.y = Math.min(...ys);
    rect.width = Math.max(...xs) - rect.x;
    rect.height = Math.max(...ys) - rect.y;
    return rect;
  }
}
