import { Clipper, FillRule, type Path64, type Paths64 } from 'clipper2-ts';
import type { MeshPoint } from '../MeshEdge';

/** Corners lie on a grid so wide that the mesh never takes two of them for one. */
export const GRID = 2;

/**
 * Joins outlines that overlap, so that no two cross. The results have no holes: where some would be, the outline is
 * cut in two.
 */
export function uniteOutlines(outlines: readonly (readonly MeshPoint[])[]): MeshPoint[][] {
  const paths = outlines.map((outline) =>
    leftHanded(outline.map(({ x, y }) => ({ x: Math.round(x / GRID), y: Math.round(y / GRID) }))),
  );
  return cutHoles(Clipper.union(paths, FillRule.NonZero)).map((path) =>
    path.map(({ x, y }) => ({ x: x * GRID, y: y * GRID })),
  );
}

const leftHanded = (path: Path64): Path64 => (Clipper.area(path) < 0 ? [...path].reverse() : path);

function cutHoles(paths: Paths64): Paths64 {
  const hole = paths.find((path) => Clipper.area(path) < 0);
  if (!hole) return paths;
  const xs = hole.map(({ x }) => x);
  const cut = Math.round((Math.min(...xs) + Math.max(...xs)) / 2);
  return [
    [-FAR, cut],
    [cut, FAR],
  ].flatMap(([from, to]) => cutHoles(Clipper.intersect(paths, [half(from, to)], FillRule.NonZero)));
}

const FAR = 100_000;

const half = (from: number, to: number): Path64 => [
  { x: from, y: -FAR },
  { x: to, y: -FAR },
  { x: to, y: FAR },
  { x: from, y: FAR },
];
