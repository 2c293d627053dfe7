/*
 * Draws the pieces of the tutorial: dark surfaces with and without a hole, the speech box with its
 * tail, the duck and the arrow. Both holes come from around, which differs only by size and
 * radius.
 */
import { circle, icon, path, rect } from '../draw';
import { picturesIn } from '../Picture';
import { accents, frame, frameDark, night, paper } from '../palette';

/** The tutorial: dark with a hole, and the duck that explains. */
const guide = picturesIn('2d/ui/guide', 'ui');

const DARK = '#22100a';
/** a dark square with a round hole that touches its sides */
const around = (size: number, radius: number) => {
  // The straight part between two corners: 60 - 2 * 20 = 20. For 200 and 100 it is 0, and the four
  // arcs close to a circle.
  const side = size - 2 * radius;
  const corner = (x: number, y: number) => `a${radius} ${radius} 0 0 1 ${x} ${y}`;
  // Square and hole run the same way round, so without the evenodd rule the hole would be filled.
  return path(
    `M0 0H${size}V${size}H0zM${radius} 0h${side}${corner(radius, radius)}v${side}${corner(-radius, radius)}h${-side}` +
      `${corner(-radius, -radius)}v${-side}${corner(radius, -radius)}z`,
    DARK,
    'fill-rule="evenodd"',
  );
};

export default [
  guide('hole', 60, 60, around(60, 20), [24, 24, 24, 24]),
  guide('holeRound', 200, 200, around(200, 100)),
  guide('dark', 8, 8, rect(0, 0, 8, 8, 0, DARK)),
  guide(
    'tip',
    80,
    90,
    rect(0, 8, 80, 82, 28, night, 'opacity=".3"') +
      rect(0, 5, 80, 80, 26, frameDark) +
      rect(0, 0, 80, 80, 26, frame) +
      rect(6, 6, 68, 68, 21, paper),
    [32, 32, 32, 42],
  ),
  guide('tail', 34, 22, path('M0 0L17 21L34 0z', frame)),
  guide(
    'duck',
    82,
    104,
    icon('duck', 0, 22, 82) +
      path('M14 29Q15 10 31 10Q46 11 46 29z', accents.red.fill) +
      rect(3, 25, 34, 7, 3.5, accents.red.lip) +
      circle(31, 10, 3, accents.red.lip),
  ),
  // slides from one thing to the next
  guide(
    'arrow',
    84,
    84,
    circle(42, 46, 36, accents.orange.lip) +
      circle(42, 42, 36, accents.orange.fill) +
      path('M22 34h18v-14l24 22l-24 22v-14h-18z', '#fff'),
  ),
];
