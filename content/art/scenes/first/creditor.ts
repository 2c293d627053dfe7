/*
 * Paints one photograph: an angry man in dark glasses behind a counter, a small sad figure
 * mirrored in both lenses, and a strip of paper with a sum. The SVG grows in p from back to front,
 * so whatever is added later hides what lies beneath it. The strip is returned apart, as over,
 * since the album clips svg to the photograph but not over.
 */
import { circle, ellipse, group, icon, path, rect, stroke } from '../../draw';
import { lettering } from '../../lettering';
import type { Look } from '../../people/Look';
import { LOOKS, PLAYER_SKINS } from '../../people/looks';
import { clip, defs, figure, HEIGHT, linear, type Photo, radial, WIDTH } from './photo';

/** Whom he owes, and how much. */
export function creditor(): Photo {
  const boss = LOOKS.npc_01;
  // Shapes further down refer to these gradients by id, so an id and its url(#...) have to change
  // together. A third value in a stop is its opacity.
  let p = defs(
    linear('w', [
      [0, '#2f2547'],
      [1, '#6a4460'],
    ]),
    radial('l', [
      [0, '#ffe9b0', 0.95],
      [0.4, '#ffc873', 0.45],
      [1, '#ffc873', 0],
    ]),
    linear('cone', [
      [0, '#fff0b8', 0.62],
      [1, '#ffd98a', 0.02],
    ]),
    linear('ct', [
      [0, '#a9653f'],
      [1, '#6f3a22'],
    ]),
    linear('lens', [
      [0, '#4a4468'],
      [0.5, '#241f38'],
      [1, '#161226'],
    ]),
  );
  p += rect(0, 0, WIDTH, HEIGHT, 0, 'url(#w)');
  // Odd rows start 30 further left, so that joints do not line up. The last row begins at y 442
  // and ends above the counter.
  for (let j = 0; j < 13; j++)
    for (let i = 0; i < 8; i++)
      if ((i * 7 + j * 5) % 5 === 0) p += rect(i * 64 - (j % 2) * 30, 10 + j * 36, 50, 15, 4, '#fff', 'opacity=".05"');
  // chairs stand on the tables: closing day
  for (const [x, k] of [
    [44, 1],
    [418, -1],
  ])
    p +=
      `<g transform="translate(${x} 0) scale(${k} 1)" opacity=".9">` +
      rect(-62, 388, 124, 12, 4, '#4b2d3a') +
      rect(-50, 400, 10, 90, 2, '#3d2433') +
      rect(36, 400, 10, 90, 2, '#3d2433') +
      rect(-36, 372, 64, 12, 4, '#5d3946') +
      rect(-34, 300, 9, 76, 3, '#4b2d3a') +
      rect(16, 300, 9, 76, 3, '#4b2d3a') +
      '</g>';
  // his shadow is bigger than he
  p += path(
    'M66 592V360Q70 300 128 288Q92 220 104 150Q124 60 236 54Q348 60 366 150Q378 226 338 288Q396 300 402 360V592z',
    '#1b1430',
    'opacity=".4"',
  );
  // lamp
  p +=
    path('M196 62H264L424 600H36z', 'url(#cone)') +
    circle(230, 66, 130, 'url(#l)') +
    stroke('M230 0V26', '#160f22', 5) +
    path('M176 66Q182 24 230 24Q278 24 284 66z', '#e2452f') +
    path('M246 25Q278 34 284 66H262Q262 40 246 25z', '#b53523') +
    ellipse(230, 66, 54, 9, '#fff3c4');
  // ---- 钱有财
  const z = 3.8,
    x = 230,
    fy = 612;
  // Added after the lamp's cone, so the light stays behind him. The counter will cover all from y
  // 488 down, which is why he needs no legs, and why his hands are drawn separately on top of it.
  p += group(x, fy, figure(boss, { mood: 'angry', armL: 9, armR: -9, shadow: false, legs: false }), z);
  // in his glasses: somebody small
  const gy = fy - (62 + 26) * z;
  // Draws one lens around cx. Its height follows from his figure: gy is 612 - 88 * 3.8 = 277.6, so
  // a change of z or fy moves the glasses along with the face.
  const lens = (cx: number) => {
    const w = 84,
      h = 46;
    // Its origin lies at gy + 26, but the opening ends at gy + 20, so the lowest part of the small
    // figure is cut off.
    const small = group(
      cx + 2,
      gy + 26,
      figure({ ...PLAYER_SKINS.normal } as Look, { mood: 'sad', armL: 8, armR: -8, shadow: false }),
      0.4,
    );
    // The frame is 84 by 46 and the opening 3 smaller on every side. The slanting gleam comes
    // last, to lie on the glass in front of the reflection.
    return (
      rect(cx - w / 2, gy - h / 2, w, h, 17, '#0f0b1c') +
      clip(
        rect(cx - w / 2 + 3, gy - h / 2 + 3, w - 6, h - 6, 14, '#fff'),
        rect(cx - w / 2, gy - h / 2, w, h, 0, 'url(#lens)') +
          ellipse(cx + 2, gy + 20, 26, 8, '#ffc873', 'opacity=".5"') +
          small +
          path(`M${cx - 40} ${gy + 24}L${cx - 8} ${gy - 24}h13L${cx - 27} ${gy + 24}z`, '#fff', 'opacity=".16"'),
      )
    );
  };
  // The lenses reach from 143 to 227 and from 233 to 317. The bar, drawn first, shows only in the
  // gap of 6 between them and for 5 at either side.
  p += stroke(`M${x - 92} ${gy - 7}H${x + 92}`, '#0f0b1c', 7) + lens(x - 45) + lens(x + 45);
  // the counter, his milk, the number
  p +=
    rect(-4, 500, WIDTH + 8, 100, 0, 'url(#ct)') +
    rect(-4, 488, WIDTH + 8, 20, 6, '#d99a5f') +
    rect(-4, 491, WIDTH + 8, 5, 0, '#f0c08a') +
    rect(-4, 508, WIDTH + 8, 7, 0, '#3d1c10', 'opacity=".4"');
  // hands on the counter
  p +=
    ellipse(x - 86, 491, 26, 14, '#ffd7c2') +
    ellipse(x + 86, 491, 26, 14, '#f5c6ae') +
    [-8, 0, 8].map((d) => stroke(`M${x - 86 + d} 489v9M${x + 86 + d} 489v9`, '#e0a88c', 2.4)).join('') +
    circle(x + 78, 484, 6.5, '#ffc62e') +
    circle(x + 78, 483, 2.8, '#fff3c4');
  // Centre of the glass of milk. Its bottom comes to my + 48 = 494, just below the counter's upper
  // edge at 488, so that it stands on the counter.
  const mx = 404,
    my = 446;
  p +=
    ellipse(mx + 8, 494, 34, 7, '#3d1c10', 'opacity=".35"') +
    path(`M${mx - 25} ${my - 34}h50l-5 74q-1 8 -9 8h-22q-8 0 -9 -8z`, '#d9ecfb', 'opacity=".9"') +
    path(`M${mx - 23.5} ${my - 12}h47l-4 51q-1 6 -7 6h-25q-6 0 -7 -6z`, '#fffdf7') +
    path(`M${mx + 10} ${my - 34}h15l-5 74q-1 8 -9 8h-7z`, '#b9cbe4', 'opacity=".5"') +
    [-9, 9].map((d) => stroke(`M${mx + d} ${my - 44}q-9 -11 0 -22t0 -22`, '#fff', 5, 'opacity=".75"')).join('');
  p += icon('abacus', 8, 420, 78);
  // Paper from a to b with the characters on it, 40 apart from x 24; the twelfth sits at 464,
  // inside the paper's end at 484. The sign and the currency are red, the digits dark. All is
  // turned around 230,552, the middle of the paper's height.
  const strip = (a: number, b: number) =>
    `<g transform="rotate(-2.2 230 552)">${rect(a + 4, 531, b - a, 56, 3, '#2f150b', 'opacity=".35"')}${rect(a, 524, b - a, 56, 3, '#fffaf0')}${rect(a, 524, b - a, 7, 2, '#f4524a', 'opacity=".85"')}${'欠¥8617042950'
      .split('')
      .map((c, i) =>
        30 + i * 41 > a - 20 && i < 13
          ? lettering(c, 24 + i * 40, 556, {
              size: i === 0 ? 32 : 35,
              fill: i < 2 ? '#d8392b' : '#3a2018',
              align: 'center',
            })
          : '',
      )
      .join('')}</g>`;
  // the number goes on outside of the picture
  const over = clip(
    rect(0, 480, 560, 140, 0, '#fff'),
    strip(-6, 484) +
      `<g transform="rotate(-2.2 230 552)">${path('M483 524H500l-7 9l7 9l-7 10l7 9l-7 10l7 9H483z', '#fffaf0')}${rect(483, 524, 14, 7, 1, '#f4524a', 'opacity=".85"')}</g>`,
  );
  // The torn end has to use the same rotation as the strip and starts at 483, one before the paper
  // ends, so that no gap opens between them.
  return { svg: p, over };
}
