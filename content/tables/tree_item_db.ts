/*
 * Lists three mushrooms by item id, each with 24 for qualityGuaranteeHour.
 */
import { table } from '../schema/table';

export default table('tree_item_db', [
  { id: 5019, name: '小蘑菇', qualityGuaranteeHour: 24 },
  { id: 5020, name: '红伞伞', qualityGuaranteeHour: 24 },
  { id: 5021, name: '鸡油菌', qualityGuaranteeHour: 24 },
]);
