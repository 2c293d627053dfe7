import { mgrSdk } from './mgrSdk';

/** The lottery shop. So far it only knows whether it may open. */
export class mgrLottery {
  static onLoad(): void {}
  static isCopCloseLottery(): boolean {
    return mgrSdk.getCopNumberValueByKey('b_close_lottery') === 1;
  }
  /** brings new tickets every day */
  static updateLotteryInfo(): void {}
}
