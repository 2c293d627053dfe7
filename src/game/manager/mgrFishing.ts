import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { isOneGameDay } from './gameCalendar';
import { type BagEntry, ITEM_DEDUCTION_TYPE, mgrBag } from './mgrBag';
import { E_BUFF_TYPE, mgrBuff } from './mgrBuff';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, toNumber } from './storedData';

type PoolEntry = Tables['fish_random_pool_db'];

export const FISH_BAIT_BUFF_TYPE = { ADD: 'ADD', PERCENT: 'PERCENT' } as const;

/** what a stall pays for a kilogram */
export interface FishQuote {
  fishId: number;
  lastPrice: number;
  todayPrice: number;
}

export interface FishStall {
  lastUpdateTime: number;
  fishDatas: Record<string, FishQuote>;
}

/** what one day's fishing costs, at all places together */
export const FISHING_FEE = 100;
const FEE_REASON = '58';
const SALE_REASON = { gold: '223', fish: '224' };
const DAYS_OF_YEAR = 365;
/** display scale of the lightest and the heaviest of a kind */
const SCALES = [0.4, 0.8] as const;

const isBetween = (value: number, [from, to]: readonly number[]) => value >= from && value <= to;

/** Which fish there are, what they are worth today, and with what and where the player fishes. */
export class mgrFishing {
  /** what bites, by pool */
  static fishPool: Record<string, PoolEntry[]> = {};
  private static fishPurchaseShops: Record<string, FishStall> = {};
  private static unlockedFishIds: number[] = [];
  private static lastPayedForFishPosTime = 0;
  private static bListening = false;

  // ---- loading and saving

  static onLoad(): void {
    this.loadRecord();
    this.loadDefaultFishPurchaseShops();
    this.fishPool = {};
    cfg.forDb_fish_random_pool_db((_id, entry) => {
      (this.fishPool[entry.poolId] ??= []).push(entry);
    });
    publish('mgrFishing', this);
    if (this.bListening) return;
    this.bListening = true;
    MsgHandler.registerListeners(this, { MSG_ITEM_AMOUNT_CHANGED: this.onMsgItemAmountChanged });
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrFishing'));
    this.fishPurchaseShops = {};
    const stalls = asRecord(stored.fishPurchaseShops);
    for (const id in stalls) this.fishPurchaseShops[id] = readStall(stalls[id]);
    const { unlockedFishIds } = stored;
    this.unlockedFishIds = Array.isArray(unlockedFishIds) ? unlockedFishIds.filter(Number.isFinite) : [];
    this.lastPayedForFishPosTime = toNumber(stored.lastPayedForFishPosTime);
  }

  static saveRecord(): void {
    const { fishPurchaseShops, unlockedFishIds, lastPayedForFishPosTime } = this;
    mgrGameTimer.setData('mgrFishing', { fishPurchaseShops, unlockedFishIds, lastPayedForFishPosTime });
  }

  // ---- the kinds

  /** whoever holds a kind for the first time has met it, wherever it came from */
  static onMsgItemAmountChanged({ itemId }: { itemId: number }): void {
    if (!cfg.get_fish_db(itemId) || this.isFishUnlocked(itemId)) return;
    this.unlockedFishIds.push(Number(itemId));
    this.saveRecord();
  }

  static isFishUnlocked(fishId: number): boolean {
    return this.unlockedFishIds.includes(Number(fishId));
  }

  /** the kind that was met last, 0 for none */
  static get newestFishId(): number {
    return this.unlockedFishIds.findLast((id) => cfg.get_fish_db(id)) ?? 0;
  }

  /** some bite only once in a life */
  static canFishItem(fishId: number): boolean {
    return !(cfg.get_fish_db(fishId)?.bOnlyOne && this.isFishUnlocked(fishId));
  }

  static getFishScale(fishId: number, weight: number): number {
    const [low, high] = cfg.get_fish_db(fishId)?.weightRange ?? [0, 1];
    const t = (weight - low) / (high - low);
    return SCALES[0] * (1 - t) + SCALES[1] * t;
  }

  /** one of the fish that bite in this water on this day at this hour */
  static drawFish(watersId: number): number | undefined {
    const pool = this.fishPool[cfg.get_fishing_waters_db(watersId)?.fishPoolId ?? 0] ?? [];
    const dayOfYear = (mgrGameTimer.getCurDayIndex() % DAYS_OF_YEAR) + 1;
    const hour = mgrGameTimer.getHour();
    const candidates = pool.filter(({ fishId }) => {
      const fish = cfg.get_fish_db(fishId);
      const bAwake = fish?.hoursOfDay.some((range) => isBetween(hour, range));
      return fish && bAwake && isBetween(dayOfYear, fish.dayOfYears) && this.canFishItem(fishId);
    });
    return Tools.RoundTableProbability(candidates, 'weight')?.fishId;
  }

  // ---- rod and bait

  /** the best rod in the bag, 0 for none */
  static getFishRodId(): number {
    return firstHeld(cfg.get_finshing_rod_db_map());
  }

  static getFishBaitId(): number {
    return firstHeld(cfg.get_fish_bait_db_map());
  }

  /** what a rod or a bait makes of a time in seconds */
  static calcBuff(seconds: number, buff?: { buffType: string; buffParam: number }): number {
    if (buff?.buffType === FISH_BAIT_BUFF_TYPE.ADD) return seconds + buff.buffParam;
    if (buff?.buffType === FISH_BAIT_BUFF_TYPE.PERCENT) return seconds * (1 + buff.buffParam);
    return seconds;
  }

  /** wears the rod; returns what to say about it */
  static subDurability(wear: number): string {
    const rodId = this.getFishRodId();
    const unit = rodId ? mgrBag.subDurability(rodId, wear) : null;
    if (!unit) return '';
    const name = cfg.get_item_template_db(rodId)?.name ?? '';
    const left = unit.durability ?? 0;
    return left <= 0 ? `${name}已损坏` : `${name} -${wear}耐久度,剩余耐久度:${left}`;
  }

  // ---- the daily fee

  static isPayedFishPosToday(): boolean {
    return isOneGameDay(this.lastPayedForFishPosTime, mgrGameTimer.getCurTime());
  }

  static setFishPosPayed(): void {
    this.lastPayedForFishPosTime = mgrGameTimer.getCurTime();
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, -FISHING_FEE, FEE_REASON);
    this.saveRecord();
  }

  // ---- the stalls

  /** brings the stored quotes in line with what the stalls buy */
  static loadDefaultFishPurchaseShops(): void {
    cfg.forDb_sea_food_market((id, { willBuyFishIds }) => {
      const stall = (this.fishPurchaseShops[id] ??= { lastUpdateTime: 0, fishDatas: {} });
      const known = stall.fishDatas;
      stall.fishDatas = {};
      for (const fishId of willBuyFishIds)
        stall.fishDatas[fishId] = known[fishId] ?? { fishId, lastPrice: 0, todayPrice: 0 };
    });
    this.saveRecord();
  }

  /** a stall with today's quotes */
  static getPurchaseShopInfo(shopId: number): FishStall | undefined {
    const stall = this.fishPurchaseShops[shopId];
    if (!stall) return undefined;
    const now = mgrGameTimer.getCurTime();
    const bNewDay = !isOneGameDay(stall.lastUpdateTime, now);
    if (bNewDay) {
      stall.lastUpdateTime = now;
      // nobody gets other prices by ending the page
      mgrRecord._requestFlush();
    }
    for (const quote of Object.values(stall.fishDatas)) {
      const [low, high] = cfg.get_fish_db(quote.fishId)?.priceRange ?? [0, 0];
      const draw = () => Tools.randomFloat(low, high);
      if (bNewDay) {
        quote.lastPrice = quote.todayPrice;
        quote.todayPrice = draw();
      }
      // the first day of a stall, or of a kind
      quote.lastPrice ||= draw();
      quote.todayPrice ||= draw();
    }
    this.saveRecord();
    return stall;
  }

  static getPurchaseFishInfo(shopId: number, fishId: number): FishQuote | undefined {
    return this.getPurchaseShopInfo(shopId)?.fishDatas[fishId];
  }

  /** what a stall pays for a fish, 0 when it doesn't want it */
  static getFishPrice(shopId: number, { itemId, weight }: BagEntry): number {
    if (!cfg.get_fish_db(itemId)?.bFish) return 0;
    return (weight ?? 0) * (this.getPurchaseFishInfo(shopId, itemId)?.todayPrice ?? 0);
  }

  /** Sells exactly these fish, one of each entry; the answer is what was paid. */
  static sellFish(shopId: number, fishes: readonly BagEntry[]): number {
    const wanted = fishes.filter((fish) => this.getFishPrice(shopId, fish) > 0);
    if (!wanted.length) return 0;
    const total = wanted.reduce((sum, fish) => sum + this.getFishPrice(shopId, fish), 0);
    const income = mgrBuff.getSalaryAfaterBuff(E_BUFF_TYPE.INCOME_ALL, total);
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, income, SALE_REASON.gold);
    for (const fish of wanted) {
      const { itemId, price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight } = fish;
      const lot = [price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight] as const;
      mgrBag.addItemAmount(itemId, -1, SALE_REASON.fish, false, ...lot, ITEM_DEDUCTION_TYPE.DIFINITE_PARMA);
    }
    mgrTask.commitData(E_TASK_MESSEGE.MSG_SELL_FISH, 1);
    return income;
  }
}

function firstHeld(rows: Record<string, { id: number }>): number {
  return Object.values(rows).find(({ id }) => mgrBag.getItemAmount(id) >= 1)?.id ?? 0;
}

function readStall(stored: unknown): FishStall {
  const { lastUpdateTime, fishDatas } = asRecord(stored);
  const quotes = Object.entries(asRecord(fishDatas)).map(([id, quote]) => {
    const { lastPrice, todayPrice } = asRecord(quote);
    return [id, { fishId: Number(id), lastPrice: toNumber(lastPrice), todayPrice: toNumber(todayPrice) }];
  });
  return { lastUpdateTime: toNumber(lastUpdateTime), fishDatas: Object.fromEntries(quotes) };
}
