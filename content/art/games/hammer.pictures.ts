/*
 * Draws a dusk backdrop, turning rays, a wooden box in its closed, cracked and opened states, and
 * the mallet, burst, buttons, bar and figures that go with them. The box parts share one
 * coordinate system and the helpers irons and boards, which take a height so that the closed box
 * and the lower opened one come from the same code. Cracks and lid are separate pictures, to be
 * laid over the box by their offsets in the export. Stars, houses and coins draw from one source
 * of numbers, so the order in which these constants are evaluated decides how they look.
 */
import { containerStack } from '../city/houses';
import { chance, circle, ellipse, group, icon, path, range, rect, stroke } from '../draw';
import { stops } from '../gradients';
import { drawItem } from '../items/drawItem';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { drawPerson } from '../people/drawPerson';
import { LOOKS } from '../people/looks';
import { SCREEN_SCALE } from '../screen';

/** A battered box behind the warehouse at dusk, a mallet, and what comes out. */

const view = picturesIn('2d/ui/hammer', 'hammer');
const scenery = picturesIn('2d/ui/hammer', 'hammerDusk', SCREEN_SCALE);

/**
 * The backdrop spans x -96 to 672, leaving 96 beyond the 576 wide screen on both sides.
 */
const LEFT = -96;
const WIDTH = 768;

const linear = (id: string, list: [number, string, number?][], more = 'x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${more}>${stops(list)}</linearGradient>`;
const radial = (id: string, list: [number, string, number?][], more = '') =>
  `<radialGradient id="${id}" ${more}>${stops(list)}</radialGradient>`;

// ---- where it stands; drawn in the coordinates of a screen of 576 × 1024

const next = chance(4);
/**
 * Runs only when dusk is put together, which is after the stars have taken their numbers from next
 * and before the coins take theirs. Changing the number of stars therefore reshapes the houses and
 * the heap of coins too.
 */
function houses(): string {
  let svg = '';
  for (let x = LEFT; x < LEFT + WIDTH; x += 40 + next() * 18) {
    const height = 60 + next() * 84;
    const width = 40 + next() * 18;
    svg += rect(x, 530 - height, width, height, 4, '#6a4b86');
    // With a height of 100 the limit is 3.5, so rows 0 to 3 are tried and the lowest window ends
    // at 516, clear of the wall's lower edge at 530.
    for (let row = 0; row < height / 22 - 1; row++)
      for (const column of [0, 1])
        if (next() < 0.5) svg += rect(x + 9 + column * 15, 540 - height + row * 22, 7, 10, 1.5, '#ffd98a');
  }
  return svg;
}

const stars = range(22).map(() =>
  circle(LEFT + next() * WIDTH, -160 + next() * 440, 1.6 + next() * 1.1, '#fff', 'opacity=".85"'),
);
const pebbles = [
  [40, 640, 60],
  [470, 660, 74],
  [120, 830, 50],
  [500, 820, 44],
  [60, 760, 40],
  [400, 860, 70],
  [-60, 700, 60],
  [610, 760, 50],
].map(([x, y, width]) => stroke(`M${x} ${y}h${width}`, '#8f6b54', 5, 'opacity=".6"'));

/**
 * The order of painting matters: the ground comes after the container stacks and covers whatever
 * of them lies below its upper edge, and the dark rim comes last so that it dims everything
 * towards the corners while the middle stays clear.
 */
const dusk =
  `<defs>${linear('sky', [
    [0, '#2c3270'],
    [0.5, '#7a5aa8'],
    [0.78, '#f08a76'],
    [1, '#ffc98a'],
  ])}${linear('ground', [
    [0, '#b08a68'],
    [1, '#6d4f42'],
  ])}${radial(
    'edge',
    [
      [0.55, '#1c1030', 0],
      [1, '#1c1030', 0.62],
    ],
    'cx=".5" cy=".52" r=".72"',
  )}</defs>` +
  rect(LEFT, -188, WIDTH, 790, 0, 'url(#sky)') +
  stars.join('') +
  houses() +
  group(52, 604, containerStack('#2f8fd0', '#ff9430').svg, 1.12) +
  group(520, 604, containerStack('#8a62c9', '#36a88c').svg, 1.08) +
  rect(LEFT, 590, WIDTH, 630, 0, 'url(#ground)') +
  rect(LEFT, 588, WIDTH, 6, 0, '#d9ac84') +
  pebbles.join('') +
  rect(LEFT, -188, WIDTH, 1400, 0, 'url(#edge)');

/** light in all directions, to be turned */
const rays =
  `<defs>${radial('light', [
    [0, '#fff6cf', 1],
    [0.28, '#ffe08a', 0.7],
    [0.6, '#ffb04a', 0.2],
    [1, '#ffb04a', 0],
  ])}${linear(
    'ray',
    [
      [0, '#ffe9a0', 0.8],
      [1, '#ffe9a0', 0],
    ],
    'x1="0" y1="1" x2="0" y2="0"',
  )}</defs>` +
  circle(0, 0, 330, 'url(#light)', 'opacity=".8"') +
  range(14)
    .map((i) => group(0, 0, path('M-7 -30L-46 -436H46L7 -30z', 'url(#ray)', 'opacity=".55"'), 1, (i * 360) / 14))
    .join('');

// ---- the box: body, cracks and lid apart; origin in the middle of its lower edge

const BOX = 300;
const HEIGHT = 196;
/**
 * Left side of the box, so -EDGE is the right side and the box runs from -150 to 150. Heights are
 * negative because y grows downwards from the origin on the lower edge.
 */
const EDGE = -BOX / 2;
/**
 * Every picture that fills with url(#seam) must carry this definition itself, which is why the
 * cracks and the open box each put it into their own defs.
 */
const SEAM = linear('seam', [
  [0, '#fffbe0'],
  [1, '#ffc62e'],
]);

/**
 * The two bands start at -154 and 116 and are 38 wide, so they lie symmetrically and overhang the
 * box by 4. The rivets follow the height: at 196 they sit at -176, -98 and -22.
 */
const irons = (height: number) =>
  [EDGE - 4, -EDGE - 34]
    .map(
      (x) =>
        rect(x, -height - 2, 38, height + 4, 7, '#5d667d') +
        rect(x, -height - 2, 12, height + 4, 6, '#7f8aa3') +
        [-height + 20, -height / 2, -22]
          .map((y) => circle(x + 19, y, 6, '#3f475a') + circle(x + 17.5, y - 1.5, 2.6, '#aab4c8'))
          .join(''),
    )
    .join('');

/**
 * Four boards have to fill the height, so pitch must be a quarter of height minus 8: 47 for 196
 * and 42 for 176. The lowest board then ends 4 above the lower edge in both cases; another pair
 * would leave a gap or push boards out of the box.
 */
const boards = (height: number, pitch: number) =>
  rect(EDGE, -height, BOX, height, 10, '#9a5f35') +
  ['#c98a4f', '#bd7d45', '#d09257', '#b97a43']
    .map(
      (colour, i) =>
        rect(EDGE + 6, -height + 8 + i * pitch, BOX - 12, pitch - 4, 4, colour) +
        stroke(`M${EDGE + 20} ${-height + 22 + i * pitch}h${60 + i * 22}m26 12h70`, '#a76a39', 3, 'opacity=".65"'),
    )
    .join('') +
  path(
    `M${-EDGE - 34} ${-height}h24a10 10 0 0 1 10 10v${height - 20}a10 10 0 0 1 -10 10h-24z`,
    '#5b2f1a',
    'opacity=".28"',
  );

const label = group(
  -66,
  -66,
  rect(-40, -26, 80, 52, 5, '#f3deb2') + lettering('???', 0, 0, { size: 30, fill: '#a9653f', align: 'center' }),
  1,
  -7,
);

const box = ellipse(14, 4, 182, 24, '#2b140a', 'opacity=".34"') + boards(HEIGHT, 47) + irons(HEIGHT) + label;

/**
 * A thin wedge of light between board i - 1 and board i, meant for i from 1 to 3. For i = 1 it
 * spreads around y -144, where the first board ends at -145 and the second begins at -141. HEIGHT
 * and the pitch of 47 are built in, so it fits the closed box but not the lower, opened one.
 */
const gap = (i: number) =>
  path(
    `M${EDGE + 38 + i * 8} ${-HEIGHT + 4 + i * 47}L${EDGE + 150} ${-HEIGHT + 1 + i * 47}L${-EDGE - 40 + i * 6} ${-HEIGHT + 5 + i * 47}L${EDGE + 150} ${-HEIGHT + 9 + i * 47}z`,
    'url(#seam)',
  );
/** each stage adds to the one before */
const CRACKS = [
  path('M58 -186L78 -158L66 -142L92 -120L60 -140L70 -158z', 'url(#seam)') + gap(1),
  path('M-30 -150L2 -126L-14 -104L22 -82L6 -60L34 -42L14 -56L30 -80L-2 -100L14 -124z', 'url(#seam)') + gap(2),
  gap(3) +
    path('M-96 -176L-78 -150L-90 -132L-62 -112L-94 -130L-84 -148z', 'url(#seam)') +
    path(
      `M${EDGE + 6} ${-HEIGHT + 2}H${-EDGE - 6}L${-EDGE - 2} ${-HEIGHT - 12}L${EDGE + 2} ${-HEIGHT - 10}z`,
      'url(#seam)',
    ),
];

/**
 * It is 14 wider than the box on each side, and the two metal clips, at -130 and 100 with a width
 * of 30, mirror each other.
 */
const lid =
  rect(EDGE - 14, -40, BOX + 28, 44, 10, '#8a5230') +
  rect(EDGE - 14, -44, BOX + 28, 40, 10, '#d99a5c') +
  rect(EDGE - 8, -40, BOX + 16, 11, 6, '#fff', 'opacity=".22"') +
  stroke(`M${EDGE + 14} -18h90m40 4h84`, '#b97a43', 3) +
  [EDGE + 20, -EDGE - 50].map((x) => rect(x, -46, 30, 46, 5, '#5d667d') + circle(x + 15, -23, 5, '#aab4c8')).join('');

// ---- the open box and its treasure

const coins = range(4)
  .flatMap((row) =>
    range(11 - row * 2).map((i) => {
      // Centres each row: the lowest has 11 coins from -120 to 120, the fourth has 5 from -48 to
      // 48, each moved by up to 4 to either side when next stays between 0 and 1.
      const x = (i - (10 - row * 2) / 2) * 24 + (next() - 0.5) * 8;
      // Rows rise by 12 and are painted from the bottom up, so upper coins overlap lower ones. The
      // lowest row sits near the rim at -176, where the front boards cover part of it.
      const y = -174 - row * 12 + next() * 4;
      const coin =
        ellipse(0, 5, 20, 10, '#b56a04') +
        ellipse(0, 0, 20, 10, '#ffb91f') +
        ellipse(0, -0.5, 15, 7, '#ffd95a') +
        rect(-3, -4.5, 6, 8, 2, '#e88f0c');
      return group(x, y, coin, 1, (next() - 0.5) * 30);
    }),
  )
  .join('');

/**
 * What is passed as inside is painted after the glowing opening and before the front boards, so
 * the treasure seems to stand in the box. An empty string gives the same box without treasure, and
 * since nothing else differs the two pictures can replace each other in place.
 */
const openBox = (inside: string) =>
  `<defs>${SEAM}</defs>` +
  ellipse(14, 4, 186, 24, '#2b140a', 'opacity=".34"') +
  path(`M${EDGE + 8} -168L${EDGE + 34} -220H${-EDGE - 34}L${-EDGE - 8} -168z`, '#7a4524') +
  path(`M${EDGE + 22} -170L${EDGE + 44} -210H${-EDGE - 44}L${-EDGE - 22} -170z`, 'url(#seam)') +
  inside +
  boards(176, 42) +
  path('M-52 -128L-18 -142L10 -126L44 -136L62 -104L48 -84L58 -60L22 -48L-8 -58L-38 -46L-58 -74L-44 -98z', '#6b3a1c') +
  path(
    'M-44 -122L-16 -134L10 -118L40 -128L54 -102L40 -84L50 -64L20 -55L-8 -65L-36 -54L-50 -76L-36 -98z',
    'url(#seam)',
  ) +
  irons(176);

// ---- mallet, blow, button

const mallet =
  path('M44 -12H262a13 13 0 0 1 0 30H44z', '#8a5230') +
  path('M44 -12H262a13 13 0 0 1 12 12H44z', '#c98f57') +
  rect(206, -16, 66, 38, 14, '#f4524a') +
  rect(212, -12, 54, 10, 5, '#fff', 'opacity=".3"') +
  rect(-50, -76, 100, 150, 20, '#465069') +
  rect(-50, -76, 84, 150, 20, '#66738f') +
  rect(-50, -76, 100, 32, 16, '#8e9bb8') +
  rect(-54, 46, 108, 32, 14, '#8e9bb8') +
  rect(-54, 46, 90, 14, 7, '#c3cde0') +
  rect(-40, -34, 12, 70, 6, '#fff', 'opacity=".3"');

/**
 * Twenty-four corners, 15 degrees apart, alternate between r and 0.52 r and make a star of twelve
 * points. With r = 92 and turn = -84, corner 1 lies at -69 degrees and distance 47.84, which gives
 * 17.1 -44.7. The outline in the same colour rounds the tips and adds 0.07 r, so the picture needs
 * a little more room than r.
 */
const spikes = (r: number, turn: number, fill: string) => {
  const points = range(24).map((i) => {
    const angle = ((turn + i * 15) * Math.PI) / 180;
    const distance = i % 2 ? r * 0.52 : r;
    return `${(Math.cos(angle) * distance).toFixed(1)} ${(Math.sin(angle) * distance).toFixed(1)}`;
  });
  return path(`M${points.join('L')}z`, fill, `stroke="${fill}" stroke-width="${r * 0.14}" stroke-linejoin="round"`);
};

const splinter = path('M-22 -6L16 -8L22 1L13 7L-16 6z', '#d99a5c') + path('M-16 6L13 7L22 1L-20 1z', '#a9653f');

/**
 * The dark disc stays put while the face moves down by lip. At 0 a rim of 6 shows below the face,
 * at 4 only 2, so it looks pressed; both pictures have the same size and can be swapped without a
 * jump.
 */
const button = (lip: number) =>
  circle(76, 82, 71, '#cf6512') +
  circle(76, 76 + lip, 71, '#ff9430') +
  circle(76, 76 + lip, 57, '#ffa64f') +
  ellipse(76, 44 + lip, 44, 20, '#fff', 'opacity=".26"') +
  lettering('砸!', 76, 76 + lip, { size: 60, fill: '#fff', align: 'center', outline: '#cf6512', outlineWidth: 11 });

/**
 * The striped stretch begins at 85 percent of the width, 384.2 for a bar of 452. It is 90 wide and
 * would run past the right end, so the clip cuts it to the rounded inside of the bar.
 */
const hole = (width: number, height: number) => {
  const stripes = range(6).map((i) =>
    path(`M${width * 0.85 + i * 20} ${height}l20 -${height}h9l-20 ${height}z`, '#c98a1c'),
  );
  return (
    `<clipPath id="bar">${rect(5, 5, width - 10, height - 10, 16, '#fff')}</clipPath>` +
    rect(0, 0, width, height, 21, '#7a4f33') +
    rect(5, 5, width - 10, height - 10, 16, '#432416') +
    `<g clip-path="url(#bar)">${rect(width * 0.85, 0, 90, height, 0, '#8a5a14')}${stripes.join('')}</g>`
  );
};

/**
 * A copy with prop overridden, so the shared entry in LOOKS keeps its own.
 */
const oldMan = { ...LOOKS.npc_13, prop: undefined };
const bowl =
  drawPerson(oldMan, { mood: 'happy', armL: -32, armR: 32, tilt: 4, front: true }) +
  group(0, -38, group(-26, -30, drawItem('broken-bowl'), 0.82));

/**
 * Each picture puts the box's origin at a different spot, and whoever stacks them has to make up
 * for it. A crack has it at 160, 214 and the box at 200, 208, so a crack belongs 40 to the right
 * and 6 above the box's corner. An opened box belongs 22 higher than the closed one. The rays
 * reach about 438 from their centre at 440, 440, so they stay inside their square at any angle.
 */
export default [
  scenery('dusk', WIDTH, 1400, group(-LEFT, 188, dusk)),
  scenery('rays', 880, 880, group(440, 440, rays)),
  view('box', 400, 240, group(200, 208, box)),
  ...CRACKS.map((crack, i) => view(`crack${i + 1}`, 320, 220, `<defs>${SEAM}</defs>${group(160, 214, crack)}`)),
  view('lid', 340, 60, group(170, 50, lid)),
  view('openCoins', 400, 260, group(200, 230, openBox(coins))),
  view('open', 400, 260, group(200, 230, openBox(''))),
  view('mallet', 340, 164, group(58, 80, mallet)),
  view('burst', 220, 220, group(110, 110, spikes(92, -84, '#ff9430') + spikes(68, -70, '#fff3b0'))),
  view('splinter', 48, 20, group(24, 10, splinter)),
  view('button', 152, 156, button(0)),
  view('buttonDown', 152, 156, button(4)),
  view('bar', 452, 42, hole(452, 42)),
  view(
    'shock',
    150,
    180,
    group(75, 168, drawPerson(oldMan, { mood: 'shock', armL: 142, armR: -150, tilt: 6, front: true }), 1.42),
  ),
  view('happy', 150, 180, group(75, 168, bowl, 1.42)),
  view('cat', 96, 92, icon('cat', 0, 0, 92)),
  view(
    'gift',
    62,
    66,
    circle(31, 35, 31, '#a85f2a') +
      circle(31, 31, 31, '#ffc62e') +
      circle(31, 31, 25, '#fff7e6') +
      icon('wrapped-gift', 12, 10, 38),
  ),
];
