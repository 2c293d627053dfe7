/*
 * Plays a phone conversation out of chat_db, one row after another. showNextConversation puts a
 * row's message on the left; then the row either ends the chat or has offerAnswers put up what the
 * player may say. A chosen answer goes through selectOption, which says it on the right and jumps
 * on, or hands it to a named event such as the money transfer. A tap is looked up by its place in
 * the answers, so the list has to match the buttons until hideAnswers empties it. An ordinary end
 * goes through endChat, which runs the caller's callback.
 */
import type { ChatRow } from '../../../../../content/schema';
import { cfg } from '../../../../cfg';
import { ease, fadeTo, host, Label, SceneNode, Sprite, scaleTo } from '../../../../engine';
import { ScleableButton } from '../../../../zbframework/component/ScleableButton';
import { VerticalScrollView } from '../../../../zbframework/component/VerticalScrollView';
import { MsgHandler } from '../../../../zbframework/manager/MsgHandler';
import { mgrSound, SOUND } from '../../../../zbframework/manager/mgrSound';
import { mgrTip } from '../../../../zbframework/manager/mgrTip';
import { attempt } from '../../../../zbframework/utils/attempt';
import { SEEN_AFTER } from '../../../../zbframework/utils/seenAfter';
import { Timer } from '../../../../zbframework/utils/Timer';
import type { ViewContext } from '../../../../zbframework/view/ViewBase';
import { withNodes } from '../../../../zbframework/view/withNodes';
import { Const } from '../../../Const';
import { GameProxy } from '../../../game/GameProxy';
import { isCostly } from '../../../game/optionEffects';
import { Condition } from '../../../manager/Condition';
import { mgrAd } from '../../../manager/host/mgrAd';
import { mgrSdk } from '../../../manager/host/mgrSdk';
import { mgrBag } from '../../../manager/mgrBag';
import { E_GAME_FAILD_REASION, mgrGameTimer } from '../../../manager/mgrGameTimer';
import { E_TASK_MESSEGE, mgrTask } from '../../../manager/mgrTask';
import { mgrPlot } from '../../../manager/plot/mgrPlot';
import { type ChatMessage, chatMessage } from '../../node/phone/chatMessages';
import { showOption } from '../../showOption';
import { TalkDialog } from './TalkDialog';

interface Answer {
  title: string;
  text: string;
  effectId: number;
  jumpId: number;
  event: string;
  soundId: number;
  adEventId: string;
  condition: string;
  lockTip: string;
  /** the life so far, or what its effect takes */
  bCosts: boolean;
}

/**
 * Added to the chat id for the statistics: chat 12 is reported as 56012.
 */
const EVENT_BASE = 56000;
/** seconds in which a tap is still meant for what came before */
const REACTION = 0.5;
const TYPING = '输入中...';
const DELAY_VIDEO = 'video_delay_repayment';
/**
 * One for each option button of the template; answersOf cuts the titles of a row down to this.
 */
const MOST_ANSWERS = 3;
/** from the lower edge of the screen to the middle of the last answer */
const LOWEST_ANSWER = 64;
/** as in the template */
const OPTION_GAP = 66;
const RISE_TIME = 0.2;

const Screen = withNodes(TalkDialog, 'dialog/vChatDialog', {
  CC_nodePhone: SceneNode,
  CC_labelTalkName: Label,
  CC_nodeChat: SceneNode,
  CC_nodeChatScrollView: VerticalScrollView,
  CC_nodeButtonOptions: SceneNode,
  CC_nodeTray: SceneNode,
  CC_buttonOption1: ScleableButton,
  CC_buttonOption2: ScleableButton,
  CC_buttonOption3: ScleableButton,
  CC_nodeTransfer: SceneNode,
  CC_spritePayee: Sprite,
  CC_labelPayee: Label,
  CC_labelMoneyNum: Label,
  CC_labelPurse: Label,
  CC_buttonTransferOk: ScleableButton,
  CC_buttonTransferCancel: ScleableButton,
  CC_nodeLeftItem: SceneNode,
  CC_nodeRightItem: SceneNode,
});

/** A conversation of chat_db on the phone. The nightly ones are about money: pay, put it off, or give up. */
export class vChatDialog extends Screen {
  declare context: ViewContext & { chatId?: number; callback?: () => void };
  override bImmediately = true;
  /**
   * Stays null until a first row has been found, hence the checks in the methods that can be
   * called earlier.
   */
  private row: ChatRow | null = null;
  private answers: Answer[] = [];
  private bEnded = false;

  /** what an answer does besides being said, by the name that the table gives it */
  private readonly events: Record<string, (answer: Answer) => void> = {
    repayment: () => this.showTransfer(true),
    noMoney: () => {
      mgrGameTimer.gameFailed(E_GAME_FAILD_REASION.task_failed, this.row?.repaymentNum);
      this.closeDialog(true);
    },
    // Unlike a plain answer, this one moves on at once, without the inputDelay of the row.
    delayRepayment: ({ text, jumpId }) => {
      mgrTask.delayReplayment();
      this.say({ text });
      this.hideAnswers();
      this.showNextConversation(jumpId);
    },
  };

  private get buttons(): ScleableButton[] {
    return [this.buttonOption1, this.buttonOption2, this.buttonOption3];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, { MSG_AD_EVENT_SUCCESSD: this.onMsgAdEventSuccessd });
    // Buttons count from 0 and answers from 1: the first button asks for answer 1, which is
    // answers[0].
    this.buttons.forEach((button, i) => {
      this.onTap(button, () => this.tryAnswer(i + 1));
    });
    this.onTap(this.buttonTransferOk, () => this.pay(), SEEN_AFTER.choice);
    this.onTap(this.buttonTransferCancel, () => this.showTransfer(false));
    this.hideAnswers();
    this.labelTalkName.text = TYPING;
    // A chatId that is missing or 0 starts chat 1. Until then the title shows that somebody is
    // typing.
    this.later(1, () => this.showNextConversation(this.context.chatId || 1));
  }

  // ---- a line of the others

  showNextConversation(id: number): void {
    mgrSdk.statisCommonEvent(EVENT_BASE + id);
    this.hideAnswers();
    const row = cfg.get_chat_db(id);
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_CHAT, id);
    if (!row) {
      host.error(`没有找到畅聊id: ${id}, 需要检查跳转是否正确`);
      this.endChat();
      return;
    }
    this.row = row;
    if (row.weChatNpcId && row.weChatChatId) mgrPlot.addNewChat(row.weChatNpcId, row.weChatChatId);
    this.labelTalkName.text = row.talkName;
    // A row with neither words nor picture adds no bubble and makes a sound only if it names one.
    // A bubble without a sound of its own falls back on the message sound.
    if (row.conversation || row.picture) {
      mgrSound.play(row.soundId || SOUND.message);
      this.add(this.nodeLeftItem, { head: row.leftHeadIcon, text: row.conversation, picture: row.picture });
    } else if (row.soundId) mgrSound.play(row.soundId);
    // An ending row offers no answers, even if it lists some. An overDelay of 0 counts as 1
    // second.
    if (row.bOver) this.hangUpAfter(row.overDelay || 1);
    else this.offerAnswers(row);
  }

  /**
   * Has three ways out: answers that can be shown, an error and the end when the row has titles
   * but none is left for this purse, or, for a row without titles, the next line of the same
   * talker after a second of typing.
   */
  private offerAnswers(row: ChatRow): void {
    this.answers = answersOf(row);
    if (this.answers.length) {
      this.showAnswers();
      return;
    }
    if (row.optionTitles.length) {
      host.error(`畅聊id: ${row.id} 没有可选的选项!`);
      this.endChat();
      return;
    }
    this.labelTalkName.text = TYPING;
    this.later(1, () => this.showNextConversation(row.optionJumpIds[0]));
  }

  /** whoever has read the last words needn't wait */
  private hangUpAfter(seconds: number): void {
    // Both the tap and the timer lead to endChat, and whichever comes second is ignored there.
    // With a REACTION of 0.5 a tap after 0.4 s does nothing, one after 0.6 s ends the chat.
    const said = host.uptime();
    this.onTapAnywhere(this.nodePhone, () => {
      if (host.uptime() - said > REACTION) this.endChat();
    });
    this.later(seconds, () => this.endChat());
  }

  /**
   * The flag is set before the callback runs, so a callback that leads back here can't run twice.
   * The callback may also have destroyed the dialog, so closing depends on isValid.
   */
  private endChat(): void {
    if (this.bEnded) return;
    this.bEnded = true;
    attempt('what follows a chat', () => this.context.callback?.());
    if (this.isValid) this.closeDialog();
  }

  /**
   * A chat that is cut short still owes its caller the callback, so the first call takes the
   * ordinary way out and only an ended chat is broken off by the base class.
   */
  protected override breakOff(): void {
    if (this.bEnded) super.breakOff();
    else this.endChat();
  }

  // ---- the player's answers

  /** some answers have to be earned with a video */
  private tryAnswer(number: number): void {
    const adEventId = this.answers[number - 1]?.adEventId;
    // The number travels along as userData and comes back in onMsgAdEventSuccessd, which then
    // selects the answer.
    if (adEventId) mgrAd.triggerAdEvent(adEventId, { optionNum: number }, true);
    else this.selectOption(number);
  }

  private onMsgAdEventSuccessd(result: { adEventId: string; userData?: { optionNum?: number } }): void {
    const optionNum = result.userData?.optionNum;
    // The message goes to whoever listens, so other ad events are passed over. A missing optionNum
    // is ignored too; real ones start at 1.
    if (result.adEventId === DELAY_VIDEO && optionNum) this.selectOption(optionNum);
  }

  /**
   * Reached by a tap or by a finished video. By then the answers may have been emptied or the row
   * may be an ending one, and in both cases nothing happens.
   */
  selectOption(number: number): void {
    const answer = this.answers[number - 1];
    if (!answer || this.row?.bOver) return;
    // The condition is tested only now, not when the answers are offered: a locked answer can be
    // seen, but choosing it shows its lockTip and closes the phone.
    if (!Condition.tryAnalysisCondition(answer.condition)) {
      mgrTip.showMsgTip(answer.lockTip);
      this.closeDialog(true);
      return;
    }
    if (answer.soundId) mgrSound.play(answer.soundId);
    // An event replaces the usual saying and jumping, so its handler has to lead the chat on by
    // itself.
    if (answer.event) this.events[answer.event]?.(answer);
    else {
      this.say({ text: answer.text });
      this.hideAnswers();
      this.later(this.row?.inputDelay ?? 0, () => this.showNextConversation(answer.jumpId));
    }
    // Applies to answers with an event as well. The answer is held in a local constant because
    // hideAnswers may have emptied the list by now.
    GameProxy.useOption(cfg.get_fix_NPC_option_db(answer.effectId));
  }

  private say(message: ChatMessage): void {
    // The message is spread last, so a head given in it would replace that of the row.
    this.add(this.nodeRightItem, { head: this.row?.rightHeadIcon, ...message });
  }

  // ---- money

  private showTransfer(bShown: boolean): void {
    const { row } = this;
    if (!row) return;
    this.nodeTransfer.active = bShown;
    this.nodeChat.active = !bShown;
    this.stage?.touches.cover();
    this.spritePayee.frame = row.leftHeadIcon;
    this.labelPayee.text = `转账给 ${row.talkName}`;
    this.labelMoneyNum.text = String(row.repaymentNum);
    this.labelPurse.text = `口袋里有 ${mgrBag.getItemAmount(Const.ITEM_ID_GOLD)}`;
  }

  private pay(): void {
    const { row } = this;
    // The sheet is closed before anything is paid, so a second tap on the button finds it inactive
    // and can't pay twice.
    if (!row || !this.nodeTransfer.active) return;
    this.showTransfer(false);
    // the money may have gone since the answers were offered
    if (!mgrTask.payLoan(row.id, row.repaymentNum)) {
      // Works the answers out anew from the gold that is there now, which can swap the repayment
      // for giving up.
      this.offerAnswers(row);
      return;
    }
    // Has to be read before hideAnswers empties the list.
    const next = this.answers[0].jumpId;
    this.add(this.nodeRightItem, { head: row.rightHeadIcon, payment: row.repaymentNum });
    this.hideAnswers();
    GameProxy.useOption(cfg.get_fix_NPC_option_db(row.repaymentEffectId));
    // The effect of the repayment may have closed this dialog.
    if (this.isValid) this.showNextConversation(next);
  }

  // ---- looks

  private add(template: SceneNode, message: ChatMessage): void {
    const item = chatMessage(template, message);
    // The bubble starts at 0.8 of its size and springs a little beyond 1 before it settles.
    item.scale = 0.8;
    item.run(scaleTo(0.18, 1, 1, ease.backOut));
    this.nodeChatScrollView.addItemToBottom(item);
    this.nodeChatScrollView.scrollToBottom(0);
  }

  private showAnswers(): void {
    const { nodeTray, nodeButtonOptions } = this;
    // Answers whose video can't be triggered get no button but keep their place in the list, so
    // button numbers still fit.
    const shown = this.answers.map(({ adEventId }) => !adEventId || mgrAd.preCheckCanTriggerAdEvent(adEventId));
    const count = shown.filter(Boolean).length;
    // Counts down from the top. Three visible answers stand at 196, 130 and 64; if the middle one
    // is hidden, the others stand at 130 and 64 without a gap.
    let place = count;
    this.buttons.forEach(({ node }, i) => {
      node.active = !!shown[i];
      if (!node.active) return;
      const { title, adEventId, bCosts } = this.answers[i];
      showOption(node, { content: title, bTask: false, bAd: !!adEventId, bCosts }, count);
      if (adEventId) mgrSdk.statisVideoPointEvent(adEventId, 1);
      node.y = LOWEST_ANSWER + OPTION_GAP * --place;
    });
    nodeButtonOptions.active = true;
    this.stage?.touches.cover();
    nodeButtonOptions.opacity = 0;
    nodeButtonOptions.run(fadeTo(RISE_TIME, 255));
    // Three answers make 64 + 198 - 14 = 248. The footer takes the same height, so the last
    // bubbles can be scrolled clear of the tray.
    nodeTray.height = LOWEST_ANSWER + OPTION_GAP * count - 14;
    this.nodeChatScrollView.footer = nodeTray.height;
    this.nodeChatScrollView.scrollToBottom(RISE_TIME);
  }

  private hideAnswers(): void {
    this.answers = [];
    this.nodeButtonOptions.active = false;
    this.nodeChatScrollView.footer = 0;
  }

  private later(seconds: number, step: () => void): void {
    Timer.callLater(seconds, step, this);
  }
}

/** the answers that the player's purse allows */
function answersOf(row: ChatRow): Answer[] {
  // Having exactly the sum is enough: with 100 to pay, 100 gold offers the repayment and hides
  // noMoney, while 99 does the reverse. Answers with other events, or none, are kept either way.
  const bRich = mgrBag.getItemAmount(Const.ITEM_ID_GOLD) >= row.repaymentNum;
  // Cut before filtering, so a fourth title doesn't move up when one of the first three is
  // dropped. The option columns are read by the same index, and gaps in them get defaults.
  return row.optionTitles
    .slice(0, MOST_ANSWERS)
    .map((title, i) => ({
      title,
      text: row.textOptions[i] || title,
      effectId: row.optionEffects[i] ?? 0,
      jumpId: row.optionJumpIds[i] ?? 0,
      event: row.optionEvents[i]?.[0] ?? '',
      soundId: row.optionSoundIds[i] ?? 0,
      adEventId: row.optionAdvId[i] ?? '',
      condition: row.optionConditions[i] ?? '',
      lockTip: row.optionLockTip[i] ?? '',
      bCosts: row.optionEvents[i]?.[0] === 'noMoney' || isCostly(row.optionEffects[i]),
    }))
    .filter(({ event }) => (event === 'repayment' ? bRich : event !== 'noMoney' || !bRich));
}
