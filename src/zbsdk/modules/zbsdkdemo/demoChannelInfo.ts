/*
 * Fills the SDK's shared channel record with the features, products and other games that the demo
 * channel claims to have. The module's `init` draws the icon set first and passes its index in.
 * The handlers in demoCommands later read the products, the games and some of the support flags
 * from this record, so it must be filled before they run.
 */
import { services } from '../../assets/services';
import type { ZBChannelInfo, ZBJumpEntry } from '../../core/ZBChannelInfo';
import { ZBConfig } from '../../core/ZBConfig';
import { ZBTools } from '../../utils/ZBTools';

/** prices in hundredths */
const PAY_INFO = {
  1: { proName: '少量金币', price: '600', payCode: 1 },
  2: { proName: '大量金币', price: '1800', payCode: 1 },
};

/**
 * Kept as text for the leading zero, which the ids and icon names need. `jumpOtherGame` compares
 * strictly, so '01' finds a game and 1 doesn't.
 */
const OTHER_GAMES = ['01', '02', '03', '04', '05', '06', '07', '08', '09', '10'];

/**
 * In order of preference: the first key with a non-empty address wins.
 */
const FIND_ME_KEYS = [
  's_sdk_weixin_find_me_url',
  's_sdk_baidu_find_me_url',
  's_sdk_headline_toutiao_find_me_url',
  's_sdk_headline_douyin_find_me_url',
];

/** What the demo channel says about itself. `jumpResourceIndex` chooses one of two sets of icons. */
export function fillDemoChannelInfo(info: ZBChannelInfo, sdkUserId: string, jumpResourceIndex: number): void {
  const config = ZBConfig.getConfig();
  info.channelName = 'zbsdkdemo';
  info.uuid = sdkUserId;
  info.isSupportRecordShare = true;
  info.isShareEnabled = true;
  info.copChannelId = config.s_sdk_cop_channel_id;
  info.isPayEnabled = true;
  info.isUseSdkRank = false;
  info.isSupportInstallShortcut = true;
  info.isSupportFollowOfficialAccount = true;
  info.isShowUrlAdIcon = true;
  info.isSupportFindMinigames = true;
  info.findMinigamesImageUrl = FIND_ME_KEYS.map((key) => config[key]).find((url) => url) ?? '';
  info.isSupportRecommendationBtn = true;
  info.isSupportJumpList = true;
  info.isSupportUserCloudStorage = true;
  info.referenceBannerHeight = 110;
  info.is4399Watermark = Number(config.i_sdk_sdkdemo_show_4399_water) === 1;
  info.appName = 'zbsdkdemo';
  // The keys are the `payId` values that `openPay` looks up.
  info.payInfo = PAY_INFO;
  // Built anew, so `bReceived` starts as false for each game.
  info.jumpInfo = makeJumpInfo(jumpResourceIndex);
}

export function drawJumpResourceIndex(): number {
  // The draw counts only in mode 1; otherwise the first set is used.
  const drawn = ZBTools.random(0, 1);
  return Number(ZBConfig.get('i_sdk_jump_game_resource_mode')) === 1 ? drawn : 0;
}

function makeJumpInfo(jumpResourceIndex: number): ZBJumpEntry[] {
  const icons = jumpResourceIndex === 1 ? services.jumpGameIcons2 : services.jumpGameIcons;
  return OTHER_GAMES.map((index) => ({
    index,
    id: `game_${index}`,
    // without a server for them the icons come with the game
    url: icons ? `${icons}${index}.png` : `_zbsdk_ui/game${index}`,
    bReceived: false,
    rewards: [[1, 10]],
    appName: '应用名称',
  }));
}
