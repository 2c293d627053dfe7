/*
 * Plays scenes with the companions in a simulated city: a record sets up the day, helpers tap
 * names, options and buttons, and the outcome is read from the managers or from the words on the
 * stage. Most tests start through `begin`, which clears away whatever else could happen that day;
 * the one about the voyage needs its tasks and calls `city` itself. The game's modules are loaded
 * only after the city has started. Within a test the steps build on one another, as fondness,
 * stage and day carry over.
 */
import { expect, test, vi } from 'vitest';
import presets from '../content/records/presets.records';
import { type City, city } from './rig/city';
import { approach, choose, choosePresent, hearOut, type Person, putAway, visit } from './rig/people';
import { chain, greatDay, quietDay } from './rig/records';

/**
 * Managers and records know her by this id, the world and the stage by the two names in HERSELF.
 */
const SINGER = 1;
const HERSELF: Person = ['NPCWuChuMan', '苏晚晴'];
const HONEY = 1041;
/**
 * In seconds since midnight: 12 × 3600.
 */
const NOON = 43200;

/** A day in the city on which nobody else wants anything. */
async function begin(curRecord: Record<string, unknown>): Promise<City> {
  const game = await city({ record: quietDay(7, curRecord) });
  const { cfg } = await import('../src/cfg');
  const { mgrSpecialEvent } = await import('../src/game/manager/mgrSpecialEvent');
  const { DialogBase } = await import('../src/zbframework/view/DialogBase');
  for (const table of ['main_task_db', 'evil_eye_task_db', 'task_trigger_condition_db'] as const) {
    // The rows are removed from the table object itself; the list of ids is taken beforehand, so
    // deleting doesn't disturb the loop.
    const rows = cfg.getDb(table) as Record<string, unknown>;
    for (const id of Object.keys(rows)) delete rows[id];
  }
  mgrSpecialEvent.showEvent = () => {};
  // The city was started while the tables were still full, so a dialog may be open already and
  // would cover the people.
  for (const dialog of DialogBase.openDialogs) dialog.closeDialog(true);
  return game;
}

/** the fifth day with somebody who has grown fond of the player */
const friends = () => ({
  day: 4,
  mgrBag: { itemData_general: { 2: [{ amount: 500 }], [HONEY]: [{ amount: 1 }] } },
  mgrNpc: { npcInfos: { [SINGER]: { stage: 2, stageStartDay: { 2: 2 }, bDebuted: true, favorability: 30 } } },
  mgrPlot: { npcInfos: { [SINGER]: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
});

/**
 * To be called after the city has started. The exports of the four modules end up in one object.
 */
const managers = async () => ({
  ...(await import('../src/game/manager/mgrFollow')),
  ...(await import('../src/game/manager/mgrHideAndSeek')),
  ...(await import('../src/game/manager/mgrLove')),
  ...(await import('../src/game/manager/mgrNpc')),
});

test('a new friend has a card, then a page in the love book', async () => {
  const game = await begin({ day: 1 });
  const { mgrNpc } = await managers();
  // The button appears only with the first friend; further down the same one is tapped.
  expect(game.shown('CC_LLB_buttonLove')).toBeNull();
  await visit(game, HERSELF);
  await choose(game, '很好听', '收 起');
  // The card has to be gone before the next option can be chosen.
  await game.until(() => !game.shown('vNpcDebutDialog'));
  await choose(game, '加个好友');
  await hearOut(game);
  expect([mgrNpc.isShowedIntroduction(SINGER), mgrNpc.getFavorability(SINGER)]).toEqual([true, 3]);
  // the first day counts as soon as some time has passed
  await game.run(1);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_spritePaintingSmall');
  await game.tapText('互动信息');
  expect(game.stage.texts().join()).toContain('已经认识了1天');
});

test('who meets her by chance gets words or a present, and says goodbye', async () => {
  const game = await begin(friends());
  const { mgrAccident } = await import('../src/game/manager/mgrAccident');
  const { mgrLove } = await managers();
  await approach(game, HERSELF);
  await game.until(() => mgrAccident.isInAccident(), 'a chance meeting');
  await game.until(() => game.stage.findText('苏晚晴'));
  await game.run(15);
  // Putting away is part of the condition, so it is repeated at each try until her name can be
  // touched.
  await game.until(() => putAway(game) && game.canTouchPlate('苏晚晴'), 'her name, with nothing over it');
  await game.tapText('苏晚晴');
  // Either of the two endings may come up. The wait hands back the one found, which is then the
  // option to choose.
  const parting = await game.until(() => ['捡到归你', '试得不错'].find((text) => game.stage.findText(text)));
  // they have greeted one another: whatever else one wants needs no second greeting
  await choose(game, parting, '下次再聊');
  await hearOut(game);
  // The meeting is over, and she can't start another one for now.
  expect([mgrAccident.isInAccident(), mgrLove.isCanNpcTriggerAccidentEvent(SINGER)]).toEqual([false, false]);
});

test('in the evening after the voyage all four speak of it, also when one meets them by chance', async () => {
  const record = greatDay(20, { 2731: chain(2733) });
  // This is the object inside the record, so the changes below reach the game, provided they are
  // made before the city starts.
  const { curRecord } = record.mgrGameTimer;
  const friend = { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] };
  Object.assign(curRecord.mgrTask, { rewardedBaseTaskIds: [4422, 5722, 5731, 5732] });
  Object.assign((curRecord as any).mgrPlot, { npcInfos: { 1: friend, 2: friend, 3: friend, 4: friend } });
  const game = await city({ record });
  const { cfg } = await import('../src/cfg');
  const { pickCondition } = await import('../src/game/game/framework/interaction');
  const { mgrAccident } = await import('../src/game/manager/mgrAccident');
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  // Gives two lines for a person: what she says when visited, found from her tag by way of the
  // condition that holds now, and the first sentence of a chance meeting.
  const said = (id: number) => [
    cfg.get_story_db(pickCondition(cfg.get_plot_npc_db(id)!.npcTag)!.storyId)!.conversation,
    cfg.get_love_accident_sentence_db(
      cfg.get_love_accident_conversation_db(mgrAccident.startAccident(id, 1))!.sentenceIds[0],
    )!.content,
  ];
  const everybody = () => [1, 2, 3, 4].map(said);
  mgrTask.commitData('MSG_FINISH_PERFORM', 11);
  const tonight = everybody();
  // Asking twice must give the same words, so neither line may be drawn by lot or used up within
  // the evening.
  expect(everybody()).toEqual(tonight);
  expect(tonight[3]).toEqual(['我家出了趟门！又回来了！我一直在家！', '我们过河了！你看见了吗！']);
  game.mgrGameTimer.tryOpenNewDay();
  await game.run(1);
  const tomorrow = everybody().flat();
  // Two lines from each of four people make eight, and none of them may be heard again the next
  // day.
  expect(tonight.flat().filter((words) => tomorrow.includes(words))).toEqual([]);
});

test('the prepared day before a date has somebody who comes along', async () => {
  // Found by the end of its description, so renaming the preset breaks this test.
  const prepared = presets['cfg/record_local'].find(({ desc }) => desc.endsWith('约会之前'));
  const game = await begin(JSON.parse(prepared!.recordStr));
  const { mgrFollow, mgrNpc } = await managers();
  expect(mgrNpc.getMeetPassDay(SINGER)).toBe(16);
  await visit(game, HERSELF);
  await choose(game, '一起走走');
  await game.until(() => mgrFollow.isInFollow());
});

test('a day each for a walk, a game lost and won, a gift, and a memory', async () => {
  const game = await begin(friends());
  const { mgrFollow, mgrHideAndSeek, mgrLove, mgrNpc } = await managers();
  // a chance meeting would take the day's talk
  mgrLove.triggerAccidentEvent = () => undefined;
  // Jumps to the next noon without playing the hours between.
  const tomorrow = () => game.mgrGameTimer.setDayAndTime(game.mgrGameTimer.getCurDayIndex() + 1, NOON);
  const fondness = () => mgrNpc.getFavorability(SINGER);
  const her = () => game.world.allNpcs[HERSELF[0]][0];

  await visit(game, HERSELF);
  await choose(game, '一起走走');
  // Waits for the beginning first: before it nobody follows either, and the wait for the end would
  // be over at once.
  await game.until(() => mgrFollow.isInFollow());
  await game.until(() => !mgrFollow.isInFollow(), 'the end of the walk');
  // 30 and 5 for the walk make 35, and her event for the day is spent.
  expect([fondness(), mgrLove.isCanTriggerLoveEvent(SINGER)]).toEqual([35, false]);
  // who asks again hears that she has to rest
  await visit(game, HERSELF);
  for (const offer of ['玩捉迷藏', '送她礼物']) await game.until(() => game.stage.findText(offer), offer);
  await choose(game, '一起走走');
  await game.until(() => game.stage.findText('恋爱事件cd中或进行中!'), 'the reason');
  expect(mgrFollow.isInFollow()).toBe(false);

  // Lost first, then won, on two days, because one event uses up the day.
  for (const bFound of [false, true]) {
    tomorrow();
    await visit(game, HERSELF);
    // Where she stands before hiding; she has to come back to exactly this x.
    const stage = her().x;
    await choose(game, '玩捉迷藏');
    await game.until(() => mgrHideAndSeek.isInHideGame());
    await game.run(2);
    if (bFound) {
      await visit(game, HERSELF);
      await choose(game, '找到你啦！');
      const { x, y } = her();
      await hearOut(game);
      await game.run(0.5);
      // she has said so, and walks away
      const way = Math.hypot(her().x - x, her().y - y);
      // More than 20 within the half second shows that she has set off, less than 200 that she
      // walks and doesn't leap.
      expect(way).toBeGreaterThan(20);
      expect(way).toBeLessThan(200);
      await game.until(() => her().x === stage, 'her way home');
    } else mgrHideAndSeek.tryOverGame(140);
    // Both outcomes must be over before the next round moves the day on.
    await game.until(() => !mgrHideAndSeek.isInHideGame(), 'the end of the game');
    // Losing leaves the 35 as they are; finding her adds 6.
    expect(fondness()).toBe(bFound ? 41 : 35);
  }

  tomorrow();
  await visit(game, HERSELF);
  await choose(game, '送她礼物');
  await game.until(() => game.shown('vBagDialog'));
  await choosePresent(game);
  await game.tapText('赠送给她');
  await hearOut(game);
  // 41 and 3 for the gift make 44, and the only honey is gone.
  expect([fondness(), game.mgrBag.getItemAmount(HONEY)]).toEqual([44, 0]);

  // She has something to say now: 44 points are above the 40 that stage 2 asks for, and the three
  // calls of `tomorrow` have brought the five days as well.
  await visit(game, HERSELF);
  await choose(game, '她好像有话要说', '随时陪你', '记在心里');
  await hearOut(game);
  expect(mgrNpc.getNpcStage(SINGER)).toBe(3);
  await game.tap('CC_LLB_buttonLove');
  await game.tap('CC_buttonDetail');
  await game.tap('CC_buttonMemory');
  expect(game.stage.texts().join()).toContain('第一排');
});

test('the love book says what the next heart waits for, and that she has something to say only when she has', async () => {
  const contact = (chatId: number) => ({ bUnlocked: true, historyChat: [{ chatId, time: 1, bRead: true }] });
  const npcInfos = { 1: contact(101), 2: contact(201), 3: contact(301), 4: contact(401) };
  const game = await begin({ day: 29, mgrPlot: { npcInfos } });
  const { cfg } = await import('../src/cfg');
  const { Condition } = await import('../src/game/manager/Condition');
  const { greetingsOf } = await import('../src/game/manager/isOffered');
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const { mgrDirector } = await import('../src/zbframework/manager/mgrDirector');
  const { mgrNpc } = await managers();
  const today = game.mgrGameTimer.getCurDayIndex();
  const TALK = '她好像有话要说';

  // True only if every greeting she might open with has the option and its condition holds at this
  // moment; one greeting without it is enough for false.
  const isOffered = (npcId: number) =>
    greetingsOf(cfg.get_plot_npc_db(npcId)!.npcTag).every(({ option }) =>
      option
        .map((id) => cfg.get_fix_NPC_option_db(id)!)
        .some(({ name, Condition: when }) => name === TALK && Condition.tryAnalysisCondition(when)),
    );
  // Puts her into the given state, with the stage begun so many days ago, and returns the line in
  // the love book together with whether the talk is offered. The two should agree.
  const tell = async (npcId: number, stage: number, favorability: number, days: number) => {
    Object.assign(mgrNpc.getNpcInfo(npcId)!, { stage, favorability, stageStartDay: { [stage]: today - days } });
    // so that the city notices how much she likes the player
    await game.run(1.5);
    const page = mgrDirector.openDialog('vLoveBookDetailDialog', { npcId }) as any;
    const line = await game.until(() => page.labelNextStage, 'her page');
    // Read before the page is closed.
    const { text } = line;
    page.closeDialog(true);
    return [text, isOffered(npcId)];
  };

  // From stage 1 the next heart takes 15 points and no waiting, so 6 leave 9 to go. From stage 2
  // it takes 40 points and 5 days; missing points are named before missing time. From stage 3, 80
  // points do after 10 days but not after 9.
  for (const id of [1, 2, 3, 4]) {
    expect(await tell(id, 1, 6, 0)).toEqual(['还差 9 点好感', false]);
    expect(await tell(id, 1, 15, 0)).toEqual([TALK, true]);
    expect(await tell(id, 2, 39, 9)).toEqual(['还差 1 点好感', false]);
    expect(await tell(id, 2, 40, 4)).toEqual(['好感够了，还要一点时间', false]);
    expect(await tell(id, 2, 40, 5)).toEqual([TALK, true]);
    expect(await tell(id, 3, 80, 9)).toEqual(['好感够了，还要一点时间', false]);
    expect(await tell(id, 3, 80, 10)).toEqual([TALK, true]);
  }
  // Leaves the first one at stage 4, which the next check relies on: the same values for the
  // second gave the plain talk in the loop above.
  expect(await tell(1, 4, 80, 1)).toEqual(['', false]);
  // all that she has to say now is that she knows of the other
  expect(await tell(2, 3, 80, 10)).toEqual(['你身边已经有人了', true]);

  for (const quarrel of [1121, 1221, 1321]) mgrPlot.unlockNewTaskId(quarrel);
  // `today` keeps its old value, so the stages set below began 25 days ago and time can't be what
  // is missing.
  game.mgrGameTimer.setDayAndTime(today + 20, NOON);
  vi.spyOn(mgrTask, 'getMainTaskProgress').mockReturnValue(42);
  // 40 points and enough days opened the talk before; an open quarrel now comes first.
  for (const id of [1, 2, 3, 4]) expect(await tell(id, 2, 40, 5)).toEqual(['先跟她和好', false]);
});
