/*
 * Plays the reveal after an auction and lets a player who has won sell or keep the goods. All
 * input comes through context; onResourceLoaded sets the scene and starts a chain of timed steps:
 * the doors open, the goods hop in while their prices add up, the profit runs, and the verdict
 * ends the show. sell() and keep() pass the same goods to a manager and close the dialog only when
 * it accepts them.
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  assets,
  ease,
  Label,
  repeatForever,
  rotateBy,
  SceneNode,
  Skeleton,
  Sprite,
  type Vec2,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrContainerAuction, priceOf, worthOf } from '../../../manager/mgrContainerAuction';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { mgrWinnings, type Winnings } from '../../../manager/mgrWinnings';
import { FullScreenDialog } from '../../FullScreenDialog';
import { runNumber, stampDown } from '../../feel';
import { writePart } from '../../parts';
import { later, ResultShow } from '../../ResultShow';

const BOX = 140;
/**
 * Seconds the doors take. showGoods counts its waits from here, so nothing hops in before they are
 * open.
 */
const DOORS = 0.7;
/**
 * Seconds between two goods, as long as the hop itself, so that one lands before the next starts.
 */
const HOP = 0.25;
/** how far the doors reach into the container when they are shut */
const SHUT = -2.15;
const GAIN = 0x36c26b;
const LOSS = 0xf4524a;
/**
 * Of a rival who has bid and lost the container to the player.
 */
const SORRY = ['早知道再加一口！', '唉，手慢了。', '下一箱一定是我的。'];
/** of somebody who has only looked on */
const IDLE = ['我光顾着看热闹了。', '没人举手？那我刚才紧张什么。', '原来这么便宜就能带走啊。'];
const GLAD = ['哈哈，归我啦！', '谢谢各位承让！'];

const Screen = withNodes(FullScreenDialog, 'dialog/vContainerResultDialog', {
  CC_buttonSell: ScleableButton,
  CC_buttonSave: ScleableButton,
  CC_buttonOk: ScleableButton,
  CC_nodeMine: SceneNode,
  CC_nodeOthers: SceneNode,
  CC_nodeGlow: SceneNode,
  CC_nodeGood1: SceneNode,
  CC_nodeGood2: SceneNode,
  CC_nodeGood3: SceneNode,
  CC_nodeGood4: SceneNode,
  CC_nodeWin: SceneNode,
  CC_nodeLoss: SceneNode,
  CC_nodeArrow: SceneNode,
  CC_nodeRivalSay: SceneNode,
  CC_spriteOpen: Sprite,
  CC_spriteDoorLeft: Sprite,
  CC_spriteDoorRight: Sprite,
  CC_skeletonPlayer: Skeleton,
  CC_skeletonRival: Skeleton,
  CC_labelRivalSay: Label,
  CC_labelDealPrice: Label,
  CC_labelRealPrice: Label,
  CC_labelProfit: Label,
  CC_labelWhose: Label,
});

/** The doors open: what was in the container, and whether it was worth its price. */
export class vContainerResultDialog extends Screen {
  declare context: ViewContext & {
    resultItemIds: number[];
    bMySelfBid: boolean;
    /** the player's, who says what becomes of them */
    goods?: Winnings;
    dealPrice: number;
    /** who has bid beside the player, or looked on */
    rivalId?: string;
    bContested?: boolean;
    /** for the colour of the container */
    boxId?: number;
  };
  override openSound = SOUND.door;
  dealPrice = 0;
  /** what the goods are worth */
  realPrice = 0;
  private show!: ResultShow;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { resultItemIds, bMySelfBid, dealPrice, rivalId } = this.context;
    this.dealPrice = dealPrice;
    this.realPrice = worthOf(resultItemIds);
    this.onTap(this.buttonSell, () => this.sell(), SEEN_AFTER.cost);
    this.onTap(this.buttonSave, () => this.keep(), SEEN_AFTER.choice);
    this.onTap(this.buttonOk, () => this.closeDialog());
    this.nodeMine.active = bMySelfBid;
    this.nodeOthers.active = !bMySelfBid;
    if (!bMySelfBid) this.showAsTheirs();
    this.labelDealPrice.text = Tools.convertCoinString(dealPrice);
    mgrRoleComponent.updateRoleComponent(this.skeletonPlayer);
    // The id doubles as the name of the skeleton's resource; without a rival the path is left
    // alone.
    if (rivalId) this.skeletonRival.path = `2d/spine/${rivalId}`;
    for (const light of [this.nodeGlow, this.nodeGood1.getChildByName('light')]) {
      light?.getChildByName('rays')?.run(repeatForever(rotateBy(30, 360)));
    }
    this.show = new ResultShow(this, [this.buttonSell, this.buttonSave, this.buttonOk]);
    this.openDoors();
    this.showGoods();
  }

  /** what another bidder makes of it must not look like the player's own gain */
  private showAsTheirs(): void {
    this.nodeWin.getComponent(Sprite)?.loadSpriteFrame('2d/ui/container/missed');
    this.nodeLoss.getComponent(Sprite)?.loadSpriteFrame('2d/ui/container/escaped');
    this.labelWhose.text = '他的利润:';
    this.nodeArrow.active = false;
  }

  private openDoors(): void {
    const boxId = this.context.boxId ?? 1;
    this.spriteOpen.loadSpriteFrame(`2d/ui/container/open${boxId}`);
    for (const door of [this.spriteDoorLeft, this.spriteDoorRight]) {
      door.loadSpriteFrame(`2d/ui/container/door${boxId}`);
      // A negative scale mirrors the door: it starts folded inwards over the opening, narrows to
      // nothing at 0 and unfolds outwards to 1.
      door.node.scaleX = SHUT;
      door.node.run(animate(DOORS, { scaleX: 1 }, ease.backOut));
    }
  }

  // ---- what was inside

  /** the cheapest hops in first, the dearest last and onto the crate */
  private showGoods(): void {
    const places = [this.nodeGood1, this.nodeGood2, this.nodeGood3, this.nodeGood4];
    // slice makes a copy, so the sorting leaves the array in context in its order. Index 0, the
    // dearest, belongs to nodeGood1.
    const goods = this.context.resultItemIds.slice(0, places.length).sort((a, b) => priceOf(b) - priceOf(a));
    const onFloor = Math.max(0, goods.length - 1);
    for (const [i, place] of places.entries()) {
      place.active = i < goods.length;
      // The first place stays where it is, the others are centred around 0: three on the floor
      // stand at −116, 0 and 116, two at −58 and 58.
      if (i) place.x = (i - 1 - (onFloor - 1) / 2) * 116;
      if (place.active) this.fillGood(place, goods[i], i === 0);
    }
    let shown = 0;
    for (let i = goods.length - 1; i >= 0; i--) {
      // Four goods start at 0.7, 0.95, 1.2 and, with the extra pause before the dearest, 1.75
      // seconds.
      const wait = DOORS + (goods.length - 1 - i) * HOP + (i ? 0 : 0.3);
      places[i].scale = 0;
      // The sum grows when the step runs, not in this loop, so it follows the waits: goods priced
      // 10, 20, 50 and 300 show 10, 30, 80 and 380.
      later(this, wait, () => this.hopIn(places[i], (shown += priceOf(goods[i]))));
    }
    this.labelRealPrice.text = Tools.convertCoinString(0);
    this.writeProfit(-this.dealPrice);
    // For four goods this is at 2.2 seconds, after the last hop has ended at 2.0. With no goods it
    // still comes, at 1.2, so the verdict is reached.
    later(this, DOORS + goods.length * HOP + 0.5, () => this.showProfit());
  }

  private fillGood(place: SceneNode, itemId: number, bDearest: boolean): void {
    const item = cfg.get_item_template_db(itemId);
    const large = `2d/ui/container/big${itemId}`;
    // Only the dearest can be rare, and only if the assets have a large picture of it; otherwise
    // its icon is used and the light and the rare mark stay off.
    const bRare = bDearest && assets.has(large, 'frame');
    const picture = bRare ? large : item?.icon;
    if (picture) place.getChildByName('icon')?.getComponent(Sprite)?.loadSpriteFrame(picture);
    for (const name of ['light', 'rare']) {
      const part = place.getChildByName(name);
      if (part) part.active = bRare;
    }
    const plate = place.getChildByName('plate');
    if (plate) writePart(plate, 'labelName', item?.name ?? '');
    const price = plate?.getChildByName('price');
    if (price) writePart(price, 'labelPrice', Tools.convertCoinString(priceOf(itemId)));
  }

  private hopIn(place: SceneNode, sum: number): void {
    mgrSound.play(place === this.nodeGood1 ? SOUND.gotItem : BOX);
    place.run(animate(0.25, { scale: 1 }, ease.backOut));
    this.labelRealPrice.text = Tools.convertCoinString(sum);
  }

  // ---- was it worth it

  /** from the price paid up through zero: only there it turns to gold */
  private showProfit(): void {
    const profit = this.realPrice - this.dealPrice;
    const show = (value: number) => this.writeProfit(value);
    // A price of 1000 and a worth of 1400 run from −1000 to 400; a worth of 600 stops at −400.
    // Breaking even counts as a win, just as writeProfit shows 0 in gold.
    runNumber(this.labelProfit.node, -this.dealPrice, profit, 0.6, show, () => this.showVerdict(profit >= 0));
  }

  private writeProfit(value: number): void {
    this.labelProfit.text = Tools.convertCoinString(Math.round(value));
    this.labelProfit.node.color = value < 0 ? 0xff9d92 : 0xffe27a;
  }

  /**
   * bWin is about the buyer, whoever that is. When it equals bMySelfBid the news is good for the
   * player: a gain of their own or a loss for the rival.
   */
  private showVerdict(bWin: boolean): void {
    const { bMySelfBid, bContested } = this.context;
    stampDown(bWin ? this.nodeWin : this.nodeLoss, 0.2, 2.4);
    this.nodeArrow.color = bWin ? GAIN : LOSS;
    this.nodeArrow.angle = bWin ? 90 : -90;
    mgrSound.play(bWin === bMySelfBid ? SOUND.coins : SOUND.lose);
    this.skeletonPlayer.play(bWin === bMySelfBid ? 'happy' : 'sad');
    this.skeletonRival.play(bWin === bMySelfBid ? 'shock' : 'happy');
    this.labelRivalSay.text = Tools.randomOne(!bMySelfBid ? GLAD : bContested ? SORRY : IDLE) ?? '';
    const bubble = this.nodeRivalSay;
    // The rival keeps silent in one case only: when the player has bought at a loss.
    bubble.active = bWin || !bMySelfBid;
    bubble.scale = 0;
    bubble.run(animate(0.3, { scale: 1 }, ease.backOut));
    this.show.end();
  }

  // ---- what becomes of it

  private sell(): void {
    const { goods } = this.context;
    // Without goods, or when the manager refuses, the dialog stays open.
    if (!goods || !mgrContainerAuction.sellGoods(goods)) return;
    mgrTip.showMsgTip('出售成功!');
    // Both ends of the flight are taken as world positions while the dialog is still open, as it
    // closes a few steps later.
    const from: Vec2 = this.spriteOpen.node.toWorld(0, 0);
    const to: Vec2 = this.labelProfit.node.toWorld(0, 0);
    mgrTip.showItemBoomTo('2d/ui/_common/money', 38, 30, from, to, 10);
    mgrSound.play(SOUND.coins);
    this.closeDialog();
  }

  private keep(): void {
    const { goods } = this.context;
    // The same rule as in sell(): no message and no closing until the goods are handed over.
    if (!goods || !mgrWinnings.handOver(goods)) return;
    mgrTip.showMsgTip('拍卖所得物品已放入背包!');
    this.closeDialog();
  }
}
