/*
 * Feeds replies of a fake code server to the redeem module and checks the one answer that the game
 * gets for each, as well as the address that was asked.
 */
import { expect, it } from 'vitest';
import { FakeSdkHost } from '../../test/FakeSdkHost';
import { SERVERS, startSdk } from '../../test/startSdk';

// The first reply is no valid JSON, because its list stands in quotes. The brackets in the third
// do not follow a quote directly, so that message must stay a text. The Error stands for a request
// that fails.
it.each([
  [
    '{"code":"0","message":"[{"goodsid":2,"count":100}]"}',
    { code: 1, data: [{ goodsid: 2, count: 100 }], message: '兑换成功' },
  ],
  ['{"code":"2","message":"兑换码已使用"}', { code: 0, data: [], message: '兑换码已使用' }],
  ['{"code":"2","message":"已过期，见[公告]"}', { code: 0, data: [], message: '已过期，见[公告]' }],
  ['{"code":"1","message":"兑换码过期"}', { code: 0, data: [], message: '兑换码过期' }],
  ['{"code":"0","message":"维护中"}', { code: 0, data: [], message: '维护中' }],
  ['<html>', { code: 0, data: [], message: '兑换失败' }],
  [new Error('down'), { code: 0, message: '请求超时' }],
])('turns the reply %s of the code server into an answer', async (reply, answer) => {
  const fake = new FakeSdkHost();
  fake.server = ({ url }) => (url.includes('/usecdk') ? reply : null);
  const { loader, request, last } = await startSdk(fake, { ...SERVERS, s_sdk_cop_game_id: '0' });
  request('/c/setVersion');
  const module = loader.getObjectByModuleName('ZBModuleCdk') as unknown as {
    requestUseCdk(userId: string, code: string, channelId: string): void;
  };
  // The code holds & and =, which would split the query if they were not escaped.
  module.requestUseCdk('u', 'a&b=1', '0');
  await fake.settle();
  expect(last('/c/useCdkey')).toEqual(answer);
  expect(fake.requests.at(-1)?.url).toBe(
    'http://service/commoncdk/usecdk?userId=u&cdkStr=a%26b%3D1&appId=0&channelId=0',
  );
});
