/*
 * Tells how remote list values are split at ";" and which name each element gets. Names go by
 * position, so their order has to follow the order of the values. Those for videos are derived
 * from the video ids with an ending of _ratio or _cd.
 */
import { BANNER_IDS, type CopId, VIDEO_AD_IDS, VIEW_INSERT_IDS } from '../schema/ids';
import { table } from '../schema/table';

/**
 * Counts from 1: numbered('gridAdRadio', 7) gives gridAdRadio1 to gridAdRadio7. The brackets
 * matter, since without them the first would end in "01".
 */
const numbered = (name: string, count: number) => Array.from({ length: count }, (_, index) => name + (index + 1));

/** Names of the elements of list values. */
const names: [CopId, string[]][] = [
  [
    'some_function',
    [
      'b_share',
      'b_jump_other_game',
      'b_record_video',
      'b_more_game',
      'b_cdk',
      'b_kefu_email',
      'b_jump_other_game2',
      'b_jump_other_game3',
      'b_welfare',
      'b_jump_other_game4',
    ],
  ],
  ['ad_video_ratios', VIDEO_AD_IDS.map((id) => `${id}_ratio`)],
  ['ad_video_cds', VIDEO_AD_IDS.map((id) => `${id}_cd`)],
  ['ad_insert_ratios', [...VIEW_INSERT_IDS]],
  ['ad_banner_ratios', [...BANNER_IDS]],
  ['ad_embed_ratios', []],
  ['jump_other_game_switchs', numbered('b_open_jump_other_game_number', 17)],
  ['alert_weights', ['alert_weight_sign']],
  ['alert_cds', ['alert_cd_sign']],
  ['alert_orders', ['alert_order_sign']],
  ['b_native_banner_button_switchs', numbered('b_native_banner_button_show', 17)],
  ['bUseNormalizetionOnlys', [...numbered('bUseNormalizetionOnly', 7), '']],
  ['gridAdRadios', numbered('gridAdRadio', 7)],
];

export default table(
  'cop_process_db',
  names.map(([id, outputFieldNames]) => ({ id, splitChar: ';', outputFieldNames })),
);
