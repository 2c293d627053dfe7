import { expect, test } from 'vitest';
import river from '../clips/river.clips';
import { GANGWAY, MAP, PIERS } from './plan';

/** room for a pier, for who fishes there, and for the ferry in its berth */
const PIER_ROOM = 100;
const BERTH = [GANGWAY - 100, GANGWAY + 200];

test.each(['sailboat', 'motorboat', 'ducks'] as const)('the %s keeps clear of piers and of the ferry', (name) => {
  const way = river[`game/city/${name}`].nodes[''].y?.map(([, y]) => MAP.top - Number(y)) ?? [];
  const [from, to] = [Math.min(...way), Math.max(...way)];
  expect(to - from).toBeGreaterThan(100);
  const taken = [...PIERS.map(({ y }) => [y - PIER_ROOM, y + PIER_ROOM]), BERTH];
  for (const [top, bottom] of taken) expect(to < top || from > bottom).toBe(true);
});
