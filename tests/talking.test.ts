/*
 * Checks talks with residents, phone calls and greetings, mostly by tapping the stage and reading
 * its texts. A talk starts with visit and goes on through choose, answer or plain taps. The
 * greeting test works differently: it mocks playStory and looks up which story would have been
 * played. Where a reload happens, the returned game replaces the old one, and a new day is opened
 * through tryOpenNewDay.
 */
import { expect, test, vi } from 'vitest';
import { RESIDENTS } from '../content/cast';
import { type City, city } from './rig/city';
import { answer, choose, visit } from './rig/people';
import { chain, purse, quietDay } from './rig/records';

test('a tap anywhere shows the last line, and only the next one ends the talk', async () => {
  const game = await city({ record: quietDay(10) });
  await visit(game, ['NPCJiangJiang', '罗大姐']);
  await choose(game, '最近生意怎么样？');
  await game.until(() => game.stage.findText('我：最近生意怎么样？'), 'the question');
  await game.tap('CC_buttonContinue');
  const button = await game.until(() => game.stage.findText('送他一个方的'), 'the last answer');
  const { x, y } = game.stage.centreOf(button);
  await game.tapText('送他一个方的');
  const thanks = '罗大姐：哈哈哈哈！你这孩子，有前途！';
  await game.until(() => game.stage.texts().some((text) => text.startsWith('罗大姐：哈哈')), 'the last line');
  // The line is still being written out: its start is there, the whole of it isn't.
  expect(game.stage.findText(thanks)).toBeNull();
  // where the answer was there is nothing now
  game.stage.tap(x, y);
  await game.run(0.2);
  // This tap follows after only 0.2 and must not end the talk; the whole line still has to be
  // there afterwards, and the next tap closes it.
  game.stage.tap(x, y);
  await game.run(0.5);
  expect(game.stage.findText(thanks)).not.toBeNull();
  game.stage.tap(x, y);
  await game.run(0.5);
  expect(game.shown('vStoryDialog')).toBeNull();
});

test.each([
  ['one topic', { 601: chain(601) }, '海哥，寿司'],
  ['the task', {}, '海哥，怎么了？'],
])('whatever there is to talk about, all that somebody sells is offered, and %s', async (_what, taskInfos, talk) => {
  const [SUSHI, NOODLES] = [1039, 1006];
  const mgrPlot = { taskInfos };
  const game = await city({ record: quietDay(11, { ...purse(60, SUSHI, NOODLES), mgrPlot }) });
  await visit(game, ['NPCHeiMao', '周大海']);
  const goods = ['卖鱼，看看行情', '买五份秘制鱼饵[40块]', '买一根碳素竿[800块]', '买一串贝壳风铃[120块]'];
  await game.until(() => game.stage.findText(goods[0]), 'what he sells');
  const shown = game.shown('CC_nodeButtonOptions')!.children.filter(({ active }) => active);
  const texts = game.stage.texts();
  expect([...goods, talk, '下次再聊'].filter((text) => !texts.includes(text))).toEqual([]);
  // Four goods, one thing to talk about and the goodbye make six; the count also catches an option
  // that isn't in the list.
  expect(shown).toHaveLength(6);
});

test('whoever can be waited with still has something to tell', async () => {
  const record = quietDay(18, purse(60));
  Object.assign(record.mgrGameTimer.curRecord, { day: 29 });
  Object.assign(record.mgrGameTimer.curRecord.mgrTask, { taskProgress: 22 });
  const game = await city({ record });
  await visit(game, ['NPCMaoBuBa', '阿树']);
  await game.until(() => game.stage.findText('坐到天黑'), 'the offer to wait');
  expect(game.stage.texts()).toContain('又看了眼手机');
});

test('a call ends with a tap beside the phone', async () => {
  const game = await city({ record: quietDay(10) });
  const { GameProxy } = await import('../src/game/game/GameProxy');
  for (const place of [
    { x: 8, y: 8 },
    { x: 288, y: 900 },
    { x: 288, y: 400 },
  ]) {
    GameProxy.playChat(1);
    await game.until(() => game.stage.findText('不好意思，打错了。'), 'the last words');
    game.stage.tap(place.x, place.y);
    await game.run(0.6);
    // At each of the three places the first tap leaves the call open and the second closes it.
    expect(game.shown('vChatDialog')).not.toBeNull();
    game.stage.tap(place.x, place.y);
    await game.run(0.5);
    expect(game.shown('vChatDialog')).toBeNull();
  }
});

test('nobody greets twice a day in the same words, also after a reload, and everybody does again tomorrow', async () => {
  const friends = [1, 2, 3, 4].map((id) => {
    return [id, { bUnlocked: true, historyChat: [{ chatId: id * 100 + 1, time: 1, bRead: true }] }];
  });
  /** with what everybody answers a tap: words, or only a gesture */
  const greetings = async (game: City) => {
    const { start } = await import('../src/game/game/framework/interaction');
    const { GameProxy } = await import('../src/game/game/GameProxy');
    const { cfg } = await import('../src/cfg');
    // With playStory mocked no story is played, so residents can be greeted one after the other
    // and the story's id is read from the call.
    const play = vi.spyOn(GameProxy, 'playStory').mockReturnValue(null);
    const all = RESIDENTS.map(({ tag, name }) => {
      // Without this, calls[0] would still be the first resident's.
      play.mockClear();
      start(Object.values(game.world.actorsMap).find((actor) => actor.interactiveName === tag)!);
      const { conversation, narrator } = cfg.get_story_db(play.mock.calls[0][0])!;
      return { name, conversation, narrator };
    });
    play.mockRestore();
    return all;
  };
  let game = await city({ record: quietDay(10, { mgrPlot: { npcInfos: Object.fromEntries(friends) } }) });
  const first = await greetings(game);
  expect(first.filter(({ conversation }) => !conversation)).toEqual([]);
  const heard = new Set(first.map(({ conversation }) => conversation));
  const later = [];
  for (let times = 0; times < 6; times++) {
    await game.run(1);
    if (times === 1) game = await game.reload();
    later.push(...(await greetings(game)));
  }
  const spoken = later.filter(({ conversation }) => conversation);
  // The left size is read before add runs, so equal sizes mean the words were there already: with
  // two heard, a repeat gives 2 and 2, new words give 2 and 3.
  expect(spoken.filter(({ conversation }) => heard.size === heard.add(conversation).size)).toEqual([]);
  // In the last round everybody must still have a narrator's text, so running out of words doesn't
  // mean no answer at all.
  expect(later.slice(-RESIDENTS.length).filter(({ narrator }) => !narrator)).toEqual([]);
  game.mgrGameTimer.tryOpenNewDay();
  await game.run(1);
  const tomorrow = await greetings(game);
  expect(tomorrow.filter(({ conversation }) => !conversation)).toEqual([]);
});

test.each([
  ['the kiosk', ['NPCZhaoDeYi', '韩伯'], '看看彩票', 'vLotterySelectDialog'],
  ['other answers', ['NPCJiangJiang', '罗大姐'], '柜台边的小东西', 'vStoryDialog'],
] as const)('a finger that goes on tapping an answer pays for nothing in %s', async (_, person, answer, view) => {
  const game = await city({ record: quietDay(10, { day: 12, ...purse(5000) }) });
  await visit(game, person);
  const { x, y } = game.stage.centreOf(await game.until(() => game.stage.findText(answer)));
  // a thumb never comes down twice at the same point
  const strays = [0, 21, -21, 9, -22, 24, 0, -19, 23, -8, 20, -24];
  // The twelve taps wander up to 24 sideways and 0, 12 or 24 in height, so some may hit whatever
  // answer appears at that place.
  for (const [taps, stray] of strays.entries()) {
    game.stage.tap(x + stray, y + (taps % 3) * 12);
    await game.run(0.4);
  }
  // Unspent money alone could mean that the taps missed, so the view that the answer leads to must
  // be there too.
  expect([game.mgrBag.getItemAmount(2), Boolean(game.shown(view))]).toEqual([5000, true]);
});

test('包阿姨 gives away one bag of tangerines a day', async () => {
  const TANGERINE = 1022;
  const PRAISE = '包阿姨，今天气色真好';
  let game = await city({ record: quietDay(10, { day: 12, ...purse(5000) }) });
  const greeted = async () => {
    await visit(game, ['NPCGuiFuRen', '包阿姨']);
    await game.until(() => game.stage.findText('下次再聊'), 'what she offers');
    return Boolean(game.stage.findText(PRAISE));
  };
  expect(await greeted()).toBe(true);
  await answer(game, PRAISE, '谢谢阿姨');
  expect(game.mgrBag.getItemAmount(TANGERINE)).toBe(1);
  game = await game.reload();
  expect(await greeted()).toBe(false);
  // The open talk is ended before the day changes and the next visit begins.
  await answer(game, '下次再聊');
  game.mgrGameTimer.tryOpenNewDay();
  await game.run(1);
  await visit(game, ['NPCGuiFuRen', '包阿姨']);
  // The praise has to be on offer again for this choice.
  await choose(game, PRAISE);
});
