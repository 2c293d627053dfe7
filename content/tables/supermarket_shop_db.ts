import type { SupermarketShopRow } from '../schema';
import { table } from '../schema/table';
import items from './item_template_db';

/** An item on the shelf, with its own name and picture, and with its own words unless the shop has others. */
function goods(id: number, itemId: number, unitName: string, basePrice: number, desc?: string): SupermarketShopRow {
  const item = items[itemId];
  if (!item) throw new Error(`the supermarket sells ${itemId}, but there is no such item`);
  return {
    id,
    type: 1,
    order: 0,
    name: item.name,
    desc: desc ?? item.desc,
    icon: item.icon,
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
  goods(1, 2070, '个', 3000, '小巧便携的净水装置'), // 简易净水器
  goods(2, 2071, '块', 800, '抗菌面料特制的棉布'), // 除菌棉布
  goods(3, 2072, '瓶', 500, '有效杀菌，避免误食'), // 消毒液
  goods(4, 2073, '袋', 10, '是希望，是开始'), // 种子
  goods(5, 2074, '本', 2000), // 书籍（礼仪）
  goods(6, 2075, '本', 2000), // 书籍（花卉）
  goods(7, 2076, '本', 2000), // 书籍（摄影）
  goods(8, 2077, '本', 2000), // 书籍（音乐）
  goods(9, 2050, '支', 1500), // 口红
  goods(10, 2051, '瓶', 1500), // 香水
  goods(11, 2052, '个', 1500), // 名牌包
  goods(12, 2053, '个', 1500), // 小花束礼盒
  goods(13, 2054, '个', 1500), // 玩偶熊
  goods(14, 2055, '条', 1500), // 公主裙
  goods(15, 2056, '块', 1500), // 名表
  goods(16, 2057, '条', 1500), // 项链
  goods(17, 2058, '张', 1500), // 黑胶唱片
]);
