import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { mapEditor } from '../src/game/developers/view/mapEditor';
import type { MapSource } from '../src/game/MeshPathFind/builder/mapData';
import type { Socket } from '../src/zbframework/network/SeasionWS';
import { readerFor } from '../tools/map/fileServer';
import { ResourceFolder } from '../tools/map/ResourceFolder';
import { type City, city } from './rig/city';

const MAP = 'cfg/buildingAndNpcData';
const MESH = 'cfg/navigationMeshData';
/** each pass over the net tells its number */
const PASSES = /迭代次数/;

const HOUSE = 'HousePavilion';

let root: string;
beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  root = mkdtempSync(path.join(tmpdir(), 'map-'));
  mkdirSync(path.join(root, 'built'));
  cpSync('generated/assets.json', path.join(root, 'built/assets.json'));
});
afterEach(() => {
  rmSync(root, { recursive: true });
  vi.restoreAllMocks();
});

/** the real server behind a socket of the page's own */
function serve(): Socket {
  const listeners: Record<string, (event: object) => void> = {};
  const connection = { send: (data: string) => listeners.message({ data }) };
  const read = readerFor(new ResourceFolder(path.join(root, 'placed'), path.join(root, 'built')), connection);
  queueMicrotask(() => listeners.open({}));
  return {
    readyState: 1,
    send: (text) => read(text),
    close: () => {},
    addEventListener: (type, listener) => {
      listeners[type] = listener;
    },
  };
}

/** a file of the game as it lies in a folder of built files */
function built(folder: string, name: string): any {
  const { url } = JSON.parse(readFileSync(path.join(folder, 'assets.json'), 'utf8')).files[name];
  return JSON.parse(readFileSync(path.join(folder, url), 'utf8'));
}
const written = (name: string) => built(path.join(root, 'built'), name);

/** somewhere in the streets where the house fits with a way around it, and covers no point */
function freePlace(mgrGame: City['mgrGame']): { x: number; y: number } {
  const points = Object.values(mgrGame.pathPointDatas);
  const isFree = (x: number, y: number) => mgrGame.findPolygon({ x, y })?.bObstacle === false;
  const reach = [-170, -120, -60, 0, 60, 120, 170].flatMap((dx) => [-40, 0, 40, 70].map((dy) => [dx, dy]));
  for (let y = -1500; y < 1500; y += 20)
    for (let x = -1300; x < 900; x += 20) {
      const isCovered = (point: { x: number; y: number }) => Math.abs(point.x - x) < 130 && Math.abs(point.y - y) < 60;
      if (reach.every(([dx, dy]) => isFree(x + dx, y + dy)) && !points.some(isCovered)) return { x, y };
    }
  throw new Error('the city is full');
}

test('the city comes out as it went in, and whoever walks goes around a house where it was put', async () => {
  const game = await city({
    hub: true,
    record: { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } },
    allowed: [PASSES],
  });
  const { getNameId, toMapData } = await import('../src/game/MeshPathFind/builder/mapData');
  const { MapPretreatment } = await import('../src/game/developers/map/MapPretreatment');
  const { openMapEditor } = await import('../src/game/developers');
  const { NetworkWS } = await import('../src/zbframework/network/NetworkWS');
  const { placeByHand } = await import('../src/game/MeshPathFind/builder/placements');
  const { mgrGame } = game;
  NetworkWS.open = serve;
  openMapEditor(true);
  const scene = (await game.until(() => game.shown('mapEditor'))) as mapEditor;
  const saved = () => game.stage.findText('保存成功!');
  const save = async () => {
    await game.until(() => !saved());
    await game.tapText('保存');
    await game.until(saved, 'the saved map');
    await game.run(1);
  };

  await game.until(() => game.host.logs.some(({ text }) => text.startsWith('迭代完成')), 'the mesh');
  await save();
  expect(written(MAP)).toEqual(built('generated', MAP));
  expect(written(MESH)).toEqual(built('generated', MESH));
  await game.tapText('全部还原');
  await game.run(1);
  await save();
  expect(written(MAP)).toEqual(built('generated', MAP));
  expect(readdirSync(root)).not.toContain('placed');

  // a house onto free ground: where it stood one can walk then
  const map = scene.map!;
  const house = map.elements('decorate_装饰层').find(({ name }) => name.startsWith(HOUSE))!;
  const before = { x: house.x, y: house.y + 10 };
  expect(mgrGame.findPolygon(before)?.bObstacle).toBe(true);
  const place = freePlace(mgrGame);
  map.getComponent(MapPretreatment)!.place(house, place.x, place.y);
  await save();

  const [file] = readdirSync(path.join(root, 'placed'));
  const record = JSON.parse(readFileSync(path.join(root, 'placed', file), 'utf8'));
  expect(record).toEqual({ ...record, name: house.name, ...place });
  // the next build of the content makes the same city of it
  const source = built('generated', 'cfg/mapSource') as MapSource;
  const never = () => Promise.reject(new Error('nothing is new')) as never;
  expect(toMapData(placeByHand(source, [record], never))).toEqual(written(MAP));

  expect(mgrGame.findPolygon(before)?.bObstacle).toBe(false);
  const way = mgrGame.findPath({ x: house.x - 160, y: house.y + 10 }, { x: house.x + 160, y: house.y + 10 });
  expect(way.length).toBeGreaterThan(2);
  await game.tapText('返回');
  await game.until(() => game.shown('vDevTestScene'));
  await game.run(2);
  await game.tapText('Back');
  await game.until(() => game.shown('vHubScene'));
  await game.run(2);
  // the running city has it there as well
  await game.enterCity();
  const { id } = getNameId(house.name);
  expect(game.world.allDecorates.find((one) => one.name === HOUSE && one.id === id)).toMatchObject({ x: house.x });
}, 120_000);
