/*
 * Lets an ObedientLife play the city as far as the numbers in LIFE tell, from a fresh start or
 * from another life's record, and fails on any complaint.
 */
import { expect, test } from 'vitest';
import { city } from '../rig/city';
import { CaringLife } from './CaringLife';
import { Chronicle, loadWorld } from './Life';
import { ObedientLife } from './ObedientLife';

/** begun by `obedient.ts`, which says how long it is */
const [lastDay, seed, firstDay] = (process.env.LIFE ?? '3 1 1').split(' ').map(Number);

/** somebody else has lived until that morning */
async function livedUntil(day: number): Promise<string | undefined> {
  if (day < 2) return undefined;
  await loadWorld();
  // With '9 2 5' a CaringLife of seed 2 plays four days, and its record opens the city.
  const life = new CaringLife(seed, new Chronicle());
  life.live(day - 1);
  return life.record;
}

test('whoever does what the game says gets there', async () => {
  const record = await livedUntil(firstDay);
  const life = await ObedientLife.begin(await city({ record, seed, newcomer: true, frame: 0.1 }), console.log);
  await life.live(lastDay);
  expect(life.complaints).toEqual([]);
});
