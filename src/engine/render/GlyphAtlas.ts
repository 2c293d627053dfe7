import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
import { fontOf, isSquare } from './font';

const PAGE = 1024;
const MAX_PAGES = 8;

/** A drawn character; lengths in device pixels. */
export interface Glyph {
  /** null for characters without ink */
  page: Texture | null;
  /** place in the page, 0 to 1 */
  u0: number;
  v0: number;
  u1: number;
  v1: number;
  /** from the pen to the left edge and from the baseline down to the upper edge */
  left: number;
  top: number;
  width: number;
  height: number;
}

const BLANK: Glyph = { page: null, u0: 0, v0: 0, u1: 0, v1: 0, left: 0, top: 0, width: 0, height: 0 };

/**
 * Every character is drawn once for each size, in white, and tinted when used. All texts then come from few textures,
 * join the pictures around them in one draw call, and changing a text costs no new texture.
 */
export class GlyphAtlas {
  /** counts the times everything was thrown away: texts of an older age must be laid out again */
  age = 0;
  private pages: Texture[] = [];
  private glyphs = new Map<string, Glyph>();
  private x = 0;
  private y = 0;
  private rowHeight = 0;
  private font = '';
  /** paints the last page */
  private readonly brush = makeBrush(PAGE);
  /** carries what is new to the graphics chip, all at once: some browsers work through the whole canvas each time */
  private readonly carrier = makeBrush(1);
  /** what was painted and not sent yet: left, top, right, bottom */
  private painted: [number, number, number, number] | null = null;

  constructor(private readonly renderer: WebGLRenderer) {}

  /** `size` and `stroke` in device pixels; a stroke of 0 gives the filled character */
  glyph(char: string, size: number, bold: boolean, stroke: number): Glyph {
    const key = `${char}${size}${bold ? 'b' : 'n'}${stroke}`;
    let glyph = this.glyphs.get(key);
    if (!glyph) {
      glyph = this.draw(char, size, bold, stroke);
      this.glyphs.set(key, glyph);
    }
    return glyph;
  }

  clear(): void {
    this.age++;
    for (const page of this.pages) page.destroy(true);
    this.pages = [];
    this.painted = null;
    this.glyphs.clear();
    this.font = '';
  }

  /**
   * Hands the characters that are new to the graphics chip; before every drawing. They go as a canvas, since browsers
   * that keep their user from being recognised let nobody read its pixels.
   */
  upload(): void {
    const page = this.pages[this.pages.length - 1];
    if (!this.painted || !page) return;
    const [x, y, right, bottom] = this.painted;
    this.painted = null;
    const { canvas } = this.carrier;
    canvas.width = right - x;
    canvas.height = bottom - y;
    this.carrier.drawImage(this.brush.canvas, -x, -y);
    const { gl, texture: textures } = this.renderer;
    const { texture } = textures.getGlSource(page.source);
    gl.activeTexture(gl.TEXTURE0);
    gl.bindTexture(gl.TEXTURE_2D, texture);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, gl.RGBA, gl.UNSIGNED_BYTE, canvas);
    textures.resetState();
  }

  private draw(char: string, size: number, bold: boolean, stroke: number): Glyph {
    const { brush } = this;
    this.useFont(fontOf(size, bold));
    const ink = isSquare(char) ? squareInk(size) : brush.measureText(char);
    const pad = Math.ceil(stroke / 2) + 1;
    const left = Math.floor(-ink.actualBoundingBoxLeft) - pad;
    const top = Math.floor(-ink.actualBoundingBoxAscent) - pad;
    const width = Math.ceil(ink.actualBoundingBoxRight) + pad - left;
    const height = Math.ceil(ink.actualBoundingBoxDescent) + pad - top;
    if (!char.trim() || width <= 2 * pad || height <= 2 * pad) return BLANK;
    if (width > PAGE || height > PAGE) return BLANK;
    const page = this.place(width, height);
    const { x, y } = this;
    brush.fillStyle = brush.strokeStyle = '#fff';
    if (stroke > 0) {
      brush.lineWidth = stroke;
      brush.lineJoin = 'round';
      brush.strokeText(char, x - left, y - top);
    }
    brush.fillText(char, x - left, y - top);
    const [a, b, c, d] = this.painted ?? [x, y, x, y];
    this.painted = [Math.min(a, x), Math.min(b, y), Math.max(c, x + width), Math.max(d, y + height)];
    const glyph: Glyph = {
      page,
      u0: x / PAGE,
      v0: y / PAGE,
      u1: (x + width) / PAGE,
      v1: (y + height) / PAGE,
      left,
      top,
      width,
      height,
    };
    this.x += width + 1;
    return glyph;
  }

  /** naming a font is slow, even the same one */
  private useFont(font: string): void {
    if (this.font !== font) this.brush.font = font;
    this.font = font;
  }

  /** finds room; `x` and `y` then point at it */
  private place(width: number, height: number): Texture {
    if (this.x + width > PAGE) {
      this.x = 0;
      this.y += this.rowHeight + 1;
      this.rowHeight = 0;
    }
    if (!this.pages.length || this.y + height > PAGE) {
      this.upload();
      if (this.pages.length >= MAX_PAGES) this.clear();
      this.x = this.y = this.rowHeight = 0;
      this.brush.clearRect(0, 0, PAGE, PAGE);
      const source = new TextureSource({ width: PAGE, height: PAGE, autoGarbageCollect: false });
      this.pages.push(new Texture({ source }));
    }
    this.rowHeight = Math.max(this.rowHeight, height);
    return this.pages[this.pages.length - 1];
  }
}

/** of a canvas in plain memory, from where it goes to the graphics chip at once */
function makeBrush(size: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size;
  return canvas.getContext('2d', { willReadFrequently: true }) as CanvasRenderingContext2D;
}

/** the square that a Chinese character fills, around its baseline */
function squareInk(size: number) {
  return {
    actualBoundingBoxLeft: 0,
    actualBoundingBoxRight: size,
    actualBoundingBoxAscent: size * 0.88,
    actualBoundingBoxDescent: size * 0.12,
  };
}
