/*
 * Draws a glass eye in separate layers, the signs beside it and a strip of violet flames, all as
 * SVG strings. The layers of the eye are drawn around the origin and share the outline of the
 * opening, so they fit when their pictures are centred on one point. The helper sized moves that
 * origin to the middle of a picture just before export. The flames are a tile that repeats
 * sideways.
 */
import { chance, circle, ellipse, group, icon, path, range, rect, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { glow } from './stall';

/** The glass eye that sees what things are worth, and the violet fire around everything that it looks at. */
const eye = picturesIn('2d/ui/evilEye', 'evilEye');

const LID = '#6b35a8';
const DARK = '#2a0a50';

// ---- the eye, 560 × 320, its pupil in the middle

const UP = 104;
const DOWN = 92;
/**
 * The opening of the eye, 356 wide and lying between -UP and DOWN. The lids have no hole cut into
 * them, so the white has to be laid over them to look like an opening. The shadow of the lid
 * repeats the upper curve and must change along with this one.
 */
const HOLE = `M-178 0Q-96 ${-UP} 0 ${-UP}Q96 ${-UP} 178 0Q96 ${DOWN} 0 ${DOWN}Q-96 ${DOWN}-178 0z`;
const LIDS = 'M-214 4Q-120-146 0-146Q120-146 214 4Q120 138 0 138Q-120 138-214 4z';
/**
 * Drawn for the left side; the right one is its mirror image.
 */
const WING = 'M-150 20Q-196-20-214-96Q-250-70-276-76Q-262-44-272-4Q-250-10-238 14Q-216 6-204 40Q-180 34-160 62z';

const wing = (colour: string, rib: string) =>
  path(WING, '#3a1268', 'transform="translate(4 7)"') +
  path(WING, colour) +
  stroke('M-214-92Q-214-20-160 36M-270-72Q-232-40-204 36M-268-8Q-230 0-170 44', rib, 5, 'opacity=".55"');

const horn = (shaded: string) =>
  path('M-34 0Q-30-40-64-66Q-8-66 18-12z', '#ffe2ac') + path('M-8-10Q-14-46-64-66Q-8-66 18-12z', shaded);

/**
 * Relies on the drawing's axis being at x = 0, which holds for everything drawn around the eye's
 * middle.
 */
const mirrored = (inner: string) => group(0, 0, inner, -1);

/**
 * Wings and horns come first so the lids hide where they are joined. The mirrored ones get darker
 * colours of their own, because mirroring alone would leave both sides equally lit.
 */
const lids =
  wing('#7b45b8', '#b98af0') +
  mirrored(wing('#5d2f8f', '#8f5ed0')) +
  group(-96, -96, horn('#eebc7a'), 1, -10) +
  mirrored(group(-96, -96, horn('#d99e5c'), 1, -10)) +
  path(LIDS, DARK, 'transform="translate(4 10)" opacity=".5"') +
  path(LIDS, LID) +
  path('M40-143Q136-134 214 4Q120 138 0 138Q150 110 164 0Q140-108 40-143z', '#4d2182', 'opacity=".75"') +
  path('M-186-18Q-104-128-4-132Q-100-112-170-14z', '#9158d6', 'opacity=".9"');

/**
 * The enlarged dark copy beneath shows as a thin rim around the white.
 */
const white =
  path(HOLE, DARK, 'transform="scale(1.05 1.07)"') +
  glow('white', { 0: ['#ffffff'], 0.7: ['#fff1ea'], 1: ['#f3c3d0'] }) +
  path(HOLE, 'url(#white)');

/**
 * A crescent: down from the upper edge by 30 in the middle, from -104 to -74, and tapering to
 * nothing in both corners.
 */
const lidShadow = path(
  `M-178 0Q-96 ${-UP} 0 ${-UP}Q96 ${-UP} 178 0Q96 ${30 - UP} 0 ${30 - UP}Q-96 ${30 - UP}-178 0z`,
  '#5a1f6a',
  'opacity=".32"',
);

/**
 * Twenty-eight rays at 12.86 degrees come to 360.08, a full turn with no visible seam, and their
 * colours alternate without a clash because 28 is even.
 */
const iris =
  circle(0, 0, 98, '#7a1242') +
  glow('iris', { 0: ['#ffe58a'], 0.38: ['#ffb13c'], 0.66: ['#f4524a'], 1: ['#b01e4a'] }) +
  circle(0, 0, 92, 'url(#iris)') +
  range(28)
    .map((i) => path('M0-88L-4-40h8z', i % 2 ? '#ffd76a' : '#8f1238', `opacity=".5" transform="rotate(${i * 12.86})"`))
    .join('') +
  ellipse(-36, -38, 27, 21, '#fff', 'transform="rotate(-30 -36 -38)"') +
  circle(36, 40, 11, '#fff', 'opacity=".75"');

/**
 * The curve gets half as far as its control point, so 40 gives a slit 40 wide in total, within the
 * 60 of its picture.
 */
const pupil =
  path('M0-82Q40 0 0 82Q-40 0 0-82z', '#2a0838') + path('M2-52Q20 6 2 58Q-8 6 2-52z', '#6b1f7a', 'opacity=".75"');

/** both lids shut: lashes below a seam */
const shut =
  path(HOLE, LID, 'transform="scale(1.08 1.1)"') +
  path(`M-190 4Q-96 ${-UP - 14} 0 ${-UP - 14}Q96 ${-UP - 14} 190 4Q96 44 0 44Q-96 44-190 4z`, '#7d45bd') +
  stroke('M-184 6Q-96 46 0 46Q96 46 184 6', DARK, 9) +
  range(7)
    .map((i) => stroke(`M${(i - 3) * 44} ${44 - Math.abs(i - 3) * 5}l${(i - 3) * 4} 20`, DARK, 7))
    .join('');

// ---- fire along the edges: tiles 128 long, seamless

const TILE = 128;

/**
 * The flames hang from y 0 towards larger y, so the straight side is the one to lay along an edge.
 */
function flames(height: number): string {
  const tongues = (seed: number, colour: string, reach: number) => {
    const next = chance(seed);
    const tips = range(6).map((i) => {
      const x = (i * TILE) / 6;
      // With next() between 0 and 1 a tip reaches 62 to 100 percent of its layer: at height 30
      // that is 18.6 to 30 for the light layer and about 13.4 to 21.6 for the dark one.
      const tip = height * reach * (0.62 + next() * 0.38);
      // A tongue starts and ends at y 7, so the tile has the same height at x 0 and x 128 and
      // joins its neighbour without a step. The tip at x + 16 of a base about 21 wide makes it
      // lean to the right.
      return `L${x} 7Q${x + 4} ${tip * 0.7} ${x + 16} ${tip}Q${x + 12} ${tip * 0.5} ${x + TILE / 6} 7`;
    });
    return path(`M0 0${tips.join('')}L${TILE} 0z`, colour);
  };
  // The lighter, longer layer must come first, or it would cover the dark one.
  return tongues(4, '#a45cf0', 1) + tongues(11, '#5a1f96', 0.72);
}

/**
 * The corner radius of 22 and the shadow's offset of 2 add up to 24, the inset handed over with
 * this picture.
 */
const plate = (edge: string) =>
  rect(2, 5, 60, 44, 22, '#12032a', 'opacity=".4"') + rect(0, 0, 60, 44, 22, edge) + rect(3, 3, 54, 38, 19, '#35105f');

/**
 * Width and height have to equal those given to eye, or the layer sits off centre: 560 × 320 puts
 * the origin at 280 160.
 */
const sized = (width: number, height: number, inner: string) => group(width / 2, height / 2, inner);

const pictures: Picture[] = [
  eye('lids', 560, 320, sized(560, 320, lids)),
  eye('white', 380, 220, sized(380, 220, white)),
  eye('iris', 200, 200, sized(200, 200, iris)),
  eye('pupil', 60, 168, sized(60, 168, pupil)),
  eye('lidShadow', 380, 220, sized(380, 220, lidShadow)),
  eye('shut', 400, 250, sized(400, 250, shut)),
  { ...eye('flames', TILE, 30, flames(30)), atlas: 'eyeFlames' },
  eye(
    'strength1',
    52,
    52,
    group(
      26,
      26,
      path('M-24 0Q0-26 24 0Q0 26-24 0z', '#5d2f8f') +
        path('M-19 0Q0-20 19 0Q0 20-19 0z', '#fff') +
        circle(0, 0, 10.5, '#f4524a') +
        ellipse(0, 0, 3.2, 9, '#3a1046'),
    ),
  ),
  eye('strength2', 52, 52, icon('alarm-clock', 0, 0, 52)),
  eye('strength3', 52, 52, icon('hourglass-not-done', 0, 0, 52)),
  // steps of life that make it stronger
  eye('stage1', 44, 44, icon('house', 0, 0, 44)),
  eye('stage2', 44, 44, icon('office-building', 0, 0, 44)),
  eye('stage3', 44, 44, icon('house-with-garden', 0, 0, 44)),
  eye('plate', 62, 49, plate('#8b48d6'), [24, 0, 24, 0]),
];
export default pictures;
