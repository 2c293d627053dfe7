/*
 * Turns calls of the game into command messages for the host. Each request packs its arguments
 * into a data object and passes through `send` to `sendMsgToSdk`, which checks the gate,
 * translates the message if the fifth SDK protocol is in use, and hands it to `mgrNative`. What
 * comes back at once tells at most whether the request was taken; results arrive separately. Most
 * requests drop even that, so a caller that must know has to use one that returns it.
 */
import { ZBConsts } from '../../../zbsdk/ZBConsts';
import { Const } from '../../Const';
import { mgrNative, type NativeRecord } from './mgrNative';
import { parseRequestToZbsdk5 } from './sdk5Protocol';

/**
 * The form used inside the game; `sendMsgToSdk` converts it where the host expects another, so
 * requests are written in this form alone.
 */
export interface SdkRequest {
  cmd: string;
  data?: unknown;
}

/** The patch that runs; the updater leaves it on the page. */
interface PatchInfo {
  P_ID?: string;
  CHANNEL?: string;
  GIT_HASH?: string;
}

/**
 * JSON text, not an object. Some requests below pass `userData` as an object instead, so keep the
 * form that each of them has.
 */
const NO_USER_DATA = '{}';

/** What the game can ask its host for, one function per request. `userData` comes back with the answer. */
export class SdkRequests {
  /** requests go out from the start; only `force` would pass a closed gate */
  static bInit = true;

  /**
   * Null means that the gate was closed or that the native call itself gave null; the two cannot
   * be told apart here.
   */
  static sendMsgToSdk(request: SdkRequest, force = false): NativeRecord | null {
    if (!this.bInit && !force) return null;
    // The choice is made at each call, so every request, forced or not, goes through the same
    // translation.
    return mgrNative.callNative('sendMsgToSdk', Const.useSdkV5 ? parseRequestToZbsdk5(request) : request);
  }

  /** False when nobody took the request: then nobody will answer it either. */
  static send(cmd: string, data?: unknown, force = false): boolean {
    const reply = this.sendMsgToSdk({ cmd, data }, force);
    // An answer without `ret` counts as taken: `{}` gives true, while null, `{ ret: false }` or a
    // reply with an error gives false.
    return !!reply && !reply.error && reply.ret !== false;
  }

  // ---- start and clock

  static requestBaseChannelInfo(): void {
    // Forced, so that it gets out even while `bInit` is false; the same holds for the version
    // below.
    this.send(ZBConsts.CMD_GET_BASE_CHANNEL_INFO, undefined, true);
  }

  static setVersion(): void {
    // Read at the call, not at import. Without patch information on the page, three empty texts
    // are sent.
    const { P_ID = '', CHANNEL = '', GIT_HASH = '' }: PatchInfo = (globalThis as any).PATCH_INFO ?? {};
    const data = { patchPid: P_ID, patchChannel: CHANNEL, patchHash: GIT_HASH };
    this.send(ZBConsts.CMD_SET_VERSION, data, true);
  }

  static checkTimeChange(): void {
    this.send(ZBConsts.CMD_CHECK_TIME_CHANGE);
  }

  // ---- adverts

  static openAdv(advId: string, userData = NO_USER_DATA, tag?: string): boolean {
    return this.send(ZBConsts.CMD_OPEN_ADV, { advId, userData, tag });
  }

  static closeAdv(advId: string): void {
    this.send(ZBConsts.CMD_CLOSE_ADV, { advId });
  }

  /**
   * Position and size travel inside `style`; `adEventId` sits in `userData`. Width and height are
   * undefined if left out.
   */
  static openGrid(x: number, y: number, adEventId: string, type: string, width?: number, height?: number): void {
    this.send(ZBConsts.CMD_OPEN_GRID_AD, { userData: { adEventId }, style: { x, y, width, height }, type });
  }

  /**
   * Names the grid by `type`, which should therefore be the one it was opened with.
   */
  static closeGridAd(type: string): void {
    this.send(ZBConsts.CMD_CLOSE_GRID_AD, { userData: {}, type });
  }

  // ---- recording and sharing

  static recordGameVideo(action: string, isRecordVoice = true, durationTime = 120, clipTime = 0): void {
    // The arguments are positional: whoever wants another duration has to give `isRecordVoice` as
    // well, as the video recorder does with `'start', true, seconds`.
    this.send(ZBConsts.CMD_RECORDER_GAME_VIDEO, { action, isRecordVoice, durationTime, clipTime });
  }

  /**
   * Names no video: the request carries just the texts, an optional picture and `userData`.
   */
  static shareGameVideo(title = '', content = '', imagePath?: string, userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_SHARE_GAME_VIDEO, { title, content, imagePath, userData });
  }

  static openShare(content = '', userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_OPEN_SHARE, { content, userData });
  }

  // ---- the player's account

  static userLogin(userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_USER_LOGIN, { userData });
  }

  static userIsLogin(): void {
    this.send(ZBConsts.CMD_USER_IS_LOGIN);
  }

  static getUserInfoMsg(): void {
    this.send(ZBConsts.CMD_GET_USER_INFO_MSG);
  }

  static followOfficialAccount(): void {
    this.send(ZBConsts.CMD_FOLLOW_OFFICIAL_ACCOUNT, { userData: {} });
  }

  static getFollowOfficialAccountState(): void {
    this.send(ZBConsts.CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE, { userData: {} });
  }

  static getJoinGroupNum(): void {
    this.send('/c/getJoinGroupNum', {});
  }

  static joinGroup(index: number): void {
    // Passes a closed gate, unlike the request for the group number above.
    this.send('/c/joinGroup', { index }, true);
  }

  static openReview(): void {
    this.send('/c/openInviteComment', {});
  }

  // ---- the device

  static installShortcut(userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_INSTALL_SHORTCUT, { userData });
  }

  static getShortcutState(userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_GET_SHORTCUT_STATE, { userData });
  }

  static addGameToMyFavorite(typeId: string, content: string): void {
    this.send(ZBConsts.CMD_ADD_GAME_TO_MY_FAVORITE, { typeId, content, userData: NO_USER_DATA });
  }

  static setClipboardData(clipboardData: string, userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_SET_CLIPBOARD_DATA, { clipboardData, userData });
  }

  static getClipboardData(userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_GET_CLIPBOARD_DATA, { userData });
  }

  static phoneVibrate(type: string, intensity = 'medium', userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_PHONE_VIBRATE, { type, intensity, userData });
  }

  // ---- other games and pages

  static openJump(gameId: string | number = Const.gameId, type = 'list', count?: number): void {
    // The host gets the id as text, so a number such as 12 goes out as "12". Without an argument
    // the game's own id is used.
    this.send(ZBConsts.CMD_OPEN_JUMP, { gameIndex: String(gameId), type, count, userData: NO_USER_DATA });
  }

  /** leads to another game of a list; with the type "reward" a stay there is paid */
  static jumpOtherGame(gameIndex: string, type = 'list', userData = NO_USER_DATA): void {
    this.send(ZBConsts.CMD_JUMP_OTHER_GAME, { gameIndex, type, userData });
  }

  static openMoreWonderful(): void {
    this.send(ZBConsts.CMD_JUMP_LEISURE_SUBJECT, { userData: NO_USER_DATA });
  }

  static openAdvancedSetting(): void {
    this.send(ZBConsts.CMD_OPEN_ADVANCED_SETTING, {});
  }

  // ---- rank lists

  static getUserNumInRank(rankIds: string[]): void {
    // Takes several lists at once, while the other rank requests name a single one.
    this.send(ZBConsts.CMD_RANKLIST_GET_USER_NUM, { rankIds });
  }

  /**
   * The list comes first and the player second in the arguments; both are texts, so the compiler
   * will not notice if they are swapped.
   */
  static getUserInfoByIdInRank(rankId: string, uid: string): void {
    this.send(ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_ID, { uid, rankId });
  }

  static getUserInfoListByRankId(rankId: string, rangeIds: number[]): void {
    this.send(ZBConsts.CMD_RANKLIST_GET_USER_INFO_BY_LIST, { rankId, rangeIds });
  }

  /**
   * `userInfo` goes out as it is given, with no check of its fields here.
   */
  static reportUserInfoInRank(rankId: string, userInfo: Record<string, unknown>): void {
    this.send(ZBConsts.CMD_RANKLIST_REPORT_USER_INFO, { rankId, userInfo });
  }
}
