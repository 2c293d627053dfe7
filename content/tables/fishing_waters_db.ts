/*
 * Makes one row for each fishing water. Its id doubles as fishPoolId, so it has to match a pool
 * number in fish_random_pool_db.
 */
import { table } from '../schema/table';
import { storyId } from '../talks';

const waters: [id: number, name: string, story: string][] = [
  [1, '上游钓台', 'upper'],
  [2, '中游钓台', 'middle'],
  [3, '下游钓台', 'lower'],
];

export default table(
  'fishing_waters_db',
  waters.map(([id, name, story]) => ({
    id,
    name,
    condition: 'hr<21',
    unlockStoryId: storyId(`waters.${story}`),
    lockStoryId: storyId('waters.closed'),
    fishPoolId: id,
    foward: 1,
  })),
);
