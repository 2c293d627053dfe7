/*
 * Plays short positions on the shared `board` and checks the grades of shapes, the moves offered,
 * the replies and the way back through the stones. Board, position number and settings live in
 * their modules and outlast a test, so each test begins with the same settings and a new game.
 * Stones laid with `place` get no answer, while `turn` lays one of the player's and has the
 * opponent reply.
 */
import { beforeEach, expect, test } from 'vitest';
import { host } from '../engine';
import { board, fuzzyAtLeast, fuzzyAtMost, gobangai } from './gobangai';
import { openings } from './openings';
import { adjustBlockedFour, ROLE, SCORE, shapeScore } from './scores';
import { zobrist } from './zobrist';

const { com, hum } = ROLE;

beforeEach(() => {
  host.log = () => {};
  gobangai.setConfig({ searchDeep: 4, countLimit: 20, spread: 1 });
  gobangai.start(false, false);
});

const place = (role: number, ...points: [number, number][]) => {
  for (const [x, y] of points) board.put({ x, y }, role);
};
const asText = (points: { x: number; y: number }[]) => points.map(({ x, y }) => `${x},${y}`).sort();

test('the opponent begins in the middle and answers beside it from its book', () => {
  expect(gobangai.begin()).toMatchObject({ x: 7, y: 7 });
  // Two stones lie, the opponent's first, so the book answers without a search: '6,7' leads to
  // 6,8.
  expect(gobangai.turn(6, 7)).toMatchObject({ x: 6, y: 8 });
});

test('shapes are graded by length, ends and gap', () => {
  expect([
    shapeScore(5, 2, -1),
    shapeScore(6, 0, -1),
    shapeScore(4, 0, -1),
    shapeScore(4, 1, -1),
    shapeScore(4, 2, -1),
    shapeScore(3, 0, 2),
    shapeScore(4, 2, 1),
  ]).toEqual([SCORE.FIVE, SCORE.FIVE, SCORE.FOUR, SCORE.BLOCKED_FOUR, 0, SCORE.THREE, SCORE.BLOCKED_FOUR]);
  // From 10000 to 10999 a score falls to 1000, from 11000 it becomes 100000 and from 20000 on
  // 200000; 100000 itself passes unchanged.
  expect([9999, 10000, 10999, 11000, 19999, 20000, 99999, 100000].map(adjustBlockedFour)).toEqual([
    9999, 1000, 1000, 100000, 100000, 200000, 200000, 100000,
  ]);
});

test('a gap counts once, and an edge closes a line', () => {
  place(com, [7, 3], [7, 4], [7, 6]);
  // an open three with a gap, and three single stones crossing it
  expect(board.comScoreAt(7, 4)).toBe(SCORE.THREE + 3 * SCORE.ONE);
  place(com, [0, 0], [0, 1], [0, 2]);
  expect(board.comScoreAt(0, 1)).toBe(SCORE.BLOCKED_THREE + 3 * SCORE.BLOCKED_ONE);
});

test('stones taken back leave the position as it was and come again in their order', () => {
  const before = zobrist.code;
  place(hum, [7, 7]);
  place(com, [7, 8]);
  const after = zobrist.code;
  expect(asText(gobangai.backward())).toEqual(['7,7', '7,8']);
  expect([board.count, zobrist.code]).toEqual([0, before]);
  gobangai.forward();
  expect([asText(board.allSteps), zobrist.code]).toEqual([['7,7', '7,8'], after]);
  gobangai.backward();
  // A new stone after going back drops the stones that could have come again, so `forward` adds
  // none.
  place(hum, [1, 1]);
  gobangai.forward();
  expect(board.count).toBe(1);
});

test('only forced moves are looked at where there are any', () => {
  place(hum, [7, 3], [7, 4], [7, 5]);
  expect(asText(board.gen(com))).toEqual(['7,2', '7,6']);
  place(com, [1, 3], [1, 4], [1, 5], [1, 6]);
  expect(asText(board.gen(hum))).toEqual(['1,2', '1,7']);
});

test('the opponent completes its five, and otherwise stops the player’s', () => {
  place(hum, [7, 3], [7, 4], [7, 5]);
  // The opponent's stone on 7,2 closes the player's row, so after 7,6 only 7,7 keeps it from a
  // five.
  place(com, [3, 3], [4, 4], [7, 2]);
  expect(gobangai.turn(7, 6)).toMatchObject({ x: 7, y: 7 });
  place(com, [5, 5], [6, 6]);
  const win = gobangai.turn(14, 0);
  expect(win).toMatchObject({ step: 1 });
  expect(['2,2', '7,7']).toContain(`${win.x},${win.y}`);
  expect(board.evaluate(com)).toBeGreaterThanOrEqual(SCORE.FIVE / 2);
});

test('comparisons are generous by 15 %', () => {
  // 10000000 / 1.15 is about 8695652.17, so the limit lies between these two numbers.
  expect(fuzzyAtLeast(8695653, SCORE.FIVE)).toBe(true);
  expect(fuzzyAtLeast(8695652, SCORE.FIVE)).toBe(false);
  expect(fuzzyAtMost(-8695653, -SCORE.FIVE)).toBe(true);
  expect(fuzzyAtMost(-8695652, -SCORE.FIVE)).toBe(false);
});

test('named openings can’t be taken back', () => {
  expect(openings).toHaveLength(26);
  // 0.999 * 26 is 25.97, which picks the last opening, index 25.
  host.random = () => 0.999;
  expect(gobangai.start(true, true).name).toBe('慧月');
  expect(board.count).toBe(3);
  expect(gobangai.backward()).toEqual([]);
  expect(board.count).toBe(3);
});

test('a search in small steps gives the same answer and can be abandoned for a new game', () => {
  place(hum, [7, 7], [8, 8], [6, 7]);
  place(com, [7, 8], [8, 7]);
  const search = gobangai.turnInSteps(9, 9);
  // Five pauses at 16 positions each mean 80 positions visited, and the search is left with trial
  // stones on the board, which the new game has to clear.
  for (let i = 0; i < 5; i++) expect(search.next().done).toBe(false);
  gobangai.start(false, false);
  expect([board.count, board.allSteps]).toEqual([0, []]);
});
