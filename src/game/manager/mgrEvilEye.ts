import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host, type SceneNode } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { Const } from '../Const';
import { MESSAGE } from '../MESSAGE';
import { Condition } from './Condition';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGuide } from './mgrGuide';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { isStoryHere } from './plot/isStoryHere';
import { asRecord, toNumber } from './storedData';

export enum evil_eye_strengthen_type {
  count = 1,
  cd = 2,
  duration = 3,
}

type Strength = Tables['evil_eye_strengthen_eff_db'];

export interface Bonus {
  strength: Strength;
  bHeld: boolean;
}

const KEY = 'mgrEvilEye';
const IN_USE = '恶魔之眼正在使用中！';
const NONE_LEFT = '暂无使用次数！';

/**
 * The glass eye that shows for some seconds what a purchase is worth. Sellers register the nodes that tell it; only
 * while the eye is open are they seen.
 */
export class mgrEvilEye {
  // ---- in the day record
  private static restCount = 0;
  /** when the eye began to rest, device clock; 0 while nothing has to come back */
  private static lastRecoverTime = 0;
  private static bOpenedEff = false;
  private static bShowedShare = false;

  // ---- an open eye stays open when the day is loaded again, also by another page
  private static bUsingEvilEye = false;
  private static evilEyeUsedTime = 0;

  private static readonly evilEyeNodes: SceneNode[] = [];
  private static nodeEff: SceneNode | null = null;
  private static strengths: Strength[] = [];

  static onLoad(): void {
    Condition.registerAttributes({
      usingEffCount: () => this.usingEffCount(),
      isOpenedEff: () => Number(this.isOpenedEff()),
    });
    this.strengths = Object.values(cfg.get_evil_eye_strengthen_eff_db_map());
    this.loadRecord();
  }

  static loadRecord(): void {
    const { useCountInfo, bOpenedEff, bShowedShare, usedTime } = asRecord(mgrGameTimer.getData(KEY));
    this.bOpenedEff = bOpenedEff === true;
    this.bShowedShare = bShowedShare === true;
    this.restCount = useCountInfo ? toNumber(useCountInfo.restCount) : this.getMaxUseCount();
    this.lastRecoverTime = toNumber(useCountInfo?.lastRecoverTime);
    if (usedTime === undefined || this.bUsingEvilEye) return;
    this.bUsingEvilEye = true;
    this.evilEyeUsedTime = toNumber(usedTime);
  }

  static saveRecord(): void {
    this.note();
    mgrRecord._requestFlush();
  }

  private static note(): void {
    const { restCount, lastRecoverTime, bOpenedEff, bShowedShare } = this;
    const open = this.bUsingEvilEye ? { usedTime: this.evilEyeUsedTime } : {};
    mgrGameTimer.setData(KEY, { useCountInfo: { restCount, lastRecoverTime }, bOpenedEff, bShowedShare, ...open });
  }

  // ---- how strong it is

  static getMaxUseCount(): number {
    return (config()?.baseMaxUseCount ?? 0) + this.bonusOf(evil_eye_strengthen_type.count);
  }

  /** minutes until a use comes back */
  static getEvilEyeRecoverCd(): number {
    const cd = config()?.baseCd ?? 0;
    const bonus = this.bonusOf(evil_eye_strengthen_type.cd);
    if (bonus && bonus >= cd) host.error(`额外减少的cd已经高于原cd!原cd:${cd},减cd:${bonus}`);
    return Math.max(0, cd - bonus);
  }

  /** seconds that a use lasts */
  static getEvilEyeDuration(): number {
    return (config()?.baseDuration ?? 0) + this.bonusOf(evil_eye_strengthen_type.duration);
  }

  static usingEffCount(): number {
    return this.strengths.filter(({ condition }) => Condition.tryAnalysisCondition(condition)).length;
  }

  /** Who makes it stronger: the steps of life, then the friends, each with all that comes from there. */
  static getGivers(): Bonus[][] {
    const stages = Object.values(cfg.get_life_stage_db_map()).map(({ evilEyeEffId }) => [evilEyeEffId]);
    const friends = Object.values(cfg.get_love_npc_db_map()).map(
      ({ evilEyeStrengthenEffIds }) => evilEyeStrengthenEffIds,
    );
    return [...stages, ...friends].map((ids) =>
      this.strengths
        .filter(({ id }) => ids.includes(id))
        .map((strength) => ({ strength, bHeld: Condition.tryAnalysisCondition(strength.condition) })),
    );
  }

  private static bonusOf(type: evil_eye_strengthen_type): number {
    return this.strengths
      .filter((strength) => strength.type === type && Condition.tryAnalysisCondition(strength.condition))
      .reduce((sum, { value }) => sum + value, 0);
  }

  // ---- using it

  static getRestUseCount(): number {
    return this.restCount;
  }

  static isUsingEvilEye(): boolean {
    return this.bUsingEvilEye;
  }

  static isAwake(): boolean {
    return this.restCount > 0 && !this.bUsingEvilEye;
  }

  /** says why when it may not */
  static isCanUseEvilEye(): boolean {
    if (this.isAwake()) return true;
    mgrTip.showMsgTip(this.restCount > 0 ? IN_USE : NONE_LEFT);
    return false;
  }

  static startUseEvilEye(bFree: boolean): void {
    if (this.bUsingEvilEye) {
      mgrTip.showMsgTip(IN_USE);
      return;
    }
    if (!bFree && this.restCount <= 0) {
      mgrTip.showMsgTip(NONE_LEFT);
      return;
    }
    this.bUsingEvilEye = true;
    this.showEff();
    if (!bFree) this.restCount--;
    this.saveRecord();
    mgrTask.commitData(E_TASK_MESSEGE.MSG_USE_EVIL_EYE, 1);
    MsgHandler.sendMsg('MSG_GUIDE_104_BEGIN');
  }

  /** comes a few times a second, with the seconds since the last time */
  static updateEvilEye(seconds: number): void {
    if (this.bUsingEvilEye && !mgrGuide.isGuiding()) {
      this.evilEyeUsedTime += seconds;
      if (this.evilEyeUsedTime > this.getEvilEyeDuration()) this.endUse();
      else this.note();
    }
    this.recover();
    if (this.bUsingEvilEye) this.showEff();
    else if (this.nodeEff?.isValid) this.nodeEff.active = false;
  }

  private static endUse(): void {
    this.bUsingEvilEye = false;
    this.evilEyeUsedTime = 0;
    for (const node of this.evilEyeNodes) if (node.isValid) node.active = false;
    mgrSound.play(SOUND.close);
    mgrTip.showMsgTip('恶魔之眼使用结束!');
    if (!this.bShowedShare) MsgHandler.sendMsg(MESSAGE.MSG_EVIL_END_SHARE);
    this.bShowedShare = true;
    this.saveRecord();
  }

  // ---- rest

  private static recover(): void {
    if (this.restCount >= this.getMaxUseCount()) {
      this.lastRecoverTime = 0;
      return;
    }
    const now = Tools.time();
    // a clock that was set back would keep the eye shut for as long
    const bStart = !this.lastRecoverTime || this.lastRecoverTime > now;
    if (!bStart && (now - this.lastRecoverTime) / 60 <= this.getEvilEyeRecoverCd()) return;
    if (!bStart) this.restCount++;
    this.lastRecoverTime = now;
    this.saveRecord();
  }

  /** Whoever gets to know it finds it awake, though it may have been opened before, as older saves could. */
  static wakeUp(): void {
    if (this.restCount > 0) return;
    this.restCount = this.getMaxUseCount();
    this.saveRecord();
  }

  /** seconds until the next use comes back */
  static getRecoverTime(): number {
    if (this.restCount >= this.getMaxUseCount()) return 0;
    const rested = this.lastRecoverTime ? Tools.time() - this.lastRecoverTime : 0;
    return 60 * this.getEvilEyeRecoverCd() - rested;
  }

  static getRestEvilEyeUsingTime(): number {
    return this.bUsingEvilEye ? Math.ceil(this.getEvilEyeDuration() - this.evilEyeUsedTime) : 0;
  }

  // ---- what it shows

  /** The node is hidden until the eye opens. */
  static registerEvilEyeNode(node: SceneNode): void {
    node.active = false;
    const at = this.evilEyeNodes.findIndex((other) => other.id === node.id);
    // sellers register the nodes of their old offers again for the new ones
    if (at < 0) this.evilEyeNodes.push(node);
  }

  private static showEff(): void {
    if (!this.nodeEff?.isValid) {
      this.nodeEff = mgrDirector.createView('vEvilEyeEff');
      if (this.nodeEff) mgrDirector.getRoot().addChild(this.nodeEff, Const.GLOBAL_ORDER_WARP + 4);
    }
    if (this.nodeEff) this.nodeEff.active = true;
    for (let i = this.evilEyeNodes.length - 1; i >= 0; i--) {
      if (this.evilEyeNodes[i].isValid) this.evilEyeNodes[i].active = true;
      else this.evilEyeNodes.splice(i, 1);
    }
  }

  // ---- how the player comes by it

  /** it has introduced itself; nobody knows of it before */
  static isFound(): boolean {
    return this.isFinishEvilEyeTask(1);
  }

  /** over the city, once the tickets have shown what it is good for, or a look at another stall has */
  static isCanShowGameSceneEvilEye(): boolean {
    return this.isFound() && (mgrGuide.isGuideCompleted(103) || this.bShowedShare);
  }

  static isFinishEvilEyeTask(taskId: number): boolean {
    const task = cfg.get_evil_eye_task_db(taskId);
    return task !== undefined && mgrTask.isBaseTaskFinised(task.baseTaskId);
  }

  /** the task that comes next */
  static getWillExcuteTask(): Tables['evil_eye_task_db'] | undefined {
    return Object.values(cfg.get_evil_eye_task_db_map()).find((task) => !mgrTask.isBaseTaskFinised(task.baseTaskId));
  }

  /** whether the player has an ear for it, and for what is taught about it */
  static isItsTurn(): boolean {
    return Condition.tryAnalysisCondition(config()?.condition ?? '') && !isStoryHere();
  }

  static openEffDialog(): void {
    if (this.bOpenedEff) return;
    this.bOpenedEff = true;
    this.saveRecord();
  }

  static isOpenedEff(): boolean {
    return this.bOpenedEff;
  }
}

const config = () => cfg.get_evil_eye_base_config_db(1);
