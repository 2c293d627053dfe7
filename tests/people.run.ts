/*
 * Drives one built game in a browser, started from a prepared record, through paying, meeting,
 * giving, finding and shaking. The tests share that game and run in order, so purse, bag, day and
 * fondness carry over from one to the next. Taps and waits go through the helpers of the rig,
 * while scripts evaluated in the page read the game's managers or set up what chance would
 * otherwise decide.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { Game } from './rig/Game';
import { answer, approach, enterCity, hearOut, isRead, listen, type Person, visit } from './rig/meet';
import { quietDay } from './rig/records';
import { type Served, serveBuilt } from './rig/servers';

/** Some days with people, with a real finger. The clock is stepped: nobody waits for a walk to end. */

const GOLD = 2;
const HOUSE_CARD = 2008;
const HONEY = 1041;
const BIRD = 5026;
const SINGER: Person = ['NPCWuChuMan', '苏晚晴'];
const PARTING = ['捡到归你', '试得不错'];

/** the fifth day with a friend who has grown fond of the player */
const record = quietDay(12, {
  day: 4,
  mgrBag: {
    itemData_general: { [GOLD]: [{ amount: 2 }], [HOUSE_CARD]: [{ amount: 1 }], [HONEY]: [{ amount: 1 }] },
  },
  mgrNpc: { npcInfos: { 1: { stage: 2, stageStartDay: { 2: 2 }, bDebuted: true, favorability: 30 } } },
  mgrPlot: { npcInfos: { 1: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
});

let server: Served;
let game: Game;

beforeAll(async () => {
  server = await serveBuilt();
  game = await Game.open({
    url: server.url,
    storage: { record_game518_v2: JSON.stringify(record) },
  });
  await enterCity(game);
});
afterAll(async () => {
  await game?.close();
  await server?.close();
});

const run = (script: string) => game.page.evaluate(script) as Promise<any>;
const bag = (item: number) => run(`mgrBag.getItemAmount(${item})`);
/**
 * Counts from the game's current day, so it can be called again and again whatever day the tests
 * before have reached.
 */
const tomorrow = () => run('mgrGameTimer.setDayAndTime(mgrGameTimer.getCurDayIndex() + 1, 43200)');
const fondness = () => run('mgrNpc.getFavorability(1)');

test('soup is for those who can pay it', async () => {
  // Gives the gold left and whether the soup took at least 600 of the game's time. With 2 gold the
  // price of 3 can't be paid and no such time passes; with 48 more, 50 - 3 leaves 47.
  const soup = async () => {
    await visit(game, ['NPCQiGai', '老七']);
    const before = await run('mgrGameTimer.getTodayTime()');
    await answer(game, '来一碗汤[3块]');
    return [await bag(GOLD), (await run('mgrGameTimer.getTodayTime()')) - before >= 600];
  };
  expect(await soup()).toEqual([2, false]);
  await run(`mgrBag.addItemAmount(${GOLD}, 48, '')`);
  expect(await soup()).toEqual([47, true]);
});

test('a chance meeting, a game lost and one won, and a present that becomes a memory', async () => {
  // The draw is replaced so that the meeting is certain. `void` makes the script's result
  // undefined, so the assigned function isn't handed back as the value to evaluate.
  await run('void (mgrLove.drawAccident = () => 1)');
  await approach(game, SINGER);
  await game.until(() => (globalThis as any).mgrAccident.isInAccident());
  await game.pass(15);
  await listen(game, () => isRead(game, SINGER[1]));
  await game.tapText(SINGER[1]);
  // The meeting can end with either of the two partings: this gives the index of the one on show,
  // or -1 while neither is, which keeps the listening going.
  const read = async () => (await Promise.all(PARTING.map((text) => isRead(game, text)))).indexOf(true);
  await listen(game, async () => (await read()) >= 0);
  await answer(game, PARTING[await read()], '下次再聊');
  expect(await run('mgrAccident.isInAccident()')).toBe(false);
  expect(await fondness()).toBeGreaterThan(30);
  // on the next days she waits to be asked
  await run('void (mgrLove.drawAccident = () => {})');

  // The lost game comes first and must leave her fondness as it was; the won one must raise it.
  for (const bFound of [false, true]) {
    await tomorrow();
    await visit(game, SINGER);
    // Measured after the visit, so that nothing the visit itself may add is counted as the game's
    // reward.
    const before = await fondness();
    await answer(game, '玩捉迷藏');
    await game.pass(2);
    if (bFound) {
      await visit(game, SINGER);
      await answer(game, '找到你啦！');
      // she walks home
      await game.pass(60);
    } else await game.pass(150);
    expect([await run('mgrHideAndSeek.isInHideGame()'), (await fondness()) > before]).toEqual([false, bFound]);
  }

  await tomorrow();
  await visit(game, SINGER);
  const before = await fondness();
  await answer(game, '送她礼物');
  await game.until(() => (globalThis as any).vBagDialog);
  // Taps the honey again until the button to give it can be read, at most 20 times; if it never
  // shows, the tap after the loop has nothing to hit.
  for (let tries = 0; tries < 20 && !(await isRead(game, '赠送给她')); tries++) {
    // The item's id is passed in as an argument instead of being taken from the surrounding scope.
    // The walk doesn't stop at a match, so the last node with that id is the one returned.
    await game.tapAtOnce((stage, id) => {
      let found: SceneNode | undefined;
      stage.root.walk((node: any) => {
        if (node.item?.itemId === id) found = node;
      });
      return found;
    }, HONEY);
    await game.pass(0.5);
  }
  await game.tapText('赠送给她');
  await game.waitForNode('vStoryDialog');
  await hearOut(game);
  // The record held a single jar, so giving it leaves 0.
  expect([await bag(HONEY), (await fondness()) > before]).toEqual([0, true]);
  await visit(game, SINGER);
  await answer(game, '她好像有话要说', '随时陪你', '记在心里');
  await game.tapNode('CC_LLB_buttonLove');
  await game.tapNode('CC_buttonDetail');
  await game.tapNode('CC_buttonMemory');
  await game.tapText('好的');
});

test('a find still lies there after a reload, and is taken once', async () => {
  await run(`{
    const { x, y } = gameController.role.position;
    mgrGarbage.addGarbage(x + 40, y, ${BIRD}, 2);
  }`);
  await game.page.reload();
  await enterCity(game);
  await game.tapText('木头小鸟');
  await game.pass(3);
  // Both birds of the one find are in the bag, and the name no longer lies on the ground to be
  // taken again.
  expect([await bag(BIRD), await isRead(game, '木头小鸟')]).toEqual([2, false]);
});

test('a tree is shaken until nothing more falls', async () => {
  await run(`{
    const [tree] = Object.values(gameController.allBuildings.InteractiveTree1);
    gameController.transmitToPos(tree.x + 60, tree.y - 30);
  }`);
  let shakes = 0;
  // The game itself says when the tree is done; the count is checked afterwards, so a tree that
  // gives up too early fails too.
  for (; await run('mgrTrees.isTreeCouldShake(1)'); shakes++) {
    await game.tapText('摇晃');
    await game.pass(0.8);
  }
  expect(shakes).toBeGreaterThanOrEqual(6);
  await game.pass(1);
  expect(await isRead(game, '摇晃')).toBe(false);
});
