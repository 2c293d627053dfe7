/*
 * Builds a dark and a lit picture for each of seven colours and exports them as one flat list.
 * flatMap supplies the colour's index, so the dark picture directly precedes the lit one, and
 * index plus one gives both the digit drawn on the face and the end of the path, from chorus/note1
 * and chorus/noteLit1 up to chorus/noteLit7.
 */
import { circle, ellipse, shade } from '../draw';
import { lettering } from '../lettering';
import type { Picture } from '../Picture';

/** Pieces of the small games: chorus, container auction. */
const game = (name: string, width: number, height: number, svg: string, atlas: string): Picture => ({
  path: `2d/ui/${name}`,
  width,
  height,
  svg,
  atlas,
});

// ---- chorus: seven notes of a scale, dark until they sound

const notes = ['#f4524a', '#ff9430', '#ffc62e', '#7ecb4f', '#36c2a0', '#2fabf0', '#7b6ae6'].flatMap((colour, i) =>
  [false, true].map((lit) =>
    game(
      `chorus/note${lit ? 'Lit' : ''}${i + 1}`,
      96,
      96,
      (lit ? circle(48, 48, 47, '#fff6c8') : '') +
        circle(48, 53, 40, shade(colour, 0.72)) +
        circle(48, 47, 40, lit ? shade(colour, 1.25) : colour) +
        ellipse(48, 28, 25, 11, '#fff', `opacity="${lit ? 0.5 : 0.25}"`) +
        lettering(String(i + 1), 48, 49, {
          size: 40,
          fill: '#fff',
          align: 'center',
          outline: shade(colour, 0.7),
          outlineWidth: 7,
        }),
      'chorus',
    ),
  ),
);

const pictures: Picture[] = [...notes];
export default pictures;
