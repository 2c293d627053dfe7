import type { Tables } from '../../../content/schema';
import { cfg } from '../../cfg';
import { Condition } from './Condition';
import { mgrGame } from './mgrGame';
import { mgrPlot } from './plot/mgrPlot';

/** so many fit above the farewell */
export const MOST_OFFERS = 5;

/** with what somebody may greet now: whatever fits the moment, or else what always does */
export function greetingsOf(npcTag: string): Tables['fix_NPC_option_condition_db'][] {
  const entries = mgrGame.feedbackConditionConfigs[npcTag] ?? [];
  const fitting = entries.filter((entry) => !entry.bMinimumGuarantee && holds(entry.Condition));
  return fitting.length ? fitting : entries.filter((entry) => entry.bMinimumGuarantee).slice(-1);
}

/** Whether somebody offers an option now, and shows it, with whichever greeting they answer. */
export function isOffered(npcTag: string, optionId: number): boolean {
  // most have been heard or aren't due yet: that is known at once
  if (!isOpen(optionId)) return false;
  const room = MOST_OFFERS - mgrPlot.countOffers(npcTag);
  return greetingsOf(npcTag).every(({ option }) => {
    const open = option.filter(isOpen);
    return open.slice(0, Math.max(0, room)).includes(optionId);
  });
}

const holds = (condition?: string) => Condition.tryAnalysisCondition(condition);
const isOpen = (optionId: number) => holds(cfg.get_fix_NPC_option_db(optionId)?.Condition);
