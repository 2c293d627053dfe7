/*
 * Plays the built game in a browser page and follows one purse through an afternoon. The four
 * tests share that page and must run in order: 1000 gold becomes 900 and then 1100 with the carp,
 * 1102 with the bottles, 21102 after the ball draw and 21082 after the seeds. Taps go through the
 * rig's Game, while scripts sent into the page settle chance, read amounts and move time on. hurry
 * leaves the city paused, and goOn sets it going again.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { UMBRELLA_BUFF } from '../content/quests/rain';
import { Game } from './rig/Game';
import { quietDay } from './rig/records';
import { type Served, serveBuilt } from './rig/servers';

/** An afternoon of earning and spending in the city, by finger; what chance would decide is settled beforehand. */

const GOLD = 2;
const DOOR_CARD = 2008;
const BOTTLE = 102;
const SEEDS = 2073;
const ROD = 6001;
const CARP = 6102;
const PEOPLE = { 周大海: 'NPCHeiMao', 老七: 'NPCQiGai', 韩伯: 'NPCZhaoDeYi', 罗大姐: 'NPCJiangJiang' };
const LUCKY = [3, 8, 14, 21, 29];
const PULL = 'CC_LRB_buttonRetractRod';

let server: Served;
let game: Game;

beforeAll(async () => {
  server = await serveBuilt();
  // Two of the five numbers are known from the start; the note adds two more, which makes the 4
  // counted later.
  const numbers = LUCKY.map((num, i) => [i, { num, bUnLock: i < 2 }]);
  const day = quietDay(9, {
    // balls are drawn from the third day on
    day: 2,
    mgrBag: {
      itemData_general: {
        [GOLD]: [{ amount: 1000 }],
        [ROD]: [{ amount: 1, durability: 50 }],
        [BOTTLE]: [{ amount: 4 }],
        // nobody offers a flat
        [DOOR_CARD]: [{ amount: 1 }],
      },
    },
    mgrLottery: { shakeBallNumInfo: Object.fromEntries(numbers) },
  });
  // some videos may be had
  const record = { ...day, player: { items: { 13: 6, 14: 1 } } };
  game = await Game.open({ url: server.url, storage: { record_game518_v2: JSON.stringify(record) } });
  await game.tapNode('CC_buttonContinue');
  await game.arrive('vGameScene');
});
afterAll(async () => {
  // Either may be missing if the setup broke off. The page is closed before the server it was
  // loaded from.
  await game?.close();
  await server?.close();
});

/**
 * The text runs inside the page, where the names of this module are unknown: ids have to be
 * written into the script, and what must outlive one script goes on globalThis. T is a promise to
 * the compiler and isn't checked.
 */
const run = <T>(script: string) => game.page.evaluate(script) as Promise<T>;
const has = (id: number) => run<number>(`mgrBag.getItemAmount(${id})`);
const clock = () => run<number>('mgrGameTimer.getTodayTime()');
async function leave(view: string, button = 'CC_buttonClose'): Promise<void> {
  await game.tapNode(`${view}/${button}`);
  await game.waitUntilGone(view);
}

/** lets the city live faster until something is so, and then holds it still */
const hurry = (until: string) =>
  run(`(async () => {
    stage.paused = false;
    while (!(${until})) {
      for (let i = 0; i < 15 && !(${until}); i++) stage.frame(1 / 30);
      if (!(${until})) await new Promise((done) => setTimeout(done));
    }
    stage.paused = true;
  })()`);
const goOn = () => run('stage.paused = false');

/** stands before somebody, or by the water, as soon as their name is seen */
async function visit(place: string): Promise<void> {
  // place is an expression for the page too. Sixty frames of a thirtieth give the city two seconds
  // to take notice of the newcomer.
  await run(`{
    const { x, y } = ${place};
    gameController.transmitToPos(x - 30, y);
    for (let i = 0; i < 60; i++) stage.frame(1 / 30);
  }`);
}
async function meet(name: keyof typeof PEOPLE): Promise<void> {
  await visit(`Object.values(gameController.actorsMap).find(({ npcTag }) => npcTag === '${PEOPLE[name]}')`);
  await game.tapText(name);
}

test('a carp is pulled out of the river with all strength, looked up, and sold', async () => {
  await visit('Object.values(gameController.allBuildings.FishingPosUpper)[0]');
  await game.tapText('上游钓台');
  await game.tapText('开始钓鱼[100块]');
  await game.tapNode('CC_LRB_buttonTossRod');
  await run(`globalThis.fish = Object.values(gameController.dynamicActors).find(({ name }) => name === 'Fish')`);
  await hurry(`fish.database.getData('bFinedBait')`);
  // Kind, weight and size are settled after the bait is found and before the bite counts as real.
  await run(`Object.assign(fish, { fishId: ${CARP}, weight: 5, bBig: true })`);
  await hurry(`fish.database.getData('eatStyle') === 'real' && fish.database.getData('bWaitingEnd') === false`);
  await game.tapNode(PULL);
  const fights = 'gameController.role.canRetractRodQuickly()';
  await hurry(`${fights} && stage.root.findDeep('${PULL}').activeInTree`);
  while (await run(fights)) await game.tapNode(PULL);
  await goOn();
  await game.tapText('图鉴');
  await leave('vFishIllustrateDialog');
  await game.tapText('确 定');
  await game.tapNode('CC_LRT_buttonEndtFish');
  await game.until(() => !(globalThis as any).gameController.role.isFishing());
  expect([await has(GOLD), await has(CARP), await run('mgrFishing.isFishUnlocked(6102)')]).toEqual([900, 1, true]);

  // At 40 a kilo the 5.00 kg bring 200, which takes 900 to 1100.
  await run('mgrFishing.getPurchaseFishInfo(1, 6102).todayPrice = 40');
  await meet('周大海');
  await game.tapText('卖鱼，看看行情');
  await game.tapText('5.00 kg');
  await game.tapNode('CC_buttonRent');
  expect([await has(GOLD), await has(CARP)]).toEqual([1100, 0]);
  await leave('vSeaFoodSupermarketDialog');
});

test('somebody by the road buys bottles', async () => {
  await meet('老七');
  await game.tapText('卖捡来的东西');
  await game.tapNode('CC_buttonItem');
  await game.tapNode('CC_buttonSellAll');
  expect([await has(GOLD), await has(BOTTLE)]).toEqual([1102, 0]);
  await leave('vBeggarSellDialog');
});

test('a note from the street tells what the ball draw brings', async () => {
  await run('mgrGarbage.addGarbage(gameController.role.x + 40, gameController.role.y, 2100, 1)');
  await game.tapText('幸运纸条');
  await game.tapNode('vAdLuckyEvent2Dialog/CC_button2');
  await game.tapText('关 闭');
  await game.tapText('确定关闭');
  await game.waitUntilGone('vAdLuckyEvent2Dialog');
  expect(await run('Object.values(mgrLottery.getShakeBallInfo()).filter(({ bUnLock }) => bUnLock).length')).toBe(4);

  await meet('韩伯');
  await game.tapText('看看彩票');
  const balls = await game.until(() => (globalThis as any).vLotterySelectDialog?.shakeBallIndex);
  await game.tapNode(`vLotterySelectDialog/CC_button${balls}`);
  for (const num of LUCKY) await game.tapText(String(num));
  // Read right before the draw, which must take exactly 300 seconds of the day.
  const before = await clock();
  await game.tapNode('CC_buttonShake');
  await hurry('globalThis.vLotteryShakeBallResultDialog');
  await goOn();
  await game.tapNode('vLotteryShakeBallResultDialog/CC_buttonSure');
  expect([await has(GOLD), (await clock()) - before]).toEqual([21102, 300]);
  await leave('vLotterySelectDialog', 'CC_LRT_buttonClose');
});

test('seeds are bought by the handful, and given back', async () => {
  // whoever stands in the rain without one is asked for it first
  await run(`mgrBuff.addBuff(${UMBRELLA_BUFF})`);
  await meet('罗大姐');
  await game.tapText('买点东西');
  await game.tapText('种子');
  // The amount starts at 1, so two taps make 3 seeds for 30 gold; giving one back later brings 10.
  for (let more = 0; more < 2; more++) await game.tapNode('CC_buttonRight');
  await game.tapNode('CC_buttonOk');
  await expect.poll(() => has(SEEDS)).toBe(3);
  expect(await has(GOLD)).toBe(21072);
  await leave('vSuperMarketDialog');
  await meet('罗大姐');
  await game.tapText('卖点东西');
  await game.tapNode('CC_buttonItem');
  await game.tapNode('CC_buttonSell');
  expect([await has(GOLD), await has(SEEDS)]).toEqual([21082, 2]);
  const saved = 'JSON.parse(localStorage.record_game518_v2).mgrGameTimer.curRecord.mgrBag.itemData_general';
  // Gold is item 2 in the browser's storage, with its amount in the first stack. It is polled
  // because the save may be written later than the purse changes.
  await expect.poll(() => run(`${saved}[2][0].amount`)).toBe(21082);
});
