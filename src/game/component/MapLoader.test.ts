/*
 * Checks which ground tiles are asked for, how they are cut and when the rough map may go undrawn.
 * MapLoader keeps its state in static fields, so `open` calls `init` to drop the tiles and
 * background of the test before. The tests then make tiles with `tryUpdate`, let the stage run
 * through their fade, and read `background.drawn` after `coverBackground`.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { assets, type Frame, SceneNode, Sprite } from '../../engine';
import { openTestScreen } from '../../zbframework/test/openTestScreen';
import { mgrGame } from '../manager/mgrGame';
import { MapLoader } from './MapLoader';
import { WorldView } from './WorldView';

const WIDTH = 2965;
const HEIGHT = 3200;
const frame = (path: string) => ({ path, texture: null, width: 10, height: 10, entry: null }) as Frame;

describe('the ground', () => {
  let world: SceneNode;
  // The rough picture is named `map`, without the underscore, so only tiles are listed.
  const names = (shown = true) =>
    world.children.filter(({ name, active }) => name.startsWith('map_') && active === shown).map(({ name }) => name);

  function open(width = 576, height = 1024) {
    const stage = openTestScreen(width, height);
    world = new SceneNode('world');
    stage.canvas.addChild(world);
    MapLoader.init(WIDTH, HEIGHT);
    Object.assign(mgrGame, { mapWidth: WIDTH, mapHeight: HEIGHT, allAreaRects: [] });
    return stage;
  }
  beforeEach(() => {
    open();
    for (let row = 0; row < 4; row++) {
      for (let col = 0; col < 3; col++) {
        const path = `game/_mapBg/map/map${row}_${col}`;
        assets.put(path, 'frame', frame(path));
      }
    }
  });

  // The middle is 1482.5 from the left edge of the map; half the screen plus 256 reaches from
  // 938.5 to 2026.5, which is columns 0 and 1. Points near or past an edge are first pulled back
  // to where the camera stops.
  it.each([
    ['the middle', 0, 0, ['0_0', '0_1', '1_0', '1_1', '2_0', '2_1']],
    ['the upper right corner', 1400, 1600, ['1_2', '2_2', '3_2']],
    ['the lower left corner', -1480, -1500, ['0_0', '1_0']],
    ['a room far to the left', -7000, 900, ['1_0', '2_0', '3_0']],
  ])('loads what is seen from %s first', (_name, x, y, tiles) => {
    expect(MapLoader.getPreloadPaths(x, y)).toEqual(tiles.map((tile) => `game/_mapBg/map/map${tile}`));
  });

  it('cuts the tiles at the edges of the map', () => {
    MapLoader.tryUpdate(1400, 1600, world, false);
    // Tile 3_2 starts at 2048, 3072 and has 917 × 128 of the map left; less half the map's size,
    // it stands at 565.5, 1472.
    const corner = world.getChildByName('map_3_2') as SceneNode;
    expect([corner.x, corner.y, corner.width, corner.height]).toEqual([565.5, 1472, 917, 128]);
  });

  it.each([
    [576, 1024],
    [768, 1152],
  ])('covers the whole view of a screen of %i × %i, wherever the figure stands', (width, height) => {
    const stage = open(width, height);
    const view = new WorldView();
    for (const x of [-1480, -700, 0, 600, 1480]) {
      for (const y of [-1590, -900, -450, 0, 700, 1590]) {
        MapLoader.tryUpdate(x, y + 100, world, false);
        // Longer than the fade of 0.5, since a tile covers the ground only at opacity 255.
        stage.run(0.6);
        view.follow({ x, y });
        MapLoader.coverBackground(view.visibleRect);
        expect(MapLoader.background?.drawn, `${x}, ${y}`).toBe(false);
      }
    }
  });

  it('shows the rough map until the tiles are there, and alone behind a full-screen dialog', () => {
    const stage = open();
    const view = { x: -200, y: -400, width: 576, height: 1024 };
    const step = (hidden: boolean) => {
      MapLoader.tryUpdate(88, 112, world, hidden);
      MapLoader.coverBackground(view);
      return [names().length, MapLoader.background?.drawn];
    };
    // Six tiles are made within 256 of the screen, but only the two within 100 are active; at
    // opacity 0 they cover nothing yet.
    expect(step(false)).toEqual([2, true]);
    stage.run(0.6);
    expect(step(false)).toEqual([2, false]);
    const late = world.getChildByName('map_1_1')?.getComponent(Sprite) as Sprite;
    late.picture = null;
    expect(step(false)).toEqual([2, true]);
    // nobody has been here for minutes: the graphics chip has given the tile up
    late.picture = frame('back again');
    // Having a picture is not enough: it must also be drawable before the tile counts as covering.
    assets.isDrawable = ({ path }) => path !== 'back again';
    expect(step(false)).toEqual([2, true]);
    assets.isDrawable = () => true;
    expect(step(false)).toEqual([2, false]);
    expect(step(true)).toEqual([0, true]);
  });

  it('lays a new ground for a new world', () => {
    MapLoader.tryUpdate(0, 0, world, false);
    const before = world.childCount;
    world = new SceneNode('next');
    // Without this the old background and tiles would be kept, and the new node would get no
    // children.
    MapLoader.clear();
    MapLoader.tryUpdate(0, 0, world, false);
    expect([world.childCount, world.children[0].name]).toEqual([before, 'map']);
  });
});
