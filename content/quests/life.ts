import { LOVERS } from '../cast';
import type { BaseTaskRow, Condition, EvilEyeStrengthenRow, EvilEyeTaskRow, LifeStageRow } from '../schema';
import { closerTask } from '../talks/companion';
import { OTHER_THINGS } from './lastFerry';
import { CLOSER_AT } from './love';
import { LET_IT_END } from './thoughts';
import { watch } from './watch';

/** What one lives for: stages, and the glass eye that helps those who have friends. */

const always = { bDefaultUnlcok: true };

/** base tasks of the life stages */
const STAGE_TASKS = { day3: 2001, fish: 2002, money: 2003, friends: 2004, rich: 2005, loved: 2006 };

export const lifeTasks: BaseTaskRow[] = [
  watch(STAGE_TASKS.day3, 'MSG_ALIVE_TO_DAYINDEX', 'GREATOREQUAL', 3, { ...always, desc: '在河畔市住到第 3 天' }),
  watch(STAGE_TASKS.fish, 'MSG_FISHING', 'ACCUMULATE', 3, { ...always, desc: '钓上 3 竿，什么都算' }),
  watch(STAGE_TASKS.money, 'MSG_MONEY_NUM', 'GREATOR', 1999, { ...always, desc: '口袋里有 2000 块' }),
  watch(STAGE_TASKS.friends, 'MSG_WECHAT_CONTACTS_NUM', 'GREATOREQUAL', 4, { ...always, desc: '手机里有 4 位朋友' }),
  watch(STAGE_TASKS.rich, 'MSG_MONEY_NUM', 'GREATOREQUAL', 10000, { ...always, desc: '口袋里有 10000 块' }),
  watch(STAGE_TASKS.loved, 'MSG_FAVORITE_GREATER_60_NUM', 'GREATOREQUAL', 1, { ...always, desc: '有人很喜欢你' }),

  // what people have heard of when one writes or comes by
  watch(2101, 'MSG_FISHING', 'ACCUMULATE', 3, { desc: '钓上三竿，什么都算' }),
  watch(2104, 'MSG_FISHING_WEIGHT', 'GREATOR', 5, { ...always, desc: '钓到一条五斤以上的鱼' }),

  ...LOVERS.flatMap(({ id, name }) =>
    Object.entries(CLOSER_AT).map(([stage, value]) =>
      watch(closerTask(id, Number(stage)), 'MSG_PLOT_NPC_FAVORABILITY', 'GREATOREQUAL', value, {
        ...always,
        param: String(id),
        desc: `${name}的好感度达到 ${value}`,
      }),
    ),
  ),
];

export const lifeStages: LifeStageRow[] = [
  { id: 1, title: '初来乍到', baseTaskIds: [STAGE_TASKS.day3, STAGE_TASKS.fish], memoryId: 1, evilEyeEffId: 1 },
  { id: 2, title: '站稳脚跟', baseTaskIds: [STAGE_TASKS.money, STAGE_TASKS.friends], memoryId: 2, evilEyeEffId: 2 },
  { id: 3, title: '河畔人家', baseTaskIds: [STAGE_TASKS.rich, STAGE_TASKS.loved], memoryId: 3, evilEyeEffId: 3 },
];

/** whoever has slept all the time is neither tired nor sees better */
const EYE_USED = 2210;

/** The glass eye speaks three times, never twice a day; each time the talk itself settles the task. */
const eyeTalks = [
  { id: 1, story: 'quests.eyeFound', when: 'day>=2&&hr>=8' },
  { id: 2, story: 'quests.eyeSleepy', when: `day>=3&&hr>=10&&BASESTATE(${EYE_USED})>=3` },
  { id: 3, story: 'quests.eyeStronger', when: `hr<10&&usingEffCount>0&&BASESTATE(${EYE_USED})>=3` },
];

/** the last ferry's day belongs to others, and so does the last evening */
export const EYE_SPEAKS: Condition = `${OTHER_THINGS}&&${LET_IT_END}`;

export function eyeTasks(storyId: (name: string) => number): EvilEyeTaskRow[] {
  return eyeTalks.map(({ id, story, when }) => ({
    id,
    baseTaskId: 2200 + id,
    condition: when,
    storyId: storyId(story),
  }));
}

export function eyeBaseTasks(storyId: (name: string) => number): BaseTaskRow[] {
  return [
    watch(EYE_USED, 'MSG_USE_EVIL_EYE', 'ACCUMULATE', 1, { ...always, desc: '请恶魔之眼看一眼' }),
    ...eyeTalks.map(({ id, story }) =>
      watch(2200 + id, 'MSG_FINISH_STROY', 'EQUAL', storyId(story), { ...always, desc: '听恶魔之眼说话' }),
    ),
  ];
}

const USES = 1;
const REST = 2;
const LONGER = 3;

/** Friends make it see longer, and more often. */
export const eyeStrengths: EvilEyeStrengthenRow[] = [
  {
    id: 1,
    type: USES,
    condition: 'ISLIFESTAGEREWARDED(1)==1',
    value: 1,
    desc: '可以多看一次',
    unlockDesc: '完成人生阶段“初来乍到”',
  },
  {
    id: 2,
    type: REST,
    condition: 'ISLIFESTAGEREWARDED(2)==1',
    value: 60,
    desc: '恢复快一小时',
    unlockDesc: '完成人生阶段“站稳脚跟”',
  },
  {
    id: 3,
    type: LONGER,
    condition: 'ISLIFESTAGEREWARDED(3)==1',
    value: 3,
    desc: '多看三秒',
    unlockDesc: '完成人生阶段“河畔人家”',
  },
  ...LOVERS.flatMap(({ id, name }): EvilEyeStrengthenRow[] => [
    {
      id: 10 + id,
      type: LONGER,
      condition: `NPCSTAGE(${id})>=2`,
      value: 1,
      desc: '多看一秒',
      unlockDesc: `和${name}熟悉起来`,
    },
    {
      id: 20 + id,
      type: USES,
      condition: `NPCSTAGE(${id})>=3`,
      value: 1,
      desc: '可以多看一次',
      unlockDesc: `让${name}心动`,
    },
  ]),
];
