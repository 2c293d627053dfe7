/*
 * Starts small games with hand-made tables, reports what a player does through `commitData` and
 * checks what base tasks, the main line and the stored record make of it. A spy set up before each
 * test passes messages on and collects the ids of finished base tasks in `finished`, so the tests
 * can check which tasks ended and in what order. The later tests share `debts`, where `morning`
 * opens a new day and returns the step the main line has reached.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MsgHandler } from '../../zbframework/manager/MsgHandler';
import { startTestGame, storedRecord } from '../test/startTestGame';
import { Condition } from './Condition';
import { mgrBag } from './mgrBag';
import { mgrGameTimer } from './mgrGameTimer';
import { mgrRecord } from './mgrRecord';
import { E_TASK_STATE, MAIN_TASK_STATE, mgrTask } from './mgrTask';

/**
 * `more` is spread last, so it can replace any default, such as the empty param or the open start.
 */
const task = (id: number, symbol: string, exeValue: number, more = {}) => ({
  id,
  exeMsg: 'MSG_FISHING',
  param: '',
  symbol,
  exeValue,
  bDefaultUnlcok: true,
  addCoin: 0,
  itemStatisId: 7,
  desc: '',
  ...more,
});
/**
 * Integer keys of an object are walked in ascending order, so the rows are read by number however
 * they are passed in.
 */
const byId = (...rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));
const gold = { 2: { id: 2, defaultAmount: 100 } };

/** as the game goes on after the page has been closed */
function restart(tables: object): void {
  // Reports only mark the manager as changed; without this write the copy below would miss them.
  mgrTask.trySaveRecord();
  const stored = structuredClone(mgrRecord.record);
  startTestGame(tables, stored);
}

let finished: number[] = [];
beforeEach(() => {
  // The last test's spy has to go first, so that `send` below holds the real method.
  vi.restoreAllMocks();
  finished = [];
  const send = MsgHandler.sendMsg;
  vi.spyOn(MsgHandler, 'sendMsg').mockImplementation((name, value) => {
    // Noted before it is passed on, so a task finished by a listener comes after the one that
    // caused it.
    if (name === 'MSG_BASE_TASK_FINISHED') finished.push(value as number);
    send(name, value);
  });
});

// ACCUMULATE and CONTINUE_ACCUMULATE get the same reports 1, 1, 0, 1: the first reaches 3 with the
// fourth, the second loses its count at the 0 and ends at 1.
test.each([
  // symbol, target, reports, done after which of them, what is shown then and after all of them
  ['NONE', 9, [0], 1, [1, 1]],
  ['LESS', 3, [3, 2], 2, [1, 1]],
  ['LESSEQUAL', 3, [4, 3], 2, [1, 1]],
  ['GREATOR', 3, [3, 4], 2, [1, 1]],
  ['EQUAL', 3, [2, 4, 3], 3, [1, 1]],
  ['GREATOREQUAL', 9, [5, 3], 0, [3, 9]],
  ['GREATOREQUAL', 9, [5, 9], 2, [9, 9]],
  ['ACCUMULATE', 3, [1, 1, 0, 1], 4, [3, 3]],
  ['CONTINUE_ACCUMULATE', 3, [1, 1, 0, 1], 0, [1, 3]],
  ['NO_SUCH_SYMBOL', 0, [0, 1], 0, [0, 0]],
])('%s %i with %j', (symbol, target, reports, doneAfter, progress) => {
  startTestGame({ base_task_db: byId(task(1, symbol, target)) });
  const states = reports.map((value) => {
    mgrTask.commitData('MSG_FISHING', value);
    return mgrTask.getBaseTaskState(1);
  });
  // indexOf gives -1 for a task that never finished, so 0 in the table means not done.
  expect(states.indexOf(E_TASK_STATE.Finished) + 1).toBe(doneAfter);
  expect(mgrTask.getBaseTaskProgress(1)).toEqual(progress);
});

test('days in a row are broken by one without a report', () => {
  const reportOn = (...days: number[]) => {
    startTestGame({ base_task_db: byId(task(1, 'DAY_CONTINUE', 3)) });
    for (const day of days) {
      mgrGameTimer.setDayAndTime(day, 30000);
      mgrTask.commitData('MSG_FISHING', 1);
    }
    return mgrTask.getBaseTaskProgress(1);
  };
  // Day 4 counts once, day 5 makes two, and the gap before day 7 starts again at one.
  expect(reportOn(4, 4, 5, 7)).toEqual([1, 3]);
  expect(reportOn(4, 5, 6)).toEqual([3, 3]);
  // `finished` spans both calls; only the second run got to three days.
  expect(finished).toEqual([1]);
});

test('a report counts only where its parameter is asked for, in the order of the numbers', () => {
  const rows = [
    task(3, 'NONE', 0, { param: '12' }),
    task(1, 'NONE', 0),
    task(2, 'NONE', 0, { param: '12' }),
    task(4, 'NONE', 0, { param: '12', bDefaultUnlcok: false }),
  ];
  startTestGame({ base_task_db: byId(...rows) });
  // Task 1 asks for no parameter and task 4 is still locked, so only 2 and 3 count this report.
  mgrTask.commitData('MSG_FISHING', 1, '12');
  expect(finished).toEqual([2, 3]);
  mgrTask.commitData('MSG_FISHING', 1);
  expect(finished).toEqual([2, 3, 1]);
});

test('what has been counted survives the page, and a new day forgets what has happened', () => {
  const tables = {
    base_task_db: byId(task(1, 'ACCUMULATE', 3), task(2, 'ACCUMULATE', 1), task(3, 'ACCUMULATE', 1)),
  };
  startTestGame(tables);
  mgrTask.commitData('MSG_FISHING', 1);
  // Task 3 was finished by the report above; with its reward taken, its count reads 0 after the
  // restart.
  mgrTask.setBaseTaskState(3, E_TASK_STATE.GetedReward);
  restart(tables);
  expect([1, 2, 3].map((id) => mgrTask.getBaseTaskProgress(id))).toEqual([
    [1, 3],
    [1, 1],
    [0, 1],
  ]);
  expect([1, 2, 3].map((id) => mgrTask.getBaseTaskState(id))).toEqual([2, 3, 4]);
  expect(Condition.tryAnalysisCondition('TODAYEVENT(MSG_FISHING)==1&&BASESTATE(2)==3')).toBe(true);
  mgrGameTimer.setDayAndTime(2, 24000);
  // `mgrTask` empties its set of events at the first report of another day, so some report is
  // needed here; no task listens to this one.
  mgrTask.commitData('MSG_CHESS', 1);
  expect(mgrTask.isTodyOccurEvent('MSG_FISHING')).toBe(false);
});

test('the write loop stores what the reports have changed', () => {
  const host = startTestGame({ base_task_db: byId(task(1, 'ACCUMULATE', 3)) });
  mgrRecord.beginRecordWriteTimer();
  mgrTask.commitData('MSG_FISHING', 2);
  host.advance(50);
  // The report itself wrote nothing: the count gets here through the save call that `mgrTask`
  // registered with `mgrRecord`.
  expect(storedRecord(host).mgrGameTimer.curRecord.mgrTask.baseTaskInfos).toEqual({ 1: { curProgress: 2 } });
});

test('a task that is opened again goes on with what it has', () => {
  startTestGame({ base_task_db: byId(task(1, 'ACCUMULATE', 2)) });
  mgrTask.finishBaseTask(1);
  expect([mgrTask.unlockBaskTaskId(1), mgrTask.unlockBaskTaskId(1)]).toEqual([true, false]);
  // Finishing set the count to its target of 2 and reopening keeps it, so a single report finishes
  // the task again.
  mgrTask.commitData('MSG_FISHING', 1);
  expect(finished).toEqual([1, 1]);
  mgrTask.resetBaseTaskId(1);
  expect([mgrTask.getBaseTaskState(1), mgrTask.isBaseTaskFinised(0), mgrTask.isBaseTaskFinised(-1)]).toEqual([
    E_TASK_STATE.locked,
    true,
    false,
  ]);
  // No task 99 exists, so there is nothing to change.
  expect(mgrTask.unlockBaskTaskId(99)).toBe(false);
});

// ---- the main line

const night = (step: number, type: number) => ({
  id: step * 10 + type,
  type,
  taskProgress: step,
  baseTaskId: 100 * type + step,
  condition: '',
  chatType: 1,
  storyId: 1,
});
/**
 * Locked at first: the main line opens it when it reaches `step`. Only a payment of exactly 50
 * reported with that step as parameter settles it.
 */
const pay = (id: number, step: number, addCoin = 0) =>
  task(id, 'EQUAL', 50, { exeMsg: 'MSG_PAY_LOAN', param: String(step), bDefaultUnlcok: false, addCoin });
/**
 * Step 1 has main task 12 on base task 201 and its put-off twin 13 on 301; step 3 has 32 on 203
 * and 33 on 303. Step 2 has no call at all.
 */
const debts = {
  item_template_db: gold,
  main_task_db: byId(night(1, 2), night(1, 3), night(3, 2), night(3, 3)),
  base_task_db: byId(pay(201, 1, 30), pay(301, 1), pay(203, 3), pay(303, 3)),
};
const morning = () => {
  mgrGameTimer.tryOpenNewDay();
  return mgrTask.getMainTaskProgress();
};

test('each evening that is settled leads to the next, to one beyond the last', () => {
  startTestGame(debts);
  // The first morning stays at 1, because call 12 has not been settled.
  expect([mgrTask.getMainTaskProgress(), morning()]).toEqual([1, 1]);
  mgrTask.commitData('MSG_PAY_LOAN', 50, '1');
  // The base tasks are no longer executing, so the 30 gold come once: 100 + 30 = 130.
  mgrTask.commitData('MSG_PAY_LOAN', 50, '1');
  expect([mgrTask.isMainTaskFinished(12), mgrBag.getItemAmount(2)]).toEqual([true, 130]);
  // Step 2 has no call to wait for and is left the next morning; step 3 holds until it is paid.
  expect([morning(), morning(), morning()]).toEqual([2, 3, 3]);
  mgrTask.commitData('MSG_PAY_LOAN', 50, '3');
  // The last step in the table is 3, so the line stops at 3 + 1.
  expect([morning(), morning()]).toEqual([4, 4]);
});

test('a payment put off is asked for on the next day only, and settles both', () => {
  startTestGame(debts);
  mgrTask.delayReplayment();
  expect(mgrTask.isTodayReplayment()).toBe(false);
  // While a payment is put off the step does not move, even though a day has passed.
  expect([morning(), mgrTask.isTodayReplayment()]).toEqual([1, true]);
  restart(debts);
  expect(mgrTask.getMainTaskRuningState()).toBe(MAIN_TASK_STATE.DELAY);
  // Both 201 and 301 match this payment. The end of 301 finishes main task 13, which takes the
  // state out of DELAY, and the end of 201 lets the next morning move on.
  mgrTask.commitData('MSG_PAY_LOAN', 50, '1');
  expect(mgrTask.getMainTaskRuningState()).toBe(MAIN_TASK_STATE.EXECUTING);
  expect(morning()).toBe(2);
});

test('a running life begins the main line where it stands, and forgets what nobody will ask for', () => {
  const at = (day: number, more = {}) => ({ mgrGameTimer: { curRecord: { day, time: 30000, mgrTask: more } } });
  startTestGame(debts, at(29));
  // No step is stored, so it comes from the day, capped at 20 + 1: day 29 gives 21.
  expect(mgrTask.getMainTaskProgress()).toBe(21);
  // Step 2 has no call for a delayed payment, so the stored DELAY is dropped on loading.
  startTestGame(debts, at(4, { taskProgress: 2, mainTaskState: MAIN_TASK_STATE.DELAY, delayStartDay: 4 }));
  expect(mgrTask.getMainTaskRuningState()).toBe(MAIN_TASK_STATE.EXECUTING);
});

test('the morning to which a day is set back holds the evening before, and pays nothing twice', () => {
  startTestGame(debts);
  mgrTask.commitData('MSG_PAY_LOAN', 50, '1');
  morning();
  mgrGameTimer.reStartToday();
  expect([mgrTask.isMainTaskFinished(12), mgrTask.getMainTaskProgress()]).toEqual([true, 2]);
  // Base task 201 came back as finished, so this payment brings no second 30.
  mgrTask.commitData('MSG_PAY_LOAN', 50, '1');
  expect(mgrBag.getItemAmount(2)).toBe(130);
});

test('a call that brings no gold is stored as well', () => {
  startTestGame({
    base_task_db: byId(task(1, 'NONE', 0)),
    main_task_db: byId({ id: 5, type: 1, taskProgress: 0, baseTaskId: 1 } as never),
    item_template_db: gold,
  });
  mgrTask.trySaveRecord();
  // Cleared after the pending write, so that the flag can only be set by the report below.
  mgrRecord.bNeedFlush = false;
  mgrTask.commitData('MSG_FISHING', 1);
  // `finishMainTask` writes the record and thereby clears the change mark, yet `commitData` has
  // kept its own note and still asks for the store.
  expect([mgrTask.isMainTaskFinished(5), mgrRecord.bNeedFlush]).toEqual([true, true]);
});
