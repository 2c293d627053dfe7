/*
 * Presents one task on a slip of paper and starts it when the button is tapped. The taskId in the
 * context selects the table row that fills title, button text and rewards. The tap goes through
 * accept(), which a subclass may replace, and then closes the dialog.
 */
import { cfg } from '../../../../cfg';
import { animate, call, delay, ease, Label, SceneNode, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrSound } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { describeTask } from '../../../manager/describeTask';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { showRewards } from '../../node/tasks/showRewards';

const PINNED = 226;

const Screen = withNodes(DialogBase, 'dialog/vSeriesTaskReceiveDialog', {
  CC_buttonClose: ScleableButton,
  CC_button2: ScleableButton,
  CC_labelBtn2: Label,
  CC_labelContent: Label,
  CC_labelTaskName: Label,
  CC_labelTodo: Label,
  CC_spriteSlip: Sprite,
  CC_nodeSlip: SceneNode,
  CC_nodePin: SceneNode,
  CC_nodePay: SceneNode,
  CC_nodeReward1: SceneNode,
  CC_nodeReward2: SceneNode,
});

/** A chain of tasks that offers itself. Its only button begins it. */
export class vSeriesTaskReceiveDialog extends Screen {
  /**
   * Narrows the type only: declare creates no field, so a context set by the base class is not
   * overwritten.
   */
  declare context: ViewContext & { taskId: number };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { taskId } = this.context;
    const step = cfg.get_plot_main_task_db(taskId);
    this.buttonClose.node.active = false;
    this.labelTaskName.text = step?.title ?? '';
    this.labelBtn2.text = step?.firstReceiveTitle ?? '';
    this.spriteSlip.loadSpriteFrame(`2d/ui/task/slip${mgrPlot.getTaskType(taskId) ?? 1}`);
    showRewards([this.nodeReward1, this.nodeReward2], step, '×');
    // The slip shows either the rewards or a description of what to do, not both.
    const bPaid = !!step?.rewardItems.length;
    this.nodePay.active = bPaid;
    this.labelTodo.text = step && !bPaid ? describeTask(step) : '';
    this.onTap(this.button2, () => {
      this.accept(taskId);
      this.closeDialog();
    });
    this.pinSlip();
  }

  /**
   * Kept apart from the tap handler so that a subclass can change what the answer does while the
   * closing stays the same.
   */
  protected accept(taskId: number): void {
    mgrPlot.unlockNewTaskId(taskId);
  }

  private pinSlip(): void {
    // The pin's laid out height is where it must land, so it is read before the pin is lifted by
    // 90.
    const { nodeSlip, nodePin } = this;
    const { y } = nodePin;
    nodePin.y = y + 90;
    nodePin.opacity = 0;
    nodePin.run(sequence(delay(0.3), animate(0.15, { y, opacity: 255 }, ease.quadIn)));
    const shake = (x: number) => animate(0.04, { x });
    const sound = call(() => mgrSound.play(PINNED));
    // The delay equals the pin's 0.3 of waiting plus 0.15 of falling, so sound and shaking begin
    // as it lands; change these times together. The shaking ends at x = 0, which therefore has to
    // be the slip's resting place.
    nodeSlip.run(sequence(delay(0.45), sound, shake(2), shake(-2), shake(0)));
  }
}
