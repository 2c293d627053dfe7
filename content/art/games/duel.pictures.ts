/*
 * Draws the stage, the listeners and the small signs of a duel of words as SVG strings and exports
 * them as pictures. The hall and the audience share one coordinate system, that of the screen, and
 * are shifted to start at zero when they are exported. Smaller things are drawn straight in the
 * coordinates of their own picture. Shapes are joined in painting order, from the back to the
 * front.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { down, stops } from '../gradients';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { SCREEN_SCALE } from '../screen';

/** A duel of words on a stage that belongs to nobody, whoever the rival is. */

const view = picturesIn('2d/ui/duel', 'duel');
/**
 * The two large backgrounds get an atlas and a scale of their own, apart from the small signs made
 * with view.
 */
const scenery = picturesIn('2d/ui/duel', 'duelHall', SCREEN_SCALE);

/**
 * The hall overlaps the 576 wide screen by 96 on both sides: 576 + 2 * 96 = 768, so its right edge
 * is at 672.
 */
const LEFT = -96;
/**
 * Above the screen it reaches 188 further, and the exported height of 1400 is 1024 + 2 * 188, so
 * the surplus below is equal.
 */
const TOP = -188;
const WIDTH = 768;
/**
 * Height of the two pools of light on the floor.
 */
const GROUND = 724;

// ---- the hall; drawn in the coordinates of a screen of 576 × 1024

/** lots of the evening */
const shelf = (x: number, y: number, lots: [name: string, at: number][]) =>
  rect(x + 4, y + 8, 178, 12, 4, '#2a1650', 'opacity=".35"') +
  lots
    .map(([name, at]) => ellipse(x + at + 36, y, 30, 5, '#2a1650', 'opacity=".35"') + icon(name, x + at, y - 68, 74))
    .join('') +
  rect(x, y, 178, 12, 4, '#c98a4b') +
  rect(x, y, 178, 4, 2, '#e8b070');

/**
 * Goes from wall to floor. The twelve rays are 30 degrees apart and complete the circle, but those
 * pointing down vanish under the balustrade and floor painted later. The wall ends at 562 and the
 * floor starts at 566; the light edge from 562 to 570 closes that gap. The floor lines end at a
 * literal 672, which must follow LEFT + WIDTH if either changes.
 */
const hall =
  `<defs>${down('wall', [0, '#3f2478'], [1, '#7b52c4'])}${down('floor', [0, '#d99a58'], [1, '#b97338'])}<radialGradient id="spot">${stops(
    [
      [0, '#fff3c0', 0.9],
      [0.6, '#ffe59a', 0.35],
      [1, '#ffe59a', 0],
    ],
  )}</radialGradient></defs>` +
  rect(LEFT, TOP, WIDTH, 750, 0, 'url(#wall)') +
  range(12)
    .map((i) => group(288, 330, path('M0 0L-30 -720H30z', '#fff', 'opacity=".05"'), 1, i * 30 + 8))
    .join('') +
  shelf(14, 262, [
    ['amphora', 8],
    ['crown', 92],
  ]) +
  shelf(384, 262, [
    ['gem-stone', 10],
    ['trophy', 94],
  ]) +
  shelf(14, 400, [
    ['mantelpiece-clock', 10],
    ['teapot', 92],
  ]) +
  shelf(384, 400, [
    ['violin', 10],
    ['framed-picture', 94],
  ]) +
  rect(202, 176, 172, 62, 14, '#3a2466') +
  rect(202, 170, 172, 62, 14, '#5a3596') +
  rect(208, 176, 160, 50, 10, 'none', 'stroke="#ffd54a" stroke-width="3"') +
  lettering('斗嘴台', 288, 201, {
    size: 32,
    fill: '#ffd54a',
    align: 'center',
    spacing: 6,
    outline: '#3a2466',
    outlineWidth: 5,
  }) +
  rect(LEFT, 470, WIDTH, 100, 0, '#4a3580') +
  rect(LEFT, 462, WIDTH, 12, 0, '#ffc62e') +
  rect(LEFT, 474, WIDTH, 4, 0, '#c77a05', 'opacity=".6"') +
  range(11)
    .map(
      (i) => rect(LEFT - 10 + i * 73, 488, 57, 74, 5, '#5d46a0') + rect(LEFT - 10 + i * 73, 488, 57, 6, 3, '#745bbd'),
    )
    .join('') +
  rect(LEFT, 566, WIDTH, 660, 0, 'url(#floor)') +
  rect(LEFT, 562, WIDTH, 8, 0, '#f4c58a') +
  range(5)
    .map((i) => stroke(`M${LEFT} ${600 + i * 44}H672`, '#a5652f', 3, 'opacity=".5"'))
    .join('') +
  path('M236 566H340L392 816H184z', '#e0405a') +
  path('M236 566h8L198 816h-14zM340 566h-8L378 816h14z', '#ffd54a') +
  ellipse(108, GROUND, 118, 34, 'url(#spot)') +
  ellipse(448, GROUND, 118, 34, 'url(#spot)');

// ---- those who listen, from behind

const listener = (x: number, y: number, hair: string, top: string, isLong: boolean) =>
  rect(x - 44, y + 34, 88, 190, 30, top) +
  path(`M${x + 22} ${y + 34}a30 30 0 0 1 22 30v150h-16z`, shade(top, 0.84)) +
  circle(x - 29, y + 6, 7, '#eebfa6') +
  circle(x + 29, y + 6, 7, '#d9a58c') +
  (isLong
    ? rect(x - 33, y - 32, 66, 84, 31, hair)
    : rect(x - 13, y + 20, 26, 22, 8, '#e0ab92') + circle(x, y - 2, 32, hair)) +
  path(
    `M${x + 8} ${y - 32}Q${x + 36} ${y - 18} ${x + 32} ${y + 14}Q${x + 24} ${y - 14} ${x + 8} ${y - 32}z`,
    shade(hair, 0.8),
  );
/**
 * The order within an entry must match the last three parameters of listener, as row spreads it
 * straight into the call.
 */
const CROWD: [hair: string, top: string, isLong: boolean][] = [
  ['#5a4636', '#4f7fbf', false],
  ['#a4552f', '#d8a335', true],
  ['#b9b2b8', '#5f8f6a', false],
  ['#3b2a4a', '#b5567c', true],
  ['#2c2a36', '#3f8f95', false],
  ['#8a5a34', '#c8663a', false],
  ['#2e2638', '#6b57a8', true],
  ['#c9853a', '#4b8f5c', false],
  ['#6b3f2a', '#e0a040', true],
];
/**
 * Places seven people 127 apart, those at odd places 16 lower so the heads don't form a line. The
 * looks wrap round the list: first = 5 takes entries 5, 6, 7, 8, 0, 1, 2. Seven is fewer than the
 * nine entries, so nobody appears twice in one row.
 */
const row = (x: number, y: number, first: number) =>
  range(7)
    .map((i) => listener(x + i * 127, y + (i % 2) * 16, ...CROWD[(i + first) % CROWD.length]))
    .join('');

/**
 * Rows must go from the far one to the near one, because the bodies are long and the next row has
 * to cover them. The middle row is shifted by 62, about half a place, so its heads fall between
 * those of the others. Bodies of the last row run beyond the picture, which ends at 1216 in these
 * coordinates.
 */
const audience =
  rect(LEFT, 806, WIDTH, 14, 0, '#7a4524') +
  rect(LEFT, 802, WIDTH, 10, 0, '#f0bb77') +
  rect(LEFT, 818, WIDTH, 400, 0, '#3a2152') +
  row(-93, 900, 0) +
  row(-31, 992, 5) +
  row(-93, 1100, 2);

/**
 * The text is set in 31 for a white disc 64 across, which leaves room for one or two characters.
 * The skin-coloured circle near the foot stands for the hand on the handle.
 */
const paddle = (colour: string, text: string) =>
  rect(35, 48, 10, 112, 5, '#c98a4b') +
  circle(40, 44, 40, shade(colour, 0.78)) +
  circle(40, 40, 40, colour) +
  circle(40, 40, 32, '#fff7e6') +
  lettering(text, 40, 40, { size: 31, fill: shade(colour, 0.8), align: 'center' }) +
  circle(40, 146, 11, '#ffd7c2');

// ---- marks, blows, panels

const stamp = (text: string, colour: string) =>
  circle(67, 76, 64, '#2b140a', 'opacity=".25"') +
  circle(64, 68, 64, shade(colour, 0.76)) +
  circle(64, 64, 64, colour) +
  circle(64, 64, 54, 'none', 'stroke="#ffe9c9" stroke-width="4"') +
  lettering(text, 64, 63, {
    size: 56,
    fill: '#fff7e6',
    align: 'center',
    outline: shade(colour, 0.76),
    outlineWidth: 8,
  });

/**
 * A star around 95 95, the middle of the 190 wide burst. The outline is stroked in the same colour
 * to round the tips and adds 0.07 r: with r = 82 it reaches about 87.7, still inside 95.
 */
const spikes = (r: number, turn: number, colour: string) => {
  const points = range(22).map((i) => {
    // Twenty-two steps of 180 / 11 degrees make a full circle. With turn = -80 and r = 82 the
    // first point is 109.2 14.2, almost straight up, since y grows downwards.
    const angle = ((turn + (i * 180) / 11) * Math.PI) / 180;
    // Even points are tips and odd ones notches, which gives eleven spikes. The yellow star is
    // turned 16 degrees further than the orange one, nearly one step, so its tips lie close to the
    // notches behind it.
    const distance = i % 2 ? r * 0.62 : r;
    return `${(95 + Math.cos(angle) * distance).toFixed(1)} ${(95 + Math.sin(angle) * distance).toFixed(1)}`;
  });
  return path(`M${points.join('L')}z`, colour, `stroke="${colour}" stroke-width="${r * 0.14}" stroke-linejoin="round"`);
};

const info =
  rect(2, 10, 222, 76, 22, '#2b140a', 'opacity=".22"') +
  rect(0, 6, 222, 76, 22, '#a85f2a') +
  rect(0, 0, 222, 76, 22, '#e79b4a') +
  rect(5, 5, 212, 66, 18, '#fff7e6');
/**
 * A bare face without hands or figures, so whatever shows the time has to be laid over it.
 */
const clock =
  circle(50, 56, 46, '#2b140a', 'opacity=".22"') +
  circle(48, 52, 46, '#a85f2a') +
  circle(48, 46, 46, '#e79b4a') +
  circle(48, 46, 38, '#4a2a1c');

/**
 * Shifting by -LEFT and -TOP brings the point -96 -188 to 0 0. The audience is moved up by 800
 * instead, just above its rail at 802.
 */
export default [
  scenery('hall', WIDTH, 1400, group(-LEFT, -TOP, hall)),
  scenery('audience', WIDTH, 416, group(-LEFT, -800, audience)),
  view('paddle1', 80, 162, paddle('#2fabf0', '10')),
  view('paddle2', 80, 162, paddle('#f4524a', '好')),
  view('mark1', 134, 142, stamp('妙!', '#f4524a')),
  view('mark2', 134, 142, stamp('糟!', '#5a6fb0')),
  view('mark3', 134, 142, stamp('呃…', '#8f9aa8')),
  view('burst', 190, 190, spikes(82, -80, '#ff9430') + spikes(62, -64, '#ffe27a')),
  view('info', 226, 88, info),
  view('clock', 98, 104, clock),
];
