import { Texture } from 'pixi.js';
import type { Frame } from '../assets/Assets';
import { assets } from '../assets/Assets';
import type { Label } from '../components/Label';
import type { RichText } from '../components/RichText';
import { advanceOf } from './font';
import type { GlyphAtlas } from './GlyphAtlas';
import type { NodeObject } from './NodeObject';
import { bgr, Mesh } from './Shape';
import { textureOf } from './textures';

/** A piece of text in one style. The pen starts at x on the baseline; y points down, from the node's anchor point. */
interface TextRun {
  text: string;
  x: number;
  baseline: number;
  size: number;
  bold: boolean;
  spacing: number;
  /** 0xrrggbb */
  color: number;
}

/** Below so many device pixels a unit, characters between two pixels look washed out. */
const COARSE = 1.5;

/** where the baseline lies below the middle of a line, in ems: Chinese characters then stand in the middle */
const BASELINE = 0.37;

/** Writes texts with the characters of the atlas, in the pixels of the screen. */
export class TextPainter {
  /** device pixels for one design unit */
  resolution = 1;

  constructor(private readonly atlas: GlyphAtlas) {}

  paintLabel(label: Label, object: NodeObject, at: number): number {
    const { node, lines, drawnSize: size } = label;
    const lineHeight = (label.lineHeight * size) / label.fontSize;
    const left = -node.anchorX * node.width;
    const spare = node.height - lines.length * lineHeight;
    const share = label.valign === 'top' ? 0 : label.valign === 'middle' ? 0.5 : 1;
    let middle = -(1 - node.anchorY) * node.height + spare * share + lineHeight / 2;
    const runs: TextRun[] = [];
    for (const { text, width } of lines) {
      const room = node.width - width;
      const x = left + (label.align === 'left' ? 0 : label.align === 'center' ? room / 2 : room);
      const baseline = middle + size * BASELINE;
      if (text) runs.push({ text, x, baseline, size, bold: label.bold, spacing: label.spacing, color: node.color });
      middle += lineHeight;
    }
    return this.paint(runs, label.outlineWidth > 0 ? label.outline : -1, label.outlineWidth, object, at);
  }

  paintRichText(richText: RichText, object: NodeObject, at: number): number {
    const runs: TextRun[] = [];
    let next = at;
    for (const piece of richText.pieces) {
      if (piece.icon) {
        next = this.paintIcon(piece, richText, object, next);
        continue;
      }
      const { text, x, fontSize: size, bold } = piece;
      const color = piece.color < 0 ? richText.node.color : piece.color;
      runs.push({ text, x, baseline: -piece.y + size * BASELINE, size, bold, spacing: 0, color });
    }
    return this.paint(runs, -1, 0, object, next);
  }

  private paintIcon(
    piece: { icon: string; x: number; y: number; width: number; height: number },
    richText: RichText,
    object: NodeObject,
    at: number,
  ): number {
    const frame = assets.peek<Frame>(piece.icon, 'frame');
    const texture = frame && textureOf(frame);
    if (!texture) {
      if (!frame && assets.has(piece.icon, 'frame')) {
        assets.load(piece.icon, 'frame', (error) => {
          if (!error && richText.isValid) richText.remeasure();
        });
      }
      return at;
    }
    const quad = object.quadAt(at, texture);
    quad.wear(texture, { tint: 0xffffff });
    quad.bounds.minX = piece.x;
    quad.bounds.maxX = piece.x + piece.width;
    quad.bounds.minY = -piece.y - piece.height / 2;
    quad.bounds.maxY = -piece.y + piece.height / 2;
    return at + 1;
  }

  /** outlines first, so that none covers its neighbour's character */
  private paint(runs: readonly TextRun[], outline: number, stroke: number, object: NodeObject, at: number): number {
    const { age } = this.atlas;
    let next = at;
    if (outline >= 0) for (const run of runs) next = this.write(run, outline, stroke, object, at, next);
    const fills = next;
    for (const run of runs) next = this.write(run, run.color, 0, object, fills, next);
    // the atlas ran full on the way: what was written first points at pages that are gone
    if (age !== this.atlas.age && runs.length) return this.paint(runs, outline, stroke, object, at);
    for (let i = at; i < next; i++) (object.shapes[i] as Mesh).finishQuads(4);
    return next;
  }

  /** adds the run's characters to the meshes from `from` on, one mesh for each page and colour */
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
            const candidate = object.shapes[i];
            if (candidate instanceof Mesh && candidate.texture === page && candidate.tint === tint) mesh = candidate;
          }
          if (!mesh) {
            mesh = object.meshAt(next++, Texture.WHITE);
            mesh.beginQuads(page, { tint, snapped: resolution < COARSE });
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
