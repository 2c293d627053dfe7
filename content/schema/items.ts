import type { AssetPath, Condition, Effects, ItemList, Range } from './common';

export interface ItemRow {
  id: number;
  name: string;
  /** 0 plain to 5 legendary. */
  quality: number;
  /** 1 money, 2 litter, 3 goods, 4 cards and tickets, 5 fish; the bag shows 2 to 5. */
  flag: number;
  icon: AssetPath;
  /** Picture on the street; empty: the icon. */
  mapIcon: AssetPath;
  /** How it is worn: 0 not at all, 1 on the head, 2 as vehicle, 3 clothes, 4 cloak, 6 emote. */
  wearingType: number;
  desc: string;
  defaultAmount: number;
  sellItemId: number;
  sellItemAmount: number;
  scaleForGarbage: number;
  /** What the bag offers: 1 cut, 3 throw away, 5 use. */
  useTypes: number[];
  /** Most that can be held; 0: no limit. */
  maxAmount: number;
}

export interface ItemDurabilityRow {
  id: number;
  durability: number;
}

export interface ItemRecoverRow {
  id: number;
  /** 1 refills by and by, 2 once a day. */
  mode: 1 | 2;
  maxAmount: number;
  maxAmountRefItemId: number;
  recoverTime: number;
  recoverAmount: number;
  recoverCopValue: string;
}

export interface ItemReasonRow {
  id: number;
  desc: string;
}

export interface ItemChangePointRow {
  id: number;
  /** Text of the reason. */
  desc: string;
  pointEventId: number;
}

/** Item, least and greatest amount, weight, condition. */
export type DropCell = [itemId: number, least: number, greatest: number, weight: number, condition: Condition];

export interface DropRow {
  id: number;
  dropId: number;
  condition: Condition;
  /** Percent. */
  dropProbability: number;
  /** G only what the bag lacks, L each item once, N no rule. */
  noneRepeatMode: 'G' | 'L' | 'N';
  dropAmount: number;
  [cell: `dropItem${number}`]: DropCell;
}

export interface BuffRow {
  id: number;
  type: number;
  addtionType: 1 | 2;
  addtionValue: number;
  /** Hours of game time; -1 until ended. */
  duration: number;
  dayDuration: number;
  name: string;
  icon: AssetPath;
  desc: string;
}

export interface ShopTemplateRow {
  id: number;
  category: number;
  order: number;
  name: string;
  price: number;
  /** Item paid with; 0: real money through `payId`. */
  priceUnit: number;
  payId: number;
  items: [itemId: number, amount: number, silent: boolean][];
}

export interface SupermarketShopRow {
  id: number;
  /** 1 daily goods, 2 fruit, 3 general. */
  type: number;
  order: number;
  name: string;
  desc: string;
  icon: AssetPath;
  unitName: string;
  Condition: Condition;
  menuId: number;
  taskId: string;
  basePrice: number;
  priceFluctuationRange: Range;
  itemIds: ItemList;
  priceWeight: number[];
  discountWeight: number[];
  discountRatio: Range | [];
  dailyLimit: number;
  discountDailyLimit: number;
  foreverLimit: number;
  durability: number[];
  statisPoint: number;
}

export interface SellRow {
  id: number;
  sellPrice: number;
  Condition: Condition;
  desc: string;
}

/** A meal that is brought to the figure. */
export interface MenuRow {
  id: number;
  effects: Effects;
}
