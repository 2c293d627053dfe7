import { assets, type Frame } from '../assets/Assets';
import { Drawable } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import type { TouchMask } from '../core/TouchRouter';
import { host } from '../host';
import { Graphics } from './Graphics';

/** picture: the shape of a picture in the node's box; drawn: whatever `graphics` has drawn */
export type MaskShape = 'rect' | 'ellipse' | 'picture' | 'drawn';

/** Shows the node's children (and its own looks) only inside a shape, or only outside it when inverted. */
export class Mask extends Drawable implements TouchMask {
  readonly drawKind = 'mask';
  private _shape: MaskShape = 'rect';
  private _inverted = false;
  private _frame = '';
  private _picture: Frame | null = null;
  private _graphics: Graphics | null = null;

  get shape(): MaskShape {
    return this._shape;
  }
  set shape(value: MaskShape) {
    this._shape = value;
    this.redraw();
  }

  get inverted(): boolean {
    return this._inverted;
  }
  set inverted(value: boolean) {
    this._inverted = value;
    this.redraw();
  }

  /** path of the picture that gives the shape */
  get frame(): string {
    return this._frame;
  }
  set frame(path: string) {
    this._frame = path;
    this._picture = null;
    this.redraw();
    if (!path) return;
    assets.load(path, 'frame', (error, frame: Frame) => {
      if (this._frame !== path) return;
      if (error) host.warn(`mask "${path}" is missing: ${error.message}`);
      else this.picture = frame;
    });
  }

  get picture(): Frame | null {
    return this._picture;
  }
  set picture(value: Frame | null) {
    this._picture = value;
    this.redraw();
  }

  /** draws the shape of a mask of the kind "drawn"; only where it draws counts, not its colours */
  get graphics(): Graphics {
    if (!this._graphics) {
      this._graphics = new Graphics();
      this._graphics.node = this.node;
    }
    return this._graphics;
  }

  /** Touches see the box or the ellipse; what a picture or a drawing leaves of the box stays touchable. */
  letsThrough(x: number, y: number): boolean {
    const { node } = this;
    if (this._shape === 'drawn' && this._inverted) return true;
    let inside = node.containsLocal(x, y);
    if (inside && this._shape === 'ellipse') {
      const dx = (x + (node.anchorX - 0.5) * node.width) / (node.width / 2);
      const dy = (y + (node.anchorY - 0.5) * node.height) / (node.height / 2);
      inside = dx * dx + dy * dy <= 1;
    }
    return inside !== this._inverted;
  }

  override copyFrom(source: Mask, map: Map<SceneNode, SceneNode>): void {
    super.copyFrom(source, map);
    this._graphics = null;
    if (source._graphics) this.graphics.copyFrom(source._graphics, map);
  }
}
