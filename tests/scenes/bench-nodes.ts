/** 5,000 nodes that all change in every frame, beside the same scene in bare PixiJS, frame by frame in turn. */
import { Container, Sprite as PixiSprite, Texture, WebGLRenderer } from 'pixi.js';
import { assets, type Frame, SceneNode, Sprite, Stage } from '../../src/engine';
import { Renderer } from '../../src/engine/render/Renderer';
import { frameOf, sourceOf, textureOf } from '../../src/engine/render/textures';
import { median, nextFrame, report } from './timing';

/**
 * Each group is a node itself and holds nine more, so 500 * (1 + 9) makes the 5,000.
 */
const GROUPS = 500;
const EACH = 9;
const ROUNDS = 240;

function canvasOf(size: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = size;
  return canvas;
}

/**
 * Registers the dot under the name that the sprites in ours() ask for, so it has to run before
 * that scene is built. The returned frame gives bare() the same canvas.
 */
function picture(): Frame {
  const canvas = canvasOf(16);
  const brush = canvas.getContext('2d') as CanvasRenderingContext2D;
  brush.fillStyle = '#e8604c';
  brush.fillRect(0, 0, 16, 16);
  const frame = frameOf('bench/dot', sourceOf(canvas));
  assets.put('bench/dot', 'frame', frame);
  return frame;
}

async function ours(): Promise<{ draw(moving: boolean, time: number): void }> {
  const stage = new Stage(576, 1024);
  const renderer = await Renderer.create(stage, canvasOf(16), 0);
  renderer.resize(0.05, 1);
  const nodes: SceneNode[] = [];
  for (let i = 0; i < GROUPS; i++) {
    const group = new SceneNode();
    nodes.push(group);
    for (let k = 0; k < EACH; k++) {
      const node = new SceneNode();
      node.setSize(16, 16);
      node.addComponent(Sprite, { frame: 'bench/dot' });
      group.addChild(node);
      nodes.push(node);
    }
    stage.canvas.addChild(group);
  }
  return {
    draw(moving, time) {
      if (moving) {
        // Both scenes list a group first and then its nine children, and use the same formulas, so
        // node i gets the same place in each. For i = 100 and time = 5, x is 705 % 500 = 205 and y
        // is 1305 % 900 = 405.
        for (let i = 0; i < nodes.length; i++) {
          const node = nodes[i];
          node.x = (i * 7 + time) % 500;
          node.y = (i * 13 + time) % 900;
          node.angle = time + i;
        }
      }
      stage.frame(1 / 60);
      renderer.draw();
    },
  };
}

async function bare(frame: Frame): Promise<{ draw(moving: boolean, time: number): void }> {
  const renderer = new WebGLRenderer();
  // Matches the 0.05 of the other scene: 576 * 0.05 is about 29 and 1024 * 0.05 about 51. The
  // canvas is tiny, so filling pixels hardly weighs on the times.
  await renderer.init({ canvas: canvasOf(16), width: 29, height: 51 });
  const root = new Container();
  root.scale.set(0.05);
  // its own texture: one source can't live in two contexts
  const texture = new Texture({ source: sourceOf((textureOf(frame) as Texture).source.resource) });
  const nodes: Container[] = [];
  for (let i = 0; i < GROUPS; i++) {
    const group = new Container();
    nodes.push(group);
    for (let k = 0; k < EACH; k++) {
      const sprite = new PixiSprite(texture);
      // PixiJS puts a sprite's anchor at its top left corner by default; this makes it turn about
      // its middle.
      sprite.anchor.set(0.5);
      group.addChild(sprite);
      nodes.push(sprite);
    }
    root.addChild(group);
  }
  return {
    draw(moving, time) {
      if (moving) {
        for (let i = 0; i < nodes.length; i++) {
          const node = nodes[i];
          node.x = (i * 7 + time) % 500;
          node.y = (i * 13 + time) % 900;
          node.angle = time + i;
        }
      }
      renderer.render(root);
    },
  };
}

export const engineOnly = true;

export default async function benchNodes(page: Stage): Promise<void> {
  // Keeps the page's own stage from running frames of its own between the measured ones.
  page.paused = true;
  const frame = picture();
  const scenes = [await ours(), await bare(frame)];
  // In each pair the first list belongs to ours() and the second to bare(), in the order of
  // scenes.
  const times: Record<'moving' | 'still', [number[], number[]]> = { moving: [[], []], still: [[], []] };
  // Moving has to come first: the still rounds then draw the nodes where the last moving round
  // left them.
  for (const state of ['moving', 'still'] as const) {
    for (let round = 0; round < ROUNDS; round++) {
      await nextFrame();
      // whoever goes first pays for cold caches: take turns
      for (const which of round % 2 ? [0, 1] : [1, 0]) {
        const before = performance.now();
        scenes[which].draw(state === 'moving', round);
        // Rounds 0 to 60 only warm things up, which leaves 179 samples for each scene and state.
        if (round > 60) times[state][which].push(performance.now() - before);
      }
    }
  }
  report({
    moving: times.moving.map(median),
    still: times.still.map(median),
  });
}
