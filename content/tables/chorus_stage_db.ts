import { table } from '../schema/table';

/** Little tunes, each a piece of the city's songs, as the numbers of their notes. */
const TUNES = {
  // what everybody can hum after a day
  1: `
  1343 5431 34565 76545 134643
  1353 5653 6531 3213 1235 53231 12353 65356 33565 56531 11556 53532 135653 653213 165356 556135`,
  // what 梅老师 saves for those who stay
  2: `
  3543 65456 14354 767564
  7656 4671 57643 26435 71765 42346 613524 537146 265173 474656 3612754 5167342 6425317 1735264 7153642`,
};

const tunes = ([1, 2] as const).flatMap((type) =>
  TUNES[type]
    .trim()
    .split(/\s+/)
    .map((notes) => ({ type, notes: [...notes].map(Number) })),
);

export default table(
  'chorus_stage_db',
  tunes.map(({ type, notes }, index) => ({
    id: index + 1,
    type,
    countDown: notes.length * 2 + 4,
    notes,
    sucNum: notes.length - 1,
  })),
);
