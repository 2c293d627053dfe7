/*
 * Checks the way from border points to a stored mesh, on maps small enough to work out by hand.
 * Outlines go into MeshMaker or makeMesh, and the triangles of the resulting polygons are summed:
 * blocked ground must equal the area of the outlines, free ground the rest of the map. The last
 * case also sends the polygons through toMeshData and MeshPathAStar.reBuild before it looks for a
 * path.
 */
import { describe, expect, it } from 'vitest';
import type { MeshPoint } from '../MeshEdge';
import { MeshPathAStar } from '../MeshPathAStar';
import type { MeshPolygon } from '../MeshPolygon';
import { borderPoints, dropNearPoints, MeshMaker, makeMesh } from './MeshMaker';
import { toMeshData } from './meshData';

/**
 * x, y is the lower left corner and the others follow counter-clockwise, so the first and the
 * third lie opposite each other. The sum of blocked ground further down relies on that order.
 */
const box = (x: number, y: number, width: number, height: number): MeshPoint[] => [
  { x, y },
  { x: x + width, y },
  { x: x + width, y: y + height },
  { x, y: y + height },
];

const areaOf = (polygons: MeshPolygon[], bObstacle: boolean) =>
  polygons
    .filter((polygon) => polygon.bObstacle === bObstacle)
    .flatMap((polygon) => polygon.triangles)
    .reduce((sum, triangle) => sum + triangle.arena, 0);

describe('points of the mesh', () => {
  it('lie every 2000 along the border, each once', () => {
    // Columns run from -8000 to 8000 (9), rows are -3500, -1500, 500 and 2500 (4). The list holds
    // 9 + 1 + 4 + 9 + 4 = 27 points, and three corners come twice, which leaves 24.
    const points = dropNearPoints(borderPoints(16000, 7000));
    expect(points).toHaveLength(24);
    expect(points[0]).toEqual({ x: -8000, y: 3500 });
    const left = points.filter(({ x, y }) => x === -8000 && Math.abs(y) < 3500).map(({ y }) => y);
    expect(left).toEqual([-1500, 500, 2500]);
  });

  it('count as one within 1 on both axes, also beside a dropped one', () => {
    const at = (...xs: number[]) => xs.map((x) => ({ x, y: x }));
    expect(dropNearPoints(at(0, 1))).toHaveLength(1);
    expect(
      dropNearPoints([
        { x: 0, y: 0 },
        { x: 1.01, y: 0 },
      ]),
    ).toHaveLength(2);
    // 1.6 is too far from 0 but within 1 of 0.8, and a dropped point still drops its followers.
    // Comparing with kept points alone would leave two.
    expect(dropNearPoints(at(0, 0.8, 1.6))).toEqual(at(0));
  });
});

describe('navigation mesh', () => {
  it('needs one pass where the net follows the outlines by itself', () => {
    // Both sides are shorter than the step of 2000, so the border gives just its four corners: the
    // net has eight points to join.
    const maker = new MeshMaker({ width: 1000, height: 1000, rings: [box(-100, -100, 200, 200)] });
    expect(maker.pass()).toBe(true);
    const polygons = maker.polygons();
    expect(areaOf(polygons, true)).toBeCloseTo(200 * 200);
    expect(areaOf(polygons, false)).toBeCloseTo(1000 * 1000 - 200 * 200);
  });

  it('keeps to long thin walls among many others, covers the ground exactly and knows its neighbours', () => {
    const rings = [box(-900, -13, 1500, 11), box(-700, 230, 1600, 17)];
    // Blocks start 43 apart and are at most 21 wide, and both rows stay clear of the two walls. No
    // outlines overlap, so their areas may simply be added up.
    for (let i = 0; i < 40; i++) rings.push(box(-880 + i * 43, 60 + (i % 4) * 31, 17, 19 + (i % 3)));
    for (let i = 0; i < 40; i++) rings.push(box(-880 + i * 43, -160 - (i % 5) * 29, 18 + (i % 4), 21));
    const maker = new MeshMaker({ width: 2000, height: 1000, rings });
    // The work is done in the condition. Unlike makeMesh, this loop has no limit on passes, so it
    // needs outlines that don't cross.
    while (!maker.pass());
    // More than one pass means that at least one outline was crossed and got extra points;
    // otherwise the case would not test splitting.
    expect(maker.passes).toBeGreaterThan(1);
    const polygons = maker.polygons();
    const blocked = rings.reduce((sum, [a, , c]) => sum + (c.x - a.x) * (c.y - a.y), 0);
    expect(areaOf(polygons, true)).toBeCloseTo(blocked, 3);
    expect(areaOf(polygons, false)).toBeCloseTo(2000 * 1000 - blocked, 3);
    const firstObstacle = polygons.findIndex((polygon) => polygon.bObstacle);
    // Starts at the first obstacle: a walkable polygon anywhere after it would break the order.
    expect(polygons.slice(firstObstacle).every((polygon) => polygon.bObstacle)).toBe(true);
    for (const polygon of polygons) {
      expect(polygon.isConvex()).toBe(true);
      expect(polygon.neighbours).toContain(polygon);
      for (const other of polygon.neighbours) expect(other.neighbours).toContain(polygon);
    }
  });

  it('blocks an outline all over, also level with one of its corners', () => {
    // The short diagonal from (0, -90) to (0, 90) halves the diamond, so both halves have their
    // middle at y 0, level with the corners at x -100 and 100. Looking right from (-33.3, 0), the
    // corner at 100 must count once: twice or not at all would leave the half walkable.
    const diamond = [
      { x: -100, y: 0 },
      { x: 0, y: -90 },
      { x: 100, y: 0 },
      { x: 0, y: 90 },
    ];
    const polygons = makeMesh({ width: 1000, height: 1000, rings: [diamond] });
    expect(areaOf(polygons, true)).toBeCloseTo(2 * 100 * 90);
  });

  it('refuses outlines that cross', () => {
    // The sides cross where neither outline has a corner, so the net can't follow both and passes
    // keep failing. The limit of 60 ends this long before the default of 2000 would.
    const crossing = [box(-100, -10, 200, 20), box(-10.5, -100, 21, 200)];
    expect(() => makeMesh({ width: 1000, height: 1000, rings: crossing }, 60)).toThrow('cross');
  });

  it('is stored by index and found again by the path search', () => {
    // The wall stands on the lower border and ends at y -300 + 500 = 200. The border lies at 300,
    // so the only way past is the gap of 100 above it.
    const polygons = makeMesh({ width: 1000, height: 600, rings: [box(-50, -300, 100, 500)] });
    const data = toMeshData(polygons);
    const border = data.allEdgeDatas.filter((edge) => edge.LEFT_TRI < 0 || edge.RIGHT_TRI < 0);
    expect(border.length).toBeGreaterThanOrEqual(4);
    const inner = data.allTriangleDatas.flatMap(({ edge1, edge2, edge3 }) => [edge1, edge2, edge3]);
    // Sides between triangles of one polygon are not stored, so their triangles name them with -1.
    expect(inner).toContain(-1);
    const { allPolygons } = MeshPathAStar.reBuild(data);
    const at = (x: number, y: number) => allPolygons.find((polygon) => polygon.containsPoint({ x, y })) as MeshPolygon;
    const { bFind, path } = MeshPathAStar.findPath(at(-400, -250), at(400, -250));
    expect(bFind).toBe(true);
    const way = MeshPathAStar.smoothPath({ x: -400, y: -250 }, { x: 400, y: -250 }, path);
    // Both ends lie at y -250: a way that stays below 200 would have gone through the wall.
    expect(Math.max(...way.map(({ y }) => y))).toBeGreaterThan(200);
  });
});
