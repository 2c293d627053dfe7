import { mgrTip } from '../../zbframework/manager/mgrTip';

interface Refreshes {
  dayIndex: number;
  restCount: number;
}

/** What the kiosk, the stone seller and the auction have in common: a few times a day they bring out something else. */
export abstract class DailyOffer {
  protected static refreshCountInfo: Refreshes | null = null;

  static get dailyRefreshCount(): number {
    return 0;
  }
  /** whoever the managers inherit from must not need them to load */
  protected static get today(): number {
    return 0;
  }
  static saveRecord(): void {}
  /** draws what is on offer anew */
  protected static renewOffer(): void {}

  static loadDefault(): void {
    this.refreshCountInfo ??= this.fullCount();
  }

  private static fullCount(): Refreshes {
    return { dayIndex: this.today, restCount: this.dailyRefreshCount };
  }

  /** nothing is left over for the next day */
  static refreshCount(): void {
    if (this.refreshCountInfo?.dayIndex === this.today) return;
    this.refreshCountInfo = this.fullCount();
    this.saveRecord();
  }

  static getRestRefreshCount(): number {
    return this.refreshCountInfo?.restCount ?? 0;
  }

  /** takes one of today's refreshes, or says that none is left */
  static doRefresh(): boolean {
    const info = this.refreshCountInfo;
    if (!info || info.restCount <= 0) {
      mgrTip.showMsgTip('剩余刷新次数不足！');
      return false;
    }
    info.restCount--;
    this.renewOffer();
    this.saveRecord();
    return true;
  }

  static resetRefreshCount(): void {
    this.refreshCountInfo ??= this.fullCount();
    this.refreshCountInfo.restCount = this.dailyRefreshCount;
    this.saveRecord();
  }
}

/** what is won or lost by a purchase, in percent of its price */
export function returnRate(value: number, price: number): number {
  return Math.ceil(10000 * (value / price - 1)) / 100;
}
