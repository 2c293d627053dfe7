/*
 * Picks rows of the special event table and shows them as a prompt, a phone call, a chat tip or a
 * new task. Game messages start it: each one names a trigger type, the rows of that type are
 * narrowed by param, place and condition, and one is drawn by weight. Events of the day are tried
 * on every heartbeat and marked so that each comes once a day. The id of an event being shown is
 * kept in the record, so that an unanswered one can come back after a reload.
 */
import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { Tools } from '../../zbframework/utils/Tools';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { live } from '../live';
import { MESSAGE } from '../MESSAGE';
import { Condition } from './Condition';
import { isOneGameDay } from './gameCalendar';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { isEngaged } from './isEngaged';
import { isAt } from './meetingPoint';
import { mgrChance } from './mgrChance';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrGuide } from './mgrGuide';
import { mgrPhone } from './mgrPhone';
import { mgrRecord } from './mgrRecord';
import { isStoryHere } from './plot/isStoryHere';
import { mgrPlot } from './plot/mgrPlot';
import { asRecord, toNumber } from './storedData';

type Entry = Tables['special_event_db'];

/**
 * The numbers are those of triggerType in the table, which is also the key of the index built on
 * load.
 */
enum TRIGGER {
  takeGarbage = 0,
  selectOption = 1,
  time = 2,
  settleWork = 3,
  finishStall = 4,
  buyItem = 5,
}

/**
 * SHOWS has no entry for this showType, so such an event does nothing beyond the advert that
 * showEvent triggers.
 */
const ADVERT_ONLY = 5;
const ADVERT_WEIGHT = 5;
/** nothing else has a chance beside it */
const ADVERT_WEIGHT_DUE = 1000000;

/**
 * A function, because the world comes and goes while the listeners stay registered.
 */
const hasWorld = () => !!live.world;
const isFree = () => !mgrGuide.isGuiding();

/** Small events that surprise: after something the player has done, or as the day goes on. */
export class mgrSpecialEvent {
  private static type2SpecialEventConfig: Record<number, Entry[]> = {};
  private static lastTriggerTimeEventTime = 0;
  /**
   * Keyed by event id, and emptied when the first draw of another day is made.
   */
  private static todayTriggeredTimeEvent: Record<string, boolean> = {};
  /** has happened and not been answered: the page was closed over it */
  private static openEventId = 0;
  private static bListening = false;

  static onLoad(): void {
    const stored = asRecord(mgrGameTimer.getData('mgrSpecialEvent'));
    this.lastTriggerTimeEventTime = toNumber(stored.lastTriggerTimeEventTime);
    this.todayTriggeredTimeEvent = { ...asRecord(stored.todayTriggeredTimeEvent) };
    this.openEventId = toNumber(stored.openEventId);
    // Emptied first, or a second load would list each row twice.
    this.type2SpecialEventConfig = {};
    cfg.forDb_special_event_db((_id, entry) => {
      (this.type2SpecialEventConfig[entry.triggerType] ??= []).push(entry);
    });
    this.listen();
  }

  private static listen(): void {
    // onLoad may run again for another record, and a second registration would make every message
    // count double.
    if (this.bListening) return;
    this.bListening = true;
    MsgHandler.registerListeners(this, {
      // A message without a pickup leaves the value undefined, and then trigger lets in every row
      // of this type.
      [MESSAGE.MSG_TAKE_GARBAGE]: (pickup?: { itemId: number }) => this.trigger(TRIGGER.takeGarbage, pickup?.itemId),
      MSG_SELECT_OPTION: (optionId: number) => isFree() && this.trigger(TRIGGER.selectOption, optionId),
      MSG_TIME_HEARTBEAT: () => hasWorld() && this.triggerByTime(),
      MSG_WORK_SETTLEMENT: (job: number) => hasWorld() && this.trigger(TRIGGER.settleWork, job),
      MSG_FINISH_STALL: () => this.trigger(TRIGGER.finishStall),
      MSG_BUY_GENERAL_SHOP_ITEM: (itemId: number) => isFree() && this.trigger(TRIGGER.buyItem, itemId),
      MSG_SDK_CHANNEL_INFO_RESULT: () => this.takeOdds(),
    });
  }

  static saveRecord(): void {
    const { lastTriggerTimeEventTime, todayTriggeredTimeEvent, openEventId } = this;
    mgrGameTimer.setData('mgrSpecialEvent', { lastTriggerTimeEventTime, todayTriggeredTimeEvent, openEventId });
  }

  // ---- which one

  /** without a value every entry of the type may come */
  private static trigger(type: TRIGGER, value?: number | string): void {
    // Compared as strings because param may be the number 102 in one row and the string "55" in
    // another.
    const entry = this.draw(type, ({ param }) => value === undefined || String(param) === String(value));
    if (entry) this.showEvent(entry.id);
  }

  /** each once a day */
  private static triggerByTime(): void {
    // the night's call and its like go first, and nobody breaks into a walk, a word or the main story: what is due comes later
    if (DialogBase.hasDialogExists() || isEngaged() || live.world?.bSpeaking || isStoryHere()) return;
    // An event left open by an earlier visit goes before any new one. It was marked for its day
    // when drawn, so it needs no draw or mark here.
    if (this.openEventId) {
      this.showEvent(this.openEventId);
      return;
    }
    const now = mgrGameTimer.getCurTime();
    // The stored time moves just when the day changes, so it tells which day the marks belong to,
    // not when the last event came.
    if (!isOneGameDay(this.lastTriggerTimeEventTime, now)) {
      this.lastTriggerTimeEventTime = now;
      this.todayTriggeredTimeEvent = {};
      this.saveRecord();
    }
    // A row without a place may come anywhere; one with a place is left for a later heartbeat
    // until the player is there.
    const entry = this.draw(TRIGGER.time, ({ id, at }) => !this.todayTriggeredTimeEvent[id] && (!at || isAt(at)));
    if (!entry) return;
    // Marked and saved before it is shown, so closing the page over the prompt can't make it be
    // drawn a second time that day.
    this.todayTriggeredTimeEvent[entry.id] = true;
    this.saveRecord();
    this.showEvent(entry.id);
  }

  /**
   * Narrows the rows of a type with isMeant, then draws among those whose condition holds. Gives
   * undefined when the type has no rows or none qualifies.
   */
  private static draw(type: TRIGGER, isMeant: (entry: Entry) => boolean): Entry | undefined {
    const meant = (this.type2SpecialEventConfig[type] ?? []).filter(isMeant);
    const choose = () => {
      const candidates: Entry[] = [];
      for (const entry of meant)
        if (Condition.tryAnalysisCondition(entry.condition)) this.pushEvent2Array(candidates, entry);
      // With weights of 10 and 5 the first row comes in two draws out of three.
      return candidates.length ? Tools.RoundTableProbability(candidates, 'weight') : undefined;
    };
    // what follows an answer must not depend on how often it is given
    return type === TRIGGER.selectOption && meant.length ? mgrChance.settle(`event${meant[0].id}`, choose) : choose();
  }

  /** Events that are nothing but an advert come seldom, or first of all, as the remote values want it. */
  static pushEvent2Array(list: Entry[], entry: Entry): void {
    if (entry.showType === ADVERT_ONLY) {
      const first = mgrSdk.getCopNumberValueByKey('inerticial_click_first_interval');
      const pause = mgrSdk.getCopNumberValueByKey('inerticial_click_cd');
      // Both times must be set; if either is 0 the advert takes part at any time with the low
      // weight.
      const bTimed = !!first && !!pause;
      if (bTimed && Tools.secondsSince(mgrGame.inercialClickStartTime) < first) return;
      if (bTimed && Tools.secondsSince(mgrGame.lastInercialClickTime) < pause) return;
      // Written into the row itself and set anew in each draw, so a change of the remote values
      // takes effect at the next one. Beside 1000000, a row of weight 10 has about one chance in
      // 100000.
      entry.weight = bTimed ? ADVERT_WEIGHT_DUE : ADVERT_WEIGHT;
    }
    list.push(entry);
  }

  private static takeOdds(): void {
    const ratio = mgrSdk.getCopNumberValueByKey('inerticial_click_ratio');
    // Written this way round so that NaN is turned away too; without a ratio the conditions from
    // the table stay.
    if (!(ratio > 0)) return;
    cfg.forDb_special_event_db((_id, entry) => {
      // A ratio of 30 gives "RANDOM(1,100)<30". The draws read the same row objects, so nothing
      // has to be indexed again.
      if (entry.showType === ADVERT_ONLY) entry.condition = `RANDOM(1,100)<${ratio}`;
    });
  }

  // ---- what happens

  static showEvent(eventId: number): void {
    const entry = cfg.get_special_event_db(eventId);
    if (!entry) return;
    if (entry.insertAdEventId) mgrAd.triggerAdEvent(entry.insertAdEventId);
    // Saved before the hold and the prompt, so that the record already names the event while the
    // player is looking at it.
    this.setOpenEvent(eventId);
    mgrRecord.hold();
    // A showParam of "12" becomes 12, while an empty or unreadable one becomes 0. An unknown
    // showType shows nothing.
    const prompt = SHOWS[entry.showType]?.(entry, Number.parseInt(entry.showParam, 10) || 0);
    // Kinds that return no prompt, such as calls and chat tips, have no answer to wait for.
    if (prompt) mgrRecord.hold(() => prompt.isValid);
    // Runs while the prompt is still open, so it must stay below the hold that lasts as long as
    // the prompt is valid.
    this.setOpenEvent(0);
  }

  /** The store hears of it before the player does, and forgets it when it has been answered. */
  private static setOpenEvent(eventId: number): void {
    this.openEventId = eventId;
    this.saveRecord();
  }
}

/** how they are shown; those that ask return their prompt */
const SHOWS: Record<number, (entry: Entry, param: number) => DialogBase | undefined> = {
  1: (entry) => showPrompt(entry),
  // void turns the result into undefined, which tells showEvent that there is no prompt to wait
  // for.
  2: (_entry, storyId) => void MsgHandler.sendMsg('MSG_INCOMING_CALL', { storyId }),
  3: (_entry, chatId) => void MsgHandler.sendMsg('MSG_INCOMING_CALL', { chatId }),
  4: (_entry, chatId) => void mgrPhone.addChatTip(chatId),
  6: ({ desc }, taskId) => mgrTip.alertPrompt('特殊事件', desc, '确定', () => mgrPlot.unlockNewTaskId(taskId)),
};

function showPrompt(entry: Entry): DialogBase {
  const { desc, option1, option2, option1desc, option2desc, effect1, effect2, itemStatisId } = entry;
  // Shared by both buttons of one prompt, so pressing the first also disarms the second.
  let bChosen = false;
  /** a choice counts once, however often its button is pressed */
  const choice = (effects: string[], answer: string) => () => {
    if (bChosen) return;
    bChosen = true;
    if (answer) mgrTip.alertPrompt('事件', answer, '确定');
    for (const effect of effects) Condition.useEffect(effect, String(itemStatisId));
  };
  const first = choice([effect1], option1desc);
  const second = choice([effect2], option2desc);
  // With both options each button has its own effect. With one option only that option's effect
  // can happen, and with none the single button applies both effects and gives no answer.
  if (option1 && option2) return mgrTip.alertPrompt2('事件', desc, option1, option2, first, second);
  if (option1) return mgrTip.alertPrompt('事件', desc, option1, first);
  if (option2) return mgrTip.alertPrompt('事件', desc, option2, second);
  return mgrTip.alertPrompt('事件', desc, '确定', choice([effect1, effect2], ''));
}
