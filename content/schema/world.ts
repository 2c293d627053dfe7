import type { AssetPath, Condition, Effects, ItemList, Range, Weighted } from './common';
import type { AnimNodeId, AreaId, PathPointId, SpineId } from './ids';

export interface MapAreaRow {
  id: number;
  areaName: AreaId;
  bIndoor: boolean;
  /** Point before the door inside, and its counterpart outside; indoor areas only. */
  indoorPos: PathPointId | '';
  outdoorPos: PathPointId | '';
  soundId: number;
  /** Place of the night here: 0 none. */
  livePosId: number;
}

export interface MapNoPathElementRow {
  id: number;
  rootName: string;
  elementName: string;
}

export interface MiniMapRow {
  id: number;
  Condition: Condition;
  mapUrlLeft: AssetPath;
  mapUrlRight: AssetPath;
}

export interface LivePosRow {
  id: number;
  wayPoint: PathPointId;
  name: string;
  desc: string;
  words: string[];
}

/** A door that leads elsewhere behind a loading screen. */
export interface CurrencyLoadingRow {
  id: number;
  name: string;
  /** Where the figure comes out. */
  pathPoint: PathPointId;
  words: string[];
}

export interface PathPointRow {
  id: PathPointId;
  desc: string;
}

export type WeatherKind = 'BIG_RAIN' | 'SMALL_RAIN' | 'BIG_SNOW' | 'SMALL_SNOW' | 'SUNNY' | 'OVERCAST';

export interface WeatherRow {
  id: number;
  month: number;
  day: number;
  /** Start of a slot of three hours. */
  hour: number;
  weather: WeatherKind;
  temp: number;
}

export interface WeatherEffectRow {
  id: WeatherKind;
  effect: AnimNodeId | '';
}

export interface WeatherForFishingRow {
  id: WeatherKind;
  /** Seconds until a fish finds the bait. */
  baseDuration: Range;
}

export interface FishingWatersRow {
  id: number;
  name: string;
  condition: Condition;
  unlockStoryId: number;
  lockStoryId: number;
  fishPoolId: number;
  /** Below 0 the figure looks left. */
  foward: number;
}

export interface SeaFoodMarketRow {
  id: number;
  name: string;
  willBuyFishIds: number[];
}

export interface FishPoolRow {
  id: number;
  poolId: number;
  fishId: number;
  weight: number;
}

export interface FishRow {
  id: number;
  name: string;
  desc: string;
  habit: string;
  icon: AssetPath;
  fishPrefab: AssetPath;
  bFish: boolean;
  bOnlyOne: boolean;
  /** First and last day of the year, 1 to 365. */
  dayOfYears: Range;
  hoursOfDay: Range[];
  weightRange: Range;
  specialOpeForWeight: number;
  priceRange: Range;
  baseRatio: number;
  addRatio: number;
  eatDuration: Range;
  consumeDurability: number;
}

interface FishingAid {
  id: number;
  buffType: 'ADD' | 'PERCENT';
  buffParam: number;
}

export interface FishingRodRow extends FishingAid {
  skin: string;
}

export type FishBaitRow = FishingAid;

export interface TreeRow {
  id: number;
  dropItems: Weighted;
}

export interface TreeDropRow {
  id: number;
  name: string;
  /** 1 item, 2 cat, 3 box, 4 envelope, 5 lottery ticket. */
  type: 1 | 2 | 3 | 4 | 5;
  item: [itemId: number, amount: number] | [];
  dropTime: number;
  qualityGuaranteeHour: number;
  spine: SpineId | '';
  words: string[];
  catId: number;
  dailyLimitCount: number;
  maxAmount: number;
}

export interface TreeItemRow {
  id: number;
  name: string;
  qualityGuaranteeHour: number;
}

export interface TreeMakeItemRow {
  id: number;
  partItems: ItemList;
  beMakeUnit: string;
  unit: string;
}

export interface TreeBaseConfigRow {
  id: 1;
  mushroomNum: Range;
  dailyDropCount: number;
  baseRatio: number;
  addRatio: number;
}

export interface SpecialEventRow {
  id: number;
  /** 0 to 5. */
  triggerType: number;
  param: string | number;
  condition: Condition;
  /** Waits until the player is in one of these areas, or near one of these people and things; left out: anywhere. */
  at?: readonly (AreaId | PathPointId)[];
  weight: number;
  /** 1 to 6. */
  showType: number;
  showParam: string;
  desc: string;
  option1: string;
  option2: string;
  option1desc: string;
  option2desc: string;
  effect1: Effects;
  effect2: Effects;
  insertAdEventId: string;
  itemStatisId: number;
}

export interface PedestrainRow {
  id: number;
  spineId: SpineId;
  /** Key of its feedback entry; empty: nobody to talk to. */
  npcTag: string;
  pathPoints: PathPointId[];
  moveSpeed: number;
  throwGarbageIntervals: number[];
  throwGarbageRatio: number;
  throwGarbageItems: [itemId: number, least: number, greatest: number][];
}

export interface PedestrainItemLimitRow {
  id: number;
  limitNum: number;
}

/** Where the car halts, whether it stops there, spread in pixels, where the driver walks, hours of his stay. */
export type CarStop = [stop: PathPointId, stops: string, spread: number, goal: PathPointId | '', hours: number];

export interface DrivenCarRow {
  id: number;
  name: string;
  carPrefab: AssetPath;
  spineId: SpineId;
  pathPoints: CarStop[];
  hours: number[];
  receivePunishRatio: number;
  receivePunishDialogues: string[];
}
