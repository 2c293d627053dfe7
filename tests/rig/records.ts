const GOLD = 2;
const LESSONS = Array.from({ length: 20 }, (_, i) => 101 + i);

/** The saved first day of a player who has learned everything: nobody calls, explains or interrupts. */
export const quietDay = (hour: number, more: object = {}) => ({
  mgrGameTimer: {
    curRecord: {
      day: 0,
      time: hour * 3600,
      guide: { completedGuideIds: LESSONS },
      mgrBag: { itemData_general: { [GOLD]: [{ amount: 60 }] } },
      ...more,
    },
  },
});
