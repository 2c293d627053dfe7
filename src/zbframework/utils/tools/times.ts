import { host } from '../../../engine';

const WEEK = 604800;

/** the device's clock in seconds since 1970 */
export function time(): number {
  return host.now() / 1000;
}

/** Seconds since a time of `time()`. One to come is left over from a clock that was ahead, and counts as none. */
export function secondsSince(stamp: number): number {
  const passed = time() - stamp;
  return passed < 0 ? Infinity : passed;
}

/** whether two times of `time()` fall on one local day */
export function isOneDay(t1: number, t2: number): boolean {
  return new Date(t1 * 1000).toDateString() === new Date(t2 * 1000).toDateString();
}

/** whether the second time lies in the week, from Monday on, of the first */
export function isOneWeek(t1: number, t2: number): boolean {
  const day = new Date(t1 * 1000);
  const monday = new Date(day.getFullYear(), day.getMonth(), day.getDate() - ((day.getDay() + 6) % 7)).getTime() / 1000;
  return t2 >= monday && t2 <= monday + WEEK;
}

/** milliseconds since 1970 of a local time; months count from 1 */
export function getTimeByParam(
  year: number,
  month: number,
  day: number,
  hours = 0,
  minutes = 0,
  seconds = 0,
  milliseconds = 0,
): number {
  return new Date(year, month - 1, day, hours, minutes, seconds, milliseconds).getTime();
}

/** %H, %M and %S of a span; minutes carry the hours when the pattern has no %H */
export function formatTime(seconds: number, pattern: string): string {
  const span = Math.max(0, Math.floor(seconds));
  const minutes = Math.floor(span / 60);
  const two = (value: number) => String(value).padStart(2, '0');
  return pattern
    .replace('%M', two(pattern.includes('%H') ? minutes % 60 : minutes))
    .replace('%H', two(Math.floor(span / 3600)))
    .replace('%S', two(span % 60));
}

/** 6.5 hours are "6:30" */
export function convertHour2String(hours: number): string {
  // a crumb more, since 6.1 hours are stored as a little less
  const minutes = Math.floor(hours * 60 + 1e-6);
  return `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;
}
