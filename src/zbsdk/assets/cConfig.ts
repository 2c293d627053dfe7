/*
 * Builds one flat record of default settings while the module is first imported, so computed
 * values, such as the Base64 form of the company mark and the joined ratio list, are worked out
 * once and then sit there as plain data. Server addresses come in already joined with their paths,
 * or as an empty text when the build names no host. The policy entries catch that empty text with
 * `||` and fall back to relative paths such as `policy/privacy`; the other addresses keep it.
 * Importers share this one object and its nested lists and maps, so a change made in place shows
 * up for all of them.
 */
import type { ZBRecord } from '../utils/values';
import { ZBBase64 } from '../utils/ZBBase64';
import { companyMark } from './companyMark';
import { services } from './services';
import { simulatedCities } from './simulatedCities';

/**
 * Shown for playback errors put down to a poor connection. Three entries of
 * `t_sdk_trim_adv_err_object` share it: `10001||10101||10403||10406` under `oppoqg`,
 * `-100||101||500` under `vivo` and `3010003` under `baidu`, so a new wording here changes all of
 * them together. A key may join several codes with `||`, which lets one sentence stand for the
 * group without being repeated. It has to be declared above `cConfig`, because that literal reads
 * it during import and a `const` read before its own line has run throws a ReferenceError.
 */
const NETWORK = '您的网络好像不够流畅，请更换到良好的网络环境再播放广告。';
/**
 * Asks the player to try again after a short wait, for errors where a better network is not the
 * advice. It stands under `11003` for `oppoqg`, and under both `30007` and `-3||108||30005` for
 * `vivo`; for example, code 108 belongs to this text while its neighbour 101 belongs to `NETWORK`,
 * so take care which group a new code joins. Similar sentences further down, such as those for
 * `30010` and for `1004` under `headline||weixin||qq`, are separate literals and don't follow a
 * change made here. The same goes for the text under `*`, which is a bare string where the other
 * entries hold a map. Like `NETWORK`, it must be initialised before the record is built.
 */
const LATER = '暂时无法播放广告，请稍等一会儿再试吧！';

/**
 * The SDK's settings. Keys begin with the kind of their value: `s_` text, `i_` number, `t_` list or map. Any of them can be
 * replaced by the remote configuration, so read them through `ZBConfig`. Secrets have no place here: every player gets
 * this file.
 */
export const cConfig: ZBRecord = {
  // general; times in ms
  s_game_name: '河畔小日子',
  s_sdk_version: 'unknown',
  i_net_timeout: 5000,
  i_channel_info_timeout: 3000,
  i_game_start_ready_timeout: 10000,
  i_sdk_debug_mode: 3,
  s_sdk_lan_debug_address: '',

  // who we are for the servers
  s_sdk_megadata_game_id: '1',
  s_sdk_cop_game_id: '1',
  s_sdk_cop_channel_id: '0',
  s_sdk_cop_version: '101',

  // remote configuration
  s_sdk_cop_addr: services.remoteConfiguration,
  t_sdk_cop_default_cop: {
    ad_h5: 0,
    b_special_show_bottom: 0,
    b_special_revert_delay_time: 2,
    b_special_revert_ratio: 100,
    b_special_revert_cd: 5,
    b_special_revert_wait_time: 5,
    ad_video_ratios: Array(122).fill('100').join(';'),
    ad_video_cds: '20;'.repeat(48),
    b_not_open_challenge: 0,
    view_ads_mode: 0,
    b_open_sign: 1,
  },
  t_sdk_cop_strategy_setting: {
    策略一: { ad_h5: '1', key: '1' },
    策略二: { ad_h5: '2', key: '2' },
    策略三: { ad_h5: '3', key: '3' },
  },
  t_sdk_cop_simulate_city_data: simulatedCities,

  // statistics
  i_sdk_megadata_mode: 0,
  s_sdk_megadata_server_type_id: '61',
  s_sdk_megadata_close_table_type_ids: '5',
  i_sdk_megadata_encrypt: 0,
  s_sdk_megadata_url: services.statistics,
  s_sdk_megadata_test_url: services.statisticsTest,
  // an address with this text in it is a version-7 server; the empty text is in all of them
  s_sdk_megadata_v7_host: '',
  // the host of the older server, where one is still in use
  s_sdk_megadata_old_host: '',
  i_sdk_megadata_upload_span: 5000,
  s_sdk_megadata_point_event_open_category_ids: '0;1;2;3;4;5;6;7;8;9;10',
  s_sdk_megadata_server_jump_game_type_id: 'jumpabtest',
  s_sdk_jump_game_statis_game_indexes: '01;02;03;04;05;06;07;08;09;10',
  t_sdk_common_event_ids: {
    open_share: '100',
    click_share: '101',
    add_subscrible: '102',
    click_subscrible: '103',
    click_more_game_icon_single: '104',
    click_more_game_icon_reward: '105',
    click_more_game_icon_list: '106',
    open_cdk: '107',
    click_more_game_channel_system_button: '108',
    weixin_toufang: '200',
  },
  s_sdk_miniplay_user_play_game_time_event_id: '81011',

  // redeem codes, server time, user data
  s_sdk_cdk_url: services.redeemCode,
  s_sdk_cdk_app_id: '0',
  s_sdk_common_checktime_url: services.serverTime,
  i_sdk_common_checktime_deferenceLimit: 300000,
  s_sdk_user_data_save_url: services.saveUserData,
  s_sdk_user_data_get_url: services.getUserData,
  s_sdk_check_white_user_url: services.checkWhiteUser,

  // what the game is told about its channel; these switches only narrow what the channel offers
  i_sdk_licence_info_mode: 1,
  s_sdk_licence_info: '',
  i_sdk_age_level_info_mode: 0,
  s_sdk_age_level_info: '',
  i_sdk_start_game_by_touch: 1,
  t_customer_service_info: [],
  i_sdk_moreWonderful_mode: 1,
  i_sdk_installShortcut_mode: 1,
  i_sdk_moregame_mode: 1,
  i_sdk_jumplist_mode: 1,
  i_sdk_phone_vibrate: 0,
  i_sdk_support_open_url: 0,
  i_sdk_support_record_share: 1,
  // a number here replaces the height that the channel itself asks for
  i_sdk_adv_reference_banner_height: null,

  // tools
  t_sdk_record_duration_limit_object: { '*': { min: 3, max: 300 }, '2': { min: 15, max: 300 } },
  s_sdk_common_copyright_str: ZBBase64.encode(companyMark),
  s_sdk_company_line: 'Riverside Days Studio © 2020-%d',
  s_sdk_customer_service_email: 'service@riverside-days.example',

  // adverts; intervals and `first_click` limit in seconds, everything else in ms
  s_sdk_adv_info: {
    '1': { type: 'interstitial', group: ['1'] },
    '2': { type: 'banner', group: ['2'] },
    '3': { type: 'embedded', group: ['3'] },
    '4': { type: 'video', group: ['4'] },
    '5': { type: 'url', group: ['5'] },
    '6': { type: 'paster', group: ['6'] },
    '7': { type: 'icon', group: ['7'] },
  },
  t_sdk_exempt_advType_limit_arrays: ['girde'],
  i_sdk_adv_request_timeout: 30000,
  i_sdk_trim_adv_err_switch: 0,
  t_sdk_trim_adv_err_object: {
    oppoqg: {
      '(this.code==1001 || this.code == 1004)&&suCode': {
        '10405': '您的操作系统版本太低，不能播放广告。',
        '11002': '这个广告只能在OPPO手机上播放，请确认您的机型。',
        '11003': LATER,
        '10001||10101||10403||10406': NETWORK,
      },
    },
    vivo: {
      'code||errCode': {
        '30007': LATER,
        '30010': '广告播放失败了，可能是是由于您经常关闭广告造成的，稍等一会儿再试吧。',
        '-100||101||500': NETWORK,
        '-3||108||30005': LATER,
      },
    },
    'headline||weixin||qq': { 'code||errCode': { '1004': '暂时没有适合您观看的广告，请稍等一会儿再试吧！' } },
    baidu: {
      'code||errCode': {
        '3010003': NETWORK,
        '3010005||3010006': '正在为您播放广告，请稍等一会儿，不要重复点击。',
      },
    },
    '*': '广告播放失败了，重新试试看吧！',
  },
  i_sdk_banner_autoRefresh_mode: 1,
  i_sdk_banner_refresh_intervals: 30,
  i_sdk_adv_banner_valid_show_count: 0,
  i_sdk_adv_banner_cd: 0,
  t_sdk_adv_banner_tags_style_setting: { '*': { width: 0.6 }, '102': { width: 0.6 } },
  i_sdk_custom_autoRefresh_mode: 1,
  i_sdk_custom_refresh_intervals: 30,
  i_sdk_adv_custom_valid_show_count: 2,
  i_sdk_adv_custom_cd: 0,
  t_sdk_adv_custom_args_style_setting: {},
  i_sdk_native_autoRefresh_mode: 1,
  i_sdk_native_autoRefresh_intervals: 30,
  i_sdk_native_valid_show_count: 5,
  i_sdk_adv_native_life_time: 15000,
  i_sdk_adv_native_exposure_cd: 0,
  t_sdk_show_native_banner_autoRefresh_tags: ['102', '103'],
  t_sdk_show_native_banner_autoRefresh_tags_style_setting: {
    '*': { width: 0.5 },
    '102': { width: 0.6 },
    '103': { width: 0.8 },
  },
  i_sdk_adv_type_interstitial_daily_limit: 0,
  i_sdk_adv_type_banner_daily_limit: 0,
  i_sdk_adv_type_embedded_daily_limit: 0,
  i_sdk_adv_type_video_daily_limit: 0,
  i_sdk_adv_type_url_daily_limit: 0,
  i_sdk_adv_type_paster_daily_limit: 0,
  i_sdk_adv_type_interstitial_cd: 0,
  i_sdk_adv_type_banner_cd: 0,
  i_sdk_adv_type_embedded_cd: 0,
  i_sdk_adv_type_video_cd: 0,
  i_sdk_adv_type_url_cd: 0,
  i_sdk_adv_type_paster_cd: 0,
  i_sdk_adv_all_launch_cd: 0,
  i_sdk_adv_inter_launch_cd: 0,
  i_sdk_adv_banner_launch_cd: 0,
  i_sdk_adv_embed_launch_cd: 0,
  i_sdk_adv_video_launch_cd: 0,
  i_sdk_adv_url_launch_cd: 0,
  i_sdk_adv_paster_launch_cd: 0,
  s_sdk_miniplay_game_click_video_event_id: '81017',
  s_sdk_miniplay_game_adv_point_first_click_event_id: '81020',
  t_sdk_miniplay_game_adv_point_first_click_event_report_time_limit: 600,

  // demo channel
  t_sdk_privacyPolicy_dataArray: [
    { name: '隐私政策', url: services.policy || 'policy/privacy' },
    { name: '最终用户许可协议', url: services.policy || 'policy/licence' },
    { name: '儿童隐私保护指引', url: services.policy || 'policy/children' },
  ],
  i_sdk_jump_game_resource_mode: 0,
  i_sdk_jump_single_random_length: 5,
  i_sdk_weixin_jump_game_reward_type: 0,
  s_sdk_weixin_find_me_url: services.findMeImage,
  s_sdk_baidu_find_me_url: services.findMeImage,
  s_sdk_headline_toutiao_find_me_url: services.findMeImage,
  s_sdk_headline_douyin_find_me_url: services.findMeImage,
  i_sdk_sdkdemo_show_4399_water: 1,
  i_sdk_sdkdemo_native_return: 1,
};
