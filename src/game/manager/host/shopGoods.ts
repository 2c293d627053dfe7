import { cfg } from '../../../cfg';

/** the first goods that a payment code buys, in the table's order */
export function getShopIdByPayId(payId: string | number): number | undefined {
  let found: number | undefined;
  cfg.forDb_shop_template_db((_key, goods) => {
    if (found === undefined && String(goods.payId) === String(payId)) found = goods.id;
  });
  return found;
}
