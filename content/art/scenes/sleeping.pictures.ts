import { SCREEN } from '../../screen';
import { containerHome, flats } from '../city/houses';
import { chance, circle, group, icon, path, rect, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';

/** Where the day ends: the city at night, two places to sleep, and a bed seen from above. */

const WIDTH = SCENE.width;

const moon = (x: number, y: number, r: number) =>
  circle(x, y, r * 1.7, '#ffe9b0', 'opacity=".12"') +
  path(
    `M${x + r * 0.35} ${y - r}a${r} ${r} 0 1 0 ${r * 0.6} ${r * 1.55}a${r * 0.85} ${r * 0.85} 0 0 1 ${-r * 0.6} ${-r * 1.55}z`,
    '#ffe49a',
  );

function skyline(): string {
  const next = chance(7);
  let svg = '';
  for (const [colour, base, height] of [
    ['#2f3a74', 860, 230],
    ['#263063', 900, 170],
  ] as const) {
    for (let x = -20; x < WIDTH + 20; x += 52 + next() * 24) {
      const h = height * (0.5 + next() * 0.6);
      const w = 50 + next() * 30;
      svg += rect(x, base - h, w, h + 60, 5, colour);
      for (let row = 0; row < h / 26 - 1; row++)
        for (let column = 0; column < 2; column++)
          if (next() < 0.4) svg += rect(x + 10 + column * 20, base - h + 12 + row * 26, 10, 13, 2, '#ffdd86');
    }
  }
  return svg;
}

const stars = (() => {
  const next = chance(5);
  return Array.from({ length: 60 }, () =>
    circle(next() * WIDTH, next() * 620, 1 + next() * 1.8, '#fff', `opacity="${(0.3 + next() * 0.6).toFixed(2)}"`),
  ).join('');
})();

const night =
  '<defs><linearGradient id="night" x2="0" y2="1"><stop offset="0" stop-color="#161d45"/><stop offset="1" stop-color="#4d4f93"/></linearGradient></defs>' +
  rect(0, 0, WIDTH, 900, 0, 'url(#night)') +
  stars +
  moon(600, 150, 46) +
  skyline() +
  rect(0, 890, WIDTH, 262, 0, '#2a4f86') +
  rect(0, 890, WIDTH, 10, 0, '#1f3b6a') +
  Array.from({ length: 16 }, (_, i) =>
    stroke(`M${(i * 211) % 740} ${925 + ((i * 67) % 210)}q11-8 22 0t22 0`, '#5f86c4', 4),
  ).join('');

/** a small window into the night, with a home in it */
const home = (name: string, svg: string) =>
  `<defs><clipPath id="${name}"><rect width="176" height="150" rx="16"/></clipPath></defs><g clip-path="url(#${name})">${
    rect(0, 0, 176, 150, 0, '#3b4486') + moon(146, 26, 10) + rect(0, 122, 176, 28, 0, '#4b6a5c') + svg
  }</g>`;

const mattress =
  rect(4, 8, 150, 232, 22, '#3a2030', 'opacity=".25"') +
  rect(0, 0, 150, 232, 20, '#8c5543') +
  rect(0, 0, 150, 26, 14, '#a9653f') +
  rect(8, 18, 134, 206, 14, '#fffaf0') +
  rect(24, 28, 102, 54, 20, '#e9f2ff') +
  rect(30, 33, 90, 40, 16, '#ffffff');

const quilt =
  rect(0, 0, 138, 140, 16, '#3f7fc4') +
  rect(0, 0, 138, 26, 13, '#dff0ff') +
  ['20 44', '74 58', '40 92', '96 100'].map((at) => group(0, 0, icon('star', ...pair(at), 22))).join('');

function pair(at: string): [number, number] {
  const [x, y] = at.split(' ').map(Number);
  return [x, y];
}

const picture = picturesIn('2d/ui/sleep', 'sleep');

const pictures: Picture[] = [
  {
    ...picture('night', SCREEN.width, SCREEN.height, fillScreen(night, '#161d45', '#2a4f86')),
    atlas: 'night',
    scale: 1,
  },
  picture('container', 176, 150, home('container', group(84, 134, containerHome().svg, 0.5))),
  picture('house', 176, 150, home('house', group(88, 142, flats().svg, 0.3))),
  picture('bed', 156, 242, mattress),
  picture('quilt', 138, 140, quilt),
];
export default pictures;
