/*
 * Writes the first conversations row by row, with ids and successors given by hand instead of
 * counted by the writer in Letter.ts. `they` and `me` don't make a row at once: they return a
 * function that waits for the fields its conversation has in common. `conversation` calls these in
 * order and marks the opening. Conditions go another way: `waitFor` puts a row into `chatOptions`
 * while this module loads and leaves only its id in the message, so waitFor(420, ...) yields
 * effectOptionId 1000420. The number given to it has to be the message's own, or two messages
 * could claim the same option.
 */
import { OWES } from '../quests/secrets';
import { watch } from '../quests/watch';
import type { BaseTaskRow, PlotChatRow } from '../schema';
import { message, optionOf } from './Letter';

/** Conversations of the first days. Each message has a number of its own, which stays: what has been said is remembered by it. */

type More = Partial<PlotChatRow>;

/** waits for the condition */
const waitFor = (chatId: number, condition: string): More => ({ effectOptionId: optionOf(chatId, condition) });

/**
 * A line that still lacks what its conversation shares: who writes, or in which group, and the
 * mutexGroup.
 */
type Line = (common: More) => PlotChatRow;

const they = (id: number, content: string, nextIds: number[] = [], more: More = {}): Line => {
  // Later spreads win, so `more` can overrule what the conversation shares. The group needs this:
  // `neighbours` brings only the groupId, and each line adds its own npcId or passerbyId.
  return (common) => message(id, { content, nextIds, ...common, ...more });
};
const me = (id: number, title: string, content: string, nextIds: number[] = [], more: More = {}): Line => {
  // The player's marks come after `common`, so a conversation can't turn an answer into somebody
  // else's message. The delay is 0, where `message` would otherwise set 2, because nobody waits
  // for their own typing.
  return (common) => message(id, { content, nextIds, ...common, bPlayer: true, title, inputDelay: 0, ...more });
};

/** All lines of one conversation share its number; the first opens it. */
function conversation(mutexGroup: number, common: More, ...lines: Line[]): PlotChatRow[] {
  // The first line given is the opening, whatever its id, so the order of the arguments counts
  // here, while further down the nextIds lead. Of the openings, 110 gets bApart; 120 doesn't, as
  // the player writes it, nor does 230, which has a preTaskId, nor 9001, which belongs to a group.
  return lines.map((line, index) => {
    const row = line({ mutexGroup, ...common, ...(index === 0 && { bFirst: true }) });
    // what a task asks for comes without delay
    return row.bFirst && !row.bPlayer && !row.groupId && !row.preTaskId ? { ...row, bApart: true } : row;
  });
}

/**
 * These ids are written out, while lettersOf looks them up by name. They have to agree with
 * PEOPLE, or a conversation lands with the wrong person.
 */
const suWanqing: More = { npcId: 1 };
const xuZhixia: More = { npcId: 2 };
const guQinghe: More = { npcId: 3 };
const jiangXiaoyu: More = { npcId: 4 };
const qianYoucai: More = { npcId: 5 };
const aFei: More = { npcId: 20 };
const neighbours: More = { groupId: 1 };

/** has read that a left shoe was caught */
const SHOE_TOLD = 7001;
/**
 * Joins two conversations: 410 is the id of the message about the shoe, and the param '4' equals
 * the npcId of `jiangXiaoyu`. The neighbours' message 9010 asks for the state of this task, so
 * they speak of the sock only after the shoe. Whoever renumbers 410 has to change it here as well.
 */
export const firstLetterTasks: BaseTaskRow[] = [
  watch(SHOE_TOLD, 'MSG_CHAT_WITH_PLOT_NPC', 'EQUAL', 410, {
    param: '4',
    bDefaultUnlcok: true,
    desc: '听说了那只左脚的鞋',
  }),
];

/**
 * Two nextIds offer the player a choice: 111 leads to 112 or 113, which go on to 114 or 115.
 * Branches may meet again, as 11608 and 11609 both lead to 11610, and an empty list ends the talk.
 * Message 1 is made without `conversation` and so gets no bFirst. Ids have to be unique beyond
 * this list too: `talk` in Letter.ts starts number 16 at 10000 + 16 * 100 = 11600, which is taken
 * here.
 */
export const firstLetters: PlotChatRow[] = [
  // stands in for what is missing, and is never a talk of its own
  they(1, '……')({ npcId: 5, mutexGroup: 1 }),

  // 苏晚晴
  ...conversation(10, suWanqing, they(101, '我是晚晴！这条是试音，下一条才开始唱。')),
  ...conversation(
    11,
    suWanqing,
    they(110, '在吗？我刚想到一句歌词。', [111], { favorabilityRange: [5, 0] }),
    they(111, '“河水不说话，是怕吵醒月亮。”', [112, 113]),
    me(112, '很美', '很美。月亮听了会睁开眼睛的。', [114], { addFavorability: 2 }),
    me(113, '河水打呼噜', '可是我刚才听见河水打呼噜了。', [115], { addFavorability: 3 }),
    they(114, '那下一句给你写。不许偷懒！'),
    they(115, '哈哈哈哈哈，这句也要写进去！'),
  ),
  ...conversation(
    12,
    suWanqing,
    me(120, '问她嗓子好点没', '嗓子好点了吗？今天风大。', [121]),
    they(121, '好多了！你怎么知道我喊哑了？', [122]),
    me(122, '全城都听见了', '全城都听见了，鸽子现在还在讨论。', [123]),
    they(123, '啊啊啊丢死人了！……不过，谢谢你问我。', [], { addFavorability: 2 }),
  ),

  // 许知夏
  ...conversation(20, xuZhixia, they(201, '《河畔日报》许知夏向您问好！今日头条：我加上你啦！')),
  ...conversation(
    21,
    xuZhixia,
    they(210, '看看这张！第八版！', [211], { favorabilityRange: [5, 0] }),
    they(211, '', [212, 213], { picture: '2d/ui/phone/photo/camera', pictureSize: [200, 130] }),
    me(212, '我在哪儿？', '我在照片的哪儿？只看见一个相机。', [214]),
    me(213, '拍得真好', '拍得真好，闪光灯都发光了。', [215], { addFavorability: 2 }),
    they(214, '……发错了。这是我的相机的自拍。'),
    they(215, '你夸它，它会骄傲的。'),
  ),
  // the cat: opens with the task, ends with the message that the task waits for
  ...conversation(
    23,
    xuZhixia,
    they(230, '有线索了吗？我的稿子已经错了十七个字了！', [231], { preTaskId: 402 }),
    me(231, '告诉她纸团上的字', '有张纸团上写着：“黑猫，在船上。”', [232]),
    they(232, '船上！！是小渔家的船！它最爱吃鱼了！', [233]),
    they(233, '等我，我现在就跑过去！', [234]),
    they(234, '', [235], { picture: '2d/ui/phone/photo/cat', pictureSize: [200, 130], inputDelay: 5 }),
    they(235, '找到了！它在船头打呼噜，还胖了一圈。谢谢你！明天的头条是你！', [], { addFavorability: 5 }),
  ),

  // 顾青禾
  ...conversation(30, guQinghe, they(301, '我是青禾。“明天”让我跟你说：它不疼了。')),
  ...conversation(
    31,
    guQinghe,
    they(310, '忙吗？窗台上的茉莉今天开了第一朵。', [311], { favorabilityRange: [5, 0] }),
    they(311, '', [312, 313], { picture: '2d/ui/phone/photo/jasmine', pictureSize: [200, 130] }),
    me(312, '隔着屏幕闻到了', '我隔着屏幕都闻到了。', [314], { addFavorability: 3 }),
    me(313, '给它起名了吗', '给它起名字了吗？', [315], { addFavorability: 2 }),
    they(314, '那你家的屏幕，一定是春天牌的。'),
    they(315, '起了，叫“等你”。……因为它开得慢，要等。'),
  ),

  // 江小渔
  ...conversation(40, jiangXiaoyu, they(401, '喂喂喂！听得见吗！我就在你旁边！信号只有半格！')),
  ...conversation(
    41,
    jiangXiaoyu,
    they(410, '我今天钓上来一只鞋！', [411]),
    they(411, '左脚的！你要不要？', [412, 413]),
    me(412, '等右脚', '先留着，等它把右脚也送来。', [414], { addFavorability: 3 }),
    me(413, '放生吧', '放生吧，它可能有家人。', [415], { addFavorability: 3 }),
    they(414, '有道理！我明天在老地方等右脚！'),
    they(415, '哈哈哈哈！好，我把它放回去，它游走了！……沉了。'),
  ),
  // speaks again once the player has fished
  ...conversation(
    42,
    jiangXiaoyu,
    they(420, '鱼都在打听你！从现在起，再钓上三竿，靴子也算，我就告诉你一个秘密！', [421], {
      favorabilityRange: [8, 0],
      ...waitFor(420, 'PLOTMAINSTATE(201)==4'),
    }),
    they(421, '够三竿啦！秘密就是：下小雨的晚上，水里会亮灯。那是夜光鱼！', [422], {
      baseTaskId: [2101],
      tip: '再钓上三竿',
    }),
    me(422, '一起去看', '下次下雨，一起去看。', [423]),
    they(423, '拉钩！带伞！不对，不带伞！', [], { addFavorability: 4 }),
  ),

  // the fish ask how life is on land
  ...conversation(
    11600,
    jiangXiaoyu,
    they(11600, '鱼问你！陆地上最近怎么样！', [11601, 11602], waitFor(11600, 'day>=5')),
    me(11601, '堵车', '堵车。从桥头堵到桥尾。', [11603], { addFavorability: 3 }),
    me(11602, '挺好的', '挺好的。就是少了点水。', [11603], { addFavorability: 2 }),
    they(11603, '它们也是！早高峰！', [11604]),
    they(11604, '一条大的横在桥洞底下，不肯让。', [11605]),
    they(11605, '它说它在等人。', [11606, 11607]),
    me(11606, '等谁', '等谁？', [11608], { addFavorability: 1 }),
    me(11607, '按喇叭', '让后面的按喇叭。', [11609], { addFavorability: 2 }),
    they(11608, '它不说。脸红了。', [11610]),
    they(11609, '按了。出来一个泡。', [11610]),
    they(11610, '后面的都在鼓掌。有一条在鼓尾巴。', [11611]),
    me(11611, '替我问好', '替我问它们好。', [11612]),
    they(11612, '问了。它们问你：几点下班？'),
  ),

  // 钱有财
  ...conversation(50, qianYoucai, they(501, '刚才电话里的就是我。加你，是为了提醒你还钱。不是别的。')),
  ...conversation(
    51,
    qianYoucai,
    they(510, '下雨天，路滑。摔坏了谁还我钱？', [511, 512], waitFor(510, `isRain==1&&${OWES}`)),
    me(511, '谢谢关心', '谢谢钱老板关心。', [513], { addFavorability: 1 }),
    me(512, '您也慢点走', '您也慢点走。', [514], { addFavorability: 2 }),
    they(513, '谁关心了！我关心的是钱！'),
    they(514, '……知道了。'),
  ),

  // 阿飞
  ...conversation(200, aFei, they(2001, '你的朋友阿飞已送达，请给五星！')),
  ...conversation(
    201,
    aFei,
    they(2010, '兄弟，问你个事：收件人写的是“河边第三棵树”，这算地址吗？', [2011, 2012]),
    me(2011, '算', '算。从左边数还是右边数？', [2013]),
    me(2012, '问问树', '你问问第二棵树，它是邻居。', [2014], { addFavorability: 2 }),
    they(2013, '完了，我从中间数的。'),
    they(2014, '它说它也不熟。'),
  ),

  // 河畔邻居群
  ...conversation(90, neighbours, they(9001, '欢迎新邻居！进群请改备注：楼号+爱吃什么。', [], { npcId: 18 })),
  ...conversation(
    91,
    neighbours,
    they(9010, '谁家的袜子又掉到我的茉莉上了？', [9011], { npcId: 3, ...waitFor(9010, `BASESTATE(${SHOE_TOLD})>=3`) }),
    they(9011, '什么颜色？', [9012], { npcId: 14 }),
    they(9012, '灰的，左脚，脚趾有洞。', [9013, 9014], { npcId: 3 }),
    me(9013, '不是我的', '不是我的，我的洞在脚跟。', [9015]),
    me(9014, '那只鞋在找它', '小渔，你钓的那只鞋，是不是在找它？', [9016]),
    they(9015, '谢谢你的坦诚……', [], { passerbyId: 1 }),
    they(9016, '一家团聚啦！！！', [], { npcId: 4 }),
  ),
];
