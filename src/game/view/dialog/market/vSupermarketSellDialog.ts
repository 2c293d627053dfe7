/*
 * Lists what the bag holds of the things this buyer takes, and sells the one the player picks. A
 * tap on a cell runs select, which fills the counter with name, price and icon and makes the owner
 * react; the sell buttons then act on curItemId. Whether nodeItemInfo is active doubles as the
 * flag for a thing on the counter: select raises it and a sale lowers it, so another sale needs
 * another tap. Buyer, greeting, reactions and stock are protected, so a subclass can replace them.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, grayMaterial, jumpTo, Label, SceneNode, Skeleton, Sprite } from '../../../../engine';
import { ReuseLayouterVGrid } from '../../../../zbframework/component/ReuseLayouters';
import type { ReuseList } from '../../../../zbframework/component/ReuseList';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { fillWithViews } from '../../../../zbframework/view/fillWithViews';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { mgrBag } from '../../../manager/mgrBag';
import { type Buyer, mgrSuperMarket } from '../../../manager/mgrSuperMarket';
import { vSupermarketSellItem } from '../../node/market/vSupermarketSellItem';
import { Shopkeeper } from '../../shopkeeper';

const LEAST_CELLS = 25;
const COIN = '2d/ui/_common/money';
const CHOOSE = '先挑一样放上来。';
/** the frame stays on what has just been sold */
const CHOOSE_AGAIN = '还卖它？再点它一下。';
const CHOOSE_FOR_ALL = '先挑一样，有几个我收几个。';

/** what things of a price do to a face, and the words for it; the dearest first */
type Reactions = [price: number, animation: string, words: string][];

const Screen = withNodes(DialogBase, 'dialog/vSupermarketSellDialog', {
  CC_LT_nodeFront: SceneNode,
  CC_buttonClose: ScleableButton,
  CC_buttonSell: ScleableButton,
  CC_buttonSellAll: ScleableButton,
  CC_labelGold: Label,
  CC_labelName: Label,
  CC_labelSellPrice: Label,
  CC_labelBubble: Label,
  CC_nodeBubble: SceneNode,
  CC_nodeItemInfo: SceneNode,
  CC_nodeSellItems: SceneNode,
  CC_nodeThing: SceneNode,
  CC_skeletonOwner: Skeleton,
  CC_spriteIcon: Sprite,
  CC_spriteRays: Sprite,
});

/** The supermarket buys back. Its owner can't hide what a thing is worth. */
export class vSupermarketSellDialog extends Screen {
  override bFullScreen = true;
  /**
   * Names the table that select reads the price from, and goes to mgrSuperMarket.sell as well, so
   * the price on show and the sale belong to the same buyer.
   */
  protected readonly buyer: Buyer = 'supermarket_sell_db';
  protected readonly greeting: string = '有什么宝贝？';
  protected readonly reactions: Reactions = [
    [20000, 'shock', '天哪！这……这是真的？'],
    [500, 'happy', '这个好，我要了！'],
    [0, 'talk', '行，放这儿吧。'],
  ];
  /**
   * 0 until the first choice, which is also the id that fills empty cells. A sale doesn't reset
   * it: sell looks here to tell whether any of that thing is left.
   */
  private curItemId = 0;
  private list!: ReuseList<number>;
  private owner!: Shopkeeper;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.owner = new Shopkeeper(this.skeletonOwner, this.nodeBubble, this.labelBubble);
    this.list = fillWithViews(this.nodeSellItems, {
      layouter: new ReuseLayouterVGrid().setCellSize(100, 100).setCols(5).setGap(3).setPending(3),
      create: () => new vSupermarketSellItem({ fOnClick: this.select }),
      show: (cell, itemId) => cell.fillData(itemId, this.curItemId),
    });
    this.onTap(this.buttonSell, () => this.sell(false), SEEN_AFTER.cost);
    this.onTap(this.buttonSellAll, () => this.sell(true), SEEN_AFTER.cost);
    this.showInfo(false);
    this.fillList();
    this.refreshGold();
    // Nothing in sell writes the gold label. This loop reads the bag ten times a second, so the
    // label follows a change wherever it comes from.
    Timer.callLoop(0.1, () => this.refreshGold(), this);
    this.owner.act('wave', this.greeting);
  }

  private refreshGold(): void {
    this.labelGold.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
  }

  protected getSellItemIds(): number[] {
    return mgrSuperMarket.getAllSellItemIds();
  }

  private fillList(): void {
    // filter makes a new array, so the zeros pushed below stay out of the list that getSellItemIds
    // returned. Seven kinds in the bag give 7 ids and 18 zeros; from 25 kinds on nothing is added.
    const ids = this.getSellItemIds().filter((id) => mgrBag.getItemAmount(id) > 0);
    while (ids.length < LEAST_CELLS) ids.push(0);
    this.list.setDatas(ids);
  }

  /** without a thing on the counter there is nothing to sell */
  private showInfo(bShown: boolean): void {
    this.nodeItemInfo.active = bShown;
    // Grey buttons still take taps, and sell answers those with a hint. Just the sprites on direct
    // children change; one that lies deeper keeps its colour.
    for (const { node } of [this.buttonSell, this.buttonSellAll]) {
      for (const part of node.children) {
        const face = part.getComponent(Sprite);
        if (face) face.material = bShown ? null : grayMaterial;
      }
    }
    if (!bShown) this.spriteRays.node.opacity = 150;
  }

  private readonly select = (itemId: number, cell: vSupermarketSellItem): void => {
    this.curItemId = itemId;
    // Has to come after the new curItemId, because show passes that id to the cells.
    this.list.refreshActiveCells();
    const item = cfg.get_item_template_db(itemId);
    const price = cfg.getRow(this.buyer, itemId)?.sellPrice ?? 0;
    this.labelName.text = item?.name ?? '';
    this.labelSellPrice.text = String(price);
    this.spriteIcon.loadSpriteFrameAdaptDouble(item?.icon ?? '');
    this.showInfo(true);
    this.hopToCounter(cell);
    // The rows run from dear to cheap, so the first threshold that the price reaches wins: 20000
    // gives shock, 19999 and 500 give happy, 499 gives talk. A thing without a row in the price
    // table counts as 0 and gets talk too.
    const [least, animation, words] = this.reactions.find(([from]) => price >= from) ?? this.reactions[0];
    this.spriteRays.node.opacity = least === this.reactions[0][0] ? 255 : 150;
    this.owner.act(animation, words);
  };

  private hopToCounter(cell: vSupermarketSellItem): void {
    const { nodeThing, nodeItemInfo } = this;
    // The resting place is noted on the first hop and kept. Read anew each time, a tap during a
    // hop would take a point in mid-air for it, and the thing would come to rest there.
    const place = (this.thingPlace ??= { x: nodeThing.x, y: nodeThing.y });
    const from = cell.toWorld(0, 0);
    const { x, y } = nodeItemInfo.toLocal(from.x, from.y);
    nodeThing.stopActions();
    nodeThing.setPosition(x, y);
    nodeThing.scale = 0.5;
    nodeThing.run(jumpTo(0.3, place, 90));
    nodeThing.run(animate(0.3, { scale: 1 }, ease.backOut));
  }
  private thingPlace: { x: number; y: number } | null = null;

  private sell(bAll: boolean): void {
    if (!this.nodeItemInfo.active) {
      mgrSound.play(SOUND.wrong);
      const bLeft = mgrBag.getItemAmount(this.curItemId) > 0;
      this.owner.act('talk', bLeft ? CHOOSE_AGAIN : bAll ? CHOOSE_FOR_ALL : CHOOSE);
      return;
    }
    const sold = mgrSuperMarket.sell(this.buyer, this.curItemId, bAll);
    if (!sold) return;
    const from = this.nodeThing.toWorld(0, 60);
    mgrTip.showItemBoomTo(COIN, 38, 30, from, this.labelGold.node.toWorld(0, 0), bAll ? 8 : 5);
    // The name is used from two pieces on; selling all of a single one gets the plain words.
    this.owner.act('happy', bAll && sold > 1 ? `${this.labelName.text}全要了，爽快！` : '成交！');
    this.showInfo(false);
    this.fillList();
  }
}
