import type { Advice, Tables } from '../../content/schema';
import type { City } from '../rig/city';
import { EXECUTING, FINISHED, type Fits, goalOf, sourceOf } from '../rig/goals';
import type { Managers, Wish } from './Fingers';

type Step = Tables['plot_main_task_db'];

/** one line of the panels over the city */
export interface Suggestion extends Wish {
  /** as it stands on the screen */
  text: string;
  /** how far it is; another one after it has been followed */
  state: string;
  /** two may read the same */
  means: string;
  button: string;
  /** things that are to be picked up */
  finds: number[];
}

const FISHES = '开始钓鱼';
const BARS = [1, 2, 3];
const ADVICE = 'CC_buttonTargetAdvice';

export const keyOf = ({ text, state, means }: Suggestion) => `${text} ${state} ${means}`;
export const isSame = (one: Suggestion, other: Suggestion) => keyOf(one) === keyOf(other);
export const isAdvice = ({ button }: Suggestion) => button.startsWith(ADVICE);

/** What the screen suggests now, and whom and what a reader takes it to mean. */
export class Panels {
  constructor(
    private readonly game: City,
    private readonly mgr: Managers,
  ) {}

  /** from above */
  read(): Suggestion[] {
    return [...this.advices(), ...this.tasks()];
  }

  private advices(): Suggestion[] {
    const { game, mgr } = this;
    const known = mgr.mgrLifeStage.getAdvices();
    return BARS.flatMap((number) => {
      const button = `${ADVICE}${number}`;
      const node = game.shown(button);
      const shown = node ? game.stage.texts(node).join('') : '';
      const advice = known.find(([text]) => shown === `推荐：${text}`);
      return advice ? [this.readAdvice(advice, button)] : [];
    });
  }

  /** whether a task is still where it was; advice changes with the moment, and is followed all the same */
  stands(wish: Suggestion): boolean {
    const { mgrPlot, cfg } = this.mgr;
    const tasks = mgrPlot
      .getAllNeedShowTaskIds()
      .flatMap(({ curTaskId }) => cfg.get_plot_main_task_db(curTaskId) ?? []);
    return isAdvice(wish) || tasks.some((step) => isSame(this.readTask(step, ''), wish));
  }

  private readAdvice([text, tag, optionId = 0, when = '']: Advice, button: string): Suggestion {
    const { cfg, mgrPlot } = this.mgr;
    const idsIn = (condition: RegExp) => [...when.matchAll(condition)].map(([, id]) => Number(id));
    // the talk that begins a task, and those with which it goes on
    const chains = idsIn(/SERIES_TASK_TRIGGER_ABLE\((\d+)\)==1/g).filter((id) => mgrPlot.isSeriesTaskCanStart(id));
    const steps = idsIn(/PLOTMAINSTATE\((\d+)\)==2/g).filter((id) => mgrPlot.isTaskExecuting(id));
    const goals = [...chains, ...steps].map((id): Fits => {
      const step = cfg.get_plot_main_task_db(id)!;
      const title = chains.includes(id) && (step.firstReceiveTitle || step.title);
      return title ? (one) => one.title === title : goalOf(cfg, step, EXECUTING)[1];
    });
    if (optionId) goals.push(({ id }) => id === optionId);
    const fits: Fits | null = goals.length ? (one) => goals.some((goal) => goal(one)) : null;
    const state = { state: '', means: when, button, finds: [] };
    if (tag.startsWith('pier')) return { text, ...state, who: '', fits: ({ title }) => title === FISHES };
    return { text, ...state, who: tag, fits };
  }

  private tasks(): Suggestion[] {
    const { game, mgr } = this;
    const open = mgr.mgrPlot.getAllNeedShowTaskIds();
    return BARS.flatMap((number, i) => {
      const button = `CC_nodeMainTask${number}`;
      const step = mgr.cfg.get_plot_main_task_db(open[i]?.curTaskId ?? 0);
      const bLeads = step && (mgr.whereTo(step.id) || mgr.letterFrom(step.id));
      return game.shown(button) && bLeads ? [this.readTask(step, button)] : [];
    });
  }

  private readTask(shown: Step, button: string): Suggestion {
    const { cfg, mgrPlot, describeTask, missingFor, messageBefore, FOUND_OFFERS } = this.mgr;
    const state = mgrPlot.getTaskState(shown.id);
    const [baseTaskId = shown.baseTaskId] = messageBefore(shown)?.baseTaskId ?? [];
    const step = { ...shown, baseTaskId };
    const about = mgrPlot.getAwaitedStep(step.id) ?? step;
    const suggestion = {
      text: about.title,
      state: `${describeTask(about)} ${about.id} ${state}`,
      button,
      means: '',
      finds: [],
    };
    const missing = state === EXECUTING && missingFor(step);
    if (missing) return { ...suggestion, who: '', fits: sourceOf(cfg, [missing])[1] };
    const task = cfg.get_base_task_db(step.baseTaskId)!;
    if (state === EXECUTING && /GARBAGE$/.test(task.exeMsg)) {
      const finds = task.param
        ? [Number(task.param)]
        : Object.values(this.mgr.mgrGarbage.garbages).flatMap(({ itemId }) =>
            FOUND_OFFERS.includes(itemId) ? [] : itemId,
          );
      return { ...suggestion, who: '', fits: null, finds };
    }
    const who = state === FINISHED ? step.finisTaskNpcTag : about.executeTaskNpcTag || step.receiveTaskPathPointId;
    const [, fits] = goalOf(cfg, about, state === FINISHED ? FINISHED : EXECUTING);
    // one can also wait there for its hour
    return { ...suggestion, who, fits: (one) => fits(one) || one.bWaits };
  }
}
