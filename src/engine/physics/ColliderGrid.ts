/*
 * Sorts colliders into square cells by their boxes, so that a search looks at a few neighbours
 * instead of all. A collider is filed in each cell its box covers, or in one common set when it
 * covers too many. The grid doesn't watch anybody: whoever moves a collider has to place it again,
 * or searches will go by its old cells.
 */
import type { Collider } from './Collider';

const CELL = 256;
/** colliders over more cells than this are looked at every time */
const LARGE = 400;

interface Placed {
  left: number;
  bottom: number;
  right: number;
  top: number;
}

/** Finds the colliders near a place. */
export class ColliderGrid {
  private readonly cells = new Map<number, Collider[]>();
  /**
   * the cells under which each one was filed; its present box may already cover others, so
   * `remove` goes by these
   */
  private readonly placed = new Map<Collider, Placed>();
  private readonly large = new Set<Collider>();
  private readonly seen = new Set<Collider>();

  place(collider: Collider): void {
    const left = Math.floor((collider.x + collider.minX) / CELL);
    const bottom = Math.floor((collider.y + collider.minY) / CELL);
    const right = Math.floor((collider.x + collider.maxX) / CELL);
    const top = Math.floor((collider.y + collider.maxY) / CELL);
    const before = this.placed.get(collider);
    if (before) {
      // Small moves mostly stay within the same cells and cost nothing more than this comparison.
      if (before.left === left && before.bottom === bottom && before.right === right && before.top === top) return;
      this.remove(collider);
    }
    const place = { left, bottom, right, top };
    this.placed.set(collider, place);
    // 20 by 20 cells are still filed one by one; 21 by 20 make 420 and go into the common set.
    if ((right - left + 1) * (top - bottom + 1) > LARGE) this.large.add(collider);
    else {
      this.eachCell(place, (key) => {
        const list = this.cells.get(key);
        if (list) list.push(collider);
        else this.cells.set(key, [collider]);
      });
    }
  }

  remove(collider: Collider): void {
    const place = this.placed.get(collider);
    if (!place) return;
    this.placed.delete(collider);
    if (this.large.delete(collider)) return;
    this.eachCell(place, (key) => {
      const list = this.cells.get(key);
      if (!list) return;
      const index = list.indexOf(collider);
      if (index >= 0) list.splice(index, 1);
      if (!list.length) this.cells.delete(key);
    });
  }

  /** colliders whose boxes may touch this one, each once, in `found` */
  find(minX: number, minY: number, maxX: number, maxY: number, found: Collider[]): Collider[] {
    // Going through a set drops the doubles of colliders that span several cells. The result is
    // only as fine as the cells, and includes the asking collider itself if it is placed.
    const { seen } = this;
    seen.clear();
    for (const collider of this.large) seen.add(collider);
    const place = {
      left: Math.floor(minX / CELL),
      bottom: Math.floor(minY / CELL),
      right: Math.floor(maxX / CELL),
      top: Math.floor(maxY / CELL),
    };
    this.eachCell(place, (key) => {
      for (const collider of this.cells.get(key) ?? []) seen.add(collider);
    });
    found.length = 0;
    for (const collider of seen) found.push(collider);
    return found;
  }

  private eachCell({ left, bottom, right, top }: Placed, visit: (key: number) => void): void {
    // Column and row in one number; keys stay distinct while the rows in use span fewer than
    // 0x100000 cells.
    for (let x = left; x <= right; x++) for (let y = bottom; y <= top; y++) visit(x * 0x100000 + y);
  }
}
