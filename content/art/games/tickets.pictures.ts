import { circle, ellipse, icon, path, range, rect, shade, stroke } from '../draw';
import { lettering } from '../lettering';
import { type Picture, picturesIn } from '../Picture';

/** Tickets of the kiosk, as they hang on the board and as they are scratched. */
const ticketPicture = picturesIn('2d/ui', 'lottery');

interface Kind {
  title: string;
  colour: string;
  light: string;
  icon: string;
}

const KINDS: Kind[] = [
  { title: '晴天票', colour: '#ffb52e', light: '#fff0b8', icon: 'sun-with-face' },
  { title: '彩虹票', colour: '#2fabf0', light: '#d2f0ff', icon: 'rainbow' },
  { title: '红包票', colour: '#f4524a', light: '#ffdcd2', icon: 'red-envelope' },
  { title: '金龙票', colour: '#9a6ae6', light: '#ebdcff', icon: 'dragon-face' },
];

/** paper with a perforated edge and a coloured head */
function paperTicket(width: number, height: number, head: number, { colour, light }: Kind): string {
  const holes = range(Math.floor((height - 26) / 18)).map((i) => {
    const y = 22 + i * 18;
    return circle(0, y, 4, '#8d4f2b') + circle(width, y, 4, '#8d4f2b');
  });
  return (
    rect(5, 9, width - 5, height - 9, 14, '#5b2a12', 'opacity=".24"') +
    rect(0, 0, width, height - 9, 14, colour) +
    holes.join('') +
    rect(9, 9, width - 18, height - 27, 9, light) +
    rect(9, 9, width - 18, head, 9, colour) +
    rect(9, head - 2, width - 18, 11, 0, colour)
  );
}

const title = ({ title: text, colour }: Kind, x: number, y: number, size: number) =>
  lettering(text, x, y, {
    size,
    fill: '#fff',
    align: 'center',
    outline: shade(colour, 0.66),
    outlineWidth: size * 0.22,
  });

function small(kind: Kind): string {
  const foil = range(6).map((i) => {
    const x = 17 + (i % 3) * 38;
    const y = 112 + Math.floor(i / 3) * 22;
    return rect(x, y, 34, 18, 4, '#c3c8d2') + path(`M${x + 3} ${y + 14}l12-12h8l-12 12z`, '#e3e7ee');
  });
  return paperTicket(146, 181, 36, kind) + title(kind, 73, 26, 23) + icon(kind.icon, 43, 48, 60) + foil.join('');
}

const ball = ([colour, x, y]: [string, number, number]) => circle(x, y, 12.5, colour) + circle(x, y, 6.5, '#fff');
const balls: [string, number, number][] = [
  ['#f4524a', 50, 112],
  ['#2fabf0', 74, 122],
  ['#ffc62e', 97, 112],
  ['#9a6ae6', 62, 92],
  ['#ff9430', 86, 90],
  ['#36c26b', 74, 70],
];

const shaking: Kind = { title: '摇球票', colour: '#36c26b', light: '#d8f7da', icon: '' };
const shakingTicket =
  paperTicket(146, 181, 36, shaking) +
  title(shaking, 73, 26, 23) +
  path('M46 146h54l10 12H36z', '#1d8f49') +
  circle(73, 98, 47, '#ffffff') +
  circle(73, 98, 42, '#bfeaf9') +
  balls.map(ball).join('') +
  stroke('M42 84a34 34 0 0 1 20-20', '#fff', 5);

function large(kind: Kind): string {
  const rays = range(12).map(
    (i) => `<path d="M260 90L244-40h32z" fill="#fff" opacity=".16" transform="rotate(${i * 30} 260 90)"/>`,
  );
  return (
    paperTicket(520, 720, 150, kind) +
    `<clipPath id="head">${rect(9, 9, 502, 148, 9, '#fff')}</clipPath><g clip-path="url(#head)">${rays.join('')}</g>` +
    icon(kind.icon, 34, 40, 88) +
    icon(kind.icon, 398, 40, 88) +
    title(kind, 260, 84, 62) +
    stroke('M34 176H486', shade(kind.colour, 1.2), 4, 'stroke-dasharray="2 14"')
  );
}

const ranks = ['一等奖', '二等奖', '三等奖', '四等奖', '五等奖'].map((text, i) => {
  const colour = ['#f4524a', '#ff9430', '#ffb52e', '#2fabf0', '#36c26b'][i];
  return ticketPicture(
    `lotteryShakeBallResult/prize${i + 1}`,
    240,
    120,
    ellipse(120, 104, 96, 12, '#2b140a', 'opacity=".18"') +
      path('M8 40h44v52H8l14-26zM232 40h-44v52h44l-14-26z', shade(colour, 0.62)) +
      rect(30, 20, 180, 76, 20, shade(colour, 0.76)) +
      rect(30, 14, 180, 76, 20, colour) +
      lettering(text, 120, 53, {
        size: 44,
        fill: '#fff',
        align: 'center',
        outline: shade(colour, 0.6),
        outlineWidth: 9,
      }),
  );
});

// the eight tickets come in four kinds
const pictures: Picture[] = [
  ...range(8).flatMap((i) => {
    const kind = KINDS[i % 4];
    return [
      ticketPicture(`lotterySelect/lottery2_${i + 1}`, 152, 181, `<g transform="translate(3 0)">${small(kind)}</g>`),
      {
        ...ticketPicture(`lottery2/bg${i + 1}`, 526, 720, `<g transform="translate(3 0)">${large(kind)}</g>`),
        atlas: `ticket${(i % 4) + 1}`,
        scale: 1.5,
      },
    ];
  }),
  ticketPicture('lotterySelect/lottery4', 152, 181, `<g transform="translate(3 0)">${shakingTicket}</g>`),
  ...ranks,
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
