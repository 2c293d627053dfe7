/*
 * Turns skeletons and particle systems into meshes of coloured rectangles on a node's object. Both
 * painters take places in the shape list from `at` on and return the next free one. For each
 * rectangle `colorQuad` has to come before `addCorners`, because the colour goes to the rectangle
 * about to be added and adding it moves the count on. Positions are worked out with y upwards and
 * negated for the renderer.
 */
import type { Texture } from 'pixi.js';
import { assets, type Frame } from '../assets/Assets';
import type { Particles } from '../particles/Particles';
import type { Skeleton } from '../skeleton/Skeleton';
import type { NodeObject } from './NodeObject';
import { bgr, type Mesh } from './Shape';
import { textureOf } from './textures';

const PLAIN = { tint: 0xffffff };

/** All parts of a figure that lie in one page and follow each other become one mesh. */
export function paintSkeleton(skeleton: Skeleton, object: NodeObject, at: number): number {
  skeleton.refresh();
  const { pictures, matrices, sizes, alphas, tints, node } = skeleton;
  let next = at;
  let mesh: Mesh | null = null;
  for (let slot = 0; slot < pictures.length; slot++) {
    const picture = pictures[slot];
    const texture = picture && textureOf(picture);
    const alpha = alphas[slot];
    if (!texture || alpha <= 0) continue;
    const color = tints[slot];
    // Slots keep their drawing order, so only neighbours can share a mesh: pages A, A, B, A make
    // three. Hidden slots are skipped earlier and don't break a run. With no mesh yet, the
    // comparison is with undefined and starts the first one.
    if (mesh?.texture.source !== texture.source) {
      mesh?.finishQuads();
      mesh = object.meshAt(next++, texture);
      mesh.beginQuads(texture, PLAIN);
    }
    // A white slot takes the node's colour; any other tint replaces that colour and isn't
    // multiplied with it.
    mesh.colorQuad(bgr(color === 0xffffff ? node.color : color), alpha);
    addPart(mesh, picture, texture, matrices, slot * 6, sizes[slot * 2], sizes[slot * 2 + 1]);
  }
  mesh?.finishQuads();
  return next;
}

function addPart(
  mesh: Mesh,
  frame: Frame,
  texture: Texture,
  m: Float32Array,
  i: number,
  width: number,
  height: number,
): void {
  let left = -width / 2;
  let top = height / 2;
  let right = width / 2;
  let bottom = -height / 2;
  // `t` holds the offset from the left and top and the full size, so the rectangle shrinks to the
  // part kept in the page. With width 100, height 80, `t` = [10, 5, 50, 40], `r` 60 by 40 and page
  // scale 2, both scales are 2: left -30, top 30, right 30, bottom -10.
  const kept = frame.entry?.t;
  if (kept && frame.entry) {
    const pixels = assets.list.pages[frame.entry.p]?.scale ?? 1;
    const scaleX = width / kept[2];
    const scaleY = height / kept[3];
    left += kept[0] * scaleX;
    top -= kept[1] * scaleY;
    right = left + (frame.entry.r[2] / pixels) * scaleX;
    bottom = top - (frame.entry.r[3] / pixels) * scaleY;
  }
  const a = m[i];
  const b = m[i + 1];
  const c = m[i + 2];
  const d = m[i + 3];
  const x = m[i + 4];
  const y = m[i + 5];
  const { x0, y0, x2, y2 } = texture.uvs;
  mesh.addCorners(
    a * left + c * top + x,
    -(b * left + d * top + y),
    a * right + c * top + x,
    -(b * right + d * top + y),
    a * right + c * bottom + x,
    -(b * right + d * bottom + y),
    a * left + c * bottom + x,
    -(b * left + d * bottom + y),
    x0,
    y0,
    x2,
    y2,
  );
}

export function paintParticles(particles: Particles, object: NodeObject, at: number): number {
  const { picture, count, drawn, tints, data } = particles;
  const texture = picture && textureOf(picture);
  if (!picture || !texture || !data) return at;
  const ratio = picture.height / picture.width;
  const { x0, y0, x2, y2 } = texture.uvs;
  const mesh = object.meshAt(at, texture);
  mesh.beginQuads(texture, { tint: 0xffffff, blend: data.blend });
  for (let i = 0; i < count; i++) {
    // Five numbers for each particle: x, y, width, turn in degrees, opacity. Width 40 with a ratio
    // of 0.5 and no turn reaches 20 to each side and 10 up and down; positive turns run
    // counterclockwise on the screen.
    const n = i * 5;
    const turn = (drawn[n + 3] * Math.PI) / 180;
    const half = drawn[n + 2] / 2;
    const cos = Math.cos(turn) * half;
    const sin = Math.sin(turn) * half;
    const x = drawn[n];
    const y = -drawn[n + 1];
    mesh.colorQuad(bgr(tints[i]), drawn[n + 4]);
    mesh.addCorners(
      x - cos - sin * ratio,
      y + sin - cos * ratio,
      x + cos - sin * ratio,
      y - sin - cos * ratio,
      x + cos + sin * ratio,
      y - sin + cos * ratio,
      x - cos + sin * ratio,
      y + sin + cos * ratio,
      x0,
      y0,
      x2,
      y2,
    );
  }
  // room for all that may come: the batches stay as they are
  mesh.finishQuads(Math.max(4, data.max));
  // The place is taken even when `count` is 0; the mesh then has no indices and the pipe passes
  // over it.
  return at + 1;
}
