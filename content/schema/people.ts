import type { AssetPath, Condition, Range } from './common';
import type { AdEventId, PathPointId, SpineId } from './ids';

export type RoleState = 'PERFECT' | 'GOOD' | 'BAD' | 'ZERO';

export interface StateAnimationRow {
  id: number;
  healthState: RoleState;
  fullState: RoleState;
  moveSpeed: number;
}

export interface RoleMoveAnimRow {
  /** Name of the animation. */
  id: string;
  playRatioEverHundred: number;
}

export interface AttachmentRow {
  id: number;
  attachment: string;
}

export interface RoleSkinRow {
  id: number;
  skinName: string;
}

export interface EmoteRow {
  id: number;
  attName: string;
}

export interface RoleConversationRow {
  id: number;
  /** Who speaks; empty: the player's figure. */
  npcName: string;
  /** What the figure must be near. */
  conversationNpcName: string;
  condition: Condition;
  delayTime: number;
  content: string;
}

export interface PlotNpcRow {
  id: number;
  npcTag: string;
  name: string;
  nickName: string;
  age: number;
  icon: AssetPath;
  painting: AssetPath;
  nameIcon: AssetPath;
  tagIcon: AssetPath;
  /** Edge of the card that introduces them. */
  tone: number;
  desc: string;
  spineId: SpineId;
  chatPreDialogueId: number;
}

export interface NpcFeedbackRow {
  id: string;
  npcTag: string;
  npcName: string;
  Condition: Condition;
  category: string;
  bCanLoveFlyer: boolean;
  loadingPosId: number;
  interactiveDisX: number;
  interactiveDisY: number;
  titleOffsetX: number;
  titleOffsetY: number;
  dialogueOffsetX: number;
  dialogueOffsetY: number;
  effX: number;
  effY: number;
  statisPoint: number;
}

export interface NpcOptionConditionRow {
  id: number;
  npcTag: string;
  Condition: Condition;
  storyId: number;
  /** Played instead when it has been heard today. */
  againId?: number;
  option: number[];
  /** Taken when no other entry of the character holds. */
  bMinimumGuarantee: boolean;
}

export interface NpcOptionRow {
  id: number;
  name: string;
  /** Code of the effect. */
  type: number;
  param: (string | number)[][];
  Condition: Condition;
  needCoin: number;
  needMins: number;
  adEventId: AdEventId | '';
  itemStatisId: number;
  statisPoint: number;
  /** A task goes on with it: it is marked like one. */
  bTask?: true;
  /** Only talk: it leaves room for what can be done here. */
  bTopic?: true;
}

export interface NpcTaskPosRow {
  id: number;
  npcId: number;
  condition: Condition;
  pathPoint: PathPointId;
}

export interface LoveBaseConfigRow {
  id: 1;
  loveEventCd: number;
}

export interface LoveNpcRow {
  id: number;
  canLoveStage: number;
  paintingSmall: AssetPath;
  paintingBig: AssetPath;
  likeDesc: string;
  posName: string;
  evilEyeStrengthenEffIds: number[];
}

export interface LoveNpcStageRow {
  id: number;
  npcId: number;
  stage: number;
  title: string;
  titleIcon: AssetPath;
  word: string;
  favorabilityRange: Range;
  /** Chances of umbrella, gift and greeting, 0 to 1. */
  accidentEventRatios: [umbrella: number, gift: number, greeting: number];
  /** Days that the stage before takes at least. */
  daysBefore: number;
  /** What it takes besides liking and days, and what the love book says without it. */
  needs: [when: Condition, otherwise: string][];
}

export interface LoveMemoryRow {
  id: number;
  npcId: number;
  title: string;
  content: string;
}

export interface LoveGiftRow {
  id: number;
  npcId: number;
  stage: number;
  itemId: number;
  nextStoryId: number;
  favorabilityValue: number;
  bHappy: boolean;
}

export interface SentenceRow {
  id: number;
  npcTag: string;
  content: string;
  duration: number;
}

export interface AccidentSentenceRow extends SentenceRow {
  effName: '' | '女生增益' | '女生送礼' | '女生动作';
  effContent: (string | number)[];
}

export interface FollowConversationRow {
  id: number;
  npcId: number;
  condition: Condition;
  sentenceIds: number[];
}

export interface AccidentConversationRow extends FollowConversationRow {
  /** 1 greeting, 2 gift, 3 umbrella. */
  accidentEventType: 1 | 2 | 3;
}

export interface LoveFollowBaseConfigRow {
  id: 1;
  favority: number;
}

export interface HideAndSeekBaseConfigRow {
  id: 1;
  gameDuration: number;
  favority: number;
}

export interface HideAndSeekPosRow {
  id: number;
  pathPoint: PathPointId;
  condition: Condition;
  tip: string[];
}

export interface WordRow {
  id: number;
  word: string;
}
