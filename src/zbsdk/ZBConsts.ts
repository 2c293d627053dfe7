/** The words of the SDK: command paths, priorities, record kinds and advert codes. Every part names them from here. */
export class ZBConsts {
  // requests of the game
  static readonly CMD_GET_BASE_CHANNEL_INFO = '/c/getBaseChannelInfo';
  /**
   * Where a request has an answer further down, the usual pattern is the same name with _RESULT
   * and the same path with Result at its end, as in '/c/openAdv' and '/c/openAdvResult'. Several
   * pairs depart from it, so take the constant and don't build a path by adding the ending.
   */
  static readonly CMD_SET_VERSION = '/c/setVersion';
  /**
   * With a literal value and `static readonly`, each constant has its own string as its type, so a
   * switch over them narrows. The protection is the compiler's alone: at run time the fields can
   * still be written.
   */
  static readonly CMD_END_USER_GUIDE = '/c/endUserGuide';
  static readonly CMD_OPEN_MORE_GAME = '/c/openMoreGame';
  static readonly CMD_OPEN_ZB_MORE_GAME = '/c/openZbMoreGame';
  static readonly CMD_OPEN_PAY = '/c/openPay';
  static readonly CMD_OPEN_JF = '/c/openJf';
  static readonly CMD_OPEN_SHARE = '/c/openShare';
  static readonly CMD_CALL_PHONE = '/c/callPhone';
  static readonly CMD_ZB_WEB_VIEW = '/c/zbWebView';
  static readonly CMD_EXIT_GAME = '/c/exitGame';
  static readonly CMD_MEGADATA_SERVER = '/c/megadataServer';
  static readonly CMD_POST_MEGADATA = '/c/postMegadata';
  static readonly CMD_USE_CDKEY = '/c/useCdkey';
  static readonly CMD_CHECK_TIME_CHANGE = '/c/checkTimeChange';
  static readonly CMD_OPEN_ADV = '/c/openAdv';
  static readonly CMD_CLICK_NATIVE_ADV = '/c/clickNativeAdv';
  static readonly CMD_CLOSE_ADV = '/c/closeAdv';
  /**
   * The same last part occurs again as '/sdk/closeNativeAdv' among the inner events. The two are
   * different strings, so a handler for one does not match the other.
   */
  static readonly CMD_CLOSE_NATIVE_ADV = '/c/closeNativeAdv';
  static readonly CMD_USER_LOGIN = '/c/userLogin';
  static readonly CMD_USER_LOGIN_REPORT = '/c/userLoginReport';
  static readonly CMD_USER_IS_LOGIN = '/c/userIsLogin';
  static readonly CMD_LOGIN_OUT = '/c/loginOut';
  static readonly CMD_SAVE_RANK_DATA = '/c/saveRankData';
  static readonly CMD_GET_RANK_DATA = '/c/getRankData';
  static readonly CMD_RECORDER_GAME_VIDEO = '/c/recorderGameVideo';
  static readonly CMD_SHARE_GAME_VIDEO = '/c/shareGameVideo';
  static readonly CMD_OPEN_JUMP = '/c/openJump';
  static readonly CMD_JUMP_OTHER_GAME = '/c/jumpOtherGame';
  static readonly CMD_OPEN_RECOMMENDATION = '/c/openRecommendation';
  static readonly CMD_CLOSE_RECOMMENDATION = '/c/closeRecommendation';
  static readonly CMD_SAVE_USER_DATA = '/c/saveUserData';
  static readonly CMD_GET_USER_DATA = '/c/getUserData';
  static readonly CMD_ADD_GAME_TO_MY_FAVORITE = '/c/addGameToMyFavorite';
  static readonly CMD_GET_USER_INFO_MSG = '/c/getUserInfoMsg';
  static readonly CMD_OPEN_USERINFO_ACCREDIT_BUTTON = '/c/openUserInfoAccreditButton';
  static readonly CMD_CLOSE_USERINFO_ACCREDIT_BUTTON = '/c/closeUserInfoAccreditButton';
  static readonly CMD_INSTALL_SHORTCUT = '/c/installShortcut';
  static readonly CMD_SET_CLIPBOARD_DATA = '/c/setClipboardData';
  /**
   * Has a namesake under '/sdk/' too, as does setClipboardData; the prefix is all that tells them
   * apart.
   */
  static readonly CMD_GET_CLIPBOARD_DATA = '/c/getClipboardData';
  static readonly CMD_SET_ZBSDKDEMO_DEBUG_MODE = '/c/setZbsdkdemoDebugMode';
  static readonly CMD_MPSDK_AD_HANDLER = '/c/mpsdkAdHandler';
  static readonly CMD_CREATE_GAME_ICON = '/c/createGameIcon';
  static readonly CMD_GAME_ICON_HANDLER = '/c/gameIconHandler';
  static readonly CMD_OPEN_CHANNEL_MORE_GAME_BOX = '/c/openChannelMoreGameBox';
  static readonly CMD_OPEN_BLOCK_AD = '/c/openBlockAd';
  static readonly CMD_CLOSE_BLOCK_AD = '/c/closeBlockAd';
  static readonly CMD_GET_SHORTCUT_STATE = '/c/getShortcutState';
  static readonly CMD_ADD_SUBSCRIBE = '/c/addSubscribe';
  static readonly CMD_ADD_COLOR_SIGN = '/c/addColorSign';
  static readonly CMD_OPEN_GRID_AD = '/c/openGridAd';
  static readonly CMD_CLOSE_GRID_AD = '/c/closeGridAd';
  static readonly CMD_JUMP_TO_VIDEO_VIEW = '/c/jumpToVideoView';
  static readonly CMD_FOLLOW_OFFICIAL_ACCOUNT = '/c/followOfficialAccount';
  static readonly CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE = '/c/getFollowOfficialAccountState';
  static readonly CMD_CONTENT_SECURITY_CHECK = '/c/contentSecurityCheck';
  static readonly CMD_JUMP_LEISURE_SUBJECT = '/c/jumpLeisureSubject';
  static readonly CMD_PHONE_VIBRATE = '/c/phoneVibrate';
  static readonly CMD_OPEN_URL = '/c/openUrl';
  static readonly CMD_SHOW_CHANNEL_MASK = '/c/showChannelMask';
  static readonly CMD_CLOSE_CHANNEL_MASK = '/c/closeChannelMask';
  static readonly CMD_SHOW_PRIVACY = '/c/showPrivacy';
  static readonly CMD_OPEN_ADVANCED_SETTING = '/c/openAdvancedSetting';
  static readonly CMD_SET_USER_CLOUD_STORAGE = '/c/setUserCloudStorage';
  static readonly CMD_GET_USER_CLOUD_STORAGE = '/c/getUserCloudStorage';
  /**
   * In this family the name and the path are worded differently: RANKLIST comes first in the name,
   * while the path ends in InRank, or ByRankId, or does not mention the rank at all. Searching for
   * one does not find the other.
   */
  static readonly CMD_RANKLIST_GET_USER_NUM = '/c/getUserNumInRank';
  static readonly CMD_RANKLIST_GET_USER_INFO_BY_ID = '/c/getUserInfoByIdInRank';
  static readonly CMD_RANKLIST_GET_USER_INFO_BY_LIST = '/c/getUserInfoListByRankId';
  static readonly CMD_RANKLIST_REPORT_USER_INFO = '/c/reportUserInfoInRank';
  static readonly CMD_RANKLIST_MODIFY_SCORE_BY_ARRAY = '/c/modifyScoreByArray';
  /**
   * The path leaves out the MOYANG of the name. The reward video events further down keep it in
   * theirs and lie under '/sdk/'.
   */
  static readonly CMD_MOYANG_QQ_NET_EARNED_QUERY = '/c/qqNetEarnedQuery';
  static readonly CMD_MOYANG_QQ_NET_EARNED_RECHARGE = '/c/qqNetEarnedRecharge';
  static readonly CMD_MOYANG_QQ_NET_EARNED_CASH = '/c/qqNetEarnedCash';
  static readonly CMD_GET_ADV_STATE = '/c/getAdvState';
  static readonly CMD_CLOSE_ALL_ADV_BY_TYPE = '/c/closeAllAdvByType';

  // answers and messages to the game
  static readonly CMD_CHANNEL_INFO_RESULT = '/c/channelInfoResult';
  /**
   * Not the same as '/c/channelInfoResult' just above, although both speak of channel information;
   * each needs a handler of its own.
   */
  static readonly CMD_GET_BASE_CHANNEL_INFO_RESULT = '/c/getBaseChannelInfoResult';
  /**
   * The path is '/c/payResult', not '/c/openPay' with Result added; sharing is worded the same
   * way.
   */
  static readonly CMD_PAY_RESULT = '/c/payResult';
  static readonly CMD_PRE_PAY_RESULT = '/c/prePayResult';
  static readonly CMD_SHARE_RESULT = '/c/shareResult';
  /**
   * This path and the next two, for pausing and resuming sound, have no Result at the end, though
   * their names do. A test for that ending would miss them.
   */
  static readonly CMD_LIFE_CYCLE_RESULT = '/c/lifeCycle';
  static readonly CMD_PAUSE_SOUND_RESULT = '/c/pauseSound';
  static readonly CMD_RESUME_SOUND_RESULT = '/c/resumeSound';
  static readonly CMD_COP_INFO_RESULT = '/c/copInfoResult';
  /**
   * Equal to CMD_MEGADATA_SERVER, so the path alone does not tell a request from its answer. Code
   * that sees both directions has to know from elsewhere which one it holds.
   */
  static readonly CMD_MEGADATA_SERVER_RESULT = '/c/megadataServer';
  static readonly CMD_POST_MEGADATA_RESULT = '/c/postMegadataResult';
  /**
   * Shares its path with the request CMD_USE_CDKEY, like the pair above; compare checkTimeChange
   * just below, where the two differ.
   */
  static readonly CMD_USE_CDKEY_RESULT = '/c/useCdkey';
  static readonly CMD_CHECK_TIME_CHANGE_RESULT = '/c/checkTimeChangeResult';
  static readonly CMD_OPEN_ADV_RESULT = '/c/openAdvResult';
  static readonly CMD_OPEN_NATIVE_ADV_RESULT = '/c/openNativeAdvResult';
  static readonly CMD_CLICK_NATIVE_ADV_RESULT = '/c/clickNativeAdvResult';
  /**
   * Some messages of this group have no request with the matching path above, this one among them,
   * as have '/c/openNativeAdvResult' and '/c/advValidCountResult'. A handler should not count on
   * having asked first.
   */
  static readonly CMD_CLICK_ADV_RESULT = '/c/clickAdvResult';
  static readonly CMD_CLOSE_ADV_RESULT = '/c/closeAdvResult';
  static readonly CMD_CLOSE_NATIVE_ADV_RESULT = '/c/closeNativeAdvResult';
  static readonly CMD_USER_LOGIN_RESULT = '/c/userLoginResult';
  static readonly CMD_USER_IS_LOGIN_RESULT = '/c/userIsLoginResult';
  static readonly CMD_USER_LOGIN_REPORT_RESULT = '/c/userLoginReportResult';
  static readonly CMD_LOGIN_OUT_RESULT = '/c/loginOutResult';
  static readonly CMD_SHOW_PRIVACY_RESULT = '/c/showPrivacyResult';
  static readonly CMD_ADV_VALID_COUNT_RESULT = '/c/advValidCountResult';
  static readonly CMD_SAVE_RANK_DATA_RESULT = '/c/saveRankDataResult';
  static readonly CMD_GET_RANK_DATA_RESULT = '/c/getRankDataResult';
  static readonly CMD_RECORDER_GAME_VIDEO_RESULT = '/c/recorderGameVideoResult';
  static readonly CMD_SHARE_GAME_VIDEO_RESULT = '/c/shareGameVideoResult';
  static readonly CMD_OPEN_JUMP_RESULT = '/c/openJumpResult';
  static readonly CMD_JUMP_OTHER_GAME_RESULT = '/c/jumpOtherGameResult';
  /**
   * Separate from the result of the jump itself: the longer path only begins with the same words,
   * so compare whole strings.
   */
  static readonly CMD_JUMP_OTHER_GAME_REWARD_RESULT = '/c/jumpOtherGameRewardResult';
  /**
   * The name ends in _RESULT but the path does not.
   */
  static readonly CMD_EXTRA_BONUS_RESULT = '/c/extraBonus';
  static readonly CMD_OPEN_RECOMMENDATION_RESULT = '/c/openRecommendationResult';
  static readonly CMD_CLOSE_RECOMMENDATION_RESULT = '/c/closeRecommendationResult';
  static readonly CMD_SAVE_USER_DATA_RESULT = '/c/saveUserDataResult';
  static readonly CMD_GET_USER_DATA_RESULT = '/c/getUserDataResult';
  static readonly CMD_ADD_GAME_TO_MY_FAVORITE_RESULT = '/c/addGameToMyFavoriteResult';
  static readonly CMD_GET_USER_INFO_MSG_RESULT = '/c/getUserInfoMsgResult';
  static readonly CMD_OPEN_USERINFO_ACCREDIT_BUTTON_RESULT = '/c/openUserInfoAccreditButtonResult';
  static readonly CMD_CLOSE_USERINFO_ACCREDIT_BUTTON_RESULT = '/c/closeUserInfoAccreditButtonResult';
  static readonly CMD_APP_SHARE_RESULT = '/c/appShareResult';
  static readonly CMD_INSTALL_SHORTCUT_RESULT = '/c/installShortcutResult';
  static readonly CMD_SET_CLIPBOARD_DATA_RESULT = '/c/setClipboardDataResult';
  static readonly CMD_GET_CLIPBOARD_DATA_RESULT = '/c/getClipboardDataResult';
  static readonly CMD_MPSDK_AD_HANDLER_RESULT = '/c/mpsdkAdHandlerResult';
  static readonly CMD_CREATE_GAME_ICON_RESULT = '/c/createGameIconResult';
  static readonly CMD_GAME_ICON_HANDLER_RESULT = '/c/gameIconHandlerResult';
  static readonly CMD_OPEN_CHANNEL_MORE_GAME_BOX_RESULT = '/c/openChannelMoreGameBoxResult';
  static readonly CMD_OPEN_BLOCK_AD_RESULT = '/c/openBlockAdResult';
  static readonly CMD_CLOSE_BLOCK_AD_RESULT = '/c/closeBlockAdResult';
  static readonly CMD_GET_SHORTCUT_STATE_RESULT = '/c/getShortcutStateResult';
  static readonly CMD_ADD_SUBSCRIBE_RESULT = '/c/addSubscribeResult';
  static readonly CMD_ADD_COLOR_SIGN_RESULT = '/c/addColorSignResult';
  static readonly CMD_OPEN_GRID_AD_RESULT = '/c/openGridAdResult';
  static readonly CMD_CLOSE_GRID_AD_RESULT = '/c/closeGridAdResult';
  static readonly CMD_JUMP_TO_VIDEO_VIEW_RESULT = '/c/jumpToVideoViewResult';
  static readonly CMD_FOLLOW_OFFICIAL_ACCOUNT_RESULT = '/c/followOfficialAccountResult';
  static readonly CMD_GET_FOLLOW_OFFICIAL_ACCOUNT_STATE_RESULT = '/c/getFollowOfficialAccountStateResult';
  static readonly CMD_CONTENT_SECURITY_CHECK_RESULT = '/c/contentSecurityCheckResult';
  static readonly CMD_JUMP_LEISURE_SUBJECT_RESULT = '/c/jumpLeisureSubjectResult';
  static readonly CMD_PHONE_VIBRATE_RESULT = '/c/phoneVibrateResult';
  /**
   * Has the same path as CMD_JUMP_NEW_USER_GUIDE at the end of this group. As strings the two
   * cannot be told apart: in a switch that lists both, only the first case would ever run.
   */
  static readonly CMD_JUMP_NEW_GUIDE = '/c/jumpNewGuide';
  static readonly CMD_CHECKDEBUG_WHITEUSER_RESULT = '/c/checkDebugWhiteUserResult';
  static readonly CMD_OPEN_URL_RESULT = '/c/openUrlResult';
  /**
   * Named without _RESULT, as is showPointDebugInfo below, although both stand among the messages
   * to the game.
   */
  static readonly CMD_CLEAN_UP_GAME_ARCHIVE = '/c/cleanUpGameArchive';
  static readonly CMD_SHOW_POINT_DEBUG_INFO = '/c/showPointDebugInfo';
  static readonly CMD_SET_USER_CLOUD_STORAGE_RESULT = '/c/setUserCloudStorageResult';
  static readonly CMD_GET_USER_CLOUD_STORAGE_RESULT = '/c/getUserCloudStorageResult';
  static readonly CMD_MOYANG_QQ_NET_EARNED_QUERY_RESULT = '/c/qqNetEarnedQueryResult';
  static readonly CMD_MOYANG_QQ_NET_EARNED_RECHARGE_RESULT = '/c/qqNetEarnedRechargeResult';
  static readonly CMD_MOYANG_QQ_NET_EARNED_CASH_RESULT = '/c/qqNetEarnedCashResult';
  static readonly CMD_RANKLIST_GET_USER_NUM_RESULT = '/c/getUserNumInRankResult';
  static readonly CMD_RANKLIST_GET_USER_INFO_BY_ID_RESULT = '/c/getUserInfoByIdInRankResult';
  static readonly CMD_RANKLIST_GET_USER_INFO_BY_LIST_RESULT = '/c/getUserInfoListByRankIdResult';
  static readonly CMD_RANKLIST_REPORT_USER_INFO_RESULT = '/c/reportUserInfoInRankResult';
  static readonly CMD_RANKLIST_MODIFY_SCORE_BY_ARRAY_RESULT = '/c/modifyScoreByArrayResult';
  static readonly CMD_GET_ADV_STATE_RESULT = '/c/getAdvStateResult';
  static readonly CMD_CLOSE_ALL_ADV_BY_TYPE_RESULT = '/c/closeAllAdvByTypeResult';
  static readonly CMD_REWARD_ADV_RESULT = '/c/rewardAdvResult';
  static readonly CMD_JUMP_NEW_USER_GUIDE = '/c/jumpNewGuide';

  // events inside the SDK
  static readonly CMD_SDK_INIT_USER_LOGIN = '/sdk/initUserLogin';
  /**
   * The prefix '/sdk/' keeps these apart from the '/c/' commands exchanged with the game, even
   * where the rest of the path is the same.
   */
  static readonly CMD_SDK_ON_GAME_START = '/sdk/onGameStart';
  static readonly CMD_SDK_ON_GAME_PAUSE = '/sdk/onGamePause';
  static readonly CMD_SDK_ON_GAME_RESUME = '/sdk/onGameResume';
  static readonly CMD_SDK_ON_COP_CHANGED = '/sdk/onCopChanged';
  /**
   * 'Storge' is how this path and the next are spelled. Sender and listener agree as long as both
   * use the constant; a literal typed with the usual spelling would reach nobody.
   */
  static readonly CMD_SDK_GET_STORAGE = '/sdk/getStorge';
  static readonly CMD_SDK_SET_STORAGE = '/sdk/setStorge';
  static readonly CMD_SDK_GET_CLIPBOARD_DATA = '/sdk/getClipboardData';
  static readonly CMD_SDK_SET_CLIPBOARD_DATA = '/sdk/setClipboardData';
  static readonly CMD_SDK_IS_SUPPORT_CLIPBOARD = '/sdk/isSupportClipboard';
  static readonly CMD_SDK_COLLECTION_MODULE_CHECKER_CONFIG = '/sdk/collectionModuleCheckerConfig';
  static readonly CMD_SDK_COLLECTION_MODULE_CHECKER_MORE_GAME_AB_TEST_CONFIG =
    '/sdk/collectionModuleCheckerMoreGameAbTestConfig';
  static readonly CMD_SDK_TOUCH_SCREEN_END = '/sdk/touchScreenEnd';
  /**
   * Differs from the game's CMD_CLOSE_NATIVE_ADV in the prefix alone; the click event below has
   * such a twin as well.
   */
  static readonly CMD_SDK_CLOSE_NATIVE_ADV = '/sdk/closeNativeAdv';
  static readonly CMD_SDK_CLICK_NATIVE_ADV = '/sdk/clickNativeAdv';
  /**
   * Name and path share hardly a word here: look for zbsdkMegadataUpload when tracing it by value.
   */
  static readonly CMD_SDK_ON_REPORT_ZBSDK_EVENT = '/sdk/zbsdkMegadataUpload';
  static readonly CMD_SDK_CHANNEL_MEGADATA_POST = '/sdk/channelMegadataPost';
  /**
   * Six kinds of advert appear three times, to prepare, to show and to close: video, inter,
   * banner, embedded, url and paster. A new kind needs a line in each of the three blocks.
   */
  static readonly CMD_SDK_PREPARE_SHOW_VIDEO_ADV = '/sdk/prepareShowVideoAdv';
  static readonly CMD_SDK_PREPARE_SHOW_INTER_ADV = '/sdk/prepareShowInterAdv';
  static readonly CMD_SDK_PREPARE_SHOW_BANNER_ADV = '/sdk/prepareShowBannerAdv';
  static readonly CMD_SDK_PREPARE_SHOW_EMBEDDED_ADV = '/sdk/prepareShowEmbeddedAdv';
  static readonly CMD_SDK_PREPARE_SHOW_URL_ADV = '/sdk/prepareShowUrlAdv';
  static readonly CMD_SDK_PREPARE_SHOW_PASTER_ADV = '/sdk/prepareShowPasterAdv';
  static readonly CMD_SDK_SHOW_VIDEO_ADV = '/sdk/showVideoAdv';
  static readonly CMD_SDK_SHOW_INTER_ADV = '/sdk/showInterAdv';
  static readonly CMD_SDK_SHOW_BANNER_ADV = '/sdk/showBannerAdv';
  static readonly CMD_SDK_SHOW_EMBEDDED_ADV = '/sdk/showEmbeddedAdv';
  static readonly CMD_SDK_SHOW_URL_ADV = '/sdk/showUrlAdv';
  static readonly CMD_SDK_SHOW_PASTER_ADV = '/sdk/showPasterAdv';
  static readonly CMD_SDK_CLOSE_VIDEO_ADV = '/sdk/closeVideoAdv';
  static readonly CMD_SDK_CLOSE_INTER_ADV = '/sdk/closeInterAdv';
  static readonly CMD_SDK_CLOSE_BANNER_ADV = '/sdk/closeBannerAdv';
  static readonly CMD_SDK_CLOSE_EMBEDDED_ADV = '/sdk/closeEmbeddedAdv';
  static readonly CMD_SDK_CLOSE_URL_ADV = '/sdk/closeUrlAdv';
  /**
   * Written with 'Paster' in mixed case, unlike its neighbours. Names are case-sensitive, so a
   * lookup that puts the name together from capitals would get undefined.
   */
  static readonly CMD_SDK_CLOSE_Paster_ADV = '/sdk/closePasterAdv';
  static readonly CMD_SDK_ON_SHARE_SHOW = '/sdk/onShareShow';
  /**
   * SAHRE stands only in the name; the path has the usual spelling. Renaming the constant would
   * therefore leave the event itself unchanged.
   */
  static readonly CMD_SDK_ON_SAHRE_APP_MESSAGE = '/sdk/onShareAppMessage';
  static readonly CMD_SDK_OPEN_SHARE_DURING_ADV = '/sdk/openShareDuringAdv';
  static readonly CMD_SDK_EXPRESS_NATIVE_ADV_STATUS_CHANGE = '/sdk/expressNativeAdvStatusChange';
  /**
   * This and the next three events have no SDK in their names but still belong to the '/sdk/'
   * paths.
   */
  static readonly CMD_MOYANG_QQ_REWARD_VIDEO_PLAY = '/sdk/moyangQQRewardVideoPlay';
  static readonly CMD_MOYANG_QQ_REWARD_VIDEO_CLOSE = '/sdk/moyangQQRewardVideoClose';
  static readonly CMD_FACEBOOK_INIT_COMPLETE = '/sdk/facebookInitComplete';
  static readonly CMD_WXOCEANENGINE_PAY_SUCCESS = '/sdk/wxOceanEnginePaySuccess';
  /**
   * These three have one more level, '/sdk/oppoqg/'. Code that takes the second part of a path for
   * the event name would get 'oppoqg' for all of them.
   */
  static readonly CMD_SDK_OPPOQG_MARK_MANUAL_CLOSE_BANNER_COUNT = '/sdk/oppoqg/markManualCloseBannerCount';
  static readonly CMD_SDK_OPPOQG_GET_MANUAL_CLOSE_BANNER_COUNT = '/sdk/oppoqg/getManualCloseBannerCount';
  static readonly CMD_SDK_OPPOQG_HAS_BANNER_SHOWING = '/sdk/oppoqg/hasBannerShowing';

  // events of a partner SDK
  static readonly CMD_SDK_QM_LOGIN_REPORT = '/qmsdk/loginReport';
  /**
   * The paths of this group begin with '/qmsdk/', while the names begin with CMD_SDK_ like those
   * above. A test for '/sdk/' at the start does not match them.
   */
  static readonly CMD_SDK_QM_REPORT_EVENT = '/qmsdk/reportEvent';
  static readonly CMD_SDK_QM_REPORT_GOLD = '/qmsdk/reportGold';
  static readonly CMD_SDK_QM_SET_ACCOUNT_INFO = '/qmsdk/setAccountInfo';
  static readonly CMD_SDK_QM_GET_OPEN_LEVEL = '/qmsdk/getOpenLevel';
  static readonly CMD_SDK_QM_GET_RECOMMEND_INFO = '/qmsdk/getRecommendInfo';
  static readonly CMD_SDK_QM_GET_SUGGEST_LIST = '/qmsdk/getSuggestList';
  static readonly CMD_SDK_QM_GET_EXCITATION_LIST = '/qmsdk/getExcitationList';
  static readonly CMD_SDK_QM_MPSDK_AD_CLICK = '/qmsdk/mpsdkAdClick';
  static readonly CMD_SDK_QM_MPSDK_CLICK_SYNC = '/qmsdk/mpsdkClickSync';
  static readonly CMD_SDK_QM_GET_USER_DATA_VERSION = '/qmsdk/getUserDataVersion';
  static readonly CMD_SDK_QM_IS_STRONG_FISSION = '/qmsdk/isStrongFission';
  static readonly CMD_SDK_QM_REPORT_VIDEO_TIME_EVENT = '/qmsdk/reportVideoTimeEvent';

  // listener priorities: below PRIORITY_NONE nothing is registered
  static readonly PRIORITY_DISABLE = -2;
  /**
   * By the rule above, -1 itself is still let through and only something smaller, such as -2, is
   * left out. A change to either number has to keep that order.
   */
  static readonly PRIORITY_NONE = -1;

  // console levels
  static readonly CONSOLE_OUTPUT_LEVEL_WARN = 1;
  /**
   * The same number as for warnings, so a comparison by level treats the two alike.
   */
  static readonly CONSOLE_OUTPUT_LEVEL_ERROR = 1;
  /**
   * Higher numbers stand for more talkative output: 1 for warnings and errors, 2 for ordinary
   * logs, 3 for inner ones.
   */
  static readonly CONSOLE_OUTPUT_LEVEL_LOG = 2;
  static readonly CONSOLE_OUTPUT_LEVEL_INNER_DEBUG = 3;
  /** verbose logs of the SDK; follows `i_sdk_debug_mode` */
  static B_INNER_DEBUG = false;

  // seconds before a failed remote-configuration request is repeated
  static readonly COP_RETRY_TIME_SEC = 30;

  // kinds of statistics records
  static readonly STATIS_TYPE_BASE_INFO = '1';
  /**
   * The kinds are strings, not numbers. A strict comparison with 2 fails, and sorting them as text
   * puts '10' before '2'.
   */
  static readonly STATIS_TYPE_PAY_INFO = '2';
  static readonly STATIS_TYPE_ADV_INFO = '3';
  static readonly STATIS_TYPE_COP_REQUEST = '4';
  static readonly STATIS_TYPE_USER_EVENT = '5';
  static readonly STATIS_TYPE_ONLINE_TIME = '6';
  static readonly STATIS_TYPE_POINT_EVENT = '7';
  /**
   * The same value as STATIS_TYPE_USER_EVENT. A record of kind '5' does not reveal by its kind
   * which of the two names it was written under.
   */
  static readonly STATIS_TYPE_COIN_CHANGE_EVENT = '5';
  /**
   * Likewise equal to STATIS_TYPE_POINT_EVENT, so kinds cannot serve as unique keys for these
   * names.
   */
  static readonly STATIS_TYPE_COMMON_EVENT = '7';
  static readonly STATIS_TYPE_LEVEL_START_EVENT = '8';
  static readonly STATIS_TYPE_LEVEL_COMPLETE_EVENT = '9';
  static readonly STATIS_TYPE_ITEM_BUY = '10';
  static readonly STATIS_TYPE_BUY_ACTION = '11';
  static readonly STATIS_TYPE_VIDEO_POINT_EVENT = '12';

  // events of the older statistics command
  static readonly STATIS_USER_EVENT_GAME_LEVEL_START = 'gameLevelStart';
  /**
   * The level and coin events carry 'game' in front here, where the newer actions say
   * 'levelComplete' and the like; the two sets cannot be swapped for one another.
   */
  static readonly STATIS_USER_EVENT_GAME_LEVEL_COMPLETE = 'gameLevelComplete';
  static readonly STATIS_USER_EVENT_GAME_COIN_ADD = 'gameCoinAdd';
  static readonly STATIS_USER_EVENT_GAME_COIN_LOST = 'gameCoinLost';
  /**
   * This value, 'itemBuy' and 'commonEvent' are the same strings in the list of actions below. For
   * these three the value does not show which command it came with.
   */
  static readonly STATIS_USER_EVENT_BUY_ACTION = 'buyAction';
  static readonly STATIS_USER_EVENT_ITEM_BUY = 'itemBuy';
  static readonly STATIS_USER_EVENT_COMMON_EVENT = 'commonEvent';
  static readonly STATIS_USER_EVENT_COMMON_EVENT_MULTI_FIELD = 'commonEventMultiField';
  static readonly STATIS_USER_EVENT_POINT_EVENT = 'pointEvent';

  // actions of the statistics command
  static readonly STATIS_USER_ACTION_EVENT_LEVEL_START = 'levelStart';
  static readonly STATIS_USER_ACTION_EVENT_LEVEL_COMPLETE = 'levelComplete';
  /**
   * One action covers both directions, where the older command has gameCoinAdd and gameCoinLost;
   * the direction cannot be read from this word.
   */
  static readonly STATIS_USER_ACTION_EVENT_COIN_CHANGE = 'coinChange';
  static readonly STATIS_USER_ACTION_EVENT_ITEM_BUY = 'itemBuy';
  static readonly STATIS_USER_ACTION_EVENT_BUY_ACTION = 'buyAction';
  static readonly STATIS_USER_ACTION_EVENT_COMMON_EVENT = 'commonEvent';
  /**
   * The older list has 'pointEvent' and this one 'videoPointEvent'; neither string occurs in the
   * other list.
   */
  static readonly STATIS_USER_ACTION_EVENT_VIDEO_POINT_EVENT = 'videoPointEvent';

  // statistics upload
  static readonly STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT = 100;
  static readonly STATIS_UPLOAD_SPAN = 60;

  // design pixels to keep free for a banner
  static readonly DEFAULT_REFERANCE_BANNER_HEIGHT = 200;

  // adverts: results, errors, states, weights, time limits in ms
  static readonly ADV_RESULT_CODE_SUCCESS = 1;
  /**
   * Zero counts as false while 2, for an obsolete advert, counts as true. Compare with
   * ADV_RESULT_CODE_SUCCESS instead of testing the code for truth, or an obsolete result would
   * pass as shown.
   */
  static readonly ADV_RESULT_CODE_FAILED = 0;
  static readonly ADV_RESULT_CODE_OBSOLETE = 2;
  /**
   * All error codes are negative and the result codes are not, so the two sets never overlap.
   */
  static readonly ADV_ERR_CODE_CONSECUTIVE_FAIL = -100;
  static readonly ADV_ERR_CODE_CDING = -101;
  static readonly ADV_ERR_CODE_NATIVE_ID_ERROR = -102;
  /**
   * Shares -102 with the error above it. Code that gets only the number cannot say whether the id
   * or the data was at fault.
   */
  static readonly ADV_ERR_CODE_NATIVE_DATA_ERROR = -102;
  static readonly ADV_ERR_CODE_CAN_NOT_PLAY = -103;
  static readonly ADV_ERR_CODE_NOT_INITED = -104;
  static readonly ADV_ERR_CODE_UNKNOWN = -105;
  static readonly ADV_ERR_CODE_SHARE_NO_CALLBACK = -106;
  static readonly ADV_ERR_CODE_SHARE_FAIL = -107;
  static readonly ADV_ERR_CODE_ADOBJ_NULL = -108;
  static readonly ADV_ERR_CODE_ADV_TYPE_CD = -109;
  /**
   * The lowest code in use. The numbers run from -100 to here without a gap, so a further error
   * would take -111.
   */
  static readonly ADV_ERR_CODE_ADV_TYPE_DAILY_LIMIT = -110;
  /**
   * The states begin at 1, which leaves 0 and undefined free to mean that no state has been
   * recorded.
   */
  static readonly ADV_PRELOAD_STATE_READY = 1;
  static readonly ADV_PRELOAD_STATE_LOADING = 2;
  static readonly ADV_PRELOAD_STATE_NOAD = 3;
  static readonly ADV_MUST_DEFAULT_WEIGHT = 100;
  static readonly ADV_RANDOM_DEFAULT_WEIGHT = 1;
  /**
   * Zero is a real weight here, not a missing one. A fallback written as `weight || 1` would turn
   * a disabled advert on again; `??` keeps the zero.
   */
  static readonly ADV_DISABLE_DEFAULT_WEIGHT = 0;
  static readonly ADV_LOAD_TYPE_PRELOAD = 1;
  /**
   * Also zero, and so false in a plain test; the fallback with `||` has the same effect on it.
   */
  static readonly ADV_LOAD_TYPE_UNPRELOAD = 0;
  /**
   * In milliseconds, so 30 seconds. COP_RETRY_TIME_SEC above is the same span given as 30, and it
   * has to be multiplied by 1000 before it goes to setTimeout.
   */
  static readonly ZB_ADV_DEFAULT_TIMEOUT_TIME = 30000;
  static readonly MIN_NATIVE_RESPONSE_CACHE_TIMEOUT = 0;
  /**
   * The upper one of two bounds. A configured 45000 held to them becomes 30000, and a negative
   * value becomes 0.
   */
  static readonly MAX_NATIVE_RESPONSE_CACHE_TIMEOUT = 30000;
  /**
   * Lies halfway between the bounds; if they are moved, this has to stay within them.
   */
  static readonly DEFAULT_NATIVE_RESPONSE_CACHE_TIMEOUT = 15000;
  static readonly EXP_ADV_TYPE_CONST = 'atype';
  static readonly EXP_ADV_TEMPLATE_CONST = 'tid';
  /**
   * A single dot. As a pattern in a regular expression it would match any character and needs
   * escaping, whereas split('.') takes it literally.
   */
  static readonly EXP_ADV_POINT_CONST = '.';

  // adverts: texts
  static readonly ADV_FAIL_TIP_NOAD = '暂时无法播放广告，请稍后再试';
  static readonly ADV_FAIL_TIP_BUSY = '广告准备中，请稍后再试';
  /**
   * The two English tips say the same as the two above, first for no advert and then for one in
   * preparation. A change of meaning has to be made in both languages.
   */
  static readonly ENGLISH_ADV_FAIL_TIP_NOAD = 'Ad display failed, please retry later.';
  static readonly ENGLISH_ADV_FAIL_TIP_BUSY = 'Ad in preparation, please retry later.';
  /**
   * Failure is worded in Chinese and success, in the next line, in English. The texts of this
   * group are not of one language, so none should be shown to a player merely because of its
   * neighbour.
   */
  static readonly ADV_RESULT_MSG_FAILED = '哎呀,广告走丢啦';
  static readonly ADV_RESULT_MSG_SUCCESS = 'show adv success';
  static readonly ADV_NATIVE_RESULT_MSG_SUCCESS = 'load native data success';
  static readonly ADV_NATIVE_RESULT_MSG_FAIL = 'load native data fail';
  /**
   * Says that the advert was closed too early and that there is therefore no reward, which is a
   * different case from the general failure text above.
   */
  static readonly ADV_VIDEO_PLAY_FAIL_MSG = '广告提前关闭,无法获得奖励';
  static readonly ADV_RESULT_MSG_CLICK = 'click adv';
  static readonly ADV_RESULT_MSG_CLOSE = 'close adv';
  static readonly ADV_NATIVE_OBSOLETE_MSG = '广告数据作废';
  /**
   * Title, description and button text that say nothing about a particular advert: 'advert', a
   * cheerful exclamation and 'view advert'. They suit any advert that brings no words of its own.
   */
  static readonly DEFAULT_TITLE = '广告';
  static readonly DEFAULT_DESC = '哇!这个实在太棒啦!';
  static readonly DEFAULT_TARGET_TITLE = '查看广告';

  // events for host pages
  static readonly ZB_EVENT_ONREQUEST = 'onRequest';
  static readonly ZB_EVENT_SHOW_PRIVACY_POLICY = 'showPrivacyPolicy';
  /**
   * Begins with the whole of the event name above it. Listeners have to compare the full string,
   * since a test with startsWith('showPrivacyPolicy') would take both.
   */
  static readonly ZB_EVENT_SHOW_PRIVACY_POLICY_WAIT = 'showPrivacyPolicyWait';
}
