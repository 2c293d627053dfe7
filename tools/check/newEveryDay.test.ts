/*
 * Runs a small made-up story through the day-by-day count and compares what is new on each day.
 * The rows wait for each other across tables, so the expected days follow from the order in which
 * tasks and calls are done, and the complaints are then read from the same tables.
 */
import { expect, test } from 'vitest';
import type { TableSet } from '../../content/schema';
import { emptyDays, FirstMeetings } from './newEveryDay';

const step = (id: number, title: string, more: object = {}) => ({
  id,
  title,
  nextId: 0,
  brachStartIds: [],
  condition: '',
  ...more,
});
/**
 * Call 2 gets base task 1202, for which call 3 waits.
 */
const call = (id: number, condition: string) => ({ id, type: 1, condition, baseTaskId: 1200 + id, storyId: id });
const byId = (...rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));

const tables = {
  task_trigger_condition_db: byId(
    { id: 101, Condition: 'day>=2' } as never,
    // waits until the other has been rewarded
    { id: 201, Condition: 'PLOTMAINSTATE(102)==4&&hr>=8' } as never,
  ),
  plot_main_task_db: byId(
    step(101, '找猫', { nextId: 102 }),
    step(102, '还猫', { condition: 'day>=4', brachStartIds: [301] }),
    step(201, '谢礼'),
    step(301, '猫的朋友', { condition: 'mainTaskProgress>6' }),
  ),
  // two on one morning: the second rings a day later
  main_task_db: byId(call(1, 'day>=3&&hr<20'), call(2, 'day>=3'), call(3, 'BASESTATE(1202)>=3&&day>=2')),
  chat_db: byId(
    { id: 1, conversation: '妈' } as never,
    { id: 2, conversation: '爸' } as never,
    {
      id: 3,
      conversation: '谁',
    } as never,
  ),
} as unknown as TableSet;

test('what waits for other things is met after them, and a day with less than two new things is named', () => {
  const { days } = new FirstMeetings(tables);
  // Step 102 is done on day 4 without being news, and counts for others from day 5. Call 2 is put
  // off to day 4 because call 1 rang on day 3, so call 3 follows on day 5.
  expect(days.slice(1, 8)).toEqual([
    [],
    ['任务“找猫”'],
    ['电话“妈”'],
    ['电话“爸”'],
    ['任务“谢礼”', '电话“谁”'],
    [],
    ['任务“猫的朋友”'],
  ]);
  const told = emptyDays(tables);
  expect(told[0]).toContain('第 1 天什么新鲜事也没有');
  expect(told[1]).toContain('第 2 天只有任务“找猫”');
  expect(told.some((text) => text.includes('第 5 天'))).toBe(false);
});
