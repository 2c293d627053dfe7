/*
 * A single row of settings; inBoxes comes from the talks.
 */
import { table } from '../schema/table';
import { inBoxes } from '../talks/inBoxes';

export default table('lottery_base_config_db', [{ id: 1, goldRatio: 0.015, goldMoney: 20, price: 50, inBoxes }]);
