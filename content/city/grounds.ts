import { MAP, PIER, PIERS, PROMENADE, QUAY } from './plan';
import { box, type Placement, type Point, type Thing } from './Thing';

/** Ground that nobody walks on: gardens behind the houses, water, and all beyond the edge of the map. */

/** corners are cut, so that one slides around them */
const CUT = 16;

function cutBox(width: number, height: number): Point[] {
  return [
    { x: CUT, y: 0 },
    { x: width - CUT, y: 0 },
    { x: width, y: CUT },
    { x: width, y: height - CUT },
    { x: width - CUT, y: height },
    { x: CUT, y: height },
    { x: 0, y: height - CUT },
    { x: 0, y: CUT },
  ];
}

interface Ground {
  name: string;
  left: number;
  top: number;
  right: number;
  bottom: number;
  sharp?: boolean;
}

const OUT = 80;
const TOP = MAP.top - OUT;
const BOTTOM = MAP.bottom + OUT;

const gardens: Ground[] = [
  [1040, TOP, 1600, 512],
  [1930, TOP, PROMENADE - 4, 512],
  [-OUT, 840, 710, 1352],
  [1040, 840, 1600, 1352],
  [1930, 840, PROMENADE - 4, 1352],
  [-OUT, 1680, 710, 2192],
  // behind the curtain of the stage
  [1050, 1690, 1590, 1990],
  [1930, 1680, PROMENADE - 4, 2192],
  [-OUT, 2520, 710, 3022],
  [1040, 2520, 1600, 3022],
  [1930, 2520, PROMENADE - 4, 3002],
].map(([left, top, right, bottom], i) => ({ name: `WallGroup${i + 1}`, left, top, right, bottom }));

const edges: Ground[] = [
  { name: 'WallMapTop', left: -OUT, top: TOP, right: MAP.width + OUT, bottom: 22, sharp: true },
  { name: 'WallMapLeft', left: -OUT, top: TOP, right: 16, bottom: BOTTOM, sharp: true },
  { name: 'WallMapBottom', left: -OUT, top: 3178, right: MAP.width + OUT, bottom: BOTTOM, sharp: true },
];

/** the river leaves the piers free */
const water: Ground[] = [...PIERS.map(({ y }) => y), null].map((y, i) => ({
  name: `WallRiver${i + 1}`,
  left: QUAY - 4,
  top: i === 0 ? TOP : PIERS[i - 1].y + PIER.below - 10,
  right: MAP.width + OUT,
  bottom: y === null ? BOTTOM : y - PIER.above + 6,
  sharp: true,
}));
const pierEnds: Ground[] = PIERS.map(({ y }, i) => ({
  name: `WallPier${i + 1}`,
  left: PIER.to - 14,
  top: y - PIER.above - 20,
  right: MAP.width + OUT,
  bottom: y + PIER.below + 20,
  sharp: true,
}));

const GROUNDS = [...gardens, ...edges, ...water, ...pierEnds];

/** Around the pond of the park. To its left there is too little room for the figure: nobody gets in there. */
const POND: Point[] = Array.from({ length: 14 }, (_, i) => {
  const angle = (i / 14) * 2 * Math.PI;
  const aside = Math.cos(angle);
  return { x: aside < -0.8 ? -200 : Math.round(aside * 182), y: Math.round(Math.sin(angle) * 120) };
});

export const GROUND_THINGS: Record<string, Thing> = {
  ParkPond: { size: { width: 364, height: 240 }, solid: POND },
  ...Object.fromEntries(
    GROUNDS.map(({ name, left, top, right, bottom, sharp }): [string, Thing] => {
      const width = right - left;
      const height = bottom - top;
      const solid = sharp ? box(0, 0, width, height) : cutBox(width, height);
      return [name, { size: { width, height }, anchor: { x: 0, y: 1 }, solid }];
    }),
  ),
};

export const GROUND_PLACEMENTS: Placement[] = [
  { thing: 'ParkPond', x: 214, y: 166 },
  ...GROUNDS.map(({ name, left, top }) => ({ thing: name, x: left, y: top })),
];
