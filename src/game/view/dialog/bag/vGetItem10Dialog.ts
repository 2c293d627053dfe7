/*
 * Lays the received items out in the fixed slots of its template, beside a light that keeps
 * turning, and lets them grow in one by one. onResourceLoaded decides how many slots are used,
 * starts each of them through showSlot, and passes showResult the time at which the last one has
 * finished.
 */
import { cfg } from '../../../../cfg';
import { delay, ease, repeatForever, rotateBy, SceneNode, Sprite, scaleTo, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { SOUND } from '../../../../zbframework/manager/mgrSound';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { writePart } from '../../parts';
import { showResult } from '../../ResultShow';

const Screen = withNodes(DialogBase, 'dialog/vGetItem10Dialog', {
  CC_buttonSure: ScleableButton,
  CC_nodeLayout: SceneNode,
  CC_spriteLight: Sprite,
});

/** Several received items pop up one after another. Whoever opens the dialog has already given them. */
export class vGetItem10Dialog extends Screen {
  declare context: ViewContext & { itemInfos: [itemId: number, amount: number][] };
  override openSound = SOUND.gotItem;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { itemInfos } = this.context;
    this.spriteLight.node.run(repeatForever(rotateBy(5, 360)));
    const slots = this.nodeLayout.children;
    // Index of the last slot in use; items beyond the slots are not shown. With ten slots, 3 items
    // give 2 and y drops by a quarter of the layout's height, while 6 items give 5 and it stays.
    const last = Math.min(itemInfos.length, slots.length) - 1;
    // a single row stands in the middle of the light
    if (last < slots.length / 2) this.nodeLayout.y -= this.nodeLayout.height / 4;
    slots.forEach((slot, i) => {
      slot.active = i <= last;
      if (slot.active) this.showSlot(slot, i);
    });
    this.onTap(this.buttonSure, () => this.closeDialog());
    // The last slot starts after 0.1 * last seconds and grows for 0.3, which makes 0.5 for three
    // items.
    showResult(this, 0.1 * last + 0.3, this.buttonSure);
  }

  private showSlot(slot: SceneNode, i: number): void {
    const [itemId, amount] = this.context.itemInfos[i];
    slot
      .getChildByName('sprite')
      ?.getComponent(Sprite)
      ?.loadSpriteFrameAdaptDouble(cfg.get_item_template_db(itemId)?.icon ?? '');
    writePart(slot, 'label', `x${amount}`);
    // Set before the run, so the slot is already small while it waits for its turn.
    slot.scale = 0.1;
    slot.run(sequence(delay(0.1 * i), scaleTo(0.3, 1, 1, ease.backOut)));
  }
}
