/*
 * Checks the lasting item store of mgrPlayer against small tables and a fake host whose clock and
 * random numbers the tests steer. `start` builds the game with these tables and loads the player
 * record once more, so amounts begin at the table's defaults. Time moves only through the host, in
 * milliseconds, while the store reckons in seconds; what has come back meanwhile is added when a
 * test calls refreshRecoverItem.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { startTestGame } from '../test/startTestGame';
import { mgrSdk } from './host/mgrSdk';
import { mgrPlayer } from './mgrPlayer';
import { mgrRecord } from './mgrRecord';

/**
 * Item 4 gains 1 every 300 s up to 5. Item 9 gains 4 once a day up to 10, yet starts at 12, above
 * its cap.
 */
const tables = {
  item_template_db: { 2: { id: 2, defaultAmount: 3 }, 4: { id: 4, defaultAmount: 2 }, 9: { id: 9, defaultAmount: 12 } },
  item_recover_db: {
    4: { id: 4, mode: 1, maxAmount: 5, maxAmountRefItemId: 0, recoverTime: 300, recoverAmount: 1, recoverCopValue: '' },
    9: { id: 9, mode: 2, maxAmount: 10, maxAmountRefItemId: 0, recoverTime: 0, recoverAmount: 4, recoverCopValue: '' },
  },
  item_change_point_event_db: {
    1: { id: 1, desc: '购买', pointEventId: 0 },
    2: { id: 2, desc: '购买', pointEventId: 71 },
    3: { id: 3, desc: '购买', pointEventId: 72 },
  },
  random_name_part1_db: { 1: { id: 1, word: '小' } },
  random_name_part2_db: { 1: { id: 1, word: '河' } },
};

function start() {
  const host = startTestGame(tables);
  mgrPlayer.loadRecord();
  return host;
}

beforeEach(() => void vi.restoreAllMocks());

test('amounts start with the table, never fall below 0 and tell what was asked for', () => {
  start();
  const deltas: number[] = [];
  // Deltas are those asked for: 3 - 5 is stored as 0 but told as -5, and a further -2 is still
  // told at 0. Item 77 has no template, so its gain is refused without a message.
  vi.spyOn(MsgHandler, 'sendMsg').mockImplementation((_name, value: any) => void deltas.push(value.amountDelta));
  mgrPlayer.addItemAmount(2, -5, '');
  mgrPlayer.addItemAmount(2, -2, '');
  mgrPlayer.addItemAmount(77, 5, '');
  expect([mgrPlayer.getItemAmount(2), mgrPlayer.getItemAmount(77), deltas]).toEqual([0, 0, [-5, -2]]);
  const report = vi.spyOn(mgrSdk, 'statisOnAddItemAmount').mockReturnValue();
  // Row 1 has the same text but no event id and is passed over; row 2 reports 71 and ends the
  // search before 72.
  mgrPlayer.addItemAmount(2, 5, '购买');
  expect(report.mock.calls).toEqual([[2, 5, '71']]);
});

test('energy comes back by and by and stops at its cap', () => {
  const host = start();
  host.advance(100_000);
  expect(mgrPlayer.getRecoverRemainTime(4)).toBe(200);
  // 650 s after the start there are two full steps, 2 + 2 = 4, and 50 s of the third are kept,
  // which leaves 250.
  host.advance(550_000);
  mgrPlayer.refreshRecoverItem();
  expect([mgrPlayer.getItemAmount(4), mgrPlayer.getRecoverRemainTime(4)]).toEqual([4, 250]);
  host.advance(350_000);
  expect(mgrPlayer.getRecoverRemainTime(4)).toBe(0);
  mgrPlayer.refreshRecoverItem();
  expect([mgrPlayer.getItemAmount(4), mgrPlayer.getRecoverRemainTime(4)]).toEqual([5, null]);
});

test('a device clock that was set back starts the wait anew and gives nothing', () => {
  const host = start();
  host.time -= 86_400_000;
  mgrPlayer.refreshRecoverItem();
  expect([mgrPlayer.getItemAmount(4), mgrPlayer.getRecoverRemainTime(4)]).toEqual([2, 300]);
});

test('a daily refill comes once, however long the game was closed, and ends at the cap', () => {
  const host = start();
  mgrPlayer.refreshRecoverItem();
  expect(mgrPlayer.getItemAmount(9)).toBe(12);
  host.advance(7 * 86_400_000);
  mgrPlayer.refreshRecoverItem();
  expect(mgrPlayer.getItemAmount(9)).toBe(10);
  // Reaching the cap cleared the start time. The next refresh therefore only stamps a new one at
  // amount 1, and the one after it adds 4, which makes 5.
  mgrPlayer.addItemAmount(9, -9, '');
  host.advance(7 * 86_400_000);
  mgrPlayer.refreshRecoverItem();
  host.advance(7 * 86_400_000);
  mgrPlayer.refreshRecoverItem();
  expect(mgrPlayer.getItemAmount(9)).toBe(5);
});

test('boxes give all, one by weight, or each by its chance', () => {
  const host = start();
  const item = (itemId: number, ratio: number) => ({ itemId, ratio, minAmount: 2, maxAmount: 2 });
  const open = (triggerRatio: number, ratioType: number, ...ratios: number[]) =>
    mgrPlayer.openItemBoxByBoxData({ triggerRatio, ratioType, items: ratios.map((ratio, i) => item(i, ratio)) });
  expect(open(10000, 3, 0, 0)).toEqual([
    [0, 2],
    [1, 2],
  ]);
  expect(open(10000, 4, 9999)).toEqual([]);
  expect(open(10000, 2, 0, 5)).toEqual([[1, 2]]);
  // This draw lands above 5000, so the box itself gives nothing.
  host.nextRandoms.push(0.5);
  expect(open(5000, 3, 0)).toEqual([]);
  expect(open(10000, 1, 0, 10000)).toEqual([[1, 2]]);
});

test('the name and the id are made once and kept', () => {
  const host = start();
  expect(mgrPlayer.getName()).toBe('小河');
  const uid = mgrPlayer.getUid();
  expect(uid).toMatch(/^\d{17}$/);
  host.advance(5000);
  mgrPlayer.loadRecord();
  expect(mgrPlayer.getUid()).toBe(uid);
  expect(mgrRecord.getData('player')).toMatchObject({ playerName: '小河', uid });
});
