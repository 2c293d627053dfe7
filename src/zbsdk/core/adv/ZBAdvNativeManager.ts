/*
 * Hands out handles on native adverts and lets handles with the same `arg` go through one cached
 * item. `createNativeAd` asks the cache for the item, making it from the channel's unit class when
 * needed, and wraps it in the game or the SDK variant. SDK handles also get the lookup that places
 * a banner, which combines the request's layout with styles configured per tag.
 */
import type { ZBNationStyle } from '../../modulechecker/IMCPanel';
import { toRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConfig } from '../ZBConfig';
import { toStyle } from './AdvPlacedItem';
import { AdvUnitItems } from './AdvUnitItem';
import {
  getEmbeddStyle,
  ZBAdvGameNativeAd,
  type ZBAdvNativeAd,
  type ZBAdvNativeAdType,
  ZBAdvSDKNativeAd,
} from './ZBAdvNativeAd';
import type { ZBAdvRequest } from './ZBAdvObjectBase';
import { type ChannelNativeAd, isNativeAutoRefresh, ZBAdvNativeAdShowType, ZBNativeItem } from './ZBNativeItem';

const BANNER_PLACE = { x: 0.5, y: 0, width: 1, height: 1 };

interface Options {
  arg: string;
  type: ZBAdvNativeAdType;
  showType: ZBAdvNativeAdShowType;
}

/** Adverts of a channel's network that come as data and are drawn by the game or by the SDK. */
export class ZBAdvNativeManager {
  static readonly isPreLoad = true;
  private static instance: ZBAdvNativeManager | null = null;

  static getInstance(): ZBAdvNativeManager {
    ZBAdvNativeManager.instance ??= new ZBAdvNativeManager();
    return ZBAdvNativeManager.instance;
  }

  static get isAutoRefresh(): boolean {
    return isNativeAutoRefresh();
  }

  /**
   * Reads the instance without creating it, so asking before any advert was made simply gives
   * false.
   */
  static isShowing(arg: string): boolean {
    return ZBAdvNativeManager.instance?.items.cache.get(arg)?.isShowing === true;
  }

  static createNativeAd(Unit: new () => ChannelNativeAd, { arg, type, showType }: Options): ZBAdvNativeAd {
    const { items } = ZBAdvNativeManager.getInstance();
    const item = items.get(arg, () => new ZBNativeItem(arg, new Unit()));
    const forget = () => {
      // Removes the entry only while it still holds this very item; a late `destroy` must not
      // throw out a newer item cached under the same `arg`.
      if (items.cache.get(arg) === item) items.cache.delete(arg);
    };
    const bGame = showType === ZBAdvNativeAdShowType.game;
    ZBLog.console.log(`ZBAdvNativeManager-createNativeAd-${bGame ? 'ZBAdvGameNativeAd' : 'ZBAdvSDKNativeAd'}`);
    if (bGame) return new ZBAdvGameNativeAd(arg, type, showType, item, forget);
    const handle = new ZBAdvSDKNativeAd(arg, type, showType, item, forget);
    // Handed over as a bare function, which is why `getBannerStyle` declares `this: void` and
    // reaches the manager by class name.
    handle.bannerStyle = ZBAdvNativeManager.getBannerStyle;
    return handle;
  }

  static getBannerStyle(this: void, data: ZBAdvRequest): ZBNationStyle | null {
    const known = ZBAdvNativeManager.getInstance().bannerStyleOf(data.tag || data.advId || '');
    ZBLog.console.log('ZBAdvNativeManager data.layout:', data.layout, known);
    // The request's own layout wins over the configured one. Null comes out only when there is
    // neither, and the SDK handle then reports an error instead of opening a banner.
    const place = data.layout ?? known;
    return place ? toStyle(place, BANNER_PLACE) : null;
  }

  static readonly getEmbeddStyle = getEmbeddStyle;

  private readonly items = new AdvUnitItems<ZBNativeItem>(isNativeAutoRefresh, (item) => item.refreshLoad());
  private channelBannerStyle: Map<string, unknown> | null = null;

  get nativeItemCache(): ReadonlyMap<string, ZBNativeItem> {
    return this.items.cache;
  }

  /** as the settings were when the first banner asked */
  private bannerStyleOf(tag: string): unknown {
    if (!this.channelBannerStyle) {
      const styles = toRecord(ZBConfig.get('t_sdk_show_native_banner_autoRefresh_tags_style_setting'));
      const tags = ZBTools.toArray<unknown>(ZBConfig.get('t_sdk_show_native_banner_autoRefresh_tags')).map(String);
      // With tags a and b and styles for a and '*', a gets its own style and b that of '*'.
      // Without '*', b gets an empty object, which still counts as a place, whereas a tag that is
      // not listed gives undefined.
      this.channelBannerStyle = new Map(tags.map((known) => [known, styles[known] ?? styles['*'] ?? {}]));
    }
    return this.channelBannerStyle.get(tag);
  }
}
