/*
 * Draws small snapshots and exports them as a list. Each scene is a string of shapes painted from
 * back to front, and photo lays it on a white card and cuts it to the area inside the border.
 * Scenes use the coordinates of the whole card, so the outer 5 units on each side are never seen.
 */
import { circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';

/** What friends send to the phone. */

const WIDTH = 200;
/**
 * The scenes repeat 200 and 130 in their paths, as in the tiles behind the camera, so a new size
 * means redrawing them.
 */
const HEIGHT = 130;

/**
 * Scenes may overrun the card, since the clip path leaves 190 by 120: the window behind the
 * jasmine starts at y -10, the cat's water ends at 134.
 */
const photo = (name: string, svg: string): Picture => ({
  path: `2d/ui/phone/photo/${name}`,
  width: WIDTH,
  height: HEIGHT,
  svg:
    rect(0, 0, WIDTH, HEIGHT, 14, '#fff') +
    `<clipPath id="photo">${rect(5, 5, WIDTH - 10, HEIGHT - 10, 10, '#fff')}</clipPath><g clip-path="url(#photo)">${svg}</g>`,
  atlas: 'phone',
});

/**
 * Five petals 72 degrees apart close the circle. Each is drawn upwards from the point and turned
 * around it, and the yellow middle comes last to cover their inner ends. At size 1.15 a petal
 * reaches 17.5 * 1.15, about 20, from the point.
 */
const blossom = (x: number, y: number, size: number) =>
  group(
    x,
    y,
    [0, 72, 144, 216, 288].map((angle) => group(0, 0, ellipse(0, -9, 6, 8.5, '#fffdf4'), 1, angle)).join('') +
      circle(0, 0, 3.6, '#ffd54a'),
    size,
  );

/**
 * Order within a scene does the hiding: the boat follows the cat and covers its lower part, the
 * flower pot covers the foot of the stalks. The snowflakes take their heights from their index, 18
 * + (i * 29) % 62, which gives 18, 47, 76, 43 and 72 and looks scattered without chance.
 */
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
  // whose head that is, nobody can say
  photo(
    'duck',
    rect(0, 0, WIDTH, HEIGHT, 0, '#bfe9f7') +
      path('M0 40Q60 26 120 40T200 36V76H0z', '#8ccf70') +
      rect(0, 70, WIDTH, 60, 0, '#57bdea') +
      stroke('M10 84q9-6 18 0t18 0M140 80q9-6 18 0t18 0', '#a5e2fa', 3) +
      ellipse(96, 132, 62, 34, '#e9dcc0') +
      ellipse(96, 76, 36, 40, '#2f8f5b') +
      ellipse(88, 62, 14, 18, '#48b377', 'opacity=".7"') +
      rect(66, 106, 60, 9, 4, '#fff') +
      ellipse(196, 84, 13, 24, '#f6c9a4') +
      ellipse(199, 84, 7, 14, '#e0a47c'),
  ),
  // a parcel's label with a name that somebody can't read
  photo(
    'label',
    rect(0, 0, WIDTH, HEIGHT, 0, '#d9a866') +
      rect(84, 0, 32, HEIGHT, 0, '#e9c48a') +
      rect(36, 20, 128, 90, 6, '#fffdf4') +
      rect(46, 30, 44, 5, 2, '#d9cdb6') +
      rect(46, 94, 84, 5, 2, '#d9cdb6') +
      lettering('罗', 100, 66, { size: 52, fill: '#3b2a20', align: 'center' }),
  ),
  // she has a feeling that she knows the apron
  photo(
    'snowwoman',
    rect(0, 0, WIDTH, HEIGHT, 0, '#b9d3ee') +
      rect(0, 92, WIDTH, 44, 0, '#f4f9ff') +
      circle(100, 92, 37, '#fff') +
      circle(100, 42, 24, '#fff') +
      path('M74 76H126L134 118Q100 130 66 118z', '#e2574c') +
      rect(86, 90, 28, 16, 4, '#ffd95a') +
      circle(92, 38, 3, '#3b2a20') +
      circle(108, 38, 3, '#3b2a20') +
      ellipse(100, 51, 8, 6, '#3b2a20') +
      stroke('M66 78L40 60M134 78L162 56', '#8a5a3c', 5) +
      [24, 52, 150, 178, 124].map((x, i) => circle(x, 18 + ((i * 29) % 62), 3, '#fff')).join(''),
  ),
] satisfies Picture[];
