/*
 * Keeps a sliding bar of up to three plot tasks in step with mgrPlot. updateSideQuest fetches the
 * list, stores it in curTaskInfos and fills the entries, and taps read that same list by position.
 * updateTask2 collects rewards that need no visit and lets the entry slide away and return with
 * the follow-up task. While that runs, bShowingTaskTip holds updateSideQuest back, so the text
 * cannot change halfway. The bar as a whole moves between homeX and a place 500 to its right, with
 * taskFadingState remembering which way it was last sent.
 */
import { cfg } from '../../cfg';
import { type Action, animate, call, ease, type SceneNode, sequence } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../zbframework/manager/mgrSound';
import { SEEN_AFTER } from '../../zbframework/utils/seenAfter';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { describeTask } from '../manager/describeTask';
import { mgrGuide } from '../manager/mgrGuide';
import { E_TASK_STATE } from '../manager/mgrTask';
import { mgrPlot } from '../manager/plot/mgrPlot';
import type { ShownTask } from '../manager/plot/PlotRecord';
import { letterFrom, whereTo } from '../manager/plot/whereTo';
import { openFeature } from '../openFeature';
import { showPart, writePart } from '../view/parts';
import type { vGameScene } from '../view/scene/vGameScene';
import { leadTo } from './leadTo';

const AWAY = 500;

/** The three most urgent tasks. A tap leads to where they go on. */
export class TaskBar {
  /**
   * Entry i of the bar shows element i of this list, so both must be replaced together.
   */
  curTaskInfos: ShownTask[] = [];
  /** an entry slides out and in with its next task: nobody else may fill it */
  bShowingTaskTip = false;
  /**
   * Set when a slide begins, not when it ends. It starts as 'out' so that the first fadeInTask
   * really moves the bar.
   */
  taskFadingState: 'in' | 'out' = 'out';
  private homeX: number;
  private readonly items: SceneNode[];

  constructor(private readonly scene: vGameScene) {
    const { nodeMainTask, nodeMainTask1, nodeMainTask2, nodeMainTask3 } = scene;
    this.items = [nodeMainTask1, nodeMainTask2, nodeMainTask3];
    this.homeX = nodeMainTask.x;
    nodeMainTask.active = true;
    nodeMainTask.x = this.homeX + 400;
    MsgHandler.registerListeners(nodeMainTask1, { MSG_VIEW_RESIZE: () => this.onViewResize() });
  }

  /** the bar has just been put back to its edge */
  private onViewResize(): void {
    const { nodeMainTask } = this.scene;
    // A slide still under way aims at the old homeX and has to end before the new one is read.
    // With the edge at 300, a bar that is out goes to 800 and one that is in stays at 300.
    nodeMainTask.stopActions();
    this.homeX = nodeMainTask.x;
    if (this.taskFadingState === 'out') nodeMainTask.x += AWAY;
  }

  // ---- what it shows

  updateSideQuest(): void {
    if (DialogBase.hasDialogExists() || this.bShowingTaskTip) return;
    const tasks = mgrPlot.getAllNeedShowTaskIds();
    if (!tasks.length) {
      this.fadeOutTask();
      return;
    }
    this.curTaskInfos = tasks;
    // Does nothing if the bar is already in, so it can be called on every update.
    this.fadeInTask();
    mgrGuide.registerGuideNode('vGameScene.nodeTaskMain1', this.items[0]);
    this.items.forEach((item, i) => {
      item.active = i < tasks.length;
      if (item.active) this.fillOneTaskItem(item, tasks[i].curTaskId);
    });
  }

  /**
   * A step that is being waited for takes precedence over the task's own record. Without a
   * shortDesc the entry keeps what it showed before.
   */
  fillOneTaskItem(item: SceneNode, taskId: number): void {
    const task = mgrPlot.getAwaitedStep(taskId) ?? cfg.get_plot_main_task_db(taskId);
    if (!task?.shortDesc) return;
    const type = mgrPlot.getTaskType(taskId);
    for (const number of [1, 2, 3]) showPart(item, `task${number}`, number === type);
    writePart(item, 'title', task.title);
    writePart(item, 'desc', describeTask(task));
    const bFinished = mgrPlot.getTaskState(taskId) === E_TASK_STATE.Finished;
    // A finished task shows neither mark; any other shows exactly one, depending on whether a tap
    // has somewhere to lead.
    const bLeads = !!whereTo(taskId) || !!letterFrom(taskId);
    showPart(item, 'goGet', !bFinished && bLeads);
    showPart(item, 'showDetail', !bFinished && !bLeads);
  }

  // ---- taps

  registerTouch(): void {
    this.items.forEach((item, i) => {
      item.seenAfter = SEEN_AFTER.choice;
      Tools.registerTouchHandler(item, (touch) => {
        // Looked up at the time of the tap, so the handlers need registering only once although
        // the list keeps changing.
        const task = this.curTaskInfos[i];
        if (touch.isClick() && task) this.explore(task.curTaskId);
      });
    });
  }

  /**
   * A place to go wins over a letter to answer, and the task dialog is the fallback. The guide
   * hears of the tap in all three cases.
   */
  private explore(curTaskId: number): void {
    mgrSound.play(SOUND.click);
    const place = whereTo(curTaskId);
    const chatWith = letterFrom(curTaskId);
    if (place) leadTo(place);
    else if (chatWith) openFeature('vPhoneDialog', { chatWith });
    else openFeature('vTaskDialog', { curTaskId });
    mgrGuide.trySendMsg('vGameScene.clickTaskExplore');
  }

  // ---- rewards that nobody has to fetch

  updateTask2(): void {
    // the list changes with every reward
    const tasks = [...mgrPlot.getAllNeedShowTaskIds()];
    for (const [place, { curTaskId }] of tasks.entries()) {
      // An entry without an id ends the whole pass, while the checks below skip just one task.
      if (!curTaskId) return;
      const task = cfg.get_plot_main_task_db(curTaskId);
      if (mgrPlot.getTaskState(curTaskId) !== E_TASK_STATE.Finished) continue;
      if (task?.finishTaskPathPoint || task?.finisTaskNpcTag) continue;
      const nextId = mgrPlot.obtainTaskReward(curTaskId);
      // Tasks from the fourth on have no entry: their reward is collected all the same, but
      // nothing slides.
      if (nextId && this.items[place]) this.exchange(this.items[place], nextId);
    }
  }

  /**
   * Half a second out, new text while away, half a second back. The flag falls in the last step,
   * so the sequence has to run to its end before updateSideQuest fills entries again.
   */
  private exchange(item: SceneNode, nextId: number): void {
    this.bShowingTaskTip = true;
    item.run(
      sequence(
        animate(0.5, { x: AWAY }, ease.backIn),
        call(() => this.fillOneTaskItem(item, nextId)),
        animate(0.5, { x: 0 }, ease.backOut),
        call(() => {
          this.bShowingTaskTip = false;
        }),
      ),
    );
  }

  // ---- the whole bar

  fadeInTask(): void {
    this.slide('in', animate(0.3, { x: this.homeX }, ease.backOut));
  }

  fadeOutTask(): void {
    this.slide('out', animate(0.3, { x: this.homeX + AWAY }));
  }

  private slide(state: 'in' | 'out', way: Action): void {
    if (this.taskFadingState === state) return;
    this.taskFadingState = state;
    const { nodeMainTask } = this.scene;
    // Ends the opposite slide, so that a bar turned round halfway sets off from where it is.
    nodeMainTask.stopActions();
    nodeMainTask.run(way);
  }

  onMsgShowMainTask(): void {
    const { nodeMainTask } = this.scene;
    this.scene.clock.fillData();
    nodeMainTask.active = true;
    nodeMainTask.stopActions();
    nodeMainTask.x -= AWAY;
    nodeMainTask.run(animate(0.3, { x: this.homeX }, ease.backOut));
  }
}
