/*
 * Keeps one number in the view's context and shows it in an edit box beside an arrow. Typing,
 * tapping and dragging all store the new number and then call changed, while setting value from
 * outside only updates the display.
 */
import { EditBox, Label, SceneNode } from '../../../engine';
import { Tools } from '../../../zbframework/utils/Tools';
import { ViewBase, type ViewContext } from '../../../zbframework/view/ViewBase';
import { withNodes } from '../../../zbframework/view/withNodes';

/** units of the arrow's way that change the number by one interval */
const STEP = 8;

const Screen = withNodes(ViewBase, '_devtest/vEditorInputBox', {
  CC_label: Label,
  CC_editbox: EditBox,
  CC_spriteArrow: SceneNode,
});

/** A number that developers type, or change with the arrow: a tap adds one interval, a drag many. */
export class vEditorInputBox extends Screen {
  declare context: ViewContext & { caption?: string; value?: number; interval?: number; changed?(value: number): void };
  interval = 1;
  /**
   * The part of the drag that hasn't yet made a full step.
   */
  private dragged = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { caption = 'x:', interval = 1 } = this.context;
    this.interval = interval;
    this.label.text = caption;
    this.show();
    this.editbox.node.on('textchanged', this.onTextChangedEditbox, this);
    Tools.registerTouchHandler(this.spriteArrow, (touch) => {
      if (touch.bBegin) this.dragged = 0;
      else if (touch.isClick()) this.change(1);
      else if (touch.bMove) this.drag(touch.delta.y);
    });
  }

  get value(): number {
    return this.context.value ?? 0;
  }
  /** shown only: nobody is told */
  set value(value: number) {
    this.context.value = value;
    if (this.isResourceLoaded()) this.show();
  }

  private show(): void {
    // Rounded to three decimals for display only: 0.1 + 0.2 is shown as 0.3, while the context
    // keeps the unrounded sum.
    this.editbox.text = String(Math.round(this.value * 1000) / 1000);
  }

  onTextChangedEditbox(): void {
    // Empty or unfinished text such as a lone minus counts as 0. The text itself isn't rewritten,
    // so typing can go on.
    this.context.value = Number(this.editbox.text) || 0;
    this.context.changed?.(this.value);
  }

  private drag(way: number): void {
    this.dragged += way;
    // Moves of 5 and 5 make 10: one step, and 2 are carried over. Truncation treats both
    // directions alike, so -10 gives -1 and leaves -2.
    const steps = Math.trunc(this.dragged / STEP);
    this.dragged -= steps * STEP;
    if (steps) this.change(steps);
  }

  private change(steps: number): void {
    this.value += steps * this.interval;
    this.context.changed?.(this.value);
  }
}
