/*
 * Runs the supermarket against small tables: four goods, four kinds of items and two buyers. Every
 * test starts on day 3 with 1000 gold, and the tips shown to the player are collected in a list,
 * so that refusals can be told apart by their text. Most expectations are plain sums of gold,
 * stock and items held. Shelves must have been filled by a first look before anything can be
 * bought, which is why several tests begin with getShopItems.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { startTestGame, storedRecord } from '../test/startTestGame';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrSuperMarket } from './mgrSuperMarket';

/**
 * By default the price can't vary from 30, ten units are there each day, and no limit holds for
 * the whole game.
 */
const goods = (id: number, itemId: number, more = {}) => ({
  id,
  type: 1,
  order: 0,
  Condition: '',
  taskId: '',
  basePrice: 30,
  priceFluctuationRange: [0, 0],
  itemIds: [[itemId, 1]],
  priceWeight: [1],
  discountRatio: [],
  dailyLimit: 10,
  foreverLimit: 0,
  durability: [],
  ...more,
});
/**
 * Item 71 has room for four in the bag, and goods 4 has a condition that isn't met, so it must not
 * show up on the shelf.
 */
const tables = {
  item_template_db: {
    2: { id: 2, defaultAmount: 1000, flag: 1 },
    70: { id: 70, defaultAmount: 0, flag: 3 },
    71: { id: 71, defaultAmount: 0, flag: 3, maxAmount: 4 },
    102: { id: 102, defaultAmount: 3, flag: 2 },
  },
  supermarket_shop_db: {
    1: goods(1, 70),
    2: goods(2, 71),
    3: goods(3, 70, { foreverLimit: 3, order: -1, priceFluctuationRange: [-1.5, 2] }),
    4: goods(4, 70, { Condition: 'hr>99' }),
  },
  supermarket_sell_db: { 70: { id: 70, sellPrice: 12 } },
  beggar_sell_db: { 102: { id: 102, sellPrice: 0.5 } },
};
const GOLD = 2;
const gold = () => mgrBag.getItemAmount(GOLD);
const shelf = () => mgrSuperMarket.getGoodsOnOffer().map(({ shopId, amount }) => [shopId, amount]);

let said: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame(tables);
  mgrGameTimer.setDayAndTime(3, 30000);
  said = [];
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void said.push(text));
});

test('the shelf holds for a day and is full again on the next', () => {
  // Goods 3 leads through its order of -1; 1 and 2 share order 0 and follow by id.
  expect(shelf()).toEqual([
    [3, 10],
    [1, 10],
    [2, 10],
  ]);
  const price = mgrSuperMarket.getShopItemPrice(3);
  // The range of -1.5 to 2 around 30 gives 28.5 to 32, in steps of a tenth.
  expect(price >= 28.5 && price <= 32).toBe(true);
  expect(Math.round(price * 10) / 10).toBe(price);
  expect(mgrSuperMarket.purchase(1, 3)).toBe(true);
  // Reads the record back: the seven units left and the drawn price must both survive.
  mgrSuperMarket.loadRecord();
  expect([shelf()[1], mgrSuperMarket.getShopItemPrice(3)]).toEqual([[1, 7], price]);
  mgrGameTimer.setDayAndTime(4, 24000);
  expect(shelf()[1]).toEqual([1, 10]);
  // The daily stock is full again, but the count for the whole game goes on.
  expect(mgrSuperMarket.getShopItemBuyCount(1)).toBe(3);
});

test('prices that somebody has seen are stored, however the page ends', () => {
  const host = startTestGame(tables);
  mgrRecord.beginRecordWriteTimer();
  host.advance(20);
  const seen = mgrSuperMarket.getShopItems();
  // The look itself has asked for a flush, so a moment later the store holds these very prices.
  host.advance(20);
  expect(storedRecord(host).mgrGameTimer.curRecord.mgrSuperMarket.shopDatas).toEqual(seen);
});

test('a purchase pays once for what arrives, and a refusal takes nothing', () => {
  mgrSuperMarket.getShopItems();
  mgrSuperMarket.purchase(1, 3);
  // Three units at 30 leave 910 of the 1000 gold, and the new lot remembers 30 as its price per
  // unit.
  expect([gold(), mgrBag.getItemAmount(70), mgrBag.getItems(70).at(-1)?.price]).toEqual([910, 3, 30]);
  expect(mgrSuperMarket.purchase(1, 8)).toBe(false);
  // only four fit into the bag, and nobody pays for the fifth
  expect([mgrSuperMarket.getBuyableNum(2), mgrSuperMarket.purchase(2, 5)]).toEqual([4, false]);
  // Leaves 10 gold, too little for one unit at 30.
  mgrBag.addItemAmount(GOLD, -900, '');
  expect(mgrSuperMarket.purchase(1, 1)).toBe(false);
  expect([gold(), mgrBag.getItemAmount(70), mgrSuperMarket.getShopItemRestNum(1)]).toEqual([10, 3, 7]);
  // A full bag is refused with the same words as an empty shelf; lack of money has its own.
  expect(said).toEqual(['购买成功！', '超市库存不足了哦!', '超市库存不足了哦!', '钱不够哦']);
});

test('what may be bought only so often leaves the shelf', () => {
  mgrSuperMarket.getShopItems();
  // Ten units are there, but the limit for the whole game is three.
  expect(mgrSuperMarket.purchase(3, 4)).toBe(false);
  expect(mgrSuperMarket.purchase(3, 3)).toBe(true);
  expect(shelf().map(([id]) => id)).toEqual([1, 2]);
});

test('things are sold at the buyer’s price, one by one or all lots at once', () => {
  for (const [amount, price] of [
    [2, 5],
    [1, 9],
    [4, 7],
  ])
    mgrBag.addItemAmount(70, amount, '', false, price);
  expect([mgrSuperMarket.sell('supermarket_sell_db', 70, false), gold()]).toEqual([1, 1012]);
  // The six units left bring 72 at 12 each, whatever was paid for the separate lots.
  expect([mgrSuperMarket.sell('supermarket_sell_db', 70, true), gold()]).toEqual([6, 1084]);
  expect([mgrSuperMarket.sell('supermarket_sell_db', 70, true), gold()]).toEqual([0, 1084]);
  expect([mgrSuperMarket.sell('beggar_sell_db', 102, false), gold()]).toEqual([1, 1084.5]);
  // Two units are still held, but this buyer has no row for the item.
  expect(mgrSuperMarket.sell('supermarket_sell_db', 102, true)).toBe(0);
});
