/*
 * Lists what the shop sells in two categories; order starts again at 1 in each. Entries in items
 * begin with item id and amount.
 */
import { table } from '../schema/table';

export default table('shop_template_db', [
  { id: 1, category: 1, order: 1, name: '一小袋金币', price: 6, priceUnit: 0, payId: 1, items: [[2, 3000, false]] },
  { id: 2, category: 1, order: 2, name: '一大袋金币', price: 18, priceUnit: 0, payId: 2, items: [[2, 10000, false]] },
  { id: 11, category: 2, order: 1, name: '一杯运动饮料', price: 30, priceUnit: 2, payId: 0, items: [[1042, 1, false]] },
]);
