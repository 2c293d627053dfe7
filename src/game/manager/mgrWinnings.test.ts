/*
 * Checks that winnings reach the bag exactly once, that a restart cancels those still owed, and
 * that damaged records do no harm. The last test plays four games straight through their managers
 * and compares the change in gold with what each game reported. Item 2 is the gold throughout, and
 * messages to the player are replaced by a spy.
 */
import { expect, test, vi } from 'vitest';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { luckTables } from '../test/luckTables';
import { startTestGame } from '../test/startTestGame';
import { mgrLottery } from './lottery/mgrLottery';
import { mgrBag } from './mgrBag';
import { mgrContainerAuction, worthOf } from './mgrContainerAuction';
import { mgrCutStone } from './mgrCutStone';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrWinnings } from './mgrWinnings';

const day = { time: 30000, day: 3 };
const gold = () => mgrBag.getItemAmount(2);

test('winnings are handed over once, and never in another life', () => {
  const told = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  startTestGame(luckTables, { mgrGameTimer: { curRecord: day, dayStartRecord: day } });
  const before = gold();
  const won = mgrWinnings.owe('ticket', { gold: 700, minutes: 5 });
  expect(gold()).toBe(before);
  expect([mgrWinnings.handOver(won), mgrWinnings.handOver(won)]).toEqual([true, false]);
  // The five minutes are skipped on the clock as well: 30000 + 5 * 60 = 30300.
  expect([gold(), mgrGameTimer.getTodayTime()]).toEqual([before + 700, 30300]);

  for (const restart of ['reStartToday', 'reStart'] as const) {
    const lost = mgrWinnings.owe('balls', { gold: 1000 });
    mgrGameTimer[restart]();
    // The restart loads the list of debts again, so the object held here is no longer in it, and
    // the 700 gold from above are gone too.
    expect([mgrWinnings.handOver(lost), mgrWinnings.handOverAll(), gold()]).toEqual([false, false, before]);
  }
  expect(told).not.toHaveBeenCalled();
});

test('what a record tells of unknown games is left alone', () => {
  const told = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  // The first entry names something that every object inherits, so a plain lookup would take it
  // for a game; the next two name no game at all. Only the container is kept, with its unusable
  // gold counting as nothing.
  const owed = [{ from: 'toString', gold: 5 }, null, 'x', { from: 'container', itemIds: [3002, 99999, 'y'], gold: {} }];
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { ...day, mgrWinnings: owed } } });
  const before = gold();
  expect([mgrWinnings.handOverAll(), mgrWinnings.handOverAll()]).toEqual([true, false]);
  expect([gold(), mgrBag.getItemAmount(3002), told.mock.calls.length]).toEqual([before, 1, 1]);
});

test('every game can be played without a screen', () => {
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  startTestGame(luckTables, { mgrGameTimer: { curRecord: day } });
  // Enough gold for all the stakes, since the games share one bag.
  mgrBag.addItemAmount(2, 1_000_000, '');
  const spent = (play: () => number) => {
    const before = gold();
    // The order matters: the game runs first, and the gold is counted after it. The result is the
    // reported change less the real one, so 0 means that they agree.
    return play() - (gold() - before);
  };
  // each says what it should have changed
  const games = {
    ticket: () => {
      mgrLottery.updateLotteryInfo();
      const slot = Object.keys(mgrLottery.getTodayTickets()).find(
        (one) => mgrLottery.getTodayTickets()[one].lotteryResult,
      );
      const { lottteryResult, ticketId, winnings } = mgrLottery.buyTicket(Number(slot))!;
      mgrWinnings.handOver(winnings!);
      // The price grows tenfold with each ticket number: 100 for 1, 1000 for 2.
      return lottteryResult!.realAmount - 100 * 10 ** (ticketId - 1);
    },
    balls: () => {
      const { rewardMoney, winnings } = mgrLottery.drawBalls([1, 2, 3, 4, 5], 2)!;
      mgrWinnings.handOver(winnings);
      return rewardMoney - 10_000;
    },
    stone: () => {
      mgrCutStone.updateStoneInfo();
      const offer = mgrCutStone.getDailyStoneInfoByIndex(0)!;
      mgrCutStone.buyStone(0);
      mgrCutStone.cutStone(offer.itemId, offer.price, offer);
      // The second cut gives the result that is compared below; the first one's is not looked at.
      const cut = mgrCutStone.cutStone(offer.itemId, offer.price, offer)!;
      mgrCutStone.sellSawnStone();
      expect([cut, mgrBag.getItemAmount(offer.itemId)]).toEqual([offer.resultInfo[2], 0]);
      return cut.price - offer.price;
    },
    container: () => {
      const { itemIds } = mgrContainerAuction.getContainerInfo();
      mgrContainerAuction.sellGoods(mgrContainerAuction.buyContainer(700));
      return worthOf(itemIds) - 700;
    },
  };
  const differences = Object.entries(games).map(([name, play]) => [name, spent(play)]);
  // Names stay beside the differences, so a failure shows which game is off and by how much.
  expect(differences).toEqual(Object.keys(games).map((name) => [name, 0]));
});
