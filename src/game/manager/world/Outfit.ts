/*
 * Keeps what the figure rides and wears in `WorldRecord`, and works out the speed of the
 * accelerating vehicle from the time it has been moving. The tags that hide the vehicle and the
 * current speed level are held only in memory, beside the record. Methods that act on the ridden
 * vehicle ask `getCurVehicleId`, so they do nothing while it is hidden.
 */
import { WorldRecord } from './WorldRecord';

/** reasons that hide the figure's vehicle for a while */
export enum VEHICLE_NONE_TAG {
  ROLE = 'ROLE',
  DIG = 'DIG',
  SECOND_HAND = 'SECOND_HAND',
}

export enum VEHICLE_ID {
  NONE = 0,
  PHC = 110,
  SKATE = 116,
  DPC = 121,
  MOTO = 144,
  HUABAN = 4100,
  SDPHC = 6503,
  YGBC = 7521,
}

export enum CLOAK_ID {
  NONE = 0,
  pifeng1 = 9508,
}

export enum HEADWEAR_ID {
  NONE = 0,
  FLASHLIGHT = 107,
  HAT = 109,
  sakura = 5006,
  garland = 5010,
  xzHatWhite = 9023,
  xzHatBlack = 9024,
  HAT2 = 9509,
  HAT3 = 9510,
  HAT4 = 10002,
}

/** values of the item table's `wearingType` */
export enum WEARING_TYPE {
  headwear = 1,
  vehicle = 2,
  cloth = 3,
  cloak = 4,
  emote = 6,
}

/** the accelerating vehicle by level */
const YGBC_LEVELS = [
  { speed: 0, anim: 'zxz_idle' },
  { speed: 50, anim: 'zxz_walk1' },
  { speed: 60, anim: 'zxz_walk2' },
  { speed: 70, anim: 'zxz_walk3' },
  { speed: 200, anim: 'zxz_walk4' },
];
/** seconds from one level to the next */
const YGBC_STEP = 0.2;

/** What the figure rides and wears. */
export class Outfit {
  private static readonly vehicleNoneTags: Partial<Record<VEHICLE_NONE_TAG, boolean>> = {};

  static setVehicleId(id: number): void {
    WorldRecord.set('vehicleId', id);
  }

  /** 0 while something hides the vehicle */
  static getCurVehicleId(): number {
    // One raised tag is enough to hide it, and each reason lowers only its own. The stored id is
    // untouched, so the vehicle returns when the last tag falls.
    return Object.values(this.vehicleNoneTags).some(Boolean) ? 0 : WorldRecord.state.vehicleId;
  }

  static setVehicleNoneTag(tag: VEHICLE_NONE_TAG, flag: boolean): void {
    this.vehicleNoneTags[tag] = flag;
  }

  static setHeadwearId(id: number): void {
    WorldRecord.set('headwearId', id);
  }

  static getCurHeadwearId(): number {
    return WorldRecord.state.headwearId;
  }

  static setCloakId(id: number): void {
    WorldRecord.set('cloakId', id);
  }

  static getCurCloakId(): number {
    return WorldRecord.state.cloakId;
  }

  static setClothId(id: number): void {
    WorldRecord.set('clothId', id);
  }

  static getCurClothId(): number {
    return WorldRecord.state.clothId;
  }

  static getVehicleInfo(id: number): { lv: number; dis: number } | undefined {
    return WorldRecord.state.vehicleInfos[id];
  }

  static getVehicleLv(id: number): number {
    return this.getVehicleInfo(id)?.lv ?? 0;
  }

  static addVehicleDis(distance: number): void {
    const info = this.getVehicleInfo(this.getCurVehicleId());
    if (!info) return;
    // `info` is the object inside the record itself, so it is changed in place and only has to be
    // saved.
    info.dis += distance;
    WorldRecord.saveRecord();
  }

  /**
   * An index into `YGBC_LEVELS`, kept between 0 and 4.
   */
  private static ygbcLevel = 0;
  private static ygbcTime = 0;

  static addYGBCSpeed(dt: number): void {
    if (this.getCurVehicleId() !== VEHICLE_ID.YGBC) return;
    // The first call leaves standstill at once, without waiting for a step.
    this.ygbcLevel = Math.max(this.ygbcLevel, 1);
    this.ygbcTime += dt;
    // The time must exceed the step: with calls of 0.1 the third one, at 0.3, brings level 2. What
    // is left over is dropped, so a long frame raises it by one level only.
    if (this.ygbcTime <= YGBC_STEP) return;
    this.ygbcTime = 0;
    this.ygbcLevel = Math.min(this.ygbcLevel + 1, YGBC_LEVELS.length - 1);
  }

  static resetYGBCSpeed(): void {
    if (this.getCurVehicleId() !== VEHICLE_ID.YGBC) return;
    this.ygbcLevel = 0;
    this.ygbcTime = 0;
  }

  static getYGBCSpeedLevel(): number {
    return this.ygbcLevel;
  }

  static getYGBCSpeed(): number {
    return YGBC_LEVELS[this.ygbcLevel].speed;
  }

  static getYGBCMoveAnim(): string {
    return YGBC_LEVELS[this.ygbcLevel].anim;
  }
}
