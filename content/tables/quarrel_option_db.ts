/*
 * Flattens the replies of all challenges into one row each.
 */
import { challenges, optionIds } from '../games/quarrels';
import { table } from '../schema/table';

/**
 * In a challenge that isn't easy, three replies get types 1, 2, 2; in an easy one, 1, 1, 1.
 */
export default table(
  'quarrel_option_db',
  challenges.flatMap((challenge) =>
    challenge.replies.map(([optionTitle, optionSay, optionRivalSay], index) => ({
      id: optionIds(challenge)[index],
      optionTitle,
      optionSay,
      optionRivalSay,
      type: challenge.easy || index === 0 ? (1 as const) : (2 as const),
    })),
  ),
);
