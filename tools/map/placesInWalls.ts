import { type MeshData, MeshPathAStar } from '../../src/game/MeshPathFind/MeshPathAStar';

/** The names of those places where nobody can stand. */
export function placesInWalls(mesh: MeshData, places: Record<string, { x: number; y: number }>): string[] {
  const { allPolygons } = MeshPathAStar.reBuild(mesh);
  return Object.keys(places).filter(
    (name) => !allPolygons.some((polygon) => !polygon.bObstacle && polygon.containsPoint(places[name])),
  );
}
