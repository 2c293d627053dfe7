import type { AdEventRow } from '../schema';
import { AD_EVENT_IDS, BANNER_IDS, VIDEO_AD_IDS } from '../schema/ids';
import { table } from '../schema/table';

const INSERT = '1';
const BANNER = '2';
const VIDEO = '4';

const event: AdEventRow = {
  id: '',
  name: '',
  advId: INSERT,
  cmd: '',
  adTag: '',
  param: {},
  cd: 0,
  cdFromCopKey: '',
  cdGroup: '',
  bRecordCdWhenTrigger: false,
  ratio: 100,
  ratioFromCopKey: '',
  remainCountCopKey: '',
  remainCountItemId: 0,
  wipeItemId: 0,
  successCode: 1,
  nativeType: 0,
  displayTime: 0,
  gravity: '',
  code: '',
};

/** What pays money or chances is there a few times a day; the best tickets come seldom. */
const sometimes = { remainCountItemId: 13 };
const seldom = { remainCountItemId: 14 };
const monthly = { cd: 30 * 86400 };

/** Rewarded videos: what they are for, and what is special about some. */
const videos: Record<string, [name: string, more?: Partial<AdEventRow>]> = {
  video_restart_today: ['重启今日'],
  video_delay_repayment: ['缓一天还款'],
  video_add_speed_in_town: ['城镇加速', { cdGroup: 'buff' }],
  video_umbrella_buff: ['雨伞', { cdGroup: 'buff' }],
  video_chorus_re_show: ['合唱再看一次'],
  video_refresh_stone: ['刷新石头', sometimes],
  video_stone_cut_free: ['免费切石', sometimes],
  video_sell_stone_double: ['石头双倍卖出', { ...seldom, ...monthly }],
  video_free_lottery: ['免费彩票', sometimes],
  video_lottery_double: ['奖金翻倍', { remainCountItemId: 15 }],
  video_free_refresh_lottery: ['刷新彩票', sometimes],
  video_free_evil_eye: ['免费使用恶魔之眼', { ...seldom, ...monthly }],
  video_better_flashlight: ['更亮的手电', seldom],
  video_free_refresh_container: ['刷新集装箱', sometimes],
  video_ad_event_drink: ['路边的运动饮料'],
  video_ad_event_shake_ball: ['幸运纸条'],
  video_ad_event_lottery: ['街头彩票', sometimes],
  // a new life has one draw to begin with
  video_lottery_shake_ball: ['摇球再来一次', { remainCountItemId: 16 }],
};

/** Offered by screens, without a number of their own. */
const offers: typeof videos = {
  // its screen pays
  video_free_gold: ['免费金币', { cd: 60 }],
  video_reborn: ['继续'],
  video_chess_move: ['替他走一步'],
  video_gobang_extra: ['多下一子'],
  video_gobang_easy: ['让让我'],
};

const videoRow = (id: string): AdEventRow => {
  const [name, more] = videos[id] ?? offers[id];
  return { ...event, id, name, advId: VIDEO, adTag: id, cd: 3, ...more };
};

/** Inserts and banners come only where the remote values ask for them; between two inserts there is some peace. */
const insertRow = (id: string): AdEventRow => ({
  ...event,
  id,
  name: id,
  cd: 120,
  cdGroup: 'insert',
  ratioFromCopKey: id,
  nativeType: id === 'int_vGameScene' ? 2 : 0,
});
const bannerRow = (id: string): AdEventRow => ({
  ...event,
  id,
  name: id,
  advId: BANNER,
  nativeType: 1,
  ratioFromCopKey: id,
});

const kinds = new Map<string, (id: string) => AdEventRow>([
  ...VIDEO_AD_IDS.map((id) => [id, videoRow] as const),
  ...BANNER_IDS.map((id) => [id, bannerRow] as const),
]);

export default table('ad_event_db', [
  ...AD_EVENT_IDS.map((id) => (kinds.get(id) ?? insertRow)(id)),
  ...Object.keys(offers).map(videoRow),
]);
