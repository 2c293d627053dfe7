/*
 * Lays out the day's goods in a grid three wide and lets the player turn it page by page or ask
 * for a good. The manager supplies goods and stock; this view remembers just the first index in
 * view. A tap on a good opens the amount dialog, which does the buying, and its close callback
 * refills the list here and thanks the customer if the stock went down. Gold, arrows and the empty
 * notice are refreshed on update, so no purchase has to report them.
 */
import { cfg } from '../../../../cfg';
import { animate, delay, ease, Label, repeatForever, SceneNode, Skeleton, sequence } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { viewClass } from '../../../../zbframework/view/viewClasses';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrSuperMarket, type ShopItem, SuperMarketGoodsType } from '../../../manager/mgrSuperMarket';
import { vSupermarketFoodItem } from '../../node/market/vSupermarketFoodItem';
import { showPart } from '../../parts';
import { Shopkeeper } from '../../shopkeeper';
import type { vSupermarketSelectAmountDialog } from './vSupermarketSelectAmountDialog';

/** the arrows turn by so many goods, and appear when there are more */
const PAGE = 8;
const HALF_PAGE = 4;
const WHEEL = 'vTurntableDialog';
const DOOR_BELL = 134;

const Screen = withNodes(DialogBase, 'dialog/vSuperMarketDialog', {
  CC_LT_nodeFront: SceneNode,
  CC_buttonClose: ScleableButton,
  CC_buttonOption1: ScleableButton,
  CC_buttonNext: ScleableButton,
  CC_buttonPrev: ScleableButton,
  CC_buttonBag: ScleableButton,
  CC_buttonTurntable: ScleableButton,
  CC_labelGold: Label,
  CC_nodeBeiHuo: SceneNode,
  CC_nodeListFood1: SceneNode,
  CC_skeletonOwner: Skeleton,
});

/** The supermarket's shelves of today. */
export class vSuperMarketDialog extends Screen {
  override bFullScreen = true;
  override openSound = DOOR_BELL;
  /** first good in view, by type of goods */
  private readonly pages: Record<number, number> = { 1: 0, 2: 0, 3: 0, 4: 0 };
  private readonly curType = SuperMarketGoodsType.daily;
  private foodReuseList1!: ReuseList<ShopItem>;
  private owner!: Shopkeeper;
  /** where the shelf rests between two pages */
  private shelfY = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.owner = new Shopkeeper(this.skeletonOwner);
    this.owner.act('wave');
    this.onTap(this.buttonClose, () => this.closeDialog(true));
    this.onTap(this.buttonOption1, () => this.fillList());
    // The last turn may be shorter, so that at least half a page is left to show: with 18 goods
    // the index goes 0, 8, then min(16, 14) = 14.
    this.onTap(this.buttonNext, () => this.turn(Math.min(this.page + PAGE, Math.max(0, this.count - HALF_PAGE))));
    this.onTap(this.buttonPrev, () => this.turn(Math.max(0, this.page - PAGE)));
    this.onTap(this.buttonBag, () => mgrDirector.openDialog('vBagDialog'));
    this.onTap(this.buttonTurntable, () => mgrDirector.openDialog(WHEEL, {}, true));
    this.offerWheel();
    // Has to be read before the first turn, which moves the shelf.
    this.shelfY = this.nodeListFood1.y;
    this.foodReuseList1 = fillWithViews(this.nodeListFood1, {
      layouter: new ReuseLayouterVGrid().setCellSize(180, 240).setCols(3),
      create: () => new vSupermarketFoodItem({ fOnclick: this.onClickFood }),
      show: (cell, item: ShopItem) => cell.fillData(item),
    }).setTouchScrollEnabled(false);
    showPart(this.buttonOption1.node, 'select', true);
    this.fillList();
  }

  /** a wheel of fortune that nobody has built yet isn't offered */
  private offerWheel(): void {
    const { node } = this.buttonTurntable;
    // Looks the wheel up among the registered views, so the button appears once a class stands
    // under that name when this dialog loads.
    node.active = Boolean(viewClass(WHEEL));
    if (node.active)
      node.run(repeatForever(sequence(animate(0.5, { scale: 1.05 }), animate(0.5, { scale: 0.95 }), delay(0))));
  }

  fillList(): void {
    if (!this.isResourceLoaded() && !this.foodReuseList1) return;
    this.foodReuseList1.setDatas(mgrSuperMarket.getGoodsOnOffer(this.curType));
  }

  override update(dt: number): void {
    super.update(dt);
    // count reads the list, which doesn't exist until onResourceLoaded has made it.
    if (!this.foodReuseList1) return;
    const { count, page } = this;
    this.labelGold.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    this.nodeBeiHuo.active = count === 0;
    const bPages = count > PAGE;
    // With 18 goods this holds at 0 and 8 but not at 14, since 14 is past 18 - 8 = 10.
    this.buttonNext.node.active = bPages && page < Math.max(0, count - PAGE);
    this.buttonPrev.node.active = bPages && page >= HALF_PAGE;
  }

  private get count(): number {
    return this.foodReuseList1.getDatas().length;
  }
  private get page(): number {
    return this.pages[this.curType];
  }

  private turn(index: number): void {
    this.pages[this.curType] = index;
    this.foodReuseList1.jumpToIndex(index);
    // the goods drop onto their boards
    const { nodeListFood1: shelf } = this;
    // A quick second turn finds the shelf still in motion. Stopping that and starting again from
    // shelfY, not from the present height, keeps it from drifting off its place.
    shelf.stopActions();
    shelf.opacity = 90;
    shelf.y = this.shelfY + 24;
    shelf.run(animate(0.22, { opacity: 255, y: this.shelfY }, ease.backOut));
  }

  /**
   * An arrow field, so that this stays the dialog when a cell calls it. Sold-out goods get a tip
   * and no dialog.
   */
  private readonly onClickFood = (shopId: number, price: number, cell: vSupermarketFoodItem): void => {
    if (!mgrSuperMarket.isHaveShopAmount(shopId)) {
      mgrTip.showMsgTip('该商品今天已经售罄了，明天再来吧');
      return;
    }
    const before = mgrSuperMarket.getShopItemRestNum(shopId);
    // The stock before and after tells a purchase from a mere close: both refill the shelf, but
    // thanks are given only if fewer are left. The shop itself may have been closed by then, hence
    // the check.
    const fOnDialogClose = () => {
      if (!this.isValid || !this.isResourceLoaded()) return;
      this.fillList();
      if (mgrSuperMarket.getShopItemRestNum(shopId) < before) this.thank(shopId, cell);
    };
    const context = { shopId, price, fOnDialogClose };
    mgrDirector.openDialog<vSupermarketSelectAmountDialog>('vSupermarketSelectAmountDialog', context);
  };

  /** a piece hops from the shelf into the bag */
  private thank(shopId: number, cell: vSupermarketFoodItem): void {
    // A good without an icon can't hop, but the owner still acts happy. World coordinates give
    // card and bag button a common measure.
    const icon = cfg.get_supermarket_shop_db(shopId)?.icon;
    if (icon) mgrTip.showItemJumpTo(icon, 80, 80, cell.toWorld(0, 20), this.buttonBag.node.toWorld(0, 0));
    this.owner.act('happy');
  }
}
