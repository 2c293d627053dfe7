/*
 * Runs the drop tables against a small test game whose four drops each show one rule: free
 * repetition, once per entry, only what the bag lacks, and a probability of 0. The first test also
 * puts the record through JSON and loads it again, so that what a drop remembers has to survive as
 * plain data.
 */
import { expect, test } from 'vitest';
import { startTestGame } from '../test/startTestGame';
import { mgrBag } from './mgrBag';
import { mgrDrop } from './mgrDrop';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';

const entry = (id: number, dropId: number, noneRepeatMode: string, dropAmount: number, more: object) => ({
  [id]: { id, dropId, condition: '', dropProbability: 100, noneRepeatMode, dropAmount, ...more },
});
/**
 * Drop 2 writes its first item as strings on purpose, since ids and weights have to come out as
 * numbers. Item 5 starts with an amount of 1, which is what blocks it in drop 3.
 */
const tables = {
  item_template_db: { 5: { id: 5, defaultAmount: 1 }, 6: { id: 6, defaultAmount: 0 } },
  drop_db: {
    ...entry(1, 1, 'N', 3, { dropItem0: [5, 2, 4, 5, ''], dropItem1: [] }),
    ...entry(2, 2, 'L', 3, { dropItem0: ['5', '1', '1', '1', ''], dropItem1: [6, 1, 1, 2, ''] }),
    ...entry(3, 3, 'G', 3, { dropItem0: [5, 1, 1, 1, ''], dropItem1: [6, 1, 1, 2, 'day>5'] }),
    ...entry(4, 4, 'N', 1, { dropProbability: 0, dropItem0: [5, 1, 1, 1, ''] }),
  },
};
const ids = (dropId: number) => mgrDrop.drop(dropId).map(({ itemId }) => itemId);

test('drops follow their rules of repetition, also after a reload', () => {
  startTestGame(tables);
  expect(ids(1)).toEqual([5, 5, 5]);
  for (const { amount } of mgrDrop.drop(1)) expect([2, 3, 4]).toContain(amount);
  // Three draws are allowed but only two items exist, so the entry runs dry after the second.
  expect(ids(2).sort()).toEqual([5, 6]);
  expect([ids(2), mgrDrop.isCanDrop(2)]).toEqual([[], false]);
  mgrRecord.record = JSON.parse(JSON.stringify(mgrRecord.record));
  mgrGameTimer.sdkCoverLocalStorage();
  expect(ids(2)).toEqual([]);
  expect([ids(4), ids(99), mgrDrop.isCanDrop(99)]).toEqual([[], [], false]);
});

test('what the bag holds is not dropped again until it is spent', () => {
  startTestGame(tables);
  expect(ids(3)).toEqual([]);
  mgrBag.addItemAmount(5, -1, '');
  expect(ids(3)).toEqual([5]);
  expect(mgrDrop.getDropAllItems(3)).toEqual([
    { itemId: 5, bUnlock: true },
    { itemId: 6, bUnlock: false },
  ]);
  // Weights 1 and 2 of 3 give 0.33333 and 0.66667, each rounded up; the unmet condition of item 6
  // changes nothing here.
  expect(mgrDrop.getDropItemRatios(3)).toEqual([
    { itemId: 5, ratio: 0.3334 },
    { itemId: 6, ratio: 0.6667 },
  ]);
});
