/*
 * Checks the city manager against a small map and a few tables: ground and paths, doors, area
 * sounds, positions, belongings, chess, passes and adverts. The map is put in place before
 * startTestGame sets up a game; the tests then move the game clock with setDayAndTime or the
 * device clock with advance. mgrGame works through statics, so the steps within a test build on
 * one another and their order matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { assets } from '../../engine';
import { mgrDirector } from '../../zbframework/manager/mgrDirector';
import { mgrSound } from '../../zbframework/manager/mgrSound';
import { GameController } from '../component/GameController';
import { MeshPolygon } from '../MeshPathFind/MeshPolygon';
import { startTestGame } from '../test/startTestGame';
import { mgrAd } from './host/mgrAd';
import { mgrSdk } from './host/mgrSdk';
import { mgrBag } from './mgrBag';
import { mgrGame } from './mgrGame';
import { mgrGameTimer } from './mgrGameTimer';
import { VEHICLE_NONE_TAG } from './world/Outfit';

const map = {
  rootWidth: 16000,
  rootHeight: 7000,
  pathPointDatas: { pubDoor: { x: 10, y: 20 }, pubInside: { x: 5010, y: 20 }, shopInside: { x: 7010, y: 20 } },
  areaDatas: {
    street: { x: 0, y: 0, width: 1000, height: 1000 },
    pub: { x: 5000, y: 0, width: 100, height: 100 },
    shop: { x: 7000, y: 0, width: 100, height: 100 },
  },
  decorateInteractive: { bin: { 0: { x: 30, y: 40, id: 0 } } },
  npcDatas: { singer: { 0: { x: 130, y: 40, id: 0 } } },
  noParkingRects: [{ x: 0, y: 0, width: 10, height: 10 }],
};
/**
 * The shop's outdoorPos names shopDoor, which the map's path points lack; the door case that ends
 * at 0, 0 rests on this gap.
 */
const tables = {
  item_template_db: { 110: { id: 110, defaultAmount: 0 } },
  map_area_db: {
    1: { id: 1, areaName: 'street', bIndoor: false, soundId: 201 },
    2: { id: 2, areaName: 'pub', bIndoor: true, indoorPos: 'pubInside', outdoorPos: 'pubDoor', soundId: 202 },
    3: { id: 3, areaName: 'shop', bIndoor: true, indoorPos: 'shopInside', outdoorPos: 'shopDoor', soundId: 203 },
  },
};

function square(x: number, y: number, size = 100): MeshPolygon {
  const polygon = new MeshPolygon();
  polygon.points = [
    { x, y },
    { x: x + size, y },
    { x: x + size, y: y + size },
    { x, y: y + size },
  ];
  return polygon;
}

beforeEach(() => {
  vi.restoreAllMocks();
  GameController.ins = null;
  assets.put('cfg/buildingAndNpcData', 'json', map);
});

test('the ground is found through a grid of cells', () => {
  startTestGame(tables);
  const polygon = square(0, 0);
  mgrGame.setPolygons([polygon]);
  const rows = [...mgrGame.mapedPolygons.keys()];
  const columns = [...(mgrGame.mapedPolygons.get(0)?.keys() ?? [])];
  expect([rows[0], rows.at(-1), columns[0], columns.at(-1)]).toEqual([-45, 45, -90, 90]);
  expect(mgrGame.findPolygon({ x: 50, y: 50 })).toBe(polygon);
  expect(mgrGame.findPolygon({ x: 100, y: 100 })).toBe(polygon);
  expect(mgrGame.findPolygon({ x: 150, y: 50 })).toBeUndefined();
  expect(mgrGame.findPolygon({ x: 1e9, y: 50 })).toBeUndefined();
  expect(mgrGame.findPath({ x: 10, y: 10 }, { x: 90, y: 90 })).toEqual([
    { x: 10, y: 10 },
    { x: 90, y: 90 },
  ]);
  // 900 lies off the ground, and a goal that can't be reached gives an empty path, not one that
  // stops at the edge.
  expect(mgrGame.findPath({ x: 10, y: 10 }, { x: 900, y: 90 })).toEqual([]);
});

const street = { x: 50, y: 50 };
const park = { x: -50, y: 50 };
const pub = { x: 5050, y: 50 };
const shop = { x: 7050, y: 50 };
// Whoever leaves a building is sent to the indoor side of its door first, even when the goal is
// another building: pub to shop gives 5010, 20. From outdoors the target is the street side of the
// goal's door, 10, 20 for the pub. The park lies in no area and counts as outdoors.
test.each([
  ['down the street', street, park, park],
  ['across the pub', pub, { x: 5001, y: 1 }, { x: 5001, y: 1 }],
  ['from the pub to the shop', pub, shop, { x: 5010, y: 20 }],
  ['out of the pub', pub, street, { x: 5010, y: 20 }],
  ['into the pub', park, pub, { x: 10, y: 20 }],
  ['through a door that the map lacks', street, shop, { x: 0, y: 0 }],
])('%s', (_name, from, to, target) => {
  startTestGame(tables);
  expect(mgrGame.getRealTargetPos(from, to)).toEqual(target);
});

test('an area plays its sound once the figure stays in it', () => {
  const fake = startTestGame(tables);
  const play = vi.spyOn(mgrSound, 'play').mockReturnValue(undefined as never);
  GameController.ins = new GameController();
  // Two updates are needed: the first notes the new area and its time, the second sees how long
  // the figure has stayed. The wait is 2.5 seconds, so 1 is too short and 3 is enough.
  const walk = (seconds: number, role: object) => {
    if (GameController.ins) GameController.ins.role = role as never;
    mgrGame.updateAreaBgm();
    fake.advance(seconds * 1000);
    mgrGame.updateAreaBgm();
  };
  // One second suffices here because nothing has been played yet, and the wait applies only after
  // a first sound.
  walk(1, street);
  walk(1, pub);
  walk(3, street);
  expect(play.mock.calls.map(([id]) => id)).toEqual([201]);
  walk(3, pub);
  expect(play.mock.calls.map(([id]) => id)).toEqual([201, 202]);
  // the bed stands elsewhere: the morning's own tune goes on until one leaves the house
  mgrGame.enterNextDay();
  // The first update after waking silently takes the street as already played, so the pub that
  // follows counts as a change and plays 202 again.
  walk(9, street);
  walk(9, street);
  expect(play).toHaveBeenCalledTimes(2);
  walk(3, pub);
  expect(play).toHaveBeenLastCalledWith(202);
});

test('positions come from the record, then from the map', () => {
  startTestGame(tables);
  expect(mgrGame.getNpcPos()).toEqual({ x: 10000000, y: 0 });
  expect(mgrGame.getNpcPos('nobody')).toEqual({ x: 0, y: 0 });
  // Bin at 30 and singer at 130 are exactly 100 apart, which is not near; the stored 129 goes
  // before the map's 130 and makes it 99.
  expect(mgrGame.isNear('bin', 'singer')).toBe(false);
  mgrGame.setNpcState('singer', 0, 129, 40, 1);
  expect(mgrGame.isNear('bin', 'singer')).toBe(true);
  expect(mgrGame.isInNoParkingRect({ x: 10, y: 10, width: 5, height: 5 })).toBe(true);
  expect(mgrGame.isInNoParkingRect({ x: 11, y: 0, width: 5, height: 5 })).toBe(false);
});

test('what the figure wears and rides is kept, and goes when it is no longer owned', () => {
  startTestGame(tables);
  mgrBag.addItemAmount(110, 1, '');
  mgrGame.setVehicleId(110);
  mgrGame.setClothId(110);
  mgrGame.setVehicleNoneTag(VEHICLE_NONE_TAG.ROLE, true);
  // A tag hides the vehicle without forgetting it: 110 is back once the tag is taken off.
  expect(mgrGame.getCurVehicleId()).toBe(0);
  mgrGame.setVehicleNoneTag(VEHICLE_NONE_TAG.ROLE, false);
  // Loads the managers anew from the record, so what is still worn afterwards must have been
  // saved.
  mgrGameTimer.initAllManager();
  mgrGame.enterNextDay();
  expect([mgrGame.getCurVehicleId(), mgrGame.getCurClothId()]).toEqual([110, 110]);
  mgrBag.addItemAmount(110, -1, '');
  mgrGame.enterNextDay();
  expect([mgrGame.getCurVehicleId(), mgrGame.getCurClothId()]).toEqual([0, 0]);
});

test('chess: three puzzles a day, the least dealt first', () => {
  startTestGame(tables);
  mgrGameTimer.setDayAndTime(3, 30000);
  for (let i = 0; i < 3; i++) {
    expect(mgrGame.canChess()).toBe(true);
    mgrGame.addTodayChessCount();
  }
  mgrGameTimer.setDayAndTime(3, 78000);
  expect(mgrGame.canChess()).toBe(false);
  mgrGameTimer.setDayAndTime(4, 24000);
  expect(mgrGame.canChess()).toBe(true);
  // Each of the three puzzles must come once before one comes twice, so both halves hold 0, 1 and
  // 2; the order within a half may vary, hence the sort.
  const dealt = [1, 2, 3, 4, 5, 6].map(() => mgrGame.randomOneChessIndex(3));
  expect([dealt.slice(0, 3).sort(), dealt.slice(3).sort()]).toEqual([
    [0, 1, 2],
    [0, 1, 2],
  ]);
});

test('a bicycle pass counts its own first day', () => {
  startTestGame(tables);
  const validOn = (day: number) => {
    mgrGameTimer.setDayAndTime(day, 30000);
    return mgrGame.isBycycleVip();
  };
  expect(validOn(5)).toBe(false);
  mgrGame.setBycycleVip(3);
  expect([5, 7, 8].map(validOn)).toEqual([true, true, false]);
  // On day 6 the old pass still runs to day 7, and two more days are added to that end: 9 is
  // valid, 10 is not.
  validOn(6);
  mgrGame.setBycycleVip(2);
  expect([9, 10].map(validOn)).toEqual([true, false]);
});

test('garbage is thrown by the game clock, also after the clock was set back', () => {
  startTestGame(tables);
  mgrGameTimer.setDayAndTime(5, 30000);
  const now = mgrGameTimer.getCurTime();
  expect(mgrGame.getPedestrainLastThrowGarbageTime(4)).toBe(now);
  expect(mgrGame.getPedestrainInfo(4)).toBeUndefined();
  mgrGame.setPedestrainInfo(4, 1, 2);
  mgrGameTimer.setDayAndTime(2, 30000);
  // The stored time now lies three days ahead, so the getter stamps it anew with the current time
  // instead of returning it.
  expect(mgrGame.getPedestrainLastThrowGarbageTime(4)).toBe(now - 3 * 86400);
});

test('two grid adverts keep their distance', () => {
  const host = startTestGame(tables);
  vi.spyOn(mgrAd, 'preCheckAdNoCd').mockReturnValue(false);
  vi.spyOn(mgrSdk, 'getCopNumberValueByKey').mockReturnValue(30);
  const create = vi.spyOn(mgrDirector, 'createView').mockReturnValue({} as never);
  const parent = { addChild: vi.fn() };
  const show = () => mgrGame.tryAddGridAdHotGame(parent as never, 'int_vPhoneDialog', {});
  // The second call falls within the pause of 30 seconds and returns before a view is made, which
  // is why only two are counted at the end.
  expect([show(), show()]).toEqual([true, undefined]);
  host.advance(31_000);
  expect(show()).toBe(true);
  expect(create).toHaveBeenCalledTimes(2);
});
