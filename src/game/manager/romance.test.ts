/*
 * Runs the love side of the game against a small set of content tables: favourability, stages,
 * walks, hide-and-seek, gifts, chance meetings and the love book. Before each test a new game is
 * started, tips, task reports and spoken lines are gathered in arrays, and two people are put at
 * stage 2 a day before the test's own day. The tests then move time by hand, whole days with
 * `live` and seconds through the managers' update methods, and compare what was gathered. Several
 * expectations rest on numbers in `tables`, so a changed row can break tests far below it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host } from '../../engine';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../zbframework/manager/mgrTip';
import { DialogBase } from '../../zbframework/view/DialogBase';
import { startTestGame } from '../test/startTestGame';
import { Condition } from './Condition';
import { mgrAccident } from './mgrAccident';
import { mgrBag } from './mgrBag';
import { mgrFollow } from './mgrFollow';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrHideAndSeek } from './mgrHideAndSeek';
import { accident_event_type, love_event_type, mgrLove } from './mgrLove';
import { mgrNpc } from './mgrNpc';
import { mgrRecord } from './mgrRecord';
import { mgrTask } from './mgrTask';
import { mgrWeather } from './mgrWeather';
import { mgrPlot } from './plot/mgrPlot';

const HER = 1;
const OTHER = 2;
/**
 * Has a row among the people but none in the love tables, so no stage range holds for this one.
 */
const SHOPKEEPER = 3;
const ROSE = 7;

/**
 * The id joins person and stage, so stage 2 of person 1 is row 12.
 */
const stage = (npcId: number, number: number, favorabilityRange: number[], accidentEventRatios = [1, 0, 1]) => ({
  id: npcId * 10 + number,
  npcId,
  stage: number,
  favorabilityRange,
  accidentEventRatios,
});
/**
 * `more` is spread last, so a line can replace the empty effect, as the third accident line does
 * to hand over two roses.
 */
const line = (id: number, npcTag: string, more = {}) => ({
  id,
  npcTag,
  content: `第${id}句`,
  duration: 2,
  effName: '',
  effContent: [],
  ...more,
});
const byId = <T extends { id: number }>(...rows: T[]) => Object.fromEntries(rows.map((row) => [row.id, row]));

const tables = {
  item_template_db: byId({ id: ROSE }),
  plot_npc_db: byId(
    ...['her', 'other', 'shop'].map((npcTag, i) => ({ id: i + 1, npcTag, name: npcTag, nickName: `小${npcTag}` })),
  ),
  love_base_config_db: byId({ id: 1, loveEventCd: 2 }),
  love_npc_db: byId({ id: HER, canLoveStage: 2 }, { id: OTHER, canLoveStage: 2 }),
  love_npc_stage_db: byId(stage(HER, 1, [0, 30]), stage(HER, 2, [20, 40]), stage(OTHER, 2, [0, 9], [1, 0, 0])),
  love_gift_db: byId({ id: 1, npcId: HER, stage: 2, itemId: ROSE, nextStoryId: 5 }),
  love_memory_db: byId({ id: 11, npcId: HER }, { id: 12, npcId: HER }),
  love_accident_conversation_db: byId({
    id: 1,
    npcId: HER,
    accidentEventType: 1,
    condition: '',
    sentenceIds: [1, 2, 3],
  }),
  love_accident_sentence_db: byId(
    line(1, 'her'),
    line(2, 'nobody'),
    line(3, 'role', { effName: '女生送礼', effContent: [ROSE, 2] }),
  ),
  love_follow_base_config_db: byId({ id: 1, favority: 8 }),
  love_follow_conversation_db: byId({ id: 1, npcId: HER, condition: '', sentenceIds: [1, 99, 2] }),
  love_follow_sentence_db: byId(line(1, 'her'), line(2, 'role')),
  hide_and_seek_base_config_db: byId({ id: 1, gameDuration: 60, favority: 5 }),
  hide_and_seek_pos_db: byId({ id: 4, condition: 'day<20', pathPoint: 'bush', tip: ['叶子'] }),
};

let tips: string[] = [];
let reports: string[] = [];
let said: string[] = [];

/**
 * The time of day is the same on each call, so only the difference in days counts.
 */
function live(day: number): void {
  mgrGameTimer.setDayAndTime(day, 43200);
}

/** the city's people, who can speak */
function peopleArrive(): void {
  // Only these two can speak; a line of anybody else finds no speaker.
  for (const name of ['her', 'role']) {
    // The kind of bubble is noted too, which is where the `love1` at the end of the expected lines
    // comes from.
    const playBubble = (text: string, kind: string) => said.push(`${name}: ${text} ${kind}`);
    const actor = { name, playBubble, isVailed: () => true } as never;
    mgrAccident.registerAccidentConversation(actor);
    mgrFollow.registerFollowConversation(actor);
  }
}

beforeEach(() => {
  // Goes first, so that no spy of the test before is still in place when the new game starts.
  vi.restoreAllMocks();
  [tips, reports, said] = [[], [], []];
  startTestGame(tables);
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void tips.push(text));
  vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue(undefined as never);
  // A missing third argument ends up as the word `undefined` in the text, as in the report of a
  // finished walk.
  vi.spyOn(mgrTask, 'commitData').mockImplementation(
    (name, value, param) => void reports.push(`${name} ${value} ${param}`),
  );
  vi.spyOn(mgrPlot, 'isNpcHaveTask').mockReturnValue(false);
  // The stages are given on day 4 and the tests begin on day 5, because a chance meeting does not
  // come on the very day a stage was reached.
  live(4);
  mgrNpc.setNpcStage(HER, 2);
  mgrNpc.setNpcStage(OTHER, 2);
  live(5);
  peopleArrive();
});

test('favourability keeps to the range of the stage, and says the whole change', () => {
  const changed = vi.spyOn(MsgHandler, 'sendMsg');
  // From 0 she rises to 25. Taking 10 would leave 15, so she stops at the floor of 20, while the
  // tip still names the full -10. The last call changes nothing and therefore brings neither a tip
  // nor a message.
  mgrNpc.addFavorability(HER, 25);
  mgrNpc.addFavorability(HER, -10);
  mgrNpc.addFavorability(HER, -10);
  expect(tips).toEqual(['her好感度+25', 'her好感度-10']);
  expect([mgrNpc.getFavorability(HER), changed.mock.calls.length]).toEqual([20, 2]);
  // Without a stage range the value still does not fall below 0, and a person who is in no table
  // stays at 0.
  mgrNpc.addFavorability(SHOPKEEPER, 500);
  mgrNpc.addFavorability(SHOPKEEPER, -900);
  mgrNpc.addFavorability(99, 5);
  expect([mgrNpc.getFavorability(SHOPKEEPER), mgrNpc.getFavorability(99)]).toEqual([0, 0]);
});

test('a stage is only ever raised, and counts from its day', () => {
  // She is at stage 2 already, so this call is ignored and leaves no day for stage 1.
  mgrNpc.setNpcStage(HER, 1);
  mgrNpc.setNpcStage(SHOPKEEPER, 3);
  expect([HER, SHOPKEEPER].map((id) => mgrNpc.getNpcStage(id))).toEqual([2, 3]);
  live(9);
  // Stage 2 dates from day 4, and 9 - 4 = 5. Stages she was never given count 0 days. The
  // shopkeeper's stage was set on day 5, hence 4 below.
  expect([1, 2, 3].map((number) => mgrNpc.getNpcStagePassDay(HER, number))).toEqual([0, 5, 0]);
  expect(mgrNpc.getNpcStagePassDay(SHOPKEEPER, 3)).toBe(4);
  expect(Condition.tryAnalysisCondition(`NPCSTAGE(${HER})==2&&NPCSTAGEPASSDAY(${HER},2)==5`)).toBe(true);
});

test('an introduction counts once, and all is there again after a restart', () => {
  expect(mgrNpc.getMeetPassDay(HER)).toBe(0);
  mgrNpc.showNpcIntroduction(HER);
  live(7);
  // The second introduction must not move the date: the days count from day 5, so day 7 gives 2.
  mgrNpc.showNpcIntroduction(HER);
  expect(mgrNpc.getMeetPassDay(HER)).toBe(2);
  mgrLove.unlockMemory(12);
  // The record is cloned so that the new game shares no objects with the old one; what is found
  // afterwards must come from the stored data.
  startTestGame(tables, structuredClone(mgrRecord.record));
  expect([mgrNpc.isShowedIntroduction(HER), mgrNpc.getNpcStage(HER)]).toEqual([true, 2]);
  expect([mgrLove.getUnlockedMemoryIds(HER), mgrLove.isReadMemory(12)]).toEqual([[12], false]);
});

test('a walk: they speak in turn, whoever is missing is left out, and it ends with a reward', () => {
  mgrFollow.startFollow(HER);
  expect([mgrFollow.isNpcInFollow(HER), mgrFollow.isNpcInFollow(OTHER)]).toEqual([true, false]);
  expect(Condition.tryAnalysisCondition(`inFollowNpcId==${HER}`)).toBe(true);
  // Her walk is under way, so both a second walk and a game are refused, each with the same tip.
  mgrFollow.startFollow(OTHER);
  mgrHideAndSeek.startGame(OTHER);
  expect(tips).toEqual(Array(2).fill('恋爱事件cd中或进行中!'));
  // The first update brings the first line, which lasts 2 seconds. 1.9 more are too few, and the
  // next 0.2 pass the limit. Sentence 99 is skipped without a pause of its own, so the line after
  // it comes at once.
  mgrFollow.updateFollow(0.3);
  mgrFollow.updateFollow(1.9);
  expect(said).toEqual(['her: 第1句 love1']);
  mgrFollow.updateFollow(0.2);
  expect(said).toHaveLength(2);
  mgrFollow.updateFollow(3);
  // The first two tips are the refusals from above. The 8 is the `favority` of the walk's config
  // row.
  expect(tips.slice(2)).toEqual(['对话结束!', 'her好感度+8', '小her回去啦,好感度增加8!']);
  expect([reports, mgrFollow.isInFollow()]).toEqual([['MSG_FINISH_LOVE_FOLLOW 1 undefined'], false]);
  // two days of rest with her; others have time
  expect([HER, OTHER].map((id) => mgrLove.isCanTriggerLoveEvent(id))).toEqual([false, true]);
  // The rest is `loveEventCd`, 2 days: begun on day 5, it still holds on day 6 and is over on day
  // 7.
  live(6);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(false);
  live(7);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(true);
});

test('who is asked for a walk rests as well, but no other task keeps her from it', () => {
  vi.spyOn(mgrPlot, 'isNpcHaveTask').mockReturnValue(true);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(false);
  // An awaited walk lifts the bar that a task puts up, but not the rest: after the event below she
  // has to wait until day 7 all the same.
  vi.spyOn(mgrPlot, 'isWalkAwaited').mockReturnValue(true);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(true);
  mgrLove.startLoveEvent(HER, love_event_type.gift);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(false);
  live(7);
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(true);
});

test('hide-and-seek is won by finding her and lost by the clock', () => {
  // With no game under way, finishing one has no effect, not even a tip.
  mgrHideAndSeek.finishGame(true);
  expect(tips).toEqual([]);
  mgrHideAndSeek.startGame(HER);
  expect([mgrHideAndSeek.getRestTime(), mgrHideAndSeek.getHidePosId()]).toEqual([60, 4]);
  // Half a second of the 60 is left and is shown as 1, so the clock does not read 0 while the game
  // still runs.
  mgrHideAndSeek.tryOverGame(59.5);
  expect(mgrHideAndSeek.getRestTime()).toBe(1);
  mgrHideAndSeek.finishGame(true);
  // The rest after a game belongs to one person, so another can be asked on the same day.
  mgrHideAndSeek.startGame(OTHER);
  mgrHideAndSeek.tryOverGame(60);
  expect(tips).toEqual(['her好感度+5', '找到小her啦,好感度增加5!', '游戏失败,小other已经回去了!']);
  // The last figure tells how it ended: 1 for found, 0 for time run out.
  expect(reports).toEqual(['MSG_FINISH_HIDE_AND_SEEK_GAME 1 1', 'MSG_FINISH_HIDE_AND_SEEK_GAME 1 0']);
  expect([mgrHideAndSeek.isInHideGame(), mgrHideAndSeek.getRestTime()]).toEqual([false, undefined]);
});

test('where nobody can hide no game begins', () => {
  // Day 21 fails `day<20`, the condition of the only hiding place. The failed start must not cost
  // her the rest days either.
  live(21);
  mgrHideAndSeek.startGame(HER);
  expect([mgrHideAndSeek.isInHideGame(), mgrLove.isCanTriggerLoveEvent(HER)]).toEqual([false, true]);
});

test('a day that begins anew knows nothing of the walk or the game that was under way', () => {
  mgrFollow.startFollow(HER);
  mgrGameTimer.reStart();
  // A hundred seconds would be plenty to end the walk with its tips and report, so the empty lists
  // show that it was dropped.
  mgrFollow.updateFollow(100);
  mgrHideAndSeek.tryOverGame(100);
  expect([tips, reports]).toEqual([[], []]);
  live(4);
  mgrNpc.setNpcStage(HER, 2);
  // A walk that was broken off this way leaves no rest behind.
  expect(mgrLove.isCanTriggerLoveEvent(HER)).toBe(true);
});

test('a gift is taken from the bag; it rests her heart but keeps nobody else waiting', () => {
  mgrBag.addItemAmount(ROSE, 2, '');
  // Drops whatever was reported when the roses were put into the bag, so that only the gift's own
  // report is compared.
  reports = [];
  // The gift table has a row for her at stage 2 and none for the other.
  expect([mgrLove.isGiftCanSend(HER, ROSE), mgrLove.isGiftCanSend(OTHER, ROSE)]).toEqual([true, false]);
  expect(mgrLove.sendNpcGift(HER, ROSE)?.nextStoryId).toBe(5);
  mgrLove.startLoveEvent(HER, love_event_type.gift);
  expect([mgrBag.getItemAmount(ROSE), reports]).toEqual([1, [`MSG_SEND_GIFT_SOMEBODY ${ROSE} ${HER}`]]);
  expect([HER, OTHER].map((id) => mgrLove.isCanTriggerLoveEvent(id))).toEqual([false, true]);
  // This takes the last rose, though she is resting: the rest does not stop gifts. The next one
  // returns nothing, and the amount stays at 0.
  mgrLove.sendNpcGift(HER, ROSE);
  expect([mgrLove.sendNpcGift(HER, ROSE), mgrBag.getItemAmount(ROSE)]).toEqual([undefined, 0]);
});

test('a chance meeting gives its present, waits for a talk, and comes once a day', () => {
  vi.spyOn(mgrWeather, 'isRain').mockReturnValue(false);
  // whoever is awaited for a walk greets with it
  const awaited = vi.spyOn(mgrPlot, 'isWalkAwaited').mockReturnValue(true);
  expect(mgrLove.isCanNpcTriggerAccidentEvent(HER)).toBe(false);
  awaited.mockReturnValue(false);
  // without rain nobody needs an umbrella
  expect(mgrLove.triggerAccidentEvent(OTHER)).toBeUndefined();
  expect(mgrLove.triggerAccidentEvent(HER)).toBe(accident_event_type.greet);
  // the figure walks off before she has given anything, and comes back
  mgrLove.resetAccidentEvent();
  // Nothing had been given yet, so the reset clears the meeting and it may come again on the same
  // day.
  expect([mgrLove.getCurAccidentType(HER), mgrLove.isCanNpcTriggerAccidentEvent(HER)]).toEqual([0, true]);
  mgrLove.triggerAccidentEvent(HER);
  const dialog = vi.spyOn(DialogBase, 'hasDialogExists').mockReturnValue(true);
  // While a dialog is open the conversation stands still, however much time passes.
  mgrAccident.updateAccident(10);
  expect(said).toEqual([]);
  dialog.mockReturnValue(false);
  // The line of `nobody` is left out, and the third line hands over the two roses as it is spoken.
  for (let i = 0; i < 3; i++) mgrAccident.updateAccident(2);
  expect(said).toEqual(['her: 第1句 love1', 'role: 第3句 love1']);
  expect(mgrBag.getItemAmount(ROSE)).toBe(2);
  expect(Condition.tryAnalysisCondition(`GETCURACCIDENTTYPE(${HER})==1`)).toBe(true);
  // Until she has been talked to, the meeting also keeps others from starting a love event.
  expect(mgrLove.isCanTriggerLoveEvent(OTHER)).toBe(false);
  mgrLove.finishStory(HER);
  expect([mgrAccident.isInAccident(), mgrLove.isCanNpcTriggerAccidentEvent(HER)]).toEqual([false, false]);
  live(6);
  expect(mgrLove.isCanNpcTriggerAccidentEvent(HER)).toBe(true);
});

test('a meeting that was cut off begins anew with the same words, and gives its present once', () => {
  vi.spyOn(mgrWeather, 'isRain').mockReturnValue(false);
  const comeBack = () => {
    // Stands for a restart: the managers are set up again, so the speakers have to register anew.
    mgrGameTimer.initAllManager();
    peopleArrive();
    // now chance would have it otherwise
    vi.spyOn(host, 'random').mockReturnValue(1);
    // Gives `false` if no meeting may come at all, and `undefined` if one may but none was drawn;
    // the expectations below tell the two apart.
    return mgrLove.isCanNpcTriggerAccidentEvent(HER) && mgrLove.triggerAccidentEvent(HER);
  };
  mgrLove.triggerAccidentEvent(HER);
  expect(comeBack()).toBe(accident_event_type.greet);
  for (let i = 0; i < 3; i++) mgrAccident.updateAccident(2);
  // Once the present has been given the meeting does not start over, so the amount cannot grow
  // beyond 2.
  expect(mgrBag.getItemAmount(ROSE)).toBe(2);
  expect(comeBack()).toBe(false);
  // she still waits for a word
  expect(mgrLove.getCurAccidentType(HER)).toBe(accident_event_type.greet);
  mgrLove.resetAccidentEvent();
  live(6);
  // On a new day a meeting is allowed again, but nothing is left to resume, so the draw decides
  // and yields none.
  expect(comeBack()).toBeUndefined();
});

test('a heart needs a night before chance brings them together', () => {
  // Back to the day on which stage 2 was reached, so not a single night has passed.
  live(4);
  vi.spyOn(host, 'random').mockReturnValue(0);
  expect(mgrLove.triggerAccidentEvent(HER)).toBeUndefined();
});

test('the love book marks those who are new until they have been looked at', () => {
  expect([mgrLove.getUnlockedLoveNpcNum(), mgrLove.isHaveNewLover()]).toEqual([0, false]);
  mgrNpc.showNpcIntroduction(OTHER);
  mgrNpc.showNpcIntroduction(SHOPKEEPER);
  // The shopkeeper is no love interest and is not counted. Whoever has been introduced comes
  // first, ahead of the lower id.
  expect([mgrLove.getUnlockedLoveNpcNum(), mgrLove.getAllLoveBookNpc()]).toEqual([1, [OTHER, HER]]);
  expect([mgrLove.isHaveNewLover(), mgrLove.isNewLover(OTHER)]).toEqual([true, true]);
  // Clears only the mark on the book as a whole; the mark on the person stays until
  // `readNewLover`.
  mgrLove.showLoverIds();
  expect([mgrLove.isHaveNewLover(), mgrLove.isNewLover(OTHER)]).toEqual([false, true]);
  mgrLove.readNewLover(OTHER);
  expect(mgrLove.isNewLover(OTHER)).toBe(false);
});
