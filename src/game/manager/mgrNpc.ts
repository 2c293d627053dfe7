import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { Condition } from './Condition';
import { SECONDS_OF_DAY } from './gameCalendar';
import { loveStage } from './loveStage';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { asRecord, restore } from './storedData';

/** how somebody stands to the player */
export interface NpcInfo {
  /** only rises */
  stage: number;
  /** stage → index of the day on which it was reached; the first has none */
  stageStartDay: Record<number, number>;
  triggerEventDay: number;
  /** has been introduced */
  bDebuted: boolean;
  /** game seconds */
  firstMeetTime: number;
  favorability: number;
}

const stranger = (): NpcInfo => ({
  stage: 1,
  stageStartDay: {},
  triggerEventDay: 0,
  bDebuted: false,
  firstMeetTime: 0,
  favorability: 0,
});

/** who has just been pleased is still talking */
const aboveTalk = () => ({ x: mgrDirector.width / 2, y: mgrDirector.height / 2 + 300 });

/** What the story characters think of the player, and where a task needs them. */
export class mgrNpc {
  private static npcInfos: Record<string, NpcInfo> = {};
  private static npcIds: Record<string, number> = {};
  private static taskPositions: Record<number, Tables['npc_task_pos_db'][]> = {};

  static onLoad(): void {
    this.loadRecord();
    this.npcIds = {};
    this.taskPositions = {};
    cfg.forDb_plot_npc_db((id, { npcTag }) => {
      this.npcInfos[id] ??= stranger();
      // some are only known by phone
      if (npcTag) this.npcIds[npcTag] = Number(id);
    });
    cfg.forDb_npc_task_pos_db((_id, row) => {
      (this.taskPositions[row.npcId] ??= []).push(row);
    });
    Condition.registerAttributes({
      NPCSTAGE: (npcId) => this.getNpcStage(npcId),
      NPCSTAGEPASSDAY: (npcId, stage) => this.getNpcStagePassDay(npcId, stage),
    });
  }

  static loadRecord(): void {
    const stored = asRecord(asRecord(mgrGameTimer.getData('mgrNpc')).npcInfos);
    this.npcInfos = Object.fromEntries(Object.entries(stored).map(([id, info]) => [id, restore(stranger(), info)]));
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrNpc', { npcInfos: this.npcInfos });
    mgrRecord._requestFlush();
  }

  static getNpcInfo(npcId: number): NpcInfo | undefined {
    return this.npcInfos[npcId];
  }

  // ---- getting to know each other

  static showNpcIntroduction(npcId: number): void {
    const info = this.npcInfos[npcId];
    if (!info) host.log('查无此人！', npcId);
    if (!info || info.bDebuted) return;
    info.bDebuted = true;
    info.firstMeetTime = mgrGameTimer.getCurTime();
    this.saveRecord();
  }

  static isShowedIntroduction(npcId: number): boolean {
    return Boolean(this.npcInfos[npcId]?.bDebuted);
  }

  /** days since the introduction; the day itself is the first */
  static getMeetPassDay(npcId: number): number {
    const info = this.npcInfos[npcId];
    if (info?.bDebuted) return Math.ceil((mgrGameTimer.getCurTime() - info.firstMeetTime) / SECONDS_OF_DAY);
    host.log('查无此人！', npcId);
    return 0;
  }

  // ---- stages

  static getNpcStage(npcId: number): number | undefined {
    return this.npcInfos[npcId]?.stage;
  }

  static setNpcStage(npcId: number, stage: number): void {
    const info = this.npcInfos[npcId];
    if (!info || !stage) return;
    if (stage <= info.stage) {
      host.log('要设置的阶段低于或者等于原阶段', info.stage, stage);
      return;
    }
    info.stage = stage;
    info.stageStartDay[stage] = mgrGameTimer.getCurDayIndex();
    this.saveRecord();
  }

  /** 0 also for a stage that was left out */
  static getNpcStagePassDay(npcId: number, stage: number): number | undefined {
    const info = this.npcInfos[npcId];
    if (!info) return undefined;
    const today = mgrGameTimer.getCurDayIndex();
    return today - (info.stageStartDay[stage] ?? today);
  }

  // ---- favourability

  static getFavorability(npcId: number): number {
    return this.npcInfos[npcId]?.favorability ?? 0;
  }

  /** Each stage has its range; the tip tells the whole change even where the range cuts it. */
  static addFavorability(npcId: number, delta: number): void {
    const info = this.npcInfos[npcId];
    if (!info || !delta) return;
    const [least, most] = loveStage(npcId, info.stage)?.favorabilityRange ?? [0, Infinity];
    const favorability = Tools.clamp(info.favorability + delta, least, most);
    if (favorability === info.favorability) return;
    info.favorability = favorability;
    mgrTip.showMsgTip(`${cfg.get_plot_npc_db(npcId)?.name ?? ''}好感度${Tools.getNumberStr(delta)}`, aboveTalk());
    this.saveRecord();
    MsgHandler.sendMsg('MSG_FAVORABILITY_CHANGED');
  }

  // ---- who is who, and where

  static getNpcIdByNpcTag(npcTag: string): number | undefined {
    return Object.hasOwn(this.npcIds, npcTag) ? this.npcIds[npcTag] : undefined;
  }

  /** the path point at which a task needs the character now */
  static getNpcTaskPos(npcId: number): string | undefined {
    return this.taskPositions[npcId]?.find(({ condition }) => Condition.tryAnalysisCondition(condition))?.pathPoint;
  }
}
