import { Drawable } from '../core/Component';

export interface SubPath {
  /** x0, y0, x1, y1 … in the node's space, curves already broken into lines */
  points: number[];
  closed: boolean;
}

/** One finished filling or stroke. Strokes have round joins and ends. */
export interface Shape {
  filled: boolean;
  /** 0xrrggbb */
  color: number;
  /** 0 to 1 */
  alpha: number;
  /** width of a stroke */
  width: number;
  paths: SubPath[];
}

/**
 * Draws lines and areas from code: make a path, then `fill` or `stroke` it. What was drawn stays until `clear`, and
 * new shapes only add to it.
 */
export class Graphics extends Drawable {
  readonly drawKind = 'graphics';
  lineWidth = 1;
  strokeColor = 0x000000;
  /** 0 to 255 */
  strokeAlpha = 255;
  fillColor = 0xffffff;
  /** 0 to 255 */
  fillAlpha = 255;
  private _shapes: Shape[] = [];
  private _clears = 0;
  private paths: SubPath[] = [];
  private current: SubPath | null = null;

  /** everything drawn since the last `clear`; the list only grows */
  get shapes(): readonly Shape[] {
    return this._shapes;
  }
  /** counts the calls of `clear`: as long as it stays, the renderer need only add the new shapes */
  get clears(): number {
    return this._clears;
  }

  clear(): this {
    this._shapes = [];
    this._clears++;
    this.beginPath();
    this.redraw();
    return this;
  }

  beginPath(): this {
    this.paths = [];
    this.current = null;
    return this;
  }

  moveTo(x: number, y: number): this {
    this.current = { points: [x, y], closed: false };
    this.paths.push(this.current);
    return this;
  }

  lineTo(x: number, y: number): this {
    if (!this.current) return this.moveTo(x, y);
    this.current.points.push(x, y);
    return this;
  }

  quadTo(controlX: number, controlY: number, x: number, y: number): this {
    const [fromX, fromY] = this.pen(controlX, controlY);
    const steps = stepsFor(Math.hypot(controlX - fromX, controlY - fromY) + Math.hypot(x - controlX, y - controlY));
    for (let i = 1; i <= steps; i++) {
      const t = i / steps;
      const s = 1 - t;
      this.lineTo(s * s * fromX + 2 * s * t * controlX + t * t * x, s * s * fromY + 2 * s * t * controlY + t * t * y);
    }
    return this;
  }

  /** angles in degrees, counter-clockwise from the right */
  arc(x: number, y: number, radius: number, from: number, to: number): this {
    const steps = stepsFor((Math.abs(to - from) / 180) * Math.PI * radius);
    for (let i = 0; i <= steps; i++) {
      const angle = ((from + ((to - from) * i) / steps) * Math.PI) / 180;
      this.lineTo(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius);
    }
    return this;
  }

  close(): this {
    if (this.current) this.current.closed = true;
    this.current = null;
    return this;
  }

  circle(x: number, y: number, radius: number): this {
    return this.ellipse(x, y, radius, radius);
  }

  ellipse(x: number, y: number, radiusX: number, radiusY: number): this {
    const steps = stepsFor(Math.PI * (radiusX + radiusY));
    this.current = null;
    for (let i = 0; i < steps; i++) {
      const angle = (i / steps) * Math.PI * 2;
      this.lineTo(x + Math.cos(angle) * radiusX, y + Math.sin(angle) * radiusY);
    }
    return this.close();
  }

  /** x and y are the lower left corner */
  rect(x: number, y: number, width: number, height: number): this {
    return this.poly([x, y, x + width, y, x + width, y + height, x, y + height]);
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number): this {
    const r = Math.min(radius, width / 2, height / 2);
    if (r <= 0) return this.rect(x, y, width, height);
    this.current = null;
    this.arc(x + width - r, y + r, r, -90, 0);
    this.arc(x + width - r, y + height - r, r, 0, 90);
    this.arc(x + r, y + height - r, r, 90, 180);
    return this.arc(x + r, y + r, r, 180, 270).close();
  }

  /** x0, y0, x1, y1 … */
  poly(points: readonly number[], closed = true): this {
    this.current = { points: [...points], closed };
    this.paths.push(this.current);
    if (closed) this.current = null;
    return this;
  }

  /** fills the path; it stays for a stroke */
  fill(color = this.fillColor, alpha = this.fillAlpha): this {
    return this.add(true, color, alpha);
  }

  /** draws along the path, then begins a new one */
  stroke(color = this.strokeColor, alpha = this.strokeAlpha): this {
    this.add(false, color, alpha);
    return this.beginPath();
  }

  private pen(x: number, y: number): [number, number] {
    if (!this.current) this.moveTo(x, y);
    const { points } = this.current as SubPath;
    return [points[points.length - 2], points[points.length - 1]];
  }

  private add(filled: boolean, color: number, alpha: number): this {
    const paths = this.paths.map(({ points, closed }) => ({ points: points.slice(), closed }));
    if (!paths.length) return this;
    this._shapes.push({ filled, color, alpha: alpha / 255, width: this.lineWidth, paths });
    this.redraw();
    return this;
  }
}

/** enough lines that a curve of this length looks round */
function stepsFor(length: number): number {
  return Math.max(8, Math.min(96, Math.ceil(Math.sqrt(Math.abs(length)) * 1.8)));
}
