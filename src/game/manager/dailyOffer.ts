import { mgrGameTimer } from './mgrGameTimer';

/** What the kiosk, the stone seller and the auction have in common: a few new offers a day, and a hidden return. */

export interface DailyRefreshes {
  dayIndex: number;
  restCount: number;
}

/** the same counter while its day lasts, then a full one */
export function renewRefreshes(info: DailyRefreshes | null, dailyCount: number): DailyRefreshes {
  const dayIndex = mgrGameTimer.getCurDayIndex();
  return info?.dayIndex === dayIndex ? info : { dayIndex, restCount: dailyCount };
}

/** what is won or lost by a purchase, in percent of its price */
export function returnRate(value: number, price: number): number {
  return Math.ceil(10000 * (value / price - 1)) / 100;
}
