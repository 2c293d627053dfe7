import { LINE_PIECE, ROD_PIECE, RODS } from '../../skeletons/rig/rod';
import { circle, path, rect } from '../draw';
import { type Picture, picturesIn } from '../Picture';

/** Five pieces of each rod, thinner towards the tip; a piece of the line, and the float. */
const part = picturesIn('2d/people/rod', 'people');

const rods = Object.entries(RODS).flatMap(([skin, { pole, grip }]) =>
  [0, 1, 2, 3, 4].map((i) => {
    const below = 5 - i * 0.8;
    const above = below - 0.8;
    // pieces overlap, so that a bent rod shows no gaps
    const height = ROD_PIECE + 3;
    let svg = path(`M${6 - below / 2} ${height}L${6 - above / 2} 0h${above}L${6 + below / 2} ${height}z`, pole);
    if (i === 0) svg += rect(2.6, 8, 6.8, 17, 3, grip) + circle(10, 12, 3, '#d3d3d3');
    return part(`${skin}-${i + 1}`, 14, height, svg);
  }),
);

const pictures: Picture[] = [
  ...rods,
  part('line', 3, LINE_PIECE, rect(0.8, 0, 1.4, LINE_PIECE, 0, '#ffffff')),
  part(
    'float',
    14,
    24,
    rect(6, 0, 2, 8, 1, '#5b3320') +
      path('M7 5a6 6 0 0 1 6 7H1a6 6 0 0 1 6-7z', '#f4524a') +
      path('M1 12h12q-1 7-6 9q-5-2-6-9z', '#ffffff'),
  ),
];
export default pictures;
