import { cfg } from '../../cfg';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { MESSAGE } from '../MESSAGE';
import { mgrAd } from './host/mgrAd';
import { mgrLottery } from './lottery/mgrLottery';
import { mgrGameTimer } from './mgrGameTimer';
import { asRecord, keepPlaced, toNumber } from './storedData';

/** Something that lies in the street. */
export interface GarbageInfo {
  uuid: number;
  x: number;
  y: number;
  itemId: number;
  amount: number;
  /** hours, −1 for as long as it likes */
  qualityGuaranteeHour: number;
  /** the day on which it is gone, 0 for never */
  disappearDayIndex: number;
  /** belongs to a cut-scene and goes with it */
  bTemp: boolean;
  /** what a street ticket will win: it was decided when the ticket fell */
  lotteryResult?: ReturnType<typeof mgrLottery.tryStartLottery2>;
}

/** with so many things about nobody drops anything more */
const FULL_STREETS = 21;
export const STREET_TICKET = 2102;
/** a note, a bottle and a ticket: whoever bends down for them is offered something, and hasn't tidied up */
export const FOUND_OFFERS: readonly number[] = [2100, 2101, STREET_TICKET];
const SCRATCH_TICKET = 1;
const NOTE = 2100;
/** when a find is of use: without its video nobody can scratch the ticket, or bet on the numbers of the note */
const USE: Record<number, (() => boolean) | undefined> = {
  [NOTE]: () => mgrLottery.canDrawBalls(),
  [STREET_TICKET]: () => mgrAd.preCheckCanTriggerAdEvent(cfg.AD_EVENT_DB_ID.kvideo_ad_event_lottery),
};

/** Things to pick up from the street. This manager only knows what lies where; whoever takes something pays it out. */
export class mgrGarbage {
  /** by their number */
  static garbages: Record<number, GarbageInfo> = {};
  /** the next number */
  private static UUID = 0;

  static onLoad(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrGarbage'));
    this.garbages = keepPlaced<GarbageInfo>(stored.garbages, 'uuid', 'x', 'y', 'itemId', 'amount');
    this.UUID = Math.max(toNumber(stored.UUID), ...this.all.map(({ uuid }) => uuid + 1));
    this.clearOverdue();
    this.clearTemp();
  }

  private static saveRecord(): void {
    mgrGameTimer.setData('mgrGarbage', { garbages: this.garbages, UUID: this.UUID });
  }

  private static get all(): GarbageInfo[] {
    return Object.values(this.garbages);
  }

  /** whether a find is of any use now */
  static isUseful(itemId: number): boolean {
    return USE[itemId]?.() ?? true;
  }

  /** Returns the number of the new thing; none when nobody could use it now. */
  static addGarbage(
    x: number,
    y: number,
    itemId: number,
    amount: number,
    qualityGuaranteeHour = -1,
    disappearDayIndex = 0,
    bTemp = false,
  ): number | undefined {
    if (!this.isUseful(itemId)) return undefined;
    const info: GarbageInfo = { x, y, itemId, amount, uuid: 0, qualityGuaranteeHour, disappearDayIndex, bTemp };
    if (itemId === STREET_TICKET) info.lotteryResult = mgrLottery.tryStartLottery2(SCRATCH_TICKET);
    info.uuid = this.UUID++;
    this.garbages[info.uuid] = info;
    this.saveRecord();
    MsgHandler.announce(MESSAGE.MSG_NEW_GARBAGE, info.uuid);
    return info.uuid;
  }

  /** of the actor that shows it */
  static nameOf(uuid: number): string {
    return `garbage_${uuid}`;
  }

  static getGarbageInfo(uuid: number): GarbageInfo | undefined {
    return this.garbages[uuid];
  }

  /** how many lie there */
  static getGarbageAmount(): number {
    return this.all.length;
  }

  /** takes it off the street */
  static collect(uuid: number): void {
    if (!this.garbages[uuid]) return;
    delete this.garbages[uuid];
    this.saveRecord();
  }

  static clearOverdue(): void {
    const today = mgrGameTimer.getCurDayIndex();
    this.clear(({ disappearDayIndex }) => disappearDayIndex > 0 && disappearDayIndex <= today);
  }

  static clearTemp(): void {
    this.clear(({ bTemp }) => bTemp);
  }

  /** The balls have been drawn for this week: a note that still lies there would be litter that nobody sees. */
  static clearSpentNotes(): void {
    if (this.getItemAmountInMap(NOTE) && !this.isUseful(NOTE)) this.clear(({ itemId }) => itemId === NOTE);
  }

  private static clear(isGone: (info: GarbageInfo) => boolean): void {
    for (const info of this.all) if (isGone(info)) this.collect(info.uuid);
  }

  // ---- for those who drop things

  static getItemAmountInMap(itemId: number): number {
    return this.all.reduce((sum, info) => (info.itemId === itemId ? sum + info.amount : sum), 0);
  }

  static isItemMapNumMax(itemId: number): boolean {
    const limit = cfg.get_pedestrain_item_limit_db(itemId)?.limitNum;
    return limit !== undefined && limit <= this.getItemAmountInMap(itemId);
  }

  /** the fuller the streets, the less is dropped */
  static getGarbageGenerateRatio(ratio: number): number {
    return ratio * (1 - this.getGarbageAmount() / FULL_STREETS);
  }
}
