/*
 * Checks where a Companion stands and what she plays as different things lay claim to her: a task,
 * a game of hide and seek, a walk with the figure, an accidental meeting or a cut-scene. The
 * managers that decide this are mocked to read task and bHolds, so a test changes those variables,
 * lets time pass with live and looks at her position. beforeEach builds a new world and companion
 * and resets the shared variables, so each test starts with her at HOME and free.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { GameController } from '../component/GameController';
import { connectFramework } from '../connectFramework';
import { mgrAccident } from '../manager/mgrAccident';
import { mgrFollow } from '../manager/mgrFollow';
import { mgrGame } from '../manager/mgrGame';
import { mgrHideAndSeek } from '../manager/mgrHideAndSeek';
import { mgrLove } from '../manager/mgrLove';
import { mgrNpc } from '../manager/mgrNpc';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { openTestWorld, putTemplate, type TestWorld } from '../test/openTestWorld';
import { Companion } from './Companion';

const NAME = 'NPCWuChuMan';
const HOME = { x: 400, y: 100 };
/**
 * The points lie far apart, so a position tells at once which claim has won.
 */
const map = {
  npcDatas: { [NAME]: { 0: { ...HOME, id: 0 } } },
  pathPointDatas: { stall: { x: 700, y: 0 }, stage: { x: 900, y: 0 }, corner: { x: -500, y: 0 } },
};
/**
 * The row ties NAME to the id 1, which the tests for meetings and for animations rely on.
 */
const tables = {
  plot_npc_db: { 1: { id: 1, npcTag: NAME } },
  fix_NPC_feedback_db: { [NAME]: { npcTag: NAME, npcName: '晚晴', Condition: '' } },
};

let world: TestWorld;
let her: Companion;
let time = 0;
/** what holds her now */
let task: string | undefined;
/**
 * The mocks read these at each call, so a change takes effect with the next update.
 */
const bHolds = { game: false, walk: false, meeting: false, scene: false };

/**
 * Moves the engine's clock and her own update forward together in steps of 0.05 seconds; advance
 * takes the same step as 50 milliseconds.
 */
function live(seconds: number): void {
  for (let left = seconds; left > 0; left -= 0.05) {
    time += 0.05;
    world.stage.host.advance(50);
    her.tryUpdate(time, 0xfffff, 20);
  }
}
/**
 * Rounded, so that small remainders of walking don't spoil an exact comparison.
 */
const place = () => [Math.round(her.x), Math.round(her.y)];

beforeEach(() => {
  world = openTestWorld(map, tables);
  connectFramework();
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
  const body = { type: 'skeleton', props: { path: '2d/spine/zhujue', animation: 'idle' }, children: [] };
  putTemplate(`game/prefabs/${NAME}`, { name: NAME }, [body]);
  // A path is a straight line of two fresh points, so distances can be worked out from the
  // coordinates alone.
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => [{ ...from }, { ...to }]);
  vi.spyOn(mgrGame, 'findPolygon').mockReturnValue({ bObstacle: false } as never);
  vi.spyOn(mgrNpc, 'getNpcTaskPos').mockImplementation(() => task);
  vi.spyOn(mgrHideAndSeek, 'isNpcInHide').mockImplementation(() => bHolds.game);
  vi.spyOn(mgrHideAndSeek, 'getHidePos').mockReturnValue({ pathPoint: 'stall' } as never);
  vi.spyOn(mgrFollow, 'isNpcInFollow').mockImplementation(() => bHolds.walk);
  vi.spyOn(mgrAccident, 'isNpcInAccident').mockImplementation(() => bHolds.meeting);
  vi.spyOn(mgrPerform, 'isPerforming').mockImplementation(() => bHolds.scene);
  vi.spyOn(mgrLove, 'isCanNpcTriggerAccidentEvent').mockReturnValue(false);
  // The figure looks left, so its back is on the right: she is expected at a larger x than the
  // figure.
  Object.assign(world.role, { bLeft: () => true });
  Object.assign(GameController.ins as object, { bSpeaking: true });
  task = undefined;
  Object.assign(bHolds, { game: false, walk: false, meeting: false, scene: false });
  time = 0;
  // The mocks and the skeleton must be in place before she is made and loads; the short run then
  // lets her settle before the test begins.
  her = Companion.make(NAME, 0, world.node);
  her.active = true;
  her.tryLoadRes();
  live(0.2);
});
afterEach(() => her.destory());

it('comes home however tasks, games and cut-scenes follow each other', () => {
  task = 'stage';
  live(0.2);
  expect(place()).toEqual([900, 0]);
  bHolds.scene = true;
  live(0.2);
  // A cut-scene may name a point of its own, and while it runs that point outweighs the task.
  her.database.setData('appearPoint', 'corner');
  live(0.2);
  expect(place()).toEqual([-500, 0]);
  // The task is still set, so she returns to the stage and not home.
  bHolds.scene = false;
  live(0.2);
  expect(place()).toEqual([900, 0]);
  task = undefined;
  bHolds.game = true;
  live(0.2);
  expect(place()).toEqual([700, 0]);
  // The game still holds her, yet the task wins: she stands at the corner, not at the stall.
  task = 'corner';
  live(0.2);
  expect(place()).toEqual([-500, 0]);
  task = undefined;
  bHolds.game = false;
  live(0.2);
  // Once she is back, no home is remembered any more.
  expect([place(), her.home]).toEqual([[HOME.x, HOME.y], null]);
});

it('walks at the back of the figure, waits while it is near, and goes home on foot', () => {
  bHolds.walk = true;
  live(6);
  expect(place()).toEqual([50, 0]);
  // The gap grows from 50 to 95 and she stays; at -60 it is 110, and she walks up until it is 50
  // again.
  Object.assign(world.role, { x: -45 });
  live(1);
  expect(place()).toEqual([50, 0]);
  Object.assign(world.role, { x: -60 });
  live(3);
  expect(place()).toEqual([-10, 0]);
  bHolds.walk = false;
  live(1);
  // From -10 she has covered between 60 and 140 in one second, so she is walking and hasn't been
  // put home in one jump.
  expect(her.x).toBeGreaterThan(50);
  expect(her.x).toBeLessThan(130);
  live(5);
  expect([place(), her.home]).toEqual([[HOME.x, HOME.y], null]);
});

it('is never left behind on a walk, and goes home from a room by its door', () => {
  bHolds.walk = true;
  const { role } = world;
  Object.assign(role, { x: HOME.x - 200, y: HOME.y });
  // The figure walks 5 in each 0.05 seconds, 100 a second, and she has to keep up with it.
  for (let left = 5; left > 0; left -= 0.05) {
    role.x -= 5;
    live(0.05);
  }
  expect(her.x - role.x).toBeLessThan(110);
  // through a door
  Object.assign(role, { x: -7000, y: -800 });
  // Far too short a time to walk thousands of units: she must have been set down beside the
  // figure.
  live(0.1);
  expect(her.x - role.x).toBe(50);
  // The way home from here leads to a door 150 below the figure; the check on y shows her walking
  // towards it first.
  vi.spyOn(mgrGame, 'getRealTargetPos').mockReturnValue({ x: -7000, y: -950 });
  bHolds.walk = false;
  live(0.5);
  expect(her.y).toBeLessThan(-810);
  // Home is more than 7000 away, so after the door she is placed there and doesn't walk the rest.
  live(3);
  expect(place()).toEqual([HOME.x, HOME.y]);
});

it('meets the figure only from near, and gives up when it walks away', () => {
  const meet = vi.spyOn(mgrLove, 'triggerAccidentEvent').mockReturnValue(undefined);
  const giveUp = vi.spyOn(mgrLove, 'resetAccidentEvent').mockReturnValue(undefined);
  vi.spyOn(mgrLove, 'isCanNpcTriggerAccidentEvent').mockReturnValue(true);
  const beside = (dx: number) => Object.assign(world.role, { x: HOME.x + dx, y: HOME.y });
  // The limit is exclusive: nothing happens at 200, and 199 is near enough.
  beside(200);
  live(0.1);
  expect(meet).not.toHaveBeenCalled();
  beside(199);
  live(0.1);
  expect(meet).toHaveBeenCalledWith(1);
  // The mocked trigger starts nothing, so the meeting is switched on by hand. It survives a
  // distance of 280 and ends at 281, well beyond the 200 at which it can begin.
  bHolds.meeting = true;
  beside(280);
  live(0.1);
  expect(giveUp).not.toHaveBeenCalled();
  beside(281);
  live(0.1);
  expect(giveUp).toHaveBeenCalled();
});

it('plays what it is asked to, then stands again; others are not meant', () => {
  const playing = () => her.skeleton?.animation;
  MsgHandler.sendMsg('MSG_NPC_PLAY_ANIM', { npcId: 2, anim: 'happy' });
  expect(playing()).toBe('idle');
  MsgHandler.sendMsg('MSG_NPC_PLAY_ANIM', { npcId: 1, anim: 'happy' });
  expect(playing()).toBe('happy');
  // Time passes here without live, so the return to idle doesn't depend on the test calling
  // tryUpdate.
  world.stage.run(8);
  expect(playing()).toBe('idle');
});
