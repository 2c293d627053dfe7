/*
 * Gives one caller its own handle on a native advert item and turns the item's data into something
 * on screen. `show` marks the handle as showing and loads the item; the loaded data is kept in
 * `nativeData` and passed to `draw`, which each subclass fills in its own way. What happens
 * afterwards comes back through `selfShowCycle`, which updates the item and then tells
 * `showCycle`, but only while `isShowing` is true. The game variant answers the request with the
 * data, while the SDK variant opens a panel and draws it again on refresh.
 */
import type { ZBNationData, ZBNationRequest, ZBNationStyle } from '../../modulechecker/IMCPanel';
import { ZBLog } from '../../utils/ZBLog';
import { ZBConsts } from '../../ZBConsts';
import { sdk } from '../sdk';
import { showLogger, toStyle, type ZBAdvShowCycle } from './AdvPlacedItem';
import type { AdvLoadCycle } from './AdvUnitItem';
import type { ZBAdvRequest } from './ZBAdvObjectBase';
import { nativeLoadLogger, type ZBNativeItem } from './ZBNativeItem';

export enum ZBAdvNativeAdType {
  banner = 'banner',
  inter = 'inter',
  embedded = 'embed',
}

const EMBEDDED_PLACE = { x: 0.5, y: 0.5, width: 0.4, height: 0.2 };

/** One caller's hand on a native advert. Once destroyed it does nothing. */
export abstract class ZBAdvNativeAd {
  isShowing = false;
  nativeData: ZBNationData | null = null;
  loadCycle: AdvLoadCycle<ZBNationData> = nativeLoadLogger;
  showCycle: ZBAdvShowCycle = showLogger('Native', true);

  /** each step counts only while the advert is shown */
  protected readonly selfShowCycle: Required<ZBAdvShowCycle> = {
    onShow: () => this.whileShowing(() => this.expose((cycle) => cycle.onShow())),
    onShowFail: (error) =>
      this.whileShowing(() => {
        // Cleared before the listener hears of it, so a listener that calls `show` again from
        // `onShowFail` is not turned away.
        this.isShowing = false;
        this.showCycle.onShowFail(error);
      }),
    onRefresh: () => this.whileShowing(() => this.expose((cycle) => cycle.onRefresh())),
    onClose: (isUserClick = true) =>
      this.whileShowing(() => {
        // Cleared first, so that a second close report arriving while the listener runs stops at
        // `whileShowing`.
        this.isShowing = false;
        this.item?.close(this, this.showType);
        this.showCycle.onClose(isUserClick);
        this.nativeData = null;
      }),
    onClick: () =>
      this.whileShowing(() => {
        this.item?.click();
        this.showCycle.onClick();
      }),
  };

  constructor(
    readonly arg: string,
    readonly type: ZBAdvNativeAdType,
    private readonly showType: number,
    protected item: ZBNativeItem | null,
    private readonly forget: () => void,
  ) {}

  protected abstract draw(data: ZBAdvRequest): void;
  /** new data while it is shown; none when there is none */
  abstract refreshData(data: ZBNationData | null): void;

  show(data: ZBAdvRequest): void {
    if (this.isShowing || !this.item) return;
    // Set before the load answers: a second `show` in the meantime is ignored, and a load failure
    // can still pass `whileShowing` and reach `showCycle`.
    this.isShowing = true;
    this.item.load({
      onLoad: (nativeData) => {
        this.nativeData = nativeData;
        this.loadCycle.onLoad(nativeData);
        this.draw(data);
      },
      onLoadFail: (error) => {
        this.loadCycle.onLoadFail(error);
        this.selfShowCycle.onShowFail(error);
      },
    });
  }

  click(): void {
    this.selfShowCycle.onClick();
  }

  close(isUserClick?: boolean): void {
    this.selfShowCycle.onClose(isUserClick);
  }

  /**
   * Ends the handle silently: the item is closed directly and not through `selfShowCycle`, so
   * `showCycle` hears no `onClose`. With `item` null, a later `show` returns at once and a second
   * `destroy` no longer calls `forget`.
   */
  destroy(): void {
    // the shared data must not stay frozen for somebody who is gone
    this.item?.close(this, this.showType);
    this.isShowing = false;
    this.nativeData = null;
    if (this.item) this.forget();
    this.item = null;
  }

  private whileShowing(run: () => void): void {
    if (this.isShowing) run();
  }

  /**
   * Serves the first showing and each refresh alike; the item is told before the listener.
   */
  private expose(tell: (cycle: ZBAdvShowCycle) => void): void {
    this.item?.show(this, this.showType);
    tell(this.showCycle);
  }
}

/** The game draws the data itself. */
export class ZBAdvGameNativeAd extends ZBAdvNativeAd {
  protected override draw(data: ZBAdvRequest): void {
    this.showGameView(data);
  }

  /**
   * No panel reports back here, so `onShow` follows directly after the answer. If the handle was
   * closed while the data was loading, the game gets no answer from this method.
   */
  showGameView(data: ZBAdvRequest): void {
    if (!this.isShowing) return;
    const { ADV_RESULT_CODE_SUCCESS, ADV_NATIVE_RESULT_MSG_SUCCESS } = ZBConsts;
    const answer = [this.type, ADV_RESULT_CODE_SUCCESS, ADV_NATIVE_RESULT_MSG_SUCCESS, this.nativeData] as const;
    sdk().advManager.responseOpenNativeAdvResult(data, ...answer);
    this.selfShowCycle.onShow();
  }

  /**
   * The game keeps drawing the data it was answered with, so new data changes nothing in this
   * handle.
   */
  override refreshData(): void {}
}

/** The SDK draws the data in one of its panels, anew with each new advert. */
export class ZBAdvSDKNativeAd extends ZBAdvNativeAd {
  showData: ZBAdvRequest = {};
  /** where a banner lies; none for a request that names no place */
  bannerStyle: (data: ZBAdvRequest) => ZBNationStyle | null = () => null;

  protected override draw(data: ZBAdvRequest): void {
    this.showSDKView(data);
  }

  /**
   * Takes the old panel away before drawing. Without data it stops there, yet `isShowing` stays
   * true, so a refresh with null empties the place and a later refresh with data fills it again.
   */
  showSDKView(data: ZBAdvRequest, isRefresh = false): void {
    ZBLog.console.log('ZBAdvSDKNativeAd-showSDKView', isRefresh);
    this.closeSDKAd();
    if (!this.nativeData) return;
    // Kept because a refresh brings only new data; layout and tag must come from the request that
    // was shown first.
    this.showData = data;
    const { onShow, onShowFail, onRefresh, onClick, onClose } = this.selfShowCycle;
    const request: ZBNationRequest = {
      nationData: this.nativeData,
      onShow: isRefresh ? () => onRefresh() : onShow,
      // A first drawing that fails ends the showing with code '0'. A failed refresh is passed
      // over, and the handle stays open for the next data.
      onError: (msg) => {
        if (!isRefresh) onShowFail({ code: '0', msg });
      },
      onClick,
      // a panel that the SDK takes away by itself comes again
      onClose: (byUser) => {
        if (byUser) onClose(true);
      },
    };
    const panels = sdk().moduleCheckerManager;
    if (this.type === ZBAdvNativeAdType.inter) panels.showNationInter(request);
    else if (this.type === ZBAdvNativeAdType.embedded) panels.showNationEmbedded(request, getEmbeddStyle(data));
    else {
      const style = this.bannerStyle(data);
      if (style) panels.showNationBanner(request, style);
      else request.onError?.('sdk自动刷新不包含此tag');
    }
  }

  override refreshData(data: ZBNationData | null): void {
    ZBLog.console.log('ZBAdvSDKNativeAd-refreshData', data);
    if (!this.isShowing) return;
    this.nativeData = data;
    this.showSDKView(this.showData, true);
  }

  /**
   * An interstitial also closes after a click, with false because the user did not press close.
   * The click has to be reported first, since closing ends `isShowing` and would swallow it.
   */
  override click(): void {
    if (!this.isShowing) return;
    super.click();
    if (this.type === ZBAdvNativeAdType.inter) this.close(false);
  }

  override close(isUserClick?: boolean): void {
    // The panel calls name only a kind of panel, not a handle. Without this check, closing an idle
    // handle would ask for the panel of another handle of the same type to be closed.
    if (!this.isShowing) return;
    this.closeSDKAd();
    super.close(isUserClick);
  }

  closeSDKAd(): void {
    const panels = sdk().moduleCheckerManager;
    if (this.type === ZBAdvNativeAdType.inter) panels.closeNationInter();
    else if (this.type === ZBAdvNativeAdType.embedded) panels.closeNationEmbedded();
    else panels.closeNationBanner();
  }
}

export function getEmbeddStyle({ layout }: ZBAdvRequest): ZBNationStyle {
  const style = toStyle(layout, EMBEDDED_PLACE);
  ZBLog.console.log('ZBAdvNativeManager data.trimStyle:', style);
  return style;
}
