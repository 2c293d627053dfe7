import { ZBConsts } from '../ZBConsts';

interface ActionKind {
  /** places of the header's fields in the record */
  positions: number[];
  counter?: keyof ZBStatisCounters;
  /** event fields that make the counter's key, and the one that is summed */
  key?: number[];
  sum?: number;
}

interface Count {
  count: number;
  sum: number;
}

const KINDS: Record<string, ActionKind> = {
  [ZBConsts.STATIS_TYPE_LEVEL_START_EVENT]: { positions: [0, 1, 2, 5, 6, 7], counter: 'levelStartLog', key: [0] },
  [ZBConsts.STATIS_TYPE_LEVEL_COMPLETE_EVENT]: {
    positions: [0, 1, 2, 11, 12, 13, 14],
    counter: 'levelCompletetLog',
    key: [0, 1],
    sum: -1,
  },
  [ZBConsts.STATIS_TYPE_COIN_CHANGE_EVENT]: {
    positions: [0, 1, 2, 7, 8, 9],
    counter: 'coinChangeLog',
    key: [0, 1, 3],
    sum: 2,
  },
  [ZBConsts.STATIS_TYPE_ITEM_BUY]: { positions: [0, 1, 2, 6, 7, 8] },
  [ZBConsts.STATIS_TYPE_BUY_ACTION]: { positions: [0, 1, 2, 6, 7, 8], counter: 'buyActionLog', key: [0, 1, 2] },
  [ZBConsts.STATIS_TYPE_COMMON_EVENT]: { positions: [0, 1, 2, 6, 7, 8], counter: 'commonEventLog', key: [0, 1] },
  [ZBConsts.STATIS_TYPE_VIDEO_POINT_EVENT]: { positions: [0, 1, 2, 5, 6, 7], counter: 'videoPointLog', key: [0, 1] },
};

/** How often each event came, with the sum of its times or amounts. */
export class ZBStatisCounters {
  readonly levelStartLog = new Map<string, Count>();
  readonly levelCompletetLog = new Map<string, Count>();
  readonly coinChangeLog = new Map<string, Count>();
  readonly buyActionLog = new Map<string, Count>();
  readonly commonEventLog = new Map<string, Count>();
  readonly videoPointLog = new Map<string, Count>();

  count(type: string, eventFields: unknown[]): void {
    const { counter, key = [], sum } = KINDS[type] ?? {};
    if (!counter) return;
    const counts = this[counter] as Map<string, Count>;
    const name = key.map((index) => eventFields[index]).join('-');
    const entry = counts.get(name) ?? { count: 0, sum: 0 };
    entry.count++;
    if (sum !== undefined) entry.sum += Number.parseInt(String(eventFields.at(sum)), 10) || 0;
    counts.set(name, entry);
  }
}

/** The record of a game event: its fields around those of the header. An unknown kind has no fields. */
export function buildActionRecord(type: string, header: unknown[], eventFields: unknown[]): unknown[] {
  const kind = KINDS[type];
  if (!kind) return [];
  if (type !== ZBConsts.STATIS_TYPE_LEVEL_COMPLETE_EVENT) return rebuildData(kind.positions, header, eventFields);
  // the play time comes last in the event and stands before the versions in the record
  const withTime = [...header.slice(0, 3), eventFields.at(-1), ...header.slice(3)];
  return rebuildData(kind.positions, withTime, eventFields.slice(0, -1));
}

/** Header fields land at their places, event fields fill the gaps in order and follow behind. */
export function rebuildData(positions: number[], headerFields: unknown[], eventFields: unknown[]): unknown[] {
  const events = [...eventFields];
  const record: unknown[] = [];
  headerFields.forEach((field, index) => {
    while (record.length < positions[index]) record.push(events.length > 0 ? events.shift() : '');
    record.push(field);
  });
  return [...record, ...events];
}
