/*
 * Checks a camera over a row of houses by reading one pixel in the middle of the screen. The tests
 * move the eye to a house, wait until that is drawn, and compare the colour with that of house 0
 * or of the bare background. One page serves all the tests and changes to its scene last, so later
 * tests use houses that earlier ones have not touched, and a camera that was switched off is
 * switched on again.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Stage } from '../src/engine';
import type { Engine } from '../src/engine/platform/startEngine';
import { Game } from './rig/Game';
import { Pixels } from './rig/pixels';
import { type Served, serveSources } from './rig/servers';

let server: Served;
let game: Game;

beforeAll(async () => {
  server = await serveSources();
  game = await Game.open({ url: `${server.url}preview.html?scene=camera` });
  await game.page.waitForSelector('body[data-ready=yes]');
});
afterAll(async () => {
  await game?.close();
  await server?.close();
});

/** the middle of the screen after the camera has gone to a house */
async function look(house: number): Promise<string> {
  // The houses stand 200 apart, so look(30) puts the eye at x 6000. The function runs in the page
  // and cannot see house, which is why the number goes along as an argument.
  await game.withStage((stage, x) => {
    (stage.root.findDeep('eye') as { x: number }).x = x as number;
  }, house * 200);
  // The first callback comes before its frame is painted. The second one shows that a frame with
  // the new position is done.
  await game.page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))));
  return (await Pixels.of(await game.screenshot())).at(288, 512);
}

/**
 * The colour in the middle where no house stands, in hex digits as Pixels gives it.
 */
const PAPER = 'f3e2c7';

test('what changes out of view looks right when the camera comes', async () => {
  const plain = await look(0);
  // If house 0 looked like the background, a house that is missing further down would pass for
  // right.
  expect(plain).not.toBe(PAPER);
  expect(await look(30)).toBe(plain);
  await look(0);
  await game.withStage((stage) => {
    const find = (name: string) => stage.root.findDeep(name)!;
    // tinted, moved here from afar, hidden, and made anew
    find('house30').color = 0x00ff00;
    // House 5 takes the place of house 31, which is destroyed next. So a look at 31 has to show a
    // house, and a look at 5 the background.
    find('house5').x = 31 * 200;
    find('house31').destroy();
    find('house32').active = false;
    find('house33').destroy();
    const copy = find('house34').clone();
    copy.x = 33 * 200;
    find('layer').addChild(copy);
  });
  // A tint multiplies the channels. Pure green brings red down to 00, whatever the colour of the
  // house.
  expect((await look(30)).startsWith('00')).toBe(true);
  expect(await look(31)).toBe(plain);
  expect(await look(32)).toBe(PAPER);
  expect(await look(33)).toBe(plain);
  expect(await look(5)).toBe(PAPER);
  // The camera still stands at place 5 from the last look, so house 32 comes back while it is out
  // of view.
  await game.withStage((stage) => {
    stage.root.findDeep('house32')!.active = true;
  });
  expect(await look(32)).toBe(plain);
});

test('what the camera did not see is seen once it stands elsewhere', async () => {
  const plain = await look(0);
  await game.withStage((stage) => {
    const house = stage.root.findDeep('house40')!;
    // As a child of the canvas the house no longer moves with the world, so it has to be seen in
    // the middle even with the eye at x -4000.
    stage.canvas.addChild(house);
    house.x = 0;
  });
  expect(await look(-20)).toBe(plain);
  await game.withStage((stage) => {
    stage.canvas.getChildByName('house40')!.destroy();
    // without the camera the world stands in its own place again
    stage.root.findDeep('world')!.x = -41 * 200;
    stage.root.findDeep('world')!.setLens(null);
    stage.root.findDeep('eye')!.active = false;
  });
  expect(await look(0)).toBe(plain);
  await game.withStage((stage) => {
    stage.root.findDeep('world')!.x = 0;
    stage.root.findDeep('eye')!.active = true;
  });
});

test('things seen through the camera are touched where they are seen', async () => {
  await look(20);
  await game.withStage((stage) => {
    Object.assign(globalThis, { touched: [] });
    stage.root.findDeep('house20')!.on('touchend', () => (globalThis as any).touched.push('house20'));
  });
  await game.tap(288, 512);
  expect(await game.page.evaluate(() => (globalThis as any).touched)).toEqual(['house20']);
});

test('worlds that are gone leave nothing with the renderer', async () => {
  const groupsAfterWorlds = (count: number) =>
    game.page.evaluate(async (worlds) => {
      const { engine, stage } = globalThis as unknown as { engine: Engine; stage: Stage };
      const drawn = () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
      for (let i = 0; i < worlds; i++) {
        const world = stage.root.findDeep('world')!.clone();
        world.setLens(0);
        stage.canvas.addChild(world);
        // Both waits matter: without the first the world might not reach the renderer at all, and
        // without the second the groups could be counted before a frame without it.
        await drawn();
        world.destroy();
        await drawn();
      }
      // its buffers for each group of things that move together
      const { batch } = engine.renderer.pixi.renderPipes as unknown as { batch: { _batchersByInstructionSet: object } };
      return Object.keys(batch._batchersByInstructionSet).length;
    }, count);
  // With 0 worlds the loop is skipped and the groups that exist anyway are counted, as the measure
  // for the next call.
  const before = await groupsAfterWorlds(0);
  expect(await groupsAfterWorlds(3)).toBe(before);
});
