/*
 * Turns the linked objects of the mesh into plain lists, where a reference becomes a place in
 * another list. A first walk over the polygons gives every point, edge, triangle and polygon it
 * meets a fixed place; a second step writes the records and looks those places up. -1 stands for a
 * reference that leads nowhere or to something not stored.
 */
import type { MeshEdge, MeshPoint } from '../MeshEdge';
import type { MeshData } from '../MeshPathAStar';
import type { MeshPolygon } from '../MeshPolygon';
import type { MeshTriangle } from '../MeshTriangle';

/** gives each record the place at which it was first met */
class Places<T> {
  readonly list: T[] = [];
  private readonly places = new Map<T, number>();

  /**
   * A record met again keeps its first place. The length before the push is the index that the
   * record is about to get.
   */
  add(record: T): void {
    if (this.places.has(record)) return;
    this.places.set(record, this.list.length);
    this.list.push(record);
  }

  /**
   * Gives -1 for null and also for a record that was never added. Triangles rely on the second
   * case for sides that no polygon lists.
   */
  of(record: T | null): number {
    return record === null ? -1 : (this.places.get(record) ?? -1);
  }
}

/** The mesh as it is stored: lists that name each other by index. Sides inside a polygon are left out. */
export function toMeshData(polygons: readonly MeshPolygon[]): MeshData {
  const points = new Places<MeshPoint>();
  const edges = new Places<MeshEdge>();
  const triangles = new Places<MeshTriangle>();
  const places = new Places<MeshPolygon>();
  // Has to finish before anything is written: an edge or a neighbour may point to a triangle or
  // polygon that comes later in the list.
  for (const polygon of polygons) {
    places.add(polygon);
    for (const point of polygon.points) points.add(point);
    // Takes the sides of the polygon, not those of its triangles. Where two triangles of one
    // polygon meet, the common side gets no place and both store -1 for it.
    for (const edge of polygon.edges) edges.add(edge);
    for (const triangle of polygon.triangles) triangles.add(triangle);
  }
  // Polygons are written straight from the argument, while neighbours use the places. The two
  // agree as long as no polygon is listed twice: a repeat would shift those after it.
  return {
    allPointDatas: points.list.map(({ x, y }) => ({ x, y })),
    allEdgeDatas: edges.list.map(({ START, END, LEFT_TRI, RIGHT_TRI }) => ({
      START: points.of(START),
      END: points.of(END),
      LEFT_TRI: triangles.of(LEFT_TRI),
      RIGHT_TRI: triangles.of(RIGHT_TRI),
    })),
    allTriangleDatas: triangles.list.map((triangle) => ({
      pointA: points.of(triangle.pointA),
      pointB: points.of(triangle.pointB),
      pointC: points.of(triangle.pointC),
      edge1: edges.of(triangle.edge1),
      edge2: edges.of(triangle.edge2),
      edge3: edges.of(triangle.edge3),
      bObstacle: triangle.bObstacle,
      centerOfGravity: { x: triangle.centerOfGravity.x, y: triangle.centerOfGravity.y },
    })),
    allPolygonDatas: polygons.map((polygon) => ({
      triangles: polygon.triangles.map((triangle) => triangles.of(triangle)),
      points: polygon.points.map((point) => points.of(point)),
      neighbours: polygon.neighbours.map((other) => places.of(other)),
      edges: polygon.edges.map((edge) => edges.of(edge)),
      bObstacle: polygon.bObstacle,
      centerOfGravity: { x: polygon.centerOfGravity.x, y: polygon.centerOfGravity.y },
    })),
  };
}
