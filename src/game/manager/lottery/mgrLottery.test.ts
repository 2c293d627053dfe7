/*
 * Checks the kiosk through mgrLottery: which tickets hang there, how they are paid, refreshed and
 * stored, and whether the drawn symbols, sums and balls agree with each other. Every test starts
 * from a new game on the tables of luckTables, and many draw by chance, so they check rules that
 * hold for any draw or repeat it often. Tests that need one certain outcome set bDebug and a temp
 * info first. After each test the host must have logged no error.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import recovery from '../../../../content/tables/item_recover_db';
import * as engine from '../../../engine';
import type { FakeHost } from '../../../engine/test/FakeHost';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { luckTables } from '../../test/luckTables';
import { startTestGame, storedRecord } from '../../test/startTestGame';
import { mgrAd } from '../host/mgrAd';
import { mgrBag } from '../mgrBag';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrPlayer } from '../mgrPlayer';
import { mgrRecord } from '../mgrRecord';
import { mgrLottery } from './mgrLottery';

let host: FakeHost;
let tips: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  // Day 2 of the record passes for the third day, on which ball draws begin; with an earlier day
  // the nine tickets would hold none.
  host = startTestGame(luckTables, { mgrGameTimer: { curRecord: { day: 2 } } });
  // videos may be had
  for (const item of [13, 14, 15, 16]) mgrPlayer._setItemAmount(item, 1);
  tips = [];
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
});
afterEach(() => {
  // bDebug is static and would force outcomes in the tests that follow.
  mgrLottery.bDebug = false;
  expect(host.errors()).toEqual([]);
});

/**
 * Adds the difference, so the purse holds exactly this much whatever was in it: from 5000 to 99 it
 * adds −4901.
 */
const own = (gold: number) => mgrBag.addItemAmount(2, gold - mgrBag.getItemAmount(2), '');
const tickets = () => Object.values(mgrLottery.getTodayTickets());
const draw = (gold: number) => {
  own(gold);
  // Draws straight away, without the check for a new day, so one test can hang up tickets several
  // times.
  mgrLottery.generateLotteryTickets();
  return tickets();
};

test('the kiosk offers what suits the purse, and one ticket that always wins', () => {
  const cases: [gold: number, ids: number[]][] = [
    [-50, [1, 2, 3]],
    [1000.5, [1, 2, 3]],
    [1001, [1, 2, 3]],
    [100001, [1, 4, 5]],
    [99999999, [1, 5]],
  ];
  // Debts match no range and fall back to the first pool; 1000.5 is floored to 1000 before the
  // ranges are compared. Of the nine, one has no result because it is the ball draw, and one is
  // the ticket for a video.
  for (const [gold, ids] of cases) {
    const nine = draw(gold);
    expect(nine).toHaveLength(9);
    expect(nine.every(({ totalTicketId }) => ids.includes(totalTicketId))).toBe(true);
    expect(nine.filter(({ lotteryResult }) => !lotteryResult)).toHaveLength(1);
    const free = nine.filter(({ bAdDouble }) => bAdDouble);
    expect(free).toHaveLength(1);
    expect(free[0].lotteryResult?.lottery2Infos.some(({ bWin }) => bWin)).toBe(true);
  }
  // Without videos both free slots become −1, which no slot equals, so all nine are ordinary
  // scratch tickets.
  vi.spyOn(mgrAd, 'preCheckCanTriggerAdEvent').mockReturnValue(false);
  expect(draw(500).some(({ bAdDouble, lotteryResult }) => bAdDouble || !lotteryResult)).toBe(false);
});

test('a life has its first ball draw on the third day, and another every week, whatever else it watches', () => {
  const onDay = (day: number) => {
    host = startTestGame({ ...luckTables, item_recover_db: recovery }, { mgrGameTimer: { curRecord: { day } } });
  };
  onDay(1);
  mgrPlayer.loadRecord();
  expect(draw(500).every(({ lotteryResult }) => lotteryResult)).toBe(true);
  onDay(2);
  mgrPlayer.loadRecord();
  const draws = () => draw(500).filter(({ lotteryResult }) => !lotteryResult).length;
  expect(draws()).toBe(1);
  // Reports the video for the ball draw as watched, which uses up the one that was to be had.
  mgrAd.onMsgSdkOpenAdvResult({ code: 1, userData: JSON.stringify({ adEventId: 'video_lottery_shake_ball' }) });
  const after = (days: number) => {
    host.time += days * 86_400_000;
    mgrPlayer.refreshRecoverItem();
    return draws();
  };
  // The days add up over the calls: 0, then 6.9, then 7.1, and only the last is past a full week.
  expect([after(0), after(6.9), after(0.2)]).toEqual([0, 0, 1]);
});

test('a ticket is paid once and stays used when the page closes at once', () => {
  // Looks for a ticket sold for gold, neither ball draw nor video. Slots count from 1, hence the +
  // 1. With 99 gold even the cheapest, at 100, is too dear.
  const slot = draw(99).findIndex(({ lotteryResult, bAdDouble }) => lotteryResult && !bAdDouble) + 1;
  expect(mgrLottery.openLotteryTicket(slot)).toBe(false);
  expect([tips, mgrBag.getItemAmount(2)]).toEqual([['余额不足！'], 99]);
  own(5000);
  const { totalTicketId } = mgrLottery.getTodayTickets()[slot];
  expect(mgrLottery.openLotteryTicket(slot)).toBe(true);
  // Ticket 2 costs 100 and ticket 3 costs 1000, so 4900 or 4000 is left.
  const left = 5000 - (totalTicketId === 2 ? 100 : 1000);
  expect(mgrBag.getItemAmount(2)).toBe(left);
  const free = tickets().findIndex(({ bAdDouble }) => bAdDouble) + 1;
  expect(mgrLottery.openLotteryTicket(free, false, true)).toBe(true);
  expect(mgrBag.getItemAmount(2)).toBe(left);
  // Opening only asks for a flush; forceRecord then writes, and the stored copy must already show
  // both tickets as used.
  expect(mgrRecord.bNeedFlush).toBe(true);
  mgrRecord.forceRecord();
  const stored = storedRecord(host).mgrGameTimer.curRecord.mgrLottery.todayTickets;
  expect([stored[slot].bUsed, stored[free].bUsed]).toEqual([true, true]);
  // A used ticket is refused before payment is considered, so even the free flags don't open it
  // again.
  expect(mgrLottery.openLotteryTicket(free, true, true)).toBe(false);
  expect(host.errors()).toEqual([`彩票已被使用,index:${free}`]);
  // The error was expected; left in the log, it would fail the check in afterEach.
  host.logs.length = 0;
});

test('three times a day there are other tickets, opened ones come back', () => {
  mgrLottery.updateLotteryInfo();
  mgrLottery.openLotteryTicket(1, true);
  for (const left of [2, 1, 0]) {
    expect([mgrLottery.doRefresh(), mgrLottery.getRestRefreshCount()]).toEqual([true, left]);
    // A refresh replaces all nine slots with unused tickets, also the one opened before.
    expect(tickets().some(({ bUsed }) => bUsed)).toBe(false);
  }
  const before = JSON.stringify(tickets());
  expect(mgrLottery.doRefresh()).toBe(false);
  expect([tips.at(-1), JSON.stringify(tickets())]).toEqual(['剩余刷新次数不足！', before]);
  // On the same day this must leave the tickets alone, or calling it would be a free refresh.
  mgrLottery.updateLotteryInfo();
  expect(JSON.stringify(tickets())).toBe(before);
  // Days are compared for equality only, so going back from 2 to 1 counts as a new day as well.
  mgrGameTimer.setData('day', 1);
  mgrLottery.updateLotteryInfo();
  expect(mgrLottery.getRestRefreshCount()).toBe(3);
  expect(JSON.stringify(tickets())).not.toBe(before);
});

test('what the eye sees of a ticket', () => {
  draw(500);
  const rate = (totalTicketId: number, realAmount: number) => {
    const lotteryResult = { lottery2Infos: [], realAmount, bShowNum3: false };
    // getTodayTickets hands out the live record, so this replaces the ticket that calcReturnRate
    // reads.
    mgrLottery.getTodayTickets()[1] = { totalTicketId, lotteryResult, bAdDouble: false, bUsed: false };
    return mgrLottery.calcReturnRate(1);
  };
  // Gain over price in percent: 150 for a price of 100 gives 50, nothing gives −100, and 8888 for
  // 1000 gives 788.8.
  expect([rate(2, 150), rate(2, 0), rate(3, 8888), rate(3, 1500)]).toEqual([50, -100, 788.8, 50]);
});

test('symbols, sums and gold of a scratch ticket agree', () => {
  for (let i = 0; i < 3000; i++) {
    const ticketId = 1 + (i % 8);
    const { lottery2Infos, realAmount, bShowNum3 } = mgrLottery.tryStartLottery2(ticketId);
    expect(lottery2Infos).toHaveLength(6);
    if (ticketId > 4) expect(lottery2Infos.some(({ bWin }) => bWin)).toBe(true);
    // With a star the sum is no longer that of the winning cells; the next test covers it.
    if (bShowNum3) continue;
    let paid = 0;
    for (const { patternIds, bWin, bGold, amount } of lottery2Infos) {
      expect(patternIds.every((id) => id === patternIds[0])).toBe(bWin);
      // In a losing cell the first symbol may not come again, though the later ones may equal each
      // other.
      if (!bWin) expect([bGold, patternIds.slice(1).includes(patternIds[0])]).toEqual([false, false]);
      // Gold doubles a cell: 100 plain and 500 in gold make 1100.
      paid += bWin ? amount * (bGold ? 2 : 1) : 0;
    }
    expect(realAmount).toBe(paid);
  }
});

test('the star pays all six cells, and gold stops at 300000', () => {
  mgrLottery.bDebug = true;
  mgrLottery.tempLottery2Info = { winCount: 2, bShowNum3: true, bMaxReward: false };
  const starred = mgrLottery.tryStartLottery2(1);
  const symbols = starred.lottery2Infos.flatMap(({ patternIds }) => patternIds);
  expect(symbols.filter((id) => id === 9999)).toHaveLength(1);
  // Adds up all six amounts, though only two cells were asked to win.
  expect(starred.realAmount).toBe(starred.lottery2Infos.reduce((sum, { amount }) => sum + amount, 0));
  expect(starred.lottery2Infos.some(({ bGold }) => bGold)).toBe(false);

  mgrLottery.tempLottery2Info = { winCount: 6, bShowNum3: false, bMaxReward: true };
  const everyTime = { ...luckTables.lottery2_win_amount_db };
  // Copies each row before changing it, since luckTables is shared by all tests.
  for (const id in everyTime) everyTime[id] = { ...everyTime[id], goldRatio: 1 };
  host = startTestGame({ ...luckTables, lottery2_win_amount_db: everyTime });
  const golden = mgrLottery.tryStartLottery2(1);
  // Six equal sums of 30000 with four in gold make 4 × 60000 + 2 × 30000 = 300000; a fifth in gold
  // would exceed that.
  expect(golden.lottery2Infos.filter(({ bGold }) => bGold)).toHaveLength(4);
  expect(golden.realAmount).toBe(300000);
});

test('testers read for which sums the star shines', () => {
  // With ratio 1 in every row, chance no longer decides whether a star shows.
  const always = Object.values(luckTables.lottery2_show_num3_db).map((row) => [row.id, { ...row, ratio: 1 }]);
  host = startTestGame({ ...luckTables, lottery2_show_num3_db: Object.fromEntries(always) });
  const log = vi.spyOn(engine.host, 'log');
  const { showNum3Info } = mgrLottery._debugTryStartLottery2AnyTimes(200, 1);
  const within = (low: number, high: number) =>
    Object.entries(showNum3Info).reduce((sum, [paid, times]) => (+paid >= low && +paid <= high ? sum + times : sum), 0);
  const stars = log.mock.lastCall?.at(-1);
  // The logged key is the lower end of a range. A range without stars would have no key there
  // while within gives 0, so there must be enough draws to reach all three.
  expect(stars).toMatchObject({ 3001: within(3001, 10000), 10001: within(10001, 30000), 30001: within(30001, 180000) });
});

test('eight equal faces pay the whole card once', () => {
  mgrLottery.bDebug = true;
  mgrLottery.tempLotteryInfo = { winPatternId: 3, winNum: 8, magnification: 5 };
  const { showPatternIds, magnification, bonus } = mgrLottery.tryStartLottery();
  // The requested magnification of 5 is dropped to 1: a full card pays its fixed sum.
  expect([showPatternIds, magnification, bonus]).toEqual([Array(8).fill(3), 1, 88888]);
  mgrLottery.tempLotteryInfo = { winPatternId: 1, winNum: 3, magnification: 2 };
  expect(mgrLottery.tryStartLottery().bonus).toBe((4 + 8 + 12) * 2);
});

test('drawn balls begin with the hits', () => {
  const balls = Array.from({ length: 30 }, (_, i) => i + 1);
  const chosen = [3, 9, 12, 20, 27];
  for (let i = 0; i < 200; i++) {
    const drawn = mgrLottery.generateRewardBallNums(chosen, balls, i % 6);
    const hits = drawn.filter((ball) => chosen.includes(ball));
    expect(new Set(drawn).size).toBe(5);
    // If 9 and 3 are hit, 9, 3, 14 passes, but 14, 9, 3 fails, as its first two are not the hits.
    expect(drawn.slice(0, hits.length)).toEqual(hits);
  }
});

test('a note reveals two more of its numbers, once', () => {
  expect([mgrLottery.getShakeBallInfo(), mgrLottery.getShakeBallNums()]).toEqual([null, null]);
  mgrLottery.generateShakeBallInfo();
  const hidden = () => Object.values(mgrLottery.getShakeBallInfo() ?? {}).filter(({ bUnLock }) => !bUnLock).length;
  expect([hidden(), new Set(mgrLottery.getShakeBallNums()).size]).toEqual([3, 5]);
  mgrLottery.checkShakeBallNum();
  // The second call finds one hidden number instead of three and reveals nothing.
  mgrLottery.checkShakeBallNum();
  expect(hidden()).toBe(1);
  const nums = mgrLottery.getShakeBallNums();
  // Loads the note back from the record, which shows that it was saved when made.
  mgrLottery.onLoad();
  expect(mgrLottery.getShakeBallNums()).toEqual(nums);
  mgrLottery.cleanShakeBallInfo();
  expect(mgrLottery.getShakeBallInfo()).toBeNull();
});
