/*
 * Checks the remote configuration from the server's reply to what the settings and the game see. A
 * fake host plays server, clock and storage, so replies, retries and restarts run without real
 * waiting. The cases cover the merge and its conversions, unusable replies, retries after a
 * failure, withdrawn keys and a tester's choices.
 */
import { describe, expect, it } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { SERVERS, startSdk } from '../test/startSdk';

async function startWithReply(reply: string | Error) {
  const fake = new FakeSdkHost();
  // Requests to other addresses get null, so the reply under test reaches the configuration alone.
  fake.server = ({ url }) => (url.includes('/getdata') ? reply : null);
  const started = await startSdk(fake, SERVERS);
  started.request('/c/setVersion');
  // Gives the reply time to arrive before the test looks at the result.
  await fake.advance(100);
  const copInfo = () => JSON.parse(started.last('/c/channelInfoResult').copInfo);
  return { ...started, copInfo };
}

describe('the remote configuration', () => {
  it('lies over our own defaults, in the settings and for the game', async () => {
    const reply = { b_open_sign: '0', i_number: '7.5s', b_text: '3', t_list: '[1]', t_broken: '[', s_game_name: 'nil' };
    const { copInfo, config, take } = await startWithReply(JSON.stringify(reply));
    // '7.5s' is parsed to 7.5 because of its i_ prefix, and '[1]' to a table because of t_; '['
    // can't be parsed and becomes ''. b_text has neither prefix and stays a text.
    const values = { b_open_sign: '0', i_number: 7.5, b_text: '3', t_list: [1], t_broken: '', ad_h5: '0' };
    expect(copInfo()).toMatchObject({ ...values, cop_game_id: '1', cop_channel_id: '0', cop_version: '101' });
    expect(config.getConfig()).toMatchObject({ ...values, s_game_name: '' });
    // The three ids are added to the game's copy only and must not leak into the settings.
    expect(config.get('cop_game_id')).toBeUndefined();
    expect(take()).toEqual(['/c/channelInfoResult', '/c/copInfoResult']);
  });

  // Some replies are valid JSON but no record, one is no JSON at all. In the last, JSON.parse
  // makes __proto__ an own key, and its content must not show through as b_open_sign.
  it.each([['null'], ['7'], ['[1,2]'], ['<html>not found</html>'], ['{"__proto__":{"b_open_sign":"0"}}']])(
    'is our own after the reply %s',
    async (reply) => {
      const { copInfo, take, config } = await startWithReply(reply);
      expect(copInfo().b_open_sign).toBe('1');
      expect(config.get('b_open_sign')).toBe('1');
      expect(take()).toContain('/c/copInfoResult');
    },
  );

  it('is asked for again until the server answers', async () => {
    // After a failed request the game still gets its channel information, with the defaults;
    // copInfoResult waits for a real reply.
    const { fake, copInfo, last } = await startWithReply(new Error('down'));
    expect(copInfo().b_open_sign).toBe('1');
    fake.server = () => '{"b_open_sign":"5"}';
    expect(last('/c/copInfoResult')).toBeUndefined();
    await fake.advance(30000);
    expect(JSON.parse(last('/c/copInfoResult').copInfo).b_open_sign).toBe('5');
    // Once a reply has come, no further request may follow.
    const asked = fake.requests.length;
    await fake.advance(60000);
    expect(fake.requests).toHaveLength(asked);
  });

  it('takes back what the server no longer sends', async () => {
    const { config } = await startSdk();
    config.updateValueByCop({ s_sdk_cop_version: 'nil', o_new: 'x', i_sdk_debug_mode: 0 });
    expect([config.get('s_sdk_cop_version'), config.get('o_new')]).toEqual(['', 'x']);
    // An empty update brings '101' back from the built-in table, and o_new, which the table lacks,
    // disappears.
    config.updateValueByCop({});
    expect([config.get('s_sdk_cop_version'), config.get('o_new')]).toEqual(['101', undefined]);
  });
});

it('asks as the tester wants: with a city, a template and a strategy, also after a restart', async () => {
  const fake = new FakeSdkHost();
  const { manager } = await startSdk(fake, SERVERS);
  expect(fake.requests[0].url).toBe(
    `http://service/getdata/?gameid=1&qudao=0&version=101&uid=${manager.channelInfo._sdkUserId}`,
  );
  const asks = async () => {
    manager.copManager.requestServerCop(false);
    await fake.advance(100);
    // The player's id is random, so it is cut off and only the parameters after it are compared.
    return fake.requests.at(-1)?.url.split('uid=')[1].replace(/^\w*/, '');
  };
  manager.copManager.setSimulateTemplateId('t1');
  expect(await asks()).toBe('&templateId=t1');
  manager.copManager.setSimulateCityId('501');
  manager.copManager.setSimulateTemplateId('');
  expect(await asks()).toBe('&carrierid=0&zoneid=501');
  manager.copManager.setSimulateTemplateId('t1');
  manager.copManager.setUseStrategyName('策略二');
  // Template and strategy have lines of their own, so the city's line is unchanged.
  expect(manager.moduleCheckerManager.debugInfos.get('cop')).toBe('已开启COP调试模式，模拟城市：501_宁波');
  // The hyphen makes this id unfit for the address, so uid is empty in the request below.
  fake.clock.storage.setItem('mUserId_1', 'a-b');
  fake.server = () => '{"ad_h5":"9"}';
  const second = await startSdk(fake, SERVERS);
  await fake.advance(100);
  expect(fake.requests.at(-1)?.url).toBe(
    'http://service/getdatadebug?gameid=1&qudao=0&version=101&uid=&carrierid=0&zoneid=501&templateId=t1',
  );
  // The server sent 9, but the strategy chosen before the restart lies on top.
  expect(second.manager.copManager.getNumberValue('ad_h5')).toBe(2);
});
