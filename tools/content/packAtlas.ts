import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import type { Picture } from '../../content/art/Picture';
import type { FrameEntry } from '../../src/engine/assets/AssetList';
import { DEFAULT_SCALE, type Drawn, renderPicture } from './renderPicture';

/** Pixels in each direction. Devices promise to draw no more, and browsers that hide what they run on keep to it. */
const PAGE_SIZE = 2048;
/** pixels at the border are repeated once around each picture, so that neighbours never shine through */
const BORDER = 1;
/** bytes from which on a page may lose what nobody sees */
const LARGE = 100_000;
const WORTH_IT = 0.8;
const AT_ONCE = 6;

export interface AtlasPage {
  scale: number;
  webp: Uint8Array;
  frames: Record<string, Omit<FrameEntry, 'p'>>;
}

interface Placed {
  x: number;
  y: number;
  width: number;
  height: number;
  drawn: Drawn;
}

/** Draws the pictures of one group and puts them into as few pages as they need. */
export async function packAtlas(pictures: Picture[]): Promise<AtlasPage[]> {
  const pages: AtlasPage[] = [];
  for (const scale of new Set(pictures.map((picture) => picture.scale ?? DEFAULT_SCALE))) {
    const group = pictures.filter((picture) => (picture.scale ?? DEFAULT_SCALE) === scale);
    if (group.length === 1) pages.push(await singlePage(await renderPicture(group[0], false)));
    else pages.push(...(await sharedPages(await inTurns(group, (picture) => renderPicture(picture)), scale)));
  }
  return pages;
}

/** a picture alone in its group, as map tiles are, fills its page to the edge */
async function singlePage(drawn: Drawn): Promise<AtlasPage> {
  demandRoom(drawn, PAGE_SIZE);
  const webp = await encode(drawn.pixels, drawn.width, drawn.height);
  return { scale: drawn.scale, webp, frames: { [drawn.picture.path]: frameOf(drawn, 0, 0) } };
}

async function sharedPages(drawn: Drawn[], scale: number): Promise<AtlasPage[]> {
  const packer = new MaxRectsPacker(PAGE_SIZE, PAGE_SIZE, 0, { smart: true, pot: false, square: false });
  const sorted = [...drawn].sort(
    (a, b) => b.height * b.width - a.height * a.width || (a.picture.path < b.picture.path ? -1 : 1),
  );
  for (const item of sorted) {
    demandRoom(item, PAGE_SIZE - 2 * BORDER);
    packer.add(item.width + 2 * BORDER, item.height + 2 * BORDER, item);
  }
  return inTurns(packer.bins, async (bin) => {
    const placed = bin.rects.map((r): Placed => ({ x: r.x, y: r.y, width: r.width, height: r.height, drawn: r.data }));
    const width = Math.max(...placed.map((item) => item.x + item.width));
    const height = Math.max(...placed.map((item) => item.y + item.height));
    const pixels = new Uint8Array(width * height * 4);
    const frames: AtlasPage['frames'] = {};
    for (const item of placed) {
      copyWithBorder(item.drawn, pixels, width, item.x, item.y);
      frames[item.drawn.picture.path] = frameOf(item.drawn, item.x + BORDER, item.y + BORDER);
    }
    return { scale, webp: await encode(pixels, width, height), frames };
  });
}

function demandRoom({ picture, width, height }: Drawn, most: number): void {
  if (Math.max(width, height) <= most) return;
  const size = `${width} × ${height} pixels`;
  throw new Error(`picture "${picture.path}" has ${size}: lower its scale, since some devices draw only ${most}`);
}

function copyWithBorder(drawn: Drawn, target: Uint8Array, stride: number, x: number, y: number): void {
  for (let row = -BORDER; row < drawn.height + BORDER; row++) {
    const from = Math.min(drawn.height - 1, Math.max(0, row)) * drawn.width * 4;
    const source = drawn.pixels.subarray(from, from + drawn.width * 4);
    const at = ((y + BORDER + row) * stride + x) * 4;
    target.set(source.subarray(0, 4), at);
    target.set(source, at + BORDER * 4);
    target.set(source.subarray(-4), at + (BORDER + drawn.width) * 4);
  }
}

function frameOf(drawn: Drawn, x: number, y: number): Omit<FrameEntry, 'p'> {
  const { picture, scale, left, top, width, height } = drawn;
  const frame: Omit<FrameEntry, 'p'> = { r: [x, y, width, height] };
  const whole = width === picture.width * scale && height === picture.height * scale;
  if (!whole) frame.t = [left / scale, top / scale, picture.width, picture.height];
  if (picture.slices) frame.s = picture.slices;
  return frame;
}

/** Flat drawings pack best as they are; large painted ones come a third smaller with losses that nobody sees. */
async function encode(pixels: Uint8Array, width: number, height: number): Promise<Uint8Array> {
  const picture = () => sharp(pixels, { raw: { width, height, channels: 4 } });
  const exact = await picture().webp({ lossless: true, effort: 4 }).toBuffer();
  if (exact.length < LARGE) return exact;
  const near = await picture().webp({ quality: 90, alphaQuality: 100, smartSubsample: true, effort: 4 }).toBuffer();
  return near.length < exact.length * WORTH_IT ? near : exact;
}

/** works on a few at a time and keeps the order */
export async function inTurns<T, R>(items: readonly T[], work: (item: T) => Promise<R>): Promise<R[]> {
  const results: R[] = new Array(items.length);
  let next = 0;
  const worker = async () => {
    while (next < items.length) {
      const at = next++;
      results[at] = await work(items[at]);
    }
  };
  await Promise.all(Array.from({ length: Math.min(AT_ONCE, items.length) }, worker));
  return results;
}

// ---- pages as one piece of bytes, for the cache

export function joinPages(pages: AtlasPage[]): Uint8Array {
  const head = Buffer.from(
    JSON.stringify(pages.map(({ scale, webp, frames }) => ({ scale, frames, size: webp.length }))),
  );
  const length = Buffer.alloc(4);
  length.writeUInt32LE(head.length);
  return Buffer.concat([length, head, ...pages.map((page) => page.webp)]);
}

export function splitPages(data: Uint8Array): AtlasPage[] {
  const bytes = Buffer.from(data.buffer, data.byteOffset, data.byteLength);
  let at = 4 + bytes.readUInt32LE(0);
  const heads = JSON.parse(bytes.toString('utf8', 4, at)) as (Omit<AtlasPage, 'webp'> & { size: number })[];
  return heads.map(({ scale, frames, size }) => {
    const webp = bytes.subarray(at, at + size);
    at += size;
    return { scale, frames, webp };
  });
}
