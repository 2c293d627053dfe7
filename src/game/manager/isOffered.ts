import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';
import { mgrGame } from './mgrGame';
import { mgrPlot } from './plot/mgrPlot';

/** so many fit above the farewell */
const MOST_OFFERS = 5;
/** types of the options that lead into a house, and to the counters where something is bought or sold */
const STAYING = [307, 88, 317, 319, 322, 323, 332];

/**
 * Topics give way to everything else until it fits. The first of them stays, so that nobody who sells much falls silent,
 * unless there is a task to talk about. However many errands lead there, whoever lives behind a door gets in, and whoever
 * keeps a counter trades.
 */
export function fitOffers<T extends { type?: number; bPlot?: boolean; bTopic?: boolean }>(offers: readonly T[]): T[] {
  const topics = offers.filter(({ bTopic }) => bTopic).slice(offers.some(({ bPlot }) => bPlot) ? 0 : 1);
  const surplus = topics.slice(Math.max(0, topics.length + MOST_OFFERS - offers.length));
  const stays = ({ type = 0 }: T) => STAYING.includes(type);
  const others = offers.filter((offer) => !surplus.includes(offer) && !stays(offer));
  const shown = others.slice(0, MOST_OFFERS - offers.filter(stays).length);
  return offers.filter((offer) => stays(offer) || shown.includes(offer));
}

type Resolver = Parameters<typeof Condition.tryAnalysisCondition>[1];

/** with what somebody may greet now: whatever fits the moment, or else what always does */
export function greetingsOf(npcTag: string, resolver?: Resolver): Tables['fix_NPC_option_condition_db'][] {
  const entries = mgrGame.feedbackConditionConfigs[npcTag] ?? [];
  const fitting = entries.filter((entry) => !entry.bMinimumGuarantee && holds(entry.Condition, resolver));
  return fitting.length ? fitting : entries.filter((entry) => entry.bMinimumGuarantee).slice(-1);
}

/**
 * Whether somebody offers an option now, and shows it, with whichever greeting they answer. With a resolver it is asked
 * for another moment.
 */
export function isOffered(npcTag: string, optionId: number, resolver?: Resolver): boolean {
  const asked = cfg.get_fix_NPC_option_db(optionId);
  // most have been heard or aren't due yet: that is known at once
  if (!asked || !holds(asked.Condition, resolver)) return false;
  const tasks = Array.from({ length: mgrPlot.countOffers(npcTag) }, () => ({ bPlot: true }));
  return greetingsOf(npcTag, resolver).every(({ option }) => {
    const options = option.flatMap((id) => cfg.get_fix_NPC_option_db(id) ?? []);
    const open = options.filter(({ Condition }) => holds(Condition, resolver));
    return fitOffers([...tasks, ...open]).includes(asked);
  });
}

const holds = (condition?: string, resolver?: Resolver) => Condition.tryAnalysisCondition(condition, resolver);
