/*
 * Runs the game's pages in a browser against a small local service and checks what passes between
 * them: remote values, time played, a rewarded video and the cloud copy of the record. The service
 * and the source server are shared by the tests, while each test opens and closes its own game.
 * Results are polled, as they arrive in their own time.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { mgrSdk } from '../src/game/manager/host/mgrSdk';
import { Game } from './rig/Game';
import { type Served, serveSources } from './rig/servers';
import { TestService } from './service/TestService';

const service = new TestService(() => ({
  remote: { i_sdk_megadata_mode: '1', click_speed: '0.7' },
  codes: {},
  whiteUsers: [],
  policyText: '',
}));
let sources: Served;

beforeAll(async () => {
  // The service must be up before the sources are served, because its address is passed to them
  // through the environment.
  process.env.VITE_SDK_SERVICE = await service.start();
  sources = await serveSources();
});
afterAll(async () => {
  // The source server is missing if the setup failed early, hence the "?.".
  await sources?.close();
  service.stop();
});

test('a page gets its remote values from another server, and tells it the time played when it is left', async () => {
  const game = await Game.open({ url: `${sources.url}preview.html?scene=sdk` });
  await game.page.waitForFunction(
    () => (globalThis as unknown as { mgrSdk: typeof mgrSdk }).mgrSdk?.getCopNumberValueByKey('click_speed') === 0.7,
  );
  await game.jump(40_000);
  await game.page.goto('about:blank');
  // Until the record arrives this is NaN, which fails the comparison, so the poll goes on. The
  // time is the fifth text of the record.
  const secondsTold = () => Number(service.records.find(({ typeid }) => typeid === '61-6')?.updata[4]);
  await expect.poll(secondsTold).toBeGreaterThanOrEqual(40);
  await game.close();
});

/** runs in the page, with the game's own modules at hand */
function inGame<T>(game: Game, modules: string[], code: string): Promise<T> {
  // The last part of a path is also the name taken from the module: "host/mgrAd" imports mgrAd
  // from "/src/game/manager/host/mgrAd.ts".
  const imports = modules.map(
    (path) => `const { ${path.split('/').at(-1)} } = await import('/src/game/manager/${path}.ts');`,
  );
  return game.page.evaluate(`(async () => { ${imports.join('')} ${code} })()`);
}

const started = (game: Game) =>
  game.page.waitForFunction(
    () => (globalThis as unknown as { mgrSdk: typeof mgrSdk }).mgrSdk?.getCopNumberValueByKey('b_open_sign') === 1,
  );

test('in the game a video pays while the clock stands, and the cloud copy replaces a record that is gone', async () => {
  const game = await Game.open({ url: sources.url });
  await started(game);
  const gold = () => inGame<number>(game, ['mgrPlayer'], 'return mgrPlayer.getItemAmount(2);');
  const before = await gold();
  // Triggering and reading happen in one call, so the flag is seen before the video can end
  // between two calls.
  const held = await inGame(
    game,
    ['host/mgrAd'],
    `mgrAd.triggerAdEvent('video_free_gold', { rewards: [[2, 100, 300]] }, true); return mgrAd.bInVideo;`,
  );
  expect(held).toBe(true);
  await expect.poll(gold).toBeGreaterThan(before);
  expect(await inGame(game, ['host/mgrAd'], 'return mgrAd.bInVideo;')).toBe(false);

  const earned = await gold();
  await inGame(game, ['host/mgrSdk'], 'mgrSdk.userIsLogin();');
  await expect.poll(() => inGame(game, ['mgrRecord'], 'return mgrRecord.automaticUpload();')).toBe(true);
  await game.until(() => localStorage.getItem('cloudStorage_key'), undefined, 'the copy');
  const left = await game.page.evaluate(() => {
    // Writing is switched off so that the running page cannot store the record again between its
    // removal and the reload. The reload brings back the normal setItem.
    Storage.prototype.setItem = () => {};
    localStorage.removeItem('record_game518_v2');
    return localStorage.getItem('record_game518_v2');
  });
  expect(left).toBeNull();
  await game.page.reload();
  await started(game);
  // The local record was gone before the reload, so the same amount of gold shows that the copy
  // was used.
  expect(await gold()).toBe(earned);
  await game.close();
});
