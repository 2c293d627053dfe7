/*
 * Assembles the backdrop, awning, name plates, counter, pegs and badge of a booth as separate
 * pictures, so that a screen can place them independently. Shared stall helpers supply the awning,
 * the lamps and the plates, while the strings, pegs and counter are built here from plain shapes.
 * STRINGS sets the heights of the three strings in the backdrop, so anything hung from them has to
 * use the same numbers.
 */
import { circle, ellipse, range, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';
import { awning, fade, glow, lampString, shopName, WIDTH } from './stall';

/** The lottery kiosk: a board with three strings, an awning with lamps, and the counter of the red booth. */
const kiosk = picturesIn('2d/ui/lotterySelect', 'kiosk', 1.5);

const MIDDLE = WIDTH / 2;
/** behind the name */
const BOARD = '#d9372f';
/** where the tickets hang, measured from the upper edge of the scene */
const STRINGS = [260, 460, 660];

/**
 * The curve passes exactly through y at x 293 and 475. Each T mirrors the previous control point,
 * so the line sags before 293, rises slightly until 475 and sags again.
 */
const string = (y: number, colour: string, more = '') =>
  stroke(`M-10 ${y - 4}Q202 ${y + 8} 293 ${y}T475 ${y}T778 ${y - 6}`, colour, 4, more);

/**
 * The dots are 40 apart from MIDDLE - 380 to MIDDLE + 380, which keeps them symmetrical. The glow
 * lies over the dots but under the strings, and each string is painted after its own shifted
 * shadow.
 */
const board =
  fade('board', { 0: ['#d98f4b'], 0.16: ['#eab473'], 1: ['#e0a05a'] }) +
  rect(0, 0, WIDTH, SCENE.height, 0, 'url(#board)') +
  range(26)
    .flatMap((row) => range(20).map((column) => circle(MIDDLE - 380 + column * 40, 80 + row * 40, 3, '#c98646')))
    .join('') +
  glow('light', { 0: ['#fff2c4', 0.85], 0.5: ['#ffe3a0', 0.35], 1: ['#ffe3a0', 0] }) +
  ellipse(MIDDLE, 484, 380, 400, 'url(#light)') +
  STRINGS.map((y) => string(y, '#8d4f2b', 'opacity=".35" transform="translate(3 5)"') + string(y, '#fff6e2')).join('');

/**
 * The panels reach down to 142, past the picture's height of 126, so their lower round corners are
 * cut away and they seem to continue below.
 */
const counter =
  rect(0, 4, WIDTH, 122, 0, '#d43c38') +
  range(9)
    .map((i) => rect(-20 + i * 96, 32, 88, 110, 12, '#c23230'))
    .join('') +
  rect(0, 0, WIDTH, 24, 0, '#ffc62e') +
  rect(0, 0, WIDTH, 8, 0, '#ffdf7d') +
  rect(0, 24, WIDTH, 6, 0, '#8f1f20', 'opacity=".5"');

const peg = (colour: string, dark: string) =>
  rect(0, 0, 11, 25, 4, dark) + rect(0, 0, 8, 25, 4, colour) + rect(0, 10, 11, 4, 1, '#fff', 'opacity=".55"');

/** on the ticket that always wins */
const sure =
  range(8)
    .map(
      (i) => `<rect x="7" y="10" width="38" height="38" rx="5" fill="#c4372f" transform="rotate(${i * 11.25} 26 29)"/>`,
    )
    .join('') +
  range(8)
    .map(
      (i) => `<rect x="7" y="7" width="38" height="38" rx="5" fill="#f4524a" transform="rotate(${i * 11.25} 26 26)"/>`,
    )
    .join('') +
  lettering('必中', 26, 25, { size: 19, fill: '#fff6c8', align: 'center' });

/**
 * In the backdrop atlas and scale must follow the spread, or the values from kiosk would win. Both
 * name plates measure 190 × 76, so either fits the same place.
 */
const pictures: Picture[] = [
  {
    ...kiosk('board', WIDTH, 1400, fillScreen(board, '#b02626', '#d43c38')),
    atlas: 'kioskBoard',
    scale: 1,
  },
  kiosk(
    'awning',
    WIDTH,
    184,
    lampString('M-390 116Q-240 176-90 120Q100 176 302 126Q360 140 390 116', [
      [-30, 132],
      [12, 140],
      [56, 146],
      [100, 144],
      [142, 136],
      [186, 138],
      [230, 142],
      [270, 138],
      [312, 130],
    ]) + awning('', { cloth: '#f4524a', board: BOARD, trim: '#ffd54a' }, 'glowing-star'),
  ),
  kiosk('nameTickets', 190, 76, shopName('彩票站', BOARD, 95, 38)),
  // where no lottery may be
  kiosk('nameBoxes', 190, 76, shopName('宝箱铺', BOARD, 95, 38)),
  kiosk('counter', WIDTH, 126, counter),
  kiosk('pegGreen', 11, 25, peg('#7ccf9a', '#5e9d75')),
  kiosk('pegRed', 11, 25, peg('#ff8f6b', '#c26c51')),
  kiosk('sure', 52, 55, sure),
];
export default pictures;
