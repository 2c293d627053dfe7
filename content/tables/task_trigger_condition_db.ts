import { chainTriggers } from '../quests/chains';
import { table } from '../schema/table';

export default table('task_trigger_condition_db', chainTriggers);
