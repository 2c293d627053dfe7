/*
 * Describes each skeleton in SPINE_IDS by a row with common display settings and its numbered
 * animations, read from the merged skeleton data.
 */
import type { SpineRow } from '../schema';
import { SPINE_IDS } from '../schema/ids';
import { table } from '../schema/table';
import crowd from '../skeletons/crowd.skeletons';
import people from '../skeletons/people.skeletons';
import things from '../skeletons/things.skeletons';

const skeletons = { ...people, ...crowd, ...things };

/** Every row tells what its skeleton can do. */
export default table(
  'spine_db',
  SPINE_IDS.map((id): SpineRow => {
    const jsonFileName = `2d/spine/${id}`;
    // A skeleton without data still gets a row, only without mov_ fields.
    const animations = Object.keys(skeletons[jsonFileName]?.animations ?? {});
    // Animations idle and walk, in that order, would become mov_1 and mov_2; reordering them
    // renumbers the fields.
    return {
      id,
      name: id,
      jsonFileName,
      bPremultipliedAlpha: false,
      bMix: true,
      scaleX: 1,
      scaleY: 1,
      _bDebugLoop: true,
      ...Object.fromEntries(animations.map((animation, index) => [`mov_${index + 1}`, animation])),
    };
  }),
);
