import { isLineIntersect } from '../../../zbframework/utils/tools/geometry';
import { MeshEdge, type MeshPoint } from '../MeshEdge';
import { MeshTriangle, outsideCircle } from '../MeshTriangle';

export interface MeshBox {
  xMin: number;
  yMin: number;
  xMax: number;
  yMax: number;
}

/** corners counter-clockwise, and the circle through them */
interface Draft {
  a: MeshPoint;
  b: MeshPoint;
  c: MeshPoint;
  x: number;
  y: number;
  /** square of the radius */
  r2: number;
}

/** Lays a net of triangles over points. Every run starts from nothing. */
export class DelaunayTriangulation {
  triangles: MeshTriangle[] = [];
  points: MeshPoint[] = [];
  /** most triangles live only until the next point comes: they become records at the end */
  private drafts: Draft[] = [];

  /** The first collider edge that a side of the net crosses, or none: then the net keeps to all colliders. */
  triangulateBowyerWaston(points: readonly MeshPoint[], box: MeshBox, edges: readonly MeshEdge[]): MeshEdge | null {
    MeshEdge.clearRegistry();
    this.points = [...points];
    const corners = this.generateBoxTriangle(box);
    for (const point of points) this.insertOnePoint(point);
    this.triangles = this.drafts
      .filter(({ a, b, c }) => !corners.includes(a) && !corners.includes(b) && !corners.includes(c))
      .map(({ a, b, c }) => new MeshTriangle(a, b, c));
    return firstCrossed(this.triangles, edges);
  }

  /** tells the edges which triangles lie on their sides */
  generateRelation(): void {
    for (const triangle of this.triangles) triangle.generateRelation();
  }

  /** A triangle is an obstacle when its middle lies inside a ring. */
  generateObstacle(rings: readonly (readonly MeshEdge[])[]): void {
    for (const triangle of this.triangles)
      if (rings.some((ring) => isInRing(triangle.centerOfGravity, ring))) triangle.bObstacle = true;
  }

  private generateBoxTriangle({ xMin, yMin, xMax, yMax }: MeshBox): MeshPoint[] {
    const topLeft = { x: xMin, y: yMax };
    const bottomLeft = { x: xMin, y: yMin };
    const bottomRight = { x: xMax, y: yMin };
    const topRight = { x: xMax, y: yMax };
    this.drafts = [];
    this.add(topLeft, bottomLeft, bottomRight);
    this.add(topLeft, bottomRight, topRight);
    return [topLeft, bottomLeft, bottomRight, topRight];
  }

  private insertOnePoint(point: MeshPoint): void {
    const removed: Draft[] = [];
    const kept: Draft[] = [];
    for (const draft of this.drafts) {
      const dx = point.x - draft.x;
      const dy = point.y - draft.y;
      if (dx * dx + dy * dy < draft.r2) removed.push(draft);
      else kept.push(draft);
    }
    if (!removed.length) return;
    this.drafts = kept;
    const star = this.generateStarPolygon(point, removed.reverse());
    star.forEach((from, i) => {
      this.add(from, star[(i + 1) % star.length], point);
    });
  }

  /** the corners of the removed triangles, counter-clockwise around the new point */
  private generateStarPolygon(middle: MeshPoint, removed: readonly Draft[]): MeshPoint[] {
    const corners = new Set<MeshPoint>();
    for (const { a, b, c } of removed) corners.add(a).add(b).add(c);
    return [...corners]
      .map((point) => ({ point, angle: angleOf(middle, point) }))
      .sort((a, b) => a.angle - b.angle)
      .map(({ point }) => point);
  }

  private add(a: MeshPoint, b: MeshPoint, c: MeshPoint): void {
    const { center, R } = outsideCircle(a, b, c);
    this.drafts.push({ a, b, c, x: center.x, y: center.y, r2: R * R });
  }
}

/** from the +x axis counter-clockwise, 0 to 2π */
function angleOf(from: MeshPoint, to: MeshPoint): number {
  const x = to.x - from.x;
  const y = to.y - from.y;
  const angle = Math.acos(x / Math.hypot(x, y));
  return y < 0 ? 2 * Math.PI - angle : angle;
}

/** Counts the sides to the right of the point. A corner level with it belongs to the sides above only. */
function isInRing({ x, y }: MeshPoint, ring: readonly MeshEdge[]): boolean {
  let inside = false;
  for (const { START, END } of ring) {
    if (START.y > y === END.y > y) continue;
    if (x < START.x + ((y - START.y) / (END.y - START.y)) * (END.x - START.x)) inside = !inside;
  }
  return inside;
}

function boxOf({ START, END }: MeshEdge): MeshBox {
  return {
    xMin: Math.min(START.x, END.x),
    yMin: Math.min(START.y, END.y),
    xMax: Math.max(START.x, END.x),
    yMax: Math.max(START.y, END.y),
  };
}

/** whether the segment from a to b crosses the edge; most pairs are told apart by the sides of their ends */
function isCrossed(a: MeshPoint, b: MeshPoint, { START, END }: MeshEdge): boolean {
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  const from = dx * (START.y - a.y) - dy * (START.x - a.x);
  const to = dx * (END.y - a.y) - dy * (END.x - a.x);
  if ((from <= 0 && to <= 0) || (from >= 0 && to >= 0)) return false;
  return isLineIntersect(a, b, START, END);
}

function firstCrossed(triangles: readonly MeshTriangle[], edges: readonly MeshEdge[]): MeshEdge | null {
  const boxes = edges.map(boxOf);
  const seen = new Set<MeshEdge | null>([null]);
  for (const { edge1, edge2, edge3 } of triangles) {
    for (const side of [edge1, edge2, edge3]) {
      if (seen.has(side)) continue;
      seen.add(side);
      const { START, END } = side as MeshEdge;
      const { xMin, yMin, xMax, yMax } = boxOf(side as MeshEdge);
      for (let i = 0; i < edges.length; i++) {
        const box = boxes[i];
        if (xMin > box.xMax || xMax < box.xMin || yMin > box.yMax || yMax < box.yMin) continue;
        if (isCrossed(START, END, edges[i])) return edges[i];
      }
    }
  }
  return null;
}
