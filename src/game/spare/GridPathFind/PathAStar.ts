import { host, type Rect } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { type PathGrid, PathGridType } from './PathGrid';

/** row → column → cell; what is missing lies outside */
export type Grid = Record<number, Record<number, PathGrid>>;

export interface GridPath {
  bFind: boolean;
  /** from the start to the end, reduced to where the way turns */
  path: PathGrid[];
}

const EVERYWHERE: Rect = { x: 0, y: 0, width: 1000000, height: 1000000 };
const STRAIGHT = 10;
const DIAGONAL = 14;
/** milliseconds after which a search is worth a complaint */
const SLOW = 3;
/** length of a step along a line of sight, in cells */
const STEP = 0.1;

/** row and column of the neighbours, from above and then clockwise */
const AROUND = [
  [-1, 0],
  [-1, 1],
  [0, 1],
  [1, 1],
  [1, 0],
  [1, -1],
  [0, -1],
  [-1, -1],
] as const;

/** Finds ways over a grid of square cells. The cells carry the search, so that only one runs at a time. */
export class PathAStar {
  /** stored results are reused */
  static bUseCached = false;
  /** key → start → end → result */
  private static cachedPaths: Record<string, Record<number, Record<number, GridPath>>> = {};

  private static grids: Grid = {};
  private static rangeRect = EVERYWHERE;
  private static end: PathGrid;
  /** F → open cells by number */
  private static openList = new Map<number, Map<number, PathGrid>>();
  private static closeList = new Set<number>();

  /** The range holds rows between its left and right edge, and columns between the lower and the upper one. */
  static findPath(key: string, grids: Grid, start: PathGrid, end: PathGrid, range = EVERYWHERE): GridPath {
    const known = this.cachedPaths[key]?.[start.UUID]?.[end.UUID];
    if (this.bUseCached && known) return known;
    Object.assign(this, { grids, end, rangeRect: range, openList: new Map(), closeList: new Set() });
    const begun = host.uptime();
    start.parent = null;
    start.G = 0;
    start.H = this.estimate(start);
    this.open(start);
    const result = this.search(start);
    const duration = (host.uptime() - begun) * 1000;
    if (duration > SLOW) host.error(`寻路耗时: ${duration}`);
    ((this.cachedPaths[key] ??= {})[start.UUID] ??= {})[end.UUID] ??= result;
    return result;
  }

  static clearCache(key: string): void {
    delete this.cachedPaths[key];
  }

  private static search(start: PathGrid): GridPath {
    if (this.end.type === PathGridType.obstacle) return { bFind: false, path: [] };
    while (this.openList.size > 0) {
      const nearest = this.openList.get(Math.min(...this.openList.keys())) as Map<number, PathGrid>;
      const cell = Tools.randomOne([...nearest.values()]) as PathGrid;
      if (cell === this.end) return { bFind: true, path: this.straighten(this.track(start)) };
      this.leaveOpen(cell);
      this.closeList.add(cell.UUID);
      for (const [rows, cols] of AROUND) this.visit(this.grids[cell.row + rows]?.[cell.col + cols], cell);
    }
    return { bFind: false, path: [] };
  }

  private static visit(cell: PathGrid | undefined, from: PathGrid): void {
    if (cell?.type !== PathGridType.normal || this.closeList.has(cell.UUID) || !this.isInRange(cell)) return;
    const sides = Math.abs(cell.row - from.row) + Math.abs(cell.col - from.col);
    const cost = from.G + (sides === 1 ? STRAIGHT : DIAGONAL);
    if (this.isOpen(cell)) {
      if (cost >= cell.G) return;
      this.leaveOpen(cell);
    } else cell.H = this.estimate(cell);
    cell.parent = from;
    cell.G = cost;
    this.open(cell);
  }

  private static isInRange({ row, col }: PathGrid): boolean {
    const { x, y, width, height } = this.rangeRect;
    return row >= x && row <= x + width && col >= y && col <= y + height;
  }

  private static estimate({ row, col }: PathGrid): number {
    return STRAIGHT * (Math.abs(this.end.row - row) + Math.abs(this.end.col - col));
  }

  // ---- open cells; the end comes before all others, so that the search is over as soon as it is seen

  private static bucketOf(cell: PathGrid): number {
    return cell === this.end ? 0 : cell.F;
  }

  private static open(cell: PathGrid): void {
    const bucket = this.bucketOf(cell);
    const cells = this.openList.get(bucket);
    if (cells) cells.set(cell.UUID, cell);
    else this.openList.set(bucket, new Map([[cell.UUID, cell]]));
  }

  private static isOpen(cell: PathGrid): boolean {
    return this.openList.get(this.bucketOf(cell))?.has(cell.UUID) === true;
  }

  private static leaveOpen(cell: PathGrid): void {
    const bucket = this.bucketOf(cell);
    const cells = this.openList.get(bucket);
    cells?.delete(cell.UUID);
    if (cells?.size === 0) this.openList.delete(bucket);
  }

  // ---- the way

  private static track(start: PathGrid): PathGrid[] {
    const path: PathGrid[] = [];
    for (let cell: PathGrid | null = this.end; cell; cell = cell === start ? null : cell.parent) path.unshift(cell);
    return path;
  }

  /** leaves out the cells between two that see each other */
  private static straighten(path: PathGrid[]): PathGrid[] {
    if (path.length < 2) return path;
    const points = [path[0]];
    let anchor = 0;
    for (let probe = 2; probe < path.length; probe++) {
      if (this.isClear(path[anchor], path[probe])) continue;
      anchor = probe - 1;
      points.push(path[anchor]);
    }
    return [...points, path[path.length - 1]];
  }

  private static isClear(from: PathGrid, to: PathGrid): boolean {
    const rows = to.row - from.row;
    const cols = to.col - from.col;
    const length = Math.hypot(rows, cols);
    for (let at = STEP; at < length; at += STEP) {
      const row = Math.floor(from.row + (rows / length) * at);
      const col = Math.floor(from.col + (cols / length) * at);
      if (this.grids[row]?.[col]?.type === PathGridType.obstacle) return false;
    }
    return true;
  }
}
