/*
 * Builds the shape that masks a node and sets it as the mask of the node's object. `paintMask`
 * fills a `Window` with one quad or an ellipse mesh, or empties it when there is no picture or
 * drawing to show, and then applies the inversion. The window also owns the drawing used for drawn
 * masks and releases it when destroyed.
 */
import { Texture } from 'pixi.js';
import type { Mask } from '../components/Mask';
import { Drawing } from './Drawing';
import type { Belonging, NodeObject } from './NodeObject';
import { ShapeHolder } from './ShapeHolder';
import { textureOf } from './textures';

const WHITE = { tint: 0xffffff };
const CUTOUT = { tint: 0xffffff, batcher: 'cutout' } as const;

/** The shape through which the rest of the node is seen. */
class Window extends ShapeHolder implements Belonging {
  readonly drawing = new Drawing();
  private inverted = false;

  constructor(private readonly object: NodeObject) {
    super();
    // Registered in `behind` and placed as the first child; `destroy` takes it off that list
    // again.
    object.behind.push(this);
    object.addChildAt(this, 0);
  }

  apply(inverted: boolean): void {
    // The mask is set only when it is new or its inversion changed; repainting the shape alone
    // doesn't touch it.
    if (this.object.mask === this && this.inverted === inverted) return;
    this.inverted = inverted;
    this.object.setMask({ mask: this, inverse: inverted });
  }

  override destroy(): void {
    // The object lets go of the mask before the window is destroyed, so it never holds a dead one.
    this.object.mask = null;
    this.object.behind = this.object.behind.filter((other) => other !== this);
    this.drawing.destroy();
    super.destroy();
  }
}

export function paintMask(mask: Mask, object: NodeObject, resolution: number): void {
  const window = object.belonging('mask', () => new Window(object));
  paintShape(mask, window, resolution);
  window.apply(mask.inverted);
}

function paintShape(mask: Mask, window: Window, resolution: number): void {
  const { node } = mask;
  const left = -node.anchorX * node.width;
  // The box has y down: anchorY 0 puts it from -height to 0, anchorY 1 from 0 to height.
  const top = -(1 - node.anchorY) * node.height;
  if (mask.shape === 'ellipse') {
    paintEllipse(window, left, top, node.width, node.height);
    return;
  }
  let texture: Texture | null = Texture.WHITE;
  if (mask.shape === 'picture') texture = mask.picture && textureOf(mask.picture);
  if (mask.shape === 'drawn') {
    texture = window.drawing.update(mask.graphics, resolution) ? window.drawing.texture : null;
  }
  if (!texture) {
    // an empty shape shows nothing, or everything when inverted
    window.finishShapes(0);
    return;
  }
  const quad = window.quadAt(0, texture);
  // A plain rectangle is solid and needs no cutout. Pictures and drawings do, as a stencil would
  // otherwise count their transparent pixels too.
  quad.wear(texture, mask.shape === 'rect' ? WHITE : CUTOUT);
  if (mask.shape === 'drawn') window.drawing.place(quad);
  else Object.assign(quad.bounds, { minX: left, minY: top, maxX: left + node.width, maxY: top + node.height });
  window.finishShapes(1);
}

const CORNERS = 48;

function paintEllipse(window: Window, left: number, top: number, width: number, height: number): void {
  const mesh = window.meshAt(0, Texture.WHITE);
  const positions = new Float32Array(CORNERS * 2);
  // A fan around corner 0: 48 corners make 46 triangles, so 138 indices.
  const indices = new Uint32Array((CORNERS - 2) * 3);
  for (let i = 0; i < CORNERS; i++) {
    const angle = (i / CORNERS) * Math.PI * 2;
    positions[i * 2] = left + (width * (1 + Math.cos(angle))) / 2;
    positions[i * 2 + 1] = top + (height * (1 + Math.sin(angle))) / 2;
    if (i > 1) indices.set([0, i - 1, i], (i - 2) * 3);
  }
  mesh.wear(Texture.WHITE, WHITE);
  // The mesh keeps these arrays instead of copying them, hence new ones for each painting. Their
  // lengths stay the same, so a repainted ellipse doesn't force new batches. Every corner reads
  // the middle of the white texture.
  mesh.setTriangles(positions, new Float32Array(CORNERS * 2).fill(0.5), indices);
  window.finishShapes(1);
}
