/** A 2D transform, written in place: overlays work out hundreds of them a frame. */
export class Transform {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;

  /** moved, then scaled, then turned by an angle in radians, counter-clockwise */
  set(x: number, y: number, scaleX: number, scaleY: number, angle: number): void {
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    this.a = scaleX * cos;
    this.b = scaleY * sin;
    this.c = -scaleX * sin;
    this.d = scaleY * cos;
    this.x = x;
    this.y = y;
  }

  /** this = parent · local */
  compose(parent: Transform, local: Transform): void {
    this.a = parent.a * local.a + parent.c * local.b;
    this.b = parent.b * local.a + parent.d * local.b;
    this.c = parent.a * local.c + parent.c * local.d;
    this.d = parent.b * local.c + parent.d * local.d;
    this.x = parent.a * local.x + parent.c * local.y + parent.x;
    this.y = parent.b * local.x + parent.d * local.y + parent.y;
  }

  get scaleX(): number {
    return Math.hypot(this.a, this.b);
  }
  /** carries the sign of a mirrored transform */
  get scaleY(): number {
    const length = Math.hypot(this.c, this.d);
    return this.a * this.d - this.b * this.c < 0 ? -length : length;
  }
  /** radians, counter-clockwise */
  get angle(): number {
    return Math.atan2(this.b, this.a);
  }
}
