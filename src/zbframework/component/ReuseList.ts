import { Graphics, Mask, SceneNode, ScrollView } from '../../engine';
import { type IReuseLayouter, ReuseLayouterVBox } from './ReuseLayouters';
import { dropOldPictures } from './SpriteEx';

/** A cell shows one entry of the data at a time. Creators hang what they need on it. */
export class ReuseCell extends SceneNode {
  /** what the cell shows now */
  data: any = null;
  [field: string]: any;
}

/**
 * A list that has cells only for what can be seen, however long its data are. The creator builds the inside of a new
 * cell once, the setter fills it whenever it is given another entry. Set the data last.
 */
export class ReuseList<Datum = any> extends SceneNode {
  layouter: IReuseLayouter = new ReuseLayouterVBox();
  creator: (cell: ReuseCell) => void = () => {};
  setter: (cell: ReuseCell, datum: Datum) => void = () => {};
  datas: readonly Datum[] = [];
  bTouchScrollEnabled = true;
  bReuseEnabled = true;
  bClippingEnabled = true;
  bDebugLineEnabled = false;
  fOnContainerMoved: ((event?: unknown) => void) | null = null;

  readonly scrollView: ScrollView;
  private readonly content = new SceneNode('content');
  private readonly mask: Mask;
  /** cells in use, by the index of what they show */
  private readonly bound = new Map<number, ReuseCell>();
  private readonly free: ReuseCell[] = [];

  constructor() {
    super('ReuseList');
    this.content.setAnchor(0, 1);
    this.addChild(this.content);
    this.mask = this.addComponent(Mask);
    this.scrollView = this.addComponent(ScrollView, { content: this.content });
    this.on('scrolling', this.onScrolling, this);
    this.on('sizechanged', this.reloadList, this);
  }

  // ---- setting up

  setLayouter(layouter: IReuseLayouter): this {
    this.layouter = layouter;
    this.scrollView.horizontal = layouter.horizontal;
    this.scrollView.vertical = !layouter.horizontal;
    return this;
  }
  setCreator(creator: (cell: ReuseCell) => void): this {
    this.creator = creator;
    return this;
  }
  setSetter(setter: (cell: ReuseCell, datum: Datum) => void): this {
    this.setter = setter;
    return this;
  }
  /** shows other data and stays where it is, as far as they reach */
  setDatas(datas: readonly Datum[]): this {
    this.datas = datas;
    this.reloadList();
    return this;
  }
  /** whether fingers move the list; code always does */
  setTouchScrollEnabled(flag: boolean): this {
    this.bTouchScrollEnabled = flag;
    this._tryApplayTouchScrollEnabled();
    return this;
  }
  setReuseEnabled(flag: boolean): this {
    this.bReuseEnabled = flag;
    return this;
  }
  setClippingEnabled(flag: boolean): this {
    this.bClippingEnabled = flag;
    this.mask.enabled = flag;
    return this;
  }
  setDebugLineEnabled(flag: boolean): this {
    this.bDebugLineEnabled = flag;
    return this;
  }
  setOnContainerMoved(callback: ((event?: unknown) => void) | null): this {
    this.fOnContainerMoved = callback;
    return this;
  }

  _tryApplayTouchScrollEnabled(): void {
    this.scrollView.draggable = this.bTouchScrollEnabled;
  }

  // ---- data

  getDatas(): readonly Datum[] {
    return this.datas;
  }

  /** fills the visible cells anew, after a change of what the data look like */
  refreshActiveCells(): void {
    for (const cell of this.bound.values()) if (cell.active) this.setter(cell, cell.data);
  }

  reloadList(): void {
    const { layouter } = this;
    const length = layouter.contentLength(this.datas.length);
    if (layouter.horizontal) this.content.setSize(length, this.height);
    else this.content.setSize(this.width, length);
    // the scroll view only places the content along its own direction
    if (layouter.horizontal) this.content.y = (1 - this.anchorY) * this.height;
    else this.content.x = -this.anchorX * this.width;
    for (const [index, cell] of this.bound) {
      if (index < this.datas.length) this.bind(cell, index);
      else this.giveBack(index, cell);
    }
    this.showVisible();
  }

  // ---- scrolling

  scrollToHead(duration = 0.3, easing = true): void {
    this.scrollView.scrollTo(0, 0, duration, easing);
  }
  scrollToTail(duration = 0.3, easing = true): void {
    this.scrollView.scrollTo(Infinity, Infinity, duration, easing);
  }
  /** brings the cell of an index to the head, as far as the content allows */
  scrollToIndex(index: number, adjustment = 0, duration = 0.3, easing = true): void {
    const start = this.layouter.startOf(Math.max(0, index)) + adjustment;
    this.scrollView.scrollTo(start, start, duration, easing);
  }
  scrollToData(datum: Datum, adjustment = 0, duration = 0.3, easing = true): void {
    const index = this.datas.indexOf(datum);
    if (index >= 0) this.scrollToIndex(index, adjustment, duration, easing);
  }
  jumpToHead(): void {
    this.scrollToHead(0, false);
  }
  jumpToTail(): void {
    this.scrollToTail(0, false);
  }
  jumpToIndex(index: number, adjustment = 0): void {
    this.scrollToIndex(index, adjustment, 0, false);
  }
  jumpToData(datum: Datum, adjustment = 0): void {
    this.scrollToData(datum, adjustment, 0, false);
  }
  /** moves on from the present place, towards the tail for positive values */
  scrollOffset(dx: number, dy: number, duration = 0.3, easing = true): void {
    this.scrollView.stop();
    const { x, y } = this.scrollView.offset;
    this.scrollView.scrollTo(x + dx, y + dy, duration, easing);
    this.onContainerMoved();
  }

  onScrolling(event: unknown): void {
    this.onContainerMoved(event);
  }

  onContainerMoved(event?: unknown): void {
    this.showVisible();
    this.fOnContainerMoved?.(event);
  }

  // ---- cells

  private showVisible(): void {
    const { layouter, bound } = this;
    const offset = layouter.horizontal ? this.scrollView.offset.x : this.scrollView.offset.y;
    const length = layouter.horizontal ? this.width : this.height;
    const [first, last] = layouter.indicesBetween(offset, offset + length, this.datas.length);
    for (const [index, cell] of bound) {
      if (index >= first && index <= last) continue;
      if (this.bReuseEnabled) this.giveBack(index, cell);
      else cell.active = false;
    }
    for (let index = first; index <= last; index++) {
      const known = bound.get(index);
      if (known) known.active = true;
      else this.bind(this.free.pop() ?? this.createCell(), index);
    }
    // hidden only now: most cells that leave on one side come in again on the other
    for (const cell of this.free) cell.active = false;
  }

  private bind(cell: ReuseCell, index: number): void {
    const { x, y } = this.layouter.placeOf(index, this.layouter.horizontal ? this.height : this.width);
    cell.setPosition(x, -y);
    cell.active = true;
    cell.data = this.datas[index];
    this.bound.set(index, cell);
    this.setter(cell, cell.data);
    dropOldPictures(cell);
  }

  private giveBack(index: number, cell: ReuseCell): void {
    this.bound.delete(index);
    this.free.push(cell);
  }

  private createCell(): ReuseCell {
    const cell = new ReuseCell('cell');
    cell.setSize(this.layouter.cellWidth, this.layouter.cellHeight);
    this.content.addChild(cell);
    this.creator(cell);
    if (this.bDebugLineEnabled) outline(cell);
    return cell;
  }
}

function outline(cell: SceneNode): void {
  const line = new SceneNode('debugLine');
  line
    .addComponent(Graphics, { strokeColor: 0xff0000, lineWidth: 2 })
    .rect(-cell.width / 2, -cell.height / 2, cell.width, cell.height)
    .stroke();
  cell.addChild(line);
}
