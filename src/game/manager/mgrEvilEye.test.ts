/*
 * Drives the eye through opening, running out, resting, reloading and being strengthened, against
 * small tables in a fresh test game. Two clocks matter: seconds handed to updateEvilEye use up the
 * open time, while the fake host's clock decides when a use comes back. The eye keeps its state in
 * static fields that outlive a test, so the hook after each test shuts an eye that is still open.
 * That hook also demands an empty error log, so a test that provokes an error must clear it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SceneNode } from '../../engine';
import type { FakeHost } from '../../engine/test/FakeHost';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { luckTables } from '../test/luckTables';
import { startTestGame } from '../test/startTestGame';
import { mgrEvilEye } from './mgrEvilEye';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGuide } from './mgrGuide';

const strength = (id: number, type: number, value: number, condition: string) => ({
  [id]: { id, type, value, condition, desc: '', unlockDesc: '' },
});
/**
 * Only strength 3 is held in these tests, so a use lasts 30 + 5 = 35 seconds, while the maximum
 * stays at 3 uses and the rest at 6 minutes.
 */
const strengths = { ...strength(1, 1, 1, 'day>99'), ...strength(2, 2, 2, 'day>99'), ...strength(3, 3, 5, '') };

/**
 * Row 1 is the one the manager reads its base values from.
 */
const base = { 1: { id: 1, baseCd: 6, baseMaxUseCount: 3, baseDuration: 30 } };
const tables = { ...luckTables, evil_eye_base_config_db: base };

let host: FakeHost;
let tips: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  host = startTestGame({ ...tables, evil_eye_strengthen_eff_db: strengths });
  tips = [];
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
  vi.spyOn(mgrDirector, 'createView').mockImplementation(() => new SceneNode() as never);
  vi.spyOn(mgrDirector, 'getRoot').mockReturnValue(new SceneNode());
});
afterEach(() => {
  // Loading leaves an open eye open, so without this the next test would begin with it in use.
  // 1000 seconds is far beyond the 35 that a use lasts.
  if (mgrEvilEye.isUsingEvilEye()) mgrEvilEye.updateEvilEye(1000);
  expect(host.errors()).toEqual([]);
});

const minutes = (count: number) => {
  host.advance(count * 60_000);
  // Zero seconds use up no open time, but the call still runs the recovery, which happens nowhere
  // else.
  mgrEvilEye.updateEvilEye(0);
};

test('the goods are seen through while the eye is open, and no longer', () => {
  const node = new SceneNode();
  const late = new SceneNode();
  mgrEvilEye.registerEvilEyeNode(node);
  mgrEvilEye.registerEvilEyeNode(node);
  expect(node.active).toBe(false);
  const told = vi.spyOn(MsgHandler, 'sendMsg');
  mgrEvilEye.startUseEvilEye(false);
  expect([node.active, mgrEvilEye.getRestUseCount(), mgrEvilEye.getRestEvilEyeUsingTime()]).toEqual([true, 2, 35]);
  // A node registered while the eye is open starts hidden; the next update shows it.
  mgrEvilEye.registerEvilEyeNode(late);
  expect(late.active).toBe(false);
  mgrEvilEye.updateEvilEye(20.5);
  // 35 - 20.5 leaves 14.5 seconds, which is rounded up to 15.
  expect([late.active, mgrEvilEye.getRestEvilEyeUsingTime()]).toEqual([true, 15]);
  mgrEvilEye.startUseEvilEye(true);
  // Both refusals say the same, because 2 uses are left and only the open eye stands in the way.
  // The second tip is pushed while this array is built, and the comparison comes after that.
  expect([tips, mgrEvilEye.isCanUseEvilEye()]).toEqual([Array(2).fill('恶魔之眼正在使用中！'), false]);

  vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(true);
  // Time stands still during a guide, so these 100 seconds don't count.
  mgrEvilEye.updateEvilEye(100);
  expect(mgrEvilEye.isUsingEvilEye()).toBe(true);
  vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(false);
  // 20.5 + 14.5 is exactly 35, and the eye shuts only once the used time is greater than that.
  mgrEvilEye.updateEvilEye(14.5);
  expect(mgrEvilEye.isUsingEvilEye()).toBe(true);
  mgrEvilEye.updateEvilEye(0.1);
  expect([node.active, late.active, mgrEvilEye.getRestEvilEyeUsingTime()]).toEqual([false, false, 0]);
  mgrEvilEye.startUseEvilEye(true);
  mgrEvilEye.updateEvilEye(100);
  // The share message goes out at the end of the first use only; the flag that holds it back is
  // kept in the record.
  expect(told.mock.calls.map(([name]) => name)).toEqual([
    'MSG_GUIDE_104_BEGIN',
    'MSG_EVIL_END_SHARE',
    'MSG_GUIDE_104_BEGIN',
  ]);
  expect(mgrEvilEye.getRestUseCount()).toBe(2);
});

test('spent uses come back one by one on the wall clock', () => {
  for (let i = 0; i < 3; i++) {
    mgrEvilEye.startUseEvilEye(false);
    // The rest has not begun before the first update, so the full 6 * 60 seconds are shown.
    if (!i) expect(mgrEvilEye.getRecoverTime()).toBe(360);
    mgrEvilEye.updateEvilEye(100);
  }
  expect([mgrEvilEye.isCanUseEvilEye(), tips.at(-1)]).toEqual([false, '暂无使用次数！']);
  // Exactly 6 minutes is not enough: the time rested must exceed the cooldown.
  minutes(6);
  expect(mgrEvilEye.getRestUseCount()).toBe(0);
  minutes(0.1);
  expect(mgrEvilEye.getRestUseCount()).toBe(1);
  // a night away gives one back as well
  minutes(600);
  expect(mgrEvilEye.getRestUseCount()).toBe(2);
  mgrEvilEye.onLoad();
  expect(mgrEvilEye.getRestUseCount()).toBe(2);
  // a clock that is set back costs one rest, not a year
  host.time -= 400 * 86400_000;
  // The stored start now lies in the future, so this update only restarts the rest from the new
  // time. The 6.1 minutes below then bring back the third use.
  minutes(0);
  minutes(6.1);
  expect([mgrEvilEye.getRestUseCount(), mgrEvilEye.getRecoverTime()]).toEqual([3, 0]);
});

test('whoever closes the page finds the eye as it was: open for the time that is left, or shut', () => {
  mgrEvilEye.startUseEvilEye(false);
  mgrEvilEye.updateEvilEye(20.5);
  const left = JSON.stringify(mgrGameTimer.getData('mgrEvilEye'));
  const comeBack = () => {
    // The eye has to be shut first, since loading ignores the stored time while it is open.
    mgrEvilEye.updateEvilEye(100);
    mgrGameTimer.setData('mgrEvilEye', JSON.parse(left));
    mgrEvilEye.onLoad();
    return [mgrEvilEye.getRestEvilEyeUsingTime(), mgrEvilEye.getRestUseCount()];
  };
  expect(comeBack()).toEqual([15, 2]);
  // Ending a use saves the record without a used time, so the load that follows finds the eye
  // shut.
  mgrEvilEye.updateEvilEye(100);
  mgrEvilEye.onLoad();
  expect([mgrEvilEye.isUsingEvilEye(), mgrEvilEye.getRestUseCount()]).toEqual([false, 2]);
});

test('an eye that rests no time at all says so', () => {
  startTestGame({ ...tables, evil_eye_strengthen_eff_db: strength(1, 2, 6, '') });
  host = startTestGame({ ...tables, evil_eye_strengthen_eff_db: strength(1, 2, 6, '') });
  expect(mgrEvilEye.getEvilEyeRecoverCd()).toBe(0);
  expect(host.errors()).toEqual(['额外减少的cd已经高于原cd!原cd:6,减cd:6']);
  // The error above was expected; left in the log, it would fail the check after the test.
  host.logs.length = 0;
});

test('everybody who makes it stronger is told with all that they give, steps of life first', () => {
  startTestGame({
    ...tables,
    evil_eye_strengthen_eff_db: { ...strengths, ...strength(9, 1, 1, '') },
    life_stage_db: { 1: { id: 1, evilEyeEffId: 9 } },
    love_npc_db: { 4: { id: 4, evilEyeStrengthenEffIds: [1, 3] } },
  });
  // Strength 2 belongs to no giver here and so appears in neither list, while strength 1 is listed
  // though it isn't held yet.
  const told = mgrEvilEye.getGivers().map((list) => list.map(({ strength: { id }, bHeld }) => [id, bHeld]));
  expect(told).toEqual([
    [[9, true]],
    [
      [1, false],
      [3, true],
    ],
  ]);
});
