/*
 * Sends single messages through the translation in both directions and compares the complete
 * outcome. Small tables of adverts, items and goods supply the values that the translation looks
 * up. The first list of cases covers requests to an older host, the second the results it sends
 * back.
 */
import { beforeEach, expect, it } from 'vitest';
import { startTestGame } from '../../test/startTestGame';
import { parseRequestToZbsdk5, parseResponseToZbsdk6 } from './sdk5Protocol';

const ADVERT = { id: 'video_a', advId: '4', displayTime: 0, gravity: '', nativeType: 1, code: 'c' };

beforeEach(() => {
  // Goods 7 and 8 share payment code 2, and the payment case expects 7. Goods 3 cost 6 of item 1,
  // the basis of the purchase case.
  startTestGame({
    ad_event_db: { video_a: ADVERT },
    item_template_db: { 1: { name: '钻石' } },
    shop_template_db: {
      3: { id: 3, name: '鱼饵', category: 2, price: 6, priceUnit: 1, payId: 0 },
      7: { id: 7, name: '大礼包', category: 1, price: 1800, priceUnit: 0, payId: 2 },
      8: { id: 8, name: '后来的', category: 1, price: 1, priceUnit: 0, payId: 2 },
    },
  } as never);
});

const userData = '{"adEventId":"video_a"}';

// A name such as constructor, which plain objects inherit, must pass as an unknown command. Four
// pieces at 6 make the 24 coins of the purchase, while goods that can't be found yield empty texts
// and zeros. User data that isn't JSON comes out as an empty object, and the advert's display time
// of 0 and empty gravity become null.
it.each([
  ['/c/getBaseChannelInfo', { a: 1 }, '/c/getBaseChannelInfo', { a: 1 }],
  ['constructor', { a: 1 }, 'constructor', { a: 1 }],
  ['/c/setVersion', { patchPid: '' }, 'setVersion', { patchPid: '' }],
  [
    '/c/openPay',
    { payId: '2', userData: 'u' },
    '/c/openPay',
    { payId: '2', userData: 'u', payInfo: { payId: '2', shopId: 7 }, userInfo: 'u' },
  ],
  [
    '/c/openAdv',
    { advId: '4', userData },
    '/adv/openAdv',
    { advId: '4', userData, type: 'video', displayTime: null, gravity: null, nativeType: 1, code: 'c' },
  ],
  [
    '/c/openAdv',
    { advId: '9', userData: 'no json' },
    '/adv/openAdv',
    { advId: '9', userData: '{}', type: '', displayTime: null, gravity: null, nativeType: null, code: null },
  ],
  ['/c/megadataServer', ['buyAction', 'a'], '/c/megadataServer', ['buyAction', 'a']],
  ['/c/megadataServer', ['commonEvent', 'e1'], '/d/commonEvent', { eventName: 'e1' }],
  [
    '/c/megadataServer',
    ['gameCoinLost', 2, 5, ''],
    '/d/gameCoinLost',
    { reason: '', coinName: '2', lostNum: 5, totalNum: 0 },
  ],
  [
    '/c/megadataServer',
    ['itemBuy', '3', '4', 'shop'],
    '/d/itemBuy',
    { goodsName: '鱼饵', goodsType: '2', buyAmount: 4, lostCoinNum: 24, coinName: '钻石', buyLocation: 'shop' },
  ],
  [
    '/c/megadataServer',
    ['itemBuy', 'gone', 'x'],
    '/d/itemBuy',
    { goodsName: '', goodsType: '', buyAmount: 0, lostCoinNum: 0, coinName: '', buyLocation: '' },
  ],
])('tells an older host of %s %j', (cmd, data, olderCmd, olderData) => {
  expect(parseRequestToZbsdk5({ cmd, data })).toEqual({ cmd: olderCmd, data: olderData });
});

// The advert's code '2' turns into 0 and '1' into 1, but only under the older command name: a
// result already called /c/openAdvResult keeps its code 2. Without user data no advert is found,
// so advId is 0. The payment case keeps its nested data and gains payId and userData at the top.
it.each([
  ['/adv/advShowResult', { code: '2', userData }, '/c/openAdvResult', { code: 0, userData, advId: '4' }],
  ['/adv/advShowResult', { code: '1' }, '/c/openAdvResult', { code: 1, advId: 0 }],
  ['/c/openAdvResult', { code: 2 }, '/c/openAdvResult', { code: 2 }],
  ['/c/channelInfoResult', { configInfo: '{}' }, '/c/channelInfoResult', { configInfo: '{}', copInfo: '{}' }],
  [
    '/c/payResult',
    { payData: { payInfo: { payId: 2 }, userInfo: 'u' } },
    '/c/payResult',
    { payData: { payInfo: { payId: 2 }, userInfo: 'u' }, payId: 2, userData: 'u' },
  ],
  ['/d/exitGame', {}, '/c/exitGame', {}],
])('understands its %s %j', (olderCmd, olderData, cmd, data) => {
  expect(parseResponseToZbsdk6({ cmd: olderCmd, data: olderData })).toEqual({ cmd, data });
});
