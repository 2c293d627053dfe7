import type { Range } from '../schema';
import { table } from '../schema/table';
import stones from './stone_db';
import materials from './stone_material_db';

/** What a stone fetches by what the last cut showed, as parts of its price. */
const WORTH = [0.08, 0.55, 1.15, 2.5, 6];
/** Each cut shows more, for better or worse. */
const CUTS = [0.8, 1, 1.25];

export default table(
  'stone_price_db',
  Object.values(stones).flatMap(({ id: stoneId, originPrice: [least, greatest] }, row) =>
    Object.values(materials).map(({ id: materialId }, column) => {
      const price = (cut: number): Range => [
        Math.max(1, Math.round(least * WORTH[materialId] * CUTS[cut])),
        Math.max(2, Math.round(greatest * WORTH[materialId] * CUTS[cut])),
      ];
      return { id: row * 10 + column + 1, stoneId, materialId, price1: price(0), price2: price(1), price3: price(2) };
    }),
  ),
);
