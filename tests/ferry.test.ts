/*
 * Plays one crossing in a running city and a talk that leads up to it, then checks the conditions
 * that decide which state of the ferry holds. The first test compares the same positions,
 * opacities, zoom and hour before, during and after script 11. The tests of the conditions need no
 * city: they hand made-up attribute values straight to the parser.
 */
import { expect, test } from 'vitest';
import { HOME, IN_REPAIR, RAN_AWAY, SAILS_AGAIN } from '../content/quests/lastFerry';
import { parseCondition } from '../src/game/manager/conditionParser';
import { city } from './rig/city';
import { chain, greatDay } from './rig/records';

test('the ferry sails with everybody aboard, and in the end all is as before', async () => {
  // on the tallest phone, which sees most of the other side
  // the answer that begins the voyage has ended that task
  const record = greatDay(17.5, { 2731: chain(2733) });
  const game = await city({ record, before: (stage) => stage.resize(576, 1400) });
  const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
  const { live } = await import('../src/game/live');
  const { lightHour } = await import('../src/game/light/lightHour');
  const world = live.world!;
  const [ferry] = Object.values(world.allBuildings.Ferry);
  const [singer] = Object.values(world.allNpcs.NPCWuChuMan);
  const placesOf = () => [ferry, singer, world.role!].map(({ x, y }) => [Math.round(x), Math.round(y)]);
  const before = placesOf();
  const named = (name: string) => Object.values(world.actorsMap).find((actor) => actor.name === name)!;
  const [boats, farBank] = ['boats', 'FarBank'].map(named);
  // Asks for the mark anew at every call, so a missing mark means that the world put none up, not
  // that nobody asked for one.
  const isMarked = () => {
    world.showProblem(singer, '', 0, 0);
    return !!game.shown('problem');
  };
  expect([isMarked(), boats.opacity]).toEqual([true, 255]);
  let over = false;
  // few frames: only the order of what happens counts
  const until = async (look: () => boolean) => {
    // At most 80 rounds. look is called once more after the loop, so it has to bear repeated
    // calls, and a wait in vain fails at that line.
    for (let second = 0; second < 80 && !look(); second++) await game.run(1, 0.1);
    expect(look()).toBe(true);
  };
  mgrPerform.playScript(11, () => {
    over = true;
  });

  await until(() => singer.x > ferry.x && world.role!.x < ferry.x);
  // nothing else is on the river, or over anybody's head, and night comes only now
  expect([isMarked(), boats.opacity]).toEqual([false, 0]);
  expect(lightHour()).toBeLessThan(18.5);
  expect([ferry.opacity, named('FerryLent').opacity]).toEqual([255, 0]);
  // Taken before the crossing. The distance from ferry to player is compared with it under way,
  // where a precision of -1 allows a difference of less than 5.
  const [berth, , seat] = placesOf();
  await until(() => ferry.x > berth[0] + 200);
  // whoever is aboard has come along
  expect(world.role!.x - ferry.x).toBeCloseTo(seat[0] - berth[0], -1);
  expect(world.camera!.zoom).toBeLessThan(0.6);
  expect(lightHour()).toBe(20);

  // The right edge can only grow from 0 and the lower edge only fall from infinity, so the first
  // look already replaces the latter.
  const seen = { right: 0, bottom: Number.POSITIVE_INFINITY };
  await until(() => {
    const { x, y, width } = world.visibleRect;
    Object.assign(seen, { right: Math.max(seen.right, x + width), bottom: Math.min(seen.bottom, y) });
    return over;
  });
  // the picture of the other side ends beyond what is seen of it
  expect(seen.right).toBeLessThan(farBank.x + farBank.width);
  // y grows upwards and the picture hangs from its upper left corner: with y 900 and height 500 it
  // would end at 400, and the view may reach down to exactly 400.
  expect(seen.bottom).toBeGreaterThanOrEqual(farBank.y - farBank.height);
  await game.run(1);
  expect(placesOf()).toEqual(before);
  expect(boats.opacity).toBe(255);
  expect(world.camera!.zoom).toBe(1);
  expect(lightHour()).toBeCloseTo(17.5, 0);
});

test('whoever comes too early for the helmsman sits with him until it is time', async () => {
  const game = await city({ record: greatDay(9, { 2731: chain(2731) }) });
  const { mgrGameTimer: clock } = await import('../src/game/manager/mgrGameTimer');
  const ask = async (text: string) => {
    await game.tapText('老七');
    // Each round taps Continue if it is there and then looks for the choice, so the number of
    // lines before it doesn't matter.
    await game.until(() => {
      const next = game.shown('CC_buttonContinue');
      if (next) game.stage.tapNode(next);
      return game.stage.findText(text);
    }, text);
    await game.tapText(text);
    await game.until(() => !game.stage.findText(text), 'the end of the choice');
  };
  game.world.transmitToFunc('NPCQiGai');
  await ask('坐到傍晚');
  await game.until(() => game.stage.findText('是时候了'));
  // what is done isn't said
  expect(game.stage.texts().join()).not.toContain('坐到傍晚');
  await game.tapText('是时候了');
  await game.until(() => !game.shown('vStoryDialog'), 'the evening');
  // in time for the voyage at five
  expect(clock.getHour()).toBeGreaterThanOrEqual(16.5);
  expect(clock.getHour()).toBeLessThan(16.75);
  await ask('七叔，上船了');
});

const STATES = { HOME, IN_REPAIR, RAN_AWAY, SAILS_AGAIN };
const [LOCKED, DONE] = [1, 4];

/** what the ferry is to a player who has come so far */
function statesOf(day: number, progress: number, foundHer: boolean, lent: boolean): string[] {
  const known: Record<string, number> = {
    day,
    mainTaskProgress: progress,
    'PLOTMAINSTATE(1422)': foundHer ? DONE : LOCKED,
    'PLOTMAINSTATE(2722)': lent ? DONE : LOCKED,
  };
  // Collects the name of every condition that holds, so a gap gives an empty list and an overlap
  // two names. An attribute that known lacks arrives as undefined; a condition that asks for a new
  // one needs an entry there.
  return Object.entries(STATES).flatMap(([name, when]) =>
    parseCondition(when).holds((attribute) => known[attribute]) ? name : [],
  );
}

// Day 44 with progress 42 is RAN_AWAY as long as foundHer is false, and IN_REPAIR as soon as it is
// true.
test.each([
  ['the first day', 1, 1, false, false, 'HOME'],
  ['late with the debts', 40, 20, false, false, 'HOME'],
  ['he has borrowed for a clock', 27, 27, false, false, 'IN_REPAIR'],
  ['one morning it is gone', 44, 42, false, false, 'RAN_AWAY'],
  ['and stays away until somebody looks for it', 58, 52, false, true, 'RAN_AWAY'],
  ['found', 44, 42, true, true, 'IN_REPAIR'],
  ['the great day', 51, 51, true, true, 'SAILS_AGAIN'],
  ['nobody has found the word for it yet', 55, 51, true, false, 'IN_REPAIR'],
  ['ever after', 90, 61, true, true, 'SAILS_AGAIN'],
])('%s', (_when, day, progress, foundHer, lent, state) => {
  expect(statesOf(day, progress, foundHer, lent)).toEqual([state]);
});

test('there is always one ferry, and never two', () => {
  // The values sit on both sides of the steps, such as 43 and 44 or 26 and 27; with the two flags
  // that makes 7 * 8 * 4 = 224 cases.
  for (const day of [1, 27, 43, 44, 50, 51, 60])
    for (const progress of [1, 26, 27, 41, 42, 50, 51, 61])
      for (const foundHer of [false, true])
        for (const lent of [false, true]) expect(statesOf(day, progress, foundHer, lent)).toHaveLength(1);
});
