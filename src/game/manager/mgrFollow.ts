/*
 * Leads one walk at a time with an npc, during which a conversation is spoken. startFollow draws a
 * conversation whose condition holds, gives its sentences to the talk and then opens the love
 * event; updateFollow drives the talk, and endFollow pays the reward and closes both. The npc id
 * inside the talk tells whether a walk is going on, with 0 for nobody.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import type { Actor } from '../game/framework/Actor';
import { Condition } from './Condition';
import { love_event_type, mgrLove } from './mgrLove';
import { mgrNpc } from './mgrNpc';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { StreetTalk } from './StreetTalk';

/** Walks together. They end when all has been said. */
export class mgrFollow {
  private static readonly talk = new StreetTalk<Tables['love_follow_sentence_db']>('跟随对话系统');

  static onLoad(): void {
    this.talk.reset();
    Condition.registerAttributes({ inFollowNpcId: () => this.getNpcId() });
  }

  static registerFollowConversation(actor: Actor): void {
    this.talk.register(actor);
  }

  static startFollow(npcId: number): void {
    if (!mgrLove.isCanTriggerLoveEvent(npcId)) {
      mgrTip.showMsgTip('恋爱事件cd中或进行中!');
      return;
    }
    const conversation = Tools.randomOne(
      Object.values(cfg.get_love_follow_conversation_db_map()).filter(
        (row) => row.npcId === npcId && Condition.tryAnalysisCondition(row.condition),
      ),
    );
    this.talk.start(npcId, conversation?.sentenceIds.map(cfg.get_love_follow_sentence_db) ?? []);
    // The talk decides whether the walk begins: without a fitting conversation it gets an empty
    // list, and a love event opened for a walk that never began would find no npc in endFollow to
    // finish it.
    if (this.isInFollow()) mgrLove.startLoveEvent(npcId, love_event_type.follow);
  }

  /** called about three times a second */
  static updateFollow(seconds: number): void {
    if (this.talk.update(seconds) !== null) return;
    mgrTip.showMsgTip('对话结束!');
    this.endFollow();
  }

  static endFollow(): void {
    const { npcId } = this.talk;
    if (!npcId) return;
    const favority = cfg.get_love_follow_base_config_db(1)?.favority ?? 0;
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_LOVE_FOLLOW, 1);
    mgrNpc.addFavorability(npcId, favority);
    mgrTip.showMsgTip(`${cfg.get_plot_npc_db(npcId)?.nickName ?? ''}回去啦,好感度增加${favority}!`);
    this.talk.end();
    mgrLove.finishLoveEvent();
  }

  /**
   * Nobody is undefined here rather than 0, and conditions that read inFollowNpcId see it so too.
   */
  static getNpcId(): number | undefined {
    return this.talk.npcId || undefined;
  }
  static isInFollow(): boolean {
    return this.talk.npcId !== 0;
  }
  static isNpcInFollow(npcId: number): boolean {
    return this.isInFollow() && this.talk.npcId === npcId;
  }
}
