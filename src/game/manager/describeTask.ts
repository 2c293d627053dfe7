import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';
import { mgrNpc } from './mgrNpc';
import { E_TASK_STATE, mgrTask } from './mgrTask';
import { mgrPlot } from './plot/mgrPlot';
import { messageBefore, missingFor } from './plot/whereTo';

type Step = Tables['plot_main_task_db'];

/** numbers from here on mean "very many" and are not shown */
const BEYOND_COUNTING = 10 ** 8;

/** What a task asks for now: how far its step has come, what is missing, who has the reward, or how long to wait. */
export function describeTask(step: Step): string {
  const state = mgrPlot.getTaskState(step.id);
  if (state === E_TASK_STATE.Finished && step.finisTaskNpcTag) {
    const npc = cfg.get_plot_npc_db(mgrNpc.getNpcIdByNpcTag(step.finisTaskNpcTag) ?? 0);
    return `做好了，找${npc?.nickName ?? '人'}`;
  }
  const bWaiting = state < E_TASK_STATE.Executing || !Condition.tryAnalysisCondition(step.openCondition);
  if (bWaiting && step.tip) return step.tip;
  const missing = cfg.get_item_template_db(missingFor(step));
  if (missing && state === E_TASK_STATE.Executing) return `还缺${missing.name}`;
  const before = messageBefore(step);
  if (before?.tip) return `${before.tip} ${mgrTask.getBaseTaskProgress(before.baseTaskId[0]).join('/')}`;
  const [done, wanted] = mgrTask.getBaseTaskProgress(step.baseTaskId);
  const [from, to] = wanted < BEYOND_COUNTING ? [Math.floor(done), wanted] : [0, 1];
  return step.shortDesc.replace('%c', String(from)).replace('%m', String(to));
}
