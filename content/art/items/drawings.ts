/*
 * Builds a table from item names to finished SVG text, all of it when the module loads. Small
 * helpers make the repeated parts, such as petals, leaves and scales, by moving and turning one
 * shape about a centre. Pieces are joined from back to front, so a shade or a gleam has to follow
 * the shape it lies on. Whoever reads the table gets plain strings and calls nothing.
 */
import { circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { bottle } from './bottle';

/** What no icon shows, drawn by hand in a box of 64. */

const coin =
  circle(32, 34, 27, '#c77a05') +
  circle(32, 31, 27, '#ffb91f') +
  circle(32, 31, 20.5, '#ffd95a') +
  rect(26.5, 19.5, 11, 23, 3.5, '#e88f0c');

/** a flower of five petals */
const bloom = (x: number, y: number, r: number, petals: string, middle = '#ffc62e') =>
  [0, 72, 144, 216, 288]
    .map((angle) => group(x, y, ellipse(0, -r * 0.62, r * 0.42, r * 0.5, petals), 1, angle))
    .join('') + circle(x, y, r * 0.3, middle);

/**
 * `around` does the placing, while `leaf` and `flower` only draw at the point they are handed. The
 * table calls this once and keeps the string, as it does for the other entries.
 */
const wreath = (): string => {
  // Sets `count` pieces evenly on a circle about the middle of the box and joins them. `first` is
  // in degrees, with 0 at the right; as y grows downwards, angles run clockwise and -90 is the
  // top. Eight flowers from -90 therefore begin at (32, 11), and the third, at angle 0, sits at
  // (53, 32).
  const around = (count: number, first: number, draw: (x: number, y: number, angle: number, i: number) => string) =>
    Array.from({ length: count }, (_, i) => {
      // Dividing by `count`, not by one less, keeps the last piece from landing on the first: 24
      // leaves stand 15 degrees apart, from 8 to 353, and the next would be 368, which is 8 again.
      const angle = first + (i * 360) / count;
      // `Math.cos` and `Math.sin` want radians, but `group` turns by degrees, so both forms are
      // kept and `draw` is handed the degrees.
      const turn = (angle * Math.PI) / 180;
      // 21 is also the radius of the green ring drawn in the return below. Change both together,
      // or leaves and flowers leave their stem.
      return draw(32 + 21 * Math.cos(turn), 32 + 21 * Math.sin(turn), angle, i);
    }).join('');
  // The ellipse stands upright, which at angle 0 is already along the ring, so turning it by
  // `angle` keeps it along the ring all the way round. The 28 degrees then tip neighbours to
  // opposite sides: the first leaf is turned by 8 - 28 = -20, the second by 23 + 28 = 51. Both
  // tilt and colour alternate, so the count has to be even, or two alike would meet where the
  // circle closes.
  const leaf = (x: number, y: number, angle: number, i: number) =>
    group(x, y, ellipse(0, 0, 4, 8, i % 2 ? '#36a65c' : '#58c274'), 1, angle + (i % 2 ? 28 : -28));
  // The angle goes unused, so every flower stands upright wherever it sits. Four colours over
  // eight flowers put the same colour on opposite sides. The cream one, with remainder 1, gets a
  // deeper middle to stand out from its petals. A petal reaches 1.12 times the radius, here 10.64,
  // so the top flower at y 11 ends just 0.36 inside the box; a larger radius would be cut off.
  const flower = (x: number, y: number, _: number, i: number) =>
    bloom(x, y, 9.5, ['#ff8fb0', '#fff7e6', '#ffb3cb', '#f6a3f0'][i % 4], i % 4 === 1 ? '#ffb02e' : '#ffe27a');
  // Ring, leaves, flowers: each layer hides part of the one before, so the flowers must come last
  // to stay whole.
  return circle(32, 32, 21, 'none', 'stroke="#2b8a4b" stroke-width="4"') + around(24, 8, leaf) + around(8, -90, flower);
};

/** a stick through what one eats from it */
const skewer = (food: string) => stroke('M8 58L58 6', '#c98f57', 3.4) + food;

/** a wheel of paper that turns in the wind */
const pinwheel = [0, 90, 180, 270]
  .map((angle, i) =>
    group(
      32,
      24,
      path('M0 0L0 -21Q16 -20 17 -6z', ['#f4524a', '#ffc62e', '#2fabf0', '#36c26b'][i]) +
        path('M0 0L17 -6Q12 0 0 0z', '#2b140a', 'opacity=".16"'),
      1,
      angle,
    ),
  )
  .join('');

/**
 * Sixteen scales in five rows, counted from the bottom: row 0 lies at y 50 and row 4 at y 14. Rows
 * are 9 apart but each scale is 14 high, so every row painted later covers the top of the row
 * below it, as on a real cone. Starting from the top would turn the overlap round. The entry
 * `pine-cone` lays these over its stem and closes the top with a cap.
 */
const scales = [0, 1, 2, 3, 4].flatMap((row) =>
  Array.from({ length: [3, 4, 4, 3, 2][row] }, (_, i) => {
    // The same list as in `length` above, and the two must agree, or a row would no longer be
    // centred.
    const count = [3, 4, 4, 3, 2][row];
    // Taking half the row's width from the index centres it on x 32: three scales stand at 21, 32
    // and 43, four at 15.5, 26.5, 37.5 and 48.5. The lighter brown goes where index and row are
    // both even or both odd, so neighbours in a row differ and the next row begins with the other
    // colour.
    return ellipse(32 + (i - (count - 1) / 2) * 11, 50 - row * 9, 7.4, 7, i % 2 === row % 2 ? '#a9653f' : '#8c5030');
  }),
);

/**
 * Each key is an item name, and `drawItem` looks here before anywhere else, so a key that is also
 * an icon or a variant hides that one. Lists of shapes need `join('')`, or commas would get into
 * the SVG. Drawings made about another origin are fitted by `group`: the bottle, 232 high, becomes
 * 58 at scale 0.25 and stands on y 61, leaning 14 degrees about its foot. Where an icon is
 * recoloured, as for `fish-skewer`, the keys are colours found in the icon and the values are what
 * replaces them.
 */
export const DRAWINGS: Record<string, string> = {
  'sports-bottle': group(32, 61, bottle(), 0.25, 14),
  coin,
  // a river, a boat, and somebody small who laughs
  'old-photo': group(
    32,
    32,
    rect(-25, -22, 52, 47, 3, '#3a2030', 'opacity=".16"') +
      rect(-27, -25, 52, 47, 3, '#fff7e6') +
      rect(-22, -20, 42, 31, 1.5, '#e8cfa2') +
      path('M-22 -2Q-8 -7 20 -3V11H-22z', '#b99568') +
      path('M-14 0H10L6 7H-9z', '#7a5233') +
      rect(-2, -14, 2, 15, 1, '#7a5233') +
      circle(4, -5, 3.6, '#f4dfc0') +
      stroke('M2.4-4.6q1.6 1.8 3.2 0', '#7a5233', 1) +
      stroke('M-16 5h8M8 8h9', '#d9bd90', 1.6),
    1,
    -7,
  ),
  'gold-bar':
    path('M14 22h36l10 26H4z', '#ffc62e') +
    path('M14 22h36l4 10H10z', '#ffe27a') +
    path('M50 22l10 26H46l-4-16z', '#e0930c', 'opacity=".6"') +
    rect(22, 37, 20, 6, 2, '#d68c0a'),
  necklace:
    stroke('M10 12Q14 44 32 44Q50 44 54 12', '#ffc62e', 3.4) +
    [0, 1, 2, 3, 4, 5].map((i) => circle(15 + i * 6.8, [27, 36, 42, 42, 36, 27][i], 3.2, '#fff3c4')).join('') +
    path('M32 43l8 8l-8 10l-8-10z', '#2fabf0') +
    path('M32 43l8 8h-16z', '#aeddff'),
  perfume:
    rect(26, 6, 12, 10, 3, '#d68c0a') +
    rect(23, 15, 18, 7, 2, '#ffc62e') +
    rect(12, 21, 40, 36, 10, '#ffb3cb') +
    path('M42 21a10 10 0 0 1 10 10v16a10 10 0 0 1-10 10z', '#f088a8') +
    rect(17, 36, 30, 16, 5, '#fff', 'opacity=".7"') +
    path('M32 48c-9-6-4-11 0-7c4-4 9 1 0 7z', '#f4524a'),
  record:
    circle(32, 32, 28, '#2b2438') +
    [23, 18].map((r) => circle(32, 32, r, 'none', 'stroke="#4a4060" stroke-width="1.6"')).join('') +
    circle(32, 32, 11, '#f4524a') +
    circle(32, 32, 3, '#fff') +
    path('M32 32L48 9a28 28 0 0 1 8 9z', '#fff', 'opacity=".16"'),
  seeds:
    path('M14 12h36l4 46H10z', '#f3d9ab') +
    path('M40 12h10l4 46H42z', '#d9b57c') +
    rect(12, 8, 40, 9, 3, '#36c26b') +
    icon('seedling', 18, 22, 28),
  'water-filter':
    rect(18, 6, 28, 12, 4, '#1779bd') +
    path('M14 18h36l-4 40H18z', '#bfe6fa') +
    path('M16 36h32l-2.2 22H18.2z', '#4fb9ec') +
    rect(22, 26, 20, 8, 3, '#5b6470') +
    path('M32 40c-7 8-2 12 0 12s7-4 0-12z', '#fff', 'opacity=".8"'),
  cloth:
    path('M8 20l40-8l8 34l-40 10z', '#7fd6c4') +
    path('M16 56l40-10l-2-9L13 47z', '#4fae9c') +
    stroke('M17 26l28-6M20 35l28-7', '#fff', 2.6, 'opacity=".8"'),
  disinfectant:
    path('M24 8h18l6 6v5H30v4h-8z', '#5b6470') +
    rect(16, 22, 30, 36, 8, '#e9f7fb') +
    path('M37 22h1a8 8 0 0 1 8 8v20a8 8 0 0 1-8 8h-1z', '#c6e3ec') +
    rect(16, 34, 30, 14, 0, '#36c26b') +
    path('M29 36h4v3.4h3.4v4H33v3.2h-4v-3.2h-3.4v-4H29z', '#fff'),
  wreath: wreath(),
  bun:
    path('M6 44Q4 22 32 12Q60 22 58 44Q58 56 32 56Q6 56 6 44z', '#fff3dc') +
    path('M42 17Q60 26 58 44Q58 56 36 56Q52 48 42 17z', '#ecd6b0') +
    stroke('M32 14Q22 20 18 32M32 14Q31 24 30 34M32 14Q42 20 46 32', '#dfc293', 2.6) +
    circle(32, 14, 4, '#f7e3bd'),
  'rice-balls':
    [
      [20, 28],
      [33, 24],
      [45, 29],
      [27, 32],
      [39, 33],
    ]
      .map(([x, y]) => circle(x, y, 8, '#fffdf6') + ellipse(x + 3, y + 3, 4, 3.4, '#efe3d0'))
      .join('') +
    path('M6 32H58Q56 56 38 58H26Q8 56 6 32z', '#2fabf0') +
    path('M46 32H58Q56 56 38 58H34Q46 52 46 32z', '#1779bd') +
    stroke('M12 40Q32 46 52 40', '#d4f1ff', 3),
  'ice-lolly':
    rect(28, 44, 8, 18, 4, '#dba56a') +
    rect(17, 3, 30, 46, 15, '#ff8fb0') +
    path('M36 3.6a15 15 0 0 1 11 14.4v21a10 10 0 0 1-10 10h-4q6-22 3-45.400z', '#f0668f') +
    rect(24, 12, 5, 26, 2.5, '#fff', 'opacity=".55"'),
  harmonica: group(
    32,
    32,
    rect(-28, -12, 56, 24, 6, '#c9d0d8') +
      rect(-28, -5, 56, 10, 0, '#8f3b34') +
      [-22, -15, -8, -1, 6, 13].map((x) => rect(x, -3, 5, 6, 1, '#fff1d6')).join('') +
      rect(-28, -12, 56, 6, 3, '#eef2f6'),
    1,
    -16,
  ),
  pinwheel: rect(30, 24, 4, 38, 2, '#c98f57') + pinwheel + circle(32, 24, 4, '#fff'),
  'watering-can':
    stroke('M44 26Q62 22 54 46', '#1d8f49', 4.5) +
    path('M8 18L22 38V48L4 24z', '#36c26b') +
    path('M2 20L12 12L14 17L5 25z', '#7bdc9c') +
    rect(18, 24, 32, 34, 6, '#36c26b') +
    rect(40, 24, 10, 34, 5, '#1d8f49') +
    ellipse(34, 24, 16, 4, '#1d8f49') +
    stroke('M3 30v5M8 31v7', '#59c3f5', 3),
  'pine-cone': rect(30, 4, 4, 12, 2, '#6b3a22') + scales.join('') + path('M22 16Q32 6 42 16z', '#8c5030'),
  'ginkgo-leaf':
    stroke('M32 60Q30 48 32 40', '#c4820c', 3.4) +
    path('M32 44L6 22Q16 6 30 12L32 20L34 12Q48 6 58 22z', '#ffc62e') +
    path('M32 44L34 12Q48 6 58 22z', '#eaa818') +
    stroke('M32 42L16 20M32 42L25 16M32 42L40 16M32 42L48 20', '#d68c0a', 1.6),
  bracelet:
    ellipse(32, 34, 25, 19, 'none', 'stroke="#aeb8c6" stroke-width="4"') +
    Array.from({ length: 10 }, (_, i) => {
      // Ten beads, each a fifth of π or 36 degrees on, make one full turn. As ten is even, light
      // and dark still alternate where the last bead meets the first.
      const turn = (i * Math.PI) / 5;
      // Centre and radii repeat those of the ellipse above, so the beads sit on the band; change
      // them together. The first lies at (57, 34). The lowest point of the band, (32, 53), falls
      // between the third and fourth beads, and the pendant drawn afterwards fills that gap.
      return circle(32 + 25 * Math.cos(turn), 34 + 19 * Math.sin(turn), 4.2, i % 2 ? '#dfe6ee' : '#c3ccd8');
    }).join('') +
    path('M32 47l6 6l-6 8l-6-8z', '#59c3f5'),
  'heart-stone':
    path('M32 58C4 38 4 14 19 12Q28 11 32 20Q36 11 45 12C60 14 60 38 32 58z', '#b4b9c2') +
    path('M32 58C60 38 60 14 45 12Q40 12 36 15Q52 30 32 58z', '#8d939e') +
    path('M13 26Q14 17 21 17Q16 22 17 32z', '#e3e6ea') +
    circle(28, 40, 2, '#8d939e') +
    circle(24, 32, 1.5, '#8d939e'),
  'graphics-card':
    rect(4, 16, 56, 32, 5, '#39414f') +
    rect(4, 42, 56, 6, 3, '#23283a') +
    rect(10, 48, 30, 6, 1, '#ffc62e') +
    rect(58, 12, 4, 44, 1, '#aeb8c6') +
    [19, 44]
      .map(
        (x) =>
          circle(x, 31, 11, '#5d667d') +
          [0, 60, 120, 180, 240, 300].map((a) => group(x, 31, ellipse(0, -5.5, 2.6, 4.6, '#9aa7b5'), 1, a)).join('') +
          circle(x, 31, 3, '#36c26b'),
      )
      .join(''),
  'antique-bowl':
    ellipse(32, 24, 27, 8, '#d3dfe8') +
    path('M5 24H59Q56 46 42 50V55H22V50Q8 46 5 24z', '#f7fbfd') +
    path('M48 24H59Q56 46 42 50V55H36Q48 46 48 24z', '#d3dfe8') +
    stroke('M9 31Q16 38 23 31T37 31T55 31', '#2f5c9e', 2.6) +
    stroke('M24 44q4-6 8 0t8 0', '#2f5c9e', 2.4),
  'broken-bowl':
    ellipse(32, 24, 27, 8, '#a58a6a') +
    path('M5 24L18 26L24 20L31 29L38 22L46 27L59 24Q56 46 42 50V55H22V50Q8 46 5 24z', '#d9b98c') +
    path('M46 27L59 24Q56 46 42 50V55H36Q48 46 46 27z', '#b8946a') +
    stroke('M31 29L27 37L33 42L30 49', '#7a5b3c', 2.2),
  'jade-disc':
    circle(32, 32, 27, '#4fc493') +
    path('M42 7a27 27 0 0 1 0 50a34 34 0 0 0 0-50z', '#2e9e72') +
    circle(32, 32, 20, 'none', 'stroke="#a8ecd0" stroke-width="2.4" stroke-dasharray="3 5"') +
    circle(32, 32, 9, '#2a7d5c') +
    circle(32, 32, 7, '#f8e3bb'),
  'jade-seal':
    rect(12, 40, 40, 16, 3, '#36b889') +
    rect(38, 40, 14, 16, 3, '#23906a') +
    rect(12, 54, 40, 5, 2, '#d9453a') +
    path('M18 40Q18 28 26 26Q22 12 33 10Q46 10 44 24Q48 30 46 40z', '#5fd3a6') +
    path('M36 10Q46 11 44 24Q48 30 46 40H38Q42 24 36 10z', '#36b889') +
    circle(29, 20, 2.2, '#1d5f47'),
  'wooden-bird':
    path('M8 30Q10 14 26 16Q34 18 38 30L60 22Q54 48 32 48Q10 48 8 30z', '#d9a066') +
    path('M38 30L60 22Q54 48 32 48Q46 42 38 30z', '#b57a45') +
    path('M8 28L1 32L9 34z', '#8c5543') +
    circle(19, 26, 2.8, '#4a2a1c') +
    stroke('M24 36Q34 42 44 34M28 48V58M36 47V58', '#8c5543', 2.6),
  cape:
    path('M22 10H42Q52 36 58 56Q45 60 32 55Q19 60 6 56Q12 36 22 10z', '#f4524a') +
    path('M42 10Q52 36 58 56Q49 59 40 57Q44 32 36 10z', '#bd2f2f') +
    stroke('M26 18Q22 38 19 54', '#d63f38', 2.6) +
    rect(20, 6, 24, 8, 4, '#ffc62e') +
    circle(32, 10, 4, '#fff3c4'),
  'hard-hat':
    path('M10 44Q10 14 32 14Q54 14 54 44z', '#ffc62e') +
    path('M42 17Q54 24 54 44H44Q46 28 42 17z', '#e0a010') +
    rect(27, 9, 10, 28, 5, '#ffe27a') +
    rect(4, 42, 56, 9, 4.5, '#eaa818'),
  'straw-hat':
    ellipse(32, 44, 30, 9, '#dcb96a') +
    path('M15 42Q15 16 32 16Q49 16 49 42z', '#f3d58a') +
    path('M40 18Q49 24 49 42H40Q43 28 40 18z', '#dcb96a') +
    path('M15 36H49V43Q32 47 15 43z', '#f4524a'),
  hoodie:
    path('M20 14L8 24L4 48L14 50L17 38V58H47V38L50 50L60 48L56 24L44 14z', '#ff9430') +
    path('M44 14L56 24L60 48L50 50L47 38V58H38V20z', '#e27a18') +
    path('M20 14Q22 4 32 4Q42 4 44 14Q40 24 32 24Q24 24 20 14z', '#e27a18') +
    ellipse(32, 14, 7, 6, '#8c4312') +
    stroke('M28 22v9M36 22v9', '#fff', 2.6) +
    path('M24 42H40L43 52H21z', '#e27a18'),
  headlamp:
    ellipse(32, 32, 27, 15, 'none', 'stroke="#3f5b8c" stroke-width="7"') +
    path('M20 36h24v16a6 6 0 0 1-6 6H26a6 6 0 0 1-6-6z', '#3b2f3f') +
    circle(32, 47, 9, '#ffe27a') +
    circle(32, 47, 5, '#fffbe0') +
    stroke('M14 58L9 62M50 58L55 62', '#ffc62e', 3),
  'cat-food':
    path('M10 18V50Q10 58 32 58Q54 58 54 50V18z', '#2fabf0') +
    path('M42 18H54V50Q54 56 42 57.400z', '#1779bd') +
    ellipse(32, 18, 22, 7, '#dfe6ee') +
    ellipse(32, 18, 16, 4.5, '#b4bfca') +
    icon('cat-face', 18, 26, 28),
  'glass-bottle':
    rect(27, 4, 10, 7, 2, '#5fae7c') +
    path('M28 10h8v10q10 5 10 16v18a6 6 0 0 1-6 6H24a6 6 0 0 1-6-6V36q0-11 10-16z', '#8fdcae') +
    path('M36 10v10q10 5 10 16v18a6 6 0 0 1-6 6h-4z', '#6cc190') +
    rect(18, 38, 28, 13, 0, '#fff6df') +
    rect(23, 24, 4, 10, 2, '#fff', 'opacity=".8"'),
  brick:
    path('M6 26L44 18L58 26L20 35z', '#f08a5f') +
    path('M6 26L20 35V50L6 40z', '#c9592f') +
    path('M20 35L58 26V41L20 50z', '#de6f40'),
  leash:
    stroke('M14 54Q2 34 22 30T46 12', '#f4524a', 5) +
    ellipse(48, 12, 9, 7, 'none', 'stroke="#bd2f2f" stroke-width="4.5"') +
    circle(20, 50, 10, 'none', 'stroke="#3f5b8c" stroke-width="6"') +
    circle(30, 55, 4, '#ffc62e'),
  'fish-skewer': skewer(
    [0, 1]
      .map((i) => icon('fish', 6 + i * 22, 27 - i * 23, 32, { '#00a6ed': '#c98a4b', '#0074ba': '#8c5030' }, -8))
      .join(''),
  ),
  'paper-ball':
    path('M14 14L30 6L48 12L58 28L54 46L38 58L18 54L6 38z', '#f4f1ea') +
    path('M48 12L58 28L54 46L38 58L40 36z', '#d3cdc0') +
    path('M30 6L24 24L6 38M24 24L40 36L18 54M40 36L48 12', 'none', 'stroke="#b9b2a3" stroke-width="2"'),
  'one-sock':
    path('M24 4H44V32Q44 38 38 44L28 56Q20 62 12 54Q8 48 16 40L24 30z', '#f9c23c') +
    path('M38 4H44V32Q44 38 38 44L28 56Q24 59 20 58Q40 40 38 4z', '#dba11c') +
    rect(23, 4, 22, 7, 2, '#3f5fff') +
    path('M10 46Q16 44 22 58Q16 59 12 54Q9 50 10 46z', '#3f5fff'),
  'flower-shirt':
    icon('t-shirt', 2, 2, 60, {
      '#86d72f': '#59bdf5',
      '#44911b': '#1779bd',
      '#c3ef3c': '#8bd9f8',
      '#00d26a': '#2fabf0',
    }) +
    [
      [24, 30],
      [41, 26],
      [33, 44],
      [46, 46],
      [21, 50],
    ]
      .map(([x, y], i) => bloom(x, y, 7, i % 2 ? '#fff' : '#ffe27a', '#f4524a'))
      .join(''),
  'chess-chariot':
    ellipse(34, 38, 27, 25, '#a9653f') +
    circle(32, 32, 27, '#e8bd84') +
    circle(32, 32, 21.5, '#f6dcb0', 'stroke="#bd2f2f" stroke-width="2"') +
    lettering('车', 32, 32, { size: 28, fill: '#bd2f2f', align: 'center' }),
};
