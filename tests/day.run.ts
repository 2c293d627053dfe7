import { afterAll, beforeAll, expect, test } from 'vitest';
import type { Stage } from '../src/engine';
import type { GameController } from '../src/game/component/GameController';
import type { mgrBag } from '../src/game/manager/mgrBag';
import type { mgrGameTimer } from '../src/game/manager/mgrGameTimer';
import { Game } from './rig/Game';
import { type Served, serveBuilt } from './rig/servers';

/** From the first page through a whole day and a night into the next morning, with real touches. */

interface Page {
  mgrBag: typeof mgrBag;
  mgrGameTimer: typeof mgrGameTimer;
  gameController: GameController;
}

const KEY = 'record_game518_v2';
const GOLD = 2;

let server: Served;
beforeAll(async () => {
  server = await serveBuilt();
});
afterAll(() => server?.close());

const open = (storage = {}) => Game.open({ url: server.url, storage });

/** the change of scene is over, and the screen takes touches */
const settled = (game: Game) =>
  game.page.waitForFunction(() => {
    const { stage } = globalThis as unknown as { stage: Stage };
    return !stage.root.findDeep('warpBlocker');
  });

const gone = (game: Game, name: string) =>
  game.page.waitForFunction((wanted) => {
    const { stage } = globalThis as unknown as { stage: Stage };
    return !stage.root.findDeep(wanted)?.activeInTree;
  }, name);

async function enter(game: Game, scene: string): Promise<void> {
  await game.waitForNode(scene);
  await settled(game);
}

/** leafs through the first memory, until the city is there */
async function wakeUp(game: Game): Promise<void> {
  await game.waitForNode('vMemoryNormalDialog');
  await settled(game);
  for (let page = 0; page < 5; page++) await game.tapNode('CC_nodeTouch');
  await gone(game, 'vMemoryNormalDialog');
  await gone(game, 'vOpenEyesDialog');
  // newcomers are shown their first goal; folded away it covers nobody
  await game.tapNode('CC_buttonHideTaget');
  await gone(game, 'CC_nodeTargetContent');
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

/** moves the game's clock instead of waiting for it */
const skipTo = (game: Game, time: number) =>
  game.page.evaluate((wanted) => {
    const { mgrGameTimer } = globalThis as unknown as Page;
    mgrGameTimer.trySkipTime(wanted - mgrGameTimer.getTodayTime());
  }, time);

const newDay = (game: Game, day: number) =>
  game.page.waitForFunction((wanted) => (globalThis as unknown as Page).mgrGameTimer.getCurDayIndex() === wanted, day);

test('a new life: letter, memory, a walk, a talk, the bag, a night, a reload, and on it goes', async () => {
  const game = await open();
  await enter(game, 'vHubScene');
  expect(await game.withStage((stage) => stage.root.findDeep('CC_buttonContinue')?.active)).toBe(false);
  await game.tapNode('CC_buttonNewGame');
  await game.tapNode('CC_buttonStart');

  await wakeUp(game);

  const before = await state(game);
  expect([before.day, before.gold]).toEqual([1, 60]);
  await game.touch('touchStart', [{ x: 288, y: 892, id: 1 }]);
  await game.touch('touchMove', [{ x: 360, y: 892, id: 1 }]);
  await game.page.waitForFunction((x) => (globalThis as unknown as Page).gameController.role!.x > x + 30, before.x);
  await game.touch('touchEnd', []);

  await game.page.evaluate(() => (globalThis as unknown as Page).gameController.transmitToFunc('posjiuguan'));
  await game.tapText('阿树');
  await game.waitForNode('vStoryDialog');
  await game.page.evaluate(() => (globalThis as any).vStoryDialog.closeDialog());
  await gone(game, 'vStoryDialog');
  await game.tapNode('CC_LRB_buttonBag');
  await game.waitForNode('vBagDialog');
  await game.tapNode('CC_buttonClose');
  await gone(game, 'vBagDialog');

  await skipTo(game, 78600);
  await game.tapNode('CC_buttonOk');
  await newDay(game, 2);
  const morning = await state(game);
  expect(morning.time).toBeLessThan(24000 + 600);
  await game.page.waitForFunction((key) => localStorage.getItem(key)?.includes('"day":1'), KEY);
  const { curRecord, dayStartRecord } = JSON.parse(
    (await game.page.evaluate((key) => localStorage.getItem(key), KEY)) ?? '',
  ).mgrGameTimer;
  expect([curRecord.day, dayStartRecord.day, dayStartRecord.time]).toEqual([1, 1, 24000]);

  await game.page.reload();
  await enter(game, 'vHubScene');
  await game.tapNode('CC_buttonContinue');
  await enter(game, 'vGameScene');
  const after = await state(game);
  expect([after.day, after.gold, after.x, after.y]).toEqual([2, morning.gold, morning.x, morning.y]);
  await game.close();
});

test('a new game in place of an old one, and a day that ends early in the bed at home', async () => {
  const curRecord = { day: 6, time: 40000, mgrBag: { itemData_general: { [GOLD]: [{ amount: 5000 }] } } };
  const game = await open({ [KEY]: JSON.stringify({ mgrGameTimer: { curRecord } }) });
  await enter(game, 'vHubScene');
  await game.tapNode('CC_buttonNewGame');
  await game.tapNode('CC_button2');
  await gone(game, 'vPromptDialog');
  expect(await state(game)).toMatchObject({ day: 7, gold: 5000 });
  await game.tapNode('CC_buttonNewGame');
  await game.tapNode('CC_button1');
  await game.tapNode('CC_buttonStart');
  await wakeUp(game);
  expect(await state(game)).toMatchObject({ day: 1, gold: 60 });

  await game.page.evaluate(() => {
    const { gameController } = globalThis as unknown as Page;
    gameController.transmitToFunc('posContainerDoor');
    const bed = Object.values(gameController.staticActors).find(({ name }) => name === 'Bed1');
    if (bed) gameController.transmitToPos(bed.x, bed.y - 20);
  });
  await game.tapText('小床');
  await game.tapText('结束今天');
  await game.tapText('结束');
  await newDay(game, 2);
  expect((await state(game)).time).toBeLessThan(24000 + 600);
  await game.close();
});
