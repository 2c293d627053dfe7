import type { Batch, BatchableMeshElement, BatchableQuadElement, Batcher, Texture } from 'pixi.js';
import type { ShapeHolder } from './ShapeHolder';

export type ShapeBlend = 'normal' | 'add' | 'multiply' | 'screen';

/** 0xrrggbb as the renderer stores it: 0xbbggrr */
export function bgr(color: number): number {
  return ((color & 0xff) << 16) | (color & 0xff00) | ((color >> 16) & 0xff);
}

/** shapes: as it is; gray: without colours; flat: only the shape, in the tint; cutout: nothing where the picture is thin */
export type BatcherName = 'shapes' | 'gray' | 'flat' | 'cutout';

/** How a shape shows its texture. */
export interface Look {
  /** 0xbbggrr */
  tint: number;
  alpha?: number;
  batcher?: BatcherName;
  blend?: ShapeBlend;
  /** corners lie on whole pixels */
  snapped?: boolean;
}

/** What quads and meshes have in common: one texture, one colour, drawn in the space of its node. */
abstract class Shape {
  batcherName: BatcherName = 'shapes';
  blendMode: ShapeBlend = 'normal';
  readonly topology = 'triangle-list' as const;
  roundPixels: 0 | 1 = 0;
  /** 0xbbggrr */
  tint = 0xffffff;
  /** 0 to 1, on top of the node's opacity */
  alpha = 1;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: Batcher;
  _batch!: Batch;

  constructor(
    readonly owner: ShapeHolder,
    public texture: Texture,
  ) {}

  /** Takes texture and look; another batcher or blend mode means new batches. */
  wear(texture: Texture, look: Look): void {
    const { batcher = 'shapes', blend = 'normal' } = look;
    if (this.batcherName !== batcher || this.blendMode !== blend) {
      this.batcherName = batcher;
      this.blendMode = blend;
      this.owner.structureChanged = true;
    }
    this.texture = texture;
    this.tint = look.tint;
    this.alpha = look.alpha ?? 1;
    this.roundPixels = look.snapped ? 1 : 0;
  }

  get transform() {
    return this.owner.groupTransform;
  }

  get color(): number {
    const alpha = this.owner.groupAlpha * this.alpha * 255;
    return (this.tint | (alpha << 24)) >>> 0;
  }
}

/** One upright rectangle showing a whole texture. */
export class Quad extends Shape implements BatchableQuadElement {
  readonly packAsQuad = true;
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly bounds = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
}

/** Any number of triangles from one texture. */
export class Mesh extends Shape implements BatchableMeshElement {
  readonly packAsQuad = false;
  attributeSize = 0;
  indexSize = 0;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  positions: Float32Array = new Float32Array(0);
  uvs: Float32Array = new Float32Array(0);
  indices: Uint32Array = new Uint32Array(0);
  /** a colour for each rectangle, 0xaabbggrr, instead of the mesh's tint */
  colors: Uint32Array | null = null;
  private quads = 0;

  /** Begins a list of rectangles: `addQuad` for each, then `finishQuads`. */
  beginQuads(texture: Texture, look: Look): void {
    this.quads = 0;
    this.colors = null;
    this.wear(texture, look);
  }

  /** the corners in the node's space and in the texture's source */
  addQuad(x0: number, y0: number, x1: number, y1: number, u0: number, v0: number, u1: number, v1: number): void {
    this.addCorners(x0, y0, x1, y0, x1, y1, x0, y1, u0, v0, u1, v1);
  }

  /** a rectangle that may be turned: its corners clockwise from the upper left */
  addCorners(
    ax: number,
    ay: number,
    bx: number,
    by: number,
    cx: number,
    cy: number,
    dx: number,
    dy: number,
    u0: number,
    v0: number,
    u1: number,
    v1: number,
  ): void {
    const i = this.quads++ * 8;
    if (this.positions.length < i + 8) this.grow(Math.max(4, this.quads * 2));
    const { positions: p, uvs: t } = this;
    p[i] = ax;
    p[i + 1] = ay;
    p[i + 2] = bx;
    p[i + 3] = by;
    p[i + 4] = cx;
    p[i + 5] = cy;
    p[i + 6] = dx;
    p[i + 7] = dy;
    t[i] = u0;
    t[i + 1] = v0;
    t[i + 2] = u1;
    t[i + 3] = v0;
    t[i + 4] = u1;
    t[i + 5] = v1;
    t[i + 6] = u0;
    t[i + 7] = v1;
  }

  /** colour of the next rectangle; once begun, every rectangle needs one */
  colorQuad(tint: number, alpha: number): void {
    if (!this.colors || this.colors.length <= this.quads) {
      const colors = new Uint32Array(Math.max(8, this.quads * 2));
      if (this.colors) colors.set(this.colors);
      this.colors = colors;
    }
    this.colors[this.quads] = (tint | ((alpha * 255) << 24)) >>> 0;
  }

  /** Room is kept in steps, so that a number that grows by a digit leaves the batches as they are. */
  finishQuads(step = 1): void {
    const room = Math.ceil(this.quads / step) * step;
    if (this.positions.length < room * 8) this.grow(room);
    this.positions.fill(0, this.quads * 8, room * 8);
    if (this.colors && this.colors.length < room) {
      const colors = new Uint32Array(room);
      colors.set(this.colors);
      this.colors = colors;
    }
    this.takeSize(room * 4, room * 6);
  }

  /** triangles of any kind: x, y and u, v for each corner */
  setTriangles(positions: Float32Array, uvs: Float32Array, indices: Uint32Array): void {
    this.positions = positions;
    this.uvs = uvs;
    this.indices = indices;
    this.takeSize(positions.length / 2, indices.length);
  }

  private takeSize(corners: number, indices: number): void {
    if (this.attributeSize === corners && this.indexSize === indices) return;
    this.attributeSize = corners;
    this.indexSize = indices;
    this.owner.structureChanged = true;
  }

  private grow(quads: number): void {
    const { positions, uvs } = this;
    this.positions = new Float32Array(quads * 8);
    this.positions.set(positions.subarray(0, this.positions.length));
    this.uvs = new Float32Array(quads * 8);
    this.uvs.set(uvs.subarray(0, this.uvs.length));
    this.indices = new Uint32Array(quads * 6);
    for (let i = 0, v = 0; i < this.indices.length; i += 6, v += 4) {
      this.indices.set([v, v + 1, v + 2, v, v + 2, v + 3], i);
    }
  }
}

export type AnyShape = Quad | Mesh;
