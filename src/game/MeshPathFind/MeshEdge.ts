import type { MeshTriangle } from './MeshTriangle';

export interface MeshPoint {
  x: number;
  y: number;
}

const ids = new WeakMap<MeshPoint, number>();
let lastId = 0;

function idOf(point: MeshPoint): number {
  let id = ids.get(point);
  if (id === undefined) {
    id = ++lastId;
    ids.set(point, id);
  }
  return id;
}

/** A side of triangles and polygons. Neighbours hold the same edge object: that is how they know each other. */
export class MeshEdge {
  /** the edges made by `createEdge` since the registry was last emptied */
  static edges: MeshEdge[] = [];
  private static byPoints = new Map<string, MeshEdge>();

  START: MeshPoint;
  END: MeshPoint;
  LEFT_TRI: MeshTriangle | null = null;
  RIGHT_TRI: MeshTriangle | null = null;

  constructor(start: MeshPoint, end: MeshPoint) {
    this.START = start;
    this.END = end;
  }

  /** the shared edge between two points, in whichever direction it was made first */
  static createEdge(a: MeshPoint, b: MeshPoint): MeshEdge {
    const idA = idOf(a);
    const idB = idOf(b);
    const key = idA < idB ? `${idA},${idB}` : `${idB},${idA}`;
    let edge = MeshEdge.byPoints.get(key);
    if (!edge) {
      edge = new MeshEdge(a, b);
      MeshEdge.byPoints.set(key, edge);
      MeshEdge.edges.push(edge);
    }
    return edge;
  }

  /** Each triangulation starts with an empty registry, else edges would keep the triangles of the one before. */
  static clearRegistry(): void {
    MeshEdge.edges = [];
    MeshEdge.byPoints.clear();
  }

  get dirUnnormalize(): MeshPoint {
    return { x: this.END.x - this.START.x, y: this.END.y - this.START.y };
  }

  get dir(): MeshPoint {
    const { x, y } = this.dirUnnormalize;
    const length = Math.hypot(x, y) || 1;
    return { x: x / length, y: y / length };
  }

  reverse(): void {
    const { START, LEFT_TRI } = this;
    this.START = this.END;
    this.END = START;
    this.LEFT_TRI = this.RIGHT_TRI;
    this.RIGHT_TRI = LEFT_TRI;
  }

  equal(other: MeshEdge): boolean {
    return (
      (this.START === other.START && this.END === other.END) || (this.START === other.END && this.END === other.START)
    );
  }

  getOtherPoint(point: MeshPoint): MeshPoint {
    return point === this.START ? this.END : this.START;
  }
}
