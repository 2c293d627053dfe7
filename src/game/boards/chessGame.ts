import { asRecord } from '../manager/storedData';
import { ChessCommon } from './ChessCommon';
import type { ChessBoard } from './chessMoves';

export type Move = [fromColumn: number, fromRow: number, toColumn: number, toRow: number];

/** A game as a closed page leaves it. */
export interface ChessGame {
  /** place of the endgame in its list */
  puzzle: number;
  moves: Move[];
  /** the player may make the opponent's next move */
  bHelped: boolean;
  /** what has been told of this board already */
  told: string[];
}

export const GENERALS = ['J0', 'j0'];

/** The stored game, if it can have been played on one of these boards. */
export function readChessGame(stored: unknown, boards: readonly ChessBoard[]): ChessGame | null {
  const { puzzle, moves, bHelped, told } = asRecord(stored);
  const start = Number.isInteger(puzzle) ? boards[puzzle] : undefined;
  if (!start || !Array.isArray(moves) || !arePossible(start, moves)) return null;
  return { puzzle, moves, bHelped: bHelped === true, told: Array.isArray(told) ? told.map(String) : [] };
}

function arePossible(start: ChessBoard, moves: unknown[]): moves is Move[] {
  const board = ChessCommon.readyToPlay(start);
  let last = -1;
  return moves.every((move) => {
    const [column, row, toColumn, toRow] = Array.isArray(move) && move.every(Number.isInteger) ? move : [];
    const key = board[row]?.[column];
    // black moves twice when the player has made one of its moves, red never
    if (!key || (last === 1 && sideOf(key) === 1) || !GENERALS.every((one) => board.flat().includes(one))) return false;
    last = sideOf(key);
    const targets = ChessCommon.bylaw[key[0].toLowerCase()](column, row, board, last, {});
    board[row][column] = '';
    if (!targets.some(([x, y]) => x === toColumn && y === toRow)) return false;
    board[toRow][toColumn] = key;
    return true;
  });
}

const sideOf = (key: string) => ChessCommon.args[key[0]].my;
