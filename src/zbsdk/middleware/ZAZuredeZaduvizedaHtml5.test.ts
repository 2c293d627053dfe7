/*
 * Starts the whole SDK as a page inside a game and talks to it through the page object alone. What
 * the SDK sends out is collected by the fake host as receiver, method and text.
 */
import { expect, it } from 'vitest';
import { FakeSdkHost } from '../test/FakeSdkHost';
import { startSdk } from '../test/startSdk';

it('lets a game around the page start the SDK, ask it and hear its answers', async () => {
  const fake = new FakeSdkHost();
  await startSdk(fake);
  const { ZAZuredeZaduvizedaHtml5: page } = await import('./ZAZuredeZaduvizedaHtml5');
  expect((globalThis as { ZBSDK?: unknown }).ZBSDK).toBe(page);
  const heard: [string, string, string][] = [];
  fake.embedded = heard;
  page.InitSdk(7);
  await fake.advance(5000);
  const said = () => heard.splice(0).map(([receiver, method, text]) => [receiver, method, JSON.parse(text)]);
  expect(said()).toEqual([['ZBSdkHandler', 'InitCallback', { callbackId: 7, type: 'init', res: '{"bSuccess":true}' }]]);

  page.SendMsgToSdk('{"cmd":"/c/getBaseChannelInfo"}');
  const [[, , { res, ...answer }]] = said();
  expect(answer).toEqual({ callbackId: 7, type: 'response' });
  // The answer is JSON within JSON: the text holds `res`, which holds `response`, and each layer
  // is parsed separately.
  expect(JSON.parse(JSON.parse(res).response)).toMatchObject({
    cmd: '/c/getBaseChannelInfoResult',
    data: { channelName: 'zbsdkdemo' },
  });

  page.SendMsgToGame('text', 'Hear', 'Somebody');
  expect(heard).toEqual([['Somebody', 'Hear', 'text']]);
  // With no game around the page, a message is dropped without an exception.
  fake.embedded = null;
  page.SendMsgToGame('nobody is there', 'Hear');
  expect(heard).toHaveLength(1);
});
