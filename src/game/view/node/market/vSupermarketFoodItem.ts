/*
 * Shows a shop item with its name, price and remaining stock, and reports a tap together with the
 * price that holds for it. `fillData` stores item and price, chooses between the normal and the
 * discount plate, and leaves the stock to `showStock`. The tap handler reads what was stored last,
 * so it does nothing before the first successful fill.
 */
import { cfg } from '../../../../cfg';
import { host, Label, SceneNode, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import '../../../../zbframework/component/SpriteEx';
import { ViewBase, type ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrSuperMarket, type ShopItem } from '../../../manager/mgrSuperMarket';
import { showPart } from '../../parts';

/** what a book is about */
const ABOUT: Record<number, string> = { 2074: 'handshake', 2075: 'sunflower', 2076: 'camera', 2077: 'musical-notes' };
/** from so many units on a second and a third piece stand on the shelf */
const TWO = 2;
/**
 * Compared with the units left: at 5 the `left` piece joins the `right` one, which is there from 2
 * on.
 */
const THREE = 5;
/** from here down one should hurry */
const FEW = 2;
const FADED = 70;

const Screen = withNodes(ViewBase, 'node/vSupermarketFoodItem', {
  CC_buttonFood: ScleableButton,
  CC_nodeGoods: SceneNode,
  CC_nodeNormal: SceneNode,
  CC_nodeDiscount: SceneNode,
  CC_nodeNoNum: SceneNode,
  CC_labelItemName: Label,
  CC_labelPrice: Label,
  CC_labelUnitName: Label,
  CC_labelItemNameDis: Label,
  CC_labelPriceDis: Label,
  CC_labelUnitNameDis: Label,
  CC_labelRestAmount: Label,
  CC_spriteItem: Sprite,
  CC_spriteAbout: Sprite,
  CC_spriteRest: Sprite,
});

/** One good on the supermarket's shelf. */
export class vSupermarketFoodItem extends Screen {
  declare context: ViewContext & { fOnclick: (shopId: number, price: number, cell: vSupermarketFoodItem) => void };
  private item: ShopItem | null = null;
  private price = 0;

  static {
    this.requireResourceLoaded('fillData');
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const choose = () => {
      if (this.item) this.context.fOnclick(this.item.shopId, this.price, this);
    };
    this.onTap(this.buttonFood, choose, SEEN_AFTER.choice);
  }

  fillData(item: ShopItem): void {
    const goods = cfg.get_supermarket_shop_db(item.shopId);
    // An unknown shop id leaves the cell as it was, with its earlier item and price still behind
    // the button.
    if (!goods) return;
    this.item = item;
    const bDiscount = mgrSuperMarket.isDiscount(item.shopId);
    const { basePrice, discountPrice } = item;
    // A discount without a price of its own falls back to the base price. With 100 and 80 this
    // gives 80 under a discount and 100 otherwise.
    this.price = (bDiscount ? discountPrice : basePrice) ?? basePrice;
    this.nodeNormal.active = !bDiscount;
    this.nodeDiscount.active = bDiscount;
    this.labelItemName.text = this.labelItemNameDis.text = goods.name;
    this.labelUnitName.text = this.labelUnitNameDis.text = goods.unitName;
    // Rounding is for the label alone; `fOnclick` gets the price as it is, so 12.6 reads 13 and is
    // passed on as 12.6.
    this.labelPrice.text = String(Math.round(basePrice));
    this.labelPriceDis.text = discountPrice === undefined ? '' : String(Math.round(discountPrice));
    if (!goods.icon) host.warn('supermarket_shop_db未配置icon', item.shopId);
    // The first id of the first entry picks the extra picture. Without an entry in `ABOUT` the
    // argument is undefined and `showStock` hides that sprite.
    this.showStock(mgrSuperMarket.getShopItemRestNum(item.shopId), goods.icon, ABOUT[goods.itemIds[0]?.[0]]);
  }

  private showStock(rest: number, icon: string, about?: string): void {
    const { nodeGoods, spriteRest, labelRestAmount } = this;
    nodeGoods.opacity = rest > 0 ? 255 : FADED;
    showPart(nodeGoods, 'left', rest >= THREE);
    showPart(nodeGoods, 'right', rest >= TWO);
    for (const name of ['left', 'right']) {
      nodeGoods.getChildByName(name)?.getChildByName('picture')?.getComponent(Sprite)?.loadSpriteFrame(icon);
    }
    this.spriteItem.loadSpriteFrame(icon);
    this.spriteAbout.node.active = Boolean(about);
    if (about) this.spriteAbout.frame = `2d/ui/shop/about-${about}`;
    // Zero counts as few as well, but then the tag is hidden and `nodeNoNum` shows instead. With 2
    // left the tag is red and 70 wide, with 3 it is green and 58 wide.
    const bFew = rest <= FEW;
    this.nodeNoNum.active = rest <= 0;
    spriteRest.node.active = rest > 0;
    spriteRest.frame = `2d/ui/shop/tag-${bFew ? 'red' : 'green'}`;
    labelRestAmount.outline = bFew ? 0xbd2f2f : 0x1d8f49;
    labelRestAmount.text = `${bFew ? '仅剩' : '剩'}${rest}`;
    spriteRest.node.width = bFew ? 70 : 58;
  }
}
