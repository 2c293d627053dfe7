import { PEOPLE } from '../cast';
import { table } from '../schema/table';
import { headOf } from '../talks/compile';

const about: Record<number, string> = {
  1: '在广场唱歌的姑娘。唱得上最高的音，说不出最轻的话。',
  2: '《河畔日报》唯一的记者，也是唯一的摄影师、校对和送报员。',
  3: '会给花起名字。听说她说话的时候，花会转过来。',
  4: '在船上长大的姑娘。这条河里的鱼，她叫得出一半的名字。',
  5: '你的债主。声音很凶，晚上喝热牛奶。',
  6: '银行经理。领带永远是直的，人也是。',
  7: '超市老板娘。嗓门能叫醒三条街。',
  8: '彩票站的老人家，有一抽屉没刮开的“说不定”。',
  9: '酒馆老板。话不多，可是每句都记得住。',
  10: '拍卖师。锤子一落，谁也不许后悔。',
  11: '看了一辈子石头，石头也看了他一辈子。',
  12: '卖鱼的。他说的话要打八折，他卖的鱼不用。',
  13: '仓库工头。嘴硬，心软，腰不好。',
  14: '地铁安检员。梦想是看透一个谜。',
  15: '教了四十年音乐，现在教整个广场。',
  16: '公园棋王。赢了不说话，输了话很多。',
  17: '收旧货的老人，从前开过船。',
  18: '河景公寓的房东。管天管地，还管你吃没吃早饭。',
  19: '滑板少年。摔得最多，笑得也最多。',
  20: '快递员。全城的门铃都认得他的手指。',
  21: '诊所的医生。药开得少，薄荷糖给得多。',
};

/** First message on the phone, for those who write. */
const FIRST_CHATS: Record<number, number> = { 1: 101, 2: 201, 3: 301, 4: 401, 5: 501, 20: 2001 };

export default table(
  'plot_npc_db',
  PEOPLE.map((person) => ({
    id: person.id,
    npcTag: person.tag,
    name: person.name,
    nickName: person.nickName,
    age: person.age,
    icon: headOf(person),
    painting: `2d/painting/${person.spineId}`,
    nameIcon: '',
    tagIcon: '',
    desc: about[person.id],
    spineId: person.spineId,
    chatPreDialogueId: FIRST_CHATS[person.id] ?? 0,
  })),
);
