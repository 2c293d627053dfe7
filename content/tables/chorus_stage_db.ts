import { table } from '../schema/table';

/** Little tunes, each a piece of the city's songs, as the numbers of their notes: do re mi sol la do re. */
const TUNES = {
  // what everybody can hum after a day
  1: `
  1343 5431 34565 76545 134643
  3454 4543 2134 3213 1234 43231 12343 54345 33454 45431 11445 43432 134543 543213 154345 445134`,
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
