import { questStories } from '../quests/stories';
import { compileTalks, find } from './compile';
import guQinghe from './guQinghe';
import jiangXiaoyu from './jiangXiaoyu';
import { leisure } from './leisure';
import { market } from './market';
import { places } from './places';
import suWanqing from './suWanqing';
import { workers } from './workers';
import xuZhixia from './xuZhixia';

/** All that is said in the streets, as rows of the tables. */
export const talks = compileTalks([
  suWanqing,
  xuZhixia,
  guQinghe,
  jiangXiaoyu,
  ...market,
  ...workers,
  ...leisure,
  ...places,
  questStories,
]);

/** Number of a story by its name: "quests.welcome". */
export const storyId = (name: string): number => find(talks.storyIds, name);
