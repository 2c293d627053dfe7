/*
 * Turns the place of a touch along the node into a share from 0 to 1, and moves the handle and an
 * optional progress bar to match. Touches and code go through the same setter, which clamps the
 * value and places both. The event is raised on the touch path alone, after the new value is in
 * place.
 */
import { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import type { SceneTouch } from '../core/TouchEvent';
import { ProgressBar } from './ProgressBar';

/** A handle on a line. Dragging it raises "slide" on the node, with the slider. */
export class Slider extends Component {
  /** the first child when left out */
  handle: SceneNode | null = null;
  vertical = false;
  private _progress = 0.5;

  /** 0 to 1; setting it raises no event */
  get progress(): number {
    return this._progress;
  }
  set progress(value: number) {
    // NaN becomes 0 here; Math.max and Math.min would pass it on.
    this._progress = Math.max(0, Math.min(1, value || 0));
    this.show();
  }

  override onLoad(): void {
    for (const type of ['touchstart', 'touchmove', 'touchend']) this.node.on(type, this.follow, this);
    this.node.on('sizechanged', this.show, this);
    this.show();
  }

  private follow(touch: SceneTouch): void {
    touch.stopPropagation();
    const { node } = this;
    const point = touch.locationIn(node);
    const length = this.vertical ? node.height : node.width;
    if (!length) return;
    const share = this.vertical ? point.y / length + node.anchorY : point.x / length + node.anchorX;
    const before = this._progress;
    this.progress = share;
    // Compared after clamping, so dragging on beyond an end stays silent.
    if (before !== this._progress) node.emit('slide', this);
  }

  private show(): void {
    const { node } = this;
    if (!node) return;
    const bar = node.getComponentInChildren(ProgressBar);
    if (bar) bar.progress = this._progress;
    // A child with the bar is passed over, or the bar itself would be moved as the handle.
    const handle = this.handle ?? node.children.find((child) => !child.getComponent(ProgressBar));
    if (!handle) return;
    if (this.vertical) handle.y = (this._progress - node.anchorY) * node.height;
    else handle.x = (this._progress - node.anchorX) * node.width;
  }
}
