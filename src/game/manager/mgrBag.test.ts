/*
 * Runs the bag against a small item table and checks how lots are loaded, repaired, added, taken,
 * aged, worn and saved. Each test starts a fresh game, because mgrBag keeps its state in static
 * fields that would carry over. Most seed lots through start(), call mgrBag and then compare the
 * lot amounts, the stored record or the messages collected in `changes`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame } from '../test/startTestGame';
import { mgrSdk } from './host/mgrSdk';
import { ITEM_DEDUCTION_TYPE, mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrTask } from './mgrTask';

/**
 * Item 7 is the one with a limit, item 9 the one with a durability. Item 2 is the gold, with 100
 * at the start.
 */
const tables = {
  item_template_db: {
    2: { id: 2, defaultAmount: 100, flag: 1 },
    7: { id: 7, defaultAmount: 0, flag: 3, maxAmount: 5 },
    8: { id: 8, defaultAmount: 0, flag: 5 },
    9: { id: 9, defaultAmount: 0, flag: 3 },
  },
  item_durability_db: { 9: { id: 9, durability: 100 } },
};

/**
 * `more` adds fields such as the day to the current record. It is spread first, so it can't
 * replace the seeded lots.
 */
const start = (lots = {}, more = {}) =>
  startTestGame(tables, { mgrGameTimer: { curRecord: { ...more, mgrBag: { itemData_general: lots } } } });
/**
 * One amount per lot in bag order, base lot first, so the expectations check position as well as
 * quantity.
 */
const amounts = (id: number) => mgrBag.getItems(id).map((lot) => lot.amount);
const stored = () => mgrRecord.getData('mgrGameTimer').curRecord.mgrBag;

/**
 * Taken before beforeEach puts the spy in place, so the mock can pass messages on without calling
 * itself.
 */
const { sendMsg } = MsgHandler;
let changes: object[] = [];

beforeEach(() => {
  vi.restoreAllMocks();
  changes = [];
  vi.spyOn(MsgHandler, 'sendMsg').mockImplementation((name, value) => {
    if (name === 'MSG_ITEM_AMOUNT_CHANGED') changes.push(value as object);
    sendMsg(name, value);
  });
});

test('a new game holds what the table gives; items without a template are gone', () => {
  start({ 55: [{ amount: 3 }] });
  // The lot of item 55 is dropped at load, which is why adding to it below returns false. 0 and
  // NaN are falsy and end at the same check, before a message is sent.
  expect([amounts(2), amounts(8), mgrBag.getItemAmount(55)]).toEqual([[100], [0], 0]);
  expect(mgrBag.addItemAmount(55, 1, '')).toBe(false);
  expect(mgrBag.addItemAmount(2, 0, '')).toBe(false);
  expect(mgrBag.addItemAmount(2, Number.NaN, '')).toBe(false);
  expect(changes).toEqual([]);
});

test('a full item takes no more, and says what it took', () => {
  start({ 7: [{ amount: 4 }] });
  const report = vi.spyOn(mgrTask, 'commitData');
  mgrBag.addItemAmount(7, 3, '');
  mgrBag.addItemAmount(7, 3, '');
  expect(amounts(7)).toEqual([5]);
  // With 4 of 5 held, the first 3 are cut to 1 and the second 3 to 0. The message goes out even
  // for 0.
  expect(changes).toEqual([
    { itemId: 7, amount: 1 },
    { itemId: 7, amount: 0 },
  ]);
  expect(report.mock.calls).toEqual([['MSG_GOT_ITEM', 1, '7']]);
});

test('whoever holds more than fits, since the limit was once higher, keeps it', () => {
  start({ 7: [{ amount: 2 }, { amount: 6, price: 9 }] });
  mgrBag.addItemAmount(7, 1, '');
  // The room left is max(0, 5 - 8) = 0, so the gain is dropped and the surplus stays.
  expect([amounts(7), changes]).toEqual([[2, 6], [{ itemId: 7, amount: 0 }]]);
  // Takes 4 from the newest lot, leaving 2 + 2 = 4. There is then room for 1 of the next 3.
  mgrBag.addItemAmount(7, -4, '');
  mgrBag.addItemAmount(7, 3, '');
  expect(mgrBag.getItemAmount(7)).toBe(5);
  // and so does who has kept it in an old record
  startTestGame(tables, { mgrGameTimer: { curRecord: { mgrBag: { itemData: { 7: 8 } } } } });
  expect(mgrBag.getItemAmount(7)).toBe(8);
});

test.each([
  [[100, 30, 20], 10, [100, 30, 10]],
  [[100, 30, 20], 60, [90]],
  [[100, 30], 30, [100]],
  [[100, 30], 150, [-20]],
])('from %j the newest %i go first', (held, removed, left) => {
  // The differing prices make each lot a kind of its own, so loading doesn't merge them. Taking 60
  // from 100, 30, 20 uses up the 20 and the 30 and takes 10 from the base lot. Taking 150 from
  // 100, 30 drives the base lot to -20.
  start({ 8: held.map((amount, i) => ({ amount, price: i })) });
  mgrBag.addItemAmount(8, -removed, '');
  expect(amounts(8)).toEqual(left);
});

test('other removals: exactly one kind, the cheapest, the oldest', () => {
  const { DIFINITE_PARMA, PRICE_FIRST, QUALITY_GUARANTEE_FIRST } = ITEM_DEDUCTION_TYPE;
  start({
    8: [
      {},
      { amount: 2, price: 9, dateOfManufacture: 1, quatilyGuaranteeDuration: 7 },
      { amount: 3, price: 4, dateOfManufacture: 2, quatilyGuaranteeDuration: 7 },
    ],
  });
  // No lot has price 5, so nothing is taken, yet the message still carries the requested -1.
  mgrBag.addItemAmount(8, -1, '', false, 5, -1, -1, null, null, DIFINITE_PARMA);
  expect(amounts(8)).toEqual([0, 2, 3]);
  expect(changes).toEqual([{ itemId: 8, amount: -1 }]);
  mgrBag.addItemAmount(8, -1, '', false, 9, 1, 7, null, null, DIFINITE_PARMA);
  expect(amounts(8)).toEqual([0, 1, 3]);
  // The empty base lot has the lowest price but is skipped, so both units come from the lot with
  // price 4.
  mgrBag.addItemAmount(8, -2, '', false, 0, -1, -1, null, null, PRICE_FIRST);
  expect(amounts(8)).toEqual([0, 1, 1]);
  // Only 2 of the 9 are there. The rest is not charged to the base lot, which stays at 0.
  mgrBag.addItemAmount(8, -9, '', false, 0, -1, -1, null, null, QUALITY_GUARANTEE_FIRST);
  expect(amounts(8)).toEqual([0]);
});

test('lots are stored without what they do not have, and come back whole', () => {
  start();
  mgrBag.addItemAmount(8, 3, '', false, 0, 4, 7, null, 12.5);
  expect(stored()).toEqual({
    itemData_general: {
      2: [{ amount: 100 }],
      7: [{}],
      8: [{}, { amount: 3, dateOfManufacture: 4, quatilyGuaranteeDuration: 7, weight: 12.5 }],
      9: [{}],
    },
  });
  // No weight and weight 0 have to land in the same lot, since a stored lot can't tell them apart
  // after loading.
  for (const none of [null, 0]) mgrBag.addItemAmount(8, 2, '', false, 0, 5, 7, null, none);
  const before = structuredClone(mgrBag.getItems(8));
  mgrBag.onLoad();
  expect(mgrBag.getItems(8)).toEqual(before);
});

test('twin lots are the repair of doubled records', () => {
  start({
    2: [{ amount: 15000 }, { amount: 20000 }],
    8: [{ amount: 2 }, { amount: 3 }],
    9: [{ amount: 1 }, { amount: 3 }],
  });
  // 15000 and 20000 leave their difference, 5000, and 2 and 3 leave 1. The 1 and 3 of item 9 are
  // added up instead; the threshold is 2 for ordinary items and 10000 for gold.
  expect([amounts(2), amounts(8), amounts(9)]).toEqual([[5000], [1], [4]]);
});

test.each([500, '500'])('plain amounts of old records such as %j become lots', (amount) => {
  startTestGame(tables, { mgrGameTimer: { curRecord: { mgrBag: { itemData: { 2: amount, 55: 4 } } } } });
  // The old 500 is added to the default 100. Item 55 has no template and is passed over.
  expect(mgrBag.getItemAmount(2)).toBe(600);
  expect(stored().itemData).toBeUndefined();
  expect(changes).toEqual([]);
});

test('fractions of gold leave no crumbs, in the purse, in older records and in their mornings', () => {
  const day = { day: 3, time: 30000, mgrBag: { itemData_general: { 2: [{ amount: 299.9999999999999 }] } } };
  startTestGame(tables, { mgrGameTimer: { curRecord: day, dayStartRecord: structuredClone(day) } });
  // Loading ends in saveRecord, which has already rounded the purse to 300.
  expect(mgrBag.pay(300, '')).toBe(true);
  mgrGameTimer.reStartToday();
  expect([mgrBag.getItemAmount(2), stored().itemData_general[2]]).toEqual([300, [{ amount: 300 }]]);
  for (let i = 0; i < 3; i++) mgrBag.addItemAmount(2, 2.2, '');
  // Each gain is rounded when it is saved, so the errors of repeated additions can't build up.
  expect(mgrBag.getItemAmount(2)).toBe(306.6);
  mgrBag.addItemAmount(2, -220.5, '');
  // 86.1 is left, and that is what three cost
  expect([mgrBag.pay(3 * 28.7, ''), mgrBag.getItemAmount(2)]).toEqual([true, 0]);
});

test('the listing skips what is empty and merges on request', () => {
  start({ 8: [{}, { amount: 2, price: 9 }, { amount: 3, price: 4 }], 9: [{ amount: 1 }] });
  // The merged entry has the whole amount, 2 + 3, but the price of the first lot that holds
  // anything.
  expect(mgrBag.getAllItems([5]).map(({ itemId, amount, price }) => [itemId, amount, price])).toEqual([[8, 5, 9]]);
  expect(mgrBag.getAllItems([3, 5], false).map(({ itemId, amount }) => [itemId, amount])).toEqual([
    [8, 2],
    [8, 3],
    [9, 1],
  ]);
});

test('food warns two mornings ahead and is thrown away the morning after its last day', () => {
  const fish = { 8: [{}, { amount: 1, dateOfManufacture: 3, quatilyGuaranteeDuration: 7 }] };
  const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  const tip = vi.spyOn(mgrTip, 'showMsgTip').mockReturnValue();
  const morning = (dayIndex: number) => {
    start(fish, { day: dayIndex - 1 });
    mgrBag.clearOverdueItem();
    return [mgrBag.getItemAmount(8), tip.mock.calls.length, open.mock.calls.length];
  };
  // The last day is 3 + 7 = 10. Day 8 is quiet, since 10 - 2 is not below 8; days 9 and 10 warn;
  // on day 11 the dialog replaces the tip. The call counts run on from one morning to the next.
  expect(morning(8)).toEqual([1, 0, 0]);
  expect(morning(9)).toEqual([1, 1, 0]);
  expect(morning(10)).toEqual([1, 2, 0]);
  expect(morning(11)).toEqual([0, 2, 1]);
  expect((open.mock.calls[0][1] as any).overdueItems[8]).toMatchObject([{ amount: 1, dateOfManufacture: 3 }]);
});

test('a worn unit stands apart, is worn on, and breaks', () => {
  start();
  mgrBag.addItemAmount(9, 3, '');
  expect(mgrBag.subDurability(9, 10)?.durability).toBe(90);
  // The base lot has no durability, so the new units form a second lot. The worn one is put in
  // front of it.
  expect(mgrBag.getItems(9).map(({ amount, durability }) => [amount, durability])).toEqual([
    [0, null],
    [1, 90],
    [2, 100],
  ]);
  changes = [];
  // The lot with 90 left is the first that holds anything, so it is worn again and removed at 0.
  expect(mgrBag.subDurability(9, 90)?.durability).toBe(0);
  expect(amounts(9)).toEqual([0, 2]);
  expect(changes).toEqual([{ itemId: 9, amount: -1 }]);
});

test('changes of gold go to the statistics with their reason', () => {
  const host = start({}, { day: 4, gameRestartCount: 2 });
  const report = vi.spyOn(mgrSdk, 'statisOnAddItemAmount').mockReturnValue();
  mgrBag.addItemAmount(2, 500, '52320');
  mgrBag.addItemAmount(2, 500, '');
  // The stage is 10000 * 2 restarts + day index 5.
  expect(report.mock.calls).toEqual([[20005, 500, '52320']]);
  mgrRecord.bNeedFlush = false;
  mgrBag.addItemAmount(2, 500, '0');
  expect(host.errors()).toEqual(['物品增加/减少统计 0']);
  // The reason '0' stops the flush request but not the gain: 100 + 3 * 500 = 1600.
  expect(mgrRecord.bNeedFlush).toBe(false);
  expect(mgrGameTimer.getTotalAssets()).toBe(1600);
});
