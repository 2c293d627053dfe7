import { afterAll, beforeAll, expect, test } from 'vitest';
import type { GameController } from '../src/game/component/GameController';
import type { mgrBag } from '../src/game/manager/mgrBag';
import type { mgrGame } from '../src/game/manager/mgrGame';
import type { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { Game } from './rig/Game';
import { type Served, serveBuilt } from './rig/servers';

/** The first steps in a real browser; the days after them are played in plain Node. */

interface Page {
  mgrBag: typeof mgrBag;
  mgrGame: typeof mgrGame;
  mgrGameTimer: typeof mgrGameTimer;
  gameController: GameController;
}

const GOLD = 2;

let server: Served;
beforeAll(async () => {
  server = await serveBuilt();
});
afterAll(() => server?.close());

const open = () => Game.open({ url: server.url });

/** leafs through the first memory, until the city is there */
async function wakeUp(game: Game): Promise<void> {
  await game.arrive('vMemoryNormalDialog');
  for (let page = 0; page < 5; page++) await game.tapNode('CC_nodeTouch');
  await game.waitUntilGone('vMemoryNormalDialog');
  await game.waitUntilGone('vOpenEyesDialog');
  // newcomers are shown their first goal; folded away it covers nobody
  await game.tapNode('CC_buttonHideTaget');
  await game.waitUntilGone('CC_nodeTargetContent');
}

const state = (game: Game) =>
  game.page.evaluate((gold) => {
    const { gameController, mgrBag, mgrGameTimer } = globalThis as unknown as Page;
    const { x, y } = gameController?.role ?? { x: 0, y: 0 };
    return {
      day: mgrGameTimer.getCurDayIndex(),
      time: mgrGameTimer.getTodayTime(),
      gold: mgrBag.getItemAmount(gold),
      x,
      y,
    };
  }, GOLD);

test('the built game: a new life, a walk with a real finger, and on after a reload', async () => {
  const game = await open();
  await game.arrive('vHubScene');
  expect(await game.withStage((stage) => stage.root.findDeep('CC_buttonContinue')?.active)).toBe(false);
  await game.tapNode('CC_buttonNewGame');
  await game.tapNode('CC_buttonStart');
  await wakeUp(game);

  const before = await state(game);
  expect([before.day, before.gold]).toEqual([1, 60]);
  await game.touch('touchStart', [{ x: 288, y: 892, id: 1 }]);
  await game.touch('touchMove', [{ x: 360, y: 892, id: 1 }]);
  await game.until((x) => (globalThis as unknown as Page).gameController.role!.x > x + 30, before.x);
  await game.touch('touchEnd', []);
  // it comes to a stand; then its place is noted, three times a second of the game's own
  await game.pass(1);
  await game.until(() => {
    const { gameController, mgrGame } = globalThis as unknown as Page;
    return mgrGame.getRolePos().x === gameController.role?.x;
  });
  const { x, y } = await state(game);

  await game.page.reload();
  await game.arrive('vHubScene');
  await game.tapNode('CC_buttonContinue');
  await game.arrive('vGameScene');
  const after = await state(game);
  expect([after.day, after.gold, after.x, after.y]).toEqual([1, 60, x, y]);
  await game.close();
});
