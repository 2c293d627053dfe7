import { Component } from '../core/Component';
import type { Arranger, SceneNode } from '../core/SceneNode';
import type { Vec2 } from '../core/Vec2';

/** Shows the children of a node from where the camera's own node stands. Touches go back through it. */
export class Camera extends Component implements Arranger {
  /** the world: its children are seen through the camera, around the world's anchor point */
  target: SceneNode | null = null;
  zoom = 1;

  override onEnable(): void {
    this.node.stage?.root.on('beforedraw', this.invalidate, this);
    this.settle();
  }

  override onDisable(): void {
    this.node.stage?.root.off('beforedraw', undefined, this);
  }

  override onDestroy(): void {
    if (this.target?.isValid) this.target.setLens(null);
  }

  /** looks after everyone has moved for this frame */
  invalidate(): void {
    this.node.stage?.arrangeLater(this);
  }

  settle(): void {
    const { target, node } = this;
    if (!target || !node.isValid) return;
    const at = node.toWorld(0, 0, scratch);
    target.toLocal(at.x, at.y, at);
    target.setLens(at.x, at.y, this.zoom);
  }

  /** where a point of the scene, as `toWorld` gives it, is seen on the screen */
  toScreen(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    const { target } = this;
    if (!target) return Object.assign(out, { x, y });
    this.settle();
    target.toLocal(x, y, out);
    const { lens } = target;
    if (lens) {
      out.x = (out.x - lens.x) * lens.zoom;
      out.y = (out.y - lens.y) * lens.zoom;
    }
    return target.localToScreen(out.x, out.y, out);
  }

  /** the point of the scene that is seen at a point of the screen */
  toWorld(x: number, y: number, out: Vec2 = { x: 0, y: 0 }): Vec2 {
    const { target } = this;
    if (!target) return Object.assign(out, { x, y });
    this.settle();
    target.screenToLocal(x, y, out);
    target.throughLens(out);
    return target.toWorld(out.x, out.y, out);
  }
}

const scratch: Vec2 = { x: 0, y: 0 };
