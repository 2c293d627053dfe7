/*
 * Shows the seller's stones and sells one for gold. The slot number ties it together: it is the
 * place in stoneNodes, the argument for mgrCutStone and the value of selectIndex. A tap goes
 * through select() to showSelection(), which marks the stone, offers the buy button and turns the
 * lamp. Buying, refreshing and a watched video change the offers in mgrCutStone and then call
 * fillData(), which draws the stall anew from there. Apart from that, update() drives the seller's
 * talk and the evil eye.
 */
import { cfg } from '../../../../cfg';
import { animate, ease, Label, repeatForever, rotateBy, SceneNode, Sprite, sequence } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { ComEvilEyeBtn } from '../../../evilEye/ComEvilEyeBtn';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { mgrCutStone, type StoneOffer } from '../../../manager/mgrCutStone';
import { mgrEvilEye } from '../../../manager/mgrEvilEye';
import { mgrGameTimer } from '../../../manager/mgrGameTimer';
import { FullScreenDialog } from '../../FullScreenDialog';
import { shakeNo } from '../../feel';
import { type Rate, showRates } from '../../node/lottery/returnRates';
import { showPart, writePart } from '../../parts';

/**
 * The same id asks whether the video can run, starts it, counts it and recognises its success
 * message.
 */
const VIDEO = 'video_refresh_stone';
const LANDED = 226;
/** percent */
const BARGAIN = 50;
const CLOSING_HOUR = 21;
/** the lamp's light reaches as far in its picture */
const CONE = 400;

const Screen = withNodes(FullScreenDialog, 'dialog/vStoneBuyDialog', {
  CC_buttonPos1: ScleableButton,
  CC_buttonPos2: ScleableButton,
  CC_buttonPos3: ScleableButton,
  CC_buttonPos4: ScleableButton,
  CC_buttonPos5: ScleableButton,
  CC_buttonOpen: ScleableButton,
  CC_buttonRefresh: ScleableButton,
  CC_buttonAdRefresh: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_LT_nodeAwning: SceneNode,
  CC_LB_nodeCounter: SceneNode,
  CC_LRT_nodeGold: SceneNode,
  CC_LLB_nodeEvilEyeBtns: SceneNode,
  CC_LT_nodeUsingEvilEye: SceneNode,
  CC_nodeEvilEye: ComEvilEyeBtn,
  CC_nodeLamp: SceneNode,
  CC_nodeLampCone: SceneNode,
  CC_nodeSpeech: SceneNode,
  CC_labelSpeech: Label,
  CC_labelGoldAmount: Label,
  CC_labelRefreshCount: Label,
});

/** The jade stall: five stones, and a lamp that shines on the one that the player looks at. */
export class vStoneBuyDialog extends Screen {
  /**
   * Filled when the resource has loaded; the position in the array is the slot number that
   * mgrCutStone is asked with.
   */
  stoneNodes: SceneNode[] = [];
  /** −1 for none */
  selectIndex = -1;
  /** seconds between two lines of the seller */
  duration = 10;
  /**
   * Starts level with duration, so the first update after loading passes it and the seller speaks
   * at once instead of after ten seconds.
   */
  passTime = 10;
  private dialogTimer: Timer | null = null;
  /**
   * Whether the eye was in use at the last update; greetBargain() looks for the change.
   */
  private bSeen = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onAdSuccess });
    // Hidden before fillData() runs, because showRefresh() reports the video when this button goes
    // from hidden to shown. If it began as shown, the first offer of the video would not be
    // counted.
    this.buttonAdRefresh.node.active = false;
    const places = [this.buttonPos1, this.buttonPos2, this.buttonPos3, this.buttonPos4, this.buttonPos5];
    this.stoneNodes = places.map(({ node }) => node);
    for (const [slot, button] of places.entries()) {
      this.onTap(button, () => this.select(slot));
      button.node.find('nodeSelect/light')?.run(repeatForever(rotateBy(5, 360)));
    }
    this.onTap(this.buttonOpen, () => this.buy(), SEEN_AFTER.cost);
    this.onTap(this.buttonRefresh, () => this.refresh(), SEEN_AFTER.cost);
    this.onTap(this.buttonAdRefresh, () => mgrAd.triggerAdEvent(VIDEO, undefined, true), SEEN_AFTER.cost);
    // nobody may have looked after the day yet
    mgrCutStone.updateStoneInfo();
    this.fillData();
    this.showGold();
    // Gold is polled ten times a second, so the label also follows changes that this dialog did
    // not make.
    Timer.callLoop(0.1, () => this.showGold(), this);
  }

  private showGold(): void {
    this.labelGoldAmount.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.isResourceLoaded()) return;
    this.nodeEvilEye.updateEvilEyeInfo();
    this.greetBargain();
    this.passTime += dt;
    if (this.passTime <= this.duration) return;
    this.passTime = 0;
    this.say(Tools.randomOne(mgrCutStone.baseConfig?.npcWords));
  }

  /** once, when the eye sees one */
  private greetBargain(): void {
    // The flag follows the eye both ways: putting the eye away rearms the sound, and using it
    // again can play it once more. A dialog opened while the eye is in use counts as a change too,
    // as bSeen starts false. A rate of exactly 50 is no bargain, 51 is.
    const bSeen = mgrEvilEye.isUsingEvilEye();
    if (bSeen === this.bSeen) return;
    this.bSeen = bSeen;
    const isBargain = ({ active }: SceneNode, slot: number) =>
      active && mgrCutStone.calcHighestReturnRate(slot) > BARGAIN;
    if (bSeen && this.stoneNodes.some(isBargain)) mgrSound.play(SOUND.hit);
  }

  private say(text: string | undefined): void {
    const bubble = this.nodeSpeech;
    // The timer of the line before must go, or it could hide this one too early if duration were
    // set below the five seconds that a line stays.
    this.dialogTimer?.stop();
    this.labelSpeech.text = text || '没有找到对话!';
    bubble.active = true;
    // A growth still running would go on changing the scale that is set to 0 next.
    bubble.stopActions();
    bubble.scale = 0;
    bubble.run(animate(0.3, { scale: 1 }, ease.backOut));
    const hide = () => {
      bubble.active = false;
    };
    this.dialogTimer = Timer.callLater(5, hide, this);
  }

  // ---- the stones

  fillData(): void {
    for (const [slot, node] of this.stoneNodes.entries()) {
      const offer = mgrCutStone.getDailyStoneInfoByIndex(slot);
      // A slot without an offer, or with none left of it, disappears from the stall; the others
      // keep their slot numbers.
      node.active = Boolean(offer && offer.num > 0);
      if (offer && node.active) this.fillStone(node, offer);
    }
    // Hidden slots add nothing to the list, so rates are shown just for stones that can be seen.
    const rates = this.stoneNodes.flatMap((node, slot): Rate[] =>
      node.active ? [[node.getChildByName('nodeEvilEye'), mgrCutStone.calcHighestReturnRate(slot)]] : [],
    );
    showRates(rates);
    this.showSelection();
    this.showRefresh();
  }

  private fillStone(node: SceneNode, { itemId, price }: StoneOffer): void {
    node.getChildByName('spriteIcon')?.getComponent(Sprite)?.loadSpriteFrame(`2d/ui/stone/rock${itemId}`);
    writePart(node, 'labelName', cfg.get_item_template_db(itemId)?.name ?? '');
    writePart(node, 'labelPrice', Tools.convertCoinString(price));
    const rate = node.getChildByName('nodeEvilEye');
    if (rate) mgrEvilEye.registerEvilEyeNode(rate);
  }

  private select(slot: number): void {
    // A slot without an offer leaves the former choice as it was.
    if (!mgrCutStone.getDailyStoneInfoByIndex(slot)) return;
    this.selectIndex = slot;
    this.showSelection();
    const table = this.stoneNodes[slot].find('nodeSelect/turntable');
    if (!table) return;
    table.scale = 0;
    table.run(animate(0.2, { scale: 1 }, ease.backOut));
  }

  private showSelection(): void {
    for (const [slot, node] of this.stoneNodes.entries()) {
      showPart(node, 'nodeSelect', slot === this.selectIndex);
      showPart(node, 'cardOn', slot === this.selectIndex);
    }
    this.buttonOpen.node.active = this.selectIndex >= 0;
    // With selectIndex at −1 the lookup gives undefined, which turnLamp() takes as nothing chosen.
    this.turnLamp(this.stoneNodes[this.selectIndex]);
  }

  /** the light follows the eye; with nothing chosen it falls straight down */
  private turnLamp(stone: SceneNode | undefined): void {
    const { nodeLamp, nodeLampCone } = this;
    const dx = stone ? stone.x - nodeLamp.x : 0;
    const dy = stone ? nodeLamp.y - stone.y - 40 : CONE;
    // With dx first, atan2 measures from straight down instead of from the x axis. A stone 300 to
    // the right with dy 400 gives about 36.9°; the lamp turns by 0.8 of that, about 29.5°, and the
    // cone stretches to 500 / 400 = 1.25. With no stone, dx 0 and dy 400 give angle 0 and scale 1.
    const angle = (Math.atan2(dx, dy) * 180) / Math.PI;
    nodeLamp.run(animate(0.25, { angle: angle * 0.8 }, ease.sineInOut));
    nodeLampCone.run(animate(0.25, { angle, scaleY: Math.hypot(dx, dy) / CONE }, ease.sineInOut));
  }

  // ---- buying

  private buy(): void {
    if (mgrGameTimer.getHour() > CLOSING_HOUR) {
      mgrTip.showMsgTip('太晚了,已经9点了,明天再来买石头吧!');
      return;
    }
    const index = this.selectIndex;
    // Read before the purchase, so the cutting dialog gets the price that the offer had at that
    // moment.
    const price = mgrCutStone.getDailyStoneInfoByIndex(index)?.price;
    const itemId = mgrCutStone.buyStone(index);
    // No item came back, so nothing was bought: the gold display shakes and the choice stays. Slot
    // 0 or an item id of 0 would not end up here, as the test is for undefined.
    if (itemId === undefined) {
      mgrSound.play(SOUND.wrong);
      shakeNo(this.nodeGold);
      return;
    }
    mgrSound.play(SOUND.coin);
    mgrTip.showMsgTip('购买成功!');
    mgrDirector.openDialog('vStoneCutDialog', { itemId, price, index });
    // The choice is dropped before fillData(), which then hides the buy button and sets the lamp
    // straight.
    this.selectIndex = -1;
    this.fillData();
  }

  // ---- other stones

  private showRefresh(): void {
    const left = mgrCutStone.getRestRefreshCount();
    // The video takes the place of the plain button once no refresh is left and a video can run.
    // If none can, the plain button stays with a count of 0.
    const bAd = left <= 0 && mgrAd.preCheckCanTriggerAdEvent(VIDEO);
    // Counted when the button appears, not at each redraw while it stays.
    if (bAd && !this.buttonAdRefresh.node.active) mgrSdk.statisVideoPointEvent(VIDEO, 1);
    this.buttonAdRefresh.node.active = bAd;
    this.buttonRefresh.node.active = !bAd;
    this.labelRefreshCount.text = `换一批(${left})`;
  }

  private refresh(): void {
    if (!mgrCutStone.doRefresh()) return;
    this.stage?.touches.cover();
    this.fillData();
    this.rollIn();
  }

  /** the new stones come from the left, one after another */
  private rollIn(): void {
    mgrSound.play(LANDED);
    for (const [slot, node] of this.stoneNodes.entries()) {
      const rock = node.getChildByName('spriteIcon');
      if (!rock) continue;
      // A second refresh may come while stones still roll; without this, two movements would pull
      // at the same rock.
      rock.stopActions();
      Object.assign(rock, { x: -500, angle: 200 });
      // The empty animation is a pause that grows with the slot: slot 0 starts at once, slot 4
      // after 0.2 seconds and arrives at 0.6. The x of 0 is the icon's resting place within its
      // slot.
      rock.run(sequence(animate(0.05 * slot, {}), animate(0.4, { x: 0, angle: 0 }, ease.quadOut)));
    }
  }

  private onAdSuccess({ adEventId }: { adEventId: string }): void {
    // The message comes for other videos as well. This one resets the refresh count and redraws;
    // it does not call doRefresh(), so the player still taps for other stones.
    if (adEventId !== VIDEO) return;
    mgrCutStone.resetRefreshCount();
    this.fillData();
  }
}
