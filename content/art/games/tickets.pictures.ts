/*
 * Draws scratch tickets twice over, small as they hang on a board and large as they are played,
 * along with the foil, symbols and effects laid over them. One table of kinds feeds both sizes:
 * small and large each turn an entry into SVG, and its position gives the number in the names. Six
 * rows of 72 run through the large ticket, the foil and the winning row, so these measures have to
 * change together. The exported list is built once when the module loads.
 */
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { beams, coin, fade, puddle } from './stall';

/** Tickets of the kiosk, as they hang on the board and as they are scratched. */
const ticketPicture = picturesIn('2d/ui', 'lottery');

/**
 * The icon has two uses: small passes it to icon, except for the rainbow, and large looks up the
 * painted scene with it. A new icon therefore needs an entry in scenes. Rays serve only the small
 * ticket, sky only the large one.
 */
interface Kind {
  title: string;
  colour: string;
  light: string;
  rays: string;
  sky: [string, string];
  icon: string;
  /** the best that one field can hold */
  top: string;
}

/**
 * The order counts: the first entry becomes lottery2_1, bg1 and the atlas ticket1, so inserting a
 * kind in between renumbers those after it.
 */
const KINDS: Kind[] = [
  {
    title: '晴天票',
    colour: '#ffb52e',
    light: '#fff0b8',
    rays: '#ffe27a',
    sky: ['#ffc94a', '#fff2bd'],
    icon: 'sun-with-face',
    top: '3万',
  },
  {
    title: '彩虹票',
    colour: '#2fabf0',
    light: '#d2f0ff',
    rays: '#f2fbff',
    sky: ['#5cc3f2', '#c9efff'],
    icon: 'rainbow',
    top: '30万',
  },
  {
    title: '红包票',
    colour: '#f4524a',
    light: '#ffdcd2',
    rays: '#ffeee6',
    sky: ['#f8776a', '#ffd9c4'],
    icon: 'red-envelope',
    top: '300万',
  },
  {
    title: '金龙票',
    colour: '#9a6ae6',
    light: '#ebdcff',
    rays: '#f7f0ff',
    sky: ['#7b4fc9', '#d9c2ff'],
    icon: 'dragon-face',
    top: '3000万',
  },
];
const RAINBOW = ['#f4524a', '#ff9430', '#ffd23b', '#4fc46d', '#2f9be0', '#8a62d6'];

// ---- on the board: the middle of the upper edge stands at 84, 2

const WIDTH = 160;
/**
 * Together with the shift to 84, 2 this leaves room for the shadow, which lies 6 right and 10
 * down: it ends at 170 and 174 in a picture of 176.
 */
const HEIGHT = 162;

/** paper with holes along both sides, through which one sees the board */
function paper(colour: string, light: string, rays: string): string {
  const x = -WIDTH / 2;
  // Painted black into a white mask, the circles cut right through paper and shadow. They sit on
  // the edges, so half of each bites into the paper, and the two sides are staggered by 4.
  const holes = range(7).map((i) => circle(x, 26 + i * 18, 4, '#000') + circle(-x, 22 + i * 18, 4, '#000'));
  // A strip 9 wide along the right edge, from 71 to 80, that follows the paper's round corners of
  // 15; it is filled darker to give the paper some depth.
  const side = `M${-x - 15} 0a15 15 0 0 1 15 15V${HEIGHT - 15}a15 15 0 0 1-15 15h6V0z`;
  return (
    `<mask id="holes">${rect(x - 4, -4, WIDTH + 20, HEIGHT + 20, 0, '#fff')}${holes.join('')}</mask><g mask="url(#holes)">` +
    rect(x + 6, 10, WIDTH, HEIGHT, 15, '#5b2a12', 'opacity=".22"') +
    rect(x, 0, WIDTH, HEIGHT, 15, colour) +
    path(side, shade(colour, 0.86)) +
    '</g>' +
    `<clipPath id="window">${rect(x + 10, 42, WIDTH - 20, HEIGHT - 52, 9, '#fff')}</clipPath>` +
    `<g clip-path="url(#window)">${rect(x, 40, WIDTH, HEIGHT, 0, light)}${beams(0, 74, 12, 114, 26, rays, 8)}</g>`
  );
}

/**
 * The outline is a darkened form of the ticket's own colour, so the white name stays readable on
 * every kind without a further entry in the table.
 */
const nameOf = (title: string, colour: string) =>
  lettering(title, 0, 23, { size: 24, fill: '#fff', align: 'center', outline: shade(colour, 0.62), outlineWidth: 5.5 });

/**
 * Half circles on the line y = 92. The clouds come last and cover the feet of the bands on both
 * sides.
 */
const smallRainbow =
  RAINBOW.map((colour, i) => {
    // The radius shrinks by 5.6 while a band is 6 wide, so neighbours overlap by 0.4 and no
    // background shines through.
    const r = 46 - i * 5.6;
    return `<path d="M${-r} 92a${r} ${r} 0 0 1 ${2 * r} 0" fill="none" stroke="${colour}" stroke-width="6"/>`;
  }).join('') +
  [-39, 39]
    .map((x) => ellipse(x, 93, 21, 8, '#fff') + circle(x - 6, 87, 9, '#fff') + circle(x + 6, 85, 11, '#fff'))
    .join('');

/**
 * Two rows of three fields: i = 4 gives column 1 and row 1, hence x = -20 and y = 133.
 */
const foils = range(6).map((i) => {
  const x = -62 + (i % 3) * 42;
  const y = 117 + Math.floor(i / 3) * 16;
  return (
    rect(x, y, 39, 14, 4, '#aeb6c4') +
    rect(x, y, 39, 12, 4, '#d3d8e2') +
    path(`M${x + 6} ${y + 11}l10-10h9l-10 10z`, '#f0f3f8')
  );
});

const hung = (inner: string) => group(84, 2, inner);

/**
 * The rainbow is drawn here from the same colours as the large scene; the other kinds use their
 * ready icon.
 */
const small = (kind: Kind) =>
  hung(
    paper(kind.colour, kind.light, kind.rays) +
      nameOf(kind.title, kind.colour) +
      (kind.icon === 'rainbow' ? smallRainbow : icon(kind.icon, -27, 40, 56)) +
      foils.join('') +
      lettering(`最高${kind.top}`, 0, 103, {
        size: 18,
        fill: shade(kind.colour, 0.5),
        align: 'center',
        outline: '#fff',
        outlineWidth: 5,
      }),
  );

/**
 * Positions inside the glass, whose middle is 0, 84 and radius 35. A ball of 10.5 may lie at most
 * 24.5 from that middle; the top one, at 0, 60, is 24 away.
 */
const BALLS: [colour: string, x: number, y: number][] = [
  ['#f4524a', -18, 96],
  ['#2fabf0', 2, 105],
  ['#ffc62e', 20, 95],
  ['#9a6ae6', -9, 78],
  ['#ff9430', 11, 76],
  ['#36c26b', 0, 60],
];
const shakingTicket = hung(
  paper('#36c26b', '#d8f7da', '#effdee') +
    nameOf('摇球票', '#36c26b') +
    path('M-26 118h52l9 14h-70z', '#1d8f49') +
    circle(0, 84, 39, '#fff') +
    circle(0, 84, 35, '#bfeaf9') +
    BALLS.map(([colour, x, y]) => circle(x, y, 10.5, colour) + circle(x, y, 5.5, '#fff')).join('') +
    stroke('M-27 72a29 29 0 0 1 17-17', '#fff', 4.5),
);

// ---- in the hand

export const cloud = (x: number, y: number, size: number) =>
  group(x, y, path('M-70 0a26 26 0 0 1 10-50a40 40 0 0 1 74-12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#fff'), size);

/**
 * Keyed by the icon of a kind. The scenes may run over their edges, since large clips them to the
 * ticket's head, which ends at y = 206; that is how full circles come to look like a rainbow's
 * arch.
 */
const scenes: Record<string, string> = {
  'sun-with-face': icon('sun-with-face', 150, -6, 230) + cloud(62, 206, 0.8) + cloud(470, 208, 0.9),
  rainbow:
    RAINBOW.map((colour, i) => circle(265, 236, 216 - i * 13, 'none', `stroke="${colour}" stroke-width="13.6"`)).join(
      '',
    ) +
    cloud(69, 204, 1.05) +
    cloud(463, 206, 1.1) +
    cloud(265, 226, 0.9),
  'red-envelope':
    icon('red-envelope', 26, 30, 104, {}, -16) +
    icon('red-envelope', 400, 30, 104, {}, 16) +
    icon('red-paper-lantern', 128, 112, 62, {}, 6) +
    icon('red-paper-lantern', 342, 112, 62, {}, -6),
  'dragon-face':
    icon('dragon-face', 14, 44, 118, {}, -8) +
    group(530, 0, icon('dragon-face', 14, 44, 118, {}, -8), -1) +
    cloud(170, 214, 0.7) +
    cloud(372, 214, 0.7),
};

/** one row is as high as the brush is wide */
const row =
  rect(3, 3, 498, 66, 17, '#fff') + rect(4.5, 4.5, 495, 63, 15.5, 'none', 'stroke="#cfe0ea" stroke-width="3"');

const LARGE = { width: 530, height: 838 };

/**
 * Paints from back to front: punched paper, clipped sky with beams and scene, title, prize badge,
 * then the panel with the six rows and the dark field at the foot. The rows start at 13, 264 and
 * end at 696, leaving a border of 1 on the backing. The ids of mask, clip and gradient are fixed,
 * so one SVG document can hold only one such ticket.
 */
function large(kind: Kind): string {
  const { width, height } = LARGE;
  const { colour, light, title, top } = kind;
  // The holes run from 32 to 32 + 30 * 26 = 812, centred on the left and right edges, so that each
  // shows as a half circle.
  const holes = range(31).map((i) => circle(0, 32 + i * 26, 6, '#000') + circle(width, 32 + i * 26, 6, '#000'));
  const side = `M${width - 26} 0a26 26 0 0 1 26 26v${height - 52}a26 26 0 0 1-26 26h14V0z`;
  // Called twice: first dark, 6 lower and with a wider outline as the shadow, then white on top.
  // Both lie in one rotated group, so they tilt together.
  const name = (y: number, fill: string, outline: string, outlineWidth: number) =>
    lettering(title, 265, y, { size: 76, fill, align: 'center', outline, outlineWidth, spacing: 4 });
  return (
    `<mask id="holes">${rect(0, 0, width, height, 0, '#fff')}${holes.join('')}</mask><g mask="url(#holes)">` +
    rect(0, 0, width, height, 26, colour) +
    path(side, shade(colour, 0.84)) +
    '</g>' +
    fade('sky', { 0: [kind.sky[0]], 1: [kind.sky[1]] }) +
    `<clipPath id="head">${rect(10, 10, width - 20, 196, 18, '#fff')}</clipPath><g clip-path="url(#head)">` +
    rect(0, 0, width, 220, 0, 'url(#sky)') +
    `<g opacity=".2">${beams(265, 200, 16, 420, 44, '#fff', 6)}</g>` +
    scenes[kind.icon] +
    '</g>' +
    `<g transform="rotate(-2 265 92)">${name(98, shade(colour, 0.5), shade(colour, 0.5), 20)}${name(92, '#fff', shade(colour, 0.66), 16)}</g>` +
    rect(145, 153, 240, 44, 22, '#bd2f2f') +
    rect(145, 148, 240, 44, 22, '#f4524a') +
    rect(155, 152, 220, 14, 7, '#fff', 'opacity=".24"') +
    lettering(`一等奖${top}`, 265, 169, {
      size: 25,
      fill: '#fff6c8',
      align: 'center',
      outline: '#a02424',
      outlineWidth: 5,
    }) +
    rect(10, 212, width - 20, 500, 18, light) +
    lettering('三个图案相同，就拿走这一格的奖金', 265, 237, { size: 21, fill: shade(colour, 0.45), align: 'center' }) +
    rect(12, 263, 506, 434, 20, shade(light, 0.86)) +
    range(6)
      .map((i) => group(13, 264 + i * 72, row))
      .join('') +
    rect(26, height - 110, width - 52, 84, 24, shade(colour, 0.5)) +
    rect(30, height - 106, width - 60, 76, 20, '#4a2a1c')
  );
}

// ---- cells and foil; one row is as high as the brush is wide

const ROW = { width: 504, height: 72 };

/**
 * The clip leaves a frame of 4 in orange. Beams of 420 from 310, 36 reach past the farthest
 * corner, about 308 away, so no beam ends inside the row.
 */
const rowWin =
  rect(0, 0, 504, 72, 20, '#ff9430') +
  `<clipPath id="won">${rect(4, 4, 496, 64, 16, '#fff')}</clipPath><g clip-path="url(#won)">` +
  rect(0, 0, 504, 72, 0, '#ffeb94') +
  beams(310, 36, 20, 420, 44, '#fffbe0') +
  '</g>';

/**
 * Covers all six rows in one piece, 504 by 432. The sheen is clipped to the rounded sheet, and the
 * marks for each row are added after it so that they stay crisp on top.
 */
function foil(): string {
  const { width } = ROW;
  const height = ROW.height * 6;
  // The stripes lean to the right by the full height, 432. Hence the start at negative x: the
  // first stands at -444 below and arrives at -12 above, at the upper left corner.
  const shine = range(15).map((i) =>
    path(`M${(i - 6) * 74} ${height + 8}l${height} ${-height - 16}h22l${-height} ${height + 16}z`, '#fff'),
  );
  const rows = range(6).map((i) => {
    const y = i * ROW.height;
    // The arrows fade in the direction of the stroke, from 0.75 down to 0.27; toFixed keeps long
    // floating point tails out of the markup.
    const arrows = range(7).map((k) =>
      stroke(`M${118 + k * 50} ${y + 26}l10 10l-10 10`, '#8490a4', 6, `opacity="${(0.75 - k * 0.08).toFixed(2)}"`),
    );
    return (
      rect(9, y + 8, width - 18, 56, 15, 'none', 'stroke="#8e99ab" stroke-width="3" stroke-dasharray="2 10"') +
      circle(52, y + 38, 24, '#96a1b3') +
      circle(52, y + 36, 24, '#f4f7fb') +
      lettering('刮', 52, y + 35, { size: 27, fill: '#6f7b8f', align: 'center' }) +
      arrows.join('')
    );
  });
  return (
    fade(
      'foil',
      { 0: ['#dfe5ee'], 0.3: ['#bcc5d3'], 0.55: ['#e9eef5'], 0.8: ['#b4bdcc'], 1: ['#d5dce6'] },
      'x2="1" y2="1"',
    ) +
    `<clipPath id="cover">${rect(0, 0, width, height, 18, '#fff')}</clipPath><g clip-path="url(#cover)">` +
    rect(0, 0, width, height, 0, 'url(#foil)') +
    `<g opacity=".28">${shine.join('')}</g></g>` +
    rows.join('')
  );
}

/**
 * The dark disc lies 4 lower and shows only as a rim below, which is why the picture is 74 high
 * but 70 wide.
 */
const stamp =
  circle(35, 39, 33, '#8f1f20') +
  circle(35, 35, 33, '#f4524a') +
  circle(35, 35, 27, 'none', 'stroke="#ffe27a" stroke-width="3"') +
  lettering('中', 35, 34, { size: 35, fill: '#fff', align: 'center' });

const allPaid =
  rect(0, 6, 120, 54, 27, '#8f1f20') +
  rect(0, 0, 120, 54, 27, '#9a6ae6') +
  rect(4, 4, 112, 46, 23, 'none', 'stroke="#ffe27a" stroke-width="3"') +
  lettering('全都中', 60, 26, { size: 29, fill: '#fff6c8', align: 'center', outline: '#5a2f9a', outlineWidth: 6 });

/** scrapes the foil off */
const scraper =
  puddle(52, 84, 34, 9, 0.28) +
  `<g transform="rotate(-14 46 44)">${coin(46, 44, 40)}${stroke('M19 31a30 30 0 0 1 22-17', '#fff', 6, 'opacity=".85"')}</g>`;

/**
 * One sequence serves all the scraps, so an extra call to next changes the shape of every point
 * drawn after it.
 */
const next = chance(9);
const scraps = range(3).map((i) => {
  const points = range(5).map((k) => {
    // Five points, 1.257 apart, each pushed on by a random part. While next stays between 0 and 1
    // the push is at most 0.5, so the points keep their order and the outline does not cross
    // itself.
    const angle = (k / 5) * Math.PI * 2 + next() * 0.5;
    const r = 5 + next() * 2.5;
    return `${(8 + Math.cos(angle) * r).toFixed(1)} ${(8 + Math.sin(angle) * r).toFixed(1)}`;
  });
  // One colour from the list for each scrap; more scraps need more colours.
  return ticketPicture(
    `lottery2/scrap${i + 1}`,
    16,
    16,
    path(`M${points.join('L')}z`, ['#c6cedb', '#f2f5f9', '#aab4c4'][i]),
  );
});

/**
 * The position gives the number: cherries is pattern2 and goldPattern2. Reordering the list
 * changes which symbol stands behind a number.
 */
const SYMBOLS = ['four-leaf-clover', 'cherries', 'bell', 'crown', 'watermelon', 'gem-stone'];
const golden = (from: string) => circle(32, 32, 32, '#e0930c') + circle(32, 32, 28, '#ffe27a') + icon(from, 10, 10, 44);

/**
 * Each large ticket overrides atlas and scale after the spread and so gets an atlas of its own.
 * The last entry is written out in full because it belongs to another folder and to the atlas
 * items.
 */
const pictures: Picture[] = [
  ...SYMBOLS.flatMap((from, i) => [
    ticketPicture(`lottery2/pattern${i + 1}`, 64, 64, icon(from, 2, 2, 60)),
    ticketPicture(`lottery2/goldPattern${i + 1}`, 64, 64, golden(from)),
  ]),
  ticketPicture('lottery2/pattern9999', 64, 64, icon('glowing-star', 0, 0, 64)),
  ...KINDS.flatMap((kind, i) => [
    ticketPicture(`lotterySelect/lottery2_${i + 1}`, 176, 176, small(kind)),
    {
      ...ticketPicture(`lottery2/bg${i + 1}`, LARGE.width, LARGE.height, large(kind)),
      atlas: `ticket${i + 1}`,
      scale: 1.5,
    },
  ]),
  ticketPicture('lotterySelect/lottery4', 176, 176, shakingTicket),
  ticketPicture('lottery2/rowWin', ROW.width, ROW.height, rowWin),
  ticketPicture('lottery2/foil', ROW.width, ROW.height * 6, foil()),
  ticketPicture('lottery2/stamp', 70, 74, stamp),
  ticketPicture('lottery2/allPaid', 120, 60, allPaid),
  ticketPicture('lottery2/scraper', 92, 96, scraper),
  ...scraps,
  ticketPicture('lottery2/hand', 44, 44, icon('backhand-index-pointing-up-light', 0, 0, 44)),
  {
    path: '2d/treeItemIcon/lotteryBox',
    width: 64,
    height: 64,
    svg: icon('wrapped-gift', 2, 2, 60, {
      '#fcd53f': '#9a6ae6',
      '#ffb02e': '#7b4fc9',
      '#f8312f': '#ffd54a',
      '#ca0b4a': '#e0930c',
    }),
    atlas: 'items',
  },
];
export default pictures;
