import { table } from '../schema/table';

export default table('item_change_point_event_db', [
  { id: 1, desc: '广告发奖', pointEventId: 70001 },
  { id: 2, desc: '福利任务物品', pointEventId: 70002 },
  { id: 3, desc: '录屏分享成功', pointEventId: 70003 },
]);
