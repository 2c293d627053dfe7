const GOLD = 2;
const DONE = 3;
const FIRST_DAY = 1640966400;
const numbers = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);
// whatever anybody adds: a quiet day stays quiet
const calls = numbers(1001, 99).map((taskId) => [taskId, { taskId, state: DONE, dayIndex: 1 }]);
const events = numbers(1, 999).map((id) => [id, true]);

/** The saved second day of a player whom nobody calls, teaches or interrupts: the glass eye has spoken, too. */
export const quietDay = (hour: number, more: Record<string, unknown> & { day?: number } = {}) => ({
  mgrGameTimer: {
    curRecord: {
      day: 1,
      time: hour * 3600,
      guide: { completedGuideIds: numbers(101, 20) },
      mgrTask: { finishedBaseTaskIds: numbers(2201, 3), mainTaskInfos: Object.fromEntries(calls) },
      mgrBag: { itemData_general: { [GOLD]: [{ amount: 60 }] } },
      mgrSpecialEvent: {
        lastTriggerTimeEventTime: FIRST_DAY + (more.day ?? 1) * 86400,
        todayTriggeredTimeEvent: Object.fromEntries(events),
      },
      ...more,
    },
  },
});
