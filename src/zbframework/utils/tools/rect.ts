export type { SceneNode, Vec2 } from '../../../engine';

/** An upright box with its lower left corner at x, y. */
export class Rect2 {
  constructor(
    public x: number,
    public y: number,
    public width: number,
    public height: number,
  ) {}

  get center(): { x: number; y: number } {
    return { x: this.x + this.width / 2, y: this.y + this.height / 2 };
  }

  contains(point: { x: number; y: number }): boolean {
    const { x, y } = point;
    return x >= this.x && x <= this.x + this.width && y >= this.y && y <= this.y + this.height;
  }
}
