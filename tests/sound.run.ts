/*
 * Runs the sounds scene in a browser page and checks which sounds start, and when. The first test
 * wraps the prototype's start through the before script, so the page itself keeps a list of
 * started buffers that the test reads back. The second makes the AudioContext constructor throw
 * and counts console warnings instead. Both share one server, and each opens and closes a page of
 * its own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { AudioSource } from '../src/engine';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

type Sounds = Record<'effect' | 'music' | 'recording' | 'broken', AudioSource>;

let server: Served;
beforeAll(async () => {
  server = await serveSources();
});
afterAll(() => server?.close());

/** remembers every sound that really started */
const listen = `
  globalThis.started = [];
  const start = AudioBufferSourceNode.prototype.start;
  AudioBufferSourceNode.prototype.start = function () {
    const data = this.buffer.getChannelData(0);
    started.push({ loop: this.loop, peak: Math.max(...data.slice(0, 20000)), seconds: this.buffer.duration });
    return start.call(this);
  };`;

test('music waits for the first touch, effects and recordings play, a broken one only costs a line', async () => {
  const game = await Game.open({ url: `${server.url}preview.html?scene=sounds`, before: listen, allowed: [/broken/] });
  const { page } = game;
  const started = () => page.evaluate(() => (globalThis as any).started as { loop: boolean; peak: number }[]);
  await page.waitForSelector('body[data-ready=yes]');
  expect(await started()).toEqual([]);
  await game.tap(200, 200);
  await page.waitForFunction(() => (globalThis as any).started.length === 1);
  expect(await started()).toMatchObject([{ loop: true, seconds: 1 }]);
  await page.evaluate(() => {
    const { effect, recording, broken } = (globalThis as unknown as { sounds: Sounds }).sounds;
    for (const source of [effect, recording, broken]) source.play();
  });
  // The music already counts as one, so effect and recording make three; the broken source must
  // add nothing.
  await page.waitForFunction(() => (globalThis as any).started.length === 3);
  // A buffer of silence would start just as well, so the peak of its first samples has to show
  // real sound.
  for (const { peak } of await started()) expect(peak).toBeGreaterThan(0.1);
  await page.waitForFunction(() => {
    const { effect, recording, broken, music } = (globalThis as unknown as { sounds: Sounds }).sounds;
    return music.playing && !effect.playing && !recording.playing && !broken.playing;
  });
  await game.close();
});

test('without a sound device the game goes on after one line', async () => {
  const game = await Game.open({
    url: `${server.url}preview.html?scene=sounds`,
    before: 'globalThis.AudioContext = class { constructor() { throw new Error("no device"); } };',
  });
  const warnings: string[] = [];
  // Listening has to begin before the first tap, or the one warning could be missed.
  game.page.on('console', (message) => message.type() === 'warning' && warnings.push(message.text()));
  await game.page.waitForSelector('body[data-ready=yes]');
  const told = () => warnings.filter((line) => line.includes('no sound')).length;
  await game.tap(200, 200);
  await expect.poll(told).toBe(1);
  await game.tap(200, 200);
  // lines of the console come in order
  await game.page.evaluate(() => console.warn('the end'));
  await expect.poll(() => warnings).toContain('the end');
  // Once the end marker has arrived, a warning from the second tap would have arrived too, so the
  // count is final.
  expect(told()).toBe(1);
  await game.close();
});
