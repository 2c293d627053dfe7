/*
 * Runs the lamps and the spreading of a material on a test stage, and judges them by what is left
 * on the light map's spots and on the sprites. Before each test a fresh world gets a camera whose
 * node is never moved, so a lamp's x also serves as its distance. A change of clock or material
 * shows only after the stage has run.
 */
import { beforeEach, expect, it } from 'vitest';
import { Camera, SceneNode, Sprite, tintMaterial } from '../../engine';
import { GameController } from '../component/GameController';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { openTestWorld, type TestWorld } from '../test/openTestWorld';
import { ZB2DLight } from './ZB2DLight';
import { ZB2DLightMatGenerate } from './ZB2DLightMatGenerate';
import { ZBPointLight } from './ZBPointLight';

let world: TestWorld;

function lamp(x: number): ZBPointLight {
  const node = new SceneNode(`lamp ${x}`);
  node.setPosition(x, 0);
  world.node.addChild(node);
  return node.addComponent(ZBPointLight, { kl: 0.01, identity: 0.8 });
}

beforeEach(() => {
  world = openTestWorld();
  const eye = new SceneNode('eye');
  world.stage.canvas.addChild(eye);
  // Lamps are ranked by their distance from the camera's node, with precedence up to 500 outside
  // visibleRect: in x that ends at 288 + 500 = 788, so 900 lies beyond it.
  Object.assign(GameController.ins as object, {
    camera: eye.addComponent(Camera, { target: world.node }),
    visibleRect: { x: -288, y: -512, width: 576, height: 1024 },
  });
});

it('gives the light to the ten lamps that matter most, and only at night', () => {
  mgrGameTimer.setDayAndTime(1, 21 * 3600);
  const { lightMap } = world.node.addComponent(ZB2DLight);
  // the nearest is switched off; the last is beyond the ten
  const lamps = [0, 30, 60, 90, 120, 150, 180, 210, 240, 270, 300, 900].map(lamp);
  // A lamp that is off must not use up one of the ten places, or 300, the eleventh, would stay
  // dark.
  lamps[0].node.active = false;
  // A fading lamp loses a tenth of its strength per update and only comes near 0, hence the
  // threshold.
  const shining = () => lightMap.spots.filter(({ strength }) => strength > 0.01).map(({ follow }) => follow?.x);
  world.stage.run(1);
  expect(shining()).toEqual([30, 60, 90, 120, 150, 180, 210, 240, 270, 300]);
  // With kc = 1 and kl = 0.01 a third of the light is left at (3 - 1) / 0.01 = 200.
  expect(lightMap.spots[0]).toMatchObject({ radius: 200 });
  expect(lightMap.spots[0].strength).toBeCloseTo(0.8, 2);
  mgrGameTimer.setDayAndTime(1, 12 * 3600);
  world.stage.run(1);
  expect(shining()).toEqual([]);
});

it('spreads a material once, over all that is shown below', () => {
  const [top, child, inner, hidden] = ['top', 'child', 'inner', 'hidden'].map((name) => {
    const node = new SceneNode(name);
    node.addComponent(Sprite);
    return node;
  });
  world.stage.canvas.addChild(top);
  top.addChild(child);
  top.addChild(hidden);
  child.addChild(inner);
  hidden.active = false;
  const spreading = top.addComponent(ZB2DLightMatGenerate);
  // No material is set yet: these updates must not count as the one spreading, or red would come
  // too late.
  world.stage.run(0.1);
  const red = tintMaterial(0xff0000);
  spreading.mat = red;
  world.stage.run(0.1);
  spreading.mat = tintMaterial(0);
  world.stage.run(0.1);
  const materials = [top, child, inner, hidden].map((node) => node.getComponent(Sprite)?.material);
  // The top keeps null because spreading begins with its children, and the hidden child is passed
  // over; black came second and reaches nobody.
  expect(materials).toEqual([null, red, red, null]);
});
