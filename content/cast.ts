import { AT_LUNCH, IN_THE_EVENING } from './quests/bankHours';
import { BACK_ASHORE, RAN_AWAY, SAILS_AGAIN } from './quests/lastFerry';
import type { Condition } from './schema/common';
import type { PlaceId, SpineId } from './schema/ids';
import { unique } from './schema/table';

/**
 * The people who live here. Their looks stand by skeleton in art/people/looks.ts, and what those on the map say in
 * talks/, by name; whoever lacks one is a type error.
 */

interface Facts {
  /** key of the tables; the phone, stories and gifts name people by it */
  id: number;
  name: string;
  /** how others call them */
  nickName: string;
  age: number;
  about: string;
  /** stamped on the card with which they are introduced */
  stamp: string;
  /**
   * Skeleton "2d/spine/" + id with the skin "normal"; pictures "2d/head/" + id for stories, chats and phone,
   * "2d/painting/" + id for introductions and the love book.
   */
  spineId: SpineId;
  /** colour of their card when they are introduced */
  tone?: `#${string}`;
  /** number of the first message on the phone, for those who write: see phone/chats.ts */
  firstChat?: number;
}

/** Somebody whom one can meet. */
interface Resident extends Facts {
  /** name of the placement and of its template */
  tag: string;
  /** what those call them who haven't talked to them yet */
  trade: string;
  /** usual place, from the plan's upper left corner */
  stands: { x: number; y: number };
  /** belongs to the place like a thing and never walks */
  sits?: true;
  /** other places, each for as long as its condition holds; the first that holds counts */
  day?: readonly (readonly [when: Condition, at: PlaceId])[];
}

export type Person = Resident | (Facts & { tag?: undefined });

/** The four whom one can fall in love with come first. */
const CAST = [
  {
    id: 1,
    name: '苏晚晴',
    nickName: '晚晴',
    age: 24,
    about: '在广场唱歌的姑娘。唱得上最高的音，说不出最轻的话。',
    stamp: '万物有调',
    spineId: 'nvzhu01',
    tone: '#e0517c',
    tag: 'NPCWuChuMan',
    trade: '唱歌的姑娘',
    stands: { x: 1240, y: 2050 },
    firstChat: 101,
  },
  {
    id: 2,
    name: '许知夏',
    nickName: '知夏',
    age: 25,
    about: '《河畔日报》唯一的记者，也是唯一的摄影师、校对和送报员。',
    stamp: '事事头条',
    spineId: 'nvzhu02',
    tone: '#e08a1c',
    tag: 'NPCQiShiYu',
    trade: '拍照的姑娘',
    stands: { x: 430, y: 436 },
    // looks for her cat along the promenade
    day: [['PLOTMAINSTATE(401)==2', 'posHeBian1']],
    firstChat: 201,
  },
  {
    id: 3,
    name: '顾青禾',
    nickName: '青禾',
    age: 26,
    about: '会给花起名字。听说她说话的时候，花会转过来。',
    stamp: '花的监护人',
    spineId: 'nvzhu03',
    tone: '#3f9c58',
    tag: 'NPCYeShuangEr',
    trade: '养花的姑娘',
    stands: { x: 2010, y: 560 },
    firstChat: 301,
  },
  {
    id: 4,
    name: '江小渔',
    nickName: '小渔',
    age: 22,
    about: '在船上长大的姑娘。这条河里的鱼，她叫得出一半的名字。',
    stamp: '替鱼翻译',
    spineId: 'nvzhu04',
    tone: '#1fa3b8',
    tag: 'NPCJiangNan',
    trade: '钓鱼的姑娘',
    stands: { x: 2470, y: 1580 },
    // has left home together with the home; later receives everybody at its plank
    day: [
      [RAN_AWAY, 'posTask13'],
      [`${SAILS_AGAIN}&&PLOTMAINSTATE(2731)<4`, 'ferryPlank'],
    ],
    firstChat: 401,
  },
  {
    id: 5,
    name: '钱有财',
    nickName: '钱老板',
    age: 46,
    about: '你的债主。声音很凶，晚上喝热牛奶。',
    stamp: '不是关心',
    spineId: 'npc_01',
    firstChat: 501,
  },
  {
    id: 6,
    name: '方敬明',
    nickName: '方经理',
    age: 38,
    about: '银行经理。领带永远是直的，人也是。',
    stamp: '小数点',
    spineId: 'npc_02',
    tag: 'NPCYinHangRen',
    trade: '银行经理',
    stands: { x: 1150, y: 552 },
    // eats at the pub, and claps on the square in the evening
    day: [
      [AT_LUNCH, 'PerformJiuGuan3'],
      [IN_THE_EVENING, 'PerformCiShanHui13'],
    ],
  },
  {
    id: 7,
    name: '罗大姐',
    nickName: '罗姐',
    age: 45,
    about: '超市老板娘。嗓门能叫醒三条街。',
    stamp: '三条街的闹钟',
    spineId: 'npc_03',
    tag: 'NPCJiangJiang',
    trade: '超市老板娘',
    stands: { x: 330, y: 1392 },
    // from the ferry she goes where there is soup
    day: [[`${BACK_ASHORE}&&hr>=17`, 'sceneSoup2']],
  },
  {
    id: 8,
    name: '韩伯',
    nickName: '韩伯',
    age: 63,
    about: '彩票站的老人家，有一抽屉没刮开的“说不定”。',
    stamp: '说不定',
    spineId: 'npc_04',
    tag: 'NPCZhaoDeYi',
    trade: '彩票站老板',
    stands: { x: 520, y: 1392 },
  },
  {
    id: 9,
    name: '阿树',
    nickName: '树哥',
    age: 34,
    about: '酒馆老板。话不多，可是每句都记得住。',
    stamp: '记得半句',
    spineId: 'npc_05',
    tag: 'NPCMaoBuBa',
    trade: '酒馆老板',
    stands: { x: 1310, y: 1392 },
  },
  {
    id: 10,
    name: '沈曼',
    nickName: '曼姐',
    age: 33,
    about: '拍卖师。锤子一落，谁也不许后悔。',
    stamp: '三声为定',
    spineId: 'npc_06',
    tag: 'NPCManagerWang',
    trade: '拍卖师',
    stands: { x: 1180, y: 3080 },
  },
  {
    id: 11,
    name: '石三爷',
    nickName: '三爷',
    age: 61,
    about: '看了一辈子石头，石头也看了他一辈子。',
    stamp: '估价中',
    spineId: 'npc_07',
    tag: 'NPCMrSan',
    trade: '玉石摊主',
    stands: { x: 1540, y: 1392 },
  },
  {
    id: 12,
    name: '周大海',
    nickName: '海哥',
    age: 41,
    about: '卖鱼的。他说的话要打八折，他卖的鱼不用。',
    stamp: '请打八折',
    spineId: 'npc_08',
    tag: 'NPCHeiMao',
    trade: '鱼市老板',
    stands: { x: 2030, y: 1392 },
  },
  {
    id: 13,
    name: '刘工头',
    nickName: '老刘',
    age: 48,
    about: '仓库工头。嘴硬，心软，腰不好。',
    stamp: '八百遍',
    spineId: 'npc_09',
    tag: 'NPCTingGongZi',
    trade: '仓库工头',
    stands: { x: 270, y: 3072 },
  },
  {
    id: 14,
    name: '赵安',
    nickName: '小赵',
    age: 27,
    about: '地铁安检员。梦想是看透一个谜。',
    stamp: '看穿饭盒',
    spineId: 'npc_10',
    tag: 'NPCYanShuai',
    trade: '安检员',
    stands: { x: 120, y: 2232 },
  },
  {
    id: 15,
    name: '梅老师',
    nickName: '梅老师',
    age: 64,
    about: '教了四十年音乐，现在教整个广场。',
    stamp: '及格坐下',
    spineId: 'npc_11',
    tag: 'ChangGe',
    trade: '合唱团老师',
    stands: { x: 1400, y: 2056 },
    sits: true,
  },
  {
    id: 16,
    name: '陈棋王',
    nickName: '老陈',
    age: 70,
    about: '公园棋王。赢了不说话，输了话很多。',
    stamp: '再想三天',
    spineId: 'npc_12',
    tag: 'NPCJiaYiFang',
    trade: '下棋的大爷',
    stands: { x: 250, y: 372 },
  },
  {
    id: 17,
    name: '老七',
    nickName: '七叔',
    age: 58,
    about: '收旧货的老人，从前开过船。',
    stamp: '下次不收',
    spineId: 'npc_13',
    tag: 'NPCQiGai',
    trade: '收旧货的人',
    stands: { x: 96, y: 3108 },
    sits: true,
  },
  {
    id: 18,
    name: '包阿姨',
    nickName: '包姐',
    age: 52,
    about: '河景公寓的房东。管天管地，还管你吃没吃早饭。',
    stamp: '从不打听',
    spineId: 'npc_14',
    tag: 'NPCGuiFuRen',
    trade: '公寓房东',
    stands: { x: 2250, y: 560 },
    // has heard better singers, but never misses one, unless she has socks to hang up or windows to count
    day: [['hr>=19&&PLOTMAINSTATE(2813)!=2&&[PLOTMAINSTATE(2823)<4||PLOTMAINSTATE(2824)==4]', 'PerformCiShanHui8']],
  },
  {
    id: 19,
    name: '小凯',
    nickName: '凯凯',
    age: 17,
    about: '滑板少年。摔得最多，笑得也最多。',
    stamp: '刹车在昨天',
    spineId: 'npc_15',
    tag: 'NPCHunHun',
    trade: '滑板少年',
    stands: { x: 1540, y: 2080 },
    // hides from the chess players
    day: [['PLOTMAINSTATE(301)==2', 'NPCHunHun2']],
  },
  {
    id: 20,
    name: '阿飞',
    nickName: '飞哥',
    age: 23,
    about: '快递员。全城的门铃都认得他的手指。',
    stamp: '只按三下',
    spineId: 'npc_21',
    firstChat: 2001,
  },
  {
    id: 21,
    name: '温医生',
    nickName: '温医生',
    age: 31,
    about: '诊所的医生。药开得少，薄荷糖给得多。',
    stamp: '想家加一颗',
    spineId: 'npc_22',
    tag: 'NPCDoctorQi',
    trade: '诊所医生',
    stands: { x: 2220, y: 2236 },
    // music is good for the heart, but she can't leave with her hand in a jar, or an old bill open
    day: [['hr>=19&&PLOTMAINSTATE(3111)!=2&&PLOTMAINSTATE(3121)!=2', 'PerformCiShanHui12']],
  },
] as const satisfies readonly Person[];

// has been checked there: who is wrong is told once
const everybody = CAST as readonly unknown[] as readonly Person[];
export const PEOPLE = unique('people', everybody, ({ name }) => name);
export const LOVERS = PEOPLE.slice(0, 4);

type Cast = (typeof CAST)[number];
export type PersonSpine = Cast['spineId'];
/** for passers-by and drivers: nobody who has a name meets their double */
export type FreeSpine = Exclude<SpineId, PersonSpine>;
export type PersonName = Cast['name'];
export type ResidentName = Extract<Cast, { tag: string }>['name'];
export type ResidentTag = Extract<Cast, { tag: string }>['tag'];
type Neighbour = Resident & { tag: ResidentTag };

export const RESIDENTS = PEOPLE.filter((person): person is Neighbour => person.tag !== undefined);

const named = <Someone extends Person>(people: readonly Someone[], name: string): Someone => {
  const person = people.find((one) => one.name === name);
  if (!person) throw new Error(`nobody is called "${name}"`);
  return person;
};
export const personNamed = (name: PersonName): Person => named(PEOPLE, name);
export const residentNamed = (name: ResidentName): Neighbour => named(RESIDENTS, name);
