/*
 * Builds a riverside morning scene as one SVG string, with the player seen from behind beside his
 * luggage. Shapes are appended to a single string from the far sky to the near quay, and since SVG
 * paints in document order, moving a step changes what covers what. The gradients come first under
 * short ids, which later shapes name through url(#id), so an id must change in both places. The
 * back view is its own exported function, drawn around an origin at the feet and taking two arm
 * angles, so it can be placed and scaled as one piece.
 */
import { cottage, flats, townHouse } from '../../city/houses';
import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../../draw';
import { arm, leg, torso } from '../../people/bodyParts';
import type { Look } from '../../people/Look';
import { PLAYER_SKINS } from '../../people/looks';
import { cloud } from '../../screen';
import { defs, HEIGHT, linear, type Photo, radial, WIDTH } from './photo';

/**
 * The spread makes a new object, so emptying the garment list here leaves the shared PLAYER_SKINS
 * entry as it is.
 */
const hero = { ...PLAYER_SKINS.normal, garment: [] } as Look;
const HAIR = '#5b3a29';
/** the player from behind; origin at the feet */
export const behind = (aL = 10, aR = -10) =>
  group(8.5, -29, leg(hero).svg) +
  group(-8.5, -29, leg(hero).svg) +
  group(0, -28, torso(hero).svg) +
  path('M-15 -64Q0 -72 15 -64L12 -44Q0 -34 -12 -44z', '#d96a20') +
  path('M-10 -62Q0 -66 10 -62L8 -48Q0 -41 -8 -48z', '#ee7a26') +
  group(-18, -57, `<g transform="rotate(${aL})">${arm(hero).svg}</g>`) +
  group(18, -57, `<g transform="rotate(${aR})">${arm(hero).svg}</g>`) +
  rect(-10, -78, 20, 18, 7, '#f5c6ae') +
  ellipse(-25, -87, 5, 7, '#ffd7c2') +
  ellipse(25, -87, 5, 7, '#f1bea5') +
  path(
    'M-24 -86Q-30 -108 -18 -115Q-14 -124 -2 -121Q6 -127 14 -119Q30 -114 24 -86Q25 -78 17 -74L12 -77L8 -70L2 -74L-3 -69L-8 -75L-13 -71Q-24 -77 -24 -86z',
    HAIR,
  ) +
  path('M14 -119Q30 -114 24 -86Q25 -78 17 -74L12 -77Q22 -96 14 -119z', shade(HAIR, 0.82)) +
  stroke('M-15 -106Q-10 -113 -2 -113M-18 -98q1 -4 3 -6', shade(HAIR, 1.25), 4) +
  stroke('M-4 -121q-2 -5 -7 -5M4 -122q3 -4 7 -3', HAIR, 4);
/** Twenty to seven, by the river. */
export function firstRiver(): Photo {
  // The 'ray' gradient runs upwards from its strong end, because each ray is narrow at the bottom
  // where the sun is. Its x2="0" is needed as well: SVG defaults x2 to 100%, which would tilt the
  // fade.
  let p = defs(
    linear('s', [
      [0, '#5b8fd6'],
      [0.28, '#9fb9e6'],
      [0.42, '#ffd2b0'],
      [0.52, '#ffe6a8'],
    ]),
    radial('sun', [
      [0, '#fffbe0', 1],
      [0.22, '#fff0b0', 0.9],
      [0.55, '#ffd98a', 0.4],
      [1, '#ffd98a', 0],
    ]),
    linear('ri', [
      [0, '#ffd9a0'],
      [0.2, '#8fc9ee'],
      [1, '#3f9fdc'],
    ]),
    linear('pa', [
      [0, '#fff6cf', 0.95],
      [1, '#ffe08a', 0.25],
    ]),
    linear('q', [
      [0, '#f0d9ac'],
      [1, '#d6b380'],
    ]),
    linear(
      'ray',
      [
        [0, '#fff6cf', 0.55],
        [1, '#fff6cf', 0],
      ],
      'y1="1" y2="0" x2="0"',
    ),
  );
  // Horizon height and sun position, from which the sky, hills, banks and houses are placed. The
  // glints, ripples, sailboat and quay use plain numbers and don't follow if these move.
  const hz = 300,
    sx = 268;
  p += rect(0, 0, WIDTH, HEIGHT, 0, 'url(#s)');
  // Nine wedges fan out from the sun at 18 degree steps, from -72 to 72, with i = 4 upright. Each
  // is 10 wide at the horizon and 60 wide 420 units up. The rotation sits on the outer g, so the
  // fade turns with its wedge.
  for (let i = 0; i < 9; i++)
    p += `<g transform="rotate(${-72 + i * 18} ${sx} ${hz})">${path(`M${sx - 5} ${hz}L${sx - 30} ${hz - 420}H${sx + 30}L${sx + 5} ${hz}z`, 'url(#ray)')}</g>`;
  p += circle(sx, hz - 8, 200, 'url(#sun)') + circle(sx, hz - 8, 46, '#fffdf0');
  const drift = (x: number, y: number, scale: number, opacity: number) =>
    group(x, y, cloud, scale, 0, `opacity="${opacity}"`);
  p += drift(96, 92, 0.72, 0.92) + drift(392, 140, 0.56, 0.85) + drift(30, 176, 0.4, 0.7);
  // Both hills reach a few units below the horizon, so the water painted next covers their lower
  // edge and no sky shows between them.
  p +=
    path(
      `M0 ${hz}V${hz - 46}Q70 ${hz - 84} 150 ${hz - 44}T300 ${hz - 34}T${WIDTH} ${hz - 66}V${hz + 6}H0z`,
      '#a9c4a0',
    ) + path(`M0 ${hz + 4}V${hz - 20}Q110 ${hz - 48} 210 ${hz - 18}T${WIDTH} ${hz - 30}V${hz + 4}z`, '#8fbd84');
  // river with the way of the sun
  p +=
    rect(0, hz, WIDTH, 200, 0, 'url(#ri)') +
    path(`M${sx - 40} ${hz}H${sx + 40}L${sx + 104} ${hz + 190}H${sx - 104}z`, 'url(#pa)', 'opacity=".55"');
  // Each entry is start x, y and length. The first runs from 236 to 300 and so is centred on the
  // sun at 268; the others scatter around that column.
  for (const [x, y, l] of [
    [236, 308, 64],
    [250, 320, 50],
    [222, 334, 92],
    [262, 348, 60],
    [206, 362, 74],
    [270, 374, 86],
    [214, 390, 120],
    [190, 408, 70],
    [290, 412, 70],
    [226, 428, 110],
    [168, 446, 90],
    [300, 448, 84],
  ] as const)
    p += stroke(`M${x} ${y}h${l}`, '#fffbe0', 4.5, 'opacity=".85"');
  // Ripples 36 wide, kept beside the light path. At y 396 that path spans about 196 to 340, while
  // the first ripple covers 20 to 56.
  for (const [x, y] of [
    [20, 396],
    [92, 424],
    [392, 372],
    [414, 420],
    [352, 402],
    [30, 452],
  ] as const)
    p += stroke(`M${x} ${y}q9 -7 18 0t18 0`, '#cdeffd', 4, 'opacity=".8"');
  // ---- the small city on both banks
  const house = (x: number, y: number, k: number, s: { svg: string }) => group(x, y, s.svg, k);
  // The second path retraces the lower edge of the grass backwards and returns 7 to 9 units lower,
  // which gives the strip of shore. The two share their curve numbers, so reshape them together.
  p +=
    path(`M-10 ${hz + 34}V${hz - 6}H150Q176 ${hz + 2} 158 ${hz + 14}Q110 ${hz + 34} -10 ${hz + 46}z`, '#9fd67c') +
    path(`M-10 ${hz + 46}Q110 ${hz + 34} 158 ${hz + 14}v7Q110 ${hz + 42} -10 ${hz + 55}z`, '#c2ab86');
  // Painted from back to front: the base line drops from hz + 8 to hz + 20, so nearer houses
  // overlap those behind.
  p +=
    house(118, hz + 8, 0.3, townHouse({ width: 190, wall: '#ffe1b8', roof: '#4f7fbf' })) +
    house(20, hz + 14, 0.42, flats()) +
    house(92, hz + 20, 0.42, cottage({ width: 190, wall: '#ffd3c4', roof: '#e8633f', door: '#a9653f' }));
  p +=
    path(`M470 ${hz + 56}V${hz - 6}H372Q340 ${hz + 2} 362 ${hz + 18}Q400 ${hz + 44} 470 ${hz + 56}z`, '#9fd67c') +
    path(`M470 ${hz + 56}Q400 ${hz + 44} 362 ${hz + 18}v7Q400 ${hz + 52} 470 ${hz + 65}z`, '#c2ab86');
  p +=
    house(390, hz + 8, 0.3, townHouse({ width: 190, wall: '#d5ecf7', roof: '#c9803f' })) +
    house(436, hz + 24, 0.46, cottage({ width: 200, wall: '#fff0c2', roof: '#3c9c78', door: '#8c5543' }));
  p += icon('sailboat', 318, 320, 66);
  // gulls
  for (const [x, y, k] of [
    [150, 132, 1.3],
    [196, 104, 1],
    [118, 108, 0.8],
    [330, 84, 0.9],
  ])
    p += `<path d="M${x - 17 * k} ${y - 4 * k}q${9 * k} ${-9 * k} ${17 * k} ${3 * k}q${8 * k} ${-12 * k} ${17 * k} ${-3 * k}" fill="none" stroke="#fff" stroke-width="${5 * k}" stroke-linecap="round" stroke-linejoin="round"/>`;
  // quay
  p +=
    rect(0, 486, WIDTH, 120, 0, 'url(#q)') +
    rect(0, 478, WIDTH, 14, 0, '#fff0cf') +
    rect(0, 492, WIDTH, 5, 0, '#b3905f');
  // The joints spread towards the viewer: 116 apart at the top of the quay, 140 apart at the
  // picture's lower edge. The middle one goes from 222 to 216, nearly upright.
  for (let i = 0; i < 5; i++) p += stroke(`M${i * 116 - 10} 500L${i * 140 - 64} ${HEIGHT}`, '#c9a471', 3);
  p += stroke(`M0 540H${WIDTH}`, '#c9a471', 3);
  // railing
  for (let i = 0; i < 7; i++)
    if (i < 2 || i > 3) p += rect(i * 74 + 4, 412, 9, 74, 4, '#5d667d') + circle(i * 74 + 8.5, 411, 8, '#ffc62e');
  // The rails stop at 94 and start again at 296, matching the two posts left out by the loop
  // above. The figure stands in that gap.
  p +=
    rect(-6, 428, 100, 8, 4, '#6f7993') +
    rect(-6, 454, 100, 6, 3, '#6f7993') +
    rect(296, 428, 170, 8, 4, '#6f7993') +
    rect(296, 454, 170, 6, 3, '#6f7993');
  // clock: 6:40
  const cx = 398,
    cy = 250;
  // The post starts at cy + 30, inside the radius of 45, so the discs painted after it hide its
  // top end.
  p +=
    ellipse(cx + 10, 520, 34, 8, '#6b4a2a', 'opacity=".3"') +
    rect(cx - 7, cy + 30, 14, 240, 5, '#4a5368') +
    rect(cx, cy + 30, 7, 240, 4, '#3d4558') +
    rect(cx - 17, 506, 34, 14, 5, '#3d4558') +
    circle(cx, cy + 3, 45, '#3d4558') +
    circle(cx, cy, 45, '#5d667d') +
    circle(cx, cy, 37, '#fffaf0');
  for (let i = 0; i < 12; i++)
    p += `<rect x="${cx - 1.6}" y="${cy - 34}" width="3.2" height="${i % 3 ? 5 : 9}" rx="1.6" fill="#8f6846" transform="rotate(${i * 30} ${cx} ${cy})"/>`;
  // Both hands are drawn pointing at twelve and then turned clockwise. Forty minutes is 40 × 6 =
  // 240 degrees; the hour hand stands at 6 × 30 + 40 × 0.5 = 200. To change the time, recompute
  // both.
  p +=
    `<g transform="rotate(200 ${cx} ${cy})">${rect(cx - 3, cy - 20, 6, 22, 3, '#5b3320')}</g><g transform="rotate(240 ${cx} ${cy})">${rect(cx - 2.4, cy - 29, 4.8, 31, 2.4, '#f4524a')}</g>` +
    circle(cx, cy, 4.6, '#5b3320') +
    group(cx, cy - 45, path('M-14 2Q0 -16 14 2z', '#ffc62e'));
  // him, with all he has
  p +=
    ellipse(228, 574, 86, 14, '#6b4a2a', 'opacity=".32"') +
    path('M150 592L186 566H270L306 592z', '#6b4a2a', 'opacity=".12"') +
    group(194, 570, behind(14, -28), 2.02);
  // Comes after the figure so that the luggage lies in front of him.
  p += icon('luggage', 228, 478, 98);
  return { svg: p };
}
