/*
 * Runs one set of questions three times inside a separate JavaScript world: with its own
 * functions, after these were deleted, and with the replacements put in. The first and the last
 * answers must match as printed text; the middle run must fail.
 */
import { inspect } from 'node:util';
import { createContext, runInContext } from 'node:vm';
import { expect, test } from 'vitest';
import { addMissing } from './olderBrowsers';

/** everything that the game may ask, and some that it should not */
function answers(): unknown[] {
  const lists = [[3, 4, 5, 4], [], new Float32Array([0.5, 2, 4]), ['a', undefined]] as unknown as unknown[][];
  const places = [0, 1, -1, -4, 9, -9, 1.7, -1.2, Number.NaN, Number.POSITIVE_INFINITY, '1', undefined] as number[];
  // its own key holds undefined and it has no prototype: only a look at the key itself answers
  // rightly
  const bare = Object.assign(Object.create(null), { a: undefined });
  return [
    ...[...lists, 'ab河', ''].flatMap((list) => places.map((place) => list.at(place))),
    ...lists.flatMap((list) => [
      list.findLast((value) => Number(value) > 3),
      list.findLastIndex((value) => Number(value) > 3),
      list.findLastIndex((_value, index, whole) => whole === list && index < 2),
      list.findLastIndex(() => false),
    ]),
    ...[{ a: 1 }, Object.create({ a: 1 }), bare, 'a', [7]].flatMap((thing) =>
      ['a', 0, 'length', 'toString'].map((key) => Object.hasOwn(thing, key)),
    ),
    Object.keys(Object.getPrototypeOf([])),
  ];
}

const TAKEN = `
  const numbers = Object.getPrototypeOf(Uint8Array.prototype);
  for (const list of [Array.prototype, numbers]) for (const name of ['at', 'findLast', 'findLastIndex']) delete list[name];
  delete String.prototype.at;
  delete Object.hasOwn;
`;

test('a browser that lacks functions gets the same answers from ours', async () => {
  // starts empty, so that the `timeout` called below is the one that `addMissing` puts in
  const signals = {} as typeof AbortSignal;
  const world = createContext({ AbortSignal: signals });
  // the function goes in as source text, so that its lists get that world's prototypes; without
  // the null the printout would stop after 100 entries
  const ask = () => inspect(runInContext(`(${answers})()`, world), { maxArrayLength: null });
  const own = ask();
  runInContext(TAKEN, world);
  expect(ask).toThrow('not a function');
  addMissing(runInContext('globalThis', world));
  expect(ask()).toBe(own);

  const signal = signals.timeout(5);
  expect(signal.aborted).toBe(false);
  await new Promise((resolve) => signal.addEventListener('abort', resolve));
});
