/*
 * Holds the data of one native advert unit and tracks which handles show it, in one list for the
 * game and one for the SDK. load either starts a request through the base class or answers from
 * what is held; show and close move handles in and out of the lists. Those lists in turn decide
 * whether the item counts as showing and whether new data may be loaded. refreshLoad passes fresh
 * data on to the SDK's handles only.
 */
import type { ZBNationData } from '../../modulechecker/IMCPanel';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConfig } from '../ZBConfig';
import { type AdvLoadCycle, AdvUnitItem, cooldownOf, orElse, UNKNOWN } from './AdvUnitItem';
import type { ZBAdvNativeAd } from './ZBAdvNativeAd';

/** The part of a channel's network that gives the data of an advert for others to draw. */
export interface ChannelNativeAd {
  init(arg: string): void;
  load(cycle: AdvLoadCycle<ZBNationData>): void;
  /** the advert has been seen */
  show(): void;
  click(): void;
}

export enum ZBAdvNativeAdShowType {
  game = 0,
  sdk = 1,
}

export const isNativeAutoRefresh = () => Number(ZBConfig.get('i_sdk_native_autoRefresh_mode')) === 1;

/**
 * The base class gets this as a function, and each call reads the settings anew.
 */
const pace = () => ({
  adIntervals: orElse(ZBConfig.get('i_sdk_native_autoRefresh_intervals'), 30),
  allowShowNum: orElse(ZBConfig.get('i_sdk_native_valid_show_count'), 2),
  requestCD: cooldownOf(ZBConfig.get('i_sdk_adv_native_life_time')),
  isAutoRefresh: isNativeAutoRefresh(),
});

export const nativeLoadLogger: AdvLoadCycle<ZBNationData> = {
  onLoad: () => ZBLog.console.log('ZBAdvNativeAdLoadCycle default onLoad'),
  onLoadFail: (error) => ZBLog.console.log('ZBAdvNativeAdLoadCycle default onLoadFail', error),
};

/** The data of one native advert and everybody who shows it now. */
export class ZBNativeItem extends AdvUnitItem<ZBNationData, ChannelNativeAd> {
  /**
   * A handle in this list blocks loading, whereas those in showSdkAdArray allow it and receive
   * refreshed data.
   */
  showGameAdArray: ZBAdvNativeAd[] = [];
  showSdkAdArray: ZBAdvNativeAd[] = [];
  inUseNativeData: ZBNationData | null = null;
  lastExposureTime = 0;

  constructor(arg: string, unit: ChannelNativeAd) {
    super(arg, unit, pace, nativeLoadLogger);
    unit.init(arg);
  }

  get isShowing(): boolean {
    return this.showGameAdArray.length > 0 || this.showSdkAdArray.length > 0;
  }
  override get bShows(): boolean {
    return this.isShowing;
  }
  /**
   * Null is the sole mark of an item without data, so keep(null) makes it count as not loaded.
   */
  override get bLoaded(): boolean {
    return this.inUseNativeData !== null;
  }
  protected override keep(data: ZBNationData | null): void {
    this.inUseNativeData = data;
  }

  /** what the game is drawing is never replaced under it */
  override get allowLoad(): boolean {
    return this.showGameAdArray.length === 0 && super.allowLoad;
  }

  /**
   * While a request is running, the callbacks still go to requestAdvert instead of being answered
   * here. Otherwise held data is handed over at once, and without any the last error is reported,
   * or UNKNOWN if there was none.
   */
  load(callbacks: AdvLoadCycle<ZBNationData>): void {
    if (this.allowLoad || this.isLoading) this.loadChannelData(callbacks);
    else if (this.inUseNativeData) callbacks.onLoad(this.inUseNativeData);
    else callbacks.onLoadFail(this.errInfo ?? UNKNOWN);
  }

  loadChannelData(callbacks: AdvLoadCycle<ZBNationData>): void {
    this.requestAdvert(callbacks);
  }

  /**
   * This goes straight to the request without asking allowLoad. A failure reaches the handles as
   * null data.
   */
  refreshLoad(): void {
    const refresh = (data: ZBNationData | null) => {
      // The loop runs over a copy, because a handle that closes itself during refreshData would
      // splice the list and make the loop skip its neighbour.
      for (const handle of [...this.showSdkAdArray]) handle.refreshData(data);
    };
    this.loadChannelData({ onLoad: refresh, onLoadFail: () => refresh(null) });
  }

  /**
   * A handle shown twice stands in its list once, but both shows are counted. An unknown showType
   * adds no handle, yet the show still counts.
   */
  show(handle: ZBAdvNativeAd, showType: number): void {
    const list = this.listOf(showType);
    if (list && !list.includes(handle)) list.push(handle);
    this.countShow();
    const now = ZBTools.time();
    // The setting is divided by 1000 to compare with ZBTools.time(). With 5000 and a last exposure
    // at 100, a repeated show at 104 isn't reported to the channel, one at 106 is. A missing
    // setting means 0.
    const cooldown = (Number(ZBConfig.get('i_sdk_adv_native_exposure_cd')) || 0) / 1000;
    if (!this.hadshown || now - this.lastExposureTime > cooldown) {
      this.channelAd?.show();
      this.lastExposureTime = now;
    }
    this.hadshown = true;
  }

  click(): void {
    this.channelAd?.click();
    this.noteClick();
  }

  close(handle: ZBAdvNativeAd, showType: number): void {
    const list = this.listOf(showType);
    const index = list?.indexOf(handle) ?? -1;
    // The check matters: splice(-1, 1) would remove the last handle when the given one isn't in
    // the list.
    if (index >= 0) list?.splice(index, 1);
  }

  destroy(): void {}

  private listOf(showType: number): ZBAdvNativeAd[] | null {
    if (showType === ZBAdvNativeAdShowType.game) return this.showGameAdArray;
    return showType === ZBAdvNativeAdShowType.sdk ? this.showSdkAdArray : null;
  }

  /**
   * The base class does its step first, so the log shows the state after it.
   */
  override performSecond(): void {
    super.performSecond();
    const { allowLoad, isShowing, remainRequestTime, remainShowTime, remainShowNumber } = this;
    const line = `${allowLoad},isShowing:${isShowing},rmRequestTime:${remainRequestTime}`;
    ZBLog.console.log(`ZBNativeItem allowLoad:${line},rmShowTime:${remainShowTime},rmShowNumber:${remainShowNumber}`);
  }
}
