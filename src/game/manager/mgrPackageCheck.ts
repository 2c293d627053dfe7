import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { Const } from '../Const';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord } from './storedData';

const KEY = 'mgrPackageCheck';

type BaseConfig = NonNullable<ReturnType<typeof cfg.get_package_check_base_config_db>>;

/** The parcel check in the subway: its pay, and how fast the belt runs. */
export class mgrPackageCheck {
  private static config: BaseConfig | undefined;
  /** the rules have been opened */
  private static bShowedExlain = false;

  static onLoad(): void {
    this.loadRecord();
    publish('mgrPackageCheck', mgrPackageCheck);
  }

  static loadRecord(): void {
    this.bShowedExlain = asRecord(mgrGameTimer.getData(KEY)).bShowedExlain === true;
  }

  static saveRecord(): void {
    mgrGameTimer.setData(KEY, { bShowedExlain: this.bShowedExlain });
    mgrRecord._requestFlush();
  }

  static get baseConfig(): BaseConfig | undefined {
    this.config ??= cfg.get_package_check_base_config_db(1) ?? undefined;
    return this.config;
  }

  /** units a second, after so many seconds of a shift */
  static getSpeed(passTime: number): number {
    let speed = 0;
    cfg.forDb_package_check_speed_db((_, entry) => {
      if (passTime > entry.passTime && entry.speed > speed) speed = entry.speed;
    });
    return speed;
  }

  /** Pays for a parcel that was judged right, fines for any other, and says how much. */
  static settleParcel(bRight: boolean): number {
    const { perPackagePrice = 0, wrongFine = 0 } = this.baseConfig ?? {};
    const sum = bRight ? perPackagePrice : wrongFine;
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, bRight ? sum : -sum, '');
    // also of a shift that is broken off
    mgrTask.commitData(E_TASK_MESSEGE.MSG_SUBWAY_CHECK_PEOPLE, 1);
    return sum;
  }

  static isShowedExplain(): boolean {
    return this.bShowedExlain;
  }

  static showExlain(): void {
    if (this.bShowedExlain) return;
    this.bShowedExlain = true;
    this.saveRecord();
  }
}
