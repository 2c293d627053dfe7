/*
 * Turns what adverts report into answers to the game, raised rule counters and statistics. Except
 * for the show request, the showing steps look up the place by the request's advId and do nothing
 * if there is none. Loading steps are paired through isReportLoading on the advert. Statistics get
 * a new item from itemOf at each report. Banner time runs from bannerStartShowTime, a single clock
 * for all banners, which a show or a resume restarts and a close or a pause reads.
 */
import type { ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { sdk } from '../sdk';
import { isNative } from './AdvCatalog';
import { PERIODS } from './advShowList';
import { ZBAdvExpManager } from './ZBAdvExpManager';
import { ZBAdvItem } from './ZBAdvItem';
import type { ZBAdvObjectBase, ZBAdvRequest } from './ZBAdvObjectBase';
import { ZBAdvRegistry } from './ZBAdvRegistry';
import { type ZBAdvError, ZBAdvTrimErrorManager } from './ZBAdvTrimErrorManager';

const { ADV_RESULT_CODE_SUCCESS: SUCCESS, ADV_RESULT_CODE_FAILED: FAILED } = ZBConsts;

const textOf = ({ code, msg }: ZBAdvError) => `errCode=${code};errMsg=${msg}`;
const titleOf = (nativeData?: ZBRecord | null): string => nativeData?.title ?? '';
/**
 * Picks the fields by which the game can match an answer to its request; missing ones become empty
 * strings.
 */
const echo = ({ advId = '', userData = '', tag = '' }: ZBAdvRequest) => ({ advId, userData, tag });
const typeOf = ({ type = '', rewardType = '' }: ZBAdvRequest) => ({ type, rewardType });

/** Answers the game, counts for the rules and tells the statistics, at each step that an advert reports. */
export class ZBAdvLifeCycle extends ZBAdvRegistry {
  /** seconds: when each type was last shown */
  readonly advTypeLastTriggerTimeLog = new Map<string, number>();
  private bannerStartShowTime = 0;

  // ---- answers

  responseOpenAdvResult(data: ZBAdvRequest, code: number, { code: errorCode, msg, ...more }: ZBAdvError): void {
    // Only a success counts as shown, and it is noted before the game is answered, so a request
    // made in reaction to the answer already meets the new time and count.
    if (code === SUCCESS) this.noteShown(data.type ?? '');
    // An empty code stands for a refusal without a network error; trimErrMessage then gets the
    // message and null.
    const error = errorCode ? { code: errorCode, msg, ...more } : null;
    const message = ZBAdvTrimErrorManager.trimErrMessage(msg, error);
    // Type and reward type go out only with a success; spreading false adds no fields.
    const answer = { code, msg: message, ...echo(data), ...(code === SUCCESS && typeOf(data)) };
    sdk().response(ZBConsts.CMD_OPEN_ADV_RESULT, answer);
  }

  private noteShown(type: string): void {
    this.advTypeLastTriggerTimeLog.set(type, ZBTools.time());
    // A type not seen yet starts at 1.
    this.advTypeDailyCountLog.set(type, (this.advTypeDailyCountLog.get(type) ?? 0) + 1);
    this.saveRecord();
  }

  responseOpenNativeAdvResult(
    data: ZBAdvRequest,
    nativeType: string,
    code: number,
    msg: string,
    nativeData?: ZBRecord | null,
  ): void {
    const answer = { code, msg, ...echo(data), nativeType: nativeType ?? '', nativeData: nativeData ?? {} };
    sdk().response(ZBConsts.CMD_OPEN_NATIVE_ADV_RESULT, { ...answer, ...(code === SUCCESS && typeOf(data)) });
  }

  responseRewardAdvResult(data: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_REWARD_ADV_RESULT, { code, msg, ...echo(data) });
  }
  responseClickAdvResult(data: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_CLICK_ADV_RESULT, { code, msg, ...echo(data) });
  }
  responseCloseAdvResult(data: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_CLOSE_ADV_RESULT, { code, msg, ...echo(data) });
  }
  responseClickNativeAdvResult(data: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_CLICK_NATIVE_ADV_RESULT, {
      code,
      msg,
      nativeType: data.nativeType ?? '',
      ...echo(data),
    });
  }
  responseCloseNativeAdvResult(data: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_CLOSE_NATIVE_ADV_RESULT, {
      code,
      msg,
      nativeType: data.nativeType ?? '',
      ...echo(data),
    });
  }
  responseCloseAllAdvResult({ type = '', userData = '' }: ZBAdvRequest, code: number, msg: string): void {
    sdk().response(ZBConsts.CMD_CLOSE_ALL_ADV_BY_TYPE_RESULT, { code, msg, type, userData });
  }
  getAdvStateResult(states: ZBRecord, userData: string): void {
    sdk().response(ZBConsts.CMD_GET_ADV_STATE_RESULT, { states, userData });
  }
  pauseSound(): void {
    sdk().response(ZBConsts.CMD_PAUSE_SOUND_RESULT, {});
  }
  resumeSound(): void {
    sdk().response(ZBConsts.CMD_RESUME_SOUND_RESULT, {});
  }

  // ---- counters of the rules

  addAdvCountLog(advKey: string, kind: string): void {
    // Counts once for each template that holds the key, then once for the advert's type. With
    // templates 3 and 7 and kind 'sc', a banner raises tid3.sc, tid7.sc and atypebanner.sc, each
    // for every period.
    for (const templateId of this.catalog.advKey_2_templateIdArray.get(advKey) ?? []) {
      this.updateAdvCountStoreNum(`tid${templateId}.${kind}`);
      this.advSlotRefreshValidAdvKeys(advKey);
    }
    const advert = this.getAdvObjectByAdvKey(advKey);
    // For an unknown advert the template counters have risen all the same; only the type's counter
    // is left out.
    if (!advert) return;
    this.updateAdvCountStoreNum(`atype${advert.advType}.${kind}`);
    // Repeated after the last raise, because rules may test the type's counter too; without it the
    // places would go by the older count.
    this.advSlotRefreshValidAdvKeys(advKey);
  }

  updateAdvCountStoreNum(key: string): void {
    // The period has to stand in front, because ZBAdvExpManager reads the length of the period
    // from the first letter: 'w' with tid3.sc gives wtid3.sc.
    for (const period of PERIODS) ZBAdvExpManager.updateExpValue(period + key);
  }

  advSlotRefreshValidAdvKeys(advKey: string): void {
    // One advert can serve several places, and each of them has to judge its rules again.
    for (const advId of this.catalog.advKey_2_advIdArray.get(advKey) ?? [])
      this.getAdvSlotByAdvId(advId)?.refreshValidAdvKeys();
  }

  addAdvFailCount(advKey: string): void {
    this.addAdvCountLog(advKey, 'fc');
  }

  // ---- what adverts report: loading

  onAdvObjectLifeCycleRequest(advKey: string): void {
    const advert = this.getAdvObjectByAdvKey(advKey);
    // A repeated request while a load is still unanswered isn't reported again.
    if (!advert || advert.isReportLoading) return;
    advert.isReportLoading = true;
    sdk().statisManager.reportAdvLoadAdvRequest(itemOf(advert));
  }

  onAdvObjectLifeCycleRequestSuccess(advKey: string): void {
    const advert = this.loadingAdvert(advKey);
    if (advert) sdk().statisManager.reportAdvLoadAdvSuccess(itemOf(advert));
  }

  onAdvObjectLifeCycleRequestFailed(advKey: string, error: ZBAdvError): void {
    const advert = this.loadingAdvert(advKey);
    if (advert) sdk().statisManager.reportAdvLoadAdvFailed(itemOf(advert), textOf(error));
  }

  /** each load is answered once */
  private loadingAdvert(advKey: string): ZBAdvObjectBase | null {
    const advert = this.getAdvObjectByAdvKey(advKey);
    // An answer without a reported request, or a second answer to the same one, gives null, and
    // the callers then report nothing.
    if (!advert?.isReportLoading) return null;
    advert.isReportLoading = false;
    return advert;
  }

  // ---- what adverts report: showing

  onAdvObjectLifeCycleShowRequest(advKey: string, data: ZBAdvRequest): void {
    // The request is counted before the lookup, so it counts for the templates even if no advert
    // is registered under the key.
    this.addAdvCountLog(advKey, 'rc');
    const advert = this.getAdvObjectByAdvKey(advKey);
    if (!advert) return;
    sdk().statisManager.reportAdvBranchRequest(itemOf(advert, data), advert.statisticsAdvertiser, advert.arg);
  }

  onAdvObjectLifeCycleSkip(advKey: string, error: ZBAdvError, data: ZBAdvRequest): void {
    const slot = this.slotOf(data);
    if (!slot) return;
    slot.onAdvObjectLifeCycleSkip(data, error);
    // A skipped advert raises the same 'fc' counter as a failed one and is reported as a failure
    // too.
    this.countFailure(advKey, error, data);
  }

  onAdvObjectLifeCycleShow(advKey: string, message: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const slot = this.slotOf(data);
    if (!slot) return;
    slot.onAdvObjectLifeCycleShow(message, data);
    this.addAdvCountLog(advKey, 'sc');
    this.reportVideoPlayCompletion(advKey, data, nativeData);
    const advert = this.getAdvObjectByAdvKey(advKey);
    if (!advert) return;
    // Goes by the statistics type, so an advert of another type that is reported as a banner
    // restarts the clock as well.
    if (statisticsTypeOf(advert) === 'banner') this.bannerStartShowTime = ZBTools.time();
    sdk().statisManager.reportAdvSuccess(itemOf(advert, data, nativeData), titleOf(nativeData));
  }

  onAdvObjectLifeCycleClick(advKey: string, message: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const slot = this.slotOf(data);
    if (!slot) return;
    slot.onAdvObjectLifeCycleClick(message, data);
    this.addAdvCountLog(advKey, 'cc');
    const advert = this.getAdvObjectByAdvKey(advKey);
    if (advert) sdk().statisManager.reportAdvClicked(itemOf(advert, data, nativeData));
  }

  onAdvObjectLifeCycleClose(advKey: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const slot = this.slotOf(data);
    if (!slot) return;
    this.reportBannerShowTime(advKey, data, nativeData);
    this.reportVideoPlayStart(advKey, data, nativeData);
    slot.onAdvObjectLifeCycleClose();
    this.responseCloseAdvResult(data, SUCCESS, 'success');
  }

  onAdvObjectLifeCycleFail(advKey: string, error: ZBAdvError, data: ZBAdvRequest): void {
    const slot = this.slotOf(data);
    if (!slot) return;
    slot.onAdvObjectLifeCycleFail(error, data);
    this.countFailure(advKey, error, data);
  }

  /** asked to show while it shows already: the place stays busy */
  onAdvObjectLifeCycleReuse(advKey: string, error: ZBAdvError, data: ZBAdvRequest): void {
    if (!this.slotOf(data)) return;
    this.responseOpenAdvResult(data, FAILED, error);
    this.countFailure(advKey, error, data);
  }

  onAdvTimeout(_item: ZBAdvItem): void {}

  private slotOf({ advId = '' }: ZBAdvRequest) {
    return this.getAdvSlotByAdvId(advId);
  }

  private countFailure(advKey: string, error: ZBAdvError, data: ZBAdvRequest): void {
    // The counter rises even when the advert is unknown; the statistics need the advert and are
    // left out then.
    this.addAdvFailCount(advKey);
    const advert = this.getAdvObjectByAdvKey(advKey);
    if (advert) sdk().statisManager.reportAdvFail(itemOf(advert, data), textOf(error));
  }

  // ---- how long

  reportVideoPlayStart(advKey: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const video = this.videoOf(advKey, data);
    if (video) sdk().statisManager.reportAdvPlayStart(itemOf(video, data, nativeData));
  }

  reportVideoPlayCompletion(advKey: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const video = this.videoOf(advKey, data);
    if (video) sdk().statisManager.reportAdvPlayCompletion(itemOf(video, data, nativeData));
  }

  private videoOf(advKey: string, data: ZBAdvRequest): ZBAdvObjectBase | null {
    // Gives null for an unknown place, an unknown advert or one whose statistics type isn't
    // 'video', so both play reports can share this test.
    const advert = this.slotOf(data) && this.getAdvObjectByAdvKey(advKey);
    return advert && statisticsTypeOf(advert) === 'video' ? advert : null;
  }

  reportBannerShowTime(advKey: string, data: ZBAdvRequest, nativeData?: ZBRecord | null): void {
    const advert = this.getAdvObjectByAdvKey(advKey);
    if (!advert || statisticsTypeOf(advert) !== 'banner') return;
    // Whole seconds only: shown at 100 and closed at 145.7 gives 45. Less than a second gives 0
    // and isn't reported.
    const seconds = Math.floor(ZBTools.time() - this.bannerStartShowTime);
    if (seconds > 0) sdk().statisManager.reportAdvClose(itemOf(advert, data, nativeData), String(seconds));
  }

  protected onCmdSdkOnGamePause(): void {
    // The pause ends the running stretch of banner time and the resume starts a new one, so time
    // in the background isn't counted. One long display can therefore lead to several reports.
    const banner = this.getAdvObjectOpeningByAdvType('banner');
    if (!banner) return;
    this.reportBannerShowTime(banner.advKey, banner.showData ?? {}, isNative(banner) ? banner.nativeData : null);
  }

  protected onCmdSdkOnGameResume(): void {
    ZBLog.console.log('ZBAdvManager-onCmdSdkOnGameResume');
    // The clock restarts only if a banner is still open; otherwise the next show sets it.
    if (this.getAdvObjectOpeningByAdvType('banner')) this.bannerStartShowTime = ZBTools.time();
  }

  getAdvObjectOpeningByAdvType(type: string): ZBAdvObjectBase | undefined {
    // Takes the first open advert of the type in catalogue order; a type without adverts gives
    // undefined.
    return this.catalog.advType_2_advObjectArray.get(type)?.find(({ isOpened }) => isOpened);
  }
}

/**
 * An advert's own statisticsType takes precedence over its advType, so show times and play reports
 * follow what the advert is reported as.
 */
const statisticsTypeOf = ({ statisticsType, advType }: ZBAdvObjectBase) => statisticsType || advType;

function itemOf(advert: ZBAdvObjectBase, data: ZBAdvRequest = {}, nativeData?: ZBRecord | null): ZBAdvItem {
  // Loading steps pass no request, so their items carry empty ids and are known only by channel
  // and arg.
  const { advId, userData, tag } = echo(data);
  const item = new ZBAdvItem(advId, userData, tag);
  item.showAdvType = statisticsTypeOf(advert);
  item.statisChannelName = advert.statisticsAdvertiser;
  item.statisSdkAdvId = advert.arg;
  item.statisNativeAdTitle = titleOf(nativeData);
  return item;
}
