const GOLD = 2;
const DONE = 3;
const FIRST_DAY = 1640966400;
const numbers = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);
// whatever anybody adds: a quiet day stays quiet
const calls = numbers(1001, 99).map((taskId) => [taskId, { taskId, state: DONE, dayIndex: 1 }]);
const events = numbers(1, 999);
const SINGER = 1;
const DOOR_CARD = 2008;

/**
 * The saved second day of a player whom nobody calls, teaches or interrupts, but for one event: the glass eye has spoken,
 * too.
 */
export const quietDay = (hour: number, more: Record<string, unknown> & { day?: number } = {}, eventId = 0) => ({
  mgrGameTimer: {
    curRecord: {
      day: 1,
      time: hour * 3600,
      guide: { completedGuideIds: numbers(101, 20) },
      mgrTask: { finishedBaseTaskIds: numbers(2201, 3), mainTaskInfos: Object.fromEntries(calls) },
      mgrBag: { itemData_general: { [GOLD]: [{ amount: 60 }] } },
      mgrSpecialEvent: {
        lastTriggerTimeEventTime: FIRST_DAY + (more.day ?? 1) * 86400,
        todayTriggeredTimeEvent: Object.fromEntries(events.filter((id) => id !== eventId).map((id) => [id, true])),
      },
      ...more,
    },
  },
});

/** with a flat of one's own nobody offers one */
export const purse = (gold: number, ...things: number[]) => ({
  mgrBag: {
    itemData_general: {
      [GOLD]: [{ amount: gold }],
      ...Object.fromEntries([DOOR_CARD, ...things].map((id) => [id, [{ amount: 1 }]])),
    },
  },
});

/** 苏晚晴 likes the player that much */
export const fond = (stage: number, favorability: number) => ({
  mgrNpc: { npcInfos: { [SINGER]: { stage, stageStartDay: { [stage]: 1 }, bDebuted: true, favorability } } },
  mgrPlot: { npcInfos: { [SINGER]: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
});

/** a task that stands at this step */
export const chain = (curTaskId: number) => ({ curTaskId, taskStartTime: 0, sortOrder: 0 });

/** the day on which the ferry can sail, whatever else is still open */
export function greatDay(hour: number, chains: object = {}) {
  const record = quietDay(hour, { day: 50 });
  const { curRecord } = record.mgrGameTimer;
  Object.assign(curRecord.mgrTask, { taskProgress: 51, rewardedBaseTaskIds: [4422, 5722, 5731] });
  const taskInfos = { 1421: chain(1422), 2721: chain(2722), ...chains };
  Object.assign(curRecord, { mgrPlot: { taskInfos } });
  // with a flat of one's own nobody offers one
  Object.assign(curRecord.mgrBag.itemData_general, { [DOOR_CARD]: [{ amount: 1 }] });
  return record;
}
