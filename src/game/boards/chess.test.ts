/*
 * Checks the Chinese chess code from single piece moves up to whole games. Small boards written as
 * piece and place test the move rules and the opponent's choices, while the opening position and
 * the stored puzzles test them at full size. The search is run both in one go and step by step,
 * and both ways must agree. Piece values and the written form of red's moves are compared with
 * fixed results.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { host } from '../../engine';
import { ChessAI } from './ChessAI';
import { ChessCommon } from './ChessCommon';
import type { ChessBoard } from './chessMoves';
import { redMoveText } from './chessNotation';
import { ChessProof } from './chessProof';
import { puzzles } from './chessPuzzles';

beforeEach(() => {
  host.log = () => {};
});

/** a board from its pieces: key and 'column,row' */
function boardWith(pieces: Record<string, string>): ChessBoard {
  // The factory makes a separate array for each row; one shared row would put every piece on all
  // ten.
  const board: ChessBoard = Array.from({ length: 10 }, () => Array(9).fill(''));
  for (const [key, place] of Object.entries(pieces)) {
    const [column, row] = place.split(',').map(Number);
    board[row][column] = key;
  }
  return board;
}

/**
 * Each target is a pair that turns into 'column,row' when joined. Comparing the whole string
 * therefore checks the order of the moves too, not only which ones there are.
 */
function targets(key: string, pieces: Record<string, string>): string {
  const [column, row] = pieces[key].split(',').map(Number);
  const { bl, my } = ChessCommon.args[key[0]];
  return ChessCommon.bylaw[bl](column, row, boardWith(pieces), my, {}).join(' ');
}

describe('rules', () => {
  test('a chariot in the corner of an empty board has 17 ways', () => {
    // 8 points along the row and 9 down the column.
    expect(targets('c0', { c0: '0,0' }).split(' ')).toHaveLength(17);
  });

  // Red's home is rows 5 to 9 and it moves towards row 0. The elephant on 2,5 loses both jumps to
  // row 3, which is across the river, and the one to 4,7, because 3,6 is occupied; 0,7 remains.
  // The cannon finds its own soldier behind the first piece to the right, but an enemy behind the
  // first one below.
  test.each([
    ['a horse jumps in a fixed order', 'm0', { m0: '4,5' }, '5,3 6,4 6,6 5,7 3,7 2,6 2,4 3,3'],
    ['a stone above its leg stops two jumps', 'm0', { m0: '4,5', z0: '4,4' }, '6,4 6,6 5,7 3,7 2,6 2,4'],
    ['an elephant stays at home and needs a free eye', 'x0', { x0: '2,5', z0: '3,6' }, '0,7'],
    ['a cannon takes only over one piece', 'p0', { p0: '0,0', Z0: '1,0', z0: '4,0', Z1: '0,1', Z2: '0,9' }, '0,9'],
    ['generals in sight of each other', 'j0', { j0: '4,8', J0: '4,0' }, '4,9 4,7 4,0 5,8 3,8'],
    ['a piece between them', 'J0', { j0: '4,8', J0: '4,0', z0: '4,4' }, '4,1 5,0 3,0'],
    ['the palace has an upper edge', 'j0', { j0: '3,7' }, '3,8 4,7'],
    ['an advisor keeps to the palace', 's0', { s0: '5,9' }, '4,8'],
    ['a soldier before the river', 'z0', { z0: '3,5' }, '3,4'],
    ['a soldier behind the river', 'z0', { z0: '3,4', z1: '2,4', Z0: '4,4' }, '3,3 4,4'],
    ['a soldier at the far edge', 'z0', { z0: '3,0' }, '4,0 2,0'],
    ['black soldiers march down', 'Z0', { Z0: '3,5' }, '3,6 4,5 2,5'],
  ])('%s', (_, key, pieces, expected) => {
    expect(targets(key, pieces as Record<string, string>)).toBe(expected);
  });

  test('the opening leads to the known number of lines', () => {
    const ai = new ChessAI();
    ai.setBoard(ChessCommon.initMaps[0]);
    // The 44 first moves are 24 of the cannons, 4 each of chariots, horses and elephants, 2 of the
    // advisors, 1 of the general and 5 of the soldiers.
    expect([1, 2, 3, 4].map((depth) => ai.countLines(depth, 1))).toEqual([44, 1926, 80288, 3343044]);
  });
});

describe('the opponent', () => {
  const reply = (pieces: Record<string, string>, depth = 4) => new ChessAI().init(boardWith(pieces), [], {}, depth, -1);

  test('takes the general at once', () => {
    // Black's own general is under attack from the chariot on row 0, so taking must rank above
    // defending. A move reads from column, from row, to column, to row.
    expect(reply({ J0: '3,0', j0: '4,9', C0: '4,4', c0: '0,0' }).move).toEqual([4, 4, 4, 9]);
  });

  test('that can only lose plays what looks best now', () => {
    // both chariots hold the last two rows: whatever black does, the general falls
    const lost = { J0: '4,0', Z0: '0,3', c0: '0,0', c1: '8,1', j0: '3,9' };
    // The general can go to 3,0, 5,0 or 4,1, and a chariot covers each. Since no line saves it,
    // the deep search must settle on the same move as a search of depth 1.
    const best = reply(lost);
    expect(best.bFind).toBe(true);
    expect(best).toEqual(reply(lost, 1));
  });

  test('without a move has lost', () => {
    // Black has no piece at all here; the answer is an empty move and not an error.
    expect(reply({ j0: '4,9' })).toEqual({ bFind: false, move: [] });
  });

  test.each([
    ['red', 1],
    ['black', -1],
  ])('beats whoever sees no further than the next move, when %s begins', (_, first) => {
    const board = ChessCommon.readyToPlay(ChessCommon.initMaps[0]);
    // Starts as the other side because the loop switches before each move.
    let camp = -first;
    let taken = '';
    for (let moves = 0; moves < 100 && !/j/i.test(taken); moves++) {
      camp = -camp;
      // Black searches 4 deep and red 1, whoever begins.
      const [fromX, fromY, toX, toY] = new ChessAI().init(board, [], {}, camp < 0 ? 4 : 1, camp).move;
      taken = board[toY][toX] ?? '';
      board[toY][toX] = board[fromY][fromX];
      board[fromY][fromX] = '';
    }
    // The last move must be black's and must take red's general. A game that is still open after
    // 100 moves fails as well.
    expect([camp, taken]).toEqual([-1, 'j0']);
  });

  test('answers the same in small steps as at once, and leaves the board alone', () => {
    const board = ChessCommon.readyToPlay(ChessCommon.normalMaps[3]);
    const before = ChessCommon.arr2Clone(board);
    const search = new ChessAI().think(board, [], {}, 4, -1);
    // `steps` counts the calls of `next`, including the last one, whose value is the result. More
    // than 20 shows that the search pauses often enough to be spread out.
    let step = search.next();
    let steps = 1;
    for (; !step.done; steps++) step = search.next();
    expect(steps).toBeGreaterThan(20);
    expect(step.value).toEqual(new ChessAI().init(board, [], {}, 4, -1));
    expect(board).toEqual(before);
  });
});

describe('puzzles', () => {
  test('there are 60, each a sound position that red wins in just its number of moves', () => {
    expect(puzzles).toHaveLength(60);
    // As a string a board is all its cells joined by commas, so two equal positions would shrink
    // the set.
    expect(new Set(puzzles.map(({ board }) => String(board))).size).toBe(60);
    for (const [i, { board, moves }] of puzzles.entries()) {
      // An empty point in a puzzle is two spaces, not an empty string.
      const keys = board.flat().filter((key) => key !== '  ') as string[];
      const red = keys.filter((key) => ChessCommon.args[key[0]].my > 0).length;
      const proof = new ChessProof(board);
      // All findings are compared as one object, so a failure shows every property of the puzzle
      // at once. Winning within `moves` but not within one fewer proves that the number is the
      // smallest.
      expect(
        {
          shape: board.map((row) => row.length).join(),
          red: red >= 2 && red <= 8,
          black: keys.length - red >= 2 && keys.length - red <= 12,
          unique: new Set(keys).size === keys.length,
          generals: keys.includes('j0') && keys.includes('J0'),
          quiet: !proof.canTakeGeneral(1) && !proof.canTakeGeneral(-1),
          wins: proof.redWinsWithin(moves),
          sooner: proof.redWinsWithin(moves - 1),
        },
        `puzzle ${i + 1}`,
      ).toEqual({
        shape: '9,9,9,9,9,9,9,9,9,9',
        red: true,
        black: true,
        unique: true,
        generals: true,
        quiet: true,
        wins: true,
        sooner: false,
      });
    }
  });

  test('value tables read the same from both sides, black reads its own from its own edge', () => {
    const { value } = ChessCommon;
    for (const table of Object.values(value)) for (const row of table) expect([...row].reverse()).toEqual(row);
    // Row 0 for black matches row 9 for red, hence 194 twice. The elephants' rows 2 and 7 match as
    // well but differ, 0 against 18, so black's table isn't simply red's turned round.
    expect([value.C[0][0], value.c[9][0], value.X[2][0], value.x[7][0]]).toEqual([194, 194, 0, 18]);
  });
});

test('moves of red are told as players write them', () => {
  const board = ChessCommon.readyToPlay(ChessCommon.initMaps[0]);
  // Brings a chariot out to column 1 and empties the corner on column 8.
  board[5][1] = 'c1';
  board[9][8] = '';
  // Red counts files from its right, so column 7 is 二 and column 4 is 五. Sideways and slanting
  // moves end with the file they reach, straight ones with the distance: row 5 to 8 is 退三.
  const told: [move: number[], text: string][] = [
    [[7, 7, 4, 7], '炮二平五'],
    [[1, 9, 2, 7], '马八进七'],
    [[4, 6, 4, 5], '兵五进一'],
    [[4, 9, 4, 8], '帅五进一'],
    [[1, 5, 1, 8], '车八退三'],
    [[3, 9, 4, 8], '仕六进五'],
  ];
  expect(told.map(([move]) => redMoveText(board, move))).toEqual(told.map(([, text]) => text));
  // With two chariots on one file the file no longer tells them apart. The one nearer to black, on
  // row 2, becomes 前 and the one on row 5 后.
  board[2][1] = 'c0';
  expect([redMoveText(board, [1, 2, 1, 1]), redMoveText(board, [1, 5, 3, 5])]).toEqual(['前车进一', '后车平六']);
});
