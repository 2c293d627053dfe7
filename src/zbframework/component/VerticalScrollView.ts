import { Component, call, type SceneNode, type SceneTouch, sequence, tween } from '../../engine';
import { Tools } from '../utils/Tools';

const SCROLL_TAG = 7303;

/**
 * Scroller of chats: holds items of any height, takes more at both ends, follows the finger and shows only what lies
 * in view. Items added on top pile up from the content's upper edge, the others hang down from it.
 */
export class VerticalScrollView extends Component {
  nodeContent: SceneNode | null = null;
  /** between neighbouring items */
  gap = 5;
  /** room at the lower end that something else covers */
  footer = 0;
  topBoundary = 0;
  bottomBoudary = 0;
  topCallback: (() => void) | null = null;
  private _cursor = 0;
  private touchId: number | null = null;

  private get half(): number {
    return (this.nodeContent?.height ?? 0) / 2;
  }
  get minCursor(): number {
    return this.half - this.topBoundary;
  }
  get maxCursor(): number {
    return Math.max(this.footer - this.bottomBoudary - this.half, 0);
  }

  /** how far the content has moved up */
  get cursor(): number {
    return this._cursor;
  }
  set cursor(value: number) {
    this._cursor = Tools.clamp(value, this.minCursor, this.maxCursor);
    // may add older items, which makes room for the next pull
    if (this._cursor === this.minCursor) this.topCallback?.();
    if (!this.nodeContent?.isValid) return;
    this.nodeContent.y = this._cursor;
    this.showItemsInView(this.nodeContent);
  }

  override onLoad(): void {
    this.toStart();
  }

  override start(): void {
    this.node.on('touchstart', this.onTouchStart, this, true);
    this.node.on('touchmove', this.onTouchMove, this, true);
    this.node.on('touchend', this.onTouchEnd, this, true);
    this.node.on('touchcancel', this.onTouchEnd, this, true);
    this.node.on('wheel', this.onWheel, this);
  }

  addItemToTop(item: SceneNode): void {
    item.setPosition(0, this.topBoundary + this.gap + item.height * item.anchorY);
    this.nodeContent?.addChild(item);
    this.topBoundary += this.gap + item.height;
  }

  addItemToBottom(item: SceneNode): void {
    item.setPosition(0, this.bottomBoudary - item.height * (1 - item.anchorY));
    this.nodeContent?.addChild(item);
    this.bottomBoudary -= item.height + this.gap;
  }

  scrollToBottom(duration = 0.5): void {
    this.node.stopActions(SCROLL_TAG);
    const toEnd = () => {
      this.cursor = this.maxCursor;
    };
    if (duration === 0) toEnd();
    else
      this.node.run(
        sequence(tween<VerticalScrollView>(this, duration, { cursor: this.maxCursor }), call(toEnd)),
        SCROLL_TAG,
      );
  }

  setTopCallback(callback: (() => void) | null): void {
    this.topCallback = callback;
  }

  clear(): void {
    this.node.stopActions(SCROLL_TAG);
    this.nodeContent?.removeAllChildren();
    this.toStart();
  }

  private toStart(): void {
    this.topBoundary = this.half;
    this.bottomBoudary = this.half;
    this.cursor = 0;
  }

  private showItemsInView(content: SceneNode): void {
    const bottom = -this.node.height / 2 - content.y;
    const top = this.node.height / 2 - content.y;
    for (const item of content.children) {
      const lower = item.y - item.height * item.anchorY;
      item.active = lower <= top && lower + item.height >= bottom;
    }
  }

  private onTouchStart(touch: SceneTouch): void {
    if (this.touchId !== null) return;
    this.touchId = touch.id;
    this.node.stopActions(SCROLL_TAG);
  }

  private onTouchMove(touch: SceneTouch): void {
    if (touch.id === this.touchId) this.cursor += touch.delta.y;
  }

  private onTouchEnd(touch: SceneTouch): void {
    if (touch.id === this.touchId) this.touchId = null;
  }

  private onWheel({ deltaY }: { deltaY: number }): void {
    this.cursor += deltaY;
  }
}
