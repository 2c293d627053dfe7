import { afterAll, beforeAll, expect, test } from 'vitest';
import type { GameController } from '../src/game/component/GameController';
import type { mgrBag } from '../src/game/manager/mgrBag';
import { Game } from './rig/Game';
import { quietDay } from './rig/records';
import { type Served, serveBuilt } from './rig/servers';

/** People under a real finger; whole days with them are played in plain Node. */

interface Page {
  mgrBag: typeof mgrBag;
  gameController: GameController;
}

const GOLD = 2;
const SINGER = 1;

let server: Served;
beforeAll(async () => {
  server = await serveBuilt();
});
afterAll(() => server?.close());

/** stands beside somebody, wherever they are by now, until their name shows */
const approach = (game: Game, tag: string) =>
  game.page.waitForFunction((name) => {
    const { gameController } = globalThis as unknown as Page;
    const { staticActors, dynamicActors } = gameController;
    const actors = [...Object.values(dynamicActors), ...Object.values(staticActors)];
    const actor = actors.find((one) => one.name === name);
    if (!actor || !gameController.role) return false;
    const { role } = gameController;
    if (Math.abs(role.x - actor.x) < 90 && Math.abs(role.y - actor.y) < 90) return true;
    gameController.transmitToPos(actor.x - 40, actor.y - 30);
    return false;
  }, tag);

const gold = (game: Game) => game.page.evaluate((id) => (globalThis as unknown as Page).mgrBag.getItemAmount(id), GOLD);

test('a soup with and without money, a friend who hides, and her page in the love book', async () => {
  const friend = { stage: 2, stageStartDay: { 2: 1 }, bDebuted: true, favorability: 20 };
  const record = quietDay(7, {
    mgrBag: { itemData_general: { [GOLD]: [{ amount: 4 }] } },
    mgrNpc: { npcInfos: { [SINGER]: friend } },
    mgrPlot: { npcInfos: { [SINGER]: { bUnlocked: true, historyChat: [{ chatId: 101, time: 1, bRead: true }] } } },
  });
  const game = await Game.open({ url: server.url, storage: { record_game518_v2: JSON.stringify(record) } });
  await game.tapNode('CC_buttonContinue');
  await game.waitForNode('vGameScene');

  for (const left of [1, 1]) {
    await approach(game, 'NPCQiGai');
    await game.tapText('老七');
    await game.tapText('来一碗汤[3块]');
    await expect.poll(() => gold(game)).toBe(left);
  }

  await approach(game, 'NPCWuChuMan');
  await game.tapText('苏晚晴');
  await game.tapText('玩捉迷藏');
  await game.waitForNode('CC_LT_nodeHideAndSeek');
  await approach(game, 'NPCWuChuMan');
  await game.tapText('苏晚晴');
  await game.tapText('找到你啦！');
  await game.tapNode('CC_LLB_buttonLove');
  await game.tapNode('CC_buttonDetail');
  // found: she likes the player more
  await game.tapText('28');
  await game.close();
});
