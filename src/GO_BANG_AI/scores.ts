/** whose stone lies on a point */
export const ROLE = { com: 1, hum: 2, empty: 0 } as const;
export const reverse = (role: number) => (role === ROLE.com ? ROLE.hum : ROLE.com);

/** what a line of stones is worth; a blocked one is closed at one end */
export const SCORE = {
  ONE: 10,
  TWO: 100,
  THREE: 1000,
  FOUR: 100000,
  FIVE: 10000000,
  BLOCKED_ONE: 1,
  BLOCKED_TWO: 10,
  BLOCKED_THREE: 100,
  BLOCKED_FOUR: 10000,
} as const;

const OPEN = [0, SCORE.ONE, SCORE.TWO, SCORE.THREE, SCORE.FOUR];
const BLOCKED = [0, SCORE.BLOCKED_ONE, SCORE.BLOCKED_TWO, SCORE.BLOCKED_THREE, SCORE.BLOCKED_FOUR];

/**
 * Grades a run of `count` stones with `block` closed ends. `empty` tells how many of them lie before the one gap
 * in the run; -1 means that there is none.
 */
export function shapeScore(count: number, block: number, empty: number): number {
  if (empty < 0) {
    if (count >= 5) return SCORE.FIVE;
    return block === 0 ? OPEN[count] : block === 1 ? BLOCKED[count] : 0;
  }
  const longest = Math.max(empty, count - empty);
  if (longest >= 5) return SCORE.FIVE;
  // a stone in the gap makes five; four in a row with an open end have a second way
  if (count >= 4) return longest === 4 && block === 0 ? SCORE.FOUR : SCORE.BLOCKED_FOUR;
  return block === 0 ? OPEN[count] : block === 1 ? BLOCKED[count] : 0;
}

/** A blocked four alone is only a threat; together with another one it wins. */
export function adjustBlockedFour(score: number): number {
  if (score < SCORE.BLOCKED_FOUR || score >= SCORE.FOUR) return score;
  if (score < SCORE.BLOCKED_FOUR + SCORE.THREE) return SCORE.THREE;
  return score < 2 * SCORE.BLOCKED_FOUR ? SCORE.FOUR : 2 * SCORE.FOUR;
}
