/*
 * Draws a stall with raw stones and a workshop with a saw as SVG strings, and exports them as one
 * list of pictures. Tables of shapes and colours are mapped to rocks, cut faces, materials and
 * star badges, while the larger pieces are put together by hand from small helpers. Everything is
 * computed once, from top to bottom, when the module loads, so a table or helper has to stand
 * above the constant that uses it. Later strings cover earlier ones, and the final list gives each
 * piece its name and size.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { drawItem } from '../items/drawItem';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';
import { awning, beams, fade, glow, WIDTH } from './stall';

/** The jade stall and the saw behind it. */
const stone = picturesIn('2d/ui/stone', 'stones', 1.5);
/**
 * The spread comes first so that the atlas and scale set here win over those from stone. Each
 * scene gets an atlas of its own, such as stoneWall.
 */
const scene = (name: string, height: number, svg: string): Picture => ({
  ...stone(name, WIDTH, height, svg),
  atlas: `stone${name}`,
  scale: 1,
});

const MIDDLE = WIDTH / 2;

// ---- raw stones: facets from the light one to the dark ones

type Shape = readonly string[];

/**
 * Six facets around the origin, in an order that has to match the colours in rocks: the first is
 * the lightest, the last is the large front face that the others surround.
 */
const WIDE: Shape = [
  'M-134-22L-100-68L-48-98L12-106L-20-62L-84-30z',
  'M12-106L72-96L116-60L62-50L-20-62z',
  'M-146 44L-134-22L-84-30L-96 48L-120 88z',
  'M116-60L144-8L148 52L124 86L92 40L62-50z',
  'M-120 88L-62 104L66 102L124 86L92 40L-10 62L-96 48z',
  'M-84-30L-20-62L62-50L92 40L-10 62L-96 48z',
];
const HIGH: Shape = [
  'M-116-44L-60-102L16-114L-26-46z',
  'M16-114L84-82L58-26L-26-46z',
  'M-130 82L-142 18L-116-44L-26-46L-52 46z',
  'M84-82L128-12L134 56L98 92L58-26z',
  'M98 92L12 104L-78 102L-130 82L-52 46L30 54z',
  'M-26-46L58-26L98 92L30 54L-52 46z',
];

/**
 * The id becomes part of the picture's name, as in rock501, so changing it renames the picture.
 */
const KINDS: [id: number, shape: Shape, light: string, middle: string, dark: string][] = [
  [501, HIGH, '#d9bd98', '#b08f68', '#7a5b3c'],
  [502, WIDE, '#d6c5ec', '#9d86c2', '#67508c'],
  [503, HIGH, '#b4d6bd', '#7da98a', '#4f7a5e'],
  [504, WIDE, '#a3aabb', '#717889', '#464b59'],
  [505, WIDE, '#ffe6a0', '#e0aa3c', '#a36f14'],
];

const rocks = KINDS.map(([id, shape, light, middle, dark]) => {
  // One colour for each facet, by the same index: three colours of a kind are stretched to six
  // shades by lightening or darkening them.
  const colours = [light, shade(light, 0.9), shade(middle, 1.12), dark, shade(dark, 1.14), middle];
  // Painted from the last facet to the first, so the light ones end on top. The stroke has the
  // facet's own colour and reaches 4.5 over the border, which closes the gaps between facets and
  // rounds the corners.
  const facets = [5, 4, 3, 2, 1, 0].map((i) =>
    path(shape[i], colours[i], `stroke="${colours[i]}" stroke-width="9" stroke-linejoin="round"`),
  );
  // Moves the origin of the facets to 160, 124. The tallest outline runs from -114 to 104, which
  // with its stroke becomes 5.5 to 232.5 and just fits the height of 236.
  return { ...stone(`rock${id}`, 320, 236, group(160, 124, facets.join(''))), scale: 2 };
});

// ---- a cut: the rind, the shape of what shows, and what it may be

const FACE = 'M36 4C58 6 68 34 66 74C64 120 54 156 34 156C14 154 4 118 6 76C8 34 16 4 36 4z';
/**
 * Scales the face about its own middle, 36, 80, so that rings of different scale stay concentric.
 * The largest ring has to be painted first, or it would hide the smaller ones.
 */
const around = (scale: number, colour: string) =>
  `<path d="${FACE}" fill="${colour}" transform="translate(36 80) scale(${scale}) translate(-36 -80)"/>`;
/**
 * Follows from the face at scale .82: it is 152 high, and 152 * .82 = 124.6. A change to the face
 * or to that scale needs new numbers here.
 */
const MASK = { width: 51, height: 125 };
const HEIGHTS = [0.88, 1, 0.88];
const cuts = HEIGHTS.flatMap((height, i) => {
  // Squashes a section but keeps its middle at 80: with 0.88 the shift is 9.6, and 80 * 0.88 + 9.6
  // = 80. The section's picture stays 160 high, while the mask's picture shrinks with its shape,
  // from 125 to 110.
  const place = (inner: string) => `<g transform="translate(0 ${80 - 80 * height}) scale(1 ${height})">${inner}</g>`;
  return [
    stone(
      `section${i + 1}`,
      72,
      160,
      place(around(1.04, '#2b2e38') + around(0.98, '#e6d3ae') + around(0.89, '#b79a6c')),
    ),
    // as tight as it can be: a mask is stretched over its whole node
    stone(
      `mask${i + 1}`,
      MASK.width,
      MASK.height * height,
      `<path d="${FACE}" fill="#fff" transform="scale(1 ${height}) translate(25.5 62.5) scale(.82) translate(-35 -80)"/>`,
    ),
  ];
});

/**
 * The position in the table is the number in the picture's name, and the first entry, 0, is
 * treated apart below.
 */
const VEINS: [base: string, vein: string, light: string][] = [
  ['#a8a0a6', '#8c848c', '#c2bac0'],
  ['#f1ede0', '#d3ccb6', '#ffffff'],
  ['#4fd880', '#179a4c', '#d2ffd9'],
  ['#b78cf0', '#7f4fc9', '#f0e0ff'],
  ['#12b866', '#06743a', '#b8ffd0'],
];
/**
 * Material 0 is a flat colour with faint light veins; the others get the gradient and two slanting
 * reflections. The veins start at -6 and end at 90, so their ends lie outside the 80 wide picture.
 * All five use the id jade with different colours, so two of these strings must not be put into
 * one SVG document.
 */
const materials = VEINS.map(([base, vein, light], id) =>
  stone(
    `material${id}`,
    80,
    170,
    glow('jade', { 0: [light], 0.5: [base], 1: [vein] }, 'cx=".42" cy=".36" r=".75"') +
      rect(0, 0, 80, 170, 0, id ? 'url(#jade)' : base) +
      stroke(
        'M-6 30Q24 18 44 44T90 58M-6 92Q30 74 50 102T90 114M-6 142Q20 130 46 148T90 152',
        vein,
        8,
        'opacity=".45"',
      ) +
      stroke('M-6 56Q30 42 52 70T90 82M-6 118Q28 106 48 124T90 130', light, 5, `opacity="${id ? 0.85 : 0.4}"`) +
      (id
        ? path('M6 125L46 5h16L22 145z', '#fff', 'opacity=".5"') +
          path('M44 155L74 55h7L54 155z', '#fff', 'opacity=".4"')
        : ''),
  ),
);

/**
 * Badge and stars are both centred on 75. For level2 the badge is 3 * 30 + 12 = 102 wide and
 * starts at 24, and the two stars start at 43 and 75.
 */
const levels = range(4).map((i) =>
  stone(
    `level${i + 1}`,
    150,
    48,
    rect(75 - (i + 2) * 15 - 6, 5, (i + 2) * 30 + 12, 42, 21, '#2b140a', 'opacity=".35"') +
      rect(75 - (i + 2) * 15 - 6, 0, (i + 2) * 30 + 12, 42, 21, '#fff7e6') +
      range(i + 1)
        .map((star) => icon('star', 75 - (i + 1) * 16 + star * 32, 4, 33))
        .join(''),
  ),
);

// ---- lamp and light

const lampHead = group(
  80,
  62,
  ellipse(0, 20, 58, 15, '#fffbe0') +
    path('M-60 20Q-52-40-16-44h32Q52-40 60 20Q0 36-60 20z', '#d68c0a') +
    path('M-60 18Q-52-42-16-46h32Q40-44 46 20Q0 33-60 18z', '#ffc62e') +
    stroke('M-44 6Q-40-30-18-36', '#fff', 7, 'opacity=".6"') +
    ellipse(0, 21, 55, 11, '#fff8cc'),
);
const lampArm =
  stroke('M-10 42L62 8L128 62', '#2a1a22', 13) +
  stroke('M-10 40L62 6L128 60', '#5d667d', 9) +
  circle(62, 14, 12, '#ffc62e') +
  circle(60, 12, 6, '#ffe58a');
/**
 * The top edge, from 72 to 168, is narrow and bright; towards the curved foot the light fades to
 * an opacity of 0.06, so no hard edge shows where it falls.
 */
const cone =
  fade('cone', { 0: ['#fff6c4', 0.85], 0.75: ['#ffe9a0', 0.4], 1: ['#ffe9a0', 0.06] }) +
  path('M72 0h96L240 380Q120 430 0 380z', 'url(#cone)');

// ---- the stall

const shelf = (x: number, y: number, width: number, things: [name: string, dx: number, size: number][]) =>
  rect(x + 4, y + 14, width, 12, 0, '#3d251d', 'opacity=".5"') +
  things
    .map(
      ([name, dx, size]) =>
        ellipse(x + dx + size / 2, y + 1, size * 0.36, 4, '#2a1420', 'opacity=".4"') +
        group(x + dx, y - size * 0.95, drawItem(name), size / 64),
    )
    .join('') +
  rect(x, y, width, 11, 3, '#a9653f') +
  rect(x, y + 8, width, 7, 2, '#7a4524');

/**
 * Each plank is 70 wide on a step of 74. The gap of 4 lets the colour painted beforehand show as a
 * dark joint, so a full background has to come first.
 */
const planks = (light: string, dark: string) =>
  range(11)
    .map((i) => rect(i * 74 - 8, 0, 70, SCENE.height, 0, i % 2 ? light : dark))
    .join('');

/**
 * The glow comes last because it is meant to tint the planks and the things on the shelves alike;
 * it fades to nothing at the rim of its ellipse.
 */
const wall =
  rect(0, 0, WIDTH, SCENE.height, 0, '#54342a') +
  planks('#6b4335', '#654030') +
  shelf(MIDDLE - 106, 356, 196, [
    ['jade-seal', 8, 54],
    ['amphora', 70, 58],
    ['raw-stone-gold', 132, 54],
  ]) +
  shelf(MIDDLE - 330, 430, 142, [
    ['raw-stone-brown', 36, 48],
    ['jade-disc', 88, 46],
  ]) +
  glow('shop', { 0: ['#ffdf9a', 0.55], 1: ['#ffdf9a', 0] }) +
  ellipse(MIDDLE - 108, 394, 330, 260, 'url(#shop)');

/** two steps covered with velvet; the second one goes on down to the counter */
const step = (y: number, top: number, front: number) =>
  rect(0, y + top, WIDTH, front, 0, '#14705a') +
  range(16)
    .map((i) => path(`M${i * 50 + 12} ${y + top + 4}q6 40 0 ${front - 16}h12q-4-40 2-${front - 16}z`, '#0f5a48'))
    .join('') +
  rect(0, y, WIDTH, top, 0, '#23a983') +
  rect(0, y, WIDTH, 6, 0, '#59cfab') +
  rect(0, y + top, WIDTH, 5, 0, '#0f5a48');
/**
 * Runs 4 past both sides, so the ends of the dotted line stay out of sight.
 */
const hem = (y: number) => stroke(`M-4 ${y}H${WIDTH + 4}`, '#ffd54a', 4, 'stroke-dasharray="1 12"');
/**
 * The first step takes up 4 + 126 + 92 = 222, exactly where the second begins. Change one of these
 * numbers and the next step and both hems have to move too.
 */
const steps =
  rect(0, 0, WIDTH, 30, 0, '#2a1420', 'opacity=".35"') + step(4, 126, 92) + hem(210) + step(222, 158, 260) + hem(474);

/**
 * The panels reach down to 162, below the picture's height of 146, so only their upper round
 * corners can be seen.
 */
const counter =
  rect(0, 6, WIDTH, 140, 0, '#8a5230') +
  range(8)
    .map((i) => rect(i * 104 - 28, 32, 96, 130, 12, '#7a4524'))
    .join('') +
  rect(0, 0, WIDTH, 24, 0, '#c98f57') +
  rect(0, 0, WIDTH, 7, 0, '#e3b07a') +
  rect(0, 24, WIDTH, 6, 0, '#4a2a1c', 'opacity=".5"');

const turntable =
  ellipse(112, 25, 112, 20, '#8f5a06') +
  ellipse(112, 20, 112, 20, '#ffc62e') +
  ellipse(112, 19, 98, 15, '#ffe58a') +
  ellipse(112, 20, 86, 11, '#8a6a1c', 'opacity=".45"');

// ---- the workshop

const bench =
  rect(0, 0, WIDTH, SCENE.height, 0, '#54342a') +
  planks('#5d3a2e', '#593729') +
  `<g opacity=".72">${shelf(MIDDLE - 100, 214, 260, [
    ['raw-stone-brown', 8, 62],
    ['amphora', 76, 62],
    ['raw-stone-white', 140, 58],
    ['jade-seal', 206, 50],
  ])}${shelf(MIDDLE - 330, 382, 190, [
    ['raw-stone-green', 50, 62],
    ['raw-stone-gold', 120, 50],
  ])}${shelf(MIDDLE + 180, 382, 210, [['raw-stone-brown', 26, 66]])}</g>` +
  rect(0, 0, WIDTH, 504, 0, '#2a1420', 'opacity=".3"') +
  rect(0, 492, WIDTH, SCENE.height, 0, '#b9793f') +
  rect(0, 492, WIDTH, 9, 0, '#dba163') +
  range(7)
    .map((i) => rect(0, 584 + i * 92, WIDTH, 4, 0, '#a3672f'))
    .join('') +
  group(
    MIDDLE - 288,
    64,
    rect(34, 466, 516, 96, 30, '#7a4524', 'opacity=".35"') +
      rect(30, 456, 516, 96, 30, '#157a5f') +
      rect(30, 452, 516, 94, 30, '#1e9c7a') +
      rect(40, 461, 496, 75, 22, 'none', 'stroke="#7fd8bd" stroke-width="3" stroke-dasharray="10 9" opacity=".8"') +
      glow('pool', { 0: ['#fff3c4', 0.75], 0.6: ['#ffe9a0', 0.4], 1: ['#ffe9a0', 0] }) +
      ellipse(318, 500, 300, 84, 'url(#pool)'),
  );

/**
 * The parts are written in coordinates of a larger drawing and moved back by 378 and 90: the foot,
 * from 486 to 558, lands at 108 to 180 in a picture 182 wide.
 */
const saw = group(
  -378,
  -90,
  rect(508, 96, 26, 372, 8, '#464f66') +
    rect(508, 96, 15, 372, 8, '#66718c') +
    rect(486, 452, 72, 22, 8, '#3a4257') +
    rect(384, 128, 168, 84, 24, '#12664f') +
    rect(384, 120, 168, 84, 24, '#1e9c7a') +
    rect(392, 125, 150, 22, 11, '#fff', 'opacity=".22"') +
    range(4)
      .map((i) => rect(462 + i * 18, 158, 9, 32, 4, '#12664f'))
      .join('') +
    circle(428, 172, 15, '#bd2f2f') +
    circle(428, 169, 15, '#f4524a'),
);

/**
 * A tooth's base lies at radii 47 and 103, just inside the blade's 48 and 104, so the disc painted
 * afterwards covers it and only the tip sticks out.
 */
const teeth = range(26).map((i) => {
  // A point on an ellipse around 60, 116, the same middle as the blade; the two must move
  // together.
  const at = (angle: number, rx: number, ry: number) =>
    `${(60 + Math.cos(angle) * rx).toFixed(1)} ${(116 + Math.sin(angle) * ry).toFixed(1)}`;
  // The teeth are 2π / 26 = 0.242 apart, slightly more than the 0.23 of a base, so they do not
  // overlap. The tip at 0.16 lies beyond the middle of the base, which makes all teeth lean the
  // same way round.
  const angle = (i / 26) * Math.PI * 2;
  return path(`M${at(angle, 47, 103)}L${at(angle + 0.16, 54, 113)}L${at(angle + 0.23, 47, 103)}z`, '#b9c4d4');
});
/**
 * The axle is painted first and vanishes behind the disc; only its right end, beyond 108, remains
 * visible.
 */
const blade =
  rect(70, 104, 50, 22, 6, '#8f9ab0') +
  teeth.join('') +
  fade('steel', { 0: ['#f6f9fc'], 0.5: ['#cfd8e4'], 1: ['#98a5b8'] }, 'x2="1" y2="1"') +
  ellipse(60, 116, 48, 104, 'url(#steel)') +
  ellipse(60, 116, 38, 84, 'none', 'stroke="#fff" stroke-width="3" opacity=".6"') +
  ellipse(60, 116, 17, 36, '#464f66') +
  ellipse(58, 113, 13, 29, '#7d89a3');

/** in the colour of the find: white here, tinted by its node */
const banner =
  path('M0 6H548l-26 38l26 38H0z', '#a8a8a8') +
  path('M0 0H548l-26 37l26 37H0z', '#ffffff') +
  rect(0, 5, 524, 24, 0, '#fff', 'opacity=".2"');
/**
 * The gradient is fixed in user space at the beams' common centre. Measured by each triangle's own
 * box, it would be brightest in the middle of a beam instead of at the centre.
 */
const rays =
  glow('ray', { 0: ['#fff', 0.95], 1: ['#fff', 0] }, 'gradientUnits="userSpaceOnUse" cx="290" cy="290" r="290"') +
  beams(290, 290, 14, 290, 40, 'url(#ray)', 9);
const shine =
  glow('shine', { 0: ['#fff'], 0.35: ['#fff', 0.7], 1: ['#fff', 0] }) + circle(128, 128, 128, 'url(#shine)');
const dust =
  glow('dust', { 0: ['#fff4dc', 0.7], 0.6: ['#fff1d2', 0.4], 1: ['#fff1d2', 0] }) + circle(32, 32, 32, 'url(#dust)');
const arrow = stroke('M5 20h30m-12-12l13 12l-13 12', '#fff', 8);
const cutLine = stroke('M8 6Q22 90 8 174', '#fff', 5, 'stroke-dasharray="2 13" opacity=".9"');

/**
 * Names and sizes are set here, and a size has to match the coordinates its drawing uses. Where
 * scale follows the spread, it replaces the value that stone supplies.
 */
const pictures: Picture[] = [
  ...rocks,
  ...cuts,
  ...materials,
  ...levels,
  scene('Wall', 1400, fillScreen(wall, '#0f5a48', '#8a5230')),
  scene('Steps', 700, steps),
  scene('Bench', 1400, fillScreen(bench, '#3d251d', '#b9793f')),
  stone('awning', WIDTH, 150, awning('玉石摊', { cloth: '#1e9c7a', board: '#14705a', trim: '#ffd54a' }, 'gem-stone')),
  stone('counter', WIDTH, 146, counter),
  stone('turntable', 224, 46, turntable),
  stone('lampHead', 160, 110, lampHead),
  stone('lampArm', 140, 72, lampArm),
  stone('cone', 240, 410, cone),
  stone('saw', 182, 388, saw),
  stone('blade', 124, 232, blade),
  stone('banner', 548, 82, banner),
  { ...stone('rays', 580, 580, rays), scale: 1 },
  { ...stone('shine', 256, 256, shine), scale: 1 },
  stone('dust', 64, 64, dust),
  stone('chip1', 14, 14, path('M2 3L11 1L13 11L4 12z', '#9aa1b1')),
  stone('chip2', 14, 16, path('M7 0q6 8 0 14q-6-6 0-14z', '#c8f2ff')),
  stone('chip3', 14, 14, path('M7 0l2 5l5 2l-5 2l-2 5l-2-5l-5-2l5-2z', '#ffe27a')),
  stone('arrow', 44, 40, arrow),
  stone('cutLine', 30, 180, cutLine),
];
export default pictures;
