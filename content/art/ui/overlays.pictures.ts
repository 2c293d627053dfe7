import { circle, icon, path, rect, stroke } from '../draw';
import { stops } from '../gradients';
import { type Picture, picturesIn } from '../Picture';
import { accents, frame, frameDark, paper, paper2 } from '../palette';

/** What the framework's own views show: change of scene, loading wheel, received items. */

const ui = picturesIn('2d/ui', 'ui');

/** the same thing all around a point; `faint` lets it fade in on the way round */
function turned(count: number, x: number, y: number, inner: string, faint = false): string {
  const parts = Array.from({ length: count }, (_, i) => {
    const opacity = faint ? (i + 1) / count : 1;
    return `<g transform="rotate(${(360 / count) * i} ${x} ${y})" opacity="${opacity}">${inner}</g>`;
  });
  return parts.join('');
}

/** from the middle of the light to its rim, where nothing may end sharply */
const fading =
  '<linearGradient id="ray" gradientUnits="userSpaceOnUse" x1="210" y1="210" x2="210" y2="0">' +
  `${stops([
    [0, '#fff3c4', 0.75],
    [0.5, '#fff3c4', 0.5],
    [1, '#fff3c4', 0],
  ])}</linearGradient>`;

const pictures: Picture[] = [
  ui('_common/singleColor', 8, 8, rect(0, 0, 8, 8, 0, '#fff')),
  // a square with a round hole, which closes over the scene
  ui(
    'warp/warp01',
    240,
    240,
    path('M0 0H240V240H0zM120 24a96 96 0 1 0 0 192a96 96 0 1 0 0-192z', frame, 'fill-rule="evenodd"'),
  ),
  ui(
    'warp/warp02',
    220,
    226,
    circle(110, 116, 108, frameDark) +
      circle(110, 110, 108, paper) +
      circle(110, 110, 96, 'none', `stroke="${paper2}" stroke-width="4"`) +
      icon('house-with-garden', 58, 56, 104),
  ),
  ui('warp/warp03', 220, 220, turned(12, 110, 110, stroke('M104 16h12', accents.orange.fill, 8))),
  ui('_common/loading', 96, 96, turned(8, 48, 48, circle(48, 12, 8, '#fff'), true)),
  {
    ...ui(
      '_common/light',
      420,
      420,
      `<defs>${fading}</defs>${turned(12, 210, 210, path('M210 210L180 0h60z', 'url(#ray)'))}`,
    ),
    // large and soft: alone, and with fewer pixels
    atlas: 'light',
    scale: 1.25,
  },
];

export default pictures;
