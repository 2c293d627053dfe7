/*
 * Plays a newcomer's first days in the rig and checks when a lesson appears, what ends it and what
 * is remembered. Many tests set the scene with completedGuideIds: they list the lessons that are
 * done and leave out the one they want to see. From there they open dialogs, tap and run the game
 * for seconds at a time, and read the result from the stage or from the managers. Managers are
 * imported only after the city() or reload() that they are to watch.
 */
import { expect, test, vi } from 'vitest';
import { THE_END } from '../content/quests/thoughts';
import { type City, city } from './rig/city';
import { putAway } from './rig/people';
import { chain, fond, greatDay, purse, quietDay } from './rig/records';

const GUIDE_VIEW = 'vGuideView';
/**
 * Seconds since midnight: 24000 / 3600 is 6:40 in the morning.
 */
const MORNING = 24000;

test('a newcomer learns to walk by walking; the tutorial is over then, also after a reload', async () => {
  const game = await city({ newcomer: true });
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  const { role } = game.world;
  await game.until(() => game.shown('CC_nodeDark'));
  expect(game.stage.texts().join()).toContain('按住摇杆');
  // nothing is lost while one reads
  await game.run(5);
  // The clock stands and the bag button is missing while the lesson is up; both are asked for
  // again once it is over.
  expect([game.mgrGameTimer.getTodayTime(), !!game.shown('CC_LRB_buttonBag')]).toEqual([MORNING, false]);
  // nobody has to free himself on the first morning
  expect(role!.isInCollider()).toBe(false);
  const { x } = role!;
  await game.steer(1, 0, 1);
  expect(role!.x).toBeGreaterThan(x + 30);
  await game.until(() => !game.shown(GUIDE_VIEW));
  expect(mgrGuide.isGuideCompleted(101)).toBe(true);
  await game.run(3);
  expect(game.mgrGameTimer.getTodayTime()).toBeGreaterThan(MORNING);
  expect(game.shown('CC_LRB_buttonBag')).toBeTruthy();
  const again = await game.reload();
  await again.run(1);
  expect(again.shown(GUIDE_VIEW)).toBeNull();
});

test('who leaves the tutorial loses nothing: neither now nor when the game is opened again', async () => {
  const game = await city({ newcomer: true });
  const corner = await game.until(() => game.shown('CC_nodeLeftBottom'));
  // Twenty taps in the same corner, 0.1 seconds apart, bring up the CC_button2 that is tapped
  // next.
  for (let i = 0; i < 20; i++) {
    game.stage.tapNode(corner);
    await game.run(0.1);
  }
  await game.tap('CC_button2');
  await game.until(() => !game.shown(GUIDE_VIEW) && game.shown('CC_LRB_buttonBag'));
  game.skipTo(15);
  await game.steer(1, 0, 1);
  // Whole hours only, since the clock runs on a little between skipTo and the check.
  const time = ({ mgrGameTimer }: typeof game) => [
    mgrGameTimer.getCurDayIndex(),
    Math.floor(mgrGameTimer.getTodayTime() / 3600),
  ];
  expect(time(game)).toEqual([1, 15]);
  // Read from mgrGame on both sides of the reload, so like is compared with like.
  const { x } = game.mgrGame.getRolePos();
  const again = await game.reload();
  // the tutorial is offered once more, where the player stands
  await again.until(() => again.shown(GUIDE_VIEW));
  expect(time(again)).toEqual([1, 15]);
  // one step at most, from behind somebody
  expect(Math.abs(again.mgrGame.getRolePos().x - x)).toBeLessThan(60);
});

test('a record from before the tutorial: day 20 stays day 20', async () => {
  // The record counts days from 0 and getCurDayIndex from 1, so 19 here is day 20 below; 27000
  // seconds are 7:30.
  const curRecord = { day: 19, time: 27000 };
  const game = await city({ record: { mgrGameTimer: { curRecord } }, newcomer: true });
  await game.until(() => game.shown(GUIDE_VIEW));
  await game.steer(0, 1, 0.5);
  await game.until(() => game.shown('CC_LRB_buttonBag'));
  expect([game.mgrGameTimer.getCurDayIndex(), game.mgrGameTimer.getTodayTime() >= 27000]).toEqual([20, true]);
});

/** taps through a story as somebody in a hurry would */
async function readStory(game: City, ...answers: string[]): Promise<void> {
  await game.until(() => game.shown('vStoryDialog'));
  while (game.shown('vStoryDialog')) {
    // A wanted answer goes before the continue buttons, and only if its node is active in the
    // tree. When there is nothing to tap, a quarter of a second passes and the loop looks again,
    // until the dialog is gone.
    const answer = answers.map((text) => game.stage.findText(text)).find((node) => node?.activeInTree);
    const node = answer ?? game.shown('CC_buttonContinue') ?? game.shown('CC_nodeContinue');
    if (node) game.stage.tapNode(node);
    await game.run(0.25);
  }
}

test('from the first steps to the job at the subway: each lesson comes when its thing is there, and each only once', async () => {
  const game = await city({ newcomer: true });
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  // Asks about these six lessons in a fixed order, so each comparison below shows both what has
  // come and what has not come yet.
  const learned = () => [101, 102, 103, 104, 111, 112].filter((id) => mgrGuide.isGuideCompleted(id));
  const lesson = (text: string) => game.until(() => game.stage.texts().some((shown) => shown.includes(text)), text);
  await lesson('按住摇杆');
  await game.steer(1, 0, 0.2);
  expect(learned()).toEqual([101]);

  // the glass eye is found on the second morning; then a hint leads to the first goal
  game.mgrGameTimer.setDayAndTime(2, 28900);
  await readStory(game, '好啊');
  await lesson('不知道去哪儿？');
  // which is what the eye has just asked for
  expect(game.stage.texts(game.shown('CC_buttonTargetAdvice2')!)).toEqual(['推荐：看看彩票站老板的彩票']);
  // Taken before the advice is tapped; a distance of more than 30 shows that the player has set
  // off without being steered.
  const { x, y } = game.world.role!;
  await game.tap('CC_buttonTargetAdvice2');
  await game.until(() => Math.hypot(game.world.role!.x - x, game.world.role!.y - y) > 30, 'the way to the goal');
  expect(learned()).toEqual([101, 102]);

  // a look is not spent on tickets that nobody can buy
  const poor = game.mgrDirector.openDialog('vLotterySelectDialog');
  await game.run(2);
  expect(game.shown(GUIDE_VIEW)).toBeNull();
  poor.closeDialog(true);
  // With 200 more gold the same dialog does bring the lesson, so it was the purse that held it
  // back.
  game.mgrBag.addItemAmount(2, 200, '');
  const kiosk = game.mgrDirector.openDialog('vLotterySelectDialog');
  await lesson('哪张票更有希望');
  await game.run(1);
  // the city has one too
  game.stage.tapNode(kiosk.findDeep('buttonEvilEye')!);
  await lesson('绿的赚');
  await game.tap('CC_buttonGuide');
  await game.until(() => !game.shown(GUIDE_VIEW));
  kiosk.closeDialog(true);
  expect(learned()).toEqual([101, 102, 103, 104]);

  // This dialog brings two lessons in a row, and each goes on when the thing it speaks of is
  // tapped.
  game.mgrDirector.openDialog('vPackageCheckDialog');
  await lesson('行李进来了');
  await game.tap('CC_nodeCheckScreen');
  await lesson('没有危险品就放行');
  await game.tap('CC_buttonYes');
  await game.until(() => !game.shown(GUIDE_VIEW));
  expect(learned()).toEqual([101, 102, 103, 104, 111, 112]);
});

test('nobody sees or learns of the glass eye before it is found; then its first look is there, also in an older save', async () => {
  // it has been opened at a stall on the first day
  const useCountInfo = { restCount: 0, lastRecoverTime: Date.UTC(2026, 0, 1) / 1000 };
  const guide = { completedGuideIds: [101, 104] };
  const curRecord = { day: 0, time: 24060, guide, mgrEvilEye: { useCountInfo } };
  // One hour after lastRecoverTime, which the record keeps in seconds while the city is given
  // milliseconds. The save begins with no look left, and yet one has to be there at the end.
  const game = await city({ record: { mgrGameTimer: { curRecord } }, time: Date.UTC(2026, 0, 1, 1) });
  const { mgrEvilEye } = await import('../src/game/manager/mgrEvilEye');
  for (const name of ['vLotterySelectDialog', 'vStoneBuyDialog', 'vContainerDialog']) {
    const stall = game.mgrDirector.openDialog(name);
    await game.run(1);
    // The eye's node has to exist and be inactive, which gives exactly false. The hint may be
    // absent altogether; that gives undefined, which !! turns into false as well.
    const [eye, hint] = ['buttonEvilEye', 'CC_buttonGuide'].map((button) => stall.findDeep(button)?.activeInTree);
    expect([name, eye, !!hint, game.shown(GUIDE_VIEW)]).toEqual([name, false, false, null]);
    stall.closeDialog(true);
  }
  game.mgrGameTimer.setDayAndTime(2, 28900);
  await readStory(game, '好啊');
  await game.tap('CC_buttonTargetAdvice2');
  game.mgrBag.addItemAmount(2, 200, '');
  const kiosk = game.mgrDirector.openDialog('vLotterySelectDialog');
  await game.until(() => game.stage.texts().some((text) => text.includes('哪张票更有希望')));
  await game.run(1);
  game.stage.tapNode(kiosk.findDeep('buttonEvilEye')!);
  // The save had a restCount of 0, so this look can only come from the finding of the eye.
  await game.until(() => mgrEvilEye.isUsingEvilEye(), 'the first look');
});

/** the eye is found, and nobody has said yet what it is good for */
const beforeKiosk = () => quietDay(10, { ...purse(5000), guide: { completedGuideIds: [101, 102, 104, 105] } });
/**
 * Looks for the text of lesson 103, the one that beforeKiosk leaves out.
 */
const isTaught = (game: City) => game.stage.texts().some((text) => text.includes('哪张票更有希望'));

test('the glass eye opens once a day, whoever looks in at the kiosk; who leaves its lesson has heard it', async () => {
  const first = await city({ record: beforeKiosk() });
  first.mgrDirector.openDialog('vLotterySelectDialog');
  await first.until(() => isTaught(first));
  // a page that is closed here has taught nothing
  const game = await first.reload();
  const { mgrEvilEye } = await import('../src/game/manager/mgrEvilEye');
  // The eye is used at another stall first, so the day's look is gone when the kiosk opens. No
  // lesson may come there then, as it would ask for something that can't be done.
  const stones = game.mgrDirector.openDialog('vStoneBuyDialog');
  await game.run(1);
  game.stage.tapNode(stones.findDeep('buttonEvilEye')!);
  await game.until(() => mgrEvilEye.isUsingEvilEye(), 'the first look');
  await game.until(() => !mgrEvilEye.isUsingEvilEye(), 'its end');
  stones.closeDialog(true);
  const kiosk = game.mgrDirector.openDialog('vLotterySelectDialog');
  await game.run(1);
  expect([mgrEvilEye.getRestUseCount(), game.shown(GUIDE_VIEW)]).toEqual([0, null]);
  kiosk.closeDialog(true);
  // whoever knows it already finds it in the city, too
  await game.until(() => game.shown('CC_nodeEvilEye'));

  const other = await city({ record: beforeKiosk() });
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  other.mgrDirector.openDialog('vLotterySelectDialog');
  await other.until(() => isTaught(other));
  // Leaving by the kiosk's own button in the middle of the lesson counts as having heard it,
  // unlike the reload above, after which 103 was still open.
  await other.tap('CC_LRT_buttonClose');
  await other.until(() => !other.shown(GUIDE_VIEW) && !other.shown('vLotterySelectDialog'));
  expect(mgrGuide.isGuideCompleted(103)).toBe(true);
});

test('who learns to read the open eye can do nothing else meanwhile, for the clock stands; a tap anywhere ends that', async () => {
  // 104 is the one left out of 101 to 105, so opening the eye brings the lesson on how to read it.
  const record = quietDay(10, { ...purse(5000), guide: { completedGuideIds: [101, 102, 103, 105] } });
  const game = await city({ record });
  const { mgrEvilEye } = await import('../src/game/manager/mgrEvilEye');
  const kiosk = game.mgrDirector.openDialog('vLotterySelectDialog');
  await game.run(1);
  // the lesson's own button: it would go at the first tap, and the lesson would point at nothing
  expect(game.shown('CC_buttonGuide')).toBeNull();
  game.stage.tapNode(kiosk.findDeep('buttonEvilEye')!);
  await game.until(() => game.stage.texts().some((text) => text.includes('绿的赚')));
  await game.run(1);
  // Measured while the lesson holds the clock. After the tap and two more seconds it must be less,
  // which shows that the eye's time runs again.
  const all = mgrEvilEye.getRestEvilEyeUsingTime();
  // The tap falls on a ticket button but is spent on ending the lesson: no ticket dialog may open.
  game.stage.tapNode(game.shown('CC_button5')!);
  await game.run(2);
  expect(['vLottery2Dialog', GUIDE_VIEW, 'CC_buttonGuide'].filter((name) => game.shown(name))).toEqual([]);
  expect(mgrEvilEye.getRestEvilEyeUsingTime()).toBeLessThan(all);

  // nor does it follow whoever opens a ticket while the eye opens
  const other = await city({ record });
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  const { mgrLottery } = await import('../src/game/manager/lottery/mgrLottery');
  const stall = other.mgrDirector.openDialog('vLotterySelectDialog');
  await other.run(1);
  // Finds the first slot with a lotteryResult. Its key is also the number in the button's name, so
  // slot 3 is CC_button3.
  const [slot] = Object.entries(mgrLottery.getTodayTickets()).find(([, one]) => one.lotteryResult)!;
  other.stage.tapNode(stall.findDeep('buttonEvilEye')!);
  await other.tap(`CC_button${slot}`);
  await other.run(3);
  expect([!!other.shown('vLottery2Dialog'), mgrGuide.isGuiding()]).toEqual([true, false]);
});

test('a ticket takes its time, also from whoever buys it in the middle of the lesson', async () => {
  const game = await city({ record: beforeKiosk() });
  const { mgrLottery } = await import('../src/game/manager/lottery/mgrLottery');
  const { mgrWinnings } = await import('../src/game/manager/mgrWinnings');
  game.mgrDirector.openDialog('vLotterySelectDialog');
  await game.until(() => isTaught(game));
  const [slot] = Object.entries(mgrLottery.getTodayTickets()).find(([, one]) => one.lotteryResult)!;
  const time = game.mgrGameTimer.getTodayTime();
  await game.tap(`CC_button${slot}`);
  await game.until(() => game.shown('vLottery2Dialog') && !game.shown(GUIDE_VIEW));
  mgrWinnings.handOverAll();
  // Five minutes are 300 seconds, counted from just before the ticket was tapped.
  expect(game.mgrGameTimer.getTodayTime() - time).toBeGreaterThanOrEqual(5 * 60);
});

test('what the hand has pointed at stays there until it is followed', async () => {
  const guide = { completedGuideIds: [101] };
  const game = await city({ record: quietDay(8, { day: 20, guide, ...purse(60) }), newcomer: true });
  const { mgrLottery } = await import('../src/game/manager/lottery/mgrLottery');
  const second = () => game.stage.texts(game.shown('CC_buttonTargetAdvice2')!).join('');
  const place = () => game.stage.centreOf(game.shown('CC_buttonTargetAdvice2')!);
  await game.until(() => game.shown(GUIDE_VIEW));
  await game.run(1);
  const wish = second();
  const pointedAt = place();
  expect(wish).toContain('彩票');
  game.stage.tapNode(game.stage.findText('我知道了')!);
  await game.until(() => !game.shown(GUIDE_VIEW) && game.shown('CC_buttonTargetAdvice3'));
  await game.run(1);
  // A third advice is shown by now as well. The second must still have the text and the place that
  // it had under the hand.
  expect([second(), place()]).toEqual([wish, pointedAt]);
  mgrLottery.updateLotteryInfo();
  const [slot] = Object.entries(mgrLottery.getTodayTickets()).find(([, one]) => one.lotteryResult)!;
  // Object.entries gives the slot as a string, but a number is passed on. Buying fulfils the wish,
  // and only then has the second advice to change.
  mgrLottery.buyTicket(Number(slot), true);
  await game.run(1);
  expect(second()).not.toBe(wish);
});

test('the glass eye lets others finish: a walk for two, the main story, and the way to somebody', async () => {
  const game = await city({ record: quietDay(10, { ...fond(2, 30), ...purse(60), day: 3 }) });
  const { cfg } = await import('../src/cfg');
  const { mgrEvilEye } = await import('../src/game/manager/mgrEvilEye');
  const { mgrFollow } = await import('../src/game/manager/mgrFollow');
  const { leadTo } = await import('../src/game/hud/leadTo');
  const { isNearby, meetingPoint } = await import('../src/game/manager/meetingPoint');
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  mgrFollow.startFollow(1);
  expect(mgrFollow.isInFollow()).toBe(true);
  // From here on a task for the eye is due whenever it is asked for, so only something else can
  // hold it back. The walk, the story and the way are tried one after the other, each with the
  // former out of the way.
  vi.spyOn(mgrEvilEye, 'getWillExcuteTask').mockReturnValue(cfg.get_evil_eye_task_db(1));
  await game.run(2);
  expect(game.shown('vStoryDialog')).toBeNull();
  // 老七 is next
  Object.assign(mgrPlot, { taskInfos: { 101: { curTaskId: 102, taskStartTime: 1, sortOrder: 0 } } });
  (mgrPlot as any).updateTaskState();
  mgrTask.setBaseTaskState(cfg.get_plot_main_task_db(102)!.baseTaskId, 2);
  game.world.transmitToFunc('NPCQiGai');
  // The walk ends only after the player has been put beside 老七, so there is no moment in between
  // when nothing holds the eye back.
  mgrFollow.endFollow();
  await game.run(2);
  expect(game.shown('vStoryDialog')).toBeNull();
  // a talk would end the way to somebody else
  game.world.transmitToFunc('posTask9');
  leadTo('NPCYanShuai');
  await game.until(() => !game.world.role!.bOnTheWay, 'the way');
  expect(isNearby(meetingPoint('NPCYanShuai'))).toBe(true);
  await game.until(() => game.shown('vStoryDialog'), 'the eye');
});

test('after the last words nothing begins any more; the next morning a bowl comes first, and then the glass eye', async () => {
  // he has had his noodles
  const record = greatDay(20.2, { 2731: chain(2733), 1521: chain(1524) });
  // A reference into the record, not a copy: the assignments below change what city() is given.
  const { curRecord } = record.mgrGameTimer;
  Object.assign(curRecord, { day: 51, mgrSpecialEvent: {}, guide: { completedGuideIds: [101] } });
  Object.assign(curRecord.mgrTask, { finishedBaseTaskIds: [], taskProgress: 52 });
  Object.assign(curRecord.mgrTask, { rewardedBaseTaskIds: [4422, 5722, 5731, 5732, 5733, 4524] });
  const game = await city({ record });
  const shown = () => [GUIDE_VIEW, 'vStoryDialog', 'vPromptDialog'].filter((name) => game.shown(name));
  game.world.transmitToFunc('Bed2');
  game.mgrDirector.openDialog('vBlackDescDialog', { blackId: THE_END });
  await game.tap('CC_buttonClose');
  await game.until(() => !game.shown('vBlackDescDialog'));
  // Looks after every second and not just at the end, so a dialog that stays for a while and goes
  // again is noticed too.
  for (let second = 0; second < 20; second++) {
    await game.run(1);
    expect(shown()).toEqual([]);
  }
  game.mgrGameTimer.tryOpenNewDay();
  game.world.transmitToFunc('posHouseDoor');
  await game.until(() => shown().length, 'the morning');
  await game.tapText('端进来');
  await game.tapText('确定');
  await game.until(() => game.shown('vGotItemDialog'), 'the noodles');
  await game.until(() => putAway(game), 'the noodles in the bag');
  // Half past eight. The noodles are in the bag by now, so the story that follows can be the one
  // about the eye.
  game.skipTo(8.5);
  await readStory(game, '好啊');
  // and it lets go whoever has heard enough
  await game.tapText('我知道了');
  await game.until(() => !game.shown(GUIDE_VIEW));
  await game.run(3);
  expect(game.shown(GUIDE_VIEW)).toBeNull();
});

/** the city as a channel with a cloud of its own shows it; whoever plays there has learned these lessons */
async function onCloud(learned: number[], remote = {}) {
  const record = quietDay(9, { guide: { completedGuideIds: learned } });
  const game = await city({ record, hub: true, newcomer: true });
  const { mgrChannel } = await import('../src/game/manager/host/mgrChannel');
  const { mgrCop } = await import('../src/game/manager/host/mgrCop');
  const { mgrGuide } = await import('../src/game/manager/mgrGuide');
  const receive = (values: object) => mgrCop.onReceiveSdkCop(JSON.stringify(values));
  // The remote values and the channel's name are set before enterCity, so the city is entered with
  // both in force.
  receive(remote);
  mgrChannel.setChannelName('weixin');
  await game.enterCity();
  const isTaught = () => game.stage.texts().some((text) => text.includes('存到云上'));
  return { ...game, mgrGuide, receive, isTaught };
}
/**
 * Leaves out 114, the lesson about the cloud, so that it is the one still to come.
 */
const OTHER_LESSONS = [101, 102, 103, 104, 105, 111, 112];
const NO_CLOUD = { b_ban_upload_cloud: '1' };

test('whoever has a cloud learns of it once, beside its button', async () => {
  const game = await onCloud(OTHER_LESSONS);
  await game.until(game.isTaught);
  await game.run(1);
  const hand = game.stage.centreOf(game.shown('vGuideView/hand')!);
  const button = game.stage.centreOf(game.shown('CC_buttonCloudStorage')!);
  expect(Math.hypot(hand.x - button.x, hand.y - button.y)).toBeLessThan(20);
  await game.tap('CC_buttonCloudStorage');
  await game.until(() => !game.shown(GUIDE_VIEW) && game.shown('vPromptDialog'));
  expect(game.mgrGuide.isGuideCompleted(114)).toBe(true);
});

test('the lesson about the cloud waits for its button, another lesson and a dialog, and ends should the button go', async () => {
  // 102 is left out as well, so the hint at a goal comes first, while the ban keeps the cloud
  // button away.
  const game = await onCloud([101, 103, 104, 105, 111, 112], NO_CLOUD);
  await game.until(() => game.stage.findText('我知道了'), 'the hint at the first goal');
  // Empty values lift the ban, and the button appears while the other lesson is still up. Two
  // seconds later the lesson about the cloud must still be waiting.
  game.receive({});
  await game.until(() => game.shown('CC_buttonCloudStorage'));
  await game.run(2);
  expect(game.isTaught()).toBe(false);
  game.stage.tapNode(game.stage.findText('我知道了')!);
  // Opened right after the tap with no game time in between, so the lesson finds no gap between
  // the hint and the bag.
  const bag = game.mgrDirector.openDialog('vBagDialog');
  await game.run(2);
  expect([game.mgrGuide.isGuideCompleted(102), game.isTaught()]).toEqual([true, false]);
  bag.closeDialog(true);
  await game.until(game.isTaught);

  // Brings the ban back in the middle of the lesson. The clock moving again shows that the lesson
  // has let go, though nobody has tapped anything.
  game.receive(NO_CLOUD);
  const time = game.mgrGameTimer.getTodayTime();
  await game.until(() => game.mgrGameTimer.getTodayTime() > time, 'the clock', 10);
  expect([game.shown(GUIDE_VIEW), game.shown('CC_buttonCloudStorage')]).toEqual([null, null]);
});
