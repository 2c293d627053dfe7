/*
 * Draws a scratch card and the loose pieces that lie on it: round portraits, the printed card, the
 * nine-part field in its plain and winning look, and the foil that hides it. The pieces are
 * separate pictures, so their sizes have to agree; the main field is measured in CELL, and the
 * portraits in DISC. Each function returns a string of SVG shapes, and the list at the end gives
 * the strings their names and sizes. Clip paths and gradients travel inside the string of the
 * picture that uses them.
 */
import { circle, ellipse, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { beams, fade } from './stall';

/** The card with eight neighbours, one of whom one hopes to find again and again. */
const card = picturesIn('2d/ui/lottery', 'card', 1.5);

const TEAL = '#22b8a6';
const SIDE = '#17978a';
const DEEP = '#0d6a62';

// ---- the neighbours

const DISC = 104;

/** the head may look over the disc's upper edge, the shoulders stay inside */
function portrait(from: string, colour: string, gold: boolean): string {
  const [c, r] = [DISC / 2, 46];
  const animal = from === 'donkey';
  // The donkey is drawn smaller than the people, about 85 units against 98, while both start at
  // the same height, just inside the top of the disc.
  const size = r * (animal ? 1.84 : 2.12);
  // The outline is a wide box above the disc's middle line and a half circle below it. With c 52
  // and r 46 the box runs from y -20 down to 52, so hair and hats can rise over the rim, while the
  // lower arc from x 98 to x 6 cuts the shoulders to the disc.
  const clip = `M${c - 60} -20h120v${c + 20}a60 ${r} 0 0 1-14 0a${r} ${r} 0 0 1-${2 * r} 0h-14z`;
  return (
    circle(c, c, r + 5, gold ? '#e0930c' : '#ffffff') +
    circle(c, c, r, gold ? '#ffe27a' : colour) +
    (gold ? beams(c, c, 10, r, 14, '#fff3b8') : '') +
    `<clipPath id="disc"><path d="${clip}"/></clipPath><g clip-path="url(#disc)">${icon(from, c - size / 2, c - r * 0.99, size)}</g>`
  );
}

const NEIGHBOURS: [name: string, icon: string, colour: string][] = [
  ['student', 'student-light', '#d5f0c8'],
  ['boss', 'man-office-worker-light', '#d9d3f5'],
  ['contractor', 'construction-worker-light', '#ffe7a6'],
  ['lady', 'princess-light', '#ffd3e2'],
  ['whiteCollar', 'woman-office-worker-light', '#ffe1c8'],
  ['servant', 'man-in-tuxedo-light', '#e4e8ee'],
  ['doctor', 'health-worker-light', '#c8ecff'],
  ['laborer', 'factory-worker-light', '#e6e0c8'],
];
/**
 * Each neighbour yields two pictures, the second with Gold added to the name. The gold one ignores
 * the neighbour's own colour and puts rays behind the head. The donkey is added separately in the
 * final list, in the plain form only.
 */
const portraits = NEIGHBOURS.flatMap(([name, from, colour]) => [
  card(name, DISC, DISC, portrait(from, colour, false)),
  card(`${name}Gold`, DISC, DISC, portrait(from, colour, true)),
]);

// ---- the card

const CARD = { width: 530, height: 872 };
/**
 * Three cells make 486, which is the foil's side and also the width of the dark bar near the
 * card's foot. Changing it means moving the fixed numbers in face and the cell drawings as well.
 */
const CELL = 162;

function house(x: number, width: number, height: number, wall: string, roof: string, lit: number): string {
  const base = 198;
  const top = base - height;
  // A row of windows is drawn only where the wall is tall enough: a height of 92 passes 36 and 68
  // but not 100, giving two rows. The value lit shifts which panes are yellow; with 0 they are the
  // left one in the first row and the right one in the second.
  const windows = range(3).flatMap((row) =>
    [12, width - 28].map((dx, column) =>
      row * 32 + 36 < height
        ? rect(x + dx, top + 12 + row * 32, 17, 21, 3, (column + row * 2 + lit) % 3 ? '#9bd8f7' : '#ffdd86')
        : '',
    ),
  );
  return (
    rect(x, top, width, height, 0, wall) +
    rect(x + width - 10, top, 10, height, 0, shade(wall, 0.86)) +
    path(`M${x - 7} ${top + 2}L${x + 10} ${top - 24}h${width - 20}L${x + width + 7} ${top + 2}z`, roof) +
    windows.join('')
  );
}

const street =
  fade('dusk', { 0: ['#ffb26b'], 0.55: ['#ffd98f'], 1: ['#fff1c4'] }) +
  rect(0, 0, CARD.width, 220, 0, 'url(#dusk)') +
  `<g opacity=".22">${beams(173, 124, 16, 420, 40, '#fff', 6)}</g>` +
  house(-3, 74, 92, '#d5ecf7', '#4f7fbf', 0) +
  house(75, 66, 66, '#ffd3c4', '#3c9c78', 1) +
  house(147, 80, 84, '#fff0c2', '#b0574a', 2) +
  house(233, 62, 62, '#e6e0f5', '#c9803f', 0) +
  house(301, 78, 96, '#e3efd2', '#8a62c9', 1) +
  house(385, 70, 74, '#ffe1b8', '#4f7fbf', 2) +
  house(461, 76, 92, '#ffd3c4', '#3c9c78', 0) +
  rect(0, 177, CARD.width, 20, 0, '#7dbf5e') +
  range(14)
    .map((i) => circle(11 + i * 40, 178, 13, i % 2 ? '#5fb552' : '#7dbf5e'))
    .join('');

function face(): string {
  const { width, height } = CARD;
  // The holes run down both edges from y 32 to 838. They are black inside a white mask, and black
  // removes what is painted through it, so the half circles become real gaps in the card's edge.
  // Only the ground and its darker side are inside the masked group.
  const holes = range(32).map((i) => circle(0, 32 + i * 26, 6, '#000') + circle(width, 32 + i * 26, 6, '#000'));
  const side = `M${width - 26} 0a26 26 0 0 1 26 26v${height - 52}a26 26 0 0 1-26 26h14V0z`;
  const title = (y: number, fill: string, outline: string, outlineWidth: number) =>
    lettering('街坊卡', 173, y, { size: 84, fill, align: 'center', outline, outlineWidth, spacing: 3 });
  return (
    `<mask id="holes">${rect(0, 0, width, height, 0, '#fff')}${holes.join('')}</mask><g mask="url(#holes)">` +
    rect(0, 0, width, height, 26, TEAL) +
    path(side, SIDE) +
    '</g>' +
    `<clipPath id="head">${rect(10, 10, width - 20, 182, 18, '#fff')}</clipPath><g clip-path="url(#head)">${street}</g>` +
    `<g transform="rotate(-3 173 76)">${title(79, DEEP, DEEP, 22)}${title(72, '#fff', SIDE, 17)}</g>` +
    rect(10, 192, width - 20, CELL * 3 + 16, 20, '#dcf6ee') +
    rect(22, 700, 486, 66, 22, DEEP) +
    rect(26, 704, 478, 58, 18, '#4a2a1c')
  );
}

const window =
  rect(4, 12, 148, 170, 20, '#2b140a', 'opacity=".22"') +
  rect(0, 6, 148, 170, 20, '#bd2f2f') +
  rect(0, 0, 148, 170, 20, '#f4524a') +
  `<clipPath id="frame">${rect(12, 42, 124, 116, 14, '#fff')}</clipPath><g clip-path="url(#frame)">` +
  rect(12, 42, 124, 116, 0, '#fff3c4') +
  beams(74, 100, 12, 140, 28, '#ffe083') +
  '</g>' +
  lettering('中奖图案', 74, 22, { size: 24, fill: '#fff6c8', align: 'center', outline: '#a02424', outlineWidth: 5 });

const cell =
  rect(4, 4, 154, 154, 20, '#fffdf7') +
  rect(5.5, 5.5, 151, 151, 18.5, 'none', 'stroke="#bfe6dc" stroke-width="3"') +
  ellipse(85, 114, 36, 5, '#5b3320', 'opacity=".12"');
const cellWin =
  rect(0, 0, 162, 162, 24, '#ff9430') +
  `<clipPath id="won">${rect(4, 4, 154, 154, 20, '#fff')}</clipPath><g clip-path="url(#won)">` +
  rect(0, 0, 162, 162, 0, '#ffe583') +
  beams(81, 66, 14, 200, 34, '#fffbe0', 6) +
  '</g>';
/**
 * The cross is stroked twice on the same path, dark at 24 and yellow at 11, which leaves an
 * outline of 6.5 on each side. It stands in the left part, and the right part holds nothing but
 * rays.
 */
const multiplier =
  `<clipPath id="times">${rect(0, 0, 154, 154, 20, '#fff')}</clipPath><g clip-path="url(#times)">` +
  rect(0, 0, 154, 154, 0, '#f4524a') +
  beams(77, 87, 12, 150, 32, '#ff7d5f', 8) +
  '</g>' +
  lettering('倍数', 77, 25, { size: 24, fill: '#fff0b0', align: 'center', outline: '#a02424', outlineWidth: 5 }) +
  stroke('M21 81l28 28m0-28l-28 28', '#8f1f20', 24) +
  stroke('M21 81l28 28m0-28l-28 28', '#ffe27a', 11);

// ---- foil

const silver = fade(
  'silver',
  { 0: ['#dfe5ee'], 0.3: ['#bcc5d3'], 0.55: ['#e9eef5'], 0.8: ['#b4bdcc'], 1: ['#d5dce6'] },
  'x2="1" y2="1"',
);
const goldFoil = fade('gold', { 0: ['#ffe9a0'], 0.45: ['#e9b93c'], 0.6: ['#fff0b8'], 1: ['#dca52a'] }, 'x2="1" y2="1"');

function foil(): string {
  const size = CELL * 3;
  const middle = size / 2;
  // Each stripe leans 486 to the right on its way up, so the row has to begin far to the left to
  // reach the upper left corner. The stripes also run 8 past the top and bottom, and the cover
  // clip trims them to the rounded square.
  const shine = range(15).map((i) =>
    path(`M${(i - 7) * 82} ${size + 8}l${size} ${-size - 16}h24l${-size} ${size + 16}z`, '#fff'),
  );
  const unknown = range(9)
    .filter((i) => i !== 4)
    .map((i) => {
      // The filter drops the middle cell but keeps the original numbers, so each index still gives
      // its own place: 5 becomes column 2, row 1, centred on (405, 243). The gold square takes the
      // gap.
      const x = (i % 3) * CELL;
      const y = Math.floor(i / 3) * CELL;
      const [cx, cy] = [x + CELL / 2, y + CELL / 2];
      const figure = (dy: number, colour: string) =>
        circle(cx, cy - 19 + dy, 28, colour) + path(`M${cx - 44} ${cy + 49 + dy}q2-38 44-38t44 38z`, colour);
      return (
        rect(
          x + 10,
          y + 10,
          CELL - 20,
          CELL - 20,
          17,
          'none',
          'stroke="#8e99ab" stroke-width="3" stroke-dasharray="2 10"',
        ) +
        figure(3, '#98a3b5') +
        figure(0, '#f2f5f9') +
        lettering('?', cx, cy - 19, { size: 40, fill: '#8490a4', align: 'center' })
      );
    });
  return (
    silver +
    goldFoil +
    `<clipPath id="cover">${rect(0, 0, size, size, 22, '#fff')}</clipPath><g clip-path="url(#cover)">` +
    rect(0, 0, size, size, 0, 'url(#silver)') +
    `<g opacity=".26">${shine.join('')}</g></g>` +
    rect(middle - 76, middle - 76, 152, 152, 20, 'url(#gold)') +
    lettering('倍数', middle, middle - 52, { size: 24, fill: '#8a5a00', align: 'center' }) +
    lettering('?', middle + 10, middle + 12, { size: 92, fill: '#b07c12', align: 'center' }) +
    unknown.join('')
  );
}
/**
 * The 124 by 116 size and the corner radius of 14 repeat the opening in window, so this foil
 * covers it exactly. The gradient text is joined in again because each picture carries its own
 * definition.
 */
const smallFoil =
  silver +
  rect(0, 0, 124, 116, 14, 'url(#silver)') +
  lettering('?', 62, 56, { size: 64, fill: '#8490a4', align: 'center' });

const pictures: Picture[] = [
  ...portraits,
  card('donkey', DISC, DISC, portrait('donkey', '#ece4d6', false)),
  card('card', CARD.width, CARD.height, face()),
  card('window', 154, 184, window),
  card('cell', CELL, CELL, cell),
  card('cellWin', CELL, CELL, cellWin),
  card('multiple', 154, 154, multiplier),
  card('foil', CELL * 3, CELL * 3, foil()),
  card('smallFoil', 124, 116, smallFoil),
];
export default pictures;
