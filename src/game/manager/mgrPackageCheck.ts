import { cfg } from '../../cfg';
import { publish } from '../../zbframework/manager/Manager';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, isRecord, toNumber } from './storedData';

const KEY = 'mgrPackageCheck';

type BaseConfig = NonNullable<ReturnType<typeof cfg.get_package_check_base_config_db>>;

/** One shift at the scanner. From its first parcel on it waits for whoever closes the page over it. */
export interface Shift {
  /** parcels that nobody has judged yet */
  left: number;
  wages: number;
  fine: number;
}

/** The parcel check in the subway: its pay, and how fast the belt runs. */
export class mgrPackageCheck {
  private static config: BaseConfig | undefined;
  /** the rules have been opened */
  private static bShowedExlain = false;
  private static shift: Shift | null = null;

  static onLoad(): void {
    this.loadRecord();
    publish('mgrPackageCheck', mgrPackageCheck);
  }

  static loadRecord(): void {
    const { bShowedExlain, shift } = asRecord(mgrGameTimer.getData(KEY));
    this.bShowedExlain = bShowedExlain === true;
    this.shift = isRecord(shift) ? this.readShift(shift) : null;
  }

  static saveRecord(): void {
    const { bShowedExlain, shift } = this;
    mgrGameTimer.setData(KEY, { bShowedExlain, ...(shift && { shift }) });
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

  // ---- a shift

  private static readShift({ left, wages, fine }: Record<string, unknown>): Shift {
    return { left: Tools.clamp(toNumber(left), 0, this.mostParcels), wages: toNumber(wages), fine: toNumber(fine) };
  }

  private static get mostParcels(): number {
    return this.baseConfig?.originPackageNum[1] ?? 0;
  }

  /** whether one has been broken off */
  static isShiftLeft(): boolean {
    return this.shift !== null;
  }

  /** Goes on with what is left of the last one, or begins another. */
  static beginShift(): Shift {
    const [least] = this.baseConfig?.originPackageNum ?? [0];
    this.shift ??= { left: Tools.random(least, this.mostParcels), wages: 0, fine: 0 };
    return this.shift;
  }

  /** Once: what has been accounted for, or belongs to another life, is over. */
  static endShift(shift: Shift): void {
    if (this.shift !== shift) return;
    this.shift = null;
    this.saveRecord();
  }

  /** Pays for a parcel that was judged right, fines for any other, and says how much. */
  static settleParcel(bRight: boolean): number {
    const { perPackagePrice = 0, wrongFine = 0 } = this.baseConfig ?? {};
    const sum = bRight ? perPackagePrice : wrongFine;
    if (this.shift) {
      this.shift.left--;
      this.shift[bRight ? 'wages' : 'fine'] += sum;
      this.saveRecord();
    }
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
