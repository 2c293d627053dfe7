const GOLD = 2;
const DONE = 3;
const numbers = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);
const calls = numbers(1001, 30).map((taskId) => [taskId, { taskId, state: DONE, dayIndex: 1 }]);

/** The saved second day of a player whom nobody calls, teaches or interrupts: the glass eye has spoken, too. */
export const quietDay = (hour: number, more: object = {}) => ({
  mgrGameTimer: {
    curRecord: {
      day: 1,
      time: hour * 3600,
      guide: { completedGuideIds: numbers(101, 20) },
      mgrTask: { finishedBaseTaskIds: numbers(2201, 3), mainTaskInfos: Object.fromEntries(calls) },
      mgrBag: { itemData_general: { [GOLD]: [{ amount: 60 }] } },
      ...more,
    },
  },
});
