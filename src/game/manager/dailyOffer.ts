import { mgrTip } from '../../zbframework/manager/mgrTip';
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

/** takes one of today's refreshes, or says that none is left */
export function takeRefresh(info: DailyRefreshes | null): boolean {
  if (info && info.restCount > 0) {
    info.restCount--;
    return true;
  }
  mgrTip.showMsgTip('剩余刷新次数不足！');
  return false;
}

/** what is won or lost by a purchase, in percent of its price */
export function returnRate(value: number, price: number): number {
  return Math.ceil(10000 * (value / price - 1)) / 100;
}
