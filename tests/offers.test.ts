/*
 * Visits people of the city with a prepared record and looks at which options their conversations
 * offer or hold back. A `reload` opens the page again with what the game has saved, which shows
 * whether a used-up offer stays used up. An option counts as missing only after another one of the
 * same conversation has been seen; otherwise a list that is not there yet would pass as well.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { ask, type Person, visit } from './rig/people';
import { chain, purse, quietDay } from './rig/records';

/** What nobody may do all day long, or not with a full purse. */

const HOST: Person = ['NPCManagerWang', '沈曼'];
const CHECKER: Person = ['NPCYanShuai', '赵安'];
const KIOSK: Person = ['NPCZhaoDeYi', '韩伯'];
const HOUSE: Person = ['BuildingRiverApartment', '河景公寓'];
/**
 * The bag keeps an item as a list under its number; 2 is the gold.
 */
const withGold = (amount: number) => ({ mgrBag: { itemData_general: { 2: [{ amount }] } } });

test('one container a day, also for those who close the page over the auction once they have seen into it', async () => {
  const early = await city({ record: quietDay(12, withGold(9000)) });
  await ask(early, HOST, '参加集装箱拍卖', 'vContainerDialog');
  // the talk before it has ended
  await early.run(2);
  // The first visit ended before the torch came, so the auction must still be on offer here. `ask`
  // would fail otherwise.
  const game = await early.reload();
  await ask(game, HOST, '参加集装箱拍卖', 'vContainerDialog');
  await game.until(() => game.stage.findText('结束扫描'), 'the torch');
  const back = await game.reload();
  await visit(back, HOST);
  await back.until(() => back.stage.findText('和她比比口才'));
  // This time the page was closed after the torch had appeared, and that has used up the auction
  // of the day.
  expect(Boolean(back.stage.findText('参加集装箱拍卖'))).toBe(false);
});

test('parcels wait for the rush hour once somebody has begun a shift, and 韩伯 for an empty purse', async () => {
  const game = await city({ record: quietDay(12, withGold(100_000)) });
  await ask(game, CHECKER, '帮忙看安检机', 'vPackageCheckDialog');
  const { mgrPackageCheck } = await import('../src/game/manager/mgrPackageCheck');
  // One settled parcel is enough to count as a shift begun, though the player leaves right after
  // it.
  mgrPackageCheck.settleParcel(false);
  // who leaves has had it
  await game.tap('CC_LT_nodeMenu/CC_buttonClose');
  await game.tapText('确定');
  await game.run(2);
  const noon = await game.reload();
  await visit(noon, CHECKER);
  await noon.until(() => noon.stage.findText('查到过什么怪东西？'));
  expect(Boolean(noon.stage.findText('帮忙看安检机'))).toBe(false);
  const evening = await noon.reload();
  // The same record that offered nothing at noon offers the shift again at six in the evening.
  evening.skipTo(18);
  await ask(evening, CHECKER, '帮忙看安检机', 'vPackageCheckDialog');

  const rich = await evening.reload();
  rich.mgrBag.addItemAmount(2, 1000, '');
  await visit(rich, KIOSK);
  await rich.until(() => rich.stage.findText('您自己刮不刮？'));
  expect(Boolean(rich.stage.findText('看看彩票'))).toBe(false);
});

test('how an auction goes is told before the one of the day, however much there is to talk about', async () => {
  const game = await city({ record: quietDay(12, { day: 21, ...purse(9000) }) });
  await visit(game, HOST);
  await game.until(() => game.stage.findText('参加集装箱拍卖'));
  // Both options have to stand in the list at the same time: the explanation must not be pushed
  // out by the auction itself.
  expect(Boolean(game.stage.findText('拍卖怎么玩？'))).toBe(true);
});

test('whoever lives in the house gets home, however many errands lead to its door', async () => {
  const errands = { 1511: chain(1511), 2821: chain(2823), 3011: chain(3011), 3021: chain(3023), 3111: chain(3113) };
  const game = await city({ record: quietDay(12, { day: 30, ...purse(60), mgrPlot: { taskInfos: errands } }) });
  await visit(game, HOUSE);
  await game.until(() => game.stage.findText('302，有人吗？'), 'the errands');
  // The errands are on the screen by now, so this tap proves that the way home stands beside them
  // and was not crowded out.
  await game.tapText('回家');
  await game.until(() => game.shown('vCurrencyLoadingDialog'), 'the way in');
});

test('whoever keeps a counter trades, however many errands lead there', async () => {
  const errands = { 2711: chain(2711), 2911: chain(2911), 3111: chain(3112), 2411: chain(2412), 2211: chain(2212) };
  const game = await city({ record: quietDay(12, { day: 20, ...purse(60), mgrPlot: { taskInfos: errands } }) });
  await visit(game, ['NPCJiangJiang', '罗大姐']);
  await game.until(() => game.stage.findText('苹果怎么了？'), 'the errands');
  // The filter keeps the missing options, so a failure names the one that was crowded out.
  expect(['买点东西', '卖点东西'].filter((text) => !game.stage.findText(text))).toEqual([]);
});

test('a car can be chartered from the first days on, and whoever does so still has the video for the brighter torch', async () => {
  const game = await city({ record: quietDay(9) });
  const { mgrPlayer } = await import('../src/game/manager/mgrPlayer');
  const RARE_VIDEO = 14;
  await visit(game, ['NPCBike', '人力车']);
  await game.until(() => game.stage.findText('听个故事，包车七天'), 'his story');
  mgrPlayer.addItemAmount(RARE_VIDEO, 1, '');
  await game.tapText('听个故事，包车七天');
  await game.until(() => game.mgrGame.isBycycleVip(), 'the pass');
  // The video is counted only after the pass has been granted: a price taken for it would have
  // been paid by then.
  expect(mgrPlayer.getItemAmount(RARE_VIDEO)).toBe(1);
});
