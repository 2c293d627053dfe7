/*
 * Drives the ball draw and the scratch card through a test stage, as a finger would, and checks
 * what is shown, what is paid and when. Before a test the game is started with its clock at 30000,
 * a stage is opened, and tips are gathered in an array. A test then opens a dialog, taps or rubs,
 * and lets the stage run until the outcome is due. The managers outlive a single test, so debug
 * settings and open dialogs have to be cleared afterwards.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { mgrLottery } from '../../../manager/lottery/mgrLottery';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { registerComponents } from '../../../registerComponents';
import { luckTables } from '../../../test/luckTables';
import { startTestGame } from '../../../test/startTestGame';
import type { vLotteryDialog } from './vLotteryDialog';
import type { vLotteryShakeBallDialog } from './vLotteryShakeBallDialog';

let stage: TestStage;
let tips: string[];

const VIEWS = ['vLotteryShakeBallDialog', 'vLotteryShakeBallResultDialog', 'vLotteryDialog'];

beforeAll(() => loadTemplates(...VIEWS.map((name) => `dialog/${name}`), 'node/vLotteryBallItem'));
beforeEach(() => {
  // Spies left by the test before must go first, or a draw fixed there would also decide this one.
  vi.restoreAllMocks();
  startTestGame(luckTables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  stage = openTestScreen();
  registerComponents();
  tips = [];
  // The tip is recorded instead of shown, so its wording and order can be compared.
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
});
// The clearing comes before the check, so a failed check leaves no dialog or debug flag to the
// next test.
afterEach(() => {
  mgrLottery.bDebug = false;
  DialogBase.destroyAll();
  expect(stage.host.errors()).toEqual([]);
});

/**
 * Adds only the difference, which may be negative: with 1500 in the bag, own(900) adds -600.
 */
const own = (gold: number) => mgrBag.addItemAmount(2, gold - mgrBag.getItemAmount(2), '');
const gold = () => mgrBag.getItemAmount(2);

function openDrum(): vLotteryShakeBallDialog {
  const dialog = mgrDirector.openDialog<vLotteryShakeBallDialog>('vLotteryShakeBallDialog');
  stage.run(0.5);
  return dialog;
}

/**
 * Taps the cells one after another without running the stage in between. A number that isn't found
 * is passed over silently, so a wrong number shows up only in the assertions.
 */
const tapNumbers = (dialog: vLotteryShakeBallDialog, ...numbers: number[]) => {
  for (const number of numbers) {
    const cell = stage.findText(String(number), dialog.nodeNumbers);
    if (cell) stage.tapNode(cell);
  }
  stage.run(0.3);
};

test('five numbers and no more; a number that is given back leaves its place to the next', () => {
  const dialog = openDrum();
  tapNumbers(dialog, 3, 8, 14, 21);
  expect(dialog.nodeMultiple.active).toBe(false);
  tapNumbers(dialog, 29, 30);
  expect([dialog.selectedBallNums, dialog.nodeMultiple.active]).toEqual([[3, 8, 14, 21, 29], true]);
  tapNumbers(dialog, 8);
  // With 8 given back only four are chosen, so the multiplier is hidden again. The 30 refused
  // before now takes the free place 2, and the other places don't move.
  expect(dialog.nodeMultiple.active).toBe(false);
  tapNumbers(dialog, 30);
  expect(dialog.selectedInfo).toEqual({ 1: 3, 2: 30, 3: 14, 4: 21, 5: 29 });
});

test('a draw is paid when it begins, and its prize when the last ball has landed', () => {
  own(1500);
  const dialog = openDrum();
  tapNumbers(dialog, 1, 2, 3, 4, 5);
  stage.tapNode(dialog.buttonRight.node);
  // Fixes the draw before the shake: 2, 4 and 5 are among the chosen numbers, 17 and 30 are not.
  vi.spyOn(mgrLottery, 'generateRewardBallNums').mockReturnValue([4, 2, 5, 17, 30]);
  stage.tapNode(dialog.buttonShake.node);
  stage.run(0.1);
  // One step up costs 1000, so 1500 falls to 500 as soon as the draw starts.
  expect(gold()).toBe(500);
  tapNumbers(dialog, 9);
  stage.tapNode(dialog.buttonClose.node);
  // While the balls roll, neither a number nor the close button is obeyed; each answers with its
  // own tip.
  expect([tips, dialog.isValid]).toEqual([['正在摇号中！', '正在摇号中...'], true]);
  stage.run(8.8);
  // About 9.2 after the first check's start four balls lie there, and the prize of 5000 is still
  // to come.
  expect([dialog.showedBallNum, gold()]).toEqual([4, 500]);
  stage.run(1.4);
  expect([gold(), mgrGameTimer.getTodayTime()]).toEqual([5500, 30300]);
  stage.run(2);
  expect(stage.texts()).toContain('5000');
  stage.tapText('确定');
  stage.run(0.3);
  expect([DialogBase.hasDialogExists(), gold(), tips.at(-1)]).toEqual([false, 5500, '消耗时间5分钟']);
});

test('one step above the purse can be seen, not played', () => {
  own(900);
  const dialog = openDrum();
  tapNumbers(dialog, 1, 2, 3, 4, 5);
  stage.tapNode(dialog.buttonRight.node);
  // The first step costs 1000 against a purse of 900: it is displayed with the cost in red, but a
  // second step and the shake itself are both refused.
  expect([dialog.multiple, dialog.labelCost.node.color]).toEqual([1, 0xfd2020]);
  stage.tapNode(dialog.buttonRight.node);
  stage.tapNode(dialog.buttonShake.node);
  stage.run(0.5);
  expect([tips, dialog.multiple, gold()]).toEqual([['余额不足!无法加倍!', '余额不足!'], 1, 900]);
  stage.tapNode(dialog.buttonClose.node);
  expect(dialog.isValid).toBe(false);
});

test('a note with lucky numbers holds for the free draw, and is gone after any', () => {
  mgrLottery.generateShakeBallInfo();
  const lucky = mgrLottery.getShakeBallNums() ?? [];
  const dialog = openDrum();
  // Ten candidates are enough: even if five lucky numbers all lie within 1 to 10, five others
  // remain to make a losing choice.
  const others = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].filter((num) => !lucky.includes(num)).slice(0, 5);
  tapNumbers(dialog, ...others);
  stage.tapNode(dialog.buttonShake.node);
  stage.run(11);
  expect([dialog.rewardBallNums, mgrLottery.getShakeBallInfo()]).toEqual([lucky, null]);
  expect(stage.texts()).toContain('很遗憾你未摇中！');
});

/** to and fro over the whole foil of the card */
function rubCard(): void {
  // Strokes lie 24 apart, from 70 to 550, which makes 21 passes across the card.
  for (let y = 70; y < 560; y += 24) stage.drag(50, 262 + y - 36, 526, 262 + y - 36, 40);
}

test('the card pays its neighbours with the multiplier, once all are found', () => {
  mgrLottery.bDebug = true;
  // Fixes the outcome of the card, which is why the debug flag is set before the dialog opens.
  mgrLottery.tempLotteryInfo = { winPatternId: 2, winNum: 3, magnification: 2 };
  const tables = { ...luckTables, lottery_base_config_db: { 1: { id: 1, goldRatio: 0, goldMoney: 20, price: 50 } } };
  // Starts the game again with a changed table; goldRatio 0 leaves the neighbours plain, so only
  // their own sums count.
  startTestGame(tables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  stage.host.install();
  own(0);
  const dialog = mgrDirector.openDialog<vLotteryDialog>('vLotteryDialog');
  stage.run(0.5);
  expect(dialog.bonus.filter(Boolean)).toEqual([4, 8, 12]);
  rubCard();
  // The card is finished at once, but the gold is checked only after a further wait. It comes to 2
  // * (4 + 8 + 12) = 48, and closing adds nothing more.
  expect(dialog.bFinish).toBe(true);
  stage.run(3);
  expect([gold(), dialog.labelRaward.text, mgrGameTimer.getTodayTime()]).toEqual([48, '48', 30300]);
  stage.tapText('关 闭');
  stage.run(0.5);
  expect([gold(), DialogBase.hasDialogExists()]).toEqual([48, false]);
});

test('a golden neighbour brings twenty more, times the multiplier', () => {
  mgrLottery.bDebug = true;
  mgrLottery.tempLotteryInfo = { winPatternId: 2, winNum: 1, magnification: 3 };
  const tables = { ...luckTables, lottery_base_config_db: { 1: { id: 1, goldRatio: 1, goldMoney: 20, price: 50 } } };
  startTestGame(tables, { mgrGameTimer: { curRecord: { time: 30000 } } });
  stage.host.install();
  own(0);
  const dialog = mgrDirector.openDialog<vLotteryDialog>('vLotteryDialog');
  stage.run(0.5);
  // The 20 of goldMoney is added before multiplying: 3 * (4 + 20) = 72, not 3 * 4 + 20 = 32.
  expect(dialog.totalIncome).toBe(3 * (4 + 20));
  rubCard();
  stage.run(3);
  expect(gold()).toBe(72);
});
