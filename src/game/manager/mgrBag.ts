import { cfg } from '../../cfg';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Const } from '../Const';
import { mgrSdk } from './host/mgrSdk';
import {
  createLot,
  type ItemLot,
  isSameKind,
  type LotParams,
  mergeLots,
  packLot,
  type StoredLot,
  unpackLot,
} from './itemLots';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord, isRecord, toNumbers } from './storedData';

/** which lots a removal takes */
export enum ITEM_DEDUCTION_TYPE {
  /** the first lot with exactly the given parameters */
  DIFINITE_PARMA = 1,
  /** the newest lots first, whatever their parameters */
  SEARCH_ALL = 2,
  /** the fewest days of shelf life left first */
  QUALITY_GUARANTEE_FIRST = 4,
  /** the cheapest first */
  PRICE_FIRST = 8,
}

export interface BagEntry extends ItemLot {
  itemId: number;
}

type LotArgs = [
  price: number,
  dateOfManufacture: number,
  quatilyGuaranteeDuration: number,
  durability: number | null,
  weight: number | null,
];

/** Sums of fractions leave crumbs behind, and 299.9999999999999 doesn't pay 300. */
export const cleanGold = (amount: number): number => Math.round(amount * 100) / 100;

/**
 * What the player holds in the current game, money included, as lots per item.
 * The first lot of an item, its base lot, always stays; it alone can fall below 0.
 */
export class mgrBag {
  private static itemData_general: Record<string, ItemLot[]> = {};
  /** plain amounts of old records, turned into lots at load */
  private static itemData: Record<string, number> = {};

  // ---- loading and saving

  static onLoad(): void {
    this.loadRecord();
    this.loadDefault();
    this.deleteUnExistItems();
    this.transferArchive();
    this.saveRecord();
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrBag'));
    this.itemData = toNumbers(stored.itemData);
    this.itemData_general = {};
    const lots = asRecord(stored.itemData_general);
    for (const id in lots) {
      if (Array.isArray(lots[id])) this.itemData_general[id] = lots[id].map((lot) => unpackLot(asRecord(lot)));
    }
  }

  /** whether a stored value is a bag: each tells of money, and old ones hold plain amounts */
  static isBag(stored: unknown): boolean {
    const { itemData, itemData_general } = asRecord(stored);
    const purse = asRecord(itemData_general)[Const.ITEM_ID_GOLD];
    return isRecord(itemData) || (Array.isArray(purse) && purse.some(isRecord));
  }

  /** Every change ends here, and so does loading: older records hold crumbs. */
  static saveRecord(): void {
    for (const lot of this.getItems(Const.ITEM_ID_GOLD)) lot.amount = cleanGold(lot.amount);
    const itemData_general: Record<string, StoredLot[]> = {};
    for (const id in this.itemData_general) itemData_general[id] = this.itemData_general[id].map(packLot);
    mgrGameTimer.setData('mgrBag', { itemData_general });
  }

  static loadDefault(): void {
    cfg.forDb_item_template_db((id) => {
      if (!this.itemData_general[id]?.length) this.itemData_general[id] = [this.createFirstStorageItem(id)];
      this.reMakeItemDatas(id);
    });
  }

  static createFirstStorageItem(id: number | string): ItemLot {
    return createLot(cfg.get_item_template_db(id)?.defaultAmount || 0);
  }

  static reMakeItemDatas(id: number | string): void {
    const threshold = Number(id) === Const.ITEM_ID_GOLD ? 10000 : 2;
    this.itemData_general[id] = mergeLots(this.getItems(id), threshold);
  }

  static deleteUnExistItems(): void {
    for (const id of Object.keys(this.itemData_general)) {
      if (!cfg.get_item_template_db(id)) delete this.itemData_general[id];
    }
  }

  static transferArchive(): void {
    for (const id in this.itemData) {
      // what has been held all along may be more than the limit of today
      if (cfg.get_item_template_db(id) && this.itemData[id] > 0)
        this.__addItem(id, this.itemData[id], 0, -1, -1, this.getItemDurability(id), null);
    }
    this.itemData = {};
  }

  // ---- what is held

  static getItems(id: number | string): ItemLot[] {
    return this.itemData_general[id] ?? [];
  }

  static getItemAmount(id: number | string): number {
    let amount = 0;
    for (const lot of this.getItems(id)) amount += lot.amount;
    return amount;
  }

  /** the first lot that holds anything */
  static getItemData(id: number | string): ItemLot | null {
    return this.getItems(id).find((lot) => lot.amount > 0) ?? null;
  }

  /** Copies of all lots that hold anything, by item id; merged, an item gives one entry with its whole amount. */
  static getAllItems(flags: number[] = [], bMerge = true): BagEntry[] {
    const entries: BagEntry[] = [];
    for (const id in this.itemData_general) {
      if (flags.length && !flags.includes(cfg.get_item_template_db(id)?.flag as number)) continue;
      const held = this.itemData_general[id].filter((lot) => lot.amount > 0);
      if (!held.length) continue;
      if (bMerge)
        entries.push({ ...held[0], itemId: Number(id), amount: held.reduce((sum, lot) => sum + lot.amount, 0) });
      else entries.push(...held.map((lot) => ({ ...lot, itemId: Number(id) })));
    }
    return entries;
  }

  // ---- changes

  /** Takes a price in gold, or says why not and takes nothing. The reason is for statistics; "" for none. */
  static pay(price: number, reason: string, refusal = '没有钱了'): boolean {
    if (!this.canPay(price, refusal)) return false;
    if (price > 0) this.addItemAmount(Const.ITEM_ID_GOLD, -price, reason);
    return true;
  }

  /** the same question for what is paid later */
  static canPay(price: number, refusal = '没有钱了'): boolean {
    if (price <= 0 || this.getItemAmount(Const.ITEM_ID_GOLD) >= cleanGold(price)) return true;
    mgrTip.showMsgTip(refusal);
    return false;
  }

  /** Every gain, payment and loss goes through here. The reason is for statistics; "" for none. */
  static addItemAmount(
    itemId: number | string,
    amount: number,
    reason: string,
    bSilent = false,
    price = 0,
    dateOfManufacture = -1,
    quatilyGuaranteeDuration = -1,
    durability: number | null = null,
    weight: number | null = null,
    deductionType = ITEM_DEDUCTION_TYPE.SEARCH_ALL,
  ): false | undefined {
    if (!amount || !this.itemData_general[itemId]) return false;
    let change = amount;
    if (amount > 0) {
      const maxAmount = cfg.get_item_template_db(itemId)?.maxAmount;
      // whoever holds more, since the limit was once higher, keeps it
      if (maxAmount) change = Math.min(amount, Math.max(0, maxAmount - this.getItemAmount(itemId)));
      const wear = durability || this.getItemDurability(itemId);
      if (change) this.__addItem(itemId, change, price, dateOfManufacture, quatilyGuaranteeDuration, wear, weight);
    } else {
      const args: LotArgs = [price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight];
      this.__subItem(itemId, amount, deductionType, ...args);
    }
    this.saveRecord();
    if (!bSilent && !this.announce(Number(itemId), change, reason)) return;
    mgrRecord._requestFlush();
  }

  /** false for a reason that is a caller's mistake */
  private static announce(itemId: number, amount: number, reason: string): boolean {
    MsgHandler.sendMsg('MSG_ITEM_AMOUNT_CHANGED', { itemId, amount });
    if (reason === '0') {
      host.error('物品增加/减少统计 0');
      return false;
    }
    if (itemId === Const.ITEM_ID_GOLD && reason) {
      const stage = 10000 * mgrGameTimer.getGameRestartCount() + mgrGameTimer.getCurDayIndex();
      mgrSdk.statisOnAddItemAmount(stage, amount, reason);
    }
    return true;
  }

  static __addItem(itemId: number | string, amount: number, ...args: LotArgs): void {
    const params = paramsOf(args);
    const lots = this.getItems(itemId);
    const lot = lots.find((other) => isSameKind(other, params));
    if (lot) lot.amount += amount;
    else lots.push(createLot(amount, params));
  }

  static __subItem(itemId: number | string, amount: number, type: ITEM_DEDUCTION_TYPE, ...args: LotArgs): void {
    if (type === ITEM_DEDUCTION_TYPE.DIFINITE_PARMA) this.__subItem_DEFINITE_PARAM(itemId, amount, ...args);
    else if (type === ITEM_DEDUCTION_TYPE.QUALITY_GUARANTEE_FIRST)
      this.__subItem_QUALITY_GARANTEE_FIRST(itemId, amount);
    else if (type === ITEM_DEDUCTION_TYPE.PRICE_FIRST) this.__subItem_PRICE_FIRST(itemId, amount);
    else this.__subItem_SEARCH_ALL(itemId, amount);
  }

  static __subItem_DEFINITE_PARAM(itemId: number | string, amount: number, ...args: LotArgs): void {
    const params = paramsOf(args);
    const lots = this.getItems(itemId);
    const at = lots.findIndex((lot) => isSameKind(lot, params));
    if (at < 0) return;
    lots[at].amount += amount;
    if (at > 0 && lots[at].amount <= 0) lots.splice(at, 1);
  }

  static __subItem_SEARCH_ALL(itemId: number | string, amount: number): void {
    const lots = this.getItems(itemId);
    let left = -amount;
    while (lots.length > 1 && left >= lots[lots.length - 1].amount) left -= (lots.pop() as ItemLot).amount;
    lots[lots.length - 1].amount -= left;
  }

  static __subItem_QUALITY_GARANTEE_FIRST(itemId: number | string, amount: number): void {
    const today = mgrGameTimer.getCurDayIndex();
    this.takeInOrder(itemId, -amount, (lot) => lot.quatilyGuaranteeDuration - (today - lot.dateOfManufacture));
  }

  static __subItem_PRICE_FIRST(itemId: number | string, amount: number): void {
    this.takeInOrder(itemId, -amount, (lot) => lot.price);
  }

  /** takes from the lots of the lowest rank first; what they do not hold is not taken */
  private static takeInOrder(itemId: number | string, amount: number, rank: (lot: ItemLot) => number): void {
    let left = amount;
    for (const lot of [...this.getItems(itemId)].sort((a, b) => rank(a) - rank(b))) {
      if (left <= 0) return;
      if (lot.amount <= 0) continue;
      const taken = Math.min(left, lot.amount);
      left -= taken;
      const { price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight } = lot;
      const args: LotArgs = [price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight];
      this.__subItem_DEFINITE_PARAM(itemId, -taken, ...args);
    }
  }

  // ---- age and wear

  /** Throws away what is past its day and warns two mornings ahead. */
  static clearOverdueItem(): void {
    const today = mgrGameTimer.getCurDayIndex();
    const overdueItems: Record<string, ItemLot[]> = {};
    let bWarn = false;
    for (const id in this.itemData_general) {
      const lots = this.itemData_general[id];
      for (let i = lots.length - 1; i >= 0; i--) {
        const { dateOfManufacture, quatilyGuaranteeDuration } = lots[i];
        if (dateOfManufacture < 0 || quatilyGuaranteeDuration < 0) continue;
        const end = dateOfManufacture + quatilyGuaranteeDuration;
        if (end - 2 < today) bWarn = true;
        if (end < today) (overdueItems[id] ??= []).push(...lots.splice(i, 1));
      }
      if (!lots.length) lots.push(createLot(0));
    }
    if (Object.keys(overdueItems).length) mgrDirector.openDialog('vGoodsOverdueDialog', { overdueItems });
    else if (bWarn) mgrTip.showMsgTip('背包中有物品快要过期了哦');
    this.saveRecord();
  }

  /** Wears one unit of a held item. The worn unit becomes a lot of its own in front, so that the next wear finds it. */
  static subDurability(itemId: number | string, wear: number): ItemLot | null {
    const lots = this.getItems(itemId);
    let unit = this.getItemData(itemId);
    if (!unit) return null;
    const durability = (unit.durability ?? 0) - wear;
    if (unit.amount === 1) unit.durability = durability;
    else {
      unit.amount -= 1;
      const worn = { ...unit, amount: 1, durability };
      lots.splice(lots.indexOf(unit), 0, worn);
      unit = worn;
    }
    if (durability > 0) this.saveRecord();
    else {
      const { price, dateOfManufacture, quatilyGuaranteeDuration, weight } = unit;
      const { DIFINITE_PARMA } = ITEM_DEDUCTION_TYPE;
      const reason = cfg.ITEM_REASON_DB_ID.k44;
      const args: LotArgs = [price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight];
      this.addItemAmount(itemId, -1, reason, false, ...args, DIFINITE_PARMA);
    }
    return unit;
  }

  static getItemDurability(id: number | string): number | null {
    return cfg.get_item_durability_db(id)?.durability || null;
  }

  /** Gives the units of the base lot the durability of new ones. */
  static fixItemDataDurability(id: number | string): void {
    const [base] = this.getItems(id);
    if (!base) return;
    const { amount, durability } = base;
    base.amount = 0;
    this.addItemAmount(id, amount, '');
    base.durability = null;
    if (amount || durability) this.saveRecord();
  }
}

function paramsOf([price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight]: LotArgs): LotParams {
  // stored lots don't tell 0 from none
  return { price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight: weight || null };
}
