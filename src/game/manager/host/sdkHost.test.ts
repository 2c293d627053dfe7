/*
 * Drives the SDK layer against a test service over real network requests, with the page lent by
 * connectSdkHost. Requests go in as JSON text, and answers come back through the callback given at
 * the start, which files them by command. The steps share one SDK and one service, so they build
 * on each other.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
// biome-ignore lint/style/noRestrictedImports: the same servers as for whoever tries the game
import { type ServiceData, TestService } from '../../../../tests/service/TestService';

const data: ServiceData = {
  remote: { i_sdk_megadata_mode: '1', click_speed: '0.7' },
  codes: { RIVER: [{ goodsid: 2, count: 100 }] },
  whiteUsers: [],
  policyText: '',
};
/** milliseconds for a real answer: a busy machine takes its time */
const PATIENCE = 60_000;
const service = new TestService(() => data);

beforeAll(async () => {
  // The address is set before the test imports the SDK modules, so that code reading it while
  // loading finds it. A static import at the top would run too early.
  vi.stubEnv('VITE_SDK_SERVICE', await service.start());
});
afterAll(() => service.stop());

it('plays the whole road over the network: remote values, server time, redeem codes and statistics', async () => {
  const { Stage } = await import('../../../engine');
  const { mgrDirector } = await import('../../../zbframework/manager/mgrDirector');
  const { connectSdkHost } = await import('./sdkHost');
  const { ZBSdkManager } = await import('../../../zbsdk/core/ZBSdkManager');
  const { ZBModuleCdk } = await import('../../../zbsdk/modules/common/ZBModuleCdk');
  // The host reaches the scene through the director's canvas, so a stage is opened before
  // connecting.
  mgrDirector.openStage(new Stage());
  connectSdkHost();
  const results = new Map<string, any>();
  const sdk = ZBSdkManager.getInstance();
  const ask = (cmd: string, data?: unknown) => sdk.onRequest(JSON.stringify({ cmd, data }));
  // A missing answer rejects, which makes waitFor try again until the time is up.
  const result = (cmd: string) =>
    vi.waitFor(() => results.get(cmd) ?? Promise.reject(new Error(`no ${cmd}`)), PATIENCE);
  sdk.initZbsdk((text) => {
    const { cmd, data } = JSON.parse(text);
    results.set(cmd, data);
  });

  ask('/c/setVersion');
  // copInfo is itself JSON text inside the answer, so it needs a second parse.
  expect(JSON.parse((await result('/c/channelInfoResult')).copInfo).click_speed).toBe('0.7');

  ask('/c/checkTimeChange');
  const { bChange, serverTime } = await result('/c/checkTimeChangeResult');
  expect([bChange, Math.abs(serverTime - Date.now()) < 5000]).toEqual([false, true]);

  new ZBModuleCdk().requestUseCdk('player', 'RIVER', '0');
  expect(await result('/c/useCdkey')).toMatchObject({ code: 1, data: [{ goodsid: 2, count: 100 }] });
  // Without clearing, the next wait would return the first answer at once and never see the
  // refusal.
  results.clear();
  new ZBModuleCdk().requestUseCdk('player', 'RIVER', '0');
  expect(await result('/c/useCdkey')).toMatchObject({ code: 0, message: '兑换码已使用' });

  // the hundredth waiting record sends them all
  const ids = Array.from({ length: 100 }, (_, index) => `id=${index}&中文+%`);
  // The ids contain &, + and %, which have a meaning in form bodies and arrive intact only if they
  // are encoded.
  for (const id of ids) ask('/c/postMegadata', ['commonEvent', id]);
  await vi.waitFor(() => expect(service.records.length).toBeGreaterThanOrEqual(100), PATIENCE);
  const sent = service.records.map(({ updata }) => updata[3]).filter((id) => id.startsWith('id='));
  // Other records may count towards the hundred, so not all ids need to have arrived. Those that
  // have must be the first ones, in the order they were sent.
  expect(sent).toEqual(ids.slice(0, sent.length));
});
