import type { Tables } from '../../../content/schema';
import { mgrTask } from './mgrTask';

/** numbers from here on mean "very many" and are not shown */
const BEYOND_COUNTING = 10 ** 8;

/** The short text of a step, with how far it has come. */
export function describeTask({ shortDesc, baseTaskId }: Tables['plot_main_task_db']): string {
  const [done, wanted] = mgrTask.getBaseTaskProgress(baseTaskId);
  const [from, to] = wanted < BEYOND_COUNTING ? [Math.floor(done), wanted] : [0, 1];
  return shortDesc.replace('%c', String(from)).replace('%m', String(to));
}
