import { expect, test } from 'vitest';
import { city } from '../rig/city';
import { ObedientLife } from './ObedientLife';

test('on the first morning everything that the screen suggests leads to something', async () => {
  const game = await city({ newcomer: true, frame: 0.1 });
  const told: string[] = [];
  const life = await ObedientLife.begin(game, (line) => told.push(line));
  await life.live(1, 9);
  expect(life.complaints).toEqual([]);
  // a friend, some litter, a buyer for it, a rod and work
  expect(told.length).toBeGreaterThan(6);
});
