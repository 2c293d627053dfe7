/*
 * Plays the two chess dialogs on a test stage: taps on board points make the player's moves, and
 * stage time lets black think and reply. open() starts vChineseChessDialog, on its own board or on
 * a given position, and returns helpers bound to that board; the tests of prizes and saved games
 * open vChessDialog instead. Commits to mgrTask are swallowed and counted. Moves are written as
 * column, row, column, row; red is camp 1 and black camp -1, and pace holds the moves played so
 * far.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import type { ChessBoard } from '../../../boards/chessMoves';
import { ChessProof } from '../../../boards/chessProof';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGame } from '../../../manager/mgrGame';
import { mgrTask } from '../../../manager/mgrTask';
import { registerComponents } from '../../../registerComponents';
import { startTestGame } from '../../../test/startTestGame';
import { vChessDialog } from './vChessDialog';
import { vChineseChessDialog } from './vChineseChessDialog';

const EMPTY = Array.from({ length: 9 }, () => '  ');
/**
 * Takes [column, row] but fills cells[row][column], the way chess.map is read. Each of the ten
 * rows is its own copy, so a piece put in one does not appear in the others.
 */
const board = (pieces: Record<string, [column: number, row: number]>): ChessBoard => {
  const cells = Array.from({ length: 10 }, () => [...EMPTY]);
  for (const [key, [column, row]] of Object.entries(pieces)) cells[row][column] = key;
  return cells;
};

let stage: TestStage;
let commit: ReturnType<typeof vi.spyOn>;

beforeAll(() => loadTemplates('dialog/vChessDialog'));
beforeEach(() => {
  startTestGame({ item_template_db: { 2: { id: 2, flag: 1 } } });
  stage = openTestScreen();
  registerComponents();
  registerView('vChineseChessDialog', vChineseChessDialog);
  registerView('vChessDialog', vChessDialog);
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

function open(position?: ChessBoard, context = {}) {
  const dialog = mgrDirector.openDialog<vChineseChessDialog>('vChineseChessDialog', context);
  stage.run(0.5);
  const { chess } = dialog;
  // A given position replaces the board after the dialog has opened, and hands on the dialog's own
  // endCallback, so that a win still reaches it.
  if (position) chess.tryStart(position, 2, chess.endCallback);
  const tap = (column: number, row: number) => stage.tapNode(chess.mapedPoints[row][column].point);
  const play = (fromColumn: number, fromRow: number, toColumn: number, toRow: number) => {
    tap(fromColumn, fromRow);
    tap(toColumn, toRow);
  };
  // Lists the occupied points as strings, J0 at column 3, row 0 as J030, so that two boards can be
  // compared whole.
  const places = () =>
    chess.map.flatMap((cells, row) => cells.flatMap((key, column) => (key ? [`${key}${column}${row}`] : [])));
  return { dialog, chess, tap, play, places };
}

/** red's chariot far from everything, black with a soldier to move */
const QUIET = { J0: [3, 0], Z0: [0, 3], c0: [8, 9], j0: [4, 9] } as const;

const gold = () => mgrBag.getItemAmount(2);

test.each([
  ['for tea', {}, 100],
  ['for honour', { bChallenge: true }, 0],
])('a win %s pays %3$i, once a board', (_, context, prize) => {
  const dialog = mgrDirector.openDialog<vChessDialog>('vChessDialog', context);
  stage.run(0.5);
  // The second win on the same board must leave the gold where it was: 100 stays 100, and 0 stays
  // 0.
  for (const again of [1, 2]) {
    dialog.chess.endCallback?.(true);
    expect([again, gold()]).toEqual([again, prize]);
  }
});

test('a stored solution wins, and the win is told once', () => {
  const settled = vi.fn();
  const { dialog, chess, play } = open(undefined, { fOnSettlement: settled });
  const solve = () => {
    // ChessProof numbers points as row * 9 + column, so 40 is column 4, row 4. The limit of six
    // moves ends the loop if the proof should not win.
    for (let moves = 0; chess.bPlaying && moves < 6; moves++) {
      const [from, to] = new ChessProof(chess.map).nextMove()!;
      play(from % 9, Math.floor(from / 9), to % 9, Math.floor(to / 9));
      stage.run(2);
    }
  };
  solve();
  expect(dialog.nodeResult.active).toBe(true);
  stage.tapText('重来');
  expect([dialog.nodeResult.active, chess.pace]).toEqual([false, []]);
  stage.run(1);
  solve();
  // Two wins on one board count as one game for the day; this dialog itself pays no gold.
  expect([mgrGame.getTodayChessCount(), commit.mock.calls.length, gold()]).toEqual([1, 2, 0]);
  stage.tapText('确 定');
  stage.run(1);
  expect(settled.mock.calls).toEqual([[true]]);
});

test('taps choose and move own pieces only, and never twice in a row', () => {
  const { chess, tap, play } = open(board({ ...QUIET, C0: [8, 4] } as never));
  tap(0, 3);
  expect(chess.nowManKey).toBe('');
  tap(8, 9);
  tap(4, 9);
  expect([chess.nowManKey, chess.mans.j0.checkbox.active, chess.mans.c0.checkbox.active]).toEqual(['j0', true, false]);
  tap(8, 4); // out of the general's reach: nothing, not even a tip
  expect(stage.texts()).not.toContain('不能这么走哦！');
  tap(0, 9);
  stage.run(0.1);
  expect([stage.texts().includes('不能这么走哦！'), chess.nowManKey]).toEqual([true, 'j0']);
  play(8, 9, 8, 8);
  stage.run(0.1);
  // Black has not answered yet, so this second red move is ignored and pace still holds one.
  play(8, 8, 8, 7);
  expect(chess.pace).toEqual([[8, 9, 8, 8]]);
  stage.run(1.5);
  expect([chess.pace.length, chess.camp]).toEqual([2, 1]);
});

test.each([
  ['undo', (chess: any) => chess.regret(), 0],
  ['restart', (chess: any) => chess.restart(), 0],
  ['a move in his place', (chess: any) => chess.chessEnemy(), 1],
])('%s drops the reply that is on its way', (_, act, moves) => {
  for (const wait of [0.1, 0.52]) {
    const { dialog, chess, play } = open(board(QUIET as never));
    play(8, 9, 8, 8);
    stage.run(wait);
    const known = chess.pace.length;
    act(chess);
    stage.run(2);
    // Undo and restart must leave no moves; handing black to the player must leave as many as
    // there were, without the reply.
    expect(chess.pace).toHaveLength(moves && known);
    dialog.closeDialog(true);
  }
});

test('undo goes back to before the last red move, whatever black has done since', () => {
  const { chess, play, places } = open(board(QUIET as never));
  const start = places();
  play(8, 9, 8, 8);
  stage.run(1.5);
  const second = places();
  play(8, 8, 8, 7);
  stage.run(1.5);
  chess.chessEnemy();
  // Looked up on the board, since black's replies may have moved it.
  const soldier = Object.values(chess.mans).find(({ key }) => key === 'Z0')!;
  play(soldier.col, soldier.row, soldier.col, soldier.row + 1);
  // Two full rounds and the extra black move make five; it is red's turn again, and the leave to
  // move black is used up.
  expect([chess.pace.length, chess.camp, chess.bCanOpenrateBlack]).toEqual([5, 1, false]);
  stage.run(1);
  expect(chess.pace).toHaveLength(5);
  chess.regret();
  expect([places(), chess.nowManKey]).toEqual([second, '']);
  // This one reaches the start; the next has nothing left to take back and changes nothing.
  chess.regret();
  chess.regret();
  expect(places()).toEqual(start);
});

test('the general falls on either side; a result that was taken back is never told', () => {
  const ends = vi.fn();
  const { chess, play } = open();
  chess.tryStart(board({ J0: [3, 0], c0: [3, 5], j0: [4, 9] }), 2, ends);
  // The chariot takes the general along the open column 3.
  play(3, 5, 3, 0);
  stage.run(0.2);
  // Taken back after 0.2 seconds, before the win has been told.
  chess.regret();
  stage.run(1);
  expect(ends).not.toHaveBeenCalled();
  play(3, 5, 3, 0);
  stage.run(1);
  expect(ends.mock.calls).toEqual([[true]]);

  // black takes what stands open, or has no move at all
  const search = chess.AI;
  for (const reply of [
    { bFind: true, move: [4, 2, 4, 9] },
    { bFind: false, move: [] },
  ]) {
    chess.tryStart(board({ J0: [3, 0], C0: [4, 2], c0: [8, 9], j0: [4, 9] }), 2, ends);
    // Replaced on the prototype, so it also holds for a search object made later. The generator
    // yields once and then returns the reply: black takes the general and red loses, or black
    // finds no move and red wins.
    vi.spyOn(Object.getPrototypeOf(search), 'think').mockImplementation(function* () {
      yield;
      return reply;
    });
    play(8, 9, 8, 8);
    stage.run(2);
  }
  expect(ends.mock.calls).toEqual([[true], [false], [true]]);
});

test('a game that was left goes on where it was, and what it brought is told once', () => {
  let left: any;
  const fOnPlay = (game: unknown) => {
    // Passing through JSON leaves only what a written save could hold.
    left = JSON.parse(JSON.stringify(game));
  };
  const sitDown = (context = {}) => {
    // Destroyed without closeDialog, so the next dialog has only left to go by.
    for (const dialog of DialogBase.openDialogs) dialog.destroy();
    const dialog = mgrDirector.openDialog<vChessDialog>('vChessDialog', { left, fOnPlay, ...context });
    stage.run(0.4);
    return dialog;
  };
  const play = ({ chess }: vChessDialog) => {
    const [from, to] = new ChessProof(chess.map).nextMove()!;
    for (const at of [from, to]) stage.tapNode(chess.mapedPoints[Math.floor(at / 9)][at % 9].point);
  };
  const facts = ({ chess, labelPuzzle }: vChessDialog) => [labelPuzzle.text, chess.map, chess.camp, chess.isThinking];

  const first = sitDown();
  const puzzle = first.labelPuzzle.text;
  play(first);
  // closed while he thinks: he thinks again, and plays the same
  const second = sitDown();
  expect([second.labelPuzzle.text, second.chess.pace, second.chess.isThinking]).toEqual([
    puzzle,
    first.chess.pace,
    true,
  ]);
  stage.run(2);
  expect([second.chess.pace.length, second.chess.camp]).toEqual([2, 1]);
  const known = facts(second);
  expect(facts(sitDown())).toEqual(known);

  // the move that a video has paid for
  sitDown().chess.chessEnemy();
  const helped = sitDown();
  expect([helped.chess.camp, helped.chess.bCanOpenrateBlack]).toEqual([-1, true]);
  helped.chess.restart();

  let dialog = sitDown();
  // Each red move is made in a newly opened dialog, but the one that saw the win is kept. After
  // the loop left holds a game that is won while its result has not been shown.
  while (dialog.chess.bPlaying) {
    play(dialog);
    if (dialog.chess.bPlaying) stage.run(2);
    dialog = dialog.chess.bPlaying ? sitDown() : dialog;
  }
  // closed before the result, and after the board has been played once more
  const fOnOver = vi.fn();
  const won = sitDown({ fOnOver });
  stage.run(1.5);
  expect([won.nodeResult.active, fOnOver.mock.calls.length, gold()]).toEqual([true, 1, 100]);
  won.chess.restart();
  // The replayed board is won again after one more reopening, and the prize of 100 is not paid a
  // second time.
  sitDown().chess.endCallback?.(true);
  const told = commit.mock.calls.filter(([message]: unknown[]) => String(message).startsWith('MSG_CHESS'));
  expect([gold(), mgrGame.getTodayChessCount(), told.length]).toEqual([100, 1, 2]);
});

test.each([
  ['only the kind of board is known', undefined],
  ['there is no such endgame', { puzzle: 99, moves: [] }],
  ['a piece has jumped', { puzzle: 0, moves: [[4, 2, 4, 9]] }],
  [
    'red has moved twice',
    {
      puzzle: 0,
      moves: [
        [4, 4, 5, 4],
        [5, 4, 4, 4],
      ],
    },
  ],
  ['moves are something else', { puzzle: 0, moves: [['constructor', 'name', 0, 0]], told: ['tea'] }],
])('a new game begins when %s', (_, left) => {
  // A refused save leaves an empty pace and no trace of what it says was told: the last row names
  // tea, yet the win still pays 100.
  const dialog = mgrDirector.openDialog<vChessDialog>('vChessDialog', { left });
  stage.run(0.5);
  dialog.chess.endCallback?.(true);
  expect([dialog.chess.pace, gold()]).toEqual([[], 100]);
});
