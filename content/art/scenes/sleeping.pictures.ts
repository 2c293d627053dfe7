/*
 * Makes the pictures for the end of a day: the city at night, two small views of homes, quilts,
 * shoes, moonlight, and what each room's window shows under three skies. Moon is shared by the
 * city, the homes and the windows. The window views are made by riverView, once for each area in
 * WINDOWS and each entry in SKIES, and go to the atlas of their room. Scattered things draw their
 * numbers from chance in a fixed order, so an extra draw shifts whatever is drawn after it.
 */
import { WINDOWS } from '../../city/roomPlan';
import { SCREEN } from '../../screen';
import { containerHome, flats } from '../city/houses';
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { down } from '../gradients';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';

/** Where the day ends: the city at night, two places to sleep, and what their rooms show after dark. */

const WIDTH = SCENE.width;

/**
 * A faint disc, then a crescent of two arcs between the same two points, the inner one with 0.85
 * of the radius. These points lie about 1.66 r apart and the inner arc spans at most 1.7 r, so a
 * radius much smaller than 0.85 could no longer reach and SVG would enlarge it.
 */
const moon = (x: number, y: number, r: number) =>
  circle(x, y, r * 1.7, '#ffe9b0', 'opacity=".12"') +
  path(
    `M${x + r * 0.35} ${y - r}a${r} ${r} 0 1 0 ${r * 0.6} ${r * 1.55}a${r * 0.85} ${r * 0.85} 0 0 1 ${-r * 0.6} ${-r * 1.55}z`,
    '#ffe49a',
  );

/**
 * The back row comes first and the lower front row covers its feet. Houses reach 60 below their
 * base, to 920 and 960, where the river that night paints from 890 on hides them.
 */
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
      // Leaves the lowest part of a house without windows: at a height of 130 there are rows 0 to
      // 3, and the last pane ends at 103. A number is drawn for each pane, lit or not, so another
      // share than 0.4 leaves the houses where they are.
      for (let row = 0; row < h / 26 - 1; row++)
        for (let column = 0; column < 2; column++)
          if (next() < 0.4) svg += rect(x + 10 + column * 20, base - h + 12 + row * 26, 10, 13, 2, '#ffdd86');
    }
  }
  return svg;
}

/**
 * Has its own chance, apart from the skyline's, so that more or fewer stars don't rearrange the
 * houses.
 */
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

const STARS = [
  [6, -90],
  [22, -58],
  [52, -82],
  [62, -48],
  [0, -44],
];

/** Covers somebody who lies in a bed of the rooms; the origin is the bed's own, the middle of its base line. */
const quilt = (colour: string) =>
  path(
    'M-48-26Q-60-72-46-96Q-34-112-8-110Q30-108 56-96Q74-100 92-94Q114-86 116-58V-30Q116-18 104-18H-38Q-47-18-48-26z',
    colour,
  ) +
  path('M92-94Q114-86 116-58V-30Q116-18 104-18H84Q98-52 92-94z', shade(colour, 0.86)) +
  stroke('M-4-100Q6-66-4-30M40-92Q50-62 42-30', shade(colour, 0.9), 4) +
  // turned back at the chin
  path('M-48-26Q-60-72-46-96Q-38-108-20-110Q-32-68-22-18H-38Q-47-18-48-26z', shade(colour, 1.5)) +
  stroke('M-24-104Q-34-66-26-24', shade(colour, 1.2), 3) +
  STARS.map(([x, y]) => icon('star', x, y, 18)).join('');

/** moonlight on the floor, through four panes */
const moonlight = range(4)
  .map((i) => {
    // Panes 0 and 1 form the upper row, 2 and 3 the lower one. The lower row starts 34 further
    // left, at 26 and 144 instead of 60 and 178, which carries on the slant of the panes.
    const row = i >> 1;
    const x = 60 + (i % 2) * 118 - row * 34;
    return path(`M${x} ${row * 62}h110l-30 56h-110z`, '#e6efff', `opacity="${0.62 - row * 0.2}"`);
  })
  .join('');

const shoe = (x: number) =>
  rect(x, 2, 20, 14, 6, '#fff7e6') + rect(x, 11, 22, 6, 3, '#d9cbb8') + rect(x + 3, 3, 10, 5, 2, '#c9b8a4');
const shoes = ellipse(26, 17, 27, 6, '#3a2030', 'opacity=".2"') + shoe(2) + shoe(26);

/** top and foot of the sky, houses of the far bank, and the river below them */
const SKIES = {
  Moon: ['#161d4a', '#4a58a6', '#222c5c', '#2c5592'],
  Rain: ['#18204a', '#39437c', '#222c5c', '#27467a'],
  RainyDay: ['#8195a8', '#bccad2', '#74889b', '#5b90ad'],
};

/** The river behind the four panes of a room's window, when it doesn't lie in the sun. */
function riverView(name: string, width: number, height: number, sky: keyof typeof SKIES): string {
  const [top, foot, houses, river] = SKIES[sky];
  const rain = sky !== 'Moon';
  // Both skies with rain start from the same number, for a width of 100 from 103, while the
  // moonlit one starts from 100. Changing a room's window width therefore changes its houses too.
  const next = chance(width + (rain ? 3 : 0));
  const some = (count: number, draw: () => string) => range(Math.round(count)).map(draw).join('');
  const faint = (least: number, more: number) => `opacity="${(least + next() * more).toFixed(2)}"`;
  const shore = height * 0.56;
  /** between the panes */
  const bar = 6;
  // For a width of 206 each pane is 100 wide and the right one starts at 106. The white is never
  // seen, as a clip path uses only the shape.
  const pane = (x: number, y: number) => rect(x, y, (width - bar) / 2, (height - bar) / 2, 3, '#fff');
  const [right, low] = [(width + bar) / 2, (height + bar) / 2];
  // Built before the returned string, so the houses take their numbers ahead of stars or drops,
  // although stars are painted behind them.
  const farBank = range(Math.ceil(width / 18)).map((i) => {
    const roof = shore - 8 - next() * height * 0.2;
    const lit = next() < 0.75 ? rect(i * 18 + 5, roof + 5, 4, 5, 1, '#ffdd86') : '';
    return rect(i * 18, roof, 16, shore - roof + 2, 2, houses) + lit;
  });
  const star = () => circle(next() * width, next() * shore * 0.7, 0.8 + next() * 1.1, '#fff', faint(0.4, 0.6));
  const drop = () => {
    const length = 8 + next() * 12;
    const fall = `M${next() * width} ${next() * height}l${-length * 0.21} ${length}`;
    return stroke(fall, '#cfe0ff', 1.8, faint(0.3, 0.45));
  };
  const moonX = width * 0.76;
  // Three strokes below the moon, 26, 21 and 16 wide. Each starts 3 further right than the one
  // before, which keeps them roughly centred on moonX as they shrink.
  const glint = (share: number, i: number) =>
    stroke(`M${moonX - 14 + i * 3} ${shore + height * share + 4}h${26 - i * 5}`, '#ffe9b0', 2.6, 'opacity=".75"');
  return (
    `<defs>${down(`${name}Sky`, [0, top], [1, foot])}` +
    `<clipPath id="${name}Panes">${pane(0, 0) + pane(right, 0) + pane(0, low) + pane(right, low)}</clipPath></defs>` +
    `<g clip-path="url(#${name}Panes)">` +
    rect(0, 0, width, height, 0, `url(#${name}Sky)`) +
    (rain ? '' : some(width / 9, star) + moon(moonX, height * 0.2, height * 0.11)) +
    farBank.join('') +
    rect(0, shore, width, height, 0, river) +
    (rain ? some(width / 5, drop) : [0.1, 0.2, 0.31].map(glint).join('')) +
    path(`M0 ${height * 0.36}L${width * 0.3} 0h${width * 0.07}L0 ${height * 0.45}z`, '#fff', 'opacity=".1"') +
    '</g>'
  );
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
  picture('quiltOrange', 176, 100, group(58, 114, quilt('#f0603a'))),
  picture('quiltBlue', 176, 100, group(58, 114, quilt('#5a93d3'))),
  picture('moonlight', 290, 120, moonlight),
  picture('shoes', 52, 24, shoes),
  ...Object.entries(WINDOWS).flatMap(([area, { width, height }]) =>
    (Object.keys(SKIES) as (keyof typeof SKIES)[]).map((sky) => {
      // Names the picture and also the gradient and clip path inside it, so each view has ids of
      // its own.
      const name = area + sky;
      return { ...picture(name, width, height, riverView(name, width, height, sky)), atlas: `room/${area}` };
    }),
  ),
];
export default pictures;
