/*
 * Lists all that can be caught, fish as well as rubbish. Each entry gives its own habits, weight
 * and price; fish fetches the words and picture from the item with the same id and fills in
 * defaults for the rest. Rubbish goes through thing, which calls fish with other defaults.
 */
import type { FishRow, Range } from '../schema';
import { table } from '../schema/table';
import items from './item_template_db';

/**
 * A list of ranges, unlike the single range of ALL_YEAR, so a catch can have several times of day.
 */
const ALL_DAY: Range[] = [[0, 24]];
const ALL_YEAR: Range = [1, 365];

/**
 * The four fields without a default; any other field of the row may be given to replace one.
 */
interface Catch extends Partial<FishRow> {
  id: number;
  habit: string;
  weightRange: Range;
  priceRange: Range;
}

/** Name, words and picture are those of the item. */
function fish(row: Catch): FishRow {
  // The id must exist in item_template_db, otherwise this throws while the table is being loaded.
  const { name, desc, icon } = items[row.id];
  // The row is spread last, so its values win. Fish 6101 gives no specialOpeForWeight and gets 1 *
  // 0.75 = 0.75, while 6114 sets 12 in place of 25 * 0.75 = 18.75.
  return {
    name,
    desc,
    icon,
    fishPrefab: `game/fish/${row.id}`,
    bFish: true,
    bOnlyOne: false,
    dayOfYears: ALL_YEAR,
    hoursOfDay: ALL_DAY,
    specialOpeForWeight: row.weightRange[1] * 0.75,
    baseRatio: 0.45,
    addRatio: 0.25,
    eatDuration: [1.6, 3],
    consumeDurability: 1,
    ...row,
  };
}

/**
 * The 99 lies far above the heaviest thing, which weighs 2, so no thing reaches it. Without it the
 * default would be three quarters of the greatest weight.
 */
const thing = (id: number, habit: string, weightRange: Range): FishRow =>
  fish({
    id,
    habit,
    weightRange,
    priceRange: [1, 2],
    bFish: false,
    specialOpeForWeight: 99,
    baseRatio: 0.8,
    eatDuration: [3, 5],
  });

/**
 * Hours may be fractions: 18.5 is half past six in the evening.
 */
export default table('fish_db', [
  thing(104, '漂在哪儿，就是哪儿', [0.1, 0.3]),
  thing(114, '沉在岸边，等另一只', [0.5, 1]),
  thing(115, '泡了很多年，还是浮着', [0.8, 2]),
  thing(3006, '躺在河底，很有耐心', [0.3, 0.8]),
  fish({ id: 6101, habit: '岸边，全天，来者不拒', weightRange: [0.2, 1], priceRange: [24, 37] }),
  fish({
    id: 6102,
    habit: '水草多的地方，白天',
    weightRange: [1, 6],
    priceRange: [30, 45],
    hoursOfDay: [[6, 18]],
    consumeDurability: 2,
  }),
  fish({
    id: 6103,
    habit: '上游，喜欢早晨',
    weightRange: [0.8, 5],
    priceRange: [36, 55],
    hoursOfDay: [[6, 11]],
    consumeDurability: 2,
  }),
  fish({ id: 6104, habit: '石头缝里，成群结队', weightRange: [0.05, 0.2], priceRange: [20, 33], eatDuration: [1, 2] }),
  fish({
    id: 6105,
    habit: '下游，一年四季横着走',
    weightRange: [0.2, 0.6],
    priceRange: [26, 44],
  }),
  fish({
    id: 6106,
    habit: '水流急的地方',
    weightRange: [0.5, 4],
    priceRange: [33, 52],
    eatDuration: [1.2, 2.2],
    consumeDurability: 2,
  }),
  fish({
    id: 6107,
    habit: '春天到夏天，爱生气',
    weightRange: [0.3, 1.5],
    priceRange: [30, 48],
    dayOfYears: [36, 200], // from 立春 on
  }),
  fish({
    id: 6108,
    habit: '天黑以后，最爱下小雨的晚上',
    weightRange: [0.1, 0.8],
    priceRange: [44, 74],
    hoursOfDay: [[18.5, 24]],
    baseRatio: 0.3,
  }),
  fish({
    id: 6109,
    habit: '泥里，傍晚出来散步',
    weightRange: [0.2, 1.2],
    priceRange: [33, 52],
    hoursOfDay: [[16, 24]],
  }),
  fish({ id: 6110, habit: '下游的石头堆', weightRange: [0.1, 0.5], priceRange: [37, 57] }),
  fish({ id: 6111, habit: '下游，见一次少一次', weightRange: [0.3, 2], priceRange: [30, 48], baseRatio: 0.3 }),
  fish({
    id: 6112,
    habit: '一辈子只肯上来一次',
    weightRange: [8, 20],
    priceRange: [290, 422],
    bOnlyOne: true,
    baseRatio: 0.2,
    consumeDurability: 6,
  }),
  fish({ id: 6113, habit: '中游，喜欢亮晶晶的东西', weightRange: [0.2, 1.5], priceRange: [35, 53] }),
  fish({
    id: 6114,
    habit: '深水，力气大得吓人',
    weightRange: [5, 25],
    priceRange: [55, 92],
    specialOpeForWeight: 12,
    baseRatio: 0.25,
    consumeDurability: 5,
  }),
  fish({ id: 6115, habit: '河底的泥里，一动不动', weightRange: [0.1, 0.7], priceRange: [15, 26] }),
]);
