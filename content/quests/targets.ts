import { RESIDENTS } from '../cast';
import { isReleased } from '../released';
import type { Advice, BaseTaskRow, Condition, LifeTargetRow, PathPointId } from '../schema';
import { talks } from '../talks';
import { chainTriggers } from './chapters';
import { LAST_EVENING } from './lastEvening';
import { BEFORE_IT_SAILS, SAILS_AGAIN } from './lastFerry';
import { DUE_TONIGHT, IN_NEED, OWES_NOTHING } from './sums';
import { THE_END } from './thoughts';
import { watch } from './watch';

/**
 * What one lives for, in the corner of the screen: the first that holds. Below it stands what fits the moment: two pieces
 * of its own advice, then one of the last row, which names whatever is new in the city.
 */

/**
 * Chosen once, these are not advised again. Saved games remember it by these numbers, which never change; what is new
 * takes the next one after the highest.
 */
const FOLLOWED: Record<string, number> = {
  'NPCJiangJiang.about': 30423,
  'NPCZhaoDeYi.why': 30482,
  'NPCMaoBuBa.rumour': 30550,
  'NPCMaoBuBa.listen': 30551,
  'NPCJiaYiFang.chess': 30961,
  'NPCJiaYiFang.paid': 30963,
  'NPCQiGai.soup': 31022,
  'NPCGuiFuRen.look': 31082,
  'BuildingRiverApartment.names': 31922,
  'BuildingPavilion.read': 32043,
  'BuildingContainer.mail': 32761,
  'BuildingFerry.repairs': 33002,
};
const followed: BaseTaskRow[] = [];

/** The base task that remembers it. */
function followedTask(text: string, tag: string, option: string): number {
  const { id: optionId, action } = optionNamed(tag, option);
  const id = FOLLOWED[`${tag}.${action}`];
  const param = String(optionId);
  const known = followed.find((task) => task.id === id);
  if (!id || (known && known.param !== param)) {
    let free = 1 + Math.max(...Object.values(FOLLOWED));
    while (isReleased('base_task_db', free)) free++;
    throw new Error(`targets.ts advises "${text}" once: '${tag}.${action}' needs a number of its own there, ${free}`);
  }
  if (!known)
    followed.push(watch(id, 'MSG_SLELECT_OPTION', 'ACCUMULATE', 1, { bDefaultUnlcok: true, param, desc: text }));
  return id;
}

/** a task that can begin or go on, or somebody whom one doesn't know */
const NAMES = /SERIES_TASK_TRIGGER_ABLE\(\d+\)==1|PLOTMAINSTATE\(\d+\)==2|ISHAVESOMEBODYWECHAT\(\d+\)==0/;

interface More {
  when?: Condition;
  /** not again, once it has been done */
  once?: true;
  /** not again before tomorrow */
  daily?: true;
  /** for those who don't know the name in it; left out: the same with their trade */
  toStrangers?: string;
}

/**
 * Who or what is to be gone to, and the option there that the text means, by its title or name: it is advised only while
 * it is offered. What names none goes with a task, or with a stranger.
 */
function advice(
  text: string,
  tag: PathPointId,
  option = '',
  { when = '', once, daily, toStrangers = withoutName(text, tag) }: More = {},
): Advice {
  if (!option && !tag.startsWith('pier') && !NAMES.test(when))
    throw new Error(`targets.ts advises "${text}", which names neither an answer nor an open task`);
  const optionId = option ? optionNamed(tag, option).id : 0;
  const fresh = once ? `BASESTATE(${followedTask(text, tag, option)})<3` : '';
  const today = daily ? `TODAYEVENT(ADVICE_${optionId})==0` : '';
  const condition = [when, fresh, today].filter(Boolean).join('&&');
  return toStrangers === text ? [text, tag, optionId, condition] : [text, tag, optionId, condition, toStrangers];
}

const optionsOf = (tag: string) =>
  Object.entries(talks.actionIds).flatMap(([name, id]) => {
    const [owner, action] = name.split('.');
    return owner === tag ? [{ id, action, title: titles.get(id) ?? '' }] : [];
  });
const titles = new Map(talks.options.map(({ id, name }) => [id, name]));

function optionNamed(tag: string, title: string): { id: number; action: string } {
  const found = optionsOf(tag).find((one) => one.title === title || one.action === title);
  if (!found) throw new Error(`targets.ts sends people to ${tag} for "${title}", which nobody offers there`);
  return found;
}

const residentAt = (tag: string) => RESIDENTS.find((one) => one.tag === tag);
/** as it stands over their heads */
const nameOf = (tag: string) => residentAt(tag)?.name ?? '';
function withoutName(text: string, tag: string): string {
  const { name = '', nickName = '', trade = '' } = residentAt(tag) ?? {};
  return text.includes(name) ? text.replace(name, trade) : text.replace(nickName, trade);
}

/** everybody who has a task to give */
const offers = chainTriggers.flatMap(({ id, type, param1 }) =>
  type === 1
    ? [advice(`${nameOf(param1)}有事找你`, param1 as PathPointId, '', { when: `SERIES_TASK_TRIGGER_ABLE(${id})==1` })]
    : [],
);
const withinQuotes = (text: string) => text.replaceAll('“', '‘').replaceAll('”', '’');
/** everything that somebody tells once */
const gossip = RESIDENTS.flatMap(({ tag }) =>
  optionsOf(tag).flatMap(({ action, title }) =>
    action.startsWith('news')
      ? [
          advice(`和${nameOf(tag)}聊“${withinQuotes(title)}”`, tag, title, {
            toStrangers: `和${residentAt(tag)?.trade}聊聊`,
          }),
        ]
      : [],
  ),
);

const unknown = (id: number) => ({ when: `ISHAVESOMEBODYWECHAT(${id})==0` });
const HAS_ROD = '[GETITEMAMOUNT(6001)>0||GETITEMAMOUNT(6002)>0||GETITEMAMOUNT(6003)>0]';
const notYetToday = (event: string) => `TODAYEVENT(${event})==0`;
const canFish = { when: `${HAS_ROD}&&mo>=100&&hr<20&&${notYetToday('MSG_FISHING')}` };
const canBid = (gold: number) => ({ when: `mo>=${gold}&&${notYetToday('MSG_PLAY_BLIND_CONTAINER')}` });
const whileOpen = (step: number) => ({ when: `PLOTMAINSTATE(${step})==2` });
const LITTER = '[GETITEMAMOUNT(101)>0||GETITEMAMOUNT(102)>0||GETITEMAMOUNT(103)>0||GETITEMAMOUNT(104)>0]';
const hauling = advice('帮刘工头搬货', 'NPCTingGongZi', '有活干吗？');
/** for whoever can't pay yet, before anything else */
const earning = [
  advice('帮刘工头搬货', 'NPCTingGongZi', '有活干吗？', { when: IN_NEED }),
  advice('帮赵安看安检机', 'NPCYanShuai', '帮忙看安检机', { when: IN_NEED }),
  advice('钓鱼换钱', 'pierMiddle', '', { when: `${IN_NEED}&&${HAS_ROD}&&mo>=100&&hr<20` }),
];
/** for the next debt */
const saving = [
  hauling,
  advice('帮赵安看安检机', 'NPCYanShuai', '帮忙看安检机', { when: IN_NEED }),
  advice('钓一条大鱼', 'pierDown', '', canFish),
  advice('参加拍卖', 'NPCManagerWang', '参加集装箱拍卖', canBid(3000)),
];
/** nobody with a full purse stoops for paper cups */
const litter = advice('把杂物卖给老七', 'NPCQiGai', '卖捡来的东西', { when: `mo<500&&${LITTER}` });
const shopping = advice('去超市逛逛', 'BuildingSupermarket', '进去买东西', { when: 'mo>=500', daily: true });
const afterWork = ([text, at, optionId, when, ...more]: Advice): Advice => [
  text,
  at,
  optionId,
  `${when}&&[TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==1||hr>=18]`,
  ...more,
];
const ticket = advice('问问韩伯的票', 'NPCZhaoDeYi', '有我的票吗？');
const once = { once: true } as const;
const LAST_WORDS = '我来接个人';
const EVENING = 'hr>=17';
/** nobody sleeps through the voyage, and the noodles after it */
const DONE_FOR_TODAY = `hr>=20&&${OWES_NOTHING}&&[mainTaskProgress<51||PLOTMAINSTATE(1524)==4]`;
/** before that day there are more useful things to do */
const SETTLED = 'day>3';

const targets: [when: Condition, title: string, ...Advice[]][] = [
  [
    'day==1',
    '安顿下来',
    litter,
    advice('看看小屋的信箱', 'BuildingContainer', '看看信箱', once),
    advice('去河边认识小渔', 'NPCJiangNan', '', unknown(4)),
    advice('向小渔借根鱼竿', 'NPCJiangNan', '借我一根鱼竿吧', { when: 'ISHAVESOMEBODYWECHAT(4)==1&&mo>=100' }),
  ],
  [
    'day<=3',
    '还债，交朋友',
    hauling,
    afterWork(litter),
    afterWork(shopping),
    advice('看看韩伯的彩票', 'NPCZhaoDeYi', '看看彩票', { when: notYetToday('MSG_PLAY_LOTTERY') }),
    advice('去广场听人唱歌', 'NPCWuChuMan', '', unknown(1)),
  ],
  [
    'GETITEMAMOUNT(2008)==0&&day<=7',
    '租间看河的房子',
    advice('看看公寓', 'NPCGuiFuRen', '房子什么样？', once),
    hauling,
    advice('去拍卖行碰碰运气', 'NPCManagerWang', '参加集装箱拍卖', canBid(1000)),
  ],
  [
    'mainTaskProgress<8',
    '是谁在换灯泡？',
    ...earning,
    advice('问问地铁口的赵安', 'NPCYanShuai', '怎么了？'),
    advice('看看凉亭的柱子', 'BuildingPavilion', '看看柱子上的字', once),
    advice('闻闻老七的汤', 'NPCQiGai', '来一碗汤', once),
  ],
  [
    'mainTaskProgress<15&&GETITEMAMOUNT(7007)>0',
    '查查那张收据',
    ...earning,
    advice('问问老七的排骨', 'NPCQiGai', '哪儿来的排骨？'),
    advice('听罗大姐说别的', 'NPCJiangJiang', '最近生意怎么样？', once),
    advice('看看公寓的门牌', 'BuildingRiverApartment', '看看门牌', once),
  ],
  [`mainTaskProgress<21&&${DUE_TONIGHT}`, '和钱老板两清', ...saving],
  // he doesn't call every night
  ['mainTaskProgress<21', '攒钱还下一笔', ...saving],
  [
    // until he calls again
    'mainTaskProgress<27&&BASESTATE(7226)<3',
    '等一个不来的电话',
    advice('去酒馆门口坐坐', 'NPCMaoBuBa', '又看了眼手机', { when: EVENING }),
    advice('去公园看人等棋', 'NPCJiaYiFang', '解一局残棋', once),
    ...earning,
  ],
  [
    'mainTaskProgress<34',
    '他借钱干什么？',
    advice('按一下 302 的门铃', 'BuildingRiverApartment', '', whileOpen(1511)),
    advice('问问阿树', 'NPCMaoBuBa', '最近有什么传闻？', { once: true, when: EVENING }),
    ...earning,
  ],
  [
    'PLOTMAINSTATE(2721)>=2&&PLOTMAINSTATE(2722)<4',
    '替七叔想个理由',
    advice('去他那儿坐坐', 'NPCQiGai', '来一碗汤', once),
    advice('去酒馆门口想想', 'NPCMaoBuBa', '我有点累', { once: true, when: EVENING }),
  ],
  [
    'mainTaskProgress<41',
    '瞒住七叔',
    advice('陪他喝碗汤', 'NPCQiGai', '来一碗汤', once),
    advice('去找韩伯说不定', 'NPCZhaoDeYi', '您自己刮不刮？', once),
    ...earning,
  ],
  ['mainTaskProgress<51', '等河涨水', advice('去看看小渔的船', 'BuildingFerry', '看看修得怎样', once), ...earning],
  [
    `${SAILS_AGAIN}&&PLOTMAINSTATE(2731)<4`,
    '傍晚五点开船',
    advice('去河边找小渔', 'NPCJiangNan', '', whileOpen(2731)),
    ticket,
  ],
  [
    BEFORE_IT_SAILS,
    '请七叔上船',
    advice('陪七叔坐到傍晚', 'NPCQiGai', '坐到傍晚'),
    advice('他在锅旁边', 'NPCQiGai', '', whileOpen(2732)),
    ticket,
  ],
  [
    'PLOTMAINSTATE(2733)<4',
    '去看看七叔',
    advice('他在仓库旁边', 'NPCQiGai', '', {
      when: '[SERIES_TASK_TRIGGER_ABLE(2721)==1||PLOTMAINSTATE(2721)==2||PLOTMAINSTATE(2722)==2||PLOTMAINSTATE(2733)==2]',
    }),
    advice('去河边找小渔', 'NPCJiangNan', '', whileOpen(1422)),
  ],
  [
    'PLOTMAINSTATE(1524)<4',
    '煮碗面，上三楼',
    advice('向罗大姐要把面', 'NPCJiangJiang', '', whileOpen(1521)),
    advice('向七叔借口锅', 'NPCQiGai', '', whileOpen(1523)),
    advice('向海哥借根葱', 'NPCHeiMao', '', whileOpen(1522)),
    advice('去敲 302 的门', 'BuildingRiverApartment', '', whileOpen(1524)),
  ],
  [
    LAST_EVENING,
    '回家，想想今天',
    advice('上楼睡觉', 'Bed2', `evening${THE_END}`, { when: 'GETITEMAMOUNT(2008)>0' }),
    advice('回小屋睡觉', 'Bed1', `evening${THE_END}`, { when: 'GETITEMAMOUNT(2008)==0' }),
  ],
  [
    'mainTaskProgress<61',
    '别跟谁两清',
    advice('欠周大海一根葱', 'NPCHeiMao', '那根葱怎么还？'),
    advice('欠陈棋王一盘棋', 'NPCJiaYiFang', '下一局茶钱棋', once),
    ...earning,
  ],
  [
    `BASESTATE(${talks.heardIds[`NPCYanShuai.${optionNamed('NPCYanShuai', LAST_WORDS).action}`]})<3`,
    '清晨去地铁口，带个包子',
    advice('清晨的地铁口', 'NPCYanShuai', LAST_WORDS),
  ],
  [
    '',
    '别跟谁两清',
    ...offers,
    ...gossip,
    advice('去广场唱一段', 'ChangGe', '跟着合唱团唱一段', { when: `${SETTLED}&&${notYetToday('MSG_PLAY_CHORUS')}` }),
    advice('去公园下盘棋', 'NPCJiaYiFang', '解一局残棋', { when: `${SETTLED}&&${notYetToday('MSG_CHESS')}` }),
    advice('去秋千上坐坐', 'CaoChangJiaoHu', '坐上去', { when: SETTLED, daily: true }),
    advice('上楼睡到明天', 'Bed2', '结束今天', { when: `GETITEMAMOUNT(2008)>0&&${DONE_FOR_TODAY}` }),
    advice('回家睡到明天', 'Bed1', '结束今天', { when: `GETITEMAMOUNT(2008)==0&&${DONE_FOR_TODAY}` }),
  ],
];

export const lifeTargets: LifeTargetRow[] = targets.map(([condition, title, ...advices], index) => ({
  id: index + 1,
  condition,
  title,
  advices,
}));

export const followedAdvice = followed;
