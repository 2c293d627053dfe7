import { type Component, host, type SceneNode } from '../../engine';
import { Manager, publish } from '../../zbframework/manager/Manager';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import { Tools } from '../../zbframework/utils/Tools';
import { zb } from '../../zbframework/utils/zb';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { gameDate, SECONDS_OF_DAY } from './gameCalendar';
import { mgrSdk } from './host/mgrSdk';
import { mgrRecord } from './mgrRecord';
import { readRecordText, writeRecordText } from './recordText';
import { asRecord, isRecord, type StoredRecord, toNumber } from './storedData';

export enum season_type {
  all = 0,
  spring = 1,
  summer = 2,
  autumn = 3,
  winter = 4,
}

export enum E_GAME_FAILD_REASION {
  task_failed = 1,
  fullNumZero = 2,
  feelNumZero = 3,
  cleanNumZero = 4,
  car = 5,
}

/** What fills a day. All of its managers know the clock, which therefore knows none of them. */
interface Day {
  /** they take up the record that holds now */
  load(): void;
  /** something is being shown for which the clock waits */
  isInterrupted(): boolean;
  getGold(): number;
  /** whether a stored day still tells what the player holds */
  hasBag(record: StoredRecord): boolean;
  /** what changes overnight, and belongs to the morning's copy */
  begin(): void;
  /** tells the tasks; a restarted day tells them again */
  report(): void;
}

interface HourTip {
  call: () => void;
  owner?: SceneNode | Component;
}

/** what is gathered before the clock moves: once a second is often enough */
const BATCH = 60;
const SERVER_TIME_PERIOD = 30;

/**
 * The game clock and the day record, in which every day manager keeps its state.
 * A game day runs from 06:40 to 21:50; the record's copy from its start is what restarting the day goes back to.
 */
export class mgrGameTimer extends Manager {
  /** the instant, in milliseconds, at which day index 1 begins: midnight in UTC+8 */
  static readonly gameStartTime = 1640966400000;
  static readonly dayStartTime = 24000;
  static readonly dayEndTime = 78600;

  /** filled in by `connectManagers` */
  static day: Day;

  private static curRecord: StoredRecord = {};
  private static dayStartRecord: StoredRecord = {};
  private static registeredHourTipFuncs: HourTip[] = [];
  private static pending = 0;

  private static serverTimer: Timer | null = null;
  /** 1 while the server's time is known */
  private static timeCode: 0 | 1 = 0;
  private static serverTime = 0;
  private static deltaDay = 0;
  private static deltaHour = 0;

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    this.loadManagersAtStart();
    publish('mgrGameTimer', this);
    MsgHandler.registerListeners(this, { SDK_CHECK_TIME_CHANGE_RESULT: this.onSdkCheckTimeChangeResult });
    mgrSdk.checkTimeChange();
    this.serverTimer?.stop();
    this.serverTimer = Timer.callLoop(SERVER_TIME_PERIOD, () => mgrSdk.checkTimeChange(), true);
  }

  static override loadRecord(): void {
    const stored = asRecord(mgrRecord.getData('mgrGameTimer'));
    this.dayStartRecord = asRecord(stored.dayStartRecord);
    this.curRecord = asRecord(stored.curRecord);
    // a day that has lost its hour begins again with all that it holds
    if (this.getNumber('day') && !this.getTodayTime()) this.curRecord.time = this.dayStartTime;
  }

  static override saveRecord(): void {
    const { dayStartRecord, curRecord } = this;
    mgrRecord.setData('mgrGameTimer', { dayStartRecord, curRecord });
  }

  static getData(key: string): any {
    return Object.hasOwn(this.curRecord, key) ? this.curRecord[key] : undefined;
  }

  static setData(key: string, value: unknown): void {
    this.curRecord[key] = value;
    this.saveRecord();
  }

  private static getNumber(key: string): number {
    return toNumber(this.getData(key));
  }

  static initAllManager(): void {
    this.day.load();
  }

  /** A day record that some manager can't read must not lock the player out for ever: the morning's copy may do. */
  private static loadManagersAtStart(): void {
    const { curRecord } = this;
    try {
      if (this.isLessThanMorning()) throw new Error('it has lost what the morning still has');
      if (this.hasLostBag()) {
        mgrRecord.keepDamaged();
        mgrTip.alertPrompt('提示', '存档的一部分已损坏，\n包里的东西没能找回来', '确定');
      }
      this.initAllManager();
    } catch (error) {
      host.error('the day record could not be loaded:', error);
      mgrRecord.keepDamaged();
      try {
        this.curRecord = this.copyOf(this.dayStartRecord);
        this.reload();
      } catch {
        this.curRecord = curRecord;
        this.saveRecord();
        throw error;
      }
      mgrTip.alertPrompt('提示', '今天的存档已损坏，已回到今天早晨', '确定');
    }
  }

  /** Whether the day, the bag, or all that one manager keeps has been lost, while the morning's copy has it. */
  private static isLessThanMorning(): boolean {
    const { curRecord, dayStartRecord: morning } = this;
    if (!isDay(morning)) return false;
    if (!isDay(curRecord) || (this.day.hasBag(morning) && !this.day.hasBag(curRecord))) return true;
    // what is not there at all may come from a text of an older version
    return Object.keys(curRecord).some((key) => isRecord(morning[key]) && !isRecord(curRecord[key]));
  }

  /** Something lies in the bag's place that is none. Nothing at all lies there in some old texts, and before a life begins. */
  private static hasLostBag(): boolean {
    const { curRecord } = this;
    return 'mgrBag' in curRecord && !this.day.hasBag(curRecord);
  }

  // ---- what time it is

  /** seconds since 1970 on the game's calendar */
  static getCurTime(): number {
    return this.gameStartTime / 1000 + this.getNumber('day') * SECONDS_OF_DAY + this.getNumber('time');
  }

  static getTodayTime(): number {
    return this.getNumber('time');
  }

  static getHour(): number {
    return this.getTodayTime() / 3600;
  }

  /** counted from 1 */
  static getCurDayIndex(): number {
    return this.getNumber('day') + 1;
  }

  static isNewGame(): boolean {
    return this.getTodayTime() === 0;
  }

  /** 0 Sunday to 6 Saturday */
  static getWeekDay(): number {
    return gameDate(this.getCurTime()).weekDay;
  }

  static getSeason(): season_type {
    const { month } = gameDate(this.getCurTime());
    if (month >= 3 && month <= 5) return season_type.spring;
    if (month >= 6 && month <= 8) return season_type.summer;
    if (month >= 9 && month <= 11) return season_type.autumn;
    return season_type.winter;
  }

  static getDataByDay(dayIndex: number): string {
    const { year, month, day } = gameDate(this.gameStartTime / 1000 + (dayIndex - 1) * SECONDS_OF_DAY);
    return `${year} /${month}/${day} `;
  }

  static getTodayTimeProgress(): [number, number] {
    return [this.getTodayTime(), this.dayEndTime - this.dayStartTime];
  }

  static getGameRestartCount(): number {
    return this.getNumber('gameRestartCount');
  }

  /** the name of the day in the statistics */
  static getTodaysStage(): string {
    return `50000_${this.getGameRestartCount()}_${this.getCurDayIndex()}`;
  }

  static getGameRestartTodayCount(): number {
    return this.getNumber('gameRestartTodayCount');
  }

  static getTotalAssets(): number {
    return this.day.getGold();
  }

  /** seconds since 1970, device clock */
  static getRealTime(): number {
    return Tools.time();
  }

  // ---- the clock runs

  /** The game scene feeds every frame; what comes while the clock is held is dropped. */
  static updateTimerLazy(gameSeconds: number, bCheckTimeLapse: boolean): void {
    this.pending += gameSeconds;
    // nobody gets a last minute by opening the page again
    if (this.pending <= BATCH && this.getTodayTime() < this.dayEndTime) return;
    const passed = this.pending;
    this.pending = 0;
    this.updateTimer(passed, bCheckTimeLapse);
  }

  static trySkipTime(gameSeconds: number, bHourTips = true): void {
    this.updateTimer(gameSeconds, false, bHourTips);
  }

  static updateTimer(gameSeconds: number, bCheckTimeLapse: boolean, bHourTips = true): void {
    if (this.isHeld(bCheckTimeLapse)) return;
    const { curRecord } = this;
    const day = this.getCurDayIndex();
    const before = Tools.clamp(this.getTodayTime(), this.dayStartTime, this.dayEndTime);
    const now = Math.min(before + gameSeconds, this.dayEndTime);
    this.setData('time', now);
    if (bHourTips) this.runHourTips(Math.floor(now / 3600) - Math.floor(before / 3600));
    // the day is complete: whoever closes the page at night comes back to its end
    if (now === this.dayEndTime) MsgHandler.sendMsg('MSG_TIME_AT_9_PM');
    // unless the message has opened another one
    if (this.curRecord === curRecord && this.getCurDayIndex() === day)
      MsgHandler.sendMsg('MSG_TIME_HEARTBEAT', now / 3600);
  }

  private static isHeld(bCheckTimeLapse: boolean): boolean {
    return (bCheckTimeLapse && !DialogBase.isTimeLapse()) || this.day.isInterrupted();
  }

  /** called once for every whole hour that passes; dropped once its owner is gone */
  static registerHourTip(call: () => void, owner?: SceneNode | Component): void {
    this.registeredHourTipFuncs.push({ call, owner });
  }

  private static runHourTips(times: number): void {
    for (; times > 0; times--) {
      for (const tip of [...this.registeredHourTipFuncs].reverse()) {
        if (!tip.owner || tip.owner.isValid) tip.call();
        else this.registeredHourTipFuncs.splice(this.registeredHourTipFuncs.indexOf(tip), 1);
      }
    }
  }

  static setDayAndTime(dayIndex: number, seconds: number): void {
    this.curRecord.day = dayIndex - 1;
    this.setData('time', seconds);
  }

  /** Puts the clock to the day's end; its next step tells everyone. */
  static tryEndToday(): void {
    this.runHourTips(Math.floor((this.dayEndTime - this.getTodayTime()) / 3600));
    this.setData('time', this.dayEndTime);
  }

  static tryOpenNewDay(): void {
    this.setData('day', this.getNumber('day') + 1);
    this.day.begin();
    this.curRecord.time = this.dayStartTime;
    this.dayStartRecord = zb.clone(this.curRecord);
    this.saveRecord();
    this.day.report();
    mgrRecord._requestFlush();
  }

  // ---- other day records take the place of the current one

  static reStartToday(): void {
    const gameRestartTodayCount = this.getGameRestartTodayCount() + 1;
    // on the first day there is no copy yet; a later one whose copy is lost keeps what there is
    const bLost = this.getNumber('day') > 0 && !isDay(this.dayStartRecord);
    const morning = bLost ? { ...this.curRecord, time: this.dayStartTime } : this.dayStartRecord;
    this.curRecord = { ...this.copyOf(morning), gameRestartTodayCount };
    this.reload();
    mgrRecord._requestFlush();
  }

  /** it must stay known which game this is */
  private static copyOf(morning: StoredRecord): StoredRecord {
    return { ...zb.clone(morning), gameRestartCount: this.getGameRestartCount() };
  }

  static reStart(): void {
    this.curRecord = { gameRestartCount: this.getGameRestartCount() + 1 };
    this.dayStartRecord = {};
    this.reload();
    mgrRecord._requestFlush();
  }

  /** The saved record is another one now. */
  static sdkCoverLocalStorage(): void {
    this.loadRecord();
    this.reload();
    mgrRecord._requestFlush();
  }

  /** Takes a text made by `outputCurRecord`, or plain JSON. On any failure the game stays as it was. */
  static inputCompressedRecord(text: string): void {
    const before = this.curRecord;
    this.curRecord = readRecordText(text);
    try {
      this.reload();
    } catch (error) {
      this.curRecord = before;
      this.reload();
      throw error;
    }
  }

  /** The city opens on the day that the text tells of. */
  static enterDayRecord(text: string): void {
    try {
      this.inputCompressedRecord(text);
    } catch {
      mgrTip.showMsgTip('加载存档数据失败!');
      return;
    }
    mgrRecord.automaticUpload();
    mgrDirector.warpSceneWithEffect('vGameScene');
  }

  static outputCurRecord(): string {
    return mgrRecord.getDayText();
  }

  static outputDayRecord(): string {
    return writeRecordText(this.dayStartRecord);
  }

  private static reload(): void {
    mgrRecord.letGo();
    // the day managers register theirs again
    this.registeredHourTipFuncs = [];
    this.saveRecord();
    this.initAllManager();
  }

  /** the debt that was due, if one was */
  static gameFailed(reason: E_GAME_FAILD_REASION, debt = 0): void {
    mgrSdk.statisOnStageEnd(this.getTodaysStage(), 0, '');
    mgrDirector.openDialog('vEndingDialog', { endingReason: reason, debt });
  }

  // ---- the server's clock

  /** called with every frame of the game scene */
  static addServerTime(realSeconds: number): void {
    if (this.timeCode) this.serverTime += realSeconds * 1000;
  }

  static onSdkCheckTimeChangeResult(answer?: { serverTime: number | string }): void {
    this.serverTime = Number.parseInt(String(answer?.serverTime), 10) || 0;
    this.timeCode = this.serverTime ? 1 : 0;
  }

  /** milliseconds since 1970: the server's clock, or the device's while that is unknown */
  static getRealWorldTime(): number {
    return this.timeCode ? this.shiftedServerTime() || this.serverTime : host.now();
  }

  static getServerTime(callback: (time?: number) => void, bRetry: boolean): void {
    if (this.timeCode) callback(this.getRealWorldTime());
    else if (!bRetry) callback(0);
    else {
      mgrSdk.checkTimeChange();
      const retry = () => this.getServerTime(callback, true);
      mgrTip.alertPrompt2('提示', '获取时间失败,请检查网络后重试', '不了', '重试', () => callback(), retry);
    }
  }

  private static shiftedServerTime(): number {
    return this.serverTime + this.deltaDay * 86400000 + this.deltaHour * 3600000;
  }

  static _addDeltaDay(): void {
    this.shiftServerTime(1, 0);
  }

  static _reduceDeltaDay(): void {
    this.shiftServerTime(-1, 0);
  }

  static _addDeltaHour(): void {
    this.shiftServerTime(0, 1);
  }

  static _reduceDeltaHour(): void {
    this.shiftServerTime(0, -1);
  }

  private static shiftServerTime(days: number, hours: number): void {
    this.deltaDay += days;
    this.deltaHour += hours;
    if (!this.timeCode) return;
    const date = new Date(this.shiftedServerTime());
    const day = `${date.getFullYear()}年${date.getMonth() + 1}月${date.getDate()}日`;
    const time = `${date.getHours()}时${date.getMinutes()}分`;
    mgrTip.showMsgTip(`当前服务器日期偏移${this.deltaDay}天${this.deltaHour}时\n,时间为${day}${time}`);
  }
}

/** whether a day record tells when it is; the first day has no number */
const isDay = ({ day = 0, time }: StoredRecord) => toNumber(time) > 0 && typeof day !== 'object' && Number(day) >= 0;
