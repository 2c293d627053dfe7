/*
 * Carries out the demo channel's commands that need more than one plain question: a handler
 * typically checks the request, asks through `demo._confirm`, makes the change and replies through
 * `respond`. The module finds the handlers in `DEMO_COMMANDS` and passes itself in. What must
 * outlive a command is kept by the module, the SDK's channel record or the storage. Controls that
 * a real channel would draw appear as named reference rectangles, so a handler that hides one has
 * to use the same name as the one that showed it.
 */
import { sdk } from '../../core/sdk';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBStorageManager } from '../../core/ZBStorageManager';
import { toRecords, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';
import { ZBTimer } from '../../utils/ZBTimer';
import { ZBTools } from '../../utils/ZBTools';
import { ZBConsts } from '../../ZBConsts';
import { zbHost } from '../../ZBHost';
import { checkServerTime } from '../common/serverTime';
import { echo, echoOrEmpty, SHARE_ANSWER } from './demoAnswers';
import type { ZBModuleZbsdkDemo } from './ZBModuleZbsdkDemo';

/**
 * Nothing waits for a handler: some, such as `openShare`, reply after they have returned.
 */
type Handler = (demo: ZBModuleZbsdkDemo, data: ZBRecord) => void;

/**
 * Shared by many replies, so handlers spread it into a new object and don't change it.
 * `openRecommendation` also compares a result with this very object.
 */
const YES = { code: 1, msg: '模拟成功' };
const NO = { code: 0, msg: '模拟失败' };
const SHARE_TEXT = '和我一起来河边过日子吧！';
const USER_DATA_KEY = 'ZBModuleZbsdkDemo.userData';
const CLOUD_KEY = 'cloudStorage_key';
const RANK_QUESTION = '模拟获取自有排行榜 确定（成功） 取消（失败）';
/**
 * What a yes reports for each action, such as 2 for 'pause'. 0 isn't used here because it stands
 * for failure.
 */
const RECORD_CODES: ZBRecord = { start: 1, pause: 2, resume: 3, stop: 4 };

/** where a channel's own controls lie, as fractions of the screen, with their size */
const CHANNEL_MASKS: Record<string, [x: number, y: number, width: number, height: number][]> = {
  headline: [[0.97, 0.97, 140, 70]],
  weixin: [[0.97, 0.97, 140, 70]],
  kuaishou: [
    [0.97, 0.97, 140, 70],
    [0.05, 0.97, 70, 70],
  ],
  oppo: [
    [0.8, 0.98, 60, 60],
    [0.97, 0.98, 60, 60],
  ],
  vivo: [
    [0.97, 0.97, 140, 70],
    [0, 0.5, 60, 60],
    [1, 0.5, 60, 60],
  ],
};
/** of the types whose size the channel knows */
const GRID_HEIGHTS: Record<string, number> = { '': 120, single: 120, single_pendant: 120, list: 240, list_roll: 240 };

const NATIVE_DATA = {
  title: '休闲游戏，轻松愉快，还不快来玩？',
  desc: '',
  targetTitle: '安装',
  adSource: '河畔小日子',
};

/** what a channel would deliver for an advert that the game draws itself */
const SAMPLE_ADVERT = { ...NATIVE_DATA, icon: '_zbsdk_ui/sample_icon', url: '_zbsdk_ui/sample_picture' };

const panels = () => sdk().moduleCheckerManager;
/**
 * `force` is true for the answers about cloud storage and the clock; the others keep the default.
 */
const respond = (cmd: string, data: ZBRecord, force = false) => sdk().response(cmd, data, force);

// ---- adverts and payment

const openAdv: Handler = (demo, data) => {
  const { advId, tag } = data;
  const fields = { advId, ...echoOrEmpty(data) };
  // No question here: success goes out at once. An `advId` other than 1 or 2 gets the same reply
  // with nothing drawn.
  if (tag === 'sdkApply') {
    const request = { nationData: SAMPLE_ADVERT };
    if (Number(advId) === 1) panels().showNationInter(request);
    if (Number(advId) === 2) panels().showNationEmbedded(request, { x: 0.5, y: 0.5, width: 0.2, height: 0.075 });
    respond(ZBConsts.CMD_OPEN_ADV_RESULT, { ...YES, ...fields });
    return;
  }
  // The kind is asked first and the outcome second. In debug mode 3 both are yes, so the advert is
  // a native one and the question about a click never comes.
  const bNative = demo._confirm('模拟广告 确定（原生） 取消（普通）');
  const bYes = demo._confirm('模拟广告 确定（成功） 取消（失败）');
  const result = { ...(bYes ? YES : NO), ...fields };
  respond(ZBConsts.CMD_OPEN_ADV_RESULT, result);
  if (bNative) {
    // Unless the setting is 1, a native advert gets only the common result. Otherwise a second
    // reply adds the texts and repeats the first one's code, so after a no it carries 0.
    if (Number(ZBConfig.get('i_sdk_sdkdemo_native_return')) !== 1) return;
    respond(ZBConsts.CMD_OPEN_NATIVE_ADV_RESULT, { ...result, tag, nativeData: NATIVE_DATA });
  } else if (bYes && demo._confirm('是否点击？ 确定（点击） 取消（不点）')) {
    // Reached only when a plain advert was opened, so the code here is 1.
    respond(ZBConsts.CMD_CLICK_ADV_RESULT, result);
  }
};

/** The corner of the rectangle lies at the place that the game asked for. */
const openGridAd: Handler = (demo, data) => {
  // The default type serves the drawing alone; the reply returns `data.type` as it came.
  const { userData, type = '', style = {} } = data;
  const bYes = demo._confirm('模拟打开格子广告 确定（成功） 取消（失败）');
  respond(ZBConsts.CMD_OPEN_GRID_AD_RESULT, { ...(bYes ? YES : NO), userData, type: data.type });
  if (!bYes) return;
  const { x = 0, y = 0, width = 0, height = 0 } = style;
  // A table brings its own size. The listed types are 80 wide with a fixed height: 'list' draws
  // 'Glist' at 80 by 240. Other types are answered but not drawn.
  if (type === 'table') panels().showReferenceRectFromScale(`G${type}`, x, y, width, height, 0, 1);
  else if (Object.hasOwn(GRID_HEIGHTS, type)) {
    panels().showReferenceRect(`G${type}`, x, y, 80, GRID_HEIGHTS[type], 0, 1);
  }
};

const closeGridAd: Handler = (demo, data) => {
  const bYes = demo._confirm('模拟打开格子广告 确定（成功） 取消（失败）');
  respond(ZBConsts.CMD_CLOSE_GRID_AD_RESULT, { ...(bYes ? YES : NO), userData: data.userData, type: data.type });
  // A missing type gives the name 'G', just as in `openGridAd`, so that rectangle is found again.
  if (bYes) panels().hideReferenceRect(`G${data.type ?? ''}`);
};

const openPay: Handler = (demo, data) => {
  const { channelInfo, statisManager } = sdk();
  const { payId } = data;
  const fields = { payId, ...echoOrEmpty(data) };
  // `Object.hasOwn` keeps inherited names such as 'toString' from passing as products. A `payId`
  // of 1 finds the key '1'.
  const product = Object.hasOwn(channelInfo.payInfo, payId) ? channelInfo.payInfo[payId] : null;
  // a refused payment has its code as text
  if (!product) {
    respond(ZBConsts.CMD_PAY_RESULT, { code: '0', msg: '计费点未找到', ...fields });
    return;
  }
  // The product keeps its price as text, while the reports get a number: '600' becomes 600, still
  // in hundredths.
  const price = Number.parseInt(product.price, 10);
  // Comes after the product check and before the question, so a known product gives one request
  // report followed by one success or failure report, and an unknown one gives none.
  statisManager.reportPayRequest();
  if (demo._confirm('模拟支付 确定（成功） 取消（失败）')) {
    statisManager.reportPaySuccess('模拟', price);
    respond(ZBConsts.CMD_PAY_RESULT, { ...YES, ...fields });
  } else {
    statisManager.reportPayFail('模拟', price);
    respond(ZBConsts.CMD_PAY_RESULT, { code: '0', msg: NO.msg, ...fields });
  }
};

const useCdkey: Handler = (demo) => {
  // This result carries its text in `message`, where the others use `msg`, and it doesn't return
  // `userData`.
  const result = demo._confirm('模拟使用cdk 确定（成功） 取消（失败）')
    ? { code: 1, data: [{ goodsid: 2, count: 100 }], message: YES.msg }
    : { code: 0, message: NO.msg };
  respond(ZBConsts.CMD_USE_CDKEY_RESULT, result);
};

/** a page shares for real where the browser can; only a tester's answer is made up */
const openShare: Handler = async (demo, data) => {
  // Without sharing in the host, `answer()` both asks and replies, so the handler must end here or
  // a second reply would follow.
  if (!zbHost.share) {
    demo.answer(SHARE_ANSWER, data);
    return;
  }
  // `||` puts the standard text in place of an empty one too. A share that comes back false is
  // reported as code 0.
  const code = (await zbHost.share(String(data.content || SHARE_TEXT))) ? 1 : 0;
  respond(ZBConsts.CMD_SHARE_RESULT, { code, ...echoOrEmpty(data) });
};

// ---- recording, clipboard and the player

const recorderGameVideo: Handler = (demo, { action, type }) => {
  const bYes = demo._confirm('模拟录屏行为 确定（成功） 取消（失败）');
  // A yes to 'stop' gives 4; a no, or an action missing from the table, gives 0. The text below
  // depends on the tester's answer alone.
  const code = bYes && Object.hasOwn(RECORD_CODES, action) ? RECORD_CODES[action] : 0;
  respond(ZBConsts.CMD_RECORDER_GAME_VIDEO_RESULT, { code, action, type, msg: (bYes ? YES : NO).msg });
};

const setClipboardData: Handler = (demo, data) => {
  const { clipboardData } = data;
  // One reply for both ways: after a yes the module's hook calls it with the host's outcome, after
  // a no it is called with false and the clipboard stays as it was.
  const answer = (bCopied: boolean) =>
    respond(ZBConsts.CMD_SET_CLIPBOARD_DATA_RESULT, { ...(bCopied ? YES : NO), clipboardData, ...echo(data) });
  if (demo._confirm('模拟设置剪切板内容 确定（成功） 取消（失败）')) demo._hook_setClipboardData(clipboardData, answer);
  else answer(false);
};

const getClipboardData: Handler = (demo, data) => {
  // Null and an empty text both count as failure: code 0 with '' as the data.
  const answer = (text: string | null) => {
    const result = { ...(text ? YES : NO), clipboardData: text ?? '' };
    respond(ZBConsts.CMD_GET_CLIPBOARD_DATA_RESULT, { ...result, ...echo(data) });
  };
  // The hook replies later, once the host has been read. If that read fails, it gives the text
  // that was last set through this module.
  if (demo._confirm('模拟获取剪切板内容 确定（成功） 取消（失败）')) demo._hook_getClipboardData(answer);
  else answer('');
};

const ACCREDIT_BUTTON = 'AccreditButton';

/**
 * The same made-up player serves both handlers below.
 */
const userInfoResult = (data: ZBRecord) => ({
  ...YES,
  ...echoOrEmpty(data),
  userInfo: { avatarUrl: '', gender: 1, nickName: '模拟用户' },
});

/** where the channel would draw its own button */
const showInfoButton = (name: string, { style }: ZBRecord) =>
  panels().showReferenceRect(name, Number(style?.x ?? 0), Number(style?.y ?? 0), 100, 100, 0, 1);

const getUserInfoMsg: Handler = (demo, data) => {
  const bYes = demo._confirm('模拟微信授权？ 确定（成功） 取消（失败）');
  respond(ZBConsts.CMD_GET_USER_INFO_MSG_RESULT, bYes ? userInfoResult(data) : { ...NO, ...echoOrEmpty(data) });
  // Drawn after a yes and after a no, unlike the button in `openUserInfoAccreditButton`.
  showInfoButton('getUserInfoMsg', data);
};

const openUserInfoAccreditButton: Handler = (demo, data) => {
  const bYes = demo._confirm('模拟创建微信用户信息授权按钮？ 确定（成功） 取消（失败）');
  if (bYes) showInfoButton(ACCREDIT_BUTTON, data);
  const result = bYes ? { code: 1, msg: '创建用户信息授权按钮成功' } : { code: 0, msg: '用户已授权' };
  respond(ZBConsts.CMD_OPEN_USERINFO_ACCREDIT_BUTTON_RESULT, { ...result, ...echoOrEmpty(data) });
  // A yes sends two replies in this order: the button exists, then the player's information, as if
  // the button had been pressed at once.
  if (bYes) respond(ZBConsts.CMD_GET_USER_INFO_MSG_RESULT, userInfoResult(data));
};

const getFollowOfficialAccountState: Handler = (_demo, { type = 1, userData }) =>
  respond(ZBConsts.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_RESULT, { code: 1, type, msg: '成功', state: 2, userData });

// ---- other games

const openJump: Handler = (demo, data) => {
  const { channelInfo } = sdk();
  if (!channelInfo.isSupportJumpList) {
    respond(ZBConsts.CMD_OPEN_JUMP_RESULT, { code: 0, msg: 'isSupportJumpList false' });
    return;
  }
  const all = channelInfo.jumpInfo;
  const { type } = data;
  const bSingle = type === 'single';
  // 'single' wants one game, a positive `count` that many, and a count of 0 or none the whole
  // list.
  const wanted = bSingle ? 1 : data.count > 0 ? data.count : all.length;
  // A copy, so the channel's own list stays whole. Games are drawn by removing them from here.
  const left = [...all];
  // a single game comes from the front of the list, where the best ones stand
  const front = Number(ZBConfig.get('i_sdk_jump_single_random_length')) || all.length;
  // Also ends when nothing is left, so a count of 50 with ten games gives those ten, with no
  // repeats.
  for (let picked = 0; picked < wanted && left.length > 0; picked++) {
    // The draw is used as counting from 1, hence the minus one for the index. With `front` at 3
    // and ten games, a single game is one of the first three. The inner `Math.max` keeps a
    // negative setting from making an empty range.
    left.splice(ZBTools.random(bSingle ? Math.min(left.length, Math.max(1, front)) : left.length) - 1, 1);
  }
  const bYes = demo._confirm('模拟打开互推成功 确定（成功） 取消（失败）');
  // Whatever is no longer in `left` was drawn. Filtering `all` keeps the list's order: drawing
  // '07' and then '02' still gives '02', '07'. A no gives an empty list.
  const jumpInfo = bYes ? all.filter((entry) => !left.includes(entry)) : [];
  respond(ZBConsts.CMD_OPEN_JUMP_RESULT, { ...(bYes ? YES : NO), type, ...echo(data), jumpInfo });
};

const jumpOtherGame: Handler = (demo, data) => {
  const userData = echo(data);
  // A strict comparison, so `gameIndex` must be text like '03'.
  const entry = sdk().channelInfo.jumpInfo.find(({ index }) => index === data.gameIndex);
  if (!entry) {
    respond(ZBConsts.CMD_JUMP_OTHER_GAME_RESULT, { code: 0, msg: 'gameIndex错误，互推游戏未找到', ...userData });
    return;
  }
  const bYes = demo._confirm('模拟跳转游戏 确定（成功） 取消（失败）');
  respond(ZBConsts.CMD_JUMP_OTHER_GAME_RESULT, { ...(bYes ? YES : NO), ...userData });
  // Only a yes to a jump of type 'reward' goes on to a second reply, sent after the jump's own
  // result.
  if (!bYes || data.type !== 'reward') return;
  // The refusals still carry an empty `rewards`, so the field is there in each reward reply.
  const refuse = (msg: string) =>
    respond(ZBConsts.CMD_JUMP_OTHER_GAME_REWARD_RESULT, { code: 0, msg, ...userData, rewards: [] });
  if (!demo._confirm('模拟跳转成功 确定（发奖） 取消（不发奖）')) {
    refuse('模拟：跳转未完成，不能发奖');
  } else if (entry.bReceived && !Number(ZBConfig.get('i_sdk_weixin_jump_game_reward_type') || 0)) {
    refuse('已领取');
  } else {
    // Marks the entry in the shared list, so the next reward request for this game is refused as
    // already received, unless the setting checked above is non-zero.
    entry.bReceived = true;
    respond(ZBConsts.CMD_JUMP_OTHER_GAME_REWARD_RESULT, { ...YES, ...userData, rewards: entry.rewards });
  }
};

const openRecommendation: Handler = (demo, { typeId = 0, style }) => {
  const bSupported = sdk().channelInfo.isSupportRecommendationBtn;
  // An unsupported feature is refused without a question. `YES` is handed on uncopied here because
  // the check below compares by identity.
  const result = bSupported
    ? demo._confirm('模拟开启交叉推荐 确定（成功） 取消（失败）')
      ? YES
      : NO
    : { code: 0, msg: '交叉推荐不支持' };
  respond(ZBConsts.CMD_OPEN_RECOMMENDATION_RESULT, result);
  // without a place there is nothing to draw
  if (result !== YES || !style) return;
  const name = `R${typeId}`;
  // `Number()` matters for text values: '100' + 28 would join to '10028', while this gives 128.
  panels().showReferenceRectFromViewPoint(name, Number(style.left) + 28, Number(style.top) + 28, 80, 80);
  // The command that closes recommendations takes no type from its request, so the names are
  // remembered here for it.
  demo.openedRecommandReferenceRectKeys.add(name);
};

// ---- rank lists

const samplePlayer = (place: number, score: number) =>
  JSON.stringify({
    headUrl: '',
    nickName: `user_name_${place}`,
    userId: `userid_${place}`,
    score,
    videoId: `video_id_${place}`,
    selfFlag: false,
  });

const getRankData: Handler = (demo, { rankType }) => {
  // The list is keyed by place, starting at 1, and its entries are JSON texts that the game has to
  // parse. After a no, `rankType` is left out.
  const result = demo._confirm('模拟获取排行榜 确定（成功） 取消（失败）')
    ? { ...YES, rankType, list: { 1: samplePlayer(1, 100), 2: samplePlayer(2, 95) } }
    : { code: 0, msg: '模拟空白', list: {} };
  respond(ZBConsts.CMD_GET_RANK_DATA_RESULT, result);
};

const getUserNumInRank: Handler = (demo, data) => {
  const { rankIds = [] } = data;
  const bYes = demo._confirm(RANK_QUESTION);
  // Counts go out as text under their rank ids: counts of 3 and 0 for 'a' and 'b' give { a: '3',
  // b: '0' }. After a no the record is empty.
  const info = bYes ? Object.fromEntries(rankIds.map((id: string) => [id, String(demo.rankLists.count(id))])) : {};
  ZBLog.console.log('ZBModuleZbsdkDemo.onCmdGetUserNumInRank:', info);
  respond(ZBConsts.CMD_RANKLIST_GET_USER_NUM_RESULT, { ...(bYes ? YES : NO), ...echoOrEmpty(data), rankIds, info });
};

const getUserInfoByIdInRank: Handler = (demo, data) => {
  const { uid = '', rankId = '', isLast = false } = data;
  // All four ways out reply through this, so `uid`, `rankId` and `isLast` go back with a failure
  // too.
  const answer = (result: ZBRecord, userInfo: ZBRecord = {}) =>
    respond(ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_ID_RESULT, {
      ...result,
      ...echoOrEmpty(data),
      rankId,
      uid,
      isLast,
      userInfo,
    });
  // Checked before the question, so the tester isn't asked about a request that can't be answered.
  // The defaults make a missing id equal to an empty one.
  if (uid === '' || rankId === '') {
    answer({ code: 0, msg: 'uid 为空 或 rankid 未配置' });
  } else if (!demo._confirm(RANK_QUESTION)) {
    answer(NO);
  } else {
    // A player who isn't found gives code 0 even after a yes, with an empty `userInfo`.
    const entry = demo.rankLists.find(rankId, uid);
    if (entry) answer(YES, entry);
    else answer({ code: 0, msg: '暂无数据' });
  }
};

const getUserInfoListByRankId: Handler = (demo, data) => {
  const { rankId = '', rangeIds = [], isLast = false } = data;
  const bYes = demo._confirm(RANK_QUESTION);
  // The lists are read only after a yes; otherwise the reply has an empty record next to the
  // request's own fields.
  const userInfoList = bYes ? demo.rankLists.at(rankId, rangeIds) : {};
  const fields = { ...echoOrEmpty(data), rankId, rangeIds, isLast, userInfoList };
  respond(ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_LIST_RESULT, { ...(bYes ? YES : NO), ...fields });
};

const reportUserInfoInRank: Handler = (demo, data) => {
  const { rankId, userInfo } = data;
  const answer = (result: ZBRecord) =>
    respond(ZBConsts.CMD_RANKLIST_REPORT_USER_INFO_RESULT, { ...result, ...echoOrEmpty(data), rankId, userInfo });
  // A score of 0 counts as missing, as do an empty `uid` and an empty `rankId`.
  if (!userInfo?.uid || !userInfo.score || !rankId) {
    answer({ code: 0, msg: 'userInfo uid 或 score 为空 或 rankId 未配置' });
  } else if (!demo._confirm(RANK_QUESTION)) {
    answer(NO);
  } else {
    // The change goes into memory first, because `saveRankListData` writes out the lists as they
    // stand. Success is reported after both.
    demo.rankLists.report(rankId, userInfo);
    demo.saveRankListData();
    answer(YES);
  }
};

const modifyScoreByArray: Handler = (demo, data) => {
  const { info } = data;
  const answer = (result: ZBRecord) =>
    respond(ZBConsts.CMD_RANKLIST_MODIFY_SCORE_BY_ARRAY_RESULT, { ...result, ...echoOrEmpty(data), info });
  // The id is spelled `rankid` in this request, inside `info`, while the other rank commands use
  // `rankId`. Empty arrays pass this check.
  if (!info?.uids || !info.scores || !info.rankid) {
    answer({ code: 0, msg: 'info uids 或 scores 为空 或 rankid 未配置' });
  } else if (!demo._confirm('模拟自有排行榜 确定（成功） 取消（失败）')) {
    answer(NO);
  } else {
    demo.rankLists.modify(info.rankid, info.uids, info.scores);
    demo.saveRankListData();
    answer({ code: 1, msg: '上报成功' });
  }
};

// ---- stored data and the clock

const saveUserData: Handler = (demo, { userData }) => {
  const bYes = demo._confirm('模拟用户存档 确定（成功） 取消（失败）');
  // After a no, the data saved earlier stays in place.
  if (bYes) ZBStorageManager.getInstance().setStorage(USER_DATA_KEY, userData);
  respond(ZBConsts.CMD_SAVE_USER_DATA_RESULT, bYes ? YES : NO);
};

const getUserData: Handler = (demo) => {
  const bYes = demo._confirm('模拟获取用户存档 确定（成功） 取消（失败）');
  // A no and a yes with nothing stored both give ''; the code tells them apart.
  const userData = (bYes && ZBStorageManager.getInstance().getStorage(USER_DATA_KEY)) || '';
  respond(ZBConsts.CMD_GET_USER_DATA_RESULT, { ...(bYes ? YES : NO), userData });
};

/** The game waits for this answer at its start and after each upload, so it doesn't wait for the channel information. */
const setUserCloudStorage: Handler = (demo, data) => {
  let result = { code: 1, msg: '设置成功' };
  // The hook throws when the host has no room. Caught here, that becomes a reply with code 0,
  // where otherwise the game would get none.
  try {
    demo._hook_setStorage(CLOUD_KEY, data.data ?? '');
  } catch (error) {
    ZBLog.console.error(error);
    result = { code: 0, msg: '设置失败' };
  }
  respond(ZBConsts.CMD_SET_USER_CLOUD_STORAGE_RESULT, { ...result, ...echoOrEmpty(data) }, true);
};

const getUserCloudStorage: Handler = (demo, data) => {
  // Read now and sent 0.2 to 2 seconds later, so an upload made in between doesn't show in this
  // reply. As in the upload, no question is asked and the debug mode plays no part.
  const result = { code: 1, msg: '获取成功', ...echoOrEmpty(data), data: demo._hook_getStorage(CLOUD_KEY) ?? '' };
  // as long as a real server would take
  ZBTimer.callLater(ZBTools.random(200, 2000) / 1000, () =>
    respond(ZBConsts.CMD_GET_USER_CLOUD_STORAGE_RESULT, result, true),
  );
};

/**
 * Asks nothing: the reply goes out when `checkServerTime` calls back with its findings.
 */
const checkTimeChange: Handler = () =>
  checkServerTime(false, (bChange, serverTime, timeDeferenceLimit) =>
    respond(ZBConsts.CMD_CHECK_TIME_CHANGE_RESULT, { bChange, serverTime, timeDeferenceLimit }, true),
  );

const closeRecommendation: Handler = (demo) => {
  const bYes = demo._confirm('模拟关闭交叉推荐 确定（成功） 取消（失败）');
  respond(ZBConsts.CMD_CLOSE_RECOMMENDATION_RESULT, bYes ? YES : NO);
  // Goes through the names that `openRecommendation` noted, so one command hides the rectangles of
  // several types.
  if (bYes) for (const name of demo.openedRecommandReferenceRectKeys) panels().hideReferenceRect(name);
};

// ---- the channel's own screens

/** Shows or hides where channels put their own controls, one channel or all. */
const maskChannels =
  (bShow: boolean): Handler =>
  (_demo, { channel = 'all' }) => {
    const command = `zbsdkDemo onCmd${bShow ? 'Show' : 'Close'}ChannelMask channel`;
    ZBLog.console.log(`${command} :`, channel);
    // An unknown channel ends here with a log line, before its missing entry would be read. These
    // commands send no reply in either case.
    if (channel !== 'all' && !Object.hasOwn(CHANNEL_MASKS, channel)) {
      ZBLog.console.log(`${command} 错误:`, channel);
      return;
    }
    for (const key of channel === 'all' ? Object.keys(CHANNEL_MASKS) : [channel]) {
      CHANNEL_MASKS[key].forEach(([x, y, width, height], index) => {
        // Hidden before it is shown, so repeating the command replaces a rectangle. The index
        // keeps a channel's places apart, as in 'oppo0' and 'oppo1'.
        panels().hideReferenceRect(key + index);
        // The fractions are passed twice: for the place on the screen and for the point of the
        // rectangle that goes there. With x at 1 the right edges meet, so the rectangle stays
        // inside the screen.
        if (bShow) panels().showReferenceRect(key + index, x, y, width, height, x, y);
      });
    }
  };

const openAdvancedSetting: Handler = () => {
  const policies = toRecords(ZBConfig.get('t_sdk_privacyPolicy_dataArray'));
  // A policy without a name or an address gets '' for it, so the panel receives text in both
  // fields.
  const texts = policies.map(({ name, url }) => ({ name: String(name ?? ''), url: String(url ?? '') }));
  panels().alertPrivacy('温馨提示', texts, ['返回'], [null]);
};

/** The demo channel's answers that take more than a yes or no. */
export const DEMO_COMMANDS: Record<string, Handler> = {
  [ZBConsts.CMD_OPEN_ADV]: openAdv,
  [ZBConsts.CMD_OPEN_PAY]: openPay,
  [ZBConsts.CMD_USE_CDKEY]: useCdkey,
  [ZBConsts.CMD_RECORDER_GAME_VIDEO]: recorderGameVideo,
  [ZBConsts.CMD_SET_CLIPBOARD_DATA]: setClipboardData,
  [ZBConsts.CMD_GET_CLIPBOARD_DATA]: getClipboardData,
  [ZBConsts.CMD_GET_USER_INFO_MSG]: getUserInfoMsg,
  [ZBConsts.CMD_OPEN_USERINFO_ACCREDIT_BUTTON]: openUserInfoAccreditButton,
  // Asks nothing and reports success even if the button was never opened.
  [ZBConsts.CMD_CLOSE_USERINFO_ACCREDIT_BUTTON]: () => {
    respond(ZBConsts.CMD_CLOSE_USERINFO_ACCREDIT_BUTTON_RESULT, { code: 1, msg: '关闭用户信息授权按钮成功' });
    panels().hideReferenceRect(ACCREDIT_BUTTON);
  },
  // A fixed answer that doesn't depend on an earlier `CMD_INSTALL_SHORTCUT`.
  [ZBConsts.CMD_GET_SHORTCUT_STATE]: () =>
    respond(ZBConsts.CMD_GET_SHORTCUT_STATE_RESULT, { state: 1, bHasPrompt: true }),
  [ZBConsts.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE]: getFollowOfficialAccountState,
  // Applies from the next question on. `_confirm` compares strictly, so the text '3' isn't mode 3
  // and makes it ask.
  [ZBConsts.CMD_SET_ZBSDKDEMO_DEBUG_MODE]: (demo, { debugMode }) => {
    demo.debugMode = debugMode;
  },
  [ZBConsts.CMD_OPEN_JUMP]: openJump,
  [ZBConsts.CMD_JUMP_OTHER_GAME]: jumpOtherGame,
  [ZBConsts.CMD_OPEN_RECOMMENDATION]: openRecommendation,
  [ZBConsts.CMD_CLOSE_RECOMMENDATION]: closeRecommendation,
  [ZBConsts.CMD_OPEN_GRID_AD]: openGridAd,
  [ZBConsts.CMD_CLOSE_GRID_AD]: closeGridAd,
  [ZBConsts.CMD_SHOW_CHANNEL_MASK]: maskChannels(true),
  [ZBConsts.CMD_CLOSE_CHANNEL_MASK]: maskChannels(false),
  [ZBConsts.CMD_OPEN_ADVANCED_SETTING]: openAdvancedSetting,
  [ZBConsts.CMD_GET_RANK_DATA]: getRankData,
  [ZBConsts.CMD_RANKLIST_GET_USER_NUM]: getUserNumInRank,
  [ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_ID]: getUserInfoByIdInRank,
  [ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_LIST]: getUserInfoListByRankId,
  [ZBConsts.CMD_RANKLIST_REPORT_USER_INFO]: reportUserInfoInRank,
  [ZBConsts.CMD_RANKLIST_MODIFY_SCORE_BY_ARRAY]: modifyScoreByArray,
  [ZBConsts.CMD_SAVE_USER_DATA]: saveUserData,
  [ZBConsts.CMD_GET_USER_DATA]: getUserData,
  [ZBConsts.CMD_OPEN_SHARE]: openShare,
  [ZBConsts.CMD_SET_USER_CLOUD_STORAGE]: setUserCloudStorage,
  [ZBConsts.CMD_GET_USER_CLOUD_STORAGE]: getUserCloudStorage,
  [ZBConsts.CMD_CHECK_TIME_CHANGE]: checkTimeChange,
};
