/*
 * Draws at load time one large picture for each row of the fish table, then fixed sets for the
 * photo, the book and the fight, and exports them joined in that order. Table rows pass through
 * large, which either details the fish icon by taking its shapes apart or enlarges the ordinary
 * item drawing. The other sets are layered by hand, later markup covering earlier markup. Apparent
 * randomness comes from seeded generators, so the order of calls to them is part of the drawing.
 * Gradients and clips are found by id and have to stand in the same picture as their users.
 */
import fish from '../../tables/fish_db';
import { chance, circle, ellipse, group, icon, iconPaths, path, range, rect, shade, stroke } from '../draw';
import { drawItem } from '../items/drawItem';
import { VARIANTS } from '../items/itemNames';
import { lettering } from '../lettering';
import { picturesIn } from '../Picture';
import { accents, choc, paper } from '../palette';

/** The river's own pictures: its fish as large as they look when one holds them, the photo, the book, the fight. */

const photograph = picturesIn('2d/ui/fish', 'photo');
/** light has no edges: few pixels are enough */
const light = picturesIn('2d/ui/fish', 'photo', 0.5);
/**
 * Shares its first argument with photograph, light and water, and no picture name occurs twice
 * among the four; a new name should keep to that.
 */
const page = picturesIn('2d/ui/fish', 'fishbook');
/** over the city, hence small and apart from the rest */
const water = picturesIn('2d/ui/fish', 'fishing');
/**
 * Names here are the ids of the fish table, so they stay apart from the hand-written names above.
 */
const catches = picturesIn('2d/fish', 'catches');
const white = '#fff';
const { red, orange, green, blue } = accents;

// ---- the fish

const BIG = 240;
/**
 * Serves twice: as the fill to look for in the icon's shapes and as the key under which a variant
 * of fish holds its new body colour. Both are exact, case-sensitive matches. A variant without
 * this key would pass undefined on to shade, which throws.
 */
const BODY = '#00a6ed';
const FINS = '#0074ba';

/** the fish of the icon, drawn large: with belly, scales and a glint; 30 wide around the origin */
function largeFish(body: string, fins: string): string {
  const shapes = iconPaths('fish');
  // The two replacements run one after the other, so a body colour equal to FINS would be turned
  // into the fin colour by the second.
  const recolour = (svg: string) => svg.replaceAll(BODY, body).replaceAll(FINS, fins);
  // The last body-coloured shape carries the skin. If there is none, the empty string matches no
  // shape below and the fish comes out recoloured but without belly, scales and glint.
  const main = shapes.findLast(({ fill }) => fill === BODY)?.svg ?? '';
  // Even rows have 6 scales and odd rows 5, moved by 1.25, half a scale, so that they interlock.
  // Row 0 starts at x 12.6 and row 1 at 13.85, 2.1 lower. Scales may run past the body, since the
  // clip cuts them.
  const scales = range(5)
    .flatMap((row) =>
      range(6 - (row % 2)).map((column) =>
        stroke(
          `M${12.6 + column * 2.5 + (row % 2) * 1.25} ${14.2 + row * 2.1}q1.25 1.5 2.5 0`,
          shade(body, 0.84),
          0.42,
        ),
      ),
    )
    .join('');
  // Order matters: the scales lie over the pale belly and the dark side, and the glint over all of
  // them. At 1.55, shade keeps 45 % of a channel's distance to 255, so 166 becomes 215.
  const skin =
    ellipse(14, 29.5, 15, 8.5, shade(body, 1.55)) +
    path('M24 6Q31 14 26 28L34 30V4z', shade(body, 0.86)) +
    scales +
    ellipse(8.5, 13.4, 2.5, 0.7, white, 'opacity=".32" transform="rotate(-38 8.5 13.6)"');
  const clip = `<clipPath id="body">${main.replace(/fill="[^"]+"/, '')}</clipPath>`;
  // The comparison uses the text before recolouring, as main does. The skin goes directly after
  // its shape, so shapes that follow in the icon still cover it.
  const inner = shapes
    .map(({ svg }) => (svg === main ? `${clip}${recolour(svg)}<g clip-path="url(#body)">${skin}</g>` : recolour(svg)))
    .join('');
  // The icon's 32 units are moved by half, which puts its middle on the origin and lets the caller
  // scale around it.
  return group(-16, -16, inner);
}

function large(drawing: string): string {
  // Object.hasOwn keeps a drawing name such as constructor from finding an inherited member. A
  // name without a variant stands for itself and has no colours, so even a plain fish takes the
  // drawItem way below.
  const [name, colours] = Object.hasOwn(VARIANTS, drawing) ? VARIANTS[drawing] : [drawing];
  if (name !== 'fish' || !colours) return group(0, 0, drawItem(drawing), BIG / 64);
  // The scale is 228 / 30 = 7.6, which leaves 6 units free at either side of a fish 30 wide. The
  // other way above scales by 240 / 64 = 3.75.
  return group(BIG / 2, BIG / 2, largeFish(colours[BODY], colours[FINS]), (BIG - 12) / 30);
}

/**
 * Only the part after the last slash names the drawing: a/b/carp gives carp, and a text without a
 * slash stays whole.
 */
const held = Object.values(fish).map(({ id, icon: frame }) =>
  catches(String(id), BIG, BIG, large(frame.split('/').at(-1) ?? '')),
);

// ---- the photo

const W = 408;
const H = 356;
/**
 * The y of the horizon: 216 units of sky, then 140 of water, whose last 32 are covered by the
 * planks.
 */
const SEA = 216;

/**
 * Returns markup that needs the gradients of defs beside it and a clip around it, since houses,
 * sea and planks run over the edges of W × H.
 */
function evening(): string {
  // One generator feeds houses, windows and glints in turn. A call to next added or removed
  // anywhere changes everything drawn after it.
  const next = chance(8);
  // The sun's centre is 34 above the horizon and its radius 58, so its lower 24 units are hidden
  // once the sea is painted.
  let view =
    rect(0, 0, W, H, 0, 'url(#dusk)') +
    circle(W / 2, SEA - 34, 190, 'url(#low)') +
    circle(W / 2, SEA - 34, 58, '#fffbe6');
  for (const [x, y, w] of [
    [60, 52, 96],
    [330, 40, 120],
    [372, 92, 70],
    [30, 104, 60],
  ])
    view +=
      rect(x - w / 2, y, w, 13, 6.5, '#ffe3b8', 'opacity=".8"') +
      rect(x - w / 4, y - 9, w * 0.6, 13, 6.5, '#ffe3b8', 'opacity=".8"');
  for (let x = -10; x < W; x += 26 + next() * 12) {
    // Houses grow with the distance from the middle, which keeps the sun in view: at the centre
    // the height is 26 to 40, at x = -10 it is 26 to about 100.
    const h = 26 + next() * 56 * (Math.abs(x - W / 2) / 200 + 0.25);
    view += rect(x, SEA - h, 24 + next() * 16, h + 4, 3, next() > 0.5 ? '#d98a78' : '#c97b78', 'opacity=".85"');
    // With a height of at least 26 and a width of at least 24, a window that sits 9 below the roof
    // and 7 from the side always fits.
    if (next() > 0.3) view += rect(x + 7, SEA - h + 9, 5, 7, 1, '#ffe9a8');
  }
  // The sea comes after the shore and the houses because it hides their feet, which reach 4 below
  // the horizon.
  view +=
    path(`M0 ${SEA - 12}Q90 ${SEA - 30} 190 ${SEA - 8}T${W} ${SEA - 16}V${SEA + 4}H0z`, '#8f9a5e') +
    rect(0, SEA, W, H, 0, '#3f9fc4') +
    rect(0, SEA, W, 5, 0, '#2f86ad');
  for (const i of range(70)) {
    const y = SEA + 8 + next() * 110;
    const w = 12 + next() * 34;
    // The sum of two chances less 1 lies between -1 and 1 and is mostly near 0, so glints crowd
    // under the sun. Their reach widens towards the viewer, from 82 to either side at y = 224 to
    // 247 at y = 334.
    const x = W / 2 + (next() + next() - 1) * (70 + (y - SEA) * 1.5);
    view += path(
      `M${x - w / 2} ${y}q${w / 2}-5 ${w} 0q${-w / 2} 5 ${-w} 0z`,
      i % 3 ? '#ffd25c' : '#fff3c4',
      'opacity=".85"',
    );
  }
  view +=
    rect(0, H - 32, W, 40, 0, '#c98f57') +
    rect(0, H - 32, W, 5, 0, '#e0ab72') +
    range(9)
      .map((i) => rect(20 + i * 48, H - 28, 3, 40, 0, '#a97343'))
      .join('');
  return view;
}

const defs =
  '<defs><linearGradient id="dusk" x2="0" y2="1"><stop offset="0" stop-color="#ff9f6b"/><stop offset=".55" stop-color="#ffc777"/><stop offset="1" stop-color="#ffe9a8"/></linearGradient><radialGradient id="low"><stop offset="0" stop-color="#fffbe0"/><stop offset=".3" stop-color="#fff0b0" stop-opacity=".85"/><stop offset="1" stop-color="#ffe08a" stop-opacity="0"/></radialGradient></defs>';

const letters = (text: string, x: number, y: number, size: number, fill: string, outline?: string) =>
  lettering(text, x, y, { size, fill, align: 'center', outline, outlineWidth: size * 0.22 });

/**
 * The first character stands large above the rest: 小不点 becomes 小 at size 30 over 不点 at size 20.
 * The darker disc 3 units lower shows as a lip. The colour has to be a hex text, because shade
 * reads its digits.
 */
const stamp = (name: string, text: string, colour: string) =>
  photograph(
    name,
    104,
    104,
    group(
      52,
      50,
      circle(0, 3, 46, shade(colour, 0.7)) +
        circle(0, 0, 46, colour) +
        circle(0, 0, 39, 'none', 'stroke="#fff" stroke-width="2.5" stroke-dasharray="5 4" opacity=".8"') +
        ellipse(0, -24, 26, 10, white, 'opacity=".22"') +
        letters(text[0], 0, -10, 30, white, shade(colour, 0.7)) +
        letters(text.slice(1), 0, 17, 20, white, shade(colour, 0.7)),
      1,
      12,
    ),
  );

const fingers = [-4, 0, 4].map((x) => rect(x - 1.9, -7, 3.8, 9.5, 1.9, '#ffd7c2')).join('');
/**
 * Fingers are 3.8 wide and 4 apart; these lines lie over the narrow gaps at -2 and 2.
 */
const knuckles = [-2, 2].map((x) => rect(x - 0.3, -5, 0.7, 6, 0.3, '#e9ab8e')).join('');

/**
 * The white card is 4 units larger on each side and its corner radius is 22 against 18, so the
 * border keeps its width round the corners. In burst, userSpaceOnUse centres the gradient on the
 * common tip of the rays; by default it would follow the box of each wedge.
 */
const photo = [
  photograph(
    'photo',
    W + 8,
    H + 8,
    `${defs}<clipPath id="edge">${rect(0, 0, W, H, 18, white)}</clipPath>${rect(0, 0, W + 8, H + 8, 22, white)}${group(4, 4, `<g clip-path="url(#edge)">${evening()}</g>`)}`,
  ),
  photograph('hand', 42, 40, group(21, 20, rect(-7.5, -2.5, 15, 12, 6, '#ffd7c2') + fingers + knuckles, 2.4)),
  stamp('small', '小不点', green.fill),
  stamp('middle', '刚刚好', blue.fill),
  stamp('heavy', '大家伙', red.fill),
  light(
    'burst',
    1000,
    1000,
    `<defs><radialGradient id="ray" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="500"><stop offset=".2" stop-color="#fff0b8"/><stop offset=".7" stop-color="#ffc95e" stop-opacity=".75"/><stop offset="1" stop-color="#ffc95e" stop-opacity="0"/></radialGradient></defs>${group(
      500,
      500,
      range(16)
        .map((i) => `<path d="M0 0L-44-500H44z" fill="url(#ray)" transform="rotate(${i * 22.5})"/>`)
        .join(''),
    )}`,
  ),
  photograph(
    'marker',
    40,
    44,
    circle(20, 23, 20, orange.lip) + circle(20, 20, 20, orange.fill) + circle(20, 20, 15, paper),
  ),
];

// ---- the book

const BOOK = { width: 552, height: 764 };

function book(): string {
  const { width, height } = BOOK;
  // The fold is right of the true middle, 276: the left page is 318 wide and the right one 202.
  const middle = 334;
  return (
    '<defs><linearGradient id="fold"><stop offset="0" stop-color="#c99a5c" stop-opacity="0"/><stop offset=".5" stop-color="#c99a5c" stop-opacity=".6"/><stop offset="1" stop-color="#c99a5c" stop-opacity="0"/></linearGradient></defs>' +
    rect(0, 14, width, height - 10, 30, '#2b140a', 'opacity=".25"') +
    rect(0, 8, width, height - 18, 30, '#155c7c') +
    rect(0, 0, width, height - 18, 30, '#1f7fa8') +
    rect(7, 7, width - 14, height - 32, 24, 'none', 'stroke="#8fd3ec" stroke-width="2.5" stroke-dasharray="9 7"') +
    rect(16, 32, width - 32, height - 72, 18, '#d9b684') +
    rect(16, 28, width - 32, height - 74, 18, '#fff7e6') +
    rect(middle - 40, 28, 80, height - 74, 0, 'url(#fold)') +
    rect(middle - 1, 28, 2, height - 74, 0, '#b98a4e', 'opacity=".7"')
  );
}

/**
 * The water starts at 62 % of the height and follows the rounded lower corners of the back plate.
 * For 82 × 50 it begins 31 down, falls 9 and ends with arcs of 10, exactly at 50. The height must
 * be above about 26 and the width at least 20, or the sides turn back on themselves.
 */
const pond = (x: number, y: number, w: number, h: number) =>
  rect(x, y, w, h, 10, '#dff3fb') +
  path(
    `M${x} ${y + h * 0.62}q${w / 4}-7 ${w / 2} 0t${w / 2} 0v${h * 0.38 - 10}a10 10 0 0 1-10 10h${20 - w}a10 10 0 0 1-10-10z`,
    '#bfe6f6',
  );

const weeds =
  stroke('M22 148Q12 122 24 102T20 66', '#2f9d62', 7) +
  stroke('M36 150Q46 128 34 108', '#3fb877', 6) +
  stroke('M150 148Q162 122 148 96T156 62', '#2f9d62', 7);

/**
 * The list is built at once, so constants such as pond and weeds must stand above it, while
 * greyFish can follow because function declarations are hoisted.
 */
const album = [
  // when it bites
  ...['sunrise', 'sun', 'crescent-moon'].map((name) =>
    page(name, 34, 34, circle(17, 17, 17, '#fbe8c4') + icon(name, 5, 5, 24)),
  ),
  page('book', BOOK.width, BOOK.height, book()),
  page(
    'card',
    96,
    92,
    rect(0, 4, 96, 88, 14, '#dcb57c') +
      rect(0, 0, 96, 88, 14, '#fffdf7') +
      rect(1.5, 1.5, 93, 85, 13, 'none', 'stroke="#eccf9c" stroke-width="3"') +
      pond(7, 7, 82, 50),
  ),
  page(
    'unknown',
    96,
    92,
    rect(0, 4, 96, 88, 14, '#cbb184') +
      rect(0, 0, 96, 88, 14, '#f0dfbd') +
      rect(1.5, 1.5, 93, 85, 13, 'none', 'stroke="#dcc499" stroke-width="3"') +
      greyFish(48, 34, 52) +
      letters('?', 46, 35, 26, '#fff7e6'),
  ),
  page(
    'aquarium',
    176,
    172,
    '<defs><linearGradient id="deep" x2="0" y2="1"><stop offset="0" stop-color="#8fdcf8"/><stop offset="1" stop-color="#3fa4d8"/></linearGradient></defs>' +
      rect(0, 0, 176, 172, 20, '#d9b684') +
      rect(2, 2, 172, 166, 19, white) +
      `<clipPath id="glass">${rect(8, 8, 160, 154, 14, white)}</clipPath><g clip-path="url(#glass)">${rect(0, 0, 176, 172, 0, 'url(#deep)')}${path('M40 0L8 172H58L86 0zM110 0L96 172H122L130 0z', white, 'opacity=".12"')}${path('M0 148Q44 134 90 146T176 140V172H0z', '#f3dda6')}${ellipse(64, 156, 14, 5, '#dcc188')}${weeds}${icon('crab', 122, 126, 28)}${[
        [36, 58, 5],
        [46, 42, 3.5],
        [142, 36, 4],
        [134, 54, 6],
      ]
        .map(([x, y, r]) => circle(x, y, r, white, 'opacity=".55"'))
        .join('')}</g>` +
      stroke('M18 34q0-16 16-16', white, 5, 'opacity=".8"'),
  ),
  page('grey', 120, 120, greyFish(60, 60, 110) + letters('?', 56, 62, 52, '#f0dfbd')),
  page(
    'own',
    104,
    104,
    `<g transform="rotate(-14 52 52)" opacity=".85">${circle(52, 52, 47, 'none', `stroke="${red.fill}" stroke-width="4"`)}${circle(52, 52, 39, 'none', `stroke="${red.fill}" stroke-width="1.8"`)}${letters('亲手', 52, 40, 24, red.fill)}${letters('钓到', 52, 65, 24, red.fill)}</g>`,
  ),
  page('bookmark', 26, 54, path('M0 0h26v54l-13-11l-13 11z', red.lip) + path('M0 0h20v49l-7-6l-13 11z', red.fill)),
  page('wave', 94, 12, stroke('M4 8q11-9 21.500 0t21.500 0t21.500 0t21.500 0', '#59b8e0', 4)),
];

function greyFish(x: number, y: number, width: number): string {
  // Only fins keep a tone of their own; every other fill, whatever it was, becomes the paler one,
  // which leaves little more than an outline.
  const shapes = iconPaths('fish')
    .map(({ svg, fill }) => svg.replace(/fill="[^"]+"/, `fill="${fill === FINS ? '#c9b080' : '#d9c193'}"`))
    .join('');
  return group(x, y, group(-16, -16, shapes), width / 30);
}

// ---- the fight at the pier

const STAR = `${range(28)
  .map((i) => {
    const a = (i / 28) * Math.PI * 2;
    const f = i % 2 ? 1 : 0.86;
    return `${i ? 'L' : 'M'}${(Math.cos(a) * 100 * f).toFixed(1)} ${(Math.sin(a) * 40 * f).toFixed(1)}`;
  })
  .join('')}z`;

/**
 * STAR has 28 points on an ellipse of 100 × 40, every second one drawn in to 86 %, which gives 14
 * spikes. The stroke has the colour of the fill and so only fattens the star: 9 under 1 leaves a
 * rim of about 4. Copies at dy 8 and 5 make shadow and lip.
 */
const shout = (dy: number, fill: string, width: number, more = '') =>
  `<path transform="translate(0 ${dy})" d="${STAR}" fill="${fill}" stroke="${fill}" stroke-width="${width}" stroke-linejoin="round" ${more}/>`;

const crown = range(9)
  .map((i) => {
    // Each jet has its own seed, so a change to one leaves the others as they are.
    const next = chance(5 + i);
    // The angles run from -18° at the right over -90°, straight up, for i = 4 to -162° at the
    // left; they are negative because y grows downwards.
    const a = -Math.PI * (0.1 + (i / 8) * 0.8);
    const r = 20 + next() * 8;
    const h = 15 + next() * 22;
    const from = 45 + Math.cos(a) * 15;
    const to = 45 + Math.cos(a) * (r + 8);
    // The middle jet peaks between y 35 and 13 and the outer ones stay much lower, about 50 to 43,
    // as the sine shrinks. The drop 7 above the tip still fits the box of 90 × 70.
    const top = 56 + Math.sin(a) * (h + 6);
    const jet = `M${from - 5} 60Q${(from + to) / 2 - 3} ${(56 + top) / 2} ${to} ${top}Q${(from + to) / 2 + 6} ${(56 + top) / 2 + 3} ${from + 6} 60z`;
    return (
      path(jet, i % 2 ? '#ffffff' : '#cdeefc', 'opacity=".95"') +
      circle(to + Math.cos(a) * 7, top - 7, 2.6, i % 3 ? white : '#ffe9a8')
    );
  })
  .join('');

/**
 * Track and arc have the same centre and radius, so laid over each other at one size the arc of 11
 * leaves 2 units of the track's 15 visible on both sides.
 */
const fight = [
  water(
    'shout',
    218,
    104,
    group(
      109,
      48,
      shout(8, '#2b140a', 6, 'opacity=".22"') +
        shout(5, red.lip, 9) +
        shout(0, red.fill, 9) +
        shout(0, '#ffe27a', 1) +
        lettering('大鱼！快拉！', 0, 0, {
          size: 27,
          fill: white,
          align: 'center',
          outline: '#c23a1a',
          outlineWidth: 8,
        }),
      1,
      -5,
    ),
  ),
  water(
    'pull',
    124,
    130,
    circle(62, 65, 61, '#fff3c4', 'opacity=".9"') +
      circle(62, 69, 54, orange.lip) +
      circle(62, 64, 54, orange.fill) +
      circle(62, 64, 46, '#ffb05c') +
      ellipse(62, 38, 30, 12, white, 'opacity=".3"') +
      `<g transform="translate(62 62) rotate(-10)">${icon('fishing-pole', -33, -35, 66)}</g>`,
  ),
  water('track', 100, 100, circle(50, 50, 42, 'none', `stroke="${choc}" stroke-width="15" opacity=".72"`)),
  water('arc', 100, 100, circle(50, 50, 42, 'none', `stroke="#fff" stroke-width="11"`)),
  water('end', 24, 24, circle(12, 12, 10, white) + circle(12, 12, 6.6, green.fill)),
  water(
    'shadow',
    184,
    92,
    group(
      92,
      46,
      path(
        'M-62 0Q-40-27 4-22Q34-18 46-5Q60-20 76-24Q68-6 70 2Q72 14 80 26Q60 22 46 8Q30 20 2 22Q-38 26-62 0z',
        '#174f74',
      ) +
        path('M-6-21Q6-38 24-33Q20-24 22-17zM-10 20Q-2 36 14 36Q10 26 14 19z', '#174f74') +
        stroke('M-44-6Q-20-16 10-13', '#8fd7f2', 4, 'opacity=".5"'),
    ),
  ),
  water('crown', 90, 70, ellipse(45, 58, 19, 6, white, 'opacity=".9"') + crown),
  water(
    'finger',
    84,
    84,
    [-70, -35, 0, 35].map((a) => stroke('M0-24V-34', white, 5, `transform="translate(38 38) rotate(${a})"`)).join('') +
      `<g transform="translate(38 38) rotate(28)">${icon('backhand-index-pointing-up', -24, -11, 50)}</g>`,
  ),
];

export default [...held, ...photo, ...album, ...fight];
