/*
 * Runs the game from its sources against a local service whose answers hold the remote values. The
 * same dialogs are opened twice, first with no values and then, after a reload, with the values
 * that ask for promotions. The service has to run before the sources are served, since its address
 * reaches them through the environment.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './rig/Game';
import { quietDay } from './rig/records';
import { type Served, serveSources } from './rig/servers';
import { TestService } from './service/TestService';

/** Adverts and other games come only where remote values ask for them, and never stop the player. */

const PROMOTIONS = {
  banner_vPromptDialog: '100',
  b_native_banner_button_show11: '1',
  b_open_jump_other_game_number12: '1',
  b_jump_other_game3: '1',
};
/**
 * Replaced in the middle of the test. The service gets it through a function, so the next call
 * sees the new values.
 */
let remote: Record<string, string> = {};
const service = new TestService(() => ({ remote, codes: {}, whiteUsers: [], policyText: '' }));
let sources: Served;

beforeAll(async () => {
  process.env.VITE_SDK_CONFIG_SERVICE = await service.start();
  sources = await serveSources();
});
afterAll(async () => {
  await sources?.close();
  service.stop();
  // Deleted, because assigning undefined would leave the text "undefined" in the environment.
  delete process.env.VITE_SDK_CONFIG_SERVICE;
});

async function enterCity(game: Game): Promise<void> {
  await game.tapNode('CC_buttonContinue');
  await game.waitForNode('CC_LRB_buttonBag');
}

/**
 * Imports the module by its path in the sources, which works because they are served as they are.
 */
const openShare = (game: Game) =>
  game.page.evaluate(
    `import('/src/game/manager/host/mgrChannel.ts').then(({ mgrChannel }) => mgrChannel.tryShowShare())`,
  );

test('banner, prompt and icons are seen with remote values alone; each is closed, and the game goes on', async () => {
  const storage = { record_game518_v2: JSON.stringify(quietDay(9)) };
  const game = await Game.open({ url: sources.url, storage });
  await enterCity(game);
  await game.tapNode('CC_LRB_buttonBag');
  await game.waitForNode('vBagDialog');
  await openShare(game);
  await game.waitForNode('vPromptDialog');
  await game.page.evaluate(`mgrDirector.openDialog('vPreviewGameBoxDialog')`);
  await game.waitForNode('vPreviewGameBoxDialog');
  // The dialogs that could carry promotions are open by now, so their absence means something.
  for (const name of ['vNativeBanner', 'vPromptDialogWithNativeBannerButton', 'vGuessYouLike'])
    expect([name, await game.isShown(name)]).toEqual([name, false]);

  remote = PROMOTIONS;
  // The reload makes the page start afresh with the new values.
  await game.page.reload();
  await enterCity(game);
  await game.tapNode('CC_LRB_buttonBag');
  await openShare(game);
  await game.waitForNode('CC_nodeJumpOtherGame/CC_buttonIcon');
  await game.waitForNode('CC_buttonNative');
  await game.tapNode('vNativeBanner/CC_buttonClose');
  await game.waitUntilGone('vNativeBanner');
  await game.tapNode('vPromptDialogWithNativeBannerButton/CC_buttonClose');
  await game.waitUntilGone('vPromptDialogWithNativeBannerButton');

  await game.page.evaluate(`mgrDirector.openDialog('vPreviewGameBoxDialog')`);
  await game.waitForNode('vGuessYouLike/CC_buttonIcon');
  await game.tapNode('vPreviewGameBoxDialog/CC_buttonClose');
  await game.waitUntilGone('vPreviewGameBoxDialog');
  await game.tapNode('vBagDialog/CC_buttonClose');
  await game.waitUntilGone('vBagDialog');

  // With the dialogs closed, a thumb pulled 72 to the right must still move the figure by more
  // than 30.
  const before = await game.page.evaluate<number>('gameController.role.x');
  await game.touch('touchStart', [{ x: 288, y: 892, id: 1 }]);
  await game.touch('touchMove', [{ x: 360, y: 892, id: 1 }]);
  await game.until((x) => (globalThis as any).gameController.role.x > x + 30, before);
  await game.touch('touchEnd', []);
  await game.close();
});
