/*
 * Gets two times for one list from the scene bench-list and limits only the later one, to 16 ms.
 */
import type { Bench } from './bench';
import { openScene } from './page';

const bench: Bench = async ({ sources }) => {
  const { first, later } = await openScene<{ first: number; later: number }>(sources, 'bench-list');
  // The first showing carries one-time work, so it is told without a limit.
  return [
    { name: 'a list of 100 labels and 100 pictures appears', value: later, unit: 'ms', limit: 16 },
    { name: '… the very first time, with characters still to draw', value: first, unit: 'ms' },
  ];
};

export default bench;
