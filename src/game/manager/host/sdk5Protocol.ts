/*
 * Converts messages between the game's commands and those of a host with the older SDK. Each
 * direction looks the command up in its own table, adapts the data where the two forms differ, and
 * writes the outcome back into the message it was given. A command without an entry leaves the
 * message untouched. Payments, adverts and purchases also draw on the game's tables, so those must
 * be loaded before such messages are translated.
 */
import { cfg } from '../../../cfg';
import { isOne, parseRecord, toRecord, type ZBRecord } from '../../../zbsdk/utils/values';
import { getShopIdByPayId } from './shopGoods';

/** Hosts with an older SDK speak another dialect of the same protocol: this translates for them, in both directions. */

interface SdkMessage {
  cmd?: string;
  /**
   * Statistics carry an array whose first element names the event; the other commands translated
   * here carry an object.
   */
  data?: any;
}

/**
 * Entries that map to the same name are not redundant: without one for /c/openPay the request
 * would return early and lack payInfo.
 */
const REQUESTS: ZBRecord = toRecord({
  '/c/setVersion': 'setVersion',
  '/c/openPay': '/c/openPay',
  '/c/exitGame': '/d/exitGame',
  '/c/megadataServer': '/c/megadataServer',
  '/c/useCdkey': '/cdk/useCdkey',
  '/c/openAdv': '/adv/openAdv',
});
/**
 * Keyed by the older name. Here too, the entries with equal names are what lets their data be
 * adapted.
 */
const RESULTS: ZBRecord = toRecord({
  '/c/channelInfoResult': '/c/channelInfoResult',
  '/c/payResult': '/c/payResult',
  '/c/prePayResult': '/c/prePayResult',
  '/cdk/useCdkey': '/c/useCdkey',
  '/adv/advShowResult': '/c/openAdvResult',
  '/d/exitGame': '/c/exitGame',
});
const ADVERT_TYPES: ZBRecord = toRecord({ 1: 'interstitial', 2: 'banner', 4: 'video', 5: 'urladv' });

export const getZbsdk5CmdByZbsdk6CmdForRequest = (cmd: string): string | undefined => REQUESTS[cmd];
export const getZbsdk6CmdByZbsdk5CmdForResponse = (cmd: string): string | undefined => RESULTS[cmd];
/**
 * Object keys are text, so 4 and '4' both give 'video'; an id without an entry gives an empty
 * text.
 */
export const getZbsdk5TypeStrByZbsdk6AdvId = (advId: string | number): string => ADVERT_TYPES[advId] ?? '';

/** Changes the request in place. */
export function parseRequestToZbsdk5<T extends SdkMessage>(request: T): T {
  const cmd = getZbsdk5CmdByZbsdk6CmdForRequest(request.cmd ?? '');
  if (!cmd) return request;
  const data = request.data ?? {};
  // Statistics get a new data value, whereas payments and adverts have fields added to the data
  // object they came with.
  if (cmd === '/c/megadataServer') return Object.assign(request, translateStatistics(data));
  if (cmd === '/c/openPay') {
    // The older fields are added beside payId and userData, which stay. Payment code '2' of goods
    // 7 gives payInfo with payId '2' and shopId 7.
    const { payId, userData } = data;
    Object.assign(data, { payInfo: { payId, shopId: getShopIdByPayId(payId) }, userInfo: userData });
  }
  if (cmd === '/adv/openAdv') translateAdvert(data);
  return Object.assign(request, { cmd, data });
}

/** the kinds of events that have a command of their own there */
const EVENTS: Record<string, [cmd: string, data: (fields: any[]) => ZBRecord]> = {
  gameLevelStart: ['/d/gameLevelStart', ([, levelName]) => ({ levelName: levelName || '' })],
  gameLevelComplete: [
    '/d/gameLevelComplete',
    ([, levelName, isPass, reason]) => ({ levelName: levelName || '', isPass: isPass || '', reason: reason || '' }),
  ],
  gameCoinLost: ['/d/gameCoinLost', (fields) => coinChange(fields, 'lostNum')],
  gameCoinAdd: ['/d/gameCoinAdd', (fields) => coinChange(fields, 'gainNum')],
  itemBuy: ['/d/itemBuy', purchase],
  commonEvent: ['/d/commonEvent', ([, eventName]) => ({ eventName: eventName || '' })],
  commonEventMultiField: ['/d/commonEvent', ([, eventName]) => ({ eventName: eventName || '' })],
};

function translateStatistics(fields: any): SdkMessage {
  const name = Array.isArray(fields) ? String(fields[0]) : '';
  // Checking own keys keeps inherited names like constructor from being taken for an event. Events
  // without an entry, and data that isn't an array, go out under the general command unchanged.
  if (!Object.hasOwn(EVENTS, name)) return { cmd: '/c/megadataServer', data: fields };
  const [cmd, data] = EVENTS[name];
  return { cmd, data: data(fields) };
}

/**
 * The event name in front is skipped. Fields of 2, 5 and an empty reason with the key lostNum give
 * coinName '2', lostNum 5 and totalNum 0.
 */
function coinChange([, coinName, amount, reason]: any[], amountKey: string): ZBRecord {
  return { reason: reason || '', coinName: String(coinName), [amountKey]: amount || 0, totalNum: 0 };
}

/** Goods that are no longer sold have no name and no price. */
function purchase([, goodsId, amount, place]: any[]): ZBRecord {
  // Ids and amounts may arrive as text: '3' and '4' at a price of 6 give lostCoinNum 24. An id
  // that isn't a number finds no row, and such an amount counts as 0.
  const goods = cfg.getRow('shop_template_db', Number.parseInt(goodsId, 10));
  const buyAmount = Number.parseInt(amount, 10) || 0;
  return {
    goodsName: goods?.name ?? '',
    goodsType: String(goods?.category ?? ''),
    buyAmount,
    lostCoinNum: (goods?.price ?? 0) * buyAmount,
    coinName: (goods && cfg.getRow('item_template_db', goods.priceUnit)?.name) ?? '',
    buyLocation: place || '',
  };
}

/**
 * The advert's row is found by the adEventId inside userData, not by advId. Missing values are set
 * to null because JSON would drop undefined ones, and userData is written anew from its parsed
 * form, so unreadable text leaves as '{}'.
 */
function translateAdvert(data: ZBRecord): void {
  const userData = parseRecord(data.userData);
  const event: ZBRecord = cfg.getRow('ad_event_db', userData.adEventId) ?? {};
  Object.assign(data, {
    type: getZbsdk5TypeStrByZbsdk6AdvId(data.advId),
    displayTime: event.displayTime > 0 ? event.displayTime : null,
    gravity: event.gravity || null,
    userData: JSON.stringify(userData),
    advId: data.advId || '',
    nativeType: event.nativeType ?? null,
    code: event.code ?? null,
  });
}

/** Changes the result in place. */
export function parseResponseToZbsdk6<T extends SdkMessage>(result: T): T {
  const cmd = getZbsdk6CmdByZbsdk5CmdForResponse(result.cmd ?? '');
  if (!cmd) return result;
  const data = result.data ?? {};
  if (cmd === '/c/channelInfoResult') data.copInfo = data.configInfo;
  if (cmd === '/c/payResult' || cmd === '/c/prePayResult') {
    // The older host nests these two; without payData both come out undefined.
    const { payInfo, userInfo } = data.payData ?? {};
    Object.assign(data, { payId: payInfo?.payId, userData: userInfo });
  }
  if (cmd === '/c/openAdvResult') {
    // The advert's id is looked up again through the event in userData. With no event or no row it
    // becomes 0, and any code other than one becomes 0 as well.
    const { adEventId = 0 } = parseRecord(data.userData);
    const advId = cfg.getRow('ad_event_db', adEventId)?.advId ?? 0;
    Object.assign(data, { code: isOne(data.code) ? 1 : 0, advId });
  }
  return Object.assign(result, { cmd, data });
}
