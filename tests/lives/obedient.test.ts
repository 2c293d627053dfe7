import { expect, test } from 'vitest';
import { city } from '../rig/city';
import { ObedientLife } from './ObedientLife';

test('on the first morning everything that the screen suggests leads to something', async () => {
  const game = await city({ newcomer: true, frame: 0.1 });
  const told: string[] = [];
  const life = await ObedientLife.begin(game, (line) => told.push(line));
  await life.live(1, 12);
  expect(life.complaints).toEqual([]);
  // people, a rod, a shift and a fish
  expect(told.length).toBeGreaterThan(8);
  expect(game.mgrBag.getItemAmount(2)).toBeGreaterThan(100);
});
