import { WALKS } from '../city/pathPoints';
import type { PathPointId, PedestrainRow, SpineId } from '../schema';
import { table } from '../schema/table';

type Throw = PedestrainRow['throwGarbageItems'][number];

const one = (itemId: number): Throw => [itemId, 1, 1];
/** Careless people; the lists are drawn from evenly, so what is common stands there often. */
const cup = [one(101), one(101), one(102), one(104)];
const paper = [one(102), one(102), one(101), one(104)];
const scrap = [one(103), one(103), one(104), one(101)];
const lucky = [one(101), one(104), one(2101), one(2102), one(2100)];

interface Walker {
  spineId: SpineId;
  way: keyof typeof WALKS;
  speed: number;
  items: Throw[];
  /** comes from the other side */
  back?: boolean;
  npcTag?: string;
}

const walkers: Walker[] = [
  { spineId: 'npc_31', way: 'shops', speed: 92, items: cup },
  { spineId: 'npc_32', way: 'shops', speed: 84, items: paper, back: true },
  { spineId: 'npc_33', way: 'park', speed: 100, items: paper },
  { spineId: 'npc_34', way: 'stage', speed: 76, items: cup },
  { spineId: 'npc_35', way: 'river', speed: 130, items: [one(104)], npcTag: 'walker2' },
  { spineId: 'npc_36', way: 'market', speed: 60, items: scrap },
  { spineId: 'npc_37', way: 'river', speed: 78, items: lucky, back: true },
  { spineId: 'npc_38', way: 'park', speed: 70, items: [one(101)], back: true, npcTag: 'walker1' },
  { spineId: 'npc_16', way: 'market', speed: 88, items: cup, back: true },
  { spineId: 'npc_17', way: 'stage', speed: 82, items: paper, back: true },
  { spineId: 'npc_18', way: 'south', speed: 86, items: scrap },
  { spineId: 'npc_19', way: 'south', speed: 94, items: lucky, back: true },
  { spineId: 'npc_20', way: 'shops', speed: 90, items: scrap },
  { spineId: 'npc_23', way: 'stage', speed: 72, items: cup },
];

/** those who share a way begin at different points of it */
function wayOf({ way, back }: Walker, index: number): PathPointId[] {
  const points = back ? [...WALKS[way]].reverse() : WALKS[way];
  const start = 2 * walkers.slice(0, index).filter((other) => other.way === way).length;
  return [...points.slice(start), ...points.slice(0, start)];
}

export default table(
  'pedestrain_db',
  walkers.map((walker, index) => ({
    id: index + 1,
    spineId: walker.spineId,
    npcTag: walker.npcTag ?? '',
    pathPoints: wayOf(walker, index),
    moveSpeed: walker.speed,
    throwGarbageIntervals: [0.15, 0.4, 0.8, 1.2],
    throwGarbageRatio: 0.5,
    throwGarbageItems: walker.items,
  })),
);
