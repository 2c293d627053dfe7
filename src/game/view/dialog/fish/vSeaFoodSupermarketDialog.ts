/*
 * Runs the stall where fish from the bag are laid on a counter and sold. A tap on a basket cell or
 * on a fish on the ice goes to one handler, which takes back, refuses, or lays out, and then has
 * everything derived from the counter computed anew. The list of placed entries is the shared
 * state: cells, amount, total, layout and the sale are all read from it. Selling empties that list
 * first and then refills the basket from the bag. The price board is written once on opening.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode, Skeleton, Sprite } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { type BagEntry, mgrBag } from '../../../manager/mgrBag';
import { mgrFishing } from '../../../manager/mgrFishing';
import { vFishOnIce } from '../../node/fish/vFishOnIce';
import { vSeaFoodFishItem } from '../../node/fish/vSeaFoodFishItem';
import { wayOf } from '../../node/fish/vSuperMarketQuatationsItem';
import { showPart, writePart } from '../../parts';
import { Shopkeeper } from '../../shopkeeper';
import type { vSeaFoodSupermarketQuotationsDialog } from './vSeaFoodSupermarketQuotationsDialog';

/**
 * Four full rows of five; a smaller catch is padded with empty cells.
 */
const LEAST_CELLS = 20;
/**
 * The board's line nodes are numbered from CC_price0 to CC_price7.
 */
const BOARD_LINES = 8;
/** on a counter as long as this nothing more is laid */
const FULL = 260;
const GAP = 8;
const COIN = '2d/ui/_common/money';
/**
 * Indexed by the result of wayOf plus 1, so -1 is down, 0 is same and 1 is up.
 */
const WAYS = ['down', 'same', 'up'];

const Screen = withNodes(DialogBase, 'dialog/vSeaFoodSupermarketDialog', {
  CC_LT_nodeFront: SceneNode,
  CC_buttonClose: ScleableButton,
  CC_buttonQuotations: ScleableButton,
  CC_buttonRent: ScleableButton,
  CC_labelAmount: Label,
  CC_labelBubble: Label,
  CC_labelMoney: Label,
  CC_labelSign: Label,
  CC_labelTotalPrice: Label,
  CC_nodeBubble: SceneNode,
  CC_nodeFishLayout: SceneNode,
  CC_nodeFishList: SceneNode,
  CC_skeletonOwner: Skeleton,
});

/** A fish stall: lay the catch on the ice, look at the scale, sell. */
export class vSeaFoodSupermarketDialog extends Screen {
  declare context: ViewContext & { shopId: number };
  override bFullScreen = true;
  private list!: ReuseList<BagEntry | null>;
  private owner!: Shopkeeper;
  /** what lies on the ice, from the left */
  private readonly placed: { entry: BagEntry; view: vFishOnIce }[] = [];
  /**
   * The total as displayed, which trails behind the real one in total.
   */
  private shownTotal = 0;
  private total = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { shopId } = this.context;
    this.labelSign.text = cfg.get_sea_food_market(shopId)?.name ?? '';
    this.owner = new Shopkeeper(this.skeletonOwner, this.nodeBubble, this.labelBubble);
    this.list = fillWithViews(this.nodeFishList, {
      layouter: new ReuseLayouterVGrid().setCellSize(81, 81).setCols(5).setGap(4).setPending(3),
      create: () => new vSeaFoodFishItem({ fOnClick: this.onClickFish }),
      // An empty cell passes as wanted, so that it isn't drawn like a fish the stall refuses.
      show: (cell, entry: BagEntry | null) =>
        cell.fillData(entry, this.isPlaced(entry), !entry || this.isWanted(entry)),
    });
    this.onTap(this.buttonRent, () => this.sell(), SEEN_AFTER.cost);
    this.onTap(this.buttonQuotations, () =>
      mgrDirector.openDialog<vSeaFoodSupermarketQuotationsDialog>('vSeaFoodSupermarketQuotationsDialog', { shopId }),
    );
    this.writeBoard();
    this.fillList();
    // one of a kind lies there, and the others aren't lost
    if (mgrBag.getAllItems([Const.ITEM_FLAG_FISH]).some(({ amount }) => amount > 1))
      this.owner.act('wave', '一种先看一条，其余的在篓里！');
  }

  override update(dt: number): void {
    super.update(dt);
    // Frames may come before the resources are loaded; until then there is no list and the labels
    // are left alone.
    if (!this.list) return;
    this.labelMoney.text = mgrBag.getItemAmount(Const.ITEM_ID_GOLD).toFixed(1);
    // Closes a tenth of the remaining distance per frame: from 0 towards 100 it shows 10, 19, 27.1
    // and so on. After a sale it glides down to 0 in the same way.
    this.shownTotal = 0.9 * this.shownTotal + 0.1 * this.total;
    this.labelTotalPrice.text = this.shownTotal.toFixed(1);
  }

  // ---- the board

  /** what this stall buys, and how the prices have gone since yesterday */
  private writeBoard(): void {
    const quotes = Object.values(mgrFishing.getPurchaseShopInfo(this.context.shopId)?.fishDatas ?? {});
    // A ratio, so cheap and dear fish compare fairly: from 10 to 12 is 1.2, from 100 to 110 only
    // 1.1.
    const rise = ({ lastPrice, todayPrice }: (typeof quotes)[number]) => todayPrice / lastPrice;
    // On a tie the earlier quote stays. Without quotes the start value is undefined and is
    // returned as it is, so best may be missing below.
    const best = quotes.reduce((top, quote) => (rise(quote) > rise(top) ? quote : top), quotes[0]);
    for (let i = 0; i < BOARD_LINES; i++) {
      const line = this.nodeResource?.findDeep(`CC_price${i}`);
      const quote = quotes[i];
      if (!line) continue;
      // Lines without a quote are hidden. Quotes after the eighth aren't written, though they
      // still took part in the choice of best.
      line.active = Boolean(quote);
      if (!quote) continue;
      const fish = cfg.get_fish_db(quote.fishId);
      line
        .getChildByName('picture')
        ?.getComponent(Sprite)
        ?.loadSpriteFrame(fish?.icon ?? '');
      writePart(line, 'kind', fish?.name ?? '');
      writePart(line, 'price', String(Math.round(quote.todayPrice)));
      showPart(line, 'best', quote === best);
      const way = line.getChildByName('way')?.getComponent(Sprite);
      if (way) way.frame = `2d/ui/shop/${WAYS[wayOf(quote.lastPrice, quote.todayPrice) + 1]}`;
    }
    const name = best ? (cfg.get_fish_db(best.fishId)?.name ?? '') : '';
    // Praises a fish only if its price really rose; a best ratio of 1 or less gets the ordinary
    // greeting.
    this.owner.act('wave', name && rise(best) > 1 ? `${name}涨价啦！` : '今天的鱼新鲜吗？');
  }

  // ---- basket and counter

  private fillList(): void {
    const entries: (BagEntry | null)[] = mgrBag.getAllItems([Const.ITEM_FLAG_FISH]);
    while (entries.length < LEAST_CELLS) entries.push(null);
    this.list.setDatas(entries);
    this.refresh();
  }

  /**
   * Brings all that depends on the counter up to date. It has to run after every change of placed,
   * since nothing else recomputes the total, the positions or the width.
   */
  private refresh(): void {
    this.list.refreshActiveCells();
    this.labelAmount.text = `共 ${this.placed.length} 条`;
    const prices = this.placed.map(({ entry }) => this.priceOf(entry));
    this.total = prices.reduce((sum, price) => sum + price, 0);
    // On an empty counter this is -Infinity, which does no harm because the loop below then has no
    // turns.
    const dearest = Math.max(...prices);
    let x = 0;
    this.placed.forEach(({ view }, i) => {
      // Fish are placed by their middle. Lengths of 60 and 80 give x = 30 and 60 + 8 + 40 = 108,
      // and a final width of 156.
      view.x = x + view.length / 2;
      x += view.length + GAP;
      // A single fish gets no mark, and several that share the highest price are all marked.
      view.showBest(prices.length > 1 && prices[i] === dearest);
    });
    // Includes the gap after the last fish. The next fish starts here, and the check for a full
    // counter reads the same number.
    this.nodeFishLayout.width = x;
  }

  private priceOf(entry: BagEntry): number {
    return mgrFishing.getFishPrice(this.context.shopId, entry);
  }
  private isWanted(entry: BagEntry): boolean {
    // A price of 0 is how the stall says that it doesn't buy this.
    return this.priceOf(entry) > 0;
  }
  /** the same man has a list for what is rare */
  private whyNot({ itemId }: BagEntry): string {
    const lists = Object.values(cfg.get_sea_food_market_map());
    // Looks for a different stall that buys the item, to name it in the answer; the first one in
    // the table wins.
    const other = lists.find(({ id, willBuyFishIds }) => id !== this.context.shopId && willBuyFishIds.includes(itemId));
    return other ? `“${other.name}”收这个。` : '这个我不收。';
  }
  private isPlaced(entry: BagEntry | null): boolean {
    // Compares the objects themselves, not the item ids, so an entry must be the same one that the
    // basket was filled with.
    return this.placed.some((one) => one.entry === entry);
  }

  /**
   * An arrow field, so that cells and fish can call it without losing this. The order of the
   * checks matters: a placed fish can be taken back even from a full counter. The width is tested
   * before laying, so the last fish may reach beyond FULL.
   */
  private readonly onClickFish = (entry: BagEntry, cell?: vSeaFoodFishItem): void => {
    if (this.isPlaced(entry)) this.takeBack(entry);
    else if (!this.isWanted(entry)) this.owner.act('refuse', this.whyNot(entry));
    else if (this.nodeFishLayout.width > FULL) mgrTip.showMsgTip('摆满了, 卖了再说吧!');
    else this.layOut(entry, cell);
    this.refresh();
  };

  private layOut(entry: BagEntry, cell?: vSeaFoodFishItem): void {
    const view = new vFishOnIce({ entry, price: this.priceOf(entry), fOnClick: this.onClickFish });
    this.placed.push({ entry, view });
    // A first place at the end of the row; the refresh that follows moves it by half its length.
    view.x = this.nodeFishLayout.width;
    this.nodeFishLayout.addChild(view);
    const from = cell?.toWorld(0, 0);
    // The leap starts at the tapped cell and has to wait until the new view has its resources.
    if (from) view.waitResourceLoaded(() => view.leapFrom(from.x, from.y));
  }

  private takeBack(entry: BagEntry): void {
    // Call this only for an entry that is placed. Otherwise the index is -1, and splice would
    // remove the last fish on the counter.
    const at = this.placed.findIndex((one) => one.entry === entry);
    this.placed.splice(at, 1)[0]?.view.destroy();
  }

  private sell(): void {
    const fishes = this.placed.map(({ entry }) => entry);
    const income = mgrFishing.sellFish(this.context.shopId, fishes);
    // Without income nothing was sold, and the fish stay where they are.
    if (!income) return;
    // Empties the array in place while handing out the removed items. It must happen before
    // fillList, whose refresh would otherwise count the sold fish again.
    for (const { view } of this.placed.splice(0)) view.destroy();
    const from = this.labelTotalPrice.node.toWorld(0, 0);
    mgrTip.showItemBoomTo(COIN, 38, 30, from, this.labelMoney.node.toWorld(0, 0), 6);
    this.owner.act('happy', `好鱼！算你${Tools.convertCoinString(income)}块整！`);
    this.fillList();
  }
}
