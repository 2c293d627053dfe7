/*
 * Publishes the triggers derived from the quest chapters, unchanged, as a table.
 */
import { chainTriggers } from '../quests/chapters';
import { table } from '../schema/table';

export default table('task_trigger_condition_db', chainTriggers);
