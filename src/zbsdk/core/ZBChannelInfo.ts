/*
 * Holds what a channel offers and turns it into two records for the game: a small one needed
 * before loading and a full one later. The channel's module writes the fields directly;
 * preparation flags, kept in a wait tool, let other parts hold the information back until
 * isReady() is true. Both records read the settings at the moment they are built, so remote values
 * that arrived earlier count. Building the full record also changes the fields: settings replace
 * the banner height and close features.
 */
import type { ZBRecord } from '../utils/values';
import { ZBLog } from '../utils/ZBLog';
import { ZBWaitTool } from '../utils/ZBWaitTool';
import { ZBConsts } from '../ZBConsts';
import { ZBConfig } from './ZBConfig';

/**
 * The optional id stays on this side: cleanJumpInfo builds new entries without it.
 */
export interface ZBJumpEntry {
  index: string;
  url: string;
  rewards: number[][];
  bReceived: boolean;
  appName: string;
  id?: string;
}

/** Features that a setting can close, whatever the channel offers. */
const GATES = {
  isJumpLeisureEnabled: 'i_sdk_moreWonderful_mode',
  isSupportInstallShortcut: 'i_sdk_installShortcut_mode',
  isSupportRecommendationBtn: 'i_sdk_moregame_mode',
  isSupportJumpList: 'i_sdk_jumplist_mode',
  isSupportVibrate: 'i_sdk_phone_vibrate',
  isSupportOpenUrl: 'i_sdk_support_open_url',
  isSupportRecordShare: 'i_sdk_support_record_share',
} as const;

/** The channel's record as the game gets it, in the order of its keys; a channel's module fills in what it has. */
class ZBChannelFields {
  copInfo = '{}';
  cardType = 0;
  isThirdExit = false;
  isAbout = false;
  payInfo: ZBRecord = {};
  isMoreGame = false;
  isZBMoreGame = false;
  uuid = '';
  sdcardPath = '';
  packageVersion = '';
  copChannelId = '';
  zbsdkVersion = '';
  isShowUrlAdIcon = false;
  cdkChannelId = '';
  isPayEnabled = false;
  isShareEnabled = false;
  isUseSdkRank = false;
  isSupportRecordShare = false;
  isSupportInstallShortcut = false;
  isSupportClipboardData = false;
  isSupportFindMinigames = false;
  findMinigamesImageUrl = '';
  isSupportRecommendationBtn = false;
  isSupportJumpList = false;
  is4399Watermark = false;
  appName = '';
  jumpInfo: ZBJumpEntry[] = [];
  channelUserId = '';
  referenceBannerHeight: number = ZBConsts.DEFAULT_REFERANCE_BANNER_HEIGHT;
  isNewUser = true;
  loginDays = 0;
  isSupportPasterAdv = false;
  gameLanguage = '';
  isSupportChannelMoreGameBox = false;
  isSupportChannelBlockAd = false;
  isSupportSubscribe = false;
  isSupportGridAd = false;
  isSupportVideoRank = false;
  isSupportFavoriteGuide = false;
  isSupportFollowOfficialAccount = false;
  /**
   * The full response puts the setting t_customer_service_info under this key, so a value stored
   * here doesn't reach the game that way.
   */
  customerServiceInfo: string[] = [];
  appIdOrPkgName = '';
  isSupportContentSecurityCheck = false;
  isJumpLeisureEnabled = false;
  isSupportVibrate = true;
  isSupportOpenUrl = false;
  isSupportJumpInfoVideoType = false;
  isSupportUserCloudStorage = false;
}

/**
 * Taken from an instance of the base class, so a field with an initial value added there is sent
 * without further work, while those of ZBChannelInfo, such as _sdkUserId, stay out.
 */
const SENT_KEYS = Object.keys(new ZBChannelFields()) as (keyof ZBChannelFields)[];

/** What the channel that the game runs in can do. Its module fills the fields before the game asks. */
export class ZBChannelInfo extends ZBChannelFields {
  channelName = 'default';
  equipmentModel = '';
  platformVersionMessage = '';
  osVersionMessage = '';
  /** the player's id at the SDK's own servers */
  _sdkUserId = '';
  private readonly waits = new ZBWaitTool();

  addPreparationFlag(name: string): void {
    this.waits.addCondition(name);
  }

  removePreparationFlag(name: string): void {
    this.waits.removeCondition(name);
  }

  getPreparationFlags(): string[] {
    return this.waits.getConditionMap();
  }

  isReady(): boolean {
    return this.waits.ok();
  }

  /** the part that the game needs before it loads */
  toBaseChannelInfoData(): ZBRecord {
    const config = ZBConfig.getConfig();
    ZBLog.console.log('config', config);
    // Settings may hold numbers or texts, hence the Number() around the modes: both 1 and '1'
    // switch a line on. The licence text marks its line breaks with a slash and an n, so 'a/nb'
    // becomes two lines.
    const info: ZBRecord = {
      gameName: config.s_game_name,
      gameLanguage: this.gameLanguage,
      channelName: this.channelName,
      appName: this.appName,
      isShowLicenceInfo: Number(config.i_sdk_licence_info_mode) === 1,
      licenceInfo: String(config.s_sdk_licence_info ?? '').replaceAll('/n', '\n'),
      isShowAgeLevelInfo: Number(config.i_sdk_age_level_info_mode ?? 0) !== 0,
      isStartGameByTouch: Number(config.i_sdk_start_game_by_touch) === 1,
      isSupportUserCloudStorage: this.isSupportUserCloudStorage,
    };
    if (config.s_sdk_age_level_info) info.ageLevelInfo = config.s_sdk_age_level_info;
    return info;
  }

  /** All of it. A feature that a setting closes here stays closed for the run. */
  toResponseData(): ZBRecord {
    const config = ZBConfig.getConfig();
    // A height of 0 is a valid setting and is taken over; null or a missing key leaves the field
    // as it is.
    if (config.i_sdk_adv_reference_banner_height != null) {
      this.referenceBannerHeight = config.i_sdk_adv_reference_banner_height;
    }
    // A missing setting, '', 0 and '0' all close the feature. A setting can't open what the
    // channel lacks, because the flag has to be true already.
    for (const [flag, mode] of Object.entries(GATES) as [keyof typeof GATES, string][]) {
      this[flag] = this[flag] && Number(config[mode] || 0) !== 0;
    }
    // Has to follow the two steps above, or the copy would carry the ungated flags and the old
    // banner height.
    const fields = Object.fromEntries(SENT_KEYS.map((key) => [key, this[key]]));
    // The keys after the spread win over the copied fields. Only the sent appName is in lower
    // case; the field keeps its spelling.
    return {
      ...fields,
      appName: this.appName.toLowerCase(),
      jumpInfo: this.cleanJumpInfo(),
      customerServiceInfo: config.t_customer_service_info,
    };
  }

  private cleanJumpInfo(): ZBJumpEntry[] {
    const entries: ZBJumpEntry[] = [];
    for (const entry of this.jumpInfo) {
      // The defaults fill in undefined parts. An entry without index or url is dropped with a
      // warning, and the others keep their order.
      const { index, url, rewards = [], bReceived = false, appName = '' } = entry;
      if (index && url) entries.push({ index, url, rewards, bReceived, appName });
      else ZBLog.console.warn('ZBChannelInfo.toResponseData jump data error!', entry);
    }
    return entries;
  }
}
