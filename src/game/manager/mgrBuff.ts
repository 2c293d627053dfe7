/*
 * Keeps the buffs of the current game, works out how long they run and what they add to a value,
 * and decides when a walk leads to an offer. Adding and removing both go through setSlot, which
 * saves and requests a flush. Remaining time is computed from the start time and the buff table at
 * each question, so no timer is needed. The offer methods collect walked distance in static
 * counters, which are not stored; the record holds just the buffs and the offer days.
 */
import { cfg } from '../../cfg';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { viewClass } from '../../zbframework/view/viewClasses';
import { live } from '../live';
import { Condition } from './Condition';
import { SECONDS_OF_DAY, startOfGameDay } from './gameCalendar';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { mgrWeather } from './mgrWeather';
import { mgrPerform } from './plot/mgrPerform';
import { asRecord } from './storedData';

/**
 * The values are matched against the type column of the buff table and also serve as bit positions
 * in masks, so they have to stay below 32.
 */
export enum E_BUFF_TYPE {
  GLOBAL_SPEED_BUFF = 1,
  UMBRELLA_BUFF = 2,
  UMBRELLA101_BUFF = 4,
  UMBRELLA102_BUFF = 5,
  INCOME_ALL = 7,
  TIRED = 18,
}

/**
 * calcBuffValue goes through this list, so a type missing here has no effect on values, even if
 * its bit is in the mask.
 */
const BUFF_TYPES = [
  E_BUFF_TYPE.GLOBAL_SPEED_BUFF,
  E_BUFF_TYPE.UMBRELLA_BUFF,
  E_BUFF_TYPE.UMBRELLA101_BUFF,
  E_BUFF_TYPE.UMBRELLA102_BUFF,
  E_BUFF_TYPE.INCOME_ALL,
  E_BUFF_TYPE.TIRED,
];

/**
 * Holds no end time: duration comes from the table, so a changed table also applies to buffs
 * already running.
 */
interface Buff {
  buffId: number;
  /** game time in seconds */
  startTime: number;
}

export interface BuffTime {
  left: number;
  max: number;
}

/** day indices on which offers were made or taken */
const OFFER_DAYS = {
  lastShowAdBuffDay: 0,
  lastLookAdBuffDay: 0,
  lastAdUmbrellaDay: 0,
  lastAdDeliveryDay: 0,
  lastAdTrialDay: 0,
};

/** Timed effects on the figure's speed and income, and the offers that come after a walk. */
export class mgrBuff {
  /**
   * Distances have to be exceeded, not just reached, before an offer is made.
   */
  static readonly showTownAdMoveDis = 750;
  static readonly showUmbrellaAdMoveDis = 300;
  static readonly adSpeedBuffId = 3;
  static readonly umbrellaBuffId = 4;

  /** type → list by buff id, with gaps */
  private static buffs: Record<string, (Buff | null | undefined)[]> = {};
  /**
   * A copy, because OFFER_DAYS itself must keep its zeros; its keys tell loadRecord which days to
   * read.
   */
  private static days = { ...OFFER_DAYS };

  private static moveDisTown = 0;
  private static moveDisUmbrella = 0;
  private static moveDisTrial = 0;
  private static lastTipTrialTime = 0;
  private static trialTipCount = 0;
  private static bOwnAllTrialItems = false;

  static onLoad(): void {
    this.loadRecord();
    // Conditions get 1 or 0 instead of true or false.
    Condition.registerAttributes({
      isHaveTiredBuff: () => Number(this.isHaveTiredBuff()),
      isHaveBuffId: (buffId) => Number(this.isHaveBuffId(buffId)),
    });
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrBuff'));
    const buffs = asRecord(stored.buffs);
    this.buffs = {};
    for (const type in buffs) if (Array.isArray(buffs[type])) this.buffs[type] = buffs[type];
    // A day missing from the record becomes 0.
    for (const name of Object.keys(OFFER_DAYS) as (keyof typeof OFFER_DAYS)[]) this.days[name] = stored[name] || 0;
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrBuff', { buffs: this.buffs, ...this.days });
  }

  // ---- running buffs

  static addBuff(buffId: number): void {
    this.setSlot(buffId, { buffId, startTime: mgrGameTimer.getCurTime() });
  }

  static removeBuff(buffId: number): void {
    this.setSlot(buffId, null);
  }

  /**
   * The slot is the buff id within the list of its type. Adding a buff again therefore replaces it
   * and restarts its time instead of stacking it. An id without a table row returns before
   * anything is saved.
   */
  private static setSlot(buffId: number, buff: Buff | null): void {
    const type = cfg.get_buff_db(buffId)?.type;
    if (type === undefined) return;
    (this.buffs[type] ??= [])[buffId] = buff;
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  /** seconds of game time */
  static getBuffLeftTime(buffId: number): BuffTime {
    const config = cfg.get_buff_db(buffId);
    const buff = config && this.buffs[config.type]?.[buffId];
    // The max above 0 lets a caller divide left by max even when there is no such buff.
    if (!config || !buff) return { left: 0, max: 1000 };
    // An endless buff reports a fixed three quarters, which doesn't run down and so counts as
    // running in isHaveBuffId.
    if (config.duration === -1) return { left: 7500, max: 10000 };
    const days = Math.floor(config.dayDuration);
    // A dayDuration of 1 or more wins over the hours: 1 day with 6 hours gives 86400, not 21600.
    const max = days >= 1 ? days * SECONDS_OF_DAY : config.duration * 3600;
    // Whole days count from the start of the game day, so a one-day buff added at 20:00 has four
    // hours left. Buffs in hours count from the moment they were added.
    const start = days >= 1 ? startOfGameDay(buff.startTime) : buff.startTime;
    return { left: Math.max(0, max - (mgrGameTimer.getCurTime() - start)), max };
  }

  static isBuffPersist(buffId: number): boolean {
    return cfg.get_buff_db(buffId)?.duration === -1;
  }

  static isHaveBuffId(buffId: number): boolean {
    return this.getBuffLeftTime(buffId).left > 0;
  }

  /** ids of the running buffs, by type and id; 0 means every type. Ended ones are dropped on the way. */
  static getBuffsByType(type = 0): number[] {
    const running: number[] = [];
    // Object.values gives integer keys in ascending order and the lists are indexed by buff id,
    // which yields the order by type and id.
    for (const list of type ? [this.buffs[type] ?? []] : Object.values(this.buffs)) {
      list.forEach((buff, i) => {
        // Slots can be gaps, removed buffs or nulls from storage.
        if (!buff) return;
        if (this.isHaveBuffId(buff.buffId)) running.push(buff.buffId);
        else list[i] = null;
      });
    }
    return running;
  }

  static isHaveUmbrellaBuff(): boolean {
    return this.getBuffsByType(E_BUFF_TYPE.UMBRELLA_BUFF).length > 0;
  }

  static isHaveUmbrella101Buff(): boolean {
    return this.getBuffsByType(E_BUFF_TYPE.UMBRELLA101_BUFF).length > 0;
  }

  static isHaveUmbrella102Buff(): boolean {
    return this.getBuffsByType(E_BUFF_TYPE.UMBRELLA102_BUFF).length > 0;
  }

  static isHaveTiredBuff(): boolean {
    return this.getBuffsByType(E_BUFF_TYPE.TIRED).length > 0;
  }

  // ---- what they do

  static getBuffTypes(): E_BUFF_TYPE[] {
    return BUFF_TYPES;
  }

  /** The mask holds the bit 1 << type for every type that counts. */
  static calcBuffValue(value: number, typeMask: number): number {
    let factor = 0;
    let offset = 0;
    for (const type of BUFF_TYPES) {
      if (!(typeMask & (1 << type))) continue;
      for (const buff of this.buffs[type] ?? []) {
        const config = buff && cfg.get_buff_db(buff.buffId);
        // Shares are added up, not multiplied: 0.5 and 0.2 turn 100 into 170.
        if (config?.addtionType === 1) factor += config.addtionValue;
        else if (config?.addtionType === 2) offset += config.addtionValue;
      }
    }
    // The offset comes after the factor and is not scaled by it: 101 * 1.05 + 5 = 111.05.
    return value * (1 + factor) + offset;
  }

  /** income with the buffs for all income and those of its own type, 0 for none */
  static getSalaryAfaterBuff(type: number, amount: number): number {
    // Rounds up, so 106.05 pays 107. If type is INCOME_ALL itself, both bits are the same and its
    // buffs still count once.
    return Math.ceil(this.calcBuffValue(amount, (1 << E_BUFF_TYPE.INCOME_ALL) | (1 << type)));
  }

  // ---- offers after a walk

  static enterNextDay(): void {
    // Just the trial offers start afresh; the distances for umbrella and town speed run on into
    // the new day.
    this.trialTipCount = 0;
    this.moveDisTrial = 0;
  }

  /** the figure reports every step */
  static addMoveDis(distance: number): void {
    if (!mgrPerform.isPerforming()) this.addUmbrellaAdMoveDis(distance);
  }

  static addUmbrellaAdMoveDis(distance: number): void {
    const today = mgrGameTimer.getCurDayIndex();
    // These checks come before the addition, so steps in dry weather or after the day's offer are
    // not counted.
    if (this.days.lastAdUmbrellaDay === today || !mgrWeather.isRain()) return;
    if (!this.canOffer(this.umbrellaBuffId, cfg.AD_EVENT_DB_ID.kvideo_umbrella_buff)) return;
    this.moveDisUmbrella += distance;
    if (this.moveDisUmbrella <= this.showUmbrellaAdMoveDis) return;
    const role = live.world?.role;
    // Returns before the counter is reset, so the distance is kept indoors and the offer comes
    // with the first step outside.
    if (role && mgrGame.isIndoor(role)) return;
    this.moveDisUmbrella = 0;
    // Set before offer(), which saves the days once the dialog is opened.
    this.days.lastAdUmbrellaDay = today;
    this.offer(cfg.AD_EVENT_DB_ID.kvideo_umbrella_buff, 'vAdUmbrellaDialog');
  }

  static addTownSpeedAdMoveDis(distance: number): void {
    const today = mgrGameTimer.getCurDayIndex();
    // The opposite of the umbrella: steps count in dry weather only.
    if (this.days.lastShowAdBuffDay === today || mgrWeather.isRain()) return;
    if (!this.canOffer(this.adSpeedBuffId, cfg.AD_EVENT_DB_ID.kvideo_add_speed_in_town)) return;
    this.moveDisTown += distance;
    if (this.moveDisTown <= this.showTownAdMoveDis) return;
    this.moveDisTown = 0;
    this.days.lastShowAdBuffDay = today;
    this.offer(cfg.AD_EVENT_DB_ID.kvideo_add_speed_in_town, 'vAdTownSpeedDialog');
  }

  private static canOffer(buffId: number, adEventId: string): boolean {
    // No offer over an open dialog, or for a buff that is still running.
    return !DialogBase.hasDialogExists() && !this.isHaveBuffId(buffId) && mgrAd.preCheckCanTriggerAdEvent(adEventId);
  }

  private static offer(adEventId: string, viewName: string): void {
    // the offers' screens come with the adverts
    if (!viewClass(viewName)) return;
    mgrSdk.statisVideoPointEvent(adEventId, 1);
    mgrDirector.openDialog(viewName);
    this.saveRecord();
  }

  static addTrialAdMoveDis(distance: number): void {
    if (!mgrGame.isDouyinZhitouAd() || this.bOwnAllTrialItems) return;
    if (this.days.lastAdTrialDay === mgrGameTimer.getCurDayIndex()) return;
    this.moveDisTrial += distance;
    // The distance is reset only when the dialog opens. If the pause below is what holds the offer
    // back, it can follow at the first step after the pause.
    if (this.moveDisTrial <= mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.ktrial_tip_dis)) return;
    const pause = mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.ktrial_tip_cd);
    if (Tools.secondsSince(this.lastTipTrialTime) < pause) return;
    if (this.trialTipCount >= mgrSdk.getCopNumberValueByKey(cfg.COP_DB_ID.ktrial_tip_count)) return;
    const { clothIds, vehicleIds } = this.findTrialItems();
    if (!clothIds.length && !vehicleIds.length) {
      // Remembered so that later steps skip the search through the tables.
      this.bOwnAllTrialItems = true;
      return;
    }
    this.moveDisTrial = 0;
    this.lastTipTrialTime = Tools.time();
    this.trialTipCount++;
    mgrDirector.openDialog('vAdTrialDialog', { clothIds, vehicleIds });
  }

  /** what could be tried because it is not owned */
  private static findTrialItems(): { clothIds: number[]; vehicleIds: number[] } {
    const missing = (id: unknown) => mgrBag.getItemAmount(Number(id)) <= 0;
    const clothIds = Object.values(cfg.get_role_cloth_db_map()).map(({ id }) => Number(id));
    const vehicleIds = Object.values(cfg.get_vehicle_db_map()).map(({ itemId }) => Number(itemId));
    // Several vehicles may share an item, and the Set lists it once.
    return { clothIds: clothIds.filter(missing), vehicleIds: [...new Set(vehicleIds)].filter(missing) };
  }

  static doMarkLookAdAddSpeed(): void {
    this.days.lastLookAdBuffDay = mgrGameTimer.getCurDayIndex();
    this.saveRecord();
  }

  static isShowAddSpeedBtn(): boolean {
    const today = mgrGameTimer.getCurDayIndex();
    const { lastShowAdBuffDay, lastLookAdBuffDay } = this.days;
    // True from the day's town speed offer until doMarkLookAdAddSpeed notes the same day.
    return mgrGame.isDouyinZhitouAd() && lastShowAdBuffDay === today && lastLookAdBuffDay !== today;
  }

  static doMarkLookAdAddTrial(): void {
    // addTrialAdMoveDis compares this day first, so no more trials are offered today.
    this.days.lastAdTrialDay = mgrGameTimer.getCurDayIndex();
    this.saveRecord();
  }
}
