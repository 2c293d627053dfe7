/*
 * Plays the built game in a page twice: once from the title through six lessons, once from a
 * prepared record through a chain of tasks, a reload and a chat on the phone. Both tests use one
 * server, but each opens its own Game. Fingers go through the rig, while scripts run in the page
 * read the managers, set the clock or fill the bag. Within a test each step builds on the state
 * that the one before has left, so the order counts.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './rig/Game';
import { answer, enterCity, isRead, listen, type Person, visit } from './rig/meet';
import { quietDay } from './rig/records';
import { type Served, serveBuilt } from './rig/servers';

/** The first steps of a life, and what gives the next days their plot, with a real finger. */

const XIAOYU = 4;
const SKATER: Person = ['NPCHunHun', '小凯'];
const CHESS_KING: Person = ['NPCJiaYiFang', '陈棋王'];

let server: Served;
beforeAll(async () => {
  server = await serveBuilt();
});
// If serveBuilt has failed, server is still undefined, and closing it would add a second error to
// the real one.
afterAll(() => server?.close());

/**
 * The script is text for the page and can't see this file's constants, so their values are written
 * into it. A leading void keeps a result from being waited for and sent back.
 */
const run = (game: Game, script: string) => game.page.evaluate(script) as Promise<any>;
/**
 * The ids come in the order of this list, not in that of completion.
 */
const learned = (game: Game) =>
  run(game, '[101, 102, 103, 104, 111, 112].filter((id) => mgrGuide.isGuideCompleted(id))');

const begins = (game: Game, lesson: number) =>
  game.until((id) => (globalThis as any).mgrGuide.isStepGuiding(id, 0), lesson);

/** a lesson begins, and its hand points at the thing */
async function follow(game: Game, lesson: number, node: string): Promise<void> {
  await begins(game, lesson);
  await game.tapNode(node);
}

test('a new life: the arrival, the memory, the first morning and every lesson', async () => {
  const game = await Game.open({ url: server.url });
  await game.tapNode('CC_buttonNewGame');
  await game.tapNode('CC_buttonStart');
  // through the scene on the street and the leaves of the memory, until the hand shows how to walk
  for (let seconds = 0; seconds < 300 && !(await run(game, 'mgrGuide.isStepGuiding(101, 1)')); seconds++) {
    await game.tapAtOnce((stage) => {
      const memory = stage.root.findDeep('vMemoryNormalDialog');
      return memory?.activeInTree ? memory.findDeep('CC_nodeTouch') : null;
    });
    // One second a round, so the walk lesson has about 300 seconds to appear; running out doesn't
    // fail here, but in what follows.
    await game.pass(1);
  }
  await game.touch('touchStart', [{ x: 288, y: 892, id: 1 }]);
  await game.touch('touchMove', [{ x: 360, y: 892, id: 1 }]);
  await game.pass(0.5);
  await game.touch('touchEnd', []);
  await game.until(() => !(globalThis as any).mgrGuide.isGuiding());
  expect(await learned(game)).toEqual([101]);

  // the glass eye is found on the second morning
  await run(game, 'void mgrGameTimer.setDayAndTime(2, 28900)');
  await game.waitForNode('vStoryDialog');
  await answer(game, '好啊');
  await follow(game, 102, 'CC_buttonTargetAdvice2');
  await run(game, `void mgrBag.addItemAmount(2, 200, '')`);
  await run(game, `void mgrDirector.openDialog('vLotterySelectDialog')`);
  await begins(game, 103);
  await game.pass(1);
  // the city has one too
  await game.tapAtOnce(() => (globalThis as any).vLotterySelectDialog.findDeep('buttonEvilEye'));
  await follow(game, 104, 'CC_buttonGuide');
  await run(game, 'vLotterySelectDialog.closeDialog(true)');
  await run(game, `void mgrDirector.openDialog('vPackageCheckDialog')`);
  await follow(game, 111, 'CC_nodeCheckScreen');
  await follow(game, 112, 'CC_buttonYes');
  expect(await learned(game)).toEqual([101, 102, 103, 104, 111, 112]);
  await game.close();
});

test('a lost chess piece opens a promise on its way back, over a reload; a friend writes ten messages', async () => {
  // Four messages are there already: with the ten that are still to come, the history ends at 14.
  const historyChat = [401, 410, 412, 414].map((chatId) => ({ chatId, time: 0, bRead: true }));
  const record = quietDay(10, { mgrPlot: { npcInfos: { [XIAOYU]: { bUnlocked: true, historyChat } } } });
  const storage = { record_game518_v2: JSON.stringify(record) };
  const game = await Game.open({ url: server.url, storage });
  /** of the piece, its way back and the promise: 1 locked, 2 begun, 4 rewarded */
  const reach = (...states: number[]) =>
    listen(game, () => run(game, `[301, 302, 351].map((id) => mgrPlot.getTaskState(id)).join() === '${states}'`));
  await enterCity(game);
  await visit(game, CHESS_KING);
  await answer(game, '您在找什么？', '我帮您留意');
  // The script compares text: the three states joined give '2,1,1', and so does the array put into
  // the template.
  await reach(2, 1, 1);
  await visit(game, SKATER);
  await answer(game, '你的轮子上有字', '帮你找个新的', '拉钩');
  await reach(4, 2, 2);
  await game.page.reload();
  await enterCity(game);
  // The same three states as before the reload, now read back from the store.
  await reach(4, 2, 2);
  await visit(game, CHESS_KING);
  await answer(game, '您的“车”找到了', '它去旅行了');
  await reach(4, 4, 2);

  await run(game, 'void mgrGameTimer.setDayAndTime(5, 27000)');
  await game.tapNode('CC_LRB_buttonPhone');
  await game.tapNode('CC_buttonItem');
  await game.tapText('江小渔');
  for (const text of ['堵车', '按喇叭', '替我问好']) await game.tapText(text);
  for (let glances = 0; glances < 60 && !(await isRead(game, '问了。它们问你：几点下班？')); glances++)
    await game.pass(1);
  expect(await run(game, `mgrPlot.npcInfos[${XIAOYU}].historyChat.length`)).toBe(14);
  await game.tapNode('CC_buttonCloseMain');
  await game.close();
});
