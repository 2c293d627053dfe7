/*
 * Darkens the world by multiplying a small picture over it, which starts as the plain tint and
 * gets a glow for each lamp in sight. For a dark stage, render sizes the map, lays the glows out
 * in map pixels, draws them, then fits the cover to the screen. The glows live in a tree of their
 * own, while the cover hangs in the node's object and is drawn with the world. One scratch vector
 * serves all placing, so its values hold only until the next call.
 */
import { Container, Matrix, RenderTexture, type Texture, type WebGLRenderer } from 'pixi.js';
import type { Frame } from '../assets/Assets';
import { assets } from '../assets/Assets';
import type { LightMap } from '../components/LightMap';
import type { SceneNode } from '../core/SceneNode';
import type { Vec2 } from '../core/Vec2';
import type { Belonging, NodeObject } from './NodeObject';
import { bgr } from './Shape';
import { ShapeHolder } from './ShapeHolder';
import { sourceOf, textureOf } from './textures';

/** The light is drawn this much smaller than the screen: nobody sees it, and it costs a sixteenth. */
const SHRINK = 4;
/** share that the sky keeps where it is brighter than a lamp */
const SKY = 0.5;

/**
 * Day and night: the tint and the glows go into a small picture of the whole screen, which is then multiplied over
 * the world.
 */
export class LightLayer implements Belonging {
  private readonly map = RenderTexture.create({ width: 16, height: 16 });
  private readonly lights = new Container();
  private readonly glows = new ShapeHolder();
  private readonly cover = new ShapeHolder();
  private readonly at: Vec2 = { x: 0, y: 0 };

  constructor(
    private readonly light: LightMap,
    private readonly object: NodeObject,
  ) {
    this.lights.addChild(this.glows);
    // Being in this list keeps the cover when arrange rebuilds the children. It is also added
    // directly, because a node without children may not be arranged.
    object.before.push(this.cover);
    object.addChild(this.cover);
  }

  /** draws the light of this frame; before the world itself is drawn */
  render(renderer: WebGLRenderer): void {
    const { light, cover, map } = this;
    const { stage } = light.node;
    cover.visible = light.dark && stage !== null;
    if (!cover.visible || !stage) return;
    const width = Math.ceil(stage.width / SHRINK);
    const height = Math.ceil(stage.height / SHRINK);
    if (map.width !== width || map.height !== height) map.resize(width, height);
    this.placeGlows(stage.height);
    const { tint } = light;
    // The tint is the background, so places without a lamp get exactly that: 0x804020 clears to
    // about 0.5, 0.25 and 0.13.
    renderer.render({
      container: this.lights,
      target: map,
      clear: true,
      clearColor: [(tint >> 16) / 255, ((tint >> 8) & 255) / 255, (tint & 255) / 255, 1],
    });
    this.placeCover(stage.width, stage.height);
  }

  destroy(): void {
    // The object can outlive this layer, and its next arrange would put the destroyed cover back.
    this.object.before = this.object.before.filter((other) => other !== this.cover);
    this.map.destroy(true);
    this.lights.destroy({ children: true });
    this.cover.destroy();
  }

  private placeGlows(screenHeight: number): void {
    const { light, glows, at } = this;
    const { node } = light;
    const zoom = node.lens?.zoom ?? 1;
    // Turns lengths of the node into map pixels: at zoom 2 and screen scale 1.5 a radius of 100
    // becomes 75.
    const size = (zoom * scaleOnScreen(node)) / SHRINK;
    let used = 0;
    for (const spot of light.spots) {
      if (spot.strength <= 0 || !light.placeOf(spot, at)) continue;
      if (node.lens) {
        // The same shift and zoom that followLens gives the children, so that glows stay on what
        // the camera shows.
        at.x = (at.x - node.lens.x) * zoom;
        at.y = (at.y - node.lens.y) * zoom;
      }
      node.localToScreen(at.x, at.y, at);
      const radius = spot.radius * size;
      const x = at.x / SHRINK;
      // Screen y points up, map y down: on a screen 800 high, 200 becomes 150.
      const y = (screenHeight - at.y) / SHRINK;
      if (x + radius < 0 || y + radius < 0 || x - radius > this.map.width || y - radius > this.map.height) continue;
      const texture = shapeOf(spot.frame);
      const mesh = glows.meshAt(used, texture);
      mesh.beginQuads(texture, { tint: bgr(lit(spot.color, light.tint)), alpha: Math.min(1, spot.strength) });
      addTurned(mesh, x, y, radius, radius * (spot.frame ? texture.height / texture.width : spot.flatness), spot.angle);
      mesh.finishQuads();
      used++;
    }
    glows.finishShapes(used);
  }

  /** the small picture over the whole screen, whatever place and size the lit node has */
  private placeCover(width: number, height: number): void {
    const quad = this.cover.quadAt(0, this.map);
    quad.wear(this.map, { tint: 0xffffff, blend: 'multiply' });
    const { node } = this.light;
    // The cover is a child of the node's object, so the screen's corners are needed in the node's
    // space, with y negated. Both calls are handed the same vector, so the first corner is copied
    // out before the second call.
    const corner = node.screenToLocal(0, height, this.at);
    const left = corner.x;
    const top = -corner.y;
    const opposite = node.screenToLocal(width, 0, this.at);
    Object.assign(quad.bounds, { minX: left, minY: top, maxX: opposite.x, maxY: -opposite.y });
    this.cover.finishShapes(1);
  }
}

/** What a lamp makes of the light around it: warmer, but hardly darker where the sky is still brighter than the lamp. */
function lit(lamp: number, tint: number): number {
  // A lamp's 100 under a sky of 200 gives 150; a channel at least as bright as the sky stays as it
  // is. The result can't pass 255, so it never spills into the next channel.
  const part = (shift: number) => {
    const own = (lamp >> shift) & 255;
    const lacking = Math.max(0, ((tint >> shift) & 255) - own);
    return Math.round(own + lacking * SKY) << shift;
  };
  return part(16) | part(8) | part(0);
}

const origin: Vec2 = { x: 0, y: 0 };
const right: Vec2 = { x: 0, y: 0 };

function scaleOnScreen(node: SceneNode): number {
  node.localToScreen(0, 0, origin);
  node.localToScreen(1, 0, right);
  return Math.hypot(right.x - origin.x, right.y - origin.y);
}

function addTurned(
  mesh: ReturnType<ShapeHolder['meshAt']>,
  x: number,
  y: number,
  halfWidth: number,
  halfHeight: number,
  angle: number,
): void {
  const { uvs } = mesh.texture;
  // The angle is negated because y points down here: at 90 the picture's right edge ends up on
  // top.
  const turn = new Matrix().rotate((-angle * Math.PI) / 180);
  const ax = turn.a * halfWidth;
  const ay = turn.b * halfWidth;
  const bx = turn.c * halfHeight;
  const by = turn.d * halfHeight;
  mesh.addCorners(
    x - ax - bx,
    y - ay - by,
    x + ax - bx,
    y + ay - by,
    x + ax + bx,
    y + ay + by,
    x - ax + bx,
    y - ay + by,
    uvs.x0,
    uvs.y0,
    uvs.x2,
    uvs.y2,
  );
}

let glow: Texture | null = null;

function shapeOf(path: string): Texture {
  const frame = path ? assets.peek<Frame>(path, 'frame') : null;
  // The round glow fills in until the frame has arrived. The callback can be empty, since the next
  // drawing peeks again.
  if (path && !frame && assets.has(path, 'frame')) assets.load(path, 'frame', () => {});
  return (frame && textureOf(frame)) || roundGlow();
}

/** bright in the middle, nothing at the rim */
function roundGlow(): Texture {
  if (glow) return glow;
  const size = 64;
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size;
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  // The gradient ends at half the side, so the corners of the square stay transparent too.
  const shade = brush.createRadialGradient(size / 2, size / 2, 0, size / 2, size / 2, size / 2);
  for (const [at, alpha] of [
    [0, 1],
    [0.35, 0.82],
    [0.7, 0.3],
    [1, 0],
  ]) {
    shade.addColorStop(at, `rgba(255,255,255,${alpha})`);
  }
  brush.fillStyle = shade;
  brush.fillRect(0, 0, size, size);
  glow = textureOf({ path: '', texture: sourceOf(canvas), width: size, height: size, entry: null });
  return glow as Texture;
}
