/** What a piece is worth on each point, for the opponent's search. Rows run from black's edge to red's. */

type Half = [number, number, number, number, number];

/** the left five columns tell the rest: every table reads the same from both sides */
const mirror = (rows: Half[]) => rows.map((half) => [...half, ...half.slice(0, 4).reverse()]);

/**
 * The keys are the worths and the values the points that have them; a point that is not listed
 * stays 0. With 23: [[4, 2]] the table gets 23 at table[2][4], as points are told column first but
 * tables are read row first.
 */
function sparse(places: Record<number, [column: number, row: number][]>): number[][] {
  const table = Array.from({ length: 10 }, () => new Array<number>(9).fill(0));
  // Object.entries hands the keys over as text, so the worth has to become a number again before
  // it is stored.
  for (const [worth, points] of Object.entries(places))
    for (const [column, row] of points) table[row][column] = Number(worth);
  return table;
}

const chariot = mirror([
  [206, 208, 207, 213, 214],
  [206, 212, 209, 216, 233],
  [205, 209, 208, 214, 216],
  [206, 213, 212, 216, 217],
  [208, 211, 211, 214, 215],
  [207, 212, 210, 215, 216],
  [204, 209, 206, 212, 213],
  [199, 207, 204, 211, 209],
  [200, 207, 205, 211, 202],
  [194, 206, 204, 212, 200],
]);
const horse = mirror([
  [89, 91, 92, 96, 89],
  [90, 97, 104, 99, 92],
  [92, 98, 100, 105, 99],
  [93, 108, 100, 107, 100],
  [91, 101, 99, 104, 106],
  [89, 99, 102, 103, 105],
  [90, 94, 100, 97, 101],
  [93, 91, 98, 94, 97],
  [85, 90, 92, 93, 78],
  [86, 84, 89, 87, 88],
]);
const cannon = mirror([
  [100, 100, 96, 91, 90],
  [99, 98, 96, 92, 89],
  [98, 98, 96, 91, 93],
  [96, 98, 98, 97, 99],
  [95, 97, 97, 96, 100],
  [96, 96, 99, 96, 100],
  [95, 97, 96, 97, 99],
  [97, 96, 100, 99, 101],
  [96, 97, 99, 98, 98],
  [95, 96, 97, 98, 98],
]);
/**
 * Reads as red marches, towards row 0. The zeros in rows 5 and 6 are files where no soldier
 * starts, as it can't step sideways before the river; rows 7 to 9 lie behind its start.
 */
const soldier = mirror([
  [9, 9, 9, 11, 13],
  [19, 24, 34, 42, 44],
  [19, 23, 32, 38, 41],
  [18, 22, 28, 33, 36],
  [14, 18, 20, 27, 29],
  [7, 0, 13, 0, 16],
  [7, 0, 7, 0, 15],
  [0, 0, 0, 0, 0],
  [0, 0, 0, 0, 0],
  [0, 0, 0, 0, 0],
]);
const elephant = sparse({
  20: [
    [2, 0],
    [6, 0],
    [2, 4],
    [6, 4],
    [2, 5],
    [6, 5],
    [2, 9],
    [6, 9],
  ],
  23: [
    [4, 2],
    [4, 7],
  ],
  18: [
    [0, 7],
    [8, 7],
  ],
});
/**
 * Holds the palaces of both camps, and row r reads like row 9 - r, so both letters can share it
 * unturned.
 */
const advisor = sparse({
  20: [
    [3, 0],
    [5, 0],
    [3, 2],
    [5, 2],
    [3, 7],
    [5, 7],
    [3, 9],
    [5, 9],
  ],
  23: [
    [4, 1],
    [4, 8],
  ],
});
/**
 * 8888 on each palace point outweighs the 233 that a chariot reaches at best.
 */
const general = sparse({
  8888: [0, 1, 2, 7, 8, 9].flatMap((row) => [3, 4, 5].map((column): [number, number] => [column, row])),
});

/**
 * The outer copy matters because reverse() turns an array in place and would turn red's table too.
 */
const fromBlack = (table: number[][]) => [...table].reverse().map((row) => [...row]);

/** by the letter of a piece; only those that march read from their own side */
export const chessValues: Record<string, number[][]> = {
  c: chariot,
  m: horse,
  x: elephant,
  s: advisor,
  j: general,
  p: cannon,
  z: soldier,
  C: fromBlack(chariot),
  M: fromBlack(horse),
  X: elephant,
  S: advisor,
  J: general,
  P: fromBlack(cannon),
  Z: fromBlack(soldier),
};
