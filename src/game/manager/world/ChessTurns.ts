import { Tools } from '../../../zbframework/utils/Tools';
import { isOneGameDay } from '../gameCalendar';
import { Passes } from './Passes';

const CHESS_PER_DAY = 3;

/** How often a day one may win at chess, and which endgame comes next. */
export class ChessTurns extends Passes {
  static getTodayChessCount(): number {
    const now = this.now();
    if (!isOneGameDay(this.state.lastChessRefreshTime, now)) {
      this.state.todayChessCount = 0;
      this.set('lastChessRefreshTime', now);
    }
    return this.state.todayChessCount;
  }

  static addTodayChessCount(): void {
    this.set('todayChessCount', this.getTodayChessCount() + 1);
  }

  static canChess(): boolean {
    return this.getTodayChessCount() < CHESS_PER_DAY;
  }

  static getChessUsedCount(index: number): number {
    return this.state.chessUsedIndex[index] ?? 0;
  }

  static addChessUsedCount(index: number): void {
    this.state.chessUsedIndex[index] = this.getChessUsedCount(index) + 1;
    this.saveRecord();
  }

  /** one of those dealt least often so far */
  static randomOneChessIndex(count: number): number {
    const counts = Array.from({ length: count }, (_, index) => this.getChessUsedCount(index));
    const least = Math.min(...counts);
    const index = Tools.randomOne([...counts.keys()].filter((i) => counts[i] === least)) as number;
    this.addChessUsedCount(index);
    return index;
  }
}
