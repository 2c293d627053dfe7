/*
 * Gets the chapter rows from chainRows, which is handed storyId to use.
 */
import { chainRows } from '../quests/chapters';
import { table } from '../schema/table';
import { storyId } from '../talks';

export default table('plot_main_task_db', chainRows(storyId));
