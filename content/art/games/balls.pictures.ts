/*
 * Builds the parts of a ball draw as SVG text and exports them as one list of pictures. Each part
 * is a string of shapes placed from the picture's top left corner, and the list at the end gives
 * each string a name and a size. Strings are painted in the order they are joined, so shadows and
 * dark edges come first and highlights last. A gradient is joined in ahead of the shape that
 * refers to it by id.
 */
import { circle, ellipse, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';
import { fillScreen, SCENE } from '../screen';
import { beams, glow, WIDTH } from './stall';

/** The ball draw: a turning drum, thirty balls, and a tray with five wells. */
const draw = picturesIn('2d/ui/lotteryShakeBall', 'balls', 1.5);
const result = picturesIn('2d/ui/lotteryShakeBallResult', 'balls', 1.5);

const COLOURS = ['#f4524a', '#ff9430', '#ffc62e', '#36c26b', '#2fabf0', '#9a6ae6'];
const MIDDLE = WIDTH / 2;

/** the number is a label on it */
const ball = (colour: string) => {
  const [c, r] = [42, 40];
  // The darker edge is a crescent between two arcs with the same ends, 60 degrees above and below
  // the right-hand side; 0.5 and 0.866 are the cosine and sine. With r 40 the ends are (62, 7.36)
  // and (62, 76.64), and the flatter return arc of radius 52 leaves about 7 units of shade at the
  // widest point.
  const side = `M${c + r * 0.5} ${c - r * 0.866}A${r} ${r} 0 0 1 ${c + r * 0.5} ${c + r * 0.866}A${r * 1.3} ${r * 1.3} 0 0 0 ${c + r * 0.5} ${c - r * 0.866}z`;
  return (
    circle(c, c, r, colour) +
    path(side, shade(colour, 0.84)) +
    circle(c, c, r * 0.63, '#fffdf7') +
    ellipse(c - 14, c - 27, 12, 5, '#fff', `opacity=".65" transform="rotate(-28 ${c - 14} ${c - 27})"`)
  );
};

// ---- the drum, 300 wide inside its ring

const RING = 334;
const ring =
  circle(167, 167, 167, '#d68c0a') +
  circle(165, 164, 165, '#ffc62e') +
  circle(167, 167, 154, '#b96f06') +
  range(12)
    .map((i) => {
      // Twelve dots stand 30 degrees apart, the first at 11 degrees. The count is even, so the two
      // colours alternate right round the ring without two alike meeting.
      const angle = ((i * 30 + 11) * Math.PI) / 180;
      return circle(167 + Math.cos(angle) * 159, 167 + Math.sin(angle) * 159, 5, i % 2 ? '#fffbe0' : '#f4524a');
    })
    .join('');
const glass =
  glow('glass', { 0: ['#f4fdff'], 0.6: ['#cdeefa'], 1: ['#8fd2ee'] }) + circle(150, 150, 150, 'url(#glass)');
/**
 * Each blade is drawn at the top, centred on x 150, then turned about (150, 150) to 20, 140 or 260
 * degrees. That point is also the middle of the glass, so the two pictures match when laid on each
 * other.
 */
const blades = range(3)
  .map((i) => `<g transform="rotate(${i * 120 + 20} 150 150)">${rect(144, 0, 12, 46, 6, '#9fcfe4')}</g>`)
  .join('');
const air =
  range(7)
    .map((i) =>
      stroke(
        `M${32 + i * 4} ${210 - i * 22}a${126 - i * 9} ${126 - i * 9} 0 0 1 ${60 + i * 16} ${i * 8 - 110}`,
        '#fff',
        5,
        `opacity="${(0.5 - i * 0.05).toFixed(2)}"`,
      ),
    )
    .join('') +
  stroke('M22 116a132 132 0 0 1 74-88', '#fff', 12, 'opacity=".75"') +
  stroke('M18 146v6', '#fff', 12, 'opacity=".75"');

const TRAY = { width: 548, height: 118 };
const machine =
  path('M82 0h192l34 84H48z', '#bd2b26') +
  path('M238 0h36l34 84h-52z', '#9c1f1e') +
  rect(4, 78, 548, 100, 28, '#0d4b3a', 'opacity=".3"') +
  rect(0, 66, 548, 104, 26, '#8f1f20') +
  rect(0, 58, 548, 104, 26, '#d9372f') +
  rect(8, 62, 532, 26, 14, '#fff', 'opacity=".18"') +
  rect(10, 68, 528, 84, 18, 'none', 'stroke="#ffd54a" stroke-width="3"');
const tray =
  rect(4, 18, 540, 100, 28, '#0d4b3a', 'opacity=".3"') +
  rect(0, 8, TRAY.width, 104, 26, '#8f1f20') +
  rect(0, 0, TRAY.width, 104, 26, '#d9372f') +
  rect(8, 4, 532, 26, 14, '#fff', 'opacity=".18"') +
  rect(10, 10, 528, 84, 18, 'none', 'stroke="#ffd54a" stroke-width="3"');
const well = circle(43, 43, 42, '#ffd54a') + circle(43, 43, 38, '#7d1a1b') + circle(43, 47, 34, '#95231f');

const lamp = (lit: boolean) =>
  (lit ? glow('lamp', { 0: ['#fff8c0'], 1: ['#fff2a0', 0] }) + circle(54, 54, 54, 'url(#lamp)') : '') +
  rect(41, 66, 26, 12, 4, '#8f1f20') +
  circle(54, 56, 18, lit ? '#f08a12' : '#8c3a2c') +
  circle(54, 54, 18, lit ? '#fff0a0' : '#c25a44') +
  ellipse(49, 46, 7, 4, '#fff', `opacity="${lit ? 0.95 : 0.35}"`);

const flap =
  rect(0, 4, 68, 30, 10, '#8f5a06') +
  rect(0, 0, 68, 30, 10, '#ffc62e') +
  rect(8, 6, 52, 16, 7, '#5b2a12') +
  rect(8, 6, 52, 6, 3, '#d68c0a');

const step =
  rect(0, 4, 202, 56, 18, '#d68c0a') +
  rect(0, 0, 202, 56, 18, '#ffc62e') +
  rect(8, 4, 186, 17, 9, '#fff', 'opacity=".35"');

const sun = (x: number, y: number) =>
  rect(0, 0, WIDTH, SCENE.height, 0, '#2fae84') +
  beams(x, y, 18, 1300, 190, '#3dbd92') +
  glow('sun', { 0: ['#fff6c8', 0.85], 0.6: ['#d9f7c0', 0.35], 1: ['#d9f7c0', 0] }) +
  ellipse(x, y, 330, 310, 'url(#sun)');

// ---- the result

/** letters on an arc */
function word(text: string): string {
  // Paints the whole word in one go. The dark copy, 10 lower and with a wider outline, is finished
  // before the bright one starts, so no letter's shadow falls on its neighbour's face.
  const letter = (dy: number, fill: string, outline: string, outlineWidth: number) =>
    [...text]
      .map((sign, i) => {
        // The middle of the word gets turn 0: three signs are turned by -9, 0 and 9 degrees about
        // (190, 760), far below the letters, which bends the line into an arc.
        const turn = (i - (text.length - 1) / 2) * 9;
        const drawn = lettering(sign, 190, 72 + dy, { size: 106, fill, align: 'center', outline, outlineWidth });
        return `<g transform="rotate(${turn} 190 760)">${drawn}</g>`;
      })
      .join('');
  return letter(10, '#7a2f14', '#7a2f14', 30) + letter(0, '#ffe27a', '#e2582c', 22);
}
const prizes = ['一等奖', '二等奖', '三等奖', '四等奖', '五等奖'].map((text, i) =>
  result(`prize${i + 1}`, 380, 172, word(text)),
);

const leaf = (x: number, y: number, angle: number) =>
  `<g transform="translate(${x} ${y}) rotate(${angle})">${path('M0 0C8-14 8-30 0-38C-8-30-8-14 0 0z', '#ffd54a')}${path('M0 0C8-14 8-30 0-38z', '#e0a020')}</g>`;
const laurel =
  stroke('M66 126Q8 86 26 8', '#d99a1c', 6) +
  range(6)
    .map((i) => {
      const y = 112 - i * 19;
      const x = 52 - i * 7 + (i > 3 ? (i - 3) * 5 : 0);
      return leaf(x, y, -66 + i * 8) + leaf(x, y, 34 + i * 6);
    })
    .join('');

const heap = range(4)
  .flatMap((row) =>
    range(15 - row * 3).map((i) => {
      // The rows hold 15, 12, 9 and 6 coins, 25 apart and centred on x 190. The remainder terms
      // nudge a coin by -2 to 2 across and 0 to 3 down; being plain arithmetic, they give the same
      // heap on each run.
      const x = 190 + (i - (14 - row * 3) / 2) * 25 + ((i * 7 + row * 3) % 5) - 2;
      const y = 44 - row * 11 + ((i * 5) % 4);
      return (
        ellipse(x, y + 5, 19, 9, '#b56a04') +
        ellipse(x, y, 19, 9, '#ffb91f') +
        ellipse(x, y - 0.5, 14, 6, '#ffd95a') +
        rect(x - 3, y - 4, 6, 7, 2, '#e88f0c')
      );
    }),
  )
  .join('');

const prizeFrame =
  rect(4, 12, 436, 104, 32, '#0d4b3a', 'opacity=".3"') +
  rect(0, 6, 440, 104, 32, '#d68c0a') +
  rect(0, 0, 440, 104, 32, '#ffc62e') +
  rect(8, 8, 424, 88, 25, '#4a2110');

/**
 * The sun entry spreads the result of draw first, so that the atlas and scale written after it
 * replace the ones draw gave. The ball names count from ball1 in the order of COLOURS, so
 * reordering the colours changes which name has which colour.
 */
const pictures: Picture[] = [
  ...COLOURS.map((colour, i) => draw(`ball${i + 1}`, 84, 84, ball(colour))),
  { ...draw('sun', WIDTH, 1400, fillScreen(sun(MIDDLE - 96, 286), '#2fae84', '#2fae84')), atlas: 'ballsSun', scale: 1 },
  draw('ring', RING, RING, ring),
  draw('glass', 300, 300, glass),
  draw('blades', 300, 300, blades),
  draw('air', 300, 300, air),
  draw('machine', 552, 180, machine),
  draw('tray', 552, 120, tray),
  draw('well', 86, 86, well),
  draw('lampOff', 108, 108, lamp(false)),
  draw('lampOn', 108, 108, lamp(true)),
  draw('flap', 68, 34, flap),
  draw('step', 202, 60, step),
  ...prizes,
  result('laurel', 76, 134, laurel),
  result('heap', 384, 62, heap),
  result('frame', 444, 118, prizeFrame),
  result('crown', 68, 68, icon('crown', 0, 0, 68)),
  result(
    'tick',
    36,
    36,
    circle(18, 18, 17, '#fff') + circle(18, 18, 14, '#36c26b') + stroke('M11 18l5 5l9-10', '#fff', 4.5),
  ),
];
export default pictures;
