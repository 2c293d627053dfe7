import { mainTasks } from '../quests/nightCalls';
import { table } from '../schema/table';

export default table('main_task_db', mainTasks);
