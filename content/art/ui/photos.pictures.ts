import { circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import type { Picture } from '../Picture';

/** What friends send to the phone. */

const WIDTH = 200;
const HEIGHT = 130;

const photo = (name: string, svg: string): Picture => ({
  path: `2d/ui/phone/photo/${name}`,
  width: WIDTH,
  height: HEIGHT,
  svg:
    rect(0, 0, WIDTH, HEIGHT, 14, '#fff') +
    `<clipPath id="photo">${rect(5, 5, WIDTH - 10, HEIGHT - 10, 10, '#fff')}</clipPath><g clip-path="url(#photo)">${svg}</g>`,
  atlas: 'phone',
});

const blossom = (x: number, y: number, size: number) =>
  group(
    x,
    y,
    [0, 72, 144, 216, 288].map((angle) => group(0, 0, ellipse(0, -9, 6, 8.5, '#fffdf4'), 1, angle)).join('') +
      circle(0, 0, 3.6, '#ffd54a'),
    size,
  );

export default [
  // the camera took it of itself, in the mirror of the newspaper's washroom
  photo(
    'camera',
    rect(0, 0, WIDTH, HEIGHT, 0, '#cfe3ea') +
      stroke('M0 44H200M0 88H200M50 0V44M150 0V44M100 44V88M50 88V130M150 88V130', '#bcd5de', 2) +
      rect(38, 12, 124, 104, 12, '#b98a57') +
      rect(45, 19, 110, 90, 7, '#eaf7fc') +
      path('M45 70L96 19H120L45 94z', '#fff', 'opacity=".7"') +
      icon('camera-with-flash', 66, 34, 68) +
      circle(122, 46, 22, '#fff7c8', 'opacity=".75"'),
  ),
  photo(
    'cat',
    rect(0, 0, WIDTH, HEIGHT, 0, '#bfe9f7') +
      circle(158, 34, 17, '#fff0b0') +
      path('M0 66Q50 46 104 62T200 54V90H0z', '#93d478') +
      rect(0, 74, WIDTH, 60, 0, '#4fb9ec') +
      stroke('M14 88q9-6 18 0t18 0M150 84q9-6 18 0t18 0M120 120q9-6 18 0t18 0', '#a5e2fa', 3) +
      icon('black-cat', 62, 22, 62) +
      path('M18 78H182Q172 114 142 114H60Q30 114 18 78z', '#c98f57') +
      path('M128 78H182Q172 114 142 114H122z', '#a9744a') +
      rect(14, 74, 172, 9, 4, '#e0a868'),
  ),
  photo(
    'jasmine',
    rect(0, 0, WIDTH, HEIGHT, 0, '#ffe1b8') +
      rect(24, -10, 152, 112, 6, '#fff') +
      rect(31, 0, 66, 95, 2, '#9bd8f7') +
      rect(103, 0, 66, 95, 2, '#9bd8f7') +
      path('M31 62L84 0H97V14L31 92z', '#d4f1ff', 'opacity=".8"') +
      rect(0, 100, WIDTH, 34, 0, '#c98f57') +
      rect(0, 100, WIDTH, 5, 0, '#dda56a') +
      stroke('M100 84Q98 60 78 44M100 84Q104 56 124 38M100 84Q100 58 101 34', '#3c8f4a', 4) +
      [
        [80, 62, -50],
        [122, 60, 46],
        [88, 74, -70],
        [114, 76, 66],
        [102, 52, 10],
      ]
        .map(([x, y, angle]) => group(x, y, ellipse(0, -8, 6, 11, '#4fae5f'), 1, angle))
        .join('') +
      blossom(101, 30, 1.15) +
      ellipse(76, 42, 4, 7, '#fffdf4') +
      ellipse(125, 36, 4, 7, '#fffdf4') +
      path('M78 82H122L116 114H84z', '#e07a4a') +
      path('M108 82H122L116 114H106z', '#c4632f') +
      rect(75, 78, 50, 9, 4, '#ee8f5c'),
  ),
] satisfies Picture[];
