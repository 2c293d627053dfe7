/**
 * The ground plan of the city, y down, measured from where the upper row and its streets begin. The game's own space has
 * its origin in the middle and y up: see `toWorld`. Above 0 and below 3200 the city goes on where nobody enters: that
 * keeps clock and tasks off those in the upper row, and the joystick off those on the southern path. Both ends grow alike
 * or not at all, since saved games count from the middle.
 */
export const MAP = { top: -300, bottom: 3700, width: 2965, height: 4000 };

/** the world with its rooms, which lie far to the left of the streets */
export const ROOT = { width: 16000, height: 7000 };

/** from and to across each road */
export const ROADS = {
  /** 银杏道, 长桥道 */
  down: [
    [790, 960],
    [1680, 1850],
  ],
  /** 春晖路, 灯笼街, 码头路 */
  across: [
    [590, 760],
    [1430, 1600],
    [2270, 2440],
  ],
} as const;

/** where the roads end and the promenade begins, and where the water does */
export const PROMENADE = 2340;
export const QUAY = 2510;
export const WATER = 2550;

/** the fishing piers: y of their base lines */
export const PIERS = [
  { name: '上游钓台', place: 'FishingPosUpper', y: 420 },
  { name: '中游钓台', place: 'FishingPosMiddle', y: 1560 },
  { name: '下游钓台', place: 'FishingPosDown', y: 2760 },
] as const;
/** where one goes aboard the ferry */
export const GANGWAY = 1800;
export const PIER = { from: QUAY - 6, to: 2772, seat: 2690, above: 42, below: 32 };

/** The other side of the river begins right of all that the player can walk to: the widest view of it ends with it. */
export const FAR_CORNER = { x: 2960, y: MAP.top };
export const FAR_SIZE = { width: 1040, height: MAP.height };

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** everything between four streets, kerb to kerb */
export const BLOCKS: Box[] = [
  [-60, 790],
  [960, 1680],
  [1850, 2545],
].flatMap(([left, right]) =>
  [
    [MAP.top - 60, 590],
    [760, 1430],
    [1600, 2270],
    [2440, MAP.bottom + 60],
  ].map(([top, bottom]) => ({ x: left, y: top, width: right - left, height: bottom - top })),
);

export const toWorld = (x: number, y: number) => ({ x: x - MAP.width / 2, y: (MAP.top + MAP.bottom) / 2 - y });

/** from the river's upper end to a place on the plan, for what lies or travels on the water */
export const downRiver = (y: number) => MAP.top - y;

/** a place on a picture of the whole city that is smaller by `scale`, from its middle */
export function onPicture(x: number, y: number, scale: number) {
  const at = toWorld(x, y);
  return { x: at.x * scale, y: at.y * scale };
}
