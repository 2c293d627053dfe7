import type { WeatherKind, WeatherRow } from '../schema';
import { table } from '../schema/table';

const HOURS = [6, 9, 12, 15, 18, 21];
const MONTH_LENGTHS = [31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
/** Mild all year: degrees at noon in the middle of each month. */
const NOON = [14, 15, 18, 22, 25, 28, 31, 31, 28, 24, 19, 15];
const COOLER_THAN_NOON = [5, 2, 0, 0, 3, 5];

const KINDS: Record<string, WeatherKind> = {
  s: 'SUNNY',
  o: 'OVERCAST',
  r: 'SMALL_RAIN',
  R: 'BIG_RAIN',
  n: 'SMALL_SNOW',
  N: 'BIG_SNOW',
};

/**
 * One letter for each three hours of a day. The first weeks are as everyone remembers them: stories and small events
 * count on their rain and snow.
 */
const FIRST_DAYS = `
ssssss sssooR orrooo ssssss oRRroo osssss ssssso sooorr ossssr soonnn
nnooss ssssss ssorro ssssss RRroos ssssss osssss ssssss ssssso ssssss
ssssss sssoos ssssss soosss orrrro ssoooo osssss ssssss ssssso oooooo
ssssss ssssss sssoss ssssss oooooo ssssss osssss ssorro ssssss soorrr
osssss oooooo ssssss ssssss ssssss rrooss oooooo osssss ssssss oooooo
ssssss ssssss ssssso ssssss sssorr
`
  .trim()
  .split(/\s+/);
const DRY_DAYS = ['ssssss', 'ssssss', 'osssss', 'sssoos', 'soosss', 'oossss', 'ssssoo', 'oooooo'];
const WET_DAYS = ['orrooo', 'ssorro', 'rrooss', 'soorrr', 'oRRroo', 'sssoRR', 'orrrro', 'RRrooo'];
const SNOW_DAYS = ['onnnoo', 'oonNNn', 'nnooss'];
/** Rainy days in ten, by month: the plum rains come in June. */
const WET = [2, 2, 3, 4, 4, 6, 4, 3, 3, 2, 2, 2];

/** Always the same weather for the same date. */
function dice(day: number, sides: number): number {
  let mixed = Math.imul(day + 1, 0x9e3779b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) % sides;
}

function lettersOf(dayOfYear: number, month: number): string {
  if (dayOfYear < FIRST_DAYS.length) return FIRST_DAYS[dayOfYear];
  const winter = month === 0 || month === 11;
  if (winter && dice(dayOfYear * 7, 12) === 0) return SNOW_DAYS[dice(dayOfYear, SNOW_DAYS.length)];
  const days = dice(dayOfYear * 3, 10) < WET[month] ? WET_DAYS : DRY_DAYS;
  return days[dice(dayOfYear, days.length)];
}

const COLDER: Partial<Record<WeatherKind, number>> = {
  OVERCAST: 2,
  SMALL_RAIN: 3,
  BIG_RAIN: 5,
  SMALL_SNOW: 13,
  BIG_SNOW: 15,
};

const rows: WeatherRow[] = [];
let dayOfYear = 0;
MONTH_LENGTHS.forEach((length, month) => {
  for (let day = 1; day <= length; day++, dayOfYear++) {
    const letters = lettersOf(dayOfYear, month);
    HOURS.forEach((hour, slot) => {
      const weather = KINDS[letters[slot]];
      const temp = NOON[month] - COOLER_THAN_NOON[slot] - (COLDER[weather] ?? 0) + dice(dayOfYear, 4) - 1;
      rows.push({ id: rows.length + 1, month: month + 1, day, hour, weather, temp });
    });
  }
});

export default table('weather_db', rows);
