/*
 * Joins the tasks of night and day into one table, night first.
 */
import { dayMainTasks } from '../quests/dayCalls';
import { nightMainTasks } from '../quests/debts';
import { table } from '../schema/table';

export default table('main_task_db', [...nightMainTasks, ...dayMainTasks]);
