/*
 * Splits fish 6101 to 6115 between two buyers, with no fish in both lists.
 */
import { table } from '../schema/table';

export default table('sea_food_market', [
  { id: 1, name: '海哥鱼摊', willBuyFishIds: [6101, 6102, 6103, 6104, 6106, 6109, 6114, 6115] },
  { id: 2, name: '稀罕河鲜', willBuyFishIds: [6105, 6107, 6108, 6110, 6111, 6112, 6113] },
]);
