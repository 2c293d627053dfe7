/*
 * Makes a second table from item names to finished SVG text, put together while the module loads.
 * Every drawing is a constant declared above the table, built from flat shapes laid one over
 * another, mostly a light body first and a darker side after it. Repeated parts come from short
 * lists of positions that are mapped to shapes and joined.
 */
import { circle, ellipse, group, icon, path, range, rect, stroke } from '../draw';
import { lettering } from '../lettering';

/** Things of this city that no icon shows, drawn by hand in a box of 64: what is eaten, given and found. */

/** three corners of a leaf, tied with string */
const rice =
  path('M32 7Q38 7 41 13L58 48Q60 56 52 57H12Q4 56 6 48L23 13Q26 7 32 7z', '#3f9c58') +
  path('M32 7Q38 7 41 13L58 48Q60 56 52 57H36z', '#2b7a43') +
  path('M32 7L20 57M14 32Q30 40 46 24', 'none', 'stroke="#79c986" stroke-width="2.4" stroke-linecap="round"') +
  stroke('M17 28L48 30M11 42L54 44', '#f6dcb0', 3.2) +
  stroke('M32 29q-9 -9 -11 -2t11 2q9 -9 11 -2t-11 2', '#f6dcb0', 3);

/** folded twice round a stick of dough, in its paper */
const pancakeRoll =
  path('M10 20Q10 10 22 9L48 8Q58 10 57 22L52 46H14z', '#f2c067') +
  path('M34 8.5L48 8Q58 10 57 22L52 46H40z', '#dfa045') +
  path('M17 16Q32 4 50 14L47 21Q32 13 19 23z', '#7bbf4a') +
  path('M20 15Q33 7 47 14L45 18Q33 12 22 19z', '#fff0c8') +
  rect(26, 5, 12, 14, 5, '#d48a33') +
  [
    [18, 29],
    [28, 33],
    [46, 27],
    [37, 25],
  ]
    .map(([x, y]) => ellipse(x, y, 2, 1.2, '#5b2a14'))
    .join('') +
  path('M9 34L56 30L51 58Q32 62 15 58z', '#fffaf0') +
  path('M44 31L56 30L51 58Q46 59 41 60z', '#dfd6c4') +
  lettering('香', 29, 47, { size: 16, fill: '#f4524a', align: 'center' });

/** twelve of them behind a ribbon */
const chocolates =
  rect(5, 14, 54, 42, 7, '#a82840') +
  rect(5, 14, 54, 38, 7, '#e0517c') +
  rect(10, 18, 44, 30, 4, '#fff0c8') +
  range(12)
    .map((i) => {
      // The remainder gives the column and the whole part of the division the row, so twelve
      // pieces fill three rows of four. Piece 5 is in column 1 of row 1, at (26.7, 33).
      const x = 16 + (i % 4) * 10.7;
      // Rows lie at 23.5, 33 and 42.5, which keeps pieces of radius 4 apart and inside the cream
      // tray.
      const y = 23.5 + Math.floor(i / 4) * 9.5;
      // Every third piece is lighter. As a row holds four, the light ones shift from row to row
      // and do not form a column. The small spot up and to the left is the gleam.
      return circle(x, y, 4, i % 3 ? '#7a4326' : '#a9653f') + circle(x - 1, y - 1.2, 1.4, '#e0b088');
    })
    .join('') +
  path('M44 12Q52 0 58 7T47 15z', '#ffc62e') +
  path('M44 12Q33 2 30 9T42 16z', '#ffe27a') +
  circle(45, 13, 4, '#e0930c');

/** open, and empty */
const carton =
  path('M8 26L32 18L56 26V50L32 60L8 50z', '#c98f57') +
  path('M32 35V60L56 50V26z', '#a9703c') +
  path('M8 26L32 18L56 26L32 35z', '#6b4122') +
  path('M8 26L2 16L26 9L32 18z', '#e8bd84') +
  path('M56 26L62 16L38 9L32 18z', '#dba868') +
  path('M8 26L4 37L27 45L32 35z', '#e8bd84') +
  path('M56 26L60 37L37 45L32 35z', '#cf9a5f');

/**
 * The darker right side follows the body and shares its right edge, so a change to one outline
 * needs the same in the other. Each blue flower is five petals turned 72 degrees apart about its
 * own centre, sized by the third number. The band at the rim comes last and covers the upper edge.
 */
const vase =
  path(
    'M24 6H40Q42 6 41 9Q38 16 41 22Q56 31 52 46Q49 58 40 60H24Q15 58 12 46Q8 31 23 22Q26 16 23 9Q22 6 24 6z',
    '#f4f8ff',
  ) +
  path('M36 6H40Q42 6 41 9Q38 16 41 22Q56 31 52 46Q49 58 40 60H33Q46 46 42 32Q38 22 36 16z', '#c9d6ee') +
  stroke('M16 33Q32 40 49 32M14 50Q32 56 50 50', '#3f6fd1', 2.4) +
  [
    [32, 43, 5],
    [22, 41, 3.4],
    [42, 42, 3.4],
  ]
    .map(([x, y, r]) =>
      range(5)
        .map((i) => group(x, y, ellipse(0, -r * 0.62, r * 0.42, r * 0.5, '#3f6fd1'), 1, i * 72))
        .join(''),
    )
    .join('') +
  rect(22, 5, 20, 4, 2, '#3f6fd1');

/** a pot on three legs that a king once cooked in, or so it says */
const bronze =
  stroke('M19 44L16 59M32 46V60M45 44L48 59', '#4f7a5e', 6) +
  path('M8 20H56L52 42Q48 50 32 50T12 42z', '#6fa07c') +
  path('M40 20H56L52 42Q48 50 36 50Q44 40 40 20z', '#4f7a5e') +
  rect(5, 16, 54, 7, 3, '#8cbf98') +
  [16, 48].map((x) => rect(x - 6, 4, 12, 14, 3, 'none', 'stroke="#6fa07c" stroke-width="4"')).join('') +
  [20, 32, 44].map((x) => stroke(`M${x - 4} 36V29H${x + 4}V35H${x}`, '#c9a24a', 2.2)).join('');

/** two, beside each other */
const filmTickets = [
  [26, 28, -16, '#59bdf5', '#2a86c4'],
  [36, 38, 8, '#ffc62e', '#d68c0a'],
]
  .map(([x, y, angle, face, dark]) =>
    group(
      Number(x),
      Number(y),
      rect(-22, -13, 44, 26, 4, String(face)) +
        stroke('M10 -12V12', String(dark), 2, 'stroke-dasharray="0.1 5"') +
        circle(-6, 0, 8, String(dark)) +
        [0, 72, 144, 216, 288].map((turn) => group(-6, 0, circle(0, -4.6, 1.7, String(face)), 1, turn)).join('') +
        circle(16, 0, 2.4, String(dark)),
      1,
      Number(angle),
    ),
  )
  .join('');

/**
 * The pale inside is laid over the yellow skin and reuses several of its corners, such as (60, 52)
 * and (28, 60), so the two must move together.
 */
const peel =
  path(
    'M32 10Q36 22 50 28Q60 36 60 52Q46 50 38 38Q38 52 28 60Q20 50 24 36Q16 46 4 46Q6 32 16 28Q26 22 28 10z',
    '#fcd53f',
  ) +
  path('M32 22Q44 34 60 52Q46 50 38 38Q38 52 28 60Q32 46 30 32Q22 42 4 46Q20 38 32 22z', '#fff0a8') +
  path('M27 4H33L33 13H27z', '#7a5b1c');

/**
 * Drawn about the origin, from -27 to 27, so that the sheet tilts round its own middle before it
 * lands at (32, 32). The cat is 28 wide and starts at -14, which centres it; it ends at y 17, just
 * above the line at 18.
 */
const lostCat = group(
  32,
  32,
  rect(-21, -27, 42, 54, 2, '#fffaf0') +
    rect(-21, 21, 42, 6, 2, '#dfd6c4') +
    lettering('寻猫', 0, -18, { size: 13, fill: '#e03c36', align: 'center' }) +
    icon('black-cat', -14, -11, 28) +
    rect(-14, 18, 28, 2.6, 1.3, '#b9b2a3') +
    circle(0, -26, 3.4, '#f4524a'),
  1,
  -6,
);

/**
 * Shown as `sport-drink`, and separate from `sports-bottle` among the drawings. The gleam comes
 * last so that it crosses the label too.
 */
const drink =
  path('M20 16H44L47 26V54Q47 60 41 60H23Q17 60 17 54V26z', '#36c26b') +
  path('M38 16H44L47 26V54Q47 60 41 60H36Q42 44 38 16z', '#1d8f49') +
  rect(17, 30, 30, 18, 0, '#fff7e6') +
  path('M35 31L24 41H31L28 48L40 37H33z', '#ff9430') +
  rect(22, 9, 20, 9, 3, '#f4524a') +
  rect(27, 3, 10, 8, 3, '#fff') +
  rect(21, 22, 4, 30, 2, '#fff', 'opacity=".5"');

/**
 * The keys are the names that items use, not those of the constants: `zongzi` shows `rice`.
 * `drawItem` asks `DRAWINGS` first, so a key found there as well would show that drawing instead
 * of this one.
 */
export const WARES: Record<string, string> = {
  zongzi: rice,
  'pancake-roll': pancakeRoll,
  'sport-drink': drink,
  'chocolate-box': chocolates,
  carton,
  vase,
  bronze,
  'film-tickets': filmTickets,
  'banana-peel': peel,
  'lost-cat': lostCat,
};
