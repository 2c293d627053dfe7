/*
 * Keeps in static fields what the game knows of the channel it runs in, and answers questions
 * about it from those fields together with remote values from mgrSdk. The name comes in through
 * setChannelName and the features through setChannelInfo, while shortcut state and share results
 * arrive as messages that onLoad subscribes to. Until then the defaults hold: the debug channel
 * with its features off. Two player-related flags are saved through mgrRecord; the rest lives in
 * memory and has to be set again after a restart.
 */
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Timer } from '../../../zbframework/utils/Timer';
import { Tools } from '../../../zbframework/utils/Tools';
import { isOne } from '../../../zbsdk/utils/values';
import { zbHost } from '../../../zbsdk/ZBHost';
import { Const } from '../../Const';
import { mgrBag } from '../mgrBag';
import { mgrPlayer } from '../mgrPlayer';
import { mgrRecord } from '../mgrRecord';
import { asRecord } from '../storedData';
import { mgrNative } from './mgrNative';
import { mgrSdk } from './mgrSdk';

export enum CHANNEL {
  debug = 'debug',
  game4399 = 'game4399',
  baidu = 'baidu',
  funheadline = 'funheadline',
  toutiao = 'toutiao',
  douyin = 'douyin',
  iqiyi = 'iqiyi',
  kaixin = 'kaixin',
  oppoqg = 'oppoqg',
  qq = 'qq',
  vivo = 'vivo',
  weixin = 'weixin',
  zbsdkdemo = 'zbsdkdemo',
  xiaomi = 'xiaomi',
  uc = 'uc',
  huawei = 'huawei',
}

/**
 * A channel without an entry gets no picture, and canShowFindMe then says no even if the host
 * reports the feature.
 */
const FIND_ME_IMAGES: Partial<Record<string, string>> = {
  [CHANNEL.toutiao]: '2d/ui/findme/toutiao',
  [CHANNEL.douyin]: '2d/ui/findme/douyin',
  [CHANNEL.weixin]: '2d/ui/findme/weixin',
};

/** features that the channel reports under the same name, without the "_" */
const FLAGS = [
  '_isPayEnabled',
  '_isShareEnabled',
  '_isUseSdkRank',
  '_isShowUrlAdIcon',
  '_isSupportRecordShare',
  '_isSupportClipboardData',
  '_isSupportFindMinigames',
  '_isSupportRecommendationBtn',
  '_is4399Watermark',
  '_isSupportFollowOfficialAccount',
  '_isJumpLeisureEnabled',
  '_isThirdExit',
  '_isAbout',
  '_isMoreGame',
  '_isZBMoreGame',
] as const;

/**
 * Saved data is found under this key, so a changed key makes loadRecord fall back to its defaults.
 */
const KEY = 'mgrChannel';
const SHORTCUT_REWARD_COUNT = 3;
const FOLLOWER_GOLD = 100;
/**
 * The text that goes along with both item changes in rewardFollower.
 */
const FOLLOWED = '关注奖励';

/** The channel that the game runs in: its name, what it can do, and the small offers built on that. */
export class mgrChannel extends Manager {
  /**
   * Typed as a plain string because the name comes from outside and need not be one of CHANNEL.
   */
  static _channelName: string = CHANNEL.debug;
  static _isPayEnabled = false;
  static _isShareEnabled = false;
  static _isUseSdkRank = false;
  static _isShowUrlAdIcon = false;
  static _isSupportRecordShare = false;
  static _isSupportClipboardData = false;
  static _isSupportFindMinigames = false;
  static _isSupportRecommendationBtn = false;
  static _is4399Watermark = false;
  static _isSupportFollowOfficialAccount = false;
  static _isJumpLeisureEnabled = false;
  static _isThirdExit = false;
  static _isAbout = false;
  static _isMoreGame = false;
  static _isZBMoreGame = false;
  static _isSupportJoinGroup = false;
  static findmeImageUrl = '';
  static interPushConfig: unknown[] = [];
  /** both come with the answer about the shortcut's state */
  static _isSupportInstallShortcut = false;
  static _isInstallShortcutHasPrompt = false;
  static _isNeedAlertWxgzhReward = false;
  static _isGetWxgzhReward = false;
  static bTakedInstallShortCut = false;

  // saved
  private static _userOpenVideoRecord = true;
  private static bInstallShortCutTipShowed = false;

  /**
   * The saved choices are read before the listeners are registered, so a handler finds them in
   * place.
   */
  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    MsgHandler.registerListeners(this, {
      MSG_SDK_SHARE_RESULT: this.onMsgShareResult,
      SDK_SHARE_VIDEO_RESULT: this.onMsgSdkShareVideoResult,
      MSG_SDK_GET_SHORTCUT_STATE_RESULT: this.onMsgSdkGetShortCutStateResult,
    });
  }

  static override loadRecord(): void {
    super.loadRecord();
    const stored = asRecord(mgrRecord.getData(KEY));
    // Only a missing value turns into true. With `||` a player's stored false would be lost at the
    // next load.
    this._userOpenVideoRecord = stored.userOpenVideoRecord ?? true;
    this.bInstallShortCutTipShowed = !!stored.bInstallShortCutTipShowed;
  }

  static override saveRecord(): void {
    super.saveRecord();
    // The record is written as a whole, so a further saved field has to be added both here and in
    // loadRecord.
    const { _userOpenVideoRecord: userOpenVideoRecord, bInstallShortCutTipShowed } = this;
    mgrRecord.setData(KEY, { userOpenVideoRecord, bInstallShortCutTipShowed });
    mgrRecord._requestFlush();
  }

  /**
   * Replaces the former features as a whole: a flag that is missing from the info becomes false,
   * not unchanged.
   */
  static setChannelInfo(info: Record<string, any>): void {
    // Cutting off the first character gives the reported name, so `_isPayEnabled` is filled from
    // `info.isPayEnabled`.
    for (const flag of FLAGS) this[flag] = !!info[flag.slice(1)];
    this.findmeImageUrl = info.findMinigamesImageUrl ?? '';
    this.interPushConfig = info.jumpInfo ?? [];
  }

  // ---- which channel

  static setChannelName(name: string): void {
    // An empty name counts as the debug channel.
    this._channelName = name || CHANNEL.debug;
  }

  /**
   * These checks are arrow functions in static fields, so `this` stays the class even when one is
   * handed on as a bare callback. They read the name at the time of the call. Under debug, or a
   * name that CHANNEL doesn't list, they all return false.
   */
  static isChannel4399 = () => this._channelName === CHANNEL.game4399;
  static isChannelBaidu = () => this._channelName === CHANNEL.baidu;
  static isChannelFunHeadline = () => this._channelName === CHANNEL.funheadline;
  static isChannelPlatformToutiao = () => this._channelName === CHANNEL.toutiao;
  static isChannelPlatformDouyin = () => this._channelName === CHANNEL.douyin;
  /**
   * Covers two channels, for code that treats them alike; the two checks above tell them apart.
   */
  static isChannelHeadline = () => this.isChannelPlatformToutiao() || this.isChannelPlatformDouyin();
  static isChannelIqiyi = () => this._channelName === CHANNEL.iqiyi;
  static isChannelKaixin = () => this._channelName === CHANNEL.kaixin;
  static isChannelOppoqg = () => this._channelName === CHANNEL.oppoqg;
  static isChannelQQ = () => this._channelName === CHANNEL.qq;
  static isChannelVivo = () => this._channelName === CHANNEL.vivo;
  static isChannelWeixin = () => this._channelName === CHANNEL.weixin;
  static isChannelXiaomi = () => this._channelName === CHANNEL.xiaomi;
  static isChannelUc = () => this._channelName === CHANNEL.uc;
  static isChannelHuawei = () => this._channelName === CHANNEL.huawei;
  static isChannelZbsdkdemo = () => this._channelName === CHANNEL.zbsdkdemo;

  // ---- what it can do

  static canShowAdH5(): boolean {
    return this._isShowUrlAdIcon;
  }

  static getFindMeImage(): string | undefined {
    return FIND_ME_IMAGES[this._channelName];
  }

  static canShowFindMe(): boolean {
    // Takes both a picture and the host's flag: on qq the flag alone gives false, as
    // FIND_ME_IMAGES has nothing for it.
    return !!this.getFindMeImage() && this._isSupportFindMinigames;
  }

  static canAddToMyFavorite(): boolean {
    // Goes by the channel's name, as the host reports no flag for this among FLAGS.
    return this.isChannelBaidu();
  }

  static isNeedAlertWxgzh(): boolean {
    return this._isNeedAlertWxgzhReward;
  }

  static isOpenPay(): boolean {
    return this._isPayEnabled;
  }

  /** web pages share through the browser, and not every browser can */
  static canShare(): boolean {
    // Outside a page the flag alone decides; `zbHost.share` is looked at only inside one.
    return this._isShareEnabled && (!mgrNative.isHtml5Platform() || zbHost.share !== null);
  }

  /** Whether players hear of the cloud copy at all: the demo channel's "cloud" is this browser. */
  static isUploadOffered(): boolean {
    const bElsewhere = mgrSdk.isSupportCloudStorage() && !this.isChannelZbsdkdemo();
    // The remote value withdraws the offer with exactly 1; with any other number it stands.
    return bElsewhere && mgrSdk.getCopNumberValueByKey('b_ban_upload_cloud') !== 1;
  }

  static getInterPushConfig(): unknown[] {
    return this.interPushConfig;
  }

  /** Other games may be shown at all; the numbered ones ask for one kind of place. */
  static canGameInterPush(): boolean {
    return true;
  }

  static canGameInterPush1(place: number): boolean {
    // The place becomes part of the key: place 2 reads `b_open_jump_other_game_number2`.
    return this.canGameInterPush() && isOne(mgrSdk.getCopByKey(`b_open_jump_other_game_number${place}`));
  }

  static canGameInterPush3(): boolean {
    return this.canGameInterPush() && isOne(mgrSdk.getCopByKey('b_jump_other_game3'));
  }

  static canGameInterPush4(): boolean {
    return this.canGameInterPush() && isOne(mgrSdk.getCopByKey('b_jump_other_game4'));
  }

  // ---- screen recording, as far as the player decides

  static haveVideoRecord(): boolean {
    return this._isSupportRecordShare;
  }

  static canUseVideoRecord(): boolean {
    // The channel's ability and the player's choice are kept apart, so the choice survives on a
    // channel that can't record.
    return this.haveVideoRecord() && this._userOpenVideoRecord;
  }

  static getUserOpenVideoRecord(): boolean {
    return this._userOpenVideoRecord;
  }

  static setUserOpenVideoRecord(bOpen: boolean): void {
    this._userOpenVideoRecord = bOpen;
    this.saveRecord();
  }

  // ---- desktop shortcut

  static isInstallShortCutTipShowed(): boolean {
    return this.bInstallShortCutTipShowed;
  }

  static markInstallShortCutTipShowed(): void {
    this.bInstallShortCutTipShowed = true;
    // Saved right away, so that the tip still counts as shown after a restart.
    this.saveRecord();
  }

  static isTakedInstallShortCutReward(): boolean {
    return this.bTakedInstallShortCut;
  }

  static getInstallShortCutRewardCount(): number {
    return SHORTCUT_REWARD_COUNT;
  }

  static isFollowerRewarded(): boolean {
    // The amount of this item is the only mark that the reward was given, so whatever resets it
    // makes the reward available again.
    return mgrPlayer.getItemAmount(Const.ITEM_ID_FOLLOW_DOUYIN_COUNT) > 0;
  }

  /** Thanks once for following the game's account, and says with how much gold. */
  static rewardFollower(): number {
    // A repeated call gives nothing and returns 0, which callers can tell from the 100 of the
    // first.
    if (this.isFollowerRewarded()) return 0;
    // The mark comes before the gold: should the second step fail, another call can't pay out
    // twice.
    mgrPlayer.addItemAmount(Const.ITEM_ID_FOLLOW_DOUYIN_COUNT, 1, FOLLOWED);
    mgrBag.addItemAmount(Const.ITEM_ID_GOLD, FOLLOWER_GOLD, FOLLOWED);
    return FOLLOWER_GOLD;
  }

  /** Offers a shortcut where the channel has them, then calls back in any case. */
  static tryShowShortCut(callback: () => void): void {
    // Goes on right after the request without waiting for its outcome, so the callback can't rely
    // on the shortcut being there.
    const install = () => {
      mgrSdk.installShortcut();
      callback();
    };
    // Exactly one of the three branches runs, which keeps the callback from being called twice.
    if (!this._isSupportInstallShortcut || this.bTakedInstallShortCut) callback();
    // the host asks the player itself
    else if (this._isInstallShortcutHasPrompt) install();
    else mgrTip.alertPrompt2('添加桌面', '添加桌面快捷方式可以快速的找到游戏哦!', '算了', '添加', callback, install);
  }

  static onMsgSdkGetShortCutStateResult({ state, bHasPrompt }: { state: unknown; bHasPrompt: boolean }): void {
    // Both fields are set before the message goes out, so its listeners already read the new
    // state.
    this._isSupportInstallShortcut = isOne(state);
    this._isInstallShortcutHasPrompt = !!bHasPrompt;
    MsgHandler.sendMsg('MSG_SHORT_CUT_STATE_CHANGED');
  }

  // ---- sharing

  static getShareDesc(): [first: string, second: string, count: number] {
    return ['和好友一起来河边过日子吧!', '已分享次数:', mgrPlayer.getItemAmount(Const.ITEM_ID_SHARE_COUNT)];
  }

  static tryShowShare(): void {
    const [first, second, count] = this.getShareDesc();
    // The invitation stands on the first line, the label with the count on the second.
    const text = `${first}\n${second} ${Tools.formatNumToStr(count)}`;
    mgrTip.alertCloseablePrompt('分享', text, '取消', '分享', () => mgrSdk.openShare());
  }

  static onMsgShareResult({ bSuccessful }: { bSuccessful: boolean }): void {
    // Success is announced with a delay, a failure at once.
    if (bSuccessful) Timer.callLater(1, () => mgrTip.showMsgTip('分享成功'));
    else mgrTip.showMsgTip('分享失败');
  }

  static onMsgSdkShareVideoResult({ bSuccessful }: { bSuccessful: boolean }): void {
    // A failed share returns here and leaves the item count alone.
    if (!bSuccessful) {
      MsgHandler.sendMsg('MSG_SHARE_VIDEO_FAIL');
      return;
    }
    mgrTip.showMsgTip('录屏分享成功');
    // The check keeps the amount from dropping below zero: 2 becomes 1, while 0 stays 0 and the
    // share still counts as successful.
    if (mgrPlayer.getItemAmount(Const.ITEM_ID_VIDEO_SHARE_COUNT) >= 1) {
      mgrPlayer.addItemAmount(Const.ITEM_ID_VIDEO_SHARE_COUNT, -1, '录屏分享成功');
    }
    // Sent last, so listeners run after the count has been lowered.
    MsgHandler.sendMsg('MSG_SHARE_VIDEO_SUCCESS');
  }
}
