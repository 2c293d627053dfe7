/**
 * The calendar of game times. The game's days begin at midnight in UTC+8 wherever the player is:
 * read in the device's own zone, the date would change in the middle of a game day.
 * Real times (the device clock) stay in the device's zone and belong to Tools.
 */

export const SECONDS_OF_DAY = 86400;
const ZONE = 8 * 3600;

const DAWN = 6;
const DUSK = 19;

/** whether one sees the moon at this hour, and not the sun */
export const isNight = (hour: number): boolean => hour < DAWN || hour >= DUSK;

export interface GameDate {
  year: number;
  /** 1 to 12 */
  month: number;
  day: number;
  /** 0 Sunday to 6 Saturday */
  weekDay: number;
  hours: number;
  minutes: number;
}

/** the date and time of day at a game time in seconds */
export function gameDate(seconds: number): GameDate {
  const date = new Date((seconds + ZONE) * 1000);
  return {
    year: date.getUTCFullYear(),
    month: date.getUTCMonth() + 1,
    day: date.getUTCDate(),
    weekDay: date.getUTCDay(),
    hours: date.getUTCHours(),
    minutes: date.getUTCMinutes(),
  };
}

/** the game time at which the day of the given game time began */
export function startOfGameDay(seconds: number): number {
  return Math.floor((seconds + ZONE) / SECONDS_OF_DAY) * SECONDS_OF_DAY - ZONE;
}

export function isOneGameDay(a: number, b: number): boolean {
  return startOfGameDay(a) === startOfGameDay(b);
}
