/*
 * Describes what can fall from a tree. Each row starts as a copy of a common default and names
 * only what differs: plain finds are type 1, cats 2, the box 3, the red packet 4 and the scratch
 * card 5.
 */
import type { TreeDropRow } from '../schema';
import { table } from '../schema/table';

/**
 * The spread must come first in each row, or these defaults would overwrite the row's own values.
 * Copies are shallow: both cats share this empty item array.
 */
const drop: TreeDropRow = {
  id: 0,
  name: '',
  type: 1,
  item: [],
  dropTime: 0.7,
  qualityGuaranteeHour: -1,
  spine: '',
  words: [],
  catId: 0,
  dailyLimitCount: 0,
  maxAmount: 0,
};

/**
 * Cats have a catId and a spine but no item; the box has both spine and item.
 */
export default table('tree_drop_db', [
  { ...drop, id: 1, name: '野果', item: [5024, 1], words: ['哎呀，砸到头了……还挺甜。', '树请我吃果子！'] },
  { ...drop, id: 2, name: '松果', item: [1139, 1], words: ['松鼠，这个我先借走了。'] },
  { ...drop, id: 3, name: '银杏叶', item: [1140, 1], words: ['一片黄黄的小扇子。'] },
  { ...drop, id: 4, name: '木头小鸟', item: [5026, 1], dailyLimitCount: 1, words: ['咦？这只鸟不会飞。'] },
  {
    ...drop,
    id: 5,
    name: '小黑猫',
    type: 2,
    spine: 'mao_tree_01',
    catId: 1,
    dailyLimitCount: 1,
    words: ['喵？是煤球吗？', '它看了我一眼，又假装没看见。'],
  },
  {
    ...drop,
    id: 6,
    name: '小花猫',
    type: 2,
    spine: 'mao_tree_02',
    catId: 2,
    dailyLimitCount: 1,
    words: ['树上长猫了！'],
  },
  {
    ...drop,
    id: 7,
    name: '藏起来的盒子',
    type: 3,
    item: [2, 60],
    spine: 'lihe',
    dailyLimitCount: 1,
    words: ['谁把盒子藏在树上？'],
  },
  { ...drop, id: 8, name: '树上的红包', type: 4, item: [5025, 1], dailyLimitCount: 1, words: ['树也会发红包！'] },
  {
    ...drop,
    id: 9,
    name: '刮刮乐',
    type: 5,
    item: [5018, 1],
    dailyLimitCount: 1,
    maxAmount: 5,
    words: ['天上掉彩票了！'],
  },
]);
