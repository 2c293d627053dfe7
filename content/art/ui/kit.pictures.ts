/*
 * Draws the stretchable frames, buttons, bars and signs of the interface and exports them as one
 * list. Shapes are joined from back to front: shadow, lip, face, gloss. The four numbers after a
 * drawing are the borders that keep their size when it is stretched, left, top, right, bottom; the
 * lower one is mostly larger because it also holds lip and shadow. Colours come from the palette,
 * and a slot is named by its position in qualities, so the order of that list decides which frame
 * belongs to slot0.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import {
  type Accent,
  accents,
  choc,
  frame,
  frameDark,
  ink,
  night,
  paper,
  paper2,
  paper3,
  pink,
  qualities,
} from '../palette';

/** Frames of the interface kit. The template components in content/views/kit put them together. */

const kit = picturesIn('2d/ui/kit', 'ui');

/**
 * Laid over a coloured face at low opacity it makes the gloss, which takes on the hue below it, so
 * no accent needs a gloss colour of its own.
 */
const white = '#fff';

// ---- surfaces

const surfaces: Picture[] = [
  kit(
    'panel',
    100,
    112,
    rect(0, 12, 100, 100, 32, night, 'opacity=".22"') +
      rect(0, 6, 100, 100, 30, frameDark) +
      rect(0, 0, 100, 100, 30, frame) +
      rect(3, 3, 94, 30, 27, white, 'opacity=".22"') +
      rect(7, 7, 86, 86, 24, paper) +
      rect(14, 14, 72, 72, 18, 'none', `stroke="${paper2}" stroke-width="3"`),
    [44, 44, 44, 56],
  ),
  // slides out from behind a panel
  kit(
    'sheet',
    96,
    106,
    rect(0, 10, 96, 96, 34, night, 'opacity=".25"') +
      rect(0, 5, 96, 96, 34, frameDark) +
      rect(0, 0, 96, 96, 34, '#f7cf93') +
      rect(8, 8, 80, 80, 28, '#ffe8c2'),
    [42, 42, 42, 52],
  ),
  kit(
    'cell',
    60,
    64,
    rect(0, 4, 60, 60, 18, '#dcb57c') +
      rect(0, 0, 60, 60, 18, '#fffdf7') +
      rect(1.5, 1.5, 57, 57, 17, 'none', `stroke="${paper3}" stroke-width="3"`),
    [22, 22, 22, 26],
  ),
  kit(
    'cellOn',
    60,
    64,
    rect(0, 4, 60, 60, 18, accents.orange.lip) +
      rect(0, 0, 60, 60, 18, '#fff3d6') +
      rect(2, 2, 56, 56, 16, 'none', `stroke="${accents.orange.fill}" stroke-width="4"`),
    [22, 22, 22, 26],
  ),
  // a hollow in the paper: lists, inputs, trays
  kit('tray', 56, 56, rect(0, 0, 56, 56, 18, '#e9cb98') + rect(3, 5, 50, 48, 15, '#f6dfb6'), [20, 20, 20, 20]),
  kit(
    'list',
    60,
    60,
    rect(0, 0, 60, 60, 22, accents.orange.fill) + rect(4, 4, 52, 52, 19, '#f3d9ab'),
    [24, 24, 24, 24],
  ),
  kit('field', 48, 48, rect(0, 0, 48, 48, 14, '#dcb57c') + rect(2, 3, 44, 43, 12, '#fffdf7'), [16, 16, 16, 16]),
  kit('plate', 48, 40, rect(0, 0, 48, 40, 20, choc, 'opacity=".86"'), [22, 0, 22, 0]),
  kit('darkBox', 44, 44, rect(0, 0, 44, 44, 18, choc, 'opacity=".82"'), [20, 20, 20, 20]),
  // hide-and-seek: a hint, and the time that is left
  kit(
    'hintBoard',
    60,
    66,
    rect(0, 6, 60, 60, 22, '#2a1710') +
      rect(0, 0, 60, 60, 22, '#4d2d20') +
      rect(2, 2, 56, 20, 18, white, 'opacity=".08"'),
    [26, 26, 26, 32],
  ),
  kit(
    'stopwatch',
    140,
    156,
    group(118, 30, rect(-13, -9, 26, 18, 6, '#c98a10'), 1, 42) +
      rect(55, 0, 30, 14, 7, '#c98a10') +
      rect(62, 8, 16, 16, 3, '#c98a10') +
      circle(70, 90, 66, '#c98a10') +
      circle(70, 85, 66, '#ffc62e') +
      circle(70, 85, 54, '#fff7e6') +
      circle(70, 85, 47.5, 'none', 'stroke="#ecdcc0" stroke-width="11"'),
  ),
  kit('tip', 60, 52, rect(0, 0, 60, 52, 26, choc, 'opacity=".88"'), [28, 25, 28, 25]),
  kit(
    'bubble',
    58,
    56,
    rect(0, 4, 58, 52, 18, night, 'opacity=".2"') + rect(0, 0, 58, 52, 18, white),
    [20, 20, 20, 24],
  ),
  kit('bubbleTail', 26, 17, path('M0 0L10 17L26 0z', white)),
  kit(
    'pill',
    60,
    44,
    rect(0, 4, 60, 40, 20, frameDark) + rect(0, 0, 60, 40, 20, frame) + rect(4, 4, 52, 32, 16, paper),
    [24, 0, 24, 0],
  ),
  // white boxes with round corners, to be coloured by their node
  ...[8, 14, 20, 30].map((r) =>
    kit(`round${r}`, 2 * r + 4, 2 * r + 4, rect(0, 0, 2 * r + 4, 2 * r + 4, r, white), [r, r, r, r]),
  ),
  kit('disc', 64, 64, circle(32, 32, 32, white)),
  kit('ring', 64, 64, circle(32, 32, 28.5, 'none', 'stroke="#fff" stroke-width="7"')),
  kit('shadow', 64, 20, ellipse(32, 10, 32, 10, '#4a3a52', 'opacity=".18"')),
];

// ---- titles, buttons, tabs

const ribbon = kit(
  'ribbon',
  284,
  69,
  path('M0 14h46v44h-46l15-22z', '#a3341a') +
    path('M284 14h-46v44h46l-15-22z', '#a3341a') +
    rect(34, 56, 216, 13, 10, '#5b2a12', 'opacity=".16"') +
    rect(32, 5, 220, 58, 14, '#b53a1d') +
    rect(32, 0, 220, 58, 14, '#f0603a') +
    rect(37, 4, 210, 18, 9, white, 'opacity=".22"'),
  [64, 0, 64, 0],
);

/** faces of buttons; lip and shadow hang out 10 below */
const buttonHeights = [46, 58, 72];
/**
 * These names go into the picture paths, as in button/orange46. The const assertion keeps them as
 * literals, which button needs for its Accent parameter.
 */
const buttonColours = ['orange', 'blue', 'yellow', 'green', 'purple', 'red', 'grey'] as const;

/**
 * Builds one button from an accent and the height of its face. Radius and borders are worked out
 * from the height, so that after stretching neither the corners nor the gloss are distorted. The
 * picture is 10 higher than the face: the lip shows 6 below it and the shadow 4 more.
 */
function button(colour: Accent, height: number): Picture {
  const { fill, lip } = accents[colour];
  // Grows with the height up to a limit: 46 gives 16, 58 gives 20, and 72 would give 24 but stays
  // at 22.
  const r = Math.min(22, Math.round(height * 0.34));
  // Puts the whole gloss into the upper border. It ends at 4 + 0.4 of the height, at 22.4 for a
  // height of 46, and the border there is 19 + 5 = 24. If the gloss moves down or grows, this has
  // to follow.
  const top = Math.ceil(height * 0.4) + 5;
  // The 8 beyond the radius cover the inset of the gloss and its round ends. For the largest
  // radius of 22 both edges take 60 of the 72, which leaves 12 columns to stretch.
  const edge = r + 8;
  // The lower border is what remains after the upper one and 3 rows in the middle, the only ones
  // that stretch upwards and downwards. For a height of 46 that is 56 - 24 - 3 = 29, so it begins
  // at 27, above the 30 where the lower corners of the face begin.
  return kit(
    `button/${colour}${height}`,
    72,
    height + 10,
    rect(2, 10, 68, height, r, night, 'opacity=".16"') +
      rect(0, 6, 72, height, r, lip) +
      rect(0, 0, 72, height, r, fill) +
      rect(5, 4, 62, height * 0.4, r * 0.7, white, 'opacity=".24"'),
    [edge, top, edge, height + 10 - top - 3],
  );
}

/**
 * Every colour in every height, 7 times 3, makes 21 pictures. A further height adds seven of them
 * to the atlas.
 */
const buttons = buttonColours.flatMap((colour) => buttonHeights.map((height) => button(colour, height)));

/**
 * The radius of 23 is half the face's height of 46, so both ends are half circles. They lie within
 * the side borders of 28, and the 4 columns between stretch. There are no borders above and below:
 * the shape is meant for its own height of 50.
 */
const option = (name: string, { fill, lip }: { fill: string; lip: string }): Picture =>
  kit(
    name,
    60,
    50,
    rect(0, 4, 60, 46, 23, lip) + rect(0, 0, 60, 46, 23, fill) + rect(10, 4, 40, 15, 8, white, 'opacity=".26"'),
    [28, 0, 28, 0],
  );

/**
 * The ribbon keeps 64 at each side, enough for a tail and the round corner of the middle piece,
 * which ends at 46. Tabs get a second, square rectangle over their lower half, so only the upper
 * corners are round. Both tabs end at 56, but tabOn starts at 0 and tabOff at 6, so the open one
 * stands 6 higher.
 */
const tapped: Picture[] = [
  ribbon,
  ...buttons,
  option('optionBlue', accents.blue),
  option('optionYellow', accents.yellow),
  option('optionGrey', accents.grey),
  kit(
    'close',
    52,
    57,
    circle(26, 31, 26, accents.red.lip) +
      circle(26, 26, 26, accents.red.fill) +
      ellipse(26, 15, 17, 9, white, 'opacity=".26"') +
      stroke('M17 17l18 18m0-18l-18 18', white, 7),
  ),
  kit(
    'tabOn',
    72,
    56,
    rect(0, 0, 72, 52, 16, accents.orange.fill) +
      rect(0, 26, 72, 30, 0, accents.orange.fill) +
      rect(5, 4, 62, 18, 9, white, 'opacity=".24"'),
    [20, 0, 20, 0],
  ),
  kit('tabOff', 72, 56, rect(0, 6, 72, 46, 16, paper3) + rect(0, 30, 72, 26, 0, paper3), [20, 0, 20, 0]),
  kit(
    'advert',
    34,
    26,
    rect(0, 0, 34, 26, 7, white) + rect(3, 3, 28, 20, 4, accents.purple.lip) + path('M13 7.5v11l9-5.5z', white),
  ),
];

// ---- items, badges, bars

const slots: Picture[] = [
  ...qualities.map(([border, fill], quality) =>
    kit(
      `slot${quality}`,
      94,
      94,
      rect(0, 0, 94, 94, 16, border) + rect(3, 3, 88, 88, 13, fill) + ellipse(47, 74, 25, 5.6, ink, 'opacity=".15"'),
      [16, 16, 16, 60],
    ),
  ),
  kit(
    'slotEmpty',
    94,
    94,
    rect(0, 0, 94, 94, 16, '#eccf9c') +
      rect(3, 3, 88, 88, 13, '#f8e3bb') +
      rect(3, 3, 88, 9, 5, shade('#eccf9c', 0.92), 'opacity=".4"'),
    [16, 16, 16, 16],
  ),
  // lies 5 outside the slot
  kit(
    'slotOn',
    104,
    104,
    rect(3, 3, 98, 98, 18, 'none', 'stroke="#ff9430" stroke-width="6"') +
      rect(7.5, 7.5, 89, 89, 14, 'none', 'stroke="#fff" stroke-width="3"'),
    [24, 24, 24, 24],
  ),
  kit('badge', 34, 34, rect(0, 0, 34, 34, 17, white) + rect(3, 3, 28, 28, 14, accents.red.fill), [16, 0, 16, 0]),
  kit('dot', 22, 22, circle(11, 11, 11, white) + circle(11, 11, 8, accents.red.fill)),
  kit('barTrack', 60, 20, rect(0, 0, 60, 20, 10, '#7a4f33') + rect(3, 3, 54, 14, 7, ink), [10, 0, 10, 0]),
  ...(['green', 'orange', 'pink', 'blue', 'yellow', 'red', 'purple'] as const).map((colour) =>
    kit(
      `bar/${colour}`,
      54,
      14,
      rect(0, 0, 54, 14, 7, accents[colour].fill) + rect(5, 2, 44, 5, 2, white, 'opacity=".4"'),
      [8, 0, 8, 0],
    ),
  ),
];

// ---- heads-up display

const ray = (angle: number) =>
  `<rect x="18.6" y="4.5" width="2.8" height="4.6" rx="1.4" fill="#ffd23b" transform="rotate(${angle} 20 20)"/>`;

/**
 * Drawn around the origin, from -24 to 24, so it has to be moved by 24 both ways to fit its
 * picture of 48. A curve reaches only half as far as its control point: 26 gives lids 13 high,
 * which still hold the iris of 10.5.
 */
const evilEye =
  path('M-24 0Q0-26 24 0Q0 26-24 0z', '#5d2f8f') +
  path('M-19 0Q0-20 19 0Q0 20-19 0z', white) +
  circle(0, 0, 10.5, accents.red.fill) +
  ellipse(0, 0, 3.2, 9, '#3a1046') +
  circle(-4, -4, 2.4, white);

/**
 * Round at the left with a radius of 16 and straight at the right, in the same height and radius
 * as taskEntry, so its outline matches the left end of that box.
 */
const strip = (name: string, colour: string): Picture =>
  kit(name, 34, 58, path('M16 0h18v58h-18a16 16 0 0 1-16-16v-26a16 16 0 0 1 16-16z', colour));

/**
 * Needs a picture of 2 r by 2 r + 5, as the lip lies 5 lower: 80 by 85 for 40, 50 by 55 for 25.
 * Lip and rim stay 5 thick at both sizes, while the shadow on the paper scales with r, from 20 to
 * each side down to 12.5.
 */
const round = (r: number) =>
  circle(r, r + 5, r, frameDark) +
  circle(r, r, r, frame) +
  circle(r, r, r - 5, paper) +
  ellipse(r, r * 1.48, r * 0.5, r * 0.13, ink, 'opacity=".14"');

/**
 * The rays of the sun are one small bar above the disc, turned about the middle at 20 20 in steps
 * of 45 degrees; the arrows of the joystick do the same about 84 84 in steps of 90. Both rings of
 * mapFrame have the same hole, from 5 to 75, though the dark one lies 6 lower. So the lip shows
 * only below the frame and never inside the opening, and the evenodd rule keeps that opening free.
 */
const hud: Picture[] = [
  kit('hudButton', 80, 85, round(40)),
  kit('hudButtonSmall', 50, 55, round(25)),
  kit(
    'coin',
    38,
    40,
    circle(19, 21, 19, '#c77a05') +
      circle(19, 19, 19, '#ffb91f') +
      circle(19, 19, 14.4, '#ffd95a') +
      rect(15, 11, 8, 16, 2.5, '#e88f0c'),
  ),
  kit(
    'sun',
    40,
    40,
    circle(20, 20, 19, '#59c3f5') +
      circle(20, 20, 10, '#ffd23b') +
      [0, 45, 90, 135, 180, 225, 270, 315].map(ray).join(''),
  ),
  kit('moon', 40, 40, circle(20, 20, 19, '#3a4b8f') + path('M25 8a13 13 0 1 0 6 18a11 11 0 0 1-6-18z', '#ffe49a')),
  kit(
    'rain',
    40,
    40,
    circle(20, 20, 19, '#5f7fb5') +
      path('M12 22a6 6 0 0 1 1-12a8 8 0 0 1 15 2a5 5 0 0 1 0 10z', '#fff') +
      stroke('M14 26l-2 6M21 26l-2 6M28 26l-2 6', '#bfe6ff', 3),
  ),
  kit('taskEntry', 60, 58, rect(0, 0, 60, 58, 16, choc, 'opacity=".82"'), [18, 0, 18, 0]),
  strip('taskMain', accents.orange.fill),
  strip('taskLove', pink),
  strip('taskSide', accents.green.fill),
  kit(
    'walk',
    34,
    37,
    circle(17, 20, 17, accents.orange.lip) +
      circle(17, 17, 17, accents.orange.fill) +
      stroke('M14 10l8 7l-8 7', white, 5),
  ),
  kit(
    'joystick',
    168,
    168,
    circle(84, 84, 84, white, 'opacity=".26"') +
      circle(84, 84, 81, 'none', 'stroke="#fff" stroke-width="5" opacity=".75"') +
      [0, 90, 180, 270]
        .map(
          (angle) => `<g transform="rotate(${angle} 84 84)">${stroke('M75 22l9-9l9 9', white, 5, 'opacity=".85"')}</g>`,
        )
        .join(''),
  ),
  kit(
    'joystickKnob',
    76,
    82,
    circle(38, 44, 38, accents.orange.lip) +
      circle(38, 38, 38, accents.orange.fill) +
      circle(38, 38, 27, '#ffb05c') +
      ellipse(38, 22, 20, 9, white, 'opacity=".3"'),
  ),
  kit('eye', 48, 48, group(24, 24, evilEye)),
  // frame of the small map; the map itself is cut by a mask below it
  kit(
    'mapFrame',
    80,
    86,
    path(
      'M26 6H54A26 26 0 0 1 80 32V60A26 26 0 0 1 54 86H26A26 26 0 0 1 0 60V32A26 26 0 0 1 26 6zM26 5A21 21 0 0 0 5 26V54A21 21 0 0 0 26 75H54A21 21 0 0 0 75 54V26A21 21 0 0 0 54 5z',
      frameDark,
      'fill-rule="evenodd"',
    ) +
      path(
        'M26 0H54A26 26 0 0 1 80 26V54A26 26 0 0 1 54 80H26A26 26 0 0 1 0 54V26A26 26 0 0 1 26 0zM26 5A21 21 0 0 0 5 26V54A21 21 0 0 0 26 75H54A21 21 0 0 0 75 54V26A21 21 0 0 0 54 5z',
        frame,
        'fill-rule="evenodd"',
      ),
    [32, 32, 32, 38],
  ),
  kit(
    'portrait',
    80,
    86,
    rect(0, 6, 80, 80, 26, frameDark) + rect(0, 0, 80, 80, 26, frame) + rect(6, 6, 68, 68, 21, white),
    [30, 30, 30, 36],
  ),
  kit(
    'talk',
    60,
    48,
    rect(0, 4, 60, 44, 22, accents.orange.lip) +
      rect(0, 0, 60, 44, 22, accents.orange.fill) +
      rect(8, 4, 44, 14, 7, white, 'opacity=".25"'),
    [26, 0, 26, 0],
  ),
  kit('talkMark', 26, 26, icon('speech-balloon', 0, 0, 26)),
];

// ---- phone and chat

const phone: Picture[] = [
  kit(
    'phone',
    144,
    154,
    rect(4, 14, 140, 140, 54, '#150a06', 'opacity=".35"') +
      rect(0, 0, 140, 140, 54, '#3b2f3f') +
      rect(3, 3, 134, 134, 51, '#574a5e') +
      rect(9, 9, 122, 122, 46, '#2b2230') +
      rect(16, 16, 108, 108, 40, '#f6efe4'),
    [60, 60, 64, 74],
  ),
  // upper and lower end of the phone's screen
  kit(
    'phoneHeader',
    96,
    70,
    path('M0 70V40A40 40 0 0 1 40 0H56A40 40 0 0 1 96 40V70z', accents.orange.fill) +
      rect(0, 64, 96, 6, 0, accents.orange.lip, 'opacity=".5"'),
    [42, 42, 42, 8],
  ),
  kit(
    'phoneTray',
    96,
    70,
    path('M0 0V30A40 40 0 0 0 40 70H56A40 40 0 0 0 96 30V0z', paper) + rect(0, 0, 96, 4, 0, '#e2d0b4'),
    [42, 6, 42, 42],
  ),
  kit(
    'phoneSignal',
    78,
    22,
    range(4)
      .map((i) => rect(i * 8, 16 - i * 4, 5, 5 + i * 4, 1.5, white))
      .join('') +
      rect(38, 2, 32, 18, 5, white) +
      rect(41, 5, 20, 12, 3, accents.green.fill) +
      rect(71, 7, 4, 8, 2, white),
  ),
  // money on its way from one phone to another
  kit(
    'transfer',
    224,
    80,
    rect(0, 4, 224, 76, 16, accents.orange.lip) +
      rect(0, 0, 224, 76, 16, accents.orange.fill) +
      circle(40, 38, 25, '#fff3c4', 'opacity=".35"') +
      circle(40, 40, 19, '#d99414') +
      circle(40, 37, 19, '#ffc93a') +
      rect(36, 29, 8, 16, 3, '#d99414') +
      stroke('M190 30l12 9l-12 9', white, 4, 'opacity=".7"'),
  ),
  kit(
    'chatOther',
    46,
    58,
    rect(12, 3, 34, 55, 16, '#6b4a30', 'opacity=".12"') +
      rect(12, 0, 34, 55, 16, white) +
      path('M16 18l-12 9l12 9z', white),
    [30, 38, 15, 18],
  ),
  kit(
    'chatSelf',
    46,
    58,
    rect(0, 3, 34, 55, 16, '#6b4a30', 'opacity=".12"') +
      rect(0, 0, 34, 55, 16, '#ffd79a') +
      path('M30 18l12 9l-12 9z', '#ffd79a'),
    [15, 38, 30, 18],
  ),
];

// ---- small controls

const controls: Picture[] = [
  kit('back', 44, 44, circle(22, 22, 22, white, 'opacity=".25"') + stroke('M26 12l-10 10l10 10', white, 5)),
  kit('arrow', 24, 24, stroke('M8 4l8 8l-8 8', white, 5)),
  kit(
    'more',
    18,
    12,
    path(
      'M2 1h14l-7 10z',
      accents.orange.fill,
      `stroke="${accents.orange.fill}" stroke-width="2" stroke-linejoin="round"`,
    ),
  ),
  kit(
    'switchOff',
    72,
    40,
    rect(0, 0, 72, 40, 20, '#a99b87') + rect(3, 3, 66, 34, 17, '#d3c7b6') + circle(20, 20, 15, white),
  ),
  kit(
    'switchOn',
    72,
    40,
    rect(0, 0, 72, 40, 20, accents.green.lip) + rect(3, 3, 66, 34, 17, accents.green.fill) + circle(52, 20, 15, white),
  ),
  kit(
    'knob',
    40,
    44,
    circle(20, 24, 20, accents.orange.lip) + circle(20, 20, 20, accents.orange.fill) + circle(20, 20, 12, white),
  ),
  kit(
    'plus',
    44,
    48,
    circle(22, 26, 22, accents.green.lip) +
      circle(22, 22, 22, accents.green.fill) +
      stroke('M12 22h20M22 12v20', white, 6),
  ),
  kit('done', 44, 44, circle(22, 22, 22, accents.green.fill) + stroke('M12 23l7 7l14-15', white, 6)),
  kit('lock', 44, 44, icon('locked', 0, 0, 44)),
  kit('urgent', 30, 30, icon('red-exclamation-mark', 0, 0, 30)),
  kit(
    'question',
    30,
    30,
    circle(15, 15, 15, accents.yellow.fill) + icon('red-question-mark', 3, 3, 24, { '#f92f60': '#7a4200' }),
  ),
];

/**
 * A group that is not spread here never leaves the module, even if its pictures are built.
 */
const pictures: Picture[] = [...surfaces, ...tapped, ...slots, ...hud, ...phone, ...controls];
export default pictures;
