/*
 * Plays the evenings on which the phone rings for money: paying, losing, putting off, refusing and
 * lending. Two builders start the city at 21:20 with a chosen purse and day; a test then skips to
 * 21.9 hours, answers and picks a reply, and sleepUntil carries it into the next morning. Day and
 * gold are compared there, and in some tests the step of the main line, which moves on with a
 * payment and stays when he is refused.
 */
import { expect, test, vi } from 'vitest';
import { SUMS } from '../content/quests/sums';
import { type City, city } from './rig/city';

const GOLD = 2;

/** he has lent them already, with his bowl */
const HIS_GLASSES = { 9702: [{ amount: 1 }] };

/** an evening of the first day, half an hour before the phone rings */
const evening = (gold: number) => {
  const mgrBag = { itemData_general: { [GOLD]: [{ amount: gold }] } };
  const guide = { completedGuideIds: [101, 102, 105] };
  // The record counts days from 0 and seconds from midnight: day 0 at 76800 is the first day at
  // 21:20.
  return city({ record: { mgrGameTimer: { curRecord: { day: 0, time: 76800, mgrBag, guide } } } });
};

/** the evening of a later day, with that step of the main line; the glass eye has spoken */
const eveningOf = (step: number, gold: number, owned: object = {}, more: object = {}, tasks: object = {}) => {
  const mgrBag = { itemData_general: { [GOLD]: [{ amount: gold }], ...owned } };
  const guide = { completedGuideIds: [101, 102, 105] };
  const mgrTask = { taskProgress: step, mainTaskState: 1, finishedBaseTaskIds: [2201, 2202, 2203], ...tasks };
  // Step and day go together here: step 7 is saved as day 6, which is the seventh day, and the
  // next morning is the eighth. What comes in more replaces guide or mgrTask as a whole, while
  // tasks changes single fields.
  return city({
    record: { mgrGameTimer: { curRecord: { day: step - 1, time: 76800, mgrBag, guide, mgrTask, ...more } } },
  });
};

const state = ({ mgrBag, mgrGameTimer }: City) => [mgrGameTimer.getCurDayIndex(), mgrBag.getItemAmount(GOLD)];

/** in the bed that is at hand, or in one of the player's choice */
async function sleepUntil(game: City, day: number): Promise<void> {
  const bMorning = () => game.mgrGameTimer.getCurDayIndex() === day;
  // The night either passes by itself or stops at a dialog that wants an Ok. Waiting for whichever
  // comes first keeps the tap from hanging on a button that never shows.
  await game.until(() => bMorning() || game.shown('vLightEventDialog'));
  if (!bMorning()) await game.tap('CC_buttonOk');
  await game.until(bMorning);
  await game.run(3);
}

test('who has the money pays when the phone rings, sleeps, and owes more the next evening', async () => {
  const game = await evening(450);
  game.skipTo(21.9);
  await game.answerCall();
  // The first transfer is called off and must cost nothing: 450 less one payment of 100 is 350,
  // and the next evening's 300 leaves 50.
  await game.tapText('转账 100 块');
  await game.tap('CC_buttonTransferCancel');
  await game.tapText('转账 100 块');
  await game.tap('CC_buttonTransferOk');
  await sleepUntil(game, 2);
  expect(state(game)).toEqual([2, 350]);
  game.skipTo(21.9);
  await game.payTonight();
  await sleepUntil(game, 3);
  expect(state(game)).toEqual([3, 50]);
});

test('who has sold junk until it is just enough pays', async () => {
  const game = await eveningOf(2, 278, { 103: [{ amount: 10 }] });
  const { mgrSuperMarket } = await import('../src/game/manager/mgrSuperMarket');
  // The evening asks for 300, so ten single sales have to bring the missing 22. Were each rounded
  // down to 2 gold, the purse would stop at 298.
  for (let i = 0; i < 10; i++) mgrSuperMarket.sell('beggar_sell_db', 103, false);
  game.skipTo(21.9);
  await game.answerCall();
  await game.tapText('转账 300 块');
  await game.tap('CC_buttonTransferOk');
  await sleepUntil(game, 3);
  expect(state(game)).toEqual([3, 0]);
});

test('who has nothing loses, and lives the day again', async () => {
  const game = await evening(20);
  game.skipTo(21.9);
  await game.answerCall();
  await game.until(() => game.stage.findText('没钱了，我认输'));
  // Looked for after the reply of giving up has shown; earlier, the offer to pay might be missing
  // just because no replies are there yet.
  expect(game.stage.findText('转账 100 块')).toBeNull();
  await game.tapText('没钱了，我认输');
  await game.until(() => game.stage.findText('重启剩余次数:3次'));
  expect(game.stage.findText('今晚要还 100 块，口袋里有 20 块。')).toBeTruthy();
  await game.tap('CC_buttonResetToday');
  await game.until(() => !game.shown('vEndingDialog') && game.shown('vGameScene'));
  expect(game.mgrGameTimer.getCurDayIndex()).toBe(1);
  // The day starts over in the morning, before 8:20, though the record was entered at 21:20.
  expect(game.mgrGameTimer.getTodayTime()).toBeLessThan(30000);
});

test('a day put off with a video is asked for once more, and one payment settles both evenings', async () => {
  let game = await evening(20);
  game.skipTo(21.9);
  await game.answerCall();
  await game.tapText('求你缓一天');
  await game.until(() => game.stage.findText('求你了，缓一天！'));
  await sleepUntil(game, 2);
  expect(state(game)).toEqual([2, 20]);
  // From here on the reloaded city is played, so the postponed debt has to come out of the saved
  // record.
  game = await game.reload();
  game.mgrBag.addItemAmount(GOLD, 500, '');
  game.skipTo(21.9);
  await game.answerCall();
  await game.tapText('转账 100 块');
  await game.tap('CC_buttonTransferOk');
  await sleepUntil(game, 3);
  // 20 and 500 make 520, and 420 left means that 100 was taken once for two evenings.
  expect(state(game)).toEqual([3, 420]);
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  expect([mgrTask.getMainTaskProgress(), mgrTask.getMainTaskRuningState()]).toEqual([2, 1]);
});

test('a call that breaks off while a video runs holds the night until the video is over', async () => {
  const game = await eveningOf(2, 20);
  const { mgrAd } = await import('../src/game/manager/host/mgrAd');
  const { mgrSdk } = await import('../src/game/manager/host/mgrSdk');
  game.skipTo(21.9);
  await game.answerCall();
  // Answers that the video was opened but reports no result, so it counts as running until the
  // message below ends it.
  const asked = vi.spyOn(mgrSdk, 'openAdv').mockReturnValue(true);
  await game.tapText('求你缓一天');
  (globalThis as any).vChatDialog.closeDialog(true);
  await game.run(5);
  expect([game.shown('vLightEventDialog'), mgrAd.bInVideo]).toEqual([null, true]);
  // The user data that openAdv was called with goes back with the result.
  mgrAd.onMsgSdkOpenAdvResult({ code: 1, userData: asked.mock.calls[0][1] });
  await sleepUntil(game, 3);
  expect(state(game)).toEqual([3, 20]);
});

test('whoever lends him money may say no: he asks again the next evening, until he has got it', async () => {
  const game = await eveningOf(26, SUMS[26] + 2000);
  game.skipTo(21.9);
  await game.answerCall();
  await game.tapText('今晚不凑手');
  await sleepUntil(game, 27);
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  // The day has moved on to 27 while the step stays at 26, so from now on the step lags one
  // behind.
  expect(mgrTask.getMainTaskProgress()).toBe(26);
  game.skipTo(21.9);
  await game.answerCall();
  await game.until(() => game.stage.findText('又是我。钟在人家墙上，还走着。'));
  await game.tapText(`借你 ${SUMS[26]} 块`);
  await game.tap('CC_buttonTransferOk');
  await sleepUntil(game, 28);
  expect(state(game)).toEqual([28, 2000]);
  expect(mgrTask.getMainTaskProgress()).toBe(27);
});

test('he speaks of a flat only to those who have one, and is paid once all the same', async () => {
  const game = await eveningOf(7, SUMS[7] + 200, { 2008: [{ amount: 1 }] });
  game.skipTo(21.9);
  await game.answerCall();
  await game.until(() => game.stage.findText('你家灯还亮着。我……路过楼道。'));
  await game.tapText(`转账 ${SUMS[7]} 块`);
  await game.tap('CC_buttonTransferOk');
  await sleepUntil(game, 8);
  expect(state(game)).toEqual([8, 200]);
  const { mgrTask } = await import('../src/game/manager/mgrTask');
  expect(mgrTask.getMainTaskProgress()).toBe(8);
});

test('the last loan is for a stranger, and the next morning he comes out of the station', async () => {
  // he has nothing else to write about
  const historyChat = [501, 12400, 12600, 12700].map((chatId) => ({ chatId, time: 1, bRead: true }));
  const mgrPlot = {
    npcInfos: { 5: { bUnlocked: true, historyChat, curStartChatId: 0 } },
    // his door has been open since a bowl of noodles
    taskInfos: { 1521: { curTaskId: 1524, taskStartTime: 1, sortOrder: 0 } },
  };
  const game = await eveningOf(60, SUMS[60], HIS_GLASSES, { mgrPlot }, { rewardedBaseTaskIds: [4524, 7301] });
  game.skipTo(21.9);
  await game.answerCall();
  await game.tapText(`借你 ${SUMS[60]} 块`);
  await game.tap('CC_buttonTransferOk');
  await game.tapText('吃饭了没有？');
  await game.tapText('河畔市缺人手');
  await sleepUntil(game, 61);
  expect(state(game)).toEqual([61, 0]);
  const { plotChats } = await import('../src/game/manager/plot/plotChats');
  await game.until(() => plotChats.getHistoryChats(5).some(({ chatId }) => chatId === 16100), 'his message');
  const { x, y } = Object.values(game.world.allNpcs.NPCYanShuai)[0];
  game.world.transmitToPos(x + 40, y + 80);
  await game.tapText('赵安');
  await game.tapText('我来接个人');
  await game.tapText('忘了带');
  // The loan took the last gold, so the talk is led to an answer that puts payment off.
  await game.tapText('先欠着');
  await game.until(() => game.shown('vBlackDescDialog'));
});
