/*
 * Plays conversations through the real chat and task managers, on small tables that `start` builds
 * for each test. Time moves only when a test calls `wantTalkWithPlayer` or fires a captured timer,
 * so each step can be checked by itself. Results are read from the stored history of contact 7.
 */
import { expect, test, vi } from 'vitest';
import { host } from '../../../engine';
import { startTestGame } from '../../test/startTestGame';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrNpc } from '../mgrNpc';
import { mgrTask } from '../mgrTask';
import { mgrPlot } from './mgrPlot';
import { plotChats } from './plotChats';

/**
 * The group comes from the hundreds of the id: 200 to 204 share group 2, so they count as one
 * conversation, which isn't opened again once any of them stands in the history.
 */
const message = (id: number, nextIds: number[] = [], more: object = {}) => ({
  id,
  npcId: 7,
  groupId: 0,
  bFirst: false,
  bPlayer: false,
  nextIds,
  mutexGroup: Math.floor(id / 100),
  inputDelay: 0,
  addFavorability: 0,
  effectOptionId: 0,
  favorabilityRange: [0, 0],
  preTaskId: 0,
  intervalAfterTask: 0,
  baseTaskId: [],
  ...more,
});
const byId = (rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));
const first = { bFirst: true };
const player = { bPlayer: true };

/**
 * Contact 7 always has the greeting 100, and task 5 is done after one MSG_FISHING. Calling it
 * again within a test starts over with fresh records.
 */
function start(...messages: { id: number }[]): void {
  startTestGame({
    plot_npc_db: byId([{ id: 7, chatPreDialogueId: 100 } as any, { id: 8, chatPreDialogueId: 0 } as any]),
    group_chat_db: byId([{ id: 1, startChatId: 900 } as any]),
    plot_chat_db: byId([message(100, [], first), ...messages]),
    base_task_db: byId([
      { id: 5, exeMsg: 'MSG_FISHING', param: '', symbol: 'ACCUMULATE', exeValue: 1, addCoin: 0 } as any,
    ]),
  });
}

/**
 * Looked up at each call, because a reload puts new records in place of the old.
 */
const info = () => mgrPlot.npcInfos[7];
const written = () => info().historyChat.map(({ chatId }) => chatId);
/**
 * Each call reaches the beat of one second, so `count` is also the number of rounds, with at most
 * one new message per chat in each.
 */
const seconds = (count: number) => {
  for (let i = 0; i < count; i++) plotChats.wantTalkWithPlayer(1);
};

test('a contact greets, writes by itself, waits for the answer, and is quiet when all is said', () => {
  start(
    message(200, [201], { ...first, addFavorability: 2 }),
    message(201, [202, 203]),
    message(202, [204], player),
    message(203, [204], player),
    message(204),
  );
  const liking = vi.spyOn(mgrNpc, 'addFavorability').mockImplementation(() => {});
  const reports = vi.spyOn(mgrTask, 'commitData');
  seconds(3);
  // Without a greeting the chat is not unlocked, and the rounds skip it.
  expect(written()).toEqual([]);
  plotChats.addWechat(7);
  plotChats.addWechat(7);
  expect(written()).toEqual([100]);
  expect(reports.mock.calls.filter(([name]) => name === 'MSG_ADD_SOMEBODY_WECHAT')).toHaveLength(2);
  // The greeting begins a conversation and, having no next message, ends it at once: hence 0. It
  // is still unread: hence 1.
  expect([info().curStartChatId, plotChats.getNpcMessageAmount(7)]).toEqual([0, 1]);
  plotChats.wantTalkWithPlayer(0.6);
  expect(written()).toEqual([100]);
  // 0.6 + 0.6 = 1.2 passes the beat; the first 0.6 alone did not.
  plotChats.wantTalkWithPlayer(0.6);
  expect([written(), info().curStartChatId]).toEqual([[100, 200], 200]);
  expect(liking).toHaveBeenCalledWith(7, 2);
  seconds(5);
  // Five rounds bring only 201, since 202 and 203 are the player's to say.
  expect(written()).toEqual([100, 200, 201]);
  plotChats.addNewChat(7, 203);
  seconds(5);
  expect([written(), info().curStartChatId]).toEqual([[100, 200, 201, 203, 204], 0]);
  expect(reports).toHaveBeenCalledWith('MSG_CHAT_WITH_PLOT_NPC', 204, '7');
});

test('ten messages are kept as two, shown as ten, and of a branch the chosen one is remembered', () => {
  const line = Array.from({ length: 10 }, (_, i) => message(200 + i, i < 9 ? [201 + i] : [], i ? {} : first));
  start(
    ...line,
    message(300, [301, 302], first),
    message(301, [303], player),
    message(302, [303], player),
    message(303),
  );
  for (const { id } of line) plotChats.addNewChat(7, id);
  for (const id of [300, 302, 303]) plotChats.addNewChat(7, id);
  info().historyChat = plotChats.optimizeOneHistoryChatLinkList(info().historyChat);
  // 201 to 208 go, as each is the only successor of the one before; 302 stays because 300 offers
  // two.
  expect(written()).toEqual([200, 209, 300, 302, 303]);
  const shown = plotChats.getHistoryChats(7);
  expect(shown.map(({ chatId }) => chatId)).toEqual([...line.map(({ id }) => id), 300, 302, 303]);
  expect(shown[4]).toEqual({ chatId: 204, time: 0, bRead: true, bInputing: false, nextDelay: 0 });
  // what is stored is shown itself: it can be marked as read
  expect(shown[0]).toBe(info().historyChat[0]);
});

// A bound of 0 means no bound, and the bounds themselves are included: 20 passes [20, 0].
test.each([
  ['no range', [0, 0], 0, true],
  ['too little', [20, 0], 19, false],
  ['enough', [20, 0], 20, true],
  ['too much', [0, 30], 31, false],
])('favourability opens conversations: %s', (_name, favorabilityRange, favorability, bOpen) => {
  start(message(200, [], { ...first, ...player, favorabilityRange }));
  vi.spyOn(mgrNpc, 'getFavorability').mockReturnValue(favorability);
  expect(plotChats.getPlayerChatIds(7)).toEqual([]);
  plotChats.addWechat(7);
  // With the greeting read, only the offer is left to be counted as news.
  info().historyChat[0].bRead = true;
  expect(plotChats.getPlayerChatIds(7)).toEqual(bOpen ? [200] : []);
  // an offer counts as news until the player has begun it
  expect(plotChats.getMessageAmount()).toBe(bOpen ? 1 : 0);
  plotChats.addNewChat(7, 200);
  // 200 has ended its conversation, but its group is now held, so it isn't offered twice.
  expect(plotChats.getPlayerChatIds(7)).toEqual([]);
});

test('a message waits for something to be done, and that is counted from then on', () => {
  start(message(200, [201], first), message(201, [], { baseTaskId: [5] }));
  plotChats.addNewChat(7, 200);
  // This catch comes before any round has opened task 5, so it doesn't count; the rounds that
  // follow open it.
  mgrTask.commitData('MSG_FISHING', 1);
  seconds(3);
  expect(written()).toEqual([200]);
  mgrTask.commitData('MSG_FISHING', 1);
  seconds(1);
  expect(written()).toEqual([200, 201]);
});

test('typing takes its time; when the day begins anew meanwhile, the old message changes nothing', () => {
  start(message(200, [201], first), message(201, [], { inputDelay: 2 }));
  const timers: (() => void)[] = [];
  // Keeps the callbacks instead of running them, so typing ends only when the test calls one.
  vi.spyOn(host, 'setInterval').mockImplementation((callback) => timers.push(callback));
  plotChats.addNewChat(7, 200);
  expect(plotChats.isNPCInputing(7)).toBe(true);
  seconds(5);
  expect(written()).toEqual([200]);
  timers.at(-1)?.();
  expect(info().historyChat[0]).toMatchObject({ bInputing: false, nextDelay: 0.2 });
  // One round takes a whole second off the pause of 0.2, so 201 comes at once.
  seconds(1);
  expect(written()).toEqual([200, 201]);

  start(message(200, [201], first), message(201, [], { inputDelay: 2 }));
  plotChats.addNewChat(7, 200);
  mgrGameTimer.reStartToday();
  // The timer still holds the entry of the dropped record and can't write into the new one.
  timers.at(-1)?.();
  expect(written()).toEqual([]);
});

test('what the tables lack changes nothing', () => {
  start();
  const errors = vi.spyOn(host, 'error').mockImplementation(() => {});
  plotChats.addNewChat(7, 999);
  plotChats.addNewChat(55, 100);
  // The unknown message is named in the first case, the unknown contact in the second, where
  // message 100 does exist.
  expect(errors.mock.calls.flat()).toEqual(['999 不存在, 这个问题必须处理!!!', '55 不存在, 这个问题必须处理!!!']);
  expect(mgrPlot.npcInfos[7].historyChat).toEqual([]);
});
