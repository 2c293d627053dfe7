import { type ResidentName, residentNamed } from '../../../content/cast';
import { cfg } from '../../../src/cfg';
import { pickCondition } from '../../../src/game/game/framework/interaction';
import { GameProxy } from '../../../src/game/game/GameProxy';
import { Condition } from '../../../src/game/manager/Condition';

/** What people offer to whoever comes to them now, by the text on the button. */
function offerOf(person: ResidentName, wish: string) {
  const options = pickCondition(residentNamed(person).tag)?.option ?? [];
  const rows = options.map((id) => cfg.get_fix_NPC_option_db(id));
  return rows.find((row) => row?.name === wish && Condition.tryAnalysisCondition(row.Condition));
}

export const offers = (person: ResidentName, wish: string): boolean => offerOf(person, wish) !== undefined;

/** Takes the offer, and agrees to whatever the talk brings. */
export function accept(person: ResidentName, wish: string): boolean {
  const offer = offerOf(person, wish);
  GameProxy.useOption(offer);
  return offer !== undefined;
}

/** Without a screen a talk is over at once. The first answer that is open is that of somebody who wants to. */
export function hearTalksAtOnce(): void {
  GameProxy.playStory = (storyId) => {
    let beat = cfg.get_story_db(storyId);
    while (beat) {
      const effects = beat.optionEffects.map((id) => cfg.get_fix_NPC_option_db(id));
      const chosen = effects.findIndex((effect) => Condition.tryAnalysisCondition(effect?.Condition));
      GameProxy.useOption(effects[chosen]);
      beat = beat.bOver ? undefined : cfg.get_story_db(beat.optionJumpId[chosen] ?? beat.continueJumpId);
    }
    return null;
  };
}
