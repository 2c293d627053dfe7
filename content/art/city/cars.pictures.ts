import { circle, ellipse, group, iconPaths, rect } from '../draw';
import type { Picture } from '../Picture';

/** Cars from the side, facing left. The wheels turn, so that they are pictures of their own. */

const WIDTH = 176;
const HEIGHT = 124;
/** what they stand on, from above */
const BASE = 106;
const SCALE = 5;

function body(icon: string, paint?: string): string {
  const shapes = iconPaths(icon)
    .filter(({ svg }) => !/a3\.5 3\.5|a1\.5 1\.5 0 1 1-3 0/.test(svg))
    .map(({ svg }) => (paint ? svg.replace('#f8312f', paint) : svg));
  return (
    ellipse(WIDTH / 2, BASE - 2, 78, 11, '#2b2a3a', 'opacity=".26"') +
    `<g transform="translate(8 ${BASE - 138}) scale(${SCALE})">${shapes.join('')}</g>`
  );
}

const car = (name: string, svg: string): Picture => ({
  path: `game/city/car/${name}`,
  width: WIDTH,
  height: HEIGHT,
  svg,
  atlas: 'city',
});

const spokes = [0, 60, 120].map((angle) => group(18, 18, rect(-1.2, -7, 2.4, 14, 0, '#9aa0b0'), 1, angle)).join('');

export default [
  car('red', body('automobile', '#f4524a')),
  car('taxi', body('taxi')),
  { ...car('wheel', circle(18, 18, 17.5, '#2b2738') + circle(18, 18, 8, '#e6e6e6') + spokes), width: 36, height: 36 },
] satisfies Picture[];
