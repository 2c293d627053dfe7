/*
 * Checks the weather against a table of five entries, by setting the game clock and asking. A
 * fresh test game is started before each test, and a helper turns a day and hour into the id of
 * the entry in force. Where puddles are tested, chance is replaced by fixed draws.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host } from '../../engine';
import { startTestGame } from '../test/startTestGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrWeather } from './mgrWeather';

const slot = (id: number, day: number, hour: number, weather: string) => ({
  id,
  month: 1,
  day,
  hour,
  weather,
  temp: 5,
});
const HOUR = 3600;

beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame({
    weather_db: {
      1: slot(1, 40, 0, 'SUNNY'),
      2: slot(2, 1, 9, 'OVERCAST'),
      3: slot(3, 1, 10, 'SMALL_SNOW'),
      4: slot(4, 5, 6, 'BIG_RAIN'),
      12: slot(12, 40, 0, 'SMALL_RAIN'),
    },
  });
});
const weatherAt = (day: number, hour: number) => {
  mgrGameTimer.setDayAndTime(day, hour * HOUR);
  return mgrWeather.getCurWeater()?.id;
};

test('reads the calendar in portions of three hours; the first entry wins, and elsewhere the sun shines', () => {
  // Entries 2 and 3 overlap from 10 to 12, where 2 wins; 3 is left with 12 to 13, and at 13 entry
  // 1 steps in.
  expect([8.9, 9, 11.9, 12, 12.9, 13].map((hour) => weatherAt(1, hour))).toEqual([1, 2, 2, 3, 3, 1]);
  expect(weatherAt(2, 9)).toBe(1);
  // a new game sets the clock back
  expect([weatherAt(5, 7), weatherAt(1, 7)]).toEqual([4, 1]);
  mgrWeather._debugRain = true;
  expect([weatherAt(1, 9), mgrWeather.isRain()]).toEqual([12, true]);
  mgrWeather._debugRain = false;
});

test('puddles come after five minutes of rain and stay for some days', () => {
  const draw = vi.spyOn(host, 'random').mockReturnValue(0.05);
  weatherAt(4, 7);
  expect(mgrWeather.isWaterPuddles(3)).toBe(false);
  // The counter still stands at the dry hour on day 4, so this jump counts as long rain, and 0.05
  // lies under the chance of 0.1.
  weatherAt(5, 7);
  expect(mgrWeather.isWaterPuddles(3)).toBe(true);
  draw.mockReturnValue(0.5);
  expect(mgrWeather.isWaterPuddles(4)).toBe(false);
  const { dayDuration } = mgrGameTimer.getData('mgrWeather').waterPuddles[3];
  mgrGameTimer.initAllManager();
  const shown = [5, 5 + dayDuration, 6 + dayDuration].map((day) => {
    weatherAt(day, 10);
    return mgrWeather.isWaterPuddles(3);
  });
  expect(shown).toEqual([true, true, false]);
});
