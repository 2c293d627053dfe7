/*
 * Turns a list of shapes into a canvas texture, painting as little as it can. `update` compares
 * the list with what it painted last and either does nothing, adds the new shapes or starts over;
 * after painting it tells PixiJS that the canvas changed. `area` says which part of the node's
 * space the canvas covers, in units with y down, and both `paint` and `place` rely on it matching
 * the canvas.
 */
import { CanvasSource, Texture } from 'pixi.js';
import type { Graphics, Shape } from '../components/Graphics';
import type { Belonging } from './NodeObject';
import type { Quad } from './Shape';

/** room around what was drawn, so that a growing drawing seldom needs a new canvas */
const MARGIN = 32;
/**
 * limit for the longer side of the canvas; bigger drawings get coarser instead
 */
const MOST_PIXELS = 2048;

interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * The picture of a drawing node. Shapes are painted on a canvas, with smooth edges; new ones are added to what is
 * there, so that a drawing that grows for minutes costs no more than a fresh one.
 */
export class Drawing implements Belonging {
  texture: Texture | null = null;
  private area: Area = { left: 0, top: 0, right: 0, bottom: 0 };
  private brush: CanvasRenderingContext2D | null = null;
  /**
   * how many shapes, counted from the start of the list, are on the canvas
   */
  private painted = 0;
  private clears = -1;
  private scale = 1;
  private resolution = 0;

  /** brings the picture up to date; false when there is nothing to show */
  update(graphics: Graphics, resolution: number): boolean {
    const { shapes, clears } = graphics;
    // Painted shapes can't be taken back singly, so a clear, a shorter list or another resolution
    // means starting over.
    const fresh = clears !== this.clears || this.painted > shapes.length || resolution !== this.resolution;
    if (!fresh && this.painted === shapes.length) return shapes.length > 0;
    this.resolution = resolution;
    this.clears = clears;
    if (!shapes.length) {
      this.painted = 0;
      this.wipe();
      return false;
    }
    // when adding, only the new shapes are measured: `area` already covers the older ones
    const needed = areaOf(shapes, fresh ? 0 : this.painted);
    // `enlarge` leaves an empty canvas, so outgrowing the old one means painting again from the
    // first shape
    if (fresh || !this.brush || !holds(this.area, needed)) {
      this.area = fresh ? needed : join(this.area, needed);
      this.enlarge(resolution);
      this.painted = 0;
    }
    for (let i = this.painted; i < shapes.length; i++) this.paint(shapes[i]);
    this.painted = shapes.length;
    this.texture?.source.update();
    return true;
  }

  place({ bounds }: Quad): void {
    const { left, top, right, bottom } = this.area;
    bounds.minX = left;
    bounds.minY = top;
    bounds.maxX = right;
    bounds.maxY = bottom;
  }

  destroy(): void {
    this.texture?.destroy(true);
    this.texture = null;
    this.brush = null;
  }

  private wipe(): void {
    const { brush } = this;
    if (!brush) return;
    // `paint` leaves its scale and offset behind, which would shift the cleared rectangle
    brush.setTransform(1, 0, 0, 1, 0, 0);
    brush.clearRect(0, 0, brush.canvas.width, brush.canvas.height);
  }

  private enlarge(resolution: number): void {
    const { area } = this;
    const widest = Math.max(area.right - area.left, area.bottom - area.top);
    // 4096 units at resolution 1 get a scale of 0.5
    this.scale = Math.min(resolution, MOST_PIXELS / widest);
    const width = Math.max(1, Math.ceil((area.right - area.left) * this.scale));
    const height = Math.max(1, Math.ceil((area.bottom - area.top) * this.scale));
    // The canvas has whole pixels, so the area grows along: 100.4 units at scale 2 need 201
    // pixels, which cover 100.5. Otherwise the picture would be squeezed when placed.
    area.right = area.left + width / this.scale;
    area.bottom = area.top + height / this.scale;
    if (this.brush && this.brush.canvas.width === width && this.brush.canvas.height === height) {
      this.wipe();
      return;
    }
    this.destroy();
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    // every stroke of a finger is read back for the graphics memory
    this.brush = canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
    this.texture = new Texture({ source: new CanvasSource({ resource: canvas }) });
  }

  private paint({ filled, color, alpha, width, paths }: Shape): void {
    const { brush, area, scale } = this;
    if (!brush) return;
    // shapes have y up, the canvas has y down: with top -50 and scale 2, a point at y 20 lands on
    // row 60
    brush.setTransform(scale, 0, 0, -scale, -area.left * scale, -area.top * scale);
    brush.beginPath();
    for (const { points, closed } of paths) {
      brush.moveTo(points[0], points[1]);
      for (let i = 2; i < points.length; i += 2) brush.lineTo(points[i], points[i + 1]);
      if (closed) brush.closePath();
    }
    brush.globalAlpha = alpha;
    brush.fillStyle = brush.strokeStyle = `#${color.toString(16).padStart(6, '0')}`;
    brush.lineWidth = width;
    brush.lineJoin = brush.lineCap = 'round';
    if (filled) brush.fill();
    else brush.stroke();
  }
}

/** what the shapes cover, y down */
function areaOf(shapes: readonly Shape[], from: number): Area {
  const area = { left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity };
  for (let n = from; n < shapes.length; n++) {
    // half of a line's width lies outside its path, and one unit more is kept free: a width of 6
    // gives 4
    const rim = shapes[n].filled ? 1 : shapes[n].width / 2 + 1;
    for (const { points } of shapes[n].paths) {
      for (let i = 0; i < points.length; i += 2) {
        area.left = Math.min(area.left, points[i] - rim);
        area.right = Math.max(area.right, points[i] + rim);
        area.top = Math.min(area.top, -points[i + 1] - rim);
        area.bottom = Math.max(area.bottom, -points[i + 1] + rim);
      }
    }
  }
  return area;
}

function holds(outer: Area, inner: Area): boolean {
  return (
    outer.left <= inner.left && outer.top <= inner.top && outer.right >= inner.right && outer.bottom >= inner.bottom
  );
}

function join(a: Area, b: Area): Area {
  // room is added beyond the new shapes only: with a.right 100, a b.right of 110 moves the edge to
  // 142, one of 50 leaves it
  return {
    left: Math.min(a.left, b.left - MARGIN),
    top: Math.min(a.top, b.top - MARGIN),
    right: Math.max(a.right, b.right + MARGIN),
    bottom: Math.max(a.bottom, b.bottom + MARGIN),
  };
}
