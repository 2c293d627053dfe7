/** Colours with parts from 0 to 255. */
export interface Colour {
  r: number;
  g: number;
  b: number;
  a: number;
}

/** in rain the day is darker by a quarter */
const RAIN = 0.75;
/** the colour of the city at night */
export const NIGHT_TINT = 0x646cb2;
/** what that leaves of each colour */
const NIGHT = [16, 8, 0].map((shift) => ((NIGHT_TINT >> shift) & 255) / 255);
/**
 * The low sun: the warm light that greets whoever gets up, and a red one in the evening, without which faces would turn
 * grey before the lamps burn. With the hours in which it comes, is full, goes and has gone.
 */
const SUNRISE = { hue: [1, 0.93, 0.8], hours: [5, 6.5, 7.5, 9] };
const SUNSET = { hue: [1, 0.84, 0.76], hours: [17, 18.5, 19.5, 20.5] };
/** brightness of the ambient light at which the night is complete, and how much more makes it day */
const DARK = 0.25;
const DUSK = 0.5;
const HALF = 0.5;
const NOON = 12;
/** of 255: tints up to this are left out, from there on they come in softly */
const FAINT = 13;
const CLEAR = 22;

/**
 * The ambient colour of an hour: key colours with their hours, blended from one to the next. The stretch that runs over
 * midnight keeps its first colour. Where stretches meet, the later one counts; an hour outside all of them changes
 * nothing.
 */
export function ambientAt(hour: number, times: readonly number[], colours: readonly Colour[], out: Colour): void {
  times.forEach((start, i) => {
    const next = (i + 1) % times.length;
    const end = times[next];
    const from = colours[i];
    if (end > start) {
      if (hour < start || hour > end) return;
      const share = (hour - start) / (end - start);
      for (const part of PARTS) out[part] = from[part] + (colours[next][part] - from[part]) * share;
    } else if (hour >= start || hour <= end) Object.assign(out, from);
  });
}

const PARTS = ['r', 'g', 'b', 'a'] as const;

export function darkenByRain(colour: Colour): void {
  colour.r = Math.floor(colour.r * RAIN);
  colour.g = Math.floor(colour.g * RAIN);
  colour.b = Math.floor(colour.b * RAIN);
}

/** What the picture of the city is multiplied with: the ambient colour's hue by day, low sun early and late, moonlight by night. */
export function tintOf({ r, g, b }: Colour, hour: number): number {
  const brightest = Math.max(r, g, b, 1);
  const day = Math.min(1, Math.max(0, (brightest / 255 - DARK) / DUSK));
  const sun = hour < NOON ? SUNRISE : SUNSET;
  const low = shareOf(sun.hours, hour);
  // who gets up sees more than the clock would give
  const light = day + (1 - day) * day * (sun === SUNRISE ? low : 0);
  const darkness = [r, g, b].map((part, i) => {
    const ambient = 1 + (part / brightest - 1) * HALF;
    const hue = ambient + (sun.hue[i] - ambient) * low;
    return 255 * (1 - (NIGHT[i] + (hue - NIGHT[i]) * light));
  });
  const seen = visibleShare(Math.max(...darkness));
  return darkness.reduce((tint, part) => (tint << 8) | Math.round(255 - part * seen), 0);
}

/** how much of the low sun is seen */
function shareOf([begin, full, falls, end]: readonly number[], hour: number): number {
  return Math.max(0, Math.min(1, (hour - begin) / (full - begin), (end - hour) / (end - falls)));
}

/** Around noon the tint can hardly be seen and costs as much as any other: it fades away until the afternoon. */
function visibleShare(darkness: number): number {
  return Math.min(1, Math.max(0, (darkness - FAINT) / (CLEAR - FAINT)));
}
