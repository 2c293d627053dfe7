import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type { mgrSdk } from '../src/game/manager/mgrSdk';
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
  process.env.VITE_SDK_SERVICE = await service.start();
  sources = await serveSources();
});
afterAll(async () => {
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
  await vi.waitFor(() => {
    const [online] = service.records.filter(({ typeid }) => typeid === '61-6');
    expect(Number(online?.updata[4])).toBeGreaterThanOrEqual(40);
  }, 5000);
  await game.close();
});
