import { cfg } from '../../../cfg';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../../MESSAGE';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_STATE } from '../mgrTask';
import { PlotRecord, type ShownTask } from './PlotRecord';
import { TaskChains } from './TaskChains';

const PINNED = 2;
const PINNED_BEFORE = 1;
/** as many tasks has the bar over the city */
const PLACES_OF_BAR = 3;

/** The player's list of tasks: what is urgent, what has been put on top, and what is new. */
export class TaskList {
  /** chains that the player has not looked at */
  static newTaskIds: number[] = [];

  /** the most urgent first; those that are over come last, if wanted */
  static getAllNeedShowTaskIds(bWithRewarded = false): ShownTask[] {
    const shown = titled();
    const isOver = ({ curTaskId }: ShownTask) =>
      TaskChains.isTaskObtain(curTaskId) && !TaskChains.getAwaitedStep(curTaskId);
    const open = shown
      .filter((info) => !isOver(info))
      .map((info) => ({
        info,
        type: TaskChains.getTaskType(info.curTaskId) ?? 0,
        bFinished: TaskChains.getTaskState(info.curTaskId) === E_TASK_STATE.Finished,
      }))
      .sort(
        (a, b) =>
          b.info.sortOrder - a.info.sortOrder ||
          a.type - b.type ||
          Number(b.bFinished) - Number(a.bFinished) ||
          b.info.taskStartTime - a.info.taskStartTime,
      )
      .map(({ info }) => info);
    return bWithRewarded ? [...open, ...shown.filter(isOver)] : open;
  }

  /** puts a chain on top of the list */
  static topTask(chainId: number): boolean {
    const info = PlotRecord.taskInfos[chainId];
    if (!info || !TaskChains.isHead(chainId)) return false;
    if (info.sortOrder === PINNED) return true;
    for (const other of Object.values(PlotRecord.taskInfos)) {
      if (other.sortOrder === PINNED) other.sortOrder = PINNED_BEFORE;
      else if (other.sortOrder === PINNED_BEFORE) other.sortOrder = 0;
    }
    info.sortOrder = PINNED;
    return true;
  }

  /** takes a chain from its place on top */
  static cancelTopTask(chainId: number): void {
    const info = PlotRecord.taskInfos[chainId];
    if (!info || !TaskChains.isHead(chainId)) return;
    info.sortOrder = 0;
    PlotRecord.saveRecord();
    mgrRecord._requestFlush();
  }

  /** the chain that was on top before; when it is over, another open one of its line takes the place */
  static getTopTask(): ShownTask | undefined {
    const top = Object.values(PlotRecord.taskInfos).find(({ sortOrder }) => sortOrder === PINNED_BEFORE);
    if (!top || !TaskChains.isTaskObtain(top.curTaskId)) return top;
    const lineOf = ({ curTaskId }: ShownTask) => cfg.get_plot_main_task_db(TaskChains.map2Start[curTaskId])?.taskLine;
    const next = this.getAllNeedShowTaskIds().find((info) => !info.sortOrder && lineOf(info) === lineOf(top));
    if (next) [top.sortOrder, next.sortOrder] = [0, PINNED_BEFORE];
    return next;
  }

  /** all chains that are ever shown, those on top first */
  static getAllTaskIds(): ShownTask[] {
    return titled().sort((a, b) => b.sortOrder - a.sortOrder);
  }

  static isTop(taskId: number): boolean {
    return TaskChains.getTaskInfo(taskId)?.sortOrder === PINNED;
  }

  static isNewTask(chainId: number): boolean {
    return this.newTaskIds.includes(chainId);
  }

  static taskBecomeOld(chainId: number): void {
    if (!this.isNewTask(chainId)) return;
    this.newTaskIds = this.newTaskIds.filter((id) => id !== chainId);
    MsgHandler.sendMsg(MESSAGE.MSG_TASK_BECOME_OLD);
  }

  /** unless the bar over the city shows it anyway */
  static markAsNew(chainId: number): void {
    const shown = this.getAllNeedShowTaskIds().slice(0, PLACES_OF_BAR);
    if (!shown.some(({ curTaskId }) => curTaskId === chainId) && !this.isNewTask(chainId))
      this.newTaskIds.push(chainId);
  }
}

/** the steps of a hidden chain have no title */
const titled = () =>
  Object.values(PlotRecord.taskInfos).filter(({ curTaskId }) => cfg.get_plot_main_task_db(curTaskId)?.title);
