/*
 * Checks two things about the rooms: that the panels on the screen leave bed and stove free, and
 * that a saved position which is now occupied is moved to a free one close by. The first test
 * walks through screen sizes, homes and standing places, turns furniture into screen edges with
 * over, and compares these with the panels by lies. The second starts a city from a record with
 * such a position and measures where the role ends up.
 */
import { expect, test } from 'vitest';
import type { SceneNode } from '../src/engine';
import { type City, city } from './rig/city';
import { quietDay } from './rig/records';

/** room, bed, stove, where one wakes up, and where the bed is used from */
const HOMES = [
  ['AreaContainer', 'BedOrange', 'ContainerElement1', 'posContainerDoor', 'Bed1'],
  ['AreaHouse', 'BedBlue', 'HouseElement1', 'posHouseDoor', 'Bed2'],
];
const SCREENS = [
  [576, 1024],
  [768, 1152],
  [576, 1246],
  [576, 1400],
];
/**
 * The order counts: over builds the four values and lies takes them apart by position.
 */
type Edges = [left: number, bottom: number, right: number, top: number];
const BUTTONS = ['CC_LRB_buttonPhone', 'CC_LRB_buttonBag', 'CC_LLB_nodeEvilEyeBtns/buttonEvilEye', 'CC_buttonSetting'];

test('no panel lies over bed and stove, though tasks and goals are shown at home', async () => {
  const game = await city({ record: quietDay(10) });
  const { mgrPlot } = await import('../src/game/manager/plot/mgrPlot');
  for (const task of [101, 301, 351]) mgrPlot.unlockNewTaskId(task);
  await game.until(() => game.shown('CC_nodeMainTask3'));
  await game.tap('CC_buttonShowTaget');
  // Gathers every overlap instead of stopping at the first, so that a failure names all of them
  // with place and size.
  const covered: string[] = [];
  for (const [width, height] of SCREENS) {
    game.stage.resize(width, height);
    for (const [, bed, stove, ...places] of HOMES) {
      for (const place of places) {
        game.world.transmitToFunc(place);
        await game.run(0.5);
        const panels = [...(game.world.scene?.panels ?? []), ...BUTTONS.map((name) => game.shown(name)!)];
        // Without both panels on the screen there would be nothing to cover the furniture, and the
        // test would pass idly.
        expect([game.shown('CC_nodeMainTask3'), game.shown('CC_nodeTargetContent')]).not.toContain(null);
        for (const thing of [bed, stove]) {
          const edges = over(game, thing);
          // The thing has to be at least partly on the canvas, for out of view it could not be
          // covered either.
          expect(lies(game.stage.canvas, edges)).toBe(true);
          const above = panels.filter((panel) => panel.activeInTree && lies(panel, edges));
          covered.push(...above.map(({ name }) => `${thing} from ${place} at ${width}×${height}: ${name}`));
        }
      }
    }
  }
  expect(covered).toEqual([]);
});

/** the edges of a thing on the screen; the camera looks at the middle of what is in view */
function over({ mgrGame, stage, world }: City, thing: string): Edges {
  const { xMin, yMin, width, height } = Object.values(mgrGame.decorateDatas[thing])[0];
  const { visibleRect: view } = world;
  // Measured from the middle of the view to the middle of the stage. With xMin 1100, view.x 1000,
  // a view 600 wide and a stage 576 wide, this is 1100 - 1000 - 300 + 288 = 88.
  const left = xMin - view.x - view.width / 2 + stage.width / 2;
  const bottom = yMin - view.y - view.height / 2 + stage.height / 2;
  return [left, bottom, left + width, bottom + height];
}

function lies(panel: SceneNode, [left, bottom, right, top]: Edges): boolean {
  const { width, height, anchorX, anchorY } = panel;
  // Local points count from the anchor: a panel 100 wide with anchorX 0.5 reaches from -50 to 50.
  const from = panel.localToScreen(-anchorX * width, -anchorY * height);
  const to = panel.localToScreen((1 - anchorX) * width, (1 - anchorY) * height);
  // Strict on all four sides, so a panel that ends at 100 does not cover a thing that begins at
  // 100.
  return from.x < right && to.x > left && from.y < top && to.y > bottom;
}

test('whoever saved the game where furniture or somebody stands now is seen beside them, and can walk on', async () => {
  const { inRoom } = await import('../content/city/rooms');
  const { toWorld } = await import('../content/city/plan');
  const { RESIDENTS } = await import('../content/cast');
  const { x, y } = RESIDENTS.find(({ name }) => name === '包阿姨')!.stands;
  const inBed = inRoom('AreaHouse', 624, 666);
  for (const [name, at] of [
    ['bed', inBed],
    ['somebody', { x, y: y - 12 }],
  ] as const) {
    const place = toWorld(at.x, at.y);
    const game = await city({ record: quietDay(10, { mgrGame: { rolePos: place, curRestMapVersion: 'map3.0' } }) });
    const { mgrGame, world } = game;
    const role = world.role!;
    const moved = Math.hypot(role.x - place.x, role.y - place.y);
    // The name is in the pair only to tell which case failed. A role outside of all polygons gives
    // undefined, which fails as well.
    expect([name, mgrGame.findPolygon(role)?.bObstacle]).toEqual([name, false]);
    // She may not be pushed through a wall into another area.
    expect(mgrGame.getCurInArea(role)).toBe(mgrGame.getCurInArea(place));
    // More than 10 means she really was moved, less than 150 that she is still beside the spot.
    expect(moved).toBeGreaterThan(10);
    expect(moved).toBeLessThan(150);
  }
});
