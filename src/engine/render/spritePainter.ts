import type { Texture } from 'pixi.js';
import { assets, type Frame } from '../assets/Assets';
import type { Sprite } from '../components/Sprite';
import type { NodeObject } from './NodeObject';
import { bgr, Mesh, Quad } from './Shape';
import { textureOf } from './textures';

interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

export function paintSprite(sprite: Sprite, object: NodeObject, at: number): number {
  const frame = sprite.picture;
  const texture = frame && textureOf(frame);
  if (!frame || !texture) return at;
  const { node } = sprite;
  const box = {
    left: -node.anchorX * node.width,
    top: -(1 - node.anchorY) * node.height,
    width: node.width,
    height: node.height,
  };
  if (box.width === 0 || box.height === 0) return at;
  const slices = sprite.mode === 'sliced' ? sprite.slices : null;
  if (sprite.mode === 'simple' || (sprite.mode === 'sliced' && !slices)) {
    const quad = object.shape(at, Quad, () => new Quad(object, texture));
    paintSimple(quad, frame, box);
    finish(quad, sprite, texture);
    return at + 1;
  }
  const mesh = object.shape(at, Mesh, () => new Mesh(object, texture));
  mesh.beginQuads(texture, mesh.tint);
  if (slices) paintSliced(mesh, frame, texture, box, slices);
  else if (sprite.mode === 'tiled') paintTiled(mesh, frame, texture, box);
  else if (sprite.fill === 'radial') paintRadial(mesh, texture, box, sprite.fillStart, sprite.fillRange);
  else paintFilled(mesh, texture, box, sprite);
  if (sprite.mode !== 'filled' || sprite.fill !== 'radial') mesh.finishQuads();
  finish(mesh, sprite, texture);
  return at + 1;
}

function finish(shape: Quad | Mesh, sprite: Sprite, texture: Texture): void {
  const batcher = sprite.gray ? 'gray' : 'default';
  if (shape.blendMode !== sprite.blend || shape.batcherName !== batcher) {
    shape.blendMode = sprite.blend;
    shape.batcherName = batcher;
    shape.owner.structureChanged = true;
  }
  shape.texture = texture;
  shape.tint = bgr(sprite.node.color);
}

function paintSimple(quad: Quad, frame: Frame, box: Box): void {
  const { bounds } = quad;
  const kept = frame.entry?.t;
  if (!kept) {
    bounds.minX = box.left;
    bounds.minY = box.top;
    bounds.maxX = box.left + box.width;
    bounds.maxY = box.top + box.height;
    return;
  }
  const [width, height] = keptSize(frame);
  const scaleX = box.width / kept[2];
  const scaleY = box.height / kept[3];
  bounds.minX = box.left + kept[0] * scaleX;
  bounds.minY = box.top + kept[1] * scaleY;
  bounds.maxX = bounds.minX + width * scaleX;
  bounds.maxY = bounds.minY + height * scaleY;
}

/** size in design units of the part that lies in the page */
function keptSize(frame: Frame): [number, number] {
  const { entry } = frame;
  if (!entry?.t) return [frame.width, frame.height];
  const scale = assets.list.pages[entry.p]?.scale ?? 1;
  return [entry.r[2] / scale, entry.r[3] / scale];
}

/** corners keep their size, edges and middle stretch */
function paintSliced(
  mesh: Mesh,
  frame: Frame,
  texture: Texture,
  box: Box,
  [left, top, right, bottom]: readonly [number, number, number, number],
): void {
  // a box smaller than its corners squeezes them
  const squeezeX = Math.min(1, box.width / Math.max(1, left + right));
  const squeezeY = Math.min(1, box.height / Math.max(1, top + bottom));
  const x = [0, left * squeezeX, box.width - right * squeezeX, box.width];
  const y = [0, top * squeezeY, box.height - bottom * squeezeY, box.height];
  const s = [0, left / frame.width, 1 - right / frame.width, 1];
  const t = [0, top / frame.height, 1 - bottom / frame.height, 1];
  const { x0, y0, x2, y2 } = texture.uvs;
  for (let row = 0; row < 3; row++) {
    for (let column = 0; column < 3; column++) {
      mesh.addQuad(
        box.left + x[column],
        box.top + y[row],
        box.left + x[column + 1],
        box.top + y[row + 1],
        x0 + (x2 - x0) * s[column],
        y0 + (y2 - y0) * t[row],
        x0 + (x2 - x0) * s[column + 1],
        y0 + (y2 - y0) * t[row + 1],
      );
    }
  }
}

/** repeats the picture in its own size from the upper left corner; the last ones are cut */
function paintTiled(mesh: Mesh, frame: Frame, texture: Texture, box: Box): void {
  const columns = Math.ceil(box.width / frame.width - 1e-6);
  const rows = Math.ceil(box.height / frame.height - 1e-6);
  const { x0, y0, x2, y2 } = texture.uvs;
  for (let row = 0; row < rows; row++) {
    const top = row * frame.height;
    const height = Math.min(frame.height, box.height - top);
    for (let column = 0; column < columns; column++) {
      const left = column * frame.width;
      const width = Math.min(frame.width, box.width - left);
      const u1 = x0 + ((x2 - x0) * width) / frame.width;
      const v1 = y0 + ((y2 - y0) * height) / frame.height;
      const x = box.left + left;
      const y = box.top + top;
      mesh.addQuad(x, y, x + width, y + height, x0, y0, u1, v1);
    }
  }
}

/** a part of the picture from `fillStart` on: from the left, or from below */
function paintFilled(mesh: Mesh, texture: Texture, box: Box, sprite: Sprite): void {
  const a = clamp(sprite.fillStart);
  const b = clamp(sprite.fillStart + sprite.fillRange);
  const from = Math.min(a, b);
  const to = Math.max(a, b);
  const { x0, y0, x2, y2 } = texture.uvs;
  const { left, top, width, height } = box;
  if (sprite.fill === 'horizontal') {
    const u0 = x0 + (x2 - x0) * from;
    const u1 = x0 + (x2 - x0) * to;
    mesh.addQuad(left + width * from, top, left + width * to, top + height, u0, y0, u1, y2);
  } else {
    const v0 = y0 + (y2 - y0) * (1 - to);
    const v1 = y0 + (y2 - y0) * (1 - from);
    mesh.addQuad(left, top + height * (1 - to), left + width, top + height * (1 - from), x0, v0, x2, v1);
  }
}

function clamp(value: number): number {
  return value < 0 ? 0 : value > 1 ? 1 : value;
}

/** a fan of triangles around the middle, cut at the picture's edges */
function paintRadial(mesh: Mesh, texture: Texture, box: Box, start: number, range: number): void {
  const share = Math.max(-1, Math.min(1, range));
  const steps = Math.max(1, Math.ceil(Math.abs(share) * 32));
  const { x0, y0, x2, y2 } = texture.uvs;
  const count = steps + 2;
  const positions = new Float32Array(count * 2);
  const uvs = new Float32Array(count * 2);
  const indices = new Uint32Array(steps * 3);
  for (let i = 0; i < steps; i++) indices.set([0, i + 1, i + 2], i * 3);
  const put = (n: number, x: number, y: number) => {
    positions[n * 2] = box.left + x * box.width;
    positions[n * 2 + 1] = box.top + y * box.height;
    uvs[n * 2] = x0 + (x2 - x0) * x;
    uvs[n * 2 + 1] = y0 + (y2 - y0) * y;
  };
  put(0, 0.5, 0.5);
  // the fan must hit the corners, so that the edge between two steps stays straight
  const angles: number[] = [];
  for (let i = 0; i <= steps; i++) angles.push((start + (share * i) / steps) * 8);
  for (let i = 0; i <= steps; i++) {
    const near = Math.round((angles[i] - 1) / 2) * 2 + 1;
    const inner = i > 0 && i < steps;
    const angle = inner && Math.abs(near - angles[i]) <= Math.abs(share) * (4 / steps) ? near : angles[i];
    const turn = (angle / 8) * Math.PI * 2;
    const cos = Math.cos(turn);
    const sin = Math.sin(turn);
    const reach = 0.5 / Math.max(Math.abs(cos), Math.abs(sin));
    put(i + 1, 0.5 + cos * reach, 0.5 - sin * reach);
  }
  mesh.setTriangles(positions, uvs, indices);
}
