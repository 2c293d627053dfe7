import { circle, ellipse, icon, path, rect, stroke } from '../draw';
import type { Picture } from '../Picture';
import { accents, frame, frameDark } from '../palette';

/** Pictures that code asks for by name. */

function picture(name: string, width: number, height: number, svg: string, slices?: Picture['slices']): Picture {
  return { path: name, width, height, svg, atlas: 'ui', slices };
}

const coin = (x: number, y: number, r: number) =>
  circle(x, y + r * 0.1, r, '#c77a05') +
  circle(x, y, r, '#ffb91f') +
  circle(x, y, r * 0.76, '#ffd95a') +
  rect(x - r * 0.2, y - r * 0.42, r * 0.4, r * 0.84, r * 0.13, '#e88f0c');

/** advert mark: a screen with a play sign */
const screen = (colour: string, face: string) =>
  rect(0, 0, 34, 26, 7, colour) + rect(3, 3, 28, 20, 4, face) + path('M13 7.5v11l9-5.5z', colour);

/** a square with a round hole, which closes like an eye between two scenes */
const iris =
  path('M0 0h240v240h-240zM120 20a100 100 0 0 0 0 200a100 100 0 0 0 0-200z', frame, 'fill-rule="evenodd"') +
  circle(120, 120, 102, 'none', `stroke="${frameDark}" stroke-width="6"`);

/** what shows in the hole while it is closed */
const lid =
  circle(104, 110, 104, frameDark) +
  circle(104, 104, 104, frame) +
  circle(104, 104, 82, '#bfe6fa') +
  `<clipPath id="lid"><circle cx="104" cy="104" r="82"/></clipPath><g clip-path="url(#lid)">${
    ellipse(104, 204, 150, 80, '#4fb9ec') +
    ellipse(104, 142, 96, 20, '#a2db7e') +
    icon('house-with-garden', 56, 48, 96) +
    stroke('M30 164q10-8 20 0t20 0M120 172q10-8 20 0t20 0', '#a5e2fa', 5)
  }</g>`;

const orbit =
  circle(104, 104, 93, 'none', 'stroke="#fff7e6" stroke-width="7" stroke-dasharray="38 20.43" stroke-linecap="round"') +
  icon('sun', 88, -5, 32);

const pictures: Picture[] = [
  picture('2d/ui/_common/singleColor', 8, 8, rect(0, 0, 8, 8, 0, '#fff'), [2, 2, 2, 2]),
  picture('2d/ui/_common/money', 38, 30, coin(24, 13, 12) + coin(13, 16, 12.5)),
  picture('2d/ui/ad/a01', 34, 26, screen('#fff', accents.purple.lip)),
  picture('2d/ui/ad/a03', 34, 26, screen('#ffe27a', '#7a4200')),
  picture('2d/ui/warp/warp01', 240, 240, iris),
  picture('2d/ui/warp/warp02', 208, 214, lid),
  picture('2d/ui/warp/warp03', 208, 208, orbit),
];
export default pictures;
