/*
 * Makes pixi textures for frames and keeps them in a weak map, so that repeated painting of a
 * frame shares one texture for as long as the frame lives.
 */
import { ImageSource, Rectangle, Texture, TextureSource } from 'pixi.js';
import type { Frame } from '../assets/Assets';

const textures = new WeakMap<Frame, Texture>();

export function sourceOf(image: HTMLImageElement | HTMLCanvasElement | OffscreenCanvas): TextureSource {
  return new ImageSource({ resource: image, alphaMode: 'premultiply-alpha-on-upload' });
}

/** a picture that has no entry in the asset list */
export function frameOf(path: string, source: TextureSource, scale = 1): Frame {
  // sizes are in units: 200 pixels at scale 2 are 100
  return { path, texture: source, width: source.width / scale, height: source.height / scale, entry: null };
}

/** the part of the page that a frame shows */
export function textureOf(frame: Frame): Texture | null {
  const known = textures.get(frame);
  // a texture whose source was destroyed is made anew from the frame's present page
  if (known && !known.source?.destroyed) return known;
  const { entry } = frame;
  const page = frame.texture;
  if (page instanceof Texture) return page;
  if (!(page instanceof TextureSource)) return null;
  const texture = new Texture({
    source: page,
    frame: entry ? new Rectangle(entry.r[0], entry.r[1], entry.r[2], entry.r[3]) : undefined,
  });
  textures.set(frame, texture);
  return texture;
}
