/*
 * Checks where the view comes to rest after following a point, and how large the areas around it
 * become. Each call of viewOf starts a game with one indoor and one outdoor area, opens a screen
 * of the wanted size and places a fresh view. Rects start at their left and lower edges, while the
 * view's position is its middle.
 */
import { describe, expect, it } from 'vitest';
import { openTestScreen } from '../../zbframework/test/openTestScreen';
import { mgrGame } from '../manager/mgrGame';
import { startTestGame } from '../test/startTestGame';
import { WorldView } from './WorldView';

function viewOf(x: number, y: number, width = 576, height = 1024): WorldView {
  startTestGame({ map_area_db: { 1: { id: 1, areaName: 'pub', bIndoor: true }, 2: { id: 2, areaName: 'park' } } });
  openTestScreen(width, height);
  Object.assign(mgrGame, {
    mapWidth: 2965,
    mapHeight: 3200,
    allAreaRects: [
      { name: 'park', rect: { x: -1482.5, y: 1000, width: 700, height: 600 } },
      { name: 'pub', rect: { x: -7000, y: 300, width: 576, height: 1152 } },
    ],
  });
  const view = new WorldView();
  view.follow({ x, y });
  return view;
}

describe('the view of the world', () => {
  // In the pub, 310 + 130 = 440 is raised to 300 + 512 = 812, half a screen above the floor. At
  // width 768 the right wall, -7000 + 576 = -6424, less 384 gives -6808.
  it.each([
    ['keeps the figure a little below the middle', 100, 200, 576, [100, 330]],
    ['stops at the left edge', -1480, 0, 576, [-1482.5 + 288, 130]],
    ['stops in the upper right corner', 1480, 1590, 576, [1482.5 - 288, 1600 - 512]],
    ['stops at the lower edge', 0, -1590, 576, [0, -1600 + 512]],
    ['does not take a park for a room', -1480, 1100, 576, [-1482.5 + 288, 1600 - 512]],
    ['stays within a room', -6990, 310, 576, [-6712, 812]],
    ['leans on the right wall of a room that is narrower than the screen', -6990, 700, 768, [-6424 - 384, 830]],
  ])('%s', (_name, x, y, width, expected) => {
    const { at } = viewOf(x, y, width);
    expect([at.x, at.y]).toEqual(expected);
  });

  // Margins count on both sides: 256 adds 512 to each dimension, and 2048 adds 4096 to the width.
  it('gives the areas in which actors load and live', () => {
    const street = viewOf(0, 0);
    expect(street.visibleRect).toEqual({ x: -288, y: 130 - 512, width: 576, height: 1024 });
    expect(street.cacheResRect).toEqual({ x: -288 - 256, y: 130 - 768, width: 576 + 512, height: 1024 + 512 });
    expect(street.lazyUpdateRect).toMatchObject({ width: 576 + 4096, height: 1024 + 2304 });
    // a room counts whole, whatever the screen shows of it
    expect(viewOf(-6700, 800).visibleRect).toMatchObject({ width: 576, height: 1152 });
  });
});
