import { type MeshSource, makeMesh } from '../../src/game/MeshPathFind/builder/MeshMaker';
import { toMeshData } from '../../src/game/MeshPathFind/builder/meshData';
import { uniteOutlines } from '../../src/game/MeshPathFind/builder/outlines';
import type { MeshData } from '../../src/game/MeshPathFind/MeshPathAStar';

/** The navigation mesh of the city, ready to be stored. */
export function makeCityMesh({ width, height, rings }: MeshSource): MeshData {
  return toMeshData(makeMesh({ width, height, rings: uniteOutlines(rings) }));
}
