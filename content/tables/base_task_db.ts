import { chatTasks } from '../phone/chats';
import { chainTasks } from '../quests/chapters';
import { dayCallTasks } from '../quests/dayCalls';
import { nightTasks } from '../quests/debts';
import { eyeBaseTasks, lifeTasks } from '../quests/life';
import { followedAdvice } from '../quests/targets';
import { thoughtTasks } from '../quests/thoughts';
import { table } from '../schema/table';
import { storyId, talks } from '../talks';

/**
 * Joins the tasks of quests, chats and talks into one table; the rows themselves are kept in those
 * modules. The eye tasks are built here, because they need storyId from the talks.
 */
export default table('base_task_db', [
  ...nightTasks,
  ...dayCallTasks,
  ...lifeTasks,
  ...thoughtTasks,
  ...eyeBaseTasks(storyId),
  ...chainTasks,
  ...chatTasks,
  ...talks.heard,
  ...followedAdvice,
]);
