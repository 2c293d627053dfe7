import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { Const } from '../Const';
import {
  type BaseTask,
  createBaseTask,
  E_TASK_STATE,
  packBaseTasks,
  progressOf,
  takeReport,
  unpackBaseTasks,
} from './baseTasks';
import { Condition } from './Condition';
import { E_TASK_MESSEGE } from './E_TASK_MESSEGE';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrNpc } from './mgrNpc';
import { mgrRecord } from './mgrRecord';
import { asRecord } from './storedData';

export { E_TASK_MESSEGE, E_TASK_STATE };

export enum MAIN_TASK_TYPE {
  GUIDE = 0,
  CONDITION = 1,
  NIGHT = 2,
  NIGHT_DELAY = 3,
}

export enum MAIN_TASK_STATE {
  EXECUTING = 1,
  /** a payment has been put off */
  DELAY = 2,
}

interface MainTask {
  taskId: number;
  state: E_TASK_STATE;
  /** the day on which it was settled */
  dayIndex: number;
}

/** days from which a life without a main line begins with its last step */
const DAYS_OF_MAIN_LINE = 20;
/** for the statistics */
const LOAN_PAYMENT = '52302';

/**
 * What the player has done. Every feature reports it with `commitData`; base tasks count the reports, and all other
 * tasks stand on them. The main line, a debt that is called in at night, is kept here too.
 */
export class mgrTask {
  private static baseTasks = new Map<number, BaseTask>();
  /** report → the base tasks that count it */
  private static listening = new Map<string, Tables['base_task_db'][]>();
  private static todayOccurEvents = new Set<string>();
  private static lastRecordEventDayIndex = 0;
  /** something has changed since the record was written, and should be stored soon */
  private static bChanged = false;
  /** something small has changed that may wait for the next write */
  private static bNoted = false;

  private static mainTaskInfos: Record<string, MainTask> = {};
  private static taskProgress = 0;
  private static mainTaskState = MAIN_TASK_STATE.EXECUTING;
  private static delayStartDay = 0;

  private static bListening = false;
  private static readonly keepInRecord = () => mgrTask.trySaveRecord();

  // ---- loading and saving

  static onLoad(): void {
    this.loadRecord();
    this.loadBaseTasks();
    this.loadDefaultMainTaskInfo();
    this.listen();
  }

  private static listen(): void {
    if (!mgrRecord.recordSyncCalls.includes(this.keepInRecord)) mgrRecord.registerSyncCalls(this.keepInRecord);
    if (this.bListening) return;
    this.bListening = true;
    MsgHandler.registerListeners(this, {
      MSG_BASE_TASK_FINISHED: this.onMsgBaseTaskFinished,
      MSG_AD_EVENT_SUCCESSD: () => this.commitData(E_TASK_MESSEGE.MSG_WATCH_VIDEO, 1),
      MSG_ITEM_AMOUNT_CHANGED: this.onMsgItemAmountChanged,
    });
    Condition.registerAttributes({
      mainTaskProgress: () => this.getMainTaskProgress(),
      BASESTATE: (id) => this.getBaseTaskState(id),
      TODAYEVENT: (name) => Number(this.isTodyOccurEvent(name)),
    });
  }

  static loadRecord(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrTask'));
    this.bChanged = false;
    this.bNoted = false;
    this.baseTasks = unpackBaseTasks(stored);
    this.lastRecordEventDayIndex = Number(stored.lastRecordEventDayIndex) || 0;
    this.todayOccurEvents = new Set(Object.keys(asRecord(stored.todayOccurEvents)));
    this.mainTaskInfos = { ...asRecord(stored.mainTaskInfos) };
    this.mainTaskState = stored.mainTaskState || MAIN_TASK_STATE.EXECUTING;
    this.delayStartDay = Number(stored.delayStartDay) || 0;
    this.taskProgress = Number(stored.taskProgress) || Math.min(mgrGameTimer.getCurDayIndex(), DAYS_OF_MAIN_LINE + 1);
    this.checkDelayState();
  }

  private static loadBaseTasks(): void {
    this.listening = new Map();
    cfg.forDb_base_task_db((_id, row) => {
      const { id, exeMsg, bDefaultUnlcok } = row;
      const rows = this.listening.get(exeMsg);
      if (rows) rows.push(row);
      else this.listening.set(exeMsg, [row]);
      const task = this.baseTasks.get(id) ?? createBaseTask(id);
      if (bDefaultUnlcok && task.state === E_TASK_STATE.locked) task.state = E_TASK_STATE.Executing;
      this.baseTasks.set(id, task);
    });
  }

  static saveRecord(): void {
    const { lastRecordEventDayIndex, mainTaskInfos, taskProgress, mainTaskState, delayStartDay } = this;
    this.bChanged = false;
    this.bNoted = false;
    mgrGameTimer.setData('mgrTask', {
      ...packBaseTasks(this.baseTasks.values()),
      lastRecordEventDayIndex,
      todayOccurEvents: Object.fromEntries([...this.todayOccurEvents].map((name) => [name, true])),
      mainTaskInfos,
      taskProgress,
      mainTaskState,
      delayStartDay,
    });
  }

  /** Reports come many times a second: they are written together. */
  static trySaveRecord(): void {
    if (this.bChanged || this.bNoted) this.saveRecord();
  }

  // ---- reports

  /**
   * Tells what the player has just done. Tasks that ask for a parameter count only reports with just that one. A task
   * that this finishes may have effects that are reported before this call returns.
   */
  static commitData(message: string, value: number, param = ''): void {
    const today = mgrGameTimer.getCurDayIndex();
    this.noteTodaysEvent(message, today);
    // a listener of a finished task may have written the record, but not stored it
    let bStore = this.bChanged;
    for (const row of this.listening.get(message) ?? []) {
      const task = this.baseTasks.get(row.id);
      if (task?.state !== E_TASK_STATE.Executing || row.param !== param) continue;
      const { bFinished, bChanged } = takeReport(task, row, value, today);
      if (bChanged) this.bChanged = bStore = true;
      if (bFinished) MsgHandler.sendMsg('MSG_BASE_TASK_FINISHED', row.id);
    }
    if (bStore) mgrRecord._requestFlush();
  }

  /** the player's own store sends it as well, without an amount: tasks only count what the bag gets */
  static onMsgItemAmountChanged({ itemId, amount = 0 }: { itemId: number; amount?: number }): void {
    if (amount > 0) this.commitData(E_TASK_MESSEGE.MSG_GOT_ITEM, amount, String(itemId));
  }

  private static noteTodaysEvent(message: string, today: number): void {
    if (this.lastRecordEventDayIndex !== today) {
      this.lastRecordEventDayIndex = today;
      this.todayOccurEvents.clear();
    }
    if (this.todayOccurEvents.has(message)) return;
    this.todayOccurEvents.add(message);
    // a day that goes on after a reload still knows what has happened
    this.bNoted = true;
  }

  static isTodyOccurEvent(message: string): boolean {
    return this.todayOccurEvents.has(message);
  }

  // ---- base tasks

  static getBaseTaskState(baseTaskId: number): E_TASK_STATE {
    return this.baseTasks.get(baseTaskId)?.state ?? E_TASK_STATE.locked;
  }

  /** 0 stands for no task, which is always done, and -1 for one that never will be */
  static isBaseTaskFinised(baseTaskId: number): boolean {
    if (baseTaskId === -1) return false;
    if (!baseTaskId) return true;
    if (!this.baseTasks.has(baseTaskId)) host.error(`不存在 baseTaskId: ${baseTaskId}`);
    return this.getBaseTaskState(baseTaskId) >= E_TASK_STATE.Finished;
  }

  static isBaseTaskUnlocked(baseTaskId: number): boolean {
    return this.getBaseTaskState(baseTaskId) >= E_TASK_STATE.Executing;
  }

  /** Opens a task, also one that is done: it goes on with what it has counted. */
  static unlockBaskTaskId(baseTaskId: number): boolean {
    if (this.getBaseTaskState(baseTaskId) === E_TASK_STATE.Executing) return false;
    return this.setBaseTaskState(baseTaskId, E_TASK_STATE.Executing);
  }

  static resetBaseTaskId(baseTaskId: number): boolean {
    return this.changeBaseTask(baseTaskId, createBaseTask(baseTaskId));
  }

  static setBaseTaskState(baseTaskId: number, state: E_TASK_STATE): boolean {
    return this.changeBaseTask(baseTaskId, { state });
  }

  private static changeBaseTask(baseTaskId: number, change: Partial<BaseTask>): boolean {
    const task = this.baseTasks.get(baseTaskId);
    if (!task) return false;
    Object.assign(task, change);
    this.saveRecord();
    return true;
  }

  /** done without a report, by a talk for example */
  static finishBaseTask(baseTaskId: number): void {
    const row = cfg.get_base_task_db(baseTaskId);
    if (!row || !this.baseTasks.has(baseTaskId)) return;
    this.changeBaseTask(baseTaskId, { state: E_TASK_STATE.Finished, curProgress: row.exeValue });
    MsgHandler.sendMsg('MSG_BASE_TASK_FINISHED', baseTaskId);
    mgrRecord._requestFlush();
  }

  /** [done, wanted] */
  static getBaseTaskProgress(baseTaskId: number): [number, number] {
    const row = baseTaskId ? cfg.get_base_task_db(baseTaskId) : undefined;
    if (!row) return [0, 1];
    const task = this.baseTasks.get(baseTaskId);
    const progress = progressOf(task, row);
    const bLiking = row.exeMsg === E_TASK_MESSEGE.MSG_PLOT_NPC_FAVORABILITY && row.symbol === 'GREATOREQUAL';
    if (!bLiking || task?.state === E_TASK_STATE.Finished) return progress;
    return [mgrNpc.getFavorability(Number.parseInt(row.param, 10)), progress[1]];
  }

  // ---- the main line: what the player owes, and who else calls

  private static loadDefaultMainTaskInfo(): void {
    cfg.forDb_main_task_db((id, { taskProgress, baseTaskId }) => {
      const task = (this.mainTaskInfos[id] ??= { taskId: Number(id), state: E_TASK_STATE.Executing, dayIndex: -1 });
      if (task.state === E_TASK_STATE.locked) task.state = E_TASK_STATE.Executing;
      if (taskProgress === this.taskProgress) this.openBaseTask(baseTaskId);
    });
  }

  /** opens a task that has never been open */
  static openBaseTask(baseTaskId: number): void {
    if (this.getBaseTaskState(baseTaskId) === E_TASK_STATE.locked) this.unlockBaskTaskId(baseTaskId);
  }

  /** nobody would ever ask for a payment that was put off if its evening has left the tables */
  private static checkDelayState(): void {
    if (this.mainTaskState !== MAIN_TASK_STATE.DELAY) return;
    if (!this.mainTasksOfStep().some(({ type }) => type === MAIN_TASK_TYPE.NIGHT_DELAY))
      this.mainTaskState = MAIN_TASK_STATE.EXECUTING;
  }

  private static mainTasksOfStep(): Tables['main_task_db'][] {
    const step = this.getMainTaskProgress();
    return Object.values(cfg.get_main_task_db_map()).filter(({ taskProgress }) => taskProgress === step);
  }

  /** A new day: the main line goes on if last night's call has been settled. */
  static tryAddMainTaskProgress(): void {
    // the morning's copy of the day must hold the last reports of the evening
    this.trySaveRecord();
    if (this.mainTaskState === MAIN_TASK_STATE.DELAY) return;
    const call = this.mainTasksOfStep().find(({ type }) => type === MAIN_TASK_TYPE.NIGHT);
    if (call && !this.isMainTaskFinished(call.id)) return;
    const steps = Object.values(cfg.get_main_task_db_map()).map(({ taskProgress }) => taskProgress);
    this.taskProgress = Math.min(this.taskProgress + 1, Math.max(0, ...steps) + 1);
    for (const { baseTaskId } of this.mainTasksOfStep()) this.openBaseTask(baseTaskId);
    this.saveRecord();
  }

  /** Pays what is asked for in a message; false when the purse is too light. */
  static payLoan(messageId: number, amount: number): boolean {
    if (!mgrBag.pay(amount, LOAN_PAYMENT)) return false;
    this.commitData(E_TASK_MESSEGE.MSG_PAY_LOAN, amount, String(messageId));
    return true;
  }

  static getMainTaskProgress(): number {
    return this.taskProgress;
  }

  static getMainTaskRuningState(): MAIN_TASK_STATE {
    return this.mainTaskState;
  }

  static setMainTaskRuningState(state: MAIN_TASK_STATE): void {
    this.mainTaskState = state;
    this.saveRecord();
  }

  /** The payment is due tomorrow. */
  static delayReplayment(): void {
    this.delayStartDay = mgrGameTimer.getCurDayIndex();
    this.setMainTaskRuningState(MAIN_TASK_STATE.DELAY);
  }

  /** whether a payment that was put off is due today */
  static isTodayReplayment(): boolean {
    return this.delayStartDay + 1 === mgrGameTimer.getCurDayIndex();
  }

  /** who is going to ring this evening */
  static getCallOfTonight(): Tables['main_task_db'] | undefined {
    const bDelayed = this.mainTaskState === MAIN_TASK_STATE.DELAY;
    if (bDelayed && !this.isTodayReplayment()) return undefined;
    const wanted = bDelayed ? MAIN_TASK_TYPE.NIGHT_DELAY : MAIN_TASK_TYPE.NIGHT;
    return this.mainTasksOfStep().find(
      ({ id, type, condition }) =>
        type === wanted && !this.isMainTaskFinished(id) && Condition.tryAnalysisCondition(condition),
    );
  }

  /** what has to be paid back this evening; only a debt can be put off, a loan can be refused */
  static getDebtOfTonight(): number {
    const bDebt = this.mainTasksOfStep().some(({ type }) => type === MAIN_TASK_TYPE.NIGHT_DELAY);
    const call = bDebt ? this.getCallOfTonight() : undefined;
    return cfg.get_base_task_db(call?.baseTaskId ?? 0)?.exeValue ?? 0;
  }

  static unlockMainTaskId(mainTaskId: number): void {
    const task = cfg.get_main_task_db(mainTaskId);
    if (task) this.unlockBaskTaskId(task.baseTaskId);
    else host.error(`不存在主线任务配置: ${mainTaskId}, 请检查配置`);
  }

  static getMainTaskInfo(mainTaskId: number): MainTask | undefined {
    return this.mainTaskInfos[mainTaskId];
  }

  static getMainTaskState(mainTaskId: number): E_TASK_STATE {
    return this.getMainTaskInfo(mainTaskId)?.state ?? E_TASK_STATE.locked;
  }

  static isMainTaskFinished(mainTaskId: number): boolean {
    return this.getMainTaskState(mainTaskId) === E_TASK_STATE.Finished;
  }

  static isMainTaskUnlocked(mainTaskId: number): boolean {
    return this.getMainTaskState(mainTaskId) >= E_TASK_STATE.Executing;
  }

  static onMsgBaseTaskFinished(baseTaskId: number): void {
    for (const id of Object.keys(this.mainTaskInfos)) {
      if (this.mainTaskInfos[id]?.state !== E_TASK_STATE.Executing) continue;
      const row = cfg.get_main_task_db(id);
      if (!row) {
        host.log(`主线任务: ${id} 已被删除`);
        delete this.mainTaskInfos[id];
      } else if (row.baseTaskId === baseTaskId) this.finishMainTask(row.id);
    }
  }

  static finishMainTask(mainTaskId: number): void {
    const row = cfg.get_main_task_db(mainTaskId);
    const task = this.mainTaskInfos[mainTaskId];
    if (!row || !task) return;
    task.state = E_TASK_STATE.Finished;
    task.dayIndex = mgrGameTimer.getCurDayIndex();
    if (row.type === MAIN_TASK_TYPE.NIGHT_DELAY) this.mainTaskState = MAIN_TASK_STATE.EXECUTING;
    const { addCoin = 0, itemStatisId = 0 } = cfg.get_base_task_db(row.baseTaskId) ?? {};
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, addCoin, String(itemStatisId));
    this.saveRecord();
  }
}
