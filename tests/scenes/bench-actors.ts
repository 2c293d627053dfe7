/** 300 figures of ten parts walk about a city of 4,096 pixels; the camera walks along. By day, then by night. */
import { Camera, LightMap, SceneNode, Skeleton, type SkeletonData, Sprite, type Stage } from '../../src/engine';
import type { Engine } from '../../src/engine/platform/startEngine';
import { makeAtlas } from './pictures';
import { median, nextFrame, report } from './timing';

const ACTORS = 300;
const SIZE = 4096;
const FRAMES = 300;

/**
 * The ten bones form a chain: part0 hangs on root, part1 on part0 and so on, so moving one moves
 * those after it. Part i swings by 9 + i to either side, and the last key equals the first, so a
 * repeat starts without a jump.
 */
function figure(): SkeletonData {
  const parts = Array.from({ length: 10 }, (_, i) => `part${i}`);
  return {
    width: 60,
    height: 100,
    bones: [{ name: 'root' }, ...parts.map((name, i) => ({ name, parent: i ? `part${i - 1}` : 'root', y: 9 }))],
    slots: parts.map((name) => ({ name, bone: name, attachment: name })),
    skins: {
      default: Object.fromEntries(
        parts.map((name, i) => [name, { [name]: { frame: `actor${i}`, width: 24, height: 24 } }]),
      ),
    },
    animations: {
      walk: {
        duration: 1,
        bones: Object.fromEntries(
          parts.map((name, i) => [
            name,
            {
              angle: [
                [0, -9 - i],
                [0.5, 9 + i],
                [1, -9 - i],
              ],
              y: [
                [0, 0],
                [0.5, 2],
                [1, 0],
              ],
            },
          ]),
        ),
      },
    },
  };
}

export const engineOnly = true;

export default async function benchActors(stage: Stage, { renderer }: Engine): Promise<void> {
  makeAtlas('actor', 10);
  makeAtlas('tile', 4, 256);
  const world = new SceneNode('world');
  for (let i = 0; i < 256; i++) {
    const tile = new SceneNode('tile');
    tile.setSize(256, 256);
    // 16 by 16 tiles of 256 make up the 4,096. Their centres run from -1920 to 1920, so the ground
    // reaches from -2048 to 2048.
    tile.setPosition((i % 16) * 256 - 1920, Math.floor(i / 16) * 256 - 1920);
    tile.z = -10000;
    tile.addComponent(Sprite, { frame: `tile${i % 4}` });
    world.addChild(tile);
  }
  const data = figure();
  const actors: SceneNode[] = [];
  for (let i = 0; i < ACTORS; i++) {
    const actor = new SceneNode('actor');
    const body = new SceneNode('body');
    body.addComponent(Skeleton, { data }).play('walk');
    actor.addChild(body);
    // Fixed factors scatter the figures without chance, so runs stay comparable. For i = 4, x is
    // 5212 % 4096 - 2048 = -932.
    actor.setPosition(((i * 1303) % SIZE) - SIZE / 2, ((i * 2411) % SIZE) - SIZE / 2);
    world.addChild(actor);
    actors.push(actor);
  }
  const eye = new SceneNode('eye');
  world.addChild(eye);
  stage.canvas.addChild(world);
  eye.addComponent(Camera, { target: world });
  const light = world.addComponent(LightMap);
  for (let i = 0; i < 32; i++) light.addSpot({ follow: actors[i], radius: 160 });

  // the page's own loop rests: every frame is measured here
  stage.paused = true;
  // The real method is kept, bound because it is called without its object, and the renderer gets
  // an empty one. Drawing then happens only where it is timed.
  const draw = renderer.draw.bind(renderer);
  renderer.draw = () => {};
  /** a frame with all its drawing, waited for */
  const wholeFrame = async () => {
    const { gl } = renderer.pixi;
    const times: number[] = [];
    for (let i = 0; i < 40; i++) {
      await nextFrame();
      const before = performance.now();
      draw();
      // Reading a pixel back waits until the drawing is finished; without it mostly the handing
      // over of commands would be timed.
      gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
      times.push(performance.now() - before);
    }
    return median(times);
  };
  const play = async () => {
    const script: number[] = [];
    let started = 0;
    for (let frame = 0; frame < FRAMES; frame++) {
      const now = await nextFrame();
      // The first 60 frames are a run-up, left out of the clock here and of the median by
      // slice(60). The rate covers the other 240: in 4 seconds they make 60.
      if (frame === 60) started = now;
      const before = performance.now();
      actors.forEach((actor, i) => {
        actor.setPosition(actor.x + (i % 3) - 1, actor.y + (i % 5) * 0.5 - 1);
        // The smaller y is, the greater z: -2000 gives 18000 and 2000 gives 14000, both far above
        // the -10000 of the tiles.
        actor.z = 16000 - actor.y;
      });
      eye.setPosition(Math.sin(frame / 60) * 900, Math.cos(frame / 80) * 900);
      // The pause is lifted for this one step and is back before the next await, so the page's own
      // loop finds the stage resting.
      stage.paused = false;
      stage.frame(1 / 60);
      stage.paused = true;
      draw();
      script.push(performance.now() - before);
    }
    const seconds = ((await nextFrame()) - started) / 1000;
    return { script: median(script.slice(60)), rate: (FRAMES - 60) / seconds, whole: await wholeFrame() };
  };
  const day = await play();
  // The figures walk on from where the first run left them; the 32 spots were there before, and
  // the tint is what is new.
  light.tint = 0x405080;
  const night = await play();
  report({ day, night });
}
