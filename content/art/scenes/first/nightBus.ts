/*
 * Draws a bus leaving a city at night, with the player waving from a window and somebody waving
 * back at the stop. The sky and skyline look random but come from fixed arithmetic, so they are
 * alike on each call. The bus is collected in a string of its own and added in one go, after the
 * road and its headlight beam and before the pavement with the lamp and the waving figure.
 * Passengers are whole figures without legs, cut to their windows by clip paths.
 */
import { streetLamp } from '../../city/props';
import { circle, ellipse, group, path, rect, stroke } from '../../draw';
import { lettering } from '../../lettering';
import { LOOKS, PLAYER_SKINS } from '../../people/looks';
import { clip, defs, figure, HEIGHT, linear, type Photo, radial, star, WIDTH } from './photo';

const hero = PLAYER_SKINS.normal;
/** The bus leaves, and somebody waves who wouldn't be seen waving. */
export function nightBus(): Photo {
  let p = defs(
    linear('s', [
      [0, '#141b44'],
      [0.55, '#3d4488'],
      [1, '#7a6ab0'],
    ]),
    radial('mo', [
      [0, '#fff4cf', 0.7],
      [1, '#fff4cf', 0],
    ]),
    linear('bus', [
      [0, '#fff6e0'],
      [1, '#f0dcb6'],
    ]),
    linear('win', [
      [0, '#ffe9a6'],
      [1, '#ffc66e'],
    ]),
    linear(
      'beam',
      [
        [0, '#fff3c4', 0.75],
        [1, '#fff3c4', 0],
      ],
      'x2="1" y2="0"',
    ),
    linear('cone', [
      [0, '#ffe9a6', 0.6],
      [1, '#ffd27a', 0],
    ]),
    radial('pool', [
      [0, '#ffdf9a', 0.75],
      [1, '#ffdf9a', 0],
    ]),
  );
  p += rect(0, 0, WIDTH, HEIGHT, 0, 'url(#s)');
  // Scatters 62 stars without a random source. 97 shares no factor with the width of 460, so no
  // two get the same x; the modulo 270 keeps them in the upper sky. For i = 5 the star is at x 516
  // - 460 = 56 and y 342 - 270 = 72.
  for (let i = 0; i < 62; i++)
    p += circle(
      (i * 97 + 31) % WIDTH,
      (i * i * 13 + 17) % 270,
      1.2 + (i % 3) * 0.8,
      '#fff3c4',
      `opacity="${0.4 + (i % 4) * 0.15}"`,
    );
  p += star(118, 62, 6, '#fff3c4') + star(300, 40, 5, '#fff3c4') + star(426, 150, 6, '#fff3c4');
  p +=
    circle(352, 104, 120, 'url(#mo)') +
    path('M25 8a13 13 0 1 0 6 18a11 11 0 0 1-6-18z', '#ffe9b0', 'transform="translate(288 42) scale(3.5)"');
  // the big city stays behind
  let q = 5;
  // A small generator giving values from 0 to 1; the mask keeps the state non-negative. The first
  // call gives about 0.569. Each call advances q, so adding, removing or reordering a call redraws
  // the skyline from there on.
  const r = () => (q = (q * 1103515245 + 12345) & 0x7fffffff) / 0x7fffffff;
  for (let x = -10; x < 470; x += 38) {
    // With the first value of 0.569 the first house is 60 + 74 = 134 high. Those right of 250 are
    // 40 lower, which leaves the moon more open sky.
    const h = 60 + r() * 130 - (x > 250 ? 40 : 0),
      w = 34 + r() * 14;
    p += rect(x, 350 - h, w, h + 20, 3, x % 3 ? '#2b3270' : '#323a7c');
    // A height of 134 gives 134 / 18 - 1, about 6.4, so seven rows with two windows each. Roughly
    // four in ten are lit.
    for (let j = 0; j < h / 18 - 1; j++)
      for (let i = 0; i < 2; i++)
        if (r() < 0.4) p += rect(x + 8 + i * 13, 358 - h + j * 18, 6, 8, 1, '#ffdd86', 'opacity=".8"');
  }
  p += path(`M0 344Q110 312 230 336T${WIDTH} 318V420H0z`, '#252b60');
  // road
  p +=
    rect(0, 396, WIDTH, 210, 0, '#3b4070') +
    rect(0, 392, WIDTH, 8, 0, '#565c94') +
    [0, 1, 2, 3, 4].map((i) => rect(i * 112 - 30, 486, 66, 8, 4, '#ffe9b0', 'opacity=".55"')).join('');
  // ---- the night bus, off to the right
  const y = 236,
    b = 446;
  // The beam starts at x 402, behind the front of the bus, which reaches 420 and is painted later.
  // That hides its blunt end.
  p +=
    ellipse(190, b + 8, 236, 15, '#121634', 'opacity=".55"') +
    path(`M402 ${b - 66}L620 ${b - 96}V${b + 46}L402 ${b - 30}z`, 'url(#beam)');
  let s =
    path(`M-60 ${y}H366Q402 ${y} 410 ${y + 44}L420 ${y + 108}V${b - 14}Q420 ${b} 406 ${b}H-60z`, 'url(#bus)') +
    path(`M-60 ${y + 122}H420V${b - 14}Q420 ${b} 406 ${b}H-60z`, '#f0603a') +
    rect(-60, y + 122, 480, 9, 0, '#ffc62e') +
    rect(-60, b - 22, 478, 22, 6, '#c8482a') +
    rect(-60, y, 428, 10, 5, '#fff', 'opacity=".8"') +
    rect(-10, y - 13, 130, 17, 6, '#d9c9a8') +
    rect(170, y - 13, 96, 17, 6, '#d9c9a8');
  // windows with those who sleep
  const wy = y + 30,
    wh = 80;
  // The white rect only gives the clip its shape and isn't painted. Clipping is needed because the
  // seat back and the figures extend below the window's 80 units. The slanted highlight comes
  // last, so it lies over the sleeper like a reflection on glass.
  const seat = (x: number, w: number, inner: string) =>
    rect(x - 5, wy - 5, w + 10, wh + 10, 13, '#e0c797') +
    clip(
      rect(x, wy, w, wh, 9, '#fff'),
      rect(x, wy, w, wh, 0, 'url(#win)') +
        rect(x + w * 0.2, wy + 44, w * 0.66, 60, 12, '#c8734a') +
        inner +
        path(`M${x - 4} ${wy + 62}L${x + 40} ${wy - 4}h15L${x + 8} ${wy + 84}z`, '#fff', 'opacity=".24"'),
    );
  s += seat(
    -40,
    62,
    group(-2, wy + 146, figure(LOOKS.npc_36, { mood: 'blink', nod: 14, shadow: false, legs: false }), 1.02),
  );
  s +=
    seat(
      44,
      78,
      group(84, wy + 146, figure(LOOKS.npc_33, { mood: 'blink', nod: -14, shadow: false, legs: false }), 1.04),
    ) + lettering('z', 112, wy + 14, { size: 17, fill: '#7a5a9a' });
  // the player at the open window
  s += rect(139, wy - 5, 118, wh + 10, 13, '#e0c797') + rect(144, wy, 108, wh, 9, 'url(#win)');
  // This clip is wider than the window and begins 60 above the roof line, so the raised arm can
  // reach outside. It ends at the sill, wy + wh = 346, and the ledge painted over that line hides
  // the cut.
  s +=
    clip(
      path(`M100 ${y - 60}H300V${wy + wh}H100z`, '#fff'),
      group(
        200,
        wy + 138,
        figure(hero, { mood: 'sad', armL: 142, armR: -18, nod: -5, shadow: false, legs: false }),
        1.34,
      ),
    ) + rect(139, wy + wh - 1, 118, 9, 4, '#cfb27c');
  // door and driver
  s +=
    rect(274, wy - 8, 54, 168, 9, '#e0c797') +
    rect(279, wy - 3, 21, 158, 5, '#ffd98a') +
    rect(303, wy - 3, 21, 158, 5, '#ffd98a');
  // The same outline is used twice, once as the lit pane and once as the clip for the driver.
  // Change both together.
  s +=
    path(`M342 ${wy}H372Q388 ${wy} 393 ${wy + 24}L402 ${wy + wh}H342z`, 'url(#win)') +
    clip(
      path(`M342 ${wy}H372Q388 ${wy} 393 ${wy + 24}L402 ${wy + wh}H342z`, '#fff'),
      group(366, wy + 134, figure(LOOKS.baoan, { mood: 'plain', shadow: false, legs: false }), 0.92),
    );
  s +=
    rect(146, y + 140, 116, 34, 8, '#3a1a10') +
    lettering('河畔市', 204, y + 157, { size: 23, fill: '#ffd54a', align: 'center', spacing: 3 });
  s += ellipse(410, b - 48, 11, 15, '#fffbe0') + rect(394, b - 14, 30, 11, 5, '#d3cbb9');
  for (const wx of [62, 350])
    s +=
      path(`M${wx - 44} ${b}a44 44 0 0 1 88 0z`, '#8c2f1b') +
      circle(wx, b - 2, 35, '#20223f') +
      circle(wx, b - 2, 20, '#c9cfe0') +
      circle(wx, b - 2, 8, '#6d7390');
  p += s;
  // the stop, under a lamp: he looks away, but he waves
  p +=
    path(`M0 470Q120 462 230 484T${WIDTH} 508V${HEIGHT}H0z`, '#7c78ae') +
    path(`M0 478Q120 470 230 492T${WIDTH} 516V${HEIGHT}H0z`, '#918cc0');
  // The paving lines stand 74 apart at the lower edge and 62 apart at the top. Their upper ends
  // drop by 3 each, following the slope of the pavement's edge.
  for (let i = 0; i < 7; i++)
    p += stroke(`M${i * 74 - 20} ${HEIGHT}L${i * 62 + 30} ${488 + i * 3}`, '#7c78ae', 3, 'opacity=".6"');
  p +=
    ellipse(330, 562, 150, 40, 'url(#pool)') +
    path('M390 214H422L470 590H206z', 'url(#cone)') +
    group(406, 556, streetLamp().svg, 1.78);
  // The front option paints the right arm over the body, as that is the one with the cup, while
  // the left is raised to 148 degrees to wave.
  p += group(300, 574, figure(LOOKS.npc_01, { mood: 'angry', armL: 148, armR: -14, nod: 5, front: true }), 1.66);
  // a tear under the glasses, milk in his hand
  p += path(
    'M0 -9C5 -2 6 1 6 4A6 6 0 0 1 -6 4C-6 1 -5 -2 0 -9z',
    '#9fe0ff',
    'transform="translate(321 443) scale(1.05)"',
  );
  // The cup has a fixed place below the right shoulder, which this pose puts at about (330, 479).
  // Move the figure or change armR, and the cup, like the tear, has to be moved by hand.
  const mx = 344,
    my = 522;
  p +=
    path(`M${mx - 12} ${my - 18}h24l-3 36q0 4 -4 4h-10q-4 0 -4 -4z`, '#d9ecfb') +
    path(`M${mx - 11} ${my - 9}h22l-2.5 26q0 3 -3 3h-11q-3 0 -3 -3z`, '#fffdf7') +
    circle(mx - 8, my + 3, 8, '#ffd7c2') +
    stroke(`M${mx - 4} ${my - 24}q-6 -7 0 -14M${mx + 6} ${my - 24}q-6 -7 0 -14`, '#fff', 3.6, 'opacity=".85"');
  return { svg: p };
}
