import { assets, fadeTo, MIN_Z, type Rect, SceneNode, Sprite } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { keepWithin, overlaps } from '../rects';

interface Range {
  startRow: number;
  endRow: number;
  startCol: number;
  endCol: number;
}

/** how far around the screen tiles are shown */
const SHOWN_MARGIN = 100;
/** over the picture of the whole map, under the river's waves */
const TILE_Z = MIN_Z + 0.5;
const FADE = 0.5;

/**
 * The ground of the city: a rough picture of the whole map, and sharp tiles over it that are loaded as the figure
 * comes near and then kept. Row 0 is the lowest, column 0 the left one; the map lies around the world's origin.
 */
export class MapLoader {
  static readonly tileSize = 1024;
  /** how far around the screen tiles are loaded */
  static readonly extendSize = 256;
  static width = 0;
  static height = 0;
  static maxRow = -1;
  static maxCol = -1;
  /** row → column → tile; null until it is needed */
  static loadedMapTiles: (SceneNode | null)[][] = [];
  static background: SceneNode | null = null;

  static init(width: number, height: number): void {
    this.width = width;
    this.height = height;
    this.maxRow = Math.ceil(height / this.tileSize) - 1;
    this.maxCol = Math.ceil(width / this.tileSize) - 1;
    this.clear();
  }

  /** forgets the tiles of a world that is gone */
  static clear(): void {
    this.background = null;
    this.loadedMapTiles = Array.from({ length: this.maxRow + 1 }, () => Array(this.maxCol + 1).fill(null));
  }

  /** the pictures that a view around this point needs first */
  static getPreloadPaths(x: number, y: number): string[] {
    const { startRow, endRow, startCol, endCol } = this.rangeAround(x, y, this.extendSize);
    const paths: string[] = [];
    for (let row = startRow; row <= endRow; row++) {
      for (let col = startCol; col <= endCol; col++) paths.push(pathOf(row, col));
    }
    return paths;
  }

  /** the tiles that a view reaches into, grown by a margin */
  static rangeAround(x: number, y: number, margin: number): Range {
    const { fullWidth, fullHeight } = mgrDirector;
    // the camera stops at the edges of the map, and then sees further than around the figure
    const middleX = keepWithin(x + this.width / 2, 0, this.width, fullWidth);
    const middleY = keepWithin(y + this.height / 2, 0, this.height, fullHeight);
    const rows = this.tilesBetween(middleY, fullHeight / 2 + margin, this.maxRow);
    const cols = this.tilesBetween(middleX, fullWidth / 2 + margin, this.maxCol);
    return { startRow: rows[0], endRow: rows[1], startCol: cols[0], endCol: cols[1] };
  }

  private static tilesBetween(middle: number, reach: number, last: number): [number, number] {
    const tileAt = (at: number) => Math.max(0, Math.min(last, Math.floor(at / this.tileSize)));
    return [tileAt(middle - reach), tileAt(middle + reach)];
  }

  /** Loads and shows what a view around this point needs; `hidden` shows nothing but the rough picture. */
  static tryUpdate(x: number, y: number, parent: SceneNode, hidden: boolean): void {
    this.background ??= this.makeBackground(parent);
    const near = this.rangeAround(x, y, this.extendSize);
    const seen = this.rangeAround(x, y, SHOWN_MARGIN);
    for (let row = 0; row <= this.maxRow; row++) {
      for (let col = 0; col <= this.maxCol; col++) {
        const tiles = this.loadedMapTiles[row];
        if (isIn(near, row, col)) tiles[col] ??= this.makeTile(row, col, parent);
        const tile = tiles[col];
        if (tile) tile.active = !hidden && isIn(seen, row, col);
      }
    }
  }

  /** The rough picture need not be drawn where sharp tiles cover all that is seen: that saves a fifth of the drawing. */
  static coverBackground(view: Rect): void {
    if (this.background) this.background.drawn = !this.isCovered(view);
  }

  private static isCovered(view: Rect): boolean {
    const { tileSize, width, height } = this;
    const place = { x: 0, y: 0, width: tileSize, height: tileSize };
    return this.loadedMapTiles.every((tiles, row) =>
      tiles.every((tile, col) => {
        place.x = col * tileSize - width / 2;
        place.y = row * tileSize - height / 2;
        return isOpaque(tile) || !overlaps(place, view);
      }),
    );
  }

  private static makeBackground(parent: SceneNode): SceneNode {
    const node = new SceneNode('map');
    node.setSize(this.width, this.height);
    node.addComponent(Sprite, { frame: 'game/_mapBg/mapSmall/map' });
    parent.addChild(node, MIN_Z);
    return node;
  }

  private static makeTile(row: number, col: number, parent: SceneNode): SceneNode {
    const { tileSize, width, height } = this;
    const x = col * tileSize;
    const y = row * tileSize;
    const node = new SceneNode(`map_${row}_${col}`);
    node.setAnchor(0, 0);
    node.setSize(Math.min(tileSize, width - x), Math.min(tileSize, height - y));
    node.setPosition(x - width / 2, y - height / 2);
    node.addComponent(Sprite, { frame: pathOf(row, col) });
    node.opacity = 0;
    parent.addChild(node, TILE_Z);
    node.run(fadeTo(FADE, 255));
    return node;
  }
}

function isOpaque(tile: SceneNode | null): boolean {
  const picture = tile?.getComponent(Sprite)?.picture;
  return !!tile?.active && tile.opacity === 255 && !!picture && assets.isDrawable(picture);
}

const pathOf = (row: number, col: number) => `game/_mapBg/map/map${row}_${col}`;

const isIn = ({ startRow, endRow, startCol, endCol }: Range, row: number, col: number) =>
  row >= startRow && row <= endRow && col >= startCol && col <= endCol;
