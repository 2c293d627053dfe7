/*
 * Tests PathAStar on small grids drawn as text. gridOf turns the lines into cells, and way runs a
 * search and writes the result as "row,col" pairs, so that expectations stay readable. The cases
 * cover which cells may be entered, how ways are straightened, the range and the stored results.
 * PathAStar keeps its state in static fields, hence the reset before each test.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { FakeHost } from '../../../engine/test/FakeHost';
import { type Grid, PathAStar } from './PathAStar';
import { PathGrid, PathGridType } from './PathGrid';

/** "#" is an obstacle, "?" a cell that nobody has described, a blank is no cell at all */
function gridOf(...lines: string[]): Grid {
  const grid: Grid = {};
  lines.forEach((line, row) => {
    grid[row] = {};
    [...line].forEach((sign, col) => {
      // Leaves a hole in the row, so that the search meets undefined there as it does beyond the
      // edge.
      if (sign === ' ') return;
      const cell = Object.assign(new PathGrid(), { row, col });
      // For "?" the type stays as the constructor left it.
      if (sign !== '?') cell.type = sign === '#' ? PathGridType.obstacle : PathGridType.normal;
      grid[row][col] = cell;
    });
  });
  return grid;
}

const way = (
  grid: Grid,
  from: [number, number],
  to: [number, number],
  range?: Parameters<typeof PathAStar.findPath>[4],
) => {
  const { bFind, path } = PathAStar.findPath('test', grid, grid[from[0]][from[1]], grid[to[0]][to[1]], range);
  // Null stands for "no way", which keeps it apart from any list of points.
  return bFind ? path.map(({ row, col }) => `${row},${col}`).join(' ') : null;
};

describe('ways over a grid', () => {
  beforeEach(() => {
    new FakeHost().install();
    // Stored results and the switch outlive a test; one that turned the switch on would otherwise
    // affect the next.
    PathAStar.clearCache('test');
    PathAStar.bUseCached = false;
  });

  it.each([
    ['stays where it is', ['..'], [0, 0], [0, 0], '0,0'],
    ['goes straight where nothing stands between', ['.....', '.....'], [0, 0], [1, 4], '0,0 1,4'],
    ['squeezes through corners', ['.#', '#.'], [0, 0], [1, 1], '0,0 1,1'],
    ['never ends on an obstacle', ['..#'], [0, 0], [0, 2], null],
    ['finds no way through a wall', ['.#.', '.#.'], [0, 0], [0, 2], null],
    ['does not enter cells without a kind, or where there is none', ['.?.', '. .'], [0, 0], [0, 2], null],
  ] as const)('%s', (_name, lines, from, to, expected) => {
    // The table is readonly through "as const", so the pairs are copied into arrays that way
    // accepts.
    expect(way(gridOf(...lines), [...from], [...to])).toBe(expected);
  });

  it('turns only where the next stretch is free to the end', () => {
    const grid = gridOf('.....', '.###.', '...#.', '.#.#.', '.....');
    // The search picks at random among equally good cells, so the exact turns are not fixed. Only
    // the two ends are compared, and the stretches between are checked for obstacles.
    const points = way(grid, [2, 2], [0, 4])?.split(' ') ?? [];
    expect([points[0], points.at(-1)]).toEqual(['2,2', '0,4']);
    for (let i = 1; i < points.length; i++) {
      const [a, b] = [points[i - 1], points[i]].map((point) => point.split(',').map(Number));
      for (let share = 0; share < 1; share += 0.01) {
        // The tiny addition keeps rounding errors from pushing a point into the cell before:
        // 2.9999999999 has to count as 3.
        const [row, col] = a.map((from, axis) => Math.floor(from + (b[axis] - from) * share + 1e-9));
        expect(grid[row][col].type, `${points[i - 1]} to ${points[i]}`).toBe(PathGridType.normal);
      }
    }
  });

  it('keeps to the range: rows between left and right, columns between bottom and top', () => {
    const grid = gridOf('.#.', '.#.', '...');
    expect(way(grid, [0, 0], [0, 2])).not.toBeNull();
    // Width 1 allows rows 0 and 1, height 2 allows columns 0 to 2. The only gap in the wall is in
    // row 2, so the way found above is now out of reach.
    expect(way(grid, [0, 0], [0, 2], { x: 0, y: 0, width: 1, height: 2 })).toBeNull();
  });

  it('searches anew unless told to remember', () => {
    const grid = gridOf('...');
    expect(way(grid, [0, 0], [0, 2])).not.toBeNull();
    grid[0][1].addEffectNodes({ id: 'bin' });
    grid[0][1].addEffectNodes({ id: 'tree' });
    grid[0][1].removeEffectNodes({ id: 'bin' });
    // One of the two things is still there, so the cell stays blocked. This failure is not stored,
    // because findPath keeps the first result for a pair until the cache is cleared.
    expect(way(grid, [0, 0], [0, 2])).toBeNull();
    PathAStar.bUseCached = true;
    // Gives back the way stored by the very first search, although the cell is blocked by now.
    expect(way(grid, [0, 0], [0, 2])).not.toBeNull();
    PathAStar.clearCache('test');
    expect(way(grid, [0, 0], [0, 2])).toBeNull();
    grid[0][1].removeEffectNodes({ id: 'tree' });
    // Needed again, since the search just before has stored its failure and the switch is still
    // on.
    PathAStar.clearCache('test');
    expect(way(grid, [0, 0], [0, 2])).not.toBeNull();
  });
});
