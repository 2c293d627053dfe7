import { residentNamed } from '../cast';
import { CLOSER_AT } from '../quests/love';
import durabilities from '../tables/item_durability_db';

const GOLD = 2;
const HOUSE_CARD = 2008;
const DAY = 86400;
/** game time at which the first day begins */
const FIRST_DAY = 1640966400;

interface Preset {
  desc: string;
  dayIndex: number;
  hour?: number;
  items: Record<number, number>;
  /** what there is besides the bag */
  more?: object;
}

/** 苏晚晴 was met on the fifth day, and likes to go for a walk by now */
function inLove(): object {
  const { id, firstChat } = residentNamed('苏晚晴');
  const firstMeetTime = FIRST_DAY + 4.5 * DAY;
  const info = { stage: 3, stageStartDay: { 2: 8, 3: 14 }, bDebuted: true, firstMeetTime, favorability: CLOSER_AT[3] };
  const historyChat = [{ chatId: firstChat, time: firstMeetTime, bRead: true }];
  return { mgrNpc: { npcInfos: { [id]: info } }, mgrPlot: { npcInfos: { [id]: { bUnlocked: true, historyChat } } } };
}

/** Prepared games for testers, from the settings dialog. */
const presets: Preset[] = [
  { desc: '第1天 初到河畔市', dayIndex: 1, items: { [GOLD]: 60 } },
  { desc: '第2天 捡了一上午', dayIndex: 2, hour: 12, items: { [GOLD]: 180, 101: 12, 103: 5, 104: 9 } },
  { desc: '第4天 学会钓鱼', dayIndex: 4, items: { [GOLD]: 900, 6003: 1, 6011: 20 } },
  { desc: '第7天 第五次还款', dayIndex: 7, hour: 20, items: { [GOLD]: 3200, 107: 1, 109: 1, 1005: 3 } },
  { desc: '第12天 有了代步车', dayIndex: 12, items: { [GOLD]: 12800, 121: 1, 6002: 1, 6012: 30 } },
  {
    desc: '第20天 约会之前',
    dayIndex: 20,
    hour: 16,
    items: { [GOLD]: 36000, 121: 1, 2001: 3, 2004: 1, 2010: 1 },
    more: inLove(),
  },
  { desc: '第30天 搬进河景公寓', dayIndex: 30, items: { [GOLD]: 150000, [HOUSE_CARD]: 1, 144: 1, 6001: 1 } },
  { desc: '第60天 什么都有了', dayIndex: 60, items: { [GOLD]: 8000000, [HOUSE_CARD]: 1, 7521: 1, 9508: 1, 12: 10 } },
];

function recordOf({ dayIndex, hour = 24000 / 3600, items, more }: Preset): object {
  const itemData_general: Record<string, object[]> = {};
  for (const id in items) {
    const durability = durabilities[id]?.durability;
    // the first lot of an item never wears
    itemData_general[id] = durability ? [{}, { amount: items[id], durability }] : [{ amount: items[id] }];
  }
  return { day: dayIndex - 1, time: hour * 3600, mgrBag: { itemData_general }, ...more };
}

export default {
  'cfg/record_local': presets.map((preset) => ({ desc: preset.desc, recordStr: JSON.stringify(recordOf(preset)) })),
};
