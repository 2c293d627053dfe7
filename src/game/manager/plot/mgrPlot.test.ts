/*
 * Drives the main story through a started test game with tiny tables and compares the step states,
 * bag amounts, order of chains and texts that come out. start builds the tables and gives each
 * step a task of one fish. From there unlockNewTaskId opens a step, goFishing finishes its task,
 * obtainTaskReward closes it, and tryUpdate lets what has been waiting go on. reload sends the
 * record through saving and loading. The tests share the managers, so each calls start before it
 * uses them.
 */
import { expect, test, vi } from 'vitest';
import { cfg } from '../../../cfg';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { startTestGame } from '../../test/startTestGame';
import { Condition } from '../Condition';
import { describeTask } from '../describeTask';
import { mgrSdk } from '../host/mgrSdk';
import { mgrBag } from '../mgrBag';
import { mgrGame } from '../mgrGame';
import { mgrGameTimer } from '../mgrGameTimer';
import { mgrRecord } from '../mgrRecord';
import { E_TASK_STATE, mgrTask } from '../mgrTask';
import { mgrPlot } from './mgrPlot';
import { whereTo } from './whereTo';

const { locked, Executing, Finished, GetedReward } = E_TASK_STATE;
const byId = (...rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));

/** a step whose own task has the same number and waits for that many fish */
const step = (id: number, more: object = {}) => ({
  id,
  nextId: 0,
  brachStartIds: [],
  baseTaskId: id,
  condition: '',
  param: [],
  title: `step ${id}`,
  taskLine: 3,
  rewardItems: [],
  statisId: id,
  bringItemIds: [],
  bringPathPoint: '',
  ...more,
});
/**
 * One fish is enough whatever the id, so a single goFishing finishes the task once it is open.
 */
const fish = (id: number, more: object = {}) => ({
  id,
  exeMsg: 'MSG_FISHING',
  param: '',
  symbol: 'ACCUMULATE',
  exeValue: 1,
  addCoin: 0,
  ...more,
});
const trigger = (id: number, type: number, param1 = '', more: object = {}) => ({
  id,
  type,
  param1,
  param2: '150',
  Condition: '',
  baseTaskIds: [],
  ...more,
});

const tables = {
  item_template_db: { 2: { id: 2, defaultAmount: 100 }, 2008: { id: 2008, name: '门卡' } },
  task_line_db: byId({ id: 1, taskType: 1 } as any, { id: 3, taskType: 3 } as any),
};

function start(steps: { id: number; baseTaskId: number }[], more: object = {}): void {
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  const base_task_db = byId(...steps.filter(({ baseTaskId }) => baseTaskId).map(({ baseTaskId }) => fish(baseTaskId)));
  // more is spread last and replaces whole tables: a test with its own base_task_db has to list
  // the fish tasks it still needs.
  startTestGame({ ...tables, plot_main_task_db: byId(...steps), base_task_db, ...more });
}

const states = (...ids: number[]) => ids.map((id) => mgrPlot.getTaskState(id));
const goFishing = () => mgrTask.commitData('MSG_FISHING', 1);

/** the same day after the page has been opened again */
function reload(): void {
  mgrTask.trySaveRecord();
  // A deep copy, so that what is loaded shares no object with what the managers held before.
  const record = structuredClone(mgrRecord.record) as Record<string, any>;
  mgrRecord.record = record;
  mgrGameTimer.loadRecord();
  mgrGameTimer.initAllManager();
}

test('a reward opens branches and the next step, once its condition holds, and is given once', () => {
  start([
    step(1, { nextId: 2, brachStartIds: [11, 12], rewardItems: [[2, 30]] }),
    step(2, { condition: 'GETITEMAMOUNT(2008)==1' }),
    step(11),
    step(12),
  ]);
  mgrPlot.unlockNewTaskId(1);
  expect(mgrPlot.obtainTaskReward(1)).toBe(0);
  goFishing();
  expect(states(1, 2, 11)).toEqual([Finished, locked, locked]);
  // The second call returns 0 and gives nothing: the 130 below is the default 100 plus one 30, not
  // two.
  expect([mgrPlot.obtainTaskReward(1), mgrPlot.obtainTaskReward(1)]).toEqual([2, 0]);
  expect(mgrBag.getItemAmount(2)).toBe(130);
  mgrPlot.tryUpdate(0.3);
  expect(states(1, 2, 11, 12)).toEqual([GetedReward, locked, Executing, Executing]);
  reload();
  expect(states(1, 2, 11, 12)).toEqual([GetedReward, locked, Executing, Executing]);
  // Step 2 has been due since the reward, but its condition wants one card. That wait has outlived
  // the reload, so the card and one update are enough to open it.
  mgrBag.addItemAmount(2008, 1, '');
  mgrPlot.tryUpdate(0.3);
  expect(states(1, 2)).toEqual([GetedReward, Executing]);
  expect(mgrBag.getItemAmount(2)).toBe(130);
});

test('what is left out lies behind, whatever its own task says', () => {
  start([step(1, { nextId: 2 }), step(2, { nextId: 3 }), step(3)]);
  mgrPlot.unlockNewTaskId(1);
  mgrPlot.unlockNewTaskId(3);
  // The chain has already reached step 3, so opening step 2 now must not take it back.
  mgrPlot.unlockNewTaskId(2);
  expect(states(1, 2, 3)).toEqual([GetedReward, GetedReward, Executing]);
  // The task of step 2 was never opened: the plot state comes from the step's place before step 3.
  // Conditions see the same, 4 for rewarded and 2 for executing.
  expect(mgrTask.getBaseTaskState(2)).toBe(locked);
  expect(Condition.tryAnalysisCondition('PLOTMAINSTATE(2)==4&&PLOTMAINSTATE(3)==2')).toBe(true);
});

test('a step that is never shown rewards itself', () => {
  start([step(1, { nextId: 2, title: '', rewardItems: [[2, 5]] }), step(2)]);
  mgrPlot.unlockNewTaskId(1);
  goFishing();
  mgrPlot.tryUpdate(0.3);
  expect([...states(1, 2), mgrBag.getItemAmount(2)]).toEqual([GetedReward, Executing, 105]);
});

test('chains begin with a talk, or by themselves near somebody', () => {
  const far = { x: 500, y: 0 };
  const near = { x: 100, y: 0 };
  start(
    [
      step(1),
      step(2),
      step(3, { firstReceivePathPoint: 'pier', firstReceieRange: 50 }),
      step(4, { nextId: 5 }),
      step(5),
    ],
    {
      task_trigger_condition_db: byId(
        trigger(1, 1, 'NPCA'),
        trigger(2, 3, 'NPCA', { Condition: 'day==1' }),
        trigger(3, 1, 'NPCA'),
        trigger(5, 1, 'NPCA'),
      ),
      plot_npc_db: byId({ id: 7, npcTag: 'NPCA' } as any),
    },
  );
  vi.spyOn(mgrGame, 'getNpcPos').mockReturnValue({ x: 0, y: 0 });
  const pier = vi.spyOn(mgrGame, 'getPathPointData').mockReturnValue({ x: 900, y: 0 });
  // Step 5 has a trigger of its own but follows step 4, so it begins no chain and is in none of
  // the lists below. The second argument also demands nearness: without it chain 1 can start from
  // afar.
  const offered = () => [1, 2, 3, 5].filter((id) => mgrPlot.isSeriesTaskCanStart(id, true));
  mgrGame.setRolePos(far);
  expect([offered(), mgrPlot.isNpcHaveTask(7), ...states(2)]).toEqual([[], false, locked]);
  expect(mgrPlot.isSeriesTaskCanStart(1)).toBe(true);
  mgrGame.setRolePos(near);
  // Chain 2 is executing though the test has neither unlocked it nor called tryUpdate: its trigger
  // is of type 3, while chain 1 with type 1 is merely offered.
  expect([offered(), mgrPlot.isNpcHaveTask(7), ...states(2)]).toEqual([[1], true, Executing]);
  // The role stands at 100, 0, so the pier is now exactly 50 away: the range of step 3 includes
  // its edge.
  pier.mockReturnValue({ x: 100, y: 50 });
  expect(offered()).toEqual([1, 3]);
  mgrPlot.unlockNewTaskId(1);
  expect(offered()).toEqual([3]);
});

test('sorts by pin, kind, whether there is a reward, and age, and marks what the bar cannot show', () => {
  const ids = [1, 2, 3, 4, 5];
  start(ids.map((id) => step(id, { taskLine: id === 4 ? 1 : 3, title: id === 5 ? '' : `step ${id}` })));
  for (const id of [1, 2, 3, 4, 5]) {
    // A minute apart, so that age can decide: among equals the newest comes first.
    mgrGameTimer.setDayAndTime(1, 24000 + id * 60);
    mgrPlot.unlockNewTaskId(id);
  }
  // With true, chains that are over stay in the list, at its end; without it they drop out.
  const shown = () => mgrPlot.getAllNeedShowTaskIds(true).map(({ curTaskId }) => curTaskId);
  expect([shown(), mgrPlot.newTaskIds]).toEqual([[4, 3, 2, 1], []]);
  // The waiting reward lifts chain 1 over 3 and 2, but not over 4, since the kind of line counts
  // before it.
  mgrTask.finishBaseTask(1);
  expect(shown()).toEqual([4, 1, 3, 2]);
  for (const id of [2, 3, 1]) mgrPlot.topTask(id);
  expect([shown(), mgrPlot.isTop(1), mgrPlot.isTop(3)]).toEqual([[1, 3, 4, 2], true, false]);
  mgrPlot.obtainTaskReward(1);
  expect(shown()).toEqual([3, 4, 2, 1]);
});

test('a chain leaves the top by hand, or to another of its line when it is over', () => {
  const chains = [1, 2, 3, 4, 5].map((id) => step(id, { taskLine: id === 3 ? 1 : 3, nextId: id === 5 ? 6 : 0 }));
  start([...chains, step(6)]);
  for (const id of [1, 2, 3, 4]) mgrPlot.unlockNewTaskId(id);
  const top = () => mgrPlot.getTopTask()?.curTaskId;
  expect(top()).toBeUndefined();
  mgrPlot.topTask(1);
  mgrPlot.topTask(2);
  // Chain 2 now sorts first, yet the top task is still the chain that was pinned before it.
  expect([top(), mgrPlot.getAllTaskIds().map(({ curTaskId }) => curTaskId)]).toEqual([1, [2, 1, 3, 4]]);
  mgrTask.finishBaseTask(1);
  mgrPlot.obtainTaskReward(1);
  // Chain 4 is of the same line as 1, chain 3 is not. Asking twice shows that the answer stays.
  expect([top(), top()]).toEqual([4, 4]);
  mgrPlot.cancelTopTask(4);
  reload();
  expect([top(), mgrPlot.isTop(2)]).toEqual([undefined, true]);

  expect([5, 6].map((id) => mgrPlot.getSeriesExecutingTaskId(id))).toEqual([0, 0]);
  mgrPlot.unlockNewTaskId(5);
  // Step 6 leads to 5, the step of its chain that is being executed. An unknown step has no end
  // and gives 0.
  expect([mgrPlot.getSeriesExecutingTaskId(6), mgrPlot.getEndTaskId(5), mgrPlot.getEndTaskId(99)]).toEqual([5, 6, 0]);
});

test('a new chain beyond the three places of the bar is new until it is looked at', () => {
  start([1, 2, 3, 4].map((id) => step(id, { taskLine: id === 4 ? 3 : 1 })));
  const old = vi.fn();
  MsgHandler.registerListeners({}, { MSG_TASK_BECOME_OLD: old });
  // Chains 1 to 3 are of the line that sorts first and fill the bar, so 4 comes fourth and counts
  // as new.
  for (const id of [1, 2, 3, 4]) mgrPlot.unlockNewTaskId(id);
  expect(mgrPlot.newTaskIds).toEqual([4]);
  mgrPlot.taskBecomeOld(4);
  mgrPlot.taskBecomeOld(4);
  expect([mgrPlot.newTaskIds, old.mock.calls.length]).toEqual([[], 1]);
});

test('a step that asks for a message lets its conversation begin anew, and keeps the others', () => {
  const lost = vi.spyOn(mgrSdk, 'statisCommonEvent').mockImplementation(() => {});
  const more = {
    base_task_db: byId(fish(1, { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', param: '7', symbol: 'EQUAL', exeValue: 22 })),
    plot_npc_db: byId({ id: 7 }, { id: 8 }),
    plot_chat_db: byId(
      { id: 11, nextIds: [], mutexGroup: 1 } as any,
      { id: 21, nextIds: [], mutexGroup: 2 } as any,
      { id: 22, nextIds: [], mutexGroup: 2 } as any,
    ),
  };
  start([step(1)], more);
  const said = (...ids: number[]) =>
    ids.map((chatId) => ({ chatId, time: 5, bRead: false, bInputing: true, nextDelay: 0.123456 }));
  Object.assign(mgrPlot.npcInfos[7], { historyChat: said(11, 21, 99, 22), curStartChatId: 21, bUnlocked: true });
  Object.assign(mgrPlot.npcInfos[8], { historyChat: said(11, 11), curStartChatId: 11, bUnlocked: true });
  mgrPlot.unlockNewTaskId(1);
  const ids = () => mgrPlot.npcInfos[7].historyChat.map(({ chatId }) => chatId);
  // Messages go from the newest back: 22, 99, 21. Number 99 has no row, hence the empty group in
  // its report; 11 is of group 1 and stays. Person 8 is untouched, as the task names 7.
  expect([ids(), mgrPlot.npcInfos[7].curStartChatId, mgrPlot.npcInfos[8].curStartChatId]).toEqual([[11], 0, 11]);
  expect(lost.mock.calls.map(([, text]) => text)).toEqual([
    'resetOneChatTask=>npcId:7,taskId:1,chatId:22,mutexGroup:2,2',
    'resetOneChatTask=>npcId:7,taskId:1,chatId:99,mutexGroup:,2',
    'resetOneChatTask=>npcId:7,taskId:1,chatId:21,mutexGroup:2,2',
  ]);
  // The messages were put straight into npcInfos, so they are written out before the reload. After
  // it the earlier one counts as read, the last is no longer being typed, and delays keep four
  // decimals: 0.123456 becomes 0.1235.
  mgrPlot.saveRecord();
  reload();
  expect(mgrPlot.npcInfos[8].historyChat).toMatchObject([
    { bRead: true, nextDelay: 0.1235 },
    { bRead: false, bInputing: false },
  ]);
});

test('reads records of other days: chains, people and messages that are gone leave it', () => {
  start([step(1, { nextId: 2 }), step(2)], {
    plot_npc_db: byId({ id: 7 }),
    plot_chat_db: byId({ id: 11, nextIds: [] } as any),
  });
  const chain = { curTaskId: 2, taskStartTime: 9 };
  // Only chain 1 is whole. Steps 50 and 60 are in no table and neither is message 99, the bare 3
  // is no message at all, and person 8 has no row.
  mgrGameTimer.setData('mgrPlot', {
    taskInfos: { 1: chain, 50: chain, 2: { curTaskId: 60 }, 3: null },
    npcInfos: { 7: { bUnlocked: true, historyChat: [{ chatId: 99 }, { chatId: 11 }, 3], curStartChatId: 99 }, 8: {} },
  });
  reload();
  expect(states(1, 2)).toEqual([GetedReward, Executing]);
  expect(mgrPlot.npcInfos).toMatchObject({ 7: { historyChat: [{ chatId: 11 }], curStartChatId: 0 } });
  const { taskInfos, npcInfos } = mgrGameTimer.getData('mgrPlot');
  expect([taskInfos, Object.keys(npcInfos)]).toEqual([{ 1: { ...chain, sortOrder: 0 } }, ['7']]);
});

test('a chain that waits for its hour stays in the bar, and says how long; one that is over leaves it', () => {
  const more = { shortDesc: '上船', tip: '傍晚五点开船', openCondition: '', finisTaskNpcTag: '' };
  const CARD = 2008;
  start([step(1, { ...more, nextId: 2, bringItemIds: [CARD] }), step(2, { ...more, condition: 'hr>=17' })]);
  const bar = () =>
    mgrPlot.getAllNeedShowTaskIds().map(({ curTaskId }) => {
      // While the next step waits for its condition, that step is shown; otherwise the current
      // one.
      const shown = mgrPlot.getAwaitedStep(curTaskId) ?? cfg.get_plot_main_task_db(curTaskId)!;
      return `${shown.id} ${describeTask(shown)}`;
    });
  mgrGameTimer.setDayAndTime(1, 9 * 3600);
  mgrPlot.unlockNewTaskId(1);
  expect(bar()).toEqual(['1 还缺门卡']);
  mgrBag.addItemAmount(CARD, 1, '');
  expect(bar()).toEqual(['1 上船']);
  goFishing();
  mgrPlot.obtainTaskReward(1);
  expect(bar()).toEqual(['2 傍晚五点开船']);
  // The first second at which hr>=17 holds. The update opens step 2, and its own text replaces the
  // tip about the hour.
  mgrGameTimer.setDayAndTime(1, 17 * 3600);
  mgrPlot.tryUpdate(1);
  expect(bar()).toEqual(['2 上船']);
  goFishing();
  mgrPlot.obtainTaskReward(2);
  expect(bar()).toEqual([]);
});

test('a task names first what has to come before: a rod for a stone from the river, fish for a letter', () => {
  const [ROD, STONE, FRIEND, ASKS, THANKS, WRITES] = [6003, 3006, 7, 21, 22, 31];
  const more = { openCondition: '', finisTaskNpcTag: '', shortDesc: '看消息' };
  const letter = { exeMsg: 'MSG_CHAT_WITH_PLOT_NPC', param: String(FRIEND), symbol: 'EQUAL', exeValue: WRITES };
  const message = { nextIds: [], baseTaskId: [], effectOptionId: 0, addFavorability: 0 };
  const name = (id: number, text: string) => ({ id, name: text, defaultAmount: 0 });
  start([step(1, { ...more, bringItemIds: [STONE], bringPathPoint: 'pierUpper' }), step(2, more)], {
    base_task_db: byId(fish(1), fish(2, letter), fish(5)),
    item_template_db: byId(name(ROD, '竹竿'), name(STONE, '石头')),
    finshing_rod_db: byId({ id: ROD }),
    plot_npc_db: byId({ id: FRIEND }),
    plot_chat_db: byId(
      { ...message, id: ASKS, bFirst: true, nextIds: [THANKS] } as any,
      { ...message, id: THANKS, baseTaskId: [5], tip: '再钓一条鱼' } as any,
      { ...message, id: WRITES } as any,
    ),
  });
  mgrPlot.unlockNewTaskId(1);
  mgrPlot.unlockNewTaskId(2);
  const asked = (id: number) => describeTask(cfg.get_plot_main_task_db(id)!);
  expect([1, 2].map(asked)).toEqual(['还缺竹竿', '看消息']);
  mgrBag.addItemAmount(ROD, 1, '');
  mgrPlot.addNewChat(FRIEND, ASKS);
  // Message 21 leads to 22, which waits for task 5. So the tip of 22 and the progress of that task
  // are shown before the letter, message 31.
  expect([1, 2].map(asked)).toEqual(['还缺石头', '再钓一条鱼 0/1']);
  // it has broken
  mgrBag.addItemAmount(ROD, -1, '');
  expect(asked(2)).toBe('还缺竹竿');
  // The way follows the same need as the text: it leads to where the missing rod is dealt with,
  // not to the messages.
  expect(whereTo(2)?.who).toBe('NPCJiangNan');
  mgrBag.addItemAmount(ROD, 1, '');
  goFishing();
  expect(asked(2)).toBe('看消息');
});
