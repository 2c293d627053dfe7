/*
 * Makes the list a horizontal pager whose cells have the size of the view. Whenever scrolling
 * ends, the offset is rounded to the nearest page and, if it is off, scrolled there.
 */
import { ReuseLayouterHBox } from './ReuseLayouters';
import { ReuseList } from './ReuseList';

/** A list that always comes to rest on one whole page. */
export class ReusePageView<Datum = any> extends ReuseList<Datum> {
  constructor(width: number, height: number) {
    super();
    this.setSize(width, height);
    this.setLayouter(new ReuseLayouterHBox().setCellSize(width, height));
    this.on('scrollended', this.settle, this);
  }

  get curPage(): number {
    return Math.round(this.scrollView.offset.x / this.width);
  }

  turnTo(page: number): void {
    this.scrollToIndex(page);
  }

  private settle(): void {
    // Being within one unit of the page counts as resting on it.
    if (Math.abs(this.scrollView.offset.x - this.curPage * this.width) > 1) this.turnTo(this.curPage);
  }
}
