import { EYE_SPEAKS } from '../quests/life';
import { table } from '../schema/table';

/**
 * A single row, whose condition comes from quests/life.
 */
export default table('evil_eye_base_config_db', [
  { id: 1, baseCd: 1440, baseMaxUseCount: 1, baseDuration: 10, condition: EYE_SPEAKS },
]);
