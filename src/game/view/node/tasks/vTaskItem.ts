/*
 * Shows one chain of tasks in a list, with title, description, progress, rewards and the marks for
 * its state. `fillData` picks the step to show, works out its state and then sets everything from
 * these two, with helpers for background, new mark and head. The id it keeps in `curTaskId` is
 * what the taps report and what `showNew` asks about, so it is set before anything else. `rise`
 * only animates the body and does not depend on the data.
 */
import { cfg } from '../../../../cfg';
import { animate, delay, ease, Label, ProgressBar, SceneNode, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { CustomTween } from '../../../../zbframework/utils/CustomTween';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { describeTask } from '../../../manager/describeTask';
import { mgrNpc } from '../../../manager/mgrNpc';
import { E_TASK_STATE, mgrTask } from '../../../manager/mgrTask';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import type { ShownTask } from '../../../manager/plot/PlotRecord';
import { showRewards } from './showRewards';

const INK = 0x5b3320;
const INK_OVER = 0xa58a64;
/**
 * Width reckoned for one letter of the title; the marks behind it are placed by this.
 */
const LETTER = 24;
/** by kind of task */
const BARS = ['orange', 'pink', 'green'];
const WITH_HEAD = 320;
const WITHOUT_HEAD = 378;

const Screen = withNodes(ViewBase, 'node/vTaskItem', {
  CC_spriteBg: Sprite,
  CC_nodeHalo: SceneNode,
  CC_labelTitle: Label,
  CC_labelShortDesc: Label,
  CC_labelDesc: Label,
  CC_nodeNew: SceneNode,
  CC_nodeReady: SceneNode,
  CC_nodeFinish: SceneNode,
  CC_nodeExecuting: SceneNode,
  CC_buttonTopping: ScleableButton,
  CC_nodeTopping: SceneNode,
  CC_nodeContinue: SceneNode,
  CC_progress: ProgressBar,
  CC_nodeReward1: SceneNode,
  CC_nodeReward2: SceneNode,
  CC_spriteHead: Sprite,
});

/** One chain of tasks with the step that it stands at. */
export class vTaskItem extends Screen {
  declare context: ViewContext & { fOnclick1?: (taskId: number) => void };
  curTaskId = 0;

  static {
    this.requireResourceLoaded('fillData', 'rise');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonTopping, () => this.context.fOnclick1?.(this.curTaskId));
    this.onTap(this.spriteBg.node, () => {
      if (mgrPlot.isNewTask(this.curTaskId)) mgrPlot.taskBecomeOld(this.curTaskId);
    });
  }

  fillData({ curTaskId }: ShownTask): void {
    this.curTaskId = curTaskId;
    // An awaited step takes the place of the chain's own row and is always shown as executing,
    // whatever state the chain has.
    const awaited = mgrPlot.getAwaitedStep(curTaskId);
    const step = awaited ?? cfg.get_plot_main_task_db(curTaskId);
    if (!step) return;
    const state = awaited ? E_TASK_STATE.Executing : mgrPlot.getTaskState(curTaskId);
    const bOver = state === E_TASK_STATE.GetedReward;
    // A task without a known type gets the look of type 1.
    this.showGround(mgrPlot.getTaskType(curTaskId) ?? 1, state);
    this.labelTitle.text = step.title;
    this.labelDesc.text = step.desc;
    this.labelShortDesc.text = bOver ? '系列任务已完成' : describeTask(step);
    this.labelTitle.node.color = this.labelDesc.node.color = bOver ? INK_OVER : INK;
    this.showNew(step.title);
    // Needs `showNew` to have run, since it reads whether the new mark is on. The new mark wins,
    // and a step without rewards has nothing to be ready for.
    this.nodeReady.active = state === E_TASK_STATE.Finished && step.rewardItems.length > 0 && !this.nodeNew.active;
    // One letter further than the new mark: a title of 4 letters puts the new mark at 120 and this
    // one at 144.
    this.nodeReady.x = LETTER * (step.title.length + 2);
    this.nodeContinue.active = mgrPlot.isTaskFinished(step.id) && !step.baseTaskId;
    this.nodeFinish.active = bOver;
    this.nodeExecuting.active = !bOver;
    const bTop = mgrPlot.isTop(curTaskId);
    // A finished chain shows neither the button nor the mark for being on top; otherwise it is
    // exactly one of them.
    this.buttonTopping.node.active = !bOver && !bTop;
    this.nodeTopping.active = !bOver && bTop;
    const [done, wanted] = mgrTask.getBaseTaskProgress(step.baseTaskId);
    // With nothing wanted the bar stays empty, which also avoids 0 / 0.
    this.progress.progress = wanted ? done / wanted : 0;
    showRewards([this.nodeReward1, this.nodeReward2], step);
    this.showHead(state === E_TASK_STATE.Finished ? step.finisTaskNpcTag : step.executeTaskNpcTag);
  }

  /** comes into the list from below, after some seconds */
  rise(wait: number): void {
    const body = this.nodeResource;
    if (!body) return;
    // An earlier rise that is still running would go on changing position and opacity after they
    // are reset below.
    body.stopActions();
    body.y = -24;
    body.opacity = 0;
    body.run(sequence(delay(wait), animate(0.2, { y: 0, opacity: 255 }, ease.quadOut)));
  }

  private showGround(type: number, state: E_TASK_STATE): void {
    const ground = cfg.get_task_type_db(type)?.taskBg;
    // Other states find no entry, and the background then keeps its plain name. For a finished
    // task the first "bg" in the name becomes "ready".
    const look = { [E_TASK_STATE.Finished]: 'ready', [E_TASK_STATE.GetedReward]: 'over' }[state as number];
    if (ground) this.spriteBg.loadSpriteFrame(look ? ground.replace('bg', look) : ground);
    this.nodeHalo.active = state === E_TASK_STATE.Finished;
    const bar = this.progress.node.getChildByName('bar')?.getComponent(Sprite);
    // Types count from 1 and the array from 0, so type 2 gives "pink".
    if (bar) bar.frame = `2d/ui/kit/bar/${BARS[type - 1]}`;
  }

  private showNew(title: string): void {
    const { nodeNew } = this;
    // A refill can come while the mark is still moving, so the motion is stopped and the tilt
    // undone before it may start again.
    nodeNew.stopActions();
    nodeNew.angle = 0;
    nodeNew.active = mgrPlot.isNewTask(this.curTaskId);
    nodeNew.x = LETTER * (title.length + 1);
    if (nodeNew.active) CustomTween.roke(nodeNew);
  }

  /** who has to be visited for it */
  private showHead(npcTag: string): void {
    const icon = cfg.get_plot_npc_db(mgrNpc.getNpcIdByNpcTag(npcTag) ?? 0)?.icon;
    this.spriteHead.node.active = !!icon;
    // The description gives up 58 of its width when a head is shown beside it.
    this.labelDesc.node.width = icon ? WITH_HEAD : WITHOUT_HEAD;
    if (icon) this.spriteHead.loadSpriteFrameAdaptDouble(icon);
  }
}
