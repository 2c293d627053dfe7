/*
 * Draws what an album screen is laid out with: five photographs, the wooden counter beneath them,
 * and small pieces such as paper, tape, bowl and noodle. Each photograph comes from its own
 * function as svg and an optional over; photo clips the first to rounded corners, adds a faint
 * border and puts over on top unclipped, in the extra room of OVER. The counter and the bowl are
 * strings made once at load, and the same NOODLE path serves both the noodle and its groove.
 */
import { SCREEN } from '../../screen';
import { circle, ellipse, icon, path, range, rect, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';
import { creditor } from './first/creditor';
import { firstRiver } from './first/firstRiver';
import { longRent } from './first/longRent';
import { nightBus } from './first/nightBus';
import { noodleShop } from './first/noodleShop';
import { clip, defs, HEIGHT, linear, type Photo, radial, WIDTH } from './first/photo';

/** Photographs on the counter of a noodle shop, and the noodle that leads from one to the next. */

/** room for what leaves a photograph on the right and below */
const OVER = { x: 60, y: 34 };

/** they lie at an angle: what reaches the edge of its picture would have steps there */
const photo = ({ svg, over = '' }: Photo) =>
  clip(rect(1, 1, WIDTH - 2, HEIGHT - 2, 9, '#fff'), svg) +
  rect(2, 2, WIDTH - 4, HEIGHT - 4, 8, 'none', 'stroke="#4a2a1c" stroke-width="2" opacity=".16"') +
  over;

/**
 * Nine boards of 128 each, with a dark and a light line at every seam. They have no fill, so the
 * wood's gradient shows through.
 */
const boards = range(9)
  .map((i) => {
    const y = i * 128;
    const grain = range(3).map((j) =>
      stroke(`M${36 + ((i * 211 + j * 290) % 700)} ${y + 34 + j * 26}q60-9 130 0t110 2`, '#4d2a1c', 3, 'opacity=".4"'),
    );
    return (
      rect(0, y, SCENE.width, 4, 0, '#46251a', 'opacity=".7"') +
      rect(0, y + 4, SCENE.width, 3, 0, '#94603f', 'opacity=".5"') +
      grain.join('')
    );
  })
  .join('');

/**
 * The lamp comes last, so that its light also falls on seams and grain.
 */
const counter =
  defs(
    linear('wood', [
      [0, '#7a4a30'],
      [1, '#5a3223'],
    ]),
    radial('lamp', [
      [0, '#ffdf9e', 0.62],
      [0.55, '#ffb860', 0.22],
      [1, '#ffb860', 0],
    ]),
  ) +
  rect(0, 0, SCENE.width, SCENE.height, 0, 'url(#wood)') +
  boards +
  ellipse(326, 364, 520, 620, 'url(#lamp)');

/** seen from above; the last noodle of the shop hangs out of it */
const bowl = (() => {
  const [x, y] = [90, 86];
  // Each noodle starts 5 further right and 13 lower. The last runs from 66,116 to 156,118, about
  // 73 from the centre, and so passes the broth's radius of 64 and ends on the rim.
  const noodles = range(5).map((i) =>
    stroke(
      `M${x - 44 + i * 5} ${y - 22 + i * 13}q22 ${i * 3 - 20} 44 0t46 ${i * 2 - 6}`,
      i % 2 ? '#ffe9a6' : '#ffd878',
      8,
    ),
  );
  return (
    circle(x + 6, y + 12, 82, '#1d0d07', 'opacity=".4"') +
    circle(x, y + 5, 82, '#a8341f') +
    circle(x, y, 82, '#f0603a') +
    circle(x, y, 77, 'none', 'stroke="#fff" stroke-width="3" stroke-dasharray="14 10" opacity=".75"') +
    circle(x, y, 72, '#fff1d4') +
    circle(x, y, 64, '#d88f41') +
    noodles.join('') +
    circle(x - 22, y + 26, 13, '#fff7e6') +
    circle(x - 22, y + 26, 7, '#ffb52e') +
    stroke(`M${x + 2} ${y + 38}l14-5M${x + 20} ${y + 24}l11 5M${x - 2} ${y - 42}l12 4`, '#5fae48', 5)
  );
})();

/**
 * Eight bends of 39 follow the start at x 70, up and down in turn, and end at 382, which leaves
 * room for the stroke's width in a picture of 392. Changing their number means changing that width
 * and the place where water begins.
 */
const NOODLE = `M8 26Q36 32 54 18T70 20${range(8)
  .map((i) => `q20 ${i % 2 ? 12 : -12} 39 0`)
  .join('')}`;
/**
 * One path in three widths: 13 under 9 leaves an edge of 2 on both sides, and the thin light is
 * raised by 2.
 */
const noodle = (edge: string, colour: string, light: string) =>
  stroke(NOODLE, edge, 13) + stroke(NOODLE, colour, 9) + stroke(NOODLE, light, 3, 'transform="translate(0 -2)"');

/**
 * Both short ends are zigzags of six steps of 8, from y 4 to 52. The path reaches x 234, so its
 * shadow, moved by 2, just fits into 236.
 */
const TAPE = 'M6 4l4 8l-5 8l5 8l-5 8l5 8l-4 8H230l4-8l-5-8l5-8l-5-8l5-8l-4-8z';

const album = picturesIn('2d/ui/album', 'album');

/**
 * The order of the drawing functions gives the names first1 to first5. The atlas is written after
 * the spread, because it has to replace the album's own.
 */
const pictures: Picture[] = [
  ...[noodleShop, longRent, creditor, nightBus, firstRiver].map((draw, i) => ({
    ...album(`first${i + 1}`, WIDTH + OVER.x, HEIGHT + OVER.y, photo(draw())),
    atlas: `first${i + 1}`,
    scale: 1.5,
  })),
  {
    ...album('counter', SCREEN.width, SCREEN.height, fillScreen(counter, '#7a4a30', '#5a3223')),
    atlas: 'counter',
    scale: 1,
  },
  album(
    'paper',
    60,
    72,
    rect(6, 12, 53, 59, 14, '#1d0d07', 'opacity=".35"') +
      rect(1, 4, 53, 60, 13, '#e3d2b4') +
      rect(1, 1, 53, 59, 13, '#fffaf0'),
    [18, 18, 24, 30],
  ),
  album(
    'tape',
    236,
    58,
    path(TAPE, '#8a5a20', 'opacity=".25" transform="translate(2 4)"') +
      path(TAPE, '#ffd58a') +
      rect(12, 8, 212, 9, 3, '#fff', 'opacity=".35"'),
  ),
  album('bowl', 180, 186, bowl),
  album('way', 392, 44, stroke(NOODLE, '#2f170f', 15, 'opacity=".5"') + stroke(NOODLE, '#8a5a40', 9)),
  album(
    'noodle',
    392,
    44,
    clip(rect(0, 0, 306, 44, 0, '#fff'), noodle('#c98a2f', '#ffd878', '#fff3c4')) +
      // the last piece is water
      clip(rect(305, 0, 90, 44, 0, '#fff'), noodle('#1f7fb8', '#4fb9ec', '#c8f0ff')),
  ),
  album(
    'stop',
    32,
    34,
    circle(16, 18, 15, '#2f170f', 'opacity=".5"') + circle(16, 16, 15, '#ff9430') + circle(16, 16, 9, '#fff7e6'),
  ),
  album('home', 72, 78, ellipse(36, 68, 34, 8, '#2f170f', 'opacity=".5"') + icon('houses', 0, 2, 72)),
];
export default pictures;
