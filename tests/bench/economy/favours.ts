import type { PlotMainTaskRow } from '../../../content/schema';
import { cfg } from '../../../src/cfg';
import { MAIN_TASK_TYPE } from '../../../src/game/manager/mgrTask';

/** what somebody gives, from this day on */
export interface Favour {
  day: number;
  gold: number;
}

const GOLD = 2;
/** when something else than a day begins a task */
const SOON = 12;
const dayIn = (condition = '') => Number(/day(?:>=|==)(\d+)/.exec(condition)?.[1] ?? 0);

/** a step of a task with all that follow it */
function stepsFrom(id: number): PlotMainTaskRow[] {
  const step = cfg.get_plot_main_task_db(id);
  return step ? [step, ...stepsFrom(step.nextId)] : [];
}

/** what the steps of all tasks bring, and calls in which somebody sends something */
export function readFavours(): Favour[] {
  const steps = Object.values(cfg.get_plot_main_task_db_map());
  const later = new Set(steps.map(({ nextId }) => nextId));
  const heads = steps.filter(({ id }) => !later.has(id));
  const tasks = heads.flatMap(({ id }) => {
    const day = dayIn(cfg.get_task_trigger_condition_db(id)?.Condition) || SOON;
    return stepsFrom(id).map(({ rewardItems }, i) => {
      const [, gold = 0] = rewardItems.find(([itemId]) => itemId === GOLD) ?? [];
      return { day: day + i, gold };
    });
  });
  const calls = Object.values(cfg.get_main_task_db_map())
    .filter(({ type }) => type === MAIN_TASK_TYPE.CONDITION)
    .map(({ condition, baseTaskId }) => ({
      day: dayIn(condition),
      gold: cfg.get_base_task_db(baseTaskId)?.addCoin ?? 0,
    }));
  return [...tasks, ...calls.filter(({ gold }) => gold)].sort((one, other) => one.day - other.day);
}
