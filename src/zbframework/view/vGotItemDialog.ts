/*
 * Fills the dialog from `context.items` once its template is loaded. A single item goes to
 * `showOne`, any other number to `showSeveral`, and just one of the two areas is active. Icons,
 * names and descriptions are looked up by `itemId` in the item table, and an item without an entry
 * there gets empty texts.
 */
import { ease, Label, SceneNode as Node, repeatForever, rotateBy, Sprite, scaleTo } from '../../engine';
import { ScleableButton } from '../component/ScleableButton';
import '../component/SpriteEx';
import { SOUND } from '../manager/mgrSound';
import { ports } from '../ports';
import { Tools } from '../utils/Tools';
import { DialogBase } from './DialogBase';
import type { ViewContext } from './ViewBase';
import { withNodes } from './withNodes';

export interface GotItem {
  itemId: string | number;
  amount: number;
  amountSteps?: [number, number][];
  /** `from` says what it is for */
  customerContext?: Record<string, unknown> & { from?: string };
  notBlue?: boolean;
}

const Screen = withNodes(DialogBase, 'dialog/vGotItemDialog', {
  CC_nodeLight: Node,
  CC_nodeOne: Node,
  CC_nodeSeveral: Node,
  CC_spriteIcon: Sprite,
  CC_nodeFrom: Node,
  CC_labelFrom: Label,
  CC_labelAmount: Label,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_buttonSure: ScleableButton,
});

/** Shows what the player has just received, one thing large or several in rows. It grants nothing. */
export class vGotItemDialog extends Screen {
  declare context: ViewContext & { items: GotItem[] };
  override openSound = SOUND.gotItem;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { items } = this.context;
    this.onTap(this.buttonSure, () => this.closeDialog());
    // One full turn in 12 seconds, for as long as the dialog lives.
    this.nodeLight.run(repeatForever(rotateBy(12, 360)));
    // The first item's `from` speaks for the whole list; without one the line is hidden.
    this.labelFrom.text = items[0]?.customerContext?.from ?? '';
    this.nodeFrom.active = !!this.labelFrom.text;
    this.nodeOne.active = items.length === 1;
    this.nodeSeveral.active = items.length !== 1;
    if (items.length === 1) this.showOne(items[0]);
    else this.showSeveral(items);
  }

  private showOne({ itemId, amount }: GotItem): void {
    const item = ports.tableEntry('item_template_db', itemId);
    this.spriteIcon.loadSpriteFrameAndKeepSize(item?.icon ?? '');
    this.labelAmount.text = `×${Tools.convertCoinString(amount)}`;
    this.labelName.text = item?.name ?? '';
    this.labelDesc.text = item?.desc ?? '';
    const icon = this.spriteIcon.node.parent;
    if (!icon) return;
    // The parent grows rather than the sprite's own node; `backOut` carries it a little past full
    // size before it rests at 1.
    icon.scale = 0;
    icon.run(scaleTo(0.3, 1, 1, ease.backOut));
  }

  /** the template brings one slot, which is copied for every further item */
  private showSeveral(items: GotItem[]): void {
    const content = this.nodeSeveral.findDeep('content');
    const slot = content?.children[0];
    if (!content || !slot) return;
    // All copies are made before any slot is filled, so none inherits the first item's picture or
    // count. Three items give the template's slot and two clones.
    const slots = items.map((_, i) => (i === 0 ? slot : slot.clone()));
    items.forEach(({ itemId, amount }, i) => {
      const item = ports.tableEntry('item_template_db', itemId);
      // Slot 0 is already a child of `content`.
      if (i) content.addChild(slots[i]);
      slots[i]
        .findDeep('icon')
        ?.getComponent(Sprite)
        ?.loadSpriteFrameAndKeepSize(item?.icon ?? '');
      const count = slots[i].findDeep('count')?.getComponent(Label);
      if (count) count.text = Tools.convertCoinString(amount);
      const name = slots[i].findDeep('name')?.getComponent(Label);
      if (name) name.text = item?.name ?? '';
    });
    this.nodeLight.y = this.nodeSeveral.y;
    // few things stand in the middle
    content.arranger?.settle();
    // The height is only right once the arranger has settled. With 400 to spare, content of 150
    // shrinks the view to 150, while content of 600 leaves it at 400 to be scrolled.
    const view = content.parent;
    if (view) view.height = Math.min(this.nodeSeveral.height, content.height);
  }
}
