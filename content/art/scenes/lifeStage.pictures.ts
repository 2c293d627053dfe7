/*
 * Builds the pieces of a map of a life: one tall landscape, and loose parts to lay over it, namely
 * golden stretches of the way, a base and a plate for each state of a station, and a halo. Strings
 * of SVG are joined in painting order, then named and sized by the picture helper. The pale ways
 * on the land and the golden stretches are drawn from the same curves in WAYS, so they coincide
 * once a stretch sits at the corner it was cut from.
 */
import { containerHome, flats, pavilion, townHouse } from '../city/houses';
import { pine, tree } from '../city/props';
import { circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import { picturesIn } from '../Picture';
import { accents } from '../palette';
import { cloud, fillScreen, SCENE } from '../screen';

/** A life as a way along the river: from the container to a house of one's own, and on to the pavilion. */

const picture = picturesIn('2d/ui/lifeStage', 'lifeStage', 1.5);

/** the middle part of the screen, 576 × 1024, in which everybody sees everything */
const inMiddle = (svg: string) => group(96, 64, svg);

/**
 * One closed outline: down one bank, past the right edge of the screen, and back up the other.
 * Land paints it twice, first in sand and 7 lower, then in blue, so that a strip of shore shows
 * along the lower edges.
 */
const RIVER =
  'M300 214C340 250 560 262 566 330C572 400 300 392 250 452C204 508 420 540 680 520V610C420 640 120 590 128 470C136 372 420 372 420 326C420 290 290 262 268 226z';
const WAVES = [
  [330, 246],
  [470, 292],
  [500, 356],
  [330, 402],
  [176, 470],
  [230, 540],
  [380, 566],
  [470, 556],
];
/** from each place to the next */
const WAYS = [
  'M104 604C210 640 330 604 404 492',
  'M404 492C440 430 250 420 158 352',
  'M158 352C130 306 214 262 300 250',
];

const way = (d: string, fill: string, edge: string) =>
  group(0, 4, stroke(d, edge, 25)) +
  stroke(d, fill, 23) +
  stroke(d, '#fff', 4, 'stroke-dasharray="1 17" opacity=".85"');

const sky =
  `<defs><linearGradient id="lifeSky" x2="0" y2="1"><stop offset="0" stop-color="#6cc8f2"/><stop offset=".6" stop-color="#d4f0f2"/><stop offset="1" stop-color="#fff0cf"/></linearGradient><radialGradient id="lifeSun"><stop offset="0" stop-color="#fff6cf"/><stop offset=".3" stop-color="#fff0b0" stop-opacity=".75"/><stop offset="1" stop-color="#fff0b0" stop-opacity="0"/></radialGradient></defs>` +
  rect(0, 0, SCENE.width, 310, 0, 'url(#lifeSky)');

const land =
  sky +
  inMiddle(
    circle(420, 120, 190, 'url(#lifeSun)') +
      circle(420, 120, 40, '#fffbe0') +
      group(78, 150, cloud, 0.75, 0, 'opacity=".9"') +
      group(512, 176, cloud, 0.55, 0, 'opacity=".8"') +
      path('M-100 240Q0 200 60 196T210 196T420 180T576 200T680 190V700H-100z', '#7cc466') +
      path('M-100 280Q60 206 330 240T680 232V700H-100z', '#9bd67f') +
      path('M-100 450Q200 372 380 410T680 396V1100H-100z', '#a9de88') +
      group(0, 7, path(RIVER, '#d9bf8c')) +
      path(RIVER, '#4fb9ec') +
      WAVES.map(([x, y]) => stroke(`M${x} ${y}q9 -7 18 0t18 0`, '#a5e2fa', 3.5)).join('') +
      WAYS.map((d) => way(d, '#efe0bd', '#d5c095')).join('') +
      group(60, 356, tree(0.44, '#5bb04a').svg) +
      group(262, 340, tree(0.38, '#f0a03c').svg) +
      group(30, 520, pine(0.5).svg) +
      group(540, 470, tree(0.5, '#77be49').svg) +
      group(306, 486, tree(0.36, '#77be49').svg) +
      group(-50, 420, tree(0.5, '#5bb04a').svg) +
      group(630, 360, pine(0.5).svg) +
      group(156, 340, townHouse({ width: 220, wall: '#fff0c2', roof: '#e8633f', flowers: true }).svg, 0.56) +
      group(450, 470, flats().svg, 0.42) +
      group(122, 588, containerHome().svg, 0.6) +
      group(338, 250, pavilion().svg, 0.36) +
      icon('duck', 520, 536, 36) +
      icon('lotus', 172, 428, 28) +
      icon('sailboat', 452, 528, 62) +
      icon('red-heart', 286, 205, 28),
  );

/** a walked part of the way, with its upper left corner in the middle part of the screen */
const walked = (number: number, x: number, y: number, width: number, height: number) =>
  picture(`way${number}`, width, height, group(-x, -y, way(WAYS[number - 1], '#ffd66b', '#d99c2b')));

const KINDS = {
  Done: accents.green,
  Now: accents.orange,
  Lock: { fill: '#b9a88f', lip: '#93836b' },
};
/**
 * Drawn around an origin that the plate puts at 14, 20: the tick runs from there to 20, 26 and up
 * to 31, 14. A new kind needs an entry here as well as in KINDS.
 */
const SIGNS = {
  Done: stroke('M0 0l6 6l11 -12', '#fff', 5),
  Now: icon('glowing-star', -5, -14, 27),
  Lock: icon('locked', -4, -13, 24),
};

const stations = (Object.keys(KINDS) as (keyof typeof KINDS)[]).flatMap((kind) => {
  const { fill, lip } = KINDS[kind];
  return [
    picture(
      `base${kind}`,
      74,
      36,
      ellipse(37, 20, 36, 14, lip) + ellipse(37, 15, 36, 14, fill) + ellipse(37, 14, 25, 9, '#fff', 'opacity=".45"'),
    ),
    picture(
      `plate${kind}`,
      80,
      44,
      rect(0, 4, 80, 40, 20, lip) +
        rect(0, 0, 80, 40, 20, fill) +
        rect(8, 4, 64, 13, 6, '#fff', 'opacity=".25"') +
        group(14, 20, SIGNS[kind]),
      [40, 21, 22, 21],
    ),
  ];
});

const halo = picture('halo', 130, 54, ellipse(65, 27, 62, 25, '#fff3a0', 'opacity=".7"'));

/**
 * In land, scale stands after the spread, otherwise the value from picture would win. The first
 * way starts at 104, 604; cut at 84, 478, it starts at 20, 126 in its own picture. When a curve in
 * WAYS moves, its corner and size here have to move too.
 */
export default [
  {
    ...picture('land', 768, 1400, fillScreen(land, '#6cc8f2', '#a9de88')),
    scale: 1,
  },
  walked(1, 84, 478, 336, 150),
  walked(2, 130, 336, 292, 170),
  walked(3, 132, 234, 184, 134),
  ...stations,
  halo,
];
