/*
 * Lets the player saw a stone up to three times and sell what comes to light. cut() starts the
 * saw, mgrCutStone decides the result, and open() takes it into cutCount, materialId and curPrice
 * before the show methods read them. A stone that was already begun is brought back by sending its
 * stored cuts through the same open(). The dialog ends with a sale, with a cut that gives no
 * result, or by leaving before the first cut. Paid videos enter through onAdSuccess() and lead to
 * the same cut() and sell().
 */
import { cfg } from '../../../../cfg';
import {
  animate,
  delay,
  ease,
  Label,
  Mask,
  moveBy,
  repeat,
  repeatForever,
  rotateBy,
  SceneNode,
  Skeleton,
  Sprite,
  sequence,
} from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { type Cut, type CutResult, mgrCutStone, type StoneOffer } from '../../../manager/mgrCutStone';
import { Crumbs } from '../../Crumbs';
import { FullScreenDialog } from '../../FullScreenDialog';
import { runNumber, stampDown } from '../../feel';

const FREE_CUT = 'video_stone_cut_free';
const DOUBLE_SALE = 'video_sell_stone_double';
const SAW = 234;
const MOST_CUTS = 3;
/** seconds that the saw runs */
const CUTTING = 1;
/** the panel reaches further down once there is something to sell: a second tap on the cut must not sell */
const PANEL = { before: 122, after: 206 };
const SELL_X = -130;

/** how a find is shown, by its material: plain stone first */
const FINDS = [
  { colour: 0x9b8f86, outline: 0x5d544d, mood: 'sad', sound: SOUND.lose },
  { colour: 0x7fb4cf, outline: 0x2f6584, mood: 'happy', sound: SOUND.gotItem },
  { colour: 0x36c26b, outline: 0x0f6a35, mood: 'happy', sound: SOUND.gotItem },
  { colour: 0xa478f0, outline: 0x5a2f9a, mood: 'shock', sound: 108 },
  { colour: 0x12b866, outline: 0x06532a, mood: 'shock', sound: 108 },
];

const Screen = withNodes(FullScreenDialog, 'dialog/vStoneCutDialog', {
  CC_buttonCut: ScleableButton,
  CC_buttonAdCut: ScleableButton,
  CC_buttonSell: ScleableButton,
  CC_buttonAdSell: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_nodeShop: SceneNode,
  CC_nodeBlade: SceneNode,
  CC_nodeShine: SceneNode,
  CC_nodeRays: SceneNode,
  CC_nodeStone: SceneNode,
  CC_nodeCutLine: SceneNode,
  CC_nodeDust: SceneNode,
  CC_nodeChips: SceneNode,
  CC_nodeMaterial: SceneNode,
  CC_nodeBanner: SceneNode,
  CC_nodeExpert: SceneNode,
  CC_nodeExpertSay: SceneNode,
  CC_nodePrice: SceneNode,
  CC_nodeArrow: SceneNode,
  CC_nodeButtons: SceneNode,
  CC_nodePanel: SceneNode,
  CC_nodeCuts: SceneNode,
  CC_nodeDone: SceneNode,
  CC_spriteStone: Sprite,
  CC_spriteLevel: Sprite,
  CC_labelMaterial: Label,
  CC_labelExpertSay: Label,
  CC_labelPrePrice: Label,
  CC_labelCurPrice: Label,
});

/** One stone under the saw: up to three cuts, and after each the question whether to go on. */
export class vStoneCutDialog extends Screen {
  /**
   * The index is the seller's slot; it is absent when the stone does not come from an offer.
   */
  declare context: ViewContext & { itemId: number; price?: number; index?: number };
  itemId = 0;
  /** the seller's offer, whose cuts are settled; none for a stone from the bag */
  stoneInfo: StoneOffer | undefined;
  /** worth before the first cut, and after the last one */
  prePrice = 0;
  /**
   * Stays 0 until the first cut, and open() relies on that to tell the first cut from later ones.
   */
  curPrice = 0;
  cutCount = 0;
  /**
   * True from the start of the saw until open() has the result; cut() does nothing meanwhile.
   */
  bInAnim = false;
  materialId = 0;
  /**
   * Set once the free cut has been reported, so redrawing the buttons does not count the same
   * offer again.
   */
  bStatis = false;
  private chips!: Crumbs;

  private get stone() {
    return cfg.get_stone_db(this.itemId);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onAdSuccess });
    const sawn = mgrCutStone.getSawnStone();
    // The begun stone is spread last, so its values win over those the dialog was opened with.
    // Without one, the spread adds nothing.
    const { itemId, price, index } = { ...this.context, ...sawn };
    this.itemId = itemId;
    // Compared with undefined because slot 0 is a valid index.
    this.stoneInfo = index === undefined ? undefined : mgrCutStone.getDailyStoneInfoByIndex(index);
    const [least, greatest] = this.stone?.originPrice ?? [0, 0];
    // Without a price the middle of the table's range stands in, rounded down: 100 and 301 give
    // 200. A stone with no row in the table gives 0.
    this.prePrice = price || Math.floor((least + greatest) / 2);
    this.chips = new Crumbs(
      this.nodeChips,
      [1, 2, 3].map((i) => `2d/ui/stone/chip${i}`),
    );
    this.spriteStone.loadSpriteFrame(`2d/ui/stone/rock${itemId}`);
    this.onTap(this.buttonClose, () => this.turnBack());
    this.onTap(this.buttonCut, () => this.cut(), SEEN_AFTER.cost);
    this.onTap(this.buttonAdCut, () => mgrAd.triggerAdEvent(FREE_CUT, undefined, true), SEEN_AFTER.cost);
    this.onTap(this.buttonSell, () => this.sell(false), SEEN_AFTER.cost);
    this.onTap(this.buttonAdSell, () => mgrAd.triggerAdEvent(DOUBLE_SALE, undefined, true), SEEN_AFTER.cost);
    this.nodeRays.run(repeatForever(rotateBy(20, 360)));
    // Set before stored cuts are replayed, since open() starts the growth to the larger height.
    this.nodePanel.height = PANEL.before;
    // Replayed in their order, because open() counts the cuts and the last price is the one that
    // stays.
    if (sawn) for (const result of sawn.cuts) this.open(result);
    else this.showCutButtons(true);
    this.nodeStone.scale = 0.6;
    this.nodeStone.run(animate(0.3, { scale: 1.32 }, ease.backOut));
  }

  private onAdSuccess({ adEventId }: { adEventId: string }): void {
    if (adEventId === FREE_CUT) this.cut(true);
    if (adEventId === DOUBLE_SALE) this.sell(true);
  }

  /**
   * Cuts count from 1, as the table's fields do. A stone without a row gives the middle, [0, 0].
   */
  private placeOf(cut: number): [x: number, y: number] {
    return this.stone?.[`sectionPos${cut as Cut}`] ?? [0, 0];
  }

  // ---- a cut

  /** a cut that a video has paid for is made at once, another one when the saw is through: until then one may leave */
  private cut(bPaid = false): void {
    if (this.bInAnim || this.cutCount >= MOST_CUTS) return;
    // The worth before the first cut is passed each time, not the price after the latest one.
    const make = () => mgrCutStone.cutStone(this.itemId, this.prePrice, this.stoneInfo);
    const made = bPaid ? make() : undefined;
    this.bInAnim = true;
    for (const node of [this.nodeMaterial, this.nodeExpert, this.nodeExpertSay]) node.active = false;
    this.showCutButtons(false);
    this.showSaleButtons(false);
    // The number of the cut now being made; cutCount itself grows in open(), when the result is
    // there.
    this.runSaw(this.cutCount + 1);
    const show = () => {
      // A paid result was fetched before the saw started and is used here, so the stone is not cut
      // twice. An unpaid cut is settled at this point, and so is a paid one that brought nothing.
      // If there is still no result, the dialog closes.
      const result = made ?? make();
      if (result) this.open(result);
      else this.closeDialog();
    };
    Timer.callLater(CUTTING, show, this);
  }

  private runSaw(cut: number): void {
    mgrSound.play(SAW);
    const { nodeBlade, nodeStone, nodeDust, nodeShop } = this;
    // The cut's place is measured inside the stone, so it grows with the stone's scale: 50 at
    // scale 1.32 lies 66 from the stone's middle.
    const x = nodeStone.x + this.placeOf(cut)[0] * nodeStone.scale;
    // Down in 0.15 seconds, six shakes of 0.1 and up in 0.2 make 0.95, just within CUTTING, so the
    // blade is out before the result shows. Each shake sinks the blade by 1. Lengthen one of these
    // and CUTTING must grow too.
    nodeBlade.run(
      sequence(
        animate(0.15, { x, y: 222 }, ease.quadIn),
        repeat(6, sequence(moveBy(0.05, 0, -4), moveBy(0.05, 0, 3))),
        animate(0.2, { y: 352 }, ease.quadOut),
      ),
    );
    // Both halves of a shake cancel out, so the shop ends where it began after 0.72 seconds.
    nodeShop.run(repeat(9, sequence(moveBy(0.04, 2, -1), moveBy(0.04, -2, 1))));
    // The light of an earlier find goes out here; shine() brings it back if the new face holds
    // something.
    for (const light of [this.nodeShine, this.nodeRays]) light.run(animate(0.15, { opacity: 0 }));
    nodeDust.x = x;
    nodeDust.active = true;
    const spray = () => {
      for (let i = 0; i < 3; i++) this.throwChip(x, nodeStone.y + 120);
    };
    // The timer ends itself once its count has passed 14, roughly 0.7 seconds, while the blade is
    // still busy.
    const timer = Timer.callLoop(0.05, () => (timer.count > 14 ? timer.stop() : spray()), this);
  }

  private throwChip(x: number, y: number): void {
    const flight = { dx: Tools.randomFloat(-190, 190), rise: Tools.randomFloat(40, 150), fall: 120, seconds: 0.6 };
    this.chips.fly(x, y, { ...flight, scale: Tools.randomFloat(0.7, 1.3) });
  }

  private open({ materialId, price }: CutResult): void {
    this.nodeDust.active = false;
    // The number on show runs on from the latest price, or from the first worth when nothing was
    // cut. With a worth of 200 and cuts of 150 and 300 it runs from 200 to 150, then from 150 to
    // 300.
    const before = this.curPrice || this.prePrice;
    this.materialId = materialId;
    this.curPrice = price;
    // Counted before the show methods, which take cutCount as the number of the cut just made.
    this.cutCount++;
    this.bInAnim = false;
    this.showFace(this.cutCount as Cut);
    this.showMaterial();
    this.showPrice(before);
    this.showCutButtons(this.cutCount < MOST_CUTS);
    this.showSaleButtons(true);
    // each cut is a choice of its own
    this.stage?.touches.cover();
  }

  private get finding() {
    // A material beyond the end of the list looks like the last entry, so a higher id needs no
    // entry of its own to be shown.
    return FINDS[Math.min(this.materialId, FINDS.length - 1)];
  }

  private showFace(cut: Cut): void {
    const section = this.nodeStone.getChildByName(`section${cut}`);
    const { stone } = this;
    if (!section || !stone) return;
    const [x, y] = this.placeOf(cut);
    section.setPosition(x, y);
    section.active = true;
    const sprite = (path: string) => section.find(path)?.getComponent(Sprite);
    sprite('face')?.loadSpriteFrame(stone[`sectionIcon${cut}`]);
    const mask = section.getChildByName('mask')?.getComponent(Mask);
    if (mask) mask.frame = stone[`sectionMask${cut}`];
    const material = cfg.get_stone_material_db(this.materialId)?.material;
    // Material 0 is plain stone and takes the stone's default picture, as does a material without
    // a picture.
    sprite('mask/material')?.loadSpriteFrame((this.materialId && material) || stone.defaultMaterial);
    if (this.materialId) this.shine(section.getChildByName('glow'));
  }

  /** a moment of darkness, then the colour of the find */
  private shine(glow: SceneNode | null): void {
    const { colour } = this.finding;
    const rise = (opacity: number) => sequence(delay(0.1), animate(0.35, { opacity }, ease.sineOut));
    for (const light of [this.nodeShine, this.nodeRays]) {
      light.color = colour;
      // From material 2 on the light is full; material 1 gets a weaker one.
      light.run(rise(this.materialId > 1 ? 255 : 110));
    }
    if (!glow) return;
    glow.color = colour;
    glow.run(rise(230));
    // Better finds throw more chips: 8 for material 1, 24 for material 3.
    for (let i = 0; i < this.materialId * 8; i++) this.throwChip(this.nodeStone.x, this.nodeStone.y);
  }

  /** banner and expert come from the left, his word last */
  private showMaterial(): void {
    const material = cfg.get_stone_material_db(this.materialId);
    const { colour, outline, mood, sound } = this.finding;
    // Waits as long as the lights in shine() do, so sound and colour come together.
    Timer.callLater(0.1, () => mgrSound.play(sound), this);
    this.labelMaterial.text = material?.name ?? '';
    this.labelMaterial.outline = outline;
    this.nodeBanner.color = colour;
    this.spriteLevel.node.active = Boolean(material?.levelIcon);
    if (material?.levelIcon) {
      this.spriteLevel.loadSpriteFrame(material.levelIcon);
      stampDown(this.spriteLevel.node, 0.3, 2);
    }
    slideIn(this.nodeMaterial, -768, 0);
    slideIn(this.nodeExpert, -496, -196);
    this.nodeExpert.getComponentInChildren(Skeleton)?.play(mood, true);
    this.labelExpertSay.text = Tools.randomOne(material?.comments) ?? '';
    const bubble = this.nodeExpertSay;
    bubble.active = true;
    bubble.scale = 0;
    bubble.run(sequence(delay(0.3), animate(0.3, { scale: 1 }, ease.backOut)));
  }

  private showPrice(before: number): void {
    this.nodePrice.active = true;
    this.labelPrePrice.text = Tools.convertCoinString(this.prePrice);
    // Gain or loss is measured against the worth before the first cut, not against the cut before,
    // and an equal price counts as gain. With a worth of 200, going from 150 to 180 still shows as
    // a loss.
    const bGain = this.curPrice >= this.prePrice;
    this.nodeArrow.color = bGain ? 0x36c26b : 0xf4524a;
    this.nodeArrow.angle = bGain ? 20 : -20;
    const show = (value: number) => {
      this.labelCurPrice.text = Tools.convertCoinString(Math.round(value));
    };
    runNumber(this.nodePrice, before, this.curPrice, 0.5, show);
  }

  // ---- buttons

  private showCutButtons(bShown: boolean): void {
    // The last of the three cuts is offered for a video. If none can run, the plain button stays,
    // so that cut remains possible.
    const bAd = this.cutCount === MOST_CUTS - 1 && mgrAd.preCheckCanTriggerAdEvent(FREE_CUT);
    if (bShown && bAd && !this.bStatis) {
      this.bStatis = true;
      mgrSdk.statisVideoPointEvent(FREE_CUT, 1);
    }
    this.buttonCut.node.active = bShown && !bAd;
    this.buttonAdCut.node.active = bShown && bAd;
    this.nodeCuts.active = bShown;
    this.nodeDone.active = this.cutCount >= MOST_CUTS;
    this.nodeCutLine.active = bShown;
    for (const [i, dot] of this.nodeCuts.children.entries()) dot.color = i < this.cutCount ? 0xffffff : 0xb8560e;
    // After the third cut the sum would be 4, which the table has no place for; the line is hidden
    // by then.
    const [x, y] = this.placeOf(Math.min(this.cutCount + 1, MOST_CUTS));
    this.nodeCutLine.setPosition(x, y);
  }

  private showSaleButtons(bShown: boolean): void {
    const bDouble = bShown && mgrAd.preCheckCanTriggerAdEvent(DOUBLE_SALE);
    if (bDouble) mgrSdk.statisVideoPointEvent(DOUBLE_SALE, 1);
    this.buttonSell.node.active = bShown;
    // Moves aside to make room for the double sale, and stands in the middle when it is alone.
    this.buttonSell.node.x = bDouble ? SELL_X : 0;
    this.buttonAdSell.node.active = bDouble;
    // Hiding the buttons leaves the height alone, so the panel does not shrink during the next
    // cut.
    if (bShown) this.nodePanel.run(animate(0.2, { height: PANEL.after }, ease.backOut));
  }

  // ---- selling

  private sell(bDouble: boolean): void {
    // a video may end after the stone has gone
    if (this.bClosing || !mgrCutStone.sellSawnStone(bDouble)) return;
    // Reached once mgrCutStone has accepted the sale; what follows touches the display and closes
    // the dialog.
    this.showSaleButtons(false);
    this.curPrice = 0;
    mgrSound.play(SOUND.coins);
    mgrTip.showMsgTip(bDouble ? '双倍卖出成功!' : `卖出成功!消耗${mgrCutStone.baseConfig?.costTime ?? 0}分钟`);
    this.closeDialog();
  }

  private turnBack(): void {
    // Before the first finished cut one leaves without selling. After it, leaving means an
    // ordinary sale, and the player has to agree to it first.
    if (!this.cutCount) {
      this.closeDialog();
      return;
    }
    const text = '当前已经切过石头,退出时会直接出售,确定要退出吗?';
    mgrTip.alertPrompt2('提示', text, '取消', '确定', null, () => this.sell(false));
  }
}

function slideIn(node: SceneNode, from: number, to: number): void {
  node.active = true;
  // A slide left over from the last cut would otherwise pull the node away from its new start.
  node.stopActions();
  node.x = from;
  node.run(animate(0.3, { x: to }, ease.backOut));
}
