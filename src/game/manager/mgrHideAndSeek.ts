/*
 * Runs a round of hide-and-seek: startGame draws a place and notes who hides there, tryOverGame
 * counts the seconds down, and finishGame settles the round, won or lost. The field npcId doubles
 * as the flag for a running round, with 0 meaning none. Changes go into the day record under KEY,
 * from which onLoad takes them up again. mgrLove decides whether a round may begin, and hears of
 * its start and its end.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { host } from '../../engine';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { Condition } from './Condition';
import { mgrGameTimer } from './mgrGameTimer';
import { love_event_type, mgrLove } from './mgrLove';
import { mgrNpc } from './mgrNpc';
import { E_TASK_MESSEGE, mgrTask } from './mgrTask';
import { asRecord, toNumber } from './storedData';

const KEY = 'mgrHideAndSeek';

/**
 * Hide-and-seek: she hides somewhere in the city, and the player has a while to find her and talk to her. She stays there
 * when the page is closed, and the time that is left stays as well.
 */
export class mgrHideAndSeek {
  private static npcId = 0;
  private static restGameTime = 0;
  private static hidePosId = 0;

  static onLoad(): void {
    const { npcId, restGameTime, hidePosId } = asRecord(mgrGameTimer.getData(KEY));
    this.hidePosId = toNumber(hidePosId);
    // hidePosId has to be set first, because getHidePos looks it up: a stored round whose place is
    // no longer in the table is dropped.
    this.npcId = this.getHidePos() ? toNumber(npcId) : 0;
    this.restGameTime = toNumber(restGameTime);
    Condition.registerAttributes({ inHideNpcId: () => this.getNpcId() });
  }

  private static note(): void {
    const { npcId, restGameTime, hidePosId } = this;
    mgrGameTimer.setData(KEY, npcId ? { npcId, restGameTime, hidePosId } : {});
  }

  static startGame(npcId: number): void {
    if (!mgrLove.isCanTriggerLoveEvent(npcId)) {
      mgrTip.showMsgTip('恋爱事件cd中或进行中!');
      return;
    }
    const place = this.generateHidePos();
    if (!place) {
      host.error('没有可以躲藏的地方!');
      return;
    }
    this.hidePosId = place.id;
    this.npcId = npcId;
    // Without a config row the time is 0, and the next tryOverGame ends the round as lost.
    this.restGameTime = cfg.get_hide_and_seek_base_config_db(1)?.gameDuration ?? 0;
    // Noted before startLoveEvent, which asks for the flush; note itself only hands the data over.
    this.note();
    mgrLove.startLoveEvent(npcId, love_event_type.hide_and_seek);
  }

  static generateHidePos(): Tables['hide_and_seek_pos_db'] | undefined {
    const places = Object.values(cfg.get_hide_and_seek_pos_db_map());
    // If no place meets its condition the result is undefined, and startGame gives up before it
    // has changed anything.
    return Tools.randomOne(places.filter(({ condition }) => Condition.tryAnalysisCondition(condition))) ?? undefined;
  }

  /** called about three times a second */
  static tryOverGame(seconds: number): void {
    if (!this.isInHideGame()) return;
    this.restGameTime -= seconds;
    // With 0.2 seconds left, a step of 0.3 gives -0.1 and the round is lost.
    if (this.restGameTime <= 0) this.finishGame(false);
    else this.note();
  }

  static finishGame(bFound: boolean): void {
    const { npcId } = this;
    // npcId is cleared below, so a second call does nothing and the reward is paid once.
    if (!npcId) return;
    const nickName = cfg.get_plot_npc_db(npcId)?.nickName ?? '';
    // A lost round is reported too; only the parameter tells them apart.
    mgrTask.commitData(E_TASK_MESSEGE.MSG_FINISH_HIDE_AND_SEEK_GAME, 1, bFound ? '1' : '0');
    if (bFound) {
      const favority = cfg.get_hide_and_seek_base_config_db(1)?.favority ?? 0;
      mgrNpc.addFavorability(npcId, favority);
      mgrTip.showMsgTip(`找到${nickName}啦,好感度增加${favority}!`);
    } else mgrTip.showMsgTip(`游戏失败,${nickName}已经回去了!`);
    this.npcId = 0;
    this.restGameTime = 0;
    this.note();
    mgrLove.finishLoveEvent();
  }

  /** whole seconds until the game is lost; nothing while none runs */
  static getRestTime(): number | undefined {
    return this.isInHideGame() ? Math.ceil(this.restGameTime) : undefined;
  }
  static getNpcId(): number | undefined {
    return this.npcId || undefined;
  }
  static isInHideGame(): boolean {
    return this.npcId !== 0;
  }
  static isNpcInHide(npcId: number): boolean {
    return this.isInHideGame() && this.npcId === npcId;
  }
  static getHidePosId(): number {
    return this.hidePosId;
  }
  /** the hiding place of the game that began last */
  static getHidePos(): Tables['hide_and_seek_pos_db'] | undefined {
    return cfg.get_hide_and_seek_pos_db(this.hidePosId);
  }
}
