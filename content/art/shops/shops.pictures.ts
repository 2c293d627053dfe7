/*
 * Draws the pictures of the shop screens as SVG strings and exports them as one flat list. Each
 * goes through shop, made by picturesIn, with a name, a width, a height, the drawing and, for
 * pieces that stretch, the widths of their fixed borders in the order left, top, right, bottom.
 * Shapes are joined in painting order, so a shadow comes first, then the darker lip, the face and
 * the gloss. Colour tables and small helpers make the variants, and their keys become part of the
 * picture names.
 */
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { accents, night } from '../palette';

/** Everything that shops are built of: awnings, tiles, shelves, counters, baskets. Long pieces are tiled or sliced. */

const shop = picturesIn('2d/ui/shop', 'shops');
/**
 * As the fill of the clip path of the ice it has no effect on colour; there only the shape counts.
 */
const white = '#fff';

/**
 * A key here ends the names of three pictures: green gives awning-green, sign-green and
 * tiles-green. Renaming a key therefore renames pictures, and a new one needs all six colours.
 */
const SHOPS = {
  green: { stripe: '#3fbf78', other: '#fff8e6', sign: '#2fa866', lip: '#14663a', wall: '#cfe9cf', tile: '#dcf1d8' },
  blue: { stripe: '#2f8fd8', other: '#ffffff', sign: '#1f78bd', lip: '#1a5f9a', wall: '#bfe0ee', tile: '#d3ecf6' },
  brown: { stripe: '#b98a55', other: '#efdcb8', sign: '#9c6a3a', lip: '#6b4524', wall: '#cfc3ae', tile: '#dbd0bc' },
};

/**
 * Both awning shadows are painted before both stripes, or the shadow of the second would darken
 * the first. A stripe is 264 straight plus a half circle of 29, and its shadow lies 8 lower: 264 +
 * 29 + 8 = 301, within the 304. In the tiles the second row is shifted by half a tile: the one at
 * -36 is cut at the left edge, and the one at 108, which is -36 + 144, supplies its other half
 * when the picture repeats.
 */
const fronts = Object.entries(SHOPS).flatMap(([name, { stripe, other, sign, lip, wall, tile }]) => [
  // two stripes, long enough to reach the upper edge of the tallest phone
  shop(
    `awning-${name}`,
    116,
    304,
    [0, 1]
      .map((i) => path(`M${i * 58}0h58v264a29 29 0 0 1-58 0z`, night, 'opacity=".14" transform="translate(2 8)"'))
      .join('') +
      path('M0 0h58v264a29 29 0 0 1-58 0z', stripe) +
      path('M58 0h58v264a29 29 0 0 1-58 0z', other) +
      rect(0, 196, 116, 10, 0, shade(stripe, 0.82)),
  ),
  shop(
    `sign-${name}`,
    96,
    82,
    rect(0, 6, 96, 76, 20, lip) +
      rect(0, 0, 96, 76, 20, sign) +
      rect(8, 8, 80, 60, 14, 'none', 'stroke="#ffe27a" stroke-width="3"'),
    [26, 26, 26, 32],
  ),
  shop(
    `tiles-${name}`,
    144,
    96,
    rect(0, 0, 144, 96, 0, wall) +
      [0, 72].map((x) => rect(x + 1.5, 1.5, 69, 45, 4, tile)).join('') +
      [-36, 36, 108].map((x) => rect(x + 1.5, 49.5, 69, 45, 4, tile)).join(''),
  ),
]);

// ---- the counter below

const counter = shop(
  'counter',
  96,
  132,
  rect(0, 0, 96, 132, 0, '#8f5230') +
    rect(5, 34, 86, 110, 10, '#a05f38') +
    rect(0, 0, 96, 20, 0, '#e2a45e') +
    rect(0, 18, 96, 6, 0, '#6b3a20'),
);
/**
 * The lower panel runs from 156 to 196, past the height of 188, so its lower round corners are cut
 * off and it seems to go on. The 4 left free at each side make gaps of 8 between neighbours.
 */
const iceCounter = shop(
  'counter-ice',
  84,
  188,
  rect(0, 0, 84, 188, 0, '#4f8fb4') +
    rect(4, 156, 76, 40, 8, '#5f9fc2') +
    rect(0, 0, 84, 18, 0, '#a5d3e8') +
    rect(0, 16, 84, 6, 0, '#3d7a9d'),
);

// ---- the supermarket

const shelf = shop(
  'shelf',
  180,
  240,
  '<defs><linearGradient id="back" x2="0" y2="1"><stop offset="0" stop-color="#d9b37c"/><stop offset=".22" stop-color="#eccb97"/><stop offset="1" stop-color="#f7deb0"/></linearGradient><radialGradient id="lamp"><stop offset="0" stop-color="#fffae6"/><stop offset=".5" stop-color="#fff3cc" stop-opacity=".6"/><stop offset="1" stop-color="#fff0c0" stop-opacity="0"/></radialGradient></defs>' +
    rect(0, 0, 180, 150, 0, 'url(#back)') +
    circle(90, 78, 84, 'url(#lamp)') +
    rect(50, 0, 80, 6, 3, '#fffbe6') +
    rect(0, 0, 3, 150, 0, '#d3a468', 'opacity=".55"') +
    rect(177, 0, 3, 150, 0, '#d3a468', 'opacity=".55"') +
    rect(0, 142, 180, 11, 0, '#e2a866') +
    rect(0, 151, 180, 89, 0, '#b9753f') +
    rect(0, 151, 180, 7, 0, '#8f5530') +
    rect(0, 232, 180, 8, 0, '#9c5f36'),
);

/**
 * Face, edge and shadow start at 0, 3 and 5 and are each 66 high, which gives the 71. The lower
 * border of 22 begins at 49, above the point where the corners of the face begin to curve, 66 - 13
 * = 53, so stretching leaves them round.
 */
const priceCard = (name: string, edge: string, fill: string) =>
  shop(
    `price-${name}`,
    48,
    71,
    rect(1, 5, 46, 66, 13, night, 'opacity=".18"') + rect(0, 3, 48, 66, 13, edge) + rect(0, 0, 48, 66, 13, fill),
    [16, 16, 16, 22],
  );

/**
 * Only the 4 columns between the side borders of 16 stretch; the corners of 14 lie within the
 * borders. The height is fixed.
 */
const tag = (name: string, { fill, lip }: { fill: string; lip: string }) =>
  shop(`tag-${name}`, 36, 32, rect(0, 3, 36, 29, 14, lip) + rect(0, 0, 36, 29, 14, fill), [16, 0, 16, 0]);

/**
 * The outline grows with the letters: a size of 30 gives a width of 6. The width is passed on even
 * when no outline colour is given.
 */
const words = (text: string, x: number, y: number, size: number, fill: string, outline?: string, spacing = 0) =>
  lettering(text, x, y, { size, fill, align: 'center', outline, outlineWidth: size * 0.2, spacing });

const { red, orange, blue } = accents;

/**
 * The key names the picture and the value the icon drawn in it, so icon-balance shows
 * balance-scale. The icon can be exchanged without touching the name.
 */
const signs = Object.entries({
  greens: 'leafy-green',
  balance: 'balance-scale',
  bowl: 'bowl-with-spoon',
  fish: 'tropical-fish',
  bucket: 'bucket',
  magnifier: 'magnifying-glass-tilted-left',
  shrimp: 'shrimp',
}).map(([name, from]) => shop(`icon-${name}`, 48, 48, icon(from, 0, 0, 48)));

/**
 * Two pieces here are drawn around their own middle and moved by group: sold-out, so that it tilts
 * about its centre, and the wheel. A sector of the wheel reaches 12.2 to each side at a height of
 * 29.5, about 22.5 degrees, so eight of them at steps of 45 close the circle. With i % 4 the
 * colours run through twice: opposite sectors match and neighbours differ, also where the last
 * meets the first. The pointer comes last, to lie over the rim.
 */
const goods = [
  shop(
    'cabinet',
    120,
    126,
    rect(0, 12, 120, 112, 24, night, 'opacity=".2"') +
      rect(0, 4, 120, 116, 24, '#a9653f') +
      rect(0, 0, 120, 114, 24, orange.fill) +
      rect(5, 5, 110, 104, 20, '#f6dcae'),
    [30, 30, 30, 40],
  ),
  shop('back', 56, 56, stroke('M40 18H24a12 12 0 0 0 0 24H36M24 8L13 18L24 28', blue.fill, 7)),
  shelf,
  priceCard('white', '#d3b98c', '#fffdf7'),
  priceCard('yellow', '#e0930c', '#ffe27a'),
  priceCard('grey', '#c9b999', '#ece0c8'),
  tag('green', accents.green),
  tag('red', red),
  shop(
    'sold-out',
    116,
    76,
    group(
      58,
      38,
      rect(-52, -24, 104, 48, 12, '#fff7e6', 'opacity=".85"') +
        rect(-52, -24, 104, 48, 12, 'none', `stroke="${red.fill}" stroke-width="4"`) +
        words('售罄', 2, 0, 30, red.fill, undefined, 4),
      1,
      -12,
    ),
  ),
  shop(
    'wheel',
    72,
    76,
    group(
      36,
      40,
      range(8)
        .map(
          (i) =>
            `<path d="M0 0L-12.2-29.5A32 32 0 0 1 12.2-29.5z" fill="${['#f4524a', '#ffc62e', '#36c26b', '#2fabf0'][i % 4]}" transform="rotate(${i * 45})"/>`,
        )
        .join('') +
        circle(0, 0, 32, 'none', 'stroke="#fff" stroke-width="3.5"') +
        circle(0, 0, 8, white) +
        circle(0, 0, 5, orange.fill) +
        path('M-7-38h14l-7 15z', red.lip),
    ),
  ),
  // what a book is about stands on its cover
  ...['handshake', 'sunflower', 'camera', 'musical-notes'].map((name) =>
    shop(`about-${name}`, 32, 32, icon(name, 0, 0, 32)),
  ),
];

// ---- how many?

const basket = [
  shop('basket-handle', 124, 112, stroke('M10 104Q16 12 62 10T114 104', '#c0392b', 9)),
  shop(
    'basket',
    160,
    66,
    ellipse(84, 58, 74, 8, night, 'opacity=".16"') +
      path('M8 10h144l-14 46h-116z', red.fill) +
      path('M128 10h24l-14 46h-20z', red.lip) +
      rect(3, 2, 154, 14, 7, '#ff7a70') +
      range(6)
        .map((i) => stroke(`M${28 + i * 19} 23l${(2.5 - i) * 1.6} 24`, red.lip, 5, 'opacity=".7"'))
        .join(''),
  ),
  ...(['minus', 'plus'] as const).map((name) =>
    shop(
      name,
      58,
      64,
      circle(29, 34, 29, blue.lip) +
        circle(29, 29, 29, blue.fill) +
        ellipse(29, 17, 18, 9, white, 'opacity=".24"') +
        stroke(name === 'minus' ? 'M19 29h20' : 'M19 29h20M29 19v20', white, 6.5),
    ),
  ),
  shop(
    'knob',
    50,
    56,
    circle(25, 30, 24, orange.lip) +
      circle(25, 25, 24, orange.fill) +
      circle(25, 25, 15, '#ffb05c') +
      ellipse(25, 14, 13, 6, white, 'opacity=".35"'),
  ),
];

// ---- the buy-back counter

const tray = (name: string, frame: string, edge: string, inside: string, dark: string) =>
  shop(
    `tray-${name}`,
    120,
    132,
    rect(0, 12, 120, 120, 28, night, 'opacity=".22"') +
      rect(0, 7, 120, 118, 28, edge) +
      rect(0, 0, 120, 118, 28, frame) +
      rect(5, 4, 110, 26, 20, white, 'opacity=".2"') +
      rect(11, 12, 98, 96, 18, dark) +
      rect(11, 15, 98, 93, 18, inside),
    [40, 40, 40, 52],
  );

/**
 * The wedges of the rays are 24 wide at a distance of 156, about 9 degrees, so of each step of 30
 * degrees some 21 stay open. Their length stays within the glow of radius 160.
 */
const selling = [
  tray('wood', '#d59a58', '#8f5a2c', '#c38a52', '#a56c38'),
  tray('card', '#d8b07a', '#a27a48', '#c99d66', '#ac8350'),
  // an empty place, on whatever wood it lies
  shop(
    'place',
    40,
    40,
    rect(0, 0, 40, 40, 15, '#4a2208', 'opacity=".2"') + rect(2, 5, 36, 34, 13, '#ffe2b0', 'opacity=".2"'),
    [17, 17, 17, 17],
  ),
  shop(
    'cushion',
    232,
    76,
    '<defs><linearGradient id="silk" x2="0" y2="1"><stop offset="0" stop-color="#e0405a"/><stop offset="1" stop-color="#a92640"/></linearGradient></defs>' +
      ellipse(118, 60, 112, 12, '#5b2f14', 'opacity=".3"') +
      path('M22 56Q8 24 38 18Q114 2 192 18Q222 24 208 56Q114 70 22 56z', 'url(#silk)') +
      path('M34 26Q114 10 196 26Q114 40 34 26z', '#f4647a') +
      [26, 204].map((x) => circle(x, 52, 8, '#ffc62e') + rect(x - 3, 56, 6, 18, 3, '#e3a31a')).join(''),
  ),
  shop(
    'bowl',
    232,
    76,
    ellipse(118, 62, 92, 11, '#4a3a2a', 'opacity=".3"') +
      path('M24 16H208Q200 64 116 66Q32 64 24 16z', '#b9a07c') +
      path('M150 16H208Q200 64 116 66Q150 54 150 16z', '#9c8462') +
      ellipse(116, 17, 92, 12, '#8a7354') +
      ellipse(116, 19, 84, 9, '#6f5b42') +
      path('M70 8l12 16l-8 12l14 14', 'none', 'stroke="#6f5b42" stroke-width="4" stroke-linejoin="round"') +
      path('M176 2l14 4l8 12l-24-2z', '#cfc3ae'),
  ),
  shop(
    'rays',
    320,
    320,
    `<defs><radialGradient id="soft"><stop offset="0" stop-color="#fffbe2"/><stop offset=".45" stop-color="#fff2b8" stop-opacity=".75"/><stop offset="1" stop-color="#fff0b0" stop-opacity="0"/></radialGradient></defs>${circle(160, 160, 160, 'url(#soft)')}${range(
      12,
    )
      .map(
        (i) =>
          `<path d="M0 0L-12-156H12z" fill="url(#soft)" opacity=".9" transform="translate(160 160) rotate(${i * 30 + 8})"/>`,
      )
      .join('')}`,
  ),
];

// ---- the fish stall

const next = chance(31);
/**
 * Four values are drawn for each cube, in the order x, y, r and turn, all from the one next. A
 * further call, or another order, changes the whole heap and not just one cube.
 */
const cubes = range(150)
  .map((i) => {
    const x = next() * 384;
    const y = next() * 138;
    // Half the side: a draw of 0.5 gives 13, a square of 26.
    const r = 8 + next() * 10;
    // Taken from the index and not from next, so a change to the colours leaves places and sizes
    // as they are.
    const fill = ['#ffffff', '#cdeaf8', '#eaf8fe', '#bfe2f3'][i % 4];
    // Starts at -0.6 r and is 0.8 r long: with r = 10 it runs from -6 to 2, near the upper left
    // corner of the cube.
    const glint = stroke(`M${-r * 0.6} ${-r * 0.6}h${r * 0.8}`, white, 2.4);
    // A quarter turn is enough, since a square looks the same after 90 degrees. The square is
    // centred on the origin, so it turns about its own middle and takes the glint along.
    return group(x, y, rect(-r, -r, 2 * r, 2 * r, 4, fill, 'opacity=".85"') + glint, 1, next() * 90);
  })
  .join('');

/**
 * The clip path leaves a rim of 7 around the ice, 7 + 370 + 7 = 384, and cuts the cubes that hang
 * over it. The herbs and the lemon come after the clipped group and stay whole. In both pairs of
 * price arrows up is reddish and down is green.
 */
const stall = [
  shop(
    'ice',
    384,
    146,
    rect(0, 8, 384, 138, 18, night, 'opacity=".2"') +
      rect(0, 0, 384, 138, 18, '#6fa9c9') +
      rect(0, 0, 384, 128, 18, '#b5dcf0') +
      `<clipPath id="ice">${rect(7, 7, 370, 114, 13, white)}</clipPath><g clip-path="url(#ice)">${rect(0, 0, 384, 138, 0, '#dff3fc')}${cubes}</g>` +
      icon('herb', 8, 92, 34) +
      icon('lemon', 342, 10, 32) +
      icon('herb', 186, 8, 28),
  ),
  shop(
    'scales',
    152,
    136,
    rect(0, 14, 152, 122, 18, night, 'opacity=".2"') +
      rect(0, 6, 152, 122, 18, '#c94a2a') +
      rect(0, 0, 152, 122, 18, '#f0603a') +
      rect(6, 4, 140, 18, 9, white, 'opacity=".22"') +
      rect(10, 24, 132, 60, 12, '#23352f'),
  ),
  shop(
    'board',
    110,
    118,
    rect(4, 10, 106, 108, 16, night, 'opacity=".22"') +
      rect(0, 5, 108, 106, 16, '#7a4524') +
      rect(0, 0, 108, 106, 16, '#d99a58') +
      rect(8, 8, 92, 90, 10, '#2f4a43'),
    [30, 30, 34, 40],
  ),
  shop('chalk', 44, 3, stroke('M2 1.5H44', '#7fa798', 2, 'stroke-dasharray="2 6"')),
  shop('flag-white', 30, 31, rect(0, 3, 30, 28, 8, '#9fb9c6') + rect(0, 0, 30, 28, 8, white), [12, 0, 12, 0]),
  shop('flag-yellow', 30, 31, rect(0, 3, 30, 28, 8, '#d68c0a') + rect(0, 0, 30, 28, 8, '#ffe27a'), [12, 0, 12, 0]),
  shop('up', 14, 12, path('M1 11l6-10l6 10z', '#ff8a6b')),
  shop('down', 14, 12, path('M1 1l6 10l6-10z', '#6fdc9a')),
  shop('same', 14, 12, rect(2, 4.5, 10, 3, 1.5, '#a9cdbf')),
  shop('up-round', 30, 30, circle(15, 15, 14, red.fill) + path('M8 19l7-10l7 10z', white)),
  shop('down-round', 30, 30, circle(15, 15, 14, accents.green.fill) + path('M8 11l7 10l7-10z', white)),
  shop(
    'string',
    300,
    128,
    stroke('M12 122L150 14L288 122', '#c98f57', 6) + circle(150, 14, 11, '#7a4524') + circle(150, 12, 9, '#d9a066'),
  ),
];

/**
 * A picture counts only once it is in this list. The shelf comes in through goods and the cubes
 * through the ice; the two counters are single pictures and so are not spread.
 */
export default [...signs, ...fronts, counter, iceCounter, ...goods, ...basket, ...selling, ...stall];
