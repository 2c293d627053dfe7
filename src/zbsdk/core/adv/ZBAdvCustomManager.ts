/*
 * Gives out placements for self-drawn adverts, with one shared item for each arg. createCustomAd
 * takes the item from the cache or creates it with a new unit, then wraps it in a new PlacedAd, so
 * several placements can stand on one loaded advert. The cache's loop refreshes items once a
 * second where they allow it and automatic refresh is on.
 */
import { toRecord } from '../../utils/values';
import { ZBConfig } from '../ZBConfig';
import { type ChannelPlacedAd, PlacedAd, PlacedItem, type PlacedKind } from './AdvPlacedItem';
import { AdvUnitItems, cooldownOf, orElse } from './AdvUnitItem';

const CUSTOM: PlacedKind = {
  name: 'Custom',
  // An interval that is missing, zero or no number falls back to 30, and a show count to 2.
  pace: () => ({
    adIntervals: orElse(ZBConfig.get('i_sdk_custom_refresh_intervals'), 30),
    allowShowNum: orElse(ZBConfig.get('i_sdk_adv_custom_valid_show_count'), 2),
    requestCD: cooldownOf(ZBConfig.get('i_sdk_adv_custom_cd')),
    isAutoRefresh: ZBAdvCustomManager.isAutoRefresh,
  }),
  closesByUser: true,
  defaults: { x: 0, y: 1, width: 0, height: 0 },
  // Styles go by arg alone, with '*' for args that have none of their own.
  place: (arg) => {
    const styles = toRecord(ZBConfig.get('t_sdk_adv_custom_args_style_setting'));
    return styles[arg] ?? styles['*'];
  },
};

export { PlacedAd as ZBAdvCustomNormalAd, PlacedItem as ZBCustomItem };

/** Adverts that a channel's network draws in its own form. */
export class ZBAdvCustomManager {
  private static instance: ZBAdvCustomManager | null = null;

  static getInstance(): ZBAdvCustomManager {
    ZBAdvCustomManager.instance ??= new ZBAdvCustomManager();
    return ZBAdvCustomManager.instance;
  }

  static get isAutoRefresh(): boolean {
    return Boolean(ZBConfig.get('i_sdk_custom_autoRefresh_mode'));
  }

  static createCustomAd(unit: new () => ChannelPlacedAd, options: { arg: string }): PlacedAd {
    return ZBAdvCustomManager.getInstance().createCustomAd(unit, options);
  }

  /**
   * The loop starts with the manager, so nothing ticks before the first getInstance.
   */
  private readonly items = new AdvUnitItems<PlacedItem>(
    () => ZBAdvCustomManager.isAutoRefresh,
    (item) => item.refresh(),
  );

  get customItemCache(): ReadonlyMap<string, PlacedItem> {
    return this.items.cache;
  }

  createCustomAd(Unit: new () => ChannelPlacedAd, { arg }: { arg: string }): PlacedAd {
    const item = this.items.get(arg, () => new PlacedItem(arg, new Unit(), CUSTOM));
    return new PlacedAd(arg, item, this.items, CUSTOM);
  }
}
