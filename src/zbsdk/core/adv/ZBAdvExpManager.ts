/*
 * Keeps a counter for each key and its current period, and evaluates rule expressions against
 * these counters. updateExpKeys has to come first: until then raises are dropped and key names in
 * a rule stay plain words. Raises and rules both reach the counters through expValueCache, which
 * reads the storage on first use. They are written back after every tenth raise and when the game
 * pauses.
 */
import { ZBEventDispatcher } from '../../events/ZBEventDispatcher';
import { parseRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { ZBConfig } from '../ZBConfig';
import { ZBStorageManager } from '../ZBStorageManager';
import { evaluate, inEvaluationOrder, isOperator } from './advExpression';

interface Counter {
  exp_name: string;
  /** the day, week, month or year that the value belongs to */
  exp_time: string;
  exp_value: number;
}

const RAISES_BETWEEN_SAVES = 10;
const DAY = 86_400_000;

/** Counts what adverts do by day, week, month and year, and tests the show list's rules against these counts. */
export class ZBAdvExpManager {
  private static instance: ZBAdvExpManager | null = null;

  static getInstance(): ZBAdvExpManager {
    ZBAdvExpManager.instance ??= new ZBAdvExpManager();
    return ZBAdvExpManager.instance;
  }

  static updateExpKeys(keys: readonly string[]): void {
    // Replaces the whole set. A key left out keeps its counter in the cache, but is no longer
    // raised or looked up by rules.
    ZBAdvExpManager.getInstance().availableExpKeyArray = new Set(keys);
  }

  static calcExp(expression: string): boolean {
    ZBLog.console.log('ZBAdvExpManager calcExp:', expression);
    return ZBAdvExpManager.getInstance().calcExpResults(expression);
  }

  static updateExpValue(key: string): void {
    ZBAdvExpManager.getInstance().setStoreValue(key);
  }

  availableExpKeyArray: ReadonlySet<string> = new Set();
  updateValue = RAISES_BETWEEN_SAVES;
  private counters: Map<string, Counter> | null = null;

  constructor() {
    const save = () => this.saveStoreValue();
    ZBEventDispatcher.getInstance().addListener(ZBConsts.CMD_SDK_ON_GAME_PAUSE, ZBConsts.PRIORITY_NONE, save);
  }

  get expValueCache(): Map<string, Counter> {
    this.counters ??= this.load();
    return this.counters;
  }

  /**
   * An outdated counter restarts when it is read, so no timer has to run at midnight: a daily
   * count of 7 reads 0 on the next day.
   */
  getStoreValue(key: string): number {
    const counter = this.expValueCache.get(key);
    if (!counter) return 0;
    const time = this.getKeyTimeString(key);
    if (counter.exp_time !== time) Object.assign(counter, { exp_time: time, exp_value: 0 });
    return counter.exp_value;
  }

  setStoreValue(key: string): void {
    if (!this.availableExpKeyArray.has(key)) return;
    // Goes through getStoreValue so that an outdated count isn't carried on; the first raise of a
    // new period stores 1.
    const value = this.getStoreValue(key) + 1;
    this.expValueCache.set(key, { exp_name: key, exp_time: this.getKeyTimeString(key), exp_value: value });
    if (--this.updateValue > 0) return;
    this.updateValue = RAISES_BETWEEN_SAVES;
    this.saveStoreValue();
  }

  saveStoreValue(): void {
    ZBStorageManager.getInstance().setStorage(storageKey(), JSON.stringify(Object.fromEntries(this.expValueCache)));
  }

  /** the current period of a key; its first letter tells how long that is */
  getKeyTimeString(key: string): string {
    const today = new Date(ZBTools.time() * 1000);
    if (key.startsWith('m')) return ZBTools.formatDate(today, 'yyyyMM');
    if (key.startsWith('y')) return ZBTools.formatDate(today, 'yyyy');
    // getDay gives 0 for Sunday; the shift makes Monday 0 and Sunday 6. On a Wednesday this is (3
    // + 6) % 7 = 2 days back, so all days of a week share their Monday's date.
    const sinceMonday = key.startsWith('w') ? (today.getDay() + 6) % 7 : 0;
    // at noon no change to summer time can move the day
    const noon = new Date(today.getFullYear(), today.getMonth(), today.getDate(), 12).getTime();
    return ZBTools.formatDate(new Date(noon - sinceMonday * DAY), 'yyyyMMdd');
  }

  getCalcExpValue(token: string): number | string {
    return this.availableExpKeyArray.has(token) ? this.getStoreValue(token) : token;
  }

  trimCalcExp(expression: string): string[] {
    return inEvaluationOrder(expression);
  }

  calcExpResults(expression: string): boolean {
    try {
      const tokens = this.trimCalcExp(expression);
      // A rule without operands sets no condition and passes.
      if (!tokens.some((token) => !isOperator(token))) return true;
      const value = evaluate(tokens, (token) => this.getCalcExpValue(token));
      // a single word that is no key
      return typeof value === 'string' || (value !== 0 && !Number.isNaN(value));
    } catch {
      // A rule that can't be evaluated counts as not met, and its error doesn't reach the caller.
      ZBLog.console.warn('ZBAdvExpManager exp规则错误：', expression);
      return false;
    }
  }

  private load(): Map<string, Counter> {
    const stored = parseRecord(ZBStorageManager.getInstance().getStorage(storageKey()));
    // Drops counters of past periods and broken entries; a null entry fails the first test, so
    // exp_time isn't read from it.
    const isCurrent = ([key, counter]: [string, Counter]) =>
      Number.isFinite(counter?.exp_value) && counter.exp_time === this.getKeyTimeString(key);
    return new Map(Object.entries(stored).filter(isCurrent));
  }
}

const storageKey = () => ZBTools.format('ZBAdvExpManager_record_%d', ZBConfig.get('s_sdk_megadata_game_id'));
