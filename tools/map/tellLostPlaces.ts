import { RESIDENTS } from '../../content/cast';
import type { MapNoPathElementRow } from '../../content/schema/world';
import { lostPlaces } from '../../src/game/MeshPathFind/builder/lostPlaces';
import { LAYERS, type MapLayer, type MapSource } from '../../src/game/MeshPathFind/builder/mapData';
import type { PlacementRecord } from '../../src/game/MeshPathFind/builder/placements';
import { type MeshData, MeshPathAStar } from '../../src/game/MeshPathFind/MeshPathAStar';
import { ignoring } from './makeCity';

export interface PlacedFile {
  file: string;
  record: PlacementRecord;
}

const CAST = 'content/cast.ts';

interface Named {
  layer: MapLayer;
  name: string;
}

/**
 * A line for each person and point of the city that can't be reached. It begins with the file to be mended: where they,
 * or else what stands over them, have been placed by hand, the cast for people and the places beside them, or the plan.
 */
export function tellLostPlaces(
  source: MapSource,
  mesh: MeshData,
  walkedThrough: readonly MapNoPathElementRow[],
  plan: string,
  byHand: readonly PlacedFile[] = [],
): string[] {
  const fileOf = ({ layer, name }: Named) =>
    byHand.find(({ record }) => record.parentNodeName === LAYERS[layer] && record.name === name)?.file;
  const { allPolygons } = MeshPathAStar.reBuild(mesh);
  return lostPlaces(source, ignoring(walkedThrough), allPolygons).map((place) => {
    const { layer, name, under } = place;
    const who = layer === 'npc' ? `the person ${name}` : name;
    const file = fileOf(place) ?? (under && fileOf(under)) ?? (RESIDENTS.some(({ tag }) => tag === name) ? CAST : plan);
    return `${file}: ${under ? `${who} lies inside ${under.name}` : `no way leads to ${who}`}`;
  });
}
