/*
 * Turns the list of walkers into rows with a route, a speed and things to drop. A route comes from
 * WALKS, is reversed for those marked back, and is then rotated so that walkers on the same way
 * are spread along it. wayOf looks into the whole list of walkers, so adding or removing one
 * shifts the starting points of others on that way.
 */
import type { FreeSpine } from '../cast';
import { WALKS } from '../city/pathPoints';
import type { PathPointId, PedestrainRow } from '../schema';
import { table } from '../schema/table';

type Throw = PedestrainRow['throwGarbageItems'][number];

/**
 * one(101) gives [101, 1, 1]. How often an item comes up depends on how often it is repeated in a
 * list, not on these numbers.
 */
const one = (itemId: number): Throw => [itemId, 1, 1];
/** Careless people; the lists are drawn from evenly, so what is common stands there often. */
const cup = [one(101), one(101), one(102), one(104)];
/**
 * 102 stands here twice among four, so it comes up half the time.
 */
const paper = [one(102), one(102), one(101), one(104)];
const scrap = [one(103), one(103), one(104), one(101)];
const picnic = [one(101), one(113), one(117), one(104), one(102)];
const tinkering = [one(103), one(118), one(103), one(104), one(101)];
/**
 * Five different things, so each has one chance in five. The last three may lie about once at a
 * time by pedestrain_item_limit_db.
 */
const lucky = [one(101), one(104), one(2101), one(2102), one(2100)];

interface Walker {
  spineId: FreeSpine;
  /**
   * Bound to the keys of WALKS, so a way that does not exist fails the type check.
   */
  way: keyof typeof WALKS;
  speed: number;
  /**
   * Many walkers name the same list, so a change to cup reaches all who carry it. Guests need a
   * list too, though their throwing ratio is 0.
   */
  items: Throw[];
  /** comes from the other side */
  back?: boolean;
  /**
   * Left out for most walkers; the row then gets an empty string.
   */
  npcTag?: string;
  /** sits indoors and keeps things clean */
  guest?: boolean;
}

/** each with a face of their own, since they meet */
const walkers: Walker[] = [
  { spineId: 'npc_31', way: 'shops', speed: 92, items: cup },
  { spineId: 'npc_32', way: 'shops', speed: 84, items: paper, back: true },
  { spineId: 'npc_33', way: 'park', speed: 100, items: picnic },
  { spineId: 'npc_34', way: 'stage', speed: 76, items: cup },
  { spineId: 'npc_35', way: 'river', speed: 130, items: [one(104)], npcTag: 'walker2' },
  { spineId: 'npc_36', way: 'market', speed: 60, items: scrap },
  { spineId: 'npc_37', way: 'river', speed: 78, items: lucky, back: true },
  { spineId: 'npc_38', way: 'park', speed: 70, items: [one(101)], back: true, npcTag: 'walker1' },
  { spineId: 'npc_16', way: 'market', speed: 88, items: cup, back: true },
  { spineId: 'npc_17', way: 'stage', speed: 82, items: paper, back: true },
  { spineId: 'npc_18', way: 'south', speed: 86, items: tinkering },
  { spineId: 'npc_19', way: 'south', speed: 94, items: lucky, back: true },
  { spineId: 'npc_20', way: 'shops', speed: 90, items: scrap },
  { spineId: 'npc_23', way: 'stage', speed: 72, items: cup },
  { spineId: 'npc_39', way: 'north', speed: 86, items: paper },
  { spineId: 'npc_40', way: 'north', speed: 74, items: cup, back: true },
  { spineId: 'npc01', way: 'north', speed: 98, items: scrap },
  { spineId: 'npc_41', way: 'north', speed: 82, items: cup, back: true },
  { spineId: 'npc_42', way: 'middle', speed: 90, items: cup },
  { spineId: 'npc_43', way: 'middle', speed: 78, items: paper, back: true },
  { spineId: 'npc_30', way: 'middle', speed: 104, items: lucky },
  { spineId: 'npc_44', way: 'middle', speed: 84, items: scrap, back: true },
  { spineId: 'npc04', way: 'middle', speed: 62, items: paper },
  { spineId: 'npc_45', way: 'lower', speed: 88, items: cup },
  { spineId: 'npc_46', way: 'lower', speed: 80, items: scrap, back: true },
  { spineId: 'npc13', way: 'lower', speed: 96, items: paper },
  { spineId: 'npc12', way: 'lower', speed: 72, items: cup, back: true },
  { spineId: 'npc_49', way: 'shops', speed: 82, items: paper, back: true },
  { spineId: 'npc_48', way: 'shops', speed: 76, items: cup },
  { spineId: 'npc_50', way: 'market', speed: 92, items: lucky },
  { spineId: 'npc_51', way: 'market', speed: 80, items: cup, back: true },
  { spineId: 'npc10', way: 'park', speed: 88, items: paper },
  { spineId: 'npc_47', way: 'park', speed: 66, items: cup, back: true },
  { spineId: 'npc05', way: 'river', speed: 90, items: paper },
  { spineId: 'npc02', way: 'river', speed: 84, items: cup, back: true },
  { spineId: 'npc14', way: 'stage', speed: 78, items: scrap, back: true },
  { spineId: 'npc08', way: 'stage', speed: 86, items: cup },
  { spineId: 'npc07', way: 'south', speed: 80, items: paper },
  { spineId: 'npc09', way: 'barLeft', speed: 60, items: cup, guest: true },
  { spineId: 'npc06', way: 'barRight', speed: 60, items: cup, guest: true },
  { spineId: 'npc11', way: 'pub', speed: 60, items: cup, guest: true },
  { spineId: 'npc15', way: 'waiting', speed: 60, items: paper, guest: true },
  { spineId: 'npc03', way: 'visiting', speed: 60, items: paper, guest: true },
];

/** those who share a way begin at different points of it */
function wayOf({ way, back }: Walker, index: number): PathPointId[] {
  // reverse() works in place, so it gets a copy; otherwise WALKS itself would be turned round for
  // everyone who uses that way.
  const points: PathPointId[] = back ? [...WALKS[way]].reverse() : WALKS[way];
  const together = walkers.filter((other) => other.way === way);
  // Shares the points out evenly by place among those on the way. Four walkers on eight points
  // start at 0, 2, 4 and 6. The result stays below the number of points; with fewer points than
  // walkers, some start together. indexOf compares objects, so index must be the walker's place in
  // walkers.
  const start = Math.floor((together.indexOf(walkers[index]) * points.length) / together.length);
  // Moves the points before the start to the end, so the route keeps all its points in order: a,
  // b, c, d from 2 becomes c, d, a, b.
  return [...points.slice(start), ...points.slice(0, start)];
}

/**
 * Ids follow the order of the list, so a walker put in the middle renumbers those after it.
 */
export default table(
  'pedestrain_db',
  walkers.map((walker, index) => ({
    id: index + 1,
    spineId: walker.spineId,
    npcTag: walker.npcTag ?? '',
    pathPoints: wayOf(walker, index),
    moveSpeed: walker.speed,
    throwGarbageIntervals: [2, 4, 6, 8],
    throwGarbageRatio: walker.guest ? 0 : 0.5,
    throwGarbageItems: walker.items,
  })),
);
