/*
 * Runs a chance meeting from the choice of a conversation to its last sentence. startAccident
 * picks the conversation and hands its sentences to the shared StreetTalk; updateAccident then
 * moves the talk on and carries out the effect of each sentence that it returns. The talk also
 * holds the npcId of the meeting, and 0 there means that none is going on.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import type { Actor } from '../game/framework/Actor';
import { Condition } from './Condition';
import { mgrBag } from './mgrBag';
import { mgrBuff } from './mgrBuff';
import { StreetTalk } from './StreetTalk';

type Sentence = Tables['love_accident_sentence_db'];

/** what comes with a sentence */
const EFFECTS: Record<Exclude<Sentence['effName'], ''>, (content: Sentence['effContent'], npcId: number) => void> = {
  女生增益: ([buffId]) => void mgrBuff.addBuff(Number(buffId)),
  女生送礼: ([itemId, amount]) => {
    mgrBag.addItemAmount(itemId, Number(amount), '');
    mgrTip.addGotItemTip(itemId, Number(amount));
  },
  女生动作: ([anim], npcId) => MsgHandler.sendMsg('MSG_NPC_PLAY_ANIM', { npcId, anim }),
};

/**
 * Effects that count as a gift and call onGiven; an animation doesn't.
 */
const GIVES: readonly string[] = ['女生增益', '女生送礼'];

/** Chance meetings. When all has been said she waits for the player to talk to her, or to walk away. */
export class mgrAccident {
  private static onGiven = () => {};
  private static readonly talk = new StreetTalk<Sentence>('偶遇对话系统');

  static onLoad(): void {
    this.talk.reset();
  }

  static registerAccidentConversation(actor: Actor): void {
    this.talk.register(actor);
  }

  /** Returns what they talk about, 0 for nothing. A meeting that the player was called away from goes by that. */
  static startAccident(npcId: number, accidentEventType: number, conversationId = 0, onGiven = () => {}): number {
    // Replaced at every start, even if no conversation is found, so a gift never reports to an
    // earlier meeting.
    this.onGiven = onGiven;
    // A known id is taken as it is, without checking person, event type or condition again, so a
    // meeting can go on with the same conversation. Otherwise chance picks among the rows that
    // pass all three.
    const conversation =
      cfg.get_love_accident_conversation_db(conversationId) ??
      Tools.randomOne(
        Object.values(cfg.get_love_accident_conversation_db_map()).filter(
          (row) =>
            row.npcId === npcId &&
            row.accidentEventType === accidentEventType &&
            Condition.tryAnalysisCondition(row.condition),
        ),
      );
    if (conversation) this.talk.start(npcId, conversation.sentenceIds.map(cfg.get_love_accident_sentence_db));
    else mgrTip.showMsgTip(`没找到偶遇对话!npcId:${npcId},accidentEventType:${accidentEventType}`);
    // The caller can keep this id and pass it as conversationId later.
    return conversation?.id ?? 0;
  }

  /** called about three times a second; nobody talks over an open dialog */
  static updateAccident(seconds: number): void {
    // Returns before the talk is updated, so time spent in a dialog isn't counted.
    if (DialogBase.hasDialogExists()) return;
    const sentence = this.talk.update(seconds);
    // Only null means the end; undefined just means no sentence this time.
    if (sentence === null) host.log('对话结束!');
    if (!sentence?.effName) return;
    EFFECTS[sentence.effName](sentence.effContent, this.talk.npcId);
    // Called after the effect, so the item or buff has been handed over by then, and once for each
    // giving sentence.
    if (GIVES.includes(sentence.effName)) this.onGiven();
  }

  static endAccident(): void {
    this.talk.end();
  }

  static getNpcId(): number | undefined {
    // Turns the 0 of an idle talk into undefined.
    return this.talk.npcId || undefined;
  }
  static isInAccident(): boolean {
    return this.talk.npcId !== 0;
  }
  static isNpcInAccident(npcId: number): boolean {
    // Without the first check, npcId 0 would match an idle talk.
    return this.isInAccident() && this.talk.npcId === npcId;
  }
}
