/*
 * Looks for content that the player can never meet, finish or leave, and reports it row by row.
 * Most checks work in two passes: they collect what the tables can start, give or report, then
 * hold the rows against that set. Talks, chats and messages are followed from their starting
 * points by `closure`, which the checks of task steps use as well. `REACH_CHECKS` joins these
 * checks with those for lessons and items, and its order is the order in which they are listed to
 * the runner.
 */
import type { Tables } from '../../../../content/schema';
import type { CheckRun, ConfigCheck } from './ConfigCheck';
import { canHold } from './canHold';
import { ITEM_CHECKS } from './itemChecks';
import { LESSON_CHECKS } from './lessonChecks';
import { offeredOptions } from './lookups';
import { namedBy, OPTION_TYPES } from './optionTypes';
import { CONDITION_COLUMNS, REFERENCES } from './references';

/** What the game's features report to the tasks. A feature that reports something new names it here. */
const REPORTED = new Set(
  `MSG_SLELECT_OPTION MSG_NPC_INTERACTIVE MSG_TAKE_RICKSHAW_COUNT MSG_OPEN_GARBAGE_COUNT MSG_GIVE_NPC_QISHENG_PHONE
MSG_SOLVE_NPC_PROBLEM MSG_GIVE_DOCTOR_MONEY MSG_TAKE_GARBAGE MSG_TAKE_APPOINT_GARBAGE MSG_GOT_ITEM MSG_SURVIVAL_DAYS
MSG_ALIVE_TO_DAYINDEX MSG_START_NEW_DAY MSG_FINISH_FUN_ANY MSG_FISHING MSG_FISHING_WEIGHT MSG_TAKE_OUT_FOOD_FALL_COUNT
MSG_PLAY_STONE_CUT MSG_PLAY_LOTTERY MSG_OPEN_LOTTERY MSG_LOTTERY_GOLD_BE_88888 MSG_LOTTERY_GOLD_PATTERN
MSG_OPEN_LOTTERY2 MSG_PLAY_BLIND_CONTAINER MSG_SELL_FISH MSG_SUPERMARKET_BUY_ANY_MATERIAL MSG_MOVE_BRICK_A_CAR
MSG_PLAY_CHORUS MSG_FINISH_PACKAGE_CHECK MSG_SUBWAY_CHECK_PEOPLE MSG_FINISH_QUARREL MSG_MONEY_NUM MSG_CURRENT_GARBAGE_AMOUNT
MSG_WECHAT_CONTACTS_NUM MSG_FAVORITE_GREATER_30_NUM MSG_FAVORITE_GREATER_60_NUM MSG_PLOT_NPC_FAVORABILITY
MSG_SEND_GIFT_SOMEBODY MSG_FINISH_LOVE_FOLLOW MSG_FINISH_HIDE_AND_SEEK_GAME MSG_FINISH_MAIN_TASK
MSG_CHAT_WITH_PLOT_NPC MSG_CHAT_WITH_GROUP MSG_ADD_SOMEBODY_WECHAT MSG_FINISH_STROY MSG_FINISH_CHAT MSG_PAY_LOAN
MSG_FINISH_PERFORM MSG_WATCH_VIDEO MSG_CHESS MSG_CHESS_WIN MSG_GOBANG MSG_GOBANG_WIN MSG_READ_NARRATION
MSG_USE_EVIL_EYE MSG_SONGS_SUNG`.split(/\s+/),
);

/**
 * The trigger type whose text comes from `firstReceiveTitle` alone.
 */
const BY_PROMPT = 2;
const BEGINS_TASKS = 187;
const DROPS_THING = 99;

/** Everything that is written can happen, and comes to an end. */
export const REACH_CHECKS: ConfigCheck[] = [
  { title: '条件能成立', run: checkConditions },
  { title: '任务能完成', run: checkReports },
  { title: '任务链能开始也能走完', run: checkChains },
  { title: '特殊事件能发生', run: checkEvents },
  { title: '人生阶段能领奖', run: checkStages },
  { title: '对话都能听到', run: checkTalks },
  ...LESSON_CHECKS,
  ...ITEM_CHECKS,
];

function checkConditions(run: CheckRun): void {
  for (const [table, column] of CONDITION_COLUMNS)
    run.each(table, (row, report) => {
      // The column's name comes from the list and differs by table, so the row's type can't help
      // here. An empty condition is not put to `canHold`.
      const condition = (row as any)[column];
      if (condition && !canHold(condition)) report(`这个条件永远不会成立 (${condition})`, column);
    });
}

function checkReports(run: CheckRun): void {
  const byTalk = new Set<number>();
  // A step with this tag is done by talking to somebody, so its task passes whatever `exeMsg`
  // says.
  run.each('plot_main_task_db', ({ baseTaskId, executeTaskNpcTag }) => {
    if (executeTaskNpcTag) byTalk.add(baseTaskId);
  });
  const bought = new Set<string>();
  // Kept as texts, because a shop's `taskId` is compared with `exeMsg`.
  run.each('supermarket_shop_db', ({ taskId }) => bought.add(String(taskId)));
  const dropped = new Set<string>();
  run.each('pedestrain_db', ({ throwGarbageItems }) => {
    // An entry is a bare id or a list that starts with one: `103` and `[103, 1, 1]` both give
    // `'103'`, a text like the task's `param`.
    for (const item of throwGarbageItems ?? []) dropped.add(String([item].flat()[0]));
  });
  run.each('fix_NPC_option_db', ({ type, param }) => {
    if (type === DROPS_THING) dropped.add(String(param[0]?.[0]));
  });
  run.each('base_task_db', ({ id, exeMsg, param }, report) => {
    if (!byTalk.has(id) && !REPORTED.has(exeMsg) && !bought.has(exeMsg))
      report(`没有什么会报告${exeMsg}，这个任务完成不了`, 'exeMsg');
    if (exeMsg === 'MSG_TAKE_APPOINT_GARBAGE' && !dropped.has(param)) report(`街上没有人会掉${param}`, 'param');
  });
}

// ---- chains

function checkChains(run: CheckRun): void {
  const chains = chainsOf(run);
  const begun = waysToBegin(run);
  run.each('plot_main_task_db', (step, report) => {
    // A ring has no first step and so no entry here. For the others it is enough that any step of
    // the chain can begin, not just the first.
    const steps = chains.get(step.id);
    if (!steps) report('这条任务链没有第一步，绕成了圈', 'nextId');
    else if (!steps.some((id) => begun.has(id))) report('没有人给出这条任务链，玩家遇不到它', 'id');
    checkStep(run, step, steps ?? [], report);
  });
  run.each('task_trigger_condition_db', ({ id, type }, report) => {
    const head = run.get('plot_main_task_db', id);
    // The trigger shares its id with the step it starts. If that step doesn't exist, its texts
    // count as missing too.
    if (type === BY_PROMPT && !head?.firstReceiveTitle) report('任务卡片上的按钮没有字', 'id');
    if (type !== BY_PROMPT && type !== 3 && !head?.title && !head?.firstReceiveTitle) report('选项没有字', 'id');
  });
}

/** every step → all steps of its chain */
function chainsOf(run: CheckRun): Map<number, number[]> {
  const next = new Map<number, number>();
  run.each('plot_main_task_db', ({ id, nextId }) => void next.set(id, nextId));
  const followers = new Set(next.values());
  const chains = new Map<number, number[]>();
  for (const head of next.keys()) {
    if (followers.has(head)) continue;
    const steps: number[] = [];
    // `includes` stops a chain that runs back into itself. A `nextId` without a row is still
    // added, and then the chain ends, as there is no next step to find.
    for (let id = head; id && !steps.includes(id); id = next.get(id) ?? 0) steps.push(id);
    // The steps share one list: with 1 → 2 → 0 both 1 and 2 get `[1, 2]`. A step that two chains
    // run into keeps the list of the later one.
    for (const id of steps) chains.set(id, steps);
  }
  return chains;
}

/** steps that something outside their own chain makes current */
function waysToBegin(run: CheckRun): Set<number> {
  const begun = new Set<number>();
  run.each('task_trigger_condition_db', ({ id }) => void begun.add(id));
  // A branch begins another chain: if step 2 lists 3, the chain of 3 can begin.
  run.each('plot_main_task_db', ({ brachStartIds }) => {
    for (const id of brachStartIds) begun.add(id);
  });
  run.each('fix_NPC_option_db', ({ type, param }) => {
    if (type === BEGINS_TASKS) for (const id of param[0] ?? []) begun.add(Number(id));
  });
  run.each('special_event_db', ({ showType, showParam }) => {
    if (showType === 6) begun.add(Number(showParam));
  });
  return begun;
}

function checkStep(
  run: CheckRun,
  step: Tables['plot_main_task_db'],
  chain: number[],
  report: (text: string, column?: string) => void,
): void {
  const { title, executeTitle, executeTaskNpcTag, finishTitle, finisTaskNpcTag, finishTaskPathPoint } = step;
  if (executeTaskNpcTag && !executeTitle && !title) report('去做这件事的选项没有字', 'executeTitle');
  if (finisTaskNpcTag && !finishTitle && !title) report('领奖的选项没有字', 'finishTitle');
  if (title && finishTaskPathPoint && !finisTaskNpcTag) report('奖励没有人给', 'finisTaskNpcTag');
  // each of these ranges is measured from the other option's place
  if (step.receiveTaskRange) report('要留空，不然领奖的选项不会出现', 'receiveTaskRange');
  if (step.fishTaskRange) report('要留空，不然做任务的选项不会出现', 'fishTaskRange');
  for (const [from, to, column] of [
    [step.executeTaskStoryId, step.executeTaskStoryEndId, 'executeTaskStoryEndId'],
    [step.finisTaskStoryId, step.finishTaskStoryEndId, 'finishTaskStoryEndId'],
  ] as const)
    if (to && !storiesFrom(run, [from]).has(to)) report(`剧情${from}走不到${to}`, column);

  const task = run.get('base_task_db', step.baseTaskId);
  if (task?.exeMsg === 'MSG_CHAT_WITH_PLOT_NPC' && !canBeWritten(run, task.exeValue, step.id, chain))
    report(`手机里等不到${task.exeValue}这条消息`, 'baseTaskId');
}

/** whether a conversation can begin while the step is the current one, and comes to the message */
function canBeWritten(run: CheckRun, messageId: number, stepId: number, chain: number[]): boolean {
  const goal = run.get('plot_chat_db', messageId);
  if (!goal) return false;
  // The callback can't return from the outer function, so the result is carried out in this flag.
  let bFound = false;
  run.each('plot_chat_db', ({ id, bFirst, npcId, preTaskId }) => {
    if (!bFirst || npcId !== goal.npcId) return;
    // A chain is at one step at a time, so an opener tied to another step of the same chain can't
    // come now. For step 2 of the chain 1, 2, 3, an opener with `preTaskId` 3 is skipped; one with
    // 2, with none, or with a task of another chain counts.
    if (preTaskId && preTaskId !== stepId && chain.includes(preTaskId)) return;
    // The opener itself is in the set, so a goal that opens the conversation is found as well.
    const seen = closure([id], (at) => run.get('plot_chat_db', at)?.nextIds ?? []);
    if (seen.has(messageId)) bFound = true;
  });
  return bFound;
}

// ---- events and stages

function checkEvents(run: CheckRun): void {
  const offered = offeredOptions(run);
  run.each('special_event_db', ({ triggerType, param, weight, showType, showParam, desc }, report) => {
    if (![0, 1, 2].includes(triggerType)) report('游戏里没有什么会触发它', 'triggerType');
    // What `param` names depends on `triggerType`: an item for 0, an option for 1.
    if (triggerType === 0 && !run.has('item_template_db', param)) report(`没有物品${param}`, 'param');
    if (triggerType === 1 && !offered.has(Number(param))) report(`没有人提供选项${param}`, 'param');
    // Written this way round so that a weight that is missing or no number is caught along with 0
    // and less.
    if (!(weight > 0)) report('没有权重，永远抽不到', 'weight');
    // Other values of `showType` give undefined, and then `showParam` is not looked up.
    const target = ({ 2: 'story_db', 3: 'chat_db', 4: 'chat_db', 6: 'plot_main_task_db' } as const)[showType];
    if (target && !run.has(target, showParam)) report(`${target}中没有${showParam}`, 'showParam');
    if ([1, 6].includes(showType) && !desc) report('提示里没有字', 'desc');
  });
}

function checkStages(run: CheckRun): void {
  let last = 0;
  run.each('life_stage_db', ({ id, title, baseTaskIds }, report) => {
    // `last` goes up with each row whether it fits or not, so the rows must come as 1, 2, 3. With
    // 1, 3, 4 both 3 and 4 are reported.
    if (id !== ++last) report('人生阶段要从1开始连续编号', 'id');
    if (!title) report('没有名字', 'title');
    if (!baseTaskIds.length) report('没有目标，一开始就能领奖', 'baseTaskIds');
  });
}

// ---- talks

function checkTalks(run: CheckRun): void {
  const heard = storiesFrom(run, storyStarts(run));
  run.each('story_db', ({ id }, report) => {
    // A line that nobody reaches is reported once and not searched for an end. For the others one
    // reachable end is enough: 2 and 4 that only lead to each other are both reported, while a
    // line that can also go on to a final one passes.
    if (!heard.has(id)) report('没有哪里会走到这一句', 'id');
    else if (![...storiesFrom(run, [id])].some((last) => isEnd(run.get('story_db', last))))
      report('从这一句开始，剧情停不下来', 'id');
  });
  const seen = closure(starts(run, 'chat_db'), (id) => run.get('chat_db', id)?.optionJumpIds ?? []);
  run.each('chat_db', ({ id }, report) => {
    if (!seen.has(id)) report('没有哪里会走到这一句', 'id');
  });
  const opened = starts(run, 'plot_chat_db');
  // These messages need nothing to name them, so they must join the starts before `closure` runs.
  run.each('plot_chat_db', ({ id, bFirst }) => void (bFirst && opened.push(id)));
  const written = closure(opened, (id) => run.get('plot_chat_db', id)?.nextIds ?? []);
  run.each('plot_chat_db', ({ id }, report) => {
    if (!written.has(id)) report('没有哪段聊天会走到这条消息', 'id');
  });
}

const storyStarts = (run: CheckRun): number[] => {
  const found = starts(run, 'story_db');
  run.each('plot_main_task_db', ({ firstReceiveStoryId, executeTaskStoryId, finisTaskStoryId }) => {
    // Steps without a story push 0 or undefined here; `closure` skips both.
    found.push(firstReceiveStoryId, executeTaskStoryId, finisTaskStoryId);
  });
  return found;
};

/** rows of a table of talks that other tables name; number 1 is the one that stands in for what is missing */
function starts(run: CheckRun, table: 'story_db' | 'chat_db' | 'plot_chat_db'): number[] {
  const found = [1];
  const add = (ids: readonly unknown[]) => found.push(...ids.map(Number));
  // Jumps inside the table itself are left out. Otherwise a line would count as a start because
  // another line leads to it, and two lines that nobody reaches could vouch for each other.
  for (const reference of REFERENCES)
    if (reference.target === table && reference.table !== table)
      run.each(reference.table, (row) => add(reference.pick(row)));
  // An option's type decides which of its values are ids and of which table; a type that isn't
  // listed adds nothing.
  run.each('fix_NPC_option_db', ({ type, param }) => {
    for (const parameter of OPTION_TYPES[type] ?? []) if (parameter.target === table) add(namedBy(parameter, param));
  });
  run.each('main_task_db', ({ chatType, storyId }) => {
    if ((chatType === 1 ? 'chat_db' : 'story_db') === table) add([storyId]);
  });
  run.each('special_event_db', ({ showType, showParam }) => {
    if ((showType === 2 && table === 'story_db') || ([3, 4].includes(showType) && table === 'chat_db'))
      add([showParam]);
  });
  return found;
}

const storiesFrom = (run: CheckRun, ids: readonly number[]) =>
  closure(ids, (id) => {
    const story = run.get('story_db', id);
    // A line marked `bOver` ends the story, so its jumps are not followed. A jump of 0 may stay in
    // the list, as `closure` drops it.
    return story && !story.bOver ? [...story.optionJumpId, story.continueJumpId] : [];
  });

/** after a choice without a jump the story is over, too */
function isEnd(story?: Tables['story_db']): boolean {
  // A jump to a line that doesn't exist counts as an end.
  if (!story || story.bOver) return true;
  // With options, `continueJumpId` has no say: `[2, 0]` can end through its second choice, `[2,
  // 3]` can't end here even if `continueJumpId` is 0.
  return story.optionJumpId.length ? story.optionJumpId.includes(0) : !story.continueJumpId;
}

/** everything that can be come to, step by step */
function closure(from: readonly number[], next: (id: number) => readonly number[]): Set<number> {
  const found = new Set<number>();
  // A copy, since the loop empties it and the caller's list must stay whole.
  const open = [...from];
  while (open.length) {
    const id = open.pop();
    // 0, undefined and NaN stand for no row. Skipping what was already found is what lets the loop
    // finish when lines lead back to each other.
    if (!id || found.has(id)) continue;
    // Added before anybody asks whether the row exists, so the result can hold ids without a row.
    found.add(id);
    open.push(...next(id));
  }
  return found;
}
