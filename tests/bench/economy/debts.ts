import { cfg } from '../../../src/cfg';
import { MAIN_TASK_TYPE } from '../../../src/game/manager/mgrTask';

export interface Debt {
  /** the evening's step of the main line */
  step: number;
  amount: number;
  /** in which 钱有财 asks for it */
  messageId: number;
}

/** Some evenings begin with other words for other people, who owe as much. */
export function readDebts(): Debt[] {
  const calls = Object.values(cfg.get_main_task_db_map()).filter(({ type }) => type === MAIN_TASK_TYPE.NIGHT);
  const debts = calls.map(({ taskProgress: step, baseTaskId }): [number, Debt] => {
    const { exeValue = 0, param = '' } = cfg.get_base_task_db(baseTaskId) ?? {};
    return [step, { step, amount: exeValue, messageId: Number(param) }];
  });
  return [...new Map(debts).values()].sort((one, other) => one.step - other.step);
}
