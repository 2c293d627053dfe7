/*
 * Drives `Clearing` and PixiJS's own collector on a faked clock, with one call of `sceneDrawn` per
 * played second. `held` mirrors what is still in memory: a name enters when its picture is drawn
 * and leaves with the `unload` event. The city is drawn throughout, while the bag goes unseen for
 * measured stretches.
 */
import type { WebGLRenderer } from 'pixi.js';
import { afterEach, expect, test, vi } from 'vitest';
import { Clearing } from './Clearing';

// PixiJS looks at the browser's name while it loads
vi.hoisted(() => {
  vi.stubGlobal('navigator', { userAgent: '' });
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('what nobody has seen for three minutes is given up, time away not counted', async () => {
  const { GCSystem, TextureSource } = await import('pixi.js');
  let now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => now);
  const gc = new GCSystem({} as WebGLRenderer);
  const clearing = new Clearing({ gc, runners: { postrender: { remove() {} } } } as unknown as WebGLRenderer);

  const held = new Set<string>();
  const [city, bag] = ['city', 'bag'].map((name) => {
    const picture = new TextureSource({ width: 1, height: 1, autoGarbageCollect: true });
    picture.on('unload', () => held.delete(name));
    return { name, picture };
  });
  /** one frame a second */
  const play = (seconds: number, ...seen: (typeof city)[]) => {
    for (let i = 0; i < seconds; i++) {
      now += 1000;
      gc.now = now;
      for (const { name, picture } of seen) {
        gc.addResource(picture, 'resource');
        held.add(name);
      }
      clearing.sceneDrawn();
    }
  };

  play(1, city, bag);
  play(100, city);
  now += 3_600_000;
  play(70, city);
  // the bag went unseen for 100 + 70 = 170 seconds of play, still under 180; the next 40 take it
  // over
  expect([...held]).toEqual(['city', 'bag']);
  play(40, city);
  expect([...held]).toEqual(['city']);
  // and that hour doesn't lengthen what comes later
  play(200, city, bag);
  // 180 seconds and up to 30 more until the next look: 215 are enough
  play(215, city);
  expect([...held]).toEqual(['city']);
  // however often they leave
  play(1, city, bag);
  // three times 50 and then 25 make 175 seconds of play; the allowances for all three absences
  // must add up
  for (const absence of [3_600_000, 1_800_000, 3_600_000]) {
    play(50, city);
    now += absence;
  }
  play(25, city);
  expect([...held]).toEqual(['city', 'bag']);
  play(40, city);
  expect([...held]).toEqual(['city']);
});
