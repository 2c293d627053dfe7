import { expect, test, vi } from 'vitest';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { luckTables } from '../test/luckTables';
import { startTestGame } from '../test/startTestGame';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrWinnings } from './mgrWinnings';

const day = { time: 30000, day: 3 };
const gold = () => mgrBag.getItemAmount(2);

test('winnings are handed over once, and never in another life', () => {
  const told = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  startTestGame(luckTables, { mgrGameTimer: { curRecord: day, dayStartRecord: day } });
  const before = gold();
  const won = mgrWinnings.owe('ticket', { gold: 700, minutes: 5 });
  expect(gold()).toBe(before);
  expect([mgrWinnings.handOver(won), mgrWinnings.handOver(won)]).toEqual([true, false]);
  expect([gold(), mgrGameTimer.getTodayTime()]).toEqual([before + 700, 30300]);

  for (const restart of ['reStartToday', 'reStart'] as const) {
    const lost = mgrWinnings.owe('balls', { gold: 1000 });
    mgrGameTimer[restart]();
    expect([mgrWinnings.handOver(lost), mgrWinnings.handOverAll(), gold()]).toEqual([false, false, before]);
  }
  expect(told).not.toHaveBeenCalled();
});

test('what a record tells of unknown games is left alone', () => {
  const told = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  const owed = [{ from: 'toString', gold: 5 }, null, 'x', { from: 'container', itemIds: [3002, 99999, 'y'], gold: {} }];
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { ...day, mgrWinnings: owed } } });
  const before = gold();
  expect([mgrWinnings.handOverAll(), mgrWinnings.handOverAll()]).toEqual([true, false]);
  expect([gold(), mgrBag.getItemAmount(3002), told.mock.calls.length]).toEqual([before, 1, 1]);
});
