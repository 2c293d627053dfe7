/*
 * Checks how things in the street are numbered, kept, aged and limited, on a game started from two
 * small tables. The tests drop and collect through mgrGarbage and read back what lies there, some
 * after a reload from the record. Its state is static, so a test starts the game first and then
 * counts numbers from 0.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startTestGame } from '../test/startTestGame';
import { mgrAd } from './host/mgrAd';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGarbage } from './mgrGarbage';
import { mgrRecord } from './mgrRecord';

const item = (id: number) => ({ id, name: `item ${id}`, defaultAmount: 0 });
const tables = {
  item_template_db: { 101: item(101), 102: item(102), 2100: item(2100), 2102: item(2102) },
  pedestrain_item_limit_db: { 101: { id: 101, limitNum: 3 } },
};
/**
 * The round trip through JSON cuts the record loose from the live objects, so whatever survives
 * must have been stored as plain data.
 */
const reload = () => {
  mgrRecord.record = JSON.parse(JSON.stringify(mgrRecord.record));
  mgrGameTimer.sdkCoverLocalStorage();
};
const lying = () => Object.values(mgrGarbage.garbages).map(({ uuid }) => uuid);

afterEach(() => void vi.restoreAllMocks());

test('numbers begin at 0 and never come back, also after a reload', () => {
  startTestGame(tables);
  expect([0, 1, 2].map((x) => mgrGarbage.addGarbage(x, 0, 102, 1))).toEqual([0, 1, 2]);
  // 77 was never given out: collecting it changes nothing, and the next number stays 3 although
  // the street is empty.
  for (const uuid of [0, 1, 2, 77]) mgrGarbage.collect(uuid);
  expect(mgrGarbage.getGarbageAmount()).toBe(0);
  expect(mgrGarbage.addGarbage(9, 8, 102, 5)).toBe(3);
  reload();
  expect(mgrGarbage.getGarbageInfo(3)).toMatchObject({ x: 9, y: 8, itemId: 102, amount: 5 });
  expect(mgrGarbage.addGarbage(0, 0, 102, 1)).toBe(4);
});

test('finds of a day are gone the next morning, those of a cut-scene at once', () => {
  startTestGame(tables, { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } });
  mgrGarbage.addGarbage(0, 0, 102, 1);
  // Day index 5 must still lie ahead at the reload and be reached once the new day opens.
  mgrGarbage.addGarbage(0, 0, 102, 1, 24, 5);
  mgrGarbage.addGarbage(0, 0, 102, 1, -1, 0, true);
  reload();
  expect(lying()).toEqual([0, 1]);
  mgrGameTimer.tryOpenNewDay();
  expect(lying()).toEqual([0]);
});

test('full streets and limits by item keep people from dropping more', () => {
  startTestGame(tables);
  mgrGarbage.addGarbage(0, 0, 101, 2);
  expect(mgrGarbage.isItemMapNumMax(101)).toBe(false);
  mgrGarbage.addGarbage(0, 0, 101, 1);
  expect([101, 102].map((id) => mgrGarbage.isItemMapNumMax(id))).toEqual([true, false]);
  // The item limit sums amounts (2 + 1 = 3), but the ratio counts things: five more make 7, and
  // 0.5 × (1 − 7/21) = 1/3.
  for (let i = 2; i < 7; i++) mgrGarbage.addGarbage(0, 0, 102, 1);
  expect(mgrGarbage.getGarbageGenerateRatio(0.5)).toBeCloseTo(1 / 3);
  for (let i = 7; i < 21; i++) mgrGarbage.addGarbage(0, 0, 102, 1);
  expect(mgrGarbage.getGarbageGenerateRatio(0.5)).toBe(0);
});

test('a street ticket falls only while its video can be offered, and a note with numbers while balls can be drawn', () => {
  startTestGame(tables, { mgrGameTimer: { curRecord: { day: 2, time: 40000 } } });
  const offered = vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(false);
  expect([2102, 2100, 101].map((id) => mgrGarbage.addGarbage(0, 0, id, 1))).toEqual([undefined, undefined, 0]);
  // The refused finds used up no number, so the note gets 1.
  offered.mockImplementation((id) => id === 'video_lottery_shake_ball');
  expect([2102, 2100].map((id) => mgrGarbage.addGarbage(0, 0, id, 1))).toEqual([undefined, 1]);
  offered.mockImplementation((id) => id === 'video_ad_event_lottery');
  expect(mgrGarbage.addGarbage(0, 0, 2102, 1)).toBe(2);
  // the balls have been drawn: the note goes, the ticket waits for another video
  mgrGarbage.clearSpentNotes();
  expect(lying()).toEqual([0, 2]);
});

test('a broken record costs only what is broken', () => {
  const garbages = { 4: { uuid: 4, x: 1, y: 2, itemId: 101, amount: 1 }, 5: null, 6: { uuid: 6, x: 'a' } };
  // Only thing 4 has all its needed fields. The stored UUID is no number, so the next one follows
  // from the survivor: 4 + 1 = 5.
  startTestGame(tables, { mgrGameTimer: { curRecord: { mgrGarbage: { garbages, UUID: 'x' } } } });
  expect([lying(), mgrGarbage.addGarbage(0, 0, 101, 1)]).toEqual([[4], 5]);
});
