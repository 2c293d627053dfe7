import { table } from '../schema/table';

export default table('evil_eye_base_config_db', [{ id: 1, baseCd: 120, baseMaxUseCount: 1, baseDuration: 30 }]);
