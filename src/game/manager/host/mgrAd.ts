/*
 * Decides whether an ad event may run, sends the request to the SDK, and turns the answer into
 * cool-downs, payments, counts and messages. A request carries its event id, the caller's data and
 * a serial number as JSON text; the answer brings that text back, and the event is found again
 * from it. Limits come from the config row or, where the row names a key, from a remote value.
 * Cool-downs and daily counts live in a saved record, while serial numbers and the number of
 * videos allowed live in memory. `onLoad` must run first, as it loads the record and starts
 * listening for answers.
 */
import type { AdEventRow } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Tools } from '../../../zbframework/utils/Tools';
import type { GotItem } from '../../../zbframework/view/vGotItemDialog';
import { isOne, parseRecord } from '../../../zbsdk/utils/values';
import { Const } from '../../Const';
import { mgrBag } from '../mgrBag';
import { mgrPlayer } from '../mgrPlayer';
import { mgrRecord } from '../mgrRecord';
import { asRecord, type StoredRecord, toNumbers } from '../storedData';
import { mgrChannel } from './mgrChannel';
import { mgrSdk } from './mgrSdk';

/** kinds of adverts, as the SDK numbers them */
export const ADV_ID = { intert: '1', banner: '2', embed: '3', video: '4', h5: '5' } as const;

export enum AD_MODE {
  close = 1,
  relaxed = 2,
  careful = 3,
}

/**
 * `min` and `max` may each be 0; `payRewards` settles the amount. `bNoTip` hides a reward from the
 * tip but does not stop its payment.
 */
type RewardTuple = [itemId: number, min: number, max: number, bNoTip?: unknown, bNotBlue?: unknown];

/**
 * `code` may come as a number or as text, so the handler converts it before each comparison.
 * `userData` is the JSON text made in `realTriggerAdEvent`.
 */
interface AdvResult {
  code: unknown;
  msg?: string;
  userData?: string;
}

/**
 * Name of the record in `mgrRecord`. Loading and saving must use the same one, or stored
 * cool-downs and counts are not found again.
 */
const KEY = 'ad';
const LOADING_REASON = 'advertisement';
const TICKET_REASON = '43';

/**
 * A function and not a constant, because the two dictionaries are changed in place. Each call must
 * give fresh ones.
 */
const newRecord = () => ({
  /** when each event, or its group, finished last; seconds, device clock */
  lastFinishedTimes: {} as Record<string, number>,
  /** today's successes of events that are limited by day */
  dailyAdSuccessedCountDict: {} as Record<string, number>,
  todayNativeInsertScaleCount: 0,
  todayNativeInsertScaleIntervalCount: 0,
  /** when the day's counts began */
  todayNativeInsertLastScaleTime: 0,
});

/** tick boxes that offer a video, one of which is drawn */
const CHECK_MODES = [
  { text: '看视频', bDefaultChecked: true, bCheckedTriggerAd: true },
  { text: '不看视频', bDefaultChecked: true, bCheckedTriggerAd: false },
  { text: '看视频', bDefaultChecked: false, bCheckedTriggerAd: true },
  { text: '不看视频', bDefaultChecked: false, bCheckedTriggerAd: false },
];

/**
 * The game's adverts. Whoever offers one names an ad event; this manager decides whether it may run, asks the host for
 * it, and tells everybody the outcome. Rewards of a request are paid once.
 */
export class mgrAd extends Manager {
  /** a video was asked for and has not ended: the game's clock stands */
  static bInVideo = false;
  /** the figure fishes, and no banner may cover the water */
  static _bBannerTemp = false;
  /** videos that the host still allows */
  private static AD_VIDEO_VALID_COUNT = 1;
  /**
   * Goes up by one with each request and is not saved. It starts at 0 again together with the set
   * below, so the two always belong to the same run.
   */
  private static AD_EVENT_SERIAL_NUMBER = 0;
  private static readonly successedAdEventSerialNumbers = new Set<number>();
  private static record = newRecord();

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    MsgHandler.registerListeners(this, {
      MSG_SDK_OPEN_ADV_RESULT: this.onMsgSdkOpenAdvResult,
      MSG_SDK_ADV_VALID_COUNT: this.onMsgSdkAdvValidCount,
    });
    // The day is compared here, at loading. On the same day the counts stay; otherwise they start
    // at zero and the day is stamped with the present time.
    if (Tools.isOneDay(this.record.todayNativeInsertLastScaleTime, Tools.time())) return;
    const { lastFinishedTimes } = this.record;
    // The finish times are carried over, because a cool-down may reach past midnight.
    this.record = { ...newRecord(), lastFinishedTimes, todayNativeInsertLastScaleTime: Tools.time() };
  }

  static override loadRecord(): void {
    super.loadRecord();
    const stored = asRecord(mgrRecord.getData(KEY));
    const { lastFinishedTimes, dailyAdSuccessedCountDict, ...counts } = stored;
    // Defaults come first, so a field that the stored record lacks gets its starting value. The
    // two dictionaries are written last, after passing through `toNumbers`.
    this.record = {
      ...newRecord(),
      ...counts,
      lastFinishedTimes: toNumbers(lastFinishedTimes),
      dailyAdSuccessedCountDict: toNumbers(dailyAdSuccessedCountDict),
    };
  }

  static override saveRecord(): void {
    super.saveRecord();
    mgrRecord.setData(KEY, this.record);
  }

  // ---- may it run

  /** Every call draws the event's chance anew. */
  static preCheckCanTriggerAdEvent(adEventId: string): boolean {
    return this.preCheckAdNoCd(adEventId) && this.getAdEventRemainCd(adEventId) <= 0;
  }

  /**
   * Everything but the cool-down: the event exists, has plays left, wins its draw and is not
   * removed by an owned item. The draw makes the answer vary from call to call, so a caller should
   * ask once and keep the result.
   */
  static preCheckAdNoCd(adEventId: string): boolean {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event || this.getAdEventRemainCount(adEventId) <= 0) return false;
    const { ratio, ratioFromCopKey, wipeItemId } = event;
    // A remote key takes precedence over the row's own `ratio`, and a row without either always
    // passes.
    const threshold = ratioFromCopKey ? mgrSdk.getCopNumberValueByKey(ratioFromCopKey) : (ratio ?? 100);
    // The draw is from 1 to 100. A threshold of 30 passes for 1 to 30, which is 30 in 100; 0 never
    // passes and 100 always does.
    if (Tools.random(1, 100) > threshold) return false;
    return !(wipeItemId && wipeItemId > 0 && mgrPlayer.getItemAmount(wipeItemId) > 0);
  }

  /**
   * Seconds until the event may run again, 0 when it may run now or is unknown.
   */
  static getAdEventRemainCd(adEventId: string): number {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event) return 0;
    // Any value above 0 blocks the event. This stands before the check for a cool-down of 0, so it
    // also holds back banners that have none.
    if (this._bBannerTemp && event.advId === ADV_ID.banner) return 1;
    const cd = event.cdFromCopKey ? mgrSdk.getCopNumberValueByKey(event.cdFromCopKey) : (event.cd ?? 0);
    if (cd <= 0) return 0;
    // With a cool-down of 60, a finish 20 seconds ago leaves 40. After 75 seconds the difference
    // is -15 and the result 0.
    return Math.max(0, cd - Tools.secondsSince(this.getLastFinishedTime(adEventId)));
  }

  /**
   * Plays left, from one of three sources: a remote daily limit less today's successes, the amount
   * of an item that pays for plays, or a constant 1 for an event without limit.
   */
  static getAdEventRemainCount(adEventId: string): number {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event || !this.isAdTypeValid(adEventId)) return 0;
    const { remainCountCopKey, remainCountItemId } = event;
    if (remainCountCopKey) {
      const played = this.record.dailyAdSuccessedCountDict[adEventId] ?? 0;
      // A limit of 2 with one success leaves 1. If the remote limit drops below what was already
      // played, the result stays at 0.
      return Math.max(0, mgrSdk.getCopNumberValueByKey(remainCountCopKey) - played);
    }
    return remainCountItemId && remainCountItemId > 0 ? mgrPlayer.getItemAmount(remainCountItemId) : 1;
  }

  /**
   * Seconds on the device clock, or 0 for an event that is unknown or has not finished yet. Events
   * of a group share one entry.
   */
  static getLastFinishedTime(adEventId: string): number {
    const event = cfg.get_ad_event_db(adEventId);
    return (event && this.record.lastFinishedTimes[cdKey(event)]) || 0;
  }

  /**
   * Only videos depend on the host's count. Other kinds pass, and so does an unknown id, which is
   * why callers look up the event themselves.
   */
  static isAdTypeValid(adEventId: string): boolean {
    return !isVideo(cfg.get_ad_event_db(adEventId)) || this.AD_VIDEO_VALID_COUNT > 0;
  }

  static isVideoAdCareful(_adEventId: string): boolean {
    return true;
  }

  static isHeadlineStrictAd(): boolean {
    return mgrSdk.getCopNumberValueByKey('b_headline_strict_ad') === 1;
  }

  // ---- start

  /** Starts an event; a video may be replaced by a ticket. `force` skips chance and counts, never the cool-down. */
  static triggerAdEvent(adEventId: string, data?: StoredRecord, force = false): void {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event) return;
    // Tickets replace videos only; for other kinds the count is taken as 0 and the request goes
    // straight on.
    const tickets = isVideo(event) ? mgrBag.getItemAmount(Const.ITEM_ID_FREE_AD_TICKET) : 0;
    if (tickets <= 0) {
      this.realTriggerAdEvent(adEventId, data, force);
      return;
    }
    // the buttons still answer while the prompt closes
    let bChosen = false;
    // Both buttons share `bChosen`, so the first tap wins and any later tap on either button does
    // nothing.
    const choose = (action: () => void) => () => {
      if (bChosen) return;
      bChosen = true;
      action();
    };
    const useTicket = choose(() => this.useAdTicket(adEventId, data, force));
    const watch = choose(() => this.realTriggerAdEvent(adEventId, data, force));
    const text = `是否使用广告券，剩余${tickets}张`;
    mgrTip.alertPrompt2('提示', text, '用券', '看广告', useTicket, watch, true);
  }

  static useAdTicket(adEventId: string, data?: StoredRecord, _force = false): void {
    const event = cfg.get_ad_event_db(adEventId);
    // Counted again, because the prompt may have stood open while the last ticket went elsewhere.
    if (!event || mgrBag.getItemAmount(Const.ITEM_ID_FREE_AD_TICKET) <= 0) return;
    mgrBag.addItemAmount(Const.ITEM_ID_FREE_AD_TICKET, -1, TICKET_REASON);
    const left = mgrBag.getItemAmount(Const.ITEM_ID_FREE_AD_TICKET);
    mgrTip.showMsgTip(`成功使用一张免广告券,还剩${left}张`);
    // No advert is requested here, so success is announced directly and `userData` carries no
    // serial number.
    MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId, userData: makeUserData(event, data) });
  }

  static realTriggerAdEvent(adEventId: string, data?: StoredRecord, force = false): void {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event) return;
    // An unforced event is refused here with just a log line, cool-down included. The tip further
    // down is therefore for forced requests.
    if (!force && !this.preCheckCanTriggerAdEvent(adEventId)) {
      host.log('mgrAd: the event may not run now', adEventId);
      return;
    }
    // Checked on its own because `force` skips the check above, and a cool-down must hold for
    // forced requests too.
    if (this.getAdEventRemainCd(adEventId) > 0) {
      const bSilent = event.advId === ADV_ID.intert || (event.advId === ADV_ID.banner && this._bBannerTemp);
      if (!bSilent) mgrTip.showMsgTip('冷却中,请稍后再试');
      return;
    }
    // The caller's data overrides the row's `param`, and the event id is written after both, so
    // neither can replace it. The serial number lets the answer be recognised if it comes twice.
    const userData = JSON.stringify({ ...makeUserData(event, data), serialNumber: this.AD_EVENT_SERIAL_NUMBER++ });
    // For such events the cool-down runs from the request, whatever the outcome.
    if (event.bRecordCdWhenTrigger) this.markFinished(adEventId);
    if (isVideo(event)) {
      mgrTip.showLoadingTip(LOADING_REASON);
      MsgHandler.sendMsg('MSG_VIDEO_AD_EVENT_START', { adEventId });
      // Set before the request goes out. Were it set afterwards, an answer arriving during the
      // call would clear the flag first and the clock would then stay stopped.
      this.bInVideo = true;
    }
    const bSent = mgrSdk.openAdv(event.advId, userData, event.adTag);
    // The id for the statistics comes from the caller, else from the row, else it is the event id
    // itself.
    if (event.adTag) mgrSdk.statisVideoPointEvent(data?.statisAdId ?? event.param?.statisAdId ?? adEventId, 2);
    // without an answer to come the clock would stand for ever
    if (!bSent) this.onMsgSdkOpenAdvResult({ code: 0, msg: 'no host', userData });
  }

  /** The cool-down of the event, or of its group, begins now. */
  static markFinished(adEventId: string): void {
    const event = cfg.get_ad_event_db(adEventId);
    if (!event) return;
    // Written under the group if there is one: finishing `grouped1` of group `g` stores the time
    // under `g`, where `grouped2` finds it too.
    this.record.lastFinishedTimes[cdKey(event)] = Tools.time();
    this.saveRecord();
  }

  /**
   * The SDK is given the kind, not the event, so events of one kind are not told apart when
   * closing.
   */
  static closeAdv(adEventId: string): void {
    const event = cfg.get_ad_event_db(adEventId);
    if (event) mgrSdk.closeAdv(event.advId);
  }

  static closeAdvByType(kindName: keyof typeof ADV_ID): void {
    mgrSdk.closeAdv(ADV_ID[kindName]);
  }

  /** The adverts of a screen that opens. */
  static showViewEnterAd(intEventId?: string, bannerEventId?: string, bannerOptions?: StoredRecord): void {
    // When this remote value is 1, an interstitial that may run takes the place of the banner.
    const bOnlyOne = mgrSdk.getCopNumberValueByKey('b_int_banner_mute') === 1;
    // Forced below because a second draw would lower the chance: at a ratio of 50 only 25 in 100
    // would get through.
    if (intEventId && bOnlyOne && this.preCheckCanTriggerAdEvent(intEventId)) {
      // the chance was drawn already
      this.triggerAdEvent(intEventId, undefined, true);
      return;
    }
    // Reached with `bOnlyOne` when the interstitial was refused or there is none, so the banner
    // comes alone. Otherwise both are tried.
    if (intEventId && !bOnlyOne) this.triggerAdEvent(intEventId);
    if (bannerEventId) mgrTip.showNativeBanner(bannerEventId, bannerOptions);
  }

  // ---- outcome

  static onMsgSdkOpenAdvResult({ code, msg, userData: text }: AdvResult): void {
    // The event is known only from the text that was sent along. Without a known id in it the
    // answer cannot be matched and is dropped with a warning.
    const userData = parseRecord(text);
    const { adEventId } = userData;
    const event = cfg.get_ad_event_db(adEventId);
    if (!event) {
      host.warn('[warn] zb.mgrAd.onMsgSdkOpenAdvResult adEventId not found!');
      return;
    }
    const bVideo = isVideo(event);
    // Done for every code, before the code is looked at, so that cancelled and failed videos also
    // release the clock.
    if (bVideo) {
      mgrTip.hideLoadingTip(LOADING_REASON);
      this.bInVideo = false;
    }
    // Any kind of advert starts its cool-down on code 1. It begins before the success message goes
    // out, so listeners already see it.
    if (isOne(code)) this.markFinished(adEventId);
    else if (String(code) === '0') {
      // The tip needs a message from the host; the failure message is sent with or without one.
      if (bVideo && msg && !mgrChannel.isChannel4399()) mgrTip.showMsgTip('广告播放失败!');
      MsgHandler.sendMsg('MSG_AD_EVENT_FAILED', { adEventId, userData });
    }
    // Compared with the row's own success code, apart from the test for 1 above. Only videos pay
    // and announce success; an interstitial just cools down.
    if (bVideo && Number(code) === event.successCode) this._doAdEventSuccessdLogic(adEventId, userData);
  }

  private static _doAdEventSuccessdLogic(adEventId: string, userData: StoredRecord): void {
    const serialNumber = Number.parseInt(userData.serialNumber, 10) || 0;
    if (this.successedAdEventSerialNumbers.has(serialNumber)) {
      host.warn(`mgrAd.onMsgSdkOpenAdvResult ad already do successd! ${adEventId}, serialNumber=${serialNumber}`);
      return;
    }
    // Noted before paying, so that a second answer arriving during the payment, or after it broke
    // off, does not pay again.
    this.successedAdEventSerialNumbers.add(serialNumber);
    this.payRewards(userData.rewards, '广告发奖');
    // Counted before the message, so listeners that ask for the remaining plays get the new
    // number.
    this.countPlay(adEventId);
    MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId, userData });
    mgrRecord._requestFlush();
  }

  /** what the host has promised for an advert or a visit */
  static payRewards(rewards: unknown, reason: string): void {
    const tips: GotItem[] = [];
    // Anything but a list, such as missing rewards, pays nothing.
    for (const [itemId, min, max, bNoTip, bNotBlue] of Array.isArray(rewards) ? (rewards as RewardTuple[]) : []) {
      // `[2, 100, 200]` gives a whole number drawn between the two, `[2, 50, 0]` gives 50, `[2, 0,
      // 70]` gives 70, and two zeros give 0.
      const amount = Math.floor(min && max ? Tools.randomFloat(max, min) : min || max || 0);
      mgrPlayer.addItemAmount(itemId, amount, reason);
      if (bNoTip) continue;
      const customerContext = { bBanAdReward: true };
      tips.push({ itemId, amount, amountSteps: [[amount, 0]], customerContext, notBlue: !!bNotBlue });
    }
    if (tips.length > 0) mgrTip.addGotItemTipGroup(tips);
  }

  /**
   * Uses up one play from the same source that `getAdEventRemainCount` reads, with the remote
   * limit again going before the item. The order must match in both. An event without limit
   * changes nothing.
   */
  private static countPlay(adEventId: string): void {
    const event = cfg.get_ad_event_db(adEventId);
    if (event?.remainCountCopKey) {
      const counts = this.record.dailyAdSuccessedCountDict;
      counts[adEventId] = (counts[adEventId] ?? 0) + 1;
      this.saveRecord();
    } else if (event?.remainCountItemId && event.remainCountItemId > 0) {
      mgrPlayer.addItemAmount(event.remainCountItemId, -1, '广告播放次数');
    }
  }

  /**
   * At 0 every video event is refused until the host reports more. The message lets others ask
   * again.
   */
  static onMsgSdkAdvValidCount({ video }: { video: number }): void {
    this.AD_VIDEO_VALID_COUNT = video;
    MsgHandler.sendMsg('MSG_SDK_ADV_VALID_COUNT_REFRESH');
  }

  // ---- looks

  static randomGetAdCheckModeConfig(suffix: string): (typeof CHECK_MODES)[number] {
    const mode = CHECK_MODES[Tools.random(0, CHECK_MODES.length - 1)];
    // A copy, because adding the suffix to the shared entry would make its text grow with every
    // draw.
    return { ...mode, text: mode.text + suffix };
  }

  static getAdIconSpr(): string {
    return mgrSdk.getCopNumberValueByKey('ad_flag_style') === 1 ? '2d/ui/ad/a03' : '2d/ui/ad/a01';
  }
}

/**
 * An unknown event is no video. These helpers stand below the class because methods call them only
 * after the module has loaded.
 */
const isVideo = (event: AdEventRow | undefined) => event?.advId === ADV_ID.video;

/** events of one group cool down together */
const cdKey = (event: AdEventRow) => event.cdGroup || event.id;

/** what travels to the host and comes back with the result */
const makeUserData = (event: AdEventRow, data?: StoredRecord): StoredRecord => ({
  ...event.param,
  ...data,
  adEventId: event.id,
});
