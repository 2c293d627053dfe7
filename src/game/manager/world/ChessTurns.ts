/*
 * Counts today's chess against a daily limit and deals endgames evenly. All counts live in
 * `WorldRecord`, and the daily one is set back when it is first read on a new game day, not by a
 * timer.
 */
import { Tools } from '../../../zbframework/utils/Tools';
import { isOneGameDay } from '../gameCalendar';
import { mgrGameTimer } from '../mgrGameTimer';
import { WorldRecord } from './WorldRecord';

const CHESS_PER_DAY = 3;

/** How often a day one may win at chess, and which endgame comes next. */
export class ChessTurns {
  static getTodayChessCount(): number {
    const now = mgrGameTimer.getCurTime();
    if (!isOneGameDay(WorldRecord.state.lastChessRefreshTime, now)) {
      WorldRecord.state.todayChessCount = 0;
      WorldRecord.set('lastChessRefreshTime', now);
    }
    return WorldRecord.state.todayChessCount;
  }

  static addTodayChessCount(): void {
    // Goes through the getter, so a 3 left from yesterday becomes 0 first and then 1.
    WorldRecord.set('todayChessCount', this.getTodayChessCount() + 1);
  }

  static canChess(): boolean {
    return this.getTodayChessCount() < CHESS_PER_DAY;
  }

  static getChessUsedCount(index: number): number {
    return WorldRecord.state.chessUsedIndex[index] ?? 0;
  }

  static addChessUsedCount(index: number): void {
    WorldRecord.state.chessUsedIndex[index] = this.getChessUsedCount(index) + 1;
    WorldRecord.saveRecord();
  }

  /** one of those dealt least often so far */
  static randomOneChessIndex(count: number): number {
    // With counts 2, 1, 1 the least is 1, so index 1 or 2 is drawn. The choice is counted at once,
    // which makes the other one next.
    const counts = Array.from({ length: count }, (_, index) => this.getChessUsedCount(index));
    const least = Math.min(...counts);
    const index = Tools.randomOne([...counts.keys()].filter((i) => counts[i] === least)) as number;
    this.addChessUsedCount(index);
    return index;
  }
}
