/*
 * Turns a sprite into the quads and meshes of its node's object. paintSprite picks the passes from
 * the material, and paintPicture draws one pass as a single shape according to the sprite's mode.
 * The shape index runs through the calls: a painter starts at `at` and returns the first index it
 * left free, so later passes get higher ones. Positions count from the node's anchor point with y
 * down, and the texture's uvs are worked out from the same shares as the positions.
 */
import type { Texture } from 'pixi.js';
import { assets, type Frame } from '../assets/Assets';
import type { Material } from '../components/material';
import type { Sprite } from '../components/Sprite';
import type { NodeObject } from './NodeObject';
import { bgr, type Look, type Mesh } from './Shape';
import { textureOf } from './textures';

interface Box {
  left: number;
  top: number;
  width: number;
  height: number;
}

/**
 * Returns `at` unchanged when there is no picture, texture or area; the check for area also keeps
 * paintFlash from dividing by a width of 0.
 */
export function paintSprite(sprite: Sprite, object: NodeObject, at: number): number {
  const frame = sprite.picture;
  const texture = frame && textureOf(frame);
  const { node, material } = sprite;
  if (!frame || !texture || node.width === 0 || node.height === 0) return at;
  const tint = bgr(node.color);
  const { blend } = sprite;
  // An amount between 0 and 1 takes two passes: at 0.4 the picture is painted in full, then its
  // gray form with alpha 0.4. At 0 or 1 one pass is enough.
  const gray = material?.name === 'gray' ? material.number('amount', 1) : 0;
  let next = at;
  if (gray < 1) next = paintPicture(sprite, frame, texture, { tint, blend }, object, next);
  if (gray > 0)
    next = paintPicture(sprite, frame, texture, { tint, blend, batcher: 'gray', alpha: gray }, object, next);
  if (material?.name === 'tint') {
    const look: Look = { tint: bgr(material.number('color', 0)), batcher: 'flat', alpha: material.number('amount', 1) };
    // an amount of 0 would show nothing, so it takes up no shape
    if (look.alpha) next = paintPicture(sprite, frame, texture, look, object, next);
  }
  if (material?.name === 'flash') next = paintFlash(material, boxOf(sprite), texture, object, next);
  return next;
}

/**
 * The anchor's y counts from below, the box's from above: a node of 60 by 120 with the anchor at
 * 0.5, 0 gets left −30 and top −120.
 */
function boxOf({ node }: Sprite): Box {
  return {
    left: -node.anchorX * node.width,
    top: -(1 - node.anchorY) * node.height,
    width: node.width,
    height: node.height,
  };
}

/**
 * Takes exactly one index in whatever mode. A simple sprite, or a sliced one without slices, needs
 * only a quad with bounds; the other modes fill a mesh.
 */
function paintPicture(
  sprite: Sprite,
  frame: Frame,
  texture: Texture,
  look: Look,
  object: NodeObject,
  at: number,
): number {
  const box = boxOf(sprite);
  const slices = sprite.mode === 'sliced' ? sprite.slices : null;
  if (sprite.mode === 'simple' || (sprite.mode === 'sliced' && !slices)) {
    const quad = object.quadAt(at, texture);
    quad.wear(texture, look);
    const { left, top, width, height } = keptPart(frame, box);
    Object.assign(quad.bounds, { minX: left, minY: top, maxX: left + width, maxY: top + height });
    return at + 1;
  }
  const mesh = object.meshAt(at, texture);
  mesh.beginQuads(texture, look);
  // the fan sets its own triangles and leaves here; the modes below collect quads, which
  // finishQuads completes
  if (sprite.mode === 'filled' && sprite.fill === 'radial') {
    paintRadial(mesh, texture, keptPart(frame, box), sprite.fillStart, sprite.fillRange);
    return at + 1;
  }
  if (slices) paintSliced(mesh, frame, texture, box, slices);
  else if (sprite.mode === 'tiled') paintTiled(mesh, frame, texture, box);
  else paintFilled(mesh, texture, keptPart(frame, box), sprite);
  mesh.finishQuads();
  return at + 1;
}

/** the part of the box that a trimmed picture fills: its empty rim was cut away */
function keptPart({ entry }: Frame, box: Box): Box {
  if (!entry?.t) return box;
  const [left, top, fullWidth, fullHeight] = entry.t;
  // `r` is in pixels of the page, `t` in units of the untrimmed picture: 80 pixels on a page of
  // scale 2 are 40 units, and 80 again in a box twice the picture's size
  const pixels = assets.list.pages[entry.p]?.scale ?? 1;
  const scaleX = box.width / fullWidth;
  const scaleY = box.height / fullHeight;
  return {
    left: box.left + left * scaleX,
    top: box.top + top * scaleY,
    width: (entry.r[2] / pixels) * scaleX,
    height: (entry.r[3] / pixels) * scaleY,
  };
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
  // the 1 avoids a division by zero when both edges are 0
  const squeezeY = Math.min(1, box.height / Math.max(1, top + bottom));
  // Corners of 20 and 20 in a width of 30 are squeezed by 0.75, so the cuts lie at 0, 15, 15 and
  // 30 and the middle column vanishes.
  const x = [0, left * squeezeX, box.width - right * squeezeX, box.width];
  const y = [0, top * squeezeY, box.height - bottom * squeezeY, box.height];
  // the same cuts as shares of the picture, not squeezed: a smaller corner still shows all of its
  // part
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
  // the tolerance keeps a rounding error from adding a column: 3.0000000001 tiles stay 3
  const columns = Math.ceil(box.width / frame.width - 1e-6);
  const rows = Math.ceil(box.height / frame.height - 1e-6);
  // where the trimmed picture lies within one tile
  const kept = keptPart(frame, { left: 0, top: 0, width: frame.width, height: frame.height });
  const { x0, y0, x2, y2 } = texture.uvs;
  for (let row = 0; row < rows; row++) {
    const top = row * frame.height + kept.top;
    // with tiles of 20 in a box of 50, the third row starts at 40 and keeps 10
    const height = Math.min(kept.height, box.height - top);
    for (let column = 0; column < columns; column++) {
      const left = column * frame.width + kept.left;
      const width = Math.min(kept.width, box.width - left);
      // when the cut falls into a tile's empty rim, nothing of the picture is left
      if (width <= 0 || height <= 0) continue;
      // the uvs shrink with the size, so the picture is cut and not squeezed
      const u1 = x0 + ((x2 - x0) * width) / kept.width;
      const v1 = y0 + ((y2 - y0) * height) / kept.height;
      const x = box.left + left;
      const y = box.top + top;
      mesh.addQuad(x, y, x + width, y + height, x0, y0, u1, v1);
    }
  }
}

/** a part of the picture from `fillStart` on: from the left, or from below */
function paintFilled(mesh: Mesh, texture: Texture, box: Box, sprite: Sprite): void {
  // Both ends are clamped, then sorted, so a negative range fills backwards: start 0.8 and range
  // −0.3 show 0.5 to 0.8, while start 0.8 and range 0.5 stop at 1.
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
    // the fill rises but v runs down: the lowest quarter, 0 to 0.25, is v share 0.75 to 1
    const v0 = y0 + (y2 - y0) * (1 - to);
    const v1 = y0 + (y2 - y0) * (1 - from);
    mesh.addQuad(left, top + height * (1 - to), left + width, top + height * (1 - from), x0, v0, x2, v1);
  }
}

function clamp(value: number): number {
  return value < 0 ? 0 : value > 1 ? 1 : value;
}

/** a fan of triangles around the middle, cut at the picture's edges; it turns counter-clockwise from the right */
function paintRadial(mesh: Mesh, texture: Texture, box: Box, start: number, range: number): void {
  // more than one whole turn would lay the fan over itself
  const share = Math.max(-1, Math.min(1, range));
  const end = start + share;
  // eighths of a turn; the odd ones are the corners, which the fan has to hit
  const turns = [start * 8];
  const step = share < 0 ? -1 : 1;
  // The first corner strictly beyond the start in the direction of the turn: from 0 it is 1
  // forwards and −1 backwards, and from corner 1 itself it is 3 or −1.
  let corner = step > 0 ? Math.floor((start * 8 + 1) / 2) * 2 + 1 : Math.ceil((start * 8 - 1) / 2) * 2 - 1;
  // A corner that falls on the end is left to the push below. A quarter turn from 0 gives 0, 1, 2
  // and thus two triangles.
  for (; (end * 8 - corner) * step > 1e-6; corner += 2 * step) turns.push(corner);
  turns.push(end * 8);
  const { x0, y0, x2, y2 } = texture.uvs;
  const positions = new Float32Array((turns.length + 1) * 2);
  const uvs = new Float32Array((turns.length + 1) * 2);
  const indices = new Uint32Array((turns.length - 1) * 3);
  // takes shares of the box, so position and uv of a point stay in step
  const put = (n: number, x: number, y: number) => {
    positions[n * 2] = box.left + x * box.width;
    positions[n * 2 + 1] = box.top + y * box.height;
    uvs[n * 2] = x0 + (x2 - x0) * x;
    uvs[n * 2 + 1] = y0 + (y2 - y0) * y;
  };
  put(0, 0.5, 0.5);
  turns.forEach((turn, i) => {
    const angle = (turn / 4) * Math.PI;
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    // how far the ray goes to the edge of a unit square: 0.5 straight to the right, about 0.707
    // into a corner
    const reach = 0.5 / Math.max(Math.abs(cos), Math.abs(sin));
    put(i + 1, 0.5 + cos * reach, 0.5 - sin * reach);
    if (i > 0) indices.set([0, i, i + 1], (i - 1) * 3);
  });
  mesh.setTriangles(positions, uvs, indices);
}

/** a bright leaning band at `position`, softer at its sides */
function paintFlash(material: Material, box: Box, texture: Texture, object: NodeObject, at: number): number {
  const width = material.number('width', 0.2);
  // how far the band's top is shifted against its bottom, in box widths; the ratio keeps the angle
  // true in a box that isn't square
  const lean = Math.tan((material.number('angle', 20) * Math.PI) / 180) * (box.height / box.width);
  // At position 0 the band lies just left of the box, at 1 just right of it: with width 0.2 and no
  // lean, the middle goes from −0.1 to 1.1.
  const middle = material.number('position', 0) * (1 + width + Math.abs(lean)) - (width + Math.abs(lean)) / 2;
  const tint = bgr(material.number('color', 0xffffff));
  let next = at;
  // the bands lie over each other and add up: the core is lit three times, the outer rim once
  for (const share of [1, 0.66, 0.33]) {
    const mesh = object.meshAt(next, texture);
    mesh.wear(texture, { tint, alpha: 0.28, batcher: 'flat', blend: 'add' });
    const half = (width * share) / 2;
    const band = [
      [middle - half + lean / 2, 0],
      [middle + half + lean / 2, 0],
      [middle + half - lean / 2, 1],
      [middle - half - lean / 2, 1],
    ];
    const points = cutSide(cutSide(band, 0, 1), 1, -1);
    // a band wholly outside takes no index, so the next one may use the same mesh
    if (points.length < 3) continue;
    fillPolygon(mesh, texture, box, points);
    next++;
  }
  return next;
}

/** the part of a polygon with x ≥ edge (side 1) or x ≤ edge (side −1) */
function cutSide(points: number[][], edge: number, side: number): number[][] {
  const kept: number[][] = [];
  points.forEach((point, i) => {
    // the first point follows the last, which closes the outline
    const before = points[(i + points.length - 1) % points.length];
    const inside = (point[0] - edge) * side >= 0;
    const wasInside = (before[0] - edge) * side >= 0;
    if (inside !== wasInside) {
      // The two points lie on different sides, so their x differ and the divisor isn't 0. From
      // −0.1 to 0.3 with the edge at 0, the share is 0.25.
      const share = (edge - before[0]) / (point[0] - before[0]);
      kept.push([edge, before[1] + (point[1] - before[1]) * share]);
    }
    if (inside) kept.push(point);
  });
  return kept;
}

/** points in shares of the box */
function fillPolygon(mesh: Mesh, texture: Texture, box: Box, points: number[][]): void {
  const { x0, y0, x2, y2 } = texture.uvs;
  const positions = new Float32Array(points.length * 2);
  const uvs = new Float32Array(points.length * 2);
  // All triangles start at point 0, which needs a convex outline; a band cut by upright lines
  // stays convex.
  const indices = new Uint32Array((points.length - 2) * 3);
  points.forEach(([x, y], i) => {
    positions.set([box.left + x * box.width, box.top + y * box.height], i * 2);
    uvs.set([x0 + (x2 - x0) * x, y0 + (y2 - y0) * y], i * 2);
    if (i > 1) indices.set([0, i - 1, i], (i - 2) * 3);
  });
  mesh.setTriangles(positions, uvs, indices);
}
