import type { AssetPath, Condition, Range } from './common';
import type { AdEventId } from './ids';

/** One node of a story. The five option lists run side by side. */
export interface StoryRow {
  id: number;
  talker: string;
  iconHead: AssetPath;
  conversation: string;
  narrator: string;
  textOptions: string[];
  textOptionTitles: string[];
  optionEffects: number[];
  optionJumpId: number[];
  optionSoundIds: number[];
  extraWord: string;
  continueJumpId: number;
  overDelay: number;
  soundId: number;
  npcId: number;
  addFavority: number;
  bOver: boolean;
}

/** One node of a call's chat. The nine option lists run side by side. */
export interface ChatRow {
  id: number;
  talkName: string;
  conversation: string;
  picture: AssetPath;
  leftHeadIcon: AssetPath;
  rightHeadIcon: AssetPath;
  soundId: number;
  textOptions: string[];
  optionTitles: string[];
  optionEffects: number[];
  optionJumpIds: number[];
  optionEvents: ([event: 'repayment' | 'noMoney' | 'delayRepayment', argument: string] | [])[];
  optionConditions: Condition[];
  optionSoundIds: number[];
  optionLockTip: string[];
  optionAdvId: (AdEventId | '')[];
  repaymentNum: number;
  repaymentEffectId: number;
  weChatNpcId: number;
  weChatChatId: number;
  bOver: boolean;
  overDelay: number;
  inputDelay: number;
}

export interface PlotChatRow {
  id: number;
  npcId: number;
  passerbyId: number;
  groupId: number;
  bPlayer: boolean;
  bFirst: boolean;
  /** Not begun while its writer stands beside the player, who would be told instead. */
  bApart?: true;
  /** Comes also without what its effect asks for, which then doesn't happen. */
  bEffectAsks?: true;
  nextIds: number[];
  mutexGroup: number;
  content: string;
  title: string;
  tip: string;
  picture: AssetPath;
  pictureSize: [width: number, height: number] | [];
  inputDelay: number;
  addFavorability: number;
  effectOptionId: number;
  favorabilityRange: Range;
  preTaskId: number;
  intervalAfterTask: number;
  baseTaskId: number[];
}

export interface GroupChatRow {
  id: number;
  name: string;
  icon: AssetPath;
  startChatId: number;
}

export interface PlotPasserbyRow {
  id: number;
  icon: AssetPath;
}

export interface PhoneAppRow {
  id: number;
  appName: string;
  appViewName: string;
  /** One icon per theme. */
  [icon: `appBtnIcon${number}`]: AssetPath;
}

export interface PhoneThemeRow {
  id: number;
  idx: number;
  settingIcon: AssetPath;
}

export interface PhoneMusicRow {
  id: number;
  name: string;
  musicId: number;
}

export interface BlackScreenRow {
  id: number;
  content: string;
  bAutoClose: boolean;
  /** Told on the way to bed when it holds; '' for what only comes when it is asked for. */
  atNight: Condition;
}

export interface PerformScriptRow {
  id: number;
  /** Stages; the commands of one stage run together. */
  behaviors: number[][];
}

export interface PerformBehaviorRow {
  id: number;
  npcTag: string;
  duration: number;
  cmdName:
    | '设置位置'
    | '移动位置'
    | '播放气泡'
    | '播放动作'
    | '播放表情'
    | '生成物品'
    | '生成特效'
    | '捡起物品'
    | '人物渐隐';
  cmdContent: string[];
  effId: number;
}

export interface UpdateNoticeRow {
  id: number;
  noticeId: number;
  year: number;
  month: number;
  day: number;
  update: string;
  bug: string;
  optimize: string;
}
