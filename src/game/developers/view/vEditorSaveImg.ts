/*
 * Cuts a picture out of the stage, with a window whose size can be set and a target node that is
 * moved beneath it. Number fields and dragging change the same target, and the shades around the
 * window are laid out again whenever its size changes. Saving takes the window's box in world
 * coordinates, leaves the mark out of the drawing and hands the area to savePicture.
 */
import { SceneNode } from '../../../engine';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import { Tools } from '../../../zbframework/utils/Tools';
import { ViewBase, type ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { sample } from '../pictureOf';
import { filpYImage, savePicture } from '../savePicture';
import { vEditorInputBox } from './vEditorInputBox';

const Screen = withNodes(ViewBase, '_devtest/vEditorSaveImg', {
  CC_nodeRoot: SceneNode,
  CC_nodeMaskParent: SceneNode,
  CC_nodeMask: SceneNode,
  CC_nodeShadeTop: SceneNode,
  CC_nodeShadeBottom: SceneNode,
  CC_nodeShadeLeft: SceneNode,
  CC_nodeShadeRight: SceneNode,
  CC_nodeMark: SceneNode,
  CC_nodeInputX: SceneNode,
  CC_nodeInputY: SceneNode,
  CC_nodeInputWidth: SceneNode,
  CC_nodeInputHeight: SceneNode,
  CC_nodeInputScale: SceneNode,
  CC_buttonShow: ScleableButton,
  CC_buttonHide: ScleableButton,
  CC_buttonSave: ScleableButton,
});

/** Saves what stands in its window as a picture. The node below can be moved by hand or by numbers. */
export class vEditorSaveImg extends Screen {
  declare context: ViewContext & { target?: SceneNode };
  private target!: SceneNode;
  readonly filpYImage = filpYImage;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.target = this.context.target ?? sample();
    this.nodeRoot.addChild(this.target);
    const { width, height } = this.nodeMask;
    // These two boxes are kept because dragging has to write to them; the others are only read
    // through their callbacks.
    const x = this.addField(this.nodeInputX, 'x:', 0, 1, (value) => this.changeX(value));
    const y = this.addField(this.nodeInputY, 'y:', 0, 1, (value) => this.changeY(value));
    // The window is centred, so a step of 2 moves each of its edges by 1.
    this.addField(this.nodeInputWidth, '宽:', width, 2, (value) => this.changeWidth(value));
    this.addField(this.nodeInputHeight, '高:', height, 2, (value) => this.changeHeight(value));
    this.addField(this.nodeInputScale, '×:', 1, 0.1, (value) => {
      this.target.scale = value;
    });
    this.onTap(this.buttonShow, () => this.showFrame(true));
    this.onTap(this.buttonHide, () => this.showFrame(false));
    this.onTap(this.buttonSave, () => this.save());
    Tools.registerTouchHandler(this.nodeMask, ({ bMove, delta }) => {
      if (!bMove) return;
      this.changeX(this.target.x + delta.x);
      this.changeY(this.target.y + delta.y);
      // Shows the dragged position in the fields. The setter doesn't call changed, so the target
      // isn't moved a second time.
      x.value = this.target.x;
      y.value = this.target.y;
    });
    this.placeShades();
  }

  changeX(value: number): void {
    this.target.x = value;
  }
  changeY(value: number): void {
    this.target.y = value;
  }
  changeWidth(value: number): void {
    // Never below 1: an emptied field arrives as 0 and would leave no window at all.
    this.nodeMask.width = Math.max(1, value);
    this.placeShades();
  }
  changeHeight(value: number): void {
    this.nodeMask.height = Math.max(1, value);
    this.placeShades();
  }

  private addField(
    holder: SceneNode,
    caption: string,
    value: number,
    interval: number,
    changed: (value: number) => void,
  ): vEditorInputBox {
    const box = new vEditorInputBox({ caption, value, interval, changed });
    holder.addChild(box);
    return box;
  }

  /** they cover all but the window */
  private placeShades(): void {
    const { nodeMask, nodeShadeTop, nodeShadeBottom, nodeShadeLeft, nodeShadeRight } = this;
    const { width, height } = nodeMask;
    // Each shade touches the window's edge from outside: with a window 200 high and a shade of
    // 400, y is 300, and the shade's lower edge lies at 300 - 200 = 100, just where the window
    // ends. The opposite shade mirrors it.
    nodeShadeTop.y = (height + nodeShadeTop.height) / 2;
    nodeShadeBottom.y = -nodeShadeTop.y;
    nodeShadeRight.x = (width + nodeShadeRight.width) / 2;
    nodeShadeLeft.x = -nodeShadeRight.x;
    // The side shades are stretched to the window's height, since the top and bottom ones cover
    // what lies above and below: 200 over 400 gives 0.5.
    for (const side of [nodeShadeLeft, nodeShadeRight]) side.scaleY = height / side.height;
  }

  private showFrame(bShown: boolean): void {
    // The window node itself stays active, as it takes the drags and supplies the size; the rest
    // of the frame is switched.
    for (const node of this.nodeMaskParent.children) if (node !== this.nodeMask) node.active = bShown;
  }

  private save(): void {
    const { nodeMask, nodeMark, stage } = this;
    // A view that isn't on a stage has nothing to take a picture of.
    if (!stage) return;
    const { x, y, width, height } = nodeMask.worldBox();
    // The mark is hidden before the picture is asked for, so that it doesn't appear in it.
    nodeMark.drawn = false;
    savePicture(stage, { x, y, width, height }, this.target.name);
    // The event fires before the drawing, and a microtask waits until the running code has
    // finished. So the mark comes back after that draw, not in the middle of it, and once makes
    // sure that the listener is gone afterwards.
    stage.root.once('beforedraw', () => queueMicrotask(() => (nodeMark.drawn = true)));
  }
}
