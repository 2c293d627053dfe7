/*
 * Defines five raw stones from cheap to dear. Each call of stone adds a price range and a luck to
 * the common pictures and positions, and chances turns the luck into weights for what the cuts
 * show.
 */
import type { Range, StoneRow, Weighted } from '../schema';
import { table } from '../schema/table';

/**
 * These five numbers are the row ids of stone_material_db and must follow its order.
 */
const NOTHING = 0;
const MILK = 1;
const GREEN = 2;
const VIOLET = 3;
const EMPEROR = 4;

/** Most stones are stones. The better ones are a little kinder. */
const chances = (luck: number): Weighted => [
  [NOTHING, 580 - luck * 14],
  [MILK, 300],
  [GREEN, 90 + luck * 10],
  [VIOLET, 24 + luck * 3],
  [EMPEROR, 6 + luck],
];

function stone(id: number, name: string, icon: string, originPrice: Range, luck: number): StoneRow {
  // Weights add up to 1000 for any luck, since plain stone loses the 14 that the others gain; luck
  // 5 gives 510, 300, 140, 39, 11. All three cuts share this one array.
  const weights = chances(luck);
  return {
    id,
    name,
    icon: `2d/item/raw-stone-${icon}`,
    originPrice,
    knifeMaterial1: weights,
    knifeMaterial2: weights,
    knifeMaterial3: weights,
    sectionIcon1: '2d/ui/stone/section1',
    sectionIcon2: '2d/ui/stone/section2',
    sectionIcon3: '2d/ui/stone/section3',
    sectionMask1: '2d/ui/stone/mask1',
    sectionMask2: '2d/ui/stone/mask2',
    sectionMask3: '2d/ui/stone/mask3',
    sectionPos1: [-70, 0],
    sectionPos2: [0, 0],
    sectionPos3: [70, 0],
    defaultMaterial: '2d/ui/stone/material0',
  };
}

export default table('stone_db', [
  stone(501, '河畔石', 'brown', [820, 1000], 1),
  stone(502, '白石', 'white', [2050, 2500], 2),
  stone(503, '山石', 'green', [3050, 3700], 3),
  stone(504, '崖尖石', 'black', [6100, 7400], 4),
  stone(505, '璞石', 'gold', [10100, 12500], 5),
]);
