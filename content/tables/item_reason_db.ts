/*
 * Makes a row for every number in ITEM_REASON_IDS and looks up its text in reasons.
 */
import { ITEM_REASON_IDS } from '../schema/ids';
import { table } from '../schema/table';

/** Reasons that the game gives; the other numbers are free. */
const reasons: Record<number, string> = {
  18: '选项消耗',
  19: '送出礼物',
  20: '卖出物品',
  21: '卖出所得',
  34: '街上捡到',
  40: '使用鱼饵',
  41: '钓到鱼',
  42: '钓到杂物',
  43: '使用广告券',
  44: '用坏了',
  58: '钓位费',
  90: '买石头',
  91: '得到石头',
  94: '任务奖励',
  106: '制作消耗',
  107: '制作所得',
  126: '扔掉',
  129: '使用',
  178: '刮奖所得',
  182: '刮卡所得',
  223: '卖鱼所得',
  224: '卖鱼',
  237: '超市购物',
  238: '超市商品',
  252: '调试增加',
  253: '调试减少',
};

/**
 * Numbers without a text get an empty desc, which item_change_point_event_db filters out. A reason
 * whose number is not in ITEM_REASON_IDS gets no row.
 */
export default table(
  'item_reason_db',
  ITEM_REASON_IDS.map((text) => ({ id: Number(text), desc: reasons[Number(text)] ?? '' })),
);
