/*
 * Checks the fishing rules on a small world: daily quotes, stored records, what bites when, wear
 * of rods, the fee and the buffs. Most tests start a game from a stored day record and then move
 * the game clock, because quotes, bites and the fee all depend on day and hour. Prices and bites
 * are random, so the tests check ranges, sets and what carries over from one day to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { startTestGame, storedRecord } from '../test/startTestGame';
import { mgrBag } from './mgrBag';
import { mgrFishing } from './mgrFishing';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';

/**
 * Spread into each fish; fish 62 then overrides the hours with two shorter spans. Fish 61 lies in
 * pool 8, which the only water doesn't use, so it is sold but never drawn.
 */
const ALL_DAY = { dayOfYears: [1, 365], hoursOfDay: [[0, 24]], weightRange: [0.5, 2.5], priceRange: [10, 20] };
const tables = {
  item_template_db: {
    2: { id: 2, defaultAmount: 500, flag: 1 },
    51: { id: 51, name: '竹竿', defaultAmount: 0, flag: 3 },
    52: { id: 52, name: '铁竿', defaultAmount: 0, flag: 3 },
    61: { id: 61, defaultAmount: 0, flag: 5 },
    62: { id: 62, defaultAmount: 0, flag: 5 },
    63: { id: 63, defaultAmount: 0, flag: 5 },
  },
  item_durability_db: { 51: { id: 51, durability: 3 }, 52: { id: 52, durability: 1 } },
  finshing_rod_db: { 51: { id: 51 }, 52: { id: 52 } },
  fish_db: {
    61: { id: 61, ...ALL_DAY },
    62: {
      id: 62,
      ...ALL_DAY,
      hoursOfDay: [
        [6, 9],
        [17, 20],
      ],
    },
    63: { id: 63, ...ALL_DAY, bOnlyOne: true },
  },
  fishing_waters_db: { 1: { id: 1, fishPoolId: 7 } },
  fish_random_pool_db: {
    1: { id: 1, poolId: 7, fishId: 62, weight: 1 },
    2: { id: 2, poolId: 7, fishId: 63, weight: 1 },
    3: { id: 3, poolId: 8, fishId: 61, weight: 1 },
  },
  sea_food_market: { 1: { id: 1, willBuyFishIds: [61, 62] } },
};
/**
 * 30600 seconds is 8:30 in the morning. The first argument becomes the stored fishing record, the
 * second adds to the day record around it.
 */
const start = (mgrFishing = {}, more = {}) =>
  startTestGame(tables, { mgrGameTimer: { curRecord: { day: 4, time: 30600, mgrFishing, ...more } } });
const quotes = () => Object.values(mgrFishing.getPurchaseShopInfo(1)!.fishDatas);

beforeEach(() => {
  vi.restoreAllMocks();
});

test('quotes hold for a day, and the next one remembers them', () => {
  start();
  // The manager hands out its live quotes and changes them in place the next day, so a copy is
  // needed to compare with.
  const first = structuredClone(quotes());
  for (const { lastPrice, todayPrice } of first) {
    for (const price of [lastPrice, todayPrice]) expect(price >= 10 && price <= 20).toBe(true);
  }
  mgrGameTimer.setDayAndTime(mgrGameTimer.getCurDayIndex(), 78000);
  expect(quotes()).toEqual(first);
  // On the first read of a new day, today's price moves to lastPrice before a new one is drawn.
  mgrGameTimer.setDayAndTime(mgrGameTimer.getCurDayIndex() + 1, 24000);
  expect(quotes().map(({ lastPrice }) => lastPrice)).toEqual(first.map(({ todayPrice }) => todayPrice));
  expect(quotes()[0].todayPrice).not.toBe(first[0].todayPrice);
});

test('quotes that somebody has read are stored, however the page ends', () => {
  const host = start();
  mgrRecord.beginRecordWriteTimer();
  host.advance(20);
  // Reading draws the prices and asks for a flush itself, so a short advance of the clock is
  // enough to find them stored.
  const read = mgrFishing.getPurchaseShopInfo(1);
  host.advance(20);
  expect(storedRecord(host).mgrGameTimer.curRecord.mgrFishing.fishPurchaseShops[1]).toEqual(read);
});

test('a stall keeps to what it buys now, and a broken record costs only itself', () => {
  const today = { lastUpdateTime: 0, fishDatas: { 61: { fishId: 61, lastPrice: 11, todayPrice: 12 }, 63: 'broken' } };
  start({ fishPurchaseShops: { 1: today }, unlockedFishIds: 'broken', lastPayedForFishPosTime: null });
  // The stall buys 61 and 62: the stored 63 is dropped, and 62 is added with zero prices that are
  // drawn on this read.
  expect(quotes().map(({ fishId }) => fishId)).toEqual([61, 62]);
  // The stored quotes count as an older day's, so the 12 that was today's price becomes the last
  // one.
  expect([quotes()[0].lastPrice, mgrFishing.isFishUnlocked(61)]).toEqual([12, false]);
  expect(mgrFishing.getPurchaseFishInfo(1, 63)).toBeUndefined();
  expect(mgrFishing.getPurchaseShopInfo(9)).toBeUndefined();
});

test('a fish bites in its water at its hours, and some only once', () => {
  start();
  const drawn = (hour: number) => {
    mgrGameTimer.setDayAndTime(5, hour * 3600);
    // Both fish weigh the same, so 40 draws practically never miss one of them.
    return new Set(Array.from({ length: 40 }, () => mgrFishing.drawFish(1)));
  };
  expect(drawn(8.5)).toEqual(new Set([62, 63]));
  // Putting the fish in the bag is enough to mark it as met, and a kind with bOnlyOne no longer
  // bites after that.
  mgrBag.addItemAmount(63, 1, '');
  expect(mgrFishing.newestFishId).toBe(63);
  // Both ends of a span count: 20 is still inside [17, 20], and 20.02 is not.
  expect(drawn(20)).toEqual(new Set([62]));
  expect(drawn(20.02)).toEqual(new Set([undefined]));
});

test('the first rod wears, breaks, and the next one takes its place', () => {
  start();
  const said = [mgrFishing.subDurability(1)];
  // 52 goes in first, yet 51 wears first: the rod is chosen by the order of the rod table, not of
  // the bag.
  for (const rod of [52, 51]) mgrBag.addItemAmount(rod, 1, '');
  // Rod 51 goes from 3 to 2 and then to 0, which breaks it and leaves 52 as the rod in use.
  said.push(mgrFishing.subDurability(1), mgrFishing.subDurability(2));
  expect(mgrFishing.getFishRodId()).toBe(52);
  said.push(mgrFishing.subDurability(1), mgrFishing.subDurability(1));
  expect(mgrFishing.getFishRodId()).toBe(0);
  expect(said).toEqual(['', '竹竿 -1耐久度,剩余耐久度:2', '竹竿已损坏', '铁竿已损坏', '']);
});

test('the fee covers the day, wherever the player lives', () => {
  start();
  mgrGameTimer.setDayAndTime(5, 36000);
  expect(mgrFishing.isPayedFishPosToday()).toBe(false);
  mgrFishing.setFishPosPayed();
  mgrGameTimer.setDayAndTime(5, 78600);
  // 500 gold at the start less the fee of 100; at 21:50 the payment made at 10:00 still holds.
  expect([mgrFishing.isPayedFishPosToday(), mgrBag.getItemAmount(2)]).toEqual([true, 400]);
  mgrGameTimer.setDayAndTime(6, 24000);
  expect(mgrFishing.isPayedFishPosToday()).toBe(false);
});

test('rods and baits change times by seconds or by a share', () => {
  expect(mgrFishing.calcBuff(10, { buffType: 'PERCENT', buffParam: -0.5 })).toBe(5);
  // The result isn't held at zero, so whoever uses it must expect a negative time.
  expect(mgrFishing.calcBuff(10, { buffType: 'ADD', buffParam: -20 })).toBe(-10);
  expect(mgrFishing.calcBuff(10, undefined)).toBe(10);
  start();
  // The weights are the low end, the middle and the high end of 0.5 to 2.5, which map to scales
  // from 0.4 to 0.8. The odd last digit is floating-point rounding of 0.2 + 0.4.
  expect([0.5, 1.5, 2.5].map((weight) => mgrFishing.getFishScale(61, weight))).toEqual([0.4, 0.6000000000000001, 0.8]);
});
