/*
 * Runs one auction of a blind container as a state machine that update() drives once the resources
 * are loaded. The entrance plays on timers, a tap ends the torch phase, and then countdown, calls
 * and bids go round until three calls pass without a bid and the deal follows. The bids meet in
 * shared fields: price is derived from bidCount, bidNpcId and bidTime hold the rival planned for
 * the turn, and bMySelfBid says whether the player leads. The container is loaded first, then the
 * states start and the bidders are invited, with the dialog itself as their hall.
 */
import type { Tables } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { animate, ease, Label, moveTo, SceneNode, Skeleton, Sprite } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import '../../../../zbframework/component/SpriteEx';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrDirector } from '../../../../zbframework/manager/mgrDirector';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { SFSM } from '../../../../zbframework/utils/SFSM';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { ComEvilEyeBtn } from '../../../evilEye/ComEvilEyeBtn';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { type ContainerInfo, mgrContainerAuction } from '../../../manager/mgrContainerAuction';
import { mgrEvilEye } from '../../../manager/mgrEvilEye';
import { mgrRoleComponent } from '../../../manager/mgrRoleComponent';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { type AuctionHall, ContainerAuctionNpc } from '../../../treasureAuction/ContainerAuctionNpc';
import { Flashlight } from '../../../treasureAuction/Flashlight';
import { Hostess } from '../../../treasureAuction/Hostess';
import { FullScreenDialog } from '../../FullScreenDialog';
import { pulse, shakeNo, stampDown } from '../../feel';
import { showRates } from '../../node/lottery/returnRates';

/**
 * st_entrance and st_flashlight come once, the rest goes round. st_bid and st_bid_my are only
 * passed through: each handles its bid on entering and at once asks for st_countdown again.
 * st_deal is the end, no state follows it.
 */
export enum AUCTION_STATE {
  st_entrance = 1,
  st_flashlight = 2,
  st_countdown = 3,
  st_call_three_time = 4,
  st_bid = 5,
  st_bid_my = 6,
  st_deal = 7,
}
const { st_entrance, st_flashlight, st_countdown, st_call_three_time, st_bid, st_bid_my, st_deal } = AUCTION_STATE;

const STRONG_LIGHT = 'video_better_flashlight';
const MORE_REFRESHES = 'video_free_refresh_container';
const BID = 238;
const TICK = 226;
const HAMMER = 233;
/**
 * Holds whatever the configured range says: a range of 8 to 10 still gives 6 bidders.
 */
const MOST_BIDDERS = 6;
/**
 * Lowest value of bidTime, the third call. It has to match the number of texts in enterCalls: with
 * −4 a rival could be drawn whose call never comes, as callCount stops at 3.
 */
const LATEST_CALL = -3;
const nothing = () => {};

/**
 * The fields carry the names without the part up to the last underscore: CC_LRT_buttonClose is
 * read as this.buttonClose. Renaming a key here renames the field as well.
 */
const Screen = withNodes(FullScreenDialog, 'dialog/vContainerDialog', {
  CC_buttonOverFlash: ScleableButton,
  CC_buttonAdFlashlight: ScleableButton,
  CC_buttonRefresh: ScleableButton,
  CC_buttonAdRefresh: ScleableButton,
  CC_buttonBid: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_LT_nodeRare: SceneNode,
  CC_LRT_nodeGold: SceneNode,
  CC_LB_nodeControls: SceneNode,
  CC_LLB_nodeEvilEyeBtns: SceneNode,
  CC_LT_nodeUsingEvilEye: SceneNode,
  CC_nodeEvilEye: ComEvilEyeBtn,
  CC_nodeHall: SceneNode,
  CC_nodeDark: SceneNode,
  CC_nodeHostess: SceneNode,
  CC_nodeHostessSay: SceneNode,
  CC_nodePeople: SceneNode,
  CC_nodePlayer: SceneNode,
  CC_nodePlayerPlate: SceneNode,
  CC_nodePlayerBubble: SceneNode,
  CC_nodeBubble1: SceneNode,
  CC_nodeBubble2: SceneNode,
  CC_nodePlate: SceneNode,
  CC_nodeInside: SceneNode,
  CC_nodeHole: SceneNode,
  CC_nodeGoods: SceneNode,
  CC_nodeRing: SceneNode,
  CC_nodeFlashlight: SceneNode,
  CC_nodeBeam: SceneNode,
  CC_nodeBeamStrong: SceneNode,
  CC_nodeTorch: SceneNode,
  CC_nodeTorchNormal: SceneNode,
  CC_nodeTorchStrong: SceneNode,
  CC_nodeInfo: SceneNode,
  CC_nodeDeal: SceneNode,
  CC_nodeCountdown: SceneNode,
  CC_nodeReturnRate: SceneNode,
  CC_nodeScan: SceneNode,
  CC_nodeBidPanel: SceneNode,
  CC_spriteBox: Sprite,
  CC_spriteCountdown: Sprite,
  CC_labelHostess: Label,
  CC_labelPlayerBubble: Label,
  CC_labelPrice: Label,
  CC_labelOrigin: Label,
  CC_labelStep: Label,
  CC_labelNextPrice: Label,
  CC_labelCountdown: Label,
  CC_labelGoldAmount: Label,
  CC_labelRefreshCount: Label,
});

/** A container under the hammer: a look inside with a torch, then bids against the townsfolk, then three calls. */
export class vContainerDialog extends Screen implements AuctionHall {
  readonly AUCTION_FSM = new SFSM();
  /** the one on sale: the manager may already have drawn the next */
  containerInfo!: ContainerInfo;
  /**
   * Undefined when the table has no row for the box; prices are then counted from 0 and
   * enterCountdown plans no rival.
   */
  containerBoxData: Tables['container_blind_box_db'] | undefined;
  /**
   * Derived from bidCount, and set only by refresPrice.
   */
  price = 0;
  /** everybody's bids */
  bidCount = 0;
  /**
   * True while the player holds the highest bid. It hides the bid button, so players can't outbid
   * themselves, until addBid(false) opens it again.
   */
  bMySelfBid = false;
  /** who is going to bid in this turn, '' for nobody */
  bidNpcId = '';
  /** and when: at a second of the countdown, at its end (0), or at a call (−1 to −3) */
  bidTime = 0;
  /**
   * Stays '' until a rival has bid, which enterDeal reads as an uncontested sale. The player's own
   * bids leave it alone.
   */
  lastBidNpcId = '';
  /**
   * How many calls have begun since the clock last started, 0 to 3.
   */
  callCount = 0;
  restWaitTime = 0;
  /** a video has brought the strong light */
  bAded = false;
  auctionNpcs: ContainerAuctionNpc[] = [];
  private hostess!: Hostess;
  private flashlight!: Flashlight;
  private playerTimer: Timer | null = null;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onAdSuccess });
    this.prepareStage();
    this.bindButtons();
    // Hidden before the first refreshContainer, because showRefresh reports the video offer only
    // when this button goes from hidden to shown.
    this.buttonAdRefresh.node.active = false;
    mgrEvilEye.registerEvilEyeNode(this.nodeReturnRate);
    this.refreshContainer();
    this.registerStates();
    this.inviteBidders();
    this.walkPlayerIn();
  }

  private prepareStage(): void {
    const skeleton = this.nodeHostess.getComponentInChildren(Skeleton);
    this.hostess = new Hostess(this.nodeHostess, skeleton, this.nodeHostessSay, this.labelHostess);
    const nodes = {
      torch: this.nodeTorch,
      beam: this.nodeBeam,
      beamStrong: this.nodeBeamStrong,
      inside: this.nodeInside,
      hole: this.nodeHole,
      goods: this.nodeGoods,
      ring: this.nodeRing,
    };
    // The callback draws the goods again. That is how a strong light won during the scan gets its
    // real pictures: onAdSuccess sets bAded but leaves the goods as they are.
    this.flashlight = new Flashlight(nodes, () => {
      this.hostess.hush();
      this.fillGoods();
    });
  }

  private bindButtons(): void {
    this.onTap(this.buttonOverFlash, () => this.AUCTION_FSM.setNextState(st_countdown), SEEN_AFTER.cost);
    this.onTap(this.buttonAdFlashlight, () => mgrAd.triggerAdEvent(STRONG_LIGHT, undefined, true), SEEN_AFTER.cost);
    this.onTap(this.buttonRefresh, () => this.refresh(), SEEN_AFTER.cost);
    this.onTap(this.buttonAdRefresh, () => mgrAd.triggerAdEvent(MORE_REFRESHES, undefined, true), SEEN_AFTER.cost);
    this.onTap(this.buttonBid, () => this.bid(), SEEN_AFTER.choice);
    this.onTap(this.buttonClose, () => this.askToLeave());
  }

  /** once somebody has seen a container there is no other auction that day */
  private askToLeave(): void {
    const state = this.AUCTION_FSM.getCurState();
    if (state === st_entrance || state === st_deal) this.closeDialog();
    else {
      const text = '现在离开，今天的拍卖就结束了。\n确定要退出吗?';
      mgrTip.alertPrompt2('提示', text, '取消', '确定', undefined, () => this.closeDialog());
    }
  }

  private registerStates(): void {
    const fsm = this.AUCTION_FSM;
    fsm.rgState(st_entrance, this.enterEntrance, nothing, nothing, this);
    fsm.rgState(st_flashlight, this.enterFlashlight, nothing, this.leaveFlashlight, this);
    fsm.rgState(st_countdown, this.enterCountdown, this.countDown, nothing, this);
    fsm.rgState(st_call_three_time, this.enterCalls, this.waitForCall, nothing, this);
    fsm.rgState(st_bid, this.enterBid, nothing, nothing, this);
    fsm.rgState(st_bid_my, this.enterMyBid, nothing, nothing, this);
    fsm.rgState(st_deal, this.enterDeal, nothing, nothing, this);
    // setNextState leaves a request that an update of the machine carries out. The update(0)
    // enters st_entrance right here, so its panels are hidden before the first regular update.
    fsm.setNextState(st_entrance);
    fsm.update(0);
  }

  // ---- who is there

  private inviteBidders(): void {
    const ids = mgrContainerAuction.getAllAuctionNpcIds();
    // Without a base config the range is [0, 0]: nobody comes and the player is alone in the hall.
    const [least, most] = mgrContainerAuction.baseConfig?.auctionNpcNumRange ?? [0, 0];
    const count = Math.min(Tools.random(least, most), ids.length, MOST_BIDDERS);
    const stands = this.nodePeople.children
      .filter(({ name }) => name.startsWith('stand'))
      .map(({ x, y }) => ({ x, y }));
    // Bidders and places are matched by index, so nodePeople needs at least count children whose
    // names begin with 'stand'.
    const places = Tools.randomGotArrayDatas(stands, count);
    this.auctionNpcs = Tools.randomGotArrayDatas(ids, count).map((npcId, i) => {
      // Everybody starts 600 further out on the side of their stand: a stand at x −200 is reached
      // from −800, one at 150 from 750.
      const start = { x: places[i].x + (places[i].x < 0 ? -600 : 600), y: 0 };
      return new ContainerAuctionNpc(npcId, this, this.nodePeople, start, places[i], ids.indexOf(npcId) + 1);
    });
  }

  private walkPlayerIn(): void {
    const { nodePlayer } = this;
    const skeleton = nodePlayer.getComponentInChildren(Skeleton);
    if (skeleton) mgrRoleComponent.updateRoleComponent(skeleton);
    nodePlayer.z = -nodePlayer.y;
    skeleton?.play('walk');
    nodePlayer.run(moveTo(3, 0, nodePlayer.y));
    // Lasts as long as the move above, so change both together. It must be over before
    // st_flashlight begins, or 'idle' would replace the 'shine' pose.
    Timer.callLater(3, () => skeleton?.play('idle'), nodePlayer);
  }

  getBubbleSource(): SceneNode {
    return this.nodeBubble1;
  }
  getBubbleSource2(): SceneNode {
    return this.nodeBubble2;
  }
  getPlateSource(): SceneNode {
    return this.nodePlate;
  }

  // ---- what is on sale

  private refreshContainer(): void {
    // Kept until the next refresh, so that prices, goods and the result all speak of the same
    // container.
    this.containerInfo = mgrContainerAuction.getContainerInfo();
    const box = cfg.get_container_blind_box_db(this.containerInfo.boxId);
    this.containerBoxData = box;
    if (!box) return;
    this.spriteBox.loadSpriteFrame(box.boxCloseIcon);
    for (let slot = 0; slot < 5; slot++) {
      const item = cfg.get_item_template_db(box.rareItemShowIds[slot] ?? 0);
      showPicture(this.nodeRare.getChildByName(`rare${slot + 1}`), item?.icon, 'icon');
    }
    this.refresPrice();
    this.fillGoods();
    this.showRefresh();
    this.labelOrigin.text = Tools.convertCoinString(box.originPrice);
    this.labelStep.text = Tools.convertCoinString(box.perAddPrice);
  }

  /**
   * Shows shadows at first and the real icons once bAded is set; a slot without a picture is
   * hidden.
   */
  private fillGoods(): void {
    for (let slot = 0; slot < 4; slot++) {
      const itemId = this.containerInfo.itemIds[slot] ?? 0;
      const picture = this.bAded
        ? cfg.get_item_template_db(itemId)?.icon
        : cfg.get_container_item_shadow_db(itemId)?.shadow;
      showPicture(this.nodeGoods.getChildByName(`good${slot + 1}`), picture);
    }
  }

  /**
   * With an opening price of 1000 and a step of 200, no bids give 1000 and three bids give 1600.
   */
  private priceAfter(bids: number): number {
    const { originPrice = 0, perAddPrice = 0 } = this.containerBoxData ?? {};
    return bids * perAddPrice + originPrice;
  }

  /**
   * Rounded up, so the check in bid() never asks for less gold than the price addBid then sets.
   */
  private get nextPrice(): number {
    return Math.ceil(this.priceAfter(this.bidCount + 1));
  }

  /**
   * Has to follow each change of bidCount or containerInfo, as the price, both labels and the
   * return rate come from these two.
   */
  refresPrice(): void {
    this.price = this.priceAfter(this.bidCount);
    this.labelPrice.text = String(this.price);
    this.labelNextPrice.text = String(this.nextPrice);
    const rate = mgrContainerAuction.calcReturnRate(this.containerInfo.itemIds, this.price);
    showRates([[this.nodeReturnRate, rate]]);
  }

  private showRefresh(): void {
    const left = mgrContainerAuction.getRestRefreshCount();
    // The video button takes over only when no refreshes are left and a video can be offered.
    // Without a video the normal button stays, and doRefresh decides what a tap achieves.
    const bAd = left <= 0 && mgrAd.preCheckCanTriggerAdEvent(MORE_REFRESHES);
    if (bAd && !this.buttonAdRefresh.node.active) mgrSdk.statisVideoPointEvent(MORE_REFRESHES, 1);
    this.buttonAdRefresh.node.active = bAd;
    this.buttonRefresh.node.active = !bAd;
    this.labelRefreshCount.text = `换一批(${left})`;
  }

  private refresh(): void {
    if (!mgrContainerAuction.doRefresh()) return;
    this.stage?.touches.cover();
    mgrTip.showMsgTip('集装箱盲盒已刷新!');
    this.refreshContainer();
    pulse(this.spriteBox.node, 1.05);
  }

  private onAdSuccess({ adEventId }: { adEventId: string }): void {
    if (adEventId === MORE_REFRESHES) {
      mgrContainerAuction.resetRefreshCount();
      this.refreshContainer();
    } else if (adEventId === STRONG_LIGHT) {
      this.bAded = true;
      this.flashlight.bStrong = true;
      this.nodeTorchNormal.active = false;
      this.nodeTorchStrong.active = true;
      this.buttonAdFlashlight.node.active = false;
    }
  }

  // ---- every frame

  override update(dt: number): void {
    super.update(dt);
    // The node fields used from here on exist only after loading.
    if (!this.isResourceLoaded()) return;
    this.labelGoldAmount.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    // The auction stands still while bAwaitsPictures holds or a prompt is open, so the clock
    // doesn't run down behind a question. The bidders below are still updated.
    if (!this.bAwaitsPictures && !DialogBase.CUR_VIEWS.vPromptDialog) this.AUCTION_FSM.update(dt);
    for (const bidder of this.auctionNpcs) bidder.tryUpate(dt);
    const state = this.AUCTION_FSM.getCurState();
    // st_bid counts too, or the button would vanish for a moment between two clocks; bid() turns
    // away a tap in that state.
    const bBidding = state === st_countdown || state === st_call_three_time || state === st_bid;
    this.buttonBid.node.active = bBidding && !this.bMySelfBid;
    this.nodeEvilEye.updateEvilEyeInfo();
  }

  // ---- 1: everybody comes in

  private enterEntrance(): void {
    const { hostess } = this;
    for (const node of [this.nodeScan, this.nodeBidPanel, this.nodeDeal, this.nodeCountdown, this.nodeInfo]) {
      node.active = false;
    }
    // The timers are chained: the greeting comes at 3 seconds, when the player has finished
    // walking in, the presentation at 5 and the torch at 7.
    hostess.walkIn();
    const present = () => {
      hostess.say('这是本次参加拍卖的集装箱盲盒，请过目。');
      hostess.skeleton?.play('wave', false, () => hostess.skeleton?.play('idle'));
      Timer.callLater(2, () => this.AUCTION_FSM.setNextState(st_flashlight), this);
    };
    const greet = () => {
      hostess.skeleton?.play('idle');
      hostess.say('大家好，欢迎各位参加今天的拍卖会。');
      Timer.callLater(2, present, this);
    };
    Timer.callLater(3, greet, this);
  }

  // ---- 2: a look inside

  private enterFlashlight(): void {
    // whoever has seen nothing yet has had no auction
    mgrTask.commitData(E_TASK_MESSEGE.MSG_PLAY_BLIND_CONTAINER, 1);
    mgrTip.showMsgTip('现在可以滑动手电观察集装箱内部!');
    this.nodeScan.active = true;
    this.nodeFlashlight.active = true;
    this.nodePlayer.getComponentInChildren(Skeleton)?.play('shine');
    this.nodeDark.run(animate(0.3, { opacity: 107 }));
    const bOffer = mgrAd.preCheckCanTriggerAdEvent(STRONG_LIGHT);
    if (bOffer) mgrSdk.statisVideoPointEvent(STRONG_LIGHT, 1);
    this.buttonAdFlashlight.node.active = bOffer;
    this.explainTorch();
  }

  /** until somebody has held it */
  private explainTorch(): void {
    // say() calls back and the hint starts again; this check ends the circle, or the hint would go
    // on into the bidding.
    if (this.AUCTION_FSM.getCurState() !== st_flashlight) return;
    this.hostess.say('按住手电筒拖一拖，照出货影。', () => this.explainTorch());
  }

  private leaveFlashlight(): void {
    // the button that bids takes the place of the one that ends the scan
    this.stage?.touches.cover();
    this.flashlight.switchOff();
    this.nodeFlashlight.active = false;
    this.nodePlayer.getComponentInChildren(Skeleton)?.play('idle');
    this.nodeScan.active = false;
    this.nodeDark.run(animate(0.3, { opacity: 0 }));
    mgrTip.giveWay();
    this.hostess.say('好了,现在竞拍开始！');
    this.nodeBidPanel.active = true;
    const { nodeInfo } = this;
    // Read before the panel is pushed 500 aside, because the slide has to end at this place.
    const { x } = nodeInfo;
    nodeInfo.active = true;
    nodeInfo.x = x + 500;
    nodeInfo.run(animate(0.3, { x }, ease.backOut));
  }

  // ---- 3: the clock runs

  private enterCountdown(): void {
    // Entered again after each bid, so a bid restarts the whole clock, and the rival planned for
    // the last turn is forgotten.
    this.restWaitTime = mgrContainerAuction.baseConfig?.auctionWaitTime ?? 0;
    this.callCount = 0;
    this.bidNpcId = '';
    this.bidTime = 0;
    this.nodeCountdown.active = true;
    // The chance that a rival bids, looked up by the number of bids so far. With a table of [1,
    // 0.5], a roll of 0.7 plans a rival in the first turn but none after one bid; after two bids
    // the missing entry counts as 0 and the rivals stay quiet.
    const ratio = this.containerBoxData?.addPriceRatio[this.bidCount] ?? 0;
    if (Tools.random() >= ratio) return;
    // The rival who bid last sits out this draw, even if the player has bid since. If nobody else
    // is there, nobody is planned.
    const others = this.auctionNpcs.filter(({ npcId }) => npcId !== this.lastBidNpcId);
    this.bidNpcId = Tools.randomOne(others)?.npcId ?? '';
    // A clock of 10 gives a range of −3 to 6, so no rival jumps in during the first seconds.
    // Values below 0 have to be whole, because waitForCall compares them with ===.
    if (this.bidNpcId) this.bidTime = Tools.random(LATEST_CALL, this.restWaitTime - 4);
  }

  private countDown(dt: number): void {
    // Seconds are rounded up, so 0 appears only when the time is really up. Comparing the values
    // before and after the step lets the tick sound when the number changes, not on each frame.
    const before = Math.ceil(this.restWaitTime);
    this.restWaitTime -= dt;
    const seconds = Math.ceil(this.restWaitTime);
    this.showSeconds(Math.max(0, seconds), seconds !== before);
    if (this.restWaitTime <= 0) this.AUCTION_FSM.setNextState(st_call_three_time);
    // the later request holds: a bid at the very end comes before the calls
    const bDue = this.bidTime >= 0 && seconds <= this.bidTime;
    if (this.bidNpcId && bDue) this.AUCTION_FSM.setNextState(st_bid);
  }

  private showSeconds(seconds: number, bNew: boolean): void {
    const whole = mgrContainerAuction.baseConfig?.auctionWaitTime ?? 1;
    this.labelCountdown.text = String(seconds);
    this.spriteCountdown.fillRange = Math.max(0, this.restWaitTime / whole);
    this.spriteCountdown.node.color = seconds > 4 ? 0x36c26b : seconds > 2 ? 0xff9430 : 0xf4524a;
    // The tick and the pulse belong to the end of the clock: they come as the number changes to 3,
    // 2, 1 and 0.
    if (!bNew || seconds >= 4) return;
    mgrSound.play(TICK);
    pulse(this.nodeCountdown, 1.15);
  }

  // ---- 4: going once, going twice

  private enterCalls(): void {
    const price = Tools.convertCoinString(this.price);
    // One price serves all three texts, since a bid leaves this state and the next round of calls
    // builds new ones.
    this.call([`${price}一次，还有出价没？`, `${price}两次，抓住机会`, `${price}三次，即将成交！`]);
  }

  /**
   * Takes the first text and passes the rest on when the hostess has finished; after the last one
   * the container is sold. callCount goes up before she speaks, so waitForCall can answer a call
   * while it is still being spoken.
   */
  private call([text, ...rest]: string[]): void {
    this.callCount++;
    this.hostess.skeleton?.play('talk', false, () => this.hostess.skeleton?.play('idle'));
    this.hostess.say(text, () => {
      // a bid may have been asked for in this very frame
      if (this.AUCTION_FSM.getCurState() !== st_call_three_time) return;
      if (rest.length) this.call(rest);
      else this.AUCTION_FSM.setNextState(st_deal);
    });
  }

  private waitForCall(): void {
    // With bidTime −2 this holds as soon as callCount is 2: the rival cuts into the second call
    // and the third is not reached.
    if (this.bidNpcId && this.callCount === -this.bidTime) this.AUCTION_FSM.setNextState(st_bid);
  }

  // ---- 5 and 6: bids

  private enterBid(): void {
    // Stored now, because entering st_countdown empties bidNpcId.
    this.lastBidNpcId = this.bidNpcId;
    for (const bidder of this.auctionNpcs) bidder.tryBid(this.bidNpcId);
    this.AUCTION_FSM.setNextState(st_countdown);
  }

  private bid(): void {
    const state = this.AUCTION_FSM.getCurState();
    // Hiding the button is not enough: it is updated once per frame and stays up during st_bid.
    if (this.bMySelfBid || (state !== st_countdown && state !== st_call_three_time)) return;
    // Only a check. The purchase is made in enterDeal, so a player who is outbid later has bought
    // nothing.
    if (mgrBag.canPay(this.nextPrice, '余额不足！')) {
      this.AUCTION_FSM.setNextState(st_bid_my);
      return;
    }
    mgrSound.play(SOUND.wrong);
    shakeNo(this.nodeGold);
  }

  private enterMyBid(): void {
    this.addBid(true);
    this.AUCTION_FSM.setNextState(st_countdown);
  }

  addBid(bMySelf: boolean): void {
    this.bMySelfBid = bMySelf;
    // The order counts: refresPrice reads the new bidCount, and the bubble in showMyBid quotes the
    // price it has set.
    this.bidCount++;
    this.refresPrice();
    mgrSound.play(BID);
    this.nodeInfo.scaleY = 0.1;
    this.nodeInfo.run(animate(0.2, { scaleY: 1 }, ease.backOut));
    if (bMySelf) this.showMyBid();
  }

  private showMyBid(): void {
    this.bidNpcId = '';
    const skeleton = this.nodePlayer.getComponentInChildren(Skeleton);
    this.labelPlayerBubble.text = `我出${Tools.convertCoinString(this.price)}`;
    const rays = this.nodePlayer.getChildByName('rays');
    const shown = [this.nodePlayerBubble, this.nodePlayerPlate];
    for (const node of shown) {
      node.active = true;
      node.stopActions();
      node.scale = 0;
      node.run(animate(0.3, { scale: 1 }, ease.backOut));
    }
    if (rays) rays.active = true;
    skeleton?.play('wave');
    // Otherwise the timer of an earlier bid could hide the new bubble before its 2.3 seconds are
    // over.
    this.playerTimer?.stop();
    const hide = () => {
      for (const node of [...shown, rays]) if (node) node.active = false;
      skeleton?.play('idle');
    };
    this.playerTimer = Timer.callLater(2.3, hide, this.nodePlayer);
  }

  // ---- 7: sold

  private enterDeal(): void {
    mgrSound.play(HAMMER);
    this.nodeCountdown.active = false;
    // Without a single bid nothing is bought and no result is shown; the notice closes the hall.
    if (!this.bidCount) {
      mgrTip.alertPrompt('提示', '商品无人竞拍,已经流拍了!', '好的', () => this.closeDialog());
      return;
    }
    stampDown(this.nodeDeal, 0.18, 3, () => shakeNo(this.nodeHall, 4));
    mgrTip.showMsgTip('成交！');
    const { bMySelfBid, price, lastBidNpcId } = this;
    // Only a leading player gets goods. After a rival's purchase they stay undefined, and the
    // result dialog then has nothing to sell or keep.
    const goods = bMySelfBid ? mgrContainerAuction.buyContainer(price) : undefined;
    // the hall is about to see what somebody else has bought
    if (!bMySelfBid) mgrContainerAuction.generateContainerInfo();
    // If no rival has bid, the first bidder stands in as the onlooker, and bContested tells the
    // two cases apart. Closing the result closes the hall as well.
    mgrDirector.openDialog('vContainerResultDialog', {
      resultItemIds: this.containerInfo.itemIds,
      boxId: this.containerInfo.boxId,
      bMySelfBid,
      goods,
      dealPrice: price,
      rivalId: lastBidNpcId || this.auctionNpcs[0]?.npcId,
      bContested: lastBidNpcId !== '',
      fOnDialogClose: () => this.closeDialog(true),
    });
  }
}

/** shows a picture, or hides its place when there is none */
function showPicture(place: SceneNode | null, picture: string | undefined, child?: string): void {
  if (!place) return;
  place.active = Boolean(picture);
  // With a child name the whole place is shown or hidden while the picture goes into the child, so
  // a frame disappears together with its icon.
  const node = child ? place.findDeep(child) : place;
  if (picture) node?.getComponent(Sprite)?.loadSpriteFrame(picture);
}
