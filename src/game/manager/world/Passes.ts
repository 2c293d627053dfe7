import { isOneGameDay, SECONDS_OF_DAY } from '../gameCalendar';
import { Outfit } from './Outfit';

const PASS_SECONDS = 7 * SECONDS_OF_DAY;

/** Passes that hold for some days, and what is shown once a day. */
export class Passes extends Outfit {
  static isBycycleVip(): boolean {
    const { bycycleVip } = this.state;
    return Boolean(bycycleVip) && this.today() - bycycleVip!.startDayIndex < bycycleVip!.totalDayAmount;
  }

  static setBycycleVip(days: number): void {
    const { bycycleVip } = this.state;
    if (bycycleVip && this.isBycycleVip()) bycycleVip.totalDayAmount += days;
    else this.state.bycycleVip = { startDayIndex: this.today(), totalDayAmount: days };
    this.saveRecord();
  }

  static unlockMeituanVip(): void {
    this.set('meituanVipStartTime', this.now());
  }

  static getMeituanVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (this.now() - this.state.meituanVipStartTime));
  }

  static unlockPaotuiVip(): void {
    this.set('paotuiVipStartTime', this.now());
  }

  static getPaotuiVipLeftTime(): number {
    return Math.max(0, PASS_SECONDS - (this.now() - this.state.paotuiVipStartTime));
  }

  static isCanShowSpecialDiversion(): boolean {
    const now = this.now();
    if (isOneGameDay(this.state.lastSpecialDiversionTime, now)) return false;
    this.set('lastSpecialDiversionTime', now);
    return true;
  }
}
