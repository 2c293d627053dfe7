/*
 * Describes three containers by what they cost and what may lie in them. Each call gives only what
 * differs, and container adds the shared weights, pictures and price steps.
 */
import type { ContainerBlindBoxRow } from '../schema';
import { table } from '../schema/table';

/** Look-alikes of the rare goods, so that a shadow may be either. */
const common = [3002, 3004, 3006, 3008, 3010, 3012, 3014, 3016, 3018, 3020];

interface Box extends Pick<ContainerBlindBoxRow, 'id' | 'weight' | 'originPrice' | 'perAddPrice' | 'rareItemWeight'> {
  /**
   * In percent, from 0 to 100; a greater number would make the weight for no rare item negative.
   */
  chanceOfRare: number;
}

function container({ id, chanceOfRare, rareItemWeight, ...box }: Box): ContainerBlindBoxRow {
  // For a chance of 30 the weights are 70 for no rare item and 30 for one. The chance itself is
  // taken out of the spread and doesn't reach the row.
  return {
    id,
    ...box,
    allNumWeight: [
      [2, 20],
      [3, 50],
      [4, 30],
    ],
    rareNumWeight: [
      [0, 100 - chanceOfRare],
      [1, chanceOfRare],
    ],
    rareItemWeight,
    itemWeight: common.map((itemId) => [itemId, 10]),
    boxOpenIcon: `2d/ui/container/open${id}`,
    boxCloseIcon: `2d/ui/container/close${id}`,
    addPriceRatio: [0.95, 0.85, 0.7, 0.55, 0.4, 0.28, 0.18, 0.1, 0.05],
    rareItemShowIds: rareItemWeight.map(([itemId]) => itemId),
  };
}

/**
 * Rare weights count against their own sum, which needn't be 100: in container 3 they add up to
 * 200, so 180 for item 3019 is 90%.
 */
export default table('container_blind_box_db', [
  container({
    id: 1,
    weight: 60,
    originPrice: 500,
    perAddPrice: 100,
    chanceOfRare: 30,
    rareItemWeight: [
      [3051, 30],
      [3055, 30],
      [3053, 20],
      [3052, 15],
    ],
  }),
  container({
    id: 2,
    weight: 30,
    originPrice: 2600,
    perAddPrice: 400,
    chanceOfRare: 20,
    rareItemWeight: [
      [3054, 30],
      [3056, 25],
      [3009, 20],
      [3007, 15],
      [3013, 10],
    ],
  }),
  container({
    id: 3,
    weight: 10,
    originPrice: 7000,
    perAddPrice: 1000,
    chanceOfRare: 14,
    rareItemWeight: [
      [3019, 180],
      [3001, 8],
      [3017, 6],
      [3015, 3],
      [3003, 1],
      [3011, 1],
      [3005, 1],
    ],
  }),
]);
