/*
 * Checks the game clock and the day record behind it: how time is gathered, held and capped, how a
 * day ends and opens, and how records are restarted, read in or rescued when damaged. Most tests
 * start a game from a stored record built by at, drive mgrGameTimer directly and read the outcome
 * from the clock, the bag or mgrRecord. The bag serves as witness that the other managers followed
 * the record, and a spy gathers the clock's messages while still delivering them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SceneNode } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { startTestGame } from '../test/startTestGame';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrBuff } from './mgrBuff';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrTask } from './mgrTask';

const gold = { item_template_db: { 2: { id: 2, defaultAmount: 100 } } };
/**
 * Stored days count from 0, so at(4, ...) is day index 5. What goes into more lies beside the
 * clock's own keys, since the managers keep their state in the same record.
 */
const at = (day: number, time: number, more = {}) => ({ mgrGameTimer: { curRecord: { day, time, ...more } } });

/** names and values of the clock's messages */
let messages: [string, unknown][] = [];

beforeEach(() => {
  vi.restoreAllMocks();
  messages = [];
  // Taken before the spy replaces it: the fake passes messages on through it, and calling sendMsg
  // there would only reach the fake again.
  const send = MsgHandler.sendMsg;
  vi.spyOn(MsgHandler, 'sendMsg').mockImplementation((name, value) => {
    if (name.startsWith('MSG_TIME')) messages.push([name, value]);
    send(name, value);
  });
});

test('a new game starts at 06:40 and moves in steps of just over a minute', () => {
  startTestGame();
  expect(mgrGameTimer.isNewGame()).toBe(true);
  // Exactly 60 is still gathered; one more second releases all 61 at once, and the stored 0 is
  // first raised to 24000, which gives 24061.
  mgrGameTimer.updateTimerLazy(60, true);
  expect(mgrGameTimer.isNewGame()).toBe(true);
  mgrGameTimer.updateTimerLazy(1, true);
  expect(mgrGameTimer.getTodayTime()).toBe(24061);
  expect(messages).toEqual([['MSG_TIME_HEARTBEAT', 24061 / 3600]]);
  expect(mgrGameTimer.getCurTime()).toBe(1640966400 + 24061);
  expect(mgrGameTimer.getWeekDay()).toBe(6);
});

test('time that comes while a dialog is open or a video runs is dropped', () => {
  startTestGame({}, at(0, 30000));
  const open = vi.spyOn(DialogBase, 'isTimeLapse').mockReturnValue(false);
  mgrGameTimer.updateTimerLazy(600, true);
  // These 50 stay gathered, then are dropped together with the next 600; were they kept, the last
  // step would end at 30111.
  mgrGameTimer.updateTimerLazy(50, true);
  open.mockReturnValue(true);
  mgrAd.bInVideo = true;
  mgrGameTimer.updateTimerLazy(600, true);
  mgrGameTimer.trySkipTime(600);
  mgrAd.bInVideo = false;
  mgrGameTimer.updateTimerLazy(61, true);
  expect(mgrGameTimer.getTodayTime()).toBe(30061);
});

test('at the end of the day every step tells it again, until another day opens', () => {
  startTestGame({}, at(0, 78590));
  mgrGameTimer.updateTimer(61, true);
  mgrGameTimer.updateTimer(61, true);
  expect(mgrGameTimer.getTodayTime()).toBe(78600);
  expect(messages.filter(([name]) => name === 'MSG_TIME_AT_9_PM')).toHaveLength(2);
  const owner = { destroyed: false };
  // The day opens in the midst of updateTimer, which therefore compares the day before its
  // heartbeat and keeps quiet about the old hour.
  MsgHandler.registerListeners(owner, { MSG_TIME_AT_9_PM: () => mgrGameTimer.tryOpenNewDay() });
  mgrGameTimer.updateTimer(61, true);
  owner.destroyed = true;
  expect([mgrGameTimer.getCurDayIndex(), mgrGameTimer.getTodayTime()]).toEqual([2, 24000]);
});

test('hour tips come with every whole hour, for owners that still live', () => {
  startTestGame({}, at(0, 25140));
  const tip = vi.fn();
  const owner = new SceneNode();
  mgrGameTimer.registerHourTip(tip, owner);
  // 25140 to 25260 passes seven o'clock, 25200, once; the next 3480 stop at 28740, short of eight.
  // From 24000 to the day's end lie 54600 seconds, 15 whole hours, which makes 16 calls.
  mgrGameTimer.updateTimer(120, true);
  mgrGameTimer.updateTimer(3480, true);
  expect(tip).toHaveBeenCalledTimes(1);
  mgrGameTimer.setDayAndTime(1, 24000);
  mgrGameTimer.tryEndToday();
  expect(tip).toHaveBeenCalledTimes(16);
  owner.destroy();
  mgrGameTimer.setDayAndTime(1, 24000);
  mgrGameTimer.tryEndToday();
  expect(tip).toHaveBeenCalledTimes(16);
});

test('a new day is counted, reported and copied before the tasks hear of it', () => {
  startTestGame(gold, at(4, 78600));
  const statistics = vi.spyOn(mgrSdk, 'statisCommonEvent').mockReturnValue();
  // Writes into the day record as it reports: had the morning's copy been taken later, it would
  // hold this key as well.
  const report = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => mgrGameTimer.setData('reported', 1));
  mgrGameTimer.tryOpenNewDay();
  expect(statistics).toHaveBeenCalledWith(64006, '100');
  expect(report.mock.calls).toEqual([
    ['MSG_SURVIVAL_DAYS', 5],
    ['MSG_ALIVE_TO_DAYINDEX', 6],
    ['MSG_START_NEW_DAY', 1],
  ]);
  expect(mgrRecord.getData('mgrGameTimer').dayStartRecord).toMatchObject({ day: 5, time: 24000 });
  expect(mgrRecord.getData('mgrGameTimer').dayStartRecord.reported).toBeUndefined();
});

test('restarting the day brings back the morning, again and again', () => {
  startTestGame(gold, at(0, 78600));
  mgrGameTimer.tryOpenNewDay();
  // Twice, because the running day must be a clone of the morning: if both shared one bag, the
  // second round would end with 30.
  for (let count = 1; count <= 2; count++) {
    mgrBag.addItemAmount(2, -70, '');
    mgrGameTimer.updateTimer(3000, false);
    mgrGameTimer.reStartToday();
    expect(mgrBag.getItemAmount(2)).toBe(100);
    expect(mgrGameTimer.getTodayTime()).toBe(24000);
    expect(mgrGameTimer.getGameRestartTodayCount()).toBe(count);
  }
});

test('a later day that has lost its hour or its copy of the morning begins with what the player has', () => {
  const purse = { mgrBag: { itemData_general: { 2: [{ amount: 900 }] } } };
  const state = () => [mgrGameTimer.getCurDayIndex(), mgrGameTimer.getTodayTime(), mgrBag.getItemAmount(2)];
  // The hour is missing, so loading sets 24000 and keeps the rest. The second game has its hour
  // but no copy of the morning, so restarting the day reuses the current record; 900 rather than
  // the default 100 shows that the bag survived.
  startTestGame(gold, at(7, null as never, purse));
  expect(state()).toEqual([8, 24000, 900]);
  startTestGame(gold, at(7, 50000, purse));
  mgrGameTimer.reStartToday();
  expect(state()).toEqual([8, 24000, 900]);
});

test('a new game keeps the count of new games and nothing else', () => {
  startTestGame(gold, at(7, 50000, { gameRestartCount: 2, mgrBag: { itemData_general: { 2: [{ amount: 9 }] } } }));
  mgrGameTimer.reStart();
  expect(mgrGameTimer.getGameRestartCount()).toBe(3);
  expect(mgrGameTimer.isNewGame()).toBe(true);
  expect(mgrBag.getItemAmount(2)).toBe(100);
});

test('a record text brings the same day record back and leaves the start of the day alone', () => {
  startTestGame(gold, at(3, 40000));
  mgrBag.addItemAmount(2, 23, '');
  const text = mgrGameTimer.outputCurRecord();
  expect(text).toMatch(/^H8KL[A-Za-z0-9+/_]+$/);
  mgrGameTimer.reStart();
  mgrGameTimer.inputCompressedRecord(text);
  expect([mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(2)]).toEqual([4, 123]);
  expect(mgrRecord.getData('mgrGameTimer').dayStartRecord).toEqual({});
  mgrGameTimer.inputCompressedRecord(`mgrGameTimer.inputCurRecord('{"day":5}');`);
  expect(mgrGameTimer.getCurDayIndex()).toBe(6);
});

test.each([['nonsense'], [''], ['[1]'], ['null'], ['H8KLCAAAAAAAAA__']])(
  '%j is refused and changes nothing',
  (text) => {
    startTestGame(gold, at(3, 40000));
    expect(() => mgrGameTimer.inputCompressedRecord(text)).toThrow();
    expect(mgrGameTimer.getCurDayIndex()).toBe(4);
  },
);

test('a record that a manager cannot load leaves the running game as it was', () => {
  startTestGame(gold, at(3, 40000));
  const load = mgrBuff.loadRecord;
  vi.spyOn(mgrBuff, 'loadRecord').mockImplementation(() => {
    // Fails for the new record only: the way back loads the managers again with day index 4, and
    // that must succeed.
    if (mgrGameTimer.getCurDayIndex() === 9) throw new Error('broken');
    load.call(mgrBuff);
  });
  expect(() => mgrGameTimer.inputCompressedRecord('{"day":8}')).toThrow('broken');
  // The new record had already been saved when loading failed, so going back has to save the old
  // one again.
  expect(mgrRecord.getData('mgrGameTimer').curRecord.day).toBe(3);
  expect(mgrBag.getItemAmount(2)).toBe(100);
});

test('a day that cannot be loaded at start goes back to its morning; if that fails too, nothing is lost', () => {
  const day = (time: number, mgrBuff = {}) => ({ day: 3, time, mgrBuff });
  const curRecord = { ...day(50000, { broken: 1 }), gameRestartCount: 2 };
  const stored = { mgrGameTimer: { curRecord, dayStartRecord: day(24000) } };
  startTestGame(gold);
  mgrRecord.record = stored;
  vi.spyOn(mgrSdk, 'checkTimeChange').mockReturnValue(undefined as never);
  const prompt = vi.spyOn(mgrTip, 'alertPrompt').mockReturnValue(undefined as never);
  const load = vi.spyOn(mgrBuff, 'loadRecord').mockImplementation(() => {
    if (mgrGameTimer.getData('mgrBuff').broken) throw new Error('broken');
  });
  mgrGameTimer.onLoad();
  expect([mgrGameTimer.getCurDayIndex(), mgrGameTimer.getTodayTime()]).toEqual([4, 24000]);
  // The morning's copy has no such count; it is carried over from the damaged day.
  expect(mgrGameTimer.getGameRestartCount()).toBe(2);
  expect(prompt).toHaveBeenCalledTimes(1);
  mgrRecord.record = { mgrGameTimer: { curRecord: day(50000), dayStartRecord: day(24000) } };
  // Now the morning fails as well: the error is passed on and the day at 50000 is stored again,
  // instead of being replaced by the copy.
  load.mockImplementation(() => {
    throw new Error('a fault of the game itself');
  });
  expect(() => mgrGameTimer.onLoad()).toThrow('a fault of the game itself');
  expect(mgrRecord.getData('mgrGameTimer').curRecord.time).toBe(50000);
});

test("the server's clock counts as soon as it is known", () => {
  const host = startTestGame();
  expect(mgrGameTimer.getRealWorldTime()).toBe(host.time);
  // The time may come as text. Two seconds then add 2000 milliseconds, and an answer without a
  // time makes the device clock count again.
  mgrGameTimer.onSdkCheckTimeChangeResult({ serverTime: '1700000000000' });
  mgrGameTimer.addServerTime(2);
  expect(mgrGameTimer.getRealWorldTime()).toBe(1700000002000);
  mgrGameTimer.onSdkCheckTimeChangeResult();
  expect(mgrGameTimer.getRealWorldTime()).toBe(host.time);
});
