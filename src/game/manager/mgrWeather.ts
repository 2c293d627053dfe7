/*
 * Finds the weather for the current game time in a table of calendar entries, and decides from it
 * whether puddles lie about. Loading sorts the entries by month and day and takes the stored
 * puddles from the day record. Rain, snow and heat are all judged through one lookup, which
 * remembers its answer for a short while. Asking for a puddle is not a mere reading: it can move
 * the rain counter or create the puddle and store it.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { Tools } from '../../zbframework/utils/Tools';
import { gameDate } from './gameCalendar';
import { mgrGameTimer } from './mgrGameTimer';
import { asRecord } from './storedData';

type Entry = Tables['weather_db'];

export enum WEATHER_TYPE {
  BIG_RAIN = 'BIG_RAIN',
  SMALL_RAIN = 'SMALL_RAIN',
  BIG_SNOW = 'BIG_SNOW',
  SMALL_SNOW = 'SMALL_SNOW',
  SUNNY = 'SUNNY',
  OVERCAST = 'OVERCAST',
}

export const WEATHER_TYPE_NAME: Record<WEATHER_TYPE, string> = {
  BIG_RAIN: '大雨',
  SMALL_RAIN: '小雨',
  BIG_SNOW: '大雪',
  SMALL_SNOW: '小雪',
  SUNNY: '晴',
  OVERCAST: '多云',
};

interface Puddle {
  id: number;
  startDay: number;
  /** days that it stays after the first */
  dayDuration: number;
}

const DEFAULT_ENTRY = 1;
const RAINY_ENTRY = 12;
/** hours that an entry holds */
const SLOT = 3;
/** game seconds for which an answer holds */
const MEMORY = 60;
/** game seconds of rain before the first puddles */
const SOAKING = 300;
const PUDDLE_CHANCE = 0.1;

/** The weather of the calendar's days, and the puddles that rain leaves behind. */
export class mgrWeather {
  static _debugRain = false;
  static readonly highTemp = 30;
  /** month → day → its entries */
  private static weatherConfig: Record<number, Record<number, Entry[]>> = {};
  private static lastGetTime = 0;
  private static lastWether: Entry | undefined;
  /**
   * Game time of the latest puddle question that found no rain; the length of the rain is measured
   * from here.
   */
  private static waterPuddleCounterTime = 0;
  private static waterPuddles: Record<string, Puddle> = {};

  static onLoad(): void {
    this.waterPuddles = asRecord(asRecord(mgrGameTimer.getData('mgrWeather')).waterPuddles);
    this.weatherConfig = {};
    cfg.forDb_weather_db((_id, entry) => {
      const days = (this.weatherConfig[entry.month] ??= {});
      // Table order is kept within a day, and it decides between entries that overlap.
      (days[entry.day] ??= []).push(entry);
    });
  }

  static getCurWeater(): Entry | undefined {
    if (this._debugRain) return cfg.get_weather_db(RAINY_ENTRY);
    const now = mgrGameTimer.getCurTime();
    // a day begun anew sets the clock back
    if (Math.abs(now - this.lastGetTime) >= MEMORY) {
      // The time is noted even when no entry is found, so a gap in the calendar is remembered like
      // any other answer.
      this.lastGetTime = now;
      this.lastWether = this.entryAt(now);
    }
    return this.lastWether ?? cfg.get_weather_db(DEFAULT_ENTRY);
  }

  private static entryAt(time: number): Entry | undefined {
    const { month, day, hours } = gameDate(time);
    // The end is excluded: an entry at 9 holds until just before 12. One at 23 ends with its day,
    // as the next day has its own list.
    return this.weatherConfig[month]?.[day]?.find(({ hour }) => hour <= hours && hours < hour + SLOT);
  }

  static isRain(): boolean {
    const weather = this.getCurWeater()?.weather;
    return weather === WEATHER_TYPE.BIG_RAIN || weather === WEATHER_TYPE.SMALL_RAIN;
  }

  static isSnow(): boolean {
    const weather = this.getCurWeater()?.weather;
    return weather === WEATHER_TYPE.BIG_SNOW || weather === WEATHER_TYPE.SMALL_SNOW;
  }

  static isRainOrSnow(): boolean {
    return this.isRain() || this.isSnow();
  }

  static isHighTemperature(): boolean {
    return (this.getCurWeater()?.temp ?? 0) >= this.highTemp;
  }

  /** whether this puddle is there now; long rain makes new ones */
  static isWaterPuddles(puddleId: number): boolean {
    const now = mgrGameTimer.getCurTime();
    const today = mgrGameTimer.getCurDayIndex();
    if (!this.isRain()) this.waterPuddleCounterTime = now;
    // The last day counts too: a start on day 5 with a duration of 2 shows the puddle on days 5, 6
    // and 7.
    const isThere = (puddle?: Puddle) => !!puddle && today <= puddle.startDay + puddle.dayDuration;
    if (isThere(this.waterPuddles[puddleId])) return true;
    // The draw is made anew at each question once the rain has lasted 300 seconds, so asking more
    // often makes a puddle likelier.
    if (now - this.waterPuddleCounterTime < SOAKING || host.random() >= PUDDLE_CHANCE) return false;
    this.waterPuddles[puddleId] = { id: puddleId, startDay: today, dayDuration: Tools.random(1, 3) };
    mgrGameTimer.setData('mgrWeather', { waterPuddles: this.waterPuddles });
    return true;
  }
}
