import { expect, test } from 'vitest';
import { Game } from './rig/Game';
import { serveSources } from './rig/servers';

test('typing goes into the touched box, not to the game', async () => {
  const server = await serveSources();
  const game = await Game.open({ url: `${server.url}preview.html?scene=typing` });
  const { page } = game;
  await page.waitForSelector('body[data-ready=yes]');
  await game.tapNode('name');
  const field = page.locator('input.entry');
  await field.waitFor();
  const box = await field.boundingBox();
  expect([box?.x, box?.y, box?.width, box?.height].map((value) => Math.round(value ?? 0))).toEqual([138, 482, 300, 60]);
  await page.keyboard.type('ab');
  await page.keyboard.insertText('小河边');
  await page.keyboard.press('Enter');
  await field.waitFor({ state: 'detached' });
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
  await server.close();
});
