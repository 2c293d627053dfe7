import { Drawable } from '../core/Component';
import type { SceneNode } from '../core/SceneNode';
import type { Vec2 } from '../core/Vec2';

/** A glow that lifts the dark around it: bright in the middle, fading out at the radius. */
export interface LightSpot {
  /** measured from `follow`, else from the lit node's anchor point */
  x: number;
  y: number;
  radius: number;
  /** 0xrrggbb: what it makes of the dark, in its middle */
  color: number;
  /** 0 to 1 */
  strength: number;
  /** height of the glow as a share of its width */
  flatness: number;
  /** a node that carries the light */
  follow: SceneNode | null;
  /** picture of another shape, for example a beam; "" for the round glow */
  frame: string;
  /** degrees counter-clockwise, for pictures */
  angle: number;
}

/**
 * Day and night over everything that the node's children show: one tint multiplied over the picture, with glows painted
 * into it first. Put it on the node that the camera shows. A white tint costs nothing.
 */
export class LightMap extends Drawable {
  readonly drawKind = 'light';
  private _tint = 0xffffff;
  private _spots: LightSpot[] = [];

  /** 0xrrggbb */
  get tint(): number {
    return this._tint;
  }
  set tint(value: number) {
    if (this._tint === value) return;
    this._tint = value;
    this.redraw();
  }

  /** the present glows; change their values freely, the renderer reads them in every dark frame */
  get spots(): readonly LightSpot[] {
    return this._spots;
  }

  /** whether there is anything to darken */
  get dark(): boolean {
    return this.enabled && this._tint !== 0xffffff;
  }

  addSpot(values: Partial<LightSpot>): LightSpot {
    const spot: LightSpot = {
      x: 0,
      y: 0,
      radius: 100,
      color: 0xffd27a,
      strength: 1,
      flatness: 0.82,
      follow: null,
      frame: '',
      angle: 0,
      ...values,
    };
    this._spots.push(spot);
    this.redraw();
    return spot;
  }

  removeSpot(spot: LightSpot): void {
    const index = this._spots.indexOf(spot);
    if (index >= 0) this._spots.splice(index, 1);
    this.redraw();
  }

  /** where a glow is, in the node's own space; null when its carrier is out of the scene */
  placeOf(spot: LightSpot, out: Vec2): Vec2 | null {
    if (!spot.follow) {
      out.x = spot.x;
      out.y = spot.y;
      return out;
    }
    if (!spot.follow.activeInTree) return null;
    spot.follow.toWorld(spot.x, spot.y, out);
    return this.node.toLocal(out.x, out.y, out);
  }
}
