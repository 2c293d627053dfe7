import { Tools } from '../../zbframework/utils/Tools';
import { type ChessBoard, COLUMNS, KINDS, RULES, toCells } from './chessMoves';
import { puzzles } from './chessPuzzles';
import { chessValues } from './chessValues';

/** a point as the rules tell it */
export type ChessPoint = [column: number, row: number];

export interface ChessKind {
  text: string;
  /** its picture in the folder chess/ */
  img: string;
  /** 1 red, the player; -1 black */
  my: number;
  /** the letter of its rule */
  bl: string;
  value: number[][];
}

/** A piece on the board, as far as the rules and the opponent care. */
export interface ChessPiece {
  key: string;
  pater: string;
  camp: number;
  text: string;
  value: number[][];
  bl: string;
  row: number;
  col: number;
  /** where it may go, as last asked */
  ps: ChessPoint[];
  bylaw(board: ChessBoard, mans: ChessMans): ChessPoint[];
}
export type ChessMans = Record<string, ChessPiece>;

type Bylaw = (column: number, row: number, board: ChessBoard, camp: number, mans: ChessMans) => ChessPoint[];

const TEXTS: Record<string, string> = {
  c: '车',
  m: '马',
  x: '相',
  s: '仕',
  j: '将',
  p: '炮',
  z: '兵',
  C: '車',
  M: '馬',
  X: '象',
  S: '士',
  J: '帅',
  P: '炮',
  Z: '卒',
};

/** boards as the puzzles write them */
const BLANK = '  ';
const NORMAL_PUZZLES = [...puzzles.slice(0, 25), ...puzzles.slice(30)];
const CHALLENGES = puzzles.slice(25, 30);

const OPENING: ChessBoard = [
  ['C0', 'M0', 'X0', 'S0', 'J0', 'S1', 'X1', 'M1', 'C1'],
  [],
  row({ 1: 'P0', 7: 'P1' }),
  row({ 0: 'Z0', 2: 'Z1', 4: 'Z2', 6: 'Z3', 8: 'Z4' }),
  [],
  [],
  row({ 0: 'z0', 2: 'z1', 4: 'z2', 6: 'z3', 8: 'z4' }),
  row({ 1: 'p0', 7: 'p1' }),
  [],
  ['c0', 'm0', 'x0', 's0', 'j0', 's1', 'x1', 'm1', 'c1'],
];

function row(pieces: Record<number, string>): (string | undefined)[] {
  return Array.from({ length: Math.max(...Object.keys(pieces).map(Number)) + 1 }, (_, column) => pieces[column]);
}

/** What board, puzzles and opponent of Chinese chess share. */
export class ChessCommon {
  static readonly value = chessValues;

  /** the kinds of pieces by letter: small letters are red */
  static readonly args: Record<string, ChessKind> = Object.fromEntries(
    Object.entries(TEXTS).map(([letter, text]) => {
      const bl = letter.toLowerCase();
      const my = letter === bl ? 1 : -1;
      return [letter, { text, img: `${my > 0 ? 'r' : 'b'}_${bl}`, my, bl, value: chessValues[letter] }];
    }),
  );

  static readonly bylawC = rule('c');
  static readonly bylawM = rule('m');
  static readonly bylawX = rule('x');
  static readonly bylawS = rule('s');
  static readonly bylawJ = rule('j');
  static readonly bylawP = rule('p');
  static readonly bylawZ = rule('z');
  static readonly bylaw: Record<string, Bylaw> = {
    c: ChessCommon.bylawC,
    m: ChessCommon.bylawM,
    x: ChessCommon.bylawX,
    s: ChessCommon.bylawS,
    j: ChessCommon.bylawJ,
    p: ChessCommon.bylawP,
    z: ChessCommon.bylawZ,
  };

  /** the opening, then the puzzles 1 to 60 */
  static readonly initMaps: readonly ChessBoard[] = [OPENING, ...puzzles.map(({ board }) => board)];
  static readonly normalMaps = NORMAL_PUZZLES.map(({ board }) => board);
  static readonly challengeMaps = CHALLENGES.map(({ board }) => board);

  static arr2Clone(board: ChessBoard): ChessBoard {
    return board.map((cells) => [...cells]);
  }

  /** a copy to play on: free points hold the empty text */
  static readyToPlay(board: ChessBoard): ChessBoard {
    return board.map((cells) =>
      Array.from({ length: COLUMNS }, (_, c) => (cells[c] === BLANK ? '' : (cells[c] ?? ''))),
    );
  }

  static randomChallenge(): ChessBoard {
    return Tools.randomOne(ChessCommon.challengeMaps) as ChessBoard;
  }

  /** how many moves red needs on a puzzle's board; 0 for any other */
  static movesToWin(board: ChessBoard): number {
    return puzzles.find((puzzle) => puzzle.board === board)?.moves ?? 0;
  }
}

const found = new Int16Array(32);

function rule(letter: string): Bylaw {
  return (column, r, board, camp) => {
    const end = RULES[KINDS[letter]](toCells(board), r * COLUMNS + column, camp, found, 0);
    return Array.from(found.subarray(0, end), (at): ChessPoint => [at % COLUMNS, Math.floor(at / COLUMNS)]);
  };
}
