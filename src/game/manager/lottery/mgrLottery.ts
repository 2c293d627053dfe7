import type { ItemRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { publish } from '../../../zbframework/manager/Manager';
import { Tools } from '../../../zbframework/utils/Tools';
import { Const } from '../../Const';
import { openFeature } from '../../openFeature';
import { Condition } from '../Condition';
import { returnRate } from '../dailyOffer';
import { mgrAd } from '../host/mgrAd';
import { mgrBag } from '../mgrBag';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrGuide } from '../mgrGuide';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from '../mgrTask';
import { mgrWinnings, type Winnings } from '../mgrWinnings';
import { asRecord, isRecord } from '../storedData';
import { isLotteryClosed } from './isLotteryClosed';
import { type Lottery2Result, LotteryDraws } from './lotteryDraws';
import { countCards, countHits, countTickets } from './lotteryStatistics';

export enum ticket_type {
  lottery1 = 1,
  lottery2 = 2,
  lottery_shake = 4,
}

/** a ticket of the kiosk, its outcome already drawn */
export interface LotteryTicketInfo {
  /** its entry in lottery_ticket_pool_db */
  totalTicketId: number;
  lotteryResult?: Lottery2Result;
  /** today's ticket for a video: it always wins something */
  bAdDouble: boolean;
  bUsed: boolean;
}

/** a ticket in the player's hand */
export interface HeldTicket {
  /** of its tables and pictures */
  ticketId: number;
  /** none for a ball draw, which waits for five numbers */
  lottteryResult?: Lottery2Result;
  winnings?: Winnings;
}

/** five balls, drawn before the drum turns */
export interface BallDraw {
  /** in the order in which they come out */
  rewardBallNums: number[];
  /** hits */
  rewardNum: number;
  rewardMoney: number;
  winnings: Winnings;
}

interface ShownCount {
  curDayIndex: number;
  showedCount: number;
}

/** the lucky numbers of the ball draw, by position */
export type ShakeBallNote = Record<string, { num: number; bUnLock: boolean }>;

const KEY = 'mgrLottery';
const SLOTS = 9;
const BALL_TICKET = 1;
const NOTE_SIZE = 5;
/** the day on which balls are first drawn: it pays more than the first debts, which would weigh nothing */
const FIRST_DRAW_DAY = 3;
const BALLS = Array.from({ length: 30 }, (_, i) => i + 1);
/** guide 104 points at these slots */
const GUIDE_SLOTS = [4, 5];

/** The lottery kiosk: today's nine tickets, and the note with lucky numbers. */
export class mgrLottery extends LotteryDraws {
  /** game minutes that every play takes */
  static readonly perCostTime = 5;
  static readonly showLotteryLimitCountDaily = 1;

  private static showLotteryCountInfo: ShownCount;
  /** of a lottery that is gone; old records keep theirs */
  private static lottery3ShowCountInfo: ShownCount;
  private static lottery3MedalNums: object = {};
  private static todayTickets: Record<string, LotteryTicketInfo> = {};
  private static ticketPoolDay = 0;
  private static shakeBallNumInfo: ShakeBallNote | null = null;
  /** a ball draw has been opened, and neither played nor left */
  private static bDrawOpen = false;

  // ---- loading and saving

  static onLoad(): void {
    this.loadRecord();
    publish('mgrLottery', mgrLottery);
    Condition.registerAttributes({ bShowLottery: () => Number(this.isCanShowLottery()) });
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData(KEY));
    const fresh = { curDayIndex: mgrGameTimer.getCurDayIndex(), showedCount: 0 };
    this.showLotteryCountInfo = stored.showLotteryCountInfo ?? { ...fresh };
    this.lottery3ShowCountInfo = stored.lottery3ShowCountInfo ?? { ...fresh };
    this.lottery3MedalNums = asRecord(stored.lottery3MedalNums);
    this.todayTickets = asRecord(stored.todayTickets);
    // 韩伯 hangs up others for what he can't read
    const bReadable = Object.values(this.todayTickets).every(isTicket);
    this.ticketPoolDay = bReadable ? (stored.ticketPoolDay ?? 0) : 0;
    this.refreshCountInfo = stored.refreshCountInfo ?? null;
    this.shakeBallNumInfo = isNote(stored.shakeBallNumInfo) ? stored.shakeBallNumInfo : null;
    this.bDrawOpen = stored.bDrawOpen === true;
    this.loadPatterns();
    this.loadDefault();
  }

  static override saveRecord(): void {
    mgrGameTimer.setData(KEY, {
      showLotteryCountInfo: this.showLotteryCountInfo,
      lottery3ShowCountInfo: this.lottery3ShowCountInfo,
      lottery3MedalNums: this.lottery3MedalNums,
      todayTickets: this.todayTickets,
      ticketPoolDay: this.ticketPoolDay,
      refreshCountInfo: this.refreshCountInfo,
      shakeBallNumInfo: this.shakeBallNumInfo,
      bDrawOpen: this.bDrawOpen,
    });
    mgrRecord._requestFlush();
  }

  static get itemConfig(): ItemRow | undefined {
    return cfg.get_item_template_db(Const.ITEM_ID_LOTTERY);
  }

  static isCopCloseLottery = isLotteryClosed;

  // ---- a new day

  static updateLotteryInfo(): void {
    this.tryUpdateTodayTicket();
    this.refreshCount();
  }

  static tryUpdateTodayTicket(): void {
    const today = mgrGameTimer.getCurDayIndex();
    if (this.ticketPoolDay === today) return;
    this.generateLotteryTickets();
    this.ticketPoolDay = today;
    this.saveRecord();
  }

  // ---- the nine tickets

  static getTodayTickets(): Record<string, LotteryTicketInfo> {
    return this.todayTickets;
  }

  /** whether one hangs there that is sold for gold, and the purse is heavy enough */
  static canBuyTicket(): boolean {
    const gold = mgrBag.getItemAmount(Const.ITEM_ID_GOLD);
    return Object.values(this.todayTickets).some(({ totalTicketId, lotteryResult, bAdDouble, bUsed }) => {
      const price = cfg.get_lottery_ticket_pool_db(totalTicketId)?.price ?? Infinity;
      return !bUsed && !bAdDouble && lotteryResult !== undefined && price <= gold;
    });
  }

  /** Draws nine tickets that suit the player's purse. */
  static generateLotteryTickets(): void {
    const gold = Math.floor(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    const pools = Object.values(cfg.get_lottery_ticket_price_pool_db_map());
    // debts buy the cheapest
    const pool = pools.find(({ moneyRange: [low, high] }) => low <= gold && gold <= high) ?? pools[0];
    if (!pool) return;
    const candidates = pool.weights
      .filter(([ticketId]) => isScratchTicket(pool.id, ticketId))
      .map(([ticketId, weight]) => ({ ticketId, weight }));
    const draw = () => Tools.RoundTableProbability(candidates, 'weight')?.ticketId ?? 0;
    const { adSlot, ballSlot } = this.drawFreeSlots();
    for (let slot = 0; slot < SLOTS; slot++) {
      const bAdDouble = slot === adSlot;
      const totalTicketId = slot === ballSlot ? BALL_TICKET : draw();
      const ticketId = bAdDouble ? pool.totalTicketId : (cfg.get_lottery_ticket_pool_db(totalTicketId)?.ticketId ?? 0);
      const lotteryResult = slot === ballSlot ? undefined : this.tryStartLottery2(ticketId);
      this.todayTickets[slot + 1] = { totalTicketId, lotteryResult, bAdDouble, bUsed: false };
    }
  }

  /** where the two tickets hang that cost a video, −1 for one that can't be had now */
  private static drawFreeSlots(): { adSlot: number; ballSlot: number } {
    const slots = Array.from({ length: SLOTS }, (_, i) => i);
    const [adSlot, ballSlot] = mgrGuide.isGuideCompleted(104) ? Tools.randomGotArrayDatas(slots, 2) : GUIDE_SLOTS;
    return {
      adSlot: mgrAd.preCheckCanTriggerAdEvent(cfg.AD_EVENT_DB_ID.kvideo_lottery_double) ? adSlot : -1,
      ballSlot: this.canDrawBalls() ? ballSlot : -1,
    };
  }

  static canDrawBalls(): boolean {
    if (mgrGameTimer.getCurDayIndex() < FIRST_DRAW_DAY) return false;
    return mgrAd.preCheckCanTriggerAdEvent(cfg.AD_EVENT_DB_ID.kvideo_lottery_shake_ball);
  }

  /** Pays for a ticket, unless one of the flags says that it is free, and opens it. */
  static openLotteryTicket(slot: number, bFree = false, bWatchedAd = false): boolean {
    const ticket = this.buyTicket(slot, bFree || bWatchedAd);
    if (!ticket) return false;
    if (ticket.winnings) openFeature('vLottery2Dialog', ticket);
    else openFeature('vLotteryShakeBallDialog');
    return true;
  }

  /** Takes a ticket off its string: from now on it is used, and what it brings is the player's. */
  static buyTicket(slot: number, bFree = false): HeldTicket | null {
    const ticket = this.todayTickets[slot];
    const entry = ticket && cfg.get_lottery_ticket_pool_db(ticket.totalTicketId);
    if (!ticket || !entry) {
      host.error(`不存在彩票,index:${slot}`);
      return null;
    }
    if (ticket.bUsed) {
      host.error(`彩票已被使用,index:${slot}`);
      return null;
    }
    if (!bFree && !mgrBag.pay(entry.price, '', '余额不足！')) return null;
    const { ticketId, type } = entry;
    ticket.bUsed = true;
    this.bDrawOpen = type === ticket_type.lottery_shake;
    this.saveRecord();
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLAY_LOTTERY, 1);
    return this.bDrawOpen ? { ticketId } : this.holdTicket(ticketId, ticket.lotteryResult);
  }

  /** a scratch ticket, wherever it comes from */
  static holdTicket(ticketId: number, lottteryResult = this.tryStartLottery2(ticketId)): HeldTicket {
    const { realAmount: gold } = lottteryResult;
    const winnings = mgrWinnings.owe('ticket', { gold, minutes: this.perCostTime, reason: cfg.ITEM_REASON_DB_ID.k178 });
    return { ticketId, lottteryResult, winnings };
  }

  /** in percent: what the eye sees behind the foil */
  static calcReturnRate(slot: number): number {
    const { lotteryResult, totalTicketId } = this.todayTickets[slot];
    const price = cfg.get_lottery_ticket_pool_db(totalTicketId)?.price ?? 0;
    return returnRate(lotteryResult?.realAmount ?? 0, price);
  }

  // ---- other tickets for the old

  static override get dailyRefreshCount(): number {
    return 3;
  }

  protected static override get today(): number {
    return mgrGameTimer.getCurDayIndex();
  }

  protected static override renewOffer(): void {
    this.generateLotteryTickets();
  }

  // ---- the ball draw

  /** Takes the stake and draws, or says that the purse is too light. Whatever the note said, it has served. */
  static drawBalls(chosen: number[], multiple: number): BallDraw | null {
    const entry = cfg.get_lottery4_reward_weight_db(multiple);
    if (!mgrBag.pay(entry?.multipleCost ?? 0, '', '余额不足!')) return null;
    const known = multiple === 0 ? this.getShakeBallNums() : null;
    const rewardBallNums = known ?? this.generateRewardBallNums(chosen, BALLS, multiple);
    const rewardNum = chosen.filter((num) => rewardBallNums.includes(num)).length;
    const rewardMoney = this.getBallPrize(multiple, rewardNum);
    const winnings = mgrWinnings.owe('balls', { gold: rewardMoney, minutes: this.perCostTime });
    this.bDrawOpen = false;
    this.cleanShakeBallInfo();
    return { rewardBallNums, rewardNum, rewardMoney, winnings };
  }

  static getBallPrize(multiple: number, hits: number): number {
    const bonus = cfg.get_lottery4_reward_weight_db(multiple)?.bonus ?? [];
    return bonus.find(([count]) => count === hits)?.[1] ?? 0;
  }

  /** whether the player still has to choose numbers */
  static isDrawOpen(): boolean {
    return this.bDrawOpen;
  }

  /** who leaves without a draw has had one */
  static leaveDraw(): void {
    if (!this.bDrawOpen) return;
    this.bDrawOpen = false;
    this.saveRecord();
  }

  // ---- how often it was offered today

  static isCanShowLottery(): boolean {
    const today = mgrGameTimer.getCurDayIndex();
    if (this.showLotteryCountInfo.curDayIndex !== today) {
      this.showLotteryCountInfo = { curDayIndex: today, showedCount: 0 };
      this.saveRecord();
    }
    return this.showLotteryCountInfo.showedCount < this.showLotteryLimitCountDaily;
  }

  static addShowLotteryCount(): void {
    this.showLotteryCountInfo.showedCount++;
    this.saveRecord();
  }

  // ---- the note with lucky numbers

  static generateShakeBallInfo(): void {
    const nums = Tools.randomGotArrayDatas(BALLS, NOTE_SIZE);
    const shown = Tools.randomGotArrayDatas(nums, 2);
    this.shakeBallNumInfo = Object.fromEntries(nums.map((num, i) => [i, { num, bUnLock: shown.includes(num) }]));
    this.saveRecord();
  }

  /** reveals two more numbers while three are hidden */
  static checkShakeBallNum(): void {
    const note = this.getShakeBallInfo();
    if (!note) return;
    const hidden = Object.values(note).filter(({ bUnLock }) => !bUnLock);
    if (hidden.length === 3) for (const entry of Tools.randomGotArrayDatas(hidden, 2)) entry.bUnLock = true;
    this.saveRecord();
  }

  static getShakeBallInfo(): ShakeBallNote | null {
    const note = this.shakeBallNumInfo;
    return note && Object.keys(note).length >= NOTE_SIZE ? note : null;
  }

  static getShakeBallNums(): number[] | null {
    const note = this.getShakeBallInfo();
    return note && Object.values(note).map(({ num }) => num);
  }

  static cleanShakeBallInfo(): void {
    this.shakeBallNumInfo = null;
    this.saveRecord();
  }

  // ---- for testers

  static _debugTryStartAnyTimes = countCards;
  static _debugTryStartLottery2AnyTimes = countTickets;
  static _debugLottery4 = countHits;
}

function isTicket(value: unknown): boolean {
  const { totalTicketId, lotteryResult } = asRecord(value);
  const { realAmount, lottery2Infos } = asRecord(lotteryResult);
  const isDrawn = Number.isFinite(realAmount) && Array.isArray(lottery2Infos) && lottery2Infos.every(isRecord);
  return cfg.get_lottery_ticket_pool_db(totalTicketId) !== undefined && (isDrawn || lotteryResult === undefined);
}

const isNote = (value: unknown): value is ShakeBallNote =>
  isRecord(value) && Object.values(value).every((entry) => BALLS.includes(asRecord(entry).num));

/** balls are drawn for a video only */
function isScratchTicket(poolId: number, ticketId: number): boolean {
  if (cfg.get_lottery_ticket_pool_db(ticketId)?.type !== ticket_type.lottery_shake) return true;
  host.warn(`lottery_ticket_price_pool_db表中id:${poolId}存在摇摇乐彩票id:${ticketId}`);
  return false;
}
