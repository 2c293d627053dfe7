import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { DailyOffer } from '../dailyOffer';

/** one cell of a scratch ticket */
export interface Lottery2Info {
  /** three symbols, left to right */
  patternIds: number[];
  /** prize of a winning cell, a mere decoy on a losing one */
  amount: number;
  bWin: boolean;
  /** pays its amount twice */
  bGold: boolean;
}

/** a scratch ticket, drawn before anybody sees it */
export interface Lottery2Result {
  /** six cells in the order in which they are shown */
  lottery2Infos: Lottery2Info[];
  /** what the ticket pays in all */
  realAmount: number;
  /** it carries the star, which pays every cell */
  bShowNum3: boolean;
}

/** an eight-cell card */
export interface Lottery1Result {
  winPatternId: number;
  showPatternIds: number[];
  magnification: number;
  bonus: number;
}

const TICKET_CELLS = 6;
const CARD_CELLS = 8;
const MAX_CARD_BONUS = 88888;
/** a gold cell may not lift a ticket above this, whatever its price */
const MAX_WITH_GOLD = 300000;
const TOP_AMOUNT = 30000;
const CERTAIN = 1e9;

interface Weighted<T> {
  row: T;
  weight: number;
}

/** one row, as likely as its weight; those that testers force are as good as certain */
function drawRow<T>(rows: T[], weigh: (row: T) => number, isForced?: (row: T) => boolean): T | undefined {
  const chances = rows.map((row): Weighted<T> => ({ row, weight: isForced?.(row) ? CERTAIN : weigh(row) }));
  return Tools.RoundTableProbability(chances, 'weight')?.row;
}

const ofTicket = <T extends { ticketId: number }>(rows: Record<string, T>, ticketId: number): T[] =>
  Object.values(rows).filter((row) => row.ticketId === ticketId);

/** Every outcome of the lottery is drawn here, before a screen shows it. */
export class LotteryDraws extends DailyOffer {
  /** testers choose what comes out */
  static bDebug = false;
  static tempLotteryInfo = { winPatternId: 1, winNum: 1, magnification: 1 };
  static tempLottery2Info = { winCount: 1, bShowNum3: false, bMaxReward: false };

  /** the ordinary symbols of scratch tickets */
  static allPatternIds: number[] = [];
  /** the star */
  static getAllBonusNum = 0;

  static loadPatterns(): void {
    const patterns = Object.values(cfg.get_lottery2_pattern_db_map());
    this.allPatternIds = patterns.filter(({ bGetAll }) => !bGetAll).map(({ id }) => id);
    this.getAllBonusNum = patterns.findLast(({ bGetAll }) => bGetAll)?.id ?? 0;
  }

  // ---- the scratch ticket with six cells

  static tryStartLottery2(ticketId: number): Lottery2Result {
    return this.generateLottery2InfoArr(this.calcLottery2WinCount(ticketId), ticketId);
  }

  static calcLottery2WinCount(ticketId: number): number {
    const isForced = this.bDebug
      ? ({ winCount }: { winCount: number }) => winCount === this.tempLottery2Info.winCount
      : undefined;
    const rows = ofTicket(cfg.get_lottery2_win_num_db_map(), ticketId);
    return drawRow(rows, ({ winWeight }) => winWeight, isForced)?.winCount ?? 0;
  }

  static generateLottery2InfoArr(winCount: number, ticketId: number): Lottery2Result {
    const amounts = ofTicket(cfg.get_lottery2_win_amount_db_map(), ticketId);
    const isForced =
      this.bDebug && this.tempLottery2Info.bMaxReward
        ? ({ winAmount }: { winAmount: number }) => winAmount === TOP_AMOUNT
        : undefined;
    const lottery2Infos: Lottery2Info[] = [];
    for (let i = 0; i < TICKET_CELLS; i++) {
      const bWin = i < winCount;
      const column = bWin ? 'winCountWeights' : 'notWinCountWeights';
      const amount = drawRow(amounts, (row) => row[column][winCount], isForced)?.winAmount ?? 0;
      lottery2Infos.push(this.generateLottery2Info(amount, bWin));
    }
    Tools.shuffle(lottery2Infos);
    const sum = sumOf(lottery2Infos);
    const bShowNum3 = this.checkIfShowNum3(sum, ticketId);
    if (bShowNum3) this.placeStar(lottery2Infos);
    const realAmount = bShowNum3 ? sum : this.turnGold(lottery2Infos, ticketId);
    return { lottery2Infos, realAmount, bShowNum3 };
  }

  static generateLottery2Info(amount: number, bWin: boolean): Lottery2Info {
    const id = Tools.randomOne(this.allPatternIds) ?? 0;
    return { patternIds: bWin ? [id, id, id] : this.getDifferentPatternIds(id), amount, bWin, bGold: false };
  }

  /** the given symbol, then two others, which may be alike */
  static getDifferentPatternIds(patternId: number): number[] {
    const others = this.allPatternIds.filter((id) => id !== patternId);
    return [patternId, Tools.randomOne(others) ?? 0, Tools.randomOne(others) ?? 0];
  }

  /** The sum is that of all cells, the decoys included. */
  static checkIfShowNum3(sum: number, ticketId: number): boolean {
    if (this.bDebug) return this.tempLottery2Info.bShowNum3;
    return Tools.random() < (this.getStarRange(sum, ticketId)?.ratio ?? 0);
  }

  /** how often the star shines depends on the sum */
  static getStarRange(sum: number, ticketId: number): Tables['lottery2_show_num3_db'] | undefined {
    const ranges = ofTicket(cfg.get_lottery2_show_num3_db_map(), ticketId);
    return ranges.find(({ amountRange: [low, high] }) => low <= sum && sum <= high);
  }

  private static placeStar(cells: Lottery2Info[]): void {
    const cell = Tools.randomOne(cells);
    if (cell) cell.patternIds[Tools.random(0, 2)] = this.getAllBonusNum;
  }

  /** Lets winning cells turn gold; gives what the ticket pays. */
  private static turnGold(cells: Lottery2Info[], ticketId: number): number {
    const amounts = ofTicket(cfg.get_lottery2_win_amount_db_map(), ticketId);
    let paid = sumOf(cells.filter(({ bWin }) => bWin));
    for (const cell of cells) {
      const ratio = amounts.find(({ winAmount }) => winAmount === cell.amount)?.goldRatio ?? 0;
      if (!cell.bWin || Tools.random() >= ratio || paid + cell.amount > MAX_WITH_GOLD) continue;
      cell.bGold = true;
      paid += cell.amount;
    }
    return paid;
  }

  // ---- the card with eight cells and a multiplier

  static tryStartLottery(): Lottery1Result {
    const winPatternId = this.calcWinPatternId();
    const showPatternIds = this.calcShowPatternIds(winPatternId);
    const magnification = this.calcMagnification(winPatternId, showPatternIds);
    const bonus = this.calcBonus(winPatternId, showPatternIds, magnification);
    return { winPatternId, showPatternIds, magnification, bonus };
  }

  static calcWinPatternId(): number {
    const isForced = ({ id }: { id: number }) => this.bDebug && id === this.tempLotteryInfo.winPatternId;
    const rows = Object.values(cfg.get_lottery_db_map());
    return drawRow(rows, ({ rightWeight }) => rightWeight, isForced)?.id ?? 0;
  }

  static calcShowPatternIds(winPatternId: number): number[] {
    const isForced = ({ winCount }: { winCount: number }) => this.bDebug && winCount === this.tempLotteryInfo.winNum;
    const chances = Object.values(cfg.get_lottery_chance_db_map());
    const winCount = drawRow(chances, ({ weight }) => weight[winPatternId - 1], isForced)?.winCount ?? 0;
    const others = Object.values(cfg.get_lottery_db_map()).filter(({ id }) => id !== winPatternId);
    const ids: number[] = Array(winCount).fill(winPatternId);
    while (ids.length < CARD_CELLS) ids.push(drawRow(others, ({ weightNoGold }) => weightNoGold)?.id ?? 0);
    return Tools.shuffle(ids);
  }

  static calcMagnification(winPatternId: number, showPatternIds: number[]): number {
    if (showPatternIds.every((id) => id === winPatternId)) return 1;
    const isForced = ({ id }: { id: number }) => this.bDebug && id === this.tempLotteryInfo.magnification;
    return drawRow(Object.values(cfg.get_magnification_db_map()), ({ chance }) => chance, isForced)?.time ?? 1;
  }

  static calcBonus(winPatternId: number, showPatternIds: number[], magnification: number): number {
    const winCount = showPatternIds.filter((id) => id === winPatternId).length;
    const money = cfg.get_lottery_db(winPatternId)?.money ?? [];
    const bonus = money.slice(0, winCount).reduce((sum, amount) => sum + amount, 0) * magnification;
    if (showPatternIds.length > CARD_CELLS) host.error('数据超出8', showPatternIds);
    if (bonus > MAX_CARD_BONUS) host.error('数据超出', bonus);
    return bonus;
  }

  // ---- the ball draw

  /** The player's hits come first, then as many other balls as are missing. */
  static generateRewardBallNums(chosen: number[], balls: number[], multiple: number): number[] {
    const chances = cfg.get_lottery4_reward_weight_db(multiple)?.weightInfo ?? [];
    const hits = drawRow(chances, ([, weight]) => weight)?.[0] ?? 0;
    const others = balls.filter((ball) => !chosen.includes(ball));
    return [...Tools.randomGotArrayDatas(chosen, hits), ...Tools.randomGotArrayDatas(others, chosen.length - hits)];
  }

  static getLottery4MaxMultiple(): number {
    return Math.max(0, ...Object.values(cfg.get_lottery4_reward_weight_db_map()).map(({ id }) => id));
  }
}

const sumOf = (cells: Lottery2Info[]) => cells.reduce((sum, { amount }) => sum + amount, 0);
