import type { BaseTaskRow, Condition } from '../schema';
import { darkens, recalls } from '../talks/effects';
import type { Action } from '../talks/Talk';
import { BACK_ASHORE, OTHER_THINGS } from './lastFerry';
import { LOVED } from './love';
import { LAMPS_LIT } from './nightfall';
import { BEFORE_THE_VOYAGE, FERRY_IS_SECRET } from './secrets';
import { paidBy, sumOf } from './sums';
import { watch } from './watch';

/**
 * What comes to mind in bed: the day, told on a black screen, or something from long ago. Each comes once: its first
 * number is the one by which saved games remember it.
 */

/** Here the story ends, and life goes on. Whoever doesn't think of it in bed dreams of it. */
export const THE_END = 13;
const END_READ = 7301;
/** they lie at the door, under a bowl, on the morning after the last words */
export const HIS_GLASSES = 9702;
/** nothing new is taught between the voyage and that morning */
export const LET_IT_END: Condition = `[PLOTMAINSTATE(2732)<4||GETITEMAMOUNT(${HIS_GLASSES})>0]`;
/** … and nothing else happens between the noodles and it */
export const LET_IT_REST: Condition = `[PLOTMAINSTATE(1524)<4||GETITEMAMOUNT(${HIS_GLASSES})>0]`;
const WALKED_TODAY = 'TODAYEVENT(MSG_FINISH_LOVE_FOLLOW)==1';

const evenings: [number: number, id: number, when: Condition, content: string][] = [
  [2, 1, 'day==1', '城市把灯一盏盏点亮，像在数还没回家的人。'],
  [3, 3, 'mainTaskProgress==8', `${paidBy(7)}，换了一只灯泡、两片瓦、三斤糖、一锅排骨。你重算了一遍，还是很便宜。`],
  [4, 4, 'day>=15&&day<18', '今天有人问路。你还没想，手先抬起来了。指对了。'],
  [5, 5, 'mainTaskProgress==21', '不欠钱的第一个晚上。你把手机放在枕头边，音量调到最大。'],
  [6, 6, 'mainTaskProgress==27', `他欠你${sumOf(26)}。你把欠条压在枕头底下，睡得比欠他的时候踏实。`],
  [7, 7, 'day==31', '全城的窗都亮着。数到最后一扇，它眨了眨。'],
  [8, 8, `day==40&&${FERRY_IS_SECRET}`, '雨还在下，没人提船。只有那口锅一直小火。'],
  [9, 12, `PLOTMAINSTATE(2722)==4&&${BEFORE_THE_VOYAGE}`, '“不还，借给他。”你把这句话又想了一遍，哪个字都不重。'],
  [
    10,
    THE_END,
    `PLOTMAINSTATE(1524)==4&&BASESTATE(${END_READ})<3`,
    '三楼在洗碗。就一只碗，洗了一首歌那么久。还债的故事，讲到这里讲完了。欠着的日子，明早六点四十，照常。',
  ],
  // the night after the voyage
  [15, 14, BACK_ASHORE, '四十一个人上了船，四十一个人下了船。三十八年前少的那一趟，今晚补上了。'],
  [11, 9, `${LOVED}&&${WALKED_TODAY}&&${OTHER_THINGS}`, '今天回家的路，比平时短。你们又走了一遍。'],
];

const memories: [number: number, id: number, when: Condition][] = [
  [12, 5, 'mainTaskProgress>21'],
  [13, 6, 'day>=35&&day<45'],
  [14, 7, 'PLOTMAINSTATE(1524)==4'],
];

export const narrations: [id: number, content: string][] = [
  ...evenings.map(([, id, , content]): [number, string] => [id, content]),
  [11, '钟响了一声。对岸亮起一盏灯，又亮起一盏。'],
  // where everything began
  [10, '清晨六点四十分，有个人下了车，晕倒在地铁口。你跑过去，手里拿着一只包子。'],
];

export const thoughtTasks: BaseTaskRow[] = [
  watch(END_READ, 'MSG_READ_NARRATION', 'EQUAL', THE_END, { bDefaultUnlcok: true, desc: '故事讲完了' }),
];

export const thoughts: Record<string, Action> = Object.fromEntries([
  ...evenings.map(([number, id, when]): [string, Action] => [
    `evening${id}`,
    { text: '想想今天', does: darkens(id), when: `${when}&&hr>=${LAMPS_LIT}`, once: number },
  ]),
  ...memories.map(([number, id, when]): [string, Action] => [
    `memory${id}`,
    { text: '想起一件事', does: recalls(id), when, once: number },
  ]),
]);
