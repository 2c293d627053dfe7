import { Texture } from 'pixi.js';
import type { Label } from '../components/Label';
import { advanceOf } from './font';
import type { GlyphAtlas } from './GlyphAtlas';
import type { NodeObject } from './NodeObject';
import { bgr, Mesh } from './Shape';

/** A piece of text in one style. The pen starts at x on the baseline; y points down, from the node's anchor point. */
export interface TextRun {
  text: string;
  x: number;
  baseline: number;
  size: number;
  bold: boolean;
  spacing: number;
  /** 0xrrggbb */
  color: number;
  /** 0xrrggbb, −1 for none */
  outline: number;
  outlineWidth: number;
}

/** where the baseline lies below the middle of a line, in ems: Chinese characters then stand in the middle */
const BASELINE = 0.38;

/** Writes texts with the characters of the atlas, in the pixels of the screen. */
export class TextPainter {
  /** device pixels for one design unit */
  resolution = 1;

  constructor(private readonly atlas: GlyphAtlas) {}

  paintLabel(label: Label, object: NodeObject, at: number): number {
    const { node, lines, drawnSize: size } = label;
    const lineHeight = (label.lineHeight * size) / label.fontSize;
    const left = -node.anchorX * node.width;
    const top = -(1 - node.anchorY) * node.height;
    const spare = node.height - lines.length * lineHeight;
    const share = label.valign === 'top' ? 0 : label.valign === 'middle' ? 0.5 : 1;
    let middle = top + spare * share + lineHeight / 2;
    const runs: TextRun[] = [];
    for (const line of lines) {
      const room = node.width - line.width;
      const x = left + (label.align === 'left' ? 0 : label.align === 'center' ? room / 2 : room);
      if (line.text) {
        runs.push({
          text: line.text,
          x,
          baseline: middle + size * BASELINE,
          size,
          bold: label.bold,
          spacing: label.spacing,
          color: node.color,
          outline: label.outlineWidth > 0 ? label.outline : -1,
          outlineWidth: label.outlineWidth,
        });
      }
      middle += lineHeight;
    }
    return this.paint(runs, object, at);
  }

  /** outlines first, so that none covers its neighbour's character */
  paint(runs: readonly TextRun[], object: NodeObject, at: number): number {
    const { age } = this.atlas;
    let next = at;
    for (const run of runs)
      if (run.outline >= 0) next = this.write(run, run.outline, run.outlineWidth, object, at, next);
    const fills = next;
    for (const run of runs) next = this.write(run, run.color, 0, object, fills, next);
    // the atlas ran full on the way: what was written first points at pages that are gone
    if (age !== this.atlas.age && runs.length) return this.paint(runs, object, at);
    for (let i = at; i < next; i++) (object.shapes[i] as Mesh).finishQuads();
    return next;
  }

  private write(run: TextRun, color: number, stroke: number, object: NodeObject, from: number, end: number): number {
    const { resolution, atlas } = this;
    const pixels = Math.round(run.size * resolution * 4) / 4;
    const unit = run.size / pixels;
    const thickness = Math.round((stroke / unit) * 2) / 2;
    const tint = bgr(color);
    const baseline = Math.round(run.baseline / unit) * unit;
    let pen = run.x;
    let next = end;
    let mesh: Mesh | null = null;
    for (const char of run.text) {
      const { page, left, top, width, height, u0, v0, u1, v1 } = atlas.glyph(char, pixels, run.bold, thickness);
      if (page) {
        if (mesh?.texture !== page) {
          mesh = null;
          for (let i = from; i < next && !mesh; i++) {
            const candidate = object.shapes[i] as Mesh;
            if (candidate.texture === page && candidate.tint === tint) mesh = candidate;
          }
          if (!mesh) {
            mesh = object.shape(next, Mesh, () => new Mesh(object, Texture.WHITE));
            mesh.beginQuads(page, tint);
            next++;
          }
        }
        const x = (Math.round(pen / unit) + left) * unit;
        const y = baseline + top * unit;
        mesh.addQuad(x, y, x + width * unit, y + height * unit, u0, v0, u1, v1);
      }
      pen += advanceOf(char, run.bold) * run.size + run.spacing;
    }
    return next;
  }
}
