/*
 * Describes the table rows behind the small games, from parcel checks and quarrels to lotteries,
 * stones and containers. Rows point to one another by plain numbers, which the compiler can't
 * compare with the tables, so a renumbered row needs its references changed by hand. Where the id
 * is the literal 1, the table can hold just that one row of settings.
 */
import type { AssetPath, Range, Weighted } from './common';
import type { SpineId } from './ids';

export interface PackageCheckBaseConfigRow {
  id: 1;
  originPackageNum: Range;
  canWorkTime: Range;
  perPackagePrice: number;
  wrongFine: number;
}

export interface PackageCheckSpeedRow {
  id: number;
  passTime: number;
  speed: number;
}

/**
 * Three tables form a chain: questionIds lists rows of QuarrelQuestionRow, whose optionIds lists
 * rows of QuarrelOptionRow.
 */
export interface QuarrelRow {
  id: number;
  npcId: number;
  headIcon: AssetPath;
  name: string;
  questionIds: number[];
  bSpecial: boolean;
}

export interface QuarrelBaseConfigRow {
  id: 1;
  countDownDuration: number;
}

export interface QuarrelOptionRow {
  id: number;
  optionTitle: string;
  optionSay: string;
  optionRivalSay: string;
  /** 1 the answer lands, 2 it fails, 3 nothing. */
  type: 1 | 2 | 3;
}

export interface QuarrelQuestionRow {
  id: number;
  questionDesc: string;
  optionIds: number[];
}

export interface ChorusConfigRow {
  id: 1;
  type1Score: number;
  type2Score: number;
}

export interface ChorusStageRow {
  id: number;
  type: 1 | 2;
  countDown: number;
  notes: number[];
  sucNum: number;
}

export interface ChorusNoteRow {
  id: number;
  icon1: AssetPath;
  icon2: AssetPath;
  soundId: number;
}

export interface InertialClickRewardRow {
  id: number;
  group: number;
  weight: number;
  itemId: number;
  amount: number;
}

/**
 * The weights carry no values of their own, unlike Weighted, so position decides: index 0 belongs
 * to symbol 1 and index 7 to symbol 8. Leaving one out would shift those after it.
 */
export interface LotteryChanceRow {
  id: number;
  winCount: number;
  /** One weight per winning symbol 1 to 8. */
  weight: number[];
}

export interface LotteryRow {
  id: number;
  weightNoGold: number;
  rightWeight: number;
  money: number[];
  icon: AssetPath;
  iconGlod: AssetPath;
}

export interface LotteryBaseConfigRow {
  id: 1;
  goldRatio: number;
  goldMoney: number;
  price: number;
  /** what is said of tickets, and what instead where no lottery may be */
  inBoxes?: [said: string, instead: string][];
}

export interface MagnificationRow {
  id: number;
  time: number;
  chance: number;
}

export interface Lottery2PatternRow {
  id: number;
  icon: AssetPath;
  goldIcon: AssetPath;
  bGetAll: boolean;
}

export interface Lottery2WinNumRow {
  id: number;
  ticketId: number;
  winCount: number;
  winWeight: number;
}

export interface Lottery2WinAmountRow {
  id: number;
  ticketId: number;
  winAmount: number;
  /**
   * Bare numbers as well, so the order of the entries matters.
   */
  winCountWeights: number[];
  notWinCountWeights: number[];
  goldRatio: number;
}

export interface Lottery2ShowNum3Row {
  id: number;
  ticketId: number;
  amountRange: Range;
  ratio: number;
}

export interface LotteryTicketPricePoolRow {
  id: number;
  /**
   * Both bounds count, so [0, 100] and [100, 200] would both hold 100; with whole amounts the
   * second has to begin at 101.
   */
  moneyRange: Range;
  /**
   * With [[10, 1], [20, 3]] a weighted draw gives 20 in three cases out of four, since the weights
   * add up to 4.
   */
  weights: Weighted;
  totalTicketId: number;
}

export interface LotteryTicketPoolRow {
  id: number;
  /** 2 scratch ticket, 4 ball draw. */
  type: 2 | 4;
  price: number;
  ticketId: number;
}

export interface Lottery4RewardWeightRow {
  id: number;
  weightInfo: Weighted;
  multipleCost: number;
  /**
   * These pairs look like Weighted, but the second number is a prize and not a weight.
   */
  bonus: [hits: number, prize: number][];
}

export interface CutStoneBaseConfigRow {
  id: 1;
  dailyRefreshCount: number;
  npcWords: string[];
  costTime: number;
}

export interface StonePricePoolRow {
  id: number;
  moneyRange: Range;
  weights: Weighted;
}

export interface StonePriceRow {
  id: number;
  stoneId: number;
  materialId: number;
  price1: Range;
  price2: Range;
  price3: Range;
}

/**
 * The numbered columns are separate fields and none is optional, so a stone needs all three sets,
 * even where a path is empty.
 */
export interface StoneRow {
  id: number;
  name: string;
  icon: AssetPath;
  originPrice: Range;
  knifeMaterial1: Weighted;
  knifeMaterial2: Weighted;
  knifeMaterial3: Weighted;
  sectionIcon1: AssetPath;
  sectionIcon2: AssetPath;
  sectionIcon3: AssetPath;
  sectionMask1: AssetPath;
  sectionMask2: AssetPath;
  sectionMask3: AssetPath;
  sectionPos1: [x: number, y: number];
  sectionPos2: [x: number, y: number];
  sectionPos3: [x: number, y: number];
  defaultMaterial: AssetPath;
}

export interface StoneMaterialRow {
  id: number;
  name: string;
  levelIcon: AssetPath;
  comments: string[];
  material: AssetPath;
}

export interface ContainerBaseConfigRow {
  id: 1;
  dailyRefreshCount: number;
  auctionNpcNumRange: Range;
  auctionWaitTime: number;
}

export interface ContainerBlindBoxRow {
  id: number;
  /**
   * Weighs the row as a whole, while the Weighted columns below hold weights for values inside it.
   */
  weight: number;
  allNumWeight: Weighted;
  rareNumWeight: Weighted;
  rareItemWeight: Weighted;
  itemWeight: Weighted;
  boxOpenIcon: AssetPath;
  boxCloseIcon: AssetPath;
  originPrice: number;
  addPriceRatio: number[];
  perAddPrice: number;
  rareItemShowIds: number[];
}

export interface ContainerNpcRow {
  id: number;
  /**
   * The name of a skeleton, unlike the numeric npcId of QuarrelRow.
   */
  npcId: SpineId;
  addWordIds: number[];
}

export interface ContainerAddWordRow {
  id: number;
  content: string;
}

export interface ContainerItemShadowRow {
  id: number;
  shadow: AssetPath;
}
