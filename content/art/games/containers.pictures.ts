/*
 * Builds the drawings of a container auction as strings of SVG while the module loads, and exports
 * them as one list. Constants such as the hall, the boxes and the tools are put together from
 * shapes in painting order, where a later shape covers an earlier one. COLOURS drives three
 * parallel sets, while the shadows and the large goods come from the game's tables, so new table
 * rows yield new pictures without a change here. The helper auction turns a name, a size and a
 * drawing into a picture; entries that belong in another atlas spread its result and override that
 * field.
 */
import { SCREEN } from '../../screen';
import boxes from '../../tables/container_blind_box_db';
import shadows from '../../tables/container_item_shadow_db';
import items from '../../tables/item_template_db';
import { circle, ellipse, group, path, range, rect, shade, stroke } from '../draw';
import { drawItem, SIZE } from '../items/drawItem';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { SCENE } from '../screen';
import { fade, glow, WIDTH } from './stall';

/** The auction hall and what is sold there. */
const auction = picturesIn('2d/ui/container', 'container', 1.5);
const MIDDLE = WIDTH / 2;
/**
 * The position in this list becomes the number in close1, open1 and door1, so reordering it
 * recolours all three sets together, and a fourth colour would add a fourth picture to each.
 */
const COLOURS = ['#ff9430', '#2f8fd0', '#8a62c9'];

// ---- the hall

/** tall phones see so much more above and below */
const MORE = (SCREEN.height - SCENE.height) / 2;
/**
 * Top of the floor in scene coordinates. The wall strips run on to 534, 18 below it, and the floor
 * painted after them hides their ends.
 */
const FLOOR = 516;
/**
 * Painted from -MORE downwards, so it holds negative coordinates until the picture list shifts it.
 * Joints in odd rows of planks move by 84, about half of the 170 between joints, which keeps them
 * from lining up. The carpet's path is symmetrical about x 288, hence MIDDLE - 288 centres it, and
 * its top lands at 462 + 64 = 526, just where the dark strip along the wall ends.
 */
const hall =
  range(17)
    .map(
      (i) =>
        rect(i * 46 - 7, -MORE, 46, MORE + 534, 0, i % 2 ? '#7248b8' : '#6841ab') +
        rect(i * 46 + 29, -MORE, 10, MORE + 534, 0, '#5a3596', 'opacity=".45"'),
    )
    .join('') +
  rect(0, FLOOR, WIDTH, SCENE.height + MORE - FLOOR, 0, '#c98f57') +
  range(12)
    .map(
      (row) =>
        rect(0, FLOOR + row * 66, WIDTH, 4, 0, '#b57c47') +
        range(6)
          .map((i) => rect(i * 170 + (row % 2) * 84 - 74, FLOOR + row * 66, 4, 66, 0, '#b57c47'))
          .join(''),
    )
    .join('') +
  rect(0, FLOOR, WIDTH, 10, 0, '#8f5c33', 'opacity=".6"') +
  group(
    MIDDLE - 288,
    64,
    path('M196 462H380L508 1222H68z', '#ffd54a') +
      path('M206 462H370L494 1222H83z', '#d8385a') +
      path('M344 462H370L494 1222H441z', '#bd2c4c'),
  ) +
  glow('spot', { 0: ['#fff3c0', 0.5], 1: ['#fff3c0', 0] }) +
  ellipse(MIDDLE + 12, 394, 380, 330, 'url(#spot)');

// ---- containers from outside, and lit inside

const BOX = { width: 436, height: 232 };

/**
 * Fits as many ribs as the width allows, 19 apart. For 436 that is floor(410 / 19) = 21, the last
 * running from 394 to 402, clear of the corner post that starts at 424. The first starts at 14,
 * just past the 12 wide left post.
 */
function ribs(x: number, width: number, height: number, colour: string): string {
  return range(Math.floor((width - 26) / 19))
    .map((i) => rect(x + 14 + i * 19, 14, 8, height - 28, 2, shade(colour, 0.87)))
    .join('');
}

/**
 * The picture is 20 wider and 18 higher than the box to make room for the shadow, which ends at
 * 232 - 10 + 26 = 248 of 250. Ribs go down before rails and posts, so the frame stays unbroken on
 * top of them.
 */
const closed = COLOURS.map((colour, i) => {
  const { width, height } = BOX;
  // One locking rod with its handle. The handle reaches 15 to the left of x and 19 to the right,
  // so a rod needs that much room on both sides.
  const bar = (x: number) =>
    rect(x, 16, 9, height - 32, 4, shade(colour, 0.62)) +
    rect(x - 1, 16, 5, height - 32, 2, '#d3dbe4') +
    rect(x - 15, 118, 34, 13, 4, '#d3dbe4');
  return auction(
    `close${i + 1}`,
    width + 20,
    height + 18,
    rect(0, height - 10, width + 20, 26, 13, '#2a1040', 'opacity=".35"') +
      rect(0, 0, width, height, 8, colour) +
      ribs(0, width, height, colour) +
      rect(0, 0, width, 13, 5, shade(colour, 1.25)) +
      rect(0, height - 13, width, 13, 5, shade(colour, 0.72)) +
      rect(0, 0, 12, height, 5, shade(colour, 1.12)) +
      rect(width - 12, 0, 12, height, 5, shade(colour, 0.76)) +
      bar(106) +
      bar(318) +
      rect(width / 2 - 2, 13, 4, height - 26, 0, shade(colour, 0.62)),
  );
});

/**
 * Has the size of BOX, so it matches the outside of a closed container without scaling. The wall
 * strips end at 190 and the floor starts at 188, which lets the floor cover their lower ends.
 */
const inside =
  glow('lit', { 0: ['#fff6cc'], 0.6: ['#ffdc8f'], 1: ['#e0994f'] }) +
  rect(0, 0, BOX.width, BOX.height, 0, 'url(#lit)') +
  range(14)
    .map((i) => rect(10 + i * 32, 0, 9, 190, 0, '#d08a45', 'opacity=".25"'))
    .join('') +
  rect(0, 188, BOX.width, 60, 0, '#b9703a') +
  rect(0, 188, BOX.width, 6, 0, '#8f5226');

// ---- the open container, 408 × 460, and one of its doors

const OPEN = { width: 408, height: 466 };
/**
 * Joins the corners in the order given and closes the shape, so they must go round the outline; a
 * crossed order would give a bow tie. The points 0 0, 4 0 and 4 4 become M0 0L4 0L4 4z.
 */
const quad = (points: [x: number, y: number][], fill: string, more = '') =>
  path(`M${points.map(([x, y]) => `${x} ${y}`).join('L')}z`, fill, more);

/**
 * Five faces make the depth: ceiling, two side walls and floor are quads between the front opening
 * and the back wall, and the back wall is a plain rectangle. Neighbouring quads share their
 * corners, so changing the insets moves all of them together without gaps.
 */
const open = COLOURS.map((colour, i) => {
  const [left, right, top, bottom] = [10, 398, 14, 456];
  // The back wall is the opening drawn in by 46 at the sides, 42 above and 122 below, giving 56 to
  // 352 across and 56 to 334 down. The larger inset below shows more floor, as if seen from above.
  const [l, r, t, b] = [left + 46, right - 46, top + 42, bottom - 122];
  return auction(
    `open${i + 1}`,
    OPEN.width,
    OPEN.height,
    rect(0, 0, OPEN.width, OPEN.height, 12, shade(colour, 0.7)) +
      rect(0, 0, OPEN.width - 6, OPEN.height - 6, 12, colour) +
      rect(4, 3, OPEN.width - 14, 10, 5, shade(colour, 1.3)) +
      quad(
        [
          [left, top],
          [right, top],
          [r, t],
          [l, t],
        ],
        '#c98a3f',
      ) +
      quad(
        [
          [left, top],
          [l, t],
          [l, b],
          [left, bottom],
        ],
        '#f0b35c',
      ) +
      quad(
        [
          [right, top],
          [r, t],
          [r, b],
          [right, bottom],
        ],
        '#cf8a3c',
      ) +
      quad(
        [
          [left, bottom],
          [right, bottom],
          [r, b],
          [l, b],
        ],
        '#b9703a',
      ) +
      glow('back', { 0: ['#fffbe0'], 0.5: ['#ffe9a0'], 1: ['#f7bd5c'] }) +
      rect(l, t, r - l, b - t, 0, 'url(#back)') +
      range(9)
        .map((k) => rect(l + 12 + k * 32, t, 10, b - t, 0, '#e0994f', 'opacity=".22"'))
        .join('') +
      range(5)
        .map((k) => {
          // Floor seams sit at sixths of the width both in front and at the back, so they converge
          // with the side walls. The middle one, with share 0.5, runs from x 204 to x 204 and
          // stands upright; the first runs from about 75 to about 105.
          const share = (k + 1) / 6;
          return stroke(`M${left + (right - left) * share} ${bottom}L${l + (r - l) * share} ${b}`, '#94542a', 4);
        })
        .join('') +
      rect(left, bottom - 8, right - left, 8, 0, '#d3dbe4'),
  );
});

/**
 * The left edge is the taller one, 4 to 556 against 40 to 500 on the right, so the leaf seems to
 * swing towards the viewer on that side. The ribs follow: with k they start 5 lower and get 18
 * shorter.
 */
const doors = COLOURS.map((colour, i) =>
  auction(
    `door${i + 1}`,
    92,
    560,
    path(
      'M86 40L4 4v552L86 500z',
      shade(colour, 0.72),
      `stroke="${shade(colour, 0.72)}" stroke-width="8" stroke-linejoin="round"`,
    ) +
      path('M80 44L12 14v530L80 494z', colour) +
      range(5)
        .map((k) => path(`M${20 + k * 12} ${22 + k * 5}l5 2v${506 - k * 18}l-5 4z`, shade(colour, 0.84)))
        .join('') +
      path('M30 20l6 3v506l-6 4zM60 33l6 3v464l-6 4z', '#d3dbe4') +
      path('M22 290h24v18H22zM52 288h20v16H52z', '#e9eef4'),
  ),
);

/**
 * The front is 62 high and its darker copy lies 4 lower, which together fill the 66 of the
 * picture.
 */
const crate =
  rect(0, 4, 168, 62, 8, '#8f5226') +
  rect(0, 0, 168, 62, 8, '#c98a4f') +
  rect(150, 0, 18, 62, 8, '#a9683a') +
  rect(0, 0, 168, 13, 6, '#e0aa6c') +
  ellipse(84, 5, 62, 8, '#5b3320', 'opacity=".35"');

// ---- goods: seen by a weak torch, and close at hand

const DARK = '#2a1830';

/**
 * What a weak torch shows of things that may be one or the other, by the number in their shadow's name: no part of any
 * of them reaches far out of it. Those that look alike share the drawing of the first.
 */
const VAGUE: Record<number, string> = {
  // gold or chocolate, still wrapped
  3001: group(32, 32, rect(-27, -17, 54, 34, 5, DARK, 'transform="rotate(-24)"')),
  // a cut stone, or something sweet
  3003: path('M4 32L18 13H46L60 32L45 53H19z', DARK),
  // a box with something on it
  3007: rect(5, 25, 54, 34, 4, DARK) + path('M15 27Q15 7 32 7Q49 7 49 27z', DARK),
  // a vessel, and what it stands on
  3011: path('M4 14H60Q60 40 46 49L49 60H15L18 49Q4 40 4 14z', DARK),
  // something flat made of paper
  3013: group(32, 32, rect(-20, -25, 40, 50, 3, DARK, 'transform="rotate(28)"')),
  // a root, with or without its green
  3015: path('M6 57Q2 48 14 32Q22 20 34 19Q34 6 42 8Q46 4 50 10Q60 8 58 18Q62 24 52 28Q46 44 32 51Q14 62 6 57z', DARK),
  // round, and its strap lies behind it
  3017: circle(32, 32, 28, DARK),
  // a bag whose handle hangs down
  3019: path('M14 21Q32 13 50 21L59 52Q59 59 52 59H12Q5 59 5 52z', DARK),
  // a belly and a neck
  3053: path('M22 3H42V12L39 17Q56 26 55 42Q54 54 44 61H20Q10 54 9 42Q8 26 25 17L22 12z', DARK),
};

/** several things may share one, which is named by whose it is */
const outlines = [...new Set(Object.values(shadows).map(({ shadow }) => shadow))].map((shadow) => {
  // Strips the folder part to leave the number. The pattern names 2d explicitly because that 2 is
  // itself a digit and would otherwise stay: a path like 2d/x/3001 gives 3001. Further text after
  // the number would make this NaN, and the lookup below would then throw.
  const id = Number(shadow.replace(/\D*2d\D*/, ''));
  // Looked up even for ids that VAGUE covers, so an id must be in the item table in either case.
  const name = items[id].icon.replace('2d/item/', '');
  // Turns the item's own drawing into a flat silhouette: hex colours become DARK, and opacity is
  // dropped because translucent parts would show as lighter patches and give details away. It is a
  // function so that the drawing is made just for ids without an entry in VAGUE.
  const own = () =>
    drawItem(name)
      .replace(/#[0-9a-f]{3,6}\b/gi, DARK)
      .replace(/opacity="[^"]*"/g, '');
  // Built by hand instead of through auction, since the table already holds the whole path.
  return { path: shadow, width: SIZE, height: SIZE, svg: VAGUE[id] ?? own(), atlas: 'container' };
});

/**
 * The pairs start with the item id, and the rest is ignored here. An item can be rare in several
 * boxes; without the Set it would yield two pictures of the same name.
 */
const rareIds = [...new Set(Object.values(boxes).flatMap((box) => box.rareItemWeight.map(([id]) => id)))];
/**
 * Scales the item from SIZE to 176. The atlas has to come after the spread, or auction's own would
 * win.
 */
const treasures = rareIds.map((id) => ({
  ...auction(`big${id}`, 176, 176, group(0, 0, drawItem(items[id].icon.replace('2d/item/', '')), 176 / SIZE)),
  atlas: 'treasures',
}));

// ---- what people hold and read

const paddle =
  rect(31, 56, 8, 40, 4, '#a9653f') +
  rect(35, 56, 4, 40, 2, '#8c5030') +
  circle(36, 35, 31, '#a33') +
  circle(35, 32, 31, '#f4524a') +
  circle(35, 32, 24.5, '#fff7e6');

/**
 * Takes the two colours so that the ordinary and the strong torch share one shape and can replace
 * each other in place.
 */
const torch = (body: string, head: string) =>
  rect(16, 40, 34, 106, 12, body) +
  rect(38, 40, 12, 106, 8, shade(body, 0.82)) +
  path('M16 44L1 8h64L50 44z', head) +
  path('M39 44L47 8h18L50 44z', shade(head, 0.84)) +
  ellipse(33, 8, 32, 8, '#fffbe0') +
  rect(25, 60, 14, 22, 7, '#ffe0d0');

/**
 * The bulbs have radius 4 and sit at 4 and 124, so they just fill the 8 wide golden rim above and
 * below the dark panel. They run from x 20 to 280, evenly spaced about the middle of 300.
 */
const board =
  rect(0, 7, 300, 128, 26, '#8f5a06') +
  rect(0, 0, 300, 128, 26, '#ffc62e') +
  rect(8, 8, 284, 112, 20, '#4a2a1c') +
  range(9)
    .flatMap((i) => [4, 124].map((y) => circle(20 + i * 32.5, y, 4, i % 2 ? '#fffbe0' : '#f4524a')))
    .join('');

/**
 * Sets the text twice: first a copy 8 lower with a wider outline, all in one colour, then the real
 * one over it, which makes the letters look thick. The tilt turns about 190 62, near the middle of
 * the 380 × 130 picture.
 */
const word = (text: string, fill: string, edge: string, under: string) => {
  const line = (y: number, colour: string, outline: string, outlineWidth: number) =>
    lettering(text, 190, y, { size: 88, fill: colour, align: 'center', outline, outlineWidth });
  return `<g transform="rotate(-4 190 62)">${line(68, under, under, 26)}${line(60, fill, edge, 19)}</g>`;
};

const seal =
  rect(4, 8, 172, 84, 16, '#8f1f20', 'opacity=".35"') +
  rect(0, 0, 172, 84, 16, '#fff7e6') +
  rect(5, 5, 162, 74, 12, 'none', 'stroke="#e2452f" stroke-width="6"') +
  lettering('成交', 86, 41, { size: 56, fill: '#e2452f', align: 'center', spacing: 6 });

/**
 * Rosettes made of turned squares. A square repeats after 90 degrees, so 12 steps of 7.5 and 6
 * steps of 15 both share out exactly one quarter turn. With rounded corners a square reaches about
 * 34.3 from its centre, so the lower rosette, centred at 36 40, ends near 74 of the 76 available.
 */
const rareMark =
  range(12)
    .map(
      (i) => `<rect x="10" y="14" width="52" height="52" rx="6" fill="#6b41b8" transform="rotate(${i * 7.5} 36 40)"/>`,
    )
    .join('') +
  range(6)
    .map(
      (i) => `<rect x="10" y="10" width="52" height="52" rx="6" fill="#9a6ae6" transform="rotate(${i * 15} 36 36)"/>`,
    )
    .join('') +
  lettering('稀有', 36, 35, { size: 25, fill: '#fff6c8', align: 'center' });

/**
 * Narrows from 256 at the top to 60 at the bottom, from x 98 to 158, centred on 128.
 */
const beam = fade('beam', { 0: ['#fff2a8', 0.9], 1: ['#fff6c8', 0.3] }) + path('M0 0h256L158 320H98z', 'url(#beam)');

/**
 * The hall is moved down by MORE because its drawing starts at -MORE, and its scale is set to 1 in
 * place of auction's. Sizes given here must contain the drawing's shadow as well, as with the
 * crate's 66 or the board's 136.
 */
const pictures: Picture[] = [
  { ...auction('hall', WIDTH, 1400, group(0, MORE, hall)), atlas: 'containerHall', scale: 1 },
  ...closed,
  ...open,
  ...doors,
  ...outlines,
  ...treasures,
  auction('inside', BOX.width, BOX.height, inside),
  auction('crate', 168, 66, crate),
  auction('paddle', 70, 98, paddle),
  auction('torch', 66, 148, torch('#f4524a', '#ffc62e')),
  auction('torchStrong', 66, 148, torch('#2fabf0', '#e9eef4')),
  auction('board', 300, 136, board),
  auction('countdown', 74, 74, circle(37, 37, 32, 'none', 'stroke="#fff" stroke-width="9"')),
  auction('hole', 262, 262, circle(131, 131, 127, 'none', 'stroke="#fffbe0" stroke-width="6"')),
  auction('beam', 256, 320, beam),
  auction('deal', 178, 96, seal),
  auction('rare', 72, 76, rareMark),
  auction('win', 380, 130, word('赚到啦!', '#ffe27a', '#e2582c', '#7a1f12')),
  auction('loss', 380, 130, word('亏了…', '#d3c7b6', '#6b5b52', '#4a3d36')),
  // somebody else has it: a pity, or just as well
  auction('missed', 380, 130, word('他赚了…', '#d3c7b6', '#6b5b52', '#4a3d36')),
  auction('escaped', 380, 130, word('他亏了!', '#c9f3ff', '#2f7fd0', '#173f73')),
];
export default pictures;
