/*
 * Draws a choir stage with its audience as one large picture, and the singers, the sign and a few
 * small effects as pictures of their own. The stage is composed in screen coordinates from strings
 * that refer to gradients by id, and one block of definitions in front of them serves them all.
 * The layers are stacked from back to front, from the sky to the people watching. Singers are
 * existing looks dressed in a common robe, each drawn once singing and once shocked.
 */
import { circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { along, down, radial } from '../gradients';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { drawPerson } from '../people/drawPerson';
import type { Look } from '../people/Look';
import { LOOKS } from '../people/looks';
import { SCREEN_SCALE } from '../screen';

/** The stage of the choir, its singers and those who listen. */

const view = picturesIn('2d/ui/chorus', 'choir');
const scenery = picturesIn('2d/ui/chorus', 'choirStage', SCREEN_SCALE);

const LEFT = -96;
const TOP = -188;
const WIDTH = 768;

const star = (x: number, y: number, r: number, colour: string) => {
  const points = range(10).map((i) => {
    // Ten points, 36 degrees apart, start at the top because of the -90. Odd ones are pulled in to
    // 0.45 of the radius, which gives five tips.
    const angle = ((i * 36 - 90) * Math.PI) / 180;
    const distance = i % 2 ? r * 0.45 : r;
    return `${(x + Math.cos(angle) * distance).toFixed(1)} ${(y + Math.sin(angle) * distance).toFixed(1)}`;
  });
  return path(`M${points.join('L')}z`, colour, `stroke="${colour}" stroke-width="${r * 0.16}" stroke-linejoin="round"`);
};

// ---- the stage; drawn in the coordinates of a screen of 576 × 1024

const riser = (y: number, width: number, height: number) =>
  rect(288 - width / 2, y, width, height, 6, '#a9653f') +
  rect(288 - width / 2, y, width, 12, 6, '#f0bb77') +
  range(9)
    .map((i) => rect(296 - width / 2 + (i * (width - 16)) / 9, y + 18, (width - 16) / 9 - 6, height - 24, 4, '#975835'))
    .join('');

/**
 * The cloth is laid out from its outer edge at x 0 towards the middle of the stage. The side
 * chooses where that zero lands, x -96 for 1 and x 672 for -1, and is also handed to group as the
 * scale.
 */
const curtain = (side: number) =>
  group(
    side < 0 ? 672 : -96,
    0,
    rect(0, -188, 98, 736, 0, 'url(#curtain)') +
      path('M96 0H212Q208 190 130 262Q166 400 118 548H96z', 'url(#curtain)') +
      path('M126 0H146Q144 150 104 246Q130 400 102 548H96V258Q124 160 126 0z', '#a92640', 'opacity=".75"') +
      path('M172 0H188Q182 170 118 250Q166 140 172 0z', '#a92640', 'opacity=".6"') +
      rect(0, 250, 148, 15, 7, '#ffc62e') +
      circle(138, 270, 9, '#ffc62e') +
      rect(134, 276, 8, 24, 4, '#e3a31a'),
    side,
  );

const valance =
  rect(LEFT, TOP, WIDTH, 192, 0, '#b92f48') +
  range(11)
    .map((i) => {
      // Eleven scallops of 72 make 792, which is 24 more than the stage's width, so starting 12 to
      // the left leaves the same overhang at both ends.
      const x = LEFT - 12 + i * 72;
      return (
        path(`M${x} 0h72v52a36 36 0 0 1 -72 0z`, i % 2 ? '#e0405a' : '#f4647a') +
        path(`M${x + 8} 76a36 30 0 0 0 56 0`, 'none', 'stroke="#ffc62e" stroke-width="5" stroke-linecap="round"')
      );
    })
    .join('') +
  rect(LEFT, 0, WIDTH, 14, 0, '#ffc62e') +
  rect(LEFT, 14, WIDTH, 4, 0, '#c77a05', 'opacity=".5"');

const sky =
  rect(LEFT, TOP, WIDTH, 750, 0, 'url(#back)') +
  circle(288, 250, 128, '#ffd98a', 'opacity=".9"') +
  circle(288, 250, 104, '#fff0b8') +
  path(`M${LEFT} 340Q170 240 268 322Q350 236 672 340V430H${LEFT}z`, '#5a3aa6') +
  path(`M${LEFT} 366Q200 300 330 352T672 344V440H${LEFT}z`, '#4b8fd6') +
  [
    [120, 376],
    [200, 366],
    [330, 374],
    [430, 366],
  ]
    .map(([x, y]) => stroke(`M${x} ${y}q10 -7 20 0t20 0`, '#a9dcff', 4, 'opacity=".8"'))
    .join('') +
  [
    [120, 150, 9],
    [196, 118, 6],
    [392, 126, 8],
    [462, 176, 6],
    [150, 226, 5],
    [436, 236, 7],
  ]
    .map(([x, y, r]) => star(x, y, r, '#ffe27a'))
    .join('');

const beams =
  path('M78 0H112L196 520H-20z', 'url(#pink)', 'opacity=".5"') +
  path('M464 0H498L596 520H384z', 'url(#warm)', 'opacity=".75"') +
  path('M276 0H300L384 470H192z', 'url(#blue)', 'opacity=".32"');

/**
 * The boards fan out towards the viewer: the seams are 54 apart at the back and 84 apart at y 900,
 * with the middle one upright at x 288. The two pools of light lie about where the pink and the
 * warm beam reach the floor.
 */
const floor =
  rect(LEFT, 520, WIDTH, 420, 0, 'url(#floor)') +
  rect(LEFT, 516, WIDTH, 8, 0, '#ffd596') +
  range(8)
    .map((i) => stroke(`M${LEFT} ${552 + i * 50}H672`, '#bb7839', 3, 'opacity=".5"'))
    .join('') +
  range(17)
    .map((i) => stroke(`M${288 + (i - 8) * 54} 524L${288 + (i - 8) * 84} 900`, '#bb7839', 2.4, 'opacity=".28"'))
    .join('') +
  ellipse(492, 598, 104, 26, 'url(#pool)') +
  ellipse(84, 598, 96, 24, 'url(#pool)', 'opacity=".8"');

/**
 * The ears are painted before the hair, so long hair hides most of them while short hair lets them
 * show at the sides. Only the short cut needs a neck, since the long one hangs over it.
 */
const listener = (x: number, y: number, hair: string, top: string, isLong: boolean) =>
  rect(x - 38, y + 30, 76, 120, 26, top) +
  circle(x - 25, y + 4, 6, '#e8b79e') +
  circle(x + 25, y + 4, 6, '#d9a58c') +
  (isLong
    ? rect(x - 29, y - 28, 58, 72, 27, hair)
    : circle(x, y - 2, 28, hair) + rect(x - 12, y + 18, 24, 18, 8, '#e0ab92')) +
  path(
    `M${x + 8} ${y - 26}Q${x + 30} ${y - 16} ${x + 27} ${y + 12}Q${x + 20} ${y - 12} ${x + 8} ${y - 26}z`,
    shade(hair, 0.8),
  );

const CROWD: [hair: string, top: string, isLong: boolean][] = [
  ['#5a4636', '#4f7fbf', false],
  ['#a4552f', '#d8a335', true],
  ['#b9b2b8', '#5f8f6a', false],
  ['#3b2a4a', '#b5567c', true],
  ['#2c2a36', '#c8663a', false],
  ['#6b3f2a', '#3f8f95', true],
  ['#8a5a34', '#6b57a8', false],
];
/**
 * CROWD has seven entries for nine seats, so the remainder starts it again: with first 0, the last
 * two seats repeat the first two. The front row starts at entry 3 and 44 further right, half a
 * seat, so its heads fall between those behind and the same people don't line up.
 */
const row = (x: number, y: number, first: number) =>
  range(9)
    .map((i) => listener(x + i * 88, y + (i % 2) * 8, ...CROWD[(i + first) % CROWD.length]))
    .join('');

const edge =
  rect(LEFT, 902, WIDTH, 40, 0, '#8a4d2c') +
  rect(LEFT, 898, WIDTH, 12, 0, '#f6c27d') +
  range(14)
    .map(
      (i) =>
        circle(LEFT + 12 + i * 57.4, 926, 15, '#ffe27a', 'opacity=".28"') +
        circle(LEFT + 12 + i * 57.4, 926, 7, '#fff0b0'),
    )
    .join('') +
  rect(LEFT, 940, WIDTH, 280, 0, '#3a2152') +
  row(-64, 986, 0) +
  row(-20, 1086, 3);

const sign =
  rect(174, 12, 228, 66, 18, '#7d1f33') +
  rect(174, 6, 228, 66, 18, '#b92f48') +
  rect(181, 13, 214, 52, 13, 'none', 'stroke="#ffd54a" stroke-width="3"') +
  lettering('合唱舞台', 288, 39, {
    size: 34,
    fill: '#ffe9a8',
    align: 'center',
    spacing: 5,
    outline: '#7d1f33',
    outlineWidth: 5,
  });

/**
 * The definitions must stay in this string, because sky, beams, floor and curtain only name them.
 * The order matters too: the lower riser covers the foot of the upper one, the floor covers the
 * foot of the lower one, and the valance hides the tops of the curtains and beams.
 */
const stage =
  `<defs>${
    down('back', [0, '#43257f'], [0.6, '#7145bb'], [1, '#9a6ae6']) +
    down('floor', [0, '#f0b36a'], [1, '#cd8743']) +
    along('curtain', [0, '#c92f4b'], [0.35, '#ee4c66'], [0.62, '#d83a55'], [1, '#a92640']) +
    down('warm', [0, '#fff3c4', 0.75], [1, '#fff3c4', 0]) +
    down('pink', [0, '#ff9ec2', 0.75], [1, '#ff9ec2', 0]) +
    down('blue', [0, '#9bdcff', 0.75], [1, '#9bdcff', 0]) +
    radial('pool', [0, '#fff6d2', 0.95], [0.6, '#fff0b8', 0.45], [1, '#fff0b8', 0])
  }</defs>` +
  sky +
  beams +
  riser(404, 396, 70) +
  riser(462, 452, 66) +
  floor +
  curtain(1) +
  curtain(-1) +
  valance +
  edge;

// ---- the singers, in robes

const robe = (look: Look, accent: string): Look => ({
  ...look,
  top: '#fff4dc',
  bottom: '#fff4dc',
  skirt: true,
  garment: ['scarf'],
  accent,
  hat: undefined,
  sleeve: '#fff4dc',
  short: false,
  legs: '#6b5a7a',
  prop: undefined,
});
const BACK = ['npc_05', 'npc_03', 'npc_04', 'npc_14', 'npc_08'];
const FRONT = ['nvzhu03', 'npc_15', 'nvzhu04', 'npc_22'];
/**
 * The cast allows a lookup by any string, so the compiler won't notice a name in BACK or FRONT
 * that LOOKS doesn't have; check the spelling when changing these lists.
 */
const looks = LOOKS as Record<string, Look>;
const singers = [
  ...BACK.map((who) => robe(looks[who], '#f0486a')),
  ...FRONT.map((who) => robe(looks[who], '#2fabf0')),
].flatMap((look, i) => {
  // The index runs on through both rows, so singer1 to singer5 come from BACK and singer6 to
  // singer9 from FRONT. Neighbours differ in mouth and tilt: even ones are happy at -4, odd ones
  // talk at 4. Both pictures of a singer use the same size, foot point and scale, so exchanging
  // them doesn't make the figure jump.
  const sing = drawPerson(look, { mood: i % 2 ? 'talk' : 'happy', armL: 22, armR: -22, tilt: i % 2 ? 4 : -4 });
  const shock = drawPerson(look, { mood: 'shock', armL: 16, armR: -16 });
  return [
    view(`singer${i + 1}`, 120, 160, group(60, 152, sing, 1.14)),
    view(`shocked${i + 1}`, 120, 160, group(60, 152, shock, 1.14)),
  ];
});

// ---- light, beads, flying notes

const rays = range(12)
  .map((i) => group(0, 0, rect(-3.5, -74 - (i % 2) * 6, 7, 15 + (i % 2) * 6, 3.5, '#fff6c8'), 1, i * 30))
  .join('');

const song =
  ellipse(13, 32, 9, 7, '#fff', 'transform="rotate(-20 13 32)"') + path('M19 32V0Q34 4 33 18Q28 11 23 11V29z', '#fff');

/**
 * The stage is moved by 96 and 188 so that its left and top edges fall on the picture's corner;
 * the screen's middle, x 288, becomes 384, half of 768. The sign was drawn in the same screen
 * coordinates and is moved back by 172 and 4, which leaves a margin of 2 at its left and top.
 */
export default [
  scenery('stage', WIDTH, 1400, group(-LEFT, -TOP, stage)),
  view('sign', 232, 76, group(-172, -4, sign)),
  ...singers,
  view(
    'light',
    200,
    200,
    `<defs>${radial('lit', [0, '#fff8cf', 1], [0.5, '#ffe27a', 0.65], [1, '#ffe27a', 0])}</defs>${circle(100, 100, 98, 'url(#lit)')}${group(100, 100, rays)}`,
  ),
  view('song', 38, 42, song),
  view('bead', 26, 26, circle(13, 13, 11, '#fff') + ellipse(10, 8, 4.4, 2.6, '#fff')),
  view('stopwatch', 34, 34, icon('stopwatch', 0, 0, 34)),
];
