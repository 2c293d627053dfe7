/*
 * Catches fish in each water many times, sells each catch at a random weight and price, and holds
 * the average against a mean computed straight from the tables. The played side runs through
 * mgrFishing.drawFish and sell, the computed side through promised and worth. Both use the same
 * hours of the same day, so the two averages should meet. The gap is told in standard errors and
 * limited by NOISE.
 */
import fish_db from '../../content/tables/fish_db';
import fish_random_pool_db from '../../content/tables/fish_random_pool_db';
import fishing_waters_db from '../../content/tables/fishing_waters_db';
import { mgrFishing } from '../../src/game/manager/mgrFishing';
import { mgrGameTimer } from '../../src/game/manager/mgrGameTimer';
import { startTestGame } from '../../src/game/test/startTestGame';
import { Tools } from '../../src/zbframework/utils/Tools';
import type { Bench, Figure } from './bench';

/** in each water */
const CATCHES = 50_000;
/**
 * The count of hours must divide CATCHES evenly: 50,000 / 4 gives 12,500 casts an hour. With a
 * remainder the clock would stay at the first hour.
 */
const HOURS = [7, 12, 17, 20];
const DAY = 100;
/** a result farther off than this many standard errors is no chance */
const NOISE = 4;

const middle = ([low, high]: readonly number[]) => (low + high) / 2;

/** what the tables promise for a catch: the mean over the hours, by the weights of those that bite then */
function promised(poolId: number): number {
  const hours = HOURS.map((hour) => {
    const biting = Object.values(fish_random_pool_db).filter((entry) => {
      const { dayOfYears, hoursOfDay } = fish_db[entry.fishId];
      // With the clock set to day 100 the range is compared with 101, and both of its ends count.
      const bToday = DAY + 1 >= dayOfYears[0] && DAY + 1 <= dayOfYears[1];
      return entry.poolId === poolId && bToday && hoursOfDay.some(([from, to]) => hour >= from && hour <= to);
    });
    const total = biting.reduce((sum, { weight }) => sum + weight, 0);
    // Weights 30 and 10 become shares of 0.75 and 0.25. If nothing bites, the sum over the empty
    // list is 0 and nothing is divided.
    return biting.reduce((sum, { fishId, weight }) => sum + (weight / total) * worth(fishId), 0);
  });
  return hours.reduce((sum, value) => sum + value, 0) / hours.length;
}

function worth(fishId: number): number {
  const { bFish, weightRange, priceRange } = fish_db[fishId];
  // Weight and price are drawn apart from each other, so the product of their middles is the mean
  // of sell: 1 to 3 at 10 to 20 gives 2 * 15 = 30.
  return bFish ? middle(weightRange) * middle(priceRange) : 0;
}

function sell(fishId: number): number {
  const { bFish, weightRange, priceRange } = fish_db[fishId];
  return bFish ? Tools.randomFloat(...weightRange) * Tools.randomFloat(...priceRange) : 0;
}

/** Casts in every water, and compares what the catches sell for with what the tables say. */
const bench: Bench = async () => {
  startTestGame({ item_template_db: {}, fish_db, fish_random_pool_db, fishing_waters_db });
  return Object.values(fishing_waters_db).flatMap(({ id, name, fishPoolId }): Figure[] => {
    let sum = 0;
    let squares = 0;
    for (let i = 0; i < CATCHES; i++) {
      if (i % (CATCHES / HOURS.length) === 0)
        mgrGameTimer.setDayAndTime(DAY, HOURS[(i * HOURS.length) / CATCHES] * 3600);
      const gold = sell(mgrFishing.drawFish(id) ?? 0);
      sum += gold;
      squares += gold * gold;
    }
    const mean = sum / CATCHES;
    // The mean of the squares less the squared mean is the variance; a variance of 2500 over
    // 50,000 casts gives about 0.22.
    const error = Math.sqrt((squares / CATCHES - mean * mean) / CATCHES);
    const expected = promised(fishPoolId);
    return [
      {
        name: `a catch at ${name} sells for`,
        value: mean,
        unit: 'gold',
        note: `the tables say ${expected.toFixed(2)}`,
      },
      { name: '… off by', value: Math.abs(mean - expected) / error, unit: 'standard errors', limit: NOISE },
    ];
  });
};

export default bench;
