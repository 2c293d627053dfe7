/*
 * Checks the light of the day as a chain: an hour gives an ambient colour, rain may darken it in
 * place, and colour and hour together give the tint. Blended colours are compared almost exactly,
 * tints only roughly and channel by channel.
 */
import { describe, expect, it } from 'vitest';
import { ambientAt, type Colour, darkenByRain, tintOf } from './daylight';

const colour = (r: number, g: number, b: number, a = 255): Colour => ({ r, g, b, a });
/**
 * The last two stretches are the special ones: 20.5 to 5 runs over midnight and isn't blended, 5
 * to 6.5 leads from black back to the first colour.
 */
const times = [6.5, 10, 12, 16, 17.5, 19, 20.5, 5];
const colours = [
  colour(143, 149, 164),
  colour(218, 211, 188),
  colour(224, 222, 206),
  colour(227, 225, 209),
  colour(254, 206, 127),
  colour(120, 134, 154),
  colour(51, 59, 63, 200),
  colour(0, 0, 0),
];

/**
 * Each call fills a new colour, so darkenByRain can't alter the shared key colours. The odd
 * starting values would show if no stretch had written to it.
 */
function at(hour: number): Colour {
  const out = colour(1, 2, 3, 4);
  ambientAt(hour, times, colours, out);
  return out;
}

describe('the light of the day', () => {
  // At 6.6 the share is 0.1 / 3.5 = 1/35 of the way to the second colour. At 5 two stretches meet
  // and the later one wins, hence black; 5.75 is halfway from there to 6.5.
  it.each([
    [6.6, colour(143 + 75 / 35, 149 + 62 / 35, 164 + 24 / 35)],
    [12, colour(224, 222, 206)],
    [20.5, colour(51, 59, 63, 200)],
    [23, colour(51, 59, 63, 200)],
    [2, colour(51, 59, 63, 200)],
    // the morning begins in the dark
    [5, colour(0, 0, 0)],
    [5.75, colour(71.5, 74.5, 82)],
  ])('at %f h', (hour, expected) => {
    const found = at(hour);
    for (const part of ['r', 'g', 'b', 'a'] as const) expect(found[part]).toBeCloseTo(expected[part], 6);
  });

  it('keeps the first colour over midnight', () => {
    const out = colour(9, 9, 9);
    // The second stretch starts at 16 and ends at 14, so 12 belongs to it and takes its colour
    // unblended.
    ambientAt(12, [14, 16], [colour(1, 1, 1), colour(2, 2, 2)], out);
    expect(out).toEqual(colour(2, 2, 2));
  });

  // Noon is pure white because its strongest darkening, about 10 of 255 in blue, is below FAINT.
  // Rain doesn't change the night: 63 / 255 is already under DARK, where only the night's tint
  // counts.
  it.each([
    ['morning', 6 + 2 / 3, false, 'faead1'],
    ['eight', 8, false, 'fceedb'],
    ['noon', 12, false, 'ffffff'],
    ['late afternoon', 17.5, false, 'ffe1c0'],
    ['dusk', 19, false, 'd2b7bd'],
    ['night', 21, false, '646cb2'],
    ['rainy noon', 12, true, 'e1e1e7'],
    ['rainy dusk', 19, true, 'a297b8'],
    ['rainy night', 21, true, '646cb2'],
  ])('tints the city: %s', (_name, hour, rain, expected) => {
    const light = at(hour as number);
    if (rain) darkenByRain(light);
    const tint = tintOf(light, hour as number);
    for (const shift of [16, 8, 0]) {
      expect(
        Math.abs(((tint >> shift) & 255) - ((Number.parseInt(expected as string, 16) >> shift) & 255)),
      ).toBeLessThan(8);
    }
  });

  it('darkens noon by a quarter in the rain, without fractions', () => {
    const light = at(12);
    darkenByRain(light);
    // 222 and 206 would give 166.5 and 154.5, which are rounded down; alpha stays as it was.
    expect(light).toEqual(colour(168, 166, 154));
  });
});
