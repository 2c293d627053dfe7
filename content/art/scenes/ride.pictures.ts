/*
 * Draws the backdrop of a ride in layers: skies for day and night, sun, moon and stars, a strip of
 * town, birds and dust. Both skies use the same hills in other colours, so the outline stays the
 * same when one replaces the other. The sky layers and the town go to one atlas, the small
 * pictures to another.
 */
import { cottage, townHouse } from '../city/houses';
import { crown, trunk } from '../city/props';
import { chance, circle, group, path, range, rect, stroke } from '../draw';
import { down, radial } from '../gradients';
import { picturesIn } from '../Picture';

/** Behind the houses that a rickshaw passes: the sky, and the other bank of the river. */

const hills = (far: string, near: string) =>
  path('M0 560Q120 452 262 520Q400 420 548 500Q660 450 768 530V700H0z', far) +
  path('M0 600Q150 520 300 566Q470 500 610 560Q700 540 768 572V700H0z', near);

const sky =
  `<defs>${down('rideSky', [0, '#69c4f2'], [0.62, '#bfe7f8'], [1, '#d3edf7'])}</defs>` +
  rect(0, 0, 768, 700, 0, 'url(#rideSky)') +
  hills('#b4e0dd', '#a2d8c4');

const sun =
  `<defs>${radial('rideSun', [0, '#fff6c8', 0.95], [0.3, '#fff0b0', 0.5], [1, '#fff0b0', 0])}</defs>` +
  circle(184, 184, 184, 'url(#rideSun)') +
  circle(184, 184, 40, '#ffe58a');

/** so bright that one sees it after the night's tint */
const nightSky =
  `<defs>${down('rideNight', [0, '#4a5cc0'], [0.7, '#8f8fe6'], [1, '#b3a6ea'])}</defs>` +
  rect(0, 0, 768, 700, 0, 'url(#rideNight)') +
  hills('#7d86d0', '#6a78bd');

const next = chance(9);
/**
 * Stars keep above 330 with a radius of at most 3.1, so none is cut at the picture's height of
 * 340. The moon comes last and covers those behind it.
 */
const moonAndStars =
  range(60)
    .map(() => circle(next() * 768, next() * 330, 1.2 + next() * 1.9, '#fff'))
    .join('') + path('M246 96a40 40 0 1 0 30 66a34 34 0 0 1-30-66z', '#ffe9a8');

/** goes on at its own beginning */
const TOWN = { width: 1024, height: 240 };
const wood = '#a9653f';
const houses = [
  townHouse({ width: 200, wall: '#ffe1b8', roof: '#e8633f', door: wood }),
  cottage({ width: 200, wall: '#d5ecf7', roof: '#4f7fbf', door: '#8c5543' }),
  townHouse({ width: 190, wall: '#fff0c2', roof: '#3c9c78', door: wood, flat: true }),
  townHouse({ width: 215, wall: '#ffd3c4', roof: '#8a62c9', door: wood }),
  cottage({ width: 190, wall: '#e6e0f5', roof: '#c9803f', door: '#8c5543' }),
];
/**
 * House origins lie at 100, 302 and so on to 908, with the four trees between them. Nothing may
 * reach over the left or right edge, since it would be cut where the strip repeats.
 */
const town = group(
  0,
  TOWN.height - 4,
  houses.map(({ svg }, i) => group(100 + i * 202, 0, svg, 0.8)).join('') +
    range(4)
      .map((i) => {
        const size = i % 2 ? 0.95 : 0.8;
        return group(200 + i * 202, 0, trunk(size) + crown(size, i % 2 ? '#4fa65b' : '#6fbf5a'));
      })
      .join(''),
  1,
  0,
  // far away in the haze
  'opacity=".5"',
);

const bird = (x: number, y: number, size: number) =>
  group(x, y, stroke('M-14-6Q-7-13 0-4Q7-13 14-6', '#5f7fa3', 3.4), size);

/**
 * Each row is x, y, radius and opacity: the puffs thin out towards the left, from 0.75 down to
 * 0.2.
 */
const dust = [
  [100, 32, 11, 0.75],
  [80, 27, 14, 0.6],
  [54, 30, 10, 0.45],
  [32, 34, 7, 0.3],
  [14, 36, 5, 0.2],
]
  .map(([x, y, r, opacity]) => circle(x, y, r, '#fbf3e2', `opacity="${opacity}"`))
  .join('');

const picture = picturesIn('2d/ui/ride', 'ride');
const wide = picturesIn('2d/ui/ride', 'rideSky', 1);

export default [
  wide('sky', 768, 700, sky),
  wide('nightSky', 768, 700, nightSky),
  wide('moonAndStars', 768, 340, moonAndStars),
  wide('sun', 368, 368, sun),
  wide('town', TOWN.width, TOWN.height, town),
  picture('birds', 120, 60, bird(24, 30, 1) + bird(64, 16, 0.8) + bird(98, 40, 0.7)),
  picture('dust', 120, 44, dust),
];
