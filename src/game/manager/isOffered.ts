import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';
import { mgrGame } from './mgrGame';
import { mgrPlot } from './plot/mgrPlot';

/** so many fit above the farewell */
export const MOST_OFFERS = 5;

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
  const isOpen = (id: number) => holds(cfg.get_fix_NPC_option_db(id)?.Condition, resolver);
  // most have been heard or aren't due yet: that is known at once
  if (!isOpen(optionId)) return false;
  const room = MOST_OFFERS - mgrPlot.countOffers(npcTag);
  return greetingsOf(npcTag, resolver).every(({ option }) => {
    const open = option.filter(isOpen);
    return open.slice(0, Math.max(0, room)).includes(optionId);
  });
}

const holds = (condition?: string, resolver?: Resolver) => Condition.tryAnalysisCondition(condition, resolver);
