import type { Tables } from '../../../content/schema';
import { asRecord, type StoredRecord } from './storedData';

/** How far a task has come; the order counts. */
export enum E_TASK_STATE {
  /** reports don't reach it */
  locked = 1,
  Executing = 2,
  /** done, and not yet rewarded */
  Finished = 3,
  GetedReward = 4,
}

/** Counts one kind of report. */
export interface BaseTask {
  taskId: number;
  state: E_TASK_STATE;
  /** the counter, or the number reported last */
  curProgress: number;
  /** the day counted last by tasks that want one day after the other */
  lastDayIndex: number;
}

type Entry = Tables['base_task_db'];

interface Comparison {
  /** takes a report and tells whether the task is done with it */
  take(task: BaseTask, value: number, target: number, today: number): boolean;
  /** shown as a number on its way to the target, not as done or not done */
  bCounted?: boolean;
  /** every report changes what has to be kept */
  bKept?: boolean;
}

const count = (take: Comparison['take']): Comparison => ({ take, bCounted: true, bKept: true });

const COMPARISONS: Record<string, Comparison | undefined> = {
  NONE: { take: () => true },
  LESS: { take: (_task, value, target) => value < target },
  LESSEQUAL: { take: (_task, value, target) => value <= target },
  GREATOR: { take: (_task, value, target) => value > target },
  EQUAL: { take: (_task, value, target) => value === target },
  GREATOREQUAL: {
    take(task, value, target) {
      task.curProgress = value;
      return value >= target;
    },
    bCounted: true,
  },
  ACCUMULATE: count((task, value, target) => {
    task.curProgress += value;
    return task.curProgress >= target;
  }),
  CONTINUE_ACCUMULATE: count((task, value, target) => {
    task.curProgress = value ? task.curProgress + value : 0;
    return task.curProgress >= target;
  }),
  DAY_CONTINUE: count((task, _value, target, today) => {
    if (task.lastDayIndex === today) return false;
    task.curProgress = task.lastDayIndex + 1 === today ? task.curProgress + 1 : 1;
    task.lastDayIndex = today;
    return task.curProgress >= target;
  }),
};

export function createBaseTask(taskId: number, state = E_TASK_STATE.locked): BaseTask {
  return { taskId, state, curProgress: 0, lastDayIndex: 0 };
}

/** Gives a report to a task that is open: whether it is done now, and whether there is something to keep. */
export function takeReport(task: BaseTask, { symbol, exeValue }: Entry, value: number, today: number) {
  const comparison = COMPARISONS[symbol];
  const bFinished = comparison?.take(task, value, exeValue, today) ?? false;
  if (bFinished) task.state = E_TASK_STATE.Finished;
  return { bFinished, bChanged: bFinished || !!comparison?.bKept };
}

/** [done, wanted], as the task panel shows it */
export function progressOf(task: BaseTask | undefined, { symbol, exeValue }: Entry): [number, number] {
  const comparison = COMPARISONS[symbol];
  if (!comparison) return [0, 0];
  const bFinished = task?.state === E_TASK_STATE.Finished;
  if (!comparison.bCounted) return [Number(bFinished), 1];
  return [bFinished ? exeValue : (task?.curProgress ?? 0), exeValue];
}

// ---- as it is stored: open tasks with what they have counted, of the others only their number

export function packBaseTasks(tasks: Iterable<BaseTask>): StoredRecord {
  const baseTaskInfos: Record<string, Partial<BaseTask>> = {};
  const finishedBaseTaskIds: number[] = [];
  const rewardedBaseTaskIds: number[] = [];
  for (const { taskId, state, curProgress, lastDayIndex } of [...tasks].sort((a, b) => a.taskId - b.taskId)) {
    if (state === E_TASK_STATE.Finished) finishedBaseTaskIds.push(taskId);
    else if (state === E_TASK_STATE.GetedReward) rewardedBaseTaskIds.push(taskId);
    else if (state === E_TASK_STATE.Executing)
      baseTaskInfos[taskId] = { ...(curProgress && { curProgress }), ...(lastDayIndex && { lastDayIndex }) };
  }
  return { baseTaskInfos, finishedBaseTaskIds, rewardedBaseTaskIds };
}

export function unpackBaseTasks(stored: StoredRecord): Map<number, BaseTask> {
  const tasks = new Map<number, BaseTask>();
  const open = asRecord(stored.baseTaskInfos);
  for (const key in open) {
    const taskId = Number.parseInt(key, 10);
    const { state, curProgress, lastDayIndex } = asRecord(open[key]);
    tasks.set(taskId, {
      taskId,
      state: state || E_TASK_STATE.Executing,
      curProgress: Number(curProgress) || 0,
      lastDayIndex: Number(lastDayIndex) || 0,
    });
  }
  const add = (ids: unknown, state: E_TASK_STATE) => {
    for (const id of Array.isArray(ids) ? ids : [])
      tasks.set(Number(id), { taskId: Number(id), state, curProgress: 0, lastDayIndex: 1 });
  };
  add(stored.finishedBaseTaskIds, E_TASK_STATE.Finished);
  add(stored.rewardedBaseTaskIds, E_TASK_STATE.GetedReward);
  renumber(tasks);
  return tasks;
}

/** What 阿树 tells and trades once: older saves know each by the number before its own, and nothing of the last one. */
const FORMER = [20565, 20563, 20561, 20559, 20558, 20557, 20556, 20555, 20554, 20553];

function renumber(tasks: Map<number, BaseTask>): void {
  const [last] = FORMER;
  if (!tasks.has(last) || tasks.has(last + 1)) return;
  for (const former of FORMER) {
    const task = tasks.get(former);
    const taskId = former + 1;
    tasks.delete(former);
    if (task) tasks.set(taskId, { ...task, taskId });
  }
}
