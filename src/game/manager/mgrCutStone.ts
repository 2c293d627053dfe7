import type { Range, Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { DailyOffer, returnRate } from './dailyOffer';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, type StoredRecord, toNumber } from './storedData';

/** what one cut shows, and what the stone is worth then */
export interface CutResult {
  materialId: number;
  price: number;
}

/** a stone of the stall, already cut in secret */
export interface StoneOffer {
  itemId: number;
  /** 0 once bought */
  num: number;
  price: number;
  /** by cut: 1 to 3 */
  resultInfo: Record<string, CutResult>;
}

/** The stone under the saw. From its first cut until it is sold it lies in no bag. */
export interface SawnStone {
  itemId: number;
  /** worth before the first cut */
  price: number;
  /** what a stone from the stall has been hiding all along; nobody knows of one from the bag */
  resultInfo?: StoneOffer['resultInfo'];
  cuts: CutResult[];
}

type StonePrice = Tables['stone_price_db'];

const KEY = 'mgrCutStone';
const SLOTS = 5;
const CUTS = [1, 2, 3] as const;
export type Cut = (typeof CUTS)[number];

const inRange = ([least, greatest]: Range) => Tools.random(least, greatest);

/** The stones on offer. What lies in them is settled before anybody buys. */
export class mgrCutStone extends DailyOffer {
  private static todayStones: Record<string, StoneOffer> = {};
  private static lastResetDay = 0;
  private static sawnStone: SawnStone | null = null;
  /** stone → material → its prices */
  private static stonePriceConfig: Record<number, Record<number, StonePrice>> = {};

  static onLoad(): void {
    this.stonePriceConfig = {};
    for (const entry of Object.values(cfg.get_stone_price_db_map())) {
      this.stonePriceConfig[entry.stoneId] ??= {};
      this.stonePriceConfig[entry.stoneId][entry.materialId] = entry;
    }
    this.loadRecord();
    this.loadDefault();
    this.forgiveMissingStones();
    publish('mgrCutStone', mgrCutStone);
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData(KEY));
    this.todayStones = asRecord(stored.todayStones);
    // the stall brings out others for what it can't read
    const bReadable = Object.values(this.todayStones).every(isOffer);
    this.lastResetDay = bReadable ? toNumber(stored.lastResetDay) : 0;
    this.refreshCountInfo = stored.refreshCountInfo ?? null;
    this.sawnStone = this.readSawnStone(asRecord(stored.sawnStone));
  }

  /** a cut that can't be read is made anew: nobody loses a stone by it */
  private static readSawnStone({ itemId, price, resultInfo, cuts }: StoredRecord): SawnStone | null {
    if (!Array.isArray(cuts) || !cuts.length || !cfg.get_stone_db(itemId)) return null;
    const hidden = isHidden(resultInfo) ? resultInfo : undefined;
    const read = (cut: Cut, i: number) => (isCut(cuts[i]) ? cuts[i] : (hidden?.[cut] ?? this.drawCut(itemId, cut)));
    return { itemId, price: toNumber(price), resultInfo: hidden, cuts: CUTS.slice(0, cuts.length).map(read) };
  }

  /** Once stones could be cut that nobody held: those who did that still get the next one that they pay for. */
  private static forgiveMissingStones(): void {
    cfg.forDb_stone_db((id) => {
      const held = mgrBag.getItemAmount(id);
      if (held < 0) mgrBag.addItemAmount(id, -held, '', true);
    });
  }

  static override saveRecord(): void {
    const { todayStones, lastResetDay, refreshCountInfo, sawnStone } = this;
    mgrGameTimer.setData(KEY, { todayStones, lastResetDay, refreshCountInfo, sawnStone });
    mgrRecord._requestFlush();
  }

  static get baseConfig(): Tables['cut_stone_base_config_db'] | undefined {
    return cfg.get_cut_stone_base_config_db(1);
  }

  // ---- today's stones

  static updateStoneInfo(): void {
    const today = mgrGameTimer.getCurDayIndex();
    if (this.lastResetDay !== today) {
      this.lastResetDay = today;
      this.generateDailyStones();
    }
    this.refreshCount();
  }

  /** five stones that suit the player's purse */
  static generateDailyStones(): void {
    const gold = Math.floor(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    const pools = Object.values(cfg.get_stone_price_pool_db_map());
    const pool = pools.find(({ moneyRange: [low, high] }) => low <= gold && gold <= high) ?? pools[0];
    const candidates = (pool?.weights ?? []).map(([stoneId, weight]) => ({ stoneId, weight }));
    // a new list: whoever cuts a stone keeps the old one
    this.todayStones = {};
    for (let slot = 0; slot < SLOTS; slot++) {
      const stone = cfg.get_stone_db(Tools.RoundTableProbability(candidates, 'weight')?.stoneId ?? 0);
      if (!stone) continue;
      const resultInfo = Object.fromEntries(CUTS.map((cut) => [cut, this.drawCut(stone.id, cut)]));
      this.todayStones[slot] = { itemId: stone.id, num: 1, price: inRange(stone.originPrice), resultInfo };
    }
    this.saveRecord();
  }

  /** what a cut shows */
  static drawCut(stoneId: number, cut: Cut): CutResult {
    const materialId = this.getStoneMaterialId(stoneId, cut);
    const entry = this.getStonePrice(stoneId, materialId);
    return { materialId, price: entry ? inRange(entry[`price${cut}`]) : 0 };
  }

  static getStoneMaterialId(stoneId: number, cut: Cut): number {
    const weights = cfg.get_stone_db(stoneId)?.[`knifeMaterial${cut}`] ?? [];
    const candidates = weights.map(([materialId, weight]) => ({ materialId, weight }));
    return Tools.RoundTableProbability(candidates, 'weight')?.materialId ?? 0;
  }

  static getStonePrice(stoneId: number, materialId: number): StonePrice | undefined {
    return this.stonePriceConfig[stoneId]?.[materialId];
  }

  static getDailyStoneInfo(): Record<string, StoneOffer> {
    return this.todayStones;
  }

  static getDailyStoneInfoByIndex(slot: number): StoneOffer | undefined {
    return this.todayStones[slot];
  }

  /** in percent, for whoever stops at the best of the three cuts */
  static calcHighestReturnRate(slot: number): number {
    const { resultInfo, price } = this.todayStones[slot];
    return returnRate(Math.max(0, ...Object.values(resultInfo).map((result) => result.price)), price);
  }

  /** gives the stone's id when it has been sold */
  static buyStone(slot: number): number | undefined {
    const offer = this.todayStones[slot];
    if (!offer || offer.num <= 0) return undefined;
    if (!mgrBag.pay(offer.price, cfg.ITEM_REASON_DB_ID.k90, '余额不足!')) return undefined;
    mgrBag.addItemAmount(offer.itemId, 1, cfg.ITEM_REASON_DB_ID.k91);
    offer.num = 0;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLAY_STONE_CUT, 1);
    this.saveRecord();
    return offer.itemId;
  }

  // ---- under the saw

  static getSawnStone(): SawnStone | null {
    return this.sawnStone;
  }

  /** Cuts once more, if there is a stone. One under the saw has to be sold before another one comes out of the bag. */
  static cutStone(itemId: number, price: number, offer?: StoneOffer): CutResult | undefined {
    if (!this.sawnStone) {
      if (mgrBag.getItemAmount(itemId) <= 0) return undefined;
      mgrBag.addItemAmount(itemId, -1, '');
      this.sawnStone = { itemId, price, resultInfo: offer?.resultInfo, cuts: [] };
    }
    const stone = this.sawnStone;
    const cut = CUTS[stone.cuts.length];
    if (!cut) return undefined;
    const result = stone.resultInfo?.[cut] ?? this.drawCut(stone.itemId, cut);
    stone.cuts.push(result);
    this.saveRecord();
    return result;
  }

  /** Sells what the saw has left for its last value, or twice that. False when nothing lies there. */
  static sellSawnStone(bDouble = false): boolean {
    const value = this.sawnStone?.cuts.at(-1)?.price;
    if (value === undefined) return false;
    this.sawnStone = null;
    this.saveRecord();
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, value * (bDouble ? 2 : 1), '');
    mgrGameTimer.trySkipTime(60 * (this.baseConfig?.costTime ?? 0));
    return true;
  }

  // ---- other stones for the old

  static override get dailyRefreshCount(): number {
    return this.baseConfig?.dailyRefreshCount ?? 0;
  }

  protected static override get today(): number {
    return mgrGameTimer.getCurDayIndex();
  }

  protected static override renewOffer(): void {
    this.generateDailyStones();
  }
}

const isCut = (value: unknown): value is CutResult =>
  Number.isFinite(asRecord(value).materialId) && Number.isFinite(asRecord(value).price);

const isHidden = (value: unknown): value is StoneOffer['resultInfo'] =>
  CUTS.every((cut) => isCut(asRecord(value)[cut]));

const isOffer = (value: unknown): boolean => {
  const { itemId, num, price, resultInfo } = asRecord(value);
  return cfg.get_stone_db(itemId) !== undefined && [num, price].every(Number.isFinite) && isHidden(resultInfo);
};
