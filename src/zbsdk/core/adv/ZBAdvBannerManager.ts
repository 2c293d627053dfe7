/*
 * Gives out banner placements that share one item for each arg. createBannerAd looks the arg up in
 * the item cache, makes a PlacedItem with a new unit only on a miss, and wraps the item in a fresh
 * PlacedAd. Once a second a loop refreshes the cached items that allow a load, while automatic
 * refresh is switched on.
 */
import { toRecord } from '../../utils/values';
import { ZBConfig } from '../ZBConfig';
import { type ChannelPlacedAd, PlacedAd, PlacedItem, type PlacedKind } from './AdvPlacedItem';
import { AdvUnitItems, cooldownOf, orElse } from './AdvUnitItem';

const BANNER: PlacedKind = {
  name: 'Banner',
  // Settings are read at each call, so a later change reaches existing items. A cool-down of 5000
  // ms becomes 15 s, the least allowed, and one of 20000 ms becomes 20 s.
  pace: () => ({
    adIntervals: orElse(ZBConfig.get('i_sdk_banner_refresh_intervals'), 30),
    allowShowNum: orElse(ZBConfig.get('i_sdk_adv_banner_valid_show_count'), 2),
    requestCD: cooldownOf(ZBConfig.get('i_sdk_adv_banner_cd')),
    isAutoRefresh: ZBAdvBannerManager.isAutoRefresh,
  }),
  closesByUser: false,
  defaults: { x: 0.5, y: 0, width: 1, height: 1 },
  // The request's layout wins, then the style of its tag (of its advId if the tag is empty), then
  // '*'.
  place: (_arg, { layout, tag, advId }) => {
    const styles = toRecord(ZBConfig.get('t_sdk_adv_banner_tags_style_setting'));
    return layout ?? styles[tag || advId || ''] ?? styles['*'];
  },
};

export { PlacedAd as ZBAdvBannerNormalAd, PlacedItem as ZBBannerItem };

/** Banners of a channel's network. */
export class ZBAdvBannerManager {
  private static instance: ZBAdvBannerManager | null = null;

  static getInstance(): ZBAdvBannerManager {
    ZBAdvBannerManager.instance ??= new ZBAdvBannerManager();
    return ZBAdvBannerManager.instance;
  }

  static get isAutoRefresh(): boolean {
    return Boolean(ZBConfig.get('i_sdk_banner_autoRefresh_mode'));
  }

  static createBannerAd(unit: new () => ChannelPlacedAd, options: { arg: string }): PlacedAd {
    return ZBAdvBannerManager.getInstance().createBannerAd(unit, options);
  }

  private readonly items = new AdvUnitItems<PlacedItem>(
    () => ZBAdvBannerManager.isAutoRefresh,
    (item) => item.refresh(),
  );

  get bannerItemCache(): ReadonlyMap<string, PlacedItem> {
    return this.items.cache;
  }

  createBannerAd(Unit: new () => ChannelPlacedAd, { arg }: { arg: string }): PlacedAd {
    const item = this.items.get(arg, () => new PlacedItem(arg, new Unit(), BANNER));
    return new PlacedAd(arg, item, this.items, BANNER);
  }
}
