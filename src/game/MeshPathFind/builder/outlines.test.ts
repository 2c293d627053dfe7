/*
 * Checks uniteOutlines by the signed areas of its rings, by their number, and by whether
 * dropNearPoints leaves the corners alone.
 */
import { describe, expect, it } from 'vitest';
import type { MeshPoint } from '../MeshEdge';
import { dropNearPoints } from './MeshMaker';
import { uniteOutlines } from './outlines';

const box = (x: number, y: number, width: number, height: number): MeshPoint[] => [
  { x, y },
  { x: x + width, y },
  { x: x + width, y: y + height },
  { x, y: y + height },
];

/**
 * Shoelace formula: a ring wound like box counts positive, a reversed one negative, so the sums
 * below also fail on a wrong direction.
 */
function area(ring: MeshPoint[]): number {
  return ring.reduce((sum, { x, y }, i) => {
    const next = ring[(i + 1) % ring.length];
    return sum + (x * next.y - next.x * y) / 2;
  }, 0);
}

describe('outlines of obstacles', () => {
  it('become one where they overlap, whichever way round they are written', () => {
    const rings = uniteOutlines([box(0, 0, 100, 100), box(50, 50, 100, 100).reverse(), box(400, 0, 10, 10)]);
    // Two boxes of 10000 share 50 * 50, which leaves 17500; the third touches neither and keeps
    // its 100.
    expect(rings.map(area).sort((a, b) => a - b)).toEqual([100, 17500]);
  });

  it('keep their corners so far apart that the mesh takes no two for one', () => {
    // a slanting wall just cuts off a corner
    const slanting = [
      { x: 0, y: 57 },
      { x: 45, y: 0 },
      { x: 200, y: 0 },
      { x: 200, y: 200 },
      { x: 0, y: 200 },
    ];
    // As written, the slanting edge passes x = 30 at y = 19, so the box's corner (30, 20) sticks
    // out by one.
    const corners = uniteOutlines([box(-100, -100, 130, 120), slanting]).flat();
    expect(dropNearPoints(corners)).toEqual(corners);
  });

  it('have no holes: a ring of walls is cut in two', () => {
    const walls = [box(0, 0, 300, 20), box(0, 280, 300, 20), box(0, 0, 20, 300), box(280, 0, 20, 300)];
    const rings = uniteOutlines(walls);
    expect(rings.length).toBeGreaterThan(1);
    expect(rings.reduce((sum, ring) => sum + area(ring), 0)).toBe(300 * 300 - 260 * 260);
  });
});
