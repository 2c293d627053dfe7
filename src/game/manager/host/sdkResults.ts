/*
 * Translates the answers of the host SDK into what the game understands, keyed by the path of each
 * result. One table covers results that merely become a message, pairing its name with a function
 * that shapes the payload; the other holds handlers that also store state in managers such as
 * mgrSdk, close dialogs or show tips. sdkResultHandlers joins both into a single map from path to
 * handler. Where a handler both stores and announces, it stores first, so that listeners find the
 * managers up to date.
 */
import { host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrSound } from '../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { isOne } from '../../../zbsdk/utils/values';
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { FOLLOW_STATE } from '../../Const';
import { mgrGuide } from '../mgrGuide';
import { mgrRecord } from '../mgrRecord';
import { asRecord, toNumber } from '../storedData';
import { mgrChannel } from './mgrChannel';
import { mgrCop } from './mgrCop';
import { mgrSdk } from './mgrSdk';

/**
 * Fields arrive untyped, so whoever reads one must allow for its being missing or of another type.
 */
type Data = Record<string, any>;
export type SdkResultHandler = (data: Data) => void;

/** The result's outcome as a flag, with some of its fields. */
const outcome =
  (...keys: string[]) =>
  (data: Data): Data => ({ bSuccessful: isOne(data.code), ...Object.fromEntries(keys.map((key) => [key, data[key]])) });
/**
 * Hands on the very object that came in, not a copy, so a listener that changes it changes it for
 * the other holders too.
 */
const unchanged = (data: Data) => data;
/**
 * A failure doesn't silence the message: it still goes out, with undefined as its value, so
 * listeners of these results must expect that.
 */
const onSuccess = (data: Data) => (isOne(data.code) ? data : undefined);

/** Results that the game hears as a message: its name, and what it carries. */
const MESSAGES: Record<string, [message: string, value: (data: Data) => unknown]> = {
  [ZBConsts.CMD_USER_LOGIN_REPORT_RESULT]: ['MSG_SDK_USER_LOGIN_REPORT_RESULT', outcome('userData', 'code')],
  [ZBConsts.CMD_PRE_PAY_RESULT]: ['MSG_SDK_PRE_PAY_RESULT', outcome('code', 'msg', 'payId', 'userData')],
  [ZBConsts.CMD_SHARE_RESULT]: ['MSG_SDK_SHARE_RESULT', outcome('msg', 'userData')],
  [ZBConsts.CMD_APP_SHARE_RESULT]: ['MSG_SDK_APP_SHARE_RESULT', outcome('code', 'msg')],
  [ZBConsts.CMD_SHARE_GAME_VIDEO_RESULT]: ['SDK_SHARE_VIDEO_RESULT', outcome('msg', 'userData')],

  [ZBConsts.CMD_OPEN_ADV_RESULT]: ['MSG_SDK_OPEN_ADV_RESULT', unchanged],
  [ZBConsts.CMD_OPEN_NATIVE_ADV_RESULT]: ['MSG_SDK_OPEN_NATIVE_ADV_RESULT', unchanged],
  [ZBConsts.CMD_CLICK_NATIVE_ADV_RESULT]: ['MSG_SDK_CLICK_NATIVE_ADV_RESULT', unchanged],
  [ZBConsts.CMD_CLOSE_NATIVE_ADV_RESULT]: ['MSG_SDK_CLOSE_NATIVE_ADV_RESULT', unchanged],
  [ZBConsts.CMD_CLICK_ADV_RESULT]: ['MSG_SDK_CLICK_ADV_RESULT', unchanged],
  [ZBConsts.CMD_CLOSE_ADV_RESULT]: ['MSG_SDK_ADV_CLOSE_RESULT', unchanged],
  [ZBConsts.CMD_ADV_VALID_COUNT_RESULT]: ['MSG_SDK_ADV_VALID_COUNT', unchanged],

  [ZBConsts.CMD_JUMP_OTHER_GAME_RESULT]: ['MSG_SDK_JUMP_OTHER_GAME_RESULT', outcome('msg', 'userData')],
  [ZBConsts.CMD_JUMP_OTHER_GAME_REWARD_RESULT]: [
    'MSG_SDK_JUMP_OTHER_GAME_REWARD_RESULT',
    outcome('msg', 'userData', 'rewards'),
  ],
  [ZBConsts.CMD_EXTRA_BONUS_RESULT]: [
    'MSG_SDK_WX_GZH_ENTER',
    ({ msg, code, isInitGame }) => ({ msg, code, bInit: isOne(isInitGame) }),
  ],
  [ZBConsts.CMD_OPEN_RECOMMENDATION_RESULT]: ['MSG_SDK_OPEN_RECOMMEND_RESULT', outcome('msg')],
  [ZBConsts.CMD_CLOSE_RECOMMENDATION_RESULT]: ['MSG_SDK_CLOSE_RECOMEND_RESULT', outcome('code', 'msg')],
  [ZBConsts.CMD_SAVE_USER_DATA_RESULT]: ['MSG_SDK_SAVE_USER_DATA_RESULT', outcome('code', 'msg')],
  [ZBConsts.CMD_GET_USER_DATA_RESULT]: [
    'MSG_SDK_GET_USER_DATA_RESULT',
    (data) => ({ ...outcome('code', 'msg')(data), storageData: data.userData }),
  ],
  [ZBConsts.CMD_ADD_GAME_TO_MY_FAVORITE_RESULT]: [
    'MSG_SDK_ADD_GAME_TO_MY_FAVORITE_RESULT',
    outcome('code', 'userData', 'msg'),
  ],
  [ZBConsts.CMD_INSTALL_SHORTCUT_RESULT]: ['MSG_SDK_INSTALL_SHORTCUT_RESULT', outcome('code', 'msg', 'userData')],
  [ZBConsts.CMD_GET_SHORTCUT_STATE_RESULT]: [
    'MSG_SDK_GET_SHORTCUT_STATE_RESULT',
    ({ state, bHasPrompt, userData }) => ({ state, bHasPrompt: !!bHasPrompt, userData }),
  ],
  [ZBConsts.CMD_SET_CLIPBOARD_DATA_RESULT]: [
    'MSG_SDK_SET_CLIPBOARD_DATA_RESULT',
    outcome('code', 'msg', 'clipboardData', 'userData'),
  ],
  [ZBConsts.CMD_GET_CLIPBOARD_DATA_RESULT]: [
    'MSG_SDK_GET_CLIPBOARD_DATA_RESULT',
    outcome('code', 'msg', 'clipboardData', 'userData'),
  ],

  [ZBConsts.CMD_SAVE_RANK_DATA_RESULT]: ['MSG_SDK_SAVE_RANK_DATA_RESUTL', outcome('msg')],
  [ZBConsts.CMD_GET_RANK_DATA_RESULT]: ['MSG_SDK_GET_RANK_DATA_RESULT', outcome()],
  [ZBConsts.CMD_RANKLIST_GET_USER_NUM_RESULT]: ['SDK_GET_RANK_USER_NUM', onSuccess],
  [ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_ID_RESULT]: ['SDK_GET_RANK_USER_INFO_RESULT', onSuccess],
  [ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_LIST_RESULT]: ['SDK_GET_RANK_USER_INFO_LIST_RESULT', onSuccess],
  [ZBConsts.CMD_RANKLIST_REPORT_USER_INFO_RESULT]: [
    'SDK_REPORT_USER_INFO_IN_RANK_RESULT',
    (data) => (String(data.code) === '0' ? undefined : data),
  ],

  [ZBConsts.CMD_CHECK_TIME_CHANGE_RESULT]: [
    'SDK_CHECK_TIME_CHANGE_RESULT',
    (data) => (Number(data.serverTime) ? data : undefined),
  ],
  [ZBConsts.CMD_SHOW_POINT_DEBUG_INFO]: ['MSG_SHOW_POINT_DEBUG_INFO', unchanged],
  [ZBConsts.CMD_LIFE_CYCLE_RESULT]: ['MSG_SDK_LIFE_CYCLE', ({ lifeCycle = '' }) => ({ lifeCycle })],
  '/c/coverLocalStorage': ['MSG_SDK_COVER_LOCAL_STORAGE', ({ data }) => ({ data })],
};

/** by the code of a success; 0 is a failure */
const RECORD_ACTIONS = ['', 'start', 'pause', 'resume', 'stop'];

/** Results that do more than reach a listener. */
const HANDLERS: Record<string, SdkResultHandler> = {
  [ZBConsts.CMD_GET_BASE_CHANNEL_INFO_RESULT](data) {
    // An empty answer keeps the info stored earlier and tells nobody.
    if (!Object.keys(data).length) return;
    const flags = {
      isShowLicenceInfo: !!data.isShowLicenceInfo,
      isShowAgeLevelInfo: !!data.isShowAgeLevelInfo,
      isSupportUserCloudStorage: !!data.isSupportUserCloudStorage,
    };
    // These defaults stand in for undefined only, whereas ageLevelInfo below falls back to '' for
    // null as well.
    const { gameName = '', gameLanguage = '', channelName = '', appName = '', licenceInfo = '' } = data;
    const texts = { gameName, gameLanguage, channelName, appName, licenceInfo, ageLevelInfo: data.ageLevelInfo ?? '' };
    mgrSdk.baseChannelInfo = { ...texts, ...flags };
    // The channel's name is set before the message goes out, so a listener may ask either manager
    // for it.
    mgrChannel.setChannelName(channelName);
    MsgHandler.sendMsg('MSG_SDK_BASE_CHANNEL_INFO_CHANGED', { baseChannelInfo: mgrSdk.baseChannelInfo });
  },

  /** Whoever hears of the channel reads remote values and features at once, so they are filled in first. */
  [ZBConsts.CMD_CHANNEL_INFO_RESULT](data) {
    mgrCop.onReceiveSdkCop(data.copInfo);
    mgrChannel.setChannelInfo(data);
    MsgHandler.sendMsg('MSG_SDK_CHANNEL_INFO_RESULT', data);
  },

  /** the values of a server that answered late */
  [ZBConsts.CMD_COP_INFO_RESULT](data) {
    // No message follows here: the new values are there for whoever reads them next.
    mgrCop.onReceiveSdkCop(data.copInfo);
  },

  [ZBConsts.CMD_GET_USER_CLOUD_STORAGE_RESULT](data) {
    // Comes before the code is looked at, so a failed answer stops it too; there may be no
    // copyLimit at all.
    mgrSdk.copyLimit?.stop();
    // The flag is bSuccess here and in the next handler, not the bSuccessful that outcome() gives.
    // Missing data becomes an empty text.
    const answer = { bSuccess: isOne(data.code), storage: data.data ?? '' };
    MsgHandler.sendMsg('MSG_SDK_GET_USER_CLOUD_STORAGE_REAULT', answer);
  },

  [ZBConsts.CMD_SET_USER_CLOUD_STORAGE_RESULT]({ code, msg, userData }) {
    // Only a failure carries msg; userData goes back either way.
    const answer = isOne(code) ? { bSuccess: true, userData } : { bSuccess: false, msg, userData };
    MsgHandler.sendMsg('MSG_SDK_SET_USER_CLOUD_STORAGE_REAULT', answer);
  },

  [ZBConsts.CMD_USER_LOGIN_RESULT](data) {
    // A failed login leaves the state as it was, unlike the query below, where any code but a
    // success marks the player as logged out.
    if (isOne(data.code)) mgrSdk.setUserIsLogin(true);
    MsgHandler.sendMsg('MSG_SDK_USER_LOGIN_RESULT', outcome('userData', 'code')(data));
  },

  [ZBConsts.CMD_USER_IS_LOGIN_RESULT]({ code }) {
    const bLogin = isOne(code);
    mgrSdk.setUserIsLogin(bLogin);
    MsgHandler.sendMsg('MSG_SDK_USER_IS_LOGIN_RESULT', { bLogin });
  },

  [ZBConsts.CMD_LOGIN_OUT_RESULT](data) {
    // When logging out fails, the player still counts as logged in.
    if (isOne(data.code)) mgrSdk.setUserIsLogin(false);
    MsgHandler.sendMsg('MSG_SDK_USER_LOGIN_OUT_RESULT', outcome()(data));
  },

  [ZBConsts.CMD_GET_USER_INFO_MSG_RESULT](data) {
    // A success may come without userInfo; the avatar and name known so far then stay. The message
    // carries neither of them, so listeners read them from mgrSdk.
    if (isOne(data.code) && data.userInfo) {
      mgrSdk.avatarUrl = data.userInfo.avatarUrl;
      mgrSdk.nickName = data.userInfo.nickName;
    }
    MsgHandler.sendMsg('MSG_SDK_GET_USER_INFO_MSG_RESULT', outcome('code', 'msg')(data));
  },

  [ZBConsts.CMD_PAY_RESULT](data) {
    // Closed whatever the code says, or a failed payment would leave the waiting dialog open.
    mgrTip.closeWaitingDialog();
    MsgHandler.sendMsg('MSG_SDK_PAY_RESULT', outcome('code', 'msg', 'payId', 'userData')(data));
  },

  [ZBConsts.CMD_USE_CDKEY_RESULT]({ code, message, data }) {
    mgrTip.closeWaitingDialog();
    // The host's text is shown for successes and failures alike; after a failure it is all that
    // happens, as no message is sent.
    if (message) mgrTip.showMsgTip(message);
    if (!isOne(code)) return;
    // one broken entry must not cost the others
    const goods = (Array.isArray(data) ? data : []).map(asRecord);
    // An entry needs an id and an amount above 0: { goodsid: 5, count: 2 } becomes { itemId: 5,
    // amount: 2 }, while a count of 0 drops the entry. NaN fails the comparisons and is dropped as
    // well.
    const items = goods
      .map(({ goodsid, count }) => ({ itemId: toNumber(goodsid), amount: toNumber(count) }))
      .filter(({ itemId, amount }) => itemId > 0 && amount > 0);
    // Sent even if no entry was usable, so items may be empty.
    MsgHandler.sendMsg('MSG_SDK_USE_CDK_SUCCESSFUL', { items });
  },

  [ZBConsts.CMD_OPEN_GRID_AD_RESULT]({ code, userData, type }) {
    MsgHandler.sendMsg(isOne(code) ? 'MSG_OPEN_GRID_AD_SUC' : 'MSG_OPEN_GRID_AD_FAIL', { userData, type });
  },

  [ZBConsts.CMD_RECORDER_GAME_VIDEO_RESULT](data) {
    // Code 1 gives 'start' and 4 gives 'stop'. Code 0 finds the empty text and 7 finds undefined;
    // both count as failures, and the action is then the one named in the data.
    const done = RECORD_ACTIONS[Number(data.code)];
    const answer = { bSuccessful: !!done, msg: data.msg, action: done || data.action };
    MsgHandler.sendMsg('SDK_RECORD_GAME_VIDEO_RESULT', answer);
  },

  [ZBConsts.CMD_OPEN_JUMP_RESULT]({ code, jumpInfo, type, msg, userData }) {
    // Only a success reaches listeners; a failure is just logged.
    if (isOne(code)) MsgHandler.sendMsg('MSG_SDK_OPEN_JUMP_RESULT', { jumpInfo, type, msg, userData });
    else host.log('no other games to show:', msg);
  },

  [ZBConsts.CMD_CHECKDEBUG_WHITEUSER_RESULT]({ code, isWhiteUser }) {
    // If the check itself fails, the earlier flag stays.
    if (isOne(code)) mgrSdk.bWhiteUser = !!isWhiteUser;
  },

  [ZBConsts.CMD_FOLLOW_OFFICIAL_ACCOUNT_RESULT](data) {
    const bFollowed = isOne(data.code);
    // Reported before the branch, so that failures are counted too.
    mgrSdk.statisCommonEvent(27002, '关注奖励', bFollowed ? '1' : '0');
    if (bFollowed) {
      mgrSdk.followState = FOLLOW_STATE.FOLLOWED;
      MsgHandler.sendMsg('FOLLOW_OFFICIAL_ACCOUNT_SUC', data);
    } else mgrTip.showMsgTip('没有关注成功哦，请重新关注');
  },

  [ZBConsts.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_RESULT](data) {
    // A failed query leaves the known follow state alone and sends nothing.
    if (!isOne(data.code)) return;
    mgrSdk.followState = data.state;
    MsgHandler.sendMsg('GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_SUC', data);
  },

  '/c/getJoinGroupNumResult'({ code, num = 0 }) {
    if (!isOne(code)) return;
    // The message below carries no value, so the number has to be stored before it is sent.
    mgrSdk.tiktokGroupNum = num;
    MsgHandler.sendMsg('SDK_GET_JOIN_GROUP_NUM_RESULT');
  },

  '/c/joinGroupResult'({ code, num }) {
    // A success also needs a group number: code 1 with num 3 shows 选择3群！, but code 1 with num 0
    // shows the failure text.
    mgrTip.showMsgTip(isOne(code) && num ? `选择${num}群！` : '加入失败！');
  },

  '/c/changePatchInfo': ({ bTest }) => mgrSdk.onChangePatchInfo(!!bTest),
  [ZBConsts.CMD_CLEAN_UP_GAME_ARCHIVE]: () => mgrRecord.cleanUpArchive(),
  [ZBConsts.CMD_JUMP_NEW_GUIDE]: () => mgrGuide._debugCancelDebug(),
  // Pause and resume pass the same 'sdk'; change it in both or in neither.
  [ZBConsts.CMD_PAUSE_SOUND_RESULT]: () => mgrSound.pauseSound('sdk'),
  [ZBConsts.CMD_RESUME_SOUND_RESULT]: () => mgrSound.resumeSound('sdk'),
};

/** what the game does with each result of its host, by the result's path */
export function sdkResultHandlers(): Map<string, SdkResultHandler> {
  // Each call builds a new map. The message table is added second, so a path listed in both tables
  // would lose its handler from HANDLERS.
  const handlers = new Map(Object.entries(HANDLERS));
  for (const [cmd, [message, value]] of Object.entries(MESSAGES)) {
    // The payload is shaped when the result arrives. A share result { code: 1, msg: 'ok' } is sent
    // as MSG_SDK_SHARE_RESULT with bSuccessful true, msg 'ok' and userData undefined.
    handlers.set(cmd, (data) => MsgHandler.sendMsg(message, value(data)));
  }
  return handlers;
}
