/*
 * Draws a noodle cook behind his counter while a paper bill of rising rents runs down the wall,
 * over the counter and out of the picture. Layers are appended back to front: wall, shelf, cook,
 * counter, bowl, hand, bill. The result has two parts, because the end of the bill is returned
 * separately as what leaves the frame. That part uses gradients defined in the main string, so
 * both must end up in the same document.
 */
import { circle, ellipse, group, path, rect, shade, stroke } from '../../draw';
import { lettering } from '../../lettering';
import type { Look } from '../../people/Look';
import { PLAYER_SKINS } from '../../people/looks';
import { defs, figure, HEIGHT, linear, type Photo, radial, WIDTH } from './photo';

const cook = { ...PLAYER_SKINS.normal, garment: ['hood', 'apron'], accent: '#fff3d6' } as Look;
/** The rent grows faster than the noodles. */
export function longRent(): Photo {
  // 'pap' runs from left to right and darkens at both sides, which makes the sheet look slightly
  // curved. 'pap2' keeps the default downward direction and shades the roll at the bill's end.
  let p = defs(
    linear('w', [
      [0, '#f0a95a'],
      [1, '#ffd08a'],
    ]),
    radial('l', [
      [0, '#fff3c4', 0.95],
      [0.5, '#ffe6a0', 0.4],
      [1, '#ffe6a0', 0],
    ]),
    linear('ct', [
      [0, '#b06a3c'],
      [1, '#87482a'],
    ]),
    linear(
      'pap',
      [
        [0, '#f4ecdc'],
        [0.12, '#fffdf7'],
        [0.82, '#fffdf7'],
        [1, '#e6dac4'],
      ],
      'x2="1" y2="0"',
    ),
    linear('pap2', [
      [0, '#fffdf7'],
      [0.5, '#e9ddc6'],
      [1, '#cdbd9f'],
    ]),
  );
  p += rect(0, 0, WIDTH, HEIGHT, 0, 'url(#w)');
  // The test reduces to i and j being equal modulo 6, so the bricks lie on diagonals: row 0 has
  // columns 0 and 6, row 1 has 1 and 7. It's fixed arithmetic, so the wall is the same on each
  // call.
  for (let j = 0; j < 12; j++)
    for (let i = 0; i < 8; i++)
      if ((i * 7 + j * 5) % 6 === 0)
        p += rect(i * 64 - (j % 2) * 30, 14 + j * 40, 52, 16, 4, '#e59a4c', 'opacity=".55"');
  p += circle(150, 96, 230, 'url(#l)');
  // lamp
  p +=
    stroke('M60 0V44', '#5b2a1a', 4) +
    path('M18 84Q22 42 60 42Q98 42 102 84z', '#e2452f') +
    path('M74 44Q98 52 102 84H82Q84 60 74 44z', '#bd3523') +
    ellipse(60, 84, 42, 7, '#fff3c4') +
    circle(60, 88, 11, '#fffbe6');
  // shelf with bowls
  p +=
    rect(128, 128, 150, 12, 4, '#a9653f') +
    rect(128, 138, 150, 5, 2, '#7d4628') +
    rect(142, 142, 8, 16, 2, '#7d4628') +
    rect(256, 142, 8, 16, 2, '#7d4628');
  // Stacks of three, built from the bottom. The lowest bowl ends at 108 + 20 = 128, exactly the
  // top of the shelf, and each further one sits 10 higher and covers part of the one below.
  for (const [x, c] of [
    [154, '#f4524a'],
    [198, '#2fabf0'],
    [242, '#36c26b'],
  ] as const)
    for (let k = 0; k < 3; k++)
      p +=
        path(`M${x - 18} ${108 - k * 10}h36q-2 18 -12 20h-12q-10 -2 -12 -20z`, k % 2 ? '#fff7e6' : c) +
        rect(x - 19, 105 - k * 10, 38, 5, 2.5, shade(k % 2 ? '#fff7e6' : c, 0.9));
  // the cook lifts his longest noodle
  const px = 196,
    fy = 548,
    z = 2.7;
  p += ellipse(px + 14, 470, 120, 22, '#7a3f1e', 'opacity=".25"');
  // The origin at the feet is y 548, well below the counter top at 452. The legs are left out and
  // the counter painted next hides the cut, so the counter has to follow the figure.
  p += group(px, fy, figure(cook, { mood: 'shock', armL: 152, armR: -16, nod: 7, shadow: false, legs: false }), z);
  // counter
  p +=
    rect(-4, 462, WIDTH + 8, 140, 0, 'url(#ct)') +
    rect(-4, 452, WIDTH + 8, 20, 6, '#e0a468') +
    rect(-4, 455, WIDTH + 8, 5, 0, '#f2c48d') +
    rect(-4, 472, WIDTH + 8, 8, 0, '#5a2c18', 'opacity=".35"');
  for (let i = 0; i < 6; i++)
    p += rect(10 + i * 80, 494, 66, 90, 6, '#9c5833') + rect(16 + i * 80, 500, 54, 78, 4, '#a9653f');
  // bowl, noodles up to the chopsticks
  const bx = 80,
    by = 438,
    top = 236;
  // One strand from the chopsticks to the bowl. The factor 0.6 gathers the strands at the top:
  // offsets from -24 to 24 are 48 wide in the bowl but only about 29 where they are held.
  const hair = (x: number, d: number, c: string) =>
    stroke(
      `M${bx - 22 + x * 0.6} ${top + d}C${bx - 26 + x * 0.6} ${top + 70} ${bx + x * 1.4} ${top + 110} ${bx + x} ${by - 26}`,
      c,
      5.8,
    );
  p += ellipse(bx + 10, 462, 62, 9, '#5a2c18', 'opacity=".35"');
  p += [-24, -16, -8, 0, 8, 16, 24].map((x, i) => hair(x, i * 1.6 - 2, i % 2 ? '#ffe08a' : '#fff0b4')).join('');
  // The strands end at by - 26 = 412. The rim covers 402 to 413 and the bowl starts at 408, so
  // both must come after the noodles to hide their ends.
  p +=
    path(
      `M${bx - 56} ${by - 30}H${bx + 56}Q${bx + 52} ${by + 16} ${bx + 24} ${by + 22}H${bx - 24}Q${bx - 52} ${by + 16} ${bx - 56} ${by - 30}z`,
      '#f4524a',
    ) +
    path(
      `M${bx + 26} ${by - 30}H${bx + 56}Q${bx + 52} ${by + 16} ${bx + 24} ${by + 22}H${bx + 6}Q${bx + 30} ${by + 6} ${bx + 26} ${by - 30}z`,
      '#c93d36',
    ) +
    rect(bx - 18, by + 19, 36, 8, 3, '#b5342e') +
    rect(bx - 59, by - 36, 118, 11, 5.5, '#fff1d4') +
    stroke(`M${bx - 46} ${by - 10}h70`, '#fff', 4, 'opacity=".8"') +
    [-12, 4, 18]
      .map((x) => stroke(`M${bx + x * 2.2} ${by - 47}q-9 -11 0 -22t0 -22`, '#fff', 5, 'opacity=".75"'))
      .join('');
  // chopsticks in his raised hand
  const hx = 112,
    hy = 334;
  // The hand has its own fixed position, chosen to meet the raised arm. Changing px, fy, z or armL
  // moves the arm but not this. The sticks come before palm and fingers, so that the hand closes
  // over them.
  p +=
    stroke(`M${hx + 12} ${hy + 22}L${bx - 44} ${top - 18}`, '#8c3a24', 7.5) +
    stroke(`M${hx + 20} ${hy + 14}L${bx + 2} ${top - 14}`, '#b5502f', 7.5) +
    circle(hx, hy, 17.5, '#ffd7c2') +
    [0, 1, 2]
      .map(
        (i) => `<g transform="rotate(-38 ${hx} ${hy})">${rect(hx - 13 + i * 9, hy - 12, 8.5, 21, 4.2, '#f7c8b0')}</g>`,
      )
      .join('');
  // ---- the bill: down the wall, over the counter and out of the picture
  const x = 306,
    w = 124;
  p += rect(x + 8, -10, w, 470, 0, '#7a3f1e', 'opacity=".22"') + rect(x, -10, w, 466, 0, 'url(#pap)');
  // Where the paper bends over the counter's edge it shifts 4 to the right and becomes 2 wider, so
  // it seems to come closer. The hanging part reaches 603, past the picture's height of 592.
  p +=
    path(`M${x} 454H${x + w}L${x + w + 6} 474H${x + 4}z`, '#fff') +
    rect(x + 10, 474, w, 130, 0, '#4a2211', 'opacity=".35"') +
    rect(x + 4, 473, w + 2, 130, 0, 'url(#pap)') +
    rect(x + 4, 473, w + 2, 12, 0, '#cdbd9f', 'opacity=".5"');
  p +=
    lettering('房 租', x + w / 2, 32, { size: 34, fill: '#d8392b', align: 'center' }) +
    stroke(`M${x + 14} 60h${w - 28}`, '#d8392b', 3, 'stroke-dasharray="2 8"');
  const rent = ['3,000', '3,400', '4,100', '5,200', '6,800', '8,900'];
  const mon = ['一月', '二月', '三月', '四月', '五月', '六月'];
  let y = 82;
  // Each row is taller than the last and its amount larger: y goes 82, 136, 194.4, 257.2, 324.4,
  // 396, and the type grows from 21 to 34. Amounts turn red from the fourth row. Both arrays need
  // equal length, as mon is read by the index of rent.
  rent.forEach((r, i) => {
    const q = 21 + i * 2.6;
    p +=
      lettering(mon[i], x + 12, y, { size: 16, fill: '#8f6846', weight: 400 }) +
      lettering(r, x + w - 10, y + 18 + i * 1.7, { size: q, fill: i > 2 ? '#d8392b' : '#5b3320', align: 'right' });
    y += 54 + i * 4.4;
  });
  // The seventh month is placed by hand, because it belongs on the hanging part below the bend and
  // not in the row spacing above.
  p +=
    lettering('七月', x + 16, 502, { size: 18, fill: '#8f6846', weight: 400 }) +
    lettering('12,000', x + w - 2, 540, { size: 33, fill: '#d8392b', align: 'right' });
  // Starts 14 above the lower edge, so it overlaps the sheet in the main picture without a gap,
  // then ends in a roll below the edge. It shares x and w with the bill and so stays aligned with
  // it.
  const over =
    rect(x + 4, HEIGHT - 14, w + 2, 28, 0, 'url(#pap)') +
    ellipse(x + 4 + (w + 2) / 2 + 5, HEIGHT + 30, (w + 8) / 2, 9, '#4a2a1c', 'opacity=".22"') +
    rect(x, HEIGHT + 2, w + 10, 27, 13.5, 'url(#pap2)') +
    ellipse(x + w + 4, HEIGHT + 15.5, 7, 13.5, '#cbb992') +
    `<ellipse cx="${x + w + 4}" cy="${HEIGHT + 15.5}" rx="4" ry="8" fill="none" stroke="#8f7a58" stroke-width="2"/>`;
  return { svg: p, over };
}
