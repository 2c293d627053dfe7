import { type ResidentName, residentNamed } from '../cast';
import type { BaseTaskRow, PathPointId, PlotMainTaskRow, TaskTriggerRow } from '../schema';
import type { Talk, Waiting } from '../talks/Talk';

/** Tasks that people give. A chain goes on from step to step; its first step names the line it belongs to. */

export const MAIN_LINE = 1;
export const LOVE_LINE = 2;
export const SIDE_LINE = 3;

interface Step extends Partial<Omit<PlotMainTaskRow, 'baseTaskId'>> {
  /**
   * For a step that comes to a chain which players have begun already. Saved games remember by number where they stand, so
   * that the others keep theirs: it takes one that none of them has had.
   */
  number?: number;
  /** what has to be reported; none: it is done at a person, by `executeTaskNpcTag` */
  task: Partial<BaseTaskRow> & Pick<BaseTaskRow, 'exeMsg' | 'symbol' | 'exeValue'>;
  /** stories by name: when the chain begins, when the step is done, when it is rewarded */
  begin?: string;
  doing?: string;
  done?: string;
  /** for a talk that waits for an hour: how one waits for it together */
  wait?: Waiting;
  /** mark of the last beat at which that talk counts; whoever gives no thing or no answer may come again */
  until?: string;
}

export interface Chain {
  /** id of the first step; the next ones count on */
  id: number;
  line: number;
  trigger?: Omit<TaskTriggerRow, 'id'>;
  steps: Step[];
}

/** The numbers of its steps, in their order. */
export function stepIds({ id: first, steps }: Chain): number[] {
  const own = steps.flatMap(({ number }) => number ?? []);
  if (steps[0]?.number || own.includes(first))
    throw new Error(`tasks ${first}: the chain goes by its first step, nothing can come before it`);
  let next = first;
  return steps.map(({ number }) => {
    if (number) return number;
    while (own.includes(next)) next++;
    return next++;
  });
}

/** offered by a person */
export const offeredBy = (param1: string, Condition = ''): Chain['trigger'] => ({
  type: 1,
  param1,
  param2: '150',
  Condition,
  baseTaskIds: [],
});
/** offered by a card on the screen, when nothing else is open */
export const offeredAtOnce = (when: string): Chain['trigger'] => ({
  type: 2,
  param1: '',
  param2: '',
  Condition: `ISDIALOGEXIST==0&&${when}`,
  baseTaskIds: [],
});
/** begins by itself near a person */
export const beginsNear = (param1: string, Condition = ''): Chain['trigger'] => ({
  type: 3,
  param1,
  param2: '160',
  Condition,
  baseTaskIds: [],
});

/** nothing reports it: a talk finishes the step */
export const byTalk = { exeMsg: 'MSG_FINISH_EXECUTE_CONVERSATION', symbol: 'NONE', exeValue: 1 } as const;
export const count = (exeMsg: string, exeValue: number, param = '') =>
  ({ exeMsg, symbol: 'ACCUMULATE', exeValue, param }) as const;

/** 小渔 lends a rod to whoever has none */
const RODS = { bringItemIds: [6001, 6002, 6003], bringPathPoint: 'NPCJiangNan' } as const;
/** a step for which one has to fish, on the nearest pier or on this one */
const FISHING_HOURS = { openCondition: 'hr<21', tip: '鱼睡了，明早来' } as const;
export const fishing = (catches: Step['task'] | number, pier: PathPointId | '' = '') => ({
  task: typeof catches === 'number' ? count('MSG_FISHING', catches) : catches,
  bringItemIds: [...RODS.bringItemIds],
  bringPathPoint: RODS.bringPathPoint,
  ...FISHING_HOURS,
  receiveTaskPathPointId: pier,
});
/** shifts at the subway's screen */
export const checkingParcels = (shifts: number) =>
  ({
    task: count('MSG_FINISH_PACKAGE_CHECK', shifts),
    receiveTaskPathPointId: 'NPCYanShuai',
    // the second one of a day waits for the rush hour
    openCondition: '[TODAYEVENT(MSG_SUBWAY_CHECK_PEOPLE)==0||hr<9||hr>=18]&&hr<20',
    tip: '等早晚高峰再来',
  }) as const;
/** a step that waits for its day, and is over when that has come */
export const byItself = { exeMsg: 'MSG_MONEY_NUM', symbol: 'GREATOREQUAL', exeValue: 0 } as const;
/** a walk with one of the four: she proposes it before anything else, see `walk` in her talk */
export const walkingWith = (lover: ResidentName) => {
  const { id, tag } = residentNamed(lover);
  return {
    task: count('MSG_FINISH_LOVE_FOLLOW', 1),
    receiveTaskPathPointId: tag,
    // a day for each walk, game or present; while one of them goes on, nobody is told to wait
    openCondition: `ISCANTRIGGERLOVEEVENT(${id})==1||inFollowNpcId>0||inHideNpcId>0||GETCURACCIDENTTYPE(${id})>0`,
    tip: '明天再一起走',
  } as const;
};
/** loads at the warehouse, one a day */
export const hauling = () =>
  ({
    task: count('MSG_OPEN_GARBAGE_COUNT', 1),
    receiveTaskPathPointId: 'NPCTingGongZi',
    openCondition: 'TODAYEVENT(MSG_OPEN_GARBAGE_COUNT)==0&&hr<18',
    tip: '明天再搬一趟',
  }) as const;
/** for a talk with somebody who wants to be brought something that is to be had there */
export const bringing = (itemId: number, bringPathPoint: PathPointId) => ({ bringItemIds: [itemId], bringPathPoint });

/** a step that is a talk with somebody: who, what the player begins with, and the story */
export const talkTo = (tag: PathPointId, executeTitle: string, doing: string) => ({
  task: byTalk,
  executeTaskNpcTag: tag,
  executeTitle,
  doing,
  receiveTaskPathPointId: tag,
});
/** a step whose reward is waiting with somebody, once it is done */
export const tellAbout = (tag: PathPointId, finishTitle: string, done: string) => ({
  finisTaskNpcTag: tag,
  finishTitle,
  done,
  finishTaskPathPoint: tag,
});

/** The tasks of one person, with what is said when they are given, done and rewarded. */
export interface Chapter {
  chains: Chain[];
  stories: NonNullable<Talk['stories']>;
  /** what answers in these stories do */
  actions?: Talk['actions'];
}
