/*
 * Checks what the dark brings: waits that end in it, an event held back until a performance and
 * the talk after it are over, and a lamp. The tests start from records of a given hour, set off
 * options by tapping or straight through GameProxy, and measure the result in the light of the
 * scene, in spied calls or in the purse.
 */
import { expect, test, vi } from 'vitest';
import { DARK } from '../content/quests/nightfall';
import { type City, city } from './rig/city';
import { answer, chooseThing, visit } from './rig/people';
import { chain, greatDay, purse, quietDay } from './rig/records';

const GOLD = 2;

/** the last evening of the story, and what else waits for the dark */

/** how much light the sky gives, from 0 to 255 */
async function daylight(game: City): Promise<number> {
  const { ZB2DLight } = await import('../src/game/light/ZB2DLight');
  // The light is read a moment after the clock was moved, so that the sky can follow; the
  // strongest of the three channels counts.
  await game.run(0.1);
  const { r, g, b } = ZB2DLight.ins!.albedoColor;
  return Math.max(r, g, b);
}

test('whoever waits for the dark gets up when the city is dark', async () => {
  const game = await city({ record: greatDay(9, { 2731: chain(2733), 1521: chain(1524) }) });
  const { mgrGameTimer: clock } = game;
  expect(await daylight(game)).toBeGreaterThan(180);
  game.world.transmitToFunc('BuildingRiverApartment');
  await game.tapText('河景公寓');
  await game.tapText('坐在门口等天黑');
  await game.tapText('天黑了');
  await game.until(() => !game.shown('vStoryDialog'), 'the evening');
  // With 0 digits toBeCloseTo allows less than half an hour to either side.
  expect(clock.getHour()).toBeCloseTo(DARK, 0);
  expect(await daylight(game)).toBeLessThan(100);
  await game.tapText('河景公寓');
  await game.until(() => game.stage.findText('面好了！'), 'the way upstairs');

  // and so does everybody else who says so
  const { cfg } = await import('../src/cfg');
  const { GameProxy } = await import('../src/game/game/GameProxy');
  const WAITS = 1;
  // Gathers the options of type 1 with a first parameter above 0 whose story speaks of nightfall:
  // 天黑, 天 with 暗 somewhere after it, or 下山. Narrator and option text are searched as one string.
  const ends = Object.values(cfg.get_story_db_map()).flatMap(({ narrator, textOptions, optionEffects }) =>
    optionEffects.flatMap((id, i) => {
      const option = cfg.get_fix_NPC_option_db(id);
      const bWaits = option?.type === WAITS && Number(option.param[0]?.[0]) > 0;
      return bWaits && /天黑|天.*暗|下山/.test(narrator + textOptions[i]) ? [option] : [];
    }),
  );
  // Guards the loop below, which would pass without a single option.
  expect(ends.length).toBeGreaterThan(3);
  for (const option of ends) {
    // Back to nine in the morning before each option, or the night brought by the one before would
    // let the next pass without doing anything.
    clock.setDayAndTime(52, 9 * 3600);
    GameProxy.useOption(option);
    expect(await daylight(game)).toBeLessThan(100);
  }
}, 60_000);

const NEWSPAPER = 175;
const PLAYS = 325;

test('nothing comes between the voyage and what is said about it', async () => {
  const record = greatDay(17.5, { 2731: chain(2732) });
  const told: Record<string, boolean> = record.mgrGameTimer.curRecord.mgrSpecialEvent.todayTriggeredTimeEvent;
  // Leaves the newspaper untold for today, so that it can still come.
  delete told[NEWSPAPER];
  const game = await city({ record });
  const { cfg } = await import('../src/cfg');
  const { mgrPerform } = await import('../src/game/manager/plot/mgrPerform');
  const { GameProxy } = await import('../src/game/game/GameProxy');
  const { mgrSpecialEvent } = await import('../src/game/manager/mgrSpecialEvent');
  // it is due as soon as they are back
  Object.assign(cfg.get_special_event_db(NEWSPAPER)!, { condition: `hr>=${DARK}` });
  // among others, and not beside him with whom the story goes on
  game.world.transmitToFunc('NPCJiangNan');
  const sails = Object.values(cfg.get_fix_NPC_option_db_map()).find(
    ({ type, param }) => type === PLAYS && param[0][0] === 11,
  );
  GameProxy.useOption(sails);
  await game.until(() => mgrPerform.isPerforming(), 'the voyage');

  const { bubbles } = game.world as unknown as { bubbles: { isEmpty: boolean } };
  const isSpeaking = () => !bubbles.isEmpty;
  const isDark = () => !!game.shown('CC_nodeMask');
  // A call at the wrong moment throws. One at the right moment is merely recorded and shows
  // nothing.
  const came = vi.spyOn(mgrSpecialEvent, 'showEvent').mockImplementation(() => {
    if (mgrPerform.isPerforming() || isDark() || isSpeaking()) throw new Error('an event lies over the voyage');
  });
  let remarks = 0;
  let bSpoke = false;
  for (let left = 200; left > 0 && !came.mock.calls.length; left -= 0.5) {
    await game.run(0.5, 0.1);
    const bSpeaks = !mgrPerform.isPerforming() && !isDark() && isSpeaking();
    // Counts beginnings of speech: silent, speaking, speaking, silent, speaking makes 2. Samples
    // lie 0.5 apart, so bubbles without a silent sample between them count as one.
    if (bSpeaks && !bSpoke) remarks++;
    bSpoke = bSpeaks;
  }
  expect(came).toHaveBeenCalledWith(NEWSPAPER);
  expect(remarks).toBeGreaterThan(1);
}, 60_000);

test('the lamp that 罗大姐 sells lights the way after dark, and 沈曼 gives the same one', async () => {
  const game = await city({ record: quietDay(DARK, purse(60)) });
  const { cfg } = await import('../src/cfg');
  const { ZBSpotLight } = await import('../src/game/light/ZBSpotLight');
  await visit(game, ['NPCJiangJiang', '罗大姐']);
  await answer(game, '柜台边的小东西', '最底下那一层', '头灯，30 块');
  const isLit = () => Boolean(ZBSpotLight.ins?.node.activeInTree);
  // 60 less 30 for the lamp; buying it lights nothing until it is put on.
  expect([game.mgrBag.getItemAmount(GOLD), isLit()]).toEqual([30, false]);
  await game.tap('CC_LRB_buttonBag');
  await game.until(() => game.shown('vBagDialog'), 'the bag');
  await chooseThing(game, '穿戴');
  await game.tapText('穿戴');
  await game.until(isLit, 'the light');
  // The reward has to be one piece of the very item now on the head.
  expect(cfg.get_plot_main_task_db(501)?.rewardItems).toEqual([[game.mgrGame.getCurHeadwearId(), 1]]);
});
