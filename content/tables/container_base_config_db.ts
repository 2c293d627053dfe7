import { table } from '../schema/table';

/**
 * A single row of settings, with two to four bidders as range.
 */
export default table('container_base_config_db', [
  { id: 1, dailyRefreshCount: 1, auctionNpcNumRange: [2, 4], auctionWaitTime: 10 },
]);
