/*
 * Plays the box-opening dialog and its reward dialog on a test stage, where time passes through
 * stage.run and taps are made by hand. Before each test a game is started with a one-entry reward
 * pool, and the views are registered before a dialog is opened. Mocked numbers make the course of
 * the blows exact, and the outcome is read from the progress bar, the bag and the list of open
 * views.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrCop } from '../../../manager/host/mgrCop';
import { mgrBag } from '../../../manager/mgrBag';
import { startTestGame } from '../../../test/startTestGame';
import { vInertialClickDialog } from './vInertialClickDialog';
import { vInertialRewardDialog } from './vInertialRewardDialog';

const GOLD = 2;
const reward = { group: 1, weight: 1, itemId: GOLD, amount: 50 };
let stage: TestStage;

beforeAll(() => loadTemplates('dialog/vInertialClickDialog', 'dialog/vInertialRewardDialog'));
afterEach(() => {
  mgrDirector.removeCurScene();
  vi.restoreAllMocks();
});

function begin(pool: object) {
  // The pool is a parameter because the empty-pool test calls this again after beforeEach; from
  // then on `stage` points to the newer screen.
  startTestGame({ item_template_db: { 2: { id: 2, icon: '', flag: 1 } }, inertial_click_reward_pool: pool });
  stage = openTestScreen();
  registerView('vInertialClickDialog', vInertialClickDialog);
  registerView('vInertialRewardDialog', vInertialRewardDialog);
}

function open(): vInertialClickDialog {
  const dialog = mgrDirector.openDialog<vInertialClickDialog>('vInertialClickDialog');
  stage.run(0.5);
  return dialog;
}

beforeEach(() => begin({ 1: { id: 1, ...reward } }));

test('who stops loses ground, and nobody leaves after the first blow', () => {
  // The mock answers 0.1 whatever is asked for, and the first blow then fills a tenth of the bar.
  vi.spyOn(mgrCop, 'getNumberValue').mockReturnValue(0.1);
  const dialog = open();
  stage.tapNode(dialog.buttonOpen.node);
  expect(dialog.buttonClose.node.active).toBe(false);
  expect(dialog.progressBarBox.progress).toBeCloseTo(0.1);
  stage.run(1);
  expect(dialog.progressBarBox.progress).toBeLessThanOrEqual(0);
  expect(dialog.progressBarBox.progress).toBeGreaterThan(-0.012);
});

test('without a useful speed the box opens all the same, once, and the find is there before it is seen', () => {
  vi.spyOn(mgrCop, 'getNumberValue').mockReturnValue(Number.NaN);
  vi.spyOn(Tools, 'random').mockReturnValue(85);
  const dialog = open();
  const blows = () => {
    // Twenty blows are the limit, so a box that stays shut yields 0 instead of an endless loop.
    // Counting starts at 1, which keeps 0 free for that meaning.
    for (let i = 1; i <= 20; i++) {
      stage.tapNode(dialog.buttonOpen.node);
      if (dialog.bOver) return i;
    }
    return 0;
  };
  expect(blows()).toBe(9);
  // One more tap after the end must not pay again: the bag holds 50 afterwards, not 100.
  stage.tapNode(dialog.buttonOpen.node);
  stage.run(1.5);
  expect([mgrBag.getItemAmount(GOLD), Object.keys(DialogBase.CUR_VIEWS)]).toEqual([50, ['vInertialRewardDialog']]);
  stage.tapText('确 定');
  stage.run(1);
  expect([mgrBag.getItemAmount(GOLD), DialogBase.hasDialogExists()]).toEqual([50, false]);
});

test('an empty pool gives nothing and holds nobody', () => {
  begin({});
  mgrDirector.openDialog('vInertialRewardDialog');
  stage.run(0.5);
  expect([DialogBase.hasDialogExists(), mgrBag.getItemAmount(GOLD)]).toEqual([false, 0]);
});
