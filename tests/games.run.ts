/*
 * Opens single dialogs of the game in a browser page and plays them with taps: an endgame, a song,
 * a part of a shift and a duel. Callbacks that run in the page reach the game's objects through
 * its globals, typed as World, while ChessProof works out the moves here in the test process. One
 * server feeds all tests, but each opens its own pages, so they can run at the same time.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ChessProof } from '../src/game/boards/chessProof';
import type { mgrBag } from '../src/game/manager/mgrBag';
import type { mgrGame } from '../src/game/manager/mgrGame';
import type { vChessDialog } from '../src/game/view/dialog/boards/vChessDialog';
import type { vChorusGameDialog } from '../src/game/view/dialog/jobs/vChorusGameDialog';
import type { vQuarrelDialog } from '../src/game/view/dialog/jobs/vQuarrelDialog';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';

interface World {
  mgrBag: typeof mgrBag;
  mgrGame: typeof mgrGame;
  vChessDialog: vChessDialog;
  vChorusGameDialog: vChorusGameDialog;
  vQuarrelDialog: vQuarrelDialog;
}

const COLUMNS = 9;

let server: Served;
beforeAll(async () => {
  server = await serveSources();
});
afterAll(() => server?.close());

async function open(view: string, context = {}): Promise<Game> {
  const query = `scene=data&open=${view}&context=${encodeURIComponent(JSON.stringify(context))}`;
  const game = await Game.open({ url: `${server.url}preview.html?${query}` });
  await game.page.waitForSelector('body[data-ready=yes]');
  return game;
}

const gold = (game: Game) => game.page.evaluate(() => (globalThis as unknown as World).mgrBag.getItemAmount(2));

/** touches what the hand of the tutorial points at, until it has shown what comes next */
async function follow(game: Game, name: string, done: () => Promise<boolean>): Promise<void> {
  // At most 60 rounds of half a second. Running out raises no error here; the steps that follow
  // notice it. The hand is looked up anew in each round, because it moves on.
  for (let i = 0; i < 60 && !(await done()); i++) {
    const place = await game.withStage((stage, wanted) => {
      const node = stage.root.findDeep(wanted as string);
      return node?.activeInTree ? node.localToScreen(0, 0) : null;
    }, name);
    // Stage coordinates count from the bottom, taps from the top of a view 1024 high: a y of 300
    // is tapped at 724.
    if (place) await game.tap(place.x, 1024 - place.y);
    await game.pass(0.5);
  }
}

/** the board as soon as the player may move or the game is over */
function boardOf(game: Game): Promise<{ map: string[][]; isOver: boolean }> {
  // A false result makes until ask again. During play the map counts only once neither isThinking
  // nor AITimer is set; a finished game is reported at once.
  return game.until(() => {
    const { vChessDialog } = globalThis as unknown as World;
    const { bPlaying, isThinking, AITimer, map } = vChessDialog.chess;
    return (!bPlaying || !(isThinking || AITimer)) && { map: map as string[][], isOver: !bPlaying };
  });
}

test.concurrent('an endgame is won by its solution with a finger, and the win is noted once', async () => {
  const game = await open('vChessDialog');
  // Fields are numbered row by row: 25 is row 2, column 7, and so p_l2/p_7.
  const tap = (at: number) => game.tapNode(`p_l${Math.floor(at / COLUMNS)}/p_${at % COLUMNS}`);
  for (let left = 8; left > 0; left--) {
    const { map, isOver } = await boardOf(game);
    if (isOver) break;
    // Worked out anew from the board at hand, so the opponent's last answer is taken into account.
    const [from, to] = new ChessProof(map).nextMove() ?? [0, 0];
    await tap(from);
    await tap(to);
  }
  await game.tapNode('CC_buttonSure');
  const wins = await game.page.evaluate(() => (globalThis as unknown as World).mgrGame.getTodayChessCount());
  expect(wins).toBe(1);
  await game.close();
});

test.concurrent('a song and a part of a shift are paid', async () => {
  const song = await open('vChorusGameDialog', { type: 1 });
  // Also the base for the shift further down, which runs in a page of its own: both pages have to
  // begin with the same gold.
  const before = await gold(song);
  await song.tapNode('CC_buttonBegin');
  // Turns the ids of the tune into places in noteItems, whose order needn't be that of the tune.
  const tune = await song.page.evaluate(() => {
    const { vChorusGameDialog } = globalThis as unknown as World;
    const { notes = [] } = vChorusGameDialog.stageData ?? {};
    return notes.map((id) => vChorusGameDialog.noteItems.findIndex(({ noteId }) => noteId === id));
  });
  await song.waitForNode('CC_nodeNoteRoot');
  for (const index of tune) {
    const place = await song.withStage((_, i) => {
      const note = (globalThis as unknown as World).vChorusGameDialog.noteItems[i as number];
      return note.localToScreen(0, 0);
    }, index);
    await song.tap(place.x, 1024 - place.y);
  }
  await song.tapNode('CC_buttonSure');
  // Eight for each note, so a tune of five notes pays 40.
  expect(await gold(song)).toBe(before + tune.length * 8);
  await song.close();

  const shift = await open('vPackageCheckDialog');
  // the first parcel is harmless, and a hand shows what to do
  await follow(shift, 'CC_nodeCheckScreen', () => shift.isShown('CC_LB_nodeBtns'));
  await follow(shift, 'CC_buttonYes', async () => (await gold(shift)) > before);
  await shift.tapNode('CC_buttonClose');
  await shift.tapNode('CC_button2');
  await shift.tapNode('CC_LB_buttonOk');
  expect(await gold(shift)).toBe(before + 15);
  await shift.close();
});

test.concurrent('a duel takes a blow, and ends when its time is up', async () => {
  const duel = await open('vQuarrelDialog', { stageId: 3 });
  await duel.tapNode('CC_buttonOption2');
  // The same call that sees the first blow cuts the remaining time to 0.5, so the duel ends by its
  // clock without a wait for the rest of it.
  await duel.until(() => {
    const { vQuarrelDialog } = globalThis as unknown as World;
    if (vQuarrelDialog.herHPHurtCount < 1) return false;
    vQuarrelDialog.restTime = 0.5;
    return true;
  });
  await duel.waitForNode('CC_nodeResult2');
  await duel.close();
});
