/*
 * Plays whole lives without a screen and asks the Chronicle that they share what happened in them.
 * The first test leaves ten days a life to chance, the second follows the game's suggestions for
 * seventy. In both, loadWorld has to be awaited before a life is made, and faults are compared
 * with an empty list so that a failure prints them.
 */
import { expect, test } from 'vitest';
import { THE_END } from '../../content/quests/thoughts';
import { mgrWinnings } from '../../src/game/manager/mgrWinnings';
import { CaringLife } from './CaringLife';
import { Chronicle, Life, loadWorld } from './Life';

const DAYS = 70;

test('lives played by chance: no day without an end, no task lost or rewarded twice', async () => {
  await loadWorld();
  const chronicle = new Chronicle();
  const unfinished: unknown[] = [];
  for (const seed of [1, 2, 3, 4, 5, 6]) {
    new Life(seed, chronicle).live(10);
    unfinished.push(mgrWinnings.getBoard());
  }
  expect(chronicle.faults).toEqual([]);
  expect(unfinished.filter(Boolean)).toEqual([]);
  // six lives of ten days: a day that never came to its night would be missing here
  expect(chronicle.nights).toBeGreaterThanOrEqual(60);
  expect(chronicle.reloads).toBeGreaterThan(5);
  expect(chronicle.cutShort).toBeGreaterThan(10);
  expect(chronicle.restarts).toBeGreaterThan(0);
  // the first days lead everybody through the first tasks
  for (const step of [101, 102]) expect([...chronicle.rewarded.keys()]).toContain(step);
});

test('who does what the game suggests falls in love, sees the ferry leave and eats noodles with the creditor', async () => {
  await loadWorld();
  const chronicle = new Chronicle();
  // chance may keep one of them busy until the ferry has gone
  const seeds = [2, 3, 4];
  for (const seed of seeds) new CaringLife(seed, chronicle).live(DAYS);
  expect(chronicle.faults).toEqual([]);
  expect([...chronicle.lovers.values()].filter((day) => day < 40)).toHaveLength(seeds.length);
  // One life that got there is enough, as the three share the chronicle; the filter leaves the
  // missing steps to be printed.
  expect([2733, 1524].filter((lastStep) => !chronicle.rewarded.has(lastStep))).toEqual([]);
  // and the days after the last words go on
  expect(Math.min(...(chronicle.thoughts.get(THE_END)?.values() ?? [DAYS]))).toBeLessThan(DAYS - 3);
});
