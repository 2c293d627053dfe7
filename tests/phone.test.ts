/*
 * Starts cities on the sixth morning and uses the phone in them: chats, themes, music, and the
 * rules for when somebody writes at all. Each test prepares the history, tasks or bag it needs and
 * acts through taps on nodes or texts. It then compares what is on the stage with what the
 * managers or the saved record hold. Several tests reload in the middle of a conversation, after
 * which the new game object must be used in place of the old.
 */
import { expect, test } from 'vitest';
import { city } from './rig/city';
import { purse, quietDay } from './rig/records';

const XIAOYU = 4;
/**
 * A chat that was received and seen, so it stands in the history without counting as news.
 */
const read = (chatId: number) => ({ chatId, time: 0, bRead: true });

/** the sixth morning: the fish girl is a contact, and all that she had to say before is said */
const npcInfos = { [XIAOYU]: { bUnlocked: true, historyChat: [401, 410, 412, 414].map(read) } };
const record = quietDay(7.5, { day: 5, mgrPlot: { npcInfos } });

type Game = Awaited<ReturnType<typeof city>>;

async function openChat(game: Game): Promise<void> {
  await game.tap('CC_LRB_buttonPhone');
  // its name is as good as its icon
  await game.tapText('微聊');
  await game.tapText('江小渔');
}

test('a conversation of ten messages on the phone, with the page closed in its middle', async () => {
  const game = await city({ record });
  await openChat(game);
  // Takes the game first, since after the reload the same waiting has to be done on another game
  // object.
  const said = (of: Game) => (text: string) => of.until(() => of.stage.texts().includes(text), text);
  await said(game)('鱼问你！陆地上最近怎么样！');
  await game.tapText('堵车');
  await said(game)('它们也是！早高峰！');
  await said(game)('一条大的横在桥洞底下，不肯让。');
  // More is still to come from her when the page is closed, so the reload falls inside the
  // conversation and not between two.
  expect(game.stage.texts()).toContain('正在输入中');

  const again = await game.reload();
  const { plotChats } = await import('../src/game/manager/plot/plotChats');
  // what has been watched arriving doesn't come back as news
  expect(plotChats.getNpcMessageAmount(XIAOYU)).toBe(0);
  await openChat(again);
  await said(again)('它说它在等人。');
  // the answer given before the reload stands there still
  expect(again.stage.texts()).toContain('堵车。从桥头堵到桥尾。');
  await again.tapText('按喇叭');
  await said(again)('后面的都在鼓掌。有一条在鼓尾巴。');
  await again.tapText('替我问好');
  await said(again)('问了。它们问你：几点下班？');
  const conversation = plotChats.getHistoryChats(XIAOYU).map(({ chatId }) => chatId);
  // The four older chats are cut off by taking the last ten. The list is compared whole, so after
  // the reload no chat may be repeated, skipped or put in another order; 11602, 11606 and 11608
  // must not turn up.
  expect(conversation.slice(-10)).toEqual([11600, 11601, 11603, 11604, 11605, 11607, 11609, 11610, 11611, 11612]);
  await again.run(1);
  // At the end nothing is unread and no answers are on offer any more.
  expect([plotChats.getNpcMessageAmount(XIAOYU), again.shown('CC_nodeButtonOptions')]).toEqual([0, null]);
  await again.tap('CC_buttonCloseMain');
  await again.until(() => !again.shown('vPhoneDialog'));
});

test('a long chat shows its last messages, and one older for each pull', async () => {
  const historyChat = [401, 410, 412, 414, 11600, 11601, 11607, 11612].map(read);
  const mgrPlot = { npcInfos: { [XIAOYU]: { bUnlocked: true, historyChat } } };
  const curRecord = { ...record.mgrGameTimer.curRecord, mgrPlot };
  const game = await city({ record: { mgrGameTimer: { curRecord } } });
  await openChat(game);
  const { vPhoneDialog } = await import('../src/game/view/dialog/phone/vPhoneDialog');
  const chat = vPhoneDialog.instace?.phoneViews.get(1) as unknown as { curShowingChatIndexs: number[] };
  // At first nine are on show, 6 to 14, and 14 is the newest.
  expect(chat.curShowingChatIndexs).toEqual([6, 7, 8, 9, 10, 11, 12, 13, 14]);
  const { x, y } = game.stage.centreOf(game.shown('CC_nodeChatScrollView')!);
  // Each pull is a fresh touch dragged 80 down. From 6 to 3 takes at least three pulls; 40 is only
  // a ceiling, and the check after the loop fails if it was reached without getting there.
  for (let pull = 0; pull < 40 && chat.curShowingChatIndexs[0] > 3; pull++) {
    const before = chat.curShowingChatIndexs[0];
    game.stage.touches.start(1, x, y);
    game.stage.touches.move(1, x, y - 80);
    // Read before the finger is lifted: even a single long move may bring in no more than one
    // older message.
    expect(before - chat.curShowingChatIndexs[0]).toBeLessThanOrEqual(1);
    game.stage.touches.end(1, x, y - 80);
  }
  expect(chat.curShowingChatIndexs[0]).toBe(3);
});

test('a theme is worn at once, a tune only once it is confirmed', async () => {
  // One of each, and nothing else in the bag, so what the shop's other tunes would be is not on
  // the list.
  const owned = Object.fromEntries([2, 8001, 8002, 8101, 8102].map((id) => [id, [{ amount: 1 }]]));
  const curRecord = { ...record.mgrGameTimer.curRecord, mgrBag: { itemData_general: owned } };
  const game = await city({ record: { mgrGameTimer: { curRecord } } });
  const { vPhoneDialog } = await import('../src/game/view/dialog/phone/vPhoneDialog');
  const { mgrPhone } = await import('../src/game/manager/mgrPhone');
  const { mgrSound } = await import('../src/zbframework/manager/mgrSound');
  await game.tap('CC_LRB_buttonPhone');
  await game.until(() => game.shown('CC_buttonItem'));
  vPhoneDialog.instace?.openApp(10);
  await game.tap('CC_buttonTheme');
  await game.tapText('河蓝主题');
  await game.tap('CC_buttonThemeBack');
  await game.tap('CC_buttonMusic');
  expect(game.stage.texts()).not.toContain('老树酒馆');
  await game.tapText('晚风');
  // The theme has changed to 8002 with the tap. The tune 122 can be heard, yet the chosen one is
  // still 8101.
  expect([mgrPhone.getCurThemeId(), mgrPhone.getCurMusicId(), mgrSound.playingMusicSoundId]).toEqual([8002, 8101, 122]);
  await game.tap('CC_buttonMusicBack');
  // Leaving without confirming brings back the music of before.
  expect(mgrSound.playingMusicSoundId).toBe(201);
  await game.tap('CC_buttonMusic');
  await game.tapText('晚风');
  await game.tap('CC_buttonMusicSure');
  await game.tap('CC_buttonMusicBack');
  // The same tap followed by the confirmation changes the choice to 8102, and leaving no longer
  // stops the tune.
  expect([mgrPhone.getCurMusicId(), mgrSound.playingMusicSoundId]).toEqual([8102, 122]);
});

test('a task that waits for somebody to write leads to their chat', async () => {
  const taskInfos = { 1411: { curTaskId: 1412, taskStartTime: 1, sortOrder: 0 } };
  const game = await city({ record: quietDay(7.5, { day: 5, mgrPlot: { npcInfos, taskInfos } }) });
  await game.tapText('看小渔的消息');
  // Both are needed: an open chat page alone could belong to somebody else.
  await game.until(() => game.shown('CC_nodePageChatContent') && game.stage.findText('江小渔'), 'her chat');
});

test('an answer is liked once, however often the page is closed before the conversation ends', async () => {
  const taskInfos = { 1411: { curTaskId: 1412, taskStartTime: 1, sortOrder: 0 } };
  const historyChat = [401, 410, 412, 414, 11600, 11601, 11607, 11612].map(read);
  const mgrPlot = { npcInfos: { [XIAOYU]: { bUnlocked: true, historyChat } }, taskInfos };
  let game = await city({ record: quietDay(7.5, { day: 5, mgrPlot }) });
  // Reads the saved record through the variable, so after each reload it speaks of the new game.
  const liking = () => game.record().mgrGameTimer.curRecord.mgrNpc.npcInfos[XIAOYU].favorability;
  await openChat(game);
  await game.tapText('跟它握个手');
  await game.run(1);
  // The gain from the first answer is the measure. Each reload below shows the answer again, and a
  // second liking would raise the number.
  const liked = liking();
  expect(liked).toBeGreaterThan(0);
  for (let i = 0; i < 3; i++) {
    game = await game.reload();
    await openChat(game);
    expect(game.stage.texts()).toContain('跟它握个手。');
    await game.run(1);
    expect(liking()).toBe(liked);
  }
});

test('nothing lies over an open conversation: tips rise above it, and presents wait', async () => {
  const game = await city({ record });
  await openChat(game);
  await game.run(1);
  const { mgrTip } = await import('../src/zbframework/manager/mgrTip');
  // The present is announced before the message tip, yet its dialog has to hold back for as long
  // as the chat is open.
  mgrTip.addGotItemTip(5, 1);
  mgrTip.showMsgTip('雨停了');
  await game.run(0.5);
  const chat = game.shown('CC_nodeChatScrollView')!;
  // The upper edge of the chat: with an anchor of 0.5 and a height of 600 it lies 300 above the
  // node's origin. A tip must be higher than that.
  const top = chat.localToScreen(0, (1 - chat.anchorY) * chat.height).y;
  expect(game.stage.findText('雨停了')!.localToScreen(0, 0).y).toBeGreaterThan(top);
  // Time enough for the dialog to come if it weren't held back; it has to follow once the phone is
  // closed.
  await game.run(2);
  expect(game.shown('vGotItemDialog')).toBeNull();
  await game.tap('CC_buttonCloseMain');
  await game.until(() => game.shown('vGotItemDialog'));
});

test('nobody writes to whom they stand beside', async () => {
  const game = await city({ record });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const written = () => mgrPlot.npcInfos[XIAOYU].historyChat.length;
  const { x, y } = game.mgrGame.getPathPointData('NPCJiangNan');
  game.world.transmitToPos(x - 50, y - 20);
  // what came before the figure was there is no matter
  const before = written();
  await game.run(5);
  expect(written()).toBe(before);
  // Going away is the counter-check: the letter does come then, so the silence before was due to
  // standing beside her.
  game.world.transmitToFunc('BuildingClinic');
  await game.until(() => written() > before, 'her letter');
});

test('nobody writes to whom they walk with, wherever that is', async () => {
  const mgrNpc = { npcInfos: { [XIAOYU]: { stage: 2, stageStartDay: { 2: 1 }, bDebuted: true, favorability: 15 } } };
  // she has nothing else in mind
  const taskInfos = { 201: { curTaskId: 202, taskStartTime: 1, sortOrder: 0 } };
  const game = await city({ record: quietDay(7.5, { day: 5, mgrNpc, mgrPlot: { npcInfos, taskInfos } }) });
  const { mgrFollow } = await import('../src/game/manager/mgrFollow');
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  const written = () => mgrPlot.npcInfos[XIAOYU].historyChat.length;
  const { x, y } = game.mgrGame.getPathPointData('NPCJiangNan');
  game.world.transmitToPos(x - 50, y - 20);
  await game.run(1);
  mgrFollow.startFollow(XIAOYU);
  // Makes sure that she really follows, as the silence below is meant to come from that.
  expect(mgrFollow.isNpcInFollow(XIAOYU)).toBe(true);
  const before = written();
  game.world.transmitToFunc('BuildingClinic');
  // The same jump brings a letter in the test before. Here she comes along, so being far from her
  // usual place must not count as being apart.
  await game.run(8);
  expect(written()).toBe(before);
});

const HUNG_UP = 121304;
/** how far 许知夏 has written, how many of the old newspapers the player has, and how many are left then */
const PAGES: [name: string, written: number[], had: number, left: number][] = [
  ['all three pages', [], 3, 0],
  ['one page that was kept, and one of another day', [], 4, 1],
  ['one page, the others thrown away', [], 1, 0],
  ['none', [], 0, 0],
  ['a letter of the version before', [121300, 121302, HUNG_UP], 3, 3],
];
test.each(PAGES)(
  '许知夏 has the old newspapers before she hangs them up, and looks the next day: %s',
  async (_, written, had, left) => {
    const PAGE = 111;
    // A conversation under way needs its first chat as the start, here 121300; 0 stands for none
    // begun.
    const letter = { bUnlocked: true, historyChat: [201, ...written].map(read), curStartChatId: written[0] ?? 0 };
    const taskInfos = { 1211: { curTaskId: 1213, taskStartTime: 1, sortOrder: 2 } };
    const { mgrBag } = purse(60);
    Object.assign(mgrBag.itemData_general, { [PAGE]: [{ amount: had }] });
    const mgrPlot = { npcInfos: { 2: letter }, taskInfos };
    let game = await city({ record: quietDay(12, { day: 14, mgrBag, mgrPlot }) });
    // Taken from the saved record, so it tells what would survive a reload.
    const last = () => game.record().mgrGameTimer.curRecord.mgrPlot.npcInfos[2].historyChat.at(-1).chatId;
    // Where nothing is written yet, the conversation is played up to the first page and
    // interrupted by a reload, so handing over the pages must work across it. The last row starts
    // with the news already written and skips this.
    if (!written.length) {
      await game.tapText('看知夏的消息');
      await game.tapText('给谁盖的？');
      await game.until(() => game.stage.texts().includes('头版到了，有牙印。'), 'the first page');
      game = await game.reload();
    }
    await game.until(() => last() === HUNG_UP, 'the news that they hang there');
    const { mgrBag: bag } = await import('../src/game/manager/mgrBag');
    // She takes up to three: 4 leave 1, while 3 or 1 leave none. In the last row the news was
    // already there, so the 3 stay.
    expect(bag.getItemAmount(PAGE)).toBe(left);
    await game.until(() => game.stage.findText('再过一夜 0/1'), 'what the task waits for');
    // Waiting on the same day must not bring the next chat; the new day below does.
    await game.run(20);
    expect(last()).toBe(HUNG_UP);
    game.mgrGameTimer.tryOpenNewDay();
    await game.until(() => last() === 121307, 'what she has seen on the way');
    const { mgrPlot: plot } = await import('../src/game/manager/plot/mgrPlot');
    await game.until(() => plot.getTaskState(1213) >= 3, 'the end of the task');
  },
);
