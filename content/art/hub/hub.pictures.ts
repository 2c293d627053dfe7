/*
 * Paints a riverside scene, a logo and a few small pieces as SVG strings and exports them as
 * pictures. The background is stacked from far to near: sky, sun, skyline, hills, houses and
 * trees, quay, river. Each layer hides the lower edge of the one behind it, so their order and
 * heights depend on one another. Skyline and river each start their own random sequence from a
 * fixed number, so a change in one does not disturb the other.
 */
import { SCREEN } from '../../screen';
import { flats, pub, townHouse } from '../city/houses';
import { tree } from '../city/props';
import { chance, circle, ellipse, group, icon, path, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';
import { cloud, fillScreen, SCENE, SCREEN_SCALE } from '../screen';

/** The first thing one sees: the name of the game over a summer day at the river. */

const { width: WIDTH, height: HEIGHT } = SCENE;
/** edge of the quay, where people stand */
const QUAY = 900;

/**
 * Height, width, windows and the step to the next house all draw on one sequence in turn. One more
 * or one fewer call to next therefore reshapes every house that follows.
 */
function skyline(): string {
  const next = chance(3);
  let svg = '';
  // The far row comes first, taller and paler, so that the near one partly covers it.
  for (const [colour, base, height] of [
    ['#a9d9ea', 640, 190],
    ['#8ec9de', 660, 130],
  ] as const) {
    for (let x = -20; x < WIDTH + 20; x += 46 + next() * 20) {
      const h = height * (0.5 + next() * 0.6);
      const w = 44 + next() * 26;
      // Goes on for 40 below the base, where the hills painted later hide the foot.
      svg += rect(x, base - h, w, h + 40, 5, colour);
      // Stops before the base: a house 152 high gets six rows, the last one ending 8 above it.
      for (let row = 0; row < h / 24 - 1; row++)
        for (let column = 0; column < 2; column++)
          if (next() < 0.6)
            svg += rect(x + 9 + column * 18, base - h + 12 + row * 24, 9, 12, 2, '#d9f2fa', 'opacity=".8"');
    }
  }
  return svg;
}

/**
 * Starts 120 above the quay's edge, which leaves room for exactly three rows of slabs of 40.
 */
function quay(): string {
  const top = QUAY - 120;
  let svg = rect(0, top, WIDTH, 160, 0, '#f6ead4') + rect(0, top, WIDTH, 8, 0, '#dcc7a0');
  // Odd rows are shifted left by half a slab. That is why there are eleven columns: ten would end
  // at 760, short of the right edge at 768. The slabs are 3 smaller than their step, and the
  // ground colour shows as joints.
  for (let row = 0; row < 3; row++)
    for (let column = 0; column < 11; column++)
      svg += rect(column * 80 - (row % 2) * 40 + 1.5, top + 10 + row * 40, 77, 37, 3, '#fbf2e0');
  svg += rect(0, QUAY, WIDTH, 14, 0, '#dcc7a2') + rect(0, QUAY + 12, WIDTH, 16, 0, '#b89c74');
  for (let column = 0; column < 10; column++) svg += rect(column * 80 + 20, QUAY + 12, 3, 16, 0, '#a58a64');
  return svg;
}

function river(): string {
  const next = chance(11);
  const top = QUAY + 28;
  let svg = rect(0, top, WIDTH, HEIGHT - top, 0, '#4fb9ec') + rect(0, top, WIDTH, 10, 0, '#3c9fd3');
  // The remainders scatter the waves evenly without a visible grid: i = 8 gives 776 % 760 = 16 and
  // 488 % 190 = 108, hence y = 1062. The random part only loosens x a little.
  for (let i = 0; i < 17; i++) {
    const x = ((i * 97) % 760) + next() * 20 - 20;
    const y = top + 26 + ((i * 61) % 190);
    svg += stroke(`M${x.toFixed(0)} ${y.toFixed(0)}q11-8 22 0t22 0`, '#a5e2fa', 4);
  }
  return svg + icon('duck', 590, 952, 54) + icon('lotus', 122, 956, 50) + icon('lotus', 168, 1000, 34);
}

/**
 * Houses and trees are placed at y 784 to 792, while the quay starts at 780 and is painted after
 * them, so they seem to stand behind it.
 */
const background =
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="#5cc3f2"/><stop offset=".5" stop-color="#bfe9f7"/><stop offset="1" stop-color="#ffe6b8"/></linearGradient><radialGradient id="sun"><stop offset="0" stop-color="#fff3c4"/><stop offset=".35" stop-color="#ffe7a0" stop-opacity=".7"/><stop offset="1" stop-color="#ffe7a0" stop-opacity="0"/></radialGradient></defs>` +
  rect(0, 0, WIDTH, 940, 0, 'url(#sky)') +
  circle(540, 390, 240, 'url(#sun)') +
  circle(540, 390, 58, '#fff0b0') +
  skyline() +
  path('M0 640Q160 570 350 620T768 600V790H0z', '#7cc466') +
  path('M0 665Q210 620 440 660T768 645V790H0z', '#93d478') +
  group(192, 790, flats().svg, 0.66) +
  group(604, 788, pub().svg, 0.82) +
  group(414, 784, townHouse({ width: 200, wall: '#d5ecf7', roof: '#4f7fbf' }).svg, 0.82) +
  group(316, 790, tree(0.95, '#77be49').svg) +
  group(506, 790, tree(0.6, '#f0a03c').svg) +
  group(752, 792, tree(0.62, '#5bb04a').svg) +
  quay() +
  river();

/** letters that swing on a wave */
function logo(): string {
  const letters: [string, number, string][] = [
    ['河', 62, '#ffffff'],
    ['畔', 148, '#ffffff'],
    ['小', 234, '#ffe27a'],
    ['日', 318, '#ffe27a'],
    ['子', 402, '#ffe27a'],
  ];
  // Each t mirrors the curve before it, so crests and troughs alternate smoothly. Twelve pieces of
  // 34 lead from 28 to 436.
  const wave = `M28 196q17-18 34 0${'t34 0'.repeat(11)}`;
  let svg = stroke(wave, '#ffffff', 22) + stroke(wave, '#2f8fd8', 13) + group(0, -2.5, stroke(wave, '#8bd9f8', 4));
  const one = ([letter, x, fill]: (typeof letters)[number], i: number) => {
    // The letters form an arch, with y at 116, 104, 98, 104, 116, and the angles below fan them
    // out. Both lists need one entry for each letter.
    const y = 108 + [8, -4, -10, -4, 8][i];
    const at = (dy: number, colour: string, outline: string, width: number) =>
      lettering(letter, x, y + dy, { size: 92, fill: colour, align: 'center', outline, outlineWidth: width });
    return (
      `<g transform="rotate(${[-7, -3, 0, 3, 7][i]} ${x} ${y})">` +
      at(7, '#7a2f14', '#7a2f14', 24) +
      at(0, fill, '#e2582c', 18) +
      '</g>'
    );
  };
  svg += letters.map(one).join('');
  return svg + icon('fish', 4, 158, 50, undefined, -14) + icon('house-with-garden', 410, 150, 60);
}

/**
 * Pieces share the atlas hub unless told otherwise; the large background gets its own atlas and
 * scale.
 */
const hub = (name: string, width: number, height: number, svg: string, atlas = 'hub', scale?: number): Picture => ({
  path: `2d/ui/hub/${name}`,
  width,
  height,
  svg,
  atlas,
  scale,
});

const pictures: Picture[] = [
  hub('bg', SCREEN.width, SCREEN.height, fillScreen(background, '#5cc3f2', '#4fb9ec'), 'hubBackground', SCREEN_SCALE),
  hub('logo', 476, 224, logo()),
  hub('cloud1', 184, 100, group(98, 96, cloud)),
  hub('cloud2', 130, 70, group(69, 67, cloud, 0.7, 0, 'opacity=".85"')),
  hub('luggage', 74, 80, ellipse(40, 74, 32, 5, '#3a2a1a', 'opacity=".2"') + icon('luggage', 2, 2, 72)),
  hub(
    'age',
    62,
    60,
    rect(0, 4, 62, 56, 15, '#a85f2a') +
      rect(0, 0, 62, 56, 15, '#fff7e6') +
      lettering('12+', 31, 20, { size: 24, fill: '#36c26b', align: 'center' }) +
      lettering('适龄', 31, 42, { size: 16, fill: '#8f6846', align: 'center' }),
  ),
];
export default pictures;
