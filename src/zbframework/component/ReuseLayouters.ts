/** Where the cell of an index lies. Distances count from the upper left corner of the content. */
export interface IReuseLayouter {
  readonly horizontal: boolean;
  readonly cellWidth: number;
  readonly cellHeight: number;
  /** length of the content along the scroll axis */
  contentLength(count: number): number;
  /** middle of a cell; `breadth` is the room across the scroll axis */
  placeOf(index: number, breadth: number): { x: number; y: number };
  /** where the row or column of an index begins */
  startOf(index: number): number;
  /** first and last index that are seen between two distances from the content's head */
  indicesBetween(from: number, to: number, count: number): [first: number, last: number];
}

/** Lines of cells one after another along the scroll axis; each line is centred across it. */
class LineLayouter implements IReuseLayouter {
  cellWidth = 100;
  cellHeight = 100;
  protected perLine = 1;
  /** between the cells of a line */
  protected gapAcross = 0;
  protected gapAlong = 0;
  private margin = 0;

  constructor(readonly horizontal: boolean) {}

  setCellSize(width: number, height: number): this {
    this.cellWidth = width;
    this.cellHeight = height;
    return this;
  }

  /** room between the cells and the edges of the content */
  setPending(margin: number): this {
    this.margin = margin;
    return this;
  }

  contentLength(count: number): number {
    const lines = Math.ceil(count / this.perLine);
    return 2 * this.margin + lines * this.pitch - (lines ? this.gapAlong : 0);
  }

  startOf(index: number): number {
    return Math.floor(index / this.perLine) * this.pitch;
  }

  placeOf(index: number, breadth: number): { x: number; y: number } {
    const { horizontal, cellWidth, cellHeight, perLine, gapAcross } = this;
    const size = horizontal ? cellHeight : cellWidth;
    const used = perLine * (size + gapAcross) - gapAcross;
    const across = (breadth - used) / 2 + (index % perLine) * (size + gapAcross) + size / 2;
    const along = this.margin + this.startOf(index) + (horizontal ? cellWidth : cellHeight) / 2;
    return horizontal ? { x: along, y: across } : { x: across, y: along };
  }

  indicesBetween(from: number, to: number, count: number): [number, number] {
    const firstLine = Math.max(0, Math.floor((from - this.margin + this.gapAlong) / this.pitch));
    const lastLine = Math.ceil((to - this.margin) / this.pitch) - 1;
    return [firstLine * this.perLine, Math.min(count, (lastLine + 1) * this.perLine) - 1];
  }

  private get pitch(): number {
    return (this.horizontal ? this.cellWidth : this.cellHeight) + this.gapAlong;
  }
}

class BoxLayouter extends LineLayouter {
  setGap(gap: number): this {
    this.gapAlong = gap;
    return this;
  }
}

/** one column, from the top down */
export class ReuseLayouterVBox extends BoxLayouter {
  constructor() {
    super(false);
  }
}

/** one row, from the left */
export class ReuseLayouterHBox extends BoxLayouter {
  constructor() {
    super(true);
  }
}

/** rows from the top down, each filled from the left */
export class ReuseLayouterVGrid extends LineLayouter {
  constructor() {
    super(false);
  }
  setCols(count: number): this {
    this.perLine = Math.max(1, count);
    return this;
  }
  setGap(columnGap: number, rowGap = columnGap): this {
    this.gapAcross = columnGap;
    this.gapAlong = rowGap;
    return this;
  }
}

/** columns from the left, each filled from the top */
export class ReuseLayouterHGrid extends LineLayouter {
  constructor() {
    super(true);
  }
  setRows(count: number): this {
    this.perLine = Math.max(1, count);
    return this;
  }
  setGap(columnGap: number, rowGap = columnGap): this {
    this.gapAcross = rowGap;
    this.gapAlong = columnGap;
    return this;
  }
}
