/*
 * Turns a step of a task into a label and a test that picks matching offers. In `goalOf` the state
 * and the step decide whether an offer must bear a certain title or lead to a certain effect; a
 * wanted item goes on to `sourceOf`. Effects are read through `outcomes()` only when the test runs
 * on an offer.
 */
import type { Tables } from '../../content/schema';
import { CATCHES, type Offer } from './offers';

/** Which of somebody's offers a task means. */

type Step = Tables['plot_main_task_db'];
type Config = typeof import('../../src/cfg').cfg;

export type Fits = (offer: Offer) => boolean;
export type Goal = [wanted: string, fits: Fits];

export const EXECUTING = 2;
export const FINISHED = 3;
export const REWARDED = 4;

/** codes of the effects that lead to each report */
export const DONE_BY: Record<string, number[]> = {
  MSG_FINISH_PACKAGE_CHECK: [308],
  MSG_PLAY_CHORUS: [312],
  MSG_PLAY_BLIND_CONTAINER: [315],
  MSG_SELL_FISH: [88],
  MSG_FINISH_QUARREL: [309],
  MSG_CHESS: [212, 4, 16],
  MSG_CHESS_WIN: [212, 4, 16],
  MSG_PLAY_STONE_CUT: [319],
  MSG_PLAY_LOTTERY: [317],
  MSG_OPEN_GARBAGE_COUNT: [39],
  MSG_GIVE_DOCTOR_MONEY: [304],
  MSG_SUPERMARKET_BUY_ANY_MATERIAL: [322],
  MSG_FINISH_LOVE_FOLLOW: [326],
  MSG_TAKE_RICKSHAW_COUNT: [9],
  MSG_FISHING: [CATCHES],
  MSG_FISHING_WEIGHT: [CATCHES],
};
const GETS = 18;
const LENDS = 207;
const SUPERMARKET = 322;

/** whoever sells, gives or lends one of these things */
export function sourceOf(cfg: Config, itemIds: readonly number[]): Goal {
  // Params hold ids as text or number, so '5' matches 5.
  const isWanted = (id: unknown) => itemIds.includes(Number(id));
  const shop = Object.values(cfg.get_supermarket_shop_db_map());
  // Looked up once per goal, not for each offer.
  const bOnShelf = shop.some((row) => row.itemIds.some(([id]) => isWanted(id)));
  // For `GETS` the sign counts: [5, -1] is a source of thing 5, [5, 1] is not.
  const isGiven = ([type, param]: ReturnType<Offer['outcomes']>[number]) =>
    (type === GETS && param.some(([id, amount]) => isWanted(id) && Number(amount) < 0)) ||
    ([LENDS, CATCHES].includes(type) && isWanted(param[0][0])) ||
    (type === SUPERMARKET && bOnShelf);
  return [`thing ${itemIds}`, ({ outcomes }) => outcomes().some(isGiven)];
}

/** the talk that a step names, or an option that the game reports as done */
export function goalOf(cfg: Config, step: Step, state: number): Goal {
  // A finished step without `finishTitle` falls back to `title`, never to `executeTitle`.
  const title = (state === FINISHED ? step.finishTitle : step.executeTitle) || step.title;
  if (state === FINISHED || step.executeTaskNpcTag) return [title, (one) => one.title === title];
  const { exeMsg, param } = cfg.get_base_task_db(step.baseTaskId)!;
  if (exeMsg === 'MSG_GOT_ITEM') return sourceOf(cfg, [Number(param)]);
  // A report that `DONE_BY` lacks fits no offer, and nothing is thrown.
  return [exeMsg, ({ outcomes }) => outcomes().some(([type]) => DONE_BY[exeMsg]?.includes(type))];
}
