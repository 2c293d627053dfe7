/*
 * Plays games of luck in the simulated city, closes the page in the middle of them and checks the
 * purse after coming back. Each test starts from a record of its own, mostly with 50,000 gold, so
 * the expected sums can be read from that number. reload() gives a new City, and from then on the
 * test has to ask that one. comeBack() does it twice, which shows that a prize is handed over once
 * and not at every return.
 */
import { expect, test } from 'vitest';
import type { vBagItem } from '../src/game/view/node/bag/vBagItem';
import { type City, city } from './rig/city';
import { approach, ask } from './rig/people';
import { quietDay } from './rig/records';

/** The page is closed over a game of luck: the next one hands over what was won, once, or goes on with the game. */

const GOLD = 2;
const STONE = 501;
/**
 * the part of a saved record that fills the purse
 */
const PURSE = { mgrBag: { itemData_general: { [GOLD]: [{ amount: 50_000 }] } } };
const MINUTE = 60;

const begin = () => city({ record: quietDay(12, PURSE) });
const managers = async () => {
  const { mgrLottery } = await import('../src/game/manager/lottery/mgrLottery');
  const { mgrCutStone } = await import('../src/game/manager/mgrCutStone');
  return { mgrLottery, mgrCutStone };
};
const gold = (game: City) => game.mgrBag.getItemAmount(GOLD);

/** closes the page, comes back, and comes back once more: what was settled stays as it was */
async function comeBack(game: City): Promise<City> {
  const back = await game.reload();
  await back.run(2);
  // What was owed has been paid by now; if the second return paid it again, the comparison below
  // would fail.
  const held = gold(back);
  const again = await back.reload();
  await again.run(2);
  expect(gold(again)).toBe(held);
  return again;
}

test('a ticket that nobody has scratched pays what was drawn, and takes its time', async () => {
  const game = await begin();
  const { mgrLottery } = await managers();
  await ask(game, ['NPCZhaoDeYi', '韩伯'], '看看彩票', 'vLotterySelectDialog');
  // The key of the entry is needed as well, since the ticket's button carries it in its name. A
  // ticket with a result is taken because its prize is then known before anything is scratched.
  const [slot, ticket] = Object.entries(mgrLottery.getTodayTickets()).find(([, one]) => one.lotteryResult)!;
  await game.tap(`CC_button${slot}`);
  await game.until(() => game.shown('vLottery2Dialog'));
  // taken after the purchase, so that the price is already gone and only the prize can make a
  // difference
  const left = gold(game);
  expect(left).toBeLessThan(50_000);
  const before = game.mgrGameTimer.getTodayTime();
  const back = await comeBack(game);
  expect(gold(back)).toBe(left + ticket.lotteryResult!.realAmount);
  const passed = back.mgrGameTimer.getTodayTime() - before;
  // The clock counts seconds: at least 300 for the ticket itself, and less than 2400 with all that
  // passes during the two returns.
  expect(passed).toBeGreaterThanOrEqual(5 * MINUTE);
  expect(passed).toBeLessThan(40 * MINUTE);
});

test('five numbers may still be chosen after a call, and the drum owes what it has drawn', async () => {
  const game = await begin();
  const { mgrLottery } = await managers();
  mgrLottery.updateLotteryInfo();
  // A ticket without a lotteryResult: nothing is drawn yet, so the dialog must come back after the
  // reload with its numbers still to be chosen.
  mgrLottery.getTodayTickets()[1] = { totalTicketId: 1, bAdDouble: false, bUsed: false };
  mgrLottery.openLotteryTicket(1, true);
  await game.until(() => game.shown('vLotteryShakeBallDialog'));
  const back = await game.reload();
  await back.until(() => back.shown('vLotteryShakeBallDialog'));
  for (const num of [3, 8, 14, 21, 29]) await back.tapText(String(num));
  await back.tap('CC_buttonRight');
  await back.tap('CC_buttonShake');
  const stake = 1000;
  // The stake leaves the purse with the shake: 49,000 remain, and the prize is not among them yet.
  expect(gold(back)).toBe(50_000 - stake);
  // The debt is read before the page is closed, as the sum to expect afterwards: 49,000 plus
  // owed.gold.
  const [owed] = back.mgrGameTimer.getData('mgrWinnings');
  expect(gold(await comeBack(back))).toBe(50_000 - stake + owed.gold);
});

test('a stone that has been sold is gone, and one that is paid for is there', async () => {
  // what was left of a bag out of which more had been cut than it held
  const itemData_general = { [GOLD]: [{ amount: 50_000 }], [STONE]: [{ amount: -3 }] };
  const game = await city({ record: quietDay(12, { mgrBag: { itemData_general } }) });
  const { mgrCutStone } = await managers();
  const held = () => game.mgrBag.getItemAmount(STONE);
  // the -3 of the record counts as none, so the stone added next is really there and can be cut
  expect(held()).toBe(0);
  game.mgrBag.addItemAmount(STONE, 1, '');
  await game.tap('CC_LRB_buttonBag');
  await game.run(0.5);
  // Bag items are found by the `item` that they carry; other nodes are passed over before the cast
  // is used.
  game.stage.root.walk(
    (node) => 'item' in node && (node as vBagItem).item.itemId === STONE && game.stage.tapNode(node),
  );
  await game.tapText('切石头');
  // the saw's button lies at the same place
  await game.run(0.5);
  await game.tap('CC_buttonCut');
  await game.tap('CC_buttonSell');
  await game.until(() => !game.shown('vStoneCutDialog'));
  // With the last stone gone, the options and the description that belonged to it must be closed
  // as well.
  expect([held(), game.shown('CC_nodeOptions'), game.shown('CC_nodeInfo')]).toEqual([0, null, null]);
  const sold = gold(game);
  // a second saw that was still open
  game.mgrDirector.openDialog('vStoneCutDialog', { itemId: STONE });
  // There is no stone left for this saw: the tap has to close the dialog without a cut, a payment
  // or a stone below zero.
  await game.tap('CC_buttonCut');
  await game.until(() => !game.shown('vStoneCutDialog'));
  expect([held(), gold(game), mgrCutStone.getSawnStone()]).toEqual([0, sold, null]);
});

test('a stone lies under the saw as it was left, and nobody cuts it twice', async () => {
  const game = await begin();
  const { mgrCutStone } = await managers();
  // put into the bag without being paid for, so the purse stays at 50,000 until the sale
  game.mgrBag.addItemAmount(STONE, 1, '');
  game.mgrDirector.openDialog('vStoneCutDialog', { itemId: STONE });
  await game.tap('CC_buttonCut');
  await game.until(() => game.shown('CC_buttonSell'));
  // The price of this cut is remembered, because the same cut, and not a new one, must be sold
  // after the reload.
  const [cut] = mgrCutStone.getSawnStone()!.cuts;
  const back = await game.reload();
  await back.until(() => back.shown('CC_buttonSell'));
  // Between cut and sale the stone is in neither place: it has left the bag, and no gold has come
  // for it.
  expect([gold(back), back.mgrBag.getItemAmount(STONE)]).toEqual([50_000, 0]);
  await back.tap('CC_buttonSell');
  await back.until(() => !back.shown('vStoneCutDialog'));
  // sold once: two more returns add nothing to 50,000 and the price of the cut
  expect(gold(await comeBack(back))).toBe(50_000 + cut.price);
});

test('where no lottery may be, its shop has no name, and 韩伯 offers boxes', async () => {
  const game = await city({ record: quietDay(12, PURSE), hub: true });
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  const { renameLottery } = await import('../src/game/start/renameLottery');
  // The switch has to arrive before renameLottery and before the city is entered, for both the
  // sign and the offers are checked against it.
  mgrCop.onReceiveSdkCop('{"b_close_lottery":1}');
  renameLottery();
  await game.enterCity();
  await approach(game, ['NPCZhaoDeYi', '韩伯']);
  expect(game.stage.root.findDeep('BuildingStore')?.findDeep('art07')?.active).toBe(false);
  // the same dialog as for tickets, but reached through an offer that speaks of boxes
  await ask(game, ['NPCZhaoDeYi', '韩伯'], '看看宝箱', 'vLotterySelectDialog');
  expect(game.stage.texts()).toContain('开之前，先洗手。');
});
