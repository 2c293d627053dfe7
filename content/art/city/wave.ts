import { stroke } from '../draw';

/** A small wave on the river, begun at its left end. */
export const WAVE = { width: 40, /** what the line's ends stand out */ round: 2 };
const COLOURS = ['#86d5f7', '#6cc8f1', '#b6e8fc'];

/** `shade` is from 0 to 1 */
export const wave = (x: number, y: number, shade: number): string =>
  stroke(
    `M${Math.round(x)} ${Math.round(y)}q10 -7 20 0t20 0`,
    COLOURS[Math.floor(shade * COLOURS.length)],
    2 * WAVE.round,
  );
