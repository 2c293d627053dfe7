/*
 * Holds the opening book for a board of 15 by 15: 26 named positions of three stones, and the
 * opponent's answers to a first stone next to the centre. The positions are built as grids when
 * the module loads, and the answers are looked up by the place of the player's stone. Points count
 * from 0, so 7 is the middle.
 */
import type { GobangPoint } from './GobangBoard';
import { ROLE } from './scores';

const CENTRE = 7;
type Opening = [key: string, name: string, x: number, y: number];

/** the player's stone lies beside the centre, or at its corner; the opponent's third stone follows */
const STRAIGHT: Opening[] = [
  ['shuyue', '疏月', 5, 5],
  ['xiyue', '溪月', 5, 6],
  ['hanyue', '寒月', 5, 7],
  ['canyue', '残月', 6, 5],
  ['huayue', '花月', 6, 6],
  ['jinyue', '金月', 7, 5],
  ['yuyue', '雨月', 7, 6],
  ['xinyue', '新月', 8, 5],
  ['qiuyue', '丘月', 8, 6],
  ['songyue', '松月', 8, 7],
  ['youyue', '游月', 9, 5],
  ['shanyue', '山月', 9, 6],
  ['ruiyue', '瑞月', 9, 7],
];
const SLANTING: Opening[] = [
  ['liuyue', '流月', 5, 5],
  ['shuiyue', '水月', 5, 6],
  ['hengyue', '恒月', 5, 7],
  ['xiayue', '峡月', 5, 8],
  ['changyue', '长月', 5, 9],
  ['lanyue', '岚月', 6, 5],
  ['puyue', '浦月', 6, 6],
  ['yunyue', '云月', 6, 7],
  ['mingyue', '明月', 7, 5],
  ['yinyue', '银月', 7, 6],
  ['ming2yue', '名月', 8, 5],
  ['xieyue', '斜月', 8, 6],
  ['huiyue', '慧月', 9, 5],
];

export function gridWith(stones: [x: number, y: number, role: number][] = []): number[][] {
  const grid = Array.from({ length: 15 }, () => new Array<number>(15).fill(ROLE.empty));
  for (const [x, y, role] of stones) grid[x][y] = role;
  return grid;
}

/**
 * Each call gives a new grid, while the grids in `openings` are handed out as they are, so a
 * change to one would last.
 */
export const centre = () => gridWith([[CENTRE, CENTRE, ROLE.com]]);

/**
 * The place in the joined list decides the player's stone: index 12 still gets 6,7 and index 13,
 * the first slanting one, 6,8.
 */
export const openings = [...STRAIGHT, ...SLANTING].map(([key, name, x, y], i) => ({
  key,
  name,
  board: gridWith([
    [CENTRE, CENTRE, ROLE.com],
    [6, i < STRAIGHT.length ? 7 : 8, ROLE.hum],
    [x, y, ROLE.com],
  ]),
}));

const FLOWER = '使用花月开局';
const SHORE = '使用浦月开局';

/** answers to the player's first stone, by where it lies */
const REPLIES: Record<string, [x: number, y: number, says: string]> = {
  '6,7': [6, 8, FLOWER],
  '7,6': [6, 6, FLOWER],
  '8,7': [8, 6, FLOWER],
  '7,8': [8, 8, FLOWER],
  '6,6': [6, 8, SHORE],
  '8,6': [6, 6, SHORE],
  '8,8': [8, 6, SHORE],
  '6,8': [8, 8, SHORE],
};

export const replyTo = ({ x, y }: GobangPoint) => REPLIES[`${x},${y}`] as (typeof REPLIES)[string] | undefined;
