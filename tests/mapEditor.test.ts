/*
 * Opens the map editor inside a simulated city, moves one house, saves, and compares the files
 * that come out with what the map builder makes directly from the same source. Each test works in
 * a temporary folder of its own: `serve` ties the editor's socket to the real file reader there,
 * and `written` reads back what was saved. One test uses a small street, so that the walking net
 * can be checked as well; the other saves the whole city and then walks back into the game to find
 * the house at its new place.
 */
import { cpSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { mapEditor } from '../src/game/developers/view/mapEditor';
import { type MapSource, ringsOf, toMapData } from '../src/game/MeshPathFind/builder/mapData';
import { placeByHand } from '../src/game/MeshPathFind/builder/placements';
import type { Socket } from '../src/zbframework/network/SeasionWS';
import { readerFor } from '../tools/map/fileServer';
import { makeCityMesh } from '../tools/map/makeMesh';
import { ResourceFolder } from '../tools/map/ResourceFolder';
import { city } from './rig/city';

const MAP = 'cfg/buildingAndNpcData';
const SOURCE = 'cfg/mapSource';
const MESH = 'cfg/navigationMeshData';
/** each pass over the net tells its number */
const PASSES = /迭代次数/;

const HOUSE = 'HousePavilion';

let root: string;
beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  root = mkdtempSync(path.join(tmpdir(), 'map-'));
  mkdirSync(path.join(root, 'built'));
  // Only the list of files is copied, not the files that it names, so `written` finds a file only
  // after a save has put it into this folder.
  cpSync('generated/assets.json', path.join(root, 'built/assets.json'));
});
afterEach(() => {
  rmSync(root, { recursive: true });
  vi.restoreAllMocks();
});

/** the real server behind a socket of the page's own */
function serve(): Socket {
  // One listener for each kind of event: a second one of the same kind replaces the first.
  const listeners: Record<string, (event: object) => void> = {};
  const connection = { send: (data: string) => listeners.message({ data }) };
  const read = readerFor(new ResourceFolder(path.join(root, 'placed'), path.join(root, 'built')), connection);
  // The page can add its listeners only after `serve` has returned the socket. Called at once,
  // `listeners.open` would still be undefined and the call would throw.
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
  // The list leads from a name without its ending to the path of the built file, relative to the
  // folder.
  const { url } = JSON.parse(readFileSync(path.join(folder, 'assets.json'), 'utf8')).files[name];
  return JSON.parse(readFileSync(path.join(folder, url), 'utf8'));
}
const written = (name: string) => built(path.join(root, 'built'), name);

/** a street with a house in it: the net of the whole city would take its time */
function streetOf({ light, decorate }: MapSource): MapSource {
  // The real house keeps all that the city says of it; only its position is replaced by `HERE`
  // further down.
  const house = decorate.find(({ name }) => name === HOUSE)!;
  const size = { width: 1600, height: 1200 };
  const point = (name: string, x: number, y: number) => ({
    name,
    x,
    y,
    width: 0,
    height: 0,
    anchorX: 0.5,
    anchorY: 0.5,
  });
  return {
    root: size,
    map: size,
    light,
    buildings: [],
    decorate: [{ ...house, ...HERE }],
    interactive: [],
    npc: [point('role', 0, -300)],
    pathPoints: [point('role', 0, -300), point('posRest', REST.x, REST.y)],
    background: [],
    puddles: [],
    noParking: [],
  };
}

/**
 * `streetOf` stands above these constants but reads them only when a test calls it, after the
 * whole module has run.
 */
const HERE = { x: -300, y: 0 };
const THERE = { x: 200, y: 40 };
const REST = { x: 0, y: 300 };

async function openEditor(bHandleAngle: boolean, source?: MapSource) {
  const game = await city({
    hub: true,
    record: { mgrGameTimer: { curRecord: { day: 3, time: 40000 } } },
    allowed: [PASSES, /posRest, 不可寻路/],
  });
  const { assets } = await import('../src/engine');
  const { openMapEditor } = await import('../src/game/developers');
  const { MapPretreatment } = await import('../src/game/developers/map/MapPretreatment');
  const { NetworkWS } = await import('../src/zbframework/network/NetworkWS');
  // The source and the socket have to be in place before the editor opens, so that it loads the
  // street and talks to `serve`. Without a source it takes the whole city.
  if (source) assets.put('cfg/mapSource', 'json', source);
  NetworkWS.open = serve;
  openMapEditor(bHandleAngle);
  const scene = (await game.until(() => game.shown('mapEditor'))) as mapEditor;
  const map = await game.until(() => scene.map);
  const saved = () => game.stage.findText('保存成功!');
  const save = async () => {
    // The words of an earlier save may still be on the screen. Without this wait a second save
    // would take them for its own, and the files would be read too early.
    await game.until(() => !saved());
    await game.tapText('保存');
    await game.until(saved, 'the saved map');
    await game.run(1);
  };
  const place = (name: string, { x, y }: { x: number; y: number }) => {
    const thing = map.elements('decorate_装饰层').find((one) => one.name === name)!;
    map.getComponent(MapPretreatment)!.place(thing, x, y);
  };
  return { game, save, place };
}

test('a street comes out as it went in, and whoever walks goes around a house where it was put', async () => {
  const street = streetOf(built('generated', SOURCE));
  const { game, save, place } = await openEditor(true, street);
  const { mgrGame } = game;
  const mesh = (source: MapSource) => makeCityMesh({ ...source.root, rings: ringsOf(source, () => false) });
  await game.until(() => game.host.logs.some(({ text }) => text.startsWith('迭代完成')), 'the mesh');
  await save();
  expect(written(MAP)).toEqual(toMapData(street));
  expect(written(MESH)).toEqual(mesh(street));
  await game.tapText('全部还原');
  await game.run(1);
  await save();
  expect(written(MAP)).toEqual(toMapData(street));
  // Restoring when nothing was moved leaves no record: the folder `placed` comes into being only
  // with a house put somewhere else.
  expect(readdirSync(root)).not.toContain('placed');

  // where the house stood one can walk then
  const isFree = ({ x, y }: typeof HERE) => mgrGame.findPolygon({ x, y: y + 10 })?.bObstacle === false;
  // A point without any polygon counts as not free too. The probe lies 10 above the given place,
  // so `HERE` is looked up at (-300, 10).
  expect([isFree(HERE), isFree(THERE)]).toEqual([false, true]);
  place(HOUSE, THERE);
  await save();
  expect([isFree(HERE), isFree(THERE)]).toEqual([true, false]);
  // From (40, 50) to (360, 50), with the house at (200, 40) in between: a straight way needs only
  // two points, so a third one proves the detour.
  const way = mgrGame.findPath({ x: THERE.x - 160, y: THERE.y + 10 }, { x: THERE.x + 160, y: THERE.y + 10 });
  expect(way.length).toBeGreaterThan(2);

  // the next build of the content makes the same of the file
  const [file] = readdirSync(path.join(root, 'placed'));
  const record = JSON.parse(readFileSync(path.join(root, 'placed', file), 'utf8'));
  // Spreading the record into its own expectation checks the name, x and y alone and lets further
  // fields be as they are.
  expect(record).toEqual({ ...record, name: HOUSE, ...THERE });
  // `placeByHand` gets a callback that fails when used, since the record moves a house that the
  // street already has.
  const never = () => Promise.reject(new Error('nothing is new')) as never;
  const next = placeByHand(street, [record], never);
  expect(toMapData(next)).toEqual(written(MAP));
  expect(mesh(next)).toEqual(written(MESH));

  // whoever would be lost is named, and all comes back
  place(HOUSE, REST);
  // `save` cannot be used here: it would wait for the words of success, while this save is
  // answered with the name of the point that cannot be reached.
  await game.tapText('保存');
  await game.until(() => game.stage.findText(`走不到:\nposRest（压在 ${HOUSE} 下）`));
  await game.tapText('全部还原');
  await game.run(1);
  await save();
  expect([isFree(HERE), isFree(THERE)]).toEqual([false, true]);
  expect(written(MESH)).toEqual(mesh(street));
});

test('the whole city keeps everything but the house that was moved, and the running game has it there', async () => {
  const { game, save, place } = await openEditor(false);
  await save();
  // An untouched save of the whole city has to equal the generated map data, so a later difference
  // can only come from the move.
  expect(written(MAP)).toEqual(built('generated', MAP));
  place(HOUSE, { x: -1150, y: 1390 });
  await save();
  await game.tapText('返回');
  await game.until(() => game.shown('vDevTestScene'));
  await game.run(2);
  await game.tapText('Back');
  await game.until(() => game.shown('vHubScene'));
  await game.run(2);
  await game.enterCity();
  expect(game.world.allDecorates.find(({ name }) => name === HOUSE)).toMatchObject({ x: -1150 });
});
