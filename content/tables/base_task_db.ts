import { chainTasks } from '../quests/chapters';
import { eyeBaseTasks, lifeTasks } from '../quests/life';
import { callTasks } from '../quests/nightCalls';
import { table } from '../schema/table';
import { storyId, talks } from '../talks';

export default table('base_task_db', [
  ...callTasks,
  ...lifeTasks,
  ...eyeBaseTasks(storyId),
  ...chainTasks,
  ...talks.heard,
]);
