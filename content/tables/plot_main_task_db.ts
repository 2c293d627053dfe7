import { chainRows } from '../quests/chains';
import { table } from '../schema/table';
import { storyId } from '../talks';

export default table(
  'plot_main_task_db',
  chainRows((name) => storyId(`quests.${name}`)),
);
