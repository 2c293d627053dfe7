import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { attempt } from '../../../zbframework/utils/attempt';
import type { Actor, ExecutingBehavior } from '../../game/framework/Actor';
import { live } from '../../live';
import { MESSAGE } from '../../MESSAGE';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrGarbage } from '../mgrGarbage';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from '../mgrTask';
import { asRecord } from '../storedData';
import { PERFORM_ACTIONS } from './performActions';

interface Stage {
  commands: ExecutingBehavior[];
  /** seconds that it lasts once every command is done */
  duration: number;
}

/** seconds for the longest walk; whoever is still on the way then will never arrive */
const LONGEST_COMMAND = 40;
/** seconds in which the city comes back, and in which one hears what those around have to say about it */
const AFTERWARDS = 12;

/** Cut-scenes on the streets of the running city: stage after stage, each with commands for several performers. */
export class mgrPerform {
  static bPerforming = false;
  static curPlayingScript = 0;
  static participants: string[] = [];
  static performers: Actor[] = [];
  private static behaviorInfos: Stage[] = [];
  private static executingBehaviorInfo: Stage | null = null;
  /** since the running stage's commands have been done, or since it began */
  private static passTime = 0;
  private static waitTime = 0;
  private static scriptEndFunc: (() => void) | null = null;
  /** of the seconds after a scene */
  private static timeLeft = 0;
  private static playedScriptIds: number[] = [];
  /** pickups that a later command takes away again, by the key that the script gives them */
  static readonly tempItemUid = new Map<number, number>();

  static onLoad(): void {
    const { playedScriptIds } = asRecord(mgrGameTimer.getData('mgrPerform'));
    this.playedScriptIds = Array.isArray(playedScriptIds) ? playedScriptIds : [];
    this.performers = [];
    this.scriptEndFunc = null;
    this.timeLeft = 0;
    this.clear();
  }

  static registerPerform(actor: Actor): void {
    const index = this.performers.findIndex(({ name }) => name === actor.name);
    if (index < 0) {
      this.performers.push(actor);
      return;
    }
    // those of a city that has been left are gone
    if (this.performers[index].isVailed()) host.error(`${actor.name}已经注册过表演系统!`);
    this.performers[index] = actor;
  }

  /** with a name: whether that performer takes part */
  static isPerforming(name?: string): boolean {
    return this.bPerforming && (name === undefined || this.participants.includes(name));
  }

  /** nobody speaks of anything else yet */
  static hasJustEnded(): boolean {
    return this.timeLeft > 0;
  }

  static isScriptPlayed(scriptId: number): boolean {
    return this.playedScriptIds.includes(scriptId);
  }

  static recordScriptPlay(scriptId: number): void {
    if (this.isScriptPlayed(scriptId)) return;
    this.playedScriptIds.push(scriptId);
    mgrGameTimer.setData('mgrPerform', { playedScriptIds: this.playedScriptIds });
    mgrRecord._requestFlush();
  }

  // ---- a script

  /** a second script waits for nobody: it is refused while one plays */
  static playScript(scriptId: number, callback?: () => void): void {
    if (this.bPerforming) {
      mgrTip.showMsgTip(`正在表演剧本${this.curPlayingScript}!`);
      return;
    }
    const script = cfg.get_perform_script_db(scriptId);
    if (!script) {
      host.error(`不存在剧本id${scriptId}`);
      callback?.();
      return;
    }
    this.clear();
    mgrRecord.hold(() => this.bPerforming && live.world?.isValid === true);
    this.scriptEndFunc = callback ?? null;
    this.bPerforming = true;
    this.curPlayingScript = scriptId;
    this.behaviorInfos = script.behaviors.map((ids) => this.makeStage(ids, scriptId));
    for (const performer of this.performers) performer.opacity = 255;
    live.world?.hideNpcsWhenPerform();
  }

  private static makeStage(commandIds: readonly number[], scriptId: number): Stage {
    const stage: Stage = { commands: [], duration: 0 };
    for (const id of commandIds) {
      const behaviorData = cfg.get_perform_behavior_db(id);
      if (!behaviorData) {
        host.error(`不存在行为id${id},剧本id${scriptId}`);
        continue;
      }
      const { npcTag, duration } = behaviorData;
      if (!this.participants.includes(npcTag)) this.participants.push(npcTag);
      stage.commands.push({ behaviorData, executed: false });
      stage.duration = Math.max(stage.duration, duration);
    }
    return stage;
  }

  /** called with every frame of the game scene */
  static updatePerforming(seconds: number): void {
    if (!this.bPerforming) {
      this.timeLeft = Math.max(0, this.timeLeft - seconds);
      return;
    }
    const running = this.executingBehaviorInfo;
    if (running && !isDone(running)) {
      this.waitTime += seconds;
      if (this.waitTime < LONGEST_COMMAND) return;
      this.giveUp(running);
    }
    this.passTime += seconds;
    if (running && this.passTime < running.duration) return;
    const next = this.behaviorInfos.find((stage) => !isDone(stage));
    if (next) this.beginStage(next);
    else this.finishScript();
  }

  private static beginStage(stage: Stage): void {
    this.executingBehaviorInfo = stage;
    this.passTime = 0;
    this.waitTime = 0;
    for (const command of stage.commands) {
      const { npcTag, id, effId } = command.behaviorData;
      const performer = this.performers.find(({ name }) => name === npcTag);
      if (!performer) {
        host.error(`没有表演者${npcTag},命令id:${id}`);
        command.executed = true;
        continue;
      }
      this.carryOut(performer, command);
      if (effId === 1) MsgHandler.sendMsg(MESSAGE.MSG_GAME_SCENE_SHOW_MASK);
    }
  }

  private static carryOut(performer: Actor, command: ExecutingBehavior): void {
    const { id, cmdName, cmdContent } = command.behaviorData;
    const last = performer.executingBehavior;
    if (last && !last.executed) {
      host.error(`${performer.name}的命令还在执行中,却收到了新的命令!命令id:${id}`);
      // nobody will finish it any more
      last.executed = true;
    }
    performer.executingBehavior = command;
    const bWaits = PERFORM_ACTIONS[cmdName]?.(performer, cmdContent, this.tempItemUid) === 'later';
    if (!bWaits) command.executed = true;
  }

  private static giveUp(stage: Stage): void {
    for (const command of stage.commands) {
      if (command.executed) continue;
      host.error(`${command.behaviorData.npcTag}的命令没有执行完,命令id:${command.behaviorData.id}`);
      command.executed = true;
    }
  }

  private static finishScript(): void {
    const { curPlayingScript } = this;
    host.log('剧本结束!');
    attempt('the report of a scene', () => mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_PERFORM, curPlayingScript));
    this.recordScriptPlay(curPlayingScript);
    const callback = this.scriptEndFunc;
    this.scriptEndFunc = null;
    this.clear();
    this.timeLeft = AFTERWARDS;
    mgrGarbage.clearTemp();
    // it may begin the next one
    callback?.();
  }

  private static clear(): void {
    this.bPerforming = false;
    this.behaviorInfos = [];
    this.participants = [];
    this.executingBehaviorInfo = null;
    this.passTime = 0;
    this.waitTime = 0;
    this.tempItemUid.clear();
  }
}

const isDone = ({ commands }: Stage) => commands.every(({ executed }) => executed);
