import { host } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { Tools } from '../../../zbframework/utils/Tools';
import { mgrRecord } from '../mgrRecord';
import { restore } from '../storedData';
import { mgrCop } from './mgrCop';
import { mgrNetwork } from './mgrNetwork';
import { mgrSdk } from './mgrSdk';

const KEY = 'mgrReview';
const newData = () => ({ lastAlertTime: 0, lastReviewTime: 0 });

/** Asks a player to rate the game, once, where the host has a page for that. */
export class mgrReview extends Manager {
  private static data = newData();

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
  }

  static override loadRecord(): void {
    super.loadRecord();
    this.data = restore(newData(), mgrRecord.getData(KEY));
  }

  static override saveRecord(): void {
    super.saveRecord();
    mgrRecord.setData(KEY, this.data);
  }

  /** whether the player may still be asked */
  static isReview(): boolean {
    return this.data.lastReviewTime === 0;
  }

  /** The remote share of players goes on, whoever was asked before or today does not. */
  static tryShowReviewDialog(): void {
    if (Tools.random(100) > mgrCop.getNumberValue('pop_review_ratio')) return;
    if (!this.isReview()) host.log('[warn] mgrReview.tryShowReviewDialog already reviewd');
    else if (Tools.isOneDay(Tools.time(), this.data.lastAlertTime)) {
      host.log('[warn] mgrReview.tryShowReviewDialog today already alerted');
    } else this.showReviewDialog();
  }

  static showReviewDialog(): void {
    const ask = () => {
      const now = Tools.time();
      this.data = { lastAlertTime: now, lastReviewTime: now };
      this.saveRecord();
      mgrSdk.openReview();
    };
    mgrNetwork.tryCheckNetwork(ask, () => host.log('[warn] mgrReview.showReviewDialog network faild!'));
  }

  static markUnreview(): void {
    this.data = newData();
    this.saveRecord();
  }
}
