/*
 * Pins the game calendar to UTC+8 at one known date.
 */
import { expect, test } from 'vitest';
import { gameDate, isOneGameDay, startOfGameDay } from './gameCalendar';

/**
 * Midnight of 1 January 2022 in UTC+8, when UTC still has 16:00 of the day before.
 */
const FIRST_DAY = 1640966400;

test('game dates are those of UTC+8, whatever zone the machine is in', () => {
  expect(gameDate(FIRST_DAY + 24000)).toEqual({ year: 2022, month: 1, day: 1, weekDay: 6, hours: 6, minutes: 40 });
  expect(startOfGameDay(FIRST_DAY + 78600)).toBe(FIRST_DAY);
  expect(isOneGameDay(FIRST_DAY, FIRST_DAY + 86399)).toBe(true);
  // The last second of one day and the first of the next.
  expect(isOneGameDay(FIRST_DAY + 86399, FIRST_DAY + 86400)).toBe(false);
});
