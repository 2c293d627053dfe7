/*
 * Puts the three special skeletons and one for each entry of `THINGS` into a single table, keyed
 * by path.
 */
import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { THINGS } from './rig/thingList';
import { box, eyes, hand, thingSkeleton } from './rig/things';

const skeletons: Record<string, SkeletonData> = {
  '2d/spine/lihe': box,
  '2d/spine/xingshouyingdao': hand,
  '2d/spine/yanjing': eyes,
};
// Runs last, so an entry with the id of a special skeleton would replace it.
for (const [id, thing] of Object.entries(THINGS)) skeletons[`2d/spine/${id}`] = thingSkeleton(id, thing);
export default skeletons;
