/*
 * Plays the gobang dialog through taps on a test stage and checks the board, the result panel and
 * what is reported outside. Before each test a fresh game and screen are built and the task
 * reports are replaced by a spy; afterwards the scene and all mocks are removed. `open` shows the
 * dialog and hands back helpers that place and count stones, and `playAlongEdge` replaces the
 * opponent's search with fixed replies. Time passes only through `stage.run`, so a check placed
 * before it sees the board before the reply.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { gobangai } from '../../../../GO_BANG_AI/gobangai';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrTask } from '../../../manager/mgrTask';
import { registerComponents } from '../../../registerComponents';
import { startTestGame } from '../../../test/startTestGame';
import { vGoBangDialog } from './vGoBangDialog';

let stage: TestStage;
let commit: ReturnType<typeof vi.spyOn>;

beforeAll(() => loadTemplates('dialog/vGoBangDialog'));
beforeEach(() => {
  startTestGame();
  stage = openTestScreen();
  registerComponents();
  registerView('vGoBangDialog', vGoBangDialog);
  // The empty implementation keeps the reports away from the real task data, while the calls can
  // still be counted.
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

function open(context: vGoBangDialog['context'] = {}) {
  const dialog = mgrDirector.openDialog<vGoBangDialog>('vGoBangDialog', context);
  // Half a second passes before the first tap, because taps on a dialog that has just opened may
  // not count yet.
  stage.run(0.5);
  const { gobang } = dialog;
  const place = (r: number, c: number, dx = 0, dy = 0) => {
    const { x, y } = gobang.getPiecePos(r, c);
    // `dx` and `dy` are offsets in the board's own units, added before the conversion to screen
    // coordinates.
    const at = gobang.node.localToScreen(x + dx, y + dy);
    stage.tap(at.x, at.y);
  };
  const count = () => Object.values(gobang.showingBoard).flatMap((row) => Object.values(row).filter(Boolean)).length;
  return { dialog, gobang, place, count };
}

/** the opponent plays along the lower edge instead of thinking */
function playAlongEdge(gap = 1): void {
  // The replies run along row 14. With a gap of 1 they fill columns 0 to 4 and make a five; with a
  // gap of 2 they take 0, 2, 4, 6 and never touch.
  let column = 0;
  vi.spyOn(gobangai, 'turnInSteps').mockImplementation(function* (x, y) {
    yield;
    gobangai.set(x, y);
    const reply = { x: 14, y: column };
    column += gap;
    gobangai.set(reply.x, reply.y);
    return reply;
  });
}

test('a finger means a point up to 20 units away, and free points only', () => {
  const { gobang, place, count } = open();
  expect(gobang.getRowCol({ x: 20, y: -20 })).toEqual({ r: 7, c: 7 });
  // 252 is seven steps of 36 from the middle, the last column. 21 units beyond it is one too many,
  // so no point is meant.
  expect(gobang.getRowCol({ x: 252 + 21, y: 0 })).toBe(null);
  place(7, 7, 9, -9);
  // This second tap follows at once, while the opponent has the turn, and so the count stays at 1.
  place(7, 8);
  expect(count()).toBe(1);
  stage.run(2);
  expect([count(), gobang.bPlaying]).toEqual([2, true]);
  place(7, 7);
  expect(count()).toBe(2);
});

test('a finger that still taps what led to the board neither aims nor places a stone', () => {
  const { x, y } = { x: 288, y: 512 };
  stage.tap(x, y);
  const { dialog, count } = open();
  const press = () => {
    // The aim is read while the finger is down, and the stones are counted after it has lifted.
    stage.touches.start(1, x, y);
    const bAims = dialog.nodeAim.active;
    stage.touches.end(1, x, y);
    return [bAims, count()];
  };
  expect(press()).toEqual([false, 0]);
  stage.run(0.8);
  expect(press()).toEqual([true, 1]);
});

test('he is asked to close an eye only where he would see less', () => {
  // The video is made available throughout, so the depth alone can decide whether the button
  // shows.
  vi.spyOn(mgrAd, 'preCheckAdNoCd').mockReturnValue(true);
  const offers = [2, 3, 4].map((depth) => {
    vi.spyOn(Tools, 'random').mockReturnValue(depth);
    const { dialog, gobang } = open();
    return [gobang.depth, dialog.buttonEasy.node.active];
  });
  expect(offers).toEqual([
    [2, false],
    [3, false],
    [4, true],
  ]);
});

test('five of the player win without a reply; the result comes once, after the stones have shone', () => {
  playAlongEdge(2);
  const fOnOver = vi.fn();
  const { dialog, gobang, place, count } = open({ fOnOver });
  for (let i = 0; i < 5; i++) {
    // The stones run down a diagonal: (3,9), (4,8), (5,7), (6,6), (7,5). Four replies and no fifth
    // make 9 stones on the board.
    place(3 + i, 9 - i);
    stage.run(1);
  }
  expect([count(), gobang.bPlaying, gobang.winPieces.length]).toEqual([9, false, 5]);
  // Tapped between the win and its result: the stones must stay, and nothing may be told yet.
  stage.tapText('悔棋');
  expect([count(), dialog.nodeResult.active, fOnOver.mock.calls.length]).toEqual([9, false, 0]);
  stage.run(3);
  // The two reports are one for the game played and one for the win.
  expect([dialog.nodeResult.active, commit.mock.calls.length, fOnOver.mock.calls.length]).toEqual([true, 2, 1]);
  stage.tapText('再来一局');
  expect([count(), gobang.bPlaying, dialog.nodeResult.active]).toEqual([0, true, false]);
});

test('the opponent wins as well, and a full board is a draw unless it holds a five', () => {
  playAlongEdge();
  const { gobang, place } = open();
  const ends = vi.fn();
  // Starting the board directly puts `ends` in place of the dialog's own callback, so the bare
  // result can be checked.
  gobang.tryStart(ends, 2);
  for (let i = 0; i < 5; i++) {
    // The player's stones jump between columns 9 and 3 on every second row, so they form no line
    // while the opponent completes his five.
    place(i * 2, i % 2 ? 3 : 9);
    stage.run(1);
  }
  stage.run(3);
  expect(ends.mock.calls).toEqual([[-1]]);
  gobang.tryStart(ends, 2);
  // rows of pairs never make a five
  for (let r = 0; r < 15; r++)
    for (let c = 0; c < 15; c++) gobang.placePiece(r, c, (Math.floor(c / 2) + r) % 2 ? 1 : -1);
  expect(gobang.checkFinised(7, 7, 1)).toBe(true);
  stage.run(4);
  expect(ends.mock.calls).toEqual([[-1], [0]]);
});

test('an extra stone gets no answer', () => {
  const { gobang, place, count } = open();
  gobang.bAdPiece = true;
  // The extra stone is used up by this move and the turn stays with the player. The next one is
  // answered, which makes 3 stones.
  place(7, 7);
  expect([gobang.bAdPiece, gobang.bPlaying]).toEqual([false, true]);
  place(7, 8);
  stage.run(2);
  expect(count()).toBe(3);
  // Taking back removes the reply and the stone before it, and leaves the extra one.
  gobang.regret();
  expect(count()).toBe(1);
});

test('a new game never gets the reply or the end of the old one', () => {
  const { gobang, place, count } = open();
  const ends = vi.fn();
  // The old game is dropped at two different moments after the stone. Both times the new board has
  // to stay empty for two seconds and wait for the player.
  for (const wait of [0.2, 0.51]) {
    gobang.tryStart(ends, 4);
    place(7, 7);
    stage.run(wait);
    gobang.tryStart(ends, 4);
    stage.run(2);
    expect([count(), gobang.bPlaying]).toEqual([0, true]);
  }
  // Here the old game has already been decided, but its end has not been told when the next game
  // begins.
  gobang.settlement(1);
  gobang.tryStart(ends);
  stage.run(4);
  expect([ends.mock.calls.length, [2, 3, 4].includes(gobang.depth)]).toEqual([0, true]);
});

test('a game that was left goes on where it was, with all that videos have paid for', () => {
  let left: any;
  const fOnPlay = (game: unknown) => {
    // The round trip through JSON proves that the saved game is plain data.
    left = JSON.parse(JSON.stringify(game));
  };
  const sitDown = (more = {}) => {
    for (const dialog of DialogBase.openDialogs) dialog.destroy();
    return open({ left, fOnPlay, ...more });
  };
  const reply = vi.spyOn(gobangai, 'turnInSteps');
  vi.spyOn(mgrAd, 'preCheckAdNoCd').mockReturnValue(true);
  vi.spyOn(Tools, 'random').mockReturnValue(4);

  const first = sitDown();
  first.place(7, 7);
  // closed while he thinks
  const second = sitDown();
  stage.run(2);
  // The search was asked once in all, about the stone at (7,7): the resumed game catches up on the
  // reply that the closed one still owed.
  expect([second.count(), second.gobang.bPlaying, second.gobang.depth, reply.mock.calls]).toEqual([
    2,
    true,
    4,
    [[7, 7]],
  ]);
  // These messages stand for two videos watched to the end. Both gains have to survive closing
  // without another stone being placed.
  MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId: 'video_gobang_extra' });
  MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId: 'video_gobang_easy' });
  const helped = sitDown();
  expect([helped.gobang.bAdPiece, helped.gobang.bLowered, helped.dialog.buttonEasy.node.active]).toEqual([
    true,
    true,
    false,
  ]);
  // Because of the extra stone there is no reply, so the saved camps end with the player's stone
  // and it is still his turn.
  helped.place(0, 0);
  const again = sitDown();
  expect([again.gobang.stones.map(([, , camp]) => camp), again.gobang.bPlaying]).toEqual([[1, -1, 1], true]);
  // his stones are known to him too: the last two can be taken back
  again.gobang.regret();
  expect(sitDown().gobang.stones).toEqual([[7, 7, 1]]);
});

test('an end that nobody has seen is told to whoever comes back, and the next game is kept as well', () => {
  const stones = [0, 1, 2, 3, 4].flatMap((c) => [
    [0, c, 1],
    [14, c * 2, -1],
  ]);
  // The first nine entries are five black stones in row 0 and four white ones in row 14, so the
  // game ends with Black's winning move.
  const context = { left: { depth: 2, stones: stones.slice(0, 9) }, fOnOver: vi.fn(), fOnPlay: vi.fn() };
  const { dialog, gobang } = open(context);
  expect([gobang.bPlaying, gobang.winPieces.length]).toEqual([false, 5]);
  stage.run(4);
  expect([dialog.nodeResult.active, context.fOnOver.mock.calls.length, commit.mock.calls.length]).toEqual([true, 1, 2]);
  context.fOnPlay.mockClear();
  // While the result shows, a video must not save the finished game again. The extra stone it
  // brought is kept for the next one.
  MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId: 'video_gobang_extra' });
  expect(context.fOnPlay).not.toHaveBeenCalled();
  stage.tapText('再来一局');
  expect(context.fOnPlay.mock.lastCall?.[0]).toMatchObject({ stones: [], bAdPiece: true });
});

test.each([
  ['only the kind of board is known', undefined],
  [
    'two stones lie on one point',
    [
      [7, 7, 1],
      [7, 7, -1],
    ],
  ],
  ['a stone lies beside the board', [[7, 15, 1]]],
  ['white has begun', [[7, 7, -1]]],
  ['stones are something else', [null]],
])('a new game begins when %s', (_, stones) => {
  // Without stones there is nothing to restore at all. In each case the board has to come up empty
  // instead of failing.
  expect(open({ left: stones && { depth: 2, stones } }).count()).toBe(0);
});
