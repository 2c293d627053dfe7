import { host } from '../../engine';
import { ChessCommon, type ChessMans } from './ChessCommon';
import { type Cells, type ChessBoard, COLUMNS, GENERAL, listTargets, toCells } from './chessMoves';

export interface ChessReply {
  bFind: boolean;
  /** from column, from row, to column, to row; empty without a reply */
  move: number[];
}

/** what taking a general is worth; nothing else on the board comes near */
const GENERAL_TAKEN = 8888;
const INFINITE = 99999;
const POINTS = 90;
const NO_MOVE = -1;
/** more moves than any position has */
const MOST_MOVES = 256;
/** the lower levels are searched in one go: a few thousandths of a millisecond each */
const IN_ONE_GO = 2;

const LETTERS = ['', 'c', 'm', 'x', 's', 'j', 'p', 'z'];
/** by kind + 7: what a piece on a point adds to the score as red sees it */
const WORTH = Array.from({ length: 15 }, (_, i) => {
  const kind = i - 7;
  const letter = LETTERS[Math.abs(kind)];
  if (!letter) return new Int16Array(POINTS);
  const table = ChessCommon.value[kind > 0 ? letter : letter.toUpperCase()].flat();
  return Int16Array.from(table, (worth) => worth * Math.sign(kind));
});

/** The opponent at the chess board: looks a fixed number of half-moves ahead and always plays the same reply. */
export class ChessAI {
  mans: ChessMans = {};
  treeDepth = 0;
  /** positions scored by the current search */
  branchNum = 0;

  private cells: Cells = new Int8Array(POINTS);
  /** pieces and places of the current position, as red sees them */
  private balance = 0;
  private chosen = NO_MOVE;
  private readonly moves: Int16Array[] = [];

  /** The whole search at once. */
  init(board: ChessBoard, pace: readonly number[][], mans: ChessMans, depth: number, camp: number): ChessReply {
    const search = this.think(board, pace, mans, depth, camp);
    for (;;) {
      const step = search.next();
      if (step.done) return step.value;
    }
  }

  /** The same search in small steps, so that the picture goes on meanwhile. */
  *think(
    board: ChessBoard,
    _pace: readonly number[][],
    mans: ChessMans,
    depth: number,
    camp: number,
  ): Generator<void, ChessReply> {
    const started = host.now();
    this.mans = mans;
    this.branchNum = 0;
    this.setBoard(board);
    let value = yield* this.searchFrom(depth, camp);
    // every move loses the general: then the one that looks best right now
    if (this.chosen === NO_MOVE || value === -GENERAL_TAKEN) value = yield* this.searchFrom(1, camp);
    if (this.chosen === NO_MOVE || value === -GENERAL_TAKEN) return { bFind: false, move: [] };
    host.log(`搜索深度:${this.treeDepth}`);
    host.log(`搜索分支:${this.branchNum}`);
    host.log(`最佳着法评估:${value}分`);
    host.log(`搜索用时: ${Math.round(host.now() - started)}ms`);
    const from = Math.floor(this.chosen / POINTS);
    const to = this.chosen % POINTS;
    return {
      bFind: true,
      move: [from % COLUMNS, Math.floor(from / COLUMNS), to % COLUMNS, Math.floor(to / COLUMNS)],
    };
  }

  setBoard(board: ChessBoard): void {
    this.cells = toCells(board);
    this.balance = this.cells.reduce((sum, piece, at) => sum + WORTH[piece + 7][at], 0);
  }

  /** how many lines of so many half-moves there are; a taken general ends its line */
  countLines(depth: number, camp: number): number {
    const moves = this.movesOf(depth);
    const end = this.getMoves(camp, moves);
    if (depth === 1) return end;
    let lines = 0;
    for (let i = 0; i < end; i++) {
      const taken = this.make(moves[i]);
      if (Math.abs(taken) !== GENERAL) lines += this.countLines(depth - 1, -camp);
      this.undo(moves[i], taken);
    }
    return lines;
  }

  /** Writes a side's moves, each as from * 90 + to: pieces in the order of the board, each with its rule's order. */
  getMoves(camp: number, out: Int16Array): number {
    const { cells } = this;
    let end = 0;
    for (let at = 0; at < POINTS; at++) {
      if (cells[at] * camp <= 0) continue;
      const start = end;
      end = listTargets(cells, at, out, end);
      for (let i = start; i < end; i++) out[i] += at * POINTS;
    }
    return end;
  }

  evaluate(camp: number): number {
    this.branchNum++;
    return this.balance * camp;
  }

  private movesOf(depth: number): Int16Array {
    return (this.moves[depth] ??= new Int16Array(MOST_MOVES));
  }

  /** returns what stood on the target */
  private make(move: number): number {
    const { cells } = this;
    const from = (move / POINTS) | 0;
    const to = move - from * POINTS;
    const piece = cells[from];
    const taken = cells[to];
    const worth = WORTH[piece + 7];
    this.balance += worth[to] - worth[from] - WORTH[taken + 7][to];
    cells[to] = piece;
    cells[from] = 0;
    return taken;
  }

  private undo(move: number, taken: number): void {
    const { cells } = this;
    const from = (move / POINTS) | 0;
    const to = move - from * POINTS;
    const piece = cells[to];
    const worth = WORTH[piece + 7];
    this.balance -= worth[to] - worth[from] - WORTH[taken + 7][to];
    cells[from] = piece;
    cells[to] = taken;
  }

  private searchFrom(depth: number, camp: number): Generator<void, number> {
    this.treeDepth = depth;
    this.chosen = NO_MOVE;
    return this.searchInSteps(-INFINITE, INFINITE, depth, camp);
  }

  /** The upper levels of the search. */
  private *searchInSteps(alpha: number, beta: number, depth: number, camp: number): Generator<void, number> {
    const isRoot = depth === this.treeDepth;
    if (!isRoot && depth <= IN_ONE_GO) {
      yield;
      return this.getAlphaBeta(alpha, beta, depth, camp);
    }
    const moves = this.movesOf(depth);
    const end = this.getMoves(camp, moves);
    for (let i = 0; i < end; i++) {
      const taken = this.make(moves[i]);
      if (Math.abs(taken) === GENERAL) {
        this.undo(moves[i], taken);
        if (isRoot) this.chosen = moves[i];
        return GENERAL_TAKEN;
      }
      const score = -(yield* this.searchInSteps(-beta, -alpha, depth - 1, -camp));
      this.undo(moves[i], taken);
      if (score >= beta) {
        if (isRoot) this.chosen = moves[i];
        return beta;
      }
      if (score > alpha) {
        alpha = score;
        if (isRoot) this.chosen = moves[i];
      }
    }
    return alpha;
  }

  /** One level of the search without a pause: the value for the side to move, kept within alpha and beta. */
  getAlphaBeta(alpha: number, beta: number, depth: number, camp: number): number {
    if (depth === 0) return this.evaluate(camp);
    const moves = this.movesOf(depth);
    const end = this.getMoves(camp, moves);
    for (let i = 0; i < end; i++) {
      const taken = this.make(moves[i]);
      if (taken === GENERAL || taken === -GENERAL) {
        this.undo(moves[i], taken);
        return GENERAL_TAKEN;
      }
      const score = -this.getAlphaBeta(-beta, -alpha, depth - 1, -camp);
      this.undo(moves[i], taken);
      if (score >= beta) return beta;
      if (score > alpha) alpha = score;
    }
    return alpha;
  }
}
