/*
 * Repeats the draws of LotteryDraws as often as asked and tallies how often each outcome comes,
 * for cards, scratch tickets and balls. Every run starts with empty tallies, fills them through
 * add and writes them to the host log at the end.
 */
import { host } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { LotteryDraws } from './lotteryDraws';

/** Many draws at once, for testers who doubt their luck. */

type Tally = Record<number, number>;

const add = (tally: Tally, key: number) => {
  // A key seen for the first time starts from 0, so an outcome that never came has no key at all,
  // not a 0.
  tally[key] = (tally[key] ?? 0) + 1;
};

export function countCards(times: number) {
  const winPatternIdShowInfo: Record<number, { count: number; winCountInfo: Tally }> = {};
  const magnificationShowInfo: Tally = {};
  const bonusInfo: Tally = {};
  for (let i = 0; i < times; i++) {
    const { winPatternId, showPatternIds, magnification, bonus } = LotteryDraws.tryStartLottery();
    winPatternIdShowInfo[winPatternId] ??= { count: 0, winCountInfo: {} };
    const info = winPatternIdShowInfo[winPatternId];
    info.count++;
    // The key is how many faces equal the winning one: faces 3, 5, 3, 3 with winner 3 count under
    // 3.
    add(info.winCountInfo, showPatternIds.filter((id) => id === winPatternId).length);
    add(magnificationShowInfo, magnification);
    add(bonusInfo, bonus);
  }
  const counts = { winPatternIdShowInfo, magnificationShowInfo, bonusInfo };
  host.log('查看一万次彩票相关信息', counts);
  return counts;
}

/** how often each payout comes, with and without the star */
export function countTickets(times: number, ticketId: number) {
  const showNum3Info: Tally = {};
  const notShowNum3Info: Tally = {};
  const winAmounts: Record<number, Tally> = {};
  /** by the least sum of the range */
  const stars: Tally = {};
  for (let i = 0; i < times; i++) {
    const { lottery2Infos, realAmount, bShowNum3 } = LotteryDraws.tryStartLottery2(ticketId);
    add(bShowNum3 ? showNum3Info : notShowNum3Info, realAmount);
    const winners = lottery2Infos.filter(({ bWin }) => bWin);
    // Made for 0 winners too, whose tally stays empty. Two winners of 100 and 500 put both sums
    // under key 2.
    winAmounts[winners.length] ??= {};
    for (const { amount } of winners) add(winAmounts[winners.length], amount);
    // a star pays the whole sum
    if (bShowNum3) add(stars, LotteryDraws.getStarRange(realAmount, ticketId)?.amountRange[0] ?? 0);
  }
  // These two tallies are only logged, not returned. A test reads the stars as the last argument,
  // so they have to stay last.
  host.log('每种中奖数的金额', winAmounts, '每档总额的全中星', stars);
  return { showNum3Info, notShowNum3Info };
}

export function countHits(multiple: number, times: number): Tally {
  const balls = Array.from({ length: 30 }, (_, i) => i + 1);
  // Chosen once for all rounds, so the tally describes one fixed choice.
  const chosen = Tools.randomGotArrayDatas(balls, 5);
  const hits: Tally = {};
  for (let i = 0; i < times; i++) {
    const drawn = LotteryDraws.generateRewardBallNums(chosen, balls, multiple);
    add(hits, drawn.filter((ball) => chosen.includes(ball)).length);
  }
  host.log(`查看${times}的中奖数据`, hits);
  return hits;
}
