/*
 * Checks how long buffs run, how they combine, how they survive storage and when the umbrella is
 * offered. The tests set the game clock by hand and read the results from mgrBuff, whose static
 * state is renewed by starting a game in each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { registerView } from '../../zbframework/view/viewClasses';
import { GameController } from '../component/GameController';
import { startTestGame } from '../test/startTestGame';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { E_BUFF_TYPE, mgrBuff } from './mgrBuff';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrWeather } from './mgrWeather';

const buff = (
  id: number,
  type: number,
  addtionValue: number,
  duration: number,
  dayDuration: number,
  addtionType = 1,
) => ({
  [id]: { id, type, addtionType, addtionValue, duration, dayDuration },
});
/**
 * Columns are id, type, value, hours, whole days and, last, how the value is applied: 1 as a
 * share, 2 as a fixed amount.
 */
const tables = {
  buff_db: {
    ...buff(1, 1, 0.2, 24, 1),
    ...buff(2, 1, -0.2, 24, 1),
    ...buff(3, 1, 0.5, 24, 1),
    ...buff(4, 2, 0.2, 24, 1),
    ...buff(10, 1, 0.2, 3, 0),
    ...buff(11, 7, 0.05, 24, 1),
    ...buff(30, 1, 0.2, -1, 0),
    ...buff(31, 18, -0.2, 6, 1),
    ...buff(40, 7, 5, 6, 0, 2),
  },
};
const SPEED = (1 << E_BUFF_TYPE.GLOBAL_SPEED_BUFF) | (1 << E_BUFF_TYPE.UMBRELLA_BUFF);

function start(day: number, hour: number): void {
  startTestGame(tables);
  mgrGameTimer.setDayAndTime(day, hour * 3600);
}

beforeEach(() => {
  vi.restoreAllMocks();
  GameController.ins = null;
});

test('buffs last for hours, for whole game days, or until they are ended', () => {
  start(2, 10);
  for (const id of [10, 30]) mgrBuff.addBuff(id);
  mgrGameTimer.setDayAndTime(2, 20 * 3600);
  mgrBuff.addBuff(31);
  // Counted from the start of the game day: 86400 - 72000 = 14400, although the buff was added
  // just now.
  expect(mgrBuff.getBuffLeftTime(31)).toEqual({ left: 14400, max: 86400 });
  expect(mgrBuff.getBuffLeftTime(30)).toEqual({ left: 7500, max: 10000 });
  // Three hours from 10:00 are long over at 20:00, and the rest is held at 0.
  expect(mgrBuff.getBuffLeftTime(10)).toEqual({ left: 0, max: 10800 });
  expect(mgrBuff.getBuffsByType()).toEqual([30, 31]);
  mgrGameTimer.setDayAndTime(3, 24000);
  expect(mgrBuff.isHaveTiredBuff()).toBe(false);
  mgrBuff.removeBuff(30);
  expect(mgrBuff.getBuffsByType()).toEqual([]);
});

test('different buffs add up, the same one counts once', () => {
  start(1, 10);
  for (const id of [3, 3, 1]) mgrBuff.addBuff(id);
  // Buff 3 fills the same slot twice, so the sum is 100 * (1 + 0.5 + 0.2).
  expect(mgrBuff.calcBuffValue(100, SPEED)).toBeCloseTo(170);
  mgrBuff.removeBuff(3);
  mgrBuff.removeBuff(1);
  for (const id of [2, 4]) mgrBuff.addBuff(id);
  expect(mgrBuff.calcBuffValue(100, SPEED)).toBe(100);
  // Speed buffs are outside the income mask.
  expect(mgrBuff.getSalaryAfaterBuff(0, 101)).toBe(101);
  mgrBuff.addBuff(11);
  // 101 * 1.05 = 106.05, rounded up. Buff 40 then adds its 5 before rounding: 111.05 becomes 112.
  expect(mgrBuff.getSalaryAfaterBuff(0, 101)).toBe(107);
  mgrBuff.addBuff(40);
  expect(mgrBuff.getSalaryAfaterBuff(0, 101)).toBe(112);
});

test('buffs come back from storage in order; unknown ids change nothing', () => {
  start(1, 10);
  for (const id of [31, 4, 1, 999]) mgrBuff.addBuff(id);
  mgrBuff.removeBuff(999);
  // JSON turns the gaps in the buff lists into null, as real storage would.
  mgrRecord.record = JSON.parse(JSON.stringify(mgrRecord.record));
  mgrGameTimer.sdkCoverLocalStorage();
  expect(mgrBuff.getBuffsByType()).toEqual([1, 4, 31]);
});

test('an umbrella is offered once a day, after a walk in the rain, at the first step outdoors', () => {
  start(3, 10);
  // Without a registered view the offer would be dropped silently.
  registerView('vAdUmbrellaDialog', DialogBase);
  const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  vi.spyOn(mgrSdk, 'statisVideoPointEvent').mockReturnValue();
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(true);
  const rain = vi.spyOn(mgrWeather, 'isRain').mockReturnValue(false);
  const indoor = vi.spyOn(mgrGame, 'isIndoor').mockReturnValue(true);
  GameController.ins = new GameController();
  GameController.ins.role = { x: 0, y: 0 } as never;
  // Steps in dry weather don't count towards the distance.
  mgrBuff.addMoveDis(1000);
  rain.mockReturnValue(true);
  mgrBuff.addMoveDis(301);
  mgrBuff.addMoveDis(301);
  expect(open).not.toHaveBeenCalled();
  indoor.mockReturnValue(false);
  // The distance walked indoors was kept, so the first step offers the umbrella; the other four
  // find the day already used.
  for (let i = 0; i < 5; i++) mgrBuff.addMoveDis(400);
  expect(open.mock.calls).toEqual([['vAdUmbrellaDialog']]);
});
