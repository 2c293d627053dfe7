/*
 * Checks the built city as a player would meet it: where one can stand and walk, who is hidden,
 * and whether all that is placed can be drawn. The map and the walkable polygons are loaded once
 * before the tests, which read them without changing them. Tests that need a faulty city alter a
 * copy of the map's source and ask the builder's own checks what they find. Most expectations
 * compare a list of offenders with an empty one, so that a failure prints their names. World
 * coordinates have y up and the origin in the middle of the map.
 */
import { existsSync } from 'node:fs';
import { beforeAll, describe, expect, it } from 'vitest';
import city from '../../content/city';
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
import { coverOf } from './measure';
import { tellLostPlaces } from './tellLostPlaces';

/** The city as the builder has made it. */
let map: MapData;
/**
 * Obstacles are among them too, so being inside a polygon doesn't yet mean that one can stand
 * there.
 */
let polygons: MeshPolygon[];

interface Point {
  x: number;
  y: number;
}

const read = <T>(path: string) =>
  new Promise<T>((resolve, reject) => {
    assets.load(path, 'json', (error, file) => (error ? reject(error) : resolve(file)));
  });

// The host and the built content have to be in place before the first asset is asked for.
beforeAll(async () => {
  new FakeHost().install();
  await useBuiltContent();
  map = await read<MapData>('cfg/buildingAndNpcData');
  polygons = MeshPathAStar.reBuild(await read<MeshData>('cfg/navigationMeshData')).allPolygons;
});

const ground = (point: Point) => polygons.find((polygon) => polygon.containsPoint(point));
/**
 * A point outside the mesh has no polygon and so counts as not walkable, because undefined isn't
 * false.
 */
const isWalkable = (point: Point) => ground(point)?.bObstacle === false;
const isWay = (from: Point, to: Point) =>
  MeshPathAStar.findPath(ground(from) as MeshPolygon, ground(to) as MeshPolygon).bFind;

/** the pavilion is open on all sides, and furniture belongs into rooms */
const HOUSE = /^(House(?!Pavilion|Element)|TownHouse|Cottage|Containers|BuildingStore|BuildingCutStone)/;

/** these have a named place before them, but no door */
const OPEN = ['BuildingPavilion', 'BuildingFerry'];
/**
 * In the world's measure, and the radius of a circle: the corners of the square of steps are left
 * out.
 */
const FEW_STEPS = 150;
/** from the foot of the tallest thing to whom it may hide */
const IN_SIGHT = 600;
/**
 * Both ends belong to it if the step fits: from -20 to 20 by 8 gives 6 numbers, from 52 to 108 by
 * 8 gives 8, so `FACE` has 48 places.
 */
const range = (from: number, to: number, step: number) =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, i) => from + i * step);
/** places all over a figure's head and chest, from its feet: whoever stands behind a counter is still seen */
const FACE = range(-20, 20, 8).flatMap((x) => range(52, 108, 8).map((y) => ({ x, y })));

/**
 * Rooms lie to the left of the map: with a width of 6000, whatever has x below -3000.
 */
const isIndoors = ({ x }: Point) => x < -map.mapWidth / 2;

describe('the city', () => {
  it('has all named points, each on ground where one can stand', () => {
    // Equality both ways: a point that is missing fails as much as one that the table doesn't
    // know.
    expect(Object.keys(map.pathPointDatas).sort()).toEqual(Object.keys(pathPoints).sort());
    expect(Object.entries(map.pathPointDatas).filter(([, point]) => !isWalkable(point))).toEqual([]);
    expect(Object.entries(map.npcDatas).filter(([, places]) => !isWalkable(places[0]))).toEqual([]);
  });

  it('lets one walk from the start to every place outdoors, and about every room', () => {
    const { pathPointDatas: points } = map;
    // Rooms are left out, since they are looked at from their own doors below.
    const lost = Object.entries(points).filter(([, point]) => !isIndoors(point) && !isWay(points.role, point));
    expect(lost).toEqual([]);
    for (const { id, pathPoint } of DOORS) {
      const light = map.buildingDatas.DoorLight[id];
      if (!light || !isIndoors(light)) continue;
      // Any door's point in the same room will do, and 600 is near enough to tell the room from
      // others. If there is none, `inside` is undefined and the expectation fails.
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
    // If the pattern matched next to nothing, the loop would pass without having tested anything.
    expect(houses.length).toBeGreaterThan(50);
    for (const house of houses) {
      // The foot of the house comes 40 below the figure's, and what stands lower is drawn in
      // front.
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
    // Makes a function for `map` that moves the element of this name and hands on the others
    // unchanged.
    const put = (name: string, place: Point) => (one: MapElement) => (one.name === name ? { ...one, ...place } : one);
    const changed = {
      ...source,
      pathPoints: source.pathPoints.map(put('walkMiddle3', { x: 1218, y: 0 })),
      npc: source.npc.map(put('NPCQiShiYu', { x: x + 10, y })),
    };
    // The untouched city has to be without faults, or else the two below could not be put down to
    // the two moves.
    expect(tellLostPlaces(source, mesh, [])).toEqual([]);
    expect(tellLostPlaces(changed, mesh, [])).toEqual([
      'content/city/pathPoints.ts: walkMiddle3 lies inside WallRiver3',
      'content/cast.ts: NPCQiShiYu stands inside NPCWuChuMan',
    ]);
  });

  it('puts nobody who comes through a door into the light of the next', () => {
    const lights = Object.values(map.buildingDatas.DoorLight);
    // as far below a light whoever stops is taken in
    const HIDDEN = 72;
    // A light of width 100 catches 60 to either side of its middle, from 82 below its y to 10
    // above.
    for (const { pathPoint, name } of DOORS) {
      const { x, y } = map.pathPointDatas[pathPoint];
      // the figure's feet are not a point
      const caught = lights.filter(
        (light) => Math.abs(x - light.x) < light.width / 2 + 10 && y > light.y - HIDDEN - 10 && y < light.y + 10,
      );
      expect(caught, name).toEqual([]);
    }
  });

  it('hides nobody within a few steps of any door', async () => {
    const steps = range(-FEW_STEPS, FEW_STEPS, 15);
    const doors = Object.entries(map.pathPointDatas).filter(
      ([name]) =>
        (name.startsWith('Building') && !OPEN.includes(name)) || DOORS.some((door) => door.pathPoint === name),
    );
    // Proves that named points of buildings were found besides the doors of the table.
    expect(doors.length).toBeGreaterThan(DOORS.length);
    const places = { ...map.decorateDatas, ...map.buildingDatas };
    // Many steps may find the same fault; the set names each pair of door and thing once.
    const hidden = new Set<string>();
    for (const [name, { sketch, parts = {} }] of Object.entries(city.things)) {
      // Things that are placed in neither layer give an empty list and drop out below.
      const all = Object.values(places[name] ?? {});
      const near = doors.filter(([, door]) => all.some(({ x, y }) => Math.hypot(x - door.x, y - door.y) < IN_SIGHT));
      if (!sketch || !near.length) continue;
      // Sketch and parts are joined into one picture, since a figure may be hidden by either.
      const covers = await coverOf([sketch, ...Object.values(parts)].map(({ svg }) => svg).join(''));
      for (const thing of all)
        for (const [door, { x, y }] of near)
          for (const dx of steps)
            for (const dy of steps) {
              // 21 steps along each axis, from -150 to 150, around every door nearby.
              const feet = { x: x + dx, y: y + dy };
              // who stands lower is drawn in front
              if (thing.y >= feet.y || Math.hypot(dx, dy) > FEW_STEPS || !isWalkable(feet)) continue;
              // The picture has y down and is measured from the thing's foot. With the thing at
              // (0, 0) and feet at (0, 40), the part (-20, 52) is looked up at (-20, -92).
              const seen = FACE.filter((part) => !covers(feet.x + part.x - thing.x, thing.y - feet.y - part.y));
              // Fewer than 24 of the 48 places in view count as hidden.
              if (seen.length < FACE.length / 2) hidden.add(`${door}: ${name}`);
            }
    }
    expect([...hidden]).toEqual([]);
  });

  it('has a template for everything that it places, and a picture for every template', async () => {
    const { buildingDatas, npcDatas, decorateDatas, decorateInteractive, effectDatas } = map;
    const names = [buildingDatas, npcDatas, decorateDatas, decorateInteractive, effectDatas].flatMap(Object.keys);
    // A template may be a built asset or still a source in content/prefabs. The figure of the
    // player is exempt.
    const missing = names.filter(
      (name) =>
        name !== 'role' &&
        !assets.has(`game/prefabs/${name}`, 'template') &&
        !existsSync(`content/prefabs/game/prefabs/${name}.tsx`),
    );
    expect(missing).toEqual([]);
    const frames: string[] = [];
    // Walks down the tree of a template: frames are gathered for one check at the end, skeletons
    // are checked on the spot.
    const collect = (spec: any) => {
      if (spec.props.frame) frames.push(spec.props.frame);
      if (spec.type === 'skeleton') expect(assets.has(spec.props.path, 'skeleton'), spec.props.path).toBe(true);
      spec.children.forEach(collect);
    };
    // What exists just as a source file can't be loaded as an asset here.
    for (const name of names.filter((name) => assets.has(`game/prefabs/${name}`, 'template')))
      collect(
        await new Promise((resolve) =>
          assets.load(`game/prefabs/${name}`, 'template', (_error, spec) => resolve(spec)),
        ),
      );
    expect(frames.filter((frame) => !assets.has(frame, 'frame'))).toEqual([]);
    // Guards against a walk that finds no frames and would make the check before it pass emptily.
    expect(frames.length).toBeGreaterThan(100);
  });

  it('lies in tiles without a gap', () => {
    let area = 0;
    for (let row = 0; row < 4; row++)
      for (let column = 0; column < 3; column++) {
        // A tile that is missing adds nothing, so the sum falls short of the map's area.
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
        // The last point leads back to the first: in a round of 4, i = 3 gives 0.
        const next = walk[(i + 1) % walk.length];
        const { x, y } = map.pathPointDatas[point];
        expect(isWay({ x, y }, map.pathPointDatas[next]), `${name}: ${point}`).toBe(true);
        // The distance to the nearest arrival counts, in a straight line.
        expect(Math.min(...arrivals.map((place) => Math.hypot(place.x - x, place.y - y))), point).toBeGreaterThan(60);
      });
    }
  });
});
