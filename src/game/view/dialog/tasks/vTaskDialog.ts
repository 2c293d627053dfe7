/*
 * Lists the player's chains of tasks under four tabs and lets one be put on top. Tabs and pinning
 * both go through showTasks(), which asks mgrPlot for the tasks again and hands them to a list
 * that reuses its cells. The chosen kind is remembered, so pinning keeps the current tab.
 */
import { Label, SceneNode } from '../../../../engine';
import { ReuseLayouterVBox } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { Tabs } from '../../../../zbframework/view/Tabs';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { MESSAGE } from '../../../MESSAGE';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import type { ShownTask } from '../../../manager/plot/PlotRecord';
import { vTaskItem } from '../../node/tasks/vTaskItem';

const Screen = withNodes(DialogBase, 'dialog/vTaskDialog', {
  CC_buttonClose: ScleableButton,
  CC_buttonAll: ScleableButton,
  CC_buttonType1: ScleableButton,
  CC_buttonType2: ScleableButton,
  CC_buttonType3: ScleableButton,
  CC_nodeListTasks: SceneNode,
  CC_labelNoTaskTip: Label,
});

/** All chains of tasks, by kind. One of them can be put on top. */
export class vTaskDialog extends Screen {
  /** 0 all, 1 main line, 2 romance, 3 side line */
  curTaskType = 0;
  private list!: ReuseList<ShownTask>;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Has to exist before the tabs are built, because choose(0) leads to showTasks(), which uses
    // the list.
    this.list = fillWithViews(this.nodeListTasks, {
      layouter: new ReuseLayouterVBox().setCellSize(450, 135).setGap(10).setPending(4),
      create: () => new vTaskItem({ fOnclick1: (taskId: number) => this.pin(taskId) }),
      show: (cell, task: ShownTask) => cell.fillData(task),
    });
    const { buttonAll, buttonType1, buttonType2, buttonType3 } = this;
    const tabs = [buttonAll, buttonType1, buttonType2, buttonType3].map((button) => ({ button }));
    new Tabs(this, tabs, (type) => {
      this.showTasks(type);
      this.raiseCells();
    }).choose(0);
    // Refills the active cells only; the tasks are not fetched or sorted again.
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_TASK_BECOME_OLD]: () => this.list.refreshActiveCells() });
  }

  showTasks(type: number): void {
    this.curTaskType = type;
    // Type 0 is falsy and lets every task through; type 2 keeps only those whose task type is 2.
    const tasks = mgrPlot
      .getAllNeedShowTaskIds(true)
      .filter(({ curTaskId }) => !type || mgrPlot.getTaskType(curTaskId) === type);
    this.list.setDatas(tasks);
    this.labelNoTaskTip.node.active = !tasks.length;
  }

  /** one after the other */
  private raiseCells(): void {
    // Cells start 0, 0.04, 0.08 and so on apart, in the order of the walk. Those under an inactive
    // parent are skipped without using up a number, so no gap appears.
    let count = 0;
    this.nodeListTasks.walk((node) => {
      if (node instanceof vTaskItem && node.parent?.active) node.rise(0.04 * count++);
    });
  }

  private pin(taskId: number): void {
    // A cell knows the task its chain has reached, while topTask() is given the chain's start,
    // hence the lookup. The cells do not rise again here, as they do on a change of tab.
    mgrPlot.topTask(mgrPlot.map2Start[taskId]);
    this.showTasks(this.curTaskType);
  }

  override closeDialog(bImmediately?: boolean): void {
    // Closing the dialog clears the new marks of all tasks, including those that were not tapped.
    mgrPlot.newTaskIds = [];
    super.closeDialog(bImmediately);
  }
}
