/*
 * Gathers the city's parts into the one object that the builder reads. Kinds of things go into
 * `things` by name, and the placement lists refer to them by that name, so both must agree. Most
 * data passes through unchanged; piers, trees, doors and parking bans are worked out here from the
 * tables of other modules.
 */
import { DOORS, ENTRANCES, THRESHOLD } from './doors';
import { FAR_BANK } from './farBank';
import { FERRY_PLACEMENTS, FERRY_THINGS } from './ferry';
import { GROUND_PLACEMENTS, GROUND_THINGS } from './grounds';
import { PATH_POINTS } from './pathPoints';
import { PEOPLE_PLACES } from './people';
import { FAR_CORNER, MAP, PIER, PIERS, PROMENADE, ROADS, ROOT, toWorld, WATER } from './plan';
import { ROOM_EXITS, ROOM_PLACEMENTS, ROOM_THINGS } from './rooms';
import { FRUIT_TREES, STREET_THINGS } from './streets';
import type { City, Placement, Thing } from './Thing';
import { TALK_PLACEMENTS, TALK_THINGS } from './talkPlaces';
import { STREET_KINDS } from './things';

/** The first area that holds a place counts: the small ones come first. */
const AREAS: Placement[] = [
  { thing: 'AreaPark', x: 0, y: 0, size: { width: 790, height: 590 } },
  { thing: 'AreaRiver', x: PROMENADE, y: MAP.top, size: { width: MAP.width - PROMENADE, height: MAP.height } },
  { thing: 'AreaCity', x: 0, y: MAP.top, size: { width: MAP.width, height: MAP.height } },
];
/**
 * Shared by all three areas; the size is only a default, since each placement brings its own.
 */
const area: Thing = { size: { width: 100, height: 100 }, anchor: { x: 0, y: 1 } };

/**
 * Channels run up to 255, and `w` is full unless given.
 */
const colour = (x: number, y: number, z: number, w = 255) => ({ x, y, z, w });

/**
 * `time` and `colors` belong together by index, eight of each: 17.5 goes with 254, 206, 127, and
 * the closing 5 with black. In `things` a later spread wins when names collide. Doors without an
 * entry in ENTRANCES get no light, so door 7 and the ways out are skipped. A parking ban reaches
 * 90 past each side of a crossing and 10 above and below: a road 100 wide gives a strip of 280.
 */
const city: City = {
  root: ROOT,
  map: MAP,
  toWorld,
  light: {
    albedoColor: colour(129, 130, 129),
    time: [6.5, 10, 12, 16, 17.5, 19, 20.5, 5],
    colors: [
      colour(143, 149, 164),
      colour(218, 211, 188),
      colour(224, 222, 206),
      colour(227, 225, 209),
      colour(254, 206, 127),
      colour(120, 134, 154),
      colour(51, 59, 63, 200),
      colour(0, 0, 0),
    ],
  },
  things: {
    ...STREET_KINDS,
    ...TALK_THINGS,
    ...ROOM_THINGS,
    ...GROUND_THINGS,
    ...FERRY_THINGS,
    FarBank: FAR_BANK,
    AreaPark: area,
    AreaRiver: area,
    AreaCity: area,
  },
  decorations: [...AREAS, ...ROOM_PLACEMENTS, ...GROUND_PLACEMENTS, ...STREET_THINGS],
  talks: TALK_PLACEMENTS,
  buildings: [
    ...PIERS.map(({ place, y }, i) => ({ thing: place, id: i + 1, x: PIER.seat, y: y - 4 })),
    ...FRUIT_TREES.map(([x, y], i) => ({ thing: 'InteractiveTree1', id: i + 1, x, y })),
    ...DOORS.filter(({ id }) => ENTRANCES[id]).map(({ id }) => ({
      thing: 'DoorLight',
      id,
      x: ENTRANCES[id][0],
      y: ENTRANCES[id][1],
      size: THRESHOLD,
    })),
    ...ROOM_EXITS,
    ...FERRY_PLACEMENTS,
  ],
  effects: [
    { thing: 'FarBank', ...FAR_CORNER },
    { thing: 'water', x: WATER, y: MAP.top },
    { thing: 'boats', x: WATER, y: MAP.top },
  ],
  people: PEOPLE_PLACES,
  pathPoints: PATH_POINTS,
  puddles: [
    { x: 470, y: 1640 },
    { x: 1180, y: 800 },
    { x: 1010, y: 1320 },
    { x: 1500, y: 2420 },
    { x: 2420, y: 1000 },
    { x: 700, y: 2460 },
    { x: 2000, y: 1640 },
    { x: 880, y: 2020 },
  ],
  // before crossings and on the promenade
  noParking: [
    ...ROADS.down.flatMap(([left, right]) =>
      ROADS.across.map(([top, bottom]) => ({
        x: left - 90,
        y: top - 10,
        width: right - left + 180,
        height: bottom - top + 20,
      })),
    ),
    { x: PROMENADE, y: MAP.top, width: 170, height: MAP.height },
  ],
};

export default city;
