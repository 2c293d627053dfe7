/** Colours that run into one another, for large painted scenes. */

type Stop = [at: number, colour: string, alpha?: number];

/**
 * Keeps the stops in the order given, so callers have to list them by rising offset.
 */
export const stops = (list: Stop[]) =>
  list
    .map(([at, colour, alpha = 1]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${alpha}"/>`)
    .join('');
/**
 * The coordinates are needed to turn SVG's default direction, left to right, downwards.
 */
export const down = (id: string, ...list: Stop[]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops(list)}</linearGradient>`;
/**
 * Without coordinates it runs from left to right.
 */
export const along = (id: string, ...list: Stop[]) => `<linearGradient id="${id}">${stops(list)}</linearGradient>`;
export const radial = (id: string, ...list: Stop[]) => `<radialGradient id="${id}">${stops(list)}</radialGradient>`;
