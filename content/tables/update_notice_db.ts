/*
 * Lists the lines of the update notice, one row each, with empty text where a line has nothing to
 * say.
 */
import { table } from '../schema/table';

/**
 * Spread into each row, so number and date stay equal across the notice.
 */
const first = { noticeId: 1, year: 2026, month: 12, day: 23 };

/** Lines of one notice stand together. */
export default table('update_notice_db', [
  {
    id: 1,
    ...first,
    update: '河畔市开门啦！街道、河、公园和二十位邻居都在等你。',
    bug: '',
    optimize: '路灯现在会准时亮。',
  },
  {
    id: 2,
    ...first,
    update: '三座钓台可以钓鱼，下小雨的晚上有惊喜。',
    bug: '猫不再卡在打字机里。',
    optimize: '包子出笼快了半分钟。',
  },
  { id: 3, ...first, update: '手机里可以和朋友聊天了。', bug: '', optimize: '' },
]);
