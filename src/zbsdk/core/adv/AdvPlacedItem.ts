/*
 * Shows adverts that the network places on the screen itself, such as banners. A `PlacedAd` turns
 * a request into a style and passes it with its callbacks to the `PlacedItem` of its argument,
 * which loads if needed and then has the network's unit show it. The unit's answers come back
 * through `channelShowCycle`, which checks that the advert is still wanted before it tells the
 * callers. An item serves one show at a time, and its `isShowing` runs from the request until the
 * close or failure.
 */
import { toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import {
  type AdvLoadCycle,
  type AdvPace,
  type AdvUnitError,
  AdvUnitItem,
  type AdvUnitItems,
  UNKNOWN,
} from './AdvUnitItem';
import type { ZBAdvRequest } from './ZBAdvObjectBase';

export interface ZBAdvPlacedStyle {
  x: number;
  y: number;
  width: number;
  height: number;
}

export interface ZBAdvShowCycle {
  onShow(): void;
  onShowFail(error: AdvUnitError): void;
  onRefresh(error?: AdvUnitError | null): void;
  onClose(isUserClick?: boolean): void;
  onClick(): void;
}

/** The part of a channel's network that puts an advert on the screen by itself. */
export interface ChannelPlacedAd {
  /**
   * Called once, by the constructor of `PlacedItem`, before any load or show.
   */
  init(arg: string): void;
  load(cycle: AdvLoadCycle<void>): void;
  /**
   * Also called while the advert is already up, when a refresh has loaded new content.
   */
  show(style: ZBAdvPlacedStyle, cycle: ZBAdvShowCycle): void;
  close(): void;
  destroy(): void;
}

const LEAST_REST = 3;
const BUSY: AdvUnitError = { code: '0', msg: '正在播放中' };

/** What banners and custom adverts have in common: an item for each argument and handles that share it. */
export interface PlacedKind {
  /** Banner or Custom */
  name: string;
  pace: () => AdvPace;
  /**
   * What the default `onClose` logs when the network doesn't say who closed.
   */
  closesByUser: boolean;
  defaults: ZBAdvPlacedStyle;
  /** the place that settings or game name for a request */
  place: (arg: string, data: ZBAdvRequest) => unknown;
}

export const loadLogger = (name: string): AdvLoadCycle<void> => ({
  onLoad: () => ZBLog.console.log(`ZBAdv${name}AdLoadCycle default onLoad`),
  onLoadFail: (error) => ZBLog.console.log(`ZBAdv${name}AdLoadCycle default onLoadFail`, error),
});

export const showLogger = (name: string, bByUser: boolean): ZBAdvShowCycle => {
  const log = (step: string, ...more: unknown[]) =>
    ZBLog.console.log(`ZBAdv${name}AdShowCycle default ${step}`, ...more);
  return {
    onShow: () => log('onShow'),
    onShowFail: (error) => log('onShowFail', error),
    onRefresh: () => log('onRefresh'),
    onClose: (isUserClick = bByUser) => log('onClose', isUserClick),
    onClick: () => log('onClick'),
  };
};

export function toStyle(place: unknown, defaults: ZBAdvPlacedStyle): ZBAdvPlacedStyle {
  const given: ZBRecord = toRecord(place);
  const read = (key: keyof ZBAdvPlacedStyle) => {
    const value = given[key];
    // Null and empty texts are ruled out first because `Number` turns both into 0. So x '20' is
    // read as 20, while an empty y takes its default.
    const bNumber = value !== undefined && value !== null && value !== '' && Number.isFinite(Number(value));
    return bNumber ? Number(value) : defaults[key];
  };
  return { x: read('x'), y: read('y'), width: read('width'), height: read('height') };
}

/** A network's unit that shows itself. */
export class PlacedItem extends AdvUnitItem<void, ChannelPlacedAd> {
  /**
   * Means wanted, not visible: it is already true while the advert is still loading.
   */
  isShowing = false;
  loadSuccess = false;
  showStyle: ZBAdvPlacedStyle;
  showCycleList: ZBAdvShowCycle[] = [];

  /** what the unit tells; it counts only while the advert is wanted */
  readonly channelShowCycle: ZBAdvShowCycle = {
    onShow: () => {
      if (!this.isShowing) {
        // The advert was closed before the network got it onto the screen, so it has to be taken
        // down again now that it appears.
        this.close();
        return;
      }
      this.hadshown = true;
      this.countShow();
      this.tell((cycle) => cycle.onShow());
    },
    onShowFail: (error) => {
      if (!this.isShowing) return;
      // The state is cleared before the callers hear of it, so a callback may ask for a new show
      // at once.
      this.isShowing = false;
      this.loadSuccess = false;
      // Kept as the answer for a later show that may not load and has nothing loaded.
      this.errInfo = error;
      this.tellLast((cycle) => cycle.onShowFail(error));
    },
    onRefresh: (error) => {
      if (!this.isShowing) return;
      if (error) ZBLog.console.log(`ZB${this.kind.name}Item refresh failed`, error);
      else this.tell((cycle) => cycle.onRefresh());
    },
    onClose: (isUserClick = false) => {
      // Makes the close count once, whether the network or `close` reports it first.
      if (!this.isShowing) return;
      this.isShowing = false;
      this.tellLast((cycle) => cycle.onClose(isUserClick));
    },
    onClick: () => {
      if (!this.isShowing) return;
      this.noteClick();
      this.tell((cycle) => cycle.onClick());
    },
  };

  constructor(
    arg: string,
    unit: ChannelPlacedAd,
    private readonly kind: PlacedKind,
  ) {
    super(arg, unit, kind.pace, loadLogger(kind.name));
    this.showStyle = kind.defaults;
    unit.init(arg);
  }

  override get bShows(): boolean {
    return this.isShowing;
  }
  override get bLoaded(): boolean {
    return this.loadSuccess;
  }
  protected override keep(data: unknown): void {
    // A loaded unit of this kind brings no data object, so undefined counts as loaded and only
    // null as not loaded.
    this.loadSuccess = data !== null;
  }

  loadData(callbacks: AdvLoadCycle<void>): void {
    this.requestAdvert(callbacks);
  }

  show(style: ZBAdvPlacedStyle, callbacks: ZBAdvShowCycle): void {
    if (this.isShowing) {
      // Only the newcomer is told; the running show and its callbacks stay untouched.
      callbacks.onShowFail(BUSY);
      return;
    }
    this.isShowing = true;
    this.showStyle = style;
    this.showCycleList.push(callbacks);
    const { onShowFail } = this.channelShowCycle;
    // With a load allowed or under way, the show waits for its result. `channelShow` asks again
    // whether the advert is still wanted by then.
    if (this.allowLoad || this.isLoading) this.loadData({ onLoad: () => this.channelShow(), onLoadFail: onShowFail });
    else if (this.loadSuccess) {
      // Gives the advert some time before the next request: 1 is raised to 3, 40 stays 40.
      this.remainRequestTime = Math.max(LEAST_REST, this.remainRequestTime);
      this.channelShow();
    } else onShowFail(this.errInfo ?? UNKNOWN);
  }

  channelShow(isRefresh = false): void {
    if (!this.isShowing) return;
    const { onRefresh, ...rest } = this.channelShowCycle;
    // In a refresh the unit's show answers are passed on as refresh answers. A new show isn't
    // counted then, and a failure is only logged instead of ending the show.
    const refreshed = { onShow: () => onRefresh(), onShowFail: (error: AdvUnitError) => onRefresh(error) };
    this.channelAd?.show(this.showStyle, { ...rest, onRefresh, ...(isRefresh && refreshed) });
  }

  refresh(): void {
    // Remembered from before the load: a show that begins while it runs has its own load callback
    // and would otherwise be shown twice.
    const bWasShowing = this.isShowing;
    this.loadData({
      onLoad: () => {
        if (bWasShowing) this.channelShow(true);
      },
      onLoadFail: (error) => ZBLog.console.log(`ZB${this.kind.name}Item refresh failed`, error),
    });
  }

  override performSecond(): void {
    super.performSecond();
    const { allowLoad, isShowing, remainRequestTime, remainShowTime, remainShowNumber } = this;
    const values = [allowLoad, isShowing, remainRequestTime, remainShowTime, remainShowNumber];
    ZBLog.console.log(`ZB${this.kind.name}Item:`, ...values);
  }

  close(): void {
    // Without its callbacks, a load that ends later can't start a show that was called off.
    this.loadCycleList = [];
    this.channelAd?.close();
    // After the unit's own close, for units that don't report it themselves; if one did already,
    // this does nothing.
    this.channelShowCycle.onClose(false);
  }

  destroy(): void {
    // First, while the unit is still there, so that it leaves the screen and the callers hear of
    // the end.
    this.close();
    this.channelAd?.destroy();
    this.channelAd = null;
  }

  private tell(call: (cycle: ZBAdvShowCycle) => void): void {
    // Goes over a copy, as a callback may change the list.
    for (const cycle of [...this.showCycleList]) call(cycle);
  }
  private tellLast(call: (cycle: ZBAdvShowCycle) => void): void {
    // Empties the list before the calls, so callbacks added by a new show are not told of the old
    // one's end.
    for (const cycle of this.showCycleList.splice(0)) call(cycle);
  }
}

/** One caller's hand on a unit. Once destroyed it does nothing. */
export class PlacedAd {
  /**
   * This handle's own state, apart from the item's: a handle that isn't showing can't close an
   * advert that another one put up.
   */
  isShowing = false;
  showCycle: ZBAdvShowCycle;

  constructor(
    readonly arg: string,
    private item: PlacedItem | null,
    private readonly items: AdvUnitItems<PlacedItem>,
    private readonly kind: PlacedKind,
  ) {
    this.showCycle = showLogger(kind.name, kind.closesByUser);
  }

  show(data: ZBAdvRequest): void {
    if (this.isShowing || !this.item) return;
    // Set before the call, because the item can refuse at once and `onShowFail` then has to set it
    // back.
    this.isShowing = true;
    this.item.show(toStyle(this.kind.place(this.arg, data), this.kind.defaults), {
      onShow: () => this.showCycle.onShow(),
      onShowFail: (error) => {
        this.isShowing = false;
        this.showCycle.onShowFail(error);
      },
      onRefresh: () => this.showCycle.onRefresh(),
      onClose: (isUserClick) => {
        this.isShowing = false;
        this.showCycle.onClose(isUserClick);
      },
      onClick: () => this.showCycle.onClick(),
    });
  }

  close(): void {
    if (this.isShowing) this.item?.close();
  }

  destroy(): void {
    const { item } = this;
    // Cleared first, so a close callback that calls this handle again finds nothing left to show
    // or destroy.
    this.item = null;
    item?.destroy();
    // another handle may have made a new item of the same argument since
    if (item && this.items.cache.get(this.arg) === item) this.items.cache.delete(this.arg);
  }
}
