import sharp, { type OutputInfo } from 'sharp';
import type { Picture } from '../../content/art/Picture';

export const DEFAULT_SCALE = 2;

/** Pixels of a picture without its empty edges. */
export interface Drawn {
  picture: Picture;
  scale: number;
  width: number;
  height: number;
  /** where the kept part begins in the whole picture, in pixels */
  left: number;
  top: number;
  /** four bytes a pixel, not multiplied by alpha */
  pixels: Uint8Array;
}

export interface Edges {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

function svgOf(picture: Picture, scale: number): string {
  const { width, height, svg } = picture;
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" ` +
    `width="${Math.ceil(width * scale)}" height="${Math.ceil(height * scale)}" ` +
    `viewBox="0 0 ${Math.ceil(width * scale) / scale} ${Math.ceil(height * scale) / scale}">${svg}</svg>`
  );
}

export async function renderPicture(picture: Picture, trim = true): Promise<Drawn> {
  const scale = picture.scale ?? DEFAULT_SCALE;
  // texts would look different on every machine
  if (picture.svg.includes('<text')) throw new Error(`picture "${picture.path}": draw letters with lettering()`);
  if (!(picture.width > 0 && picture.height > 0)) throw new Error(`picture "${picture.path}" has no size`);
  let result: { data: Buffer; info: OutputInfo };
  try {
    result = await sharp(Buffer.from(svgOf(picture, scale)), { unlimited: true, limitInputPixels: false })
      .ensureAlpha()
      .raw()
      .toBuffer({ resolveWithObject: true });
  } catch (error) {
    throw new Error(`picture "${picture.path}" cannot be drawn: ${(error as Error).message}`);
  }
  const { data, info } = result;
  const box = trim && !picture.slices ? usedBox(data, info.width, info.height) : null;
  const { left, top, width, height } = box ?? { left: 0, top: 0, width: info.width, height: info.height };
  return { picture, scale, left, top, width, height, pixels: cut(data, info.width, left, top, width, height) };
}

/** The first and last rows and columns in which anything is drawn, or null. The data has four bytes a pixel. */
export function edgesOf(data: Uint8Array, width: number, height: number): Edges | null {
  const edges = { left: width, right: -1, top: height, bottom: -1 };
  for (let y = 0, at = 3; y < height; y++) {
    for (let x = 0; x < width; x++, at += 4) {
      if (data[at] === 0) continue;
      if (x < edges.left) edges.left = x;
      if (x > edges.right) edges.right = x;
      if (y < edges.top) edges.top = y;
      edges.bottom = y;
    }
  }
  return edges.right < 0 ? null : edges;
}

function usedBox(data: Uint8Array, width: number, height: number) {
  const edges = edgesOf(data, width, height);
  // an empty picture keeps one clear pixel
  if (!edges) return { left: 0, top: 0, width: 1, height: 1 };
  // one clear pixel around keeps the edges of turned pictures smooth
  const left = Math.max(0, edges.left - 1);
  const top = Math.max(0, edges.top - 1);
  const right = Math.min(width - 1, edges.right + 1);
  const bottom = Math.min(height - 1, edges.bottom + 1);
  return { left, top, width: right - left + 1, height: bottom - top + 1 };
}

function cut(data: Uint8Array, stride: number, left: number, top: number, width: number, height: number): Uint8Array {
  if (left === 0 && top === 0 && width === stride) return data.subarray(0, width * height * 4);
  const part = new Uint8Array(width * height * 4);
  for (let y = 0; y < height; y++) {
    const from = ((top + y) * stride + left) * 4;
    part.set(data.subarray(from, from + width * 4), y * width * 4);
  }
  return part;
}
