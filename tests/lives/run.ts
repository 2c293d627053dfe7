/**
 * Plays many lives by chance, without a screen, and tells what went wrong and what nobody came to:
 * node tools/run.mjs tests/lives/run.ts [lives] [days] [first seed]
 */
import { cfg } from '../../src/cfg';
import { Chronicle, Life, loadWorld } from './Life';

export async function main([lives = '100', days = '60', first = '1']: string[]): Promise<number> {
  await loadWorld();
  const chronicle = new Chronicle();
  const started = performance.now();
  for (let seed = Number(first); seed < Number(first) + Number(lives); seed++)
    new Life(seed, chronicle).live(Number(days));
  const { faults, nights, restarts, reloads, rewarded, stages, paid, calls, events } = chronicle;
  const missed = Object.keys(cfg.get_plot_main_task_db_map()).filter((id) => !rewarded.has(Number(id)));
  console.log(`${lives} lives, ${nights} nights, ${reloads} reloads, ${restarts} days begun anew`);
  console.log(`${Math.round(performance.now() - started)} ms`);
  console.log(`steps that nobody finished: ${missed.join(' ') || 'none'}`);
  const unheard = Object.values(cfg.get_main_task_db_map()).filter(({ id, type }) => type === 1 && !calls.has(id));
  console.log(`calls that nobody heard: ${unheard.map(({ id }) => id).join(' ') || 'none'}`);
  const unseen = Object.values(cfg.get_special_event_db_map()).filter(({ desc }) => !events.has(desc));
  console.log(`events that nobody saw: ${unseen.map(({ id }) => id).join(' ') || 'none'}`);
  console.log(`stages: ${[...stages].join(' ')}; debts paid: ${paid.size}`);
  for (const fault of faults.slice(0, 20)) console.log(fault.slice(0, 1500));
  if (faults.length) console.log(`${faults.length} faults`);
  return faults.length ? 1 : 0;
}
