import type { PlotMainTaskRow } from '../../content/schema';
import { cfg } from '../../src/cfg';
import { assets } from '../../src/engine';
import { useBuiltContent } from '../../src/engine/test/builtContent';
import { FakeHost } from '../../src/engine/test/FakeHost';
import { MAIN_TASK_TYPE } from '../../src/game/manager/mgrTask';
import { startTestGame } from '../../src/game/test/startTestGame';
import { Tools } from '../../src/zbframework/utils/Tools';
import type { Bench, Figure } from './bench';
import { type City, type Habit, Player } from './Player';

/** How rich people get in this city: hundreds of lives by the real tables, without a screen. */

const LIVES = Number(process.env.LIVES ?? 150);
const LAST = 75;
const DAYS = [1, 2, 3, 5, 7, 10, 15, 20, 30, 55];
const GOLD = 2;
const HABITS: Record<Habit, string> = { work: 'works', luck: 'also tries their luck', videos: 'takes every video' };
/** nobody should live in another city than the others */
const FACTOR = 4;
const PAYERS = 90;

/** when a letter or another task begins one */
const SOON = 12;
/** the first day that a condition allows */
const dayIn = (condition = '') => Number(/day(?:>=|==)(\d+)/.exec(condition)?.[1] ?? 0);
const option = (tag: string, pick: (gold: number) => boolean) =>
  Object.values(cfg.get_fix_NPC_option_db_map()).find(
    ({ id, type, param }) =>
      Math.floor((id - 1) / 60) === Number(tag) && type === 18 && param[0]?.[0] === GOLD && pick(Number(param[0][1])),
  );

/** a step of a task with all that follow it */
function stepsFrom(id: number): PlotMainTaskRow[] {
  const step = cfg.get_plot_main_task_db(id);
  return step ? [step, ...stepsFrom(step.nextId)] : [];
}

function readCity(): City {
  const steps = Object.values(cfg.get_plot_main_task_db_map());
  const laterSteps = new Set(steps.map(({ nextId }) => nextId));
  const tasks = steps
    .filter(({ id }) => !laterSteps.has(id))
    .flatMap((head) => {
      const day = dayIn(cfg.get_task_trigger_condition_db(head.id)?.Condition) || SOON;
      return stepsFrom(head.id).map(({ rewardItems }, step) => ({
        day: day + step,
        gold: rewardItems.find(([itemId]) => itemId === GOLD)?.[1] ?? 0,
      }));
    });
  const calls = Object.values(cfg.get_main_task_db_map());
  const gifts = calls
    .filter(({ type }) => type === MAIN_TASK_TYPE.CONDITION)
    .map(({ condition, baseTaskId }) => ({
      day: dayIn(condition),
      gold: cfg.get_base_task_db(baseTaskId)?.addCoin ?? 0,
    }));
  const debts = calls
    .filter(({ id, type }) => type === 2 && id % 10 === 1)
    .map(({ taskProgress, baseTaskId }) => ({
      day: taskProgress,
      amount: cfg.get_base_task_db(baseTaskId)?.exeValue ?? 0,
    }));
  return {
    haul: -Number(option('13', (gold) => gold < 0)?.param[0][1] ?? 0),
    rent: Object.values(cfg.get_fix_NPC_option_db_map()).find(({ param }) => param[0]?.[0] === 2008)?.needCoin ?? 0,
    tasks: [...tasks, ...gifts.filter(({ gold }) => gold)].sort((one, other) => one.day - other.day),
    debts: debts.sort((one, other) => one.day - other.day),
  };
}

const median = (values: number[]) => [...values].sort((a, b) => a - b)[values.length >> 1];

const bench: Bench = async () => {
  await useBuiltContent();
  await new Promise<void>((resolve) => assets.loadList([{ path: 'cfg/cfg', type: 'text' }], () => resolve()));
  const tables = JSON.parse(Tools.decompress(assets.peek<string>('cfg/cfg', 'text') ?? ''));
  const evenings = new Map<string, number[]>();
  const paid = new Map<string, number[]>();
  /** gold with the debts that it has settled: who paid yesterday is no poorer than who pays tomorrow */
  const made = new Map<string, number[]>();
  const payers: Record<string, number> = {};
  let city: City | undefined;
  for (const habit of Object.keys(HABITS) as Habit[]) {
    for (let life = 0; life < LIVES; life++) {
      startTestGame(tables);
      // with a chance of its own
      new FakeHost(undefined, life + 1).install();
      city ??= readCity();
      const player = new Player(city, habit);
      for (let day = 1; day <= LAST; day++) {
        player.live(day);
        const key = `${habit} ${day}`;
        evenings.set(key, [...(evenings.get(key) ?? []), player.gold]);
        paid.set(key, [...(paid.get(key) ?? []), player.paid]);
        const settled = city.debts.slice(0, player.paid).reduce((sum, { amount }) => sum + amount, 0);
        made.set(key, [...(made.get(key) ?? []), player.gold + settled]);
      }
      if (player.paid === city.debts.length) payers[habit] = (payers[habit] ?? 0) + 1;
    }
  }
  const of = (map: Map<string, number[]>, habit: string, day: number) => median(map.get(`${habit} ${day}`) ?? [0]);
  const figures = DAYS.map((day): Figure => {
    const golds = Object.keys(HABITS).map((habit) => of(evenings, habit, day));
    const fortunes = Object.keys(HABITS).map((habit) => of(made, habit, day));
    const note = Object.keys(HABITS).map(
      (habit, i) => `${HABITS[habit as Habit]}: ${Math.round(golds[i])} gold, ${of(paid, habit, day)} debts paid`,
    );
    return {
      name: `evening ${day}, the most earned against the least`,
      value: Math.max(...fortunes) / Math.max(1, Math.min(...fortunes)),
      unit: 'times',
      limit: FACTOR,
      note: note.join('; '),
    };
  });
  const shares = Object.entries(HABITS).map(
    ([habit, name]): Figure => ({
      name: `who ${name} has paid all debts on day ${LAST}`,
      value: (100 * (payers[habit] ?? 0)) / LIVES,
      unit: '%',
      limit: PAYERS,
      least: true,
    }),
  );
  return [...figures, ...shares];
};

export default bench;
