/*
 * Tests the task dialog, and the slip by which a chain offers itself, through the real managers on
 * a test screen. Before each test a fresh game is started from the shared tables; two tests start
 * it again with rows of their own. Most tests unlock tasks and commit progress first, then open
 * the dialog and read the texts it shows.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { TestStage } from '../../../../engine/test/TestStage';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrGuide } from '../../../manager/mgrGuide';
import { E_TASK_STATE, mgrTask } from '../../../manager/mgrTask';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { startTestGame } from '../../../test/startTestGame';
import { vSeriesTaskReceiveDialog } from './vSeriesTaskReceiveDialog';
import { vTaskDialog } from './vTaskDialog';

/**
 * Each step is tied to the base task with its own id unless more says otherwise; more is spread
 * last, so it wins over the defaults.
 */
const step = (id: number, title: string, taskLine: number, more = {}) => ({
  id,
  title,
  taskLine,
  nextId: 0,
  brachStartIds: [],
  baseTaskId: id,
  condition: '',
  param: [],
  rewardItems: [],
  bringItemIds: [],
  shortDesc: '钓鱼 %c/%m',
  desc: '去河边',
  ...more,
});
const watch = (id: number, exeValue: number) => ({
  id,
  exeMsg: 'MSG_FISHING',
  param: '',
  symbol: 'ACCUMULATE',
  exeValue,
});
const byId = (...rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));
const tables = {
  plot_main_task_db: byId(
    step(1, '大鱼', 1),
    step(2, '约会', 2),
    step(3, '很多鱼', 3),
    step(9, '一扇窗', 1, { firstReceiveTitle: '还有空房吗？' }),
  ),
  task_trigger_condition_db: byId({ id: 9, type: 2, Condition: 'day==2', baseTaskIds: [] } as any),
  base_task_db: byId(watch(1, 3), watch(2, 1), watch(3, 10 ** 8), watch(9, 1)),
  task_line_db: byId(...[1, 2, 3].map((id) => ({ id, taskType: id }))),
  task_type_db: byId(...[1, 2, 3].map((id) => ({ id, taskBg: '' }))),
};

let stage: TestStage;
beforeAll(() => loadTemplates('dialog/vTaskDialog', 'node/vTaskItem', 'dialog/vSeriesTaskReceiveDialog'));
beforeEach(() => {
  // Comes first because tests replace methods on managers that all of them share; a spy left over
  // would change the next game.
  vi.restoreAllMocks();
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  startTestGame(tables);
  stage = openTestScreen();
  registerView('vTaskDialog', vTaskDialog);
  registerView('vSeriesTaskReceiveDialog', vSeriesTaskReceiveDialog);
});

// The open dialogs are kept on the class and outlive a test, so whatever is still open is closed
// at once.
afterEach(() => {
  for (const dialog of Object.values(DialogBase.CUR_VIEWS)) dialog.closeDialog(true);
});

const TITLES = ['大鱼', '约会', '很多鱼'];
const tap = (text: string) => {
  stage.tapNode(stage.findText(text)!);
  stage.run(0.5);
};
/** the titles from top to bottom */
const titles = () => {
  // A title that is not on the stage drops out instead of failing, which lets the same helper
  // check filtered lists. Larger y is higher up, hence b before a.
  const found = TITLES.flatMap((text) => stage.findText(text) ?? []);
  return found.sort((a, b) => stage.centreOf(b).y - stage.centreOf(a).y).map((node) => stage.texts(node)[0]);
};

test('lists chains by kind, lets one be put on top, and shows how far they are', () => {
  for (const id of [1, 2, 3]) mgrPlot.unlockNewTaskId(id);
  mgrTask.commitData('MSG_FISHING', 1);
  // Step 2 has no next step, so taking its reward completes the chain; its title is then expected
  // at the bottom.
  mgrPlot.obtainTaskReward(2);
  // Replaces the marks made by unlocking, so that chain 3 alone counts as new.
  mgrPlot.newTaskIds = [3];
  mgrDirector.openDialog('vTaskDialog');
  stage.run(0.5);
  expect(titles()).toEqual(['大鱼', '很多鱼', '约会']);
  // Chain 1 stands at 1/3. Chain 3 has 1 of 10 ** 8 and is expected as 0/1, since chain 2 shows
  // the text for a completed chain instead.
  for (const text of ['钓鱼 1/3', '钓鱼 0/1', '系列任务已完成', '新']) expect(stage.texts()).toContain(text);
  tap('很多鱼');
  expect([stage.texts().includes('新'), mgrPlot.newTaskIds]).toEqual([false, []]);
  // Goes past the dialog, so the list shows the new order only when a tab is tapped.
  mgrPlot.topTask(3);
  tap('恋爱');
  expect(titles()).toEqual(['约会']);
  tap('全部');
  expect(titles()).toEqual(['很多鱼', '大鱼', '约会']);
  tap('置 顶');
  expect([titles(), mgrPlot.isTop(1)]).toEqual([['大鱼', '很多鱼', '约会'], true]);
});

test('a task shows the face of whoever has to be visited, and nobody who is only known by phone', () => {
  const person = (id: number, npcTag: string) => ({ id, npcTag, icon: `head${id}` });
  const visit = step(2, '约会', 2, { executeTaskNpcTag: 'NPCX' });
  startTestGame({
    ...tables,
    plot_main_task_db: byId(step(1, '大鱼', 1, { executeTaskNpcTag: '' }), visit),
    plot_npc_db: byId(person(20, ''), person(21, 'NPCX')),
  });
  for (const id of [1, 2]) mgrPlot.unlockNewTaskId(id);
  mgrDirector.openDialog('vTaskDialog');
  stage.run(0.5);
  const faces: boolean[] = [];
  stage.root.walk((node) => {
    // A head that is itself switched off is recorded as false; one under an inactive parent is
    // left out, so cells not in use do not count.
    if (node.name === 'CC_spriteHead' && node.parent?.activeInTree) faces.push(node.active);
  });
  expect(faces).toEqual([false, true]);
});

test('only a step that brings something says so when it is finished', () => {
  // Both steps depend on base task 2, so a single commit finishes them together. They differ in
  // the reward items, and only one 可领奖 may appear.
  const prize = step(1, '大鱼', 1, { rewardItems: [[2, 10]], baseTaskId: 2 });
  startTestGame({ ...tables, plot_main_task_db: byId(prize, step(2, '约会', 2)) });
  for (const id of [1, 2]) mgrPlot.unlockNewTaskId(id);
  mgrPlot.newTaskIds = [];
  mgrTask.commitData('MSG_FISHING', 1);
  mgrDirector.openDialog('vTaskDialog');
  stage.run(0.5);
  expect(stage.findTexts('可领奖')).toHaveLength(1);
});

test('says so when there is nothing to do', () => {
  mgrDirector.openDialog('vTaskDialog');
  stage.run(0.5);
  expect(stage.texts()).toContain('当前没有任务, 你可以到处探索一下!');
});

test('a chain that offers itself asks once, and begins with the answer', () => {
  mgrPlot.tryUpdate(0.3);
  expect(DialogBase.hasDialogExists()).toBe(false);
  // Lets a chain start as long as it is locked. Accepting it changes its state, which is what ends
  // the offers later on.
  vi.spyOn(mgrPlot, 'isSeriesTaskCanStart').mockImplementation(
    (id) => mgrPlot.getTaskState(id) === E_TASK_STATE.locked,
  );
  // A chain that could start still has to wait while the guide is running.
  const guiding = vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(true);
  mgrPlot.tryUpdate(0.3);
  expect(DialogBase.hasDialogExists()).toBe(false);
  guiding.mockReturnValue(false);
  // The second update meets the slip opened by the first and must not open another.
  mgrPlot.tryUpdate(0.3);
  mgrPlot.tryUpdate(0.3);
  stage.run(1);
  expect(stage.texts().filter((text) => text === '一扇窗')).toHaveLength(1);
  tap('还有空房吗？');
  stage.run(1);
  // Chain 9 is no longer locked, so this update finds nothing to offer.
  mgrPlot.tryUpdate(0.3);
  expect([mgrPlot.getTaskState(9), DialogBase.hasDialogExists()]).toEqual([E_TASK_STATE.Executing, false]);
});
