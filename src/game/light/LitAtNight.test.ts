/*
 * Checks how LitAtNight fades a node and its glows with the hour, on a test stage whose time moves
 * only through run. The tests set the shared hour, let some seconds pass and then compare the
 * node's opacity with the spots in the light map. They cover the plain switch at fixed hours, the
 * slow dusk, and the choice of light map.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { LightMap, SceneNode } from '../../engine';
import { TestStage } from '../../engine/test/TestStage';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { LitAtNight } from './LitAtNight';
import { ZB2DLight } from './ZB2DLight';

let hour = 12;
// Reads the variable at each call, so assigning hour is enough to turn the clock.
vi.spyOn(mgrGameTimer, 'getHour').mockImplementation(() => hour);

describe('lit windows', () => {
  let stage: TestStage;
  beforeEach(() => {
    stage = new TestStage();
    hour = 12;
  });

  it('come on at dusk with their glow, and leave no light behind when the house goes out of view', () => {
    const world = new SceneNode('world');
    const light = world.addComponent(LightMap);
    ZB2DLight.ins = { lightMap: light } as ZB2DLight;
    const house = new SceneNode('house');
    const windows = new SceneNode('lit');
    windows.addComponent(LitAtNight, { glows: [{ x: 10, y: 40, radius: 60, strength: 0.8 }] });
    house.addChild(windows);
    world.addChild(house);
    stage.root.addChild(world);
    stage.run(1);
    expect([windows.opacity, light.spots.length]).toEqual([0, 0]);
    hour = 19;
    stage.run(0.25);
    // A full fade takes half a second, so a quarter brings about 127 of 255. The wide bounds allow
    // for how the time is cut into frames.
    expect(windows.opacity).toBeGreaterThan(50);
    expect(windows.opacity).toBeLessThan(200);
    stage.run(1);
    expect(windows.opacity).toBe(255);
    expect(light.spots[0].strength).toBeCloseTo(0.8);
    house.removeFromParent();
    expect(light.spots).toHaveLength(0);
    // No time passes before the check: onEnable sets the brightness for the hour at once and adds
    // the spot again.
    world.addChild(house);
    expect(light.spots).toHaveLength(1);
    hour = 6;
    stage.run(1);
    expect([windows.opacity, light.spots.length]).toEqual([0, 0]);
  });

  it('let the night come as slowly as it gets dark outside', () => {
    const view = new SceneNode('view');
    view.addComponent(LitAtNight, { startHour: 17.5, endHour: 6.5, dusk: 2 });
    stage.root.addChild(view);
    // At 18.5 one of the two dusk hours has gone, giving 0.5; at 20 the 1.25 is capped at 1.
    // Towards morning 5.5 is one hour before the end, again 0.5.
    const seen = [17, 18.5, 20, 3, 5.5, 7].map((now) => {
      hour = now;
      stage.run(1);
      return Math.round((view.opacity / 255) * 10) / 10;
    });
    expect(seen).toEqual([0, 0.5, 1, 1, 0.5, 0]);
    // whoever wakes up has slept through the rest of the night
    hour = 21.8;
    stage.run(1);
    hour = 6.67;
    // The hour has dropped from 21.8 to 6.67, which counts as a new day and skips the fade. Fading
    // would take only 8.5 of 255 off in this one frame.
    stage.run(1 / 60);
    expect(view.opacity).toBe(0);
  });

  it('shine on the screen that shows them, until somebody puts them out', () => {
    hour = 22;
    const city = new SceneNode('world').addComponent(LightMap);
    ZB2DLight.ins = { lightMap: city } as ZB2DLight;
    const room = new SceneNode('room');
    const light = room.addComponent(LightMap);
    const lamp = new SceneNode('lamp');
    const burning = lamp.addComponent(LitAtNight, { glows: [{ radius: 60 }] });
    room.addChild(lamp);
    stage.root.addChild(room);
    stage.run(1);
    // The lamp takes the nearest light map above it, the room's, so the city's gets nothing.
    expect([light.spots.length, city.spots.length]).toEqual([1, 0]);
    burning.on = false;
    stage.run(1);
    expect([light.spots.length, lamp.opacity]).toEqual([0, 0]);
  });
});
