import type { City } from './city';

/** What people offer at this hour, and what can come of it, without a talk. */

/** options that go on with a story */
const TELLS = [97, 35, 139];
/** stands for what bites at a pier */
export const CATCHES = -1;
const PIER = 'FishingPos';

/** code of an effect, and what it is about */
type Outcome = [type: number, param: (string | number)[][]];

export interface Offer {
  /** 0 for what belongs to a task */
  id: number;
  title: string;
  /** lets the hour of a task come */
  bWaits: boolean;
  type?: number;
  bPlot?: boolean;
  bTopic?: boolean;
  /** whichever answers are given */
  outcomes(): Outcome[];
}

export type Offers = Awaited<ReturnType<typeof offersIn>>;

export async function offersIn(game: City) {
  const { cfg } = await import('../../src/cfg');
  const { Condition } = await import('../../src/game/manager/Condition');
  const { addOptions } = await import('../../src/game/game/framework/interaction');
  const { mgrNpc } = await import('../../src/game/manager/mgrNpc');
  const { fitOffers, greetingsOf } = await import('../../src/game/manager/isOffered');
  const holds = (condition?: string) => Condition.tryAnalysisCondition(condition);

  const outcomesOf = (optionId: number, seen = new Set<string>()): Outcome[] => {
    const option = cfg.get_fix_NPC_option_db(optionId);
    if (!option || seen.has(`option ${optionId}`)) return [];
    seen.add(`option ${optionId}`);
    const stories = TELLS.includes(option.type) ? option.param.flat().map(Number) : [];
    return [[option.type, option.param], ...stories.flatMap((id) => told(id, seen))];
  };
  const told = (storyId: number, seen: Set<string>): Outcome[] => {
    const story = cfg.get_story_db(storyId);
    if (!story || seen.has(`story ${storyId}`)) return [];
    seen.add(`story ${storyId}`);
    const next = [...story.optionJumpId, story.continueJumpId].flatMap((id) => told(id, seen));
    return [...story.optionEffects.flatMap((id) => outcomesOf(id, seen)), ...next];
  };

  /** what an answer does by itself, and what can come of what is said then */
  const outcomesOfAnswer = (optionId: number, nextStoryId: number): Outcome[] => {
    const seen = new Set<string>();
    return [...outcomesOf(optionId, seen), ...told(nextStoryId, seen)];
  };

  const catchesAt = (pier: string): Outcome[] => {
    const pool = cfg.get_fishing_waters_db(pier.split('_')[1])?.fishPoolId;
    const caught = Object.values(cfg.get_fish_random_pool_db_map()).filter(({ poolId }) => poolId === pool);
    return caught.map(({ fishId }): Outcome => [CATCHES, [[fishId]]]);
  };

  /** the buttons under each of the greetings with which somebody may answer a tap now */
  const offersOf = (tag: string): Offer[][] => {
    if (tag.startsWith(PIER)) return [[{ id: 0, title: '开始钓鱼', bWaits: false, outcomes: () => catchesAt(tag) }]];
    return greetingsOf(tag).map(({ option }) => {
      const tasks: { content: string }[] = [];
      addOptions(tag, [], tasks as never);
      const fixed = option.flatMap((id): Offer[] => {
        const row = cfg.get_fix_NPC_option_db(id);
        return row && holds(row.Condition)
          ? [
              {
                id,
                type: row.type,
                title: row.name,
                bWaits: row.bTask === true,
                bTopic: row.bTopic,
                outcomes: () => outcomesOf(id),
              },
            ]
          : [];
      });
      return fitOffers([
        ...tasks.map(({ content }) => ({ id: 0, title: content, bWaits: false, bPlot: true, outcomes: () => [] })),
        ...fixed,
      ]);
    });
  };

  const homes = Object.values(game.world.actorsMap).map(({ interactiveName, x, y }) => ({ interactiveName, x, y }));
  /** everybody and everything that can be talked to from a place now, by name */
  const inReachOf = (place: { x: number; y: number }): string[] =>
    homes.flatMap(({ interactiveName: tag, x, y }) => {
      const feedback = cfg.get_fix_NPC_feedback_db(tag);
      if (!feedback || !holds(feedback.Condition)) return [];
      const away = mgrNpc.getNpcTaskPos(mgrNpc.getNpcIdByNpcTag(tag) ?? 0);
      const at = away ? game.mgrGame.getPathPointData(away) : { x, y };
      const { interactiveDisX, interactiveDisY } = feedback;
      const bNear = Math.abs(at.x - place.x) < interactiveDisX && Math.abs(at.y - place.y) < interactiveDisY;
      return bNear ? [tag] : [];
    });

  return { offersOf, outcomesOfAnswer, inReachOf, holds };
}
