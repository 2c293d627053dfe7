/*
 * Draws the flat layer of the city as one string of SVG markup, in the coordinates of the plan.
 * The layers are joined from the bottom up, so that a later one covers what it overlaps: asphalt,
 * blocks, lawns and stone floors, then the river with its piers and the railing. Long strips and
 * repeated rows stretch with `MAP.top` and `MAP.bottom`, while the park, the squares and the
 * manhole covers sit mostly at fixed coordinates and have to be moved by hand when the plan
 * changes. Lawns and waves are scattered by numbers drawn one after another from `chance`.
 */
import { BLOCKS, FAR_CORNER, GANGWAY, MAP, PIER, PIERS, PROMENADE, QUAY, ROADS, WATER } from '../../city/plan';
import { chance, circle, ellipse, group, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { WAVE, wave } from './wave';

/** The ground of the city: all that lies flat. Whatever one can walk behind stands on it as a thing of its own. */

function paving(id: string, joint: string, first: string, second: string): string {
  // The lower row is shifted by half a slab. Its two rects stick out of the 80 wide tile on either
  // side and are cut there, so the halves meet across neighbouring tiles as one slab; both
  // therefore need the same colour.
  const slabs =
    rect(1.2, 1.2, 77.6, 37.6, 3, first) +
    rect(-38.8, 41.2, 77.6, 37.6, 3, second) +
    rect(41.2, 41.2, 77.6, 37.6, 3, second);
  // With `userSpaceOnUse` the tiles are counted from the origin of the drawing, not from the shape
  // they fill, so the joints of separate blocks lie on one common grid.
  return `<pattern id="${id}" width="80" height="80" patternUnits="userSpaceOnUse">${rect(0, 0, 80, 80, 0, joint)}${slabs}</pattern>`;
}

const PATTERNS = `<defs>${
  paving('pavement', '#f0e2c8', '#f8eedb', '#f7ecd7') + paving('square', '#ecca9c', '#f5dbb5', '#f3d7ae')
}<pattern id="cobbles" width="36" height="24" patternUnits="userSpaceOnUse">${
  rect(0, 0, 36, 24, 0, '#d8b78c') +
  rect(1, 1, 16, 10, 4, '#e6c99d') +
  rect(19, 1, 16, 10, 4, '#e1c294') +
  rect(-8, 13, 16, 10, 4, '#e3c698') +
  rect(10, 13, 16, 10, 4, '#e8cca2') +
  rect(28, 13, 16, 10, 4, '#e3c698')
}</pattern></defs>`;

/** every `step` from the upper edge of the map to the lower one, `through` being one of them */
function allDown(step: number, through = 0): number[] {
  // Steps back from `through` to the first value at or above the upper edge. Were `MAP.top` -100,
  // a step of 40 through 0 would begin at -120. Rows thus keep their places when the map grows
  // upwards.
  const first = through - step * Math.ceil((through - MAP.top) / step);
  // The last value is still less than `MAP.bottom`, but what is drawn from it may reach past that
  // edge.
  return range(Math.ceil((MAP.bottom - first) / step)).map((i) => first + i * step);
}

/** a strip from the upper edge of the map to the lower one */
const strip = (x: number, width: number, colour: string) => rect(x, MAP.top, width, MAP.height, 0, colour);

/**
 * `at` is where a dash of 46 begins, hence the wider margin before the road: a dash at `from -
 * 110` ends at `from - 64`, just short of the zebra stripes that begin at `from - 62`.
 */
const isCrossing = (at: number, roads: readonly (readonly [number, number])[]) =>
  roads.some(([from, to]) => at > from - 110 && at < to + 60);

function roads(): string {
  const { down, across } = ROADS;
  // Asphalt goes over the whole map; what looks like a road is what the later layers leave bare.
  const marks: string[] = [strip(0, MAP.width, '#79809a')];
  const dash = 'opacity=".9"';
  for (const [top, bottom] of across) {
    const middle = (top + bottom) / 2;
    // The last dash begins before `PROMENADE - 60` and so ends at least 14 short of the promenade.
    for (let x = 10; x < PROMENADE - 60; x += 84)
      if (!isCrossing(x, down)) marks.push(rect(x, middle - 4, 46, 8, 4, '#fff2cf', dash));
  }
  for (const [left, right] of down) {
    const middle = (left + right) / 2;
    for (const y of allDown(84, 10))
      if (!isCrossing(y, across)) marks.push(rect(middle - 4, y, 8, 46, 4, '#fff2cf', dash));
  }
  for (const [left, right] of down)
    for (const [top, bottom] of across) {
      marks.push(rect(left, top, right - left, bottom - top, 0, '#79809a'));
      for (const i of range(6)) {
        // Offsets run from 14 to 139 and the last stripe ends at 153. They do not adapt to the
        // width of the road, which has to be larger than that.
        const step = 14 + i * 25;
        marks.push(
          rect(left - 62, top + step, 46, 14, 3, '#f6f3ec'),
          rect(right + 16, top + step, 46, 14, 3, '#f6f3ec'),
          rect(left + step, top - 62, 14, 46, 3, '#f6f3ec'),
          rect(left + step, bottom + 16, 14, 46, 3, '#f6f3ec'),
        );
      }
      // stop lines, on the side from which the cars come
      marks.push(
        rect(right + 72, top + 10, 7, 68, 2, '#f6f3ec'),
        rect(left - 79, bottom - 78, 7, 68, 2, '#f6f3ec'),
        rect(left + 10, top - 79, 68, 7, 2, '#f6f3ec'),
        rect(right - 78, bottom + 72, 68, 7, 2, '#f6f3ec'),
      );
    }
  return marks.join('') + roadNames() + covers();
}

function roadNames(): string {
  const style = { size: 34, fill: '#e9e4d4', align: 'center' as const, spacing: 22 };
  const faint = (inner: string) => `<g opacity=".5">${inner}</g>`;
  // Names are matched to `ROADS.across` by index, so both lists must keep the same order. A name
  // without a road would throw here; a road without a name just stays blank.
  const across = ['春晖路', '灯笼街', '码头路'].flatMap((name, i) =>
    [1320, 2090, 390].map((x) => lettering(name, x, ROADS.across[i][0] + 128, style)),
  );
  // Written downwards, letter by letter, 52 apart. `n - 1` centres the word on y only because the
  // names have three letters: for 1095 they stand at 1043, 1095 and 1147.
  const down = ['银杏道', '长桥道'].flatMap((name, i) =>
    [1095, 1935, 2790].map((y) =>
      [...name]
        .map((letter, n) => lettering(letter, ROADS.down[i][0] + 42, y + (n - 1) * 52, { ...style, spacing: 0 }))
        .join(''),
    ),
  );
  return faint([...across, ...down].join(''));
}

function covers(): string {
  const cover = (x: number, y: number) =>
    group(
      x,
      y,
      ellipse(0, 2, 21, 15, '#5f657c') +
        ellipse(0, 0, 21, 15, '#8c93aa') +
        ellipse(0, 0, 16, 11, '#79809a') +
        stroke('M-9 -4H9M-11 1H11M-8 6H8', '#8c93aa', 2.4),
    );
  // Fixed places that do not follow `ROADS`; a road that moves leaves its covers behind.
  return [
    [560, 640],
    [1180, 640],
    [2200, 640],
    [220, 1478],
    [1480, 1478],
    [2160, 1480],
    [640, 2385],
    [1500, 2320],
    [905, 980],
    [840, 1800],
    [1735, 1180],
    [1800, 2080],
    [900, 2600],
    [1728, 2900],
  ]
    .map(([x, y]) => cover(x, y))
    .join('');
}

function blocks(): string {
  // From the bottom up: shadow, kerb, its lighter top and the paving. The corner radius shrinks
  // along with the inset, which keeps the rim even around the corners.
  return BLOCKS.map(
    ({ x, y, width, height }) =>
      rect(x, y + 7, width, height, 42, '#5f657c', 'opacity=".6"') +
      rect(x, y, width, height, 42, '#cdb995') +
      rect(x + 2, y + 1, width - 4, height - 6, 41, '#e0cfae') +
      rect(x + 5, y + 5, width - 10, height - 10, 38, 'url(#pavement)'),
  ).join('');
}

/** lawns behind and between the houses */
const LAWNS: [x: number, y: number, width: number, height: number][] = [
  [-40, MAP.top - 40, 750, 510 - MAP.top],
  [1040, MAP.top - 40, 560, 505 - MAP.top],
  [1930, MAP.top - 40, 400, 505 - MAP.top],
  [-40, 840, 750, 330],
  [1040, 840, 560, 330],
  [1930, 840, 400, 330],
  [-40, 1680, 750, 330],
  [1930, 1680, 400, 330],
  [-40, 2520, 750, 330],
  [1040, 2520, 560, 330],
  [1930, 2520, 400, 486],
  [-40, 3212, 750, MAP.bottom - 3172],
  [1040, 3212, 560, MAP.bottom - 3172],
  [1930, 3212, 400, MAP.bottom - 3172],
];

function lawns(): string {
  // One generator serves all lawns in turn, so resizing or inserting a lawn also changes the tufts
  // and flowers of those after it.
  const next = chance(7);
  const flowers = ['#fff', '#ffe27a', '#ffb3c8'];
  // Lawns at the rim of the map reach 40 beyond it, more than the corner radius of 30, so that no
  // rounded corner shows there.
  return LAWNS.map(([x, y, width, height]) => {
    // Stripes fill every second column, leaving out the first and any that would end within 26 of
    // the right edge. A lawn 560 wide gets them at 96 and 288; the next would end at 576, past the
    // limit of 534.
    const parts = [
      rect(x, y, width, height, 30, '#7dbf5e'),
      rect(x, y, width, height - 6, 30, '#a2db7e'),
      // mown stripes
      ...range(Math.ceil(width / 96)).map((i) =>
        i % 2 && x + i * 96 + 96 < x + width - 26
          ? rect(x + i * 96, y + 4, 96, height - 14, 0, '#aadf87', 'opacity=".6"')
          : '',
      ),
    ];
    // One mark for about 5200 square units: a lawn of 750 by 330 gets 48.
    for (let i = 0; i < (width * height) / 5200; i++) {
      const tx = Math.round(x + 26 + next() * (width - 52));
      const ty = Math.round(y + 26 + next() * (height - 52));
      // Drawn even when the mark turns out to be grass. Each mark thus takes four numbers, and
      // changing the share of 0.72 does not move the others.
      const colour = flowers[Math.floor(next() * flowers.length)];
      parts.push(
        next() < 0.72
          ? stroke(`M${tx} ${ty}q2 -9 5 0q2 -12 5 0q3 -7 5 0`, '#83c764', 2.6)
          : circle(tx, ty, 3.4, colour) + circle(tx + 1, ty, 1.2, '#f0a51c'),
      );
    }
    return parts.join('');
  }).join('');
}

/** the warmer stone before the shops */
function forecourts(): string {
  const stones = (x: number, y: number, width: number, height: number) =>
    rect(x - 4, y - 4, width + 8, height + 8, 18, '#d9b487') + rect(x, y, width, height, 15, 'url(#square)');
  // The borders start at 1168 and 2848, 2 above the lower edge of the lawns there, so these must
  // be painted first. The middle column has no entry at 2012, because `stageSquare` lays its own
  // floor there.
  return [
    stones(1046, 1172, 548, 176),
    stones(-40, 1172, 744, 176),
    stones(1936, 1172, 390, 176),
    stones(-40, 2012, 744, 176),
    stones(1936, 2012, 390, 176),
    stones(1046, 2852, 548, 166),
    stones(-40, 2852, 744, 166),
    stones(1046, 420, 548, 88),
    stones(1936, 420, 390, 88),
  ].join('');
}

function stageSquare(): string {
  // Largest first, since each smaller ellipse is painted on top of the one before; radii and
  // colours are paired by index.
  const rings = [236, 190, 144, 96].map((r, i) =>
    ellipse(1320, 2040, r, r * 0.58, ['#e8b98a', '#f8e6c8', '#efc290', '#fbeed6'][i]),
  );
  const rays = range(16).map((i) => {
    const angle = (i * Math.PI) / 8;
    // The same flattening of 0.58 as the rings. With radii from 100 to 186 the rays stay outside
    // the inner disc of 96 and inside the ring of 190.
    const at = (r: number, a: number) => `${1320 + Math.cos(a) * r} ${2040 + Math.sin(a) * r * 0.58}`;
    return path(
      `M${at(100, angle - 0.06)}L${at(186, angle)}L${at(100, angle + 0.06)}z`,
      i % 2 ? '#f0603a' : '#f5a623',
      'opacity=".55"',
    );
  });
  return (
    rect(1036, 1676, 568, 518, 34, '#d0a676') +
    rect(1040, 1680, 560, 510, 30, '#e2bd90') +
    rect(1048, 1688, 544, 494, 24, 'url(#square)') +
    rings.join('') +
    rays.join('')
  );
}

function park(): string {
  const sand = '#f0dcb2';
  const edge = '#dcc594';
  const main =
    'M716 470Q560 480 470 430Q380 380 330 430Q250 500 150 470Q60 440 -10 470V420Q60 392 160 420Q240 440 300 380Q400 320 500 380Q580 420 716 400z';
  const north = `M452 392Q520 300 500 170Q490 80 520 -10V${MAP.top}H570V-10Q545 90 556 170Q576 320 500 420z`;
  const steps = range(7).map((i) => ellipse(420 + i * 3 - (i % 2) * 12, 214 + i * 24, 15, 9, '#e0d2b8'));
  // Both edges come before both sands; otherwise the edge of one path would run across the other
  // where they join.
  return (
    path(main, edge, 'transform="translate(0 5)"') +
    path(north, edge, 'transform="translate(4 0)"') +
    path(main, sand) +
    path(north, sand) +
    steps.join('') +
    // sand of the playground
    ellipse(618, 214, 90, 66, edge) +
    ellipse(618, 210, 88, 62, '#f6e4b8') +
    pond()
  );
}

function pond(): string {
  // Water is painted after the stones and covers them where it reaches them. The notch in each
  // lily pad is only a wedge in the colour of the water, so it has to change together with that
  // fill.
  return (
    path(
      'M60 150Q70 60 190 66Q300 40 372 100Q440 170 360 232Q270 300 160 264Q50 246 60 150z',
      '#d8c294',
      'stroke="#d8c294" stroke-width="8" stroke-linejoin="round"',
    ) +
    range(22)
      .map((i) => {
        // Spaced evenly by angle. As 22 is no multiple of 3, the light stones 21 and 0 end up side
        // by side.
        const angle = (i / 22) * 2 * Math.PI;
        return ellipse(214 + Math.cos(angle) * 168, 166 + Math.sin(angle) * 108, 15, 10, i % 3 ? '#cbb58c' : '#e6d6b4');
      })
      .join('') +
    path('M74 150Q84 74 192 80Q296 56 360 108Q418 168 350 222Q266 284 164 250Q66 234 74 150z', '#3fa7db') +
    path('M80 156Q90 82 194 88Q294 64 356 114Q410 168 346 218Q264 278 166 244Q72 228 80 156z', '#55c0ee') +
    path('M88 140Q100 88 192 92Q290 70 348 114Q374 140 372 166Q330 110 230 112Q120 108 88 140z', '#8bd9f8') +
    stroke('M140 190h34M230 158h44M220 222h30M300 190h26', '#d3f2ff', 4) +
    [
      [126, 214, 20],
      [150, 226, 14],
      [318, 150, 18],
      [338, 168, 13],
      [266, 236, 15],
    ]
      .map(
        ([x, y, r]) =>
          ellipse(x, y, r, r * 0.6, '#4fb45f') + path(`M${x} ${y}l${r} ${-r * 0.2}v${r * 0.4}z`, '#55c0ee'),
      )
      .join('') +
    icon('lotus', 286, 128, 40) +
    icon('duck', 140, 132, 46) +
    icon('duck', 196, 152, 30) +
    icon('lotus', 116, 196, 32)
  );
}

function promenade(): string {
  // Offset and colour go by the row's number from the top, not by y: moving `MAP.top` by one step
  // of 40 leaves the rows in place but swaps their offsets. In row 0 the first and the last plank
  // are dark.
  const planks = allDown(40).flatMap((y, i) =>
    [4, 46, 88, 130].map((x, n) =>
      rect(PROMENADE + x + (i % 2) * 20 - 10, y + 2, 38, 36, 4, (i * 3 + n * 5) % 7 < 2 ? '#f0dbb2' : '#f4e2c0'),
    ),
  );
  const fish = allDown(400, 130).map(
    (y) =>
      `<g opacity=".5">${icon('fish', PROMENADE + 62, y, 46, { '#00a6ed': '#e3b77f', '#0074ba': '#d8a566', '#46a4fb': '#ecc796', '#83cbff': '#f3d9b0', '#26c9fc': '#ecc796' })}</g>`,
  );
  return (
    strip(PROMENADE - 6, 6, '#d9c397') +
    strip(PROMENADE, QUAY - PROMENADE, '#ecd6ae') +
    planks.join('') +
    fish.join('') +
    strip(PROMENADE, 12, '#e3c998') +
    strip(QUAY - 12, 12, '#e3c998')
  );
}

function river(): string {
  const next = chance(3);
  // none is cut where the picture of the far bank begins
  const left = WATER + 56;
  // The range for a wave's starting x, with its width and rounding taken off so that even the
  // rightmost ends before the far bank's picture. It has to stay positive.
  const room = FAR_CORNER.x - WAVE.width - WAVE.round - left;
  const waves = range(250).map(() => wave(left + next() * room, MAP.top + next() * MAP.height, next()));
  const lilies = [
    [2612, 610],
    [2600, 1300],
    [2620, 2010],
    [2604, 2400],
    [2616, 3060],
  ].flatMap(([x, y]) => [
    ellipse(x, y, 18, 10, '#4fb45f'),
    ellipse(x + 26, y + 12, 14, 8, '#5fbf68'),
    ellipse(x + 6, y + 20, 12, 7, '#46a656'),
    icon('lotus', x + 8, y - 12, 26),
  ]);
  // The lighter blue of the outer water is also the base colour in `farBank`; change both
  // together, or the seam will show.
  return (
    strip(QUAY, 40, '#c2ab86') +
    strip(QUAY, 12, '#dcc7a2') +
    allDown(50)
      .map((y) => rect(QUAY + 12, y, 28, 3, 0, '#ae9773'))
      .join('') +
    strip(WATER, MAP.width - WATER, '#4fb9ec') +
    path(
      `M${WATER + 190} ${MAP.top}Q${WATER + 250} 800 ${WATER + 180} 1600T${WATER + 220} ${MAP.bottom}H${MAP.width}V${MAP.top}z`,
      '#59c0f0',
    ) +
    strip(WATER, 26, '#3c9fd3') +
    strip(WATER + 26, 16, '#46aee0') +
    waves.join('') +
    lilies.join('') +
    icon('swan', 2620, 1180, 50)
  );
}

function piers(): string {
  const { from, to, above, below } = PIER;
  const length = to - from;
  return PIERS.map(({ y }) => {
    const top = y - above;
    // The 6 taken off are the front edge, drawn that much lower than the deck, so the pier ends
    // exactly at `y + below`. The edge also hides the top 6 of the posts.
    const depth = above + below - 6;
    return (
      rect(from + 16, top + 26, length - 2, depth + 8, 6, '#2b6f96', 'opacity=".35"') +
      range(3)
        .map((k) => rect(from + 46 + k * 96, top + depth, 14, 34, 4, '#7a4b35'))
        .join('') +
      rect(from, top + 6, length, depth, 6, '#8c5a3a') +
      rect(from, top, length, depth, 6, '#c98f57') +
      range(Math.floor(length / 20))
        .map(
          (k) =>
            rect(from + 2 + k * 20, top, 3.5, depth, 0, '#a97343') +
            (k % 3 ? '' : circle(from + 14 + k * 20, top + 8, 1.8, '#8c5a3a')),
        )
        .join('') +
      rect(from, top, length, 5, 2, shade('#c98f57', 1.2))
    );
  }).join('');
}

/** railing along the quay, with gaps at the piers and where one goes aboard the ferry */
function railing(): string {
  const parts: string[] = [];
  for (const y of allDown(64, 6)) {
    // Each step holds a post and the rails down to the next, so both are left out together. For a
    // pier at 1000 that means y between 898 and 1050, two or three posts; the gangway takes one or
    // two.
    if (PIERS.some((pier) => Math.abs(pier.y - y - 26) < 76) || Math.abs(GANGWAY - y - 32) < 50) continue;
    parts.push(
      stroke(`M2514 ${y}V${y + 64}M2514 ${y + 18}V${y + 82}`, '#a8926f', 5),
      rect(2510, y - 8, 8, 40, 3, '#8c7a5e'),
      circle(2514, y - 10, 5.5, '#ffc62e'),
    );
  }
  return parts.join('');
}

/** the whole ground in the plan's own measure, from `MAP.top` to `MAP.bottom` */
export function groundSvg(): string {
  // The park follows the lawns because its sand crosses the first of them, and the piers follow
  // the river because their shadows fall on it.
  return (
    PATTERNS +
    roads() +
    blocks() +
    lawns() +
    forecourts() +
    stageSquare() +
    park() +
    promenade() +
    river() +
    piers() +
    railing()
  );
}
