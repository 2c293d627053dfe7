/*
 * Shows a buff's name and description with the time it has left, in a box that grows with its
 * text. fillData sets the buff; after that every update renews the time and the position by
 * itself. The background follows the layout through its size event.
 */
import { cfg } from '../../../../cfg';
import { Label, RichText, SceneNode } from '../../../../engine';
import { Tools } from '../../../../zbframework/utils/Tools';
import { ViewBase } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrBuff } from '../../../manager/mgrBuff';

const MIN_WIDTH = 196;
const MARGIN = 20;
/** between the box and the edge of the screen */
const EDGE = 8;

const Screen = withNodes(ViewBase, 'node/vGlobalBuffDetails', {
  CC_labelName: Label,
  CC_labelTime: Label,
  CC_nodeBg: SceneNode,
  CC_nodeLayout: SceneNode,
  CC_richTextDesc: RichText,
});

/** Name, description and remaining time of a buff. */
export class vGlobalBuffDetails extends Screen {
  private buffId = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeLayout.on('sizechanged', this.fitBackground, this);
    // The event reports later changes only, so the size that the layout already has is taken over
    // here.
    this.fitBackground();
  }

  fillData(buffId: number): void {
    this.buffId = buffId;
    const buff = cfg.get_buff_db(buffId);
    this.labelName.text = buff?.name ?? '';
    this.richTextDesc.text = buff?.desc ?? '';
    this.refreshProgress();
    this.keepInView();
  }

  refreshProgress(): void {
    const { left } = mgrBuff.getBuffLeftTime(this.buffId);
    this.labelTime.text = mgrBuff.isBuffPersist(this.buffId) ? '全天' : Tools.formatTime(left, '%H:%M');
  }

  override update(dt: number): void {
    super.update(dt);
    // Nothing to renew before the first fillData, while buffId is still 0.
    if (!this.buffId || !this.isResourceLoaded()) return;
    this.refreshProgress();
    this.keepInView();
  }

  /** hangs below its icon, but never over the edge of the screen */
  private keepInView(): void {
    const { nodeResource, nodeBg, stage } = this;
    if (!nodeResource || !stage) return;
    // Measured from this node and not from nodeResource, so the shift made below does not feed
    // into the next measurement.
    const right = this.localToScreen(nodeBg.x + nodeBg.width, 0).x;
    // On a stage 720 wide a right edge at 800 gives 720 - 8 - 800 = -88, a move to the left; at
    // 500 the result would be 212, and the minimum keeps it at 0.
    nodeResource.x = Math.min(0, stage.width - EDGE - right);
  }

  private fitBackground(): void {
    const { width, height } = this.nodeLayout;
    // A layout 150 wide gets the minimum of 196, one 300 wide gets 320.
    this.nodeBg.setSize(Math.max(MIN_WIDTH, width + MARGIN), height + MARGIN);
  }
}
