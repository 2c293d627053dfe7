/*
 * Runs the shop on a few small tables and reads the result back as amounts of items the player
 * holds. Tips are caught in two lists instead of being shown, so a test can compare what was
 * announced with what was given. Payments enter as messages, and redeemed codes enter through the
 * table of SDK result handlers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { host } from '../../../engine';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { startTestGame } from '../../test/startTestGame';
import { mgrPlayer } from '../mgrPlayer';
import { mgrSdk } from './mgrSdk';
import { mgrShop } from './mgrShop';
import { sdkResultHandlers } from './sdkResults';

const DIAMOND = 1;
const GOLD = 2;
/**
 * Goods 1 and 2 share payment code 9, and the payments below deliver goods 1. Goods 4 are priced
 * in item 99, which has no row in the item table.
 */
const tables = {
  item_template_db: { 1: { id: 1, name: '钻石' }, 2: { id: 2, name: '金币' }, 3: { id: 3, name: '券' } },
  shop_template_db: {
    1: { id: 1, category: 1, order: 1, price: 6, priceUnit: 0, payId: 9, items: [[GOLD, 300, false]] },
    2: { id: 2, category: 1, order: 1, price: 6, priceUnit: 0, payId: 9, items: [[GOLD, 5, false]] },
    3: {
      id: 3,
      category: 2,
      order: 5,
      price: 30,
      priceUnit: DIAMOND,
      payId: 0,
      items: [
        [GOLD, 100, false],
        [3, 1, true],
      ],
    },
    4: { id: 4, category: 2, order: 1, price: 1, priceUnit: 99, payId: 0, items: [] },
  },
};
const held = () => [DIAMOND, GOLD, 3].map((id) => mgrPlayer.getItemAmount(id));

let received: unknown[];
let said: string[];

beforeEach(() => {
  vi.restoreAllMocks();
  startTestGame(tables);
  mgrPlayer.loadRecord();
  mgrShop.onLoad();
  // The spies look these lists up when they are called, so each test starts with empty ones.
  received = [];
  said = [];
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation((...item) => void received.push(item));
  vi.spyOn(mgrTip, 'showMsgTip').mockImplementation((text) => void said.push(text));
});

test('goods paid in items cost exactly their price, and too little buys nothing', () => {
  mgrPlayer.addItemAmount(DIAMOND, 30, '');
  expect(mgrShop.requestBuy(3)).toBe(true);
  // The price of 30 takes the diamonds to exactly 0. Item 3 is handed over too, but its flag is
  // true, so only the gold is announced.
  expect([held(), received]).toEqual([[0, 100, 1], [[GOLD, 100]]]);
  mgrShop.requestBuy(3);
  expect([held(), said]).toEqual([[0, 100, 1], ['[钻石]不足']]);
  expect(mgrShop.requestBuy(4)).toBe(false);
  // Order 5 puts goods 3 first; the other three tie at order 1 and follow by id.
  expect(mgrShop.getAllShopItemListByCategory([1, 2]).map(({ id }) => id)).toEqual([3, 1, 2, 4]);
});

test('a payment is delivered once it is confirmed, also a late one; unknown goods are reported, not counted', () => {
  const action = vi.spyOn(mgrSdk, 'statisOnBuyAction').mockImplementation(() => {});
  const error = vi.spyOn(host, 'error').mockImplementation(() => {});
  const pay = (name: string, bSuccessful: boolean, payId: number) => MsgHandler.sendMsg(name, { bSuccessful, payId });
  pay('MSG_SDK_PAY_RESULT', false, 9);
  pay('MSG_SDK_PAY_RESULT', true, 77);
  // The failed payment leaves no trace; only the unknown code 77 reports an error.
  expect([held(), error.mock.calls.length, action.mock.calls.length]).toEqual([[0, 0, 0], 1, 0]);
  pay('MSG_SDK_PAY_RESULT', true, 9);
  pay('MSG_SDK_PRE_PAY_RESULT', true, 9);
  // Both confirmations deliver 300 gold, which makes 600, and only the late one shows a tip.
  expect([held(), said]).toEqual([[0, 600, 0], ['补发订单...']]);
  expect(action.mock.calls).toEqual([
    ['', '1', 2],
    ['补发订单', '1', 2],
  ]);
});

test('a code pays what is sound in its answer', () => {
  // Numbers written as text count, so '3' and '2' give two of item 3. The entries without a count,
  // without an item or without content add nothing.
  const data = [{ goodsid: GOLD, count: 50 }, null, { goodsid: 3 }, { goodsid: '3', count: '2' }, { count: 7 }];
  sdkResultHandlers().get('/c/useCdkey')?.({ code: 1, message: '兑换成功', data });
  expect([held(), said]).toEqual([[0, 50, 2], ['兑换成功']]);
});
