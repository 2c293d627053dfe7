import { table } from '../schema/table';
import reasons from './item_reason_db';

export default table('item_change_point_event_db', [
  { id: 1, desc: '广告发奖', pointEventId: 70001 },
  { id: 2, desc: '福利任务物品', pointEventId: 70002 },
  { id: 3, desc: '录屏分享成功', pointEventId: 70003 },
  // gold is reported under the number of its reason: testers read what it means
  ...Object.values(reasons)
    .filter(({ desc }) => desc)
    .map(({ id, desc }) => ({ id, desc, pointEventId: 0 })),
]);
