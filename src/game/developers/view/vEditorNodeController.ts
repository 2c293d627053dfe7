/*
 * Edits a node's position, rotation, order, scale, skew and anchor through number fields, anchor
 * buttons and a drag handle. Each of these ends in set, which merges the change into values,
 * refreshes the other fields and lets shape write everything to the target. The values are the
 * source and the node only receives them, except in setTarget, which reads a node once. In each
 * frame lateUpdate draws the target's outline and moves the handle to its anchor.
 */
import { Graphics, Label, SceneNode } from '../../../engine';
import { ScleableButton } from '../../../zbframework/component/ScleableButton';
import { Tools } from '../../../zbframework/utils/Tools';
import { ViewBase, type ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';
import { sample } from '../pictureOf';
import { vEditorInputBox } from './vEditorInputBox';

const RAD = Math.PI / 180;
const YELLOW = 0xffd400;
const RED = 0xff0000;

const Screen = withNodes(ViewBase, '_devtest/vEditorNodeController', {
  CC_nodeTarget: SceneNode,
  CC_nodeGraphics: Graphics,
  CC_nodePosDrag: SceneNode,
  CC_nodeInputBoxX: SceneNode,
  CC_nodeInputBoxY: SceneNode,
  CC_nodeInputBoxRot: SceneNode,
  CC_nodeInputBoxOrder: SceneNode,
  CC_labelPos: Label,
  CC_nodeInputBoxScaleX: SceneNode,
  CC_nodeInputBoxScaleY: SceneNode,
  CC_nodeInputBoxSkewX: SceneNode,
  CC_nodeInputBoxSkewY: SceneNode,
  CC_buttonEqualScale: ScleableButton,
  CC_nodeInputBoxApx: SceneNode,
  CC_nodeInputBoxApy: SceneNode,
  CC_buttonAnchorLeftTop: ScleableButton,
  CC_buttonAnchorTop: ScleableButton,
  CC_buttonAnchorRightTop: ScleableButton,
  CC_buttonAnchorLeft: ScleableButton,
  CC_buttonAnchorCenter: ScleableButton,
  CC_buttonAnchorRight: ScleableButton,
  CC_buttonAnchorLeftBottom: ScleableButton,
  CC_buttonAnchorBottom: ScleableButton,
  CC_buttonAnchorRightBottom: ScleableButton,
});

/** what the fields say */
const START = { x: 0, y: 0, rot: 0, order: 0, scaleX: 1, scaleY: 1, skewX: 0, skewY: 0, apx: 0.5, apy: 0.5 };
type Field = keyof typeof START;

/** Place, size and shape of a node, by numbers or by hand. It brings a picture to try it on. */
export class vEditorNodeController extends Screen {
  declare context: ViewContext & { target?: SceneNode };
  private target!: SceneNode;
  /**
   * A copy, so that edits don't change the defaults which the fields start from.
   */
  private readonly values = { ...START };
  private readonly boxes = new Map<Field, vEditorInputBox>();
  private bEqualScale = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The fields must exist before a target is set, because set hands the target's values to the
    // boxes in the map.
    this.addFields();
    this.setTarget(this.context.target ?? this.addSample());
    this.onTap(this.buttonEqualScale, () => this.switchScale());
    // Each button with its share of the width and height: 0, 0 is the lower left corner and 1, 1
    // the upper right.
    const anchors: [ScleableButton, number, number][] = [
      [this.buttonAnchorLeftTop, 0, 1],
      [this.buttonAnchorTop, 0.5, 1],
      [this.buttonAnchorRightTop, 1, 1],
      [this.buttonAnchorLeft, 0, 0.5],
      [this.buttonAnchorCenter, 0.5, 0.5],
      [this.buttonAnchorRight, 1, 0.5],
      [this.buttonAnchorLeftBottom, 0, 0],
      [this.buttonAnchorBottom, 0.5, 0],
      [this.buttonAnchorRightBottom, 1, 0],
    ];
    for (const [button, apx, apy] of anchors) this.onTap(button, () => this.set({ apx, apy }));
    Tools.registerTouchHandler(this.nodePosDrag, ({ bMove, delta }) => {
      // Adds to the stored values, which aren't rounded, so small moves add up without loss.
      if (bMove) this.set({ x: this.values.x + delta.x, y: this.values.y + delta.y });
    });
  }

  setTarget(target: SceneNode): void {
    this.target = target;
    const { x, y, z, angle, scaleX, scaleY, skewX, anchorX, anchorY } = target;
    // A node has just one skew, so it goes into skewX and skewY starts at 0. With that, shape
    // gives the node back its own angle, skew and scale, and taking a target doesn't alter its
    // look.
    this.set({ x, y, rot: angle, order: z, scaleX, scaleY, skewX, skewY: 0, apx: anchorX, apy: anchorY });
  }

  private addSample(): SceneNode {
    const node = sample();
    this.nodeTarget.addChild(node);
    return node;
  }

  private addFields(): void {
    const fields: [SceneNode, Field, caption: string, interval: number][] = [
      [this.nodeInputBoxX, 'x', 'x:', 1],
      [this.nodeInputBoxY, 'y', 'y:', 1],
      [this.nodeInputBoxRot, 'rot', '°:', 1],
      [this.nodeInputBoxOrder, 'order', 'z:', 1],
      [this.nodeInputBoxScaleX, 'scaleX', 'x:', 0.1],
      [this.nodeInputBoxScaleY, 'scaleY', 'y:', 0.1],
      [this.nodeInputBoxSkewX, 'skewX', 'x:', 1],
      [this.nodeInputBoxSkewY, 'skewY', 'y:', 1],
      [this.nodeInputBoxApx, 'apx', 'x:', 0.1],
      [this.nodeInputBoxApy, 'apy', 'y:', 0.1],
    ];
    for (const [holder, field, caption, interval] of fields) {
      // The field's own name goes along as typed, so that set leaves the box alone in which the
      // number was entered.
      const changed = (value: number) => this.set({ [field]: value }, field);
      const box = new vEditorInputBox({ caption, interval, value: START[field], changed });
      this.boxes.set(field, box);
      holder.addChild(box);
    }
  }

  private switchScale(): void {
    this.bEqualScale = !this.bEqualScale;
    const text = this.buttonEqualScale.node.getComponentInChildren(Label);
    if (text) text.text = this.bEqualScale ? '等比缩放' : '非等比缩放';
    // Equality holds from the moment it is switched on: scales of 2 and 1 become 2 and 2.
    if (this.bEqualScale) this.set({ scaleY: this.values.scaleX });
  }

  /** a field in which somebody types keeps its text */
  private set(changes: Partial<typeof START>, typed?: Field): void {
    const { values } = this;
    Object.assign(values, changes);
    // The scale that was typed leads and the other follows: 1.5 in scaleX makes scaleY 1.5 too.
    // This comes before the loop below, which then shows the copied number in the other box.
    if (this.bEqualScale && typed === 'scaleX') values.scaleY = values.scaleX;
    if (this.bEqualScale && typed === 'scaleY') values.scaleX = values.scaleY;
    // Setting a box's value tells nobody, so this doesn't lead back into set.
    for (const [field, box] of this.boxes) if (field !== typed) box.value = values[field];
    this.shape();
    this.labelPos.text = `${Math.round(values.x)}, ${Math.round(values.y)}`;
  }

  private shape(): void {
    const { target, values } = this;
    const { rot, scaleX, scaleY, skewX, skewY } = values;
    target.setPosition(values.x, values.y);
    target.z = values.order;
    target.setAnchor(values.apx, values.apy);
    // nodes lean to one side only: what leans the other way is turned back
    const lean = skewX + skewY;
    target.angle = rot + skewY;
    target.skewX = lean;
    target.scaleX = scaleX;
    // Keeps the height right after the turn and the combined lean. With skewX 0, skewY 30 and
    // scaleY 1, the node is turned by 30 more, leans by 30 and gets 1 * cos 30 / cos 0, about
    // 0.87. With skewY 0 the cosines cancel out and scaleY stays as entered.
    target.scaleY = (scaleY * Math.cos(lean * RAD)) / Math.cos(skewX * RAD);
  }

  override lateUpdate(dt: number): void {
    super.lateUpdate(dt);
    // Frames may come before a target is set or after it was destroyed; both are passed over.
    if (this.target?.isValid) this.drawFrame();
  }

  /** the target's box and its anchor point */
  private drawFrame(): void {
    const { nodeGraphics, target } = this;
    const { width, height, anchorX, anchorY } = target;
    const place = (x: number, y: number) => {
      // x and y are shares of the box, turned into distances from the anchor: 0 with a width of
      // 100 and anchor 0.5 is -50. Going by way of the screen brings in the scales and turns of
      // all parents on both sides.
      const seen = target.localToScreen((x - anchorX) * width, (y - anchorY) * height);
      return nodeGraphics.node.screenToLocal(seen.x, seen.y);
    };
    const corners = [place(0, 0), place(1, 0), place(1, 1), place(0, 1)].flatMap(({ x, y }) => [x, y]);
    const origin = place(anchorX, anchorY);
    nodeGraphics.clear();
    nodeGraphics.lineWidth = 2;
    nodeGraphics.poly(corners).stroke(YELLOW);
    nodeGraphics.circle(origin.x, origin.y, 5).fill(RED);
    // Set in each frame, so the handle also follows when the position was changed by number.
    this.nodePosDrag.setPosition(origin.x, origin.y);
  }
}
