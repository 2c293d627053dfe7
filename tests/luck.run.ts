/*
 * Plays a scratch ticket, a stone and a container auction in one real page and checks purse and
 * clock after each. The tests build on one another: each expected sum starts from what the test
 * before it left, so they must run in this order and cannot be run singly. Scripts are passed as
 * strings and use the managers that the page holds as globals.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

/** A round of each, one after another, with a real finger and an outcome worked out by hand. */

let server: Served;
let game: Game;

beforeAll(async () => {
  server = await serveSources();
  // 9940 gold on top of the 60 of a new life make 10000
  game = await Game.open({ url: `${server.url}preview.html?scene=data&size=576x1024&give=[[2,9940]]` });
  await game.page.waitForSelector('body[data-ready=yes]');
});
afterAll(async () => {
  await game?.close();
  await server?.close();
});

const run = (script: string) => game.page.evaluate(script);
/** purse and clock: a new life begins with 60 gold, at 06:40 */
const state = () => run('[mgrBag.getItemAmount(2), mgrGameTimer.getTodayTime()]');

test('the last crumb of foil pays the ticket', async () => {
  const cell = (amount: number, bWin: boolean) => ({ patternIds: [1, bWin ? 1 : 2, 1], amount, bWin, bGold: false });
  // The second and the fourth cell win: 300 + 100 = 400, the realAmount below.
  const lottery2Infos = [50, 300, 800, 100, 50, 1500].map((amount, i) => cell(amount, i === 1 || i === 3));
  const context = { ticketId: 1, lottteryResult: { lottery2Infos, realAmount: 400, bShowNum3: false } };
  await run(`void mgrDirector.openDialog('vLottery2Dialog', ${JSON.stringify(context)})`);
  await game.waitForNode('CC_nodeScratch');
  await expect.poll(() => run('vLottery2Dialog.bOpenCompleted')).toBe(true);
  // six strokes across the foil, 72 apart, from y = 344 to y = 704
  for (let row = 0; row < 6; row++) await game.drag(44, 344 + 72 * row, 532, 344 + 72 * row);
  // 10000 + 400 gold; 06:40 is 24000 seconds, and the ticket takes 300.
  await expect.poll(state).toEqual([10400, 24300]);
  await game.tapText('关 闭');
});

test('a stone shows its jade under the saw, and is sold', async () => {
  // the first cut is worth 1700, so selling right after it shows that this price is paid and not a
  // later one
  const cuts = { 1: { materialId: 2, price: 1700 }, 2: { materialId: 0, price: 90 }, 3: { materialId: 0, price: 90 } };
  const offer = { itemId: 501, num: 1, price: 800, resultInfo: cuts };
  await run(`mgrCutStone.updateStoneInfo(); Object.assign(mgrCutStone.getDailyStoneInfoByIndex(0), ${JSON.stringify(offer)});
    mgrCutStone.buyStone(0); void mgrDirector.openDialog('vStoneCutDialog', { itemId: 501, price: 800, index: 0 })`);
  await game.tapText('切一刀');
  await game.tapText('直接卖出');
  // 10400 - 800 for the stone + 1700 for the cut = 11300; the clock has moved on by 1200 seconds.
  await expect.poll(state).toEqual([11300, 25500]);
  expect(await run('mgrBag.getItemAmount(501)')).toBe(0);
});

test('a container goes to the only bidder, and its goods into the bag', async () => {
  // The container is drawn again until it is of box 1, and the emptied addPriceRatio leaves nobody
  // to bid against.
  await run(`while (mgrContainerAuction.getContainerInfo().boxId !== 1) mgrContainerAuction.generateContainerInfo();
    cfg.get_container_blind_box_db(1).addPriceRatio = []; void mgrDirector.openDialog('vContainerDialog')`);
  await game.tapText('结束扫描');
  await game.pass(1);
  await game.tapText('加价');
  await expect.poll(() => run('vContainerDialog.bidCount')).toBe(1);
  // read before the container is taken, to be looked for in the bag afterwards
  const goods = await run('vContainerDialog.containerInfo.itemIds');
  await run('vContainerDialog.restWaitTime = 0.1');
  await game.tapText('留下');
  // 600 less than after the stone; the clock stands where it was
  expect(await state()).toEqual([10700, 25500]);
  for (const id of goods as number[]) expect(await run(`mgrBag.getItemAmount(${id})`)).toBeGreaterThan(0);
});
