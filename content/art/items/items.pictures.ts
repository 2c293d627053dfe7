/*
 * Turns the lists of names and the tables of drawings into one list of pictures, each drawn by
 * `drawItem` at the same size. Icons go to the atlas named by their group, variants and hand
 * drawings to `items`, numbered goods to `goods`.
 */
import type { Picture } from '../Picture';
import { drawItem, SIZE } from './drawItem';
import { DRAWINGS } from './drawings';
import { ICONS, VARIANTS, words } from './itemNames';
import { WARES } from './wares';

/** Pictures of everything that can lie in a bag. */

const item = (path: string, drawing: string, atlas = 'items'): Picture => ({
  path,
  width: SIZE,
  height: SIZE,
  svg: drawItem(drawing),
  atlas,
});

/** goods whose pictures are named by number; the drawings in the second list have no other name */
const numbered: Record<string, string> = {
  item2005: 'necklace',
  item2013: 'watch',
  item2050: 'lipstick',
  item2051: 'perfume',
  item2052: 'handbag',
  item2053: 'bouquet',
  item2054: 'teddy-bear',
  item2055: 'dress',
  item2058: 'record',
  item3061: 'water-filter',
  item3062: 'cloth',
  item3063: 'disinfectant',
  item3064: 'seeds',
  item3078: 'flower-book',
  item3079: 'manners-book',
  item3080: 'photo-book',
  item3081: 'music-book',
};
/**
 * Left out under `2d/item/`, so they are not packed twice. `seeds` is missing here and gets both
 * paths.
 */
const ONLY_NUMBERED = words(
  'necklace perfume record water-filter cloth disinfectant flower-book manners-book photo-book music-book',
);

/**
 * Applied to variants and hand drawings only; names from `ICONS` pass unfiltered.
 */
const isNamed = (drawing: string) => !ONLY_NUMBERED.includes(drawing);

const pictures: Picture[] = [
  ...Object.entries(ICONS).flatMap(([atlas, names]) => names.map((name) => item(`2d/item/${name}`, name, atlas))),
  ...[VARIANTS, DRAWINGS, WARES]
    .flatMap(Object.keys)
    .filter(isNamed)
    .map((name) => item(`2d/item/${name}`, name)),
  ...Object.entries(numbered).map(([path, name]) => item(`2d/itemIcon/${path}`, name, 'goods')),
];
export default pictures;
