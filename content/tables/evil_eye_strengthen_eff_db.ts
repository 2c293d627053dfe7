import { eyeStrengths } from '../quests/life';
import { table } from '../schema/table';

/**
 * The rows are written in quests/life, beside the eye's tasks.
 */
export default table('evil_eye_strengthen_eff_db', eyeStrengths);
