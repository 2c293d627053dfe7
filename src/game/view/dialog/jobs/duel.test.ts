/*
 * Fights the duel of words through its real dialog on a test stage, with the game's own tables of
 * questions and answers. The helpers run time until a wanted state is reached and then tap a good
 * or a bad answer. Most cases watch two hit counters, the bar and the single report at the end;
 * the last one measures where speech and thrown letters lie on the screen.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import configs from '../../../../../content/tables/quarrel_base_config_db';
import stages from '../../../../../content/tables/quarrel_db';
import options from '../../../../../content/tables/quarrel_option_db';
import questions from '../../../../../content/tables/quarrel_question_db';
import { Label, SceneNode } from '../../../../engine';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrTask } from '../../../manager/mgrTask';
import { startTestGame } from '../../../test/startTestGame';
import { throwWords } from './FlyingWords';
import { QUARREL_STATE, vQuarrelDialog } from './vQuarrelDialog';

let stage: TestStage;
let commit: ReturnType<typeof vi.spyOn>;

beforeAll(() => loadTemplates('dialog/vQuarrelDialog'));
beforeEach(() => {
  startTestGame({
    quarrel_base_config_db: configs,
    quarrel_db: stages,
    quarrel_question_db: questions,
    quarrel_option_db: options,
  });
  stage = openTestScreen();
  registerView('vQuarrelDialog', vQuarrelDialog);
  commit = vi.spyOn(mgrTask, 'commitData').mockImplementation(() => {});
});
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

/**
 * Searches by the id field of the options; type 1 marks a good answer.
 */
const typeOf = (id: number) => Object.values(options).find((option) => option.id === id)?.type;

function open(stageId?: number) {
  const dialog = mgrDirector.openDialog<vQuarrelDialog>('vQuarrelDialog', { stageId });
  const state = () => dialog.fsm.getCurState();
  const waitFor = (wanted: QUARREL_STATE) => {
    // Gives up after 400 steps, 40 seconds of game time, or when the dialog is gone. It doesn't
    // fail by itself; the checks after it do.
    for (let i = 0; i < 400 && dialog.isValid && state() !== wanted; i++) stage.run(0.1);
  };
  /** answers one question after the other, well or badly */
  const answer = (...good: boolean[]) => {
    for (const isGood of good) {
      waitFor(QUARREL_STATE.ST_SELECT);
      // The answers are looked up on the buttons as they are now, so the test doesn't depend on
      // their order.
      const index = dialog.curOptionIds.findIndex((id) => (typeOf(id) === 1) === isGood);
      stage.run(0.5);
      stage.tapNode([dialog.buttonOption1, dialog.buttonOption2, dialog.buttonOption3][index].node);
      stage.run(0.1);
    }
  };
  return { dialog, state, waitFor, answer };
}

// Columns: stage, answers, report, and the hits on the player and on her. A good answer hits her,
// a bad one the player. The report joins the stage with 1 for won or 2 for lost; stage 0 is
// reported as stage 1. In stage 2 a single bad answer already loses.
test.each([
  [1, [true, true, true], '1_1', [0, 3]],
  [2, [true, false, true], '2_2', [1, 2]],
  [0, [false, false, false], '1_2', [3, 0]],
  [3, [true, true, true], '3_1', [0, 3]],
])('stage %d, answered %j, is reported as %s', (stageId, answers, report, hits) => {
  const { dialog, answer, waitFor } = open(stageId);
  answer(...answers);
  waitFor(QUARREL_STATE.ST_SETTLE);
  expect([dialog.myHurtCount, dialog.herHPHurtCount]).toEqual(hits);
  // Each hit takes a third of her bar, so two hits leave about 0.33.
  expect(dialog.progressBarHer.progress).toBeCloseTo(1 - hits[1] / 3);
  stage.run(1);
  const won = report.endsWith('_1');
  expect(stage.texts()).toContain(won ? '满场举牌，心服口服！' : '没说过…');
  stage.run(3);
  expect(stage.texts().join()).toContain(won ? '你说赢了' : '没说过');
  // The whole list of calls is compared, so a second report would fail too.
  expect(commit.mock.calls).toEqual([['MSG_FINISH_QUARREL', 1, report]]);
  expect(DialogBase.hasDialogExists()).toBe(false);
});

test.each([
  ['while a challenge is spoken', QUARREL_STATE.ST_GIRLFRIEND_SAY, 0],
  ['while the answers wait', QUARREL_STATE.ST_SELECT, 0],
  ['while a blow lands', QUARREL_STATE.ST_SELECT_OVER, 7],
])('time that runs out %s loses at once, and nothing goes on', (_, when, seconds) => {
  const { dialog, answer, waitFor, state } = open(1);
  if (when === QUARREL_STATE.ST_SELECT_OVER) answer(true);
  waitFor(when);
  // Moves into the middle of the state; for the blow it is still the same state after 7 seconds.
  stage.run(seconds);
  expect(state()).toBe(when);
  // Less than the next step of 0.1 seconds, so the time is over within that step.
  dialog.restTime = 0.01;
  stage.run(0.1);
  const frozen = [dialog.herHPHurtCount, dialog.progressBarHer.progress];
  expect([state(), dialog.labelCountDown.text]).toEqual([QUARREL_STATE.ST_SETTLE, '0']);
  stage.run(2);
  // A blow that was on its way when the time ran out must not land afterwards.
  expect([dialog.herHPHurtCount, dialog.progressBarHer.progress]).toEqual(frozen);
  stage.run(3);
  // Lost, even in the case where the one answer given was good.
  expect(commit.mock.calls).toEqual([['MSG_FINISH_QUARREL', 1, '1_2']]);
});

test('what is said and thrown stays on the screen, and no letter changes its line', () => {
  const { dialog, waitFor } = open(1);
  waitFor(QUARREL_STATE.ST_SELECT);
  const longest = Object.values(options).sort((a, b) => b.optionSay.length - a.optionSay.length)[0];
  const edge = mgrDirector.fullWidth / 2;
  dialog.showDialogue(longest.optionSay, dialog.nodeRole);
  const label = dialog.nodeRoot.children.at(-1)?.findDeep('label')?.getComponent(Label);
  if (!label) throw new Error('nobody speaks');
  let before: string[] = [];
  for (let i = 0; i < longest.optionSay.length; i++) {
    stage.run(0.1);
    const lines = label.lines.map(({ text }) => text);
    // The text grows letter by letter. Lines of one step must begin with those of the step before,
    // so a letter that has appeared never jumps to the next line.
    expect(lines.join('\n').startsWith(before.join('\n'))).toBe(true);
    before = lines;
  }
  expect(before.join('')).toBe(longest.optionSay);
  const { x } = label.node.toWorld(-label.node.width / 2, 0);
  // The left edge of the label, brought into the coordinates of the root, where the middle of the
  // screen is 0.
  expect(dialog.nodeRoot.toLocal(x, 0).x).toBeGreaterThan(-edge);

  const target = new SceneNode();
  // Seven letters are the most that are thrown. Unshrunk they would take 7 * 28 + 60 * 4 = 436
  // units; with less room they are scaled down to fit.
  throwWords(target, '一二三四五六七', { from: { x: -140, y: 0 }, to: { x: 160, y: 0 }, outline: 0 });
  // No time has run, so the letters are still at the places where they pop up.
  for (const letter of target.children) expect(letter.x + letter.width / 2).toBeLessThan(edge);
});
