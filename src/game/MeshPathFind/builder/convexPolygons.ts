/*
 * Merges the triangles of the net into larger convex polygons, so that a path search has fewer
 * places to visit. Each triangle not yet taken becomes a seed, which grows over adjoining
 * triangles of its own kind as long as the shape stays convex. Once no triangle is left, the
 * polygons are linked through the sides they share.
 */
import type { MeshPoint } from '../MeshEdge';
import { MeshPolygon } from '../MeshPolygon';
import type { MeshTriangle } from '../MeshTriangle';

/** Grows convex polygons out of the triangles, walkable ground first, and tells each its neighbours. */
export function toConvexPolygons(triangles: readonly MeshTriangle[], width: number, height: number): MeshPolygon[] {
  const used = new Set<MeshTriangle>();
  const polygons: MeshPolygon[] = [];
  for (const bObstacle of [false, true]) {
    for (const seed of triangles) {
      if (seed.bObstacle !== bObstacle || used.has(seed)) continue;
      const polygon = findNeighbourConvexPolygon(seed, bObstacle, used);
      // Marked only after growth has ended. Triangles that were tried and refused stay free, to
      // join another polygon or become seeds themselves.
      for (const triangle of polygon.triangles) used.add(triangle);
      polygons.push(polygon);
    }
  }
  for (const polygon of polygons) polygon.autoCalc();
  linkNeighbours(polygons);
  const isInside = ({ x, y }: MeshPoint) => Math.abs(x) <= width / 2 && Math.abs(y) <= height / 2;
  // The border counts as inside: with a width of 1000, a corner at x 500 is enough to leave the
  // polygon as it is.
  for (const polygon of polygons) if (!polygon.points.some(isInside)) polygon.bObstacle = true;
  return polygons;
}

/**
 * Grows breadth first and greedily, so the result depends on the seed and on the order of
 * neighbours. `used` is read but not changed: the caller must add the triangles before the next
 * call.
 */
export function findNeighbourConvexPolygon(
  seed: MeshTriangle,
  bObstacle: boolean,
  used: ReadonlySet<MeshTriangle>,
): MeshPolygon {
  const polygon = new MeshPolygon([seed]);
  polygon.bObstacle = bObstacle;
  const queue = [seed];
  // queued or done with
  const known = new Set(queue);
  for (let triangle = queue.shift(); triangle; triangle = queue.shift()) {
    for (const next of triangle.getAllAdjoinTriangle()) {
      if (known.has(next) || next.bObstacle !== bObstacle || used.has(next)) continue;
      // Noted before the trial, so a refused triangle is not tried again for this polygon, even if
      // later growth would make it fit.
      known.add(next);
      polygon.addNewTriangle(next);
      if (polygon.isConvex()) queue.push(next);
      else polygon.removeTriangle(next);
    }
  }
  return polygon;
}

/** Polygons with a common side, in list order; a polygon is its own neighbour too. */
function linkNeighbours(polygons: readonly MeshPolygon[]): void {
  // Keyed by the edge object itself: two polygons meet only if they hold the same record, not one
  // with equal ends.
  const bySide = new Map<object, number[]>();
  polygons.forEach((polygon, i) => {
    for (const edge of polygon.edges) {
      const owners = bySide.get(edge);
      if (owners) owners.push(i);
      else bySide.set(edge, [i]);
    }
  });
  for (const polygon of polygons) {
    const near = new Set(polygon.edges.flatMap((edge) => bySide.get(edge) ?? []));
    // Sides owned by [0, 2], [2, 5] and [2] give polygon 2 the neighbours 0, 2 and 5. Without the
    // compare function, numbers sort as text and 10 would come before 2.
    polygon.neighbours = [...near].sort((a, b) => a - b).map((i) => polygons[i]);
  }
}
