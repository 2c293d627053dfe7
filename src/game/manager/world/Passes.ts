/*
 * Timed passes kept in WorldRecord.state. The bycycle pass counts day indexes and can grow; the
 * other two store a start time and run seven days from it, so unlocking again restarts them.
 */
import { isOneGameDay, SECONDS_OF_DAY } from '../gameCalendar';
import { mgrGameTimer } from '../mgrGameTimer';
import { WorldRecord } from './WorldRecord';

const PASS_SECONDS = 7 * SECONDS_OF_DAY;

/** Passes that hold for some days, and what is shown once a day. */
export class Passes {
  /**
   * Set on day 10 for 3 days, it holds on days 10, 11 and 12; on day 13 the difference is no
   * longer below 3.
   */
  static isBycycleVip(): boolean {
    const { bycycleVip } = WorldRecord.state;
    return (
      Boolean(bycycleVip) && mgrGameTimer.getCurDayIndex() - bycycleVip!.startDayIndex < bycycleVip!.totalDayAmount
    );
  }

  static setBycycleVip(days: number): void {
    const { bycycleVip } = WorldRecord.state;
    // An expired pass must start anew, or the days since its end would eat into the new ones.
    if (bycycleVip && this.isBycycleVip()) bycycleVip.totalDayAmount += days;
    else WorldRecord.state.bycycleVip = { startDayIndex: mgrGameTimer.getCurDayIndex(), totalDayAmount: days };
    WorldRecord.saveRecord();
  }

  static unlockMeituanVip(): void {
    WorldRecord.set('meituanVipStartTime', mgrGameTimer.getCurTime());
  }

  static getMeituanVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (mgrGameTimer.getCurTime() - WorldRecord.state.meituanVipStartTime));
  }

  static unlockPaotuiVip(): void {
    WorldRecord.set('paotuiVipStartTime', mgrGameTimer.getCurTime());
  }

  static getPaotuiVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (mgrGameTimer.getCurTime() - WorldRecord.state.paotuiVipStartTime));
  }

  /**
   * Asking uses up the day's turn: after a true answer, further calls on that game day give false.
   */
  static isCanShowSpecialDiversion(): boolean {
    const now = mgrGameTimer.getCurTime();
    if (isOneGameDay(WorldRecord.state.lastSpecialDiversionTime, now)) return false;
    WorldRecord.set('lastSpecialDiversionTime', now);
    return true;
  }
}
