import { asRecord } from '../manager/storedData';
import { GO_BANG_CAMP_BLACK, GO_BANG_CAMP_WHITE } from './GoBangPlay';

/** row, column and side of a stone */
export type Stone = [r: number, c: number, camp: number];

/** A game as a closed page leaves it. */
export interface GoBangGame {
  depth: number;
  /** in the order in which they were placed */
  stones: Stone[];
  /** the opponent is still to answer the last stone */
  bToAnswer: boolean;
  /** the opponent looks less far */
  bLowered: boolean;
  /** the player's next stone gets no answer */
  bAdPiece: boolean;
}

const POINTS = 15;
const DEEPEST = 9;

/** The stored game, if it can have been played. */
export function readGoBangGame(stored: unknown): GoBangGame | null {
  const { depth, stones, bToAnswer, bLowered, bAdPiece } = asRecord(stored);
  if (!isWithin(depth, 1, DEEPEST) || !Array.isArray(stones) || !arePossible(stones)) return null;
  return {
    depth,
    stones,
    bToAnswer: bToAnswer === true && stones.at(-1)?.[2] === GO_BANG_CAMP_BLACK,
    bLowered: bLowered === true,
    bAdPiece: bAdPiece === true,
  };
}

const isWithin = (value: unknown, from: number, to: number): value is number =>
  Number.isInteger(value) && Number(value) >= from && Number(value) <= to;

function arePossible(stones: unknown[]): stones is Stone[] {
  const taken = new Set<string>();
  let last = GO_BANG_CAMP_WHITE;
  return stones.every((stone) => {
    const [r, c, camp] = Array.isArray(stone) ? stone : [];
    const point = `${r},${c}`;
    if (!isWithin(r, 0, POINTS - 1) || !isWithin(c, 0, POINTS - 1) || taken.has(point)) return false;
    taken.add(point);
    // a stone without an answer lets black place two, white never does
    const bFits = camp === GO_BANG_CAMP_BLACK || (camp === GO_BANG_CAMP_WHITE && last === GO_BANG_CAMP_BLACK);
    last = camp;
    return bFits;
  });
}
