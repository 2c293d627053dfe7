/*
 * Derives the list entries and the slips from KINDS, whose order gives the numbers in their names,
 * and adds a few single marks. written sets the kind's characters below one another on both.
 */
import { circle, group, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { accents, pink } from '../palette';

/** The entries of the task list and the slip on which a task is offered. */

const task = picturesIn('2d/ui/task', 'ui');
const WIDTH = 100;
const HEIGHT = 131;
const { orange, green } = accents;
const PINK_LIP = '#b8325c';

const KINDS = [
  ['主线', orange.fill, orange.lip],
  ['恋爱', pink, PINK_LIP],
  ['支线', green.fill, green.lip],
] as const;

/** the kind, written downwards */
const written = (kind: string, x: number, y: number, size: number, outline: string) =>
  [...kind]
    .map((letter, i) =>
      lettering(letter, x, y + i * size * 1.2, { size, fill: '#fff', align: 'center', outline, outlineWidth: 4 }),
    )
    .join('');

/**
 * Round on the left, straight on the right, 48 wide. The left edge is HEIGHT less two corners of
 * 18, so 18 + 95 + 18 = 131 closes the shape.
 */
const strip = `M18 0h30v${HEIGHT}h-30a18 18 0 0 1 -18 -18v-${HEIGHT - 36}a18 18 0 0 1 18 -18z`;
const border = (colour: string) =>
  rect(1.5, 1.5, WIDTH - 3, HEIGHT - 3, 17, 'none', `stroke="${colour}" stroke-width="3"`);

/**
 * Gives bg, ready and over for each kind, with i + 1 as number. An entry that is over gets the
 * same dull colours whatever its kind.
 */
const entries = KINDS.flatMap(([kind, fill, lip], i) => {
  const entry = (name: string, paper: string, edge: string, below: string, colour: string, outline: string) =>
    task(
      `${name}${i + 1}`,
      WIDTH,
      HEIGHT + 4,
      rect(0, 4, WIDTH, HEIGHT, 18, below) +
        rect(0, 0, WIDTH, HEIGHT, 18, paper) +
        border(edge) +
        path(strip, colour) +
        path('M18 0h30v9h-40q4 -9 10 -9z', '#fff', 'opacity=".25"') +
        written(kind, 24, 52, 23, outline),
      [56, 22, 22, 26],
    );
  return [
    entry('bg', '#fffdf7', '#f0d3a0', '#dcb57c', fill, lip),
    // its reward waits
    entry('ready', '#f4ffe6', green.fill, green.lip, fill, lip),
    entry('over', '#f4e6ca', '#e6d2a8', '#d5bd92', '#cdb894', '#b39d78'),
  ];
});

const halo = task(
  'halo',
  72,
  72,
  rect(3, 3, 66, 66, 21, 'none', 'stroke="#ffe27a" stroke-width="6" opacity=".9"'),
  [30, 30, 30, 30],
);

/** the tick of a chain that is over */
const stamp = task(
  'stamp',
  76,
  76,
  group(
    38,
    38,
    circle(0, 0, 31, 'none', `stroke="${green.fill}" stroke-width="4.5" opacity=".85"`) +
      stroke('M-14 1l10 10l18 -21', green.fill, 7.5, 'opacity=".9"'),
    1,
    -9,
  ),
);

const SLIP = { width: 416, height: 146 };
/**
 * Goes leftwards in steps of 8, up and down by turns, so the count must be even to end at the
 * starting height. 52 teeth cover the slip's 416. The coloured band first goes 4 left from 52,
 * then 6 teeth cover the remaining 48.
 */
const teeth = (count: number) => Array.from({ length: count }, (_, i) => `l-8 ${i % 2 ? 9 : -9}`).join('');

const slips = KINDS.map(([kind, fill, lip], i) => {
  const { width, height } = SLIP;
  return task(
    `slip${i + 1}`,
    width + 6,
    height + 18,
    rect(4, 7, width, height, 12, '#5b3320', 'opacity=".18"') +
      path(`M10 0H${width - 10}q10 0 10 10V${height}${teeth(52)}V10q0 -10 10 -10z`, '#fffdf7') +
      path(`M10 0h42v${height - 4}l-4 4.5${teeth(6)}V10q0 -10 10 -10z`, fill) +
      written(kind, 26, 50, 25, lip) +
      stroke(`M72 79H304`, '#f0d3a0', 3, 'stroke-dasharray="2 9"'),
  );
});

const pin = task('pin', 42, 42, icon('round-pushpin', 0, 0, 42));

export default [...entries, halo, stamp, ...slips, pin];
