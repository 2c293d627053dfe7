import { type Cells, type ChessBoard, GENERAL, listTargets, toCells } from './chessMoves';

const POINTS = 90;
const RED = 1;
const BLACK = -1;

/** Finds wins that black can't escape: each of red's moves threatens the general until it is taken. */
export class ChessProof {
  private readonly cells: Cells;
  private readonly lists = Array.from({ length: 24 }, () => new Int16Array(256));

  constructor(board: ChessBoard) {
    this.cells = toCells(board);
  }

  /** red to move takes the general with its move number `moves` at the latest, whatever black does */
  redWinsWithin(moves: number): boolean {
    return this.canTakeGeneral(RED) || this.winningMoves(moves, true).length > 0;
  }

  /** the first moves of such a win, each as from * 90 + to */
  winningMoves(moves: number, firstOnly = false): number[] {
    const winning: number[] = [];
    if (moves < 2) return winning;
    const list = this.lists[moves * 2];
    const end = this.list(RED, list);
    for (let i = 0; i < end; i++) {
      const taken = this.move(list[i]);
      const wins = this.canTakeGeneral(RED) && this.blackIsLost(moves - 1);
      this.undo(list[i], taken);
      if (!wins) continue;
      winning.push(list[i]);
      if (firstOnly) break;
    }
    return winning;
  }

  canTakeGeneral(camp: number): boolean {
    return this.captureOfGeneral(camp) >= 0;
  }

  /** red's next move on the shortest way to the win, as two points of the board counted row by row */
  nextMove(): [from: number, to: number] | null {
    let move = this.captureOfGeneral(RED);
    for (let moves = 2; move < 0 && moves * 2 < this.lists.length; moves++)
      move = this.winningMoves(moves, true)[0] ?? -1;
    return move < 0 ? null : [Math.floor(move / POINTS), move % POINTS];
  }

  private captureOfGeneral(camp: number): number {
    const list = this.lists[0];
    const end = this.list(camp, list);
    for (let i = 0; i < end; i++) if (this.cells[list[i] % POINTS] === -camp * GENERAL) return list[i];
    return -1;
  }

  private blackIsLost(moves: number): boolean {
    const list = this.lists[moves * 2 + 1];
    const end = this.list(BLACK, list);
    for (let i = 0; i < end; i++) {
      const taken = this.move(list[i]);
      const lost = taken !== GENERAL && this.redWinsWithin(moves);
      this.undo(list[i], taken);
      if (!lost) return false;
    }
    return true;
  }

  private list(camp: number, out: Int16Array): number {
    let end = 0;
    for (let at = 0; at < POINTS; at++) {
      if (this.cells[at] * camp <= 0) continue;
      const start = end;
      end = listTargets(this.cells, at, out, end);
      for (let i = start; i < end; i++) out[i] += at * POINTS;
    }
    return end;
  }

  private move(move: number): number {
    const from = Math.floor(move / POINTS);
    const to = move % POINTS;
    const taken = this.cells[to];
    this.cells[to] = this.cells[from];
    this.cells[from] = 0;
    return taken;
  }

  private undo(move: number, taken: number): void {
    const from = Math.floor(move / POINTS);
    const to = move % POINTS;
    this.cells[from] = this.cells[to];
    this.cells[to] = taken;
  }
}
