/*
 * Draws the backgrounds and controls of a screen for a ringing phone. A Sky holds all that differs
 * between night and day; screen layers it into one clipped SVG, with the glow centred at 204,286
 * and the roofs and hill in front. The other pictures are small separate pieces, such as ring,
 * coin, buzz and the answer button, which share the colours LIGHT and ARROW. Everything is
 * computed once, when the module loads.
 */
import { chance, circle, ellipse, group, path, range, rect, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { accents } from '../palette';
import { cloud } from '../screen';

/** A phone that rings: the sky over the city, in which sun and moon are a coin. */

const WIDTH = 408;
const HEIGHT = 892;
/**
 * Used for the heart of the night's glow, the ring and the buzz waves alike.
 */
const LIGHT = '#ffe49a';
const ARROW = '#7be3a2';

/**
 * Each star takes two numbers in turn, first for x and then for y, so one more call in between
 * would move all stars after it. Size repeats every 3 stars and opacity every 4, so a pairing
 * returns only after 12.
 */
const stars = (() => {
  const next = chance(9);
  return range(34)
    .map((i) =>
      circle(next() * WIDTH, 14 + next() * 520, 1.3 + (i % 3) * 0.8, '#fff3c4', `opacity="${0.4 + (i % 4) * 0.15}"`),
    )
    .join('');
})();

/**
 * What screen needs to paint one time of day. Offsets of the stops run from 0 at the top to 1 at
 * the bottom.
 */
interface Sky {
  stops: [offset: number, colour: string][];
  /** stars or clouds */
  lights: string;
  /** around the coin */
  glow: [inner: string, outer: string];
  roof: string;
  pane: string;
  hill: string;
}

/**
 * Twelve houses, 33 wide and 36 apart, run from x -10 to 419, past both edges, so that no sky
 * shows beside them.
 */
const roofsIn = ({ roof, pane }: Sky) =>
  range(12)
    .map((i) => {
      // Gives twelve different heights from 70 to 155 without chance: house 1 gets 123, house 2
      // gets 70 + 106 % 90 = 86.
      const height = 70 + ((i * 53) % 90);
      const x = i * 36 - 10;
      // One row for every full 24 of height, with every third left dark: house 1 has five rows and
      // skips row 2. Odd rows shift 12 to the right.
      const windows = range(Math.floor(height / 24))
        .filter((row) => (i + row) % 3)
        .map((row) => rect(x + 6 + (row % 2) * 12, HEIGHT - 30 - height + row * 24, 7, 9, 1.5, pane, 'opacity=".75"'));
      // The wall reaches 20 below the screen, and the clip and the hill hide its foot.
      return rect(x, HEIGHT - 40 - height, 33, height + 60, 3, roof) + windows.join('');
    })
    .join('');

function screen(sky: Sky): string {
  const [inner, outer] = sky.glow;
  const stops = sky.stops.map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`).join('');
  // The glow fades to nothing at the rim of its circle, so no edge shows against the sky. The hill
  // has to come after the roofs, as it covers where they end.
  return (
    `<defs><linearGradient id="sky" x2="0" y2="1">${stops}</linearGradient>` +
    `<radialGradient id="glow"><stop offset="0" stop-color="${inner}" stop-opacity=".75"/><stop offset=".45" stop-color="${outer}" stop-opacity=".25"/><stop offset="1" stop-color="${outer}" stop-opacity="0"/></radialGradient>` +
    `<clipPath id="screen">${rect(0, 0, WIDTH, HEIGHT, 40, '#fff')}</clipPath></defs>` +
    `<g clip-path="url(#screen)">${
      rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
      sky.lights +
      circle(204, 286, 270, 'url(#glow)') +
      roofsIn(sky) +
      path(`M0 ${HEIGHT - 66}Q110 ${HEIGHT - 100} 204 ${HEIGHT - 74}T${WIDTH} ${HEIGHT - 84}V${HEIGHT}H0z`, sky.hill)
    }</g>`
  );
}

const night = screen({
  stops: [
    [0, '#1c2350'],
    [0.45, '#3a3f86'],
    [0.75, '#6a579c'],
    [1, '#3c3566'],
  ],
  lights: stars,
  glow: [LIGHT, '#ffd27a'],
  roof: '#2a2656',
  pane: '#ffdd86',
  hill: '#1d1a40',
});

const day = screen({
  stops: [
    [0, '#2f86cf'],
    [0.45, '#6cb9ea'],
    [0.78, '#bfe3f2'],
    [1, '#ffe9c4'],
  ],
  lights:
    group(76, 150, cloud, 0.62, 0, 'opacity=".85"') +
    group(340, 468, cloud, 0.78, 0, 'opacity=".8"') +
    group(62, 560, cloud, 0.5, 0, 'opacity=".7"'),
  glow: ['#fffbe0', '#fff'],
  roof: '#8f9cc4',
  pane: '#f3f8ff',
  hill: '#5fae5a',
});

/**
 * Transforms work from right to left: the shape is turned over first and then moved down by 4. The
 * answer button tilts it by another -45.
 */
const handset = path(
  'M-27-9C-27-20 27-20 27-9V2Q27 7 22 7H14Q10 7 10 3V-3Q0-6-10-3V3Q-10 7-14 7H-22Q-27 7-27 2z',
  '#fff',
  'transform="translate(0 4) rotate(180)"',
);

/** a glass of warm milk, as every evening */
const milk =
  stroke('M34 18q-6-7 0-15M50 18q-6-7 0-15', '#fff', 4, 'opacity=".75"') +
  circle(42, 66, 42, '#b06a08') +
  circle(42, 61, 42, '#ffe27a') +
  circle(42, 61, 34, '#5a7fc4') +
  group(
    42,
    62,
    path('M-18-22h36l-4 44q-.6 5-6 5h-16q-5.400 0-6-5z', '#cfe6fb') +
      path('M-16.800-10h33.600l-2.900 31q-.5 4-5 4h-17.800q-4.500 0-5-4z', '#fff') +
      path('M8-22h10l-4 44q-.6 5-6 5h-5z', '#b9cbe4', 'opacity=".55"'),
  );

const call = picturesIn('2d/ui/mobile', 'call');

/**
 * The day's background goes into an atlas of its own, apart from the night's.
 */
const pictures: Picture[] = [
  // soft light needs few pixels
  { ...call('bg', WIDTH, HEIGHT, night), scale: 1.25 },
  { ...picturesIn('2d/ui/mobile', 'callDay')('bgDay', WIDTH, HEIGHT, day), scale: 1.25 },
  call('ring', 312, 312, circle(156, 156, 152, 'none', `stroke="${LIGHT}" stroke-width="5"`)),
  call(
    'coin',
    248,
    255,
    circle(124, 131, 124, '#b06a08') + circle(124, 124, 124, '#ffb91f') + circle(124, 124, 111, '#ffe27a'),
  ),
  call('milk', 84, 108, milk),
  call(
    'buzz',
    64,
    112,
    range(3)
      .map((i) => {
        // Half the height of a wave: 26, 38, then 50. The last runs from y 6 to 106, which with a
        // stroke of 7 still fits into 112.
        const reach = 26 + i * 12;
        return stroke(
          `M${6 + i * 15} ${56 - reach}q${12 + i * 4} ${reach} 0 ${2 * reach}`,
          LIGHT,
          7,
          `opacity="${0.95 - i * 0.28}"`,
        );
      })
      .join(''),
  ),
  call(
    'groove',
    116,
    120,
    rect(0, 0, 116, 120, 58, '#120d28', 'opacity=".55"') +
      rect(2, 2, 112, 116, 56, 'none', 'stroke="#8f86c9" stroke-width="3" opacity=".7"'),
    [57, 58, 57, 58],
  ),
  call('filling', 108, 112, rect(0, 0, 108, 112, 54, accents.green.fill), [53, 54, 53, 54]),
  call('goal', 88, 88, circle(44, 44, 40, 'none', `stroke="${ARROW}" stroke-width="4" stroke-dasharray="10 9"`)),
  call('arrow', 48, 22, stroke('M4 18l20-14l20 14', ARROW, 7)),
  call(
    'answer',
    152,
    158,
    circle(76, 76, 76, accents.green.fill, 'opacity=".22"') +
      circle(76, 82, 50, accents.green.lip) +
      circle(76, 76, 50, accents.green.fill) +
      ellipse(76, 52, 32, 14, '#fff', 'opacity=".28"') +
      group(76, 76, handset, 1, -45),
  ),
];
export default pictures;
