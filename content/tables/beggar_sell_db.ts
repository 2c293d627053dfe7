import { table } from '../schema/table';

/**
 * Prices may be fractions. Item 104 can also come from fishing and from drop 4.
 */
export default table('beggar_sell_db', [
  { id: 101, desc: '废纸杯', sellPrice: 1, Condition: '' },
  { id: 102, desc: '废纸团', sellPrice: 0.5, Condition: '' },
  { id: 103, desc: '废旧金属', sellPrice: 2.2, Condition: '' },
  { id: 104, desc: '空瓶子', sellPrice: 1.5, Condition: '' },
]);
