/*
 * Composes four remembered scenes and one night that fills the whole screen, each as a string of
 * SVG in which later shapes cover earlier ones. The four scenes are drawn on the shared postcard
 * size and pass through card, which adds the white edge and the rounded clip; the night goes
 * through fillScreen instead and is listed with a size and atlas of its own. Sky only defines a
 * gradient, so each scene that uses it also needs a rectangle filled with url(#sky), or no sky
 * appears.
 */
import { SCREEN } from '../../screen';
import { circle, ellipse, group, icon, path, rect, shade, stroke } from '../draw';
import type { Picture } from '../Picture';
import { drawBust, drawPerson } from '../people/drawPerson';
import { PLAYER_SKINS, STRANGER_LOOKS } from '../people/looks';
import { fillScreen, SCENE } from '../screen';
import { bus, card, HEIGHT, hills, sky, stars, WIDTH } from './postcard';

/** What one remembers: postcards of 480 × 300, and the night on which it all began. */

const hero = PLAYER_SKINS.normal;
/**
 * The player's own look with another head and top. Both must come after the spread, or the hero's
 * values would replace them; whatever else the hero wears, the boy wears too.
 */
const boy = { ...hero, head: 'boy', top: '#ffc62e' };
const { father, mother } = STRANGER_LOOKS;

/** an old book with a ticket between its pages, and the river in the window */
const ticket =
  rect(0, 0, WIDTH, HEIGHT, 0, '#f3d9ab') +
  rect(46, 26, 388, 128, 10, '#a9653f') +
  rect(56, 36, 368, 108, 5, '#bfe9f7') +
  circle(340, 66, 20, '#fff0b0') +
  path('M56 106Q150 70 250 100T424 92V144H56z', '#8fd07a') +
  rect(56, 122, 368, 22, 0, '#4fb9ec') +
  rect(236, 36, 8, 108, 0, '#a9653f') +
  rect(0, 168, WIDTH, 132, 0, '#c98f57') +
  rect(0, 168, WIDTH, 8, 0, '#e2a45e') +
  ellipse(240, 268, 168, 18, '#5b2a12', 'opacity=".25"') +
  path('M240 196Q160 168 84 188V262Q164 244 240 272Q316 244 396 262V188Q320 168 240 196z', '#fff7e6') +
  path('M240 196Q316 172 396 188V262Q316 244 240 272z', '#f0e2c4') +
  stroke('M106 204Q166 192 222 212M106 222Q166 210 222 230M106 240Q166 228 222 248', '#d9c3a0', 4) +
  path('M372 186L396 188V212z', '#d9c3a0') +
  `<g transform="translate(268 196) rotate(7)">${icon('ticket', 0, -20, 96)}</g>`;

/** father and son under an umbrella with a hole, through which a star looks in */
const umbrella =
  sky('#26305c', '#56629a') +
  rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
  stars(34, WIDTH, 150) +
  path('M0 226Q120 196 250 222T480 208V300H0z', '#39496e') +
  Array.from({ length: 46 }, (_, i) =>
    stroke(`M${(i * 71) % 480} ${(i * 53) % 280}l-4 17`, '#cfe0ff', 2, 'opacity=".4"'),
  ).join('') +
  ellipse(236, 278, 118, 12, '#1d2544', 'opacity=".5"') +
  group(204, 278, drawPerson(father, { armR: -150 }), 1.12) +
  group(280, 278, drawPerson(boy, { mood: 'happy', armR: -60 }), 0.84) +
  stroke('M236 214V92', '#8c5543', 5) +
  path(
    'M128 118Q140 48 236 44Q332 48 344 118Q326 102 308 118Q290 102 272 118Q254 102 236 118Q218 102 200 118Q182 102 164 118Q146 102 128 118z',
    '#f0603a',
  ) +
  path('M236 44Q332 48 344 118Q326 102 308 118Q300 70 236 44z', '#c8482a') +
  circle(272, 80, 11, '#26305c') +
  icon('glowing-star', 260, 67, 25);

/** three heads around one bowl */
const noodles =
  rect(0, 0, WIDTH, HEIGHT, 0, '#5b3a33') +
  `<defs><radialGradient id="lamp"><stop offset="0" stop-color="#ffe3a0" stop-opacity=".85"/><stop offset="1" stop-color="#ffe3a0" stop-opacity="0"/></radialGradient></defs>` +
  circle(240, 90, 230, 'url(#lamp)') +
  stroke('M240 0V42', '#2b1a16', 4) +
  path('M204 74Q208 40 240 40Q272 40 276 74z', '#f0603a') +
  circle(240, 76, 12, '#fff6c8') +
  group(118, 292, drawBust(mother, { mood: 'happy', armL: 0, armR: -50 }), 1.35) +
  group(362, 292, drawBust(father, { mood: 'happy', armL: 50, armR: 0 }), 1.35) +
  group(240, 268, drawBust(boy, { mood: 'happy' }), 1.15) +
  rect(-10, 236, 500, 80, 0, '#a9653f') +
  rect(-10, 236, 500, 9, 0, '#c98f57') +
  ellipse(240, 276, 62, 10, '#4a2a1c', 'opacity=".4"') +
  icon('steaming-bowl', 190, 180, 100) +
  [0, 2].map((i) => stroke(`M${108 + i * 120} 262l44-8M${110 + i * 120} 268l44-8`, '#f3d9ab', 3.4)).join('');

/**
 * The pale disc stands at 372, 168, and the far hill, drawn after it, hides about its lower half.
 * The two flat ellipses on the water share its x and get narrower downwards, so a disc that moves
 * has to take them along. The water starts at 200 and covers the feet of the hills; the quay then
 * covers the water from 246 on.
 */
const arrival =
  sky('#3f4f94', '#ffb98a') +
  rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
  stars(16, WIDTH, 80) +
  circle(372, 168, 30, '#ffe7a0') +
  hills(WIDTH, 196, '#4f6f7a', '#6f7fa0') +
  rect(0, 200, WIDTH, 100, 0, '#4f8fc0') +
  ellipse(372, 218, 60, 5, '#ffe7a0', 'opacity=".7"') +
  ellipse(372, 232, 38, 4, '#ffe7a0', 'opacity=".5"') +
  rect(0, 248, WIDTH, 60, 0, '#8f7a68') +
  rect(0, 246, WIDTH, 7, 0, '#b89c74') +
  group(24, 128, bus(190)) +
  group(300, 286, drawPerson(hero, { mood: 'plain' }), 1.05) +
  icon('luggage', 322, 236, 52);

// ---- the whole screen, before the first morning

const NIGHT_TREE = { '#6d4534': '#3a3040', '#44911b': '#2f5a4c' };

/**
 * Painted from far to near: sky, stars, moon, city, hills, road, bus, trees. Each tower ends at
 * 790 whatever its height, and the hills that follow hide that line. The marks on the road start
 * at -20 and repeat every 96, so the first and the last are cut by the edges and the road seems to
 * go on.
 */
const journey =
  sky('#141c40', '#5b5f9a') +
  rect(0, 0, SCENE.width, SCENE.height, 0, 'url(#sky)') +
  stars(110, SCENE.width, 620) +
  group(470, 130, path('M25 8a13 13 0 1 0 6 18a11 11 0 0 1-6-18z', '#ffe9b0'), 4.6) +
  // lights of the city far ahead
  Array.from({ length: 13 }, (_, i) => {
    // Uneven but repeatable, from 30 up to 99: tower 0 gets 30, tower 1 gets 67, and tower 2 gets
    // 34, because 74 wraps round at 70.
    const height = 30 + ((i * 37) % 70);
    const x = 130 + i * 22;
    return (
      rect(x, 770 - height, 19, height + 20, 2, '#2c3766') +
      rect(x + 4, 778 - height, 4, 5, 0, '#ffdd86') +
      rect(x + 11, 790 - height, 4, 5, 0, '#ffdd86', `opacity="${i % 3 ? 0.9 : 0.2}"`)
    );
  }).join('') +
  hills(SCENE.width, 840, '#26345c', '#2f3f6c') +
  rect(0, 858, SCENE.width, 300, 0, '#1f2b4f') +
  rect(0, 880, SCENE.width, 128, 0, '#3a4263') +
  Array.from({ length: 9 }, (_, i) => rect(i * 96 - 20, 940, 52, 7, 3, '#ffe9b0', 'opacity=".7"')).join('') +
  group(276, 790, bus(236)) +
  icon('evergreen-tree', 90, 800, 92, NIGHT_TREE) +
  icon('evergreen-tree', 620, 782, 112, NIGHT_TREE) +
  rect(0, 1008, SCENE.width, 12, 0, shade('#1f2b4f', 0.8));

/**
 * A card receives its size, path and the atlas they all share from card itself. The journey takes
 * its size from SCREEN and has an atlas to itself.
 */
const pictures: Picture[] = [
  card('ticket', ticket),
  card('umbrella', umbrella),
  card('noodles', noodles),
  card('arrival', arrival),
  {
    path: '2d/ui/memory/journey',
    ...SCREEN,
    svg: fillScreen(journey, '#141c40', '#1f2b4f'),
    atlas: 'journey',
    scale: 1.25,
  },
];
export default pictures;
