/*
 * Puts together SVG text for the phone's interface and exports it as one list of pictures. Small
 * functions return fragments, callers place these with group and often cut them with a clip path,
 * and phone joins the finished text with a name and a size. Later fragments cover earlier ones, so
 * the order of the plus signs is the order of depth. chatApps and THEMES are read by the same
 * index in the theme pictures and on the theme card, so their orders must agree. record and LABELS
 * serve both the single records and the music card.
 */
import { pub, townHouse } from '../city/houses';
import { bench, streetLamp, tree } from '../city/props';
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { type Picture, picturesIn } from '../Picture';
import { accents, night } from '../palette';
import { drawBust } from '../people/drawPerson';
import { PLAYER_SKINS, STORY_LOOKS } from '../people/looks';

/** The player's phone: home page, apps, themes and the record player of its settings. */

const phone = picturesIn('2d/ui/phone', 'phone');
/**
 * Some paths write 464 out, such as the meadow of the home page and the clip path of the river
 * bank, so a new width has to be carried into them by hand.
 */
const WIDTH = 464;
const HEIGHT = 924;

/**
 * Cuts to the phone's rounded corners, so a drawing may run over the edge: the water of the home
 * page reaches down to 606 + 340 = 946, past the 924 of the screen.
 */
const screen = (inner: string) =>
  `<clipPath id="screen">${rect(0, 0, WIDTH, HEIGHT, 40, '#fff')}</clipPath><g clip-path="url(#screen)">${inner}</g>`;
/**
 * Runs straight down, because x2 is set to 0 where SVG would take the full width. Stops are shares
 * of the painted shape's height: on the 924 high home page 0.56 lies at about y 517, and below the
 * last stop its colour simply goes on.
 */
const fade = (id: string, ...stops: [at: number, colour: string][]) =>
  `<linearGradient id="${id}" x2="0" y2="1">${stops.map(([at, colour]) => `<stop offset="${at}" stop-color="${colour}"/>`).join('')}</linearGradient>`;
/**
 * Each place is the left end of one ripple, a crest of 22 and its mirrored trough, so [20, 640]
 * ends at x 64. The length is fixed and does not grow with the picture.
 */
const waves = (colour: string, ...places: [x: number, y: number][]) =>
  places.map(([x, y]) => stroke(`M${x} ${y}q11-8 22 0t22 0`, colour, 4)).join('');

// ---- home page

const GROUND = 552;

/**
 * The point is on the flat underside, near its middle: at 70 170 and scale 0.9 the base runs from
 * x 7 to about 131.
 */
const cloud = (x: number, y: number, scale: number, opacity: number) =>
  group(
    x,
    y,
    path('M-70 0a26 26 0 0 1 10-50a40 40 0 0 1 74-12a32 32 0 0 1 54 26a20 20 0 0 1 0 36z', '#fff'),
    scale,
    0,
    `opacity="${opacity}"`,
  );

/**
 * Both rows take their numbers from the same next, in the order height, width, windows, step to
 * the next house. One more call in between changes what the later houses get.
 */
function skyline(): string {
  const next = chance(5);
  let svg = '';
  // The far row comes first, so the nearer, lower one covers it. Houses reach 40 below their foot,
  // and the meadow painted afterwards hides those ends.
  for (const [colour, foot, highest] of [
    ['#c9b6cf', 484, 150],
    ['#a79bc2', 499, 100],
  ] as const) {
    for (let x = -20; x < WIDTH; x += 40 + next() * 18) {
      const height = highest * (0.5 + next() * 0.6);
      svg += rect(x, foot - height, 38 + next() * 24, height + 40, 4, colour);
      // Two windows to a storey: i % 2 picks the column, i >> 1 the storey. A house 120 high gives
      // ceil(5.45 - 1) = 5 storeys, so 10 places, the lowest ending 12 above the foot. The right
      // column ends at x + 32, inside even the narrowest house of 38.
      for (const i of range(Math.ceil(height / 22 - 1) * 2)) {
        if (next() < 0.55)
          svg += rect(x + 8 + (i % 2) * 16, foot - height + 10 + (i >> 1) * 22, 8, 10, 2, '#ffe6a8', 'opacity=".85"');
      }
    }
  }
  return svg;
}

/**
 * Painted from back to front. Houses and trees stand at GROUND or a little lower, which is below
 * the top of the street at 548, so the street painted after them hides their feet. Bench and lamps
 * come after the street and stand on it. atlas and scale follow the spread because they must win
 * over what phone returns.
 */
const home: Picture = {
  ...phone(
    'home',
    WIDTH,
    HEIGHT,
    `<defs>${fade('sky', [0, '#4d8fe0'], [0.34, '#8ec9f2'], [0.56, '#ffe0b0'], [0.68, '#ffbf85'])}` +
      '<radialGradient id="sun"><stop offset="0" stop-color="#fff3c4"/><stop offset=".3" stop-color="#ffe7a0" stop-opacity=".7"/><stop offset="1" stop-color="#ffe7a0" stop-opacity="0"/></radialGradient></defs>' +
      screen(
        rect(0, 0, WIDTH, HEIGHT, 0, 'url(#sky)') +
          circle(348, 340, 210, 'url(#sun)') +
          circle(348, 340, 46, '#fff3c0') +
          cloud(70, 170, 0.9, 0.85) +
          cloud(400, 130, 0.7, 0.7) +
          cloud(60, 392, 0.5, 0.6) +
          cloud(440, 300, 0.55, 0.55) +
          skyline() +
          path('M0 490Q130 444 270 480T464 464V624H0z', '#86c76b') +
          group(76, GROUND, townHouse({ width: 200, wall: '#ffe1b8', roof: '#4f7fbf' }).svg, 0.5) +
          group(388, GROUND, pub().svg, 0.48) +
          group(186, GROUND, tree(0.55, '#77be49').svg) +
          group(284, GROUND + 2, tree(0.44, '#f0a03c').svg) +
          group(14, GROUND + 4, tree(0.5, '#5bb04a').svg) +
          rect(0, 548, WIDTH, 60, 0, '#f3dfb9') +
          rect(0, 548, WIDTH, 6, 0, '#dcc7a0') +
          rect(0, 590, WIDTH, 18, 0, '#b89c74') +
          rect(0, 606, WIDTH, 340, 0, '#4fb9ec') +
          waves('#a5e2fa', [20, 640], [130, 626], [300, 630], [410, 646]) +
          group(196, 584, bench().svg, 0.62) +
          group(118, 586, streetLamp().svg, 0.6) +
          group(290, 586, streetLamp().svg, 0.6) +
          icon('black-cat', 176, 538, 34) +
          icon('bicycle', 26, 546, 50) +
          icon('sailboat', 200, 612, 62),
      ),
  ),
  atlas: 'phone/home',
  scale: 1.5,
};

/** The selfie: everybody laughs. Each stands as on the home page, cut off where the phone's screen ends. */
const SELFIE = { width: 330, height: 250 };

interface Friend {
  /**
   * Taken from drawBust itself, so the type follows when its first parameter changes.
   */
  look: Parameters<typeof drawBust>[0];
  /** of the feet, on the screen */
  x: number;
  /**
   * May lie below the screen: the player's 1022 is 98 under its lower edge, which leaves only the
   * upper part in view.
   */
  y: number;
  scale: number;
  armL?: number;
  armR?: number;
  turn?: number;
}

/**
 * Moves the whole screen so that the friend's x falls on the middle of the picture and both lower
 * edges meet. For friend 4, x 402 puts the screen from 165 - 402 = -237 to 227, so everything
 * right of 227 is cut away. For the player, top is 250 - 924 = -674 and the feet land at 348,
 * below the picture.
 */
function selfie(name: string, { look, x, y, scale, armL = 10, armR = -10, turn = 0 }: Friend): Picture {
  const { width, height } = SELFIE;
  const top = height - HEIGHT;
  const visible = rect(width / 2 - x, top, WIDTH, HEIGHT, 40, '#fff');
  const bust = group(width / 2, top + y, drawBust(look, { mood: 'happy', armL, armR }), scale, turn);
  const svg = `<clipPath id="visible">${visible}</clipPath><g clip-path="url(#visible)">${bust}</g>`;
  return { ...phone(`selfie/${name}`, width, height, svg), atlas: 'phone/home' };
}

const friends = [
  selfie('player', { look: PLAYER_SKINS.normal, x: 236, y: 1022, scale: 2.5, armL: 62, armR: -20 }),
  selfie('1', { look: STORY_LOOKS.nvzhu01, x: 150, y: 924, scale: 1.95, armL: 158, turn: -4 }),
  selfie('2', { look: STORY_LOOKS.nvzhu02, x: 66, y: 1008, scale: 2.3, armR: -30, turn: -4 }),
  selfie('3', { look: STORY_LOOKS.nvzhu03, x: 322, y: 926, scale: 1.95, turn: 4 }),
  selfie('4', { look: STORY_LOOKS.nvzhu04, x: 402, y: 1004, scale: 2.3, armL: 20, turn: 4 }),
];

/** hangs over whoever has written */
const letter = phone(
  'letter',
  72,
  70,
  rect(2, 7, 68, 48, 17, night, 'opacity=".18"') +
    path('M27 48L36 66L47 48z', '#fff') +
    rect(2, 2, 68, 49, 17, '#fff') +
    circle(22, 27, 4.6, '#c99a5e') +
    circle(36, 24, 4.6, '#c99a5e') +
    circle(50, 27, 4.6, '#c99a5e'),
);

// ---- the bank of the river, below short lists

const shore = (name: string, houses: string): Picture => ({
  ...phone(
    name,
    WIDTH,
    200,
    `<clipPath id="bank"><path d="M0 0H464V160A40 40 0 0 1 424 200H40A40 40 0 0 1 0 160z"/></clipPath><g clip-path="url(#bank)">` +
      path('M0 90Q120 50 240 82T464 72V200H0z', '#e2e3b4') +
      houses +
      rect(0, 108, WIDTH, 92, 0, '#bfe3ee') +
      waves('#e2f4f8', [30, 130], [150, 152], [330, 134], [240, 170], [400, 160]) +
      icon('duck', 238, 96, 46) +
      rect(172, 180, 120, 6, 3, '#7fa9b5') +
      '</g>',
  ),
  scale: 1.5,
});
/**
 * The house and the tree stand at 108, where the water begins; shore paints the water after them.
 */
const banks = [
  shore('shore', ''),
  shore(
    'bank',
    group(92, 108, townHouse({ width: 200, wall: '#ffe1b8', roof: '#e8633f' }).svg, 0.34, 0, 'opacity=".55"') +
      group(178, 108, tree(0.4, '#77be49').svg, 1, 0, 'opacity=".55"'),
  ),
];

// ---- apps and themes

const appFace = ([colour, lip]: readonly [string, string], inner: string) =>
  rect(0, 5, 94, 87, 26, lip) +
  rect(0, 0, 94, 87, 26, colour) +
  rect(5, 4, 84, 32, 19, '#fff', 'opacity=".24"') +
  inner;
/**
 * Read from right to left: the bubble's middle, 52 50, goes to the origin, shrinks there and lands
 * on 47 44, the middle of the app's face. The dots at 37, 52 and 67 lie evenly around that middle.
 */
const bubble = (dots: string) =>
  '<g transform="translate(47 44) scale(.9) translate(-52 -50)">' +
  path(
    'M52 22c22 0 36 12 36 28s-14 28-36 28c-5 0-9-.6-13-1.7l-15 8l3-14c-7-5-11-12-11-20.3c0-16 14-28 36-28z',
    '#fff',
  ) +
  range(3)
    .map((i) => circle(37 + i * 15, 50, 5.4, dots))
    .join('') +
  '</g>';

const GREEN = ['#42cf78', accents.green.lip] as const;
const BLUE = [accents.blue.fill, accents.blue.lip] as const;
const GREY = ['#8fa3bd', '#5f7390'] as const;
/**
 * Green first, blue second: the position is the index of the theme that shows this app.
 */
const chatApps = [appFace(GREEN, bubble(accents.green.fill)), appFace(BLUE, bubble(accents.blue.fill))];
const apps = [
  ...chatApps.map((svg, i) => phone(`chat${i + 1}`, 94, 92, svg)),
  ...[GREY, BLUE].map((colours, i) => phone(`setting${i + 1}`, 94, 92, appFace(colours, icon('gear', 19, 16, 56)))),
];

/**
 * The two sky colours are top and bottom. The position gives the names theme1 and look1 or theme2
 * and look2.
 */
const THEMES = [
  { sky: ['#ffd9a0', '#ffb46b'], hill: '#8cc96d', water: '#4fb9ec', sun: '#fff0b0' },
  { sky: ['#7cc4f2', '#cdeafa'], hill: '#5fae8f', water: '#2f8fd0', sun: '#fff' },
] as const;

/**
 * Measures are shares of the size, so one drawing serves a strip and a whole phone. The water ends
 * at 1.06 of the height, so callers have to clip. The gradient's id is sky each time: two
 * landscapes in one picture would share the first one's colours unless one is renamed.
 */
function landscape(index: number, width: number, height: number): string {
  const { sky, hill, water, sun } = THEMES[index];
  const top = height * 0.64;
  return (
    `<defs>${fade('sky', [0, sky[0]], [1, sky[1]])}</defs>` +
    rect(0, 0, width, height, 0, 'url(#sky)') +
    circle(width * 0.7, height * 0.42, Math.min(width, height) * 0.17, sun) +
    path(
      `M0 ${top}Q${width * 0.3} ${top - height * 0.2} ${width * 0.6} ${top - height * 0.04}T${width} ${top - height * 0.1}V${height}H0z`,
      hill,
    ) +
    rect(0, height * 0.76, width, height * 0.3, 0, water) +
    waves(
      'rgba(255,255,255,.55)',
      [width * 0.12, height * 0.86],
      [width * 0.44, height * 0.92],
      [width * 0.76, height * 0.86],
    )
  );
}

/**
 * The strip shows 36 of a landscape 84 high, moved up by 30, so hill and horizon stay in view. On
 * the whole phone the app is 94 * 1.15 = 108 wide and starts at 61, which centres it in 230.
 */
const themes = range(2).flatMap((i) => [
  // a strip of the landscape for the list
  phone(
    `theme${i + 1}`,
    278,
    36,
    `<clipPath id="strip">${rect(0, 0, 278, 36, 18, '#fff')}</clipPath><g clip-path="url(#strip)">` +
      `<g transform="translate(0 -30)">${landscape(i, 278, 84)}</g>${group(8, 4, chatApps[i], 0.3)}</g>`,
  ),
  // and the whole phone
  phone(
    `look${i + 1}`,
    230,
    452,
    rect(5, 12, 225, 440, 36, '#5b3320', 'opacity=".2"') +
      rect(0, 0, 230, 440, 36, '#3b2f3f') +
      rect(3, 3, 224, 434, 33, '#574a5e') +
      `<clipPath id="look">${rect(12, 12, 206, 416, 25, '#fff')}</clipPath><g clip-path="url(#look)">` +
      `<g transform="translate(12 12)">${landscape(i, 206, 416)}</g></g>` +
      group(61, 74, chatApps[i], 1.15) +
      icon('sailboat', 38, 306, 50),
  ),
]);

// ---- tunes

const note = (x: number, y: number, scale: number, colour: string, turn: number) =>
  group(
    x,
    y,
    ellipse(-6, 9, 7.5, 6, colour, 'transform="rotate(-20 -6 9)"') + path('M-1 9V-15Q12-12 11 0Q7-6 3-6V9z', colour),
    scale,
    turn,
  );

/**
 * Drawn around the origin, for the caller to place. The picture keeps its own size whatever r is,
 * and must fit the label of 0.4 r. The five grooves run from 0.92 r to 0.5 r and so stay outside
 * that label.
 */
function record(r: number, colour: string, picture: string): string {
  // Angles are radians with y pointing down. The two gleams lie opposite each other, as -2.5 plus
  // half a turn is about 0.64. Each goes from the smaller angle to the larger, as the arc's flags
  // expect.
  const at = (angle: number) => `${(Math.cos(angle) * r * 0.97).toFixed(1)} ${(Math.sin(angle) * r * 0.97).toFixed(1)}`;
  const light = (from: number, to: number, opacity: number) =>
    path(`M0 0L${at(from)}A${r} ${r} 0 0 1 ${at(to)}z`, '#fff', `opacity="${opacity}"`);
  return (
    circle(0, 0, r, '#2b2433') +
    range(5)
      .map((i) => circle(0, 0, r * (0.92 - i * 0.105), 'none', `stroke="#3d3548" stroke-width="${r * 0.022}"`))
      .join('') +
    light(-2.5, -2.05, 0.13) +
    light(0.64, 1.1, 0.1) +
    circle(0, 0, r * 0.42, shade(colour, 0.86)) +
    circle(0, 0, r * 0.4, colour) +
    picture +
    circle(0, 0, r * 0.05, '#fff7e6')
  );
}

/** the tunes by their numbers, each with a label of its own */
const LABELS: Record<number, [colour: string, picture: string]> = {
  8101: ['#ffb14a', icon('sun', -20, -40, 40) + stroke('M-24 22q6-6 12 0t12 0t12 0t12 0', '#fff', 4)],
  8102: ['#3a4b8f', icon('crescent-moon', -32, -38, 40) + stroke('M-24 24q6-6 12 0t12 0t12 0t12 0', '#86b5f7', 4)],
  8103: ['#8f2f45', icon('beer-mug', -20, -38, 40) + stroke('M-20 24h40', '#ffc62e', 4)],
};
const DISC = 122;
const records = Object.entries(LABELS).map(([id, [colour, picture]]) =>
  phone(`record/${id}`, 2 * DISC, 2 * DISC, group(DISC, DISC, record(DISC, colour, picture))),
);

/**
 * The platter around 146 146 has a radius of 131, so a record of DISC 122 centred there leaves a
 * rim of 9.
 */
const turntable = phone(
  'turntable',
  384,
  310,
  rect(3, 12, 380, 292, 26, '#5b3320', 'opacity=".18"') +
    rect(0, 8, 380, 292, 24, '#8a5230') +
    rect(0, 0, 380, 292, 24, '#d79a5f') +
    rect(5, 4, 370, 20, 14, '#fff', 'opacity=".22"') +
    [88, 163, 234].map((y) => stroke(`M16 ${y}q76-7 160 0t190 0`, '#c98a50', 3, 'opacity=".7"')).join('') +
    circle(148, 152, 131, '#5b3320', 'opacity=".28"') +
    circle(146, 146, 131, '#e9dcc8') +
    circle(336, 51, 24, '#5b3320', 'opacity=".25"') +
    circle(336, 46, 24, '#b9bdcc') +
    circle(336, 251, 16, '#fff1d4') +
    circle(336, 251, 6, accents.green.fill),
);
/** hangs from its bearing, the point 20 20 */
const arm = phone(
  'arm',
  150,
  200,
  stroke('M124 20L126 114L30 178', '#8b8fa3', 9) +
    stroke('M124 20L126 114L30 178', '#d8dbe6', 4) +
    circle(124, 20, 15, '#e8ebf2') +
    group(26, 180, rect(-12, -14, 24, 28, 6, '#f4524a') + rect(-9, -12, 8, 22, 4, '#ff8d84'), 1, 42),
);

// ---- the two cards of the settings

const CARD = { width: 428, height: 286 };
/**
 * The lip lies outside the clip path and shows 7 below the card. The gleam comes after inner and
 * therefore lies over whatever the card shows.
 */
const card = (name: string, colour: string, lip: string, inner: string) =>
  phone(
    name,
    CARD.width,
    CARD.height + 12,
    rect(0, 7, CARD.width, CARD.height, 26, lip) +
      `<clipPath id="card">${rect(0, 0, CARD.width, CARD.height, 26, '#fff')}</clipPath><g clip-path="url(#card)">` +
      rect(0, 0, CARD.width, CARD.height, 0, colour) +
      inner +
      '</g>' +
      rect(7, 5, CARD.width - 14, 16, 9, '#fff', 'opacity=".3"'),
  );
const chevron = (colour: string) =>
  circle(52, 240, 22, shade(colour, 0.82)) + circle(52, 236, 22, colour) + stroke('M47 228l9 8l-9 8', '#fff', 5.5);
/**
 * Turns around the middle of its lower edge. A card holds two of these, so the index goes into the
 * clip path's id, and replaceAll renames sky both where the gradient is defined and where it is
 * used.
 */
const smallPhone = (index: number, x: number, y: number, width: number, height: number, turn: number, edge: string) =>
  `<g transform="translate(${x} ${y}) rotate(${turn} ${width / 2} ${height})">` +
  rect(4, 8, width, height, 20, '#5b3320', 'opacity=".2"') +
  rect(0, 0, width, height, 20, edge) +
  `<clipPath id="small${index}">${rect(8, 8, width - 16, height - 16, 13, '#fff')}</clipPath>` +
  `<g clip-path="url(#small${index})"><g transform="translate(8 8)">${landscape(index, width - 16, height - 16).replaceAll('sky', `sky${index}`)}</g></g>` +
  group(width / 2 - 22, 26, chatApps[index], 0.47) +
  '</g>';

/**
 * On the theme card the phone with index 0 is drawn second because it overlaps the other one and
 * has to lie in front.
 */
const cards = [
  card(
    'cardTheme',
    '#ffecc9',
    '#e0b273',
    circle(330, 150, 190, '#ffe0ae') +
      circle(330, 150, 130, '#ffd08a') +
      smallPhone(1, 284, 66, 104, 196, 9, '#574a5e') +
      smallPhone(0, 186, 44, 118, 224, -6, accents.orange.fill) +
      chevron(accents.orange.fill),
  ),
  card(
    'cardMusic',
    '#dde6fc',
    '#93a8de',
    circle(290, 148, 190, '#c9d6f8') +
      circle(290, 148, 146, '#b3c4f2') +
      group(286, 148, record(112, LABELS[8102][0], LABELS[8102][1])) +
      stroke('M390 46L392 140L350 200', '#7d8096', 10) +
      stroke('M390 46L392 140L350 200', '#d8dbe6', 4.5) +
      circle(390, 46, 19, '#b9bdcc') +
      circle(390, 46, 11, '#eef0f6') +
      group(348, 204, rect(-11, -14, 22, 27, 6, '#f4524a') + rect(-8, -12, 7, 21, 3, '#ff8d84'), 1, 34) +
      note(150, 160, 1.4, '#4a63b8', -12) +
      note(120, 206, 1, '#7d93d8', 14) +
      chevron('#4a63b8'),
  ),
];

/** stands above each new conversation */
const separator = phone('separator', 344, 30, stroke('M4 15H124M220 15H340', '#dccdb2', 3) + icon('sun', 157, 0, 30));

const page = phone('page', 108, 108, rect(0, 0, 108, 108, 40, '#f3e9da'), [42, 42, 42, 42]);
/** ring around the theme in use */
const chosen = phone(
  'chosen',
  60,
  44,
  rect(2, 2, 56, 40, 20, 'none', `stroke="${accents.orange.fill}" stroke-width="4"`),
  [24, 0, 24, 0],
);

/**
 * Importers get only what stands in this list. Groups are arrays and need spreading.
 */
export default [
  page,
  chosen,
  home,
  ...friends,
  letter,
  ...banks,
  ...apps,
  ...themes,
  ...records,
  turntable,
  arm,
  ...cards,
  separator,
];
