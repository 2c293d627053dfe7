import type { Condition } from '../../schema';

/** What one of the four whom one can fall in love with likes, says on the way and remembers. */
export interface Lover {
  /** of the person in the cast */
  id: number;
  /** in the love book */
  likes: string;
  place: string;
  /** what she says of the player there, by stage */
  words: [string, string, string, string];
  /** those of the first three stages, then those that talks and tasks leave */
  memories: [title: string, content: string][];
  gifts: Gift[];
  /** chance meetings in the street: words, something for the player, or room under her umbrella */
  greetings: Lines[];
  /** … in the evening after the voyage */
  ashore: Lines;
  presents: { item: number; lines: Lines }[];
  umbrellas: Lines[];
  walks: (Lines | { when: Condition; lines: Lines })[];
  /** her first words on every walk: it is the player who leads */
  setOut: string;
  /** her last words on every walk, wherever it has led */
  farewell: string;
  /** else there is a quarrel, and she wants no company */
  peace: Condition;
}

/** She is cross from one step of a task until another is rewarded. */
export const notBetween = (from: number, until: number): Condition =>
  `[PLOTMAINSTATE(${from})<2||PLOTMAINSTATE(${until})>=4]`;

/** She begins, the player answers, and so on. */
export type Lines = string[];

export interface Gift {
  item: number;
  /** stage from which she takes it */
  from: number;
  /** what it costs in the city: dearer gifts bring the two closer */
  price: number;
  /** makes her jump for joy */
  bHappy: boolean;
  answer: string;
  /** what she does then */
  then?: string;
}

export const gift = (item: number, from: number, price: number, answer: string): Gift => ({
  item,
  from,
  price,
  answer,
  bHappy: false,
});
export const treasure = (item: number, from: number, price: number, answer: string, then: string): Gift => ({
  ...gift(item, from, price, answer),
  bHappy: true,
  then,
});
