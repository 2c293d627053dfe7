/*
 * Builds the table of passing remarks from two sources: the player's own thoughts, written here in
 * short form, and the remarks gathered from the talks. Each thought is unfolded into full rows
 * first, then the talks' rows are appended as they are.
 */
import { LAMPS_LIT } from '../quests/nightfall';
import type { RoleConversationRow } from '../schema';
import { table } from '../schema/table';
import { talks } from '../talks';

/** What the player's figure thinks near people and places. */
const thoughts: [near: string, condition: string, ...contents: string[]][] = [
  ['BuildingSupermarket', '', '西瓜看起来好甜……', '苹果好圆，就是钱包有点扁。'],
  ['BuildingPub', `hr>=${LAMPS_LIT}`, '酒馆里的灯，黄黄的，像在招手。'],
  ['BuildingPub', 'hr<17', '白天的酒馆，好像在睡懒觉。'],
  ['BuildingBank', 'mo<100', '银行的门真亮，照得我有点穷。'],
  ['BuildingBank', 'mo>=1000', '要不要进去，让小数点看看世面？'],
  ['BuildingClinic', '', '闻到薄荷糖的味道了。'],
  ['BuildingAuction', '', '红毯这么红，心怦怦跳。'],
  ['BuildingContainer', 'hr<9', '早安，我的铁皮屋。'],
  ['BuildingContainer', 'hr>=19', '串灯亮着。今天也辛苦啦。'],
  ['BuildingRiverApartment', 'GETITEMAMOUNT(2008)==0', '总有一天，我也要从那个窗户看河。'],
  ['BuildingRiverApartment', 'GETITEMAMOUNT(2008)>0', '嘿，那扇窗是我的。'],
  ['BuildingPavilion', '', '柱子替人挡着风，坐下就不想起来了。'],
  ['BusStop', '', '要是走累了，就坐一趟车吧。'],
  ['NPCQiGai', '', '汤的味道……肚子叫了一声。'],
  ['NPCWuChuMan', '', '她唱歌的时候，鸽子都不飞了。'],
  ['NPCQiShiYu', '', '小心，不要被拍到打哈欠。'],
  ['NPCYeShuangEr', '', '这里的空气是绿色的。'],
  ['NPCJiangNan', '', '浮漂动了吗？……是我眨眼了。'],
  ['NPCZhaoDeYi', 'bShowLottery==1', '就刮一张……不行，先吃饭。'],
  ['NPCHunHun', '', '看他滑，我膝盖先疼了。'],
];

let id = 0;
const remarks: RoleConversationRow[] = thoughts.flatMap(([conversationNpcName, condition, ...contents]) =>
  contents.map((content) => ({ id: ++id, npcName: '', conversationNpcName, condition, delayTime: 0, content })),
);

export default table('role_conversation_db', [...remarks, ...talks.remarks]);
