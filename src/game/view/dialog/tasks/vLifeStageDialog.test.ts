/*
 * Plays the life stage dialog through one continuous story on a test screen with two stages and
 * two base tasks. Taps made too early only bring tips; once base task 1 is finished the reward can
 * be taken, the figure moves on and the second station opens. Every step builds on the state left
 * by the one before, so their order matters.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { loadTemplates, openTestScreen } from '../../../../zbframework/test/openTestScreen';
import { registerView } from '../../../../zbframework/view/viewClasses';
import { mgrTask } from '../../../manager/mgrTask';
import { startTestGame } from '../../../test/startTestGame';
import { vLifeStageDialog } from './vLifeStageDialog';

beforeAll(() => loadTemplates('dialog/vLifeStageDialog'));

test('opens the stage that the player stands at, and goes on to the next with its reward', () => {
  const task = (id: number) => ({
    id,
    exeMsg: 'MSG_FISHING',
    param: '',
    symbol: 'NONE',
    exeValue: 1,
    desc: `task ${id}`,
  });
  const tip = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  const openDialog = vi.spyOn(mgrDirector, 'openDialog');
  startTestGame({
    base_task_db: { 1: task(1), 2: task(2) },
    life_stage_db: {
      1: { id: 1, title: 'first', baseTaskIds: [1], memoryId: 7 },
      2: { id: 2, title: 'second', baseTaskIds: [2], memoryId: 8 },
    },
  });
  const stage = openTestScreen();
  registerView('vLifeStageDialog', vLifeStageDialog);
  const dialog = mgrDirector.openDialog<vLifeStageDialog>('vLifeStageDialog');
  stage.run(1);
  const tap = (node: Parameters<typeof stage.tapNode>[0]) => {
    stage.tapNode(node);
    stage.run(1);
  };
  // Gives false while the panel is closed and its title otherwise, so one value checks both.
  const panel = () => dialog.nodeStageInfo.active && dialog.labelTitle.text;
  const second = () => dialog.nodeLifeStage2.getChildByName('plate')!;

  // The table holds two stages, so the third station has no row and is hidden.
  expect([panel(), dialog.nodeLifeStage3.active]).toEqual(['first', false]);
  tap(second());
  tap(dialog.buttonReward.node);
  tap(dialog.buttonMemory.node);
  expect(tip.mock.calls.map(([text]) => text)).toEqual([
    '完成上一阶段目标后解锁！',
    '未达到领取条件!',
    '需要先完成前置任务!',
  ]);
  mgrTask.finishBaseTask(1);
  tap(dialog.buttonReward.node);
  // The walk takes 0.8 seconds and a tap runs the stage for 1, so the figure has arrived by now.
  expect(dialog.nodeRole.node.position).toEqual(dialog.nodeStagePos2.position);
  tap(dialog.buttonMemory.node);
  expect(openDialog).toHaveBeenLastCalledWith('vMemoryNormalDialog', { memoryId: 7 });
  tap(second());
  expect(panel()).toBe('second');
  // Tapping the stage that is already chosen closes its panel.
  tap(second());
  expect(panel()).toBe(false);
});
