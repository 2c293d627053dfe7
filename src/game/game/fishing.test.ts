/*
 * Plays whole fishing sessions frame by frame with a real Role and Fish, and checks the catch in
 * the bag, the wear of the rod, the animation and the tips shown. The helpers build on one
 * another: sitDown sends the figure to a water, cast needs it seated, and waitForBite needs the
 * float in the water. What happens in between is driven by play, which moves the stage, the fish
 * and the role on one shared clock. Tips land in said, which is emptied along with the clock
 * before each test.
 */
import { beforeEach, expect, it, test, vi } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets, type SceneNode } from '../../engine';
import type { TestStage } from '../../engine/test/TestStage';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { GameController } from '../component/GameController';
import { MESSAGE } from '../MESSAGE';
import { mgrBag } from '../manager/mgrBag';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { registerComponents } from '../registerComponents';
import { openTestWorld } from '../test/openTestWorld';
import { Fish } from './Fish';
import { Role } from './Role';

const ROD = 51;
const WORM = 55;
/**
 * Each of these four numbers is an item, a fish, a pool and a water at once. A pool holds a single
 * fish, so choosing the water decides what can bite.
 */
const LIGHT = 61;
const HEAVY = 62;
const SHY = 63;
const BOOT = 64;
/**
 * Both ends of the range in the tables get this same number, as they do for BITE, so the waits
 * don't depend on chance.
 */
const SEARCH = 4;
const BITE = 2;

const item = (id: number, flag: number, more = {}) => ({ id, name: `item${id}`, defaultAmount: 0, flag, ...more });
/**
 * By default the weight 2 is below the 5 from which a fish has to be fought, and a ratio of 1
 * makes it bite. HEAVY passes that border with 8, and SHY has ratio 0 and only nibbles.
 */
const fish = (id: number, more = {}) => ({
  id,
  fishPrefab: '',
  bFish: true,
  dayOfYears: [1, 365],
  hoursOfDay: [[0, 24]],
  weightRange: [2, 2],
  specialOpeForWeight: 5,
  baseRatio: 1,
  addRatio: 0,
  eatDuration: [BITE, BITE],
  consumeDurability: 3,
  ...more,
});
const water = (id: number) => ({ id, name: '', fishPoolId: id, foward: 1 });
const tables = {
  state_animation_db: { 1: { id: 1, healthState: 'PERFECT', fullState: 'PERFECT', moveSpeed: 200 } },
  item_template_db: Object.fromEntries(
    [item(2, 1, { defaultAmount: 500 }), item(ROD, 3), item(WORM, 3), ...[LIGHT, HEAVY, SHY].map((id) => item(id, 5))]
      .concat(item(BOOT, 2))
      .map((row) => [row.id, row]),
  ),
  item_durability_db: { [ROD]: { id: ROD, durability: 10 } },
  finshing_rod_db: { [ROD]: { id: ROD, buffType: 'ADD', buffParam: 0, skin: 'yugan1' } },
  fish_bait_db: { [WORM]: { id: WORM, buffType: 'PERCENT', buffParam: -0.5 } },
  weather_db: { 1: { id: 1, month: 1, day: 1, hour: 0, weather: 'SUNNY' } },
  weather_for_fishing_db: { SUNNY: { id: 'SUNNY', baseDuration: [SEARCH, SEARCH] } },
  fishing_waters_db: Object.fromEntries([LIGHT, HEAVY, SHY, BOOT].map((id) => [id, water(id)])),
  fish_random_pool_db: Object.fromEntries(
    [LIGHT, HEAVY, SHY, BOOT].map((id) => [id, { id, poolId: id, fishId: id, weight: 1 }]),
  ),
  fish_db: {
    [LIGHT]: fish(LIGHT),
    [HEAVY]: fish(HEAVY, { weightRange: [8, 8] }),
    [SHY]: fish(SHY, { baseRatio: 0 }),
    [BOOT]: fish(BOOT, { bFish: false }),
  },
};

let stage: TestStage;
let world: SceneNode;
let role: Role;
let shy: Fish;
let time: number;
let said: string[];
const hideNpcBubble = vi.fn();

beforeEach(async () => {
  // the photo of an earlier catch
  DialogBase.destroyAll();
  ({ stage, node: world } = openTestWorld({ pathPointDatas: { role: { x: 0, y: 0 } } }, tables));
  registerComponents();
  assets.put('game/role', 'template', (await import('../../../content/prefabs/game/role')).default);
  for (const path of ['2d/spine/zhujue', '2d/spine/diaoyu'] as const) assets.put(path, 'skeleton', skeletons[path]);
  // The path is a straight line of two points. The start is copied so that it stays put when the
  // object handed in as the start moves on.
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => [{ ...from }, to]);
  said = [];
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void said.push(text));
  // Day 3 at ten in the morning, 36000 seconds after midnight. The day comes back as the date of
  // the catch in the test of the heavy fish.
  mgrGameTimer.setDayAndTime(3, 36000);
  mgrBag.addItemAmount(ROD, 1, '');
  time = 0;
  role = Role.make('role', 0, world);
  shy = Fish.make('Fish', 0, world);
  const controller = GameController.ins as GameController;
  Object.assign(controller, { role, addEffect: () => null, preloadEffect: () => {}, hideNpcBubble });
  role.tryLoadRes();
  play(0.1);
});

function play(seconds: number, everyFrame?: () => void): void {
  // The small tolerance absorbs rounding: six subtractions of a sixtieth from 0.1 may leave a tiny
  // rest, which would otherwise cost an extra frame.
  for (let left = seconds; left > 1e-6; left -= 1 / 60) {
    time += 1 / 60;
    stage.run(1 / 60);
    // The fish is updated ahead of the role within a frame. A slice mask of 0 has no bit set, so
    // Actor.tryUpdate leaves out the slow work of both.
    shy.tryUpdate(time, 0, 20);
    role.tryUpdate(time, 0, 20);
    everyFrame?.();
  }
}

function sitDown(watersId: number): void {
  // The water is 40 away, which takes 0.2 seconds at speed 200; the rest of the second is for
  // sitting down.
  MsgHandler.sendMsg(MESSAGE.MSG_START_FISH, { id: watersId, pos: { x: 40, y: 0 } });
  play(1);
  expect(role.spine?.animation).toBe('diaoyu_idle_01');
}

/** until the float lies in the water */
function cast(): void {
  role.tossPod();
  play(1.1);
  expect(role.canRetractRod()).toBe(true);
}

/**
 * Only the style 'real' is a bite that can be pulled; a nibble, which is all that SHY offers,
 * doesn't count.
 */
const isBiting = () => shy.database.getData('eatStyle') === 'real';
function waitForBite(): void {
  // Gives up after 600 frames, ten seconds, without failing by itself, so a bite that never came
  // shows only in what the test expects next.
  for (let i = 0; i < 600 && !isBiting(); i++) play(1 / 60);
  play(0.1);
}
const tapping = (perSecond: number) => {
  let frame = 0;
  return () => {
    // The counter moves only in frames in which a quick pull is possible, so the first such frame
    // is a tap. Three taps a second mean one in every 20 frames. Each call of tapping starts a
    // counter of its own.
    if (role.canRetractRodQuickly() && frame++ % Math.round(60 / perSecond) === 0) role.retractRod();
  };
};
/**
 * A rod that is no longer in the bag counts as worn by the full 10.
 */
const wear = () => 10 - (mgrBag.getItemData(ROD)?.durability ?? 0);
const caught = () => [LIGHT, HEAVY, SHY, BOOT].filter((id) => mgrBag.getItemAmount(id) > 0);

// The last number is the price: 1 for a pull that brings nothing and 3, the fish's
// consumeDurability, for a catch. A heavy fish that is hooked but not fought is an empty pull too.
test.each<[name: string, watersId: number, pull: () => void, caught: number[], wear: number]>([
  ['half a second after the cast', LIGHT, () => play(0.5), [], 1],
  ['at a nibble', SHY, () => play(SEARCH + 1), [], 1],
  ['at a light fish', LIGHT, waitForBite, [LIGHT], 3],
  ['at a thing', BOOT, waitForBite, [BOOT], 3],
  ['at a heavy fish, and then nothing more', HEAVY, waitForBite, [], 1],
])('pulled %s', (_name, watersId, wait, fishes, worn) => {
  sitDown(watersId);
  cast();
  wait();
  role.retractRod();
  play(8);
  expect([caught(), wear(), role.spine?.animation]).toEqual([fishes, worn, 'diaoyu_idle_01']);
  expect(role.canTossRod()).toBe(true);
});

it('has the fish and the worn rod in one step, long before the film has ended', () => {
  sitDown(LIGHT);
  cast();
  waitForBite();
  role.retractRod();
  // Stops in the very frame in which the fish is in the bag, so the wear of 3 checked below must
  // have been booked by then, not when the animation ends.
  for (let i = 0; i < 600 && !caught().length; i++) play(1 / 60);
  const LESSON = '鱼咬钩了，快点“收竿”！';
  expect([caught(), wear(), said]).toEqual([[LIGHT], 3, [LESSON]]);
  play(5);
  // the rod's wear is told once the card of the catch is gone
  expect(said).toHaveLength(1);
  DialogBase.CUR_VIEWS.vFishSuccessfulDialog.closeDialog(true);
  expect(said).toHaveLength(2);
  cast();
  waitForBite();
  // The tip about pulling was given at the first bite and is not repeated at the second.
  expect(said.filter((text) => text === LESSON)).toHaveLength(1);
});

it('a heavy fish takes three taps a second for ten seconds', () => {
  sitDown(HEAVY);
  cast();
  waitForBite();
  role.retractRod();
  play(0.1);
  play(1, tapping(3));
  expect(Math.round(role.getFishProgress() * 100)).toBeGreaterThan(50);
  play(6, tapping(3));
  // After seven seconds of steady tapping the fight must still be open; the ten seconds that
  // follow are ample for winning it.
  expect(role.canRetractRodQuickly()).toBe(true);
  play(10, tapping(3));
  expect([caught(), mgrBag.getItemData(HEAVY)]).toMatchObject([
    [HEAVY],
    { weight: 8, dateOfManufacture: 3, quatilyGuaranteeDuration: 7 },
  ]);
});

it('nobody pulls: the fish leaves, and the next cast is a new one', () => {
  sitDown(LIGHT);
  cast();
  // The mock is shared by all tests of the file and keeps its calls, so it is cleared here to
  // count only what the bite causes.
  hideNpcBubble.mockClear();
  waitForBite();
  // nobody wonders any more where the fish are
  expect(hideNpcBubble).toHaveBeenCalledExactlyOnceWith(role);
  // The bite lasts 2 seconds, and the other 3 are for the escape and its animation. A lost fish
  // wears the rod by 1, like an empty pull.
  play(BITE + 3);
  expect([said.filter((text) => text === '鱼儿逃跑了~').length, wear(), caught()]).toEqual([1, 1, []]);
  cast();
  waitForBite();
  role.retractRod();
  play(5);
  expect(caught()).toEqual([LIGHT]);
});

it('a tap in the very frame in which the fish leaves is one empty pull and no dead end', () => {
  // The result must not depend on which of the two comes first: either way the rod wears by 1, not
  // by 0 or 2. The wear is taken as a difference because the second round goes on with the same
  // rod.
  for (const bTapFirst of [true, false]) {
    sitDown(LIGHT);
    cast();
    const before = wear();
    // the fish is gone, and its word and the tap come in one frame
    shy.database.setData('bHaveBait', false);
    if (bTapFirst) role.retractRod();
    MsgHandler.sendMsg(MESSAGE.MSG_BROAD_CAST_FISH_ESCAPE);
    if (!bTapFirst) role.retractRod();
    play(4);
    expect([wear() - before, role.canTossRod(), role.spine?.animation]).toEqual([1, true, 'diaoyu_idle_01']);
    role.endFishState();
    play(0.5);
  }
});

it('the last rod may break on its best fish, and nine o’clock may strike: the catch is kept', () => {
  // Leaves 2 of 10, less than the 3 that the catch costs, so the rod breaks on this fish.
  mgrBag.subDurability(ROD, 8);
  sitDown(LIGHT);
  cast();
  waitForBite();
  role.retractRod();
  play(1.8);
  // One second past nine in the evening, set while the pull is still running. The session ends,
  // but only after the catch is in the bag.
  mgrGameTimer.setDayAndTime(3, 21 * 3600 + 1);
  play(6);
  expect([caught(), mgrBag.getItemAmount(ROD), role.isFishing()]).toEqual([[LIGHT], 0, false]);
  DialogBase.CUR_VIEWS.vFishSuccessfulDialog.closeDialog(true);
  expect(said).toContain('item51已损坏');
});

it('ends when the player wants: with the float out it costs a pull, seated it costs nothing', () => {
  sitDown(LIGHT);
  role.endFishState();
  expect(role.canOperateFish()).toBe(false);
  play(0.5);
  expect([role.isFishing(), wear(), role.spine?.animation]).toEqual([false, 0, 'idle']);
  sitDown(LIGHT);
  cast();
  role.endFishState();
  play(0.5);
  // The float was out, so the figure first pulls in and still counts as fishing after half a
  // second; seated without a float it was up by then.
  expect([role.isFishing(), role.spine?.animation]).toEqual([true, 'diaoyu_shou01']);
  play(2);
  expect([role.isFishing(), wear()]).toEqual([false, 1]);
});

it('a call in the midst of a bite costs nothing', () => {
  sitDown(HEAVY);
  cast();
  waitForBite();
  const ringing = vi.spyOn(DialogBase, 'hasDialogExists').mockReturnValue(true);
  // Seven seconds are far more than the 2 of a bite, yet the fish is still on: its time stands
  // still while a dialog is open.
  play(BITE + 5);
  ringing.mockRestore();
  expect(isBiting()).toBe(true);
  role.retractRod();
  play(0.2);
  expect(role.canRetractRodQuickly()).toBe(true);
});

it('bait halves the wait and runs out', () => {
  mgrBag.addItemAmount(WORM, 1, '');
  sitDown(LIGHT);
  role.switchUseBaitState();
  cast();
  // The bait's -0.5 turns the search of 4 seconds into 2. Even with the 1.1 seconds of the cast
  // this makes 3.4, so without bait there could be no bite yet.
  play(SEARCH / 2 + 0.3);
  expect([isBiting(), mgrBag.getItemAmount(WORM), role.isUseBait()]).toEqual([true, 0, false]);
});
