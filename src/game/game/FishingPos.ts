/*
 * Offers fishing at one spot and, when the player agrees, sends the message that starts it. The
 * lazy update keeps a title on the place while the figure isn't fishing; tapping it leads to
 * offer(), which checks the condition of the water, the hour, the rod and the fee in that order.
 * Only the first obstacle is told. What passes ends in a story with two options, and the first of
 * them begins.
 */
import { cfg } from '../../cfg';
import type { Vec2 } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { Condition } from '../manager/Condition';
import { mgrBag } from '../manager/mgrBag';
import { FISHING_FEE, mgrFishing } from '../manager/mgrFishing';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { LAST_FISHING_HOUR } from './Angler';
import { BuildingBase } from './framework/BuildingBase';
import type { ExtraOption } from './framework/interaction';
import { GameProxy } from './GameProxy';

/** its plate hangs over the head of whoever stands at the far edge of the planks: lower it would hide them */
const NEAR = { interactiveDisX: 100, interactiveDisY: 50, titleOffsetX: 0, titleOffsetY: 180 };
/**
 * Options are counted from 1 in the callback of a story.
 */
const FIRST = 1;

const option = (content: string, bCosts = false): ExtraOption => ({
  bAd: false,
  bDelivery: false,
  bTask: false,
  bCosts,
  content,
  // Does nothing, as the choice is handled in the callback that ask() gives to the story.
  callback: () => {},
});

/** A place by the water where one can fish; its id is that of the water. */
export class FishingPos extends BuildingBase {
  private get waters() {
    return cfg.get_fishing_waters_db(this.id);
  }

  override updateLazy(): void {
    const { waters, feedback } = this;
    if (!this.active || !waters) return;
    if (live.world?.role?.isFishing()) {
      live.world.hideNpcTitle(this);
      return;
    }
    // NEAR comes last so that its values win over those of the feedback.
    const near = feedback && { ...feedback, ...NEAR };
    this.showSpecialInteractiveTitle(waters.name, 'talk', () => this.offer(), near);
  }

  private offer(): void {
    const { waters } = this;
    if (!waters) return;
    if (!Condition.tryAnalysisCondition(waters.condition)) {
      GameProxy.playStory(waters.lockStoryId);
      return;
    }
    if (mgrGameTimer.getHour() > LAST_FISHING_HOUR) mgrTip.showMsgTip('现在太晚了!');
    else if (!mgrFishing.getFishRodId()) {
      mgrTip.showMsgTip('还没有鱼竿！');
      // a bubble would lie under the first one
      mgrTip.showMsgTip('去河边问问江小渔，她有鱼竿借。');
    } else if (mgrFishing.isPayedFishPosToday()) this.ask('开始钓鱼', () => this.start(50));
    else {
      // The fee is looked at when the player chooses, not when the offer is made. The place is
      // marked as paid before the start, so a later offer that day takes the branch above.
      this.ask(`开始钓鱼[${FISHING_FEE}块]`, () => {
        if (!mgrBag.canPay(FISHING_FEE, '钱不够!')) return;
        mgrFishing.setFishPosPayed();
        this.start(65);
      });
    }
  }

  private ask(content: string, begin: () => void): void {
    const options = [option(content, !mgrFishing.isPayedFishPosToday()), option('离开')];
    // Without a story playStory answers 1 by itself, so begin() runs unasked a moment later.
    GameProxy.playStory(this.waters?.unlockStoryId ?? 0, '', options, (chosen) => {
      if (chosen === FIRST) begin();
    });
  }

  private start(below: number): void {
    MsgHandler.sendMsg(MESSAGE.MSG_START_FISH, { id: Number(this.id), pos: this.seat(below) });
  }

  private seat(below: number): Vec2 {
    const place = this.resNode?.renderNode.getChildByName('pos');
    // `below` counts only if the picture has no 'pos': from y 400, 50 gives 350 and 65 gives 335.
    return place ? { x: this.x + place.x, y: this.y + place.y } : { x: this.x, y: this.y - below };
  }
}
