import { circle, ellipse, group, icon, path, type Recolour, rect, stroke } from '../draw';
import { type DRAWN, VARIANTS } from './itemNames';

/** Draws things as they lie in bags and shops, in a box of 64. */
export const SIZE = 64;

export const fromIcon = (name: string, recolour?: Recolour) => icon(name, 2, 2, 60, recolour);

const coin =
  circle(32, 34, 27, '#c77a05') +
  circle(32, 31, 27, '#ffb91f') +
  circle(32, 31, 20.5, '#ffd95a') +
  rect(26.5, 19.5, 11, 23, 3.5, '#e88f0c');

/** a flower of five petals */
const bloom = (x: number, y: number, r: number, petals: string, middle = '#ffc62e') =>
  [0, 72, 144, 216, 288]
    .map((angle) => group(x, y, ellipse(0, -r * 0.62, r * 0.42, r * 0.5, petals), 1, angle))
    .join('') + circle(x, y, r * 0.3, middle);

const wreath = (): string => {
  const around = (count: number, first: number, draw: (x: number, y: number, angle: number, i: number) => string) =>
    Array.from({ length: count }, (_, i) => {
      const angle = first + (i * 360) / count;
      const turn = (angle * Math.PI) / 180;
      return draw(32 + 21 * Math.cos(turn), 32 + 21 * Math.sin(turn), angle, i);
    }).join('');
  const leaf = (x: number, y: number, angle: number, i: number) =>
    group(x, y, ellipse(0, 0, 4, 8, i % 2 ? '#36a65c' : '#58c274'), 1, angle + (i % 2 ? 28 : -28));
  const flower = (x: number, y: number, _: number, i: number) =>
    bloom(x, y, 9.5, ['#ff8fb0', '#fff7e6', '#ffb3cb', '#f6a3f0'][i % 4], i % 4 === 1 ? '#ffb02e' : '#ffe27a');
  return circle(32, 32, 21, 'none', 'stroke="#2b8a4b" stroke-width="4"') + around(24, 8, leaf) + around(8, -90, flower);
};

const drawings: Record<(typeof DRAWN)[number], string> = {
  'gold-bar':
    path('M14 22h36l10 26H4z', '#ffc62e') +
    path('M14 22h36l4 10H10z', '#ffe27a') +
    path('M50 22l10 26H46l-4-16z', '#e0930c', 'opacity=".6"') +
    rect(22, 37, 20, 6, 2, '#d68c0a'),
  necklace:
    stroke('M10 12Q14 44 32 44Q50 44 54 12', '#ffc62e', 3.4) +
    [0, 1, 2, 3, 4, 5].map((i) => circle(15 + i * 6.8, [27, 36, 42, 42, 36, 27][i], 3.2, '#fff3c4')).join('') +
    path('M32 43l8 8l-8 10l-8-10z', '#2fabf0') +
    path('M32 43l8 8h-16z', '#aeddff'),
  perfume:
    rect(26, 6, 12, 10, 3, '#d68c0a') +
    rect(23, 15, 18, 7, 2, '#ffc62e') +
    rect(12, 21, 40, 36, 10, '#ffb3cb') +
    path('M42 21a10 10 0 0 1 10 10v16a10 10 0 0 1-10 10z', '#f088a8') +
    rect(17, 36, 30, 16, 5, '#fff', 'opacity=".7"') +
    path('M32 48c-9-6-4-11 0-7c4-4 9 1 0 7z', '#f4524a'),
  record:
    circle(32, 32, 28, '#2b2438') +
    [23, 18].map((r) => circle(32, 32, r, 'none', 'stroke="#4a4060" stroke-width="1.6"')).join('') +
    circle(32, 32, 11, '#f4524a') +
    circle(32, 32, 3, '#fff') +
    path('M32 32L48 9a28 28 0 0 1 8 9z', '#fff', 'opacity=".16"'),
  seeds:
    path('M14 12h36l4 46H10z', '#f3d9ab') +
    path('M40 12h10l4 46H42z', '#d9b57c') +
    rect(12, 8, 40, 9, 3, '#36c26b') +
    icon('seedling', 18, 22, 28),
  'water-filter':
    rect(18, 6, 28, 12, 4, '#1779bd') +
    path('M14 18h36l-4 40H18z', '#bfe6fa') +
    path('M16 36h32l-2.2 22H18.2z', '#4fb9ec') +
    rect(22, 26, 20, 8, 3, '#5b6470') +
    path('M32 40c-7 8-2 12 0 12s7-4 0-12z', '#fff', 'opacity=".8"'),
  cloth:
    path('M8 20l40-8l8 34l-40 10z', '#7fd6c4') +
    path('M16 56l40-10l-2-9L13 47z', '#4fae9c') +
    stroke('M17 26l28-6M20 35l28-7', '#fff', 2.6, 'opacity=".8"'),
  disinfectant:
    path('M24 8h18l6 6v5H30v4h-8z', '#5b6470') +
    rect(16, 22, 30, 36, 8, '#e9f7fb') +
    path('M37 22h1a8 8 0 0 1 8 8v20a8 8 0 0 1-8 8h-1z', '#c6e3ec') +
    rect(16, 34, 30, 14, 0, '#36c26b') +
    path('M29 36h4v3.4h3.4v4H33v3.2h-4v-3.2h-3.4v-4H29z', '#fff'),
  wreath: wreath(),
};

const own: Record<string, string> = { ...drawings, coin, 'yellow-square': drawings['gold-bar'] };

/** the drawing of an item by its name */
export function drawItem(name: string): string {
  if (Object.hasOwn(own, name)) return own[name];
  if (Object.hasOwn(VARIANTS, name)) return fromIcon(...VARIANTS[name]);
  return fromIcon(name);
}
