import { chance, ellipse, group, path, range, rect, stroke } from '../draw';

/** What lies and stands where one goes aboard the ferry. */

const SHOES = [
  '#5b3320',
  '#f4524a',
  '#2f5c9e',
  '#ffc62e',
  '#3a3446',
  '#36c26b',
  '#ff6d9a',
  '#8a5233',
  '#fffdf7',
  '#9a6ae6',
  '#1fa3b8',
];

/** a pair from above, toes to the water */
function pair(x: number, y: number, colour: string, single = false): string {
  const shoe = (at: number) =>
    ellipse(at + 1.2, 2, 8, 3.6, '#4a3a52', 'opacity=".2"') +
    path(
      `M${at - 7}-3.200Q${at - 8} 3 ${at - 5} 3H${at + 5}Q${at + 9} 3 ${at + 8} -0.500Q${at + 5}-1 ${at + 1}-4.200z`,
      colour,
    ) +
    ellipse(at - 3, -3, 3.4, 1.7, '#3a2030', 'opacity=".45"');
  return group(x, y, shoe(0) + (single ? '' : group(2, 6.5, shoe(0))));
}

/** forty-one pairs and a half; origin in the middle of the lowest row */
export function ferryShoes(): string {
  const next = chance(38);
  return range(42)
    .map((i) => {
      const [column, row] = [i % 7, Math.floor(i / 7)];
      return pair(
        -69 + column * 23 + next() * 3,
        -90 + row * 18 + next() * 2,
        SHOES[Math.floor(next() * SHOES.length)],
        i === 41,
      );
    })
    .join('');
}

/** plank from the quay to the stern; origin at its left end, in the middle */
export const ferryPlank = (): string =>
  path('M2-12H78L74 22H0z', '#2b4a66', 'opacity=".28"') +
  path('M0-16L76-20V12L0 16z', '#8a5233') +
  path('M0-18L76-22V8L0 12z', '#d9a066') +
  [10, 24, 38, 52, 66].map((x) => stroke(`M${x}-17V9`, '#a9713f', 2.6)).join('');

/** iron post on the quay with the rope's eye around it; origin at its foot */
export const mooringPost = (): string =>
  ellipse(4, 0, 15, 5, '#4a3a52', 'opacity=".24"') +
  rect(-8, -24, 16, 25, 5, '#5d667d') +
  rect(2, -24, 6, 25, 3, '#474e63') +
  rect(-12, -29, 24, 9, 4.5, '#6f7990') +
  stroke('M-9-9Q0-4 9-9M-9-14Q0-9 9-14', '#f0d3a0', 4.5);

/** the rope between post and stern, stretched to its length */
export const rope = (): string =>
  rect(0, 0, 64, 8, 3, '#7a4b35') +
  rect(0, 0, 64, 6, 3, '#f7dfae') +
  range(7)
    .map((i) => stroke(`M${6 + i * 9} 1L${3 + i * 9} 5`, '#c9964f', 1.8))
    .join('');
