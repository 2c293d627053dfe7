import { toRecord, type ZBRecord } from '../../utils/values';
import { ZBLog } from '../../utils/ZBLog';

/** The demo channel's rank lists: rank id → uid → the player's latest report, with its place in `rank`. */
export class ZBDemoRankLists {
  private lists: Record<string, ZBRecord> = toRecord(null);

  /** An unreadable text counts as no lists. */
  load(text: string | null): void {
    try {
      // a stored list stands for a map of its positions
      this.lists = toRecord({ ...JSON.parse(text || '{}') });
      for (const rankId of Object.keys(this.lists)) this.lists[rankId] = toRecord(this.lists[rankId]);
    } catch (error) {
      this.lists = toRecord(null);
      ZBLog.console.error(error);
    }
    ZBLog.console.log('ZBModuleZbsdkDemo.rankListData:', this.lists);
  }

  toText(): string {
    return JSON.stringify(this.lists);
  }

  count(rankId: string): number {
    return Object.keys(this.lists[rankId] ?? {}).length;
  }

  find(rankId: string, uid: string): ZBRecord | null {
    return this.lists[rankId]?.[uid] ?? null;
  }

  /** the players at those places, by place */
  at(rankId: string, places: unknown[]): ZBRecord {
    const found = toRecord(null);
    const entries = Object.values(this.lists[rankId] ?? {});
    for (const place of places.map(String)) {
      const entry = entries.find((candidate) => candidate.rank === place);
      if (entry) found[place] = entry;
    }
    return found;
  }

  report(rankId: string, userInfo: ZBRecord): void {
    const list = (this.lists[rankId] ??= toRecord(null));
    list[userInfo.uid] = userInfo;
    this.sort(rankId);
  }

  /** Adds each change to the score of the uid under the same key; unknown players have no score to change. */
  modify(rankId: string, uids: ZBRecord, changes: ZBRecord): void {
    const list = (this.lists[rankId] ??= toRecord(null));
    for (const [key, uid] of Object.entries(uids)) {
      const entry = list[uid];
      if (entry) entry.score = String(toScore(entry.score) + toScore(changes[key]));
    }
    this.sort(rankId);
  }

  private sort(rankId: string): void {
    const entries = Object.values(this.lists[rankId]).sort((a, b) => toScore(b.score) - toScore(a.score));
    entries.forEach((entry, index) => {
      entry.rank = String(index + 1);
    });
  }
}

const toScore = (value: unknown) => Number(value) || 0;
