/*
 * Turns one condition into a list of fault texts. Whitespace or a random term that can't be drawn
 * ends the check with a single text. Otherwise the parsed attributes are looked up one by one, and
 * where an argument names a row, the has callback decides whether that row exists.
 */
import type { TableName } from '../../../../content/schema';
import { findAttribute } from '../conditionAttributes';
import { drawRandomTerms, parseCondition } from '../conditionParser';

/** Attributes whose first argument names a row. */
const ARGUMENTS: Record<string, TableName> = {
  isHaveBuffId: 'buff_db',
  ISHAVESOMEBODYWECHAT: 'plot_npc_db',
  GETITEMAMOUNT: 'item_template_db',
  BASESTATE: 'base_task_db',
  ISLIFESTAGEREWARDED: 'life_stage_db',
  GETCURACCIDENTTYPE: 'love_npc_db',
  ISCANTRIGGERLOVEEVENT: 'love_npc_db',
  NPCSTAGEPASSDAY: 'plot_npc_db',
  NPCSTAGE: 'plot_npc_db',
  PLOTMAINSTATE: 'plot_main_task_db',
  SERIES_TASK_TRIGGER_ABLE: 'task_trigger_condition_db',
};

/** What is wrong with a condition of the tables, one text each. */
export function faultsOf(condition: string, has: (table: TableName, id: string | number) => boolean): string[] {
  if (!condition) return [];
  if (/\s/.test(condition)) return ['条件中有空格'];
  let drawn: string;
  try {
    // Handing back from keeps chance out, so a condition gives the same faults at each check.
    drawn = drawRandomTerms(condition, (from) => from);
  } catch (error) {
    return [(error as Error).message];
  }
  const faults: string[] = [];
  const { attributes, compares } = parseCondition(drawn);
  if (!compares) faults.push('有一部分没有比较符号');
  for (const name of attributes) {
    const call = findAttribute(name);
    if (!call) {
      // texts to compare with look like attributes
      if (!/^[A-Z_]+$/.test(name)) faults.push(`不认识的属性: ${name}`);
      continue;
    }
    // GETITEMAMOUNT(5) asks has for 5 in item_template_db; calls that ARGUMENTS doesn't list are
    // left unchecked.
    const target = ARGUMENTS[call.name];
    if (target && !has(target, call.args[0])) faults.push(`${name}: ${target}中没有${call.args[0]}`);
  }
  return faults;
}
