import { chatTasks } from '../phone/chats';
import { chainTasks } from '../quests/chapters';
import { dayCallTasks } from '../quests/dayCalls';
import { nightTasks } from '../quests/debts';
import { eyeBaseTasks, lifeTasks } from '../quests/life';
import { followedAdvice } from '../quests/targets';
import { table } from '../schema/table';
import { storyId, talks } from '../talks';

export default table('base_task_db', [
  ...nightTasks,
  ...dayCallTasks,
  ...lifeTasks,
  ...eyeBaseTasks(storyId),
  ...chainTasks,
  ...chatTasks,
  ...talks.heard,
  ...followedAdvice,
]);
