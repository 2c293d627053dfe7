/*
 * Types into a text box of the game in a browser page, where a touch on the box brings up an input
 * element at its place. The page keeps a list of what the game heard, and the tests compare it,
 * order included.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

let server: Served;

beforeAll(async () => {
  server = await serveSources();
});
afterAll(() => server?.close());

test('typing goes into the touched box, not to the game', async () => {
  const game = await Game.open({ url: `${server.url}preview.html?scene=typing` });
  const { page } = game;
  await page.waitForSelector('body[data-ready=yes]');
  await game.tapNode('name');
  const field = page.locator('input.entry');
  await field.waitFor();
  const box = await field.boundingBox();
  expect([box?.x, box?.y, box?.width, box?.height].map((value) => Math.round(value ?? 0))).toEqual([138, 482, 300, 60]);
  await page.keyboard.type('ab');
  // The box keeps four characters: ab and 小河 fit, 边 is dropped, as the list below shows.
  await page.keyboard.insertText('小河边');
  await page.keyboard.press('Enter');
  await field.waitFor({ state: 'detached' });
  // The field is gone by now, so this key has to reach the game.
  await page.keyboard.press('x');
  const heard = await page.evaluate(() => (globalThis as unknown as { heard: string[] }).heard);
  expect(heard).toEqual([
    'editbegan ',
    'textchanged a',
    'textchanged ab',
    'textchanged ab小河',
    'editreturn ab小河',
    'editended ab小河',
    'key x',
  ]);
  await game.close();
});

test('the field goes with its box when the window changes, and away when the game is touched', async () => {
  const game = await Game.open({ url: `${server.url}preview.html?scene=typing&size=window` });
  const { page } = game;
  await page.waitForSelector('body[data-ready=yes]');
  await game.tapNode('name');
  const field = page.locator('input.entry');
  await field.waitFor();
  await page.setViewportSize({ width: 288, height: 512 });
  // At this window size the field's left edge lies at half the 138 of the first test.
  await expect.poll(async () => Math.round((await field.boundingBox())?.x ?? 0)).toBe(69);
  await game.tap(20, 20);
  await field.waitFor({ state: 'detached' });
  // Leaving by a touch ends the edit without an editreturn.
  expect(await page.evaluate(() => (globalThis as any).heard)).toEqual(['editbegan ', 'editended ']);
  await game.close();
});
