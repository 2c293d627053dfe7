/*
 * Starts the SDK on a fake host and talks to it as a game does, with request texts going in and
 * result texts coming back. The results are compared by command and order, and `advance` moves the
 * fake time, so limits of a second or of three seconds are tested just before and just after they
 * pass. A fake host that is handed to a second start carries its storage over, which is how a
 * restart is played.
 */
import { describe, expect, it } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { SERVERS, startSdk } from '../test/startSdk';

describe('the start of the SDK', () => {
  it('lets the game start after a second', async () => {
    const { fake, manager } = await startSdk();
    // The permission is looked at once a second, so it is still missing at 950 ms and there at
    // 1050 ms.
    await fake.advance(950);
    expect(manager.isAllowStartGame()).toBe(false);
    await fake.advance(100);
    expect(manager.isAllowStartGame()).toBe(true);
  });

  it('starts its modules in order and finds them by name', async () => {
    const { manager, loader } = await startSdk();
    // `ZBResLogTracer` is not in the loader's own list. It is a sub-module of the demo module, and
    // sub-modules are placed right behind the module that brings them.
    expect(manager.modules.map((module) => module.className)).toEqual([
      'ZBModuleCdk',
      'ZBModuleMegadata',
      'ZBModuleUserData',
      'ZBModuleClipboard',
      'ZBModuleDefault',
      'ZBModuleZbsdkDemo',
      'ZBResLogTracer',
    ]);
    expect(loader.getObjectByModuleName('ZBModuleZbsdkDemo')).toBe(manager.modules[5]);
  });

  it('answers the game although a stored record is damaged', async () => {
    const fake = new FakeSdkHost();
    // Two kinds of damage: 'null' parses well but yields no object to read fields from, while
    // '{broken' already fails in the parser.
    for (const name of ['ZBStatisManager', 'ZBCopManager']) fake.clock.storage.setItem(`${name}_record_1`, 'null');
    fake.clock.storage.setItem('ZBModuleZbsdkDemo_rankListData', '{broken');
    const { request, last } = await startSdk(fake);
    // This answer is forced, so it arrives although no channel information has gone out yet.
    request('/c/getBaseChannelInfo');
    expect(last('/c/getBaseChannelInfoResult')).toMatchObject({
      channelName: 'zbsdkdemo',
      isSupportUserCloudStorage: true,
      isShowLicenceInfo: true,
      licenceInfo: '',
    });
  });

  it('plays on from memory when storage is blocked', async () => {
    const fake = new FakeSdkHost();
    const blocked = () => {
      throw new Error('blocked');
    };
    // Reading and writing both throw, so the id compared below can only come from memory.
    fake.storage = { getItem: blocked, setItem: blocked };
    const { request, last, manager } = await startSdk(fake);
    request('/c/setVersion');
    await fake.advance(100);
    expect(last('/c/channelInfoResult').uuid).toBe(manager.channelInfo._sdkUserId);
  });

  it('keeps the player id over restarts', async () => {
    const first = await startSdk();
    const id = first.manager.channelInfo._sdkUserId;
    expect(id).toMatch(/^1_[0-9A-Za-z]{22}_0$/);
    expect(first.manager.channelInfo.isNewUser).toBe(true);
    const second = await startSdk(first.fake);
    expect(second.manager.channelInfo._sdkUserId).toBe(id);
    expect(second.manager.channelInfo.isNewUser).toBe(false);
  });
});

describe('results for the game', () => {
  it('wait for the channel information, in order, unless they are forced', async () => {
    const { fake, request, take } = await startSdk();
    request('/c/openShare');
    request('/c/setUserCloudStorage', { data: 'save' });
    request('/c/userIsLogin');
    // The save result is forced and overtakes the share result, which was asked for earlier but is
    // held.
    expect(take()).toEqual(['/c/setUserCloudStorageResult']);
    request('/c/setVersion');
    // Readiness is checked every 1/60 s, so 50 ms leave room for about three looks.
    await fake.advance(50);
    // nothing answers the remote configuration, but nobody waits for a server without address either
    expect(take()).toEqual(['/c/channelInfoResult', '/c/shareResult', '/c/userIsLoginResult']);
    request('/c/openShare');
    expect(take()).toEqual(['/c/shareResult']);
  });

  it('go out once although a receiver asks again meanwhile', async () => {
    const { manager, results, request } = await startSdk(undefined, { s_sdk_cop_game_id: '0' });
    request('/c/openShare');
    let bAsked = false;
    Object.assign(manager, {
      responseCallback: (text: string) => {
        const result = JSON.parse(text);
        results.push(result);
        if (result.cmd !== '/c/shareResult' || bAsked) return;
        // Limits the receiver to one repeated request; if the share result were sent twice, the
        // two sides would otherwise call each other without end.
        bAsked = true;
        request('/c/setVersion');
      },
    });
    request('/c/setVersion');
    // The held list is emptied before it is sent, so the inner request finds nothing to repeat and
    // adds just its own channel information.
    expect(results.map(({ cmd }) => cmd)).toEqual(['/c/channelInfoResult', '/c/shareResult', '/c/channelInfoResult']);
  });

  it('get the channel information in time although the configuration server is silent', async () => {
    const fake = new FakeSdkHost();
    fake.server = () => null;
    const { request, take, last } = await startSdk(fake, SERVERS);
    request('/c/setVersion');
    // The wait ends after 3000 ms: nothing at 2950, the answer at 3050.
    await fake.advance(2950);
    expect(take()).toEqual([]);
    await fake.advance(100);
    // `copInfo` is itself a JSON text inside the result, hence the second parse.
    expect(JSON.parse(last('/c/channelInfoResult').copInfo)).toMatchObject({ b_open_sign: '1', cop_version: '101' });
  });

  it('carry what the channel can do, narrowed by the settings', async () => {
    const { fake, request, last, config, manager } = await startSdk(undefined, { i_sdk_jumplist_mode: 0 });
    manager.channelInfo.jumpInfo = [
      { index: '1', url: 'a.png', rewards: [[1, 10]], bReceived: false, appName: 'a', id: 'x' },
      { index: '2', url: '', rewards: [], bReceived: false, appName: 'b' },
    ];
    request('/c/setVersion');
    await fake.advance(50);
    const info = last('/c/channelInfoResult');
    // Fields that are undefined vanish in JSON.stringify, so a field that loses its value changes
    // this count too.
    expect(Object.keys(info)).toHaveLength(48);
    expect(info).toMatchObject({
      isSupportClipboardData: true,
      isSupportVibrate: false,
      isSupportJumpList: false,
      referenceBannerHeight: 110,
      jumpInfo: [{ index: '1', url: 'a.png', rewards: [[1, 10]], bReceived: false, appName: 'a' }],
    });
    // what was closed once stays closed
    config.updateValueByCop({ i_sdk_jumplist_mode: 1 });
    request('/c/setVersion');
    expect(last('/c/channelInfoResult').isSupportJumpList).toBe(false);
  });
});

it('takes no harm from requests that make no sense', async () => {
  const { manager, results } = await startSdk();
  // 'null', 'no json' and '""' leave no request, '{}' and '[]' have no command, and the last one
  // has a command but no data, which becomes an empty object.
  for (const text of ['null', '{}', '[]', 'no json', '""', '{"cmd":"/c/getJoinGroupNum"}']) manager.onRequest(text);
  expect(results).toEqual([]);
  // A request is logged before it is parsed. These hundred fill the log exactly and push out the
  // six texts above.
  for (let i = 0; i < 100; i++) manager.onRequest('{}');
  expect(manager.getSdkCommunicationLog()).toHaveLength(100);
  expect(manager.getSdkCommunicationLog()[0]).toBe('{}');
});
