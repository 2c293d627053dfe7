/*
 * Draws a Chinese chess set, the marks laid over the pieces, an opponent in four moods, and the
 * scenery as two large pictures, park and table. Pieces are drawn around their own centre and
 * moved into place by group, while scenery uses screen coordinates and is shifted only at export.
 * X and Y turn a column and a row into a point on the board, and grid, river and writing are all
 * placed through them. The constants are evaluated from top to bottom, so the board's text is
 * ready before the table takes it in.
 */
import { bush, tree, willow } from '../city/props';
import { chance, circle, ellipse, group, icon, path, range, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { drawBust, type Stance } from '../people/drawPerson';
import { LOOKS } from '../people/looks';

/** Chinese chess in the pavilion. Drawn in the coordinates of a screen of 576 × 1024, around the board in its middle. */

const piece = picturesIn('chess', 'chess');
const view = picturesIn('2d/ui/chess', 'chess');
const scenery = picturesIn('2d/ui/chess', 'chessTable', 1.5);

/**
 * With this pitch the grid runs from x 48 to 528 over columns 0 to 8, and from y 314 to 854 over
 * rows 0 to 9. The board's wood and the river's size are written as plain numbers, so they don't
 * follow a change here.
 */
const PITCH = 60;
const X = (column: number) => 48 + column * PITCH;
const Y = (row: number) => 314 + row * PITCH;

const gradient = (id: string, stops: [number, string][], more = 'x2="0" y2="1"') =>
  `<defs><linearGradient id="${id}" ${more}>${stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('')}</linearGradient></defs>`;

// ---- pieces: a wooden disc with a face of its own colour

/** as players write them: 帅 is red, 将 is black */
const NAMES: Record<string, string> = {
  r_c: '车',
  r_m: '马',
  r_x: '相',
  r_s: '仕',
  r_j: '帅',
  r_p: '炮',
  r_z: '兵',
  b_c: '車',
  b_m: '馬',
  b_x: '象',
  b_s: '士',
  b_j: '将',
  b_p: '炮',
  b_z: '卒',
};

/**
 * The first letter of the name decides the colour of both the ring and the sign, and the rest
 * matters only for the lookup in NAMES. The rim is the same circle set 4 lower in a darker wood,
 * which gives the disc its thickness.
 */
const disc = (name: string) => {
  const colour = name.startsWith('r') ? '#d5342b' : '#33292e';
  return (
    ellipse(4, 8, 27, 24, '#4a2410', 'opacity=".3"') +
    circle(0, 3.5, 26, '#a8672f') +
    circle(0, -0.5, 26, '#f3cf95') +
    path('M12 -23.5A26 26 0 0 1 12 22.5A34 34 0 0 0 12 -23.5z', '#e3b574') +
    circle(0, -0.5, 20.5, '#fbe7bf', `stroke="${colour}" stroke-width="2.6"`) +
    stroke('M-22 -9A23.6 23.6 0 0 1 -4 -23.6', '#fff', 3, 'opacity=".9"') +
    lettering(NAMES[name], 0, -0.8, { size: 28, fill: colour, align: 'center' })
  );
};

const pieces = Object.keys(NAMES).map((name) => piece(name, 68, 68, group(34, 34, disc(name))));

/** the black general in two halves */
const crack = (side: number) =>
  `<clipPath id="half"><path d="M${side * 40} -40H${-side}L6 -22L-6 -8L7 6L-5 20L2 40H${side * 40}z"/></clipPath><g clip-path="url(#half)">${disc('b_j')}</g>`;

/**
 * The bracket is drawn for the upper left and turned about (38, 38), the middle of the capture
 * picture, for the other three corners. It takes only the angle, so the index that map also passes
 * is ignored.
 */
const corner = (angle: number) =>
  group(
    38,
    38,
    stroke('M-31 -15A34 34 0 0 1 -15 -31', '#fff', 10) + stroke('M-31 -15A34 34 0 0 1 -15 -31', '#f4524a', 5.5),
    1,
    angle,
  );

const burst = (r: number, inner: number, fill: string, turn: number) => {
  const points = range(28).map((i) => {
    const angle = turn + (i * Math.PI) / 14;
    // Odd points are the notches. Even ones are tips, at full length when i divides by 4 and at
    // 0.88 otherwise, so seven long and seven short tips alternate. For r 86 and inner 0.66 the
    // distances are 86, about 57, about 76, about 57, and so on. The turn is in radians.
    const distance = i % 2 ? r * inner : r * (i % 4 ? 0.88 : 1);
    return `${(92 + Math.cos(angle) * distance).toFixed(1)} ${(92 + Math.sin(angle) * distance).toFixed(1)}`;
  });
  return path(`M${points.join('L')}z`, fill, `stroke="${fill}" stroke-width="5" stroke-linejoin="round"`);
};

const marks = [
  piece(
    'checkbox_sp',
    72,
    72,
    circle(36, 36, 32.5, 'none', 'stroke="#ff9430" stroke-width="6"') +
      circle(36, 36, 29, 'none', 'stroke="#fff" stroke-width="2.6"'),
  ),
  piece(
    'target',
    26,
    28,
    circle(13, 15.5, 11.5, '#1d8f49') +
      circle(13, 13, 11.5, '#fff') +
      circle(13, 13, 8, '#36c26b') +
      ellipse(11, 10, 3.4, 2.2, '#fff', 'opacity=".6"'),
  ),
  piece('capture', 76, 76, [0, 90, 180, 270].map(corner).join('')),
  piece('halfLeft', 72, 76, group(36, 36, crack(-1))),
  piece('halfRight', 72, 76, group(36, 36, crack(1))),
  piece('burst', 184, 184, burst(86, 0.66, '#ff9430', 0.1) + burst(68, 0.72, '#fff3b0', 0.3)),
  view(
    'solved',
    136,
    72,
    rect(5, 5, 126, 62, 10, '#fff7e6', 'stroke="#e2452f" stroke-width="5"') +
      lettering('破 局', 68, 36, { size: 35, fill: '#e2452f', align: 'center' }),
  ),
];

// ---- behind the table: park, pavilion, and who sits there

const LEFT = -96;
const WIDTH = 768;
const TOP = -188;

/**
 * Odd rows shift left by 16, half of the 32 between tiles, so the joints are staggered. The 26
 * tiles start 16 or 32 left of the picture and end past its right edge, leaving no gap at either
 * side. Reversing the rows paints the lowest first, so each row lies over the one below it.
 */
const roof = range(7)
  .map((row) => {
    const y = -190 + row * 31;
    const tiles = range(26).map((i) =>
      path(
        `M${LEFT - 16 + i * 32 - (row % 2) * 16} ${y}h28v8a14 12 0 0 1-28 0z`,
        (i + row) % 2 ? '#37a189' : '#2f8f78',
      ),
    );
    return rect(LEFT, y - 8, WIDTH, 10, 0, '#257361') + tiles.join('');
  })
  .reverse()
  .join('');

const pillar = (x: number) =>
  rect(x, 0, 30, 250, 0, '#c8453c') +
  rect(x + 21, 0, 9, 250, 0, '#a33430') +
  rect(x + 5, 0, 4, 250, 0, '#e0695c') +
  rect(x - 5, 214, 40, 26, 4, '#8c3a30');

const cloudAt = (x: number, y: number, scale: number) =>
  group(x, y, path('M-70 0a26 26 0 0 1 10-50a40 40 0 0 1 74-12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#fff'), scale);

/**
 * The right edge, LEFT + WIDTH, is written out as 672 in the hill paths, so those must be changed
 * along with the constants. The pillars come before the roof, which covers their upper ends.
 */
const park =
  gradient('sky', [
    [0, '#8fd6f5'],
    [0.7, '#dff3ee'],
    [1, '#fff0cf'],
  ]) +
  rect(LEFT, 0, WIDTH, 300, 0, 'url(#sky)') +
  cloudAt(120, 96, 0.55) +
  cloudAt(505, 150, 0.45) +
  cloudAt(-50, 120, 0.5) +
  path(`M${LEFT} 176Q120 132 270 160T672 150V300H${LEFT}z`, '#9ad27e') +
  path(`M${LEFT} 204Q150 170 300 190T672 182V300H${LEFT}z`, '#a9dd86') +
  ellipse(96, 226, 150, 22, '#58c0ec') +
  ellipse(70, 220, 90, 9, '#8bd9f8') +
  icon('lotus', 60, 202, 34) +
  icon('duck', 132, 190, 32) +
  group(66, 206, willow(0.72).svg) +
  group(540, 214, tree(0.9, '#5bb04a').svg) +
  group(640, 222, tree(0.7, '#7cc05a').svg) +
  group(-60, 222, tree(0.8, '#f0a03c').svg) +
  group(452, 206, tree(0.62, '#f0a03c').svg) +
  group(382, 222, bush(88, '#6fc05a', '#ffd0da').svg) +
  group(196, 224, bush(70, '#5fb552', '#fff').svg) +
  [-6, 552].map(pillar).join('') +
  roof +
  rect(LEFT, 0, WIDTH, 26, 0, '#2f8f78') +
  rect(LEFT, 22, WIDTH, 8, 0, '#257361') +
  range(24)
    .map((i) => path(`M${LEFT - 8 + i * 32} 28h28v8a14 12 0 0 1-28 0z`, i % 2 ? '#37a189' : '#2f8f78'))
    .join('');

/**
 * The bust is drawn from a copy of the look with the prop taken out, so the entry in LOOKS stays
 * as it is. Anything in more is painted over the bust and scaled with it, which is why chin uses
 * the bust's own coordinates.
 */
const master = LOOKS.npc_12;
const sitting = (mood: Stance['mood'], stance: Stance, more = '') =>
  group(130, 254, drawBust({ ...master, prop: undefined }, { mood, ...stance }) + more, 2.06);
/** a hand at the chin */
const chin =
  stroke('M26 -34L17 -52', '#a8957c', 15) +
  stroke('M14.5 -53L19.5 -50.5', '#8a7863', 4) +
  circle(12.4, -59.4, 8, '#e8ab90') +
  circle(11.6, -60.2, 7.4, '#ffd7c2') +
  stroke('M7.5 -63.5q2.6 1.6 2 4.6M11 -66q2.6 1.6 2 4.6', '#eeb79d', 1.6);

/**
 * Shared by plain and blink, so that only the face differs between them and a blink doesn't move
 * the body or the hand at the chin.
 */
const thinking: Stance = { armL: 26, armR: -30, tilt: -4 };
const people = [
  view('plain', 260, 260, sitting('plain', thinking, chin)),
  view('blink', 260, 260, sitting('blink', thinking, chin)),
  view('happy', 260, 260, sitting('happy', { armL: 26, armR: -24, tilt: 4 })),
  view('shock', 260, 260, sitting('shock', { armL: 156, armR: -156, tilt: -5, front: true })),
];

const PUFFS: [number, number, number][] = [
  [62, 58, 40],
  [102, 42, 40],
  [148, 46, 38],
  [176, 70, 32],
  [148, 92, 36],
  [102, 96, 38],
  [60, 84, 32],
];
/**
 * All the shadows come before all the white puffs. Painted in pairs, the shadow of a later puff
 * would darken the white of an earlier one.
 */
const thought = view(
  'thought',
  214,
  146,
  PUFFS.map(([x, y, r]) => circle(x, y + 4, r, '#2b4a5a', 'opacity=".14"')).join('') +
    PUFFS.map(([x, y, r]) => circle(x, y, r, '#fff')).join('') +
    rect(50, 34, 124, 70, 20, '#fff') +
    circle(18, 118, 9, '#fff') +
    circle(6, 132, 5.5, '#fff'),
);

// ---- table and board

const next = chance(3);
const grain = (x: number, width: number, y: number, colour: string, thickness: number, more: string) =>
  stroke(`M${x} ${y}q${width / 4} ${8 + next() * 9} ${width / 2} 0t${width / 2} 3`, colour, thickness, more);

let lines = '';
for (const row of range(10)) lines += `M${X(0)} ${Y(row)}H${X(8)}`;
for (const column of range(9)) {
  const isEdge = column % 8 === 0;
  // Only the two outer columns, 0 and 8, cross the river. The seven between them stop at row 4 and
  // start again at row 5.
  lines += isEdge ? `M${X(column)} ${Y(0)}V${Y(9)}` : `M${X(column)} ${Y(0)}V${Y(4)}M${X(column)} ${Y(5)}V${Y(9)}`;
}
// Each palace is a cross over two columns and two rows, between columns 3 and 5: rows 0 to 2 at
// the top and 7 to 9 at the bottom.
for (const row of [0, 7]) lines += `M${X(3)} ${Y(row)}L${X(5)} ${Y(row + 2)}M${X(5)} ${Y(row)}L${X(3)} ${Y(row + 2)}`;

/** small angles where cannons and soldiers stand at first */
const STARTS = [2, 3, 6, 7].flatMap((row) => (row % 5 === 2 ? [1, 7] : [0, 2, 4, 6, 8]).map((column) => [column, row]));
for (const [column, row] of STARTS) {
  for (const [dx, dy] of [
    [-1, -1],
    [1, -1],
    [-1, 1],
    [1, 1],
  ]) {
    // On the outer columns the two angles that would point off the board are left out.
    if ((column === 0 && dx < 0) || (column === 8 && dx > 0)) continue;
    // Each angle comes in towards the crossing, stops 5 short of it and turns outwards. At column
    // 1, row 2, which is (108, 434), the lower right one goes from (113, 447) up to (113, 439) and
    // then right to (121, 439).
    lines += `M${X(column) + dx * 5} ${Y(row) + dy * 13}v${-dy * 8}h${dx * 8}`;
  }
}

const waves = [
  [70, 16],
  [160, 40],
  [238, 14],
  [300, 44],
  [372, 18],
  [438, 42],
  [40, 46],
].map(([x, y]) => stroke(`M${X(0) + x} ${Y(4) + y}q7 -6 14 0t14 0`, '#b6e8fb', 3, 'opacity=".8"'));

const LINES = '#8a4a22';
/**
 * With as const, align keeps the literal type 'center' instead of widening to string.
 */
const banks = { size: 28, fill: '#fff', align: 'center', outline: '#2274a3', outlineWidth: 5 } as const;
/**
 * Uses the gradients board and river without defining them; table puts both definitions in front
 * of this string. The grid lines come after the water, so the outer columns stay visible across
 * it.
 */
const board =
  rect(14, 288, 560, 620, 24, '#3a1a0a', 'opacity=".32"') +
  rect(8, 282, 560, 620, 22, '#8a4f26') +
  rect(8, 274, 560, 620, 22, '#c67f3f') +
  rect(11, 277, 554, 16, 12, '#fff', 'opacity=".2"') +
  rect(16, 282, 544, 604, 16, 'url(#board)') +
  range(12)
    .map((i) => grain(20, 536, 288 + i * 50, '#d9a055', 2.4, 'opacity=".42"'))
    .join('') +
  rect(X(0), Y(4), 480, 60, 0, 'url(#river)') +
  rect(X(0), Y(4), 480, 7, 0, '#2b86b5', 'opacity=".45"') +
  waves.join('') +
  stroke(lines, LINES, 2.5) +
  rect(X(0) - 7, Y(0) - 7, 494, 554, 4, 'none', `stroke="${LINES}" stroke-width="4"`) +
  lettering('楚 河', X(1.5), Y(4.5), banks) +
  lettering('汉 界', X(6.5), Y(4.5), banks);

const table =
  gradient('top', [
    [0, '#c98648'],
    [1, '#a9653a'],
  ]) +
  gradient(
    'board',
    [
      [0, '#f6cf8d'],
      [0.5, '#efbf78'],
      [1, '#e3ab61'],
    ],
    'x2="1" y2="1"',
  ) +
  gradient(
    'river',
    [
      [0, '#5cc0ea'],
      [1, '#3fa6d8'],
    ],
    'x2="1" y2="0"',
  ) +
  rect(LEFT, 252, WIDTH, 970, 0, 'url(#top)') +
  rect(LEFT, 246, WIDTH, 12, 0, '#e0a563') +
  rect(LEFT, 258, WIDTH, 5, 0, '#7a4524', 'opacity=".35"') +
  range(8)
    .map((i) => grain(LEFT, WIDTH, 300 + i * 118, '#97592f', 3, 'opacity=".35"'))
    .join('') +
  board +
  ellipse(476, 262, 26, 5, '#3a1a0a', 'opacity=".25"') +
  icon('teacup-without-handle', 450, 222, 46) +
  ellipse(118, 264, 34, 5, '#3a1a0a', 'opacity=".25"') +
  icon('folding-hand-fan', 88, 216, 52, undefined, 8);

/**
 * Shifting by -LEFT and -TOP brings the screen point (-96, -188) to the park picture's corner. The
 * table picture begins at y 212 instead, above the table's edge at 246, because the fan starts at
 * 216 and the cup at 222 and both would otherwise be cut. Whoever places the two pictures has to
 * use the same offsets.
 */
export default [
  ...pieces,
  ...marks,
  ...people,
  thought,
  scenery('park', WIDTH, 488, group(-LEFT, -TOP, park)),
  scenery('table', WIDTH, 1000, group(-LEFT, -212, table)),
];
