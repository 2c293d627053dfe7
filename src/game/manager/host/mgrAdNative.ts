/*
 * Connects native adverts delivered by the SDK with the nodes that display them. A view registers
 * a callback and its node under an ad event, which requests the advert; when data arrives, the
 * callback runs once at once and again after the picture has loaded. Taps and the end of the node
 * are passed back to the SDK with the `userData` of the latest notice. Data is held per kind of
 * advert and registrations per event, so one delivery can refresh several views.
 */
import { cfg } from '../../../cfg';
import { Component, type Frame, host, type SceneNode } from '../../../engine';
import { layers } from '../../../zbframework/layers';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import type { StoredRecord } from '../storedData';
import { mgrAd } from './mgrAd';
import { mgrNativeAdSdk, type NativeData } from './mgrNativeAdSdk';

/**
 * Values of `nativeType` in the config row. They are not the numbers of `ADV_ID`: a banner is 1
 * here and '2' there.
 */
export enum NATIVE_AD_TYPE {
  banner = 1,
  insert = 2,
  embed = 3,
}

/**
 * `fun` and `node` are null when data arrived before any view registered. `userData` is kept then,
 * so that a later registration can take it over.
 */
interface Registration {
  fun: ((data?: NativeData) => void) | null;
  node: SceneNode | null;
  userData?: StoredRecord;
}

/** a screen that opens again at once goes on with its advert */
const CLOSE_AFTER = 0.3;

/** runs something when its node goes */
class Farewell extends Component {
  /**
   * Assigned after the component has been added; while it is null, the end of the node has no
   * effect.
   */
  farewell: (() => void) | null = null;
  override onDestroy(): void {
    this.farewell?.();
  }
}

/**
 * An unknown event gives an empty text instead of undefined.
 */
const kindOf = (adEventId: string) => cfg.get_ad_event_db(adEventId)?.advId ?? '';

/** Brings native adverts to the views that show them, and their clicks and closes back to the host. */
export class mgrAdNative extends Manager {
  /**
   * Entries are not removed when a node ends; `refreshNativeBanner` skips those whose node is no
   * longer valid. A new registration for the same event replaces the old one.
   */
  static readonly nativeBannerRefreshFun = new Map<string, Registration>();
  /**
   * Events whose view the player closed. The mark is used up when the closing is reported.
   */
  private static readonly manualCloseAdEventIdCache = new Set<string>();

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { MSG_NATIVE_AD_SDK_NATIVE_DATA_REFRESH: this.onNewData });
  }

  static getNativeDataByAdEventId(adEventId: string): NativeData | undefined {
    return mgrNativeAdSdk.getNativeDataByNativeType(kindOf(adEventId));
  }

  private static onNewData({ advId, userData }: { advId: string; userData: StoredRecord }): void {
    const adEventId: string = userData.adEventId ?? '';
    const data = this.getNativeDataByAdEventId(adEventId);
    const registration = this.nativeBannerRefreshFun.get(adEventId) ?? { fun: null, node: null };
    // Keeps the callback and node that are registered and replaces just `userData`, so clicks and
    // closes report the newest advert.
    this.nativeBannerRefreshFun.set(adEventId, { ...registration, userData });
    // The first refresh does not wait for the picture, so texts can appear at once. An advert
    // without a picture address ends here.
    this.__tryRefreshLogic(advId);
    if (!data?.url) return;
    mgrDirector.loadRes(data.url, 'frame', (error: Error | null, frame?: Frame) => {
      if (error) host.warn('the picture of an advert could not be loaded:', error);
      // After a failed load the picture is null, but the dialog and the second refresh still
      // follow. Views must cope with a missing picture.
      data.spriteFrame = frame ?? null;
      // Inserts have no node waiting for them, so their dialog is opened here, after the attempt
      // to load.
      if (cfg.get_ad_event_db(adEventId)?.nativeType === NATIVE_AD_TYPE.insert)
        mgrDirector.openDialog('vNativeDialog', {
          adEventId,
          userData,
          globalDialogzIndex: layers.GLOBAL_ORDER_NATIVE_AD,
        });
      this.__tryRefreshLogic(advId);
    });
  }

  static __tryRefreshLogic(advId: string): void {
    MsgHandler.sendMsg('MSG_NATIVE_DATA_REFRESH', { advId });
    if (!advId) return;
    // Works on a copy of the keys, since a callback may register further events while the loop
    // runs.
    for (const adEventId of [...this.nativeBannerRefreshFun.keys()])
      if (kindOf(adEventId) === advId) this.refreshNativeBanner(adEventId);
  }

  static refreshNativeBanner(adEventId: string): void {
    const registration = this.nativeBannerRefreshFun.get(adEventId);
    if (!registration) {
      host.warn(`:)adEventId:${adEventId} isn't regist!!!`);
      return;
    }
    // No warning here: the view may be gone, or may not have registered yet.
    if (!registration.node?.isValid) return;
    // A callback that throws is logged and does not keep the other views in the loop from
    // refreshing.
    try {
      registration.fun?.(this.getNativeDataByAdEventId(adEventId));
    } catch (error) {
      host.error('a native advert could not be shown:', error);
    }
  }

  /** A node that shows the event's advert: a tap on it is a click on the advert, its end closes it. */
  static registerNativeBannerRefreshFun(adEventId: string, fun: (data?: NativeData) => void, node: SceneNode): void {
    const event = cfg.get_ad_event_db(adEventId);
    // Without a valid node or a known event nothing is registered and no advert is requested.
    if (!node?.isValid || !event) return;
    const { userData } = this.nativeBannerRefreshFun.get(adEventId) ?? {};
    this.nativeBannerRefreshFun.set(adEventId, { fun, node, userData });
    Tools.registerTouchHandler(node, (touch) => {
      // A tap counts only while there is an advert to click.
      if (touch.isClick() && this.getNativeDataByAdEventId(adEventId)) this.clickNative(adEventId);
    });
    node.addComponent(Farewell).farewell = () => {
      Timer.callLater(CLOSE_AFTER, () => {
        // `delete` returns whether the mark was set, so one step both reads and clears it.
        const bManual = this.manualCloseAdEventIdCache.delete(adEventId);
        this.onNativeAdViewClenup(adEventId, true, bManual);
      });
    };
    mgrAd.triggerAdEvent(adEventId);
    // Sent right after the request so that data already held for this kind reaches the new view
    // through `onNewData`, without waiting for the host.
    MsgHandler.sendMsg('MSG_NATIVE_AD_SDK_NATIVE_DATA_REFRESH', { advId: event.advId, userData: { adEventId } });
  }

  static clickNative(adEventId: string): void {
    const event = cfg.get_ad_event_db(adEventId);
    const { userData } = this.nativeBannerRefreshFun.get(adEventId) ?? {};
    if (event) mgrNativeAdSdk.onClickNativeAd(event.advId, userData, event.adTag ?? '');
  }

  /**
   * Must be called before the delayed closing runs, 0.3 seconds after the node's end, or the
   * closing is reported as not manual.
   */
  static markManualCloseNative(adEventId: string): void {
    this.manualCloseAdEventIdCache.add(adEventId);
  }

  static onNativeAdViewClenup(adEventId: string, bClean = false, bManual = false): void {
    const event = cfg.get_ad_event_db(adEventId);
    // With no data held there is nothing to close, and the SDK is not called.
    if (!event || !this.getNativeDataByAdEventId(adEventId)) return;
    if (bClean) mgrNativeAdSdk.cleanNativeDataByNativeType(event.advId);
    // Taken from the registration and not from the native data, which may have been cleaned just
    // before.
    const { userData } = this.nativeBannerRefreshFun.get(adEventId) ?? {};
    mgrNativeAdSdk.onCloseNativeAd(event.advId, userData, adEventId, bManual);
  }

  /**
   * Banners and embedded adverts are requested again; inserts are not. `force` skips chance and
   * counts, but a running cool-down still stops the request.
   */
  static __invokeRefreshData({ adEventId = '' }: StoredRecord): void {
    const nativeType = cfg.get_ad_event_db(adEventId)?.nativeType;
    if (nativeType === NATIVE_AD_TYPE.embed || nativeType === NATIVE_AD_TYPE.banner)
      this.__invokeClientRefresh(adEventId, true);
  }

  static __invokeClientRefresh(adEventId: string, force: boolean): void {
    mgrAd.triggerAdEvent(adEventId, undefined, force);
  }

  static requestSomeNativeAdAtStart(): void {}
}
