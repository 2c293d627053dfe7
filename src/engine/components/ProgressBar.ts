import { Component } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import { Sprite } from './Sprite';

/** Shows a share by the length of its bar, or by how far the bar's picture is filled. */
export class ProgressBar extends Component {
  /** the part that changes; the first child when left out */
  bar: SceneNode | null = null;
  /** size: the bar gets longer; fill: its picture (mode "filled") shows more */
  mode: 'size' | 'fill' = 'size';
  vertical = false;
  /** length of the full bar; the node's own when 0 */
  fullLength = 0;
  private _progress = 0;

  /** 0 to 1; what lies outside is shown as the nearer end */
  get progress(): number {
    return this._progress;
  }
  set progress(value: number) {
    if (this._progress === value) return;
    this._progress = value;
    this.show();
  }

  override onLoad(): void {
    this.show();
  }

  private show(): void {
    const bar = this.bar ?? this.node?.children[0];
    if (!bar) return;
    const share = Math.max(0, Math.min(1, this._progress || 0));
    if (this.mode === 'fill') {
      const sprite = bar.getComponent(Sprite);
      if (sprite) sprite.fillRange = share;
    } else if (this.vertical) bar.height = share * (this.fullLength || this.node.height);
    else bar.width = share * (this.fullLength || this.node.width);
  }
}
