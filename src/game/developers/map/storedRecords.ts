import { assets } from '../../../engine';
import { LAYERS, type MapLayer, type MapSource } from '../../MeshPathFind/builder/mapData';
import { type PlacementRecord, recordOf } from '../../MeshPathFind/builder/placements';

/** the city as it was built, things placed by hand among the others */
export const MAP_SOURCE = 'cfg/mapSource';

/** where everything stood when the content was built */
export function storedRecords(): PlacementRecord[] {
  const source = assets.peek<MapSource>(MAP_SOURCE, 'json');
  if (!source) return [];
  return (Object.keys(LAYERS) as MapLayer[]).flatMap((key) =>
    source[key].map((element) => recordOf(LAYERS[key], element)),
  );
}
