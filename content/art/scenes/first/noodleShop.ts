/*
 * Draws a tiny noodle shop between tall towers at dusk, its shutter nearly down and the cook
 * sitting outside with a bowl. One helper builds a tower with windows from a seed, another a bowl
 * around its own origin. The shop and its steam are gathered in separate strings, so the shop can
 * be laid over its shadow as a whole and the steam can share one opacity. The rest is appended
 * from sky to foreground, where later shapes cover earlier ones.
 */
import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../../draw';
import { lettering } from '../../lettering';
import type { Look } from '../../people/Look';
import { PLAYER_SKINS } from '../../people/looks';
import { defs, figure, HEIGHT, linear, type Photo, radial, WIDTH } from './photo';

const hero = PLAYER_SKINS.normal;
/**
 * Copies the player's look and replaces only garment and accent, so cook and player share their
 * other features.
 */
const cook = { ...hero, garment: ['hood', 'apron'], accent: '#fff3d6' } as Look;
/** cold tower of the big city, windows in rows */
const tower = (x: number, y: number, w: number, c: string, seed: number, lit = 0.2) => {
  // The body is 700 tall whatever y is, so even the tower starting at -30 runs on to 670, below
  // the picture. The street painted later hides the foot. The right 18 percent is a second shade
  // for the side turned away from the light.
  let s =
    rect(x, y, w, 700, 5, c) +
    rect(x + w * 0.82, y, w * 0.18, 700, 3, shade(c, 0.86)) +
    rect(x - 4, y, w + 8, 9, 3, shade(c, 1.2));
  // The seed fixes the window pattern: the same seed and size give the same tower on each call,
  // and neighbours differ because they're given different seeds.
  let q = seed;
  const r = () => (q = (q * 1103515245 + 12345) & 0x7fffffff) / 0x7fffffff;
  // Columns are 19 apart, with 12 kept back for the margins. A width of 132 gives 6, 78 gives 3,
  // and below 31 there are no windows.
  const n = Math.floor((w - 12) / 19);
  for (let j = 0; j < 24; j++)
    for (let i = 0; i < n; i++) {
      // One number decides both colour and opacity of a window. With lit at 0.16 about 16 percent
      // glow, the next 39 percent are the lighter unlit shade and the remaining 45 percent the
      // duller one. From 0.55 upwards the middle group would vanish.
      const k = r();
      const yy = y + 22 + j * 25;
      // Leaves out windows that the street would cover, as it begins at 490. A tower at y -30
      // keeps 20 of the 24 rows, its last at 467; one at 260 keeps 8.
      if (yy > 480) continue;
      s += rect(
        x + 9 + i * 19,
        yy,
        11,
        15,
        1.5,
        k < lit ? '#ffe9a6' : k < 0.55 ? shade(c, 1.32) : shade(c, 1.16),
        k < lit ? 'opacity=".85"' : '',
      );
    }
  return s;
};
/**
 * Back to front: body, shaded side, rim, broth, noodles, foot and highlight. The body is 44 wide
 * before scaling, so the 1.36 used below makes it about 60.
 */
const bowl = (x: number, y: number, s = 1) =>
  group(
    x,
    y,
    path('M-22 -4H22Q20 16 9 18H-9Q-20 16 -22 -4z', '#f4524a') +
      path('M8 -4H22Q20 16 9 18H3Q10 12 8 -4z', '#c93d36') +
      ellipse(0, -4, 22, 6.5, '#fff0cf') +
      ellipse(0, -3.6, 18, 4.8, '#f0b24f') +
      stroke('M-11 -5q5 -4 10 0t11 -1', '#fff3c4', 2.6) +
      rect(-7, 17, 14, 4, 2, '#c93d36') +
      stroke('M-18 5h24', '#fff', 2.5, 'opacity=".8"'),
    s,
  );
/** The smallest shop of the big city, on its last evening. */
export function noodleShop(): Photo {
  let p = defs(
    linear('s1', [
      [0, '#232a5c'],
      [0.5, '#6c5aa6'],
      [0.85, '#e58d86'],
    ]),
    radial('wm', [
      [0, '#ffe6a0', 0.95],
      [0.42, '#ffc46a', 0.48],
      [1, '#ffc46a', 0],
    ]),
    linear('str', [
      [0, '#4b4a78'],
      [1, '#2c2d55'],
    ]),
    linear('st', [
      [0, '#fff', 0],
      [0.35, '#fff', 0.75],
      [1, '#fff3d8', 0.95],
    ]),
    linear('inn', [
      [0, '#ffd98a'],
      [1, '#ffb55a'],
    ]),
    radial('moon', [
      [0, '#fff8dc', 0.8],
      [1, '#fff8dc', 0],
    ]),
  );
  p += rect(0, 0, WIDTH, HEIGHT, 0, 'url(#s1)');
  // moon in the gap
  p +=
    circle(232, 92, 88, 'url(#moon)') +
    circle(232, 92, 34, '#fff2c4') +
    circle(222, 84, 6, '#f0dca0') +
    circle(243, 101, 8, '#f0dca0') +
    circle(241, 80, 4, '#f0dca0');
  // towers: far, then near
  p +=
    tower(92, 150, 78, '#5b5a9c', 5, 0.12) +
    tower(296, 120, 72, '#565797', 9, 0.12) +
    tower(-34, -30, 132, '#3f4684', 3, 0.16) +
    tower(358, -30, 132, '#3a4180', 8, 0.16);
  // These come after the two giants and stand partly in front of them. Together the towers leave
  // roughly 174 to 292 free, in which the moon spans 198 to 266; keep that gap when changing x or
  // width.
  p += tower(58, 236, 62, '#474e8e', 12, 0.14) + tower(344, 260, 50, '#474e8e', 17, 0.14);
  // street
  p +=
    rect(0, 496, WIDTH, 120, 0, 'url(#str)') +
    rect(0, 490, WIDTH, 12, 0, '#7a73a8') +
    rect(0, 490, WIDTH, 4, 0, '#a59bcb');
  // light of the shop
  p += ellipse(236, 424, 226, 156, 'url(#wm)');
  // ---- the smallest shop of the city, between two giants
  const x = 116,
    w = 240,
    b = 492,
    h = 152,
    y = b - h;
  // The shop is built up in m and joins the picture only after its shadow. Its top is b - h = 340,
  // so a new height grows upwards and the base stays on the street.
  let m = rect(x, y, w, h, 4, '#c9744a') + rect(x + w - 20, y, 20, h, 3, '#a95d3a');
  // The test holds where i and j are equal modulo 4, which sets the bricks on diagonals: row 0
  // gets columns 0 and 4, row 1 gets 1 and 5.
  for (let j = 0; j < 6; j++)
    for (let i = 0; i < 6; i++)
      if ((i * 3 + j * 5) % 4 === 0) m += rect(x + 6 + i * 40 + (j % 2) * 16, y + 10 + j * 24, 24, 8, 2, '#b4653f');
  // opening with the shutter almost down
  const ox = x + 18,
    ow = 148;
  // The whole lit room is painted first, from y 364 down to 492, then the stools, then the shutter
  // over them. The shutter's bottom bar ends at 460, so a strip of 32 stays open, where the stools
  // can be seen.
  m += rect(ox - 6, y + 18, ow + 12, h - 18, 4, '#5a3226') + rect(ox, y + 24, ow, h - 24, 2, 'url(#inn)');
  m +=
    rect(ox + 12, b - 26, 26, 5, 2, '#a9653f') +
    rect(ox + 16, b - 21, 4, 21, 0, '#8a4d2c') +
    rect(ox + 30, b - 21, 4, 21, 0, '#8a4d2c') +
    rect(ox + 100, b - 26, 26, 5, 2, '#a9653f') +
    rect(ox + 104, b - 21, 4, 21, 0, '#8a4d2c') +
    rect(ox + 118, b - 21, 4, 21, 0, '#8a4d2c');
  m += rect(ox, y + 24, ow, 92, 0, '#c3cbdb');
  // Each slat is a dark line with a light one directly beneath it, every 10 units, which makes the
  // flat panel look ribbed.
  for (let i = 0; i < 9; i++)
    m += rect(ox, y + 30 + i * 10, ow, 3, 0, '#98a3ba') + rect(ox, y + 33 + i * 10, ow, 2, 0, '#e1e7f0');
  m +=
    rect(ox, y + 112, ow, 8, 3, '#7d879c') +
    rect(ox + ow / 2 - 12, y + 117, 24, 6, 3, '#5d667d') +
    rect(ox, y + 24, ow, 10, 0, '#3a2030', 'opacity=".22"');
  // note on the shutter
  m += `<g transform="rotate(-4 ${ox + 94} ${y + 74})">${rect(ox + 47, y + 53, 96, 46, 3, '#3a2030', 'opacity=".22"')}${rect(ox + 45, y + 50, 96, 46, 3, '#fffaf0')}${lettering('谢谢大家', ox + 93, y + 64, { size: 18, fill: '#c0392b', align: 'center' })}${stroke(`M${ox + 64} ${y + 83}q7 6 14 0M${ox + 108} ${y + 83}q7 6 14 0M${ox + 86} ${y + 82}q7 8 14 0`, '#8a6a52', 2.6)}${rect(ox + 80, y + 45, 26, 9, 2, '#ffd08a', 'opacity=".9"')}</g>`;
  // little window with a lamp
  m +=
    rect(x + 182, y + 34, 46, 50, 4, '#fff1d0') +
    rect(x + 186, y + 38, 38, 42, 2, '#ffdd86') +
    rect(x + 203, y + 38, 4, 42, 0, '#fff1d0') +
    rect(x + 178, y + 84, 54, 8, 3, '#e6cfa0') +
    icon('potted-plant', x + 190, y + 48, 36);
  // menu
  m +=
    rect(x + 184, y + 102, 42, 40, 3, '#3f5a4c') +
    rect(x + 190, y + 110, 30, 4, 2, '#ffe27a') +
    rect(x + 190, y + 119, 22, 3, 1, '#d4e6da') +
    rect(x + 190, y + 127, 26, 3, 1, '#d4e6da');
  // awning and sign
  for (let i = 0; i < 8; i++)
    m += path(`M${x - 12 + i * 33} ${y - 6}h33.5v22a16.5 16 0 0 1 -33.5 0z`, i % 2 ? '#fff6e2' : '#f0603a');
  m += rect(x - 16, y - 14, w + 32, 12, 5, '#b53a1d') + rect(x - 2, y + 30, w + 4, 8, 0, '#3a2030', 'opacity=".0"');
  m +=
    rect(x + 34, y - 74, 172, 58, 11, '#5a2413') +
    rect(x + 34, y - 79, 172, 58, 11, '#8c3a24') +
    `<rect x="${x + 40}" y="${y - 73}" width="160" height="46" rx="7" fill="none" stroke="#ffcf70" stroke-width="2.5"/>` +
    lettering('小小面馆', x + 120, y - 50, { size: 33, fill: '#ffe9a8', align: 'center', spacing: 3 });
  // chimney
  m +=
    rect(x + 214, y - 62, 20, 52, 3, '#8d95ab') +
    rect(x + 226, y - 62, 8, 52, 2, '#737b92') +
    rect(x + 208, y - 70, 32, 11, 4, '#b3bbcd');
  // lanterns
  for (const lx of [x - 2, x + w + 2])
    m +=
      stroke(`M${lx} ${y + 14}v10`, '#4a2a1c', 3) +
      ellipse(lx, y + 42, 17, 20, '#f4524a') +
      ellipse(lx - 5, y + 40, 5, 15, '#ff8a70', 'opacity=".8"') +
      rect(lx - 8, y + 21, 16, 5, 2, '#ffc62e') +
      rect(lx - 8, y + 59, 16, 5, 2, '#ffc62e') +
      stroke(`M${lx} ${y + 64}v12`, '#ffc62e', 3);
  p += rect(x + 4, b - 5, w + 6, 12, 6, '#1c1a3a', 'opacity=".35"') + m;
  // steam rises out of the chimney, over the roofs, and passes the moon
  const cx = x + 224,
    cy = y - 74;
  // The plume is relative to cx and cy, a point 4 above the chimney's cap. It rises in a bend and
  // drifts left to about (184, 102), crossing the moon.
  let v = path(
    `M${cx - 9} ${cy}C${cx - 34} ${cy - 42} ${cx + 30} ${cy - 66} ${cx - 12} ${cy - 108}C${cx - 50} ${cy - 134} ${cx - 128} ${cy - 120} ${cx - 156} ${cy - 164}C${cx - 96} ${cy - 190} ${cx + 22} ${cy - 170} ${cx + 26} ${cy - 108}C${cx + 30} ${cy - 74} ${cx + 2} ${cy - 44} ${cx + 9} ${cy}z`,
    '#fff',
  );
  // Round puffs swell the outline of the plume. The one at -92, -176 lands at (248, 90), right
  // beside the moon's centre.
  for (const [a, d, r] of [
    [-150, -172, 18],
    [-126, -184, 26],
    [-92, -176, 30],
    [-56, -168, 32],
    [-20, -152, 30],
    [6, -128, 24],
    [-166, -182, 16],
    [4, -34, 14],
    [0, -62, 17],
    [6, -88, 20],
  ])
    v += circle(cx + a, cy + d, r, '#fff');
  // The puffs and the plume are solid white, and the opacity sits on the group around them. So
  // they blend into one even cloud; with an opacity on each shape the overlaps would show as
  // brighter patches. The second group adds highlights, moved 4 left and 3 up.
  p +=
    `<g opacity=".62">${v}</g>` +
    `<g opacity=".5">${[
      [-128, -190, 18],
      [-94, -184, 20],
      [-58, -178, 21],
      [-24, -160, 18],
      [-4, -68, 9],
    ]
      .map(([a, d, r]) => circle(cx + a - 4, cy + d - 3, r, '#fff'))
      .join('')}</g>`;
  // warm light on the wet street
  p +=
    ellipse(200, 520, 138, 20, '#ffc46a', 'opacity=".5"') +
    [
      [150, 548, 54],
      [214, 560, 70],
      [236, 540, 60],
      [120, 574, 40],
      [300, 556, 40],
      [190, 582, 60],
    ]
      .map(([a, d, l]) => stroke(`M${a} ${d}h${l}`, '#ffcf86', 5, 'opacity=".38"'))
      .join('');
  // the cook with the last bowl, and the last guest
  const sit = figure(cook, {
    mood: 'plain',
    legL: 34,
    legR: -30,
    armL: -46,
    armR: 44,
    nod: 5,
    drop: 8,
    front: true,
    shadow: false,
  });
  // The crate goes in before the cook, so that he sits on it and his legs hang in front.
  p +=
    ellipse(104, 566, 88, 15, '#16152f', 'opacity=".45"') +
    rect(50, 508, 106, 56, 7, '#8a5a34') +
    rect(50, 502, 106, 15, 6, '#b47b48') +
    rect(62, 526, 82, 6, 0, '#744827') +
    rect(62, 543, 82, 6, 0, '#744827');
  // The arms at -46 and 44 degrees both swing inwards to where the bowl is. The bowl has its own
  // position and follows the figure, covering his hands, so a change of pose or scale means
  // placing it again.
  p +=
    group(102, 560, sit, 1.78) +
    bowl(103, 500, 1.36) +
    [
      [30, 2],
      [43, -6],
      [56, 4],
    ]
      .map(([a, d]) => stroke(`M${90 + a} ${484 + d}q-8 -10 0 -20t0 -20`, '#fff', 5, 'opacity=".85"'))
      .join('');
  // The cat's shadow is centred at 292, the middle of an icon 102 wide starting at 240.
  p += ellipse(292, 570, 56, 10, '#16152f', 'opacity=".45"') + icon('cat', 240, 476, 102);
  return { svg: p };
}
