/*
 * Checks the navigation mesh from single records up to whole ways. The first group covers the ring
 * direction of polygons and the sharing of edges, the second the search over polygons and the
 * smoothing of its result. Small meshes are built by hand with `polygon` and `link`, which need
 * neighbouring rings to use the very same point objects; the last test lets `makeMesh` build a
 * large one from random houses.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { host } from '../../engine';
import { FakeHost } from '../../engine/test/FakeHost';
import { makeMesh } from './builder/MeshMaker';
import { MeshEdge, type MeshPoint } from './MeshEdge';
import { MeshPathAStar } from './MeshPathAStar';
import { MeshPolygon } from './MeshPolygon';
import { MeshTriangle } from './MeshTriangle';

let fake: FakeHost;
// The edge registry is static, so without clearing it the edges of one test would stay listed in
// the next.
beforeEach(() => {
  fake = new FakeHost().install();
  MeshEdge.clearRegistry();
});

const p = (x: number, y: number): MeshPoint => ({ x, y });

/** a convex polygon from its ring, joined to the others through shared points */
function polygon(ring: MeshPoint[], bObstacle = false): MeshPolygon {
  // Cuts the ring into a fan around its first point: four points give the triangles 0, 1, 2 and 0,
  // 2, 3. This fits convex rings only.
  const triangles = ring.slice(2).map((point, i) => new MeshTriangle(ring[0], ring[i + 1], point));
  const result = new MeshPolygon(triangles);
  result.bObstacle = bObstacle;
  // The edges exist only after this call, and `link` compares edges.
  result.autoCalc();
  return result;
}

function link(polygons: MeshPolygon[]): MeshPolygon[] {
  // A polygon is also offered to itself and becomes its own neighbour; the search passes over it,
  // because a polygon is closed before its neighbours are looked at.
  for (const a of polygons) for (const b of polygons) a.addNeighbour(b);
  return polygons;
}

describe('mesh records', () => {
  it('knows inside from outside by the direction of the ring, borders included', () => {
    const ring = [p(0, 0), p(100, 0), p(100, 100), p(0, 100)];
    const square = polygon(ring);
    expect([
      square.containsPoint(p(50, 50)),
      square.containsPoint(p(100, 100)),
      square.containsPoint(p(150, 50)),
    ]).toEqual([true, true, false]);
    expect(square.isConvex()).toBe(true);
    const clockwise = new MeshPolygon();
    // The ring is set directly, since only the order of the points matters here: clockwise, the
    // middle lies to the right of each side.
    clockwise.points = [...ring].reverse();
    expect(clockwise.containsPoint(p(50, 50))).toBe(false);
  });

  it('joins triangles at their common side', () => {
    const [a, b, c, d] = [p(0, 0), p(10, 0), p(5, 10), p(5, -10)];
    const both = new MeshPolygon([new MeshTriangle(a, b, c), new MeshTriangle(b, a, d)]);
    // The second triangle runs along the common side from b to a, against the first, so its free
    // corner d is put between a and b.
    expect(both.points).toEqual([a, d, b, c]);
    expect(MeshEdge.createEdge(b, a)).toBe(MeshEdge.createEdge(a, b));
  });
});

describe('path search', () => {
  it('prefers the polygon that was found first among equals', () => {
    const at = (x: number, y: number) => {
      const result = new MeshPolygon();
      result.centerOfGravity = p(x, y);
      return result;
    };
    const [p0, p1, p2, p3] = [at(0, 0), at(100, 0), at(0, 100), at(100, 100)];
    p0.neighbours = [p0, p1, p2];
    p1.neighbours = [p1, p0, p3];
    p2.neighbours = [p2, p0, p3];
    p3.neighbours = [p3, p1, p2];
    // p1 and p2 both have F = 100 + 100. p1 was pushed first and reaches p3 with G = 200; p2 then
    // offers 200 as well, which is not less, so p1 stays the parent.
    expect(MeshPathAStar.findPath(p0, p3)).toEqual({ bFind: true, path: [p0, p1, p3] });
    // records of an earlier search must not lead anywhere
    expect(MeshPathAStar.findPath(p1, p0).path).toEqual([p1, p0]);
    p3.bObstacle = true;
    expect(MeshPathAStar.findPath(p0, p3).bFind).toBe(false);
    // The exact list also shows that no search reported its duration.
    expect(fake.errors()).toEqual(['终点在障碍物上!']);
  });

  it('goes straight where it can and keeps away from corners where it turns', () => {
    // an L of three squares of 200: the inner corner lies at 200, 200
    const [a, b, c, d, e, f, g, h] = [
      p(0, 0),
      p(200, 0),
      p(400, 0),
      p(400, 200),
      p(200, 200),
      p(0, 200),
      p(400, 400),
      p(200, 400),
    ];
    const [left, corner, top] = link([polygon([a, b, e, f]), polygon([b, c, d, e]), polygon([e, d, g, h])]);
    const goal = p(210, 390);
    const { path } = MeshPathAStar.findPath(left, top);
    expect(path).toEqual([left, corner, top]);
    const points = MeshPathAStar.smoothPath(p(100, 10), goal, path);
    expect(points.at(-1)).toBe(goal);
    expect(points).toHaveLength(3);
    // The turn is placed on the border between the first two squares, at 200, 150.
    expect(Math.hypot(points[1].x - 200, points[1].y - 200)).toBeCloseTo(50);
    expect(MeshPathAStar.smoothPath(p(10, 50), p(390, 50), [left, corner])).toEqual([p(10, 50), p(390, 50)]);
    expect(MeshPathAStar.smoothPath(p(1, 1), goal, [left])).toEqual([p(1, 1), goal]);
  });

  it('never cuts through a house, however narrow the lane', () => {
    const random = () => host.random();
    const houses = Array.from({ length: 64 }, (_, i) => {
      const [width, height] = [60 + random() * 110, 20 + random() * 150];
      // A house ends at most 190 into its cell of 200, so at least 10 remain free between
      // neighbours in a row; the same holds for columns.
      const x = (i % 8) * 200 - 800 + random() * (190 - width);
      const y = Math.floor(i / 8) * 200 - 800 + random() * (190 - height);
      return { x, y, width, height };
    });
    const rings = houses.map(({ x, y, width, height }) => [
      p(x, y),
      p(x + width, y),
      p(x + width, y + height),
      p(x, y + height),
    ]);
    const polygons = makeMesh({ width: 1800, height: 1800, rings });
    // The tolerance of 0.1 lets a way run along a wall without counting as inside.
    const isInHouse = (at: MeshPoint) =>
      houses.some(
        ({ x, y, width, height }) =>
          at.x > x + 0.1 && at.y > y + 0.1 && at.x < x + width - 0.1 && at.y < y + height - 0.1,
      );
    const groundAt = (at: MeshPoint) => polygons.find((one) => !one.bObstacle && one.containsPoint(at));
    let ways = 0;
    while (ways < 100) {
      const [from, to] = [
        p(random() * 1700 - 850, random() * 1700 - 850),
        p(random() * 1700 - 850, random() * 1700 - 850),
      ];
      const [start, end] = [groundAt(from), groundAt(to)];
      // Points in a house or off the mesh are drawn again and do not count towards the 100 ways.
      if (!start || !end) continue;
      ways++;
      const way = MeshPathAStar.smoothPath(from, to, MeshPathAStar.findPath(start, end).path);
      for (let i = 1; i < way.length; i++) {
        const [a, b] = [way[i - 1], way[i]];
        // Samples lie at most 2 apart: a stretch of 5 is cut into 3 steps.
        const steps = Math.ceil(Math.hypot(b.x - a.x, b.y - a.y) / 2);
        for (let k = 0; k <= steps; k++) {
          const at = p(a.x + ((b.x - a.x) * k) / steps, a.y + ((b.y - a.y) * k) / steps);
          if (isInHouse(at)) expect.fail(`the way ${JSON.stringify(way)} leads through a house at ${at.x}, ${at.y}`);
        }
      }
    }
  });
});
