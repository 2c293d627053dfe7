import type { SupermarketShopRow } from '../schema';
import { table } from '../schema/table';

function goods(
  id: number,
  name: string,
  unitName: string,
  itemId: number,
  basePrice: number,
  desc: string,
  icon: string,
): SupermarketShopRow {
  return {
    id,
    type: 1,
    order: 0,
    name,
    desc,
    icon: `2d/itemIcon/${icon}`,
    unitName,
    Condition: '',
    menuId: 0,
    taskId: '',
    basePrice,
    priceFluctuationRange: [0, 0],
    itemIds: [[itemId, 1]],
    priceWeight: [1],
    discountWeight: [],
    discountRatio: [],
    dailyLimit: 10,
    discountDailyLimit: 0,
    foreverLimit: 0,
    durability: [],
    statisPoint: 0,
  };
}

export default table('supermarket_shop_db', [
  goods(1, '简易净水器', '个', 2070, 3000, '小巧便携的净水装置', 'item3061'),
  goods(2, '除菌棉布', '块', 2071, 800, '抗菌面料特制的棉布', 'item3062'),
  goods(3, '消毒液', '瓶', 2072, 500, '有效杀菌，避免误食', 'item3063'),
  goods(4, '种子', '袋', 2073, 10, '是希望，是开始', 'item3064'),
  goods(5, '书籍（礼仪）', '本', 2074, 2000, '书籍——礼仪', 'item3079'),
  goods(6, '书籍（花卉）', '本', 2075, 2000, '书籍——花卉', 'item3078'),
  goods(7, '书籍（摄影）', '本', 2076, 2000, '书籍——摄影', 'item3080'),
  goods(8, '书籍（音乐）', '本', 2077, 2000, '书籍——音乐', 'item3081'),
  goods(9, '口红', '支', 2050, 1500, '口红', 'item2050'),
  goods(10, '香水', '瓶', 2051, 1500, '香水', 'item2051'),
  goods(11, '名牌包', '个', 2052, 1500, '名牌包', 'item2052'),
  goods(12, '小花束礼盒', '个', 2053, 1500, '小花束礼盒', 'item2053'),
  goods(13, '玩偶熊', '个', 2054, 1500, '玩偶熊', 'item2054'),
  goods(14, '公主裙', '条', 2055, 1500, '公主裙', 'item2055'),
  goods(15, '名表', '块', 2056, 1500, '名表', 'item2013'),
  goods(16, '项链', '条', 2057, 1500, '项链', 'item2005'),
  goods(17, '黑胶唱片', '张', 2058, 1500, '黑胶唱片', 'item2058'),
]);
