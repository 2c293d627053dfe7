/*
 * Offers the day's tickets in nine slots, sells them for gold or a video and swaps them on
 * request. fillData is the centre: it reads the tickets from mgrLottery, decides what hangs and at
 * what price, and runs again after loading, a purchase, a refresh or a refresh video. A tap goes
 * through buy either straight to open or to a video, whose success message comes back with the
 * slot and then calls open. Two guides, 103 and 104, are prepared on loading.
 */
import { cfg } from '../../../../cfg';
import { Label, SceneNode } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Tools } from '../../../../zbframework/utils/Tools';
import { DialogBase } from '../../../../zbframework/view/DialogBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { ComEvilEyeBtn } from '../../../evilEye/ComEvilEyeBtn';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { isLotteryClosed } from '../../../manager/lottery/isLotteryClosed';
import { type LotteryTicketInfo, mgrLottery, ticket_type } from '../../../manager/lottery/mgrLottery';
import { cleanGold, mgrBag } from '../../../manager/mgrBag';
import { mgrEvilEye } from '../../../manager/mgrEvilEye';
import { mgrGuide } from '../../../manager/mgrGuide';
import { FullScreenDialog } from '../../FullScreenDialog';
import { riseAway, shakeNo } from '../../feel';
import { KioskTicket } from '../../node/lottery/KioskTicket';
import { type Rate, showRates } from '../../node/lottery/returnRates';
import { vLottery2Dialog } from './vLottery2Dialog';

const LEAVES = 136;
/**
 * Sent on a buy and again on destruction, so mgrGuide hears of it whichever way the player turns
 * from the lesson.
 */
const LESSON_LEFT = 'vLotterySelectDialog.leaveLesson';
/**
 * Slots count from 1, as the keys of getTodayTickets do, while the tickets array counts from 0;
 * hence the slot - 1 and i + 1 below.
 */
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const { kvideo_lottery_double, kvideo_lottery_shake_ball, kvideo_free_refresh_lottery } = cfg.AD_EVENT_DB_ID;

/** 韩伯 behind the counter */
const WORDS = {
  bought: ['慢慢刮，好运怕吵。', '中了记得请我喝茶。', '这张我看着顺眼。', '先刮左边，左边凉快。'],
  boughtBox: ['慢慢开，好运怕吵。', '开出宝贝记得请我喝茶。', '这只我看着顺眼。', '先开左边，左边凉快。'],
  poor: ['钱不够？明天再来。', '先去搬两块砖吧。'],
  fresh: ['新来的，还烫手呢。', '这一批我也没看过。'],
  sold: ['都让你买光啦！'],
};

const Screen = withNodes(FullScreenDialog, 'dialog/vLotterySelectDialog', {
  CC_button1: ScleableButton,
  CC_button2: ScleableButton,
  CC_button3: ScleableButton,
  CC_button4: ScleableButton,
  CC_button5: ScleableButton,
  CC_button6: ScleableButton,
  CC_button7: ScleableButton,
  CC_button8: ScleableButton,
  CC_button9: ScleableButton,
  CC_buttonRefresh: ScleableButton,
  CC_buttonAdRefresh: ScleableButton,
  CC_buttonGuide: ScleableButton,
  CC_LRT_buttonClose: ScleableButton,
  CC_LT_nodeAwning: SceneNode,
  CC_LB_nodeBooth: SceneNode,
  CC_LLT_nodeGold: SceneNode,
  CC_LLB_nodeEvilEyeBtns: SceneNode,
  CC_LT_nodeUsingEvilEye: SceneNode,
  CC_nodeEvilEye: ComEvilEyeBtn,
  CC_nodeTickets: SceneNode,
  CC_labelGoldAmount: Label,
  CC_labelPaid: Label,
  CC_labelRefreshCount: Label,
  CC_labelSpeech: Label,
});

interface AdSuccess {
  adEventId: string;
  /**
   * The slot that buy gave to the video; it returns with the success message so that the right
   * ticket opens.
   */
  userData?: { index?: number };
}

/** The lottery kiosk: nine tickets on strings, and 韩伯 behind the counter. */
export class vLotterySelectDialog extends Screen {
  /** slots of today's tickets that cost a video, 0 when there is none */
  adDoubleIndex = 0;
  shakeBallIndex = 0;
  private tickets: KioskTicket[] = [];
  /** the old tickets fall: nobody can choose among those to come */
  private bFalling = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      MSG_AD_EVENT_SUCCESSD: this.onAdSuccess,
      MSG_GUIDE_104_BEGIN: this.onGuideBegin,
      MSG_END_GUIDE: this.onGuideEnd,
    });
    this.onTap(this.buttonRefresh, () => this.refresh(), SEEN_AFTER.cost);
    this.onTap(
      this.buttonAdRefresh,
      () => mgrAd.triggerAdEvent(kvideo_free_refresh_lottery, undefined, true),
      SEEN_AFTER.cost,
    );
    this.buttonAdRefresh.node.active = false;
    // Has to come before fillData and hangUp, which work on these objects.
    this.tickets = this.buttons.map((button, i) => this.bindTicket(button, i + 1));
    // nobody may have looked after the day yet
    mgrLottery.updateLotteryInfo();
    this.prepareGuides();
    this.fillData();
    this.hangUp();
  }

  private get buttons(): ScleableButton[] {
    const { button1, button2, button3, button4, button5, button6, button7, button8, button9 } = this;
    return [button1, button2, button3, button4, button5, button6, button7, button8, button9];
  }

  private bindTicket(button: ScleableButton, slot: number): KioskTicket {
    const ticket = new KioskTicket(button.node);
    button.node.seenAfter = SEEN_AFTER.cost;
    button.registerOnTouchCallback((touch) => {
      // During the fall the slots already belong to the new batch while the old pictures still
      // show, so a tap would buy something unseen.
      if (!this.acceptsTouches() || this.bFalling) return;
      if (touch.bBegin && !touch.spent) ticket.lift();
      // A touch that slides off or is cancelled lets the ticket settle without buying; the
      // purchase needs a real click.
      if (touch.bEnded || touch.bCancled) ticket.settle();
      if (touch.isClick()) this.buy(slot);
    });
    return ticket;
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.isResourceLoaded()) return;
    // Read in each frame, so gold spent or won elsewhere shows without a message.
    this.labelGoldAmount.text = Tools.convertCoinString(mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    this.nodeEvilEye.updateEvilEyeInfo();
    // an open ticket covers the others
    this.nodeTickets.drawn = !DialogBase.CUR_VIEWS.vLottery2Dialog?.bOpenCompleted;
  }

  // ---- what hangs there

  fillData(): void {
    // Cleared first, because fillTicket sets them only for what is on offer now. An old value
    // would make buy ask for a video that the slot no longer costs; 0 matches no slot.
    this.adDoubleIndex = 0;
    this.shakeBallIndex = 0;
    const tickets = mgrLottery.getTodayTickets();
    for (const slot of SLOTS) this.fillTicket(slot, tickets[slot]);
    const rates = this.tickets.map(({ node, returnRate }, i): Rate => {
      // A rate is worked out for a ticket that hangs and has its result already; otherwise null is
      // passed on.
      const bKnown = node.active && tickets[i + 1]?.lotteryResult !== undefined;
      return [returnRate, bKnown ? mgrLottery.calcReturnRate(i + 1) : null];
    });
    showRates(rates);
    this.fillRefresh();
  }

  private fillTicket(slot: number, info: LotteryTicketInfo | undefined): void {
    const ticket = this.tickets[slot - 1];
    const entry = info && cfg.get_lottery_ticket_pool_db(info.totalTicketId);
    const bBalls = entry?.type === ticket_type.lottery_shake;
    const video = bBalls ? kvideo_lottery_shake_ball : kvideo_lottery_double;
    // Balls need a video in any case, other tickets if they are marked bAdDouble, and the video
    // must be available now. A marked ticket without one falls back to its gold price.
    const bAd = Boolean(entry && (bBalls || info.bAdDouble) && mgrAd.preCheckCanTriggerAdEvent(video));
    // balls are never sold for gold
    if (!entry || info.bUsed || (bBalls && !bAd)) {
      // Nothing hangs in a slot without a pool entry, with a used ticket, or with balls while
      // their video is missing.
      ticket.node.active = false;
      return;
    }
    if (bAd) {
      if (bBalls) this.shakeBallIndex = slot;
      else this.adDoubleIndex = slot;
      mgrSdk.statisVideoPointEvent(video, 1);
    }
    ticket.show({
      picture: `2d/ui/lotterySelect/${bBalls ? 'lottery4' : `lottery2_${entry.ticketId}`}`,
      price: bAd ? '免费' : Tools.convertCoinString(entry.price),
      bAd,
      bSure: !bBalls,
    });
    if (ticket.returnRate) mgrEvilEye.registerEvilEyeNode(ticket.returnRate);
  }

  private fillRefresh(): void {
    const left = mgrLottery.getRestRefreshCount();
    // The two buttons exclude each other. When the refreshes are used up and no video is
    // available, the ordinary one stays and its label shows that nothing is left.
    const bAd = left <= 0 && mgrAd.preCheckCanTriggerAdEvent(kvideo_free_refresh_lottery);
    // Looks at the button before it is switched below, so an offer that is already on screen is
    // not reported again at the next fill.
    if (bAd && !this.buttonAdRefresh.node.active) mgrSdk.statisVideoPointEvent(kvideo_free_refresh_lottery, 1);
    this.buttonAdRefresh.node.active = bAd;
    this.buttonRefresh.node.active = !bAd;
    this.labelRefreshCount.text = `换一批(${left}/${mgrLottery.dailyRefreshCount})`;
  }

  private hangUp(): void {
    // Each ticket starts 0.04 s after the one before, the ninth thus 0.32 s after the first.
    for (const [i, ticket] of this.tickets.entries()) ticket.hangUp(i * 0.04);
  }

  // ---- buying

  private buy(slot: number): void {
    mgrGuide.trySendMsg(LESSON_LEFT);
    if (slot === this.adDoubleIndex) mgrAd.triggerAdEvent(kvideo_lottery_double, { index: slot }, true);
    else if (slot === this.shakeBallIndex) mgrAd.triggerAdEvent(kvideo_lottery_shake_ball, { index: slot }, true);
    else this.open(slot);
  }

  private open(slot: number, bFree = false): void {
    // openLotteryTicket does the charging, so the price paid is measured as a difference: 500
    // before and 480 after make 20. If nothing was charged, sound and label stay away.
    const before = mgrBag.getItemAmount(Const.ITEM_ID_GOLD);
    if (!mgrLottery.openLotteryTicket(slot, bFree, bFree)) {
      // A refusal leaves the strings as they are; nothing is opened or filled again.
      mgrSound.play(SOUND.wrong);
      shakeNo(this.nodeGold);
      this.say(WORDS.poor);
      return;
    }
    const paid = cleanGold(before - mgrBag.getItemAmount(Const.ITEM_ID_GOLD));
    if (paid > 0) {
      mgrSound.play(SOUND.coin);
      riseAway(this.labelPaid, `-${Tools.convertCoinString(paid)}`);
    }
    const opened = DialogBase.CUR_VIEWS.vLottery2Dialog;
    // The check is needed because not every opening has to end in a scratch ticket that can grow
    // from its string.
    if (opened instanceof vLottery2Dialog) opened.growFrom(this.tickets[slot - 1].node);
    this.fillData();
    const thanks = isLotteryClosed() ? WORDS.boughtBox : WORDS.bought;
    // Asked after fillData, which has hidden the ticket just taken, so buying the last one brings
    // the sold-out words.
    this.say(this.tickets.some(({ node }) => node.active) ? thanks : WORDS.sold);
  }

  private onAdSuccess({ adEventId, userData }: AdSuccess): void {
    if (adEventId === kvideo_free_refresh_lottery) {
      // The video renews the count but drops no tickets. fillData brings the ordinary button back,
      // and the player still has to press it.
      mgrLottery.resetRefreshCount();
      this.fillData();
    } else if ((adEventId === kvideo_lottery_double || adEventId === kvideo_lottery_shake_ball) && userData?.index) {
      // The video was the price, so the ticket opens free. A message without a slot doesn't get
      // this far.
      this.open(userData.index, true);
    }
  }

  /** the old tickets fall, new ones take their places */
  private refresh(): void {
    if (!mgrLottery.doRefresh()) return;
    this.stage?.touches.cover();
    mgrSound.play(LEAVES);
    // Only the counter is renewed here: fillData would show the new tickets while the old ones are
    // still falling.
    this.fillRefresh();
    const hung = this.tickets.filter(({ node }) => node.active);
    let falling = hung.length;
    this.bFalling = true;
    const next = () => {
      // Each fallen ticket calls this once it is down; with three of them the count goes 2, 1, 0,
      // and the third call hangs up the new batch.
      if (--falling > 0) return;
      this.bFalling = false;
      this.fillData();
      this.hangUp();
    };
    for (const [i, ticket] of hung.entries()) ticket.fallDown(i * 0.02, next);
    // With empty strings nobody would call next and bFalling would stay set. Called directly, it
    // takes the count from 0 to −1 and passes the test.
    if (!hung.length) next();
    this.say(WORDS.fresh);
  }

  private say(words: string[]): void {
    this.labelSpeech.text = Tools.randomOne(words) ?? '';
  }

  // ---- tutorials

  private prepareGuides(): void {
    this.buttonGuide.node.active = false;
    if (!mgrEvilEye.isFound()) return;
    const eye = this.nodeEvilEyeBtns.getChildByName('buttonEvilEye');
    // it opens once a day: not before tickets that the player can't buy, and not while it sleeps
    if (!mgrGuide.isGuideCompleted(103) && eye && mgrEvilEye.isAwake() && mgrLottery.canBuyTicket()) {
      mgrGuide.registerGuideNode('vLotterySelectDialog.buttonAdEvilEye', eye);
      mgrGuide.startGuide(103, 0);
    }
    if (mgrGuide.isGuideCompleted(104)) return;
    // Guide 104 is merely prepared here; onGuideBegin starts it when its message comes.
    mgrGuide.registerGuideNode('vLotterySelectDialog.buttonGuide', this.buttonGuide.node);
    this.onTap(this.buttonGuide, () => mgrGuide.trySendMsg('vLotterySelectDialog.buttonGuide.click'));
  }

  override onDestroy(): void {
    super.onDestroy();
    mgrGuide.trySendMsg(LESSON_LEFT);
  }

  /** Its button is there as long as the lesson, which would hold the clock for ever without it. */
  private onGuideBegin(): void {
    // whoever has opened a ticket or is leaving while the eye opens looks elsewhere
    if (mgrGuide.isGuideCompleted(104) || this.bClosing || DialogBase.openDialogs.at(-1) !== this) return;
    this.buttonGuide.node.active = true;
    mgrGuide.startGuide(104, 0);
  }

  private onGuideEnd(guideId: number): void {
    // The message brings the id of the guide that ended; the others leave this button alone.
    if (guideId === 104) this.buttonGuide.node.active = false;
  }
}
