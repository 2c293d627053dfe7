/*
 * Builds a flat array of small SVG pictures while the module loads and exports it. An entry pairs
 * a name and the width and height of its box with markup whose coordinates count from the upper
 * left corner of that box. Some helpers return a finished Picture, others only markup that still
 * has to be wrapped by effect. Nothing is drawn on demand, so an icon name that the icon set lacks
 * throws during import and no picture of the list is exported.
 */
import { circle, ellipse, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';

/** Small pictures for weather, water, sparks and signs. Particles need them to fill their box. */
const effect = picturesIn('2d/effect', 'effects');

/**
 * The opacity falls from 1 in the middle to .62 at 35 % of the radius (16.8 units), .18 at 70 %
 * (33.6 units) and 0 at the rim, so the disc touches all four sides of the 96 box without a
 * visible edge. The gradient is found by its id g, and the glows share that id: two of them pasted
 * into one SVG document would both take the colour of the first.
 */
const glow = (name: string, colour: string) =>
  effect(
    name,
    96,
    96,
    `<defs><radialGradient id="g"><stop offset="0" stop-color="${colour}"/><stop offset=".35" stop-color="${colour}" stop-opacity=".62"/><stop offset=".7" stop-color="${colour}" stop-opacity=".18"/><stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient></defs>` +
      circle(48, 48, 48, 'url(#g)'),
  );

/**
 * Returns markup, not a Picture. The radius of 32 around 32, 32 fits a box of exactly 64 × 64, so
 * a caller that asks for another size has to change the numbers here too.
 */
const puff = (colour: string, shade: string) =>
  circle(32, 32, 32, colour) + path('M58 13a32 32 0 0 1-45 45a32 32 0 0 0 45-45z', shade, 'opacity=".5"');

/**
 * Ten wedges of 36° steps close the full circle. Each has its tip at the centre of a 200 × 200 box
 * and is 28 wide at a distance of 100, which is about 16°, so gaps of about 20° stay between them.
 * The first points straight up and the last stands at 324°.
 */
const rays = Array.from(
  { length: 10 },
  (_, i) => `<path d="M100 100L86 0h28z" fill="#ffe9a0" transform="rotate(${i * 36} 100 100)"/>`,
);

/**
 * The box is fixed while the text is not measured: two full-width characters of size 54 take about
 * 108 of the 160 units, which leaves room for spacing and outline. A third would need about 162
 * and run over the sides.
 */
const shout = (name: string, text: string, colour: string, outline: string): Picture =>
  effect(
    name,
    160,
    76,
    lettering(text, 80, 40, { size: 54, fill: colour, outline, outlineWidth: 12, align: 'center', spacing: 4 }),
  );

/**
 * A stroke lies half outside its shape, so radii stop short of the box: ringFull has 36 + 3.5 =
 * 39.5 of 40. Recolour keys, as in note, must be lower case, because icon looks up the lower-case
 * form of the colours it finds. In portal a dash and its gap add up to twice the radius, so each
 * ring holds the same 3.14 repeats whatever its size. The radar wedge runs from straight up to 60°
 * clockwise. Bark draws the same lines twice, 5 wide and then 2.5, which leaves a white rim of
 * 1.25.
 */
const pictures: Picture[] = [
  effect('rain', 4, 36, rect(0, 0, 4, 36, 2, '#cfe0ff')),
  effect('flake', 12, 12, circle(6, 6, 6, '#ffffff')),
  effect('drop', 10, 14, path('M5 0C9 6 10 8 10 9.4A5 4.6 0 0 1 0 9.4C0 8 1 6 5 0z', '#bfe8fb')),
  effect('ring', 80, 32, ellipse(40, 16, 38, 14, 'none', 'stroke="#eaf8ff" stroke-width="3.6"')),
  effect('ringFull', 80, 80, circle(40, 40, 36, 'none', 'stroke="#fff" stroke-width="7"')),
  effect(
    'wave',
    90,
    36,
    ellipse(45, 18, 43, 16, 'none', 'stroke="#d9f2fd" stroke-width="2.6"') +
      ellipse(45, 18, 27, 10, 'none', 'stroke="#eaf8ff" stroke-width="3"') +
      ellipse(45, 18, 11, 4, '#ffffff', 'opacity=".7"'),
  ),
  effect('waterLight', 120, 30, stroke('M4 16q14-10 28 0t28 0t28 0t28 0', '#a5e2fa', 5)),
  effect('star', 32, 32, path('M16 0l4.6 10.6L32 12l-8.5 7.8L26 32l-10-6L6 32l2.5-12.2L0 12l11.4-1.4z', '#ffd54a')),
  effect('spark', 24, 24, path('M12 0Q13 11 24 12Q13 13 12 24Q11 13 0 12Q11 11 12 0z', '#fff6c8')),
  effect(
    'heart',
    28,
    26,
    path('M14 26C4 18 0 13 0 7.6A7.4 7.4 0 0 1 14 4A7.4 7.4 0 0 1 28 7.6C28 13 24 18 14 26z', '#ff6d9a'),
  ),
  effect('dust', 64, 64, puff('#f3e6cc', '#d9c6a2')),
  effect('smoke', 64, 64, puff('#eef1f5', '#c8ced8')),
  effect('smokeDark', 64, 64, puff('#6a6470', '#45404c')),
  effect('chip', 12, 8, path('M0 3L9 0L12 5L3 8z', '#d9a05c')),
  effect(
    'leaf',
    22,
    16,
    path('M0 8Q7-3 22 1Q20 16 6 14Q2 13 0 8z', '#f0a03c') + stroke('M2 9Q10 8 19 3', '#c4720c', 1.4),
  ),
  effect(
    'leafGreen',
    22,
    16,
    path('M0 8Q7-3 22 1Q20 16 6 14Q2 13 0 8z', '#7dbf5e') + stroke('M2 9Q10 8 19 3', '#4f9440', 1.4),
  ),
  effect('petal', 16, 14, path('M0 7Q5-3 16 2Q15 12 7 14Q1 13 0 7z', '#ffb3cb')),
  effect('paper', 14, 10, rect(0, 0, 14, 10, 2, '#ffffff')),
  effect('note', 30, 38, icon('musical-note', 0, 4, 30, { '#321b41': '#ff6d9a', '#212121': '#ff6d9a' })),
  effect('fire', 48, 48, icon('fire', 0, 0, 48)),
  effect('rays', 200, 200, `<g opacity=".8">${rays.join('')}</g>`),
  effect('line', 160, 5, path('M0 2.5L160 0V5z', '#ffffff')),
  effect(
    'arrow',
    64,
    64,
    path('M18 6h28v24h14L32 60L4 30h14z', '#ff9430', 'stroke="#fff" stroke-width="5" stroke-linejoin="round"'),
  ),
  effect(
    'portal',
    120,
    120,
    [52, 40, 27]
      .map((r, i) =>
        circle(
          60,
          60,
          r,
          'none',
          `stroke="${['#9a6ae6', '#c5a4f7', '#fff'][i]}" stroke-width="8" stroke-dasharray="${r * 1.3} ${r * 0.7}" stroke-linecap="round"`,
        ),
      )
      .join(''),
  ),
  effect(
    'radar',
    160,
    160,
    circle(80, 80, 76, '#36c26b', 'opacity=".16" stroke="#36c26b" stroke-width="3"') +
      path('M80 80L80 4A76 76 0 0 1 146 42z', '#36c26b', 'opacity=".45"'),
  ),
  effect(
    'stun',
    80,
    34,
    icon('glowing-star', 0, 8, 22) + icon('glowing-star', 29, 0, 22) + icon('glowing-star', 58, 8, 22),
  ),
  effect('ribbon', 12, 34, path('M2 0q12 8 4 17t4 17l-5 0q-10-8-2-17t-5-17z', '#ffffff')),
  // a black crow walks by with three dots behind it
  effect(
    'crow',
    72,
    44,
    ellipse(30, 24, 19, 12, '#2b2a36') +
      path('M44 20L66 15L48 29z', '#2b2a36') +
      circle(14, 14, 10, '#2b2a36') +
      path('M6 11L-0 16L7 19z', '#ffb02e') +
      circle(11, 12, 2.4, '#fff') +
      circle(10.6, 12, 1.2, '#000') +
      stroke('M26 35v7M33 35v7', '#ffb02e', 2.6),
  ),
  effect('crowWing', 34, 24, path('M0 22Q6 0 34 0Q30 20 12 24z', '#45435a')),
  effect(
    'bite',
    56,
    72,
    path('M28 70L19 54h18z', '#f4524a', 'stroke="#fff" stroke-width="5" stroke-linejoin="round"') +
      circle(28, 29, 25, '#f4524a', 'stroke="#fff" stroke-width="5"') +
      path('M22.5 12h11l-2.4 21h-6.2z', '#fff', 'stroke="#fff" stroke-width="2" stroke-linejoin="round"') +
      circle(28, 42, 4.6, '#fff'),
  ),
  effect('dots', 46, 12, [6, 23, 40].map((x) => circle(x, 6, 5, '#fff', 'stroke="#4a2a1c" stroke-width="2"')).join('')),
  effect(
    'bark',
    40,
    40,
    stroke('M6 20h12M10 8l9 7M10 32l9-7', '#fff', 5) + stroke('M6 20h12M10 8l9 7M10 32l9-7', '#ff9430', 2.5),
  ),
  effect('noise', 44, 44, stroke('M8 14q8 8 0 16M18 8q13 14 0 28M28 3q18 19 0 38', '#f4524a', 4)),
  effect('face', 60, 60, circle(30, 30, 28, '#fff') + icon('face-with-tears-of-joy', 4, 4, 52)),
  effect(
    'eye',
    96,
    96,
    `<g transform="translate(48 48) scale(1.9)">${path('M-24 0Q0-26 24 0Q0 26-24 0z', '#5d2f8f')}${path('M-19 0Q0-20 19 0Q0 20-19 0z', '#fff')}${circle(0, 0, 10.5, '#f4524a')}${ellipse(0, 0, 3.2, 9, '#3a1046')}</g>`,
  ),
  glow('light', '#fff2c4'),
  glow('lightViolet', '#c5a4f7'),
  glow('lightRed', '#ff8a7a'),
  shout('fightWords', '砰！', '#ffe27a', '#e2582c'),
  shout('bomb', '炸弹', '#ffe27a', '#a3341a'),
  shout('plane', '飞机', '#bfe6fa', '#1779bd'),
  shout('straight', '顺子', '#c8f5da', '#1d8f49'),
  shout('pairs', '连对', '#ffd0da', '#c43a68'),
  shout('kings', '王炸', '#fff3c4', '#6b41b8'),
];
export default pictures;
