/*
 * Keeps the stones of a gobang game, scores each point for both sides and proposes moves for a
 * search. Placing or removing a stone changes the cell, the zobrist hash, the scores nearby and
 * the step lists together, and gen and evaluate then read the stored scores without computing them
 * anew. Stones must therefore go through put and remove, and come off in the reverse order of
 * their placing. The constructor just makes an empty board; init also prepares the hash and the
 * scores.
 */
import { host } from '../engine';
import { adjustBlockedFour, ROLE, reverse, SCORE, shapeScore } from './scores';
import { zobrist } from './zobrist';

export interface GobangPoint {
  x: number;
  y: number;
  role?: number;
  /** what it was worth to each side when it was considered */
  scoreCom?: number;
  scoreHum?: number;
  score?: number;
}
export type Candidate = Required<GobangPoint>;

export interface GenSettings {
  /**
   * Cuts just the last, quiet list of gen; forced moves are returned uncut.
   */
  countLimit: number;
  /**
   * Takes effect when gen is also called with its own star argument set.
   */
  star: boolean;
}

const { com, hum, empty } = ROLE;
const { TWO, THREE, FOUR, FIVE, BLOCKED_FOUR } = SCORE;
const SIZE = 15;
/** how far a stone is felt along a line */
const REACH = 4;
/**
 * Compared with the moves in allSteps, so stones from a grid don't count. Before the sixth move
 * gen wants one touching stone, afterwards two within a distance of two.
 */
const EARLY_STONES = 6;
/**
 * Must differ from the values in ROLE: scan takes anything that is neither empty nor its own side
 * as a block.
 */
const WALL = 3;

/** The board as the opponent sees it: the stones, and for each point what either side has or would have there. */
export class GobangBoard {
  size = SIZE;
  /**
   * Includes the stones of a starting grid, which allSteps does not.
   */
  count = 0;
  /** the game's moves, and behind them the line being searched */
  allSteps: GobangPoint[] = [];
  /**
   * Attacks steps through this by twos, so it relies on the sides taking turns.
   */
  currentSteps: GobangPoint[] = [];
  /** taken back, to be placed again */
  stepsTail: GobangPoint[] = [];
  /**
   * A sum over the side's stones, despite the name; evaluate sets it anew each time.
   */
  comMaxScore = 0;
  humMaxScore = 0;

  /** with a wall around it, so that lines end without a test */
  private cells = new Uint8Array(0);
  private stride = 0;
  private directions: number[] = [];
  private comScore = new Int32Array(0);
  private humScore = new Int32Array(0);
  /**
   * Four numbers for each cell and side, one for each entry of directions.
   */
  private scoreCache: Record<number, Int32Array> = {};

  constructor(private readonly settings: GenSettings) {
    this.clear(SIZE);
  }

  /** A new game: on an empty board of that size, or on the stones of a grid, which can't be taken back. */
  init(start: number | number[][]): void {
    host.log('initboard');
    const grid = typeof start === 'number' ? null : start;
    // The number of rows is taken for both sides, so a grid has to be square.
    this.clear(grid ? grid.length : (start as number));
    zobrist.init();
    grid?.forEach((line, x) => {
      line.forEach((role, y) => {
        this.cells[this.at(x, y)] = role;
        if (role > 0) this.count++;
      });
    });
    // Has to come after the last stone, because scores depend on neighbours and whole lines.
    this.initScore();
  }

  private clear(size: number): void {
    this.size = size;
    this.stride = size + 2;
    // Steps to the next y, the next x, both up, and x up with y down. The index also picks the
    // slot in scoreCache.
    this.directions = [1, this.stride, this.stride + 1, this.stride - 1];
    this.allSteps = [];
    this.currentSteps = [];
    this.stepsTail = [];
    this.count = 0;
    const all = this.stride * this.stride;
    // Everything becomes wall first and the playable cells are then opened, which leaves a ring
    // one cell wide.
    this.cells = new Uint8Array(all).fill(WALL);
    this.eachCell((at) => {
      this.cells[at] = empty;
    });
    this.comScore = new Int32Array(all);
    this.humScore = new Int32Array(all);
    this.scoreCache = { [com]: new Int32Array(all * 4), [hum]: new Int32Array(all * 4) };
  }

  private at(x: number, y: number): number {
    // On a board of 15 the stride is 17, so (0, 0) is cell 18 and (7, 7) is 144.
    return (x + 1) * this.stride + y + 1;
  }

  private eachCell(visit: (at: number, x: number, y: number) => void): void {
    for (let x = 0; x < this.size; x++) for (let y = 0; y < this.size; y++) visit(this.at(x, y), x, y);
  }

  roleAt(x: number, y: number): number {
    return this.cells[this.at(x, y)];
  }

  comScoreAt(x: number, y: number): number {
    return this.comScore[this.at(x, y)];
  }

  // ---- what each point is worth

  initScore(): void {
    this.eachCell((at, x, y) => {
      const role = this.cells[at];
      // Points far from any stone keep the zero from clear, which saves scanning most of an open
      // board.
      if (role === empty && !this.hasNeighbor(x, y, 2, 2)) return;
      this.comScore[at] = role === hum ? 0 : this.shapeScoreAt(at, com);
      this.humScore[at] = role === com ? 0 : this.shapeScoreAt(at, hum);
    });
  }

  /** looks again along the four lines through a point */
  updateScore({ x, y }: GobangPoint): void {
    const { cells } = this;
    const centre = this.at(x, y);
    for (let direction = 0; direction < 4; direction++) {
      const step = this.directions[direction];
      let first = 0;
      // Walks back at most four cells and stops before the wall. For a stone at y 2, first becomes
      // -2 along y, so the next loop begins on the board and may stop at the first wall it meets.
      while (first > -REACH && cells[centre + (first - 1) * step] !== WALL) first--;
      for (let offset = first; offset <= REACH; offset++) {
        const at = centre + offset * step;
        const role = cells[at];
        if (role === WALL) break;
        this.comScore[at] = role === hum ? 0 : this.shapeScoreAt(at, com, direction);
        this.humScore[at] = role === com ? 0 : this.shapeScoreAt(at, hum, direction);
      }
    }
  }

  /** One side's shapes through a point, as if its stone lay there; only the named direction is looked at again. */
  private shapeScoreAt(at: number, role: number, direction?: number): number {
    // With a direction, the other three slots are used as they are, so one scan is enough for a
    // new sum.
    const cache = this.scoreCache[role];
    if (direction === undefined) for (let d = 0; d < 4; d++) cache[at * 4 + d] = this.scan(at, role, d);
    else cache[at * 4 + direction] = this.scan(at, role, direction);
    return cache[at * 4] + cache[at * 4 + 1] + cache[at * 4 + 2] + cache[at * 4 + 3];
  }

  /**
   * Counts stones both ways from the point and allows one hole. The gap is the number of stones
   * behind the hole, or -1 without one. Take X, the point, X, hole, X, with a foreign stone
   * behind: forwards gives count 3 and gap 2, backwards adds one to each and finds the block, so
   * shapeScore gets 4, 1 and 3.
   */
  private scan(at: number, role: number, direction: number): number {
    const { cells } = this;
    const step = this.directions[direction];
    let count = 1;
    let block = 0;
    let gap = -1;
    // Needs no limit, since the wall counts as a block. The cell beyond is read just when this one
    // is empty, thus on the board, so the look ahead ends in the wall at worst.
    for (let i = at + step; ; i += step) {
      const found = cells[i];
      if (found === role) count++;
      else if (found !== empty) {
        block++;
        break;
      } else if (gap < 0 && cells[i + step] === role) gap = count;
      else break;
    }
    let behind = 0;
    for (let i = at - step; ; i -= step) {
      const found = cells[i];
      if (found === role) {
        behind++;
        // A hole found ahead has one more stone behind it.
        if (gap >= 0) gap++;
      } else if (found !== empty) {
        block++;
        break;
      } else if (gap < 0 && cells[i - step] === role) gap = 0;
      else break;
    }
    return shapeScore(count + behind, block, gap);
  }

  /** what the stones on the board are worth to a side */
  evaluate(role: number): number {
    this.comMaxScore = 0;
    this.humMaxScore = 0;
    const { cells } = this;
    // Skips the first and last row of cells, which are wall.
    for (let at = this.stride; at < cells.length - this.stride; at++) {
      if (cells[at] === com) this.comMaxScore += adjustBlockedFour(this.comScore[at]);
      else if (cells[at] === hum) this.humMaxScore += adjustBlockedFour(this.humScore[at]);
    }
    const value = this.comMaxScore - this.humMaxScore;
    return role === com ? value : -value;
  }

  // ---- stones come and go

  put(point: GobangPoint, role: number): void {
    // The tail is dropped afterwards because a new move makes the moves taken back obsolete;
    // forward uses place directly to keep the rest.
    this.place(point, role);
    this.stepsTail = [];
  }

  private place(point: GobangPoint, role: number): void {
    // Written into the caller's object, which the lists then hold; forward reads the role from
    // there.
    point.role = role;
    this.cells[this.at(point.x, point.y)] = role;
    zobrist.go(point.x, point.y, role);
    this.updateScore(point);
    this.allSteps.push(point);
    this.currentSteps.push(point);
    this.count++;
  }

  /** the stone placed last */
  remove(point: GobangPoint): void {
    const at = this.at(point.x, point.y);
    // Must read the cell before it is emptied, as the hash needs the same role again to undo the
    // stone.
    zobrist.go(point.x, point.y, this.cells[at]);
    this.cells[at] = empty;
    this.updateScore(point);
    this.allSteps.pop();
    this.currentSteps.pop();
    this.count--;
  }

  /** takes the last two stones back */
  backward(): GobangPoint[] {
    // With fewer than two moves nothing changes. The result is the live tail, not a copy.
    if (this.allSteps.length < 2) return this.stepsTail;
    for (let i = 0; i < 2; i++) {
      const last = this.allSteps[this.allSteps.length - 1];
      this.remove(last);
      this.stepsTail.push(last);
    }
    return this.stepsTail;
  }

  forward(): void {
    if (this.stepsTail.length < 2) return;
    for (let i = 0; i < 2; i++) {
      // The tail holds the later move first, so popping restores the order of play: A, B is stored
      // as B, A and comes back as A, B.
      const point = this.stepsTail.pop() as GobangPoint;
      this.place(point, point.role as number);
    }
  }

  /** at least so many stones within a square around a point */
  hasNeighbor(x: number, y: number, distance: number, count: number): boolean {
    const { cells, size } = this;
    // The limits keep the loop off the wall, which isn't empty and would count as a stone.
    const lastX = Math.min(x + distance, size - 1);
    const lastY = Math.min(y + distance, size - 1);
    for (let i = Math.max(x - distance, 0); i <= lastX; i++)
      for (let j = Math.max(y - distance, 0); j <= lastY; j++)
        if (cells[this.at(i, j)] !== empty && (i !== x || j !== y) && --count <= 0) return true;
    return false;
  }

  // ---- where to look

  /** The moves worth looking at, best first: forced ones alone where there are any. */
  gen(role: number, threesOnly = false, star = false): Candidate[] {
    if (this.count <= 0) return [{ x: 7, y: 7, role, scoreCom: 0, scoreHum: 0, score: 0 }];
    const attacks = star && this.settings.star ? this.attacks(role) : null;
    const fives: Candidate[] = [];
    const fours: Sides = sides();
    const blockedFours: Sides = sides();
    const doubleThrees: Sides = sides();
    const threes: Sides = sides();
    const twos: Sides = sides();
    const others: Candidate[] = [];
    const isEarly = this.allSteps.length < EARLY_STONES;

    for (let x = 0; x < this.size; x++) {
      for (let y = 0; y < this.size; y++) {
        const at = this.at(x, y);
        if (this.cells[at] !== empty) continue;
        if (isEarly ? !this.hasNeighbor(x, y, 1, 1) : !this.hasNeighbor(x, y, 2, 2)) continue;
        const c = this.comScore[at];
        const h = this.humScore[at];
        // A point is as urgent as its better use, whether to attack or to block.
        const score = Math.max(c, h);
        if (threesOnly && score < THREE) continue;
        const point: Candidate = { x, y, role, scoreCom: c, scoreHum: h, score };
        // Below a four, a point must lie on a line with one of the recent attacks.
        if (attacks && score < FOUR && !attacks.some((attack) => onStarLine(point, attack))) continue;
        // The first match wins, so each point lands in one list by its highest tier: c at THREE
        // and h at FOUR goes to the other side's fours.
        if (score >= FIVE) fives.push(point);
        else if (c >= FOUR) fours[com].push(point);
        else if (h >= FOUR) fours[hum].push(point);
        else if (c >= BLOCKED_FOUR) blockedFours[com].push(point);
        else if (h >= BLOCKED_FOUR) blockedFours[hum].push(point);
        else if (c >= 2 * THREE) doubleThrees[com].push(point);
        else if (h >= 2 * THREE) doubleThrees[hum].push(point);
        else if (c >= THREE) threes[com].push(point);
        else if (h >= THREE) threes[hum].push(point);
        else if (c >= TWO) twos[com].unshift(point);
        else if (h >= TWO) twos[hum].unshift(point);
        else others.push(point);
      }
    }

    const other = reverse(role);
    const both = (bucket: Sides) => [...bucket[role], ...bucket[other]];
    // Holds fives of either side, to be completed or stopped, so nothing else matters.
    if (fives.length) return fives;
    if (fours[role].length) return fours[role];
    // Against a four of the other side, own blocked fours stay in play because they force an
    // answer first.
    if (fours[other].length) return blockedFours[role].length ? [...fours[other], ...both(blockedFours)] : fours[other];
    const strong = [...both(doubleThrees), ...both(blockedFours), ...both(threes)];
    if (threesOnly || doubleThrees[com].length || doubleThrees[hum].length) return strong;
    const quiet = both(twos).sort((a, b) => b.score - a.score);
    // Points without a two are considered just when there are no twos at all.
    return [...strong, ...(quiet.length ? quiet : others)].slice(0, this.settings.countLimit);
  }

  /** the last strong move of each side in the line being searched */
  private attacks(role: number): GobangPoint[] {
    // Needs at least one step. The last one is taken to be the other side's, and role's moves
    // begin one before it.
    const steps = this.currentSteps;
    const last = (side: number, from: number) => {
      for (let i = from; i >= 0; i -= 2) {
        const worth = side === com ? steps[i].scoreCom : steps[i].scoreHum;
        if ((worth ?? 0) >= THREE) return steps[i];
      }
      // Without a strong move, falls back on the side's first one; filter drops it if it isn't
      // there yet.
      return steps[0].role === side ? steps[0] : steps[1];
    };
    return [last(reverse(role), steps.length - 1), last(role, steps.length - 2)].filter(Boolean);
  }
}

type Sides = Record<number, Candidate[]>;
const sides = (): Sides => ({ [com]: [], [hum]: [] });

/**
 * True for (7, 7) and (10, 4), three apart both ways, but not for (7, 7) and (9, 8).
 */
function onStarLine(point: GobangPoint, attack: GobangPoint): boolean {
  const x = Math.abs(point.x - attack.x);
  const y = Math.abs(point.y - attack.y);
  return x <= REACH && y <= REACH && (x === 0 || y === 0 || x === y);
}
