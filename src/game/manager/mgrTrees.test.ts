/*
 * Shakes trees, looks for mushrooms and combines items in a game with five trees, where `luck`
 * replaces the random numbers so that each result can be worked out. Trees 1 to 4 can only give
 * drop 1 and tree 5 only drop 2, which has a daily limit and a maximum. The state under test lives
 * in `mgrTrees`, the bag and the garbage on the ground, and each test starts it afresh.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { host } from '../../engine';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame } from '../test/startTestGame';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGarbage } from './mgrGarbage';
import { mgrRecord } from './mgrRecord';
import { mgrTrees } from './mgrTrees';

const drop = (id: number, more: object = {}) => ({ [id]: { id, item: [id, 1], type: 1, words: [], ...more } });
const item = (id: number) => ({ [id]: { id, name: `item${id}`, defaultAmount: 0 } });
const tables = {
  item_template_db: { ...item(1), ...item(2), ...item(5019), ...item(5020), ...item(5021), ...item(7), ...item(8) },
  tree_base_config_db_db: { 1: { id: 1, mushroomNum: [2, 2], dailyDropCount: 3, baseRatio: 0.2, addRatio: 0.2 } },
  tree_db: Object.fromEntries([1, 2, 3, 4, 5].map((id) => [id, { id, dropItems: id === 5 ? [[2, 1]] : [[1, 1]] }])),
  tree_drop_db: { ...drop(1), ...drop(2, { maxAmount: 3, dailyLimitCount: 2 }) },
  tree_make_item_db: {
    7: { id: 7, partItems: [[1, 2], [2, 1]], beMakeUnit: '个', unit: '件' }, // biome-ignore format: as in the tables
    8: { id: 8, partItems: [[1, 1]], beMakeUnit: '个', unit: '件' },
  },
};

let luck = 0;
beforeEach(() => {
  startTestGame(tables);
  // The arrow reads `luck` at each call, so a test can set it after the game has started.
  vi.spyOn(host, 'random').mockImplementation(() => luck);
});
afterEach(() => void vi.restoreAllMocks());

test('the chance grows with every empty shake and falls back after a drop, until the tree is empty', () => {
  luck = 0.99;
  const shakes = Array.from({ length: 15 }, () => mgrTrees.tryShake(1));
  // The chance goes 0.2, 0.4, 0.6, 0.8, 1, and 0.99 is below only the last; three drops a day take
  // 15 shakes.
  expect(shakes).toEqual([0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1]);
  expect([mgrTrees.isTreeCouldShake(1), mgrTrees.tryShake(1), mgrTrees.isTreeCouldShake(2)]).toEqual([
    false,
    undefined,
    true,
  ]);
  // The round trip through JSON leaves plain data, as after a real load; the tree must come back
  // empty, not fresh.
  mgrRecord.record = JSON.parse(JSON.stringify(mgrRecord.record));
  mgrGameTimer.sdkCoverLocalStorage();
  expect(mgrTrees.isTreeCouldShake(1)).toBe(false);
  mgrGameTimer.tryOpenNewDay();
  expect(mgrTrees.isTreeCouldShake(1)).toBe(true);
});

test('nothing falls that is limited for today or that the player has enough of', () => {
  luck = 0;
  mgrBag.addItemAmount(2, 2, '');
  expect(mgrTrees.isItemCanDrop(2)).toBe(true);
  // Two in the bag and one on the ground make the maximum of 3.
  mgrGarbage.addGarbage(0, 0, 2, 1);
  expect([mgrTrees.isItemCanDrop(2), mgrTrees.tryShake(5)]).toEqual([false, 0]);
  mgrBag.addItemAmount(2, -2, '');
  // With only the one on the ground left there is room again, until two drops reach the daily
  // limit of 2.
  expect([mgrTrees.tryShake(5), mgrTrees.tryShake(5), mgrTrees.isItemCanDrop(2)]).toEqual([2, 2, false]);
});

test('as many mushrooms as the morning decides, each once', () => {
  luck = 0.5;
  // The second round finds the marks already used up, so it adds nothing.
  for (let round = 0; round < 2; round++) {
    for (let id = 1; id <= 5; id++) mgrTrees.tryGenerateMushroom(id, { x: id, y: 0 });
  }
  expect(mgrGarbage.getGarbageAmount()).toBe(2);
  mgrGameTimer.tryOpenNewDay();
  expect(mgrGarbage.getGarbageAmount()).toBe(0);
});

test('parts become one whole thing; what another recipe has used up is not taken twice', () => {
  const offers: (() => void)[] = [];
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  const prompt = vi.spyOn(mgrTip, 'alertPrompt').mockImplementation((...args) => {
    offers.push(args[3] as () => void);
    return undefined as never;
  });
  // One item 2 completes no recipe; the two item 1 that follow complete both 7 and 8.
  mgrBag.addItemAmount(2, 1, '');
  mgrBag.addItemAmount(1, 2, '');
  expect(prompt.mock.calls[0][1]).toBe('您的背包中有2个item1,1个item2,已自动合成1件item7');
  const count = offers.length;
  expect(count).toBe(2);
  // Recipe 7 takes both item 1, so accepting 8 afterwards makes nothing.
  for (const accept of offers.slice()) accept();
  expect([1, 2, 7, 8].map((id) => mgrBag.getItemAmount(id))).toEqual([0, 0, 1, 0]);
  // Taking parts out changes the bag too, but must not lead to new offers.
  expect(offers).toHaveLength(count);
});
