import shadows from '../../tables/container_item_shadow_db';
import items from '../../tables/item_template_db';
import { container } from '../city/houses';
import { circle, ellipse, group, icon, path, rect, shade } from '../draw';
import { drawItem, SIZE } from '../items/drawItem';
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

// ---- chorus: eight notes of a scale, dark until they sound

const notes = ['#f4524a', '#ff9430', '#ffc62e', '#7ecb4f', '#36c2a0', '#2fabf0', '#7b6ae6', '#d95d9e'].flatMap(
  (colour, i) =>
    [false, true].map((lit) =>
      game(
        `chorus/note${lit ? 'Lit' : ''}${i + 1}`,
        96,
        96,
        (lit ? circle(48, 48, 47, '#fff6c8') : '') +
          circle(48, 53, 40, shade(colour, 0.72)) +
          circle(48, 47, 40, lit ? shade(colour, 1.25) : colour) +
          ellipse(48, 28, 25, 11, '#fff', `opacity="${lit ? 0.5 : 0.25}"`) +
          lettering(i === 7 ? '1' : String(i + 1), 48, 49, {
            size: 40,
            fill: '#fff',
            align: 'center',
            outline: shade(colour, 0.7),
            outlineWidth: 7,
          }) +
          (i === 7 ? circle(48, 24, 4, '#fff') : ''),
        'chorus',
      ),
    ),
);

// ---- containers

const boxes = ['#ff9430', '#2f8fd0', '#8a62c9'].flatMap((colour, i) => {
  const closed = container(280, 150, colour).svg;
  const bars = [-70, 70]
    .map((x) => rect(x - 3, -142, 6, 134, 3, shade(colour, 0.66)) + rect(x - 12, -84, 24, 9, 3, '#d3dbe4'))
    .join('');
  const mark = circle(0, -76, 27, '#fff7e6') + icon(['package', 'wrapped-gift', 'crown'][i], -19, -95, 38);
  const shadow = rect(-136, -6, 288, 18, 9, '#2b140a', 'opacity=".3"');
  const door = (side: number) =>
    path(`M${side * 128}-142L${side * 168}-156V12L${side * 128}-6z`, shade(colour, side < 0 ? 1.1 : 0.82));
  const inside =
    rect(-128, -141, 256, 134, 4, '#2b1c30') +
    path('M-128-141L-84-116V-30L-128-7zM128-141L84-116V-30L128-7z', '#3d2a44') +
    rect(-84, -116, 168, 86, 0, '#46304e') +
    ellipse(0, -24, 96, 14, '#ffdf9a', 'opacity=".22"');
  return [
    game(`container/close${i + 1}`, 320, 190, group(160, 170, shadow + closed + bars + mark), 'container'),
    game(
      `container/open${i + 1}`,
      340,
      200,
      group(170, 174, shadow + closed + inside + door(-1) + door(1)),
      'container',
    ),
  ];
});

/** things seen by a weak torch: only their outline */
const outlines = Object.values(shadows).map(({ id, shadow }) => {
  const name = items[id].icon.replace('2d/item/', '');
  const dark = drawItem(name)
    .replace(/#[0-9a-f]{3,6}\b/gi, '#1d1226')
    .replace(/opacity="[^"]*"/g, '');
  return { path: shadow, width: SIZE, height: SIZE, svg: dark, atlas: 'container' };
});

const pictures: Picture[] = [...notes, ...boxes, ...outlines];
export default pictures;
