import { eyeTasks } from '../quests/life';
import { table } from '../schema/table';
import { storyId } from '../talks';

/**
 * Built with storyId, like the eye's rows in base_task_db.
 */
export default table('evil_eye_task_db', eyeTasks(storyId));
