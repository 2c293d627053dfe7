/*
 * Produces the pictures of a luggage check: hall, belt, parcels, scanner, screens with their
 * contents, signal lamps, trolleys, a dial and a printed slip. Functions such as parcel, monitor,
 * lamp and trolley return SVG text for one variant, and the export wraps the results with names
 * and sizes. PARCELS feeds both the full pictures and the small loads on the trolleys. Ids of
 * gradients and clips are repeated between variants with different content, so these strings must
 * stay in separate SVG documents.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { down, radial } from '../gradients';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { SCREEN_SCALE } from '../screen';

/** The parcel check in the subway: hall, belt, scanner and what runs through it. */

const view = picturesIn('2d/ui/parcels', 'parcels');
const scenery = picturesIn('2d/ui/parcels', 'parcelsHall', SCREEN_SCALE);

/**
 * LEFT and TOP are the corner of the painted hall in screen coordinates. Negating them in the
 * export moves that corner to 0, 0, and the width of 768 leaves 96 on either side of the 576 wide
 * screen.
 */
const LEFT = -96;
const TOP = -188;
const WIDTH = 768;

const defs = (...parts: string[]) => `<defs>${parts.join('')}</defs>`;

// ---- the hall; drawn in the coordinates of a screen of 576 × 1024

const wallTiles = range(14).flatMap((column) =>
  range(10).map((row) =>
    rect(LEFT - 36 + column * 60, -238 + row * 60, 57, 57, 4, (column + row) % 5 ? '#dff1fa' : '#eaf7fd'),
  ),
);

/**
 * Painted back to front. The floor starts at y 0, but the wall, which ends at 362, covers its
 * upper part, and the blue and grey bands then hide the lowest row of tiles. The last strip is a
 * faint shadow from 356 to 368 that falls across the joint of wall and floor.
 */
const hall =
  `<defs><pattern id="floor" width="96" height="96" patternUnits="userSpaceOnUse">${
    rect(0, 0, 96, 96, 0, '#cdd7e0') +
    rect(1.5, 1.5, 93, 93, 4, '#e2e9ef') +
    path('M1.5 60L60 1.5H80L1.5 80z', '#ecf2f6')
  }</pattern></defs>` +
  rect(LEFT, 0, WIDTH, 1220, 0, 'url(#floor)') +
  rect(LEFT, TOP, WIDTH, 550, 0, '#d5ecf7') +
  wallTiles.join('') +
  rect(LEFT, 300, WIDTH, 34, 0, '#2f74c8') +
  rect(LEFT, 300, WIDTH, 7, 0, '#5a9be6') +
  rect(LEFT, 334, WIDTH, 26, 0, '#a9bdcf') +
  rect(LEFT, 356, WIDTH, 12, 0, '#4a3a52', 'opacity=".12"');

// ---- the belt: rails, and a tile that repeats

const BELT = 256;
const RAIL = 900;
/**
 * The frame is 296 wide, from 2 to 298, so a belt of 256 centred on it leaves a rail of 20 on both
 * sides, where the screws sit at 11 and 287.
 */
const rails =
  rect(0, 10, BELT + 60, RAIL, 0, '#2a3446', 'opacity=".2"') +
  rect(2, 0, BELT + 40, RAIL, 0, '#8fa0b5') +
  rect(2, 0, 8, RAIL, 0, '#c3cfdb') +
  rect(BELT + 32, 0, 10, RAIL, 0, '#6d7d93') +
  range(12)
    .flatMap((i) =>
      [11, BELT + 31].map((x) => circle(x, 110 + i * 74, 4.5, '#5d6d83') + circle(x - 1, 109 + i * 74, 2, '#dbe4ec')),
    )
    .join('');

/**
 * Stripes repeat every 24, and rounding up makes sure that the end is covered: a width of 256
 * needs 11 of them, which reach 264, and the clip trims the surplus.
 */
const stripes = (width: number) =>
  `<clipPath id="stripe">${rect(0, 0, width, 12, 0, '#fff')}</clipPath><g clip-path="url(#stripe)">${
    rect(0, 0, width, 12, 0, '#2b2f3a') +
    range(Math.ceil(width / 24))
      .map((i) => path(`M${i * 24} 12l12 -12h12l-12 12z`, '#ffc62e'))
      .join('')
  }</g>`;

// ---- parcels, from above and in front; origin in the middle

const parcel = (width: number, height: number, depth: number, colour: string, inner: string) => {
  // Both are negative because the origin is the centre, so -x and -y are the right and lower
  // edges. A width of 138 gives -69 and 69.
  const x = -width / 2;
  const y = -height / 2;
  // The darkest shade goes down first over the whole area and stays visible as a strip of 15 at
  // the right of the front. The lighter upper face takes the first depth units, the front the
  // rest, and inner goes on top of both, so it has to be drawn to match the fold between them.
  return (
    rect(x + 8, y + 14, width, height, 12, '#2a3446', 'opacity=".28"') +
    rect(x, y, width, height, 9, shade(colour, 0.86)) +
    path(`M${x + 9} ${y}H${-x - 9}a9 9 0 0 1 9 9V${y + depth}H${x}V${y + 9}a9 9 0 0 1 9 -9z`, shade(colour, 1.25)) +
    path(`M${x} ${y + depth}H${-x - 15}V${-y}H${x + 9}a9 9 0 0 1 -9 -9z`, colour) +
    inner
  );
};

/**
 * Tape changes its shade at the fold, y = depth - height / 2: in the first parcel 42 - 58 = -16,
 * exactly where its second strip begins. Changing a height or depth means moving the tape as well.
 * The order counts too, since the trolleys pick their loads by index.
 */
const PARCELS = [
  parcel(
    138,
    116,
    42,
    '#d99f5c',
    rect(-14, -58, 28, 42, 0, '#f6d9a4') +
      rect(-14, -16, 28, 24, 0, '#eec88a') +
      rect(-58, 4, 54, 38, 4, '#fff7e6') +
      rect(-52, 11, 34, 4, 2, '#a8876a') +
      rect(-52, 19, 42, 4, 2, '#c9ab8c') +
      rect(-52, 27, 24, 9, 1, '#5b3320') +
      icon('wine-glass', 16, 8, 32),
  ),
  parcel(
    124,
    124,
    40,
    '#4b8fd6',
    rect(-62, -4, 109, 10, 0, '#fff') + rect(-62, 10, 109, 6, 0, '#f4524a') + icon('airplane', -34, 18, 40),
  ),
  parcel(
    146,
    96,
    36,
    '#63b96b',
    rect(-9, -48, 18, 36, 0, '#fff3c4') + rect(-9, -12, 18, 60, 0, '#ffe08a') + icon('potted-plant', 18, -6, 38),
  ),
  parcel(
    118,
    110,
    38,
    '#e88ab0',
    rect(-10, -55, 20, 38, 0, '#fff') + rect(-10, -17, 20, 72, 0, '#ffe3ee') + icon('red-heart', -46, 2, 30),
  ),
];

// ---- the scanner

const machine =
  defs(down('blue', [0, '#3d86dc'], [1, '#2763ad'])) +
  rect(8, 20, 396, 174, 22, '#2a3446', 'opacity=".25"') +
  rect(0, 0, 400, 180, 22, '#1d4f8f') +
  rect(0, 0, 400, 170, 22, 'url(#blue)') +
  rect(6, 5, 388, 22, 14, '#fff', 'opacity=".22"') +
  rect(364, 16, 28, 146, 10, '#1f56a0') +
  rect(60, 106, 280, 74, 12, '#132238') +
  range(11)
    .map((i) =>
      path(
        `M${67 + i * 24.6} 112h22v${56 + (i % 3) * 5}a5 5 0 0 1 -5 5h-12a5 5 0 0 1 -5 -5z`,
        i % 2 ? '#33435c' : '#3f516d',
      ),
    )
    .join('') +
  rect(60, 102, 280, 10, 5, '#ffc62e') +
  ['安', '检']
    .map((letter, i) =>
      lettering(letter, 30, 82 + i * 36, {
        size: 27,
        fill: '#fff',
        align: 'center',
        outline: '#1d4f8f',
        outlineWidth: 5,
      }),
    )
    .join('');

/** the same machine from nearer, where the pay slip comes out */
const head =
  defs(down('blue', [0, '#3d86dc'], [1, '#2763ad'])) +
  rect(12, 18, 520, 152, 26, '#2a3446', 'opacity=".25"') +
  rect(0, 0, 528, 150, 26, '#1d4f8f') +
  rect(0, 0, 528, 138, 26, 'url(#blue)') +
  rect(8, 6, 512, 24, 14, '#fff', 'opacity=".22"') +
  rect(68, 78, 392, 72, 14, '#132238') +
  range(14)
    .map((i) =>
      path(
        `M${76 + i * 27} 86h24v${(i % 13 ? 26 : 50) + (i % 3) * 5}a5 5 0 0 1 -5 5h-14a5 5 0 0 1 -5 -5z`,
        i % 2 ? '#33435c' : '#3f516d',
      ),
    )
    .join('');

/**
 * The case is drawn from 0, 0, while the shadow adds 6 to the right and the foot reaches 20 below
 * height, so the picture has to be larger than the two arguments.
 */
const monitor = (width: number, height: number, lines: string) => {
  // Twelve lines each way reach 262 down and 280 across, more than the sizes in use need. The clip
  // around the inner glass cuts off the rest; a much larger monitor would need more lines.
  const grid = range(12).map((i) =>
    stroke(`M0 ${20 + i * 22}h${width}M${16 + i * 24} 0v${height}`, lines, 1.4, 'opacity=".35"'),
  );
  return (
    defs(down('screen', [0, '#12304a'], [1, '#0b1e33'])) +
    rect(width / 2 - 30, height - 14, 60, 34, 4, '#33435c') +
    rect(6, 12, width, height, 22, '#2a3446', 'opacity=".25"') +
    rect(0, 6, width, height, 22, '#22304a') +
    rect(0, 0, width, height, 22, '#465b7d') +
    rect(4, 3, width - 8, 16, 10, '#fff', 'opacity=".18"') +
    rect(12, 12, width - 24, height - 24, 14, 'url(#screen)') +
    `<clipPath id="inside">${rect(12, 12, width - 24, height - 24, 14, '#fff')}</clipPath><g clip-path="url(#inside)">${grid.join('')}</g>`
  );
};

/**
 * Eyes, cheeks and mouth are symmetrical about x = 110, so both this face and the unhappy one fit
 * only a monitor 220 wide.
 */
const smile =
  stroke('M60 74q14 -22 28 0M132 74q14 -22 28 0', '#8dffc0', 10) +
  path('M66 102h88a44 44 0 0 1 -88 0z', '#8dffc0') +
  path('M88 134q22 -18 44 0a44 44 0 0 1 -44 0z', '#f4818a') +
  ellipse(52, 100, 12, 7, '#ff9db0', 'opacity=".8"') +
  ellipse(168, 100, 12, 7, '#ff9db0', 'opacity=".8"');
const frown =
  stroke('M60 66l28 10M160 66l-28 10', '#ffb37a', 10) +
  circle(78, 92, 8, '#ffb37a') +
  circle(142, 92, 8, '#ffb37a') +
  stroke('M80 140q30 -26 60 0', '#ffb37a', 10);

/**
 * Replaces fills written as hex colours of three to six digits, in either case, so fill="#FFF"
 * takes the new colour. Strokes, named colours, none and references to gradients do not match and
 * keep their look.
 */
const oneColour = (svg: string, colour: string) => svg.replace(/fill="#[0-9a-f]{3,6}"/gi, `fill="${colour}"`);
/**
 * A flat silhouette in one colour lies underneath and the real icon, fainter, on top. The thing
 * therefore looks tinted by the scanner but can still be recognised.
 */
const dim = (name: string, x: number, y: number, size: number, colour: string) =>
  group(0, 0, oneColour(icon(name, x, y, size), colour), 1, 0, 'opacity=".75"') +
  group(0, 0, icon(name, x, y, size), 1, 0, 'opacity=".45"');

/** what the light sees: things in a case of 184 × 142 */
const scan = (colour: string, inner: string, verdict: string, lip: string) =>
  rect(0, 0, 184, 142, 12, '#39c6e6', 'opacity=".2"') +
  rect(2, 2, 180, 138, 12, 'none', 'stroke="#6fe3f7" stroke-width="4" opacity=".8"') +
  inner +
  rect(26, 146, 132, 34, 17, lip) +
  rect(26, 142, 132, 34, 17, colour) +
  lettering(verdict, 92, 159, { size: 21, fill: '#fff', align: 'center' });

const SAFE: [string, string][] = [
  ['teddy-bear', 't-shirt'],
  ['books', 'red-apple'],
  ['running-shoe', 'umbrella'],
];
/**
 * The order within a pair matters: the first is shown dimmed and the second is the one that gets
 * highlighted.
 */
const DANGEROUS: [string, string][] = [
  ['teddy-bear', 'firecracker'],
  ['t-shirt', 'kitchen-knife'],
  ['books', 'bomb'],
];

/**
 * Numbers in the names follow the positions in the two lists, so reordering a list changes which
 * picture safe1 or danger1 is. The highlighted icon starts at 92, 38 and is 68 large, which puts
 * its centre at 126, 72, the centre of both circles; move the three together.
 */
const scans = [
  ...SAFE.map(([one, other], i) =>
    view(
      `safe${i + 1}`,
      184,
      182,
      scan('#36c26b', dim(one, 12, 34, 84, '#46c9a0') + dim(other, 100, 20, 66, '#f2a14a'), '安全', '#1d8f49'),
    ),
  ),
  ...DANGEROUS.map(([harmless, danger], i) =>
    view(
      `danger${i + 1}`,
      184,
      182,
      scan(
        '#f4524a',
        dim(harmless, 8, 34, 84, '#46c9a0') +
          circle(126, 72, 47, '#f4524a', 'opacity=".35"') +
          icon(danger, 92, 38, 68, { '#f8312f': '#ff5a4c', '#212121': '#ff8a7c', '#636363': '#ffb0a4' }) +
          circle(126, 72, 46, 'none', 'stroke="#ff6a5c" stroke-width="5" stroke-dasharray="22 10"'),
        '危险物品',
        '#bd2f2f',
      ),
    ),
  ),
];

// ---- lamps with the light that they throw on the belt

const lamp = (colour: string, isOn: boolean) =>
  (isOn ? defs(radial('halo', [0, shade(colour, 1.4), 0.85], [0.4, colour, 0.4], [1, colour, 0])) : '') +
  (isOn ? circle(92, 92, 92, 'url(#halo)') : '') +
  rect(58, 110, 68, 20, 8, '#2c3a4f') +
  rect(58, 110, 68, 7, 4, '#51627c') +
  path('M65 112V86a27 27 0 0 1 54 0V112z', isOn ? colour : shade(colour, 0.42)) +
  (isOn ? path('M75 112V88a17 17 0 0 1 34 0V112z', shade(colour, 1.45)) + ellipse(92, 94, 8, 13, '#fff') : '') +
  ellipse(82, 79, 8, 5, '#fff', `opacity="${isOn ? 0.9 : 0.3}" transform="rotate(-35 82 79)"`);

/**
 * The lower edge is as wide as the belt, 256, and the upper one narrows by 16 on both sides. The
 * colour has faded to nothing at the lower edge, so no hard line shows there.
 */
const beam = (colour: string) =>
  defs(down('beam', [0, colour, 0.6], [0.7, colour, 0.24], [1, colour, 0])) +
  path('M16 0H240L256 216H0z', 'url(#beam)');

/**
 * Shared by the lamps, trolleys, dial and answers. The scans and beams have their colours written
 * out, so a change here does not reach them.
 */
const GREEN = '#36c26b';
const RED = '#f4524a';
/**
 * On and off versions have the same size and the same lamp position, so they can be swapped in
 * place. The size of 184 comes from the halo, whose radius of 92 around 92, 92 just fills the
 * square.
 */
const lamps = [
  view('lampRed', 184, 184, lamp(RED, true)),
  view('lampRedOff', 184, 184, lamp(RED, false)),
  view('lampGreen', 184, 184, lamp(GREEN, true)),
  view('lampGreenOff', 184, 184, lamp(GREEN, false)),
  view('beamRed', 256, 216, beam('#ff3b30')),
  view('beamGreen', 256, 216, beam('#4be58a')),
];

// ---- trolleys, dial, answers

const trolley = (colour: string, lip: string, load: string, mark: string) =>
  ellipse(71, 142, 66, 12, '#2a3446', 'opacity=".22"') +
  rect(8, 50, 116, 12, 4, shade(lip, 0.8)) +
  load +
  rect(6, 78, 120, 58, 9, lip) +
  rect(6, 74, 120, 56, 9, colour) +
  rect(12, 78, 108, 12, 6, '#fff', 'opacity=".25"') +
  [26, 106].map((x) => circle(x, 138, 10, '#2c3a4f') + circle(x, 138, 4, '#c3cfdb')).join('') +
  circle(66, 102, 19, '#fff') +
  stroke(mark, colour, 6.5);
/**
 * The index counts from 0 while the picture names count from 1, so small(1, ...) shows what
 * parcel2 shows. At 0.43 its width of 124 shrinks to about 53.
 */
const small = (index: number, x: number, y: number) => group(x, y, PARCELS[index], 0.43);

/**
 * Angles are in degrees from the right and grow clockwise, because y points down; 270 is the top.
 * The large-arc flag is fixed at 0, so a single arc must stay below 180 degrees, and from must be
 * less than to.
 */
const arc = (from: number, to: number, colour: string) => {
  // For 160 degrees this gives 23.0 61.3, a point left of the centre at 54, 50 and a little below
  // it.
  const at = (degrees: number) => {
    const angle = (degrees * Math.PI) / 180;
    return `${(54 + Math.cos(angle) * 33).toFixed(1)} ${(50 + Math.sin(angle) * 33).toFixed(1)}`;
  };
  return path(`M${at(from)}A33 33 0 0 1 ${at(to)}`, 'none', `stroke="${colour}" stroke-width="9"`);
};
/**
 * The three arcs meet at 230 and 305 without gaps and cover 220 degrees in all. The last ends at
 * 380 instead of 20 so that the values keep rising past the full turn; sine and cosine give the
 * same point for both.
 */
const dial =
  circle(57, 58, 50, '#2a3446', 'opacity=".25"') +
  circle(54, 55, 50, '#a85f2a') +
  circle(54, 50, 50, '#e79b4a') +
  circle(54, 50, 43, '#fff7e6') +
  arc(160, 230, GREEN) +
  arc(230, 305, '#ffc62e') +
  arc(305, 380, RED);

const answer = (colour: string, mark: string) => circle(27, 27, 27, '#fff') + stroke(mark, colour, 9);

// ---- the pay slip

const SLIP = 352;
/**
 * Each tooth goes 11 left and 12 down, then 11 left and 12 up. Sixteen of them cover exactly 16 *
 * 22 = 352, so the outline arrives at the left edge and z closes it straight up; the count and the
 * divisor have to change together.
 */
const teeth = range(16)
  .map(() => `l${-SLIP / 32} 12l${-SLIP / 32} -12`)
  .join('');
const dashes = (y: number) => stroke(`M26 ${y}H${SLIP - 26}`, '#d8c6a4', 3.5, 'stroke-dasharray="1 10"');
/**
 * The seven widths repeat along the code. A width of 0 draws nothing and so makes a wider gap
 * after every third bar of the pattern.
 */
const code = range(46).map((i) =>
  rect(92 + i * 3.7, 414, [2, 1, 3, 0, 2, 3, 1][i % 7], 22, 0, '#5b3320', 'opacity=".75"'),
);
/**
 * The same teeth end both the shadow and the paper. The darker strip at the right follows the
 * first tooth down to its tip and a little way back up, so it does not stick out below the torn
 * edge; its end points depend on the tooth size of 11 by 12.
 */
const slip =
  defs(down('paper', [0, '#cfd4dc'], [0.07, '#fffdf7'], [1, '#fffaf0'])) +
  path(`M8 0h${SLIP}v460${teeth}z`, '#141b2a', 'opacity=".3"') +
  path(`M0 0h${SLIP}v452${teeth}z`, 'url(#paper)') +
  path(`M${SLIP - 14} 0h14v452l-11 12l-3 -3z`, '#e9dfc9', 'opacity=".7"') +
  dashes(114) +
  dashes(288) +
  rect(18, 308, SLIP - 36, 92, 20, '#ffc62e') +
  rect(22, 312, SLIP - 44, 84, 17, '#fff0b8') +
  code.join('');

/**
 * The two lines of lettering are centred on x 55, the middle of the rings, at heights 40 and 71.
 */
const stamp =
  circle(55, 55, 51, '#fff7e6', 'opacity=".85"') +
  circle(55, 55, 49, 'none', 'stroke="#e2452f" stroke-width="6"') +
  circle(55, 55, 40, 'none', 'stroke="#e2452f" stroke-width="2.5"') +
  ['火眼', '金睛']
    .map((text, i) => lettering(text, 55, 40 + i * 31, { size: 28, fill: '#e2452f', align: 'center' }))
    .join('');

/**
 * Parcels of different sizes share one frame of 164 × 148 with their centre at 78, 68, so they can
 * be exchanged without moving. The widest, 146, reaches from 5 to 151 and its shadow to 159. The
 * needle has its hub in the middle of its own picture, at 40, 7, so it can turn about its centre.
 */
export default [
  scenery('hall', WIDTH, 1400, group(-LEFT, -TOP, hall)),
  view('rails', BELT + 64, RAIL + 10, rails),
  view(
    'belt',
    BELT,
    42,
    rect(0, 0, BELT, 42, 0, '#434d62') +
      rect(0, 30, BELT, 5, 0, '#333b4c') +
      rect(0, 35, BELT, 3, 0, '#64708a', 'opacity=".8"'),
  ),
  view('stripes', BELT, 12, stripes(BELT)),
  ...PARCELS.map((svg, i) => view(`parcel${i + 1}`, 164, 148, group(78, 68, svg))),
  view('machine', 408, 200, machine),
  view('head', 536, 172, head),
  view('monitor', 250, 244, monitor(240, 218, '#2b6a8f')),
  view('pleased', 230, 210, monitor(220, 184, '#3fae9a') + smile),
  view('unhappy', 230, 210, monitor(220, 184, '#8f5a4a') + frown),
  ...scans,
  ...lamps,
  view(
    'trolleyRed',
    140,
    156,
    trolley(RED, '#bd2f2f', small(1, 40, 44) + small(3, 92, 48), 'M58 94l16 16m0 -16l-16 16'),
  ),
  view('trolleyGreen', 140, 156, trolley(GREEN, '#1d8f49', small(2, 36, 48) + small(3, 94, 44), 'M56 103l7 7l13 -14')),
  view('dial', 110, 110, dial),
  view('needle', 80, 14, path('M40 3L76 7L40 11z', '#5b3320') + circle(40, 7, 6.5, '#5b3320')),
  view('no', 54, 54, answer(RED, 'M16 16l22 22m0 -22l-22 22')),
  view('yes', 54, 54, answer(GREEN, 'M14 28l9 9l17 -19')),
  view('slip', 364, 480, slip),
  view('stamp', 110, 110, stamp),
];
