/*
 * Turns one line of text into SVG paths by reading glyph shapes straight from two TrueType files.
 * `lettering` gets the font for its weight, measures the text with `textWidth` to find where the
 * line begins, then moves right letter by letter and collects the outlines in one path string. A
 * font is parsed when its weight is first asked for and then kept in a module-wide map. The parser
 * holds on to the file's bytes and finds glyphs by offset, so the table directory has to be read
 * before anything else.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

/**
 * Texts inside pictures, drawn as shapes: they look the same on every machine that builds the game, whatever fonts it
 * has. For signs only; all other texts are labels.
 */

const FILES = {
  400: '@expo-google-fonts/noto-sans-sc/400Regular/NotoSansSC_400Regular.ttf',
  700: '@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf',
};

export interface LetterStyle {
  size?: number;
  fill?: string;
  weight?: 400 | 700;
  align?: 'left' | 'center' | 'right';
  /** added between two letters */
  spacing?: number;
  /** colour of the outline; its width is that of the whole stroke */
  outline?: string;
  outlineWidth?: number;
}

/** one line of text; y is the middle of the letters */
export function lettering(text: string, x: number, y: number, style: LetterStyle = {}): string {
  // The defaults of size, weight and spacing are repeated in `textWidth`, which gets the style
  // unresolved. If the two drift apart, centred and right-aligned text shifts.
  const { size = 24, fill = '#5b3320', weight = 700, align = 'left', spacing = 0, outline, outlineWidth = 5 } = style;
  const font = fontOf(weight);
  const scale = size / font.unitsPerEm;
  const width = textWidth(text, style);
  // With x 80 and a width of 54, centred text starts at 53 and right-aligned text at 26.
  let at = x - (align === 'center' ? width / 2 : align === 'right' ? width : 0);
  // Outlines stand on the baseline, so it is put 0.37 of the size below the middle: 37 units at
  // size 100.
  const baseline = y + size * 0.37;
  let d = '';
  // Goes by code points, as the spread in `textWidth` does, so a character made of two UTF-16
  // units is one letter in both.
  for (const letter of text) {
    const glyph = font.glyphOf(letter);
    d += font.outline(glyph, scale, at, baseline);
    at += font.advance(glyph) * scale + spacing;
  }
  // A stroke is centred on its path, so only half its width shows outside the letter: 9 of 18. The
  // plain letters are painted over it, or the inner half would eat into them.
  const under = outline
    ? `<path d="${d}" fill="${outline}" stroke="${outline}" stroke-width="${outlineWidth}" stroke-linejoin="round"/>`
    : '';
  return `${under}<path d="${d}" fill="${fill}"/>`;
}

export function textWidth(text: string, { size = 24, weight = 700, spacing = 0 }: LetterStyle = {}): number {
  const font = fontOf(weight);
  const letters = [...text];
  const units = letters.reduce((sum, letter) => sum + font.advance(font.glyphOf(letter)), 0);
  // Three letters of 1000 units each, in an em of 1000, at size 20 with spacing 2, take 60 + 2 * 2
  // = 64.
  return (units * size) / font.unitsPerEm + spacing * (letters.length - 1);
}

const fonts = new Map<number, TrueTypeFont>();

function fontOf(weight: 400 | 700): TrueTypeFont {
  let font = fonts.get(weight);
  if (!font) {
    font = new TrueTypeFont(readFileSync(createRequire(import.meta.url).resolve(FILES[weight])));
    fonts.set(weight, font);
  }
  return font;
}

interface OutlinePoint {
  x: number;
  y: number;
  /** on the line, not beside it */
  on: boolean;
}

const round = (value: number) => Math.round(value * 100) / 100;

/** Reads the outlines of a TrueType font. */
class TrueTypeFont {
  readonly unitsPerEm: number;
  private readonly tables = new Map<string, number>();
  private readonly longOffsets: boolean;
  private readonly wideGlyphs: number;
  private readonly groups: [first: number, last: number, glyph: number][] = [];

  constructor(private readonly data: Buffer) {
    // The directory starts after 12 bytes and has 16 bytes per table: the tag first, its offset
    // from the start of the file at byte 8.
    for (let i = 0; i < data.readUInt16BE(4); i++) {
      const at = 12 + i * 16;
      this.tables.set(data.toString('latin1', at, at + 4), data.readUInt32BE(at + 8));
    }
    this.unitsPerEm = data.readUInt16BE(this.table('head') + 18);
    this.longOffsets = data.readInt16BE(this.table('head') + 50) === 1;
    this.wideGlyphs = data.readUInt16BE(this.table('hhea') + 34);
    this.readCharacters();
  }

  glyphOf(letter: string): number {
    const code = letter.codePointAt(0) as number;
    // Codes and glyphs run in step within a range: if 65 is glyph 34, then 67 is glyph 36. A
    // character in no range throws, so it can't go missing unnoticed.
    const group = this.groups.find(([first, last]) => code >= first && code <= last);
    if (!group) throw new Error(`the font has no "${letter}"`);
    return group[2] + code - group[0];
  }

  advance(glyph: number): number {
    // Glyphs beyond the last full record share its advance, hence the cap.
    return this.data.readUInt16BE(this.table('hmtx') + Math.min(glyph, this.wideGlyphs - 1) * 4);
  }

  /** path of a glyph with its origin at x, y */
  outline(glyph: number, scale: number, x: number, y: number): string {
    let d = '';
    for (const ring of this.rings(glyph)) {
      const points = ring.flatMap((point, i) => {
        const next = ring[(i + 1) % ring.length];
        // between two points beside the line lies one on it
        return point.on || next.on
          ? [point]
          : [point, { x: (point.x + next.x) / 2, y: (point.y + next.y) / 2, on: true }];
      });
      // No two neighbours lie beside the line any more, so a ring with points has one on it to
      // start from.
      const first = points.findIndex((point) => point.on);
      // Font units grow upwards and SVG units downwards, so y is subtracted.
      const at = ({ x: px, y: py }: OutlinePoint) => `${round(x + px * scale)} ${round(y - py * scale)}`;
      d += `M${at(points[first])}`;
      // Runs up to and including the length, which leads back to the starting point. A point
      // beside the line is the control point of a curve and uses up the next one as its end, so
      // `i` moves on twice.
      for (let i = 1; i <= points.length; i++) {
        const point = points[(first + i) % points.length];
        if (point.on) d += `L${at(point)}`;
        else d += `Q${at(point)} ${at(points[(first + ++i) % points.length])}`;
      }
      d += 'Z';
    }
    return d;
  }

  private table(name: string): number {
    const at = this.tables.get(name);
    if (at === undefined) throw new Error(`the font has no table "${name}"`);
    return at;
  }

  /** the list of character ranges, format 12 */
  private readCharacters(): void {
    const { data } = this;
    const start = this.table('cmap');
    for (let i = 0; i < data.readUInt16BE(start + 2); i++) {
      const at = start + data.readUInt32BE(start + 8 + i * 8);
      // Tables in other formats are passed over; this one holds 32-bit codes, so it also covers
      // characters beyond 65535.
      if (data.readUInt16BE(at) !== 12) continue;
      for (let n = 0; n < data.readUInt32BE(at + 12); n++) {
        const group = at + 16 + n * 12;
        this.groups.push([data.readUInt32BE(group), data.readUInt32BE(group + 4), data.readUInt32BE(group + 8)]);
      }
      return;
    }
    throw new Error('the font has no list of all characters');
  }

  private place(glyph: number): [from: number, to: number] {
    const { data, longOffsets } = this;
    const loca = this.table('loca');
    // Short offsets are stored halved. A glyph ends where the next begins, so the entry after it
    // is read too.
    const read = (i: number) => (longOffsets ? data.readUInt32BE(loca + i * 4) : data.readUInt16BE(loca + i * 2) * 2);
    return [read(glyph), read(glyph + 1)];
  }

  private rings(glyph: number): OutlinePoint[][] {
    const { data } = this;
    const [from, to] = this.place(glyph);
    // A glyph without a shape, such as a space, takes no bytes; reading on would give the data of
    // its neighbour.
    if (from === to) return [];
    const start = this.table('glyf') + from;
    const count = data.readInt16BE(start);
    // A negative count marks a composed glyph. Both kinds have a header of 10 bytes.
    return count < 0 ? this.composedRings(start + 10) : this.simpleRings(start + 10, count);
  }

  private simpleRings(start: number, count: number): OutlinePoint[][] {
    const { data } = this;
    const ends = Array.from({ length: count }, (_, i) => data.readUInt16BE(start + i * 2));
    const total = (ends.at(-1) ?? -1) + 1;
    let at = start + count * 2;
    // Skips the hinting instructions and the two bytes that give their length.
    at += 2 + data.readUInt16BE(at);
    const flags: number[] = [];
    while (flags.length < total) {
      const flag = data[at++];
      // Bit 8 says that the next byte counts further copies: 3 there makes four equal flags.
      const repeats = flag & 8 ? data[at++] : 0;
      for (let i = 0; i <= repeats; i++) flags.push(flag);
    }
    // Coordinates are stored as steps from the point before. A short step is one byte whose sign
    // is the `same` bit; otherwise that bit means no step and no bytes. Short 5 with the bit, then
    // short 3 without it, give 5 and 2.
    const readAxis = (short: number, same: number) => {
      let value = 0;
      return flags.map((flag) => {
        if (flag & short) value += flag & same ? data[at++] : -data[at++];
        else if (!(flag & same)) {
          value += data.readInt16BE(at);
          at += 2;
        }
        return value;
      });
    };
    // All x steps come before all y steps, and both calls move the same `at`, so their order can't
    // change.
    const xs = readAxis(2, 16);
    const ys = readAxis(4, 32);
    let first = 0;
    return ends.map((end) => {
      const ring = flags.slice(first, end + 1).map((flag, i) => ({
        x: xs[first + i],
        y: ys[first + i],
        on: (flag & 1) === 1,
      }));
      first = end + 1;
      return ring;
    });
  }

  /** a glyph put together from others, moved and scaled */
  private composedRings(start: number): OutlinePoint[][] {
    const { data } = this;
    const rings: OutlinePoint[][] = [];
    let at = start;
    // Starts with bit 32, which means that another part follows, so that the first part is read.
    for (let flags = 32; flags & 32; ) {
      flags = data.readUInt16BE(at);
      const part = data.readUInt16BE(at + 2);
      const words = (flags & 1) !== 0;
      const dx = words ? data.readInt16BE(at + 4) : data.readInt8(at + 4);
      const dy = words ? data.readInt16BE(at + 6) : data.readInt8(at + 5);
      at += words ? 8 : 6;
      const share = () => {
        at += 2;
        // Fixed point with 14 binary places: 24576 is 1.5.
        return data.readInt16BE(at - 2) / 16384;
      };
      let [a, b, c, d] = [1, 0, 0, 1];
      if (flags & 8) a = d = share();
      else if (flags & 64) [a, d] = [share(), share()];
      else if (flags & 128) [a, b, c, d] = [share(), share(), share(), share()];
      for (const ring of this.rings(part))
        rings.push(ring.map(({ x, y, on }) => ({ x: a * x + c * y + dx, y: b * x + d * y + dy, on })));
    }
    return rings;
  }
}
