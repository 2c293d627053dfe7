import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host, type Vec2 } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { DialogBase } from '../../../zbframework/view/DialogBase';
import { live } from '../../live';
import { MESSAGE } from '../../MESSAGE';
import { Condition } from '../Condition';
import { mgrSdk } from '../host/mgrSdk';
import { mgrBag } from '../mgrBag';
import { mgrGame } from '../mgrGame';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrGuide } from '../mgrGuide';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_MESSEGE, E_TASK_STATE, mgrTask } from '../mgrTask';
import { withParts } from '../withParts';
import { addMissing, dropUnknown, eraseConversation, isOnItsWayTo, repairChats } from './chatRecords';
import { finds } from './finds';
import { mgrPerform } from './mgrPerform';
import { PlotRecord } from './PlotRecord';
import { plotChats } from './plotChats';
import { TaskChains } from './TaskChains';
import { TaskList } from './TaskList';

type Step = Tables['plot_main_task_db'];

const OFFERED_BY_PERSON = 1;
const OFFERED_BY_PROMPT = 2;
const BEGINS_NEAR_PERSON = 3;
const REWARD_REASON = '94';
const REWARD_EVENT = 61000;
const PROMPT = 'vSeriesTaskReceiveDialog';

/** Chains of tasks that people offer: how they begin, go on, and what they bring. The chats on the phone belong to them. */
export class mgrPlot extends withParts(PlotRecord, TaskChains, TaskList, plotChats) {
  /** NPC tag → the chains that a talk with them, or their nearness, may start */
  static npcTag2SeriesTaskIds: Record<string, number[]> = {};
  /** NPC tag → the `param` lists of the steps that are waiting there */
  static npcParams: Record<string, string[][][]> = {};

  // ---- loading and saving

  static onLoad(): void {
    Condition.registerAttributes({
      PLOTMAINSTATE: (taskId) => this.getTaskState(taskId),
      SERIES_TASK_TRIGGER_ABLE: (chainId) => Number(this.isSeriesTaskCanStart(chainId)),
      ISHAVESOMEBODYWECHAT: (npcId) => Number(plotChats.isHaveWeChat(npcId)),
    });
    this.loadRecord();
    this.newTaskIds = [];
    this.npcParams = {};
    this.loadConfig();
    this.loadDefaultInfo();
    this.unlockAllTaskTriggerBaseTask();
    this.sendOnceTaskMsg();
  }

  private static loadConfig(): void {
    this.loadConversations();
    this.loadSteps();
    this.npcTag2SeriesTaskIds = {};
    cfg.forDb_task_trigger_condition_db((_id, { id, type, param1 }) => {
      if (type === OFFERED_BY_PERSON || type === BEGINS_NEAR_PERSON)
        (this.npcTag2SeriesTaskIds[param1] ??= []).push(id);
    });
  }

  private static loadDefaultInfo(): void {
    const people = cfg.get_plot_npc_db_map();
    const groups = cfg.get_group_chat_db_map();
    addMissing(this.npcInfos, people);
    addMissing(this.groupChatInfos, groups);
    this.repairChains();
    this.updateTaskState();
    this.openMissedBranches();
    dropUnknown(this.npcInfos, people);
    dropUnknown(this.groupChatInfos, groups);
    repairChats(this.npcInfos);
    repairChats(this.groupChatInfos);
    for (const { curTaskId } of Object.values(this.taskInfos)) {
      const awaited = this.getAwaitedChat(curTaskId);
      // what the player has answered since the step began is neither asked nor liked again
      if (awaited && !isOnItsWayTo(this.npcInfos, awaited.id)) this.resetOneChatTask(curTaskId);
    }
    this.optimizeHistoryChatByKeyNode();
  }

  private static repairChains(): void {
    for (const [chainId, { curTaskId }] of Object.entries(this.taskInfos)) {
      const step = cfg.get_plot_main_task_db(curTaskId);
      if (step && cfg.get_plot_main_task_db(chainId)) mgrTask.openBaseTask(step.baseTaskId);
      else delete this.taskInfos[chainId];
    }
  }

  /** branches that were added to a chain after the player had passed them */
  private static openMissedBranches(): void {
    for (const id of [...this.rewardTaskIds].sort((a, b) => a - b)) this.openBranches(id);
  }

  private static openBranches(taskId: number): void {
    for (const id of cfg.get_plot_main_task_db(taskId)?.brachStartIds ?? []) this.unlockNewTaskId(id);
  }

  static optimizeHistoryChatByKeyNode(): void {
    for (const info of [...Object.values(this.npcInfos), ...Object.values(this.groupChatInfos)])
      info.historyChat = plotChats.optimizeOneHistoryChatLinkList(info.historyChat);
    this.saveRecord();
  }

  /** what conditions of chains count on has to be counted before these begin */
  private static unlockAllTaskTriggerBaseTask(): void {
    cfg.forDb_task_trigger_condition_db((_id, { baseTaskIds }) => {
      for (const id of baseTaskIds) mgrTask.openBaseTask(id);
    });
  }

  /** for tasks that have come to the tables after the player had done these steps, or joined these groups */
  private static sendOnceTaskMsg(): void {
    cfg.forDb_plot_main_task_db((_id, { id }) => {
      if (this.getTaskState(id) === E_TASK_STATE.GetedReward)
        mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_MAIN_TASK, id);
    });
    for (const id of plotChats.getHaveChatGroupChatIds())
      mgrTask.commitData(E_TASK_MESSEGE.MSG_CHAT_WITH_GROUP, 1, String(id));
  }

  // ---- chains go on

  /** Makes a step the current one of its chain, which may begin with it. */
  static unlockNewTaskId(taskId: number): void {
    const step = cfg.get_plot_main_task_db(taskId);
    if (!step || this.getTaskState(taskId) !== E_TASK_STATE.locked) return;
    if (!Condition.tryAnalysisCondition(step.condition)) return;
    const chainId = this.map2Start[taskId];
    const info = (this.taskInfos[chainId] ??= { curTaskId: 0, taskStartTime: 0, sortOrder: 0 });
    info.curTaskId = taskId;
    info.taskStartTime = mgrGameTimer.getCurTime();
    this.updateTaskState();
    if (taskId === chainId && step.title) this.markAsNew(chainId);
    if (step.baseTaskId > 0) {
      mgrTask.unlockBaskTaskId(step.baseTaskId);
      this.resetOneChatTask(taskId);
    }
    this.saveRecord();
    mgrRecord._requestFlush();
  }

  /** Gives what a finished step brings; returns the next step of the chain, or 0. */
  static obtainTaskReward(taskId: number): number {
    const step = cfg.get_plot_main_task_db(taskId);
    if (!step || this.getTaskState(taskId) !== E_TASK_STATE.Finished) return 0;
    mgrTask.setBaseTaskState(step.baseTaskId, E_TASK_STATE.GetedReward);
    for (const [itemId, amount] of step.rewardItems) {
      mgrBag.addItemAmount(itemId, amount, REWARD_REASON);
      mgrTip.addGotItemTip(itemId, amount, { from: step.title && `完成任务：${step.title}` });
    }
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_MAIN_TASK, taskId);
    mgrSdk.statisCommonEvent(REWARD_EVENT + step.statisId);
    MsgHandler.sendMsg(MESSAGE.SIDE_QUEST_REWARD, { firstTaskId: this.map2Start[taskId], taskId });
    const nextId = this.triggerNextTasks(taskId);
    mgrRecord._requestFlush();
    return nextId;
  }

  private static triggerNextTasks(taskId: number): number {
    const step = cfg.get_plot_main_task_db(taskId);
    if (!step || !mgrTask.isBaseTaskFinised(step.baseTaskId)) return 0;
    this.openBranches(taskId);
    if (step.nextId) this.unlockNewTaskId(step.nextId);
    return step.nextId;
  }

  /** the message on the phone that a step still waits for */
  private static getAwaitedChat(taskId: number): Tables['plot_chat_db'] | undefined {
    const baseTask = cfg.get_base_task_db(cfg.get_plot_main_task_db(taskId)?.baseTaskId ?? 0);
    if (baseTask?.exeMsg !== E_TASK_MESSEGE.MSG_CHAT_WITH_PLOT_NPC || this.isTaskFinished(taskId)) return undefined;
    return cfg.get_plot_chat_db(baseTask.exeValue);
  }

  /** A task may ask for a message of a conversation that has been held long ago: then it can be held again. */
  private static resetOneChatTask(taskId: number): void {
    const message = this.getAwaitedChat(taskId);
    if (!message) return;
    mgrTask.unlockBaskTaskId(cfg.get_plot_main_task_db(taskId)?.baseTaskId ?? 0);
    eraseConversation(this.npcInfos, taskId, message.mutexGroup);
  }

  // ---- how chains begin

  /**
   * Whether a chain can begin. With `bCheckTrigger` the figure has to be near the person who offers it; chains that
   * nobody has to offer begin then, and are no more to be begun.
   */
  static isSeriesTaskCanStart(chainId: number, bCheckTrigger = false): boolean {
    const trigger = cfg.get_task_trigger_condition_db(chainId);
    const step = cfg.get_plot_main_task_db(chainId);
    if (!trigger || !step || !this.isHead(chainId) || this.getTaskState(chainId) !== E_TASK_STATE.locked) return false;
    const { firstReceivePathPoint: point, firstReceieRange: range } = step;
    if (point && range && !isFigureWithin(range, mgrGame.getPathPointData(point))) return false;
    if (!Condition.tryAnalysisCondition(trigger.Condition)) return false;
    if (!bCheckTrigger) return true;
    const { type, param1, param2 } = trigger;
    if (type === OFFERED_BY_PROMPT || !isFigureWithin(Number.parseInt(param2, 10), placeOf(param1))) return false;
    if (type === BEGINS_NEAR_PERSON) this.unlockNewTaskId(chainId);
    return type === OFFERED_BY_PERSON;
  }

  /** called about three times a second */
  static tryUpdate(seconds: number): void {
    plotChats.wantTalkWithPlayer(seconds);
    this.tryReceiveTask();
    this.updateNpcParams();
    finds.update(this.currentSteps(E_TASK_STATE.Executing));
  }

  private static tryReceiveTask(): void {
    for (const { id, type } of Object.values(cfg.get_task_trigger_condition_db_map())) {
      if (type === OFFERED_BY_PROMPT && this.canPrompt(id)) mgrDirector.openDialog(PROMPT, { taskId: id });
    }
    for (const { curTaskId } of Object.values(this.taskInfos)) {
      const state = this.getTaskState(curTaskId);
      if (state === E_TASK_STATE.GetedReward) this.triggerNextTasks(curTaskId);
      // a step that is never shown needs nobody to fetch its reward
      else if (state === E_TASK_STATE.Finished && !cfg.get_plot_main_task_db(curTaskId)?.title)
        this.obtainTaskReward(curTaskId);
    }
  }

  /** a walk or a game with somebody is under way */
  static isTogether = (): boolean => false;

  /** one at a time, only for what can begin with its button, and never over a scene and what is said after it, a walk or a lesson */
  private static canPrompt(chainId: number): boolean {
    return (
      !mgrGuide.isGuiding() &&
      !mgrPerform.isPerforming() &&
      !mgrPerform.hasJustEnded() &&
      !this.isTogether() &&
      !DialogBase.CUR_VIEWS[PROMPT] &&
      this.isSeriesTaskCanStart(chainId) &&
      Condition.tryAnalysisCondition(cfg.get_plot_main_task_db(chainId)?.condition)
    );
  }

  // ---- what people have to do with it

  static getNeedNpcExecuteTasks(npcTag: string): number[] {
    return this.currentSteps(E_TASK_STATE.Executing, ({ executeTaskNpcTag }) => executeTaskNpcTag === npcTag)
      .filter(({ condition }) => Condition.tryAnalysisCondition(condition))
      .map(({ id }) => id);
  }

  static getNeedNpcFinishedTasks(npcTag: string): number[] {
    return this.currentSteps(E_TASK_STATE.Finished, ({ finisTaskNpcTag }) => finisTaskNpcTag === npcTag).map(
      ({ id }) => id,
    );
  }

  /** how many talks about tasks somebody has, for whoever comes near */
  static countOffers(npcTag: string): number {
    const chains = (this.npcTag2SeriesTaskIds[npcTag] ?? []).filter(
      (id) => cfg.get_task_trigger_condition_db(id)?.type === OFFERED_BY_PERSON && this.isSeriesTaskCanStart(id),
    );
    return chains.length + this.getNeedNpcFinishedTasks(npcTag).length + this.getNeedNpcExecuteTasks(npcTag).length;
  }

  static isNpcHaveTask(npcId: number): boolean {
    const npcTag = cfg.get_plot_npc_db(npcId)?.npcTag;
    if (!npcTag) return false;
    const chains = this.npcTag2SeriesTaskIds[npcTag] ?? [];
    return (
      chains.some((id) => this.isSeriesTaskCanStart(id, true)) ||
      this.getNeedNpcFinishedTasks(npcTag).length > 0 ||
      this.getNeedNpcExecuteTasks(npcTag).length > 0
    );
  }

  /** whether a step is a walk with this person */
  static isWalkAwaited(npcId: number): boolean {
    const npcTag = cfg.get_plot_npc_db(npcId)?.npcTag;
    const isWalk = ({ baseTaskId, receiveTaskPathPointId }: Step) =>
      receiveTaskPathPointId === npcTag &&
      cfg.get_base_task_db(baseTaskId)?.exeMsg === E_TASK_MESSEGE.MSG_FINISH_LOVE_FOLLOW;
    return this.currentSteps(E_TASK_STATE.Executing, isWalk).length > 0;
  }

  private static updateNpcParams(): void {
    this.npcParams = {};
    for (const { executeTaskNpcTag: tag, param } of this.currentSteps(E_TASK_STATE.Executing))
      if (tag && param.length) (this.npcParams[tag] ??= []).push(param);
  }

  /** As if a chain had never begun. */
  static resetTask(chainId: number): void {
    if (!this.isHead(chainId)) {
      host.error(`${chainId} 不是起始任务id!`);
      return;
    }
    delete this.taskInfos[chainId];
    for (const id of this.stepsFrom(chainId)) mgrTask.resetBaseTaskId(cfg.get_plot_main_task_db(id)?.baseTaskId ?? 0);
    this.updateTaskState();
    this.saveRecord();
  }
}

function isFigureWithin(range: number, place: Vec2): boolean {
  const role = live.world?.role ?? mgrGame.getRolePos();
  return Math.abs(role.x - place.x) <= range && Math.abs(role.y - place.y) <= range;
}

/** where somebody is now, or would be in an empty city */
function placeOf(npcTag: string): Vec2 {
  const [actor] = Object.values(live.world?.allNpcs[npcTag] ?? {});
  return actor ?? mgrGame.getNpcPos(npcTag) ?? { x: 0, y: 0 };
}
