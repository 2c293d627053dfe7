/**
 * Plays many lives by chance, without a screen, and tells what went wrong and what nobody came to:
 * node tools/run.mjs tests/lives/run.ts [lives] [days] [first seed] [caring]
 * Caring ones do what the game suggests; of them it is told on which day they came to the end and fell in love.
 */
import { cfg } from '../../src/cfg';
import { CaringLife } from './CaringLife';
import { Chronicle, Life, loadWorld } from './Life';

/** a bowl of noodles, and with it the end */
const LAST_STEP = 1524;
const LAST_WORDS = 10;

export async function main([lives = '100', days = '60', first = '1', temper = '']: string[]): Promise<number> {
  await loadWorld();
  const chronicle = new Chronicle();
  const started = performance.now();
  const Player = temper === 'caring' ? CaringLife : Life;
  for (let seed = Number(first); seed < Number(first) + Number(lives); seed++)
    new Player(seed, chronicle).live(Number(days));
  const { faults, nights, restarts, reloads, rewarded, stages, paid, calls, events } = chronicle;
  const missed = Object.keys(cfg.get_plot_main_task_db_map()).filter((id) => !rewarded.has(Number(id)));
  console.log(`${lives} lives, ${nights} nights, ${reloads} reloads, ${restarts} days begun anew`);
  console.log(`${Math.round(performance.now() - started)} ms`);
  const daysOf = (reached?: Map<number, number>) => [...(reached?.values() ?? [])].join(' ') || 'never';
  console.log(`the end on day: ${daysOf(rewarded.get(LAST_STEP))}; somebody's love: ${daysOf(chronicle.lovers)}`);
  console.log(`the last words on day: ${daysOf(chronicle.thoughts.get(LAST_WORDS))}`);
  if (temper)
    for (const [step, reached] of [...rewarded].sort(([a], [b]) => a - b)) console.log(`${step}: ${daysOf(reached)}`);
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
