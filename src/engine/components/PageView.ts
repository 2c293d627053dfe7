/*
 * Gives each child of the content a slot as large as the view, in a row or, when not horizontal,
 * in a column. When a dragging finger lets go, `release` picks a neighbouring page and
 * `scrollToPage` moves there. The page index is the lasting state: after a resize `arrangePages`
 * derives the offset from it again.
 */
import { ease } from '../core/easing';
import type { SceneNode } from '../core/SceneNode';
import { ScrollView } from './ScrollView';

const TURN_TIME = 0.3;

/** Shows one child of its content at a time; a swipe turns to the next. "pageturned" on the node, with the index. */
export class PageView extends ScrollView {
  override vertical = false;
  override horizontal = true;
  private page = 0;

  get pages(): readonly SceneNode[] {
    return this.content?.children ?? [];
  }
  get currentPage(): number {
    return this.page;
  }

  override onLoad(): void {
    // Must come first: it finds the content when none was set.
    super.onLoad();
    this.content?.parent?.on('sizechanged', this.arrangePages, this);
    this.arrangePages();
  }

  addPage(page: SceneNode): void {
    this.insertPage(page, this.pages.length);
  }

  insertPage(page: SceneNode, index: number): void {
    if (!this.content) return;
    this.content.addChild(page);
    page.siblingIndex = index;
    this.arrangePages();
  }

  /** turns to a page, at once when `seconds` is 0 */
  scrollToPage(index: number, seconds = TURN_TIME): void {
    // Without pages this gives 0, as the outer bound wins over -1.
    const page = Math.max(0, Math.min(this.pages.length - 1, index));
    const view = this.content?.parent;
    if (!view) return;
    const x = this.horizontal ? page * view.width : 0;
    const y = this.horizontal ? 0 : page * view.height;
    if (seconds > 0) this.glideTo(x, y, seconds, ease.cubicOut);
    else this.scrollTo(x, y);
    // Listeners hear of the turn as the glide starts, and not when it springs back to the same
    // page.
    if (page === this.page) return;
    this.page = page;
    this.node.emit('pageturned', page);
  }

  protected override release(velocityX: number, velocityY: number): void {
    const view = this.content?.parent;
    if (!view) return;
    const place = this.horizontal ? this.offset.x / view.width : this.offset.y / view.height;
    const speed = this.horizontal ? velocityX : velocityY;
    // A slow release at offset 250 in a view 400 wide gives 0.625, so page 1; a fast one goes by
    // direction alone.
    const next = Math.abs(speed) > 300 ? this.page + Math.sign(speed) : Math.round(place);
    this.scrollToPage(Math.max(this.page - 1, Math.min(this.page + 1, next)));
  }

  private arrangePages(): void {
    const { content } = this;
    const view = content?.parent;
    if (!content || !view) return;
    const { width, height } = view;
    const { pages } = this;
    if (this.horizontal) content.setSize(width * Math.max(1, pages.length), height);
    else content.setSize(width, height * Math.max(1, pages.length));
    pages.forEach((page, i) => {
      // Three pages 400 wide, content anchor 0.5: page 1 starts at 400 - 600 = -200, so its middle
      // is at 0.
      const left = (this.horizontal ? i * width : 0) - content.anchorX * content.width;
      const top = (1 - content.anchorY) * content.height - (this.horizontal ? 0 : i * height);
      page.setPosition(
        left + width / 2 + (page.anchorX - 0.5) * page.width,
        top - height / 2 + (page.anchorY - 0.5) * page.height,
      );
    });
    // A drag or glide under way isn't interrupted by the snap.
    if (!this.moving) this.scrollToPage(this.page, 0);
  }
}
