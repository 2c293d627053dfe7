/*
 * Composes SVG strings for a board of 15 by 15 lines: stones and markers, a boy in three moods, a
 * river backdrop and a laid table. Small parts are drawn around their own origin and then moved
 * into place with group, while the two wide scenes are drawn in screen coordinates and shifted as
 * a whole at the export. PITCH, X and Y fix where the lines run, and the stones are sized to fit
 * between them. The skylines take their numbers from one shared source, so their order of calls
 * matters.
 */
import { chance, circle, ellipse, group, icon, path, range, rect, stroke } from '../draw';
import { picturesIn } from '../Picture';
import { drawBust, type Stance } from '../people/drawPerson';
import { LOOKS } from '../people/looks';

/** Five in a row on a picnic cloth by the evening river. Drawn in the coordinates of a screen of 576 × 1024. */

const view = picturesIn('2d/ui/gobang', 'gobang');
const scenery = picturesIn('2d/ui/gobang', 'gobangTable', 1.5);

/**
 * The scenes run from x -96 to 672, which is 96 more on either side than the 576 of the screen, so
 * wider displays still find something painted there.
 */
const LEFT = -96;
const WIDTH = 768;
const PITCH = 36;
/**
 * Column 7 lands on 36 + 7 * 36 = 288, the middle of the 576 wide screen, and columns 0 and 14 on
 * 36 and 540. The wooden face runs from 13 to 563, which leaves 23 beyond the outer lines, enough
 * for half a stone.
 */
const X = (column: number) => 36 + column * PITCH;
const Y = (row: number) => 306 + row * PITCH;

const gradient = (id: string, stops: [number, string][], more = 'x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${more}>${stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('')}</linearGradient>`;

// ---- stones and marks

const shadow = ellipse(3, 5, 16.5, 15, '#5a3416', 'opacity=".32"');
/**
 * The body has a radius of 16, so two stones on neighbouring crossings, 36 apart, keep a gap of 4.
 * The shadow reaches 20 downwards and still fits the picture, which is 42 wide with the stone at
 * 21.
 */
const black =
  shadow +
  circle(0, 1.5, 16, '#1f1a24') +
  circle(0, -0.5, 15.6, '#3a3442') +
  ellipse(-4, -6, 7, 4.6, '#7d7689', 'opacity=".85" transform="rotate(-28 -4 -6)"');
const white =
  shadow +
  circle(0, 1.5, 16, '#cbbfae') +
  circle(0, -0.5, 15.6, '#fffaf0') +
  path('M5 -15.2A15.6 15.6 0 0 1 5 14.4A20 20 0 0 0 5 -15.2z', '#ece1d0') +
  ellipse(-5, -6.5, 5.6, 3.6, '#fff', 'transform="rotate(-28 -5 -6.5)"');

const ring = (colour: string) =>
  circle(22, 22, 19.5, 'none', `stroke="${colour}" stroke-width="4"`) + circle(22, 22, 5, colour);

/**
 * The lens is a filled disc and the shine only an outline with a highlight, both centred on 80,
 * 80, so whatever lies between the two stays visible. In aim the white ring is 7 wide under an
 * orange one of 4, leaving a white rim of 1.5 on each side.
 */
const marks = [
  view('black', 42, 42, group(21, 21, black)),
  view('white', 42, 42, group(21, 21, white)),
  view('lastBlack', 44, 44, ring('#ffc62e')),
  view('lastWhite', 44, 44, ring('#f4524a')),
  view(
    'aim',
    50,
    50,
    circle(25, 25, 20.5, 'none', 'stroke="#fff" stroke-width="7"') +
      circle(25, 25, 20.5, 'none', 'stroke="#ff9430" stroke-width="4"'),
  ),
  view(
    'lens',
    160,
    168,
    circle(84, 90, 76, '#3a1a0a', 'opacity=".25"') +
      circle(80, 85, 76, '#a85f2a') +
      circle(80, 80, 76, '#e79b4a') +
      circle(80, 80, 68, '#f6dca0'),
  ),
  view(
    'shine',
    160,
    160,
    stroke('M26 50A62 62 0 0 1 68 20', '#fff', 6, 'opacity=".8"') +
      circle(80, 80, 70, 'none', 'stroke="#e79b4a" stroke-width="6"'),
  ),
];

// ---- the boaster and his face

const boy = { ...LOOKS.npc_15, prop: undefined };
/**
 * Positions are in the finished picture of 260 × 260, not in the bust's own doubled coordinates,
 * because boaster appends them outside the scaled group.
 */
const sweat = [
  [58, 38, -24],
  [70, 8, -38],
  [198, 16, 30],
]
  .map(([x, y, angle]) =>
    group(
      x,
      y + 12,
      path('M0 -11Q9 2 6 7A7 7 0 0 1 -6 7Q-9 2 0 -11z', '#58c4f2') + ellipse(-2, 5, 2, 3, '#d9f4ff'),
      1,
      angle,
    ),
  )
  .join('');
const boaster = (name: string, stance: Stance, more = '') =>
  view(name, 260, 260, group(130, 254, drawBust(boy, stance), 2) + more);
const people = [
  boaster('plain', { mood: 'plain', armL: 20, armR: -20 }),
  boaster('happy', { mood: 'happy', armL: 50, armR: -130, tilt: -5 }),
  boaster('shock', { mood: 'shock', armL: 158, armR: -158, tilt: 4, front: true }, sweat),
];

// ---- the river at dusk

const next = chance(9);
/**
 * Walks from left to right until the scene is filled; the last house may stick out past the edge.
 * Both calls share next, so swapping them or adding a draw changes the houses that follow.
 */
function skyline(colour: string, height: number): string {
  let svg = '';
  for (let x = LEFT; x < LEFT + WIDTH; x += 34 + next() * 18) {
    const h = height * (0.45 + next() * 0.6);
    const width = 32 + next() * 20;
    // The house reaches down to 172, past the waterline at 166, and the water painted later hides
    // its foot.
    svg += rect(x, 166 - h, width, h + 6, 4, colour);
    // The limit keeps the windows above the water: with h = 92 it is 4.1, so rows 0 to 4 are tried
    // and the lowest window ends at 162.
    for (let row = 0; row < h / 18 - 1; row++)
      for (const column of [0, 1])
        if (next() < 0.4) svg += rect(x + 7 + column * 13, 174 - h + row * 18, 6, 8, 1.5, '#ffe6a0');
  }
  return svg;
}

/**
 * The vertical steps of the outline, -50, -12, 26 and 36, add up to 0, so x and y place the flat
 * underside of the cloud.
 */
const cloudAt = (x: number, y: number, scale: number) =>
  group(
    x,
    y,
    path('M-70 0a26 26 0 0 1 10-50a40 40 0 0 1 74-12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#ffe3c4'),
    scale,
    0,
    'opacity=".55"',
  );

const ripples = [
  [112, 178],
  [130, 190],
  [106, 202],
  [140, 214],
  [300, 196],
  [470, 184],
  [530, 206],
  [30, 212],
  [390, 214],
  [236, 180],
  [-60, 190],
  [620, 192],
].map(([x, y]) => stroke(`M${x} ${y}q9 -5 18 0t18 0`, '#fff1c8', 3.4, 'opacity=".75"'));

/**
 * Painted from far to near: the taller, paler skyline comes before the lower one, and the water
 * after both.
 */
const river =
  `<defs>${gradient('sky', [
    [0, '#e9798a'],
    [0.4, '#ff9b73'],
    [0.72, '#ffc07e'],
    [1, '#ffeab8'],
  ])}${gradient('water', [
    [0, '#f7b27c'],
    [1, '#5aa9cf'],
  ])}<radialGradient id="sun"><stop offset="0" stop-color="#fff6cf"/><stop offset=".35" stop-color="#ffe9a6" stop-opacity=".75"/><stop offset="1" stop-color="#ffe9a6" stop-opacity="0"/></radialGradient></defs>` +
  rect(LEFT, -188, WIDTH, 360, 0, 'url(#sky)') +
  circle(146, 128, 150, 'url(#sun)') +
  circle(146, 128, 38, '#fff4c6') +
  cloudAt(300, 70, 0.5) +
  cloudAt(40, 62, 0.42) +
  cloudAt(480, -40, 0.7) +
  cloudAt(60, -90, 0.6) +
  skyline('#ee9f84', 92) +
  skyline('#d98582', 62) +
  rect(LEFT, 166, WIDTH, 110, 0, 'url(#water)') +
  rect(LEFT, 166, WIDTH, 5, 0, '#fff0c0', 'opacity=".6"') +
  ripples.join('') +
  icon('sailboat', 40, 132, 54) +
  group(86, 226, icon('skateboard', -46, -36, 78), 1, -58);

// ---- cloth, board and bowls

const bowl = (x: number, y: number, scale: number, dark: string, light: string) =>
  group(
    x,
    y,
    ellipse(6, 24, 50, 17, '#1d3a4a', 'opacity=".25"') +
      path('M-46 -6Q-46 32 -20 34H20Q46 32 46 -6z', '#8a4f2e') +
      path('M22 -6H46Q46 32 20 34H6Q26 26 22 -6z', '#733f23') +
      ellipse(0, -6, 46, 17, '#a9653f') +
      ellipse(0, -5, 39, 13, '#4f2a18') +
      [
        [-24, -6],
        [-4, -10],
        [17, -8],
        [-13, 0],
        [8, 0],
        [26, -2],
      ]
        .map(([a, b]) => ellipse(a, b, 12, 8, dark) + ellipse(a - 1, b - 2, 10.5, 5.8, light))
        .join('') +
      path('M-46 -6A46 17 0 0 0 46 -6Q46 -2 45.6 2A46 17 0 0 1 -45.6 2z', '#b97846'),
    scale,
  );

const grid = range(15)
  .map((i) => `M${X(0)} ${Y(i)}H${X(14)}M${X(i)} ${Y(0)}V${Y(14)}`)
  .join('');
const stars = [
  [3, 3],
  [3, 11],
  [11, 3],
  [11, 11],
  [7, 7],
].map(([column, row]) => circle(X(column), Y(row), 5, '#8a5526'));

/**
 * The two half transparent stripes of the pattern cross, so each tile of 56 holds one dark, two
 * medium and one plain square, which repeat as a checked cloth.
 */
const table =
  `<defs>${gradient(
    'wood',
    [
      [0, '#f9e2a9'],
      [1, '#efcd88'],
    ],
    'x2="1" y2="1"',
  )}<pattern id="cloth" width="56" height="56" patternUnits="userSpaceOnUse">${
    rect(0, 0, 56, 56, 0, '#fff6e2') +
    rect(0, 0, 28, 56, 0, '#4bb5c1', 'opacity=".5"') +
    rect(0, 0, 56, 28, 0, '#4bb5c1', 'opacity=".5"')
  }</pattern></defs>` +
  rect(LEFT, 250, WIDTH, 970, 0, 'url(#cloth)') +
  rect(LEFT, 250, WIDTH, 10, 0, '#fff', 'opacity=".65"') +
  rect(LEFT, 258, WIDTH, 8, 0, '#17606c', 'opacity=".16"') +
  rect(11, 290, 564, 564, 22, '#1d3a4a', 'opacity=".3"') +
  rect(6, 284, 564, 564, 20, '#9a6330') +
  rect(6, 276, 564, 564, 20, '#dca25a') +
  rect(13, 283, 550, 550, 14, 'url(#wood)') +
  range(9)
    .map((i) => stroke(`M16 ${316 + i * 62}q140 ${i % 2 ? 10 : -9} 280 0t264 2`, '#e3b873', 2.6, 'opacity=".5"'))
    .join('') +
  stroke(grid, '#a9743c', 2.2) +
  rect(X(0), Y(0), 14 * PITCH, 14 * PITCH, 0, 'none', 'stroke="#a9743c" stroke-width="4"') +
  stars.join('') +
  bowl(66, 874, 0.92, '#26202c', '#4a4454') +
  bowl(520, 226, 0.8, '#d8ccba', '#fffaf0');

/**
 * The shifts bring each scene's upper left corner to 0, 0. The river covers y -188 to 276 and the
 * table 198 to 1212, so they overlap; the table starts above its cloth at 250 because the bowl of
 * white stones rises to about 208.
 */
export default [
  ...marks,
  ...people,
  scenery('river', WIDTH, 464, group(-LEFT, 188, river)),
  scenery('table', WIDTH, 1014, group(-LEFT, -198, table)),
];
