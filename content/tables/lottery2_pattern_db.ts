/*
 * Patterns 1 to 6 have a separate gold icon; 9999 uses one icon for both and sets bGetAll.
 */
import { table } from '../schema/table';

export default table('lottery2_pattern_db', [
  ...[1, 2, 3, 4, 5, 6].map((id) => ({
    id,
    icon: `2d/ui/lottery2/pattern${id}`,
    goldIcon: `2d/ui/lottery2/goldPattern${id}`,
    bGetAll: false,
  })),
  { id: 9999, icon: '2d/ui/lottery2/pattern9999', goldIcon: '2d/ui/lottery2/pattern9999', bGetAll: true },
]);
