/*
 * Makes one question row per challenge; optionIds links it to the rows of quarrel_option_db.
 */
import { challenges, optionIds } from '../games/quarrels';
import { table } from '../schema/table';

export default table(
  'quarrel_question_db',
  challenges.map((challenge) => ({
    id: challenge.id,
    questionDesc: challenge.says,
    optionIds: optionIds(challenge),
  })),
);
