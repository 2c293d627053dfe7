/*
 * Composes the scenes and objects shown when something is found, as SVG strings: a street in a
 * white frame, a runner, a startled lady, a bottle, a sheet of paper and several small signs.
 * Houses, trees and people come from the shared drawing modules and are placed here by their foot
 * point, position and scale. Lottery-like balls and the lock are built on the same shadow and
 * highlight. Everything is assembled when the module loads and handed on through find.
 */
import { cottage, townHouse } from '../city/houses';
import { streetLamp, tree } from '../city/props';
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { bottle } from '../items/bottle';
import { picturesIn } from '../Picture';
import { arm, leg, torso } from '../people/bodyParts';
import { drawHead, drawPerson } from '../people/drawPerson';
import { LOOKS, PLAYER_SKINS } from '../people/looks';

/** What is seen when the player finds something that is more than litter. */
const find = picturesIn('2d/ui/find', 'finds');

const [WIDTH, HEIGHT] = [464, 378];
/**
 * The line on which the houses stand; the paving starts 2 below it.
 */
const PAVEMENT = 232;

const cloud = (x: number, y: number, scale: number) =>
  group(
    x,
    y,
    path('M-50 0a18 18 0 0 1 8 -34a28 28 0 0 1 52 -8a22 22 0 0 1 38 18a13 13 0 0 1 0 24z', '#fff', 'opacity=".9"'),
    scale,
  );

/** a street in the morning */
function street(): string {
  // Three courses of slabs, 42 high, starting at 234, 276 and 318. Odd courses move their joints
  // by 48, half of the 96 between them. The last joint then lies at x 548, outside the 464 wide
  // window, and depends on the clipping in framed.
  const stones = range(3).map((row) => {
    const y = PAVEMENT + 2 + row * 42;
    const joints = range(6).map((i) => rect(20 + i * 96 + (row % 2) * 48, y, 3, 42, 0, '#e2cda6'));
    return rect(0, y + 42, WIDTH, 3, 0, '#e2cda6') + joints.join('');
  });
  // Order gives the depth: sky, grass, houses, then tree and lamp, and finally the paving, which
  // covers whatever reaches below it. The paving is a full HEIGHT tall and runs far past the lower
  // edge, which is harmless as long as framed clips it.
  return (
    rect(0, 0, WIDTH, HEIGHT, 0, '#aee2f8') +
    rect(0, 120, WIDTH, 120, 0, '#d6f1fc') +
    cloud(64, 50, 1) +
    cloud(364, 40, 0.8) +
    rect(0, PAVEMENT - 26, WIDTH, 40, 0, '#a2db7e') +
    group(56, PAVEMENT, cottage({ width: 190, wall: '#ffd9c2', roof: '#d9534a', door: '#a9653f' }).svg, 0.8) +
    group(230, PAVEMENT, townHouse({ width: 170, wall: '#d5ecf7', roof: '#4f7fbf', flowers: true }).svg, 0.78) +
    group(412, PAVEMENT, cottage({ width: 212, wall: '#fff0c2', roof: '#3c9c78', door: '#8c5543' }).svg, 0.8) +
    group(148, PAVEMENT + 4, tree(0.72, '#5fb552').svg) +
    group(318, PAVEMENT + 4, streetLamp().svg, 0.9) +
    rect(0, PAVEMENT + 2, WIDTH, HEIGHT, 0, '#f1e0c0') +
    rect(0, PAVEMENT + 2, WIDTH, 5, 0, '#cdb995') +
    stones.join('')
  );
}

/**
 * Leaves a white border of 5 all round, so the picture must be 10 larger both ways. The clip
 * applies inside the shifted group and thus starts at 0 0 there; putting it on the outer group
 * would cut 5 off the wrong sides.
 */
const framed = (inner: string) =>
  rect(0, 0, WIDTH + 10, HEIGHT + 10, 24, '#ffffff') +
  `<clipPath id="window"><rect width="${WIDTH}" height="${HEIGHT}" rx="20"/></clipPath>` +
  `<g transform="translate(5 5)"><g clip-path="url(#window)">${inner}</g></g>`;

/** faster than anybody has seen him */
function runner(): string {
  // Takes whichever skin comes first in the table, so the runner's look follows the order of
  // PLAYER_SKINS.
  const look = Object.values(PLAYER_SKINS)[0];
  // The arm at x 18 is painted before the torso and the one at -18 after the head, which puts one
  // behind the body and one in front. The upper body leans 10 degrees about 0 -28, the very point
  // where the torso is attached, so it stays joined to the legs.
  const body =
    group(8.5, -29, leg(look).svg, 1, -50) +
    group(-8.5, -29, leg(look).svg, 1, 58) +
    `<g transform="rotate(10 0 -28)">${
      group(18, -57, arm(look).svg, 1, -78) +
      group(0, -28, torso(look).svg) +
      group(0, -62, drawHead(look, 'happy'), 1, 2) +
      group(-18, -57, arm(look).svg, 1, 62)
    }</g>`;
  // Start point and length of the streaks, which run to the left, behind him. The longest ends at
  // -72 - 84 = -156, or 14 once the picture is shifted by 170.
  const wind = [
    [-64, -104, 70],
    [-72, -76, 84],
    [-58, -48, 74],
    [-66, -22, 80],
  ].map(([x, y, length]) => stroke(`M${x} ${y}h-${length}`, '#ffffff', 8, 'opacity=".9"'));
  // Centre and radius of the puffs; the one furthest behind, at -102, is the smallest.
  const dust = [
    [-62, 0, 15],
    [-84, -5, 11],
    [-102, 1, 8],
    [-48, 4, 10],
  ].map(([x, y, r]) => circle(x, y, r, '#fffaf0') + circle(x + 3, y + 3, r * 0.7, '#eadcc0', 'opacity=".6"'));
  // The enlargement by 1.42 applies to the body alone; shadow, wind and dust are already in the
  // picture's units.
  return ellipse(4, 6, 44, 9, '#4a3a52', 'opacity=".22"') + wind.join('') + dust.join('') + group(0, -4, body, 1.42);
}

const lady =
  ellipse(4, 0, 30, 7, '#4a3a52', 'opacity=".18"') + drawPerson(LOOKS.npc_36, { mood: 'shock', armL: 24, armR: -150 });

/**
 * A sheet 446 wide whose long edges wave: the second half of each continues the first smoothly
 * through the t command. Shadow and sheet both use it, so they keep the same outline.
 */
const PAPER = 'M0 8q112 -14 223 -2t223 -4l-5 206q-112 12 -223 0t-215 6z';
/**
 * The creases near 149 and 297 divide the sheet into thirds, and the darker strip at the right
 * gives its edge some curl.
 */
const paper =
  path(PAPER, '#5b3320', 'opacity=".25" transform="translate(6 10)"') +
  path(PAPER, '#fff2b8') +
  path('M386 3q30 4 60 -1l-5 206q-24 5 -50 7z', '#f2d98a', 'opacity=".7"') +
  stroke('M149 8l6 200M297 10l-6 202', '#e8cd7a', 3);

const shadow = ellipse(41, 80, 30, 6, '#5b3320', 'opacity=".2"');
const shine = ellipse(22, 15, 10, 5, '#fff', 'opacity=".7" transform="rotate(-32 22 15)"');
/**
 * The shadow has to be first and the shine last. The disc 74 across and its shadow, which ends at
 * 86, fit the 76 × 88 picture that the lock uses too, so either can take the other's place.
 */
const ball = (colour: string) =>
  shadow + circle(37, 39, 37, shade(colour, 0.8)) + circle(36, 37, 35, colour) + circle(37, 39, 23, '#fff') + shine;
const lock =
  shadow +
  circle(37, 39, 37, '#c9a24a') +
  circle(37, 36, 36, '#e9c86e') +
  shine +
  path('M28 33v-8a9 9 0 0 1 18 0v8', 'none', 'stroke="#7a5b1c" stroke-width="5.5"') +
  rect(21, 32, 32, 25, 6, '#7a5b1c') +
  circle(37, 42, 4, '#ffe9a0') +
  rect(35, 42, 4, 9, 2, '#ffe9a0');

/**
 * The balls are numbered by their place in the colour list, so inserting a colour renames those
 * after it. The runner's origin at 170 of 250 leaves most of the room on the left for wind and
 * dust.
 */
export default [
  find('street', WIDTH + 10, HEIGHT + 10, framed(street())),
  find('runner', 250, 190, group(170, 172, runner())),
  find('lady', 90, 140, group(42, 130, lady, 1.02)),
  find('bottle', 164, 296, ellipse(92, 282, 66, 10, '#5b3320', 'opacity=".25"') + group(84, 282, bottle(), 1.16, -7)),
  find('paper', 460, 230, group(4, 4, paper)),
  ...['#f4524a', '#ff9430', '#36c26b', '#2fabf0', '#9a6ae6'].map((colour, i) =>
    find(`ball${i + 1}`, 76, 88, ball(colour)),
  ),
  find('lock', 76, 88, lock),
  find('cookie', 118, 118, icon('fortune-cookie', 0, 0, 118, {}, -12)),
  find('umbrella', 190, 190, icon('umbrella-with-rain-drops', 0, 0, 190, {}, 12)),
  find('speed', 66, 66, icon('high-voltage', 0, 0, 66)),
  find('shoe', 72, 72, icon('running-shoe', 0, 0, 72)),
  find('eyes', 60, 60, icon('eyes', 0, 0, 60)),
  find('rain', 60, 60, icon('cloud-with-rain', 0, 0, 60)),
  find('sparkles', 54, 54, icon('sparkles', 0, 0, 54)),
];
