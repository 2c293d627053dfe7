/*
 * Lets the player choose how many pieces of one good to buy and then buys them. Knob and arrows
 * both end in setAmount, which clamps to the range and redraws amount, total and basket; dragging
 * derives the amount from the knob, while an arrow step derives the knob from the amount. The
 * range is set once on loading, from what the manager says can be bought. A refused purchase
 * leaves the dialog open.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, grayMaterial, Label, SceneNode, Sprite } from '../../../../engine';
import type { SceneTouch } from '../../../../zbframework/component/EventTouchEx';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { cleanGold, mgrBag } from '../../../manager/mgrBag';
import { mgrSuperMarket } from '../../../manager/mgrSuperMarket';

/** where the knob rests when there is nothing to choose */
const RESTING = 120;
const PIECES = 8;
/** each piece ticks a semitone higher, so far */
const OCTAVE = 12;
const AFFORDABLE = 0xffd54a;
const TOO_DEAR = 0xff8a6b;

const Screen = withNodes(DialogBase, 'dialog/vSupermarketSelectAmountDialog', {
  CC_buttonClose: ScleableButton,
  CC_buttonOk: ScleableButton,
  CC_buttonLeft: ScleableButton,
  CC_buttonRight: ScleableButton,
  CC_spriteShopIcon: Sprite,
  CC_labelName: Label,
  CC_labelDesc: Label,
  CC_labelMin: Label,
  CC_labelMax: Label,
  CC_labelAmount: Label,
  CC_labelPrice: Label,
  CC_labelUnit: Label,
  CC_nodeSlider: SceneNode,
  CC_nodeProgress: SceneNode,
  CC_nodeTrack: SceneNode,
});

/** How many of a good shall it be? */
export class vSupermarketSelectAmountDialog extends Screen {
  declare context: ViewContext & { shopId: number; price: number };
  private range: [low: number, high: number] = [0, 1];
  private curAmount = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const goods = cfg.get_supermarket_shop_db(this.context.shopId);
    if (!goods) return;
    if (goods.icon) this.spriteShopIcon.loadSpriteFrame(goods.icon);
    this.labelName.text = goods.name;
    this.labelDesc.text = goods.desc;
    this.labelUnit.text = `单价:${Number(this.context.price.toFixed(2))}`;
    this.range = this.getRange();
    this.labelMin.text = String(this.range[0]);
    this.labelMax.text = String(this.range[1]);
    // Must be set before calcAmount reads it. With the range [0, 1] the resting 120 is rounded up
    // to amount 1 on any track at least that wide.
    this.nodeSlider.x = this.bSliding ? 0 : RESTING;
    if (!this.bSliding) {
      for (const { node } of [this.buttonLeft, this.buttonRight]) {
        const arrow = node.getChildByName('spr')?.getComponent(Sprite);
        if (arrow) arrow.material = grayMaterial;
      }
    }
    // the amount ticks by itself
    this.buttonLeft.bClicks = this.buttonRight.bClicks = false;
    this.onTap(this.buttonLeft, () => this.step(-1));
    this.onTap(this.buttonRight, () => this.step(1));
    // the second of two quick taps on a good may fall on it
    this.onTap(this.buttonOk, () => this.buy(), SEEN_AFTER.cost);
    Tools.registerTouchHandler(this.nodeSlider, (touch) => this.drag(touch));
    this.calcAmount();
  }

  private buy(): void {
    const { shopId, price } = this.context;
    // The manager decides whether the purchase goes through; the coin sound is set just after it
    // has, so closing by other means doesn't play it.
    if (!mgrSuperMarket.purchase(shopId, this.curAmount, price)) return;
    this.closeSound = SOUND.coin;
    this.closeDialog();
  }

  getRange(): [low: number, high: number] {
    // Nothing or one piece gives [0, 1], which bSliding takes as no choice; ten give [1, 10].
    const rest = mgrSuperMarket.getBuyableNum(this.context.shopId);
    return rest <= 1 ? [0, 1] : [1, rest];
  }

  private get bSliding(): boolean {
    return this.range[1] > 1;
  }

  private drag(touch: SceneTouch): void {
    if (!touch.bMove || !this.bSliding) return;
    const { nodeTrack, nodeSlider } = this;
    const moved = nodeTrack.screenToLocal(touch.location.x, touch.location.y).x;
    // Both touch points are turned into the track's coordinates and just their difference moves
    // the knob, so it keeps its distance from a finger that took it by the edge.
    const before = nodeTrack.screenToLocal(touch.previousLocation.x, touch.previousLocation.y).x;
    nodeSlider.x = Tools.clamp(nodeSlider.x + moved - before, 0, nodeTrack.width);
    this.calcAmount();
  }

  /** the amount at which the knob stands */
  private calcAmount(): void {
    const [low, high] = this.range;
    // With range [1, 10] and a track 270 wide, x = 30 gives 30 / 270 * 9 + 1 = 2, and x = 31 gives
    // about 2.03, which rounds up to 3.
    const share = this.nodeSlider.x / this.nodeTrack.width;
    this.nodeProgress.width = this.nodeSlider.x;
    // a hair's breadth past a step is still that step
    this.setAmount(Math.ceil(share * (high - low) + low - 1e-9));
  }

  private step(change: number): void {
    if (!this.bSliding) return;
    const [low, high] = this.range;
    this.setAmount(this.curAmount + change);
    // Placed from the clamped amount, so a step past the end leaves the knob there. Going from 4
    // to 5 in [1, 10] puts it at 4/9 of the track; high - low can't be 0 as bSliding holds.
    this.nodeSlider.x = this.nodeProgress.width = ((this.curAmount - low) / (high - low)) * this.nodeTrack.width;
  }

  private setAmount(amount: number): void {
    const last = this.curAmount;
    this.curAmount = Tools.clamp(amount, ...this.range);
    const total = cleanGold(this.context.price * this.curAmount);
    this.labelAmount.text = String(this.curAmount);
    this.labelPrice.text = `总价:${total.toFixed(2)}`;
    // Merely a hint by colour; a total equal to the gold counts as affordable.
    this.labelPrice.node.color = total > mgrBag.getItemAmount(Const.ITEM_ID_GOLD) ? TOO_DEAR : AFFORDABLE;
    if (last === this.curAmount) return;
    this.fillBasket(last);
    // last is 0 on the first fill, which therefore stays silent.
    if (last) mgrSound.play(SOUND.click, Math.min(OCTAVE, this.curAmount));
    const { node } = this.labelAmount;
    node.stopActions();
    node.scale = 1.2;
    node.run(animate(0.15, { scale: 1 }));
  }

  /** one piece falls in with every step, as far as they are seen */
  private fillBasket(before: number): void {
    const icon = cfg.get_supermarket_shop_db(this.context.shopId)?.icon ?? '';
    for (let i = 0; i < PIECES; i++) {
      const piece = this.nodeResource?.findDeep(`CC_piece${i}`);
      if (!piece) continue;
      // From 3 to 5 the pieces with index 3 and 4 fall in; from 5 back to 3 they are switched off.
      // Amounts above 8 show no more than eight pieces.
      piece.active = i < this.curAmount;
      if (!piece.active || i < before) continue;
      piece.getComponent(Sprite)?.loadSpriteFrame(icon);
      const { y } = piece;
      piece.y = y + 60;
      piece.run(animate(0.18, { y }, ease.backOut));
    }
  }
}
