import type { SkeletonData } from '../../src/engine/skeleton/SkeletonData';
import { LOOKS } from '../art/people/looks';
import { figureSkeleton } from './rig/figure';
import { personSkeleton } from './rig/people';
import { rodSkeleton } from './rig/rod';

/** One small file each, loaded when somebody appears; "2d/spine/" + id of the skeleton table. */
const skeletons: Record<string, SkeletonData> = {
  '2d/spine/zhujue': figureSkeleton(),
  '2d/spine/diaoyu': rodSkeleton(),
};
for (const [who, look] of Object.entries(LOOKS)) skeletons[`2d/spine/${who}`] = personSkeleton(who, look);

export default skeletons;
