/*
 * Sells the goods of the shop table for items the player holds or for real money, and adds what
 * codes are redeemed for. A price in items is settled at once, while a price in money only starts
 * a payment that a later message completes; both ways end in the same delivery step. Redeemed
 * codes bypass the goods table and add their items directly. The listeners for payments and codes
 * exist only after onLoad has run.
 */
import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { host } from '../../../engine';
import { Manager } from '../../../zbframework/manager/Manager';
import { MsgHandler } from '../../../zbframework/manager/MsgHandler';
import { mgrTip } from '../../../zbframework/manager/mgrTip';
import { Const } from '../../Const';
import { openFeature } from '../../openFeature';
import { mgrGuide } from '../mgrGuide';
import { mgrPlayer } from '../mgrPlayer';
import { mgrRecord } from '../mgrRecord';
import { asRecord, toNumber } from '../storedData';
import { mgrSdk } from './mgrSdk';
import { getShopIdByPayId } from './shopGoods';

type Goods = Tables['shop_template_db'];

interface PayResult {
  bSuccessful: boolean;
  payId: string | number;
}

const BOUGHT = '购买';
const SPENT = '购买消耗';
const REDEEMED = '兑换';
const DELIVERED_LATE = '补发订单';
const PAID_WITH_MONEY = 2;

/** Sells goods for what outlives every game, or for real money, and hands over what codes are redeemed for. */
export class mgrShop extends Manager {
  private static _lastTime = 0;

  /** goods that a payment code buys */
  static getShopIdByPayId = getShopIdByPayId;

  static override onLoad(): void {
    super.onLoad();
    this.loadRecord();
    MsgHandler.registerListeners(this, {
      MSG_SDK_PAY_RESULT: (result: PayResult) => this.onPaid(result, ''),
      // The tip depends on success because failed late payments come through here as well; onPaid
      // then drops them silently.
      MSG_SDK_PRE_PAY_RESULT: (result: PayResult) => {
        if (result.bSuccessful) mgrTip.showMsgTip('补发订单...');
        this.onPaid(result, DELIVERED_LATE);
      },
      MSG_SDK_USE_CDK_SUCCESSFUL: this.onRedeemed,
    });
  }

  static override loadRecord(): void {
    super.loadRecord();
    this._lastTime = toNumber(asRecord(mgrRecord.getData('shop'))._lastTime);
  }

  static override saveRecord(): void {
    mgrRecord.setData('shop', { _lastTime: this._lastTime });
  }

  /**
   * Higher order comes first and equal order falls back to the lower id, so the sequence is
   * stable. The sequence of the categories asked for plays no part, and an empty list finds
   * nothing.
   */
  static getAllShopItemListByCategory(categories: readonly number[] = []): Goods[] {
    return Object.values(cfg.get_shop_template_db_map())
      .filter(({ category }) => categories.includes(category))
      .sort((a, b) => b.order - a.order || a.id - b.id);
  }

  // ---- buying

  /** false when the goods are priced in something that doesn't exist */
  static requestBuy(shopId: number): boolean {
    const goods = cfg.get_shop_template_db(shopId);
    // Unknown goods also answer true, so true doesn't mean that anything was bought.
    if (!goods) return true;
    const { price, priceUnit, payId } = goods;
    // A price unit of 0 stands for real money. Nothing is handed over here: the goods follow in
    // onPaid, which finds them again by their payment code.
    if (!priceUnit) {
      mgrSdk.openPay(payId);
      return true;
    }
    if (!cfg.get_item_template_db(priceUnit)) return false;
    // Having exactly the price is enough: 30 held against a price of 30 leaves 0. This check must
    // come before the deduction, which doesn't look at the balance itself.
    if (mgrPlayer.getItemAmount(priceUnit) < price) {
      this.tipItemNotEnough(priceUnit);
      this.tryOpenShop(priceUnit);
      return true;
    }
    mgrPlayer.addItemAmount(priceUnit, -price, SPENT);
    this.responseBuy(shopId);
    return true;
  }

  /** hands the goods over */
  static responseBuy(shopId: number): void {
    const goods = cfg.get_shop_template_db(shopId);
    if (!goods) return;
    for (const [itemId, amount, bNoTip] of goods.items) give(itemId, amount, BOUGHT, Boolean(bNoTip));
    MsgHandler.sendMsg('MSG_SHOP_BUY_SUCCESSED', { shopId });
    mgrSdk.statisOnItemBought(shopId, 1, '');
  }

  /**
   * Both payment messages end here and differ only in the reason passed to the statistics. A
   * payment code that belongs to no goods is logged and delivers nothing.
   */
  private static onPaid({ bSuccessful, payId }: PayResult, reason: string): void {
    if (!bSuccessful) return;
    const shopId = getShopIdByPayId(payId);
    if (shopId === undefined) {
      host.error(`a payment for goods that the shop doesn't know: ${payId}`);
      return;
    }
    this.responseBuy(shopId);
    // The record is forced only after the delivery, so that it includes the new items.
    mgrRecord.forceRecord();
    mgrSdk.statisOnBuyAction(reason, String(shopId), PAID_WITH_MONEY);
  }

  private static onRedeemed({ items }: { items: { itemId: number; amount: number }[] }): void {
    for (const { itemId, amount } of items) give(itemId, amount, REDEEMED, false);
    // An answer without items changed nothing, so it forces no record.
    if (items.length) mgrRecord.forceRecord();
  }

  // ---- too little of something

  static tipItemNotEnough(itemId: number = Const.ITEM_ID_GOLD): void {
    // An item without a row has no name to show, so no tip appears.
    const item = cfg.get_item_template_db(itemId);
    if (item) mgrTip.showMsgTip(`[${item.name}]不足`);
  }

  static tryOpenShop(itemId: number = Const.ITEM_ID_GOLD): void {
    if (!mgrGuide.isGuiding() && this.canSupplyItem(itemId)) openFeature('vAdFreeEnergyDialog');
  }

  /** whether anybody offers more of an item; nobody does */
  static canSupplyItem(_itemId: number): boolean {
    return false;
  }
}

/**
 * The amount is added either way; bNoTip only silences the announcement.
 */
function give(itemId: number, amount: number, reason: string, bNoTip: boolean): void {
  mgrPlayer.addItemAmount(itemId, amount, reason);
  if (!bNoTip) mgrTip.addGotItemTip(itemId, amount);
}
