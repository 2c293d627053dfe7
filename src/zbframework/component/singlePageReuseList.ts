/*
 * Pages through an array by swipes, along either axis. Setting the data or the page throws the old
 * pages away and builds the current one and its neighbours, one pitch apart inside a holder node.
 * A drag moves the holder; on release it slides back to zero, or the pages are rebuilt around the
 * next index and it slides the rest of the way. Creator, settor, layout and space must be set
 * before the data, because pages are built and filled at once.
 */
import { Component, ease, moveTo, SceneNode } from '../../engine';
import { TouchTracking } from '../utils/TouchTracking';
import type { SceneTouch } from './EventTouchEx';

const TURN_TAG = 7304;
/** a swipe turns the page when it is longer than this share of the page */
const TURN_SHARE = 0.2;

type Page = SceneNode & { data?: any };

/** Shows one entry of its data at a time; a swipe brings the next. Only the pages next to the present one exist. */
export class singlePageReuseList extends Component {
  creator: (page: Page) => void = () => {};
  settor: (page: Page, datum: any) => void = () => {};
  destoryer: (page: Page) => void = () => {};
  moveCallFn: ((index: number) => void) | null = null;
  layoutType: 'horizontal' | 'vertical' = 'horizontal';
  space = 0;
  curIndex = 0;
  bIsLoop = false;
  canTouch = true;
  private datas: readonly any[] = [];
  /**
   * Keyed by the step from the current page (−1, 0 or 1), not by data index: a loop over two
   * entries has the same index on both sides.
   */
  private readonly pages = new Map<number, Page>();
  private content: SceneNode | null = null;

  setCreator(creator: (page: Page) => void): this {
    this.creator = creator;
    return this;
  }
  setSettor(settor: (page: Page, datum: any) => void): this {
    this.settor = settor;
    return this;
  }
  setDestroyer(destroyer: (page: Page) => void): this {
    this.destoryer = destroyer;
    return this;
  }
  setLayoutType(type: 'horizontal' | 'vertical'): this {
    this.layoutType = type;
    return this;
  }
  setSpace(space: number): this {
    this.space = space;
    return this;
  }
  setMoveCallFn(callback: ((index: number) => void) | null): void {
    this.moveCallFn = callback;
  }
  setLoop(flag: boolean): void {
    this.bIsLoop = flag;
  }
  setTouchEnable(flag: boolean): void {
    this.canTouch = flag;
  }
  setDatas(datas: readonly any[]): void {
    this.datas = datas;
    // If the data shrink from five entries to three, index 4 becomes 2; with no data the index
    // becomes 0, not −1.
    this.setCurPage(Math.min(this.curIndex, Math.max(0, this.getMaxIndex())));
  }
  getDatas(): readonly any[] {
    return this.datas;
  }
  getCurIndex(): number {
    return this.curIndex;
  }
  getMaxIndex(): number {
    return this.datas.length - 1;
  }

  /** shows a page at once */
  setCurPage(index: number): void {
    this.curIndex = index;
    for (const page of this.pages.values()) this.giveUp(page);
    this.pages.clear();
    this.holder.stopActions(TURN_TAG);
    this.holder.setPosition(0, 0);
    for (const step of [-1, 0, 1]) this.addPage(step);
  }

  override onLoad(): void {
    new TouchTracking(this.node, (touch) => this.onTouch(touch));
  }

  private get holder(): SceneNode {
    if (!this.content) {
      this.content = new SceneNode('pages');
      this.node.addChild(this.content);
    }
    return this.content;
  }

  private get pitch(): number {
    return (this.layoutType === 'horizontal' ? this.node.width : this.node.height) + this.space;
  }

  /** the index some steps on, or −1 where there is none */
  private indexAfter(step: number): number {
    const index = this.curIndex + step;
    const count = this.datas.length;
    // Adding the count keeps the remainder from going negative: step −1 from index 0 of three
    // gives 2. A lone entry gets no neighbours even in a loop.
    if (this.bIsLoop && count > 1) return (index + count) % count;
    return index >= 0 && index < count ? index : -1;
  }

  private addPage(step: number): void {
    const index = this.indexAfter(step);
    if (index < 0) return;
    const page: Page = new SceneNode('page');
    page.setSize(this.node.width, this.node.height);
    if (this.layoutType === 'horizontal') page.x = step * this.pitch;
    else page.y = -step * this.pitch;
    this.holder.addChild(page);
    // The page is sized and attached by now, but its data are set only after the creator has run.
    this.creator(page);
    page.data = this.datas[index];
    this.settor(page, page.data);
    this.pages.set(step, page);
  }

  private giveUp(page: Page): void {
    this.destoryer(page);
    page.destroy();
  }

  private onTouch(touch: SceneTouch): void {
    if (!this.canTouch || touch.bBegin) return;
    const { location, startLocation } = touch;
    // Positive means towards the next page: a finger going left, or up in a vertical layout.
    const dragged = this.layoutType === 'horizontal' ? startLocation.x - location.x : location.y - startLocation.y;
    if (touch.bMove) {
      this.place(dragged);
      return;
    }
    const step = Math.abs(dragged) > this.pitch * TURN_SHARE ? Math.sign(dragged) : 0;
    this.turn(this.indexAfter(step) < 0 ? 0 : step);
  }

  private place(dragged: number): void {
    if (this.layoutType === 'horizontal') this.holder.x = -dragged;
    else this.holder.y = dragged;
  }

  private turn(step: number): void {
    const target = this.layoutType === 'horizontal' ? [-step * this.pitch, 0] : [0, step * this.pitch];
    if (step) {
      // Read before setCurPage, which puts the holder back to zero. With a pitch of 100 and a drag
      // of 30 the holder is at −30 and the target is −100, so it goes on from 70, where the next
      // page already stood.
      const { x, y } = this.holder;
      this.setCurPage(this.indexAfter(step));
      // the new page takes up the movement where the old one left it
      this.holder.setPosition(x - target[0], y - target[1]);
      this.moveCallFn?.(this.curIndex);
    }
    this.holder.run(moveTo(0.25, 0, 0, ease.cubicOut), TURN_TAG);
  }
}
