/*
 * Gives every remote key a local default: the one listed here, or else "0". Lists that belong to
 * ads take their length from the id arrays, so they grow along with those.
 */
import { AD_VIEW_NAMES, COP_IDS, type CopId, VIDEO_AD_IDS, VIEW_INSERT_IDS } from '../schema/ids';
import { table } from '../schema/table';

/**
 * Puts ";" between the values only: repeat('0', 3) is "0;0;0". Where a list should end in ";", the
 * caller adds it.
 */
const repeat = (value: string, count: number) => Array(count).fill(value).join(';');

/** Local values where they differ from "0"; lists are joined by ";". */
const defaults: Partial<Record<CopId, string>> = {
  some_function: repeat('0', 10),
  ad_video_ratios: `${repeat('0', VIDEO_AD_IDS.length)};`,
  ad_video_cds: `${repeat('1', VIDEO_AD_IDS.length)};`,
  ad_insert_ratios: `${repeat('0', VIEW_INSERT_IDS.length)};`,
  ad_banner_ratios: `${repeat('0', AD_VIEW_NAMES.length)};`,
  ad_embed_ratios: '',
  ad_int_cd_group: '30',
  native_insert_mode: '1',
  b_ad_check_mode_cd: '60',
  jump_other_game_switchs: repeat('0', 17),
  jump_other_game_banner: '1',
  alert_cds: '3600',
  alert_orders: '1',
  b_native_banner_button_switchs: repeat('0', 17),
  click_speed: '0.1',
  nativeBannerScale: '0.85',
  bUseNormalizetionOnlys: repeat('1', 7),
  gridAdRadios: repeat('0', 7),
  trial_tip_dis: '2000',
  trial_tip_cd: '120',
  trial_tip_count: '2',
};

/**
 * With ?? an empty default stays empty, as for ad_embed_ratios; || would turn it into "0".
 */
export default table(
  'cop_db',
  COP_IDS.map((key) => ({ key, defaultValue: defaults[key] ?? '0', devtestValue: '' })),
);
