/*
 * Gathers the chapters and turns them into what the game reads: talks, rows of main tasks,
 * triggers, the base tasks that count progress, and the waits for a certain hour. Each chapter is
 * first joined with a numbered and tagged talk, and `chainRows` later uses that tag to turn names
 * of stories into numbers through the lookup it is given. The other tables need no talks and are
 * built from the chains while the module loads. All of them take the numbers of steps from
 * `stepIds`, and `baseTaskOf` ties a main task to its base task, so the tables agree as long as
 * both stay in use everywhere.
 */
import type { PersonName } from '../../cast';
import { PEOPLE } from '../../cast';
import type { BaseTaskRow, PlotMainTaskRow, TaskTriggerRow } from '../../schema';
import { unique } from '../../schema/table';
import type { Talk, Wait } from '../../talks/Talk';
import { type Chapter, stepIds } from '../Chain';
import { watch } from '../watch';
import { aFei } from './aFei';
import { aShu } from './aShu';
import { baoAyi } from './baoAyi';
import { chenQiwang } from './chenQiwang';
import { fangJingming } from './fangJingming';
import { firstDays } from './firstDays';
import { guQinghe } from './guQinghe';
import { hanBo } from './hanBo';
import { jiangXiaoyu } from './jiangXiaoyu';
import { laoQi } from './laoQi';
import { liuGongtou } from './liuGongtou';
import { luoDajie } from './luoDajie';
import { meiLaoshi } from './meiLaoshi';
import { qianYoucai } from './qianYoucai';
import { shenMan } from './shenMan';
import { shiSanye } from './shiSanye';
import { smallThings } from './smallThings';
import { suWanqing } from './suWanqing';
import { wenYisheng } from './wenYisheng';
import { xiaoKai } from './xiaoKai';
import { xuZhixia } from './xuZhixia';
import { zhaoAn } from './zhaoAn';
import { zhouDahai } from './zhouDahai';

/** By who tells most of it. */
const chaptersOf: Record<string, Chapter | undefined> = {
  苏晚晴: suWanqing,
  许知夏: xuZhixia,
  顾青禾: guQinghe,
  江小渔: jiangXiaoyu,
  钱有财: qianYoucai,
  方敬明: fangJingming,
  罗大姐: luoDajie,
  韩伯: hanBo,
  阿树: aShu,
  沈曼: shenMan,
  石三爷: shiSanye,
  周大海: zhouDahai,
  刘工头: liuGongtou,
  赵安: zhaoAn,
  梅老师: meiLaoshi,
  陈棋王: chenQiwang,
  老七: laoQi,
  包阿姨: baoAyi,
  小凯: xiaoKai,
  阿飞: aFei,
  温医生: wenYisheng,
} satisfies Partial<Record<PersonName, Chapter>>;

/** Names of stories hold within their chapter. */
interface Told extends Chapter {
  /**
   * Kept beside the chains because a step knows its story by the bare name, and the tag of the
   * talk is needed to find it.
   */
  talk: Talk;
}

/**
 * The talk refers to the same `stories` and `actions` objects as the chapter; nothing is copied.
 * Without a `speaker` there is nobody to fall back on, so such a chapter has to name who speaks,
 * as firstDays does with `from`.
 */
const told = (id: number, tag: string, chapter: Chapter, speaker?: string): Told => ({
  ...chapter,
  talk: { id, tag, title: '', unseen: true, speaker, stories: chapter.stories, actions: chapter.actions },
});

/** talks of the tasks are numbered from here on, by person */
const TASK_TALKS = 100;

/**
 * The two chapters without an owner have fixed numbers below TASK_TALKS, so they stay clear of the
 * people's: person 16 gets talk 116 with the tag `tasks16`. A person's number and tag come from
 * the `id` in the cast, not from the position in the list, so reordering the cast moves the rows
 * but renumbers no talk.
 */
const chapters: Told[] = [
  told(60, 'quests', firstDays),
  told(70, 'small', smallThings),
  ...PEOPLE.flatMap(({ id, name }) => {
    // The lookup is typed with plain strings and may give undefined, so a name from the cast that
    // has no chapter is allowed here. A misspelled key in the table is still caught, by
    // `satisfies`.
    const chapter = chaptersOf[name];
    // A person without a chapter yields an empty list, which `flatMap` drops.
    return chapter ? [told(TASK_TALKS + id, `tasks${id}`, chapter, name)] : [];
  }),
];

/**
 * These are the very objects held in `chapters`, so the tags here are the ones `chainRows` puts
 * before the names of stories.
 */
export const questTalks = chapters.map(({ talk }) => talk);

/**
 * Gives every column a value, so that a step writes down just what differs. A row that sets no
 * list of its own shares the arrays of this object: changing one in place would change it for the
 * other rows as well, so replace a list and don't push to it.
 */
const empty: PlotMainTaskRow = {
  id: 0,
  nextId: 0,
  brachStartIds: [],
  taskLine: 0,
  baseTaskId: 0,
  condition: '',
  param: [],
  title: '',
  shortDesc: '',
  desc: '',
  tip: '',
  openCondition: '',
  bringItemIds: [],
  bringPathPoint: '',
  rewardItems: [],
  statisId: 0,
  firstReceiveTitle: '',
  firstReceivePathPoint: '',
  firstReceieRange: 0,
  firstReceiveStoryId: 0,
  firstTaskReceiveTip: '',
  receiveTaskPathPointId: '',
  receiveTaskRange: 0,
  executeTitle: '',
  executeTaskStoryId: 0,
  executeTaskStoryEndId: 0,
  executeTaskNpcTag: '',
  finishTitle: '',
  finisTaskStoryId: 0,
  finishTaskStoryEndId: 0,
  finisTaskNpcTag: '',
  finishTaskPathPoint: '',
  fishTaskRange: 0,
};

/**
 * Step 2611 has base task 5611. `stepsOf` goes the other way by subtracting `baseTaskOf(0)`, which
 * works as long as this stays a plain offset.
 */
const baseTaskOf = (stepId: number) => 3000 + stepId;

/** `storyId` finds the number of a story by its name. */
export function chainRows(storyId: (name: string) => number): PlotMainTaskRow[] {
  // Goes through the chapters and not through `allChains`, because the tag of the talk is needed
  // along with the chains.
  return chapters.flatMap(({ chains, talk }) => {
    // A step without such a story gets 0, the same as in `empty`. Otherwise the chapter's tag is
    // put in front: `peanuts` told by person 16 is looked up as `tasks16.peanuts`, so two chapters
    // may both use a name without mixing them up.
    const optional = (name?: string) => (name ? storyId(`${talk.tag}.${name}`) : 0);
    return chains.flatMap((chain) => {
      // Taken for the whole chain at once, since a row also needs the number of the step after it.
      const ids = stepIds(chain);
      // Takes out the fields that are not columns. `task` goes to the base tasks and `wait` to
      // `waits`, while the names of stories are turned into numbers below. What remains in `row`
      // already has the names of columns and is passed on as it is.
      return chain.steps.map(({ task: _, number, begin, doing, done, until, wait, ...row }, index) => {
        const id = ids[index];
        // The order of the spreads matters: the defaults first, then the worked-out values, then
        // the step's own columns, which win. That is how a step can name a `nextId` other than its
        // neighbour in the list. The last step has no neighbour and gets 0. The end of a story is
        // filled in just for the kind of talk the step has, so an `until` without `doing` or
        // `done` has no effect.
        return {
          ...empty,
          id,
          nextId: ids[index + 1] ?? 0,
          taskLine: chain.line,
          baseTaskId: baseTaskOf(id),
          statisId: id,
          firstReceiveStoryId: optional(begin),
          executeTaskStoryId: optional(doing),
          executeTaskStoryEndId: doing ? optional(until) : 0,
          finisTaskStoryId: optional(done),
          finishTaskStoryEndId: done ? optional(until) : 0,
          ...row,
        };
      });
    });
  });
}

/**
 * Puts the chains of all chapters into one list before `unique` sees them, so chains from
 * different files are looked at together. A chain goes by the title of its first step here, so it
 * needs at least one step.
 */
const allChains = unique(
  'chains of tasks',
  chapters.flatMap(({ chains }) => chains),
  ({ steps }) => steps[0].title ?? '',
);

/**
 * A chain without a trigger gets no row. Chain 351 is one of these: a talk begins it.
 */
export const chainTriggers: TaskTriggerRow[] = allChains.flatMap(({ id, trigger }) =>
  trigger ? [{ id, ...trigger }] : [],
);

/**
 * Makes one base task for each step, numbered by `baseTaskOf` just as in `chainRows`; the two have
 * to match or a main task would point at the wrong counter.
 */
export const chainTasks: BaseTaskRow[] = allChains.flatMap((chain) => {
  const ids = stepIds(chain);
  // The three main parts of a task are passed one by one, and the rest, such as `param`, travels
  // in `more`. For the flat in firstDays that is MSG_GOT_ITEM, GREATOREQUAL and 1, with `param`
  // '2008' in the last object. The title of the step serves as `desc`, unless the task brings its
  // own, since `more` is spread after it.
  return chain.steps.map(({ task: { exeMsg, symbol, exeValue, ...more }, title }, index) =>
    watch(baseTaskOf(ids[index]), exeMsg, symbol, exeValue, { desc: title, ...more }),
  );
});

/** the steps that count reports of this kind */
export const stepsOf = (exeMsg: string): number[] =>
  chainTasks.filter((task) => task.exeMsg === exeMsg).map(({ id }) => id - baseTaskOf(0));

/** Nobody has to stand about until the hour of a step: the time can be spent where it goes on. */
export const waits: (Wait & { tag: string })[] = allChains.flatMap((chain) => {
  const ids = stepIds(chain);
  // The empty defaults let a step without a condition or a talk pass through the search below
  // without failing; whether that is allowed is decided afterwards.
  return chain.steps.flatMap(({ wait, condition = '', executeTaskNpcTag: tag = '' }, index) => {
    // Reads the first hour named with `hr>=`: `day>=9&&hr>=17.5` gives 17.5. Other forms such as
    // `hr>8` don't match, and the result is then NaN, which the check below treats as no hour. An
    // hour of 0 is refused there too, being just as falsy.
    const hour = Number(/hr>=([\d.]+)/.exec(condition)?.[1]);
    // Has to come before the check, because steps that don't wait may well have no hour or no
    // talk.
    if (!wait) return [];
    // Thrown while the module loads, so a step with a `wait` but without an hour or somebody to
    // talk to stops everything at once, and the message quotes the first part of its `wait`.
    if (!hour || !tag)
      throw new Error(`"${wait[0]}": one can only wait for a talk whose condition names an hour, "hr>=17"`);
    // a step begins with its hour: until then the one before it is over, and that is all
    const named = chain.steps.findIndex(({ nextId }) => nextId === ids[index]);
    // A step that names this one in its own `nextId` goes before the neighbour in the list, since
    // that is the step which really leads here.
    const before = ids[named < 0 ? index - 1 : named];
    // State 4 means that the step before is over, and below 3 this one hasn't got as far as its
    // own talk being done with. Both are needed: the first alone would go on holding after this
    // step was finished, and waiting would still be offered.
    const when = `PLOTMAINSTATE(${before})==4&&PLOTMAINSTATE(${ids[index]})<3`;
    return { tag, when, hour, waiting: wait };
  });
});
