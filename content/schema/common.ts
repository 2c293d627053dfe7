/** Text of the condition language ("HOUR>8&&mo>=100"); empty always holds. */
export type Condition = string;

type Change =
  `${'mo' | 'fe' | 'fu' | 'he'}${'+' | '-'}${number}` | `goto:${string}` | `addItem:${number}` | `lottery:${string}`;

/** What changes, separated by ";": coins, how the figure feels, is fed and well, a walk, an item, a ticket ("mo+50;fe-5"). */
export type Effects = '' | Change | `${Change};${string}`;

/** Least and greatest value, both included. */
export type Range = [least: number, greatest: number];

/** Pairs of value and weight for a weighted draw. */
export type Weighted = [value: number, weight: number][];

/** Pairs of item id and amount. */
export type ItemList = [itemId: number, amount: number][];

/** Where a picture, sound, template or skeleton lies, without extension; empty for none. */
export type AssetPath = string;

/** A row of a table whose content nothing reads yet. */
export interface OpenRow {
  id: number | string;
  [column: string]: unknown;
}
