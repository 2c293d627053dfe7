/*
 * Stocks the supermarket once per game day with freshly drawn prices, sells from that stock and
 * buys the player's things back at fixed prices. The shelves, the units bought so far and the time
 * of the last filling are kept in the record. getShopItems is the entrance: it fills the shelves
 * when they are missing or from another day, while the lookups by shop id just read what is there.
 * purchase checks stock, limits, bag and money first and then changes everything in turn. Selling
 * back needs no shelves at all.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { publish } from '../../zbframework/manager/Manager';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { Condition } from './Condition';
import { isOneGameDay } from './gameCalendar';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, isRecord, toNumber, toNumbers } from './storedData';

type Goods = Tables['supermarket_shop_db'];

/**
 * The values are those of type in the goods table, and the shelves are keyed by them.
 */
export enum SuperMarketGoodsType {
  daily = 1,
  fruit = 2,
  general = 3,
}

/** one of today's goods */
export interface ShopItem {
  shopId: number;
  /** units left today */
  amount: number;
  /** of one unit, today */
  basePrice: number;
  /**
   * Present when the row gives a discount range, but charged just for goods found among
   * discountShops.
   */
  discountPrice?: number;
  order: number;
}

interface Shelf {
  normalShops: ShopItem[];
  discountShops: ShopItem[];
}

/** somebody who buys things, at fixed prices */
export type Buyer = 'supermarket_sell_db' | 'beggar_sell_db';

const PAY_REASON = '237';
const GOODS_REASON = '238';

/** The supermarket's shelves of the day, and what the player's things are worth. */
export class mgrSuperMarket {
  /**
   * Null until a record or the first look fills it; the lookups then answer with a stock and a
   * price of 0.
   */
  private static shopDatas: Record<string, Shelf> | null = null;
  /** units bought in the whole game */
  private static shopBuyCountInfo: Record<string, number> = {};
  /**
   * Game time of the last filling, which decides whether the shelves belong to today.
   */
  private static lastShopRefreshTime = 0;

  // ---- loading and saving

  static onLoad(): void {
    this.loadRecord();
    // Faulty rows are reported and loading goes on. Weights and items must pair up because
    // handOver matches them by position.
    cfg.forDb_supermarket_shop_db((id, { itemIds, priceWeight, priceFluctuationRange }) => {
      if (priceWeight.length !== itemIds.length) host.error(`超市表数据不一致!${id}`);
      if (priceFluctuationRange.length !== 2) host.error(`超市表priceFluctuationRange字段配置错误!${id}`);
    });
    publish('mgrSuperMarket', this);
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrSuperMarket'));
    // Anything stored that isn't an object counts as no shelves, and the next look fills them
    // anew.
    this.shopDatas = isRecord(stored.shopDatas) ? readShelves(stored.shopDatas) : null;
    this.shopBuyCountInfo = toNumbers(stored.shopBuyCountInfo);
    this.lastShopRefreshTime = toNumber(stored.lastShopRefreshTime);
  }

  static saveRecord(): void {
    const { shopDatas, shopBuyCountInfo, lastShopRefreshTime } = this;
    // While there are no shelves the key is left out of the record rather than stored as null.
    const shelves = shopDatas ? { shopDatas } : {};
    mgrGameTimer.setData('mgrSuperMarket', { ...shelves, shopBuyCountInfo, lastShopRefreshTime });
  }

  // ---- the shelves

  /** today's shelves by type of goods; the first to ask on a new day has them filled */
  static getShopItems(): Record<string, Shelf> {
    const bNewDay = !isOneGameDay(this.lastShopRefreshTime, mgrGameTimer.getCurTime());
    if (!this.shopDatas || !Object.keys(this.shopDatas).length || bNewDay) this.loadShopData();
    return this.shopDatas ?? {};
  }

  static loadShopData(): void {
    const shelves: Record<string, Shelf> = {};
    // Takes in every row whatever its condition. Conditions are tested when goods are offered, so
    // goods that become available during the day already have their price.
    cfg.forDb_supermarket_shop_db((_id, goods) => {
      shelves[goods.type] ??= { normalShops: [], discountShops: [] };
      shelves[goods.type].normalShops.push(stock(goods));
    });
    this.shopDatas = shelves;
    // Must be set along with the shelves, or the next look would take them for old ones and draw
    // new prices.
    this.lastShopRefreshTime = mgrGameTimer.getCurTime();
    this.saveRecord();
    // nobody gets other prices by ending the page
    mgrRecord._requestFlush();
  }

  /** what the player may buy today, in the order of the shelf */
  static getGoodsOnOffer(type = SuperMarketGoodsType.daily): ShopItem[] {
    const onOffer = (this.getShopItems()[type]?.normalShops ?? []).filter(({ shopId }) => {
      const goods = cfg.get_supermarket_shop_db(shopId);
      // A stored shop id that is no longer in the table drops out here too.
      return goods && Condition.tryAnalysisCondition(goods.Condition) && this.getForeverRest(shopId) > 0;
    });
    // filter has made a new list, so sorting it leaves the stored shelf alone.
    return onOffer.sort((a, b) => a.order - b.order || a.shopId - b.shopId);
  }

  private static find(shopId: number): ShopItem | undefined {
    const list = this.isDiscount(shopId) ? 'discountShops' : 'normalShops';
    // Searches the shelves as they are and doesn't fill them, so getShopItems has to run first on
    // a new day.
    for (const shelf of Object.values(this.shopDatas ?? {})) {
      const item = shelf[list].find((entry) => entry.shopId === shopId);
      if (item) return item;
    }
    return undefined;
  }

  static isHaveShopAmount(shopId: number): boolean {
    return this.getShopItemRestNum(shopId) > 0;
  }

  static getShopItemRestNum(shopId: number): number {
    return this.find(shopId)?.amount ?? 0;
  }

  static isDiscount(shopId: number): boolean {
    const shelves = Object.values(this.shopDatas ?? {});
    return shelves.some(({ discountShops }) => discountShops.some((entry) => entry.shopId === shopId));
  }

  static getShopItemPrice(shopId: number): number {
    const item = this.find(shopId);
    return (this.isDiscount(shopId) ? item?.discountPrice : item?.basePrice) ?? 0;
  }

  static consumeShopItem(shopId: number, amount: number): boolean {
    const item = this.find(shopId);
    // Takes all that is asked for or nothing; there is no partial sale.
    if (!item || item.amount < amount) {
      mgrTip.showMsgTip('超市库存不足!');
      return false;
    }
    item.amount -= amount;
    this.saveRecord();
    return true;
  }

  // ---- buying

  static getShopItemBuyCount(shopId: number): number {
    return this.shopBuyCountInfo[shopId] ?? 0;
  }

  static buyShopItem(shopId: number, amount: number): void {
    // Filling the shelves doesn't touch this count, which is what makes foreverLimit last beyond
    // the day.
    this.shopBuyCountInfo[shopId] = this.getShopItemBuyCount(shopId) + amount;
    this.saveRecord();
  }

  /** units that this player may still buy in the whole game */
  private static getForeverRest(shopId: number): number {
    // A limit of 0 or none at all means no limit, and Infinity then drops out of the minimum in
    // getBuyableNum.
    const limit = cfg.get_supermarket_shop_db(shopId)?.foreverLimit;
    return limit ? limit - this.getShopItemBuyCount(shopId) : Infinity;
  }

  /** how many units can be bought at once: what is there, allowed, and fits into the bag */
  static getBuyableNum(shopId: number): number {
    let most = Math.min(this.getShopItemRestNum(shopId), this.getForeverRest(shopId));
    for (const [itemId, units] of cfg.get_supermarket_shop_db(shopId)?.itemIds ?? []) {
      const maxAmount = cfg.get_item_template_db(itemId)?.maxAmount;
      // With room for 10, 3 held and 2 to a unit, (10 - 3) / 2 rounds down to 3 units. Goods with
      // several items are bound by the one with the least room.
      if (maxAmount) most = Math.min(most, Math.floor((maxAmount - mgrBag.getItemAmount(itemId)) / units));
    }
    // The difference goes below zero when more is held than maxAmount allows.
    return Math.max(0, most);
  }

  /** Sells some units to the player, or says why not and takes nothing. */
  static purchase(shopId: number, amount: number, price = this.getShopItemPrice(shopId)): boolean {
    const goods = cfg.get_supermarket_shop_db(shopId);
    if (!goods || amount <= 0 || this.getBuyableNum(shopId) < amount) {
      mgrTip.showMsgTip('超市库存不足了哦!');
      return false;
    }
    // The last check before anything changes, so a refusal up to here leaves stock, gold and bag
    // as they were.
    if (!mgrBag.canPay(price * amount, '钱不够哦')) return false;
    // The result needs no check, since getBuyableNum has just found at least this many units on
    // the shelf.
    this.consumeShopItem(shopId, amount);
    mgrTip.showMsgTip('购买成功！');
    mgrBag.pay(price * amount, PAY_REASON);
    if (goods.taskId) mgrTask.commitData(goods.taskId, 1);
    this.handOver(goods, amount);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_SUPERMARKET_BUY_ANY_MATERIAL, 1);
    // Counted after the handover; getForeverRest reads this count at the next purchase.
    this.buyShopItem(shopId, amount);
    return true;
  }

  private static handOver({ id, itemIds, priceWeight, durability }: Goods, amount: number): void {
    const price = this.getShopItemPrice(id);
    const total = priceWeight.reduce((sum, weight) => sum + weight, 0);
    itemIds.forEach(([itemId, units], i) => {
      // Splits the price of a unit among its items by weight. At a price of 30 with two of one
      // item and one of another, weighted 1 and 2, the first costs 30 / 2 * 1/3 = 5 each and the
      // second 30 * 2/3 = 20, which adds up to 30 again.
      const share = (price / units) * (priceWeight[i] / total);
      // An item without a durability entry at its position passes null.
      mgrBag.addItemAmount(itemId, units * amount, GOODS_REASON, false, share, -1, -1, durability[i] ?? null);
    });
  }

  // ---- buying back

  static getAllSellItemIds(): number[] {
    return idsOf(cfg.get_supermarket_sell_db_map());
  }

  static getBeggarSellItemIds(): number[] {
    return idsOf(cfg.get_beggar_sell_db_map());
  }

  /** what one unit costs on the shelf */
  static calcItemPrice(itemId: number): number {
    // Looks just at goods made of a single kind of item, as a mixed bundle has no plain price for
    // one of them.
    const goods = Object.values(cfg.get_supermarket_shop_db_map()).find(
      ({ itemIds }) => itemIds.length === 1 && itemIds[0][0] === itemId,
    );
    // Taken from the table, without the day's variation: 30 for a bundle of 3 gives 10. An item
    // found in no such goods gives 0.
    return goods ? goods.basePrice / goods.itemIds[0][1] : 0;
  }

  /** Sells one unit of a thing, or all of them; the answer is how many were sold. */
  static sell(buyer: Buyer, itemId: number, bAll: boolean): number {
    const sellPrice = cfg.getRow(buyer, itemId)?.sellPrice ?? 0;
    const held = mgrBag.getItemAmount(itemId);
    // Selling one from an empty stock gives 0, which the next line turns into no sale.
    const amount = bAll ? held : Math.min(1, held);
    // A buyer without a row for the item has a price of 0, so nothing is taken for no money.
    if (!sellPrice || amount <= 0) return 0;
    mgrBag.addItemAmount(itemId, -amount, '');
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, amount * sellPrice, '');
    return amount;
  }
}

const idsOf = (rows: Record<string, { id: number }>) => Object.values(rows).map(({ id }) => id);

function stock({ id, basePrice, priceFluctuationRange, discountRatio, dailyLimit, order }: Goods): ShopItem {
  const [low, high] = priceFluctuationRange;
  // Draws in tenths: a range of -1.5 to 2 becomes -15 to 20 and is divided by 10 again, so a base
  // of 30 ends between 28.5 and 32.
  const price = basePrice + Tools.random(Math.round(10 * low), Math.round(10 * high)) / 10;
  const item: ShopItem = { shopId: id, amount: dailyLimit, basePrice: price, order };
  // The ratio counts in tenths of the price: 8 turns 30 into 24.
  if (discountRatio.length === 2) item.discountPrice = (price * Tools.random(discountRatio[0], discountRatio[1])) / 10;
  return item;
}

/**
 * Rebuilds the shelves field by field from stored data. A list that isn't an array becomes empty,
 * each number goes through toNumber, and a missing discountPrice stays missing instead of turning
 * into a price of 0.
 */
function readShelves(stored: Record<string, unknown>): Record<string, Shelf> {
  const read = (list: unknown): ShopItem[] =>
    (Array.isArray(list) ? list : []).map(asRecord).map(({ shopId, amount, basePrice, discountPrice, order }) => ({
      shopId: toNumber(shopId),
      amount: toNumber(amount),
      basePrice: toNumber(basePrice),
      ...(discountPrice === undefined ? {} : { discountPrice: toNumber(discountPrice) }),
      order: toNumber(order),
    }));
  const shelves = Object.entries(stored).map(([type, shelf]) => {
    const { normalShops, discountShops } = asRecord(shelf);
    return [type, { normalShops: read(normalShops), discountShops: read(discountShops) }];
  });
  return Object.fromEntries(shelves);
}
