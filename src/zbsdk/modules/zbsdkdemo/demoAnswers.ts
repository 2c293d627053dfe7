/*
 * Describes, as data, the commands whose reply depends on one yes or no: the question, the result
 * command, the texts and the fields copied from the request. `ZBModuleZbsdkDemo` registers a
 * listener for each entry, and its `answer()` asks, then sends code 1 or 0 with the matching text.
 * A second table lists commands that merely raise an alert and get no reply. The small field
 * helpers are shared with the handlers in demoCommands.
 */
import type { ZBRecord } from '../../utils/values';
import { ZBConsts } from '../../ZBConsts';

/** An answer that needs nothing but the tester's yes or no. */
export interface DemoAnswer {
  question: string;
  /**
   * The command that carries the reply, not the one that asked for it.
   */
  result: string;
  /** texts after a yes and after a no; null leaves `msg` out */
  msg?: [yes: string, no: string] | null;
  /**
   * Called after a yes and after a no alike. Its fields are spread last, so a `code` or `msg`
   * among them would replace the one from the answer.
   */
  fields?: (data: ZBRecord) => ZBRecord;
}

const SUCCESS = '模拟成功';
const FAILURE = '模拟失败';
/**
 * Stands in when `msg` is left undefined. Null doesn't trigger the default, which is why it can
 * mean "no text".
 */
export const DEFAULT_MSG: [string, string] = [SUCCESS, FAILURE];

/** the request's own data, for the game to match the answer with */
export const echo = ({ userData }: ZBRecord) => ({ userData });
/**
 * Only null and undefined become '', so 0 or false go back unchanged. `echo` hands on undefined
 * instead.
 */
export const echoOrEmpty = ({ userData }: ZBRecord) => ({ userData: userData ?? '' });

/**
 * `advId` goes back as it came, so the game can tell which advert the reply is about.
 */
const advert = ({ advId, userData }: ZBRecord) => ({ advId, userData: userData ?? '' });

/** where the browser can't share */
export const SHARE_ANSWER: DemoAnswer = {
  question: '模拟分享 确定（成功） 取消（失败）',
  result: ZBConsts.CMD_SHARE_RESULT,
  fields: echoOrEmpty,
};

/**
 * The keys are the request commands. A command belongs either here or in `DEMO_COMMANDS`: `take()`
 * stops the event, so of two listeners only the first would answer.
 */
export const DEMO_ANSWERS: Record<string, DemoAnswer> = {
  [ZBConsts.CMD_USER_LOGIN]: {
    question: '模拟用户登录 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_USER_LOGIN_RESULT,
    msg: null,
    fields: echoOrEmpty,
  },
  [ZBConsts.CMD_USER_LOGIN_REPORT]: {
    question: '模拟用户数据上报 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_USER_LOGIN_REPORT_RESULT,
    msg: null,
    fields: echoOrEmpty,
  },
  [ZBConsts.CMD_USER_IS_LOGIN]: {
    question: '模拟用户登录状态 确定（已登录） 取消（未登录）',
    result: ZBConsts.CMD_USER_IS_LOGIN_RESULT,
    msg: null,
  },
  [ZBConsts.CMD_LOGIN_OUT]: {
    question: '模拟用户登出 确定（已登录） 取消（未登录）',
    result: ZBConsts.CMD_LOGIN_OUT_RESULT,
    msg: null,
  },
  [ZBConsts.CMD_SAVE_RANK_DATA]: {
    question: '模拟上传排行榜数据 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_SAVE_RANK_DATA_RESULT,
  },
  [ZBConsts.CMD_JUMP_TO_VIDEO_VIEW]: {
    question: '模拟获取排行榜 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_JUMP_TO_VIDEO_VIEW_RESULT,
    msg: ['跳转视频成功', '跳转视频失败'],
    fields: echoOrEmpty,
  },
  [ZBConsts.CMD_SHARE_GAME_VIDEO]: {
    question: '模拟分享视频 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_SHARE_GAME_VIDEO_RESULT,
    fields: echo,
  },
  [ZBConsts.CMD_ADD_GAME_TO_MY_FAVORITE]: {
    question: '模拟添加到收藏 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_ADD_GAME_TO_MY_FAVORITE_RESULT,
    fields: echo,
  },
  [ZBConsts.CMD_INSTALL_SHORTCUT]: {
    question: '模拟添加快捷键图标 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_INSTALL_SHORTCUT_RESULT,
    fields: echo,
  },
  [ZBConsts.CMD_FOLLOW_OFFICIAL_ACCOUNT]: {
    question: '模拟关注抖音号 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_FOLLOW_OFFICIAL_ACCOUNT_RESULT,
    // A request without a type is answered as type 1, the same default that
    // `getFollowOfficialAccountState` uses.
    fields: ({ type, userData }) => ({ type: type ?? 1, userData }),
  },
  [ZBConsts.CMD_JUMP_LEISURE_SUBJECT]: {
    question: '模拟更多精彩打开 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_JUMP_LEISURE_SUBJECT_RESULT,
    msg: ['打开盒子广告成功', '打开盒子广告失败'],
    fields: echo,
  },
  [ZBConsts.CMD_PHONE_VIBRATE]: {
    question: '模拟手机振动功能打开 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_PHONE_VIBRATE_RESULT,
    msg: ['success', 'fail'],
    // Nothing vibrates here; the request's values only go back with the reply.
    fields: ({ userData, type, intensity }) => ({ userData, type, intensity }),
  },
  [ZBConsts.CMD_OPEN_URL]: {
    question: '模拟跳转页面下载应用功能打开 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_OPEN_URL_RESULT,
    msg: ['success', 'fail'],
    // The address isn't opened, just returned with the tester's answer.
    fields: ({ userData, url }) => ({ userData, url }),
  },
  [ZBConsts.CMD_CLOSE_ADV]: {
    question: '模拟关闭广告 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_CLOSE_ADV_RESULT,
    fields: advert,
  },
  [ZBConsts.CMD_CLICK_NATIVE_ADV]: {
    question: '模拟原生广告点击 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_CLICK_NATIVE_ADV_RESULT,
    fields: advert,
  },
  [ZBConsts.CMD_CLOSE_NATIVE_ADV]: {
    question: '模拟关闭原生广告 确定（成功） 取消（失败）',
    result: ZBConsts.CMD_CLOSE_NATIVE_ADV_RESULT,
    fields: advert,
  },
};

/** commands that only a real channel can carry out, with the name that the message uses */
export const UNSUPPORTED: Record<string, string> = {
  [ZBConsts.CMD_OPEN_MORE_GAME]: 'openMoreGame',
  [ZBConsts.CMD_OPEN_ZB_MORE_GAME]: 'openZbMoreGame',
  [ZBConsts.CMD_OPEN_JF]: 'openJf',
  [ZBConsts.CMD_CALL_PHONE]: 'CallPhone',
  [ZBConsts.CMD_ZB_WEB_VIEW]: 'ZbWebView',
  [ZBConsts.CMD_EXIT_GAME]: 'ExitGame',
};
