import { Component } from '../core/Component';
import type { Arranger, SceneNode } from '../core/SceneNode';
import { Label } from './Label';

export type Padding = number | [left: number, top: number, right: number, bottom: number];

/**
 * Puts the active children one after another: from the left, from the top, or in rows. Changes are followed before
 * the next drawing; `arrange` does it at once.
 */
export class Layout extends Component implements Arranger {
  direction: 'horizontal' | 'vertical' | 'grid' = 'horizontal';
  spacing = 0;
  /** distance of the rows of a grid, `spacing` when left out */
  rowSpacing: number | undefined = undefined;
  padding: Padding = 0;
  /** the node takes the length of its content (a grid: its height) */
  grow = true;
  /** a line also takes the breadth of its broadest child, so that a box can hug a text */
  growAcross = false;
  /** without `grow`: where the content stands in the node */
  align: 'start' | 'center' | 'end' = 'start';
  /** the other direction: "keep" leaves the children where they are */
  cross: 'keep' | 'start' | 'center' | 'end' = 'keep';
  /** children in a row of a grid; 0: as many as fit */
  columns = 0;
  /** counts the children's scale too */
  scaled = false;
  private pending = true;
  private arranging = false;

  override onLoad(): void {
    this.node.arranger = this;
    this.node.on('sizechanged', this.boxChanged, this);
  }

  override onEnable(): void {
    this.arrange();
  }

  override onDestroy(): void {
    if (this.node.arranger === this) this.node.arranger = null;
  }

  invalidate(): void {
    if (this.pending || this.arranging) return;
    this.pending = true;
    this.node.stage?.arrangeLater(this);
  }

  settle(): void {
    if (this.pending && this.enabled) this.arrange();
  }

  /** arranges now, nested layouts first: sizes are right afterwards */
  arrange(): void {
    if (this.arranging) return;
    this.arranging = true;
    const items: SceneNode[] = [];
    for (const child of this.node.children) {
      if (!child.active) continue;
      const inner = child.getComponent(Layout);
      if (inner?.enabled && inner.pending) inner.arrange();
      items.push(child);
    }
    if (this.direction === 'grid') this.arrangeRows(items);
    else this.arrangeLine(items, this.direction === 'horizontal');
    this.arranging = false;
    this.pending = false;
  }

  private boxChanged(): void {
    this.invalidate();
  }

  private arrangeLine(items: SceneNode[], horizontal: boolean): void {
    const { node } = this;
    const [left, top, right, bottom] = sides(this.padding);
    const before = horizontal ? left : top;
    const after = horizontal ? right : bottom;
    if (horizontal && !this.grow) this.fitText(items, node.width - left - right);
    let length = before + after + this.spacing * Math.max(0, items.length - 1);
    for (const item of items) length += horizontal ? this.widthOf(item) : this.heightOf(item);
    if (this.grow) node.setSize(horizontal ? length : node.width, horizontal ? node.height : length);
    if (this.growAcross) {
      let breadth = 0;
      for (const item of items) breadth = Math.max(breadth, horizontal ? this.heightOf(item) : this.widthOf(item));
      if (horizontal) node.height = breadth + top + bottom;
      else node.width = breadth + left + right;
    }
    const room = (horizontal ? node.width : node.height) - length;
    let at = before + (this.align === 'center' ? room / 2 : this.align === 'end' ? room : 0);
    const inner = horizontal ? node.height - top - bottom : node.width - left - right;
    for (const item of items) {
      const width = this.widthOf(item);
      const height = this.heightOf(item);
      const share = this.cross === 'center' ? 0.5 : this.cross === 'end' ? 1 : 0;
      if (horizontal) this.place(item, at, this.cross === 'keep' ? null : top + (inner - height) * share);
      else this.place(item, this.cross === 'keep' ? null : left + (inner - width) * share, at);
      at += (horizontal ? width : height) + this.spacing;
    }
  }

  /** the text of a line that can't grow shrinks to the room that the others leave */
  private fitText(items: SceneNode[], room: number): void {
    const texts = items.filter((item) => item.getComponent(Label)?.overflow === 'none');
    const label = texts[0]?.getComponent(Label);
    if (texts.length !== 1 || !label) return;
    let left = room - this.spacing * (items.length - 1);
    for (const item of items) if (item !== texts[0]) left -= this.widthOf(item);
    label.maxWidth = Math.max(0, left / (this.scaled ? Math.abs(texts[0].scaleX) || 1 : 1));
  }

  private arrangeRows(items: SceneNode[]): void {
    const { node } = this;
    const [left, top, right, bottom] = sides(this.padding);
    const inner = node.width - left - right;
    const gap = this.rowSpacing ?? this.spacing;
    const rows: { items: SceneNode[]; width: number; height: number }[] = [];
    for (const item of items) {
      const width = this.widthOf(item);
      let row = rows[rows.length - 1];
      const full =
        row && (this.columns ? row.items.length >= this.columns : row.width + this.spacing + width > inner + 0.01);
      if (!row || full) {
        row = { items: [], width: -this.spacing, height: 0 };
        rows.push(row);
      }
      row.items.push(item);
      row.width += this.spacing + width;
      row.height = Math.max(row.height, this.heightOf(item));
    }
    let y = top;
    // the last row stands in the columns of the full ones
    const widest = rows.reduce((most, row) => Math.max(most, row.width), 0);
    for (const row of rows) {
      let x = left + (this.align === 'center' ? (inner - widest) / 2 : this.align === 'end' ? inner - widest : 0);
      for (const item of row.items) {
        this.place(item, x, y);
        x += this.widthOf(item) + this.spacing;
      }
      y += row.height + gap;
    }
    const height = (rows.length ? y - gap : top) + bottom;
    if (!this.grow || height === node.height) return;
    const shift = (height - node.height) * (1 - node.anchorY);
    node.setSize(node.width, height);
    for (const item of items) item.y += shift;
  }

  /** puts the item's upper left corner at a distance from the node's; null keeps the coordinate */
  private place(item: SceneNode, left: number | null, top: number | null): void {
    const { node } = this;
    if (left !== null) item.x = left - node.anchorX * node.width + item.anchorX * this.widthOf(item);
    if (top !== null) item.y = (1 - node.anchorY) * node.height - top - (1 - item.anchorY) * this.heightOf(item);
  }

  private widthOf(item: SceneNode): number {
    return this.scaled ? item.width * Math.abs(item.scaleX) : item.width;
  }
  private heightOf(item: SceneNode): number {
    return this.scaled ? item.height * Math.abs(item.scaleY) : item.height;
  }
}

function sides(padding: Padding): [number, number, number, number] {
  return typeof padding === 'number' ? [padding, padding, padding, padding] : padding;
}
