/*
 * Holds the tap handlers of HUD buttons that open dialogs, show prompts or announce messages, and
 * the press-and-hold behaviour of the flyer button. The rows only react to a tap, while
 * discardFlyersWith hooks into the touch callback of a given button and keeps a timer for it.
 */
import { cfg } from '../../cfg';
import type { ScleableButton } from '../../zbframework/component/ScleableButton';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Timer } from '../../zbframework/utils/Timer';
import type { HudButtonRow } from '../hud/hudButtons';
import { MESSAGE } from '../MESSAGE';
import { mgrSdk } from '../manager/host/mgrSdk';
import { mgrGameTimer } from '../manager/mgrGameTimer';
import { openFeature } from '../openFeature';

const NO_CREDIT = '失信状态不能贷款，不能坐人力车，解除失信状态可以去银行进行申请！';
/** seconds between two flyers */
const FLYER_EVERY = 0.1;

function askToEndDay(): void {
  // On day 1 there is only a tip. On other days the day ends from the callback of the prompt, so
  // the tap itself changes nothing.
  if (mgrGameTimer.getCurDayIndex() === 1) mgrTip.showMsgTip('第一天还是好好熟悉一下城市吧！');
  else mgrTip.alertPrompt2('结束今天', '是否结束今天?', '结束', '继续游戏', () => mgrGameTimer.tryEndToday());
}

function offerSpeed(): void {
  mgrSdk.statisVideoPointEvent(cfg.AD_EVENT_DB_ID.kvideo_add_speed_in_town, 1);
  openFeature('vAdTownSpeedDialog');
}

/** Rows for the table of the same name in `hud/`. Whoever draws such a button in the game scene's template moves its row. */
export const SPARE_BUTTONS = {
  CC_buttonStopAllDay: { tap: askToEndDay },
  CC_buttonEmotion: { tap: () => openFeature('vEmotionDialog') },
  CC_buttonPersonalInformation: { tap: () => openFeature('vPersonallnformationDialog') },
  CC_buttonBreakPromise: { tap: () => mgrTip.alertPrompt('提示', NO_CREDIT, '确定') },
  CC_buttonAddSpeed: { tap: offerSpeed },
  CC_buttonLoveHandOutFlyer: { tap: () => MsgHandler.announce(MESSAGE.LOVE_HANDOUT_FLYER) },
} satisfies Record<string, HudButtonRow>;

/** Flyers fly for as long as this button is held. */
export function discardFlyersWith(button: ScleableButton): void {
  let flying: Timer | null = null;
  const discard = () => MsgHandler.announce(MESSAGE.LOVE_DISCARD_FLYER);
  button.registerOnTouchCallback(({ bBegin, bMove }) => {
    // Moves come while the finger stays down and must neither stop nor restart the loop.
    if (bMove) return;
    // Stopping comes before the check for a new touch, so a release ends the loop and a second
    // touch never leaves two running.
    flying?.stop();
    if (!bBegin) return;
    // The loop waits FLYER_EVERY before its first call, so the first flyer is sent here and even a
    // short tap sends one.
    discard();
    flying = Timer.callLoop(FLYER_EVERY, discard, button.node);
  });
}
