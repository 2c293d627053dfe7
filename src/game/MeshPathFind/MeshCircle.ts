/*
 * A circle with a strict inside test: border points are outside, and radius 0 holds nothing.
 */
import type { MeshPoint } from './MeshEdge';

export class MeshCircle {
  constructor(
    readonly center: MeshPoint,
    readonly R: number,
  ) {}

  isInside(p: MeshPoint): boolean {
    const dx = p.x - this.center.x;
    const dy = p.y - this.center.y;
    return dx * dx + dy * dy < this.R * this.R;
  }
}
