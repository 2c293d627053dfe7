/*
 * Runs doors, timed effects, story characters, a kiosk and passers-by in a small test world and
 * checks where they stand, what they show and what they set off. A world is built by start from
 * one map and a set of tables, which a test may overlay with its own; show then brings an actor
 * into view, and step moves the clock and updates it. The clock, the world and the list of living
 * actors are shared by the tests, so start must come before an actor is made, and whoever passed
 * through show is destroyed after the test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import skeletons from '../../../content/skeletons/people.skeletons';
import { assets } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrPool } from '../../zbframework/manager/mgrPool';
import { GameController } from '../component/GameController';
import { connectFramework } from '../connectFramework';
import { mgrGame } from '../manager/mgrGame';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { mgrGarbage } from '../manager/mgrGarbage';
import { mgrPerform } from '../manager/plot/mgrPerform';
import { openTestWorld, putTemplate, type TestWorld } from '../test/openTestWorld';
import { DoorLight } from './DoorLight';
import { EFFECT_TYPE, EffectLifeTime } from './EffectLifeTime';
import type { Actor } from './framework/Actor';
import { InteractiveDecorate } from './InteractiveDecorate';
import { Pedestrain } from './Pedestrain';
import { StoryCharacter } from './StoryCharacter';

/**
 * The anchor lies in the middle of the upper edge: x runs from -43 to 43 and y from 344 to 400.
 * The door test walks along these borders.
 */
const place = { x: 0, y: 400, xMin: -43, yMin: 344, width: 86, height: 56, id: 1 };
const map = {
  buildingDatas: { DoorLight: { 1: place } },
  decorateInteractive: { Kiosk: { 1: { ...place, y: 0, yMin: 0 } } },
  npcDatas: { NPCMrSan: { 0: { x: 50, y: 60, id: 0 } } },
  pathPointDatas: { corner: { x: 700, y: 0 }, square: { x: 500, y: 0 } },
};
const seen = { interactiveDisX: 100, interactiveDisY: 100, titleOffsetX: 0, titleOffsetY: 130 };
/**
 * The feedback keys are interactive names: id 0 leaves the bare name, as in NPCMrSan, while id 1
 * gives Kiosk_1. The kiosk's condition 1==2 can never hold, which keeps it closed whatever the
 * clock says.
 */
const tables = {
  spine_db: { smoke: { id: 'smoke', jsonFileName: '2d/spine/zhujue' } },
  plot_npc_db: { 11: { id: 11, npcTag: 'NPCMrSan' } },
  npc_task_pos_db: { 1: { id: 1, npcId: 11, condition: '', pathPoint: 'corner' } },
  fix_NPC_feedback_db: {
    NPCMrSan: { ...seen, npcTag: 'NPCMrSan', npcName: '石三爷', Condition: '' },
    Kiosk_1: { ...seen, npcTag: 'Kiosk_1', npcName: '小卖部', Condition: '1==2' },
  },
  role_conversation_db: { 1: { id: 1, npcName: 'NPCMrSan', condition: '', content: '看石头不？' } },
};

let world: TestWorld;
let time = 0;
const living: Actor[] = [];
const skeleton = { type: 'skeleton', props: { path: '2d/spine/zhujue', animation: 'idle' }, children: [] };

function start(more: object = {}): void {
  // The overlay replaces whole tables, not rows: an empty npc_task_pos_db removes the task that is
  // there by default.
  world = openTestWorld(map, { ...tables, ...more });
  connectFramework();
  mgrPool.onLoad();
  time = 0;
  assets.put('2d/spine/zhujue', 'skeleton', skeletons['2d/spine/zhujue']);
  // These paths are the ones the Actor constructor forms from a name, so an actor made under
  // another name needs a template of its own.
  for (const name of ['DoorLight', 'NPCMrSan', 'Kiosk']) putTemplate(`game/prefabs/${name}`, { name }, [skeleton]);
}
beforeEach(() => start());
// whoever is left would hear the messages of the next test
afterEach(() => {
  // The splice empties the shared list as it hands the actors over, so the next test starts with
  // none and nobody is destroyed twice.
  for (const actor of living.splice(0)) actor.destory();
});

/** an actor in view */
function show<T extends Actor>(actor: T): T {
  living.push(actor);
  actor.active = true;
  actor.tryLoadRes();
  step(actor, 0.1);
  return actor;
}

function step(actor: Actor, seconds: number): void {
  time += seconds;
  world.stage.host.advance(seconds * 1000);
  // The mask has twenty bits set for twenty slices, so the slow work in updateLazy is due at each
  // step, whatever creation number the actor got. The time must have moved before this call, since
  // tryUpdate does nothing when it gets the same time twice.
  actor.tryUpdate(time, 0xfffff, 20);
}

it('a door takes the figure along each time it steps into the light', () => {
  const open = vi.spyOn(mgrDirector, 'openDialog').mockReturnValue(undefined as never);
  const door = show(DoorLight.make('DoorLight', 1, world.node));
  const opened = (x: number, y: number) => {
    Object.assign(world.role, { x, y });
    step(door, 0.1);
    return open.mock.calls.length;
  };
  // The first two places lie exactly on the lower and the right border and don't count as inside.
  // At (0, 350) the dialog opens, a move within the light to (5, 390) adds nothing, and only
  // leaving to y 300 makes the next entry count.
  expect([opened(0, 344), opened(43, 370), opened(0, 350), opened(5, 390), opened(0, 300), opened(0, 350)]).toEqual([
    0, 0, 1, 1, 1, 2,
  ]);
  expect(open).toHaveBeenLastCalledWith('vCurrencyLoadingDialog', { loadingId: 1 });
  // on a walk to somewhere else it only passes by
  opened(0, 300);
  Object.assign(world.role, { bOnTheWay: true });
  expect(opened(0, 350)).toBe(2);
  // The figure is still in the light when its walk ends, and that is enough: the dialog opens at
  // the next step without a new entry.
  Object.assign(world.role, { bOnTheWay: false });
  expect(opened(0, 351)).toBe(3);
});

it('an effect goes along with its owner, ends by itself and gives its picture back', () => {
  const owner = show(StoryCharacter.make('NPCMrSan', 0, world.node));
  const effect = EffectLifeTime.make('effect', 0, world.node, EFFECT_TYPE.SPINE, 'smoke', 2, owner.position, 77);
  // The effect's last update is set to the same time, or its first step would also count the
  // second before it existed. From 1 on, half seconds add up without rounding, so four steps make
  // exactly the lifetime of 2.
  time = 1;
  effect.lastUpdateTime = time;
  effect.active = true;
  effect.tryLoadRes();
  const view = effect.resNode?.renderNode;
  // The effect was given the owner's position object, not numbers, so a change of the owner's x
  // has to reach it.
  owner.x = 333;
  for (let i = 0; i < 4; i++) step(effect, 0.5);
  expect([effect.x, effect.zIndex, effect.isVailed(), mgrPool.contain('spine', 'smoke')]).toEqual([
    333,
    77,
    true,
    false,
  ]);
  // An age of exactly 2 was still alive; this fifth step goes past it. The pool then hands out the
  // very view that was on show, still valid, where it had none to offer while the effect ran.
  step(effect, 0.5);
  expect([effect.isVailed(), view?.isValid, mgrPool.get('spine', 'smoke')]).toEqual([false, true, view]);
});

it('a character goes where a task needs them, and back when a cut-scene or the task is over', () => {
  const person = show(StoryCharacter.make('NPCMrSan', 0, world.node));
  // Task row 1 sends character 11 to the path point corner at (700, 0), in place of the (50, 60)
  // that the map gives.
  expect([person.x, person.y, person.npcId]).toEqual([700, 0, 11]);
  start({ npc_task_pos_db: {} });
  const free = show(StoryCharacter.make('NPCMrSan', 0, world.node));
  expect(free.x).toBe(50);
  const performing = vi.spyOn(mgrPerform, 'isPerforming').mockReturnValue(true);
  step(free, 0.1);
  // With no task left, the blackboard's appearPoint moves the character while a cut-scene is
  // performing. When that ends, the map's own place applies again.
  free.database.setData('appearPoint', 'corner');
  step(free, 0.1);
  expect(free.x).toBe(700);
  performing.mockReturnValue(false);
  step(free, 0.1);
  expect([free.x, free.y]).toEqual([50, 60]);
});

it('a character speaks to passers-by, at most every ten seconds, when nobody else does, and says what it is told to', () => {
  start({ npc_task_pos_db: {} });
  const person = StoryCharacter.make('NPCMrSan', 0, world.node);
  const bubbles = () => world.shown.filter((line) => line.startsWith('showBubble')).length;
  show(person);
  // The first bubble comes with the step inside show, at 0.1. Nine more seconds lead to 9.1, too
  // early for another, and the step of 1.1 to 10.2 is past the ten seconds.
  for (let i = 0; i < 9; i++) step(person, 1);
  expect(bubbles()).toBe(1);
  step(person, 1.1);
  expect(bubbles()).toBe(2);
  // A message with the character's name makes it speak at once, without waiting for the interval;
  // this is the third bubble.
  MsgHandler.sendMsg('MSG_NPC_PURPPLE', { name: 'NPCMrSan', tip: '走好' });
  expect(world.shown.at(-1)).toContain('走好');
  const speaking = Object.assign(GameController.ins as object, { bSpeaking: true });
  for (let i = 0; i < 12; i++) step(person, 1);
  expect(bubbles()).toBe(3);
  speaking.bSpeaking = false;
  // The character stands at x 50, so the figure is now 201 away and gets no greeting, though
  // nobody else is speaking any more.
  world.role.x = 251;
  for (let i = 0; i < 12; i++) step(person, 1);
  expect(bubbles()).toBe(3);
});

it('what is closed at this hour can neither be seen nor talked to', () => {
  const kiosk = show(InteractiveDecorate.make('Kiosk', 1, world.node));
  expect([kiosk.opacity, world.shown.some((line) => line.startsWith('showNpcTitle'))]).toEqual([0, false]);
});

// The first walker rests on the meeting point at 500 and the second 44 beside it. Normally that is
// 544, but when the bed begins at 520 that place is an obstacle and the other side, 456, is taken.
it.each([
  ['side by side', 9999, 544],
  ['never in a flower bed', 520, 456],
])('passers-by rest where their ways meet, %s', (_how, bedBegins, place) => {
  const walker = { spineId: 'smoke', pathPoints: ['corner', 'square'], npcTag: '', moveSpeed: 200 };
  start({ pedestrain_db: { 1: { id: 1, ...walker }, 2: { id: 2, ...walker } } });
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => [from, to]);
  vi.spyOn(mgrGame, 'findPolygon').mockImplementation(({ x }) => ({ bObstacle: x > bedBegins }) as never);
  const people = [1, 2].map((id) => Pedestrain.make('smoke', id, world.node));
  Object.assign(GameController.ins as object, { pedestrains: people });
  people.forEach(show);
  // Both walkers share one clock, so each sees 0.1 seconds between its own updates. The 40 rounds
  // make 4 seconds, enough for 800 units at speed 200, while the two points are 200 apart.
  for (let i = 0; i < 40; i++) for (const person of people) step(person, 0.05);
  expect(people.map(({ x }) => x)).toEqual([500, place]);
});

it('passers-by drop something as long as there is not enough of it about', () => {
  const walker = { id: 1, spineId: 'smoke', pathPoints: ['corner'], npcTag: '', moveSpeed: 200 };
  const litter = { throwGarbageIntervals: [2], throwGarbageRatio: 100, throwGarbageItems: [[101, 1, 1]] };
  start({
    item_template_db: { 101: { id: 101 } },
    pedestrain_db: { 1: { ...walker, ...litter } },
    pedestrain_item_limit_db: { 101: { id: 101, limitNum: 1 } },
  });
  vi.spyOn(mgrGame, 'findPath').mockImplementation((from, to) => [from, to]);
  vi.spyOn(mgrGame, 'findPolygon').mockReturnValue({ bObstacle: false } as never);
  const person = show(Pedestrain.make('smoke', 1, world.node));
  const { logs } = world.stage.host;
  // Three hours are skipped per round, and the log is emptied first so that the answer speaks of
  // this round alone. The limit is 1: the first round drops the item, the second leaves the amount
  // at 1 and logs that it is reached.
  const later = () => {
    logs.length = 0;
    mgrGameTimer.trySkipTime(3 * 3600);
    step(person, 0.1);
    world.stage.run(0.5);
    step(person, 0.1);
    return [mgrGarbage.getGarbageAmount(), logs.some(({ text }) => text === '物品id:101地图上数量已经达到最大!')];
  };
  expect(later()).toEqual([1, false]);
  expect(later()).toEqual([1, true]);
});
