import type { Tables } from '../../../../content/schema';
import { cfg } from '../../../cfg';
import { Condition } from '../Condition';
import { E_TASK_MESSEGE } from '../E_TASK_MESSEGE';
import { type Goal, meetingPoint } from '../meetingPoint';
import { mgrBag } from '../mgrBag';
import { mgrFishing } from '../mgrFishing';
import { E_TASK_STATE } from '../mgrTask';
import { finds } from './finds';
import { mgrPlot } from './mgrPlot';
import { plotChats } from './plotChats';

type Step = Tables['plot_main_task_db'];

/** before bedtime */
const LATE = 21;
const PIER = 'pier';
const ROD = { itemId: 6003, lender: 'NPCJiangNan' };

/** Where a task goes on now; nothing for what can be done anywhere, or on another day. */
export function whereTo(taskId: number): Goal | undefined {
  const awaited = mgrPlot.getAwaitedStep(taskId);
  if (awaited) return isDueToday(awaited) ? placeNamed(awaited.executeTaskNpcTag) : undefined;
  const step = cfg.get_plot_main_task_db(taskId);
  if (!step) return undefined;
  if (mgrPlot.getTaskState(taskId) === E_TASK_STATE.Finished) return placeNamed(step.finishTaskPathPoint);
  // nobody has anything to offer yet
  if (!Condition.tryAnalysisCondition(step.openCondition)) return undefined;
  const place = placeNamed(missingFor(step) ? sourceFor(step) : step.receiveTaskPathPointId);
  const [baseTaskId = step.baseTaskId] = messageBefore(step)?.baseTaskId ?? [];
  return place ?? finds.placeOf({ ...step, baseTaskId });
}

const placeNamed = (pathPoint: string) => (pathPoint ? meetingPoint(pathPoint) : undefined);

/** what has to be fetched first, the simplest that will do; 0 when nothing is missing */
export function missingFor(step: Step): number {
  const { bringItemIds } = step;
  if (bringItemIds.some((itemId) => mgrBag.getItemAmount(itemId))) return 0;
  return needsRod(step) ? ROD.itemId : (bringItemIds.at(-1) ?? 0);
}

const sourceFor = (step: Step) => (needsRod(step) ? ROD.lender : step.bringPathPoint);

/** what has to be fished can't be had with bare hands, nor what somebody waits for who is to write */
const needsRod = (step: Step) =>
  !mgrFishing.getFishRodId() &&
  (step.bringItemIds.length ? step.bringPathPoint.startsWith(PIER) : messageBefore(step)?.baseTaskId.some(isFished));

const isFished = (baseTaskId: number) => cfg.get_base_task_db(baseTaskId)?.exeMsg === E_TASK_MESSEGE.MSG_FISHING;

/** only an hour is missing */
const isDueToday = ({ condition }: Step) =>
  Condition.tryAnalysisCondition(condition, (name) => (name === 'hr' ? LATE : undefined));

/** whose messages a step waits for, 0 for nobody's */
export function letterFrom(taskId: number): number {
  const task = cfg.get_base_task_db(cfg.get_plot_main_task_db(taskId)?.baseTaskId ?? 0);
  return task?.exeMsg === E_TASK_MESSEGE.MSG_CHAT_WITH_PLOT_NPC ? Number(task.param) : 0;
}

/** what whoever is to write waits for, before they come to what the step is about */
export const messageBefore = ({ id }: Step) => plotChats.getAwaitedMessage(letterFrom(id));
