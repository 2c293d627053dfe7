/*
 * Builds pieces of SVG markup for shop pictures: gradients, fans of beams, a striped awning with a
 * name board, a string of lamps, coins and puddles. The functions return strings and keep no
 * state, so the order in which pieces are joined alone decides what lies on top. A gradient comes
 * back as a definition under the given id, and a shape uses it by naming url(#id) as its fill. The
 * awning and the lamps place themselves around the middle, while the smaller pieces take their
 * position from the caller.
 */
import { SCREEN } from '../../screen';
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';

/** What the small shops of the city have in common. Everything is drawn around the middle of the screen, 768 wide. */

export const WIDTH = SCREEN.width;
const MIDDLE = WIDTH / 2;
const STRIPE = 57.6;
const CREAM = '#fff6e2';

export interface Stops {
  [offset: number]: [colour: string, opacity?: number];
}

/**
 * The sort is needed because JavaScript lists whole-number keys first: 0, 0.5 and 1 come out as 0,
 * 1, 0.5. SVG raises an offset that is lower than the one before it, so 0.5 after 1 would count as
 * 1.
 */
const stopsOf = (stops: Stops) =>
  Object.entries(stops)
    .sort(([a], [b]) => Number(a) - Number(b))
    .map(([at, [colour, opacity = 1]]) => `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');

/** from top to bottom, or along `x2`, `y2` */
export const fade = (id: string, stops: Stops, along = 'x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${along}>${stopsOf(stops)}</linearGradient>`;

export const glow = (id: string, stops: Stops, place = '') =>
  `<radialGradient id="${id}" ${place}>${stopsOf(stops)}</radialGradient>`;

/** beams around a point */
export function beams(x: number, y: number, count: number, length: number, width: number, fill: string, turn = 0) {
  // Each beam is a triangle pointing straight up and then turned clockwise about the point: 12
  // beams with a turn of 8 stand at 8, 38, 68 degrees and so on.
  return range(count)
    .map(
      (i) =>
        `<path d="M${x} ${y}l${-width / 2} ${-length}h${width}z" fill="${fill}" transform="rotate(${(i * 360) / count + turn} ${x} ${y})"/>`,
    )
    .join('');
}

export const shopName = (text: string, board: string, x: number, y: number) =>
  lettering(text, x, y, {
    size: 46,
    fill: '#fff',
    align: 'center',
    outline: shade(board, 0.6),
    outlineWidth: 9,
    spacing: 8,
  });

/** a striped roof over the upper edge, with the shop's name on a board */
export function awning(text: string, colours: { cloth: string; board: string; trim: string }, symbol: string): string {
  const { cloth, board, trim } = colours;
  // Starts at 384 - 288 - 115.2 = -19.2, so that fifteen stripes of 57.6 reach 844.8 and overrun
  // both edges.
  const first = MIDDLE - 288 - 2 * STRIPE;
  // The extra 0.2 overlaps the next flap and hides the seam; 28.9 is half of 57.8, which makes the
  // hem an exact half circle.
  const flap = (i: number) => `M${first + i * STRIPE} 0h${STRIPE + 0.2}v104a28.9 28.9 0 0 1-57.8 0z`;
  const stripes = range(15);
  const shadow = stripes.map((i) => path(flap(i), '#7a3a1c', 'opacity=".25" transform="translate(0 9)"'));
  const flaps = stripes.map((i) => {
    const colour = i % 2 ? CREAM : cloth;
    const edge = `M${first + i * STRIPE + 48} 0h9.8v104a28.9 28.9 0 0 1-9.8 21.6z`;
    return path(flap(i), colour) + path(edge, shade(colour, 0.9));
  });
  const x = MIDDLE - 154;
  const bulbs = range(10).flatMap((i) =>
    [29, 97].map((y, row) => {
      // Alternates along a row and between the rows; being 0 or 1, it also switches the halo off
      // or on through the opacity.
      const lit = (i + row) % 2;
      return (
        circle(x + 21 + i * 29.6, y, 8, '#ffe58a', `opacity="${lit * 0.45}"`) +
        circle(x + 21 + i * 29.6, y, 4.8, lit ? '#fffbe0' : '#ffc04a')
      );
    }),
  );
  return (
    shadow.join('') +
    flaps.join('') +
    rect(0, 0, WIDTH, 13, 0, shade(cloth, 0.72)) +
    rect(x, 28, 308, 86, 22, shade(board, 0.58)) +
    rect(x, 20, 308, 86, 22, board) +
    rect(x + 9, 29, 290, 68, 15, 'none', `stroke="${trim}" stroke-width="3"`) +
    bulbs.join('') +
    shopName(text, board, MIDDLE, 62) +
    icon(symbol, MIDDLE - 136, 44, 38, {}, -12) +
    icon(symbol, MIDDLE + 98, 44, 38, {}, 12)
  );
}

/** lamps on a wire; x counts from the middle of the screen */
export function lampString(wire: string, places: [x: number, y: number][]): string {
  const lamps = places.map(
    ([x, y]) =>
      circle(x, y + 12, 26, 'url(#lamp)') +
      rect(x - 4, y - 1, 8, 8, 2, '#7a4524') +
      circle(x, y + 13, 8, '#fff3b0') +
      circle(x - 2, y + 10, 3, '#ffffff'),
  );
  return (
    glow('lamp', { 0: ['#fff7c8', 0.9], 1: ['#fff2b0', 0] }) +
    group(MIDDLE, 0, stroke(wire, '#7a4524', 3, 'opacity=".7"') + lamps.join(''))
  );
}

export const coin = (x: number, y: number, r: number) =>
  circle(x, y + r * 0.12, r, '#c77a05') +
  circle(x, y, r, '#ffb91f') +
  circle(x, y, r * 0.76, '#ffd95a') +
  rect(x - r * 0.2, y - r * 0.42, r * 0.4, r * 0.84, 2.5, '#e88f0c');

export const puddle = (x: number, y: number, rx: number, ry: number, opacity: number) =>
  ellipse(x, y, rx, ry, '#2b140a', `opacity="${opacity}"`);
