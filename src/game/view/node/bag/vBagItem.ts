/*
 * Draws one bag cell from an entry and passes taps on to the callbacks of its context. fillData
 * keeps the entry and the enabled flag, and choose reads them at the tap, so the handler is bound
 * once and the cell can be filled again with other items. slotFrame picks the ground by quality
 * and is exported for use elsewhere.
 */
import type { ItemRow } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { host, Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import type { BagEntry } from '../../../manager/mgrBag';

const ENABLED = 0xffffff;
const DISABLED = 0x3c3c3c;

/** the ground that an item lies on, coloured by its quality */
export function slotFrame(item?: ItemRow): string {
  // Quality is capped at 4, so an item of quality 6 gets slot4; without an item the frame is
  // slotEmpty.
  return `2d/ui/kit/${item ? `slot${Math.min(item.quality, 4)}` : 'slotEmpty'}`;
}

const Screen = withNodes(ViewBase, 'node/vBagItem', {
  CC_buttonItem: ScleableButton,
  CC_spriteSlot: Sprite,
  CC_spriteIcon: Sprite,
  CC_labelAmount: Label,
  CC_nodeSelect1: SceneNode,
  CC_nodeSelect2: SceneNode,
});

/** One cell of the bag. An empty cell holds an empty entry. */
export class vBagItem extends Screen {
  declare context: ViewContext & { fOnClick?: (itemId: number) => void; fOnRefuse?: () => void };
  item: Partial<BagEntry> = {};
  bEnable = true;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onTap(this.buttonItem, () => this.choose());
  }

  fillData(entry: Partial<BagEntry>, selectedItemId: number, bEnable: boolean): void {
    this.item = entry;
    this.bEnable = bEnable;
    const { itemId, amount = 0 } = entry;
    const config = itemId ? cfg.get_item_template_db(itemId) : undefined;
    // The check on itemId keeps an empty cell with id 0 from looking selected when selectedItemId
    // is 0 too.
    const selected = Boolean(itemId) && itemId === selectedItemId;
    this.nodeSelect1.active = selected;
    this.nodeSelect2.active = selected;
    this.spriteIcon.node.active = Boolean(config);
    this.labelAmount.node.active = Boolean(config);
    this.spriteSlot.frame = slotFrame(config);
    // Icon and amount are already hidden here, so whatever an earlier item left in them is not
    // seen.
    if (!config) return;
    if (config.icon) this.spriteIcon.loadSpriteFrameAdaptDouble(config.icon);
    else host.log('查看item', config.id);
    this.labelAmount.text = String(amount);
    const color = bEnable ? ENABLED : DISABLED;
    this.spriteIcon.node.color = color;
    this.labelAmount.node.color = color;
  }

  private choose(): void {
    const { itemId } = this.item;
    // An empty cell swallows the tap and calls neither callback.
    if (!itemId) return;
    // A disabled cell still answers, but through fOnRefuse, which gets no item id.
    if (this.bEnable) this.context.fOnClick?.(itemId);
    else this.context.fOnRefuse?.();
  }
}
