/*
 * Draws the pictures of the love book: a large card and a small photo for each of four women, a
 * photo of a stranger, and the frames, buttons and labels around them. A scene is built from back
 * to front, with the place first, then the bust, then whatever stands before her, all in one
 * coordinate system of `WIDTH` by `HEIGHT`. `CARDS` says what differs between the four, and
 * `picturesOf` turns each entry into a photo and a card. Everything is drawn while the module
 * loads and exported as one list.
 */
import { townHouse } from '../city/houses';
import { bench, tree } from '../city/props';
import { circle, group, icon, path, range, rect, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { pink } from '../palette';
import { drawBust, type Stance } from './drawPerson';
import { STORY_LOOKS } from './looks';

/** The love book, and the four in it: each before the place where one meets her. */

const WIDTH = 410;
/**
 * Places, busts and the front layer all count on a frame of 410 by 480. Photos show the same frame
 * at half size, 205 by 240.
 */
const HEIGHT = 480;
/** what leaves the frame of an introduction takes so much on each side */
const BESIDE = 62;
const PINK_LIP = '#b8325c';
const PINK_DARK = '#d23f70';
/**
 * The order carries meaning: the position gives the number in the file name, stage1 to stage4, and
 * how many hearts are white. The length gives the number of hearts on each label, and a fifth, at
 * x 131, would fall off its width of 128.
 */
const STAGES = ['初识', '熟悉', '心动', '恋人'];

const book = picturesIn('2d/love', 'love');
const photo = picturesIn('2d/love', 'love', 1.5);

const box = (width: number, height: number, fill: string) => rect(0, 0, width, height, 0, fill);
/**
 * The id has to be unique within a picture. A photo already holds `body` from the trunk, `taped`,
 * and the gradients of its place.
 */
const clip = (id: string, shape: string, inner: string) =>
  `<clipPath id="${id}">${shape}</clipPath><g clip-path="url(#${id})">${inner}</g>`;
/**
 * Only fills with a hex colour turn white; strokes and `none` stay as they are.
 */
const white = (svg: string) => svg.replace(/fill="#[0-9a-f]{3,6}"/gi, 'fill="#fff"');
/**
 * Drawn around its middle, about 17 units to each side. At scale 2.65 that makes 45, which just
 * fits the 96 of the large heart.
 */
const heart = (x: number, y: number, scale: number, fill: string, more = '') =>
  group(
    x,
    y,
    path('M0 15C-13 6 -17 0 -17 -6A8.8 8.8 0 0 1 0 -10A8.8 8.8 0 0 1 17 -6C17 0 13 6 0 15z', fill),
    scale,
    0,
    more,
  );
const gloss = (x: number, y: number, size: number) =>
  group(x, y, `<ellipse rx="${4 * size}" ry="${2.3 * size}" fill="#fff" opacity=".42"/>`, 1, -32);
const cloud = (x: number, y: number, scale: number) =>
  group(x, y, path('M-70 0a26 26 0 0 1 10 -50a40 40 0 0 1 74 -12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#fff'), scale);

/**
 * The colour fades to nothing at the rim, so the circle shows no edge. The id links gradient and
 * circle.
 */
const glow = (id: string, x: number, y: number, r: number, colour: string) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${colour}" stop-opacity=".95"/>` +
  `<stop offset="1" stop-color="${colour}" stop-opacity="0"/></radialGradient>${circle(x, y, r, `url(#${id})`)}`;
/**
 * The lower colour is reached at 0.6 of the height, at 288, and stays the same below. The id is
 * fixed, so a picture can hold only one sky.
 */
const sky = (top: string, bottom: string) =>
  `<linearGradient id="sky" x2="0" y2="1"><stop offset="0" stop-color="${top}"/>` +
  `<stop offset=".6" stop-color="${bottom}"/></linearGradient>${box(WIDTH, HEIGHT, 'url(#sky)')}`;

// ---- their places

function stage(): string {
  // Edge shared by both curtains, so a change here alters the two sides alike.
  const curtain = 'Q60 240 12 350L0 430z';
  // Painted from back to front: wall, stripes, light, curtains, lamps, notes. The lamps hang in a
  // bow: the sine adds nothing at both ends, where y is 30, and 22 in the middle, where it is 52.
  return (
    box(WIDTH, HEIGHT, '#7a3a96') +
    range(8)
      .map((i) => rect(18 + i * 52, 0, 26, HEIGHT, 0, '#6b3087'))
      .join('') +
    path('M110 -10L20 470H390L300 -10z', '#ffe9a8', 'opacity=".28"') +
    glow('spot', 205, 210, 240, '#fff0c0') +
    path(`M0 0H92${curtain}`, '#e0405a') +
    group(WIDTH, 0, path(`M0 0H92${curtain}`, '#c5334c'), -1) +
    range(9)
      .map((i) =>
        circle(24 + i * 45, 30 + Math.sin((i / 8) * Math.PI) * 22, 9, ['#ffe27a', '#ff9ab5', '#8fe0ff'][i % 3]),
      )
      .join('') +
    white(icon('musical-notes', 306, 92, 70) + icon('musical-note', 44, 130, 50))
  );
}

/**
 * Serves twice, behind one of the four and, darkened, behind the stranger; a change shows in both.
 */
function park(): string {
  return (
    sky('#8fd6f4', '#e2f5f0') +
    circle(330, 84, 36, '#fff3b0') +
    cloud(104, 120, 0.8) +
    path('M0 250Q130 190 240 246T410 228V480H0z', '#8fce72') +
    group(62, 322, tree(1.25, '#77be49').svg) +
    group(352, 314, tree(1.1, '#f0a03c').svg) +
    rect(0, 312, WIDTH, 170, 0, '#a2db7e') +
    path('M0 392Q200 340 410 400V480H0z', '#f0dcae') +
    group(326, 360, bench().svg, 1.2)
  );
}

function garden(): string {
  const flowers: [name: string, x: number, y: number, size: number][] = [
    ['sunflower', 4, 318, 96],
    ['tulip', 318, 330, 84],
    ['potted-plant', 66, 366, 84],
    ['tulip', 262, 392, 64],
    ['rose', 352, 398, 60],
  ];
  // The flowers come last, so they stand before the house and the grass.
  return (
    box(WIDTH, HEIGHT, '#ffe9c4') +
    group(205, 420, townHouse({ width: 230, wall: '#ffd3c4', roof: '#3c9c78' }).svg, 1.75) +
    rect(0, 404, WIDTH, 80, 0, '#b9dd8d') +
    flowers.map(([name, x, y, size]) => icon(name, x, y, size)).join('')
  );
}

function river(): string {
  // Starting points of waves 44 wide. They leave the middle free, from 138 to 300, where she
  // covers the water.
  const waves = [
    [20, 316],
    [94, 346],
    [300, 318],
    [360, 352],
    [30, 392],
    [340, 402],
  ];
  return (
    sky('#7fd0f5', '#d8f3f4') +
    glow('sun', 96, 130, 170, '#fff0b0') +
    circle(96, 130, 36, '#fffbe0') +
    cloud(330, 92, 0.8) +
    cloud(30, 226, 0.5) +
    path('M0 268Q100 226 220 258T410 240V320H0z', '#8fd07a') +
    path('M0 282Q160 256 280 276T410 268V320H0z', '#7cc466') +
    rect(0, 290, WIDTH, 200, 0, '#4fb9ec') +
    rect(0, 290, WIDTH, 7, 0, '#3c9fd3') +
    waves.map(([x, y]) => stroke(`M${x} ${y}q11 -8 22 0t22 0`, '#a5e2fa', 4)).join('') +
    icon('sailboat', 6, 212, 86)
  );
}

/**
 * Goes in front of her and hides the lower end of the bust. It reaches 10 beyond the frame on both
 * sides, so its ends are cut off by the clip and never show.
 */
const boat =
  path('M-10 424Q205 458 420 424V490H-10z', '#c98f57') +
  path('M-10 418Q205 452 420 418v16Q205 468 -10 434z', '#e0a868') +
  stroke('M0 462Q205 490 410 462', '#a9744a', 4);

/**
 * These names are also keys of `STORY_LOOKS` and part of the file names of card and photo.
 */
type Lover = 'nvzhu01' | 'nvzhu02' | 'nvzhu03' | 'nvzhu04';

interface Card {
  place: () => string;
  /**
   * Spread over a happy mood in `bustOf`, so a mood given here would win.
   */
  stance: Stance;
  /** before her */
  front?: string;
  /** leaves the frame: the icon, its place, size and angle */
  leaves: [name: string, x: number, y: number, size: number, angle: number][];
}

/**
 * The record type demands an entry for each of the four, and the order of entries is the order of
 * their pictures. Places in `leaves` count from the left edge of the frame, so an x beyond 410
 * lies in the margin beside it.
 */
const CARDS: Record<Lover, Card> = {
  nvzhu01: {
    place: stage,
    stance: { armL: 152, armR: -24 },
    leaves: [
      ['musical-notes', 350, 176, 112, 12],
      ['musical-note', 408, 292, 54, -14],
    ],
  },
  nvzhu02: {
    place: park,
    stance: { armL: 20, armR: -150 },
    leaves: [['camera-with-flash', 348, 206, 120, 14]],
  },
  nvzhu03: {
    place: garden,
    stance: { armL: 150, armR: -20 },
    leaves: [
      ['tulip', 358, 190, 118, 24],
      ['cherry-blossom', 420, 316, 44, 0],
    ],
  },
  nvzhu04: {
    place: river,
    stance: { armL: 150, armR: -24 },
    front: boat,
    leaves: [
      ['fish', 346, 188, 128, -32],
      ['droplet', 418, 318, 30, 14],
    ],
  },
};

/** Taped to the page at an angle: what reaches the edge of its picture would have steps there. */
const taped = (name: string, svg: string) =>
  photo(
    `photo/${name}`,
    WIDTH / 2,
    HEIGHT / 2,
    clip('taped', rect(1, 1, WIDTH / 2 - 2, HEIGHT / 2 - 2, 2, '#fff'), group(0, 0, svg, 0.5)),
  );

/** in the small photos she comes nearer */
const bustOf = (who: Lover, scale = 3.55) =>
  group(211, 240 + scale * 92, drawBust(STORY_LOOKS[who], { mood: 'happy', ...CARDS[who].stance }), scale);

function picturesOf(who: Lover): Picture[] {
  const { place, front = '', leaves } = CARDS[who];
  const scene = place() + bustOf(who) + front;
  // `bustOf` lowers the feet by 92 times the scale from 240, so the same part of her stays at
  // mid-height however near she is: the feet are at 566.6 for 3.55 and at 644.8 for 4.4, both
  // below the frame.
  const near = place() + bustOf(who, 4.4) + front;
  // Only the shape matters, as it is used for clipping; its white is never seen.
  const frame = rect(0, 0, WIDTH, HEIGHT, 18, '#fff');
  return [
    taped(who, near),
    photo(
      `card/${who}`,
      WIDTH + 2 * BESIDE,
      HEIGHT,
      group(
        BESIDE,
        0,
        clip('frame', frame, scene) + leaves.map(([n, x, y, k, a]) => icon(n, x, y, k, undefined, a)).join(''),
      ),
    ),
  ];
}

/** a stranger's shadow */
const unknown = taped(
  'unknown',
  park() +
    rect(0, 0, WIDTH, HEIGHT, 0, '#4b2f63', 'opacity=".66"') +
    bustOf('nvzhu01', 4.4)
      .replace(/(fill|stroke)="#[0-9a-f]{3,6}"/gi, '$1="#32204a"')
      .replace(/opacity="[^"]*"/g, '') +
    lettering('?', 211, 300, { size: 150, fill: '#9a7bb8', align: 'center' }),
);

// ---- the book

const ring = '#ffc4d2';

/**
 * Most raised pieces are a darker shape with a lighter one painted a few units higher. The height
 * has to include that lip: a cell of 60 by 60 with a lip of 5 is 65 high.
 */
const parts: Picture[] = [
  book(
    'book',
    100,
    112,
    rect(0, 12, 100, 100, 32, '#2b140a', 'opacity=".22"') +
      rect(0, 6, 100, 100, 30, PINK_LIP) +
      rect(0, 0, 100, 100, 30, pink) +
      rect(3, 3, 94, 30, 27, '#fff', 'opacity=".22"') +
      rect(9, 9, 82, 82, 23, '#fff7e6'),
    [44, 44, 44, 56],
  ),
  book(
    'ribbon',
    284,
    69,
    path('M0 14h46v44h-46l15-22z', PINK_LIP) +
      path('M284 14h-46v44h46l-15-22z', PINK_LIP) +
      rect(34, 56, 216, 13, 10, '#5b2a12', 'opacity=".16"') +
      rect(32, 5, 220, 58, 14, PINK_DARK) +
      rect(32, 0, 220, 58, 14, pink) +
      rect(37, 4, 210, 18, 9, '#fff', 'opacity=".22"'),
    [64, 0, 64, 0],
  ),
  book(
    'cell',
    60,
    65,
    rect(0, 5, 60, 60, 20, '#f0a4b8') +
      rect(0, 0, 60, 60, 20, '#fffdf9') +
      rect(1.5, 1.5, 57, 57, 19, 'none', `stroke="${ring}" stroke-width="3"`),
    [24, 24, 24, 29],
  ),
  book(
    'cellUnknown',
    60,
    65,
    rect(0, 5, 60, 60, 20, '#cdb3c6') +
      rect(0, 0, 60, 60, 20, '#f1e4ee') +
      rect(1.5, 1.5, 57, 57, 19, 'none', 'stroke="#dcc3d6" stroke-width="3"'),
    [24, 24, 24, 29],
  ),
  book('list', 60, 60, rect(0, 0, 60, 60, 24, '#ffb3c6') + rect(4, 4, 52, 52, 20, '#ffe0e8'), [26, 26, 26, 26]),
  book(
    'paper',
    40,
    47,
    rect(3, 7, 36, 39, 8, '#5b3320', 'opacity=".2"') + rect(1, 1, 37, 39, 8, '#fff'),
    [12, 12, 12, 16],
  ),
  book(
    'tape',
    60,
    20,
    rect(1, 1, 58, 18, 3, '#fff', 'opacity=".85"') +
      range(6)
        .map((i) => rect(5 + i * 9, 1, 3, 18, 0, '#000', 'opacity=".05"'))
        .join(''),
  ),
  ...(['#efe6ff #c9b2f2', '#f5e8cd #dcc9a6'] as const).map((colours, i) => {
    // Each string holds the fill and then the lip. The first pair belongs to the open gift, the
    // second to the locked one, so the pairs can't be swapped.
    const [fill, lip] = colours.split(' ');
    return book(
      i ? 'giftLocked' : 'gift',
      48,
      52,
      rect(0, 4, 48, 48, 16, lip) + rect(0, 0, 48, 48, 16, fill),
      [20, 20, 20, 24],
    );
  }),
  book(
    'giftUnknown',
    122,
    66,
    rect(1.5, 1.5, 119, 63, 14, 'none', 'stroke="#cdb3c6" stroke-width="3" stroke-dasharray="8 7"') +
      icon('locked', 45, 17, 32),
  ),
  book('heart', 96, 92, heart(48, 50, 2.65, PINK_DARK) + heart(48, 45, 2.65, pink) + gloss(29, 27, 3)),
  ...[true, false].map((reached) =>
    book(
      reached ? 'stageOn' : 'stageOff',
      52,
      50,
      heart(26, 27, 1.5, '#fff') +
        heart(26, 28, 1.18, reached ? PINK_DARK : '#bfa07c') +
        heart(26, 25, 1.18, reached ? pink : '#e3cfa8') +
        (reached ? gloss(18, 17, 1.18) : icon('locked', 16, 12, 20)),
    ),
  ),
  ...['#cfe9fb', '#ffe7a6', '#ffd3dc'].map((colour, i) =>
    book(`memory${i + 1}`, 84, 60, rect(0, 0, 84, 60, 9, '#fff') + rect(4, 4, 76, 52, 6, colour)),
  ),
  book('bar', 28, 14, rect(0, 0, 28, 14, 7, pink) + rect(5, 2, 18, 4, 2, '#fff', 'opacity=".4"'), [12, 0, 12, 0]),
  book('new', 100, 104, burst() + newFriend()),
  ...STAGES.map((title, index) => ({
    ...book('', 128, 41, tag(title, index + 1)),
    path: `2d/ui/love/stage${index + 1}`,
  })),
];

/**
 * This and the two functions below are declarations, not constants, because `parts` calls them
 * further up while the module loads.
 */
function burst(): string {
  const points = range(24).map((i) => {
    // Radii of 50 and 40 take turns over 24 points, which makes 12 spikes. The first point is at
    // 100.0 50.0, the second, 15 degrees on, at 88.6 60.4.
    const r = i % 2 ? 40 : 50;
    const angle = (i / 24) * 2 * Math.PI;
    return `${(50 + Math.cos(angle) * r).toFixed(1)} ${(50 + Math.sin(angle) * r).toFixed(1)}`;
  });
  const star = `M${points.join('L')}z`;
  // The darker copy lies 4 lower, which is why the picture is 104 high and not 100.
  return group(0, 4, path(star, '#b8322c')) + path(star, '#f4524a');
}

function newFriend(): string {
  const style = { fill: '#fff', align: 'center', outline: '#b8322c', outlineWidth: 5 } as const;
  return lettering('新', 50, 38, { ...style, size: 25 }) + lettering('朋友', 50, 64, { ...style, size: 22 });
}

/** as many white hearts as stages reached */
function tag(title: string, reached: number): string {
  // The hearts start at about 62, which is 69 less half a heart, so the title has to fit between
  // 15 and there; longer titles need a smaller size.
  return (
    rect(0, 3, 128, 38, 19, PINK_DARK) +
    rect(0, 0, 128, 38, 19, pink) +
    rect(7, 3, 114, 12, 6, '#fff', 'opacity=".26"') +
    lettering(title, 15, 19, { size: 20, fill: '#fff', outline: PINK_DARK, outlineWidth: 4 }) +
    STAGES.map((_, i) => heart(69 + i * 15.5, 21, 0.42, i < reached ? '#fff' : PINK_DARK)).join('')
  );
}

/**
 * `Object.keys` returns plain strings, hence the cast. This has to come after `CARDS`, `unknown`
 * and `parts`, which are constants.
 */
const pictures: Picture[] = [...(Object.keys(CARDS) as Lover[]).flatMap(picturesOf), unknown, ...parts];
export default pictures;
