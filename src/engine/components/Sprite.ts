import { assets, type Frame } from '../assets/Assets';
import { Drawable } from '../core/Component';
import { host } from '../host';
import { grayMaterial, type Material } from './material';

export type SpriteMode = 'simple' | 'sliced' | 'tiled' | 'filled';
export type BlendMode = 'normal' | 'add' | 'multiply' | 'screen';

/** A picture in the node's box. The picture may arrive later; its size is known at once. */
export class Sprite extends Drawable {
  readonly drawKind = 'sprite';
  private _path = '';
  private _picture: Frame | null = null;
  private _mode: SpriteMode = 'simple';
  private _fitNode = true;
  private _material: Material | null = null;
  private _blend: BlendMode = 'normal';
  private _fill: 'horizontal' | 'vertical' | 'radial' = 'horizontal';
  private _fillStart = 0;
  private _fillRange = 1;
  private _slices: [number, number, number, number] | null = null;

  /** path of the picture, "" for none */
  get frame(): string {
    return this._path;
  }
  set frame(path: string) {
    if (this._path === path) return;
    this._path = path;
    this.fetchFrame();
  }

  /** the loaded picture; set one directly to show a texture that has no path */
  get picture(): Frame | null {
    return this._picture;
  }
  set picture(picture: Frame | null) {
    this._picture = picture;
    if (picture && !this._fitNode) this.node?.setSize(picture.width, picture.height);
    this.redraw();
  }

  get mode(): SpriteMode {
    return this._mode;
  }
  set mode(mode: SpriteMode) {
    this._mode = mode;
    this.redraw();
  }

  /** true keeps the node's size and stretches the picture; false gives the node the picture's size */
  get fitNode(): boolean {
    return this._fitNode;
  }
  set fitNode(value: boolean) {
    this._fitNode = value;
    if (!value) this.takePictureSize();
  }

  /** null draws the picture as it is */
  get material(): Material | null {
    return this._material;
  }
  set material(value: Material | null) {
    if (this._material === value) return;
    this._material = value;
    this.redraw();
  }
  /** the look of things that can't be used now */
  get gray(): boolean {
    return this._material === grayMaterial;
  }
  set gray(value: boolean) {
    if (this.gray !== value) this.material = value ? grayMaterial : null;
  }

  get blend(): BlendMode {
    return this._blend;
  }
  set blend(value: BlendMode) {
    this._blend = value;
    this.redraw();
  }

  /** mode "filled": the direction; radial turns counter-clockwise from the right */
  get fill(): 'horizontal' | 'vertical' | 'radial' {
    return this._fill;
  }
  set fill(value: 'horizontal' | 'vertical' | 'radial') {
    this._fill = value;
    this.redraw();
  }
  /** where the filling begins, 0 to 1 */
  get fillStart(): number {
    return this._fillStart;
  }
  set fillStart(value: number) {
    if (this._fillStart === value) return;
    this._fillStart = value;
    this.redraw();
  }
  /** how much is shown, −1 to 1 */
  get fillRange(): number {
    return this._fillRange;
  }
  set fillRange(value: number) {
    if (this._fillRange === value) return;
    this._fillRange = value;
    this.redraw();
  }

  /** nine-slice insets: left, top, right, bottom; the picture's own when none are set */
  get slices(): [number, number, number, number] | null {
    return this._slices ?? this._picture?.entry?.s ?? null;
  }
  set slices(value: [number, number, number, number] | null) {
    this._slices = value;
    this.redraw();
  }

  /** the first time that it can be seen */
  override onLoad(): void {
    if (this._path && !this._picture) this.fetchFrame();
  }

  private takePictureSize(): void {
    const size = this._picture ?? (this._path ? assets.frameSize(this._path) : null);
    if (size && this.node) this.node.setSize(size.width, size.height);
  }

  private fetchFrame(): void {
    const path = this._path;
    if (!path) {
      this.picture = null;
      return;
    }
    if (!this._fitNode) this.takePictureSize();
    const show = (error: Error | null, frame: Frame | null) => {
      if (this._path !== path) return;
      // without its picture it shows none: the last one would tell something else
      this.picture = frame;
      if (!error || reported.has(path)) return;
      reported.add(path);
      host.warn(`picture "${path}" is missing: ${error.message}`);
    };
    assets.load(path, 'frame', show, !this.node?.activeInTree);
  }
}

/** missing pictures are named once, however many sprites want them */
const reported = new Set<string>();
