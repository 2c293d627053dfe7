/*
 * Chooses and places the opponent's stones. A reply comes from the opening book when the board
 * holds just the first two stones and the book knows the second; otherwise `findMove` searches to
 * depth 2, 4, 6 and so on with a negamax search that tries stones on the shared `board` and takes
 * them back. The search is a generator that pauses now and then, and the plain calls run it to its
 * end. Board, cache, counters and start time belong to the module, so only one search can be under
 * way at a time.
 */
import { host } from '../engine';
import { type Candidate, GobangBoard, type GobangPoint } from './GobangBoard';
import { centre, openings, replyTo } from './openings';
import { ROLE, reverse, SCORE } from './scores';
import { zobrist } from './zobrist';

/** What a line of moves is worth to the side to move. */
interface Line {
  score: number;
  /** after how many half-moves that was seen */
  step: number;
  steps: GobangPoint[];
  /**
   * set when the search stopped early here; `score` is then a filler and not the value of the
   * position
   */
  abcut?: boolean;
}

export interface GobangReply extends GobangPoint {
  step?: number;
  steps?: GobangPoint[];
}

interface Options {
  searchDeep?: number | null;
  countLimit?: number | null;
  timeLimit?: number | null;
  vcxDeep?: number | null;
  spread?: number;
}

const MAX = 10 * SCORE.FIVE;
const MIN = -MAX;
const FUZZY = 1.15;
const MARGIN = 0.1;
/** so many positions between two pauses */
const BETWEEN_PAUSES = 16;

/**
 * Moves a bound up whatever its sign: 100 becomes 115, and -100 becomes about -87. Multiplying a
 * negative one would move it down.
 */
const widened = (b: number) => (b >= 0 ? b * FUZZY : b / FUZZY);
const narrowed = (b: number) => (b >= 0 ? b / FUZZY : b * FUZZY);
export const fuzzyEqual = (a: number, b: number) => {
  const near = b || 0.01;
  return a >= narrowed(near) && a <= widened(near);
};
const fuzzyGreater = (a: number, b: number) => a >= (b >= 0 ? (b + MARGIN) * FUZZY : (b + MARGIN) / FUZZY);
const fuzzyLess = (a: number, b: number) => a <= (b >= 0 ? (b - MARGIN) / FUZZY : (b - MARGIN) * FUZZY);
export const fuzzyAtLeast = (a: number, b: number) => fuzzyEqual(a, b) || fuzzyGreater(a, b);
export const fuzzyAtMost = (a: number, b: number) => fuzzyEqual(a, b) || fuzzyLess(a, b);

const settings = {
  searchDeep: 8,
  countLimit: 20,
  timeLimit: 100,
  spreadLimit: 1,
  star: true,
  cache: true,
  log: true,
  debug: false,
  vcxDeep: 5,
};

export const board = new GobangBoard(settings);
/**
 * Lines by position number, for one `findMove` only. The side to move needs no place in the key:
 * within one search the same stones mean the same side.
 */
const cache = new Map<number, { deep: number; line: Line }>();
const counts = { nodes: 0, cuts: 0, hits: 0 };
let started = 0;

function* searchNode(
  depth: number,
  alpha: number,
  beta: number,
  role: number,
  step: number,
  steps: GobangPoint[],
  spread: number,
): Generator<void, Line> {
  // While paused, trial stones lie on the board, so nothing else may place or remove any before
  // the search goes on.
  if (++counts.nodes % BETWEEN_PAUSES === 0) yield;
  if (settings.cache) {
    const known = cache.get(zobrist.code);
    if (known && known.deep >= depth) {
      counts.hits++;
      return { score: known.line.score, step: step + known.line.step, steps };
    }
  }
  const value = board.evaluate(role);
  const leaf: Line = { score: value, step, steps };
  if (depth <= 0 || fuzzyAtLeast(value, SCORE.FIVE) || fuzzyAtMost(value, -SCORE.FIVE)) return leaf;

  const candidates = board.gen(role, board.count > 10 ? step >= 2 : step >= 4, step >= 2);
  if (!candidates.length) return leaf;
  let best: Line = { score: MIN, step, steps };
  for (const candidate of candidates) {
    board.put(candidate, role);
    // whoever stops a five looks further
    const stopsFive = (role === ROLE.com ? candidate.scoreHum : candidate.scoreCom) >= SCORE.FIVE;
    // A spread goes on with depth + 1 instead of depth - 1; the limit keeps a row of forced
    // answers from deepening a line without end.
    const isSpread = stopsFive && spread < settings.spreadLimit;
    const child = yield* searchNode(
      depth - 1 + (isSpread ? 2 : 0),
      -beta,
      -alpha,
      reverse(role),
      step + 1,
      [...steps, candidate],
      isSpread ? spread + 1 : spread,
    );
    child.score = -child.score;
    // Must come before the return below, or the trial stone would stay on the board.
    board.remove(candidate);
    if (child.score > best.score) best = child;
    alpha = Math.max(best.score, alpha);
    if (fuzzyAtLeast(child.score, beta)) {
      counts.cuts++;
      child.abcut = true;
      // MAX - 1 reaches the caller as 1 - MAX, just above the MIN it started from, so the move
      // that led here gives way to one with an ordinary score.
      child.score = MAX - 1;
      return child;
    }
  }
  // A best line that was cut carries the filler score, so it is not remembered.
  if (settings.cache && !best.abcut)
    cache.set(zobrist.code, { deep: depth, line: { score: best.score, steps: best.steps, step: best.step } });
  return best;
}

function* searchRoot(
  candidates: Candidate[],
  lines: Map<Candidate, Line>,
  role: number,
  depth: number,
): Generator<void, number> {
  board.currentSteps = [];
  let alpha = MIN;
  for (const candidate of candidates) {
    board.put(candidate, role);
    const child = yield* searchNode(depth - 1, -MAX, -alpha, reverse(role), 1, [candidate], 0);
    child.score = -child.score;
    alpha = Math.max(alpha, child.score);
    board.remove(candidate);
    // A candidate not reached at this depth keeps its line from the depth before.
    lines.set(candidate, child);
    // The clock is read only between candidates and counts from the start of `findMove`, so a long
    // candidate is still searched to its end.
    if (host.now() - started > settings.timeLimit * 1000) {
      host.log('timeout...');
      break;
    }
  }
  if (settings.log) {
    host.log(`迭代完成,deep=${depth}`);
    for (const [{ x, y }, line] of lines) host.log(`(${x},${y}) ${line.score} ${line.step} ${told(line.steps)}`);
  }
  return alpha;
}

const told = (steps: GobangPoint[]) => steps.map(({ x, y }) => `${x},${y}`).join(' ');

/** quicker wins and slower losses first */
function isBetter(a: Line, b: Line): boolean {
  // Scores within 15 % count as equal and the steps decide: 1100 after 4 half-moves loses to 1000
  // after 2.
  if (!fuzzyEqual(a.score, b.score) || a.step === b.step) return a.score > b.score;
  return a.score >= 0 ? a.step < b.step : a.step > b.step;
}

function* findMove(role: number, depth: number): Generator<void, GobangReply> {
  const candidates = board.gen(role);
  const lines = new Map<Candidate, Line>();
  started = host.now();
  cache.clear();
  Object.assign(counts, { nodes: 0, cuts: 0, hits: 0 });
  // Shallow depths come first, so that a short win ends the search before the deeper ones begin.
  for (let deep = 2; deep <= depth; deep += 2)
    if (fuzzyAtLeast(yield* searchRoot(candidates, lines, role, deep), SCORE.FIVE)) break;

  let chosen = candidates[0];
  for (const candidate of lines.keys()) {
    const line = lines.get(candidate) as Line;
    if (!lines.has(chosen) || isBetter(line, lines.get(chosen) as Line)) chosen = candidate;
  }
  const { x, y } = chosen;
  const line = lines.get(chosen);
  if (settings.log && line) {
    const seconds = (host.now() - started) / 1000;
    const least = Math.min(...line.steps.map((step) => step.score ?? 0));
    host.log(`选择节点：(${x},${y}) ${line.score} ${line.step} ${least}`);
    host.log(
      `搜索节点数:${counts.nodes} 剪枝数:${counts.cuts} 缓存:${cache.size} 命中:${counts.hits} 用时:${seconds}s`,
    );
  }
  return { x, y, ...(line && { score: line.score, step: line.step, steps: line.steps }) };
}

function openingReply(): GobangPoint | null {
  const [first, second] = board.allSteps;
  if (board.allSteps.length !== 2 || board.roleAt(first.x, first.y) !== ROLE.com) return null;
  const reply = replyTo(second);
  if (!reply) return null;
  host.log(reply[2]);
  return { x: reply[0], y: reply[1] };
}

function finish<T>(search: Generator<void, T>): T {
  for (;;) {
    const step = search.next();
    if (step.done) return step.value;
  }
}

/** The opponent at the board of five in a row. */
export const gobangai = {
  start(aiFirst: boolean, randomOpening: boolean): { board: number[][] | null; name?: string } {
    if (!aiFirst) {
      board.init(zobrist.size);
      return { board: null };
    }
    const opening = randomOpening ? openings[Math.floor(host.random() * openings.length)] : { board: centre() };
    board.init(opening.board);
    return 'name' in opening ? { board: opening.board, name: opening.name } : { board: opening.board };
  },

  begin(): GobangReply {
    return finish(this.beginInSteps());
  },

  /** places the player's stone and answers it */
  turn(x: number, y: number): GobangReply {
    return finish(this.turnInSteps(x, y));
  },

  /** The same in small steps, so that the picture goes on meanwhile. Whoever leaves it in the middle starts anew. */
  *turnInSteps(x: number, y: number): Generator<void, GobangReply> {
    // Nothing is placed when the generator is made; the player's stone comes with the first
    // `next()`.
    this.set(x, y);
    return yield* this.beginInSteps();
  },

  *beginInSteps(): Generator<void, GobangReply> {
    const reply = openingReply() ?? (yield* findMove(ROLE.com, settings.searchDeep));
    // The reply is already on the board when it is returned, so the caller must not place it
    // again.
    board.put(reply, ROLE.com);
    return reply;
  },

  /** a stone that gets no answer: the player's, or either side's when a game that was left is laid out again */
  set(x: number, y: number, role: number = ROLE.hum): void {
    board.put({ x, y }, role);
  },

  backward: () => board.backward(),
  forward: () => board.forward(),

  /** nothing and 0 leave a setting as it is, except for `spread` */
  setConfig(options: Options): void {
    settings.searchDeep = options.searchDeep || settings.searchDeep;
    settings.countLimit = options.countLimit || settings.countLimit;
    settings.vcxDeep = options.vcxDeep || settings.vcxDeep;
    settings.timeLimit = options.timeLimit || settings.timeLimit;
    // 0 is a value of its own here: it switches off the extra depth after a stopped five.
    if (options.spread !== undefined) settings.spreadLimit = options.spread;
  },
};
