/*
 * Builds lookups from the tables for the checks: chains by their first step, rows by a tag or a
 * joined key, and the set of options in use. Nothing is kept between calls; each one reads the
 * tables again.
 */
import type { NpcFeedbackRow, StonePriceRow } from '../../../../content/schema';
import type { CheckRun } from './ConfigCheck';
import { REFERENCES } from './references';

/** First step of the chain that each plot task belongs to. */
export function chainHeads(run: CheckRun): Map<number, number> {
  const next = new Map<number, number>();
  const followers = new Set<number>();
  run.each('plot_main_task_db', (task) => {
    next.set(task.id, task.nextId);
    if (task.nextId) followers.add(task.nextId);
  });
  const heads = new Map<number, number>();
  for (const head of next.keys()) {
    if (followers.has(head)) continue;
    // `heads.has` stops a chain that runs back into itself, and leaves a step shared by two chains
    // to the first. With 1 → 2 → 0 both get head 1; a closed ring has no first step and is missing
    // from the result.
    for (let id: number | undefined = head; id && next.has(id) && !heads.has(id); id = next.get(id))
      heads.set(id, head);
  }
  return heads;
}

export function feedbackByTag(run: CheckRun): Map<string, NpcFeedbackRow> {
  const rows = new Map<string, NpcFeedbackRow>();
  run.each('fix_NPC_feedback_db', (row) => rows.set(row.npcTag, row));
  return rows;
}

/** Prices by "stone_material". */
export function stonePrices(run: CheckRun): Map<string, StonePriceRow> {
  const prices = new Map<string, StonePriceRow>();
  run.each('stone_price_db', (row) => prices.set(`${row.stoneId}_${row.materialId}`, row));
  return prices;
}

/** options that somebody on the map or in a story, chat or message has */
export function offeredOptions(run: CheckRun): Set<number> {
  const offered = new Set<number>();
  run.each('fix_NPC_option_condition_db', ({ option }) => {
    for (const id of option ?? []) offered.add(Number(id));
  });
  for (const { table, target, pick } of REFERENCES)
    if (target === 'fix_NPC_option_db')
      run.each(table, (row) => pick(row).forEach((id) => void offered.add(Number(id))));
  return offered;
}
