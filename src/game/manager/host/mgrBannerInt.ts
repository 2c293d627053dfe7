/*
 * Keeps at most one native banner on screen and changes it as dialogs and scenes open and close.
 * Open screens are held on a stack; when one closes, the banner of the screen now on top is shown,
 * or none. Whether a screen gets a banner depends on its config row, on a recent close by the
 * player, on names that were disabled, and on the checks in `mgrAd`. Opening a screen goes through
 * `mgrAd.showViewEnterAd`, which may put an interstitial in the banner's place. `onLoad` must run
 * first, because the messages it listens for drive all of this.
 */
import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import type { SceneNode } from '../../../engine';
import { layers } from '../../../zbframework/layers';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../zbframework/manager/mgrDirector';
import { Tools } from '../../../zbframework/utils/Tools';
import type { ViewBase } from '../../../zbframework/view/ViewBase';
import { mgrRecord } from '../mgrRecord';
import { asRecord, toNumber } from '../storedData';
import { mgrAd } from './mgrAd';
import { mgrAdNative } from './mgrAdNative';
import { mgrSdk } from './mgrSdk';

/**
 * Holds a single value, the last revert time. Closes by the player and the time of the last
 * opening stay in memory.
 */
const KEY = 'banner_record';
const CLOSEABLE_PROMPT = 'vPromptDialogWithNativeBannerButton';
/** seconds for which a screen keeps no banner after the player closed it there */
const USER_CLOSE_NATIVE_BANNER_VALID_TIME = 60;

/**
 * What this manager needs of the view: `show` once after it has been added to the scene,
 * `refreshBanner` when new data of its kind arrives, and `adaptBanner` to adjust it.
 */
export interface NativeBannerView extends ViewBase {
  show(eventId: string, viewName: string): void;
  refreshBanner(): void;
  adaptBanner(x: number): void;
}

/** The one banner at the lower edge: each screen may have its own. Without remote values there is none. */
export class mgrBannerInt extends Manager {
  /**
   * Empty while no banner shows. It is set and cleared together with `bannerDialog`.
   */
  static currShowingBannerEventId = '';
  static bannerDialog: NativeBannerView | null = null;
  /**
   * Open screens in the order of opening, the last on top. A name can occur more than once.
   */
  static readonly bannerViewNameStack: string[] = [];
  private static lastOpenBannerTime = 0;
  private static lastRevertBannerTime = 0;
  private static readonly userClosedNativeBannerTimeViewNameDict = new Map<string, number>();
  private static readonly customBannerDisableViewNameDict = new Set<string>();

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    MsgHandler.registerListeners(this, {
      MSG_RECORD_UPDATE: this.loadRecord,
      MSG_DIALOG_ONLOAD: ({ viewName, bDisableInt }) => this.onViewOpened(viewName, bDisableInt),
      MSG_DIALOG_CLOSE: ({ viewName }) => this.onViewClosed(viewName),
      MSG_WARP_SCENE_START: this.onSceneLeft,
      // The context may be missing or lack a name; `onViewOpened` then does nothing.
      MSG_WARP_SCENE_COMPLETED: (context) => this.onViewOpened(context?.viewName),
      MSG_USER_CLOSE_NATIVE_BANNER: this.onUserClosed,
      MSG_NATIVE_DATA_REFRESH: this.onNewData,
    });
  }

  static override loadRecord(): void {
    this.lastRevertBannerTime = toNumber(asRecord(mgrRecord.getData(KEY)).lastRevertBannerTime);
  }
  static override saveRecord(): void {
    mgrRecord.setData(KEY, { lastRevertBannerTime: this.lastRevertBannerTime });
  }

  // ---- screens come and go

  private static onViewOpened(viewName?: string, bDisableInt = false): void {
    if (!viewName) return;
    this.bannerViewNameStack.push(viewName);
    const bannerEventId = this.bannerEventOf(viewName);
    // A screen without a banner also takes away the one of the screen below it.
    if (!bannerEventId) this.closeBanner();
    // The interstitial's id is built from the name, so a view called `view` asks for `int_view`.
    // An id without a row is ignored by `mgrAd`.
    mgrAd.showViewEnterAd(bDisableInt ? undefined : `int_${viewName}`, bannerEventId || undefined, { viewName });
  }

  private static onViewClosed(viewName?: string): void {
    // The screen that closes need not be on top, and of two equal names the later goes: closing
    // `a` in `a, b, a` leaves `a, b`. A name not on the stack changes nothing.
    const index = this.bannerViewNameStack.lastIndexOf(viewName ?? '');
    if (index < 0) return;
    this.bannerViewNameStack.splice(index, 1);
    const top = this.bannerViewNameStack.at(-1) ?? '';
    const bannerEventId = this.bannerEventOf(top);
    // Shown directly and not through `showViewEnterAd`, so returning to a screen brings no
    // interstitial.
    if (bannerEventId) this.showBanner(bannerEventId, top);
    else this.closeBanner();
  }

  private static onSceneLeft(): void {
    // Emptied in place, since the field is readonly and cannot take a new array.
    this.bannerViewNameStack.length = 0;
    this.closeBanner();
  }

  private static onUserClosed(): void {
    const top = this.bannerViewNameStack.at(-1);
    // Noted for the top screen alone, so other screens keep their banners.
    if (top) this.userClosedNativeBannerTimeViewNameDict.set(top, Tools.time());
    this.closeBanner(true);
  }

  /** the banner that a screen gets now, or an empty text */
  private static bannerEventOf(viewName: string): string {
    // A screen closed at second 1000 gets no banner at 1059 and may have one again from 1060. One
    // that was never closed counts from 0, which is long ago.
    const since = Tools.secondsSince(this.userClosedNativeBannerTimeViewNameDict.get(viewName) ?? 0);
    const bJustClosed = since < USER_CLOSE_NATIVE_BANNER_VALID_TIME;
    // `isBannerView` comes last because it draws the event's chance; a screen ruled out already
    // needs no draw.
    if (bJustClosed || this.isCustomDisableBannerViewName(viewName) || !this.isBannerView(viewName)) return '';
    return this.rowOf(viewName)?.bannerEventId ?? '';
  }

  /** the prompt that can be closed has the row of the other */
  static rowOf(viewName: string): Tables['ad_banner_int_ui_db'] | undefined {
    return cfg.get_ad_banner_int_ui_db(viewName === CLOSEABLE_PROMPT ? 'vPromptDialog' : viewName);
  }

  // ---- the banner

  static showBanner(bannerEventId: string, viewName: string): void {
    const gap = mgrSdk.getCopNumberValueByKey('banner_open_gap');
    // Returns before closing anything: with a gap of 5 and an opening 3 seconds ago, the present
    // banner stays and the new one is dropped.
    if (Tools.secondsSince(this.lastOpenBannerTime) < gap) return;
    this.closeBanner();
    const view = mgrDirector.createView<NativeBannerView>('vNativeBanner');
    // The old banner is already closed here, so a view that cannot be created leaves none, and the
    // opening time stays as it was.
    if (!view) return;
    // Both fields are set before `show`, so that data arriving meanwhile finds the new banner and
    // a close can remove it.
    this.currShowingBannerEventId = bannerEventId;
    this.bannerDialog = view;
    mgrDirector.getUIRoot().addChild(view as SceneNode, layers.GLOBAL_ORDER_NATIVE_BANNER);
    view.show(bannerEventId, viewName);
    this.lastOpenBannerTime = Tools.time();
    MsgHandler.sendMsg('MSG_NATIVE_BAR_SHOW', { show: true });
  }

  static closeBanner(bManual = false): void {
    const adEventId = this.currShowingBannerEventId;
    const view = this.bannerDialog;
    // Copied and cleared first, so a further call made during the clean-up finds no banner and
    // does not close it twice.
    this.currShowingBannerEventId = '';
    this.bannerDialog = null;
    // With no banner showing, neither the SDK nor any listener is told, so callers need not check
    // beforehand.
    if (adEventId) {
      mgrAd.closeAdvByType('banner');
      mgrAdNative.onNativeAdViewClenup(adEventId, true, bManual);
    }
    if (view?.isValid) view.destroy();
    if (adEventId) MsgHandler.sendMsg('MSG_NATIVE_BAR_SHOW', { show: false });
  }

  static closeBannerOnce(bManual = false): void {
    this.closeBanner(bManual);
  }

  private static onNewData({ advId }: { advId: string }): void {
    const event = cfg.get_ad_event_db(this.currShowingBannerEventId);
    // Data of another kind of advert leaves the banner alone.
    if (event?.advId === advId && this.bannerDialog?.isValid) this.bannerDialog.refreshBanner();
  }

  /**
   * Draws the chance anew on each call, so two calls for one screen can differ. The cool-down is
   * not part of the answer.
   */
  static isBannerView(viewName: string): boolean {
    const bannerEventId = this.rowOf(viewName)?.bannerEventId;
    return Boolean(bannerEventId) && mgrAd.preCheckAdNoCd(bannerEventId as string);
  }

  static isNativeBannerShowing(): boolean {
    return this.currShowingBannerEventId !== '';
  }

  static readaptViewBanner(x: number): void {
    this.bannerDialog?.adaptBanner(x);
  }

  /**
   * Takes effect when the banner of that screen is next decided; one already showing stays. The
   * name remains disabled until it is removed.
   */
  static addCustomDisableBannerViewName(viewName: string): void {
    this.customBannerDisableViewNameDict.add(viewName);
  }
  static removeCustomDisableBannerViewName(viewName: string): void {
    this.customBannerDisableViewNameDict.delete(viewName);
  }
  static isCustomDisableBannerViewName(viewName: string): boolean {
    return this.customBannerDisableViewNameDict.has(viewName);
  }

  static setLastRevertBannerTime(): void {
    // Saved at once, because a record update reloads the stored value over this field.
    this.lastRevertBannerTime = Tools.time();
    this.saveRecord();
  }
  static getLastRevertBannerTime(): number {
    return this.lastRevertBannerTime;
  }
}
