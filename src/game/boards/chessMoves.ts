/**
 * The moves of Chinese chess on a board of 90 numbers: fast enough for the opponent's search, and the one
 * place where the rules stand. A point is row * 9 + column; red kinds are positive, black ones negative.
 */
export type Cells = Int8Array;

/** read as board[row][column]; a cell holds a piece's key or nothing */
export type ChessBoard = (string | undefined)[][];

export const EMPTY = 0;
export const CHARIOT = 1;
export const HORSE = 2;
export const ELEPHANT = 3;
export const ADVISOR = 4;
export const GENERAL = 5;
export const CANNON = 6;
export const SOLDIER = 7;

/** by the letter of a piece: small letters are red */
export const KINDS: Record<string, number> = {
  c: CHARIOT,
  m: HORSE,
  x: ELEPHANT,
  s: ADVISOR,
  j: GENERAL,
  p: CANNON,
  z: SOLDIER,
};

export const COLUMNS = 9;
export const ROWS = 10;
const POINTS = COLUMNS * ROWS;

/** the board as numbers */
export function toCells(board: ChessBoard): Cells {
  const cells = new Int8Array(COLUMNS * ROWS);
  for (let r = 0; r < ROWS; r++)
    for (let c = 0; c < COLUMNS; c++) {
      const letter = board[r]?.[c]?.[0];
      const kind = letter && KINDS[letter.toLowerCase()];
      if (kind) cells[r * COLUMNS + c] = letter === letter.toLowerCase() ? kind : -kind;
    }
  return cells;
}

type Steps = readonly (readonly [column: number, row: number])[];

const isInside = (column: number, row: number) => column >= 0 && column < COLUMNS && row >= 0 && row < ROWS;
const isAtHome = (row: number, camp: number) => (camp > 0 ? row >= 5 : row <= 4);
const isInPalace = (column: number, row: number, camp: number) =>
  column >= 3 && column <= 5 && (camp > 0 ? row >= 7 && row <= 9 : row >= 0 && row <= 2);

/** for each point the points in a list of steps that pass a test */
function reach(steps: Steps, allowed: (column: number, row: number) => boolean): number[][] {
  return Array.from({ length: POINTS }, (_, at) =>
    steps
      .map(([x, y]) => [(at % COLUMNS) + x, Math.floor(at / COLUMNS) + y] as const)
      .filter(([column, row]) => isInside(column, row) && allowed(column, row))
      .map(([column, row]) => row * COLUMNS + column),
  );
}

/** one list for each side, black first: read with `camp > 0 ? 1 : 0` */
const forBoth = (make: (camp: number) => number[][]) => [make(-1), make(1)];

const RAYS = Array.from({ length: POINTS }, (_, at) =>
  [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ].map(([x, y]) => {
    const ray: number[] = [];
    let column = (at % COLUMNS) + x;
    let row = Math.floor(at / COLUMNS) + y;
    for (; isInside(column, row); column += x, row += y) ray.push(row * COLUMNS + column);
    return ray;
  }),
);
const UP = 2;
const DOWN = 3;

const JUMPS: Steps = [
  [1, -2],
  [2, -1],
  [2, 1],
  [1, 2],
  [-1, 2],
  [-2, 1],
  [-2, -1],
  [-1, -2],
];
/** target, then the point that must be free for it */
const HORSE_JUMPS = reach(JUMPS, () => true).map((targets, at) =>
  targets.flatMap((target) => {
    const across = (target % COLUMNS) - (at % COLUMNS);
    const down = Math.floor(target / COLUMNS) - Math.floor(at / COLUMNS);
    return [target, at + (Math.abs(across) === 2 ? across / 2 : (down / 2) * COLUMNS)];
  }),
);
const DIAGONALS: Steps = [
  [1, 1],
  [-1, 1],
  [1, -1],
  [-1, -1],
];
const ELEPHANT_STEPS = forBoth((camp) =>
  reach(
    DIAGONALS.map(([x, y]) => [2 * x, 2 * y] as const),
    (_, row) => isAtHome(row, camp),
  ),
);
const ADVISOR_STEPS = forBoth((camp) => reach(DIAGONALS, (column, row) => isInPalace(column, row, camp)));
const generalSteps = (steps: Steps) => forBoth((camp) => reach(steps, (column, row) => isInPalace(column, row, camp)));
const GENERAL_UP_DOWN = generalSteps([
  [0, 1],
  [0, -1],
]);
const GENERAL_ASIDE = generalSteps([
  [1, 0],
  [-1, 0],
]);
const SOLDIER_STEPS = forBoth((camp) =>
  Array.from({ length: POINTS }, (_, at) => {
    const hasCrossed = !isAtHome(Math.floor(at / COLUMNS), camp);
    const steps: Steps = hasCrossed
      ? [
          [0, -camp],
          [1, 0],
          [-1, 0],
        ]
      : [[0, -camp]];
    return reach(steps, () => true)[at];
  }),
);

/** Writes the points that the piece on `at` may move to into `out` from `n` on, and returns the new end. */
export function listTargets(cells: Cells, at: number, out: Int16Array, n: number): number {
  const piece = cells[at];
  const camp = piece > 0 ? 1 : -1;
  return RULES[piece * camp](cells, at, camp, out, n);
}

type Rule = (cells: Cells, at: number, camp: number, out: Int16Array, n: number) => number;

/** the steps whose end is not held by the own side */
function take(steps: number[], cells: Cells, camp: number, out: Int16Array, n: number): number {
  for (let i = 0; i < steps.length; i++) if (cells[steps[i]] * camp <= 0) out[n++] = steps[i];
  return n;
}

export const RULES: Record<number, Rule> = {
  [CHARIOT]: (cells, at, camp, out, n) => {
    const rays = RAYS[at];
    for (let d = 0; d < 4; d++) {
      const ray = rays[d];
      for (let i = 0; i < ray.length; i++) {
        const found = cells[ray[i]];
        if (found * camp <= 0) out[n++] = ray[i];
        if (found) break;
      }
    }
    return n;
  },
  [HORSE]: (cells, at, camp, out, n) => {
    const jumps = HORSE_JUMPS[at];
    for (let i = 0; i < jumps.length; i += 2)
      if (!cells[jumps[i + 1]] && cells[jumps[i]] * camp <= 0) out[n++] = jumps[i];
    return n;
  },
  [ELEPHANT]: (cells, at, camp, out, n) => {
    const steps = ELEPHANT_STEPS[camp > 0 ? 1 : 0][at];
    for (let i = 0; i < steps.length; i++)
      if (!cells[(at + steps[i]) / 2] && cells[steps[i]] * camp <= 0) out[n++] = steps[i];
    return n;
  },
  [ADVISOR]: (cells, at, camp, out, n) => take(ADVISOR_STEPS[camp > 0 ? 1 : 0][at], cells, camp, out, n),
  [GENERAL]: (cells, at, camp, out, n) => {
    const side = camp > 0 ? 1 : 0;
    n = take(GENERAL_UP_DOWN[side][at], cells, camp, out, n);
    // generals that see each other along a column may take each other
    const ray = RAYS[at][camp > 0 ? UP : DOWN];
    for (let i = 0; i < ray.length; i++) {
      const found = cells[ray[i]];
      if (found === -camp * GENERAL) out[n++] = ray[i];
      if (found) break;
    }
    return take(GENERAL_ASIDE[side][at], cells, camp, out, n);
  },
  [CANNON]: (cells, at, camp, out, n) => {
    const rays = RAYS[at];
    for (let d = 0; d < 4; d++) {
      const ray = rays[d];
      let i = 0;
      for (; i < ray.length && !cells[ray[i]]; i++) out[n++] = ray[i];
      // over the first piece, whoever owns it
      for (i++; i < ray.length; i++) {
        const found = cells[ray[i]];
        if (!found) continue;
        if (found * camp < 0) out[n++] = ray[i];
        break;
      }
    }
    return n;
  },
  [SOLDIER]: (cells, at, camp, out, n) => take(SOLDIER_STEPS[camp > 0 ? 1 : 0][at], cells, camp, out, n),
};
