import { animate, ease, RichText, SceneNode, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';

const WIDEST = 352;
const LEAST = 220;
const MARGIN = { across: 46, along: 25 };
const BUTTON = 66;
const TAIL = 20;
/** the border of the box hangs down below it */
const LIP = 5;

const Screen = withNodes(ViewBase, 'node/vGuideTip', {
  CC_nodeBox: SceneNode,
  CC_nodeTail: SceneNode,
  CC_nodeDuck: SceneNode,
  CC_richTextContent: RichText,
  CC_buttonSure: ScleableButton,
});

/** What is said about a step. Its box stands where its anchor is put. */
export class vGuideTip extends Screen {
  declare context: ViewContext & { tipContent: string; tipSureStr: string };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { tipContent, tipSureStr } = this.context;
    const { richTextContent: text, buttonSure, nodeBox, nodeDuck } = this;
    text.text = `<b>${tipContent}</b>`;
    if (text.node.width > WIDEST) text.maxWidth = WIDEST;
    buttonSure.node.active = !!tipSureStr;
    this.onTap(buttonSure, () => MsgHandler.announce('MSG_GUIDE_POINT', { id: 'vGuideMask.click' }));

    const forButton = tipSureStr ? BUTTON : 0;
    const width = Math.max(LEAST, text.node.width + 2 * MARGIN.across);
    const height = text.node.height + 2 * MARGIN.along + forButton;
    this.setSize(width, height + TAIL);
    nodeBox.setSize(width, height + 2 * LIP);
    nodeBox.y = -LIP;
    text.node.y = forButton / 2;
    buttonSure.node.y = MARGIN.along + BUTTON / 2 - height / 2 - 8;
    nodeDuck.setPosition(width / 2 - 48, height / 2 - 12);
    const { y } = nodeDuck;
    nodeDuck.run(sequence(animate(0.15, { y: y + 14 }, ease.quadOut), animate(0.15, { y }, ease.quadIn)));
    this.stand(0.5, 0.5);
  }

  /** Which point of the box stands on the view's position: 0 0 is the lower left one. A tail shows to a thing above or below. */
  stand(anchorX: number, anchorY: number): void {
    this.setAnchor(anchorX, anchorY);
    const { nodeResource, nodeBox, nodeTail, width, height } = this;
    if (!nodeResource || !nodeBox) return;
    const side = anchorX === 0.5 ? Math.sign(anchorY - 0.5) : 0;
    nodeTail.active = side !== 0;
    nodeTail.scaleY = -side || 1;
    nodeTail.y = (side * (nodeBox.height - 2 * LIP + TAIL)) / 2 - (side < 0 ? LIP / 2 : 0);
    nodeResource.setPosition((0.5 - anchorX) * width, (0.5 - anchorY) * height - (side * TAIL) / 2);
  }

  /** keeps the tail over the target when the box had to give way */
  pointTo(dx: number): void {
    const reach = this.width / 2 - MARGIN.across;
    if (this.nodeTail) this.nodeTail.x = Math.max(-reach, Math.min(reach, dx));
  }
}
