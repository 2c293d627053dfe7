import { existsSync } from 'node:fs';
import { beforeAll, describe, expect, it } from 'vitest';
import { DOORS } from '../../content/city/doors';
import { WALKS } from '../../content/city/pathPoints';
import pathPoints from '../../content/tables/path_point_db';
import { assets } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import { FakeHost } from '../../src/engine/test/FakeHost';
import { lostPlaces } from '../../src/game/MeshPathFind/builder/lostPlaces';
import { LAYERS, type MapData, type MapElement, type MapSource } from '../../src/game/MeshPathFind/builder/mapData';
import { placeByHand, recordOf } from '../../src/game/MeshPathFind/builder/placements';
import { type MeshData, MeshPathAStar } from '../../src/game/MeshPathFind/MeshPathAStar';
import type { MeshPolygon } from '../../src/game/MeshPathFind/MeshPolygon';
import { tellLostPlaces } from './tellLostPlaces';

/** The city as the builder has made it. */
let map: MapData;
let polygons: MeshPolygon[];

interface Point {
  x: number;
  y: number;
}

const read = <T>(path: string) =>
  new Promise<T>((resolve, reject) => {
    assets.load(path, 'json', (error, file) => (error ? reject(error) : resolve(file)));
  });

beforeAll(async () => {
  new FakeHost().install();
  await useBuiltContent();
  map = await read<MapData>('cfg/buildingAndNpcData');
  polygons = MeshPathAStar.reBuild(await read<MeshData>('cfg/navigationMeshData')).allPolygons;
});

const ground = (point: Point) => polygons.find((polygon) => polygon.containsPoint(point));
const isWalkable = (point: Point) => ground(point)?.bObstacle === false;
const isWay = (from: Point, to: Point) =>
  MeshPathAStar.findPath(ground(from) as MeshPolygon, ground(to) as MeshPolygon).bFind;

/** the pavilion is open on all sides, and furniture belongs into rooms */
const HOUSE = /^(House(?!Pavilion|Element)|TownHouse|Cottage|Containers|BuildingStore|BuildingCutStone)/;

const isIndoors = ({ x }: Point) => x < -map.mapWidth / 2;

describe('the city', () => {
  it('has all named points, each on ground where one can stand', () => {
    expect(Object.keys(map.pathPointDatas).sort()).toEqual(Object.keys(pathPoints).sort());
    expect(Object.entries(map.pathPointDatas).filter(([, point]) => !isWalkable(point))).toEqual([]);
    expect(Object.entries(map.npcDatas).filter(([, places]) => !isWalkable(places[0]))).toEqual([]);
  });

  it('lets one walk from the start to every place outdoors, and about every room', () => {
    const { pathPointDatas: points } = map;
    const lost = Object.entries(points).filter(([, point]) => !isIndoors(point) && !isWay(points.role, point));
    expect(lost).toEqual([]);
    for (const { id, pathPoint } of DOORS) {
      const light = map.buildingDatas.DoorLight[id];
      if (!light || !isIndoors(light)) continue;
      const inside = DOORS.map((door) => points[door.pathPoint]).find(
        (point) => isIndoors(point) && Math.hypot(point.x - light.x, point.y - light.y) < 600,
      );
      expect(inside && isWay(inside, { x: light.x, y: light.yMin + 20 }), `way out to ${pathPoint}`).toBe(true);
    }
  });

  it('knows who is hidden by a house that has been moved into the street', async () => {
    const source = await read<MapSource>('cfg/mapSource');
    const somebody = source.npc.find(({ name }) => name === 'role') as MapElement;
    const houses = source.decorate.filter(({ name }) => HOUSE.test(name));
    expect(houses.length).toBeGreaterThan(50);
    for (const house of houses) {
      const moved = recordOf(LAYERS.decorate, { ...house, x: somebody.x, y: somebody.y - 40 });
      const lost = lostPlaces(
        placeByHand(source, [moved], () => house),
        () => false,
      );
      expect(lost, house.name).toContainEqual(
        expect.objectContaining({ name: 'role', under: expect.objectContaining({ name: house.name }) }),
      );
    }
  });

  it('names the file of a point in the river, and whoever stands inside somebody else', async () => {
    const source = await read<MapSource>('cfg/mapSource');
    const mesh = await read<MeshData>('cfg/navigationMeshData');
    const { x, y } = source.npc.find(({ name }) => name === 'NPCWuChuMan') as MapElement;
    const put = (name: string, place: Point) => (one: MapElement) => (one.name === name ? { ...one, ...place } : one);
    const changed = {
      ...source,
      pathPoints: source.pathPoints.map(put('walkMiddle3', { x: 1218, y: 0 })),
      npc: source.npc.map(put('NPCQiShiYu', { x: x + 10, y })),
    };
    expect(tellLostPlaces(source, mesh, [])).toEqual([]);
    expect(tellLostPlaces(changed, mesh, [])).toEqual([
      'content/city/pathPoints.ts: walkMiddle3 lies inside WallRiver3',
      'content/cast.ts: NPCQiShiYu stands inside NPCWuChuMan',
    ]);
  });

  it('puts nobody who comes through a door into the light of the next', () => {
    const lights = Object.values(map.buildingDatas.DoorLight);
    for (const { pathPoint, name } of DOORS) {
      const { x, y } = map.pathPointDatas[pathPoint];
      // the figure's feet are not a point
      const caught = lights.filter(
        (light) => Math.abs(x - light.x) < light.width / 2 + 10 && y > light.yMin - 10 && y < light.y + 10,
      );
      expect(caught, name).toEqual([]);
    }
  });

  it('has a template for everything that it places, and a picture for every template', async () => {
    const { buildingDatas, npcDatas, decorateDatas, decorateInteractive, effectDatas } = map;
    const names = [buildingDatas, npcDatas, decorateDatas, decorateInteractive, effectDatas].flatMap(Object.keys);
    const missing = names.filter(
      (name) =>
        name !== 'role' &&
        !assets.has(`game/prefabs/${name}`, 'template') &&
        !existsSync(`content/prefabs/game/prefabs/${name}.tsx`),
    );
    expect(missing).toEqual([]);
    const frames: string[] = [];
    const collect = (spec: any) => {
      if (spec.props.frame) frames.push(spec.props.frame);
      if (spec.type === 'skeleton') expect(assets.has(spec.props.path, 'skeleton'), spec.props.path).toBe(true);
      spec.children.forEach(collect);
    };
    for (const name of names.filter((name) => assets.has(`game/prefabs/${name}`, 'template')))
      collect(
        await new Promise((resolve) =>
          assets.load(`game/prefabs/${name}`, 'template', (_error, spec) => resolve(spec)),
        ),
      );
    expect(frames.filter((frame) => !assets.has(frame, 'frame'))).toEqual([]);
    expect(frames.length).toBeGreaterThan(100);
  });

  it('lies in tiles without a gap', () => {
    let area = 0;
    for (let row = 0; row < 4; row++)
      for (let column = 0; column < 3; column++) {
        const size = assets.frameSize(`game/_mapBg/map/map${row}_${column}`);
        if (size) area += size.width * size.height;
      }
    expect(area).toBe(map.mapWidth * map.mapHeight);
  });

  it('gives passers-by rounds without a dead end, away from where the player arrives', () => {
    const arrivals = ['role', ...DOORS.map(({ pathPoint }) => pathPoint)].map((point) => map.pathPointDatas[point]);
    for (const [name, walk] of Object.entries(WALKS)) {
      // at a point that comes twice they would go on as if it were the first time
      expect(new Set(walk).size, name).toBe(walk.length);
      walk.forEach((point, i) => {
        const next = walk[(i + 1) % walk.length];
        const { x, y } = map.pathPointDatas[point];
        expect(isWay({ x, y }, map.pathPointDatas[next]), `${name}: ${point}`).toBe(true);
        expect(Math.min(...arrivals.map((place) => Math.hypot(place.x - x, place.y - y))), point).toBeGreaterThan(60);
      });
    }
  });
});
