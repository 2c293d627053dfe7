import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { Condition } from './Condition';
import { loveStage } from './loveStage';
import { mgrAccident } from './mgrAccident';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrNpc } from './mgrNpc';
import { mgrRecord } from './mgrRecord';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { mgrWeather } from './mgrWeather';
import { mgrPerform } from './plot/mgrPerform';
import { mgrPlot } from './plot/mgrPlot';
import { asRecord } from './storedData';

export enum love_event_type {
  hide_and_seek = 1,
  follow = 2,
  gift = 3,
}

export enum accident_event_type {
  greet = 1,
  gift = 2,
  umbrella = 3,
}

export enum accident_event_state {
  no_trigger = 0,
  triggered = 1,
  finished = 3,
}

type Gift = Tables['love_gift_db'];
/** what a gift leads to */
export type GiftEntry = Pick<Gift, 'nextStoryId' | 'favorabilityValue' | 'bHappy'>;

interface MemoryInfo {
  bUnlock: boolean;
  bRead: boolean;
}

interface LoveEventInfo {
  /** the day on which it began */
  lastFinishDay: number;
  lastFinishEventType: love_event_type;
}

interface AccidentInfo {
  lastTriggerDayIndex: number;
  state: accident_event_state;
  type: accident_event_type;
  /** what she has to say, until she has given something or the player has walked away */
  conversationId?: number;
}

/** what is kept in the day record */
interface LoveState {
  memoryInfo: Record<string, MemoryInfo>;
  npcLoveEventInfo: Record<string, LoveEventInfo>;
  npcAccidentEventInfo: Record<string, AccidentInfo>;
  /** whose page in the love book has been opened */
  newLoverInfo: Record<string, true>;
  /** who has been seen in the list of the love book */
  showedLoverIds: number[];
}

/** The rules of romance: when a walk, a game, a gift or a chance meeting may begin, and what is remembered of them. */
export class mgrLove {
  private static state: LoveState = readState(undefined);
  /** the walk or the game that is under way */
  private static curLoveEventInfo: { npcId: number; info: LoveEventInfo } | null = null;
  private static gifts: Record<string, Gift> = {};

  static onLoad(): void {
    this.loadRecord();
    this.loadDefault();
    // what was under way belongs to another record
    this.curLoveEventInfo = null;
    Condition.registerAttributes({
      GETCURACCIDENTTYPE: (npcId) => this.getCurAccidentType(npcId),
      ISCANTRIGGERLOVEEVENT: (npcId) => Number(this.isCanTriggerLoveEvent(npcId)),
    });
  }

  static loadRecord(): void {
    this.state = readState(mgrGameTimer.getData('mgrLove'));
  }

  static saveRecord(): void {
    mgrGameTimer.setData('mgrLove', this.state);
    mgrRecord._requestFlush();
  }

  private static loadDefault(): void {
    this.gifts = {};
    cfg.forDb_love_gift_db((_id, row) => {
      this.gifts[`${row.npcId}_${row.stage}_${row.itemId}`] = row;
    });
    cfg.forDb_love_memory_db((id) => {
      this.state.memoryInfo[id] ??= { bUnlock: false, bRead: false };
    });
  }

  static getStageConfig = loveStage;

  /** What somebody waits for to come closer, as the love book says it; nothing after the last stage. */
  static tellNextStep(npcId: number): string {
    const stage = mgrNpc.getNpcStage(npcId) ?? 1;
    const next = loveStage(npcId, stage + 1);
    if (!next) return '';
    const need = next.needs.find(([when]) => !Condition.tryAnalysisCondition(when));
    if (need) return need[1];
    const missing = next.favorabilityRange[0] - mgrNpc.getFavorability(npcId);
    if (missing > 0) return `还差 ${missing} 点好感`;
    const bSoon = (mgrNpc.getNpcStagePassDay(npcId, stage) ?? 0) < next.daysBefore;
    return bSoon ? '好感够了，还要一点时间' : '她好像有话要说';
  }

  // ---- walks, games and gifts

  static isNpcCanLove(npcId: number): boolean {
    const lover = cfg.get_love_npc_db(npcId);
    return Boolean(lover) && (mgrNpc.getNpcStage(npcId) ?? 0) >= lover!.canLoveStage;
  }

  static isCanTriggerLoveEvent(npcId: number): boolean {
    const last = this.state.npcLoveEventInfo[npcId];
    const cooling = cfg.get_love_base_config_db(1)?.loveEventCd ?? 0;
    const bResting = !!last && mgrGameTimer.getCurDayIndex() - last.lastFinishDay < cooling;
    return (
      !this.curLoveEventInfo &&
      !bResting &&
      !this.isBusy() &&
      this.isNpcCanLove(npcId) &&
      // whom she has asked for a walk she doesn't send away because of what else there is to do
      (mgrPlot.isWalkAwaited(npcId) || !mgrPlot.isNpcHaveTask(npcId))
    );
  }

  /** two scenes at once would speak over each other */
  static isBusy(): boolean {
    return mgrPerform.isPerforming() || mgrAccident.isInAccident() || mgrPlot.isTogether();
  }

  static startLoveEvent(npcId: number, loveEventType: love_event_type): void {
    const info = { lastFinishDay: mgrGameTimer.getCurDayIndex(), lastFinishEventType: loveEventType };
    // a gift is over as soon as it is given
    if (loveEventType !== love_event_type.gift) this.curLoveEventInfo = { npcId, info };
    // a walk that is broken off never was; a game goes on
    if (loveEventType !== love_event_type.follow) this.state.npcLoveEventInfo[npcId] = info;
    this.saveRecord();
  }

  static finishLoveEvent(): void {
    if (!this.curLoveEventInfo) return;
    const { npcId, info } = this.curLoveEventInfo;
    this.state.npcLoveEventInfo[npcId] = info;
    this.curLoveEventInfo = null;
    this.saveRecord();
  }

  private static giftOf(npcId: number, itemId: number): Gift | undefined {
    return this.gifts[`${npcId}_${mgrNpc.getNpcStage(npcId)}_${itemId}`];
  }

  static isGiftCanSend(npcId: number, itemId: number): boolean {
    return Boolean(this.giftOf(npcId, itemId));
  }

  /** takes the gift from the bag; returns what it leads to */
  static sendNpcGift(npcId: number, itemId: number): GiftEntry | undefined {
    const gift = this.giftOf(npcId, itemId);
    if (!gift || mgrBag.getItemAmount(itemId) <= 0) return undefined;
    mgrBag.addItemAmount(itemId, -1, '');
    mgrTask.commitData(E_TASK_MESSEGE.MSG_SEND_GIFT_SOMEBODY, itemId, String(npcId));
    this.saveRecord();
    return gift;
  }

  // ---- chance meetings

  static isCanNpcTriggerAccidentEvent(npcId: number): boolean {
    if (DialogBase.hasDialogExists() || this.isBusy() || !this.isNpcCanLove(npcId)) return false;
    const info = this.state.npcAccidentEventInfo[npcId];
    if (info && mgrGameTimer.getCurDayIndex() <= info.lastTriggerDayIndex) return false;
    if (mgrPlot.isNpcHaveTask(npcId) || mgrPlot.isWalkAwaited(npcId)) return false;
    // left over from a page that was closed in the middle
    if (info?.state === accident_event_state.triggered) info.state = accident_event_state.no_trigger;
    return true;
  }

  /** Asked about three times a second while she is near; mostly nothing happens. */
  static triggerAccidentEvent(npcId: number): accident_event_type | undefined {
    if (!this.isCanNpcTriggerAccidentEvent(npcId)) {
      mgrTip.showMsgTip('偶遇事件cd中或进行中!');
      return undefined;
    }
    const last = this.state.npcAccidentEventInfo[npcId];
    // what she was about to say when the page was closed, she says now
    const type = last?.conversationId ? last.type : this.drawAccident(npcId);
    if (!type) return undefined;
    host.log('触发恋爱事件:', type);
    this.state.npcAccidentEventInfo[npcId] = {
      lastTriggerDayIndex: last?.lastTriggerDayIndex ?? 0,
      state: accident_event_state.triggered,
      type,
      conversationId: mgrAccident.startAccident(npcId, type, last?.conversationId, () => this.noteGiven(npcId)),
    };
    this.saveRecord();
    return type;
  }

  private static drawAccident(npcId: number): accident_event_type | undefined {
    const opened = cfg.get_love_npc_db(npcId)?.canLoveStage ?? 0;
    // hearts need a night to notice
    if ((mgrNpc.getNpcStagePassDay(npcId, opened) ?? 0) < 1) return undefined;
    const [umbrella, gift, greet] = this.getStageConfig(npcId, mgrNpc.getNpcStage(npcId))?.accidentEventRatios ?? [
      0, 0, 0,
    ];
    if (mgrWeather.isRain() && host.random() < umbrella) return accident_event_type.umbrella;
    if (host.random() < gift) return accident_event_type.gift;
    if (host.random() < greet) return accident_event_type.greet;
    return undefined;
  }

  /** Nobody meets her twice a day for the sake of a present. */
  private static noteGiven(npcId: number): void {
    const info = this.state.npcAccidentEventInfo[npcId];
    if (!info) return;
    info.lastTriggerDayIndex = mgrGameTimer.getCurDayIndex();
    info.conversationId = 0;
    this.saveRecord();
  }

  /** the figure has walked away; she may meet it again today, unless she has given it something */
  static resetAccidentEvent(): void {
    const info = this.state.npcAccidentEventInfo[mgrAccident.getNpcId() ?? 0];
    if (info) Object.assign(info, { state: accident_event_state.no_trigger, conversationId: 0 });
    mgrAccident.endAccident();
  }

  static finishStory(npcId: number): void {
    const info = this.state.npcAccidentEventInfo[npcId];
    if (!info) return;
    info.state = accident_event_state.finished;
    info.conversationId = 0;
    info.lastTriggerDayIndex = mgrGameTimer.getCurDayIndex();
    mgrAccident.endAccident();
    this.saveRecord();
  }

  /** 0 while there is none */
  static getCurAccidentType(npcId: number): number {
    const info = this.state.npcAccidentEventInfo[npcId];
    return info?.state === accident_event_state.triggered ? info.type : 0;
  }

  // ---- memories

  static getMemoryInfo(memoryId: number): MemoryInfo | undefined {
    return this.state.memoryInfo[memoryId];
  }

  static unlockMemory(memoryId: number): void {
    const info = this.getMemoryInfo(memoryId);
    if (!info) return;
    info.bUnlock = true;
    mgrTip.showMsgTip('解锁了一个回忆碎片! 可在恋爱app查看!');
    this.saveRecord();
  }

  static isUnlockMemory(memoryId: number): boolean | undefined {
    return this.getMemoryInfo(memoryId)?.bUnlock;
  }

  static readMemory(memoryId: number): void {
    const info = this.getMemoryInfo(memoryId);
    if (!info || info.bRead) return;
    info.bRead = true;
    this.saveRecord();
  }

  static isReadMemory(memoryId: number): boolean | undefined {
    return this.getMemoryInfo(memoryId)?.bRead;
  }

  static getMemoryIds(npcId: number): number[] {
    return Object.values(cfg.get_love_memory_db_map())
      .filter((memory) => memory.npcId === npcId)
      .map(({ id }) => id);
  }

  static getUnlockedMemoryIds(npcId: number): number[] {
    return this.getMemoryIds(npcId).filter((id) => this.isUnlockMemory(id));
  }

  // ---- the love book

  private static get loverIds(): number[] {
    return Object.keys(cfg.get_love_npc_db_map()).map(Number);
  }

  /** those whom the player knows come first */
  static getAllLoveBookNpc(): number[] {
    const isKnown = (npcId: number) => mgrNpc.isShowedIntroduction(npcId);
    const { loverIds } = this;
    return [...loverIds.filter(isKnown), ...loverIds.filter((npcId) => !isKnown(npcId))];
  }

  static getUnlockedLoveNpcNum(): number {
    return this.loverIds.filter((npcId) => mgrNpc.isShowedIntroduction(npcId)).length;
  }

  /** the player knows her, but has not looked at her page */
  static isNewLover(npcId: number): boolean {
    return mgrNpc.isShowedIntroduction(npcId) && !this.state.newLoverInfo[npcId];
  }

  static isHaveNewLover(): boolean {
    return this.loverIds.some((npcId) => this.isNewLover(npcId) && !this.state.showedLoverIds.includes(npcId));
  }

  /** the list has been opened */
  static showLoverIds(): void {
    const { showedLoverIds } = this.state;
    const fresh = this.loverIds.filter((id) => mgrNpc.isShowedIntroduction(id) && !showedLoverIds.includes(id));
    if (!fresh.length) return;
    showedLoverIds.push(...fresh);
    this.saveRecord();
  }

  static readNewLover(npcId: number): true {
    this.state.newLoverInfo[npcId] = true;
    this.saveRecord();
    return true;
  }
}

function readState(data: unknown): LoveState {
  const stored = asRecord(data);
  /** entries that are none would stop the whole city */
  const infos = <T>(key: keyof LoveState): Record<string, T> =>
    Object.fromEntries(Object.entries(asRecord(stored[key])).filter(([, info]) => info));
  return {
    memoryInfo: infos('memoryInfo'),
    npcLoveEventInfo: infos('npcLoveEventInfo'),
    npcAccidentEventInfo: infos('npcAccidentEventInfo'),
    newLoverInfo: infos('newLoverInfo'),
    showedLoverIds: Array.isArray(stored.showedLoverIds) ? [...stored.showedLoverIds] : [],
  };
}
