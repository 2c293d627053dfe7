import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { E_TASK_STATE, mgrTask } from '../mgrTask';
import { PlotRecord, type ShownTask } from './PlotRecord';

type Step = Tables['plot_main_task_db'];

/** task type */
const MAIN_LINE = 1;

/**
 * How far the chains of tasks are. Of each only the current step is kept: those before it are done, whatever their own
 * tasks say, and those after it are still to come.
 */
export class TaskChains {
  private static cur2Next: Record<number, number> = {};
  private static cur2Pre: Record<number, number> = {};
  /** every step → the first one of its chain */
  static map2Start: Record<number, number> = {};
  static executingTaskIds = new Set<number>();
  static rewardTaskIds = new Set<number>();

  static loadSteps(): void {
    this.cur2Next = {};
    this.cur2Pre = {};
    cfg.forDb_plot_main_task_db((_id, { id, nextId }) => {
      this.cur2Next[id] = nextId;
      if (nextId) this.cur2Pre[nextId] = id;
    });
    this.buildMap2Start();
  }

  private static buildMap2Start(): void {
    this.map2Start = {};
    for (const id of Object.keys(this.cur2Next).map(Number)) {
      if (!this.cur2Pre[id]) for (const step of this.stepsFrom(id)) this.map2Start[step] = id;
    }
  }

  /** where the chain of a step stands; 0 while it has not begun */
  static getSeriesExecutingTaskId(taskId: number): number {
    return this.getTaskInfo(taskId)?.curTaskId ?? 0;
  }

  /** the last step of a step's chain; 0 where there is no such step */
  static getEndTaskId(taskId: number): number {
    return this.stepsFrom(this.map2Start[taskId]).at(-1) ?? 0;
  }

  /** the steps of a chain from this one on */
  static stepsFrom(taskId: number): number[] {
    const steps: number[] = [];
    for (let id = taskId; id && !steps.includes(id); id = this.cur2Next[id]) steps.push(id);
    return steps;
  }

  static updateTaskState(): void {
    this.executingTaskIds.clear();
    this.rewardTaskIds.clear();
    for (const { curTaskId } of Object.values(PlotRecord.taskInfos)) {
      if (!curTaskId) continue;
      this.executingTaskIds.add(curTaskId);
      for (const id of this.stepsFrom(this.map2Start[curTaskId])) {
        if (id === curTaskId) break;
        this.rewardTaskIds.add(id);
      }
    }
  }

  static getTaskState(taskId: number): E_TASK_STATE {
    if (this.executingTaskIds.has(taskId)) {
      const state = mgrTask.getBaseTaskState(cfg.get_plot_main_task_db(taskId)?.baseTaskId ?? 0);
      return Math.max(state, E_TASK_STATE.Executing);
    }
    return this.rewardTaskIds.has(taskId) ? E_TASK_STATE.GetedReward : E_TASK_STATE.locked;
  }

  static isTaskFinished(taskId: number): boolean {
    return !taskId || this.getTaskState(taskId) >= E_TASK_STATE.Finished;
  }

  static isTaskObtain(taskId: number): boolean {
    return !taskId || this.getTaskState(taskId) === E_TASK_STATE.GetedReward;
  }

  static isTaskExecuting(taskId: number): boolean {
    return !!taskId && this.getTaskState(taskId) === E_TASK_STATE.Executing;
  }

  /** the step whose time a chain waits for, when it stands at this one */
  static getAwaitedStep(taskId: number): Step | undefined {
    if (!this.executingTaskIds.has(taskId) || !this.isTaskObtain(taskId)) return undefined;
    return cfg.get_plot_main_task_db(this.cur2Next[taskId]);
  }

  static getTaskInfo(taskId: number): ShownTask | undefined {
    return PlotRecord.taskInfos[this.map2Start[taskId]];
  }

  /** 1 main line, 2 romance, 3 side line */
  static getTaskType(taskId: number): number | undefined {
    const head = cfg.get_plot_main_task_db(this.map2Start[taskId]);
    return head && cfg.get_task_line_db(head.taskLine)?.taskType;
  }

  static isMainLine(taskId: number): boolean {
    return this.getTaskType(taskId) === MAIN_LINE;
  }

  static isHead(taskId: number): boolean {
    return this.map2Start[taskId] === taskId;
  }

  /** everybody in the city asks several times a second: who is meant is found out before what it takes to know the state */
  static currentSteps(state: E_TASK_STATE, isMeant = (_step: Step) => true): Step[] {
    return Object.values(PlotRecord.taskInfos).flatMap(({ curTaskId }) => {
      const step = cfg.get_plot_main_task_db(curTaskId);
      return step && isMeant(step) && this.getTaskState(curTaskId) === state ? [step] : [];
    });
  }
}
