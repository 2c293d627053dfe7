import { ellipse, group, icon, path, stroke } from '../draw';
import { picturesIn } from '../Picture';
import { CITY_SCALE } from './Sketch';

/** What moves on the river: see the thing "water". */
const river = picturesIn('game/city/river', 'city', CITY_SCALE);

/** the boats come with a strip of water of their own: it hides the hull's lower edge in the river's colour */
const RIVER = { '#00a6ed': '#5dc1f0' };

const wake = (x: number, y: number, width: number) =>
  ellipse(x, y, width / 2, 9, '#3c9fd3', 'opacity=".5"') +
  stroke(`M${x - width / 2} ${y + 6}q12 -6 24 0t24 0M${x + width / 2 - 40} ${y + 9}q8 -5 16 0t16 0`, '#d3f2ff', 4);

export default [
  river('glint', 64, 22, stroke('M4 12q9 -8 18 0t18 0t18 0', '#d9f4ff', 4)),
  river('sparkle', 26, 26, path('M13 1Q14 12 25 13Q14 14 13 25Q12 14 1 13Q12 12 13 1z', '#fff')),
  river('sailboat', 156, 168, icon('sailboat', 8, 2, 140, RIVER) + wake(78, 122, 138)),
  river('motorboat', 166, 130, group(158, 0, icon('motor-boat', 0, -24, 150, RIVER), -1) + wake(84, 98, 158)),
  river('ducks', 116, 52, icon('duck', 2, 0, 48) + icon('duck', 52, 18, 30) + icon('duck', 82, 22, 26)),
];
