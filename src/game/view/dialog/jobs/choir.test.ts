/*
 * Plays the singing game through its real dialogs on a test stage, with simulated time and taps.
 * Before each test a small game is set up whose two songs share one tune, and the report to the
 * tasks is replaced by a spy. The open helper starts a song and returns functions to sing, to read
 * the state and to compare the places of the notes. The tests then follow the states from hearing
 * the tune to singing and payment, and check gold, reports and buttons.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import notes from '../../../../../content/tables/chorus_note_db';
import type { TestStage } from '../../../../engine/test/TestStage';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrChorus } from '../../../manager/mgrChorus';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { mgrTask } from '../../../manager/mgrTask';
import { startTestGame } from '../../../test/startTestGame';
import { CHORUS_STATE, vChorusGameDialog } from './vChorusGameDialog';
import { vChorusResultDialog } from './vChorusResultDialog';

/**
 * The item id of the money, the same as in the item table set up below.
 */
const GOLD = 2;
/**
 * Note ids in the order to be sung; note 3 comes twice.
 */
const TUNE = [1, 3, 4, 3];
let stage: TestStage;
let commit: ReturnType<typeof vi.spyOn>;

beforeAll(() => loadTemplates('dialog/vChorusGameDialog', 'dialog/vChorusResultDialog', 'node/vChorusGameNote'));
beforeEach(() => {
  startTestGame({
    item_template_db: { 2: { id: 2, flag: 1 } },
    chorus_note_db: notes,
    chorus_config_db: { 1: { id: 1, type1Score: 8, type2Score: 12 } },
    chorus_stage_db: {
      1: { id: 1, type: 1, notes: TUNE, sucNum: 3, countDown: 10 },
      2: { id: 2, type: 2, notes: TUNE, sucNum: 3, countDown: 10 },
    },
    ad_event_db: { video_chorus_re_show: { id: 'video_chorus_re_show' } },
  });
  stage = openTestScreen();
  registerView('vChorusGameDialog', vChorusGameDialog);
  registerView('vChorusResultDialog', vChorusResultDialog);
  // Reports are only recorded, so no task reacts to them.
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

/**
 * Counts just the reports of a played song; other messages are ignored.
 */
const reports = () => commit.mock.calls.filter(([name]: unknown[]) => name === 'MSG_PLAY_CHORUS').length;
const gold = () => mgrBag.getItemAmount(GOLD);

function open(type: number) {
  const dialog = mgrDirector.openDialog<vChorusGameDialog>('vChorusGameDialog', { type });
  stage.run(0.1);
  const places = () => dialog.noteItems.map(({ x, y }) => `${x},${y}`).join(' ');
  const sing = (ids: number[]) => {
    // Note ids begin at 1, the items at index 0. The taps follow each other without a pause, and
    // time runs only after the last.
    for (const id of ids) stage.tapNode(dialog.noteItems[id - 1]);
    stage.run(0.3);
  };
  const state = () => dialog.fsm.getCurState();
  return { dialog, places, sing, state };
}

test('after the tune, who sings it back is paid for every right note, and asked to go on', () => {
  const { dialog, sing, state, places } = open(1);
  const before = places();
  // Tapped while the tune is still being shown; the sums below prove that these two earn nothing.
  sing([1, 2]);
  stage.run(7);
  expect(state()).toBe(CHORUS_STATE.waitBegin);
  stage.tapText('开始挑战');
  stage.run(0.1);
  expect([state(), places()]).toEqual([CHORUS_STATE.game, before]);
  // Against 1, 3, 4, 3 the second note is wrong and three are right: 3 * 8 = 24 gold. The last two
  // taps come after the end of the tune and add nothing.
  sing([1, 2, 4, 3, 1, 1]);
  expect([gold(), reports()]).toEqual([24, 1]);
  // Longer than the countdown of 10 seconds, to show that a finished song isn't paid or reported
  // again when its time would be over.
  stage.run(12);
  expect([gold(), reports()]).toEqual([24, 1]);
  stage.tapText('继续挑战');
  stage.run(1);
  expect(state()).toBe(CHORUS_STATE.showHow);
  stage.run(8);
  stage.tapText('开始挑战');
  stage.run(0.1);
  // One right note, then the time runs out: 24 + 8 = 32 gold. One is below the needed three, so
  // the offer is to try again.
  sing([1]);
  stage.run(11);
  expect([gold(), reports(), stage.texts().includes('重新挑战')]).toEqual([32, 2, true]);
  stage.tapText('确 定');
  stage.run(1);
  expect([dialog.isValid, DialogBase.hasDialogExists()]).toEqual([false, false]);
});

test('no note of the last try glows when the tune is heard again', () => {
  const { dialog, sing } = open(1);
  stage.run(7);
  stage.tapText('开始挑战');
  stage.run(0.1);
  for (const id of [5, 6, 7]) sing([id]);
  // The fourth tap fills the last place of the tune, so the try ends right after a note was
  // struck.
  stage.tapNode(dialog.noteItems[1]);
  stage.run(1);
  stage.tapText('重新挑战');
  // Small steps, so that the glow is checked within 0.05 seconds of the notes coming back, before
  // it could fade by itself.
  while (!dialog.nodeNoteRoot.active) stage.run(0.05);
  expect(dialog.noteItems.filter(({ nodeHighLight }) => nodeHighLight.opacity > 0)).toEqual([]);
});

test('a place that was sung wrong is crossed out', () => {
  const { dialog, sing } = open(1);
  stage.run(7);
  stage.tapText('开始挑战');
  stage.run(0.1);
  // The first note is right and the second wrong, so only the second bead gets a child, the cross.
  sing([TUNE[0], 7]);
  expect(dialog.nodeBeads.children.map((bead) => bead.childCount)).toEqual([0, 1, 0, 0]);
});

test('every song is paid; after the third of a day nobody asks for another, until the next morning', () => {
  const offer = { id: 1, type: 312, Condition: 'TODAYEVENT(MSG_SONGS_SUNG)==0' };
  startTestGame({ fix_NPC_option_db: { 1: offer }, chorus_config_db: { 1: { id: 1, type1Score: 8, type2Score: 12 } } });
  // The spy would swallow the events of the day, and the offer's condition depends on their count.
  commit.mockRestore();
  // a turn without a right note is no song
  const songs = [0, 4, 4, 1, 4].map((rights) => [mgrChorus.payTurn(2, rights), mgrChorus.isSongWanted()]);
  // Type 2 pays 12 for a right note, so 4 give 48 and 1 gives 12. The turn with 0 isn't counted,
  // which makes the 12 the third song; the fifth turn is still paid in full.
  expect(songs).toEqual([
    [0, true],
    [48, true],
    [48, true],
    [12, false],
    [48, false],
  ]);
  const [cbGoOn, cbReStart, cbClose] = Array(3).fill(() => {});
  const context = { bSuc: true, rewardScore: 48, cbGoOn, cbReStart, cbClose };
  const dialog = mgrDirector.openDialog<vChorusResultDialog>('vChorusResultDialog', context);
  stage.run(2);
  // Even after a success only the closing button is left, since the songs of this day are used up.
  expect([dialog.buttonGoOn, dialog.buttonReStart, dialog.buttonSure].map(({ node }) => node.active)).toEqual([
    false,
    false,
    true,
  ]);
  mgrGameTimer.tryOpenNewDay();
  expect(mgrChorus.isSongWanted()).toBe(true);
});

test('in the hard song the notes change their places before the clock runs', () => {
  const { state, places } = open(2);
  const before = places();
  stage.run(7);
  stage.tapText('开始挑战');
  stage.run(0.45);
  // The places are still the old ones shortly before the half second; they change on the way from
  // begin to game.
  expect([state(), places()]).toEqual([CHORUS_STATE.begin, before]);
  stage.run(0.5);
  expect([state(), places() === before]).toEqual([CHORUS_STATE.game, false]);
});

test('a video shows the tune again only while the player may ask for it; a question stops the clock', () => {
  const { dialog, state } = open(1);
  const seen = () => MsgHandler.sendMsg('MSG_AD_EVENT_SUCCESSD', { adEventId: 'video_chorus_re_show' });
  stage.run(7);
  // Sent while the game waits for the start, so the tune is shown again.
  seen();
  stage.run(0.1);
  expect(state()).toBe(CHORUS_STATE.showHow);
  stage.run(7);
  stage.tapText('开始挑战');
  stage.run(0.1);
  // The same message during the game must change nothing: the state below is still game.
  seen();
  stage.tapNode(dialog.buttonClose.node);
  stage.run(0.1);
  const left = dialog.countDownGameDur;
  // Twice the countdown, so the time left can stay equal only if the open question holds the
  // clock.
  stage.run(20);
  expect([state(), dialog.countDownGameDur, gold()]).toEqual([CHORUS_STATE.game, left, 0]);
  stage.tapText('确定');
  stage.run(1);
  expect(DialogBase.hasDialogExists()).toBe(false);
});

// Type 0 has no song behind it: seven taps and 20 seconds lead to no other state and to no pay.
test('without a song the notes only sound', () => {
  const { dialog, sing, state } = open(0);
  sing([1, 2, 3, 4, 5, 6, 7]);
  stage.run(20);
  expect([state(), dialog.nodeSinger.active, gold()]).toEqual([CHORUS_STATE.freeGame, false, 0]);
});
