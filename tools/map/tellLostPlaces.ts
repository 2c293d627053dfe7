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
const POINTS = 'content/city/pathPoints.ts';
/** nearer than half a figure they are drawn into each other */
const APART = 36;

interface Named {
  layer: MapLayer;
  name: string;
}

/**
 * A line for each person and point of the city that can't be reached, and for each who stands in somebody else. It begins
 * with the file to be mended: where they, or else what stands over them, have been placed by hand, the cast for people and
 * the places beside them, or the list of points.
 */
export function tellLostPlaces(
  source: MapSource,
  mesh: MeshData,
  walkedThrough: readonly MapNoPathElementRow[],
  byHand: readonly PlacedFile[] = [],
): string[] {
  const fileOf = ({ layer, name }: Named) =>
    byHand.find(({ record }) => record.parentNodeName === LAYERS[layer] && record.name === name)?.file;
  const { allPolygons } = MeshPathAStar.reBuild(mesh);
  const lost = lostPlaces(source, ignoring(walkedThrough), allPolygons).map((place) => {
    const { layer, name, under } = place;
    const who = layer === 'npc' ? `the person ${name}` : name;
    const file = fileOf(place) ?? (under && fileOf(under)) ?? (isResident(name) ? CAST : POINTS);
    return `${file}: ${under ? `${who} lies inside ${under.name}` : `no way leads to ${who}`}`;
  });
  const people = (['npc', 'interactive'] as const).flatMap((layer) =>
    source[layer].filter(({ name }) => isResident(name)).map(({ name, x, y }) => ({ layer, name, x, y })),
  );
  const crowded = people.flatMap((one, i) => {
    const other = people.slice(0, i).find(({ x, y }) => Math.hypot(x - one.x, y - one.y) < APART);
    return other ? `${fileOf(one) ?? fileOf(other) ?? CAST}: ${one.name} stands inside ${other.name}` : [];
  });
  return [...lost, ...crowded];
}

const isResident = (name: string) => RESIDENTS.some(({ tag }) => tag === name);
